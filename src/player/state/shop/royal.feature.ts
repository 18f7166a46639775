/*
 * Adds RoyalShop to the game as ShopProxy and hands it the replies about the XZSHOP. A web notice
 * brings just an id here: the client then asks for the letters of that kind, and light_post is
 * told whether there are any.
 */
import { on_web_notice } from '#core/chat/receive'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { whole } from '#social/state/chat/foreign'
import { ask_about } from '#social/state/chat/message'
import { skin_post } from '../skin_sales'
import { light_post, RoyalShop } from './RoyalShop'

declare module './shop.feature' {
  interface ShopProxy extends RoyalShop {}
}

const shop = () => retrv('ShopProxy')

export const feature: Feature = {
  state: { ShopProxy: () => new RoyalShop() },
  command: {
    [OZ_NETS.SC_XZSHOP_BUY]: (reply) => shop().xzshop_buy(reply),
    [OZ_NETS.SC_XZSHOP_SY]: (reply) => shop().xzshop_sy(reply),
    [OZ_NETS.SC_XZSHOP_INFO]: (reply) => shop().xzshop_info(reply),
    [OZ_NETS.SC_XZSHOP_JJ]: () => shop().xzshop_jj(),
    [OZ_NETS.SC_XZSHOP_JS]: (reply) => shop().xzshop_js(reply),
  },
  start: () =>
    on_web_notice(WEB_NOTICE.XZSHOP, ({ id }) => {
      // Any id that does not come out as a gift is treated as a request.
      const type = whole(id) === skin_post.gift ? skin_post.gift : skin_post.request
      const letters = ask_about<'SC_XZSHOP_INFO'>({ t: OZ_NETS.CS_XZSHOP_INFO, type })
      retrv('ChatProxy').inquire(letters, (answer) => light_post(type, whole(answer?.total) > 0))
    }),
}
