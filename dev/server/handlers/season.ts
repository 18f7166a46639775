/*
 * Runs a season of fights against drawn rivals, with a ranking, likes and a log of battles.
 * Points, wins, losses and the log are kept per run, while battles used, renewals, beaten rivals
 * and the drawn list are kept per day. Looking, renewing and fighting all get their opponents from
 * rivals, which draws the list once and then reuses it. A fight's result is checked by refusal,
 * then written to both records before its prize is given.
 */
import { zijin } from '#core/growth/cost'
import { awards } from '#core/tools/awards'
import { SEASON_LIKES } from '#core/tools/likes'
import { kept_fight } from '#pvp/state/outcomes'
import type { Rival } from '#pvp/state/rivals'
import { star_bonus } from '#pvp/state/season_rules'
import { season_fight, season_like, season_look, season_renewal, season_rival_look } from '#stage/state/climb/outcomes'
import {
  LOSS_POINTS,
  renewal_price,
  SEASON_HERO,
  SEASON_RIVALS,
  SEASON_SUPPORT,
  TOWER_SEASON,
  win_points,
} from '#stage/state/season_rules'
import { type Held, per_run, run_of, takes_results } from '../calendar'
import { daily, day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { combat } from '../faces'
import { give, multiplied, take } from '../give'
import { halls } from '../halls'
import { like, likes_given } from '../likes'
import { player_of } from '../others'
import {
  awakenings,
  draw_rivals,
  in_suit,
  keep_fight,
  new_log,
  rivals_of,
  season_board,
  stars_of,
  stored_fight,
  told_fights,
  zone_names,
} from '../rivals'
import { hero_of } from './heroes'

/** The tower's day begins at this hour. */
const DAWN = 5
const RENEWALS = 10
/** Points of the best residents. */
const BEST = 5200
/** So many of the last season are in its hall of fame. */
const FAMOUS = 10
/** Names its ranking, and the likes in the hall. */
const LAST_SEASON = 'tower_season last'
const WIN_PRIZE = '1#0#10000|4#901#1'
/** `activityStatus` while it runs, and while its results are shown. */
const RUNNING = 1
const RESULTS = 5

/**
 * Lasts for the whole run, so neither a new day nor a renewal touches the points.
 */
const season = per_run('tower_season', () => ({ points: 0, wins: 0, losses: 0, log: new_log() }))
/** `list`: whom she may fight, from her first look on. */
const today = daily(
  'tower_season_day',
  () => ({ used: 0, renewals: 0, beaten: [] as number[], list: undefined as number[] | undefined }),
  DAWN,
)

const held = (visit: Visit): Held | undefined => run_of(visit, TOWER_SEASON * 100)
const likes = 'tower_season'

function rivals(visit: Visit): Rival[] {
  const day = today(visit)
  // User 7 on day 100 after two renewals gets 7 + 100 * 10 + 2 = 1009. Each renewal moves the seed
  // by one, which asks for another draw.
  const seed = visit.player.user_id + day_of(visit, DAWN) * RENEWALS + day.renewals
  // Drawn only when the day has no list yet. Later calls keep the same rivals, so the id that she
  // fights still means the one she was shown.
  day.list ??= draw_rivals(visit, SEASON_RIVALS.multipliers.length, seed)
  // Beaten rivals are marked 1 and others 0, and refusal turns away any whose state is not 0.
  return rivals_of(visit.world, day.list, SEASON_RIVALS, (id) => Number(day.beaten.includes(id))).map(in_suit)
}

halls.set(TOWER_SEASON, (visit) => ({
  key: LAST_SEASON,
  // Asks for the board with 0 points of her own, as the hall shows the last season and not her
  // present standing.
  leaders: () => season_board(visit, { key: LAST_SEASON, points: 0, best: BEST, places: FAMOUS }).list,
  servers: zone_names(visit.world),
}))

/**
 * The run's start is part of the key, which gives each run a ranking of its own. Without a run she
 * has 0 points.
 */
function board(visit: Visit) {
  const run = held(visit)
  return season_board(visit, {
    key: `tower_season ${run?.start ?? 0}`,
    likes,
    points: run ? season(run).points : 0,
    best: BEST,
  })
}

/** Why she may not fight that opponent now. */
function refusal(visit: Visit, rival: Rival | undefined): keyof typeof season_fight | undefined {
  // The order decides which reason she hears when several apply. Undefined means that she may
  // fight.
  if (!takes_results(visit, held(visit))) return 'closed'
  if (!rival) return 'over'
  if (rival.state) return 'beaten'
  if (!hero_of(visit.player, { mid: SEASON_HERO })) return 'no_hero'
  return today(visit).used < SEASON_RIVALS.battles ? undefined : 'used_up'
}

export const handlers: Handlers = {
  CS_TOWER_JJ_MAIN(_, visit) {
    const run = held(visit)
    // Only a run that has not begun is refused; after its end the view stays open with RESULTS.
    if (!run || visit.now < run.start) return { state: season_look.unbegun }
    const { points, wins, losses } = season(run)
    const { used, renewals } = today(visit)
    return {
      state: season_look.told,
      activityStatus: run.running ? RUNNING : RESULTS,
      pvp_inf: rivals(visit),
      pvp_num: used,
      pvp_reset_num: renewals,
      success_num: wins,
      fail_num: losses,
      personData: { num: points },
      userRankList: board(visit).list,
      likeNum: likes_given(visit, likes),
      war_list: zone_names(visit.world),
      gh_awake_data: awakenings(visit, SEASON_HERO),
    }
  },

  CS_TOWER_JJ_INFO({ to_id }, visit) {
    const other = player_of(visit.world, to_id)
    if (!held(visit)?.running) return { state: season_rival_look.closed }
    return other ? { state: season_rival_look.told, combatData: combat(other) } : { state: season_rival_look.settling }
  },

  CS_TOWER_JJ_FRESH(_, visit) {
    const day = today(visit)
    if (!held(visit)?.running) return { state: season_renewal.closed }
    if (day.renewals >= RENEWALS) return { state: season_renewal.used_up }
    // Paid last among the checks and before any change, so a refused renewal leaves the day as it
    // was.
    if (!take(visit, [zijin(renewal_price())])) return { state: season_renewal.too_poor }
    day.renewals++
    day.used = 0
    day.beaten = []
    // Without this the next call would reuse the old list. The renewal is counted before rivals
    // runs, since the seed reads that count.
    day.list = undefined
    return { state: season_renewal.done, pvp_inf: rivals(visit), reset_num: day.renewals }
  },

  CS_TOWER_JJ_FIGHTJS({ sl, pvp_id, detail }, visit) {
    // Finds the rival by the id in today's list, while beaten and the log keep to_id. An id that
    // is not in the list ends as over.
    const rival = rivals(visit).find(({ id }) => id === Number(pvp_id))
    const refused = refusal(visit, rival)
    const run = held(visit)
    if (refused || !rival || !run) return { state: season_fight[refused ?? 'over'] }
    const kept = season(run)
    const day = today(visit)
    // Anything but succ counts as a loss.
    const won = sl === 'succ'
    // Too few stars may give no bonus at all, and then 0 points and no extra item are used.
    const { point = 0, extra_item = '' } = star_bonus(SEASON_SUPPORT, stars_of(visit.player, SEASON_HERO)) ?? {}
    const bx_level = won ? rival.bx_level : 1
    // If win_points() were 20, a bonus of 5 at bx_level 3 would give (20 + 5) * 3 = 75. A loss
    // adds LOSS_POINTS just as it is.
    kept.points += won ? (win_points() + point) * bx_level : LOSS_POINTS
    kept[won ? 'wins' : 'losses']++
    // Both results use up a battle, but only a win closes the rival, so after a loss she may try
    // the same one again.
    day.used++
    if (won) day.beaten.push(rival.to_id)
    keep_fight(kept.log, { other: rival.to_id, won, time: visit.now, detail: String(detail ?? '') })
    const own = multiplied(WIN_PRIZE, bx_level)
    // The prize for winning is multiplied by bx_level; the extra item of the star bonus is added
    // once. A loss gives nothing.
    const prize = won ? [...own, ...awards.get_award(extra_item)] : []
    return {
      state: season_fight.done,
      sl,
      pvp_id: rival.id,
      bx_level,
      update: { num: kept.points },
      awards: give(visit, prize, 'add'),
    }
  },

  CS_TOWER_JJ_PH: (_, visit) => ({ ...board(visit), likeNum: likes_given(visit, likes) }),

  CS_TOWER_JJ_ZB(_, visit) {
    const run = held(visit)
    return { list: run ? told_fights(visit, season(run).log) : [] }
  },

  CS_TOWER_JJ_ZBXQ({ id }, visit) {
    const run = held(visit)
    // Without a run there is no log to search, so the fight is answered as gone.
    return run ? stored_fight(season(run).log, id) : { state: kept_fight.gone }
  },

  CS_TOWER_JJ_DZAN({ to_id }, visit) {
    // Checked before like is called, so an unknown player is answered as bad and not as used_up.
    if (!player_of(visit.world, to_id)) return { state: season_like.bad }
    const given = like(visit, likes, to_id, SEASON_LIKES)
    return given ? { state: season_like.done, ...given } : { state: season_like.used_up }
  },

  CS_TOWER_JJ_TEAM: () => ({}),
}
