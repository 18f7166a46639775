import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { sells_late } from '#core/tools/coins'
import type { Shelf } from '#ui/trade/ShopUI'
import { countdown_of, is_over } from '../state/entry'
import { type EventWare, wares_of } from '../state/event_wares'

/**
 * What the run of that schedule id sells, by kind: its shop, or the gift packs that some events have beside it. `changed` is
 * called when it begins or ends. Where coins that are left still buy something after the end, it says for how long.
 */
export function event_shelves(run_id: Id, changed: () => void, packs = false): Shelf<EventWare>[] {
  const run = retrv('Acty2Proxy').acty_time?.[run_id]
  const wares = wares_of(run_id).filter(({ pintu_type }) => !!pintu_type === packs)
  const late =
    !!run && is_over(run) && wares.some(({ cost, limit_libao_id }) => !limit_libao_id && sells_late(run.act_id, cost))
  const countdown = late
    ? { until: run.show_endTime + 1, text: Lang.event_shop_late, over: Lang.hd147 }
    : run && countdown_of(run, changed)
  const kinds = [...new Set(wares.map(({ shop_type }) => shop_type))]
  return kinds.map((kind) => ({
    txt: Lang.acty_qxbz_tab[kind - 1] ?? '',
    rows: wares.filter(({ shop_type }) => shop_type === kind),
    ...(countdown && { countdown }),
  }))
}
