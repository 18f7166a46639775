/** Treasures are refined with dust and silver. */
import { in_stock, item, silver } from '#core/growth/cost'
import { by_exp, type Curve, type Feed } from '#core/growth/curve'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import type { TreasureRecord } from './treasure'

export const DUST: Feed = { id: OZ_ITEM.baochen, exp: 1 }
/** Silver a point of experience. */
export const DUST_PRICE = 1000

export const treasure_curve = (): Curve =>
  by_exp(ApiTool.getAPI('EQUIPGEMINLAYREFINING'), ({ level, refining_exp }) => [level, refining_exp])

export const dust_cost = (num: number) => [item(DUST.id, num), silver(num * DUST_PRICE)]

/** How much dust she can use at once, and the level that it reaches. */
export function refine_at_once({ refine_exp }: Pick<TreasureRecord, 'refine_exp'>, owned = in_stock) {
  const curve = treasure_curve()
  const affordable = Math.floor(owned(silver(0)) / DUST_PRICE)
  const num = Math.min(owned(item(DUST.id, 0)), affordable, curve.total(curve.top) - refine_exp)
  return { num, level: curve.level_of(refine_exp + num) }
}

/** The dust that one of it leaves when it is dissolved. */
export const dust_in = ({ refining_exp, refine_exp }: Pick<TreasureRecord, 'refining_exp' | 'refine_exp'>): number =>
  refining_exp + refine_exp

/** What raises a treasure by a quality without a second one: the dust that the better one would leave. */
export const infusing_price = (j_id: number) =>
  item(DUST.id, ApiTool.getAPINode('EQUIPINLAY', { id: j_id + 1 })?.refining_exp ?? 0)
