import { itemtype } from '#core/names/items'
import { awards } from '#core/tools/awards'

/** A battle is over: one of each thing that she has brought is used up, and what was for one battle is put away. */
export function use_brought(brought: Record<string, number>): number[] {
  const used = Object.keys(brought)
    .filter((id) => Number(brought[id]) > 0)
    .map(Number)
  for (const id of used) {
    awards.check_xh([{ type: itemtype.ITEM, id, num: 1 }])
    if (brought[id] === 1) brought[id] = 0
  }
  return used
}
