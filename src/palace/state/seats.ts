/** Seats of consorts and places of children are bought, counted and named alike. */
import type { Row } from '#core/tables/ApiTool'

/** `names` is the list of texts with each palace's name, `type` what CS_XIWEI calls them. */
export const SEATS = {
  consort: {
    type: 2,
    names: 'yxdbt0',
    fixed: 'fixed_seats',
    prices: 'seats_cost1',
    bought: 'extend_yxd',
    scene: 'YXDianScreen',
  },
  child: {
    type: 1,
    names: 'yxd26',
    fixed: 'fixed_seats2',
    prices: 'seats_cost2',
    bought: 'extend_hzs',
    scene: 'HZSuoScreen',
  },
} as const

export type SeatKind = (typeof SEATS)[keyof typeof SEATS]

export const PALACES = [0, 1, 2, 3, 4] as const

export const seats_of_type = (type: unknown): SeatKind | undefined =>
  Object.values(SEATS).find((kind) => kind.type === Number(type))

/** Where no table tells how many there are, only the server knows when they are taken. */
export const capacity = (palace: Row<'PALACEMAIN'> | undefined, kind: SeatKind, bought = 0): number =>
  palace ? (palace[kind.fixed] ?? Infinity) + bought : bought

/** The prices of those that can still be bought, the next one first. */
export const prices_left = (palace: Row<'PALACEMAIN'> | undefined, kind: SeatKind, bought = 0): string[] =>
  String(palace?.[kind.prices] || '')
    .split('|')
    .filter(Boolean)
    .slice(bought)

/** How many of these live in each palace. */
export const count_by_palace = (people: readonly { palace_id: number }[]): number[] =>
  PALACES.map((palace) => people.filter(({ palace_id }) => palace_id === palace).length)
