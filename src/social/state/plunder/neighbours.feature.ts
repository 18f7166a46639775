/*
 * Adds a Neighbours instance to the shared LueDuoProxy and routes three answers there.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Neighbours } from './Neighbours'

/**
 * Handlers must run on the shared proxy, since Neighbours alone has no lists.
 */
const plunder = () => retrv('LueDuoProxy')

export const feature: Feature = {
  state: { LueDuoProxy: () => new Neighbours() },
  command: {
    [OZ_NETS.SC_OTHER_ZINV]: (reply) => plunder().init_other_zinv(reply),
    [OZ_NETS.SC_SET_POST_REWARD]: (reply) => plunder().SC_SET_POST_REWARD(reply),
    [OZ_NETS.SC_LUEDUO_SANCTION]: (reply) => plunder().on_sanction(reply),
  },
}
