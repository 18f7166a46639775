import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer, entry_by_state } from '#core/system/answer'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { get_item_num } from '#core/tools/owned'
import { leave_battle, refused } from '#stage/state/settling'
import { DUELS, PATROLS, type SeasonLadderRules } from '../ladder_rules'
import { arena_result, duel_claim, duel_entry, duel_fight, duel_rest_end, duel_sweep } from '../outcomes'
import { season } from '../seasons'
import { show_enemy } from './fights'
import { Ladder } from './Ladder'

/** A season whose state is another one only shows its results. */
const RUNNING = 4

/** Each challenge takes a thing, which may also come from elsewhere. */
class SeasonLadder extends Ladder<SeasonLadderRules> {
  override get tries(): number {
    return get_item_num(this.rules.item)
  }
}

/** The ladders of all servers: seasons in which each challenge takes a thing. Their answers name the act. */
export class Duels {
  readonly duels = new SeasonLadder(DUELS)
  readonly patrols = new SeasonLadder(PATROLS)
  /** The lineup that she is changing for the patrol's season: it is saved once it keeps to its rule. */
  xbskh_temp_team: { team_id: number; team: string } | undefined = undefined

  season_ladder(act: Num | undefined): SeasonLadder {
    return Number(act) === PATROLS.arena ? this.patrols : this.duels
  }

  duels_entered = answer<'SC_KFJJC5_MAIN'>({
    [duel_entry.closed]: 'kfjjc427',
    [duel_entry.over]: 'kfjjc442',
    [duel_entry.unknown]: 'kfjjc427',
    [duel_entry.open]: (reply) => this.#entered(reply),
  })

  #entered(reply: Replies['SC_KFJJC5_MAIN']): void {
    const { userMsg, receive_log } = reply
    if (!userMsg) return
    const ladder = this.season_ladder(reply.act_id)
    const { arena, lowest } = ladder.rules
    ladder.take({
      leaders: reply.userRankList,
      opponents: reply.enemy,
      rank: reply.rank,
      best: userMsg.best_rank || lowest + 1,
      rests_until: userMsg.cd_time,
      fought: reply.involved_num,
      claimed: receive_log.achievements,
      prizes: receive_log.prizes,
      declaration: userMsg.declare,
    })
    season(arena).enter({ servers: reply.war_list, awakenings: reply.gh_wake_data })
    if (ladder === this.patrols) fronts.scene_entered('XBSScreen')
    else if (reply.activityStatus === RUNNING) fronts.scene_entered('JJCKuaFu5MainScreen')
    else if (checks.check_view_state('JJCKuaFu5MainScreen', 'screen')) fronts.scene_asked('JJCKuaFu5ShowScreen')
    else fronts.scene_entered('JJCKuaFu5ShowScreen')
  }

  duel_begun = answer<'SC_KFJJC5_FIGHT'>({
    [duel_fight.over]: 'xscb16',
    [duel_fight.faulty]: 'kfjjc432',
    [duel_fight.resting]: ['jjc08', ({ cold_time }, { request }) => this.season_ladder(request.act_id).rest(cold_time)],
    [duel_fight.begun]: ({ gh_awake_data }, { request }) => {
      const { rules } = this.season_ladder(request.act_id)
      const enemy = retrv('JingJiProxy').cur_enemy
      if (!enemy.combatData) return
      fronts.close_pop('JJCQueAlert')
      this.#spend(rules.arena, 1)
      show_enemy(enemy)
      retrv('FubenProxy').init_pvp_fight({ combatData: { ...enemy.combatData, gh_awake_data } }, rules.mode)
    },
    [duel_fight.rival_busy]: 'jjc10',
    [duel_fight.moved]: [
      'jjc56',
      (_, { request }) => {
        const { rank, rules } = this.season_ladder(request.act_id)
        fronts.cs_data({ t: OZ_NETS.CS_KFJJC5_FRESH, act_id: rules.arena, rank })
      },
    ],
    [duel_fight.short]: 'actboss09',
  })

  /** Challenges fought, each with its thing. */
  #spend(act: Num, num: number): void {
    const ladder = this.season_ladder(act)
    const { item } = ladder.rules
    retrv('PackProxy').change_item([{ item_id: item, num }])
    ladder.take({ fought: ladder.fought + num })
  }

  duel_settled = answer<'SC_KFJJC5_FIGHT_JS'>({
    [arena_result.lost]: (reply) => this.#settled(reply, false),
    [arena_result.too_late]: ['jjc19', leave_battle],
    [arena_result.won]: (reply) => this.#settled(reply, true),
    other: refused('fight011'),
  })

  #settled({ act_id, rank, add_rank = 0, awards }: Replies['SC_KFJJC5_FIGHT_JS'], won: boolean): void {
    this.season_ladder(act_id).fight_over(won, rank)
    fronts.pop_view('FightResult2View', {
      mode: battle_mode.jjc,
      sl: won,
      add_rank,
      awards,
      notice: OZ_NOTICE.CS_GET_DATA,
      sdata: { t: OZ_NETS.CS_KFJJC5_MAIN, act_id },
    })
  }

  duels_fought = answer<'SC_KFJJC5_BATTLEYJ'>({
    [duel_sweep.short]: 'actboss09',
    [duel_sweep.done]: ({ act_id, num, awards }) => {
      if (!num) return
      this.#spend(act_id, num)
      fronts.pop_view('JJCYJTZView', awards)
    },
    other: entry_by_state('kfjjc560'),
  })

  duel_rest_over = answer<'SC_KFJJC5_CLEAR_CD'>({
    [duel_rest_end.needless]: 'jjc02',
    [duel_rest_end.done]: ['jjc58', (_, { request }) => this.season_ladder(request.act_id).rest_ended(request.type)],
    [duel_rest_end.too_poor]: () => jumps.open_shop_inquiry(),
    other: entry_by_state('kfjjc560'),
  })

  duels_claimed = answer<'SC_KFJJC5_CJLQ'>({
    [duel_claim.done]: ({ act_id, achievements, prizes }) =>
      this.season_ladder(act_id).take({ claimed: achievements, prizes }),
    [duel_claim.bad]: 'err01',
    [duel_claim.twice]: 'p0045',
    [duel_claim.early]: 'jjc96',
    [duel_claim.failed]: 'jjc93',
  })

  duels_declared = answer<'SC_KFJJC5_SET_DECLARE'>({
    [plain_outcome.refused]: 'p0007',
    [plain_outcome.done]: [
      'arena_declared',
      ({ act_id, declare }) => this.season_ladder(act_id).take({ declaration: declare }),
    ],
  })
}
