import type { Num, Said } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import {
  CONTEST,
  CONTEST_RIVALS,
  contest_rules,
  PATROL_CONTEST,
  patrol_contest_refusal,
} from '#pvp/state/contest_rules'
import { contest_fight, hall_like } from '#pvp/state/outcomes'
import type { Rival } from '#pvp/state/rivals'
import { star_bonus } from '#pvp/state/season_rules'
import { act_run, type Held, per_run, type Run } from '../calendar'
import { daily, day_of } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { grants } from '../grants'
import { like, likes_given } from '../likes'
import { player_of } from '../others'
import { draw_rivals, type FightLog, keep_fight, new_log, rivals_of, season_board, stars_of, war_zone } from '../rivals'
import { season_scores } from '../season_boards'
import { best_place } from './duel_season'

export const runs: Run[] = [{ act_id: CONTEST, name: '跨服竞技', days: 7, results: 2, usual: 'open', level: 13 }]

/** Points of the best residents; those of a win over the weakest opponent, and of a defeat. */
const BEST = 3000
const WIN = 60
const LOSS = 20

const season = per_run('arena_contest', () => ({ points: 0, log: new_log() }))
/** States of her opponents: 1 has been beaten, -1 has beaten her. */
const new_day = () => ({
  used: 0,
  list: undefined as number[] | undefined,
  states: {} as Record<number, number>,
})
const days = {
  [CONTEST]: daily('arena_contest_day', new_day),
  [PATROL_CONTEST.act_id]: daily('patrol_contest_day', new_day),
}

const battles = grants<{ act: number }>('arena_contest')

/** Her battles between servers. */
export function contest_log(visit: Visit, act: Num | undefined): FightLog {
  const run = held(visit, act)
  return run ? season(run).log : new_log()
}

/** The season of that act, or of the arena's contest. */
const held = (visit: Visit, act?: Num): Held | undefined => act_run(visit, contest_rules(act).act_id)
const likes = 'arena_contest'

const today = (visit: Visit, act: Num | undefined) => (days[contest_rules(act).act_id] ?? days[CONTEST])(visit)

function rivals(visit: Visit, act: Num | undefined): Rival[] {
  const day = today(visit, act)
  const seed = visit.player.user_id + day_of(visit) + contest_rules(act).hero
  day.list ??= draw_rivals(visit, CONTEST_RIVALS.multipliers.length, seed)
  return rivals_of(visit.world, day.list, CONTEST_RIVALS, (id) => day.states[id] ?? 0)
}

/** Is she let into the list beside the patrol's ladder? The arena's is open to everybody. */
function may_enter(visit: Visit, run: Held): boolean {
  if (run.act_id !== PATROL_CONTEST.act_id) return true
  return !patrol_contest_refusal(run.start, best_place(visit, run.act_id) || Infinity, visit.now)
}

/** Why she may not fight that opponent: entries of the texts that the client shows. */
function refusal(visit: Visit, act: Num | undefined, rival: Rival | undefined): Said<typeof contest_fight> | undefined {
  const run = held(visit, act)
  if (!run?.running || !may_enter(visit, run)) return contest_fight.closed
  if (today(visit, act).used >= CONTEST_RIVALS.battles) return contest_fight.spent
  if (!rival) return contest_fight.changed
  return rival.state === 1 ? contest_fight.beaten : undefined
}

const rival_of = (visit: Visit, act: Num | undefined, id: Num): Rival | undefined =>
  rivals(visit, act).find((each) => each.id === Number(id))

export const handlers: Handlers = {
  CS_JJCKF_MAIN({ act_id }, visit) {
    const run = held(visit, act_id)
    if (!run || !may_enter(visit, run)) return {}
    return {
      act_id: run.act_id,
      pvp_inf: rivals(visit, act_id),
      myData: { num: season(run).points },
      challenge_num: today(visit, act_id).used,
    }
  },

  CS_JJCKF_RANK(_, visit) {
    const run = held(visit)
    const points = run ? season(run).points : 0
    const { list } = season_board(visit, { key: `${likes} ${run?.start ?? 0}`, likes, points, best: BEST })
    return { warZoneList: war_zone(visit.world), list, likeNum: likes_given(visit, likes) }
  },

  CS_JJCKF_FIGHT({ act_id, pvp_id }, visit) {
    const rival = rival_of(visit, act_id, pvp_id)
    const state = refusal(visit, act_id, rival)
    if (state !== undefined || !rival) return { state: state ?? contest_fight.faulty }
    battles.grant(visit.player, rival.id, { act: contest_rules(act_id).act_id })
    today(visit, act_id).used++
    return { state: contest_fight.done }
  },

  CS_JJCKF_FIGHT_JS({ act_id, sl, pvp_id, detail }, visit) {
    const day = today(visit, act_id)
    const rival = rival_of(visit, act_id, pvp_id)
    const run = held(visit, act_id)
    if (!run || !rival || battles.settle(visit.player, rival.id)?.act !== run.act_id)
      return { state: contest_fight.void }
    const own = season(run)
    const won = sl === 'succ'
    const { hero, support, column, prize: coins } = contest_rules(act_id)
    const bonus = star_bonus(support, stars_of(visit.player, hero))
    day.states[rival.to_id] = won ? 1 : -1
    own.points += won ? (WIN + Number(bonus?.[column] ?? 0)) * rival.bx_level : LOSS
    season_scores(run).pve_rank = own.points
    keep_fight(own.log, { other: rival.to_id, won, time: visit.now, detail: String(detail ?? '') })
    deed(visit, 'jjc')
    if (won) deed(visit, 'jjc_win')
    const each = awards.get_award(coins).map((award) => ({ ...award, num: award.num * rival.bx_level }))
    const prize = won ? [...each, ...awards.get_award(bonus?.extra_item)] : []
    return {
      state: contest_fight.done,
      act_id: run.act_id,
      sl,
      pvp_id: rival.id,
      myData: { num: own.points },
      awards: give(visit, prize, 'add'),
    }
  },

  CS_XBS_SMKH_ZAN({ to_id, act_id }, visit) {
    if (!player_of(visit.world, to_id)) return { state: hall_like.nobody }
    if (!held(visit)) return { state: hall_like.closed }
    if (Number(to_id) === visit.player.user_id) return { state: hall_like.herself }
    const given = like(visit, likes, to_id)
    return given
      ? { state: hall_like.done, act_id: Number(act_id), to_id: Number(to_id), ...given }
      : { state: hall_like.used_up }
  },
}
