/*
 * Runs the asura season: trials against waves, sweeps that repeat the best trial, duels with other
 * players, and the letters claimed for kills. Trials and duels go in two steps: the first request
 * checks the limits and grants a battle, the second settles that grant and books the result.
 * Totals are kept for each run and tries for each day, while points go into the season's scores,
 * which the ladders use. Trials and sweeps both book their kills through count_kills, so points,
 * coins and ladder stay in step.
 */
import { item } from '#core/growth/cost'
import { lingyao_team } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { arena_act } from '#pvp/state/arena_acts'
import {
  ASURA_HERO,
  asura_duels,
  DUEL_BONUSES,
  duel_award,
  duel_points,
  kill_coins,
  kill_points,
  mark_award,
  marks_reached,
  players_needed,
  SQUAD,
} from '#pvp/state/asura_rules'
import { asura_duel, asura_sweep, asura_trial, asura_trial_end, letters_claim, season_entry } from '#pvp/state/outcomes'
import { star_bonus } from '#pvp/state/season_rules'
import { act_run, type Held, per_run } from '../calendar'
import { daily, HOUR } from '../daily'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { combat } from '../faces'
import { give, multiplied, take } from '../give'
import { grants } from '../grants'
import { player_of } from '../others'
import { awakenings, draw_rivals, keep_fight, rivals_of, zone_ids } from '../rivals'
import { rows } from '../rows'
import { season_lists, season_scores, season_zone } from '../season_boards'
import { season_visits } from '../season_visits'
import { vip_limit } from '../vip'
import { exchanges_told } from './exchange'
import { hero_of } from './heroes'
import { ration, tries_bought } from './tries'

const ACT = arena_act.asura
/** Players who come to the waves in an hour. */
const COMING = 6
/** Letters for nothing on each day. */
const LETTERS = 2

/**
 * Lives as long as one run. enemy adds up all kills, while record, score and coin belong to the
 * single best trial. claimed counts the marks already paid out, and met the searches for a rival.
 */
const kept = per_run('asura', () => ({ enemy: 0, record: 0, score: 0, coin: 0, won: 0, claimed: 0, met: 0 }))
/**
 * fought counts trials and sweeps together against one daily limit; succ and fail count the duels
 * that were reported.
 */
const today = daily('asura_day', () => ({ fought: 0, succ: 0, fail: 0, supplied: false }))
/**
 * A trial is granted under key 0, a duel under the rival's id; the report must settle the same
 * key.
 */
const fights = grants('asura_wave')
const duels = grants('asura_duel')

const held = (visit: Visit): Held | undefined => act_run(visit, ACT)

// Registered when the module loads; the limit is worked out from the visit.
ration(OZ_ITEM.xlzz, { limit: (visit) => vip_limit(visit.player, 'asura_buy_limit') })

/**
 * A headcount reckoned from the clock: six for each hour since the start, rounded down, and one
 * more once she has a kill of her own. After an hour and a half that is 9, or 10 with her.
 */
function people(visit: Visit, run: Held): number {
  return Math.floor((COMING * (visit.now - run.start)) / HOUR) + Number(kept(run).enemy > 0)
}

const own_point = (run: Held): number => season_scores(run).user_rank

/**
 * Without a guild list, or without her own guild on it, the points are 0.
 */
const guild_point = (visit: Visit): number => season_lists(visit, ACT).gh_rank?.find(({ is_own }) => is_own)?.point ?? 0

const duels_told = (visit: Visit, run: Held) => ({
  success_num: today(visit).succ,
  fail_num: today(visit).fail,
  total_success: kept(run).won,
  act_id: run.id,
})

/** Books so many battles with so many kills in each, and gives what they bring. */
function count_kills(visit: Visit, run: Held, kills: number, times = 1) {
  // Points and coins are worked out for one battle and then multiplied: three battles of 40 kills
  // bring three times the reward for 40, not the reward for 120. The damage ladder is set to the
  // running total and not added to, so enemy has to be raised first.
  const own = kept(run)
  const scores = season_scores(run)
  own.enemy += kills * times
  scores.user_rank += kill_points(kills) * times
  scores.damage_rank = own.enemy
  return give(visit, multiplied(kill_coins(kills), times), 'add')
}

/** What her awakened forms add to a duel that she has won. */
const star_bonuses = (visit: Visit) =>
  DUEL_BONUSES.flatMap(({ kind, hero, form }) => {
    // A hero she lacks, or a form not awakened, counts as 0 stars. Each award is marked with the
    // bonus it came from.
    const star = Number(hero_of(visit.player, { mid: hero })?.csjx[form]?.star ?? 0)
    const added = give(visit, awards.get_award(star_bonus(kind, star)?.extra_item), 'add')
    return added.map((award) => ({ ...award, dl_type: kind }))
  })

export const handlers: Handlers = {
  CS_ASURA_MAIN(_, visit) {
    const run = held(visit)
    if (!run) return { state: season_entry.closed }
    if (!run.running) return { state: season_entry.over, ex_data: exchanges_told(run) }
    const day = today(visit)
    // The day's free letters come with the first visit to a running season. The flag set below
    // keeps a second visit on the same day from giving them again.
    if (!day.supplied) give(visit, item(OZ_ITEM.xlzz, LETTERS), 'add')
    day.supplied = true
    const { enemy, record, score, coin, claimed } = kept(run)
    return {
      state: season_entry.open,
      act_open_id: run.id,
      is_first: Number(!season_visits(run).been),
      serverList: season_zone(visit, run),
      list: zone_ids(visit.world),
      self_pve: {
        num: day.fought,
        buy: tries_bought(visit, OZ_ITEM.xlzz),
        people: people(visit, run),
        enemy,
        record,
        asura_score: score,
        asura_coin: coin,
      },
      self_pvp: duels_told(visit, run),
      self_point: own_point(run),
      union_point: guild_point(visit),
      lq: { kill_num: enemy, has_lq: claimed, can_lq: marks_reached(enemy) - claimed },
      ex_data: exchanges_told(run),
      gh_awake_data: awakenings(visit, ASURA_HERO),
      login_lq: season_visits(run).claimed,
    }
  },

  CS_ASURA_CACHE: () => ({}),

  // The letter is taken after the other checks, so a closed season or a spent day costs none. The
  // try counts from here, not from the report.
  CS_ASURA_PVE(_, visit) {
    const run = held(visit)
    const day = today(visit)
    if (!run?.running) return { state: asura_trial.closed }
    if (day.fought >= vip_limit(visit.player, 'asura_challenge_limit')) return { state: asura_trial.spent }
    if (!take(visit, item(OZ_ITEM.xlzz))) return { state: asura_trial.no_letter }
    day.fought++
    fights.grant(visit.player, 0, {})
    return { state: asura_trial.begun }
  },

  CS_ASURA_PVE_JS({ kills }, visit) {
    const run = held(visit)
    // Rounded down and capped at SQUAD kills for each row of the stage table. A count that is no
    // number stays NaN through Math.min and fails the next check, as a negative one does.
    const kill_num = Math.min(SQUAD * rows('ASURASTAGE').length, Math.floor(Number(kills)))
    // Settling stands last, so a faulty count doesn't use up the granted battle. The run needn't
    // be running any more: a trial begun before the close can still be reported while the run is
    // held.
    if (!run || !(kill_num >= 0) || !fights.settle(visit.player, 0)) return { state: asura_trial_end.faulty }
    const own = kept(run)
    const won = count_kills(visit, run, kill_num)
    // Only a better trial replaces the record. Score and coin change with it, so the three always
    // describe the same battle.
    if (kill_num > own.record) {
      own.record = kill_num
      own.score = kill_points(kill_num)
      own.coin = kill_coins(kill_num)[0]?.num ?? 0
    }
    return {
      state: asura_trial_end.done,
      addPoint: kill_points(kill_num),
      union_point: guild_point(visit),
      kill_num,
      awards: won,
    }
  },

  CS_ASURA_PVEYJ(_, visit) {
    const run = held(visit)
    const day = today(visit)
    if (!run?.running) return { state: asura_sweep.settling }
    const { record } = kept(run)
    const left = vip_limit(visit.player, 'asura_challenge_limit') - day.fought
    // A sweep repeats the record, so without one there is nothing to multiply.
    if (!record) return { state: asura_sweep.unfought }
    if (left < 1) return { state: asura_sweep.spent }
    let num = 0
    // Pays letter by letter until the day's tries or the letters run out. With 5 tries left and 3
    // letters, num ends at 3.
    while (num < left && take(visit, item(OZ_ITEM.xlzz))) num++
    if (!num) return { state: asura_sweep.no_letter }
    day.fought += num
    // Books the record num times, but leaves the record itself alone.
    count_kills(visit, run, record, num)
    return { state: asura_sweep.done, num, self_point: own_point(run), union_point: guild_point(visit) }
  },

  CS_ASURA_PVP(_, visit) {
    const run = held(visit)
    const day = today(visit)
    if (!run?.running) return { state: asura_duel.closed }
    if (people(visit, run) < players_needed()) return { state: asura_duel.too_few }
    // Reported duels are what counts here; the tally grows in CS_ASURA_PVP_JS.
    if (day.succ + day.fail >= asura_duels()) return { state: asura_duel.nobody }
    const own = kept(run)
    // Raised before the draw, because it is part of the seed: for user 1000 the third search uses
    // 1000 + 31 * 3 = 1093. It stays raised when nobody is found, so the next search has another
    // seed.
    own.met++
    const drawn = draw_rivals(visit, 1, visit.player.user_id + 31 * own.met)
    const [rival] = rivals_of(visit.world, drawn, { multipliers: [1], battles: 1 }, () => 0)
    const other = rival && player_of(visit.world, rival.to_id)
    if (!rival || !other) return { state: asura_duel.nobody }
    const { to_id: user_id, name, avatar, level, vip, zhanli, clothes } = rival
    duels.grant(visit.player, user_id, {})
    // awakenings reads the player from the visit, so it gets a copy of the visit with the rival in
    // her place.
    const gh_awake_data = awakenings({ ...visit, player: other }, ASURA_HERO)
    const fighters = { ...combat(other, lingyao_team.asurapvp), gh_awake_data }
    const data = { user_id, name, avatar, level, vip, zhanli, clothes, combat: fighters }
    return { state: asura_duel.begun, act_id: run.id, data }
  },

  CS_ASURA_PVP_JS({ to_id, sl, detail }, visit) {
    const run = held(visit)
    // Settling needs the rival's id from the grant, so a duel that wasn't begun changes no score.
    // As with trials, the run may have stopped running.
    if (!run || !duels.settle(visit.player, to_id)) return { state: plain_outcome.refused }
    // Anything but 'succ' counts as a defeat.
    const won = sl === 'succ'
    today(visit)[won ? 'succ' : 'fail']++
    kept(run).won += Number(won)
    if (won) season_scores(run).user_rank += duel_points()
    const { log } = season_visits(run)
    keep_fight(log, { other: Number(to_id), won, time: visit.now, detail: String(detail ?? '') })
    return {
      state: plain_outcome.done,
      sl: won ? 'succ' : 'fail',
      self: duels_told(visit, run),
      awards: won ? give(visit, duel_award(), 'add') : [],
      extra_pet_item: won ? star_bonuses(visit) : [],
    }
  },

  CS_ASURA_LQ(_, visit) {
    const run = held(visit)
    if (!run) return { state: letters_claim.closed }
    const own = kept(run)
    // Marks reached but not yet paid: with 7 reached and 4 claimed, 3 letters' worth is due.
    // Raising claimed by the same number makes a repeated request find nothing.
    const lq = marks_reached(own.enemy) - own.claimed
    if (lq < 1) return { state: letters_claim.nothing }
    own.claimed += lq
    give(visit, mark_award(lq), 'add')
    return { state: letters_claim.done, lq }
  },
}

/**
 * Lit while the season is running and she hasn't been there in this run.
 */
export const dots: Dots = {
  risk_kfjjc2_first: (visit) => {
    const run = held(visit)
    return !!run?.running && !season_visits(run).been
  },
}
