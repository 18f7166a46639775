import { table_act } from '#activity/state/reruns'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { total_rate } from '#core/tools/odds'

export interface BloodPrize extends AwardEntry {
  /** Its row. */
  row: number
  rate: number
  /** She gets it only once. */
  once: boolean
}

/** What a player brings to a pool. */
interface Luck {
  /** The hero whom she has chosen, if any. */
  hero?: number
  /** Rows of single prizes that she has. */
  won?: readonly number[]
}

/** Draws of one request, by its type. */
export const BLOOD_DRAWS: Readonly<Record<number, number>> = { 13: 1, 14: 10, 106: 100 }

const ONCE = 1
const USUAL_PITY = 100

export const is_hero = ({ type }: AwardEntry): boolean => type === itemtype.HERO

/** How many tokens a draw takes, its points, and in how many draws a hero is sure. */
export function draw_terms(act: Id, pool: number) {
  const row = ApiTool.getAPINode('BLOODAWARDCOST', { act_id: table_act(act), pool_type: pool })
  return { num: row?.num ?? 1, integral: row?.integral ?? 0, every: row?.pool_num ?? USUAL_PITY }
}

/** Do draws bring points for the ranking? Where no table tells, they do. */
export function draws_count(act: Id): boolean {
  const rows = ApiTool.getAPINodes('BLOODAWARDCOST', { act_id: table_act(act) }) ?? []
  return !rows.length || rows.some(({ integral }) => integral > 0)
}

/** A thing has the weight of its row, unless it names its own. */
const things_in = ({ id: row, type, rate, awards: text }: Row<'BLOODAWARD'>): BloodPrize[] =>
  awards.get_award(text, '#', '|').map((thing) => ({ ...thing, row, rate: thing.rate ?? rate, once: type === ONCE }))

/** All that a pool holds. An activity with one pool has the same in both. */
export function prizes_of(act: Id, pool: number): BloodPrize[] {
  const rows = ApiTool.getAPINodes('BLOODAWARD', { act_id: table_act(act) }) ?? []
  const own = rows.filter(({ pool_type }) => pool_type === pool)
  return (own.length ? own : rows).flatMap(things_in)
}

export const pieces_of = (suit: Row<'CLOTH_SUIT_CONFIG'> | undefined): number[] =>
  String(suit?.cloth_id ?? '')
    .split('|')
    .map(Number)
    .filter(Boolean)

/** The suit of which a pool holds a piece. */
export function suit_prize(act: Id): Row<'CLOTH_SUIT_CONFIG'> | undefined {
  const piece = prizes_of(act, 0).find(({ type }) => type === itemtype.CLOTH)
  return ApiTool.getAPI('CLOTH_SUIT_CONFIG').find((suit) => pieces_of(suit).includes(piece?.id ?? 0))
}

/** What can be drawn now: nothing twice that comes once, and of the heroes only the one whom she has chosen. */
export function open_prizes(prizes: readonly BloodPrize[], { hero, won = [] }: Luck): BloodPrize[] {
  const open = prizes.filter(({ row, once }) => !once || !won.includes(row))
  const heroes = open.filter(is_hero)
  const chosen = heroes.find(({ id }) => id === hero)
  if (!chosen) return open
  return [...open.filter((prize) => !is_hero(prize)), { ...chosen, rate: total_rate(heroes) }]
}
