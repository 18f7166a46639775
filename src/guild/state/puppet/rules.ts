/** The wooden chess player, whom the members of a guild fight each day: what its server shares. */
import type { Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

/** The puppet's row in its table. */
export const PUPPET = 1
/** Fights of a member each day. */
export const TRIES = 3
/** Percent that each hero of the day adds for who has her, and each level of the sugar pot for all. */
export const HERO_BONUS = 10
export const POT_BONUS = 2

/** Kinds of rows that say what the puppet gives. */
export const drop = { fight: 1, member: 2, guild: 3 } as const

/** What damage, or a place, brings. A row reaches up to `to`, the last one further. */
export function puppet_award(
  rows: readonly Row<'GHTRIALPUPPETDROP'>[],
  kind: number,
  value: number,
): Row<'GHTRIALPUPPETDROP'>['award'] {
  const tiers = rows.filter(({ type }) => type === kind)
  return (tiers.find(({ to }) => value <= to) ?? tiers.at(-1))?.award ?? ''
}

/** How the guild and its member stand today. */
interface Today {
  gh_damage: number
  all_trial_num: number
  personal_all_num: number
}

/** Kinds of achievements: for the guild's score, and for its fights. */
export const SCORE = 1
export const FIGHTS = 2

/** An achievement: the guild's score or fights, once she has fought often enough herself. */
export function feat_standing(
  row: Row<'GHTRIALPUPPETACHIEVE'>,
  { gh_damage, all_trial_num, personal_all_num }: Today,
): Pick<Standing, 'now' | 'need' | 'reached'> {
  const [now, need] = row.type === SCORE ? [gh_damage, row.damage] : [all_trial_num, row.gonghui_trial]
  return { now, need, reached: now >= need && personal_all_num >= row.trial }
}

/** How far the pot has come: its level, and the experience between that and the next. */
export function pot_of(rows: readonly Row<'GHTLSUPPLYBUFF'>[], exp: number): { level: number; next?: number } {
  const next = rows.find((row) => row.exp > exp)
  return { level: rows.findLast((row) => row.exp <= exp)?.level ?? 0, ...(next && { next: next.exp }) }
}

export enum puppet_fight {
  no_battle = -1,
  no_member = 1,
  tired = 2,
  no_tries = 3,
  guild_tired = 4,
  done = 5,
  closed = 6,
  joined_today = 7,
  invalid = 9,
}

/** To who claims one achievement. */
export enum puppet_claim {
  bad = 0,
  no_member = 1,
  twice = 2,
  early = 3,
  done = 4,
}

/** To who claims all achievements of a kind. */
export enum puppet_claims {
  no_member = 1,
  nothing = 2,
  done = 3,
}

/** To who claims the award of her place on a day. */
export enum puppet_day_claim {
  bad = 0,
  no_member = 1,
  no_place = 2,
  twice = 3,
  taken = 4,
  done = 5,
}

/** To who claims the award of her guild's place. */
export enum puppet_guild_claim {
  no_member = 1,
  early = 2,
  joined_today = 3,
  no_place = 4,
  twice = 5,
  done = 6,
}

export enum feeding {
  bad = 0,
  failed = 1,
  too_few = 2,
  enough_today = 3,
  joined_today = 4,
  done = 5,
}

/** A line of the sugar exchange. */
export interface SugarWare {
  cost: string
  award: string
  /** Her best damage that it asks for. */
  damage: number
  has_exchange_num: number
  /** So many each week. */
  num: number
}
