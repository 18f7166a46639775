/*
 * Sets up the state shared by the arenas and ties it to the rest of the game. Stored fights from
 * six different answers all end in one place, together with the request that asked for them. Red
 * dots are grouped by act, so a season's dot has to stand under the act that it belongs to. The
 * arena centre opens as a popup, and three ways of earning items lead there.
 */
import { season_dots } from '#activity/state/season_dots'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import type { StoredFight } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import type { Asked } from '#core/net/dispatch'
import { in_place, to_popup } from '#core/tools/places'
import { STREAK_DOTS } from './arena/dots'
import { arena_act } from './arena_acts'
import { PATROL_GIFTS } from './contest_rules'
import { DAY_TASK_DOTS } from './day_rules'
import { PALACES_DOT } from './dots'
import { JingJiProxy } from './JingJiProxy'
import { DUELS, PATROLS } from './ladder_rules'

/**
 * This tells the compiler alone what the name stands for; the object itself comes from `state`
 * below, under the same name.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    JingJiProxy: JingJiProxy
  }
}

/**
 * The request comes along because its `again` is not part of the answer.
 */
const take_fight = (reply: StoredFight, to: Asked<{ again?: Num }>): void =>
  retrv('JingJiProxy').battles.take(reply, to)

export const feature: Feature = {
  state: { JingJiProxy: () => new JingJiProxy() },
  command: {
    [OZ_NETS.SC_JJC_XIANGQING]: take_fight,
    [OZ_NETS.SC_NHJJC_XIANGQING]: take_fight,
    [OZ_NETS.SC_KFJJC_XIANGQING]: take_fight,
    [OZ_NETS.SC_ASURA_PVPZBXQ]: take_fight,
    [OZ_NETS.SC_KFJJC3_PVPZBXQ]: take_fight,
    [OZ_NETS.SC_KFJJC5_XIANGQING]: take_fight,
  },
  events: [
    season_dots({
      [arena_act.palaces]: PALACES_DOT,
      [arena_act.asura]: ['risk_kfjjc2_first', STREAK_DOTS[arena_act.asura]],
      [arena_act.day_and_night]: ['risk_kfjjc3_first', STREAK_DOTS[arena_act.day_and_night], ...DAY_TASK_DOTS],
      [arena_act.raids]: ['risk_kfjjc4_first', 'risk_kfjjc4_task'],
      [arena_act.duels]: [...DUELS.dots, 'risk_kfjjc5_first'],
      [arena_act.patrols]: [...PATROLS.dots, 'risk_xbskh_first', PATROL_GIFTS.dot],
    }),
  ],
  places: {
    [scene_type.jjcenter]: to_popup('JJCEnter', MODULE_NAME.jjchang),
  },
  ways: {
    [get_way.kfjjc_lxdl]: in_place(scene_type.jjcenter),
    [get_way.jjc_enter]: in_place(scene_type.jjcenter),
    [get_way.jjc_sjx]: in_place(scene_type.jjcenter),
  },
}
