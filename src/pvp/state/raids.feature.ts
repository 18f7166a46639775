/*
 * Wires the raid season and the duels between gods into the game: what their battles report, how a
 * raid is refused or started, how their place is entered and which method takes each reply. No
 * state is kept here. Replies, reports and the timer all reach one proxy, looked up anew at each
 * call.
 */
import { shares_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { fronts } from '#core/tools/fronts'
import { in_place } from '#core/tools/places'
import { Raids } from './arena/Raids'
import { RAID_GIFTS, raid_ask, raid_end } from './raid_rules'

declare module './JingJiProxy' {
  interface JingJiProxy extends Raids {}
}

const arena = () => retrv('JingJiProxy')

export const feature: Feature = {
  reports: {
    [battle_mode.rebellious_raid]: {
      t: OZ_NETS.CS_KFJJC4_BATTLE,
      // The type marks a real battle, so `is_swept` is false for this report.
      fields: (b) => ({ type: raid_end.fought, left: shares_left(b, -1)[0] }),
    },
    [battle_mode.hsqx]: {
      t: OZ_NETS.CS_HSQX_FIGHT_JS,
      // The spread comes first, so gods and blood from this battle replace fields of the same name
      // in `god_report`.
      fields: (b) => ({
        ...arena().god_report,
        gods: shares_left(b, 1).join('|'),
        blood: shares_left(b, -1).join('|'),
      }),
    },
  },
  challenges: {
    [battle_mode.rebellious_raid]: {
      refusal: ({ id = 0 }) => arena().raid_refusal(id),
      start: ({ id = 0 }) => arena().ask_raid(raid_ask.fight, id),
      tables: ['KFJJC4STAGE'],
    },
  },
  places: {
    [scene_type.jjc_ptxq]: { module: MODULE_NAME.ptxq, enter: () => fronts.enter_by({ t: OZ_NETS.CS_KFJJC4_MAIN }) },
  },
  ways: {
    [get_way.ptqx]: in_place(scene_type.jjc_ptxq),
  },
  state: { JingJiProxy: () => new Raids() },
  // This changes the list held by the guild's proxy, so a second start would enter the channel
  // twice.
  start: () => void retrv('UnionProxy').gift_channels.push(RAID_GIFTS),
  command: {
    [OZ_NETS.SC_KFJJC4_MAIN]: (reply) => arena().init_kfjjc4_main(reply),
    [OZ_NETS.SC_KFJJC4_FRESH]: (reply) => arena().fresh_kfjjc4(reply),
    [OZ_NETS.SC_KFJJC4_BATTLE]: (reply) => arena().kfjjc4_on_battle(reply),
    [OZ_NETS.SC_KFJJC4_TASK]: (reply) => arena().sc_kfjj4_task(reply),
    [OZ_NETS.SC_HSQX_MAIN]: (reply) => arena().on_hsqx_main(reply),
    [OZ_NETS.SC_HSQX_BATTLE]: (reply) => arena().on_hsqx_battle(reply),
    [OZ_NETS.SC_HSQX_FIGHT_JS]: (reply) => arena().on_hsqx_fightcb(reply),
    [OZ_NETS.SC_HSQX_FRESH]: (reply) => arena().on_hsqx_fresh(reply),
  },
  timers: {
    [auto_type.kfjjc4]: () => arena().raid_rested(),
  },
}
