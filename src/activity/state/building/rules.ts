import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

export const BUILDING = 54

/** What the server says to who draws. */
export const build_draw = { over: 0, short: 1, done: 2 } as const

/** To who empties the box that her payments fill. */
export const build_box = { over: 0, empty: 1, done: 2 } as const

/** To who buys in the shop. */
export const build_sale = { over: 0, bad: 1, locked: 2, short: 3, sold_out: 4, done: 5 } as const

/** To who claims an award for points. */
export const build_claim = { bad: 0, over: 1, twice: 2, early: 3, done: 4 } as const

/** Whose points an award goes by. */
export enum build_award {
  own = 1,
  server = 2,
}

/** What a record tells of; its number is always the points or coins that she has got. */
export enum build_record {
  paid = 1,
  drawn = 2,
  emptied = 3,
}

export interface BuildRecordEntry {
  type: build_record
  time: number
  num: number
}

/** Records on a page. */
export const RECORDS = 6

/** Points and coins for each unit of money, and points for each draw. */
export const PER_MONEY = 10
export const PER_DRAW = 10

/** How often each kind of draw draws. */
export const DRAWS: Readonly<Record<number, number>> = { 23: 1, 24: 10, 110: 100 }
export const kind_of_draws = (count: number): number =>
  Number(Object.keys(DRAWS).find((kind) => DRAWS[Number(kind)] === count))

/** A hero comes with the last of so many draws. */
export const PITY = 200

export const pools_of = (edition: number): number[] => [
  ...new Set((ApiTool.getAPINodes('ACTBUILDAWARD', { act_id: edition }) ?? []).map(({ pool_type }) => pool_type)),
]

export const prizes_of = (edition: number, pool: number): readonly Row<'ACTBUILDAWARD'>[] =>
  ApiTool.getAPINodes('ACTBUILDAWARD', { act_id: edition, pool_type: pool }) ?? []

/** Does it bring one of the heroes of its pool? */
export const is_great = ({ num }: Row<'ACTBUILDAWARD'>): boolean => num === PITY

export const heroes_of = (prizes: readonly Row<'ACTBUILDAWARD'>[]): number[] =>
  String(prizes[0]?.hero_id ?? '')
    .split('#')
    .filter(Boolean)
    .map(Number)

/** The coins of the shop, which come from the box. */
export const COIN = 4020
export const draw_cost = { type: itemtype.ITEM, id: OZ_ITEM.zxjb, num: 1 }

/** How she stands with an award for points. */
export const award_standing = (
  { id, value_self, value_server }: Row<'ACTBUILD'>,
  own: number,
  server: number,
  claimed: readonly number[],
): Standing => ({
  now: own,
  need: value_self,
  reached: own >= value_self && server >= value_server,
  done: claimed.includes(id),
})

/** Her place, if it gets something: further ones do not count, and none does with too few points. */
export const prized_place = (tiers: readonly Row<'ACTBUILDRANK'>[], rank: number, points: number): number =>
  tiers.some(({ value, top, bottom }) => points >= value && rank >= top && rank <= bottom) ? rank : 0
