/*
 * Works out what each tab of a beast shows: attributes now and after one more step, notes, stages,
 * and the step with its request. Each page is a function of the table row and her record. Without
 * a record topmost() takes its place, so the page shows the beast at its best and gives no next
 * value, and step_of offers winning the beast in place of growing it. Pages only return data;
 * requests and popups are handed out as functions to be called later.
 */
import { AttrTools } from '#core/battle/AttrTools'
import {
  beast_star_add,
  beast_talent_add,
  beast_talent_row,
  get_space_beast_hl2,
  unreal_beast_add,
} from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { battle_text } from '../common/battle_text'
import type { GrowthPage } from '../common/GrowthPageUI'
import { type BeastLine, type BeastRecord, beast_lines, beast_rows, marked_as, new_beast } from '../state/companions'
import { all_beast_bonds } from './bonds'

/**
 * The keys are the growing fields of BeastRecord, so one line name picks the request, the ladder
 * and the present value in step_of.
 */
const REQUESTS = {
  level: OZ_NETS.CS_SPACEBEAST_LVUP,
  hl_advance: OZ_NETS.CS_SPACEBEAST_HL,
  star: OZ_NETS.CS_SPACEBEAST_SX,
  talent_star: OZ_NETS.CS_SPACEBEAST_TFSX,
} as const

/**
 * A made-up record for a beast she lacks, with level, star, advance and talent star each at their
 * highest. It serves for working out attributes and is not stored.
 */
const topmost = (row: Row<'UNREALBEAST'>): BeastRecord => ({
  ...new_beast(row.id),
  level: beast_lines.level(row).top,
  star: OZ_COMMON.UNREALBEASTSTAR,
  hl_advance: OZ_COMMON.UNREALBEASTHL,
  talent_star: beast_lines.talent_star(row).top,
})

/** A beast's step. One that she lacks shows its top, and on every page what it takes to win it. */
function step_of(
  row: Row<'UNREALBEAST'>,
  own: BeastRecord | undefined,
  line: BeastLine,
): Required<Pick<GrowthPage, 'step'>> {
  const unreal_beast_id = row.id
  // The line is ignored here: whichever page is open, the ladder is that of the level, started at
  // 0, and the request wins the beast. It takes no level, unlike the one for a growing beast.
  if (!own)
    return {
      step: {
        ladder: beast_lines.level(row),
        level: 0,
        label: Lang.swing09[1],
        short: Lang.beast05,
        counted: false,
        request: () => ({ t: OZ_NETS.CS_SPACEBEAST_JF, unreal_beast_id }),
      },
    }
  // Stands after the check for own, as the two preview buttons hand the record on to star_yl and
  // tf_yl. Only the level line has a one_key entry, and only the two star lines have a button
  // beside.
  const words = {
    level: { label: Lang.herotrain[0], short: Lang.xy00007, top: Lang.beast10[0], one_key: {} },
    hl_advance: { label: Lang.beasthl03, short: Lang.beasthl04, top: Lang.beast10[1] },
    star: {
      label: Lang.xinwu009,
      short: Lang.beast12,
      top: Lang.beast10[2],
      beside: { label: Lang.guard55, act: () => star_yl(row, own) },
    },
    talent_star: {
      label: Lang.stary04,
      short: Lang.beast12,
      top: Lang.beast10[2],
      beside: { label: Lang.stary03, act: () => tf_yl(row, own) },
    },
  }[line]
  const request = (level: number) => ({ t: REQUESTS[line], unreal_beast_id, level })
  return { step: { ladder: beast_lines[line](row), level: own[line], request, ...words } }
}

function star_yl({ star_add, star_group }: Row<'UNREALBEAST'>, { star }: BeastRecord): void {
  // star_group and star_add are lists parted by '@' that run side by side, the first entry being
  // star 1. The factors include the base of 100, so an entry of 120 is told as 20%.
  const texts = star_group.split('@')
  const ad_api = star_add.split('@').map((add, place) => ({
    star: place + 1,
    title: Tools.format(Lang.beast02, `${Number(add) - 100}%`),
    desc: texts[place],
  }))
  Tools.pop_view('TFYLAlert', { title: Lang.guard55, star, ad_api, type: 'star' })
}

function tf_yl({ Talent: talent }: Row<'UNREALBEAST'>, { talent_star }: BeastRecord): void {
  // The row for star 0 is left out, since it gives nothing to reach; without a table the list is
  // empty.
  const rows = (ApiTool.getAPINodes('UNREALBEASTTALENTSTAR', { talent }) ?? []).filter(({ star }) => star)
  const ad_api = rows.map(({ star, add, battle_add }) => {
    const adds = AttrTools.getatt2(add, { sm: 1 }).map(({ show_attr, show_val }) => `${show_attr}+${show_val}%`)
    return { star, title: Lang.beast_talent, desc: [...adds, battle_text(battle_add)].join('  ') }
  })
  Tools.pop_view('TFYLAlert', { title: Lang.stary03, star: talent_star, ad_api, type: 'spacetf' })
}

function effects({ id }: Row<'UNREALBEAST'>, own?: BeastRecord): GrowthPage {
  // Only levels that bring a text become stages. A stage_name 'a·b' is turned round to 'b·a' for
  // the hint, followed by the level at which it opens.
  const stages = beast_rows(id).flatMap(({ level: at, skill_group: text, stage_name }) => {
    const [name = '', stage = ''] = stage_name.split('·')
    return text ? { at, text, hint: `${stage}·${name} ${Tools.format(Lang.beast14, at)}` } : []
  })
  const first = retrv('TempleProxy').see_geff(marked_as(id))
  // Finds the level of the first row of the marked stage and starts one below it: if that stage
  // begins at 30, before is 29. Without a mark or a matching row before stays undefined.
  const begins = first && beast_rows(id).find(({ stage }) => stage === first)?.level
  return { stages: { stages, value: own?.level ?? 0, of: id, before: begins && begins - 1 } }
}

type BeastPage = (row: Row<'UNREALBEAST'>, own?: BeastRecord) => GrowthPage

/** In the order of the tabs. */
export const BEAST_PAGES: readonly { txt: () => string; page: BeastPage; least?: number }[] = [
  {
    txt: () => Lang.herotrain[0],
    // The next level is held at the top of the ladder, so at the top next equals now instead of
    // asking for a level beyond the table.
    page: (row, own) => ({
      adds: [
        {
          title: own ? Lang.mayfly04 : Lang.yhy067,
          now: unreal_beast_add(own ?? topmost(row)),
          next: own && unreal_beast_add({ ...own, level: Math.min(own.level + 1, beast_lines.level(row).top) }),
        },
      ],
      ...step_of(row, own, 'level'),
    }),
  },
  {
    txt: () => Lang.beasthl01,
    page(row, own) {
      const beast = own ?? topmost(row)
      // Here next may lie past the highest advance, so it serves only to look up a text. The
      // attributes use more, which is undefined at the limit and for a beast she lacks.
      const next = { ...beast, hl_advance: beast.hl_advance + 1 }
      const more = own && own.hl_advance < OZ_COMMON.UNREALBEASTHL ? next : undefined
      // The text of the present advance comes first; if the table has none, that of the next one
      // is shown, and otherwise the note is empty.
      const text = (each: BeastRecord) =>
        ApiTool.getAPINode('UNREALBEASTADVANCE', { Talent1: row.Talent1, level: each.hl_advance })?.skill_text
      return {
        adds: [
          {
            title: `${Tools.get_beast_name(row.id)}+${beast.hl_advance}`,
            now: get_space_beast_hl2(beast),
            next: more && get_space_beast_hl2(more),
          },
        ],
        note: text(beast) ?? text(next) ?? '',
        ...step_of(row, own, 'hl_advance'),
      }
    },
  },
  {
    txt: () => Lang.herotrain[1],
    page(row, own) {
      const beast = own ?? topmost(row)
      const next = own && { ...own, star: Math.min(own.star + 1, beast_lines.star(row).top) }
      const title = Tools.format(Lang.beast02, `${beast_star_add(beast)}%`)
      return {
        adds: [{ title, now: unreal_beast_add(beast), next: next && unreal_beast_add(next) }],
        ...step_of(row, own, 'star'),
      }
    },
  },
  {
    txt: () => Lang.stary02,
    page(row, own) {
      const beast = own ?? topmost(row)
      const top = beast_lines.talent_star(row).top
      // Held at the top like the level, so a beast with all its talent stars shows the same values
      // on both sides.
      const next = own && { ...own, talent_star: Math.min(own.talent_star + 1, top) }
      return {
        adds: [
          { title: Lang.beast_talent, now: beast_talent_add(beast), next: next && beast_talent_add(next), unit: '%' },
        ],
        note: battle_text(beast_talent_row(beast)?.battle_add),
        ...step_of(row, own, 'talent_star'),
      }
    },
  },
  { txt: () => Lang.xinwu010, page: effects },
  {
    // The bonds span all beasts, so the page takes no row. Its tab shows from talent 6 on.
    txt: () => Lang.sbeast07,
    least: 6,
    page: () => ({ stages: { stages: all_beast_bonds(), value: 0, of: 'bonds' } }),
  },
]
