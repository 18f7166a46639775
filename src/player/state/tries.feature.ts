/*
 * Handles the answer to a purchase of tries: a success is counted and put in the pack, every other
 * outcome brings only a text.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { tries_counters } from '#core/tools/tries'
import { tries_purchase } from './outcomes'

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_TOWER_TYAO]: answer<'SC_TOWER_TYAO'>({
      [tries_purchase.used_up]: 'p0017',
      [tries_purchase.done]: [
        'p0020',
        ({ res }, { request }) => {
          // Item and number come from the request, as the answer may say nothing but its state.
          const item_id = Number(request.item_id)
          const num = Number(request.num)
          // An item without a counter still goes to the pack.
          tries_counters.get(item_id)?.(num)
          retrv('PackProxy').add_bought(item_id, num, res)
        },
      ],
      [tries_purchase.too_poor]: 'mb0006',
      other: 'p0007',
    }),
  },
}
