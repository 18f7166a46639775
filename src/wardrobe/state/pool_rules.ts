import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { WardrobeRows } from '#core/tables/rows/wardrobe'
import { total_rate, type Weighted } from '#core/tools/odds'

/** The two pools of the clothes draw. */
export enum pool_kind {
  base = 1,
  custom = 2,
}

/** How many draws the kinds 0, 1 and 2 of a request are. */
export const DRAWS: readonly number[] = [1, 10, 100]

/** The stars of the greatest clothes. */
export const GREAT = 6

const SUFFIX = { [pool_kind.base]: '', [pool_kind.custom]: 'CUSTOM' } as const

type Twin = 'CLOTHPOOLWISH' | 'CLOTHPOOLSUIT' | 'CLOTHPOOLSHOP' | 'CLOTHPOOLLUCK'

/** The rows of a pool in one of its tables. Both pools have the same columns. */
export const pool_rows = <N extends Twin>(name: N, kind: pool_kind, cloth_pool: number) =>
  (ApiTool.getAPI(`${name}${SUFFIX[kind]}`) as readonly WardrobeRows[N][]).filter(
    (row) => row.cloth_pool === cloth_pool,
  )

export const pool_row = (kind: pool_kind, id: number) => ApiTool.getAPINode(`CLOTHPOOL${SUFFIX[kind]}`, { id })

/** The pool that is open at that time. */
export const open_pool = (kind: pool_kind, now: number): number =>
  ApiTool.getAPI(`CLOTHPOOL${SUFFIX[kind]}`).findLast(({ start, close }) => start <= now && now < close)?.id ?? 0

export interface Prize extends Weighted {
  award: Cell
  cloth_id?: number
  rate: number
}

/**
 * All that a draw can bring, by the weights with which it is drawn. In the custom pool a cloth's weight follows from its
 * place in its suit, and the other things share what all clothes leave.
 */
export function prizes_of(kind: pool_kind, pool: number): Prize[] {
  const wishes = pool_rows('CLOTHPOOLWISH', kind, pool)
  const base = ApiTool.getAPI('CLOTHPOOLROLL').filter(({ cloth_pool }) => cloth_pool === pool)
  const custom = ApiTool.getAPI('CLOTHPOOLROLLCUSTOM').filter(({ cloth_pool }) => cloth_pool === pool)
  const rolls = kind === pool_kind.base ? base : custom
  const place = ({ id, suit_id }: (typeof wishes)[number]) =>
    wishes.filter((wish) => wish.suit_id === suit_id).findIndex((wish) => wish.id === id)
  const clothes = wishes.map((wish) => {
    const roll = kind === pool_kind.base ? base.find((row) => row.cloth_id === wish.cloth_id) : custom[place(wish)]
    return { cloth_id: wish.cloth_id, award: `9#${wish.cloth_id}#1`, rate: roll?.rate ?? 0 }
  })
  const rest = total_rate(rolls) - total_rate(clothes)
  const things = rolls.flatMap(({ award, rate }) => (award ? { award, rate } : []))
  // Without their names the other things are one.
  const others = things.length || rest <= 0 ? things : [{ award: '', rate: rest }]
  const share = rest / (total_rate(others) || 1)
  return [...clothes, ...others.map(({ award, rate }) => ({ award, rate: rate * share }))]
}

/** After so many draws the wished cloth is certain. */
export function draws_for_wish(kind: pool_kind, pool: number, luck = 0): number {
  const { luck_max = 0, luck_once = 1 } = pool_rows('CLOTHPOOLLUCK', kind, pool)[0] ?? {}
  return Math.max(0, Math.ceil((luck_max - luck) / luck_once))
}
