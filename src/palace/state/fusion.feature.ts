/*
 * Deals with the reply to a fusion: success changes the pack and then refreshes the screen, while
 * the other outcomes give a text or offer silver.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { fusion } from './outcomes'

class Fusion {
  shenhe_cb = answer<'SC_SHENHE'>({
    [fusion.bad]: 'err01',
    [fusion.done]: ({ need }) => {
      // A reply without `need` leaves both pack and screen as they are.
      if (!need) return
      // The keys become string ids: { 901: 2 } turns into { item_id: '901', num: 2 }.
      retrv('PackProxy').change_item(Object.entries(need).map(([item_id, num]) => ({ item_id, num })))
      fronts.fresh_view('made', 'ShenHeScreen')
    },
    [fusion.short]: 'znqh5',
    [fusion.too_poor]: jumps.offer_silver,
  })
}

declare module './PalaceProxy' {
  interface PalaceProxy extends Fusion {}
}

export const feature: Feature = {
  state: { PalaceProxy: () => new Fusion() },
  command: { [OZ_NETS.SC_SHENHE]: (reply) => retrv('PalaceProxy').shenhe_cb(reply) },
}
