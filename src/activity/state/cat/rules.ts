import { limits } from '#core/limits'
import { act_mmwy_get_mm } from '#core/names/lists'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

/** What she may do to the cat for nothing each day, and how much more for gold. */
export const { free: FREE, paid: PAID } = limits.care_of_cat
/** Seconds for which it wants to be left alone after a game. */
export const REST = 600
/** The pet that it becomes. */
export const CAT = 1001

/** Rows of CATSIGN. */
export const TEASE = 1
export const FEED = 2

/** How a meal or a game can be had. */
export enum care {
  none_left,
  free,
  paid,
  resting,
}

/** What the server says to who feeds it. */
export enum cat_meal {
  refused = 0,
  no_gold = 1,
  free = 2,
  paid = 3,
}

/** To who plays with it. */
export enum cat_game {
  refused = 0,
  resting = 1,
  no_gold = 2,
  played = 3,
  /** Only its trust has grown. */
  petted = 4,
}

/** To who claims what its trust brings. */
export enum cat_claim {
  refused = 0,
  bad = 1,
  twice = 2,
  early = 3,
  done = 4,
}

/** To who takes it home. */
export enum cat_home {
  refused = 0,
  early = 1,
  twice = 2,
  done = 3,
}

export interface CatData {
  /** How much it trusts her. */
  qinmi: number
  /** Meals that it has had, and those of today. */
  feed_num: number
  feed: number
  /** Games of today, and until when it rests from the last. */
  play_num: number
  play_cd: number
}

export const NO_CAT: CatData = { qinmi: 0, feed_num: 0, feed: 0, play_num: 0, play_cd: 0 }

const by_count = (count: number): care => {
  if (count < FREE) return care.free
  return count < FREE + PAID ? care.paid : care.none_left
}

export const meal_of = ({ feed }: CatData): care => by_count(feed)

export function game_of({ play_num, play_cd }: CatData, now: number): care {
  const way = by_count(play_num)
  return way !== care.none_left && play_cd > now ? care.resting : way
}

export const sign_of = (type: number): Row<'CATSIGN'> | undefined => ApiTool.getAPINode('CATSIGN', { type })

export const may_come_home = ({ feed_num }: CatData): boolean => feed_num >= act_mmwy_get_mm

export const trust_of = (row: Row<'CATAWARD'>, { qinmi }: CatData, claimed: readonly number[]): Standing => ({
  now: qinmi,
  need: row.need_value,
  done: claimed.includes(row.id),
})

/** Levels that it has as a pet: one for each step of its trust. */
export const learnt = ({ qinmi }: CatData): number =>
  ApiTool.getAPI('CATAWARD').filter(({ need_value }) => need_value <= qinmi).length

/** The last page of its diary that can be read; 0 while there is none. */
export const diary_page = ({ feed_num }: CatData): number =>
  ApiTool.getAPI('CATRECORD').filter(({ times }) => times <= feed_num).length
