/** The carriages of home visits: which are open, and what they cost. The server goes by the same rules. */
import type { ChildRecord } from './records'

/** The kinds of visitors. Messages say one less. */
export const CONSORTS = 1
export const CHILDREN = 2
export const VISITS_A_DAY = 3
export const CHILDREN_A_PAGE = 30
/** Gold for the first, second and third carriage that is bought. */
export const CARRIAGE_PRICES = [100, 300, 500]

/** What opens carriages. */
export interface Standing {
  level: number
  vip: number
  bought: number
}

const opened = (by: keyof Standing, needs: number[]) => needs.map((need) => ({ by, need }))

export const CARRIAGES = [
  ...opened('level', [0, 0, 0, 0, 0, 30, 45, 60]),
  ...opened('vip', [2, 5, 9]),
  ...opened('bought', [1, 2, 3]),
].map((rule, place) => ({ ...rule, idx: place + 1 }))

export const open_carriages = (standing: Standing): number[] =>
  CARRIAGES.filter(({ by, need }) => standing[by] >= need).map(({ idx }) => idx)

/** One gold for every five whole minutes that are begun. */
export const speed_price = (seconds: number): number => Math.ceil(Math.floor(Math.max(0, seconds) / 60) / 5)

/** A married child who could visit. `weifen2` is her rank; `status` joins what ails her; with `is_lg` she may not go. */
export type ChildVisitor = ChildRecord & { weifen2: number; status: string; xq_select: boolean; is_lg: boolean }

export interface CarriageRecord {
  idx: number
  /** Today's visits. */
  cishu: number
  /** Locked: by what, from which value on it opens, and the player's value. */
  suo?: { by: keyof Standing; need: number; param: number }
  /** Who rides in it, or with `prepare` is about to. */
  visitor?: string
  zinv_info?: ChildVisitor | undefined
  prepare?: boolean
  /** The visit, and its end in server seconds. */
  id?: number
  time?: number
  /** The player to whom the visiting child is married. */
  hun_id?: number
}

export const is_free = ({ suo, visitor, cishu }: CarriageRecord): boolean => !suo && !visitor && cishu < VISITS_A_DAY

function place_of({ suo, time, id = 0, cishu, idx }: CarriageRecord): [group: number, within: number] {
  if (suo) return [3, idx]
  if (time !== undefined) return [0, id]
  return cishu < VISITS_A_DAY ? [1, -cishu] : [2, idx]
}

/** Those on the road, then the free ones, the most used first, then the used up and the locked. */
export function by_turn(a: CarriageRecord, b: CarriageRecord): number {
  const first = place_of(a)
  const second = place_of(b)
  return first[0] - second[0] || first[1] - second[1]
}
