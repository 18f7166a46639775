import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { jumps } from '#core/tools/jumps'
import { ArenaShop } from '#pvp/state/arena/shops'

/** What auto-buy knows it by. */
const KIND = 2

const shop = new ArenaShop({
  buy: (id) => ({ t: OZ_NETS.CS_UNION_SHOP_DH, id }),
  refresh: { t: OZ_NETS.CS_UNION_SHOP_FRESH },
})

const opened = answer<'SC_UNION_SHOP'>({
  0: 'jz251',
  1: (reply) => shop.take(reply),
})

const bought = answer<'SC_UNION_SHOP_DH'>({
  0: 'err01',
  1: 'guild_coins_short',
  2: ['p0020', (reply) => shop.take(reply)],
  3: 'p0071',
})

const refreshed = answer<'SC_UNION_SHOP_FRESH'>({
  0: 'err01',
  1: () => jumps.open_shop_inquiry(),
  2: ['p0079', (reply) => shop.renew(reply)],
})

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_UNION_SHOP]: opened,
    [OZ_NETS.SC_UNION_SHOP_DH]: bought,
    [OZ_NETS.SC_UNION_SHOP_FRESH]: refreshed,
  },
  start: () => void retrv('ShopProxy').keepers.set(KIND, shop),
}
