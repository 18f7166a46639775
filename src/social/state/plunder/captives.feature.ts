/*
 * Adds a Captives instance to the shared LueDuoProxy and hands it the server's answers about
 * captives. It also passes on the end of a story, upon which the next event can be told.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Captives } from './Captives'

const plunder = () => retrv('LueDuoProxy')

export const feature: Feature = {
  state: { LueDuoProxy: () => new Captives() },
  command: {
    [OZ_NETS.SC_LUEDUO_CHZHFL]: (reply) => plunder().ld_chzhfl_cb(reply),
    [OZ_NETS.SC_QFG_DATA]: (reply) => plunder().qfg_init_data(reply),
    [OZ_NETS.SC_QFG_USE_ITEM]: (reply) => plunder().qfg_item_cb(reply),
    [OZ_NETS.SC_QFG_MOVE_HG]: (reply) => plunder().qfg_hg_cb(reply),
    [OZ_NETS.SC_QFG_BACK_HUIGUO]: (reply) => plunder().qfg_huiguo_cb(reply),
  },
  start() {
    facade.registerMediator({
      // Only one notice is listened for, so the handler need not ask which has come.
      listNotificationInterests: () => [OZ_NOTICE.AVG_END],
      handleNotification: () => plunder().story_over(),
    })
  },
}
