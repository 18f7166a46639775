/*
 * Wires the villa into the client. One Villa is registered as state under BieYuanProxy, and the
 * replies listed under `command`, like the timer, end in a method of that object, so what the
 * server says is kept in one place for the views to read. The villa's main data is asked for from
 * `home`, along with the two tables that the gift rules look up.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { Villa } from './Villa'

/**
 * Lets `retrv('BieYuanProxy')` come back typed as Villa; the key must match the one under `state`.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    BieYuanProxy: Villa
  }
}

/**
 * Looked up at each call, since no Villa exists yet when this module is loaded.
 */
const villa = () => retrv('BieYuanProxy')

export const feature: Feature = {
  state: { BieYuanProxy: () => new Villa() },
  command: {
    [OZ_NETS.SC_BIEYUAN_MAIN]: (reply) => villa().init_bieyuan(reply),
    [OZ_NETS.SC_BIEYUAN_SAVE]: (reply) => villa().save_cb(reply),
    [OZ_NETS.SC_BIEYUAN_FANGAN]: (reply) => villa().by_fagl(reply),
    [OZ_NETS.SC_BIEYUAN_GATHER]: (reply) => villa().gather_award(reply),
    [OZ_NETS.SC_BIEYUAN_RENAME]: (reply) => villa().bieyuan_rename(reply),
    [OZ_NETS.SC_FURNITURE_BUY]: (reply) => villa().onFurnitureBuy(reply),
    [OZ_NETS.SC_BY_CLEAN]: (reply) => villa().bieyuan_clean(reply),
    [OZ_NETS.SC_BY_SUIJI]: (reply) => villa().onSuiji(reply),
    [OZ_NETS.SC_BY_OTHER]: (reply) => villa().onVisit(reply),
    [OZ_NETS.SC_BY_LOG]: (reply) => villa().onLog(reply),
  },
  once: { [OZ_NETS.CS_BIEYUAN_MAIN]: 'never' },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_BIEYUAN_MAIN }],
      tables: ['FURNITURE_SHOW_AWARDS', 'VIP'],
      module: MODULE_NAME.furniture,
    },
  ],
  timers: {
    [auto_type.by_jsuan]: () => villa().auto_jsuan_cb(),
  },
}
