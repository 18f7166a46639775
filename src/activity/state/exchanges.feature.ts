import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'

/** Things for the tokens of an event, which counts them itself. */
function exchanged(reply: Replies['SC_ZHENXING_PDUIHUAN']): void {
  const { id, act_id, num } = reply
  const row = ApiTool.getAPINode('ACTBUILDEX', { id: Number(id) })
  if (!row || !num) return
  const spent = sum(row.cost).filter(({ type }) => type === itemtype.ITEM)
  retrv('PackProxy').change_item(spent.map((cost) => ({ item_id: cost.id, num: cost.num * num })))
  retrv('Acty2Proxy').hand_over('SC_ZHENXING_PDUIHUAN', act_id, reply)
}

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_ZHENXING_PDUIHUAN]: answer<'SC_ZHENXING_PDUIHUAN'>({
      0: 'p0013',
      1: 'err01',
      2: 'p0021',
      3: 'hd141.1',
      4: 'tyacty001',
      6: 'hd141.1',
      5: exchanged,
    }),
  },
}
