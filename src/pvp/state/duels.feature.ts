/*
 * Joins the duel season and the patrols' season to one `Duels` state. Both use the same messages,
 * so `act_id` tells their ladders apart: reports send it, and some replies are sorted by the act
 * of their request. The daily greeting is offered while at least one of the two seasons runs.
 */
import type { Report } from '#battle/state/reports'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Duels } from './arena/Duels'
import { arena_act } from './arena_acts'
import { DUELS, PATROLS, type SeasonLadderRules } from './ladder_rules'
import { season } from './seasons'

declare module './JingJiProxy' {
  interface JingJiProxy extends Duels {}
}

const arenas = () => retrv('JingJiProxy')

const report = ({ arena: act_id }: SeasonLadderRules): Report => ({
  t: OZ_NETS.CS_KFJJC5_FIGHT_JS,
  kept: true,
  // Read when the report is made, so `cur_enemy` must still be the opponent of that battle.
  fields: () => ({ act_id, to_id: arenas().cur_enemy.user_id }),
})

export const feature: Feature = {
  reports: {
    [battle_mode.kfjjc5]: report(DUELS),
    [battle_mode.xbjj]: report(PATROLS),
  },
  state: { JingJiProxy: () => new Duels() },
  command: {
    [OZ_NETS.SC_KFJJC5_MAIN]: (reply) => arenas().duels_entered(reply),
    // The ladder is found by the request's act, and the reply's names are changed to those that
    // `take` expects.
    [OZ_NETS.SC_KFJJC5_FRESH]: ({ enemy, userRankList, rank }, { request }) => {
      arenas().season_ladder(request.act_id).take({ opponents: enemy, leaders: userRankList, rank })
    },
    [OZ_NETS.SC_KFJJC5_FIGHT]: (reply) => arenas().duel_begun(reply),
    [OZ_NETS.SC_KFJJC5_FIGHT_JS]: (reply) => arenas().duel_settled(reply),
    [OZ_NETS.SC_KFJJC5_BATTLEYJ]: (reply) => arenas().duels_fought(reply),
    [OZ_NETS.SC_KFJJC5_CLEAR_CD]: (reply) => arenas().duel_rest_over(reply),
    [OZ_NETS.SC_KFJJC5_CJLQ]: (reply) => arenas().duels_claimed(reply),
    [OZ_NETS.SC_KFJJC5_SET_DECLARE]: (reply) => arenas().duels_declared(reply),
    [OZ_NETS.SC_KFJJC5_BATTLEZB]: ({ list, smkh_log }, { request }) => {
      const ladder = arenas().season_ladder(request.act_id)
      // A missing `list` empties the ladder's fights, whereas a missing `smkh_log` leaves the
      // season's fights as they were.
      ladder.fights = list ?? []
      if (smkh_log) season(ladder.rules.arena).fights = smkh_log
    },
  },
  /** The best of these seasons greet her each day while one runs. */
  greetings: () =>
    [arena_act.duels, arena_act.patrols].some((act) => retrv('Acty2Proxy').check_act_open_by_type(act))
      ? [{ view: 'JJCKuaFu5DLAlert', mark: 'kfjjc5', once: 'a day' }]
      : [],
}
