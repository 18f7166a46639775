import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import type { PoolCellData } from './Acty146PoolRender'
import { Acty146Sel } from './Acty146Sel'

/** Two rows, some names of which are long. */
const AWARDS = '4#41136#60|4#43001#30|4#49107#1|4#42103#1|4#43004#30|4#42012#60|4#42013#60'
const MANY = Array(5).fill(AWARDS).join('|')

/** She has chosen the seventh prize before. */
const prizes = (awards: string, cell: PoolCellData) => async () => {
  await open_content()
  return new Acty146Sel({ api: { awards }, pool: 1, idx: 6, ...cell })
}

export const states: States = {
  choose: prizes(MANY, {}),
  look: prizes(AWARDS, { item_tip: true }),
}
