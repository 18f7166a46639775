/*
 * Handles the reply to an exchange of event tokens. Refusals are mapped to text keys; a success
 * takes the price from her items and then goes to the proxy that keeps the counts of that event.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { multiplied, sum } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { token_exchange } from './outcomes'

/** The lantern show's rows of ACTBUILDEX. All others are the tower's. */
const LANTERN_EDITIONS: readonly number[] = [9400, 9401]

/** Things for the tokens of an event, which counts them itself. */
function exchanged(reply: Replies['SC_ZHENXING_PDUIHUAN']): void {
  const { id, act_id, num } = reply
  const row = ApiTool.getAPINode('ACTBUILDEX', { id })
  // An unknown row or a count of 0 ends it here: nothing is spent and no proxy is told.
  if (!row || !num) return
  // The price is for one piece, so a `num` of 3 spends three times the row's cost.
  spend_items(multiplied(sum(row.cost), num))
  // The `act_id` of the reply decides: 9400 and 9401 go to the lantern show, any other to the
  // tower.
  if (LANTERN_EDITIONS.includes(act_id)) retrv('Acty230Proxy').onExchange(reply)
  else retrv('Acty2Proxy').onZxPdh(reply)
}

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_ZHENXING_PDUIHUAN]: answer<'SC_ZHENXING_PDUIHUAN'>({
      [token_exchange.closed]: 'p0013',
      [token_exchange.bad]: 'err01',
      [token_exchange.low_vip]: 'p0021',
      [token_exchange.short]: 'hd141.1',
      [token_exchange.used_up]: 'tyacty001',
      [token_exchange.short_6]: 'hd141.1',
      [token_exchange.done]: exchanged,
    }),
  },
}
