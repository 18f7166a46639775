import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { NSFProxy } from './NSFProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    NSFProxy: NSFProxy
  }
}

const study = () => retrv('NSFProxy')

export const feature: Feature = {
  state: { NSFProxy: () => new NSFProxy() },
  command: {
    [OZ_NETS.SC_NSF_MAIN]: (reply) => study().init_nsf_main(reply),
    [OZ_NETS.SC_NSF_JSUO]: (reply) => study().jsuo_kemu(reply),
    [OZ_NETS.SC_NSF_XUEXI]: (reply) => study().xuexi_kemu(reply),
    [OZ_NETS.SC_NSF_SAVE]: (reply) => study().save_kemu_sx(reply),
    [OZ_NETS.SC_NSF_DUIHUAN]: (reply) => study().duihuan(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_NSF_MAIN }], tables: ['nsf_cig'], module: MODULE_NAME.nsf }],
  once: { [OZ_NETS.CS_NSF_MAIN]: 'never' },
}
