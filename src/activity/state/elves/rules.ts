import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'

export const ELVES = 87
/** The pools, and how often a request draws. */
export const POOLS = [1, 2, 3] as const
export const DRAWS = [1, 10, 100] as const
const DIVINE = 3

export const draw_cost = (pool: number): AwardEntry => ({
  type: itemtype.ITEM,
  id: pool === DIVINE ? OZ_ITEM.ly_pick_cshen : OZ_ITEM.ly_pick,
  num: 1,
})

/** A table may have rows for each run, or the same for all. */
const holds_in =
  (run: number) =>
  ({ act_id }: { act_id?: number }): boolean =>
    !act_id || act_id === run

export const prizes_of = (run: number, type: number): Row<'ELFPICK'>[] =>
  (ApiTool.getAPINodes('ELFPICK', { type }) ?? []).filter(holds_in(run))

/** The spirits for whom the pool is named. */
export const featured_in = (run: number, type: number): Row<'ELFPOOL'> | undefined =>
  ApiTool.getAPINodes('ELFPOOL', { type })?.find(holds_in(run))

export const is_great = ({ shine }: Row<'ELFPICK'>): boolean => shine === 1

/** The great spirit comes within so many draws. */
export const pity_of = (prizes: readonly Row<'ELFPICK'>[]): number => prizes.find(is_great)?.num ?? 0
