import { type Cost, item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Paid } from '#core/names/messages/hero'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'

/** The cost in an answer that names one item. */
export const paid = ({ cost_item_id, cost_item_num }: Partial<Paid>): Cost => [
  item(cost_item_id ?? 0, Number(cost_item_num) || 0),
]

/** Takes the items of a paid cost out of the bag. Of its silver the server tells the new total by itself. */
export const spend_items = (cost: Cost): void => awards.check_xh(cost.filter(({ type }) => type === itemtype.ITEM))

/** "The materials do not suffice", for an action. */
export const too_few_for = (action: string): string => `${action}${Lang.gemstar03}，${Lang.fzxt11}${action}`
