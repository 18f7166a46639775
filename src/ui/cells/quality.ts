import { itemtype } from '#core/names/items'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'

const HIGHEST = 6
const MONEY: Record<number, number> = { [itemtype.YINBI]: 2, [itemtype.YBAO]: 5, [itemtype.ZIJIN]: 6 }

/** A quality as there are frames for. */
export const within = (quality: unknown): number => Math.min(HIGHEST, Math.max(1, Math.floor(Number(quality)) || 1))

/** How rare a thing is: what its table calls quality or talent; clothes have stars. */
export function quality_of(type: Cell, id: Cell): number {
  const info = Tools.get_item_info(type, id)
  if (Number(type) === itemtype.CLOTH) return within(info?.level)
  return within(info?.Quality ?? info?.quality ?? info?.Talent ?? info?.talent ?? MONEY[Number(type)])
}
