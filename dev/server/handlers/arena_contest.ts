/** The season between servers on the second page of the arena. */
import { CONTEST } from '#pvp/state/contest_rules'
import { contest_fight } from '#pvp/state/outcomes'
import type { Run } from '../calendar'
import { arena_contest as own } from '../contests'
import type { Handlers, Visit } from '../define'
import { like, likes_given } from '../likes'
import { player_of } from '../others'
import { season_board, server_name, war_zone } from '../rivals'
import { with_total } from '../season_boards'
import { classic_climber } from './classic_arenas'

export const runs: Run[] = [{ act_id: CONTEST, name: '跨服竞技', days: 7, results: 2, usual: 'open', level: 13 }]

/** Points of the best residents. */
const BEST = 3000
/**
 * Names the likes and begins the key of the board.
 */
const LIKES = 'arena_contest'
/** The kind of everybody who can be challenged. */
const PLAYER = 2

/** Somebody in its hall of fame gets a heart, or why not. */
export function like_in_arena(visit: Visit, target: number) {
  // A string is the reason for a refusal, anything else is what `like` has given. Nobody can give
  // a heart to herself, and `used_up` stands for a `like` that returns nothing.
  if (!player_of(visit.world, target)) return 'nobody'
  if (!own.held(visit)) return 'closed'
  if (target === visit.player.user_id) return 'herself'
  return like(visit, LIKES, target) ?? 'used_up'
}

export const handlers: Handlers = {
  CS_JJCKF_MAIN(_, visit) {
    const run = own.held(visit)
    if (!run) return {}
    // The client gets the rival's id as `user_id`, so `to_id` is taken out and not sent beside it.
    const pvp_inf = own.rivals(visit).map(({ to_id, ...rival }) => ({ ...rival, user_id: to_id, type: PLAYER }))
    return { pvp_inf, myData: { num: own.points(run), challenge_num: own.used(visit) } }
  },

  CS_JJCKF_RANK(_, visit) {
    const run = own.held(visit)
    const points = run ? own.points(run) : 0
    // The start of the run is part of the key, so two seasons do not share a board. Without a run
    // the key ends in 0 and she is listed with 0 points. The likes go by a name without the start.
    const { list } = season_board(visit, { key: `${LIKES} ${run?.start ?? 0}`, likes: LIKES, points, best: BEST })
    return {
      warZoneList: Object.fromEntries(war_zone(visit.world).map(({ sid }) => [sid, server_name(sid)])),
      list: list.map(with_total),
      likeNum: likes_given(visit, LIKES),
    }
  },

  // `begin` returns only what stands in the way; nothing means the fight may start.
  CS_JJCKF_FIGHT: ({ pvp_id }, visit) => ({ state: contest_fight[own.begin(visit, pvp_id) ?? 'done'] }),

  CS_JJCKF_FIGHT_JS(report, visit) {
    const settled = own.settle(visit, report)
    // A report that cannot be settled ends here, before the fight is counted for the classic
    // arenas. `used` is asked after settling, so the number told includes whatever that has
    // changed.
    if (!settled) return { state: contest_fight.void }
    const { points: num, pvp_id, awards } = settled
    classic_climber(visit.player).fought++
    return { state: contest_fight.done, sl: report.sl, pvp_id, myData: { num, challenge_num: own.used(visit) }, awards }
  },
}
