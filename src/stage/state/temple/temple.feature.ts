import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import type { Replies } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Guardians } from '../guardians/Guardians'
import { Ranks } from './Ranks'
import type { TempleProxy } from './TempleProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    TempleProxy: TempleProxy
  }
}

/** All that is known of the temple is replaced. */
function enter_temple(reply: Replies['SC_TEMPLE_MAIN']): void {
  const temple = retrv('TempleProxy')
  temple.init_ranks(reply)
  temple.init_guardians(reply)
}

export const feature: Feature = {
  state: { TempleProxy: () => join({}, new Ranks(), new Guardians()) },
  command: { [OZ_NETS.SC_TEMPLE_MAIN]: enter_temple },
  home: [{ asks: [{ t: OZ_NETS.CS_TEMPLE_MAIN }], module: MODULE_NAME.tmiao }],
  once: { [OZ_NETS.CS_TEMPLE_MAIN]: 'midnight' },
}
