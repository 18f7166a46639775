import { type Feeding, stacks } from '#core/growth/curve'
import { itemtype } from '#core/names/items'

const CELL = 84

/** What she has of all that feeds this line, for a row of cells. One that has run out shows where there is more. */
export const feed_cells = ({ feeds }: Feeding) =>
  stacks(feeds).map(({ id, num }) => ({
    type: itemtype.ITEM,
    id,
    num: String(num),
    chicun: CELL,
    show_getway: !num,
  }))
