/** The weekly trial of a guild: nine bosses of the chosen difficulty, felled one after another. */
import type { TrialPlace } from '#core/names/messages/guild'
import { GUILD_LEVEL } from '#guild/state/tracks'
import {
  DAWN,
  DIFFICULTIES,
  first_of,
  last_of,
  TRIAL_LEVELS,
  type TrialStage,
  trial_opening,
} from '#guild/state/trials/rules'
import { type Blows, by_damage, dealt_by, no_blows, type Struggle, standing, strike } from './bosses'
import { BATTLE } from './calendar'
import { DAY, day_start, HOUR, week_start } from './daily'
import type { Visit } from './define'
import { card } from './faces'
import { by_guild, type Guild, leader_of, members, track_level } from './guilds'
import { is_resident } from './others'
import { rows } from './rows'
import type { Player } from './World'

/** What a resident who does everything deals in a day, by difficulty. */
const MIGHT = [400_000, 1_200_000, 4_000_000]
/** Where a resident leads, the trial opens on a Monday at this hour. */
const MORNING = 8
/** Monday to Saturday, less the night that belongs to the week before. */
const LENGTH = 6 * DAY - DAWN * HOUR

const this_week = by_guild(
  'trial',
  () => ({ difficulty: 0, opened: 0, blows: no_blows(), by_stage: {} as Record<number, Record<number, number>> }),
  'week',
)
/** The most difficult trial that the guild has come through. */
const lasting = by_guild('trials', () => ({ cleared: 0 }))

/** Does the trial rest now? */
export const is_resting = (at: Pick<Visit, 'now'>): boolean =>
  at.now < day_start(at) + DAWN * HOUR || at.now >= week_start(at, DAWN) + LENGTH

/** Did it rest already when she began the battle that she reports now? */
export const was_resting = ({ now }: Pick<Visit, 'now'>): boolean =>
  is_resting({ now }) && is_resting({ now: now - BATTLE })

function why_closed(guild: Guild, visit: Visit, difficulty: number): trial_opening | undefined {
  if (is_resting(visit)) return trial_opening.closed
  if (this_week(guild, visit).difficulty) return trial_opening.opened
  const level = TRIAL_LEVELS[difficulty]
  if (!level || difficulty > lasting(guild, visit).cleared + 1) return trial_opening.locked
  return track_level(guild, GUILD_LEVEL) < level ? trial_opening.low_level : undefined
}

/** The highest boss that has stood before the guild: the first one always has. */
export const highest_stage = (guild: Guild, visit: Visit): number =>
  Math.max(1, last_of(lasting(guild, visit).cleared), trial_of(guild, visit)?.stage.id ?? 0)

export function open_trial(guild: Guild, visit: Visit, difficulty: number): trial_opening {
  const refusal = why_closed(guild, visit, difficulty)
  if (refusal !== undefined) return refusal
  Object.assign(this_week(guild, visit), { difficulty, opened: visit.now })
  return trial_opening.done
}

/** A resident who leads chooses the most difficult trial that she may. */
function open_for_leader(guild: Guild, visit: Visit): void {
  const leader = leader_of(visit.world, guild)
  const early = visit.now < week_start(visit) + MORNING * HOUR
  if (this_week(guild, visit).difficulty || early || !leader || !is_resident(leader)) return
  for (let difficulty = DIFFICULTIES; difficulty > 0; difficulty--)
    if (open_trial(guild, visit, difficulty) === trial_opening.done) return
}

export interface Trial {
  difficulty: number
  /** The boss that stands, or the last one, which has nothing left. */
  stage: TrialStage
  left: number
  struggle: Struggle
}

/** This week's trial, once it is open. */
export function trial_of(guild: Guild, visit: Visit): Trial | undefined {
  open_for_leader(guild, visit)
  const { difficulty, opened, blows } = this_week(guild, visit)
  const stages = rows('GHTLSTAGE').filter((row) => row.difficulty === difficulty)
  const last = stages.at(-1)
  if (!last) return undefined
  const monday = week_start(visit, DAWN)
  const struggle: Struggle = {
    blows,
    fighters: members(visit.world, guild),
    key: `trial ${monday}`,
    since: opened,
    until: Math.min(visit.now, monday + LENGTH),
    might: MIGHT[difficulty - 1] ?? 0,
  }
  const now = standing(
    struggle,
    stages.map(({ HP }) => HP),
  )
  const stage = stages[now?.place ?? -1] ?? last
  if (!now) lasting(guild, visit).cleared = Math.max(lasting(guild, visit).cleared, difficulty)
  return { difficulty, stage, left: now?.left ?? 0, struggle }
}

/** What players have dealt to a boss, by user id. */
function blows_on(guild: Guild, visit: Visit, stage: number): Record<number, number> {
  const { by_stage } = this_week(guild, visit)
  by_stage[stage] ??= {}
  return by_stage[stage]
}

export const struck_by = (guild: Guild, visit: Visit, { user_id }: Player): number[] =>
  Object.entries(this_week(guild, visit).by_stage).flatMap(([stage, dealt]) => (user_id in dealt ? Number(stage) : []))

export const own_blows = (blows: Blows, { user_id }: Player) => blows.dealt[user_id] ?? { sum: 0, best: 0, times: 0 }

export function strike_in_trial(guild: Guild, visit: Visit, { stage, left, struggle }: Trial, damage: number): void {
  const { player } = visit
  const dealt = blows_on(guild, visit, stage.id)
  dealt[player.user_id] = (dealt[player.user_id] ?? 0) + Math.min(damage, left)
  strike(struggle, player, damage, left)
}

/** A resident's fights are not kept: she has one each day. */
const fights_of = ({ blows, since, until }: Struggle, player: Player): number =>
  is_resident(player) ? Math.ceil((until - since) / DAY) : own_blows(blows, player).times

const placed = (struggle: Struggle, order: readonly { player: Player; damage: number }[]): TrialPlace[] =>
  order.map(({ player, damage }, place) => ({
    ...card(player),
    damage,
    cishu: fights_of(struggle, player),
    rank: place + 1,
  }))

export const weekly_places = ({ struggle }: Trial): TrialPlace[] => placed(struggle, by_damage(struggle))

/** Who has dealt most to one boss. What residents have dealt to it is what players have not, in proportion to their week. */
export function boss_places(guild: Guild, visit: Visit, trial: Trial, stage: TrialStage): TrialPlace[] {
  const { struggle } = trial
  const dealt = blows_on(guild, visit, stage.id)
  const taken = stage.id < trial.stage.id ? stage.HP : stage.id > trial.stage.id ? 0 : stage.HP - trial.left
  const others = taken - Object.values(dealt).reduce((sum, damage) => sum + damage, 0)
  const residents = struggle.fighters.filter(is_resident)
  const all = residents.reduce((sum, resident) => sum + dealt_by(struggle, resident), 0)
  const share = (player: Player): number =>
    is_resident(player)
      ? Math.floor((dealt_by(struggle, player) / (all || 1)) * Math.max(0, others))
      : (dealt[player.user_id] ?? 0)
  const order = struggle.fighters
    .map((player) => ({ player, damage: share(player) }))
    .filter(({ damage }) => damage > 0)
  return placed(
    struggle,
    order.sort((a, b) => b.damage - a.damage),
  )
}

export const stages_of = (difficulty: number): TrialStage[] =>
  rows('GHTLSTAGE').filter(({ id }) => id >= first_of(difficulty) && id <= last_of(difficulty))
