/*
 * Runs the guild's shop on top of the general `ArenaShop`. A single instance is shared: the
 * server's answers fill, update and renew it, `start` registers it with `ShopProxy` under
 * `GUILD_SHOP`, and an entry in the `endings` of `UnionProxy` closes it. The ways at the end lead
 * to the shop or to one of its sections.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way, itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { shop_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { jumps } from '#core/tools/jumps'
import { in_shop } from '#core/tools/places'
import { ArenaShop } from '#pvp/state/arena/shops'
import { GUILD_SHOP } from './joining'
import { purchase } from './outcomes'

const shop = new ArenaShop({
  buy: (id) => ({ t: OZ_NETS.CS_UNION_SHOP_DH, id }),
  refresh: { t: OZ_NETS.CS_UNION_SHOP_FRESH },
  // Gives the reason why the shop is shut, or undefined while she has a guild.
  closed: () => (retrv('UnionProxy').union_id ? undefined : Lang.jz251),
})

const opened = answer<'SC_UNION_SHOP'>({
  [plain_outcome.refused]: 'jz251',
  [plain_outcome.done]: (reply) => shop.take(reply),
})

const bought = answer<'SC_UNION_SHOP_DH'>({
  [purchase.bad]: 'err01',
  [purchase.too_poor]: 'guild_coins_short',
  [purchase.done]: [
    'p0020',
    ({ goumai }, { request }) => {
      // What was bought is taken from the request, and its price from GHSHOP. With a price of 50
      // the guild currency changes by -50; an id without a row changes it by 0, yet the sale is
      // still noted.
      const id = Number(request.id)
      const { price = 0 } = ApiTool.getAPINode('GHSHOP', { id }) ?? {}
      retrv('DataProxy').change_currency(itemtype.JIAZU, -price)
      shop.sold(id, goumai)
    },
  ],
  [purchase.sold_out]: 'p0071',
})

const refreshed = answer<'SC_UNION_SHOP_FRESH'>({
  [purchase.too_poor]: jumps.offer_gold,
  [purchase.done]: ['p0079', (reply) => shop.renew(reply)],
  other: 'err01',
})

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_UNION_SHOP]: opened,
    [OZ_NETS.SC_UNION_SHOP_DH]: bought,
    [OZ_NETS.SC_UNION_SHOP_FRESH]: refreshed,
  },
  start() {
    retrv('ShopProxy').keepers.set(GUILD_SHOP, shop)
    retrv('UnionProxy').endings.push(() => shop.close())
  },
  ways: {
    [get_way.shop_jz]: in_shop(shop_type.jzu),
    [get_way.shop_jz_ss]: in_shop(shop_type.jzu, 3),
    [get_way.shop_jz_xz]: in_shop(shop_type.jzu, 4),
  },
}
