/*
 * Registers SignProxy and passes it the replies about signing in. Its state is asked for at home,
 * together with three tables.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { SignProxy } from './SignProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    SignProxy: SignProxy
  }
}

/**
 * Looked up at each call, because the proxy is made by the factory below and not at import.
 */
const sign = () => retrv('SignProxy')

export const feature: Feature = {
  state: { SignProxy: () => new SignProxy() },
  command: {
    [OZ_NETS.SC_SIGN_INFO]: (reply) => sign().init_sign_info(reply),
    [OZ_NETS.SC_SIGN]: (reply) => sign().sign_cb(reply),
    [OZ_NETS.SC_SIGN_BUQIAN]: (reply) => sign().buqian_cb(reply),
    [OZ_NETS.SC_SIGN_BOX]: (reply) => sign().sign_box_cb(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_SIGN_INFO }], tables: ['ACTWELFARE', 'ACTFUND', 'LIBAO'] }],
  once: { [OZ_NETS.CS_SIGN_INFO]: 'never' },
}
