/** The guild's trial: what its server shares. Each difficulty has nine bosses, who are felled one after another. */
import { hero_or_stand_in } from '#core/battle/stand_ins'
import type { Row } from '#core/tables/ApiTool'
import { any_ready, type Standing } from '#core/tools/claims'

type Progress = Omit<Standing, 'way'>
export type TrialStage = Row<'GHTLSTAGE'>

export const STAGES = 9
export const DIFFICULTIES = 3
/** Neither on a Sunday nor before this hour. */
export const SUNDAY = 7
export const DAWN = 5

export const first_of = (difficulty: number): number => STAGES * (difficulty - 1) + 1
export const last_of = (difficulty: number): number => STAGES * difficulty

/** Whose awakening adds to the award of each fight, and the `type` of its rows in KFJJCCSJJ. */
export const trial_hero = (): number => hero_or_stand_in(638)
export const TRIAL_BONUS = 32

/** What a boss gives for its hero. */
export const BADGE = 86_200

/** The guild's level that a difficulty asks for. */
export const TRIAL_LEVELS: Readonly<Record<number, number>> = { 1: 1, 2: 4, 3: 7 }

/** How a member stands with the trial of this week. */
export interface TrialStanding {
  /** The boss that stands now, or the last one. */
  stage_id: number
  boss_hp: number
  /** Fights of hers. */
  fights: number
  /** Bosses that she has struck. */
  struck: readonly number[]
  /** Bosses for which she has taken her awards. */
  cleared_taken: readonly number[]
  struck_taken: readonly number[]
}

export const has_fallen = ({ id }: TrialStage, { stage_id, boss_hp }: TrialStanding): boolean =>
  id < stage_id || (id === stage_id && boss_hp <= 0)

/** For a fallen boss, once she has fought often enough. */
export const clear_award = (stage: TrialStage, trial: TrialStanding): Progress => ({
  ...(has_fallen(stage, trial) ? { now: trial.fights, need: stage.trial } : { reached: false }),
  done: trial.cleared_taken.includes(stage.id),
})

/** For a fallen boss that she has struck. */
export const blow_award = (stage: TrialStage, trial: TrialStanding): Progress => ({
  reached: has_fallen(stage, trial) && trial.struck.includes(stage.id),
  done: trial.struck_taken.includes(stage.id),
})

export const awards_wait = (stage: TrialStage, trial: TrialStanding): boolean =>
  any_ready([clear_award(stage, trial), blow_award(stage, trial)])

/** What the login calls a member to. */
export enum trial_call {
  /** Nobody has opened this week's yet. */
  open = 2,
  fight = 3,
}

export enum trial_state {
  bad = 0,
  no_member = 1,
  low_level = 2,
  /** The week's results are being reckoned. */
  settling = 3,
  open = 4,
  /** Nobody has opened this week's. */
  unopened = 5,
}

export enum trial_opening {
  no_member = 0,
  no_right = 1,
  opened = 2,
  left = 3,
  locked = 4,
  low_level = 5,
  done = 6,
  closed = 7,
}

export enum trial_fight {
  /** Its report is not that of her battle. */
  void = -1,
  bad = 0,
  failed = 1,
  no_tries = 2,
  unopened = 3,
  too_few = 4,
  lost = 5,
  /** Somebody else has felled that boss. */
  felled = 6,
  closed = 7,
  done = 8,
  invalid = 9,
  /** The same as `felled`: the server has two numbers for it. */
  felled_meanwhile = 11,
}

export enum trial_claim {
  bad = 0,
  no_member = 1,
  failed = 2,
  early = 3,
  early_4 = 4,
  done = 5,
  nothing = 6,
}

export enum streak_claim {
  bad = 0,
  early = 1,
  twice = 2,
  done = 3,
}

/** Kinds of awards in `CS_UNIONTL_YJLQ`. */
export const CLEARED = 1
export const STRUCK = 2

/** So many more things a boss drops for who owns that hero, by the star of the hero's keepsake. */
export const more_drops = (rows: readonly Row<'GHTLDREOPNUM'>[], owned: boolean, star: number): number =>
  owned ? (rows.filter(({ keepsake_star }) => keepsake_star <= star).at(-1)?.num ?? 0) : 0
