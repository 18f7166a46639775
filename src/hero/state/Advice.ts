import { retrv } from '#core/facade/proxies'
import { feed_to } from '#core/growth/curve'
import { zhb_zht } from '#core/names/hero'
import { MODULE_NAME } from '#core/names/modules'
import { xuanxiu_type } from '#core/names/palace'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { draw_kind } from '#palace/state/draws'
import { LINEUP_SIZE } from './lineups'
import { can_fill } from './outfit'
import type { HeroRecord } from './record'
import { can_rise } from './Stars'
import { trainee_of } from './trainee'

/** Ways to make a lineup stronger, in the order in which they are taught. */
const WAYS = ['join', 'level', 'wear', 'advance', 'star'] as const
type GrowthWay = (typeof WAYS)[number]

/** Something that she can do at once for her main lineup. Before a hero can join, a free draw may have to bring one. */
export interface Growth {
  way: GrowthWay | 'draw'
  /** Whose training, and its tab; nothing where a hero is to come. */
  at?: { id: number; tab_inx: number }
  /** Changes as soon as it is done. */
  state: string
}

/** Of the training screen. */
const TAB: { readonly [way in GrowthWay]?: number } = { level: 0, wear: 2, advance: 2, star: 1 }

function can_level({ id, level }: HeroRecord): boolean {
  const line = trainee_of(id)?.level
  return !!line && level < line.cap && feed_to(line.line, line.cap).level > level
}

const dressed = ({ equip_info }: HeroRecord): boolean => equip_info.every(({ etype }) => etype === zhb_zht.yzhb)

const CAN: { readonly [way in Exclude<GrowthWay, 'join'>]: { module: string; can(hero: HeroRecord): boolean } } = {
  level: { module: MODULE_NAME.scsji, can: can_level },
  wear: { module: MODULE_NAME.zbei, can: ({ equip_info }) => equip_info.some(can_fill) },
  advance: {
    module: MODULE_NAME.zbei,
    can: (hero) => dressed(hero) && retrv('HeroProxy').check_equip_tishi(hero.id),
  },
  star: { module: MODULE_NAME.sctpo, can: can_rise },
}

/** Who could do this now? */
function able(way: GrowthWay): HeroRecord[] {
  const heroes = retrv('HeroProxy')
  const lineup = heroes.get_cqu_data()
  if (way === 'join') {
    const free = heroes.hero_arr.filter(({ id, resonance_mid }) => !resonance_mid && !lineup.includes(id))
    return lineup.length < LINEUP_SIZE ? free.slice(0, 1) : []
  }
  const { module, can } = CAN[way]
  if (!open.check_fun_open(module, false)) return []
  return lineup.flatMap((id) => heroes.heroes[id] ?? []).filter(can)
}

/** Has the lineup a place that nobody can take, and does a draw of heroes cost nothing now? */
function needs_draw(): boolean {
  if (!open.check_fun_open(MODULE_NAME.xuxiu, false)) return false
  const dot = draw_kind(xuanxiu_type.mingshi)?.free?.dot
  const is_free = !!dot && !!fronts.get_tishi(dot)
  return is_free && retrv('HeroProxy').get_cqu_data().length < LINEUP_SIZE && !able('join').length
}

/** What helps somebody who loses. */
export class Advice {
  /** All that would make her main lineup stronger at once, the first lesson first. */
  growths(): Growth[] {
    const lineup = retrv('HeroProxy').get_cqu_data()
    for (const id of lineup) retrv('HeroProxy').get_equips(retrv('HeroProxy').heroes[id])
    const growths = WAYS.flatMap((way) =>
      able(way).map(({ id, level, quality, equip, star }) => {
        const tab_inx = TAB[way]
        const state = [way, id, level, quality, equip.length, star].join(' ')
        return { way, state, ...(tab_inx !== undefined && { at: { id, tab_inx } }) }
      }),
    )
    return needs_draw() ? [{ way: 'draw', state: 'draw' }, ...growths] : growths
  }
}
