/*
 * Runs a season arena with three kinds of fight: waves by day, duels against a list of opponents,
 * and trials against gods. A fight by day or a duel takes two requests: the first takes tickets
 * and grants a battle, the second settles that grant and books the result, so a result without a
 * grant is refused. Progress is kept with the run, counts of the day apart from it, and points go
 * to the season scores. Quick fights and trials are paid and booked in a single request. Wave
 * progress goes through one routine, which keeps points and wave in step.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { refill_price } from '#core/prices'
import { awards } from '#core/tools/awards'
import { arena_act } from '#pvp/state/arena_acts'
import {
  box_of,
  DAWN,
  DAY_GIFTS,
  DAY_SUPPORT,
  DAY_TICKET,
  DUSK,
  day_coins,
  day_fight,
  day_multiple,
  day_points,
  NIGHT_TICKET,
  OTHERS_PRICE,
  TICKETS,
} from '#pvp/state/day_rules'
import { after_stage, is_cleared, is_recovering, stage_prizes, stage_row } from '#pvp/state/god_stages'
import { DAY_GODS, DAY_HERO } from '#pvp/state/gods'
import {
  day_result,
  day_sweep,
  god_energy,
  god_trial,
  night_duel,
  night_result,
  night_rivals,
  season_entry,
} from '#pvp/state/outcomes'
import { star_bonus } from '#pvp/state/season_rules'
import {
  after_battle,
  can_repeat,
  has_passed,
  read_lives,
  repeated,
  type WaveRecord,
  wave_left,
  waves_beaten,
} from '#pvp/state/waves'
import type { Held } from '../calendar'
import { claim } from '../claims'
import { day_start, HOUR } from '../daily'
import {
  duels,
  fights,
  fights_a_day,
  gods_of,
  held,
  infirmary,
  kept,
  opponents,
  points_told,
  stage_told,
  supply,
  task_counts,
  today,
  wave_told,
} from '../daynight'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { energy_of } from '../energies'
import { combat } from '../faces'
import { add_gifts } from '../gifts'
import { give, multiplied, take } from '../give'
import { player_of } from '../others'
import { hurt_gods, talents_told } from '../pantheons'
import { awakenings, keep_fight, stars_of, zone_ids } from '../rivals'
import { rows } from '../rows'
import { arena_lists, season_scores, season_zone } from '../season_boards'
import { season_visits } from '../season_visits'
import { fighter_of, free_points } from '../wounded'
import { ration, tries_bought } from './tries'

const LINEUP = 32
const MODE = battle_mode.dnpve
add_gifts(DAY_GIFTS)
/** So often a day she may fill the gauge of energy for the trials. */
const REFILLS = 3
ration(OZ_ITEM.hxhn, { limit: () => REFILLS, price: refill_price, gauge: true })

/** So often a day she may pay for other opponents. */
const OTHERS_A_DAY = 5
/** Points of a win against the weakest opponent. */
const WIN = 40

/**
 * Hours since the day began, with fractions: 90 minutes after the start give 1.5.
 */
const hour = (visit: Visit): number => (visit.now - day_start(visit)) / HOUR

/** Why she may not fight by day. */
function why_not(visit: Visit, count = 1): day_fight | undefined {
  // Dawn itself is open, dusk itself is already closed.
  if (!held(visit)?.running || hour(visit) < DAWN || hour(visit) >= DUSK) return day_fight.closed
  // The whole series has to fit into the day. With 8 fights done out of 10, a count of 2 passes
  // and a count of 3 is refused.
  if (today(visit).fought + count > fights_a_day(visit)) return day_fight.spent
  return undefined
}

/** Her wave stands like that now: she gets points for what she has done to it. */
function advance(run: Held, wave: WaveRecord): void {
  const own = kept(run)
  const before = own.wave
  // A wave that has been passed counts as fully beaten, since what is left of the new one says
  // nothing about it. If 70 was left and 40 still is, the share is 30; if the wave was passed, it
  // is all 70.
  const share = wave_left(MODE, before) - (has_passed(before, wave) ? 0 : wave_left(MODE, wave))
  // Points are worked out from the wave as it stood before the blow, not from the one that may
  // have taken its place.
  season_scores(run).user_rank += day_points(before, share) * day_multiple(run.day)
  own.wave = wave
}

export const handlers: Handlers = {
  CS_KFJJC3_MAIN(_, visit) {
    const run = held(visit)
    if (!run) return { state: season_entry.closed }
    if (!run.running) return { state: season_entry.over }
    supply(visit)
    const { succ, fail, step, stages, claimed, wounds } = kept(run)
    const place = infirmary(visit)
    const lists = arena_lists(visit, run.act_id)
    return {
      state: season_entry.open,
      is_first: Number(!season_visits(run).been),
      serverList: season_zone(visit, run),
      self_pve: wave_told(visit, run),
      self_pvp: { total_success: succ, fail_num: fail, round_num: 1, step },
      ...points_told(visit, run),
      god_data: gods_of(visit, run),
      skill: talents_told(wounds.talents),
      skill_res: place ? free_points(place) : 0,
      userStageData: Object.fromEntries(Object.keys(stages).map((id) => [id, stage_told(run, Number(id))])),
      task_data: Object.entries(task_counts(visit, run)).map(([type, num]) => ({ type: Number(type), num })),
      task_award_data: claimed,
      energy: energy_of(visit, OZ_ITEM.hxhn).num,
      buy_num: tries_bought(visit, OZ_ITEM.hxhn),
      login_lq: season_visits(run).claimed,
      gh_awake_data: awakenings(visit, DAY_HERO),
      user_rank: lists.user_rank ?? [],
      gh_rank: lists.gh_rank ?? [],
      user_huanying_rank: lists.damage_rank ?? [],
      ...(lists.likeNum && { likeNum: lists.likeNum }),
      list: zone_ids(visit.world),
    }
  },

  CS_KFJJC3_CACHE: () => ({}),

  CS_KFJJC3_PVE(_, visit) {
    const run = held(visit)
    const refusal = why_not(visit)
    // The refusal is compared with undefined rather than tested for truth, so that an outcome
    // numbered 0 would still refuse.
    if (refusal !== undefined || !run) return { state: refusal ?? day_fight.closed }
    if (!take(visit, item(DAY_TICKET, TICKETS))) return { state: day_fight.no_tickets }
    today(visit).fought++
    // The grant remembers how many waves were beaten at the start. The result compares this number
    // with the current one to notice that the wave has changed in between.
    fights.grant(visit.player, 0, { wave: waves_beaten(kept(run).wave) })
    return { state: day_fight.begun, pve_num: today(visit).fought }
  },

  CS_KFJJC3_PVE_JS({ blood }, visit) {
    const run = held(visit)
    const left = read_lives(blood)
    // A report without readable lives does not reach settle, so it does not use up the granted
    // battle.
    const battle = left.length ? fights.settle(visit.player, 0) : undefined
    if (!run || !battle) return { state: day_result.faulty }
    const before = kept(run).wave
    // Quick fights have beaten the wave meanwhile: the battle strikes nobody, and neither costs nor counts.
    if (battle.wave !== waves_beaten(before)) {
      // This takes back what the start of the battle did: one fight of the day and its tickets.
      // The count stops at 0 if there is no fight left to take off.
      const day = today(visit)
      day.fought = Math.max(0, day.fought - 1)
      give(visit, item(DAY_TICKET, TICKETS), 'add')
      return { state: day_result.void }
    }
    const wave = after_battle(MODE, before, left)
    const sum = (lives: readonly number[]): number => lives.reduce((all, life) => all + life, 0)
    // Lives are summed over the whole wave: 500 and 300 before, 200 and 0 after, make a damage of
    // 600. A report with more life than before counts as 0 instead of lowering anything.
    const now_damage = Math.max(0, sum(before.boss_hp) - sum(left))
    const scores = season_scores(run)
    // The score is noted before advance adds to it, so that the difference in the answer is
    // exactly what this battle brought.
    const points = scores.user_rank
    // The damage rank keeps her best single battle, not a sum.
    scores.damage_rank = Math.max(scores.damage_rank, now_damage)
    advance(run, wave)
    const coins = day_coins(day_multiple(run.day), OZ_ITEM.zyb)
    return {
      state: day_result.done,
      ...wave_told(visit, run),
      addPoint: scores.user_rank - points,
      union_point: points_told(visit, run).union_point,
      now_damage,
      awards: give(visit, coins, 'add'),
    }
  },

  CS_KFJJC3_KSTZ({ num }, visit) {
    const run = held(visit)
    const count = Number(num)
    // Fractions, NaN and infinite counts fail the integer test, and zero and negative ones the
    // second, so the price and the loop below work with a whole number of at least 1.
    if (!run || !(Number.isSafeInteger(count) && count > 0)) return { state: day_sweep.faulty }
    if (!can_repeat(kept(run).wave)) return { state: day_sweep.unfought }
    const refusal = why_not(visit, count)
    if (refusal !== undefined) return { state: refusal === day_fight.closed ? day_sweep.closed : day_sweep.spent }
    // Tickets for the full count are taken up front. Of 5 fights asked for, 3 may take place; then
    // the tickets of 2 come back, and the day's count and the coins go by 3.
    if (!take(visit, item(DAY_TICKET, TICKETS), count)) return { state: day_sweep.no_tickets }
    let fought = 0
    // A boss whom she has not fought yet ends the series; the tickets of the rest come back.
    while (fought < count && can_repeat(kept(run).wave)) {
      // Each round stores the new wave through advance, which the loop condition then reads again.
      advance(run, repeated(MODE, kept(run).wave))
      fought++
    }
    if (fought < count) give(visit, item(DAY_TICKET, TICKETS * (count - fought)), 'add')
    today(visit).fought += fought
    const coins = multiplied(day_coins(day_multiple(run.day), OZ_ITEM.zyb), fought)
    return {
      state: day_sweep.done,
      num: fought,
      ...points_told(visit, run),
      update: wave_told(visit, run),
      awards: give(visit, coins, 'add'),
    }
  },

  CS_KFJJC3_PVP({ to_id }, visit) {
    const run = held(visit)
    if (!run?.running) return { state: night_duel.closed }
    // Opponents are met in order: only the first one whose state is still 0 may be challenged. If
    // her client asks for another, its list is out of date, and she is told so before any ticket
    // is taken.
    const next = opponents(visit, run).find(({ state }) => !state)
    const other = player_of(visit.world, to_id)
    if (!other || next?.to_id !== other.user_id) return { state: night_duel.changed }
    if (!take(visit, item(NIGHT_TICKET, TICKETS))) return { state: night_duel.spent }
    const day = today(visit)
    day.duelled++
    duels.grant(visit.player, other.user_id, {})
    // The visit is copied with the other player in her place, so that the awakenings told are
    // those of the opponent.
    const gh_awake_data = awakenings({ ...visit, player: other }, DAY_HERO)
    return {
      state: night_duel.begun,
      to_id: other.user_id,
      act_id: run.id,
      pvp_num: day.duelled,
      combatData: { ...combat(other, LINEUP), gh_awake_data },
    }
  },

  CS_KFJJC3_PVP_JS({ to_id, sl, detail }, visit) {
    const run = held(visit)
    // The duel has to have been granted against this very opponent; settling comes before any
    // count changes.
    if (!run || !duels.settle(visit.player, to_id)) return { state: night_result.faulty }
    const own = kept(run)
    const won = sl === 'succ'
    own[won ? 'succ' : 'fail']++
    // The opponent may no longer be in her list. The duel is then still counted and logged, but
    // brings no points and no box, and pvp_id is 0.
    const rival = opponents(visit, run).find((each) => each.to_id === Number(to_id))
    if (won && rival) {
      // In beaten, 1 stands for a win whose box is still closed and 2 for a box she has taken.
      own.beaten[rival.to_id] = 1
      // With a multiple of 1, a box level of 0 brings 40 points and a level of 2 brings 40 * 3 =
      // 120.
      season_scores(run).user_rank += WIN * (rival.bx_level + 1) * day_multiple(run.day)
    }
    const { log } = season_visits(run)
    keep_fight(log, { other: Number(to_id), won, time: visit.now, detail: String(detail ?? '') })
    return { state: night_result.done, sl, pvp_id: rival?.id ?? 0 }
  },

  CS_KFJJC3_LQ({ pvp_id }, visit) {
    const run = held(visit)
    const rival = run && opponents(visit, run).find(({ id }) => id === Number(pvp_id))
    // Only a win with a closed box passes. An opponent not yet beaten and a box already taken are
    // both refused, so a box is given once.
    if (!run || rival?.state !== 1) return { state: plain_outcome.refused }
    const own = kept(run)
    give(visit, box_of(own.step, rival.bx_level, day_multiple(run.day), stars_of(visit.player, DAY_HERO)))
    own.beaten[rival.to_id] = 2
    return { state: plain_outcome.done }
  },

  CS_KFJJC3_PVP_SX({ type }, visit) {
    const run = held(visit)
    const day = today(visit)
    if (!run?.running) return { state: night_rivals.closed }
    const own = kept(run)
    const paid = Number(type) === 1
    if (paid && day.refreshed >= OTHERS_A_DAY) return { state: night_rivals.used_up }
    // A paid change wipes the list of wins, so it is refused while a won box is still closed;
    // otherwise that box would be lost.
    if (paid && Object.values(own.beaten).includes(1)) return { state: night_rivals.begun }
    if (paid && !take(visit, item(OZ_ITEM.zyb, OTHERS_PRICE))) return { state: night_rivals.too_poor }
    // The length is tested because every is true for an empty list, which would otherwise raise
    // the step without a single win.
    const emptied = own.rivals.length > 0 && own.rivals.every((id) => own.beaten[id] === 2)
    // A paid change moves lists on and leaves the step alone, even if all boxes were taken; the
    // step rises only with a free change after the last box.
    if (paid) {
      day.refreshed++
      own.lists++
    } else if (emptied) own.step++ // theirs are better
    // Whoever still has boxes to win meets the same opponents again.
    if (paid || emptied) {
      own.rivals = []
      own.beaten = {}
    }
    return {
      state: night_rivals.done,
      data: opponents(visit, run),
      type: Number(paid),
      ...(paid && { cost_num: OTHERS_PRICE }),
      step: own.step,
      round_num: 1,
    }
  },

  CS_KFJJC3_PVP2_JS({ stage_id, blood, gods }, visit) {
    const run = held(visit)
    const id = Number(stage_id)
    const row = stage_row(arena_act.day_and_night, id)
    const place = infirmary(visit)
    const own = run && kept(run)
    const stage = own?.stages[id]
    if (!own || !row || !stage || !place || !blood) return { state: god_trial.faulty }
    // One god with life left is enough to go on.
    if (!DAY_GODS.some((god) => fighter_of(place, god)?.hp)) return { state: god_trial.no_fighter }
    if (is_cleared(stage)) return { state: god_trial.cleared }
    if (is_recovering(stage, visit.now)) return { state: god_trial.recovering }
    energy_of(visit, OZ_ITEM.hxhn)
    if (!take(visit, row.cost)) return { state: god_trial.short }
    const after = after_stage(arena_act.day_and_night, id, stage, read_lives(blood), visit.now)
    // The prizes are those of the step she has just fought, so they are read from the old stage
    // and not from the one after the battle.
    const prizes = stage_prizes(row, stage.step_id)
    // One entry for the battle, one for the boss if he was beaten, and one for each fallen guard.
    // A beaten boss and two guards make four entries, whose points and awards are added up below.
    const won = [prizes.battle, ...(after.beaten ? [prizes.boss] : []), ...Array(after.fallen).fill(prizes.guard)]
    const extra = star_bonus(DAY_SUPPORT, stars_of(visit.player, DAY_HERO))?.extra_item ?? ''
    const point = won.reduce((sum, { points }) => sum + points, 0)
    // The new stage has to be stored, and the gods hurt, before the answer is built, because the
    // answer reads both again.
    own.stages[id] = after.stage
    own.trials++
    own.gods_beaten += Number(after.beaten)
    own.god_point += point
    season_scores(run).user_rank += point
    hurt_gods(place, DAY_GODS, read_lives(gods))
    const things = awards.costhb(won.flatMap(({ award }) => award))
    return {
      state: god_trial.done,
      stage_id: id,
      update: { ...stage_told(run, id), revive_flag: Number(after.beaten) },
      userData: gods_of(visit, run),
      costNum: awards.get_award(row.cost)[0]?.num ?? 0,
      point,
      awards: give(visit, things, 'add'),
      extraAwards: give(visit, awards.get_award(extra), 'add'),
    }
  },

  CS_KFJJC3_ZYZ({ task_id }, visit) {
    const run = held(visit)
    if (!run) return { state: god_energy.faulty }
    const counts = task_counts(visit, run)
    // Each task of this act is paired with her count for its type, so that claim can compare now
    // with need.
    const tasks = rows('ACTY146_TASK')
      .filter(({ act_id }) => act_id === run.act_id)
      .map((row) => ({ ...row, now: counts[row.type], need: row.num }))
    const { outcome, ids } = claim(visit, tasks, kept(run).claimed, task_id)
    const place = infirmary(visit)
    const refusal = { bad: god_energy.faulty, early: god_energy.early, twice: god_energy.twice }
    // Below this line the claim has gone through; the free points are told only if she has an
    // infirmary.
    if (outcome !== 'done') return { state: refusal[outcome] }
    return { state: god_energy.done, lq_id: ids, ...(place && { talent_num: free_points(place) }) }
  },
}

/**
 * The dot shows while the arena runs and she has not yet been there.
 */
export const dots: Dots = {
  risk_kfjjc3_first: (visit) => {
    const run = held(visit)
    return !!run?.running && !season_visits(run).been
  },
}
