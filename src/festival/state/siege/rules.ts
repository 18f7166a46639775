/** The siege: one hero and her companion hold six towers against bosses who come back stronger. For client and server alike. */
import { event_attributes } from '#core/battle/attr/points'
import { getatt } from '#core/battle/attr/strings'
import { add_to } from '#core/battle/power/sources/rules'
import { ApiTool } from '#core/tables/ApiTool'
import { star_bonus } from '#pvp/state/season_rules'

/** The `type` of its rows in KFJJCCSJJ: attributes by the hero's awakening stars, and talent points for each boss. */
export const SIEGE_SUPPORT = 31

/** Her numbers among those who keep their wounds: she herself, and the companion, who only learns. */
export const DEFENDER = 1
export const COMPANION = 2

/** Kinds of ACTYSWJGBUFF that each of them can learn, in the order in which they are listed. */
export const SIEGE_TALENTS: Readonly<Record<number, readonly number[]>> = {
  [DEFENDER]: [1, 2, 3, 4, 5, 6],
  [COMPANION]: [1, 2, 3, 4, 5, 7],
}

/** So many friends fight beside her, each once a day; and so many she may help. */
export const ALLIES = 2
export const HELPS = 3
/** Energy that a friend's help brings. */
export const HELP_ENERGY = 10

/** Of `activityStatus`. */
export const SIEGE_RUNS = 4

/** What is asked for her hero. */
export enum siege_aid {
  heal = 1,
  revive = 2,
}

/** What its tasks count. */
export enum siege_task {
  /** Points of all guilds together. */
  everybody = 48,
  /** Bosses whom she has felled. */
  bosses = 49,
  /** The highest level on which she has fought. */
  level = 50,
  /** Points of her guild. */
  guild = 51,
}

/** By power and awakening stars. */
export const defender_attributes = (act_id: number, zl: number, stars: number) =>
  add_to(event_attributes(act_id, zl), getatt(star_bonus(SIEGE_SUPPORT, stars)?.add))

export const defender_life = (act_id: number, zl: number, stars: number): number =>
  Math.round(defender_attributes(act_id, zl, stars).HP ?? 0)

export const highest_siege_talent = (type: number): number =>
  Math.max(0, ...(ApiTool.getAPINodes('ACTYSWJGBUFF', { type }) ?? []).map(({ level }) => level))
