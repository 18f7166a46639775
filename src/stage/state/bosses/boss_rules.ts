/** The bosses of the reading room and its daily quiz, for client and server alike. */
import type { AttrObject } from '#core/battle/attr/keys'
import { fconfig } from '#core/battle/fconfig'
import { attributes, sum_of } from '#core/battle/power/sources/rules'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'

/** By which act its victories are told to everybody. */
export const VICTORIES_TOLD = 190

/** The hero whose awakening strengthens her guild there, and brings her more. */
export const BOSS_HERO = fconfig.reading_hero
/** By the `type` of rows in KFJJCCSJJ: what his stars give to a guild; and the rows of what they give to his own player. */
export const BOSS_SUPPORT = 10
const BOSS_BONUS = { type: 25, num: 29 }
/** The most that are felled at once without a battle. */
export const SWEEPS = 10
export const QUESTIONS = 5

/** What CS_WSF_FRESH asks for. */
export enum boss_ask {
  refresh = 1,
  choose,
  fought,
  fight,
}

/** What the server says to a battle with a boss. */
export const boss_fight = {
  locked: 2,
  resting: 4,
  unfelled: 5,
  spent: 6,
  moved: 7, // she has changed her guild today
  no_ticket: 8,
  done: 9,
} as const

/** What it says to several at once. */
export const boss_sweep = {
  done: 0,
  faulty: 1,
  locked: 2,
  resting: 3,
  too_few: 4, // battles that are left today
  unfelled: 5,
  spent: 6,
  no_ticket: 7,
} as const

/** The quiz of the day. */
export enum quiz_state {
  offered = -1,
  none,
  taken,
}

export const quiz_answer = { counted: 4 } as const
export const boss_ranking = { told: 2 } as const

/** The last boss that she may fight, by the hard stage that she has passed. */
export const bosses_open = (stage: number): number =>
  ApiTool.getAPI('WENSHUSTAGE').filter(({ unlock_stage }) => unlock_stage <= stage).length

/** By how many percent her right answers of today strengthen her heroes. */
export const quiz_gains = (buffs: readonly number[]): AttrObject =>
  sum_of(buffs, (id) => attributes(ApiTool.getAPINode('WENSHUBUFF', { id })?.buff))

/** Of so many battles after those of today, those that take a ticket. */
export const tickets_for = (count: number, today: number, free: number): number =>
  count - Math.min(count, Math.max(0, free - today))

/** What the stars of her own hero add to each battle. */
export const boss_bonus = (stars: number): AwardEntry[] =>
  awards.get_award(
    ApiTool.getAPINodes('KFJJCCSJJ', BOSS_BONUS)?.findLast(({ star, extra_item }) => star <= stars && extra_item)
      ?.extra_item,
  )

const COINS = { base: 10, a_stage: 3 }

/** What a battle has brought in which a boss has lost so many percent of its life. */
export const boss_coins = (stage: number, share: number): AwardEntry[] => {
  const num = Math.max(1, Math.round(((COINS.base + COINS.a_stage * stage) * share) / 100))
  return awards.get_award(`4#${OZ_ITEM.wenshubi}#${num}`)
}
