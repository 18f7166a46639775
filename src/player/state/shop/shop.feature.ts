import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { give_back } from '#core/net/throttle'
import { fronts } from '#core/tools/fronts'
import { Shops } from './Shops'

declare module '#core/facade/proxies' {
  interface Proxies {
    ShopProxy: ShopProxy
  }
}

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
    [OZ_NOTICE.AUTO_BUY]: (row) => shop().auto_buy_set(row),
    [OZ_NETS.SC_WB_XINGBI]: ({ xingbi }) => {
      if (xingbi === undefined) return
      retrv('DataProxy').wbxbi = Number(xingbi)
      fronts.notice(OZ_NOTICE.FRESH_SHOP)
    },
  },
  start: follow_days,
  home: [{ asks: [{ t: OZ_NETS.CS_AUTO_BUY }] }],
  once: { [OZ_NETS.CS_SHOP_INFO]: 'never', [OZ_NETS.CS_AUTO_BUY]: 'never' },
}
