/*
 * Runs the arena of her own server on a single `Ladder`, which holds places, opponents, chances
 * and rest times. Replies feed the ladder through `take`, and a change of the best place is passed
 * on to the events. For a fight the opponent's data arrive first through `jjc_info_cb`; the reply
 * that begins it then reads them from `JingJiProxy`, and the check at the end settles place and
 * result.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import type { Question, Replies } from '#core/names/messages'
import type { LadderPlace } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { acty_jindu } from '#core/names/player'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { refused, refused_otherwise } from '#stage/state/settling'
import { CLASSIC, SEASON_LADDERS } from '../ladder_rules'
import { arena_fight, arena_result, leader_like } from '../outcomes'
import { choose_anew, meet, show_enemy, tell_result, timed_out } from './fights'
import { Ladder } from './Ladder'

/** The arena of her own server. */
export class Classic {
  readonly classic = new Ladder(CLASSIC)
  /** The heroes that defend her place. */
  fangyu_que: number[] = []

  fresh_enemy_cb(reply: Replies['SC_JJC_FRESH']): void {
    const { enemy, rank, cold_time = 0, total, has_buy_num, arr_chi, achi_num, best_rank, prizes, rankListData } = reply
    // A reply without the ranking is dropped whole.
    if (!rankListData) return
    const before = this.classic.best
    // Two values are prepared here. A rest of 30 seconds at clock 1000 is stored as the moment
    // 1030, while 0 stays 0 and means no rest. Without a best place she gets one below the lowest,
    // so that reaching any place of the ladder counts as better.
    this.classic.take({
      opponents: enemy,
      leaders: rankListData.paiming,
      declaration: rankListData.myDeclare,
      rank,
      best: best_rank || CLASSIC.lowest + 1,
      chances: total,
      rests_until: cold_time && cold_time + server_clock.s_time,
      bought: has_buy_num,
      claimed: arr_chi ?? [],
      fought: achi_num,
      prizes,
    })
    this.#tell_best(before)
  }

  /** Events hear of a better place than ever. */
  #tell_best(before: number): void {
    // Needs the value from before the ladder took the reply; an unchanged best place sends
    // nothing.
    const { best } = this.classic
    if (best !== before) fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.paiming, value: best })
  }

  /**
   * Brings other opponents with the ranking and leaves chances, rest and best place alone.
   */
  fresh_enemy2_cb({ enemy, rank, rankListData }: Replies['SC_JJC_FRESH2']): void {
    if (enemy) this.classic.take({ opponents: enemy, leaders: rankListData?.paiming, rank })
  }

  /** Her data have come, to be challenged or looked at. */
  jjc_info_cb(reply: Replies['SC_JJC_INFO'], to: Asked<Question<'SC_JJC_INFO'>>): void {
    if (!reply.state || !reply.combatData) return
    const { pvp_id, act_team_id } = to.request
    const arenas = retrv('JingJiProxy')
    // The defending team tells which season's ladder is meant; if none matches, it is this arena.
    // A request with `pvp_id` skips the ladders and goes to `meet_rival`.
    const season = SEASON_LADDERS.find(({ defence }) => defence === Number(act_team_id))
    if (pvp_id) arenas.meet_rival(to.request, reply.combatData)
    else meet(season ? arenas.season_ladder(season.arena) : this.classic, to, reply.combatData)
  }

  init_jjc_fight = answer<'SC_JJC_FIGHT'>({
    [arena_fight.spent]: 'jjc07',
    [arena_fight.resting]: ['jjc08', ({ cold_time }) => this.classic.rest(cold_time)],
    [arena_fight.busy]: 'jjc09',
    [arena_fight.rival_busy]: 'jjc10',
    [arena_fight.begun]: ({ total }) => {
      // The opponent was chosen earlier. Without battle data for them nothing is counted and no
      // fight starts.
      const enemy = retrv('JingJiProxy').cur_enemy
      if (!enemy.combatData) return
      fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.challenge, value: 1 })
      fronts.close_pop('JJCQueAlert')
      // The chances left come from the server, but the battles fought are counted up here.
      this.classic.take({ chances: total, fought: this.classic.fought + 1 })
      show_enemy(enemy)
      retrv('FubenProxy').init_pvp_fight({ combatData: enemy.combatData }, battle_mode.jjc)
    },
    [arena_fight.moved]: ['jjc56', () => choose_anew({ t: OZ_NETS.CS_JJC_FRESH })],
    [arena_fight.regrouped]: ['jjc46', () => choose_anew()],
  })

  check_jjc_fight = answer<'SC_JJC_FIGHT_CHECK'>({
    [arena_result.faulty]: refused('fight011'),
    [arena_result.lost]: (reply) => this.#settled(reply, false),
    [arena_result.too_late]: ['jjc19', timed_out],
    [arena_result.moved]: refused('jjc20'),
    [arena_result.won]: (reply) => this.#settled(reply, true),
    // Settled exactly like a victory; what sets it apart has to come from the reply itself.
    [arena_result.climbed]: (reply) => this.#settled(reply, true),
    [arena_result.void]: refused('fight011'),
    other: refused_otherwise,
  })

  #settled(reply: Replies['SC_JJC_FIGHT_CHECK'], won: boolean): void {
    // Taken before `fight_over`, which may change the best place that `#tell_best` compares.
    const before = this.classic.best
    this.classic.fight_over(won, reply)
    this.#tell_best(before)
    // The request for fresh ladder data goes along with the result.
    tell_result(battle_mode.jjc, reply, won, { t: OZ_NETS.CS_JJC_FRESH })
  }

  jjc_zan_cb = answer<'SC_JJC_ZAN'>({
    [leader_like.faulty]: 'jjc50',
    [leader_like.nobody]: 'jjc51',
    [leader_like.no_leader]: 'jjc52',
    [leader_like.used_up]: 'jjc53',
    [leader_like.twice]: 'jjc54',
    [leader_like.done]: [
      'jjc55',
      ({ to_id }) => {
        // Raises the total by one, from 4 to 5 or from nothing to 1, and marks the place as liked
        // today. The place is copied, and the ladder gets a new list.
        const liked = (place: LadderPlace) => ({ ...place, likeTotal: (place.likeTotal ?? 0) + 1, todayLike: 1 })
        const leaders = this.classic.leaders.map((place) => (place.user_id === to_id ? liked(place) : place))
        if (to_id) this.classic.take({ leaders })
      },
    ],
  })

  /**
   * The reply does not have to repeat the text: the one she sent is stored once the server has
   * accepted it.
   */
  declared = answer<'SC_JJC_XUANYAN'>({
    [plain_outcome.refused]: 'p0007',
    [plain_outcome.done]: ['arena_declared', (_, { request }) => this.classic.take({ declaration: request.declare })],
  })
}
