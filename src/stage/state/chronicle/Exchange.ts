/*
 * Settles the server's answers to two kinds of exchange. On success either handler books the cost
 * in the pack through `spend`, which then announces the change; other states go to the texts of
 * `dh_sysfz_tips`.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { answer, entry_by_state } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { state_changed } from '#core/views/changed'
import { fate_exchange, fated_consort } from './outcomes'

function spend(item_id: number, num: number): void {
  retrv('PackProxy').change_item([{ item_id, num }])
  state_changed()
}

/** Fate points become consorts and goods. */
export class Exchange {
  exchange_sysFZ = answer<'SC_EXCHANGE_JQFZ'>({
    [fated_consort.done]: ({ mid, feiziData, remain_item }) => {
      if (!feiziData) return
      fronts.notice(OZ_NOTICE.YXD_ADD_MN, feiziData)
      // The reply tells what is left, so the cost is the difference, reckoned before the pack
      // changes: 50 held and 20 left makes 30.
      spend(OZ_ITEM.yfd, get_item_num(OZ_ITEM.yfd) - remain_item)
      fronts.pop_view('GetSystemFzAlert', { id: mid })
    },
    other: entry_by_state('dh_sysfz_tips'),
  })

  exchange_sysFZ_equip = answer<'SC_YFDH_EQUIP'>({
    // An answer without `costId` books nothing.
    [fate_exchange.done]: ({ costId, costNum }) => costId && spend(costId, costNum),
    other: entry_by_state('dh_sysfz_tips'),
  })
}
