/** The season in which the players of all servers share one ladder. */

import { itemtype } from '#core/names/items'
import { plain_outcome } from '#core/names/outcomes'
import { any_ready } from '#core/tools/claims'
import { arena_act } from '#pvp/state/arena_acts'
import { DUEL_BONUS, duel_achievements, duel_prizes } from '#pvp/state/duel_rules'
import { DUEL_HERO } from '#pvp/state/duel_trial_rules'
import { DUELS, REST_PRICE } from '#pvp/state/ladder_rules'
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
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { give, item, take } from '../give'
import { grants } from '../grants'
import { player_of } from '../others'
import { awakenings, stars_of, stored_fight, told_fights } from '../rivals'
import { season_ladders, season_zone } from '../season_boards'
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

const LONGEST = 30
const TICKETS = 5
const WIN = 40
const LOSS = 15
/** How its main reply says that it runs, and that only its results are shown. */
const RUNNING = 4
const OVER = 5

const battles = grants('duels')
const climbers = corner('duel_climber', () => ({ start: 0, own: new_climber() }))
const today = daily('duel_tickets', () => ({ given: false }))

const ladder_of = ({ start }: Held): Ladder => ({
  key: `duels ${start}`,
  across: true,
  defence: DUELS.defence,
  ticket: DUELS.item,
  battles,
  climber(player) {
    const kept = climbers(player)
    if (kept.start !== start) {
      kept.start = start
      kept.own = new_climber()
    }
    return kept.own
  },
})

season_ladders.set(arena_act.duels, ladder_of)

/** Who plays: her ladder, and what she keeps of it. Nothing unless the season runs, or its results are shown. */
function entered(visit: Visit, act: unknown = arena_act.duels) {
  const run = Number(act) === arena_act.duels ? act_run(visit, arena_act.duels) : undefined
  if (!run || visit.now < run.start) return undefined
  const ladder = ladder_of(run)
  return { run, ladder, own: ladder.climber(visit.player) }
}

const rank = (visit: Visit, ladder: Ladder): number => place_of(visit, ladder) || DUELS.lowest + 1

type Entered = NonNullable<ReturnType<typeof entered>>
const paid = ({ run, own }: Entered) => duel_achievements(run.id, own.fought, own.claimed)
const prizes = ({ run, own }: Entered) => duel_prizes(run.id, own.best || Infinity, own.prizes)

/** States of a claim, by what has kept her from it. */
const CLAIMS = {
  done: duel_claim.done,
  bad: duel_claim.bad,
  early: duel_claim.early,
  twice: duel_claim.twice,
}

export const dots: Dots = {
  risk_kfjjc5_cj(visit) {
    const known = entered(visit)
    return !!known && any_ready(paid(known))
  },
  risk_kfjjc5_award(visit) {
    const known = entered(visit)
    return !!known && any_ready(prizes(known))
  },
}

const spoils = (num: number) => item(DUELS.coin, num)

/** Coins for a battle: the stars of the season's hero multiply them. */
function won(visit: Visit, num: number) {
  const factor = star_bonus(DUEL_BONUS, stars_of(visit.player, DUEL_HERO))?.num ?? 1
  return give(visit, spoils(Math.round(num * factor)), 'add')
}

export const handlers: Handlers = {
  CS_KFJJC5_MAIN({ act_id }, visit) {
    const known = entered(visit, act_id)
    if (!known) return { state: duel_entry.unknown }
    const { run, ladder, own } = known
    if (run.running) {
      catch_up(visit, ladder)
      const day = today(visit)
      if (!day.given) give(visit, item(DUELS.item, TICKETS), 'add')
      day.given = true
    }
    return {
      state: duel_entry.open,
      act_id: run.act_id,
      activityStatus: run.running ? RUNNING : OVER,
      war_list: season_zone(visit, run),
      rank: rank(visit, ladder),
      userRankList: leaders(visit, ladder),
      enemy: opponents(visit, ladder),
      gh_wake_data: awakenings(visit, DUEL_HERO),
      userMsg: { declare: own.declaration, best_rank: own.best, cd_time: own.until },
      involved_num: own.fought,
      receive_log: { achievements: own.claimed, prizes: own.prizes },
    }
  },

  CS_KFJJC5_FRESH({ act_id }, visit) {
    const known = entered(visit, act_id)
    if (!known) return {}
    renew_offers(visit, known.ladder)
    return { act_id: known.run.act_id, enemy: opponents(visit, known.ladder), rank: rank(visit, known.ladder) }
  },

  CS_KFJJC5_FIGHT({ act_id, to_id }, visit) {
    const known = entered(visit, act_id)
    if (!known?.run.running) return { state: duel_fight.over }
    const refused = challenge(visit, known.ladder, to_id)
    if (refused === 'resting') return { state: duel_fight.resting, cold_time: known.own.until - visit.now }
    if (refused) return { state: { spent: duel_fight.short, moved: duel_fight.moved }[refused] }
    const other = player_of(visit.world, to_id)
    return {
      state: duel_fight.begun,
      ...(other && { gh_awake_data: awakenings({ ...visit, player: other }, DUEL_HERO) }),
    }
  },

  CS_KFJJC5_FIGHT_JS({ act_id, ...report }, visit) {
    const known = entered(visit, act_id)
    const change = known && end_challenge(visit, known.ladder, report)
    if (!known || change === undefined) return { state: arena_result.faulty }
    const victory = report.sl === 'succ'
    return {
      state: victory ? arena_result.won : arena_result.lost,
      act_id: known.run.act_id,
      rank: rank(visit, known.ladder),
      add_rank: change,
      awards: won(visit, victory ? WIN : LOSS),
    }
  },

  CS_KFJJC5_BATTLEYJ({ act_id }, visit) {
    const known = entered(visit, act_id)
    if (!known?.run.running) return { state: duel_sweep.closed }
    const num = fight_all(visit, known.ladder)
    if (!num) return { state: duel_sweep.short }
    const awards = Array.from({ length: num }, () => won(visit, WIN)).flat()
    return { state: duel_sweep.done, act_id: known.run.act_id, num, awards }
  },

  CS_KFJJC5_CLEAR_CD({ act_id, type }, visit) {
    const known = entered(visit, act_id)
    if (!known) return { state: duel_rest_end.closed }
    if (known.own.until <= visit.now) return { state: duel_rest_end.needless }
    const gold = [{ type: itemtype.YBAO, id: 0, num: REST_PRICE }]
    if (!take(visit, Number(type) === 2 ? spoils(REST_PRICE) : gold)) return { state: duel_rest_end.too_poor }
    known.own.until = 0
    return { state: duel_rest_end.done, act_id: known.run.act_id }
  },

  CS_KFJJC5_CJLQ({ act_id, achievement_id: id }, visit) {
    const known = entered(visit, act_id)
    if (!known) return { state: duel_claim.bad }
    const { own, run } = known
    const prize = prizes(known).some((row) => row.id === Number(id))
    const { outcome } = prize ? claim(visit, prizes(known), own.prizes, id) : claim(visit, paid(known), own.claimed, id)
    return { state: CLAIMS[outcome], act_id: run.act_id, achievements: own.claimed, prizes: own.prizes }
  },

  CS_KFJJC5_SET_DECLARE({ act_id, declare }, visit) {
    const known = entered(visit, act_id)
    if (!known) return { state: plain_outcome.refused }
    known.own.declaration = String(declare).slice(0, LONGEST)
    return { state: plain_outcome.done, act_id: known.run.act_id, declare: known.own.declaration }
  },

  CS_KFJJC5_BATTLEZB(_, visit) {
    const known = entered(visit)
    return { list: known ? told_fights(visit, known.own.log) : [] }
  },

  CS_KFJJC5_XIANGQING({ id, act_id }, visit) {
    const known = entered(visit, act_id)
    return known ? stored_fight(known.own.log, id, 6) : { state: kept_fight.gone }
  },
}
