/*
 * Joins five classes into the one GameProxy state and ties notices and server replies to its
 * methods. A purchase begins with CHECK_RECHARGE, waits for its tables and goes on to
 * check_recharge; the replies to orders then come back through the callbacks below, three kinds of
 * them sharing recharge_cb. MAIN_SHOW has the orders followed, and the answer to CS_RECHARGE_INFO,
 * asked for at home, goes to init_recharge_info.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { load_table } from '#core/tables/load'
import { AppStore } from './AppStore'
import { Ordering } from './Ordering'
import { Orders } from './Orders'
import { Quotes } from './Quotes'
import { Settling } from './Settling'

declare module '../GameProxy' {
  interface GameProxy extends Quotes, Ordering, Orders, Settling, AppStore {}
}

const player = () => retrv('GameProxy')

/**
 * Returns names of files, not of tables: a table kept in a bundle is looked for under the bundle's
 * name, and any other under its own.
 */
const missing = (names: readonly string[]): string[] =>
  names.map((name) => ApiTool.source(name)?.bundle || name).filter((file) => !ApiTool.getAPI2(file))

/** Any screen may sell, so the prices are fetched here. */
async function purchase(id: Id, pack: Id): Promise<void> {
  const needed = pack ? ['RECHARGE', 'LIBAO', 'ACTY146_LIBAO', 'CATMAIN'] : ['RECHARGE']
  const files = missing(needed)
  if (files.length) await Promise.all(files.map(load_table))
  // Looked up a second time, because a load may end without bringing the table; the purchase then
  // stops here and check_recharge is not reached.
  if (!missing(needed).length) player().check_recharge(id, pack)
}

export const feature: Feature = {
  state: { GameProxy: () => join({}, new Quotes(), new Ordering(), new Orders(), new Settling(), new AppStore()) },
  command: {
    // A missing pack, or 0, becomes '', which purchase takes for no pack; 17004 becomes '17004'.
    [OZ_NOTICE.CHECK_RECHARGE]: (id, pack) => void purchase(id, pack ? String(pack) : ''),
    [OZ_NOTICE.WX_IOS_PAY]: () => player().wx_iospay_back(),
    [OZ_NETS.SC_RECHARGE]: (reply) => player().recharge_cb(reply),
    [OZ_NETS.SC_WBGAME_RECHARGE]: (reply) => player().recharge_cb(reply),
    [OZ_NETS.SC_WX_RECHARGE]: (reply) => player().recharge_cb(reply),
    [OZ_NETS.SC_XGB_CZ]: (reply) => player().xgb_cb(reply),
    [OZ_NETS.SC_YYB_RECHARGE]: (reply) => player().recharge_android(reply),
    [OZ_NETS.SC_QV_IOS_ORDER]: (reply) => player().ios_order_callback(reply),
    [OZ_NETS.SC_ANDROID_ORDER]: (reply) => player().android_wd_order_callback(reply),
    [OZ_NETS.SC_IOS_RECEIPT]: (reply, { request }) => player().ios_receipt_cb(reply, request),
    [OZ_NETS.SC_RECHARGE_INFO]: (reply) => player().init_recharge_info(reply),
    [OZ_NETS.SC_WX_BUY_YBAO]: (reply) => player().buy_ybao_cb(reply),
  },
  start: () =>
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.MAIN_SHOW],
      handleNotification: () => player().follow_orders(),
    }),
  home: [{ asks: [{ t: OZ_NETS.CS_RECHARGE_INFO }], tables: ['CATFOLLOW', 'RECHARGE', 'CHARGELIBAO', 'QIFULEVEL'] }],
  once: { [OZ_NETS.CS_RECHARGE_INFO]: 'midnight' },
}
