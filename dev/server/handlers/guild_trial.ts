/** What a member does in the weekly trial of her guild. */

import { item } from '#core/growth/cost'
import { plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { is_manager } from '#guild/state/offices'
import { trial_places } from '#guild/state/outcomes'
import {
  BADGE,
  blow_award,
  CLEARED,
  clear_award,
  DAWN,
  more_drops,
  STRUCK,
  streak_claim,
  TRIAL_BONUS,
  type TrialStage,
  type TrialStanding,
  trial_call,
  trial_claim,
  trial_fight,
  trial_hero,
  trial_opening,
  trial_state,
} from '#guild/state/trials/rules'
import { star_bonus } from '#pvp/state/season_rules'
import { claim } from '../claims'
import { DAY, daily, week_start } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { type Guild, guild_of, joined_today, office_of, track_percent } from '../guilds'
import { keepsakes } from '../keepsakes'
import type { Login } from '../logins'
import { stars_of } from '../rivals'
import { rows } from '../rows'
import {
  boss_places,
  is_resting,
  open_trial,
  own_blows,
  stages_of,
  strike_in_trial,
  struck_by,
  type Trial,
  trial_of,
  was_resting,
  weekly_places,
} from '../trials'
import { corner } from '../World'
import { hero_of } from './heroes'

/** What the guild has built raises what its members deal here. */
const TRACKS = [4, 6] as const
/**
 * The value of type in a fight request that repeats her best damage instead of reporting a new
 * fight.
 */
const SWEEP = 1
const PAGE = 20

/**
 * Both numbers belong to one day: fought grows with each fight or sweep, more with each login
 * gift. An unused extra fight is therefore gone the next day.
 */
const today = daily('trial_today', () => ({ fought: 0, more: 0 }), DAWN)
/**
 * The lists are reached through CLEARED and STRUCK and hold the stages whose awards she has taken;
 * days holds the login gifts. Read them through taken, which empties them for a new week.
 */
const kept = corner('trial', () => ({ week: 0, 1: [] as number[], 2: [] as number[], days: [] as number[] }))

/** What she has taken this week. */
function taken(visit: Visit) {
  const own = kept(visit.player)
  const week = week_start(visit, DAWN)
  // Changes the stored object in place, so that whoever adds to the lists afterwards adds to what
  // is kept. Nothing runs when the week turns; the first read in the new week does the clearing.
  if (own.week !== week) Object.assign(own, { week, 1: [], 2: [], days: [] })
  return own
}

/** A fight each day, and another for each login gift that she takes. */
const fights_left = (visit: Visit): number => 1 + today(visit).more - today(visit).fought

/**
 * Puts the guild's side, the current stage and its remaining life, together with her own blows and
 * taken awards, which is what the award rules judge by.
 */
function standing_in(guild: Guild, visit: Visit, { stage, left, struggle }: Trial): TrialStanding {
  const own = taken(visit)
  return {
    stage_id: stage.id,
    boss_hp: left,
    fights: own_blows(struggle.blows, visit.player).times,
    struck: struck_by(guild, visit, visit.player),
    cleared_taken: own[CLEARED],
    struck_taken: own[STRUCK],
  }
}

const drop = (id: number) => awards.get_award(rows('GHTRIALDROP').find((row) => row.id === id)?.item)

/** So many more badges a boss gives to who has its hero. */
function more_badges({ player }: Visit, hero: number): number {
  // Without a keepsake of the hero the star is 0. Whether she has the hero herself is a separate
  // question to more_drops.
  const star = keepsakes(player).find(({ hero_id }) => Number(hero_id) === hero)?.star ?? 0
  return more_drops(rows('GHTLDREOPNUM'), !!hero_of(player, { mid: hero }), Number(star))
}

/**
 * Pairs each kind of award with the rule that judges it and the column that pays it, so that
 * claim_awards needs no branches.
 */
const KINDS = {
  [CLEARED]: { standing: clear_award, award: (stage: TrialStage) => stage.award },
  [STRUCK]: { standing: blow_award, award: (stage: TrialStage) => stage.blow_award },
}

/** The awards of one stage, or without one of all that are ready. */
function claim_awards(visit: Visit, type: 1 | 2, stage?: number) {
  const guild = guild_of(visit)
  const trial = guild && trial_of(guild, visit)
  if (!guild) return { state: trial_claim.no_member }
  if (!trial) return { state: trial_claim.bad }
  const own = standing_in(guild, visit, trial)
  const { standing, award } = KINDS[type]
  // Lists every stage of the chosen difficulty, not just the current one, so awards of stages
  // already passed can still be claimed.
  const list = stages_of(trial.difficulty).map((row) => {
    // The rule's own done is left out; claim gets the list of taken stages instead.
    const { done: _, ...how } = standing(row, own)
    return { ...how, id: row.id, award: award(row) ?? '' }
  })
  const { outcome, ids } = claim(visit, list, taken(visit)[type], stage)
  const { done, nothing, bad } = trial_claim
  // Taken already and not yet earned both answer nothing.
  return { state: { done, twice: nothing, early: nothing, bad }[outcome], type, lq_stage: ids }
}

/** Who can fight in the trial today is called to it; who leads, to open it. */
function call_of(visit: Visit): number[] | undefined {
  const guild = guild_of(visit)
  // Resting days and members who joined today get no call. A running trial calls whoever has
  // fights left; without one, only managers are called.
  if (!guild || is_resting(visit) || joined_today(visit)) return undefined
  if (trial_of(guild, visit)) return fights_left(visit) > 0 ? [trial_call.fight, 0] : undefined
  return is_manager(office_of(guild, visit.player)) ? [trial_call.open, 1] : undefined
}

export const login: Login = (visit) => {
  const shilian_notice = call_of(visit)
  // The message goes out only when there is something to do; the login's own answer stays empty
  // either way.
  if (shilian_notice) visit.add('SC_WB_SJ_SHARE', { shilian_notice })
  return {}
}

export const handlers: Handlers = {
  CS_UNIONTL_MAIN(_, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: trial_state.no_member }
    const trial = trial_of(guild, visit)
    if (!trial) return { state: trial_state.unopened }
    const own = taken(visit)
    const { best, times } = own_blows(trial.struggle.blows, visit.player)
    return {
      state: trial_state.open,
      difficulty: trial.difficulty,
      stage_id: trial.stage.id,
      boss_hp: trial.left,
      num: fights_left(visit),
      no_battle: Number(joined_today(visit)),
      max_damage: best,
      shilian_num: times,
      has_damage: struck_by(guild, visit, visit.player),
      lq: { 1: own[CLEARED], 2: own[STRUCK] },
    }
  },

  CS_UNIONTL_KAIQI({ difficulty }, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: trial_opening.no_member }
    if (!is_manager(office_of(guild, visit.player))) return { state: trial_opening.no_right }
    // The result of open_trial is the state as it stands, and the difficulty is echoed even when
    // it refuses.
    return { state: open_trial(guild, visit, Number(difficulty)), difficulty: Number(difficulty) }
  },

  /** A fight is reported when it is over. Who comes too late keeps it. */
  CS_UNIONTL_FIGHT(ask, visit) {
    const guild = guild_of(visit)
    const trial = guild && trial_of(guild, visit)
    if (!guild) return { state: trial_fight.bad }
    if (!trial) return { state: trial_fight.unopened }
    // A sweep happens at this moment, so the trial must be open now. A fight was fought before it
    // is reported, so was_resting judges it instead.
    if (Number(ask.type) === SWEEP ? is_resting(visit) : was_resting(visit)) return { state: trial_fight.closed }
    if (joined_today(visit)) return { state: trial_fight.bad }
    if (fights_left(visit) < 1) return { state: trial_fight.no_tries }
    // Taken out before the strike, so left stays the life that the boss had before this fight;
    // felled and res_hp below depend on that.
    const { stage, left, difficulty, struggle } = trial
    // The next test lets a sweep through only when left is 0, and a fight only when left is above
    // 0. With left at 500, !left is false, so a sweep is refused.
    const swept = Number(ask.type) === SWEEP
    // Once all have fallen, the last one only stands for her best fight.
    if (Number(ask.stage_id) !== stage.id || swept !== !left) return { state: trial_fight.felled }
    const more = TRACKS.reduce((sum, track) => sum + track_percent(guild, track), 0)
    // Never books more than the boss has left. Tracks of 10 and 5 percent turn 900 into 1035, but
    // a boss with 1000 left takes 1000.
    const booked = Math.min(left, Math.floor(Number(ask.damage) * (1 + more / 100)))
    const damage = swept ? own_blows(struggle.blows, visit.player).best : booked
    // A sweep needs a best of at least 1, so who never struck cannot sweep; a fight may end with
    // 0. The negated comparison also refuses NaN.
    if (!(damage >= (swept ? 1 : 0)) || !Number.isFinite(damage)) return { state: trial_fight.invalid }
    // The refusals are all behind, so only a fight that counts uses up a try.
    today(visit).fought++
    strike_in_trial(guild, visit, trial, damage)
    deed(visit, 'jz_trial')
    const badges = more_badges(visit, stage.head_id)
    // Booked damage is capped at left, so reaching it means the boss fell to this very blow.
    // Sweeps are excluded, since with left at 0 they would always pass.
    const felled = !swept && damage >= left
    // Each fight drops from one row and the felling blow from another: difficulty 2 reads rows 102
    // and 302.
    const things = [...drop(100 + difficulty), ...(felled ? drop(300 + difficulty) : [])]
    const bonus = awards.get_award(star_bonus(TRIAL_BONUS, stars_of(visit.player, trial_hero()))?.extra_item)
    // Everything is given in one go, and the badge is left out when there are none to add.
    const given = give(visit, awards.costhb([...things, ...bonus, ...(badges ? [item(BADGE, badges)] : [])]), 'add')
    // mid_jl picks from what was given by id alone, so a drop with the same id as a bonus shows up
    // there too. In a sweep, left - damage is negative, hence the floor of 0.
    return {
      state: trial_fight.done,
      stage_id: stage.id,
      type: Number(swept),
      damage,
      res_hp: Math.max(0, left - damage),
      num: fights_left(visit),
      round: 1,
      mid_jl: given.filter(({ id }) => bonus.some((award) => award.id === id)),
    }
  },

  CS_UNIONTL_SHAIRANK({ stage_id, page }, visit) {
    const guild = guild_of(visit)
    const trial = guild && trial_of(guild, visit)
    const stage = trial && stages_of(trial.difficulty).find(({ id }) => id === Number(stage_id))
    if (!guild || !stage) return { state: trial_places.no_member }
    const places = boss_places(guild, visit, trial, stage)
    // Pages count from 1: page 2 starts at 20 and ends before 40. Page 0 or below shows the first.
    const from = PAGE * (Math.max(1, Number(page)) - 1)
    return {
      state: trial_places.told,
      damage_rank: { page: Number(page), total: places.length, damage: places.slice(from, from + PAGE) },
      boss_id: trial.stage.id,
      res: trial.left,
    }
  },

  CS_UNIONTL_CYXQ(_, visit) {
    const guild = guild_of(visit)
    const trial = guild && trial_of(guild, visit)
    return trial ? { state: plain_outcome.done, data: weekly_places(trial) } : { state: plain_outcome.refused }
  },

  // Names no stage and so takes all that are ready; a type other than CLEARED counts as STRUCK.
  // The two requests below name one stage and pass on only the state.
  CS_UNIONTL_YJLQ: ({ type }, visit) => claim_awards(visit, Number(type) === CLEARED ? CLEARED : STRUCK),
  CS_UNIONTL_LQTQAWARD: ({ stage_id }, visit) => ({ state: claim_awards(visit, CLEARED, Number(stage_id)).state }),
  CS_UNIONTL_LQSHAI: ({ stage_id }, visit) => ({ state: claim_awards(visit, STRUCK, Number(stage_id)).state }),

  CS_UNIONTL_LXDL_LQ({ day }, visit) {
    const guild = guild_of(visit)
    const row = rows('GHTRIAL_DAILY').find(({ id }) => id === Number(day))
    const own = taken(visit)
    if (!guild || !row) return { state: streak_claim.bad }
    // Day 1 opens with the week itself, day 3 two full days later. A past day stays open until the
    // week turns.
    const reached = visit.now >= week_start(visit, DAWN) + (row.day - 1) * DAY
    if (!reached || is_resting(visit) || !trial_of(guild, visit)) return { state: streak_claim.early }
    if (own.days.includes(row.id)) return { state: streak_claim.twice }
    // The day is marked for the week, but the extra fight goes to today's count, so it must be
    // used on the day the gift is taken.
    own.days.push(row.id)
    today(visit).more++
    give(visit, row.award)
    return { state: streak_claim.done, day: row.id, num: fights_left(visit) }
  },
}
