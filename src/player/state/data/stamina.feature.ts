/*
 * Joins Stamina to DataProxy: replies go to its handlers, and both a notice and entering the
 * stamina scene lead to `show_buy_tili`. The home screen's look at the purchases is the request
 * whose answer fills the counts.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Stamina } from './Stamina'

/**
 * Only types are merged here; the object itself comes from `state` below.
 */
declare module '../DataProxy' {
  interface DataProxy extends Stamina {}
}

const data = () => retrv('DataProxy')

export const feature: Feature = {
  later: true,
  state: { DataProxy: () => new Stamina() },
  command: {
    [OZ_NETS.SC_BUY_INFO]: (reply) => data().buy_info_cb(reply),
    [OZ_NETS.SC_BUY_TILI]: (reply) => data().buy_tili_cb(reply),
    [OZ_NETS.SC_TILI_LIMIT]: (reply) => data().tili_limit_cb(reply),
    [OZ_NETS.SC_BUY_DJS]: (reply) => data().buy_djs_cb(reply),
    [OZ_NOTICE.SHOW_BUY_TILI]: (kind) => {
      // The notice carries an item type, and kinds other than stamina are ignored here.
      if (Number(kind) === itemtype.TILI) data().show_buy_tili()
    },
  },
  home: [{ asks: [{ t: OZ_NETS.CS_BUY_INFO }], module: MODULE_NAME.yhy1 }],
  once: { [OZ_NETS.CS_BUY_INFO]: 'midnight' },
  places: {
    [scene_type.tili]: { enter: () => data().show_buy_tili() },
  },
}
