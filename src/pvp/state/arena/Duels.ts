/*
 * Runs two season ladders with the same rules of play, duels and patrols, and turns the server's
 * answers into ladder state, scenes and battles. The act in the request decides which ladder an
 * answer changes, so both can run at once. A challenge goes through `duel_begun`, which spends one
 * thing and starts the battle against the enemy held in `JingJiProxy`, and then through
 * `duel_settled`, which records the outcome. Sweeps, claims and declarations change the ladder
 * directly.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer, entry_by_state } from '#core/net/answer'
import { always } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { refused, refused_otherwise } from '#stage/state/settling'
import { is_place_prize } from '../duel_rules'
import { DUELS, PATROLS, type SeasonLadderRules } from '../ladder_rules'
import { arena_result, duel_claim, duel_entry, duel_fight, duel_rest_end, duel_sweep } from '../outcomes'
import { season } from '../seasons'
import { choose_anew, show_enemy } from './fights'
import { Ladder, rest_unpaid } from './Ladder'

/** A season whose state is another one only shows its results. */
const RUNNING = 4
/** How the server names the lists of what she has claimed. */
const receipt = { achievements: 1, prizes: 2 } as const

/** Each challenge takes a thing, which may also come from elsewhere. */
class SeasonLadder extends Ladder<SeasonLadderRules> {
  /**
   * Her tries are simply the things in her bag, counted at each reading. Spending one through
   * `PackProxy` is therefore enough; the ladder has no counter of its own to keep in step.
   */
  override get tries(): number {
    return get_item_num(this.rules.item)
  }

  /** She can get more of these things at any time. */
  protected override get defeat_delays(): boolean {
    return true
  }
}

/** The ladders of all servers: seasons in which each challenge takes a thing. Their answers name the act. */
export class Duels {
  readonly duels = new SeasonLadder(DUELS)
  readonly patrols = new SeasonLadder(PATROLS)
  /** The lineup that she is changing for the patrol's season: it is saved once it keeps to its rule. */
  xbskh_temp_team: { team_id: number; team: string } | undefined = undefined

  season_ladder(act: Num | undefined): SeasonLadder {
    // The act may come as text, hence `Number`. Whatever is not the patrol's act, a missing one
    // included, leads to the duels.
    return Number(act) === PATROLS.arena ? this.patrols : this.duels
  }

  duels_entered = answer<'SC_KFJJC5_MAIN'>({
    [duel_entry.closed]: (_, { request }) => this.#closed(request.act_id),
    [duel_entry.over]: ['kfjjc442', () => light('risk_kfjjc5_first', false, { kept: true })],
    [duel_entry.unknown]: (_, { request }) => this.#closed(request.act_id),
    [duel_entry.open]: (reply, { request }) => this.#entered(reply, request.act_id),
  })

  /** The patrol's scene shows by itself that its season is closed. */
  #closed(act: Num | undefined): void {
    // Compares the ladder, not the act, so that a request without an act counts as one for the
    // duels here too.
    if (this.season_ladder(act) === this.duels) fronts.float(Lang.kfjjc427)
  }

  #entered(reply: Replies['SC_KFJJC5_MAIN'], act: Num | undefined): void {
    const { userMsg, receive_log = {}, likeNum, ex_data } = reply
    // Without opponents the answer is ignored as a whole: neither the ladder nor the scene
    // changes.
    if (!reply.enemy) return
    const { best_rank, cd_time = 0, declare = '' }: Partial<typeof userMsg> = userMsg ?? {}
    const ladder = this.season_ladder(act)
    const { arena, lowest } = ladder.rules
    // Merged over the likes already known, so an answer that brings none leaves them as they were.
    season(arena).likes = { ...season(arena).likes, ...likeNum }
    // Who has no best rank yet, or 0, gets one place below the lowest: with `lowest` at 5000 it is
    // 5001, which is worse than any real place.
    ladder.take({
      leaders: reply.userRankList,
      opponents: reply.enemy,
      rank: reply.rank,
      best: best_rank || lowest + 1,
      rests_until: cd_time,
      declaration: declare,
      fought: reply.involved_num,
      claimed: receive_log[receipt.achievements] ?? [],
      prizes: receive_log[receipt.prizes] ?? [],
    })
    season(arena).enter({
      first: !!reply.isFirst,
      servers: reply.war_list,
      awakenings: reply.gh_wake_data ?? {},
    })
    if (ex_data) retrv('JingJiProxy').exchanges_in(arena, ex_data)
    // The patrol's scene opens whatever the state of the season. Only the duels choose between the
    // running scene and the one with the results.
    if (ladder === this.patrols) {
      // Ranks beyond the lowest place mean that she isn't placed: with `lowest` at 5000, rank 5000
      // is still passed on and 5001 becomes `undefined`.
      retrv('JingJiProxy').patrols_ranked(reply, reply.rank > lowest ? undefined : reply.rank)
      fronts.scene_change('XBSScreen', { season: true })
    } else if (reply.activityStatus === RUNNING) fronts.scene_change('JJCKuaFu5MainScreen')
    else if (checks.check_view_state('JJCKuaFu5MainScreen', 'screen'))
      // It has ended while she is there.
      always(() => fronts.scene_change('JJCKuaFu5ShowScreen'))
    else fronts.scene_change('JJCKuaFu5ShowScreen')
  }

  duel_begun = answer<'SC_KFJJC5_FIGHT'>({
    [duel_fight.over]: 'xscb16',
    [duel_fight.faulty]: 'kfjjc432',
    [duel_fight.resting]: [
      'jjc08',
      ({ cold_time }, { request }) => this.season_ladder(request.act_id).rest(cold_time ?? 0),
    ],
    [duel_fight.begun]: (_, { request }) => this.#begin(request.act_id),
    [duel_fight.begun_anew]: (_, { request }) => this.#begin(request.act_id),
    [duel_fight.rival_busy]: 'jjc10',
    [duel_fight.busy]: 'jjc10',
    [duel_fight.regrouped]: ['kfjjc477', () => choose_anew()],
    [duel_fight.moved]: [
      'jjc56',
      (_, { request }) => {
        // Since the opponent has moved, the list itself is out of date, so a request for a new one
        // goes along, with the rank held here. After a mere change of lineup no such request is
        // passed.
        const { rank, rules } = this.season_ladder(request.act_id)
        choose_anew({ t: OZ_NETS.CS_KFJJC5_FRESH, act_id: rules.arena, rank })
      },
    ],
    [duel_fight.short]: 'actboss09',
  })

  #begin(act: Num | undefined): void {
    const { rules } = this.season_ladder(act)
    const enemy = retrv('JingJiProxy').cur_enemy
    // Checked before anything is spent or closed: without the enemy's lineup there can be no
    // battle, and she must not lose a thing for it.
    if (!enemy.combatData) return
    fronts.close_pop('JJCQueAlert')
    retrv('PackProxy').change_item([{ item_id: rules.item, num: 1 }])
    show_enemy(enemy)
    retrv('FubenProxy').init_pvp_fight({ combatData: enemy.combatData }, rules.mode)
  }

  duel_settled = answer<'SC_KFJJC5_FIGHT_JS'>({
    [arena_result.lost]: (reply, { request }) => this.#settled(reply, request.act_id, false),
    [arena_result.too_late]: refused('jjc19'),
    [arena_result.moved]: refused('jjc20'),
    [arena_result.won]: (reply, { request }) => this.#settled(reply, request.act_id, true),
    // Climbing counts as a win like any other; how far she rose is read from `add_rank`, which is
    // 0 if the answer leaves it out.
    [arena_result.climbed]: (reply, { request }) => this.#settled(reply, request.act_id, true),
    [arena_result.faulty]: refused('fight011'),
    [arena_result.void]: refused('fight011'),
    other: refused_otherwise,
  })

  #settled(reply: Replies['SC_KFJJC5_FIGHT_JS'], act: Num | undefined, won: boolean): void {
    const { rank, add_rank = 0, awards } = reply
    const ladder = this.season_ladder(act)
    ladder.fight_over(won, reply)
    // Only an answer that tells her rank counts as a fight; one without it still shows its result.
    if (rank) ladder.take({ fought: ladder.fought + 1 })
    // After a win the view also carries a request for the season's main data, whose answer goes
    // through `#entered` and refills rank and opponents. Spreading `false` after a defeat adds
    // neither key.
    fronts.pop_view('FightResult2View', {
      mode: battle_mode.jjc,
      sl: won,
      add_rank,
      awards,
      // After a defeat she still sees whom she has lost to.
      ...(won && {
        notice: OZ_NOTICE.CS_GET_DATA,
        sdata: { t: OZ_NETS.CS_KFJJC5_MAIN, act_id: ladder.rules.arena },
      }),
    })
  }

  duels_fought = answer<'SC_KFJJC5_BATTLEYJ'>({
    [duel_sweep.faulty]: 'kfjjc560.0',
    [duel_sweep.closed]: 'kfjjc560.2',
    [duel_sweep.nobody]: 'kfjjc560.1',
    [duel_sweep.short]: 'actboss09',
    [duel_sweep.failed]: 'err01',
    [duel_sweep.done]: ({ num, awards }, { request }) => {
      if (!num) return
      const ladder = this.season_ladder(request.act_id)
      // The number of fights is also the price: a sweep of 3 takes 3 things and adds 3 to the
      // fights.
      retrv('PackProxy').change_item([{ item_id: ladder.rules.item, num }])
      ladder.take({ fought: ladder.fought + num })
      fronts.pop_view('JJCYJTZView', awards)
    },
  })

  duel_rest_over = answer<'SC_KFJJC5_CLEAR_CD'>({
    [duel_rest_end.needless]: 'jjc02',
    [duel_rest_end.done]: ['jjc58', (_, { request }) => this.season_ladder(request.act_id).rest_ended(request.type)],
    // Whether coins or something else fell short depends on how she wanted to end the rest, which
    // only the request tells here.
    [duel_rest_end.too_poor]: (_, { request }) => rest_unpaid(request.type),
    other: entry_by_state('kfjjc560'),
  })

  duels_claimed = answer<'SC_KFJJC5_CJLQ'>({
    [duel_claim.done]: ({ lq_arr = [] }, { request }) => {
      const [first] = lq_arr
      if (!first) return
      const ladder = this.season_ladder(request.act_id)
      const run = retrv('Acty2Proxy').check_acty_by_type(ladder.rules.arena)
      // The first id decides for the whole answer: if 4 is a prize for a place, [4, 5] goes to the
      // prizes entirely, otherwise to the claimed achievements. An answer that mixed both kinds
      // would be filed wrongly.
      if (is_place_prize(run, first)) ladder.take({ prizes: [...ladder.prizes, ...lq_arr] })
      else ladder.take({ claimed: [...ladder.claimed, ...lq_arr] })
    },
    [duel_claim.bad]: 'err01',
    [duel_claim.twice]: 'p0045',
    [duel_claim.early]: 'jjc96',
    [duel_claim.failed]: 'jjc93',
  })

  /**
   * The new declaration is taken from the request, and only once the server has accepted it, so a
   * refused text leaves the old one standing.
   */
  duels_declared = answer<'SC_KFJJC5_SET_DECLARE'>({
    [plain_outcome.refused]: 'p0007',
    [plain_outcome.done]: [
      'arena_declared',
      (_, { request }) => this.season_ladder(request.act_id).take({ declaration: request.declare }),
    ],
  })
}
