import type { Cost } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'

/** Takes the items of a paid cost out of the bag. Of its silver the server tells the new total by itself. */
export const spend_items = (cost: Cost): void => awards.check_xh(cost.filter(({ type }) => type === itemtype.ITEM))

export const offer_silver = (): void => fronts.notice(OZ_NOTICE.CHOOSE_CHECK, itemtype.YINBI)

/** "The materials do not suffice", for an action. */
export const too_few_for = (action: string): string => `${action}${Lang.gemstar03}，${Lang.fzxt11}${action}`
