/*
 * Works out the tabs of an unreal hero in the same way as those of a beast: each page takes the
 * table row and her record and returns plain data. The level and advance pages join their contents
 * with a step from step_of, whereas the stages and the bonds have none. Without a record the level
 * page shows the top level, and the step becomes the one that wins the hero.
 */
import { SPIRITS } from '#core/battle/power/sources/rules'
import { get_uhero_add, type UnrealHero } from '#core/battle/power/sources/space'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { after } from '../common/after'
import type { GrowthPage } from '../common/GrowthPageUI'
import { hero_rows, new_hero, type UnrealHeroRecord, unreal_hero_lines } from '../state/companions'
import { all_hero_bonds } from './bonds'

/**
 * The line names both the ladder and the field of the record, so the two must share their keys.
 */
function step_of(row: Row<'UNREALHERO'>, own: UnrealHeroRecord | undefined, line: 'level' | 'advance'): GrowthPage {
  const { hero_id } = row
  // Both pages offer the same thing for a hero she lacks: the level ladder from 0 and a request
  // that carries no level.
  if (!own)
    return {
      step: {
        ladder: unreal_hero_lines.level(row),
        level: 0,
        label: Lang.swing09[1],
        short: Lang.beast05,
        counted: false,
        request: () => ({ t: OZ_NETS.CS_SPACEHERO_JF, hero_id }),
      },
    }
  const t = line === 'level' ? OZ_NETS.CS_SPACEHERO_LVUP : OZ_NETS.CS_SPACEHERO_SX
  return {
    step: {
      ladder: unreal_hero_lines[line](row),
      level: own[line],
      top: Lang.xy00025,
      request: (level) => ({ t, hero_id, level }),
      ...(line === 'level'
        ? { label: Lang.mayfly08[1], short: Lang.xy00007, one_key: { label: Lang.mayfly08[2] } }
        : { label: Lang.beast24, short: Lang.beast19, counted: false }),
    },
  }
}

/** What it gives heroes and spirits, and after a step. */
const adds = (now: UnrealHero, next?: UnrealHero): GrowthPage => ({
  adds: [
    { title: Lang.mayfly04, now: get_uhero_add(now), next: next && get_uhero_add(next) },
    { title: Lang.mayfly05, now: get_uhero_add(now, SPIRITS), next: next && get_uhero_add(next, SPIRITS) },
  ],
})

type HeroPage = (row: Row<'UNREALHERO'>, own?: UnrealHeroRecord) => GrowthPage

/** In the order of the tabs. */
export const HERO_PAGES: readonly { txt: () => string; page: HeroPage; least?: number }[] = [
  {
    txt: () => Lang.herotrain[0],
    page(row, own) {
      const { top } = unreal_hero_lines.level(row)
      // Held at the top of the ladder, so a hero at the top shows equal values now and next.
      // Without a record there is no next value at all.
      const next = own && { ...own, level: Math.min(own.level + 1, top) }
      return { ...adds(own ?? { ...new_hero(row.hero_id), level: top }, next), ...step_of(row, own, 'level') }
    },
  },
  {
    txt: () => Lang.ccskill40,
    least: 5,
    page(row, own) {
      // A hero she lacks counts as advance 0. Where the table has no row for an advance, bonus()
      // tells 0.
      const advance = own?.advance ?? 0
      const bonus = (level: number): string =>
        Tools.format(Lang.beast23, ApiTool.getAPINode('UNREALHEROAD', { unreal_hero: row.hero_id, level })?.add ?? 0)
      // Without a record this is undefined, and the filter below drops its line from the note.
      const next = own && after(unreal_hero_lines.advance(row), advance, bonus)
      const lines = [
        own ? `${Lang.beast22}${advance}` : Lang.beast21,
        bonus(advance),
        next && `${Lang.swing01[3]} ${next}`,
      ]
      return { note: lines.filter(Boolean).join('\n'), ...step_of(row, own, 'advance') }
    },
  },
  {
    txt: () => Lang.xinwu010,
    page(row, own) {
      // Levels without a skill text are left out, so the list holds only those that open
      // something. A hero she lacks is measured at 0.
      const stages = hero_rows(row.hero_id).flatMap(({ level: at, skill_group: text }) =>
        text ? { at, text, hint: `【${at}${Lang.ji}】` } : [],
      )
      return { stages: { stages, value: own?.level ?? 0, of: row.hero_id } }
    },
  },
  { txt: () => Lang.sbeast07, least: 5, page: () => ({ stages: { stages: all_hero_bonds(), value: 0, of: 'bonds' } }) },
]
