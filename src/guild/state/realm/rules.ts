/** The secret realm of a guild: what its server shares. A boss has several stages, from the easiest to the hardest. */
import { hero_name } from '#core/battle/lookup'
import { hero_or_stand_in } from '#core/battle/stand_ins'
import type { Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

export type RealmStage = Row<'GHSECRETSTAGE'>
export type RealmFeat = Row<'GHSECRETACHIEVEMENT'>

/** These two cannot be felled: what counts is the damage. The heroes whose stars bring more for it. */
const SPECIAL: Readonly<Record<number, readonly number[]>> = { 1101: [510], 1201: [524, 526] }
export const SPECIAL_STAGES = Object.keys(SPECIAL).map(Number)

export const check_special_mj = (stage: number): boolean => stage in SPECIAL
export const heroes_of = (stage: number): readonly number[] => (SPECIAL[stage] ?? []).map(hero_or_stand_in)
export const hero_names = (stage: number): string => heroes_of(stage).map(hero_name).join('、')

/** Kinds of rows in KFJJCCSJJ: how the stars of a guild's members count, and what her own bring in each fight. */
export const STARS_OF_GUILD: Readonly<Record<number, number>> = { 1101: 5, 1201: 17 }
export const STARS_OF_HERO: Readonly<Record<number, number>> = { 1101: 14, 1201: 15 }

/** The boss to which a stage belongs. */
export const group_of = (stage: number): number => Math.floor(stage / 100)

/** What a guild supports there, by boss. */
const SUPPORTS: Readonly<Record<number, number>> = { 11: 1, 12: 1, 13: 2, 14: 3 }
export const support_of = (stage: number): number => SUPPORTS[group_of(stage)] ?? 0

/** Nobody opens a boss earlier in the day. */
export const MORNING = 8

/** What a guild has reached so far. */
export interface Reached {
  level: number
  /** The best blow of any member. */
  damage: number
  cleared: readonly number[]
}

export interface Conditions {
  level: number
  damage: number
  stages: number[]
}

/** "3|0|105#205": a level, a damage and stages; 0 stands for none. */
export function conditions_of({ unlock }: Pick<RealmStage, 'unlock'>): Conditions {
  const [level, damage, stages = ''] = unlock.split('|')
  return { level: Number(level), damage: Number(damage), stages: stages.split('#').map(Number).filter(Boolean) }
}

export function is_unlocked(stage: Pick<RealmStage, 'unlock'>, { level, damage, cleared }: Reached): boolean {
  const needed = conditions_of(stage)
  return level >= needed.level && damage >= needed.damage && needed.stages.every((id) => cleared.includes(id))
}

/** Kinds of achievements. Those of a fight count her own best one. */
export enum realm_feat {
  /** The boss has at most so much life left, in hundredths of a percent. */
  life = 1,
  rank = 2,
  felled = 3,
  /** How often the guild has felled it. */
  kills = 4,
  crits = 5,
  losses = 6,
  minions = 7,
  confusions = 8,
  fought = 9,
  supports = 10,
}

/** What is counted in a fight, by its achievement. More is better, but of losses and confusions less. */
export const COUNTED = [realm_feat.crits, realm_feat.losses, realm_feat.minions, realm_feat.confusions] as const
export const better = (type: number, one: number, other: number): number =>
  type === realm_feat.losses || type === realm_feat.confusions ? Math.min(one, other) : Math.max(one, other)

/** How a boss stands, for her achievements. */
export interface Feats {
  /** Nobody has fought it since it was opened. */
  untouched: boolean
  hp: number
  /** Her place among those who have struck it; 0 for none. */
  rank: number
  kills: number
  supports: number
  own(type: number): number
}

export function standing_of({ type, num }: RealmFeat, life: number, feats: Feats): Omit<Standing, 'done' | 'way'> {
  const { untouched, hp, rank, kills, supports } = feats
  const felled = hp <= 0
  if (untouched) return { reached: false }
  switch (type) {
    case realm_feat.life:
      return { reached: hp <= (life * num) / 10_000 }
    case realm_feat.rank:
      return { reached: felled && rank > 0 && rank <= num }
    case realm_feat.felled:
      return { reached: felled }
    case realm_feat.kills:
      return { now: kills, need: num }
    case realm_feat.crits:
    case realm_feat.minions:
      return { reached: felled && feats.own(type) >= num }
    case realm_feat.losses:
    case realm_feat.confusions:
      return { reached: felled && feats.own(type) <= num }
    case realm_feat.fought:
      return { reached: true }
    case realm_feat.supports:
      return { reached: felled && supports >= num }
    default:
      return { reached: false }
  }
}

/** What the server may say to who opens a boss. */
export enum realm_opening {
  bad = 0,
  no_right = 1,
  locked = 2,
  failed = 3,
  /** Another one is being fought. */
  busy = 4,
  enough_today = 5,
  low_level = 6,
  done = 7,
  closed = 8,
}

/** And to a fight. */
export enum realm_fight {
  /** Its report is not that of her battle. */
  void = -1,
  no_member = 0,
  joined_today = 1,
  felled = 2,
  over = 3,
  /** It is not open. */
  unopened = 4,
  no_keys = 5,
  done = 6,
  bad = 9,
}

/** And to who claims an achievement. */
export enum realm_claim {
  no_member = 0,
  bad = 1,
  failed = 2,
  twice = 3,
  taken = 4,
  early = 5,
  done = 6,
}

/** And to an exchange for what the two special bosses leave. */
export enum realm_exchange {
  bad = 0,
  no_member = 1,
  locked = 2,
  too_few = 3,
  done = 4,
}

/** And to who buys keys. */
export enum key_purchase {
  bad = 0,
  too_poor = 1,
  enough_today = 2,
  done = 3,
}

/** Each support makes the members' blows stronger, in percent. */
const SUPPORT_GAIN = 0.2
export const support_percent = (supports: number): number => Math.round(10 * supports * SUPPORT_GAIN) / 10
