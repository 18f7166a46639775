/** What the anniversary's draw holds. */
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { total_rate } from '#core/tools/odds'

/** Kinds of its rows. */
enum kind {
  /** A great prize that comes once. */
  single = 1,
  /** A great prize that comes again and again. */
  great = 4,
}

export interface AnniversaryPrize extends AwardEntry {
  /** Its row. */
  row: number
  rate: number
  once: boolean
  great: boolean
}

/** So many draws in a row bring a great prize. */
export const SURE = 100
export const DRAWS: readonly number[] = [1, 10, 100]

/** The weight of a row is shared by its things. */
function things_in({ id: row, type, rate, awards: text }: Row<'ZNQAWARD'>): AnniversaryPrize[] {
  const things = awards.get_award(text, '#', '|')
  const all = total_rate(things.map((thing) => ({ rate: thing.rate ?? 1 })))
  return things.map((thing) => ({
    ...thing,
    row,
    rate: (rate * (thing.rate ?? 1)) / all,
    once: type === kind.single,
    great: type === kind.single || type === kind.great,
  }))
}

export const anniversary_pool = (): AnniversaryPrize[] =>
  (ApiTool.getAPINodes('ZNQAWARD', { act_id: OZ_COMMON.ZNQ }) ?? []).flatMap(things_in)

/** Has she won something that is sent to her home? */
export const has_real_prize = (won: readonly number[]): boolean =>
  anniversary_pool().some(({ id, row }) => OZ_COMMON.ZNQ_PHYSICAL_ITEM.includes(id) && won.includes(row))

/** How many tokens she may buy a day, for gold and for zijin. */
export function token_limits(vip: number): { gold: number; zijin: number } {
  const { buy_num = 0, buy_num2 = 0 } = ApiTool.getAPINode('ZNQVIP', { act_id: OZ_COMMON.ZNQ, vip }) ?? {}
  return { gold: buy_num, zijin: buy_num2 }
}

/** How many beans her play brings a day. */
export const bean_limit = (vip: number): number =>
  awards.get_cost(ApiTool.getAPINode('ANNI_TWO_DROP', { vip })?.award).num
