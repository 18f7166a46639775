/*
 * Adds the assessment to the shared arena state and routes its battles, likes and hall of fame
 * there. A finished battle is reported with the act and the opponent's id, and the answer then
 * updates the season.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Assessment } from './arena/Assessment'
import { arena_act } from './arena_acts'
import { PATROL_GIFTS } from './contest_rules'

declare module './JingJiProxy' {
  interface JingJiProxy extends Assessment {}
}

const arena = () => retrv('JingJiProxy')

export const feature: Feature = {
  state: { JingJiProxy: () => new Assessment() },
  // Each start adds an entry to the list, so a second start would leave the channel there twice.
  start: () => void retrv('UnionProxy').gift_channels.push(PATROL_GIFTS),
  reports: {
    [battle_mode.xbjj2]: {
      t: OZ_NETS.CS_XBS_SMKH_FIGHT_OVER,
      kept: true,
      // Read when the report is made, not when the feature is set up.
      fields: () => ({ act_id: arena_act.patrols, pvp_id: retrv('FubenProxy').pvp_id }),
    },
  },
  command: {
    [OZ_NETS.SC_XBS_SMKH_MAIN]: (reply) => arena().xbs_smkh_main(reply),
    [OZ_NETS.SC_XBS_SMKH_FIGHT]: (reply) => arena().xbs_smkh_fight(reply),
    [OZ_NETS.SC_XBS_SMKH_FIGHT_OVER]: (reply) => arena().xbs_smkh_fight_over(reply),
    [OZ_NETS.SC_XBS_SMKH_XIANGQING]: (reply, to) => arena().battles.take(reply, to),
    [OZ_NETS.SC_XBS_SMKH_ZAN]: (reply) => arena().xbs_smkh_zan(reply),
    [OZ_NETS.SC_XBS_MRT]: (reply) => arena().xbs_mrt_data(reply),
    [OZ_NETS.SC_KFJJC5_ZAN]: (reply) => arena().kfjjc5_zan(reply),
  },
}
