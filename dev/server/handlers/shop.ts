/*
 * Runs the general shop: its changing offers, its standing goods, the clothes she already has and
 * the settings for automatic buying. Offers and their counts live in the stall, which the look,
 * the refresh and the purchase share.
 */
import { itemtype } from '#core/names/items'
import { read_auto_buy } from '#player/state/auto_buy'
import { auto_buying, shop_purchase, shop_refresh } from '#player/state/shop/outcomes'
import { GENERAL, goods_of, is_standing, price_of, refresh_cost, SHOPS, trade_of } from '#player/state/shops'
import type { Handlers, Visit } from '../define'
import { rows } from '../rows'
import { auto_buy_of, auto_buys, stall } from '../shops'
import { sell } from '../wares'
import { cloth_of } from './wardrobe'

const general = stall(GENERAL, () => goods_of(GENERAL))

function offers(visit: Visit) {
  const { offers, bought, refreshes, until } = general.stock(visit)
  return { temai: offers, goumai: bought, shuaxin: refreshes, until }
}

/** The shop's clothes that she has, from here or elsewhere. */
const clothes = ({ player }: Visit) =>
  rows('SHOP').filter(({ type, item_id }) => type === itemtype.CLOTH && cloth_of(player, item_id))

export const handlers: Handlers = {
  CS_SHOP_INFO: (_, visit) => ({
    ...offers(visit),
    autoBuy: auto_buy_of(visit.player, GENERAL.kind),
    clo_arr: Object.fromEntries(clothes(visit).map(({ item_id }) => [item_id, 1 as const])),
  }),

  CS_SHOP_FRESH: (_, visit) =>
    general.refresh(visit, refresh_cost)
      ? { state: shop_refresh.done, ...offers(visit) }
      : { state: shop_refresh.too_poor },

  CS_SHOP_BUY({ id, num }, visit) {
    const good = rows('SHOP').find((row) => row.id === Number(id))
    if (!good) return { state: shop_purchase.bad }
    // Clothes she owns are passed to sell as bought once, so having one from elsewhere counts too.
    // The keys are shop row ids, unlike the item ids in clo_arr.
    const had = Object.fromEntries(clothes(visit).map((row) => [row.id, 1]))
    // Only standing goods heed num; a changing offer is bought from the stall by its id alone.
    const { outcome } = is_standing(good) ? sell(visit, trade_of(good), num, had) : general.buy(visit, good.id)
    // The refusal depends on the currency, so a lack of silver is told apart from other shortages.
    const short = price_of(good).type === itemtype.YINBI ? 'no_silver' : 'too_poor'
    const said = { bad: 'withdrawn', done: 'done', sold_out: 'sold_out', short } as const
    return { state: shop_purchase[said[outcome]], id: good.id }
  },

  /** Without a setting it only reads. */
  CS_AUTO_BUY({ type = GENERAL.kind, is_open, allId = '' }, { player }) {
    const kind = Number(type)
    // Zero and text that is no number are refused along with unknown shops, so no setting is
    // stored under them.
    if (!kind || !SHOPS.some((shop) => shop.kind === kind)) return { state: auto_buying.bad }
    if (is_open !== undefined) auto_buys(player)[kind] = read_auto_buy({ is_open, allId })
    return { state: auto_buying.done, type: kind, ...auto_buy_of(player, kind) }
  },

  /** The local platform has no coins of its own. */
  CS_WB_XINGBI: () => ({ xingbi: 0 }),
}
