/** Beside the ladder of the patrol's season: battles for points, likes, and the best of the last one. */
import type { SeasonPlace } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { arena_act } from '#pvp/state/arena_acts'
import { CONTEST, PATROL_GIFTS, patrol_contest_refusal } from '#pvp/state/contest_rules'
import { hall_like, kept_fight, patrol_duel, patrol_duel_end, patrol_fame, patrol_rivals } from '#pvp/state/outcomes'
import { act_run, type Held } from '../calendar'
import { patrol_contest as own } from '../contests'
import type { Handlers, Visit } from '../define'
import { add_gifts } from '../gifts'
import { like, likes_given } from '../likes'
import { stored_fight, war_zone } from '../rivals'
import { arena_lists, heart_in_season, season_hall, season_scores } from '../season_boards'
import { like_in_arena } from './arena_contest'
import { best_place } from './duel_season'

const ACT = arena_act.patrols
/** Its lists, as likes name them. */
const LADDER = 1
const POINTS = 2
/** How the answer to a like names the first list of the hall of fame. */
const FAMOUS = 4
/** Who stands there. */
const PLACES = 3

add_gifts(PATROL_GIFTS)

const HALL = [season_hall(ACT, PLACES), season_hall(ACT, PLACES, 'pve_rank')]

/** Between two seasons the best of the last one are shown. */
const in_hall = (visit: Visit, run: Held | undefined): boolean => !run || visit.now < run.start

/** The list opens on the second day, for who has stood high enough. */
const is_open = (visit: Visit, run: Held): boolean =>
  !patrol_contest_refusal(run.start, best_place(visit, ACT) || Infinity, visit.now)

/** By what has kept her from fighting. */
const REFUSALS = {
  closed: patrol_duel.over,
  spent: patrol_duel.spent,
  changed: patrol_duel.faulty,
  beaten: patrol_duel.faulty,
}

/** One of the best of the last season gets a heart. Nothing while another one is running. */
function heart_in_hall(visit: Visit, act: Num, list: number, target: number) {
  const hall = HALL[list - 1]
  if (Number(act) !== ACT || !hall || !in_hall(visit, act_run(visit, ACT))) return undefined
  const given = like(visit, hall(visit).key, target)
  return given ? { type: list === LADDER ? FAMOUS : list, ...given } : 'used_up'
}

/** By what has kept her from a like. */
const LIKES = { ...hall_like, over: hall_like.closed }

const famous = ({ point: total_num, like_num, ...place }: SeasonPlace) => ({
  ...place,
  total_num,
  hall_likeTotal: Number(like_num),
})

export const handlers: Handlers = {
  CS_XBS_SMKH_MAIN(_, visit) {
    const run = own.held(visit)
    if (!run) return {}
    const { pve_rank = [], likeNum } = arena_lists(visit, ACT)
    return {
      state: patrol_rivals.told,
      personData: { num: own.points(run) },
      today_pvp_challenge_num: own.used(visit),
      pvp_inf: is_open(visit, run) ? own.rivals(visit) : [],
      userRankList: pve_rank.map(({ like_num, ...place }) => ({ ...place, likeTotal: Number(like_num) })),
      likeNum: { 1: { num: Number(likeNum?.[POINTS]?.num) } },
    }
  },

  CS_XBS_SMKH_FIGHT({ pvp_id }, visit) {
    const run = own.held(visit)
    if (run && !is_open(visit, run)) return { state: patrol_duel.closed }
    const refusal = own.begin(visit, pvp_id)
    return { state: refusal ? REFUSALS[refusal] : patrol_duel.begun }
  },

  CS_XBS_SMKH_FIGHT_OVER(report, visit) {
    const settled = own.settle(visit, report)
    if (!settled) return { state: patrol_duel_end.faulty }
    const { run, points: num, pvp_id, awards } = settled
    season_scores(run).pve_rank = num
    return { state: patrol_duel_end.done, self: { num }, pvp_id, sl: report.sl, awards }
  },

  CS_XBS_SMKH_XIANGQING: ({ id }, visit) =>
    own.held(visit) ? stored_fight(own.log(visit), id, 6) : { state: kept_fight.gone },

  CS_XBS_SMKH_ZAN({ to_id, act_id }, visit) {
    const target = Number(to_id)
    const given =
      Number(act_id) === CONTEST
        ? like_in_arena(visit, target)
        : (heart_in_hall(visit, ACT, POINTS, target) ?? heart_in_season(visit, ACT, POINTS, target))
    if (typeof given === 'string') return { state: LIKES[given] }
    return { state: hall_like.done, act_id: Number(act_id), to_id: target, ...given }
  },

  CS_KFJJC5_ZAN({ to_id, act_id }, visit) {
    const target = Number(to_id)
    const given = heart_in_hall(visit, act_id, LADDER, target) ?? heart_in_season(visit, act_id, LADDER, target)
    if (typeof given === 'string') return { state: LIKES[given] }
    return { state: hall_like.done, act_id: Number(act_id), to_id: target, ...given }
  },

  CS_XBS_MRT(_, visit) {
    if (!in_hall(visit, act_run(visit, ACT))) return { state: patrol_fame.none }
    const [ladder = [], points = []] = HALL.map((hall) => hall(visit).leaders().map(famous))
    const [likeNum, likeNumTwo] = HALL.map((hall) => likes_given(visit, hall(visit).key))
    return {
      state: patrol_fame.told,
      warList: war_zone(visit.world),
      lastRankList: ladder,
      lastRankTwoList: points,
      ...(likeNum && likeNumTwo && { likeNum, likeNumTwo }),
    }
  },
}
