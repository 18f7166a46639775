import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'

/** The wish pools. The later ones have a ranking. */
export const WISH_POOLS: readonly number[] = [146, 161, 222, 223, 224]
const RANKED: readonly number[] = [222, 223, 224]

/** The prizes of a ranking come so many seconds after the end. */
export const SETTLING = 5 * 3600

export const is_ranked = (act: Id): boolean => RANKED.includes(Number(act))

/** One great prize at least in so many draws. */
export const PITY = 100

/** How often a request draws, by its type. */
export const DRAWS: Readonly<Record<number, number>> = { 15: 1, 16: 10, 25: 100 }
/** A wheel's draw that was repeated from its result: the wheel does not turn again. */
export const REPEAT = 91

export function type_of_draws(count: number): number {
  const [type] = Object.entries(DRAWS).find(([, times]) => times === count) ?? []
  return Number(type)
}

/** How many draw items a VIP level may buy a day for that pool. */
export const cap_of = (act: Id, vip: number): number =>
  ApiTool.getAPINode('VIP', { id: vip })?.[is_ranked(act) ? 'act_xyqm' : 'act_guardian'] ?? 0

/** What a draw of that run costs, and its points. */
export function terms_of(run: Id) {
  const row = ApiTool.getAPINode('ACTY146_AWARD_COST', { act_id: Number(run) })
  return row && { cost: awards.get_cost(row.cost), integral: row.integral }
}

/** The pools of a run in their order. One may have several rows: the first tells its prizes, and all add to its rate. */
export function pools_of(run: Id): readonly Row<'ACTY146_AWARD'>[] {
  const pools = new Map<number, Row<'ACTY146_AWARD'>>()
  for (const row of ApiTool.getAPINodes('ACTY146_AWARD', { act_id: Number(run) }) ?? []) {
    const first = pools.get(row.pool)
    pools.set(row.pool, first ? { ...first, rate: first.rate + row.rate } : row)
  }
  return [...pools.values()].sort((one, other) => one.pool - other.pool)
}

export const boxes_of = (act: Id): readonly Row<'ACTY146_BOX'>[] =>
  ApiTool.getAPINodes('ACTY146_BOX', { act_id: Number(act) }) ?? []
