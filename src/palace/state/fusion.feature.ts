import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'

class Fusion {
  shenhe_cb = answer<'SC_SHENHE'>({
    0: 'err01',
    1: ({ need }) => {
      if (!need) return
      retrv('PackProxy').change_item(Object.entries(need).map(([item_id, num]) => ({ item_id, num })))
    },
    2: 'znqh5',
    3: () => fronts.notice(OZ_NOTICE.CHOOSE_CHECK, itemtype.YINBI),
  })
}

declare module './PalaceProxy' {
  interface PalaceProxy extends Fusion {}
}

export const feature: Feature = {
  state: { PalaceProxy: () => new Fusion() },
  command: { [OZ_NETS.SC_SHENHE]: (reply) => retrv('PalaceProxy').shenhe_cb(reply) },
}
