/*
 * Registers XGSProxy as a proxy of its own, declares its type so that retrv knows it, and passes
 * it the replies about old names and renaming.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { XGSProxy } from './XGSProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    XGSProxy: XGSProxy
  }
}

const names = () => retrv('XGSProxy')

export const feature: Feature = {
  state: { XGSProxy: () => new XGSProxy() },
  command: {
    [OZ_NETS.SC_OLD_NAME]: (reply) => names().init_oldName(reply),
    [OZ_NETS.SC_XGS_RENAME]: (reply) => names().rename_cb(reply),
  },
}
