/*
 * Joins HeroExchange and Wish into one piece of HeroProxy state, and merges their types into the
 * proxy's interface to match. Replies are looked up on the proxy when they arrive, not when the
 * feature is registered. The home entry pairs the wish request with the table and module that it
 * concerns.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { HeroExchange } from './HeroExchange'
import { Wish } from './Wish'

declare module './HeroProxy' {
  interface HeroProxy extends HeroExchange, Wish {}
}

export const feature: Feature = {
  state: { HeroProxy: () => join({}, new HeroExchange(), new Wish()) },
  command: {
    [OZ_NETS.SC_CHERO_LHSDH]: (reply) => retrv('HeroProxy').chero_lhsdh_cb(reply),
    [OZ_NETS.SC_XUYUAN_INFO]: (reply) => retrv('HeroProxy').init_xuyuan(reply),
    [OZ_NETS.SC_XUYUAN]: (reply) => retrv('HeroProxy').xuyuan_cb(reply),
    [OZ_NETS.SC_JINLI]: (reply) => retrv('HeroProxy').jinli_cb(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_XUYUAN_INFO }], tables: ['XUYUANLEVEL'], module: MODULE_NAME.xychi }],
  once: { [OZ_NETS.CS_XUYUAN_INFO]: 'never' },
}
