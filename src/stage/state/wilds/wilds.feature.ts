import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import type { Replies } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Army } from './Army'
import { Yield } from './Yield'

interface HYProxy extends Army, Yield {}

declare module '#core/facade/proxies' {
  interface Proxies {
    HYProxy: HYProxy
  }
}

/** All that is known of the wild domain is replaced. */
function enter_domain(reply: Replies['SC_HY_MAIN']): void {
  const domain = retrv('HYProxy')
  domain.init_army(reply)
  domain.init_yield(reply)
}

export const feature: Feature = {
  state: { HYProxy: () => join({}, new Army(), new Yield()) },
  command: { [OZ_NETS.SC_HY_MAIN]: enter_domain },
  home: [{ asks: [{ t: OZ_NETS.CS_HY_MAIN }], module: MODULE_NAME.huangyu }],
  once: { [OZ_NETS.CS_HY_MAIN]: 'never' },
}
