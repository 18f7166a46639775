import type { Said } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import { CONTEST, CONTEST_HERO, CONTEST_RIVALS, CONTEST_SUPPORT } from '#pvp/state/contest_rules'
import { contest_fight, hall_like } from '#pvp/state/outcomes'
import type { Rival } from '#pvp/state/rivals'
import { star_bonus } from '#pvp/state/season_rules'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { daily, day_of } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { grants } from '../grants'
import { like, likes_given } from '../likes'
import { player_of } from '../others'
import { draw_rivals, type FightLog, keep_fight, new_log, rivals_of, season_board, stars_of, war_zone } from '../rivals'

export const runs: Run[] = [{ act_id: CONTEST, name: '跨服竞技', days: 7, results: 2, usual: 'open', level: 13 }]

/** Points of the best residents; those of a win over the weakest opponent, and of a defeat. */
const BEST = 3000
const WIN = 60
const LOSS = 20
const PRIZE = '4#1075#10'

const season = per_run('arena_contest', () => ({ points: 0, log: new_log() }))
/** States of her opponents: 1 has been beaten, -1 has beaten her. */
const today = daily('arena_contest_day', () => ({
  used: 0,
  list: undefined as number[] | undefined,
  states: {} as Record<number, number>,
}))

const battles = grants('arena_contest')

/** Her battles between servers. */
export function contest_log(visit: Visit): FightLog {
  const run = held(visit)
  return run ? season(run).log : new_log()
}

const held = (visit: Visit): Held | undefined => run_of(visit, CONTEST * 100)
const likes = 'arena_contest'

function rivals(visit: Visit): Rival[] {
  const day = today(visit)
  day.list ??= draw_rivals(visit, CONTEST_RIVALS.multipliers.length, visit.player.user_id + day_of(visit))
  return rivals_of(visit.world, day.list, CONTEST_RIVALS, (id) => day.states[id] ?? 0)
}

/** Why she may not fight that opponent: entries of the texts that the client shows. */
function refusal(visit: Visit, rival: Rival | undefined): Said<typeof contest_fight> | undefined {
  if (!held(visit)?.running) return contest_fight.closed
  if (today(visit).used >= CONTEST_RIVALS.battles) return contest_fight.spent
  if (!rival) return contest_fight.changed
  return rival.state === 1 ? contest_fight.beaten : undefined
}

const rival_of = (visit: Visit, id: unknown): Rival | undefined => rivals(visit).find((each) => each.id === Number(id))

export const handlers: Handlers = {
  CS_JJCKF_MAIN(_, visit) {
    const run = held(visit)
    if (!run) return {}
    return { pvp_inf: rivals(visit), myData: { num: season(run).points }, challenge_num: today(visit).used }
  },

  CS_JJCKF_RANK(_, visit) {
    const run = held(visit)
    const points = run ? season(run).points : 0
    const { list } = season_board(visit, { key: `${likes} ${run?.start ?? 0}`, likes, points, best: BEST })
    return { warZoneList: war_zone(visit.world), list, likeNum: likes_given(visit, likes) }
  },

  CS_JJCKF_FIGHT({ pvp_id }, visit) {
    const rival = rival_of(visit, pvp_id)
    const state = refusal(visit, rival)
    if (state !== undefined || !rival) return { state: state ?? contest_fight.faulty }
    battles.grant(visit.player, rival.id, {})
    today(visit).used++
    return { state: contest_fight.done }
  },

  CS_JJCKF_FIGHT_JS({ sl, pvp_id, detail }, visit) {
    const day = today(visit)
    const rival = rival_of(visit, pvp_id)
    const run = held(visit)
    if (!run || !rival || !battles.settle(visit.player, rival.id)) return { state: contest_fight.void }
    const own = season(run)
    const won = sl === 'succ'
    const { num = 0, extra_item = '' } = star_bonus(CONTEST_SUPPORT, stars_of(visit.player, CONTEST_HERO)) ?? {}
    day.states[rival.to_id] = won ? 1 : -1
    own.points += won ? (WIN + num) * rival.bx_level : LOSS
    keep_fight(own.log, { other: rival.to_id, won, time: visit.now, detail: String(detail ?? '') })
    deed(visit, 'jjc')
    if (won) deed(visit, 'jjc_win')
    const each = awards.get_award(PRIZE).map((award) => ({ ...award, num: award.num * rival.bx_level }))
    const prize = won ? [...each, ...awards.get_award(extra_item)] : []
    return {
      state: contest_fight.done,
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
