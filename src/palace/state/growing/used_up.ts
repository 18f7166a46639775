import type { Cost } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { awards } from '#core/tools/awards'

/** Takes the items of a cost off her bag. Silver is told in totals of its own. */
export const used_up = (cost: Cost): void => awards.check_xh(cost.filter(({ type }) => type === itemtype.ITEM))
