import type { Duel } from '#team/state/careers/duel'
import { CAREER_ACT } from '#team/state/challenge/variants'
import { act_run, type Held, per_run } from '../calendar'
import type { Handlers } from '../define'
import { power } from '../faces'
import { give } from '../give'
import { residents } from '../others'
import { resident_member } from '../room_members'
import type { Room } from '../rooms'

const CHALLENGES = 30
const KEPT = 20
const SCORES = { won: 100, lost: 20 }
const PRIZES = { won: '1#0#30000|4#1181#3|4#1183#3', lost: '1#0#10000|4#1181#1|4#1183#1' }

const kept = per_run('career_arena', () => ({
  won: 0,
  lost: 0,
  best: 0,
  /** With whom she may fight now. */
  match: undefined as { opponent: number; name: string; power: number; own: string } | undefined,
  /** When she began to look for somebody, and what the other will see of her. */
  search: undefined as { since: number; record: string } | undefined,
  duels: [] as Duel[],
  /** What was fought, by the duel's id. */
  details: {} as Record<string, string>,
}))

const left = (run: Held): number => CHALLENGES - kept(run).won - kept(run).lost

export function arena_of(run: Held) {
  const { won, lost, best, duels } = kept(run)
  return { left: left(run), won, lost, best, duels }
}

export const handlers: Handlers = {
  CS_CMJJ_PP({ fight_info }, visit) {
    const run = act_run(visit, CAREER_ACT)
    if (!run?.running) return { state: 0 }
    if (left(run) < 1) return { state: 2 }
    kept(run).search = { since: visit.now, record: String(fight_info) }
    return { state: 1, timeSlice: visit.now }
  },

  /** 4: the resident whose power is nearest to hers has come. */
  CS_CMJJ_PP_SUC(_, visit) {
    const run = act_run(visit, CAREER_ACT)
    const search = run && kept(run).search
    if (!run?.running || !search) return { state: 0 }
    const { world, player } = visit
    const own = power(player)
    const [other] = residents(world).toSorted((a, b) => Math.abs(power(a) - own) - Math.abs(power(b) - own))
    if (!other) return { state: 1 }
    const room = { id: 0, act_id: CAREER_ACT, run: run.id } as Room
    kept(run).search = undefined
    kept(run).match = { opponent: other.user_id, name: other.name, power: power(other), own: player.name }
    return {
      state: 4,
      // Nobody else chooses in this battle, so that it needs no room.
      roomInfo: { id: 0, user_id1: player.user_id, user_id2: other.user_id },
      fight_info_arr: {
        [player.user_id]: search.record,
        [other.user_id]: JSON.stringify(resident_member(other, room)),
      },
    }
  },

  CS_CMJJ_FIGHT_AWARD({ sl, detail }, visit) {
    const run = act_run(visit, CAREER_ACT)
    if (!run?.running) return { state: 4 }
    const own = kept(run)
    const { match, duels, details } = own
    if (!match) return { state: 5 }
    own.match = undefined
    const end = sl === 'succ' ? 'won' : 'lost'
    const { user_id } = visit.player
    const score = SCORES[end]
    own[end]++
    own.best = Math.max(own.best, score)
    const id = own.won + own.lost
    duels.unshift({
      id,
      update_time: visit.now,
      total_score: score,
      win_user_id: end === 'won' ? user_id : match.opponent,
      user_id1: user_id,
      user_id2: match.opponent,
      name1: match.own,
      name2: match.name,
      zhanli1: power(visit.player),
      zhanli2: match.power,
    })
    details[id] = String(detail)
    for (const old of duels.splice(KEPT)) delete details[old.id]
    return { state: 6, is_succ: Number(end === 'won'), score, awards: give(visit, PRIZES[end], 'add'), drop_awards: [] }
  },

  CS_CMJJ_LOG_DETAIL({ room_id }, visit) {
    const run = act_run(visit, CAREER_ACT)
    const detail = run && kept(run).details[String(room_id)]
    return detail ? { state: 1, detail } : { state: 0 }
  },
}
