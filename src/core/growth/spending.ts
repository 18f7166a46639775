import { itemtype } from '#core/names/items'
import type { Paid } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import { type Cost, item } from './cost'

/** The cost in an answer that names one item. */
export const paid = ({ cost_item_id, cost_item_num }: Partial<Paid>): Cost => [
  item(cost_item_id ?? 0, Number(cost_item_num) || 0),
]

/** Takes the items and guild coins of a paid cost. Of its silver the server tells the new total by itself. */
export const spend_items = (cost: Cost): void =>
  awards.check_xh(cost.filter(({ type }) => type === itemtype.ITEM || type === itemtype.JIAZU))
