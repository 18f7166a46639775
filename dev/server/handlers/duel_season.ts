/** The seasons in which the players of all servers share one ladder. */

import { gold, item } from '#core/growth/cost'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { any_ready } from '#core/tools/claims'
import { arena_act } from '#pvp/state/arena_acts'
import { duel_achievements, duel_prizes, is_place_prize } from '#pvp/state/duel_rules'
import { REST_PRICE, SEASON_LADDERS, type SeasonLadderRules } from '#pvp/state/ladder_rules'
import {
  arena_result,
  duel_claim,
  duel_entry,
  duel_fight,
  duel_rest_end,
  duel_sweep,
  kept_fight,
} from '#pvp/state/outcomes'
import { star_bonus } from '#pvp/state/season_rules'
import { act_run, type Held } from '../calendar'
import { claim } from '../claims'
import { patrol_contest } from '../contests'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { combat } from '../faces'
import { give, take } from '../give'
import { grants } from '../grants'
import { likes_given } from '../likes'
import { awakenings, stars_of, stored_fight, told_fights } from '../rivals'
import { arena_lists, in_duels, season_ladders, season_zone } from '../season_boards'
import type { Ladder } from '../standings'
import {
  catch_up,
  challenge,
  end_challenge,
  fight_all,
  leaders,
  new_climber,
  opponents,
  place_of,
  renew_offers,
} from '../standings'
import { corner } from '../World'
import { exchanges_told } from './exchange'

/**
 * Longest declaration, in UTF-16 units; longer text is cut, not refused.
 */
const LONGEST = 30
/**
 * Handed out once a day, when she first opens the main page of a running season.
 */
const TICKETS = 5
/**
 * Coins before the bonus of the hero's stars. A swept battle pays as much as a win.
 */
const WIN = 40
const LOSS = 15
/** How its main reply says that it runs, and that only its results are shown. */
const RUNNING = 4
const OVER = 5

/**
 * What one arena needs for as long as the server runs; the ladder itself is made anew for a given
 * run.
 */
interface Season {
  rules: SeasonLadderRules
  today: ReturnType<typeof daily<{ given: boolean }>>
  ladder_of(run: Held): Ladder
}

/**
 * Called once for each arena. The stores carry the arena in their names, so that tickets, battles
 * and climbers of two seasons don't mix.
 */
function season({ arena, defence, item: ticket, mode, hero }: SeasonLadderRules): Omit<Season, 'rules'> {
  const battles = grants(`duels_${arena}`)
  const climbers = corner(`duel_climber_${arena}`, () => ({ start: 0, own: new_climber() }))
  return {
    today: daily(`duel_tickets_${arena}`, () => ({ given: false })),
    // The start is part of the key, so a later run of the same arena has a ladder, and likes, of
    // its own.
    ladder_of: ({ start }) => ({
      key: `duels ${arena} ${start}`,
      across: true,
      defence,
      mode,
      combat: (visit) => ({ ...combat(visit.player, defence), gh_awake_data: awakenings(visit, hero) }),
      ticket,
      battles,
      climber(player) {
        const kept = climbers(player)
        // Each player has one climber per arena. Asking with another start throws the old one
        // away, with its best place, claims and log, so pass the run that is current.
        if (kept.start !== start) {
          kept.start = start
          kept.own = new_climber()
        }
        return kept.own
      },
    }),
  }
}

/**
 * Built once while loading and keyed by arena, which is also the act id that requests send.
 */
const SEASONS = new Map<number, Season>(SEASON_LADDERS.map((rules) => [rules.arena, { rules, ...season(rules) }]))

// Lets the season boards make the same ladders without importing this module's map.
for (const [act, { ladder_of }] of SEASONS) season_ladders.set(act, ladder_of)

/** Who plays: her ladder, and what she keeps of it. Nothing unless the season runs, or its results are shown. */
function entered(visit: Visit, act: Num = arena_act.duels) {
  const season = SEASONS.get(Number(act))
  const run = season && act_run(visit, act)
  // This doesn't ask whether the season still runs. Handlers that must stop at its end test
  // run.running themselves.
  if (!run || visit.now < run.start) return undefined
  const ladder = season.ladder_of(run)
  return { ...season, run, ladder, own: ladder.climber(visit.player) }
}

type Entered = NonNullable<ReturnType<typeof entered>>

/**
 * Without a place she is told the one below the last: with lowest at 5000 that is 5001.
 */
const rank = (visit: Visit, { ladder, rules }: Entered): number => place_of(visit, ladder) || rules.lowest + 1

/** Her best place in that season, 0 without one. */
export const best_place = (visit: Visit, act: Num): number => entered(visit, act)?.own.best ?? 0

const paid = ({ run, own }: Entered) => duel_achievements(run.id, own.fought, own.claimed)
/**
 * A best of 0 means no place yet. Infinity keeps it from passing for a place better than the
 * first.
 */
const prizes = ({ run, own }: Entered) => duel_prizes(run.id, own.best || Infinity, own.prizes)

/**
 * Takes the list as a function, because the rows depend on the visit and can't be made while
 * loading. The dot shows only while the season runs.
 */
const claimable =
  (act: arena_act, rows: typeof paid | typeof prizes) =>
  (visit: Visit): boolean => {
    const known = entered(visit, act)
    return !!known?.run.running && any_ready(rows(known))
  }

export const dots: Dots = {
  risk_kfjjc5_cj: claimable(arena_act.duels, paid),
  risk_kfjjc5_award: claimable(arena_act.duels, prizes),
  risk_xbskh_cj: claimable(arena_act.patrols, paid),
  risk_xbskh_award: claimable(arena_act.patrols, prizes),
}

/** Coins for a battle: the stars of the season's hero may multiply them. */
function won(visit: Visit, { rules }: Entered, num: number) {
  // Rounded for each battle: 15 coins times 1.5 are 22.5 and become 23. Without a bonus the factor
  // is 1.
  const bonus = rules.bonus && star_bonus(rules.bonus, stars_of(visit.player, rules.hero))
  return give(visit, item(rules.coin, Math.round(num * (bonus ? bonus.num : 1))), 'add')
}

export const handlers: Handlers = {
  CS_KFJJC5_MAIN({ act_id }, visit) {
    const known = entered(visit, act_id)
    if (!known) return { state: duel_entry.unknown }
    const { rules, run, ladder, own } = known
    if (run.running) {
      // Has to come before the reply is put together, since rank, leaders and opponents are read
      // from the ladder there.
      catch_up(visit, ladder)
      const day = known.today(visit)
      // The mark is kept for the day, so opening the page again gives no more tickets.
      if (!day.given) give(visit, item(rules.item, TICKETS), 'add')
      day.given = true
    }
    // Also answered once the season is over, with OVER as its status; catching up and tickets are
    // then left out.
    return {
      state: duel_entry.open,
      act_id: run.act_id,
      activityStatus: run.running ? RUNNING : OVER,
      war_list: season_zone(visit, run),
      rank: rank(visit, known),
      userRankList: leaders(visit, ladder),
      likeNum: { 1: likes_given(visit, ladder.key) },
      enemy: opponents(visit, ladder),
      gh_wake_data: awakenings(visit, rules.hero),
      isFirst: Number(!own.fought),
      userMsg: { declare: own.declaration, best_rank: own.best, cd_time: own.until },
      involved_num: own.fought,
      receive_log: { 1: own.claimed, 2: own.prizes },
      ...(run.act_id === arena_act.patrols && { ex_data: exchanges_told(run) }),
    }
  },

  CS_KFJJC5_RANK(_, visit) {
    const { user_rank = [], own, likeNum } = arena_lists(visit, arena_act.duels)
    return { info: { user_rank: user_rank.map(in_duels), own, likeNum } }
  },

  CS_KFJJC5_FRESH({ act_id }, visit) {
    const known = entered(visit, act_id)
    if (!known) return {}
    // New offers first, then the reading of them, or the reply would show the old opponents.
    renew_offers(visit, known.ladder)
    return { enemy: opponents(visit, known.ladder), rank: rank(visit, known) }
  },

  CS_KFJJC5_FIGHT({ act_id, to_id }, visit) {
    const known = entered(visit, act_id)
    if (!known?.run.running) return { state: duel_fight.over }
    const refused = challenge(visit, known.ladder, to_id)
    // Only a rest has a time to tell: with until at 900 and now at 840 she waits 60 seconds more.
    if (refused === 'resting') return { state: duel_fight.resting, cold_time: known.own.until - visit.now }
    if (refused) return { state: { spent: duel_fight.short, moved: duel_fight.moved }[refused] }
    return { state: duel_fight.begun }
  },

  CS_KFJJC5_FIGHT_JS({ act_id, ...report }, visit) {
    const known = entered(visit, act_id)
    const change = known && end_challenge(visit, known.ladder, report)
    // Compared with undefined, not tested for truth, so that a battle which moves her by 0 places
    // still counts.
    if (!known || change === undefined) return { state: arena_result.faulty }
    // Just 'succ' is a win; any other value is paid as a loss.
    const victory = report.sl === 'succ'
    return {
      state: victory ? arena_result.won : arena_result.lost,
      act_id: known.run.act_id,
      rank: rank(visit, known),
      add_rank: change,
      awards: won(visit, known, victory ? WIN : LOSS),
    }
  },

  CS_KFJJC5_BATTLEYJ({ act_id }, visit) {
    const known = entered(visit, act_id)
    if (!known?.run.running) return { state: duel_sweep.closed }
    const num = fight_all(visit, known.ladder)
    if (!num) return { state: duel_sweep.short }
    // Pays battle by battle, so the bonus is rounded each time: three battles are three payments
    // of 40 before the bonus, joined into one list.
    const awards = Array.from({ length: num }, () => won(visit, known, WIN)).flat()
    return { state: duel_sweep.done, act_id: known.run.act_id, num, awards }
  },

  CS_KFJJC5_CLEAR_CD({ act_id, type }, visit) {
    const known = entered(visit, act_id)
    if (!known) return { state: duel_rest_end.closed }
    // Checked before the payment, so that nobody pays for a rest that is already over.
    if (known.own.until <= visit.now) return { state: duel_rest_end.needless }
    // Type 2 pays with the season's coin, anything else with gold; the number is the same. The
    // rest ends only after take succeeds.
    if (!take(visit, Number(type) === 2 ? item(known.rules.coin, REST_PRICE) : gold(REST_PRICE)))
      return { state: duel_rest_end.too_poor }
    known.own.until = 0
    return { state: duel_rest_end.done, act_id: known.run.act_id }
  },

  CS_KFJJC5_CJLQ({ act_id, achievement_id: id }, visit) {
    const known = entered(visit, act_id)
    if (!known) return { state: duel_claim.bad }
    const { own, run } = known
    // The id alone decides which list is meant. Prizes for a place and achievements keep separate
    // records of what was claimed, and both can be claimed while results are shown.
    const { outcome, ids } = is_place_prize(run.id, Number(id))
      ? claim(visit, prizes(known), own.prizes, id)
      : claim(visit, paid(known), own.claimed, id)
    return { state: duel_claim[outcome], act_id: run.act_id, lq_arr: ids }
  },

  CS_KFJJC5_SET_DECLARE({ act_id, declare }, visit) {
    const known = entered(visit, act_id)
    if (!known) return { state: plain_outcome.refused }
    known.own.declaration = String(declare).slice(0, LONGEST)
    return { state: plain_outcome.done }
  },

  CS_KFJJC5_BATTLEZB({ act_id }, visit) {
    const known = entered(visit, act_id)
    // Patrols have a second contest with its own log; for duels this is false and the reply has no
    // smkh_log.
    const second = known?.run.act_id === arena_act.patrols && told_fights(visit, patrol_contest.log(visit))
    return { list: known ? told_fights(visit, known.own.log) : [], ...(second && { smkh_log: second }) }
  },

  CS_KFJJC5_XIANGQING({ id, act_id }, visit) {
    const known = entered(visit, act_id)
    return known ? stored_fight(known.own.log, id, 6) : { state: kept_fight.gone }
  },
}
