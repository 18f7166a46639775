/*
 * Connects Shops with the rest of the game as ShopProxy: the replies about offers, refreshes,
 * purchases and auto-buy go to its methods, which keep the state. The auto-buy settings are asked
 * for at home, the offers on a visit to the general shop. Both requests stand under `once` with
 * 'never', so the offers need follow_days to give their request back.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { auto_type } from '#core/names/timers'
import { give_back } from '#core/net/throttle'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { in_shop } from '#core/tools/places'
import { Shops } from './Shops'

declare module '#core/facade/proxies' {
  interface Proxies {
    ShopProxy: ShopProxy
  }
}

/**
 * An interface, since it must stay open for merging: royal.feature adds the members of RoyalShop
 * to it.
 */
export interface ShopProxy extends Shops {}

const shop = () => retrv('ShopProxy')

/** A new day brings new offers: the next visit asks for them. */
function follow_days(): void {
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
    handleNotification: ({ body }) => body === auto_type.zero && give_back(OZ_NETS.CS_SHOP_INFO),
  })
}

export const feature: Feature = {
  state: { ShopProxy: () => new Shops() },
  command: {
    [OZ_NETS.SC_SHOP_INFO]: (reply) => shop().init_shop_info(reply),
    [OZ_NETS.SC_SHOP_FRESH]: (reply) => shop().fresh_cb(reply),
    [OZ_NETS.SC_SHOP_BUY]: (reply) => shop().buy_cb(reply),
    [OZ_NETS.SC_AUTO_BUY]: (reply) => shop().atuo_buy_cb(reply),
    // A notice from within the client, not a reply of the server.
    [OZ_NOTICE.AUTO_BUY]: (row) => shop().auto_buy_set(row),
    [OZ_NETS.SC_WB_XINGBI]: ({ xingbi }) => {
      // 0 is an amount too, so only a missing one is passed over.
      if (xingbi === undefined) return
      retrv('DataProxy').wbxbi = xingbi
      fronts.notice(OZ_NOTICE.FRESH_SHOP)
    },
  },
  start: follow_days,
  home: [{ asks: [{ t: OZ_NETS.CS_AUTO_BUY }] }],
  once: { [OZ_NETS.CS_SHOP_INFO]: 'never', [OZ_NETS.CS_AUTO_BUY]: 'never' },
  places: {
    [scene_type.shop]: { enter: (tab) => jumps.open_shop_direct(tab as shop_type | undefined) },
  },
  ways: {
    [get_way.shop]: in_shop(shop_type.prop),
    [get_way.shop_mrrm]: in_shop(shop_type.prop),
    [get_way.shop_fhdj]: in_shop(shop_type.prop),
    [get_way.shop_txdy]: in_shop(shop_type.prop),
    [get_way.shop_gx]: in_shop(shop_type.prop),
  },
}
