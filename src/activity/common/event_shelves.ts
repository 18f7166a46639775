import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import type { Shelf } from '#ui/trade/ShopUI'
import { countdown_of } from '../state/entry'
import { type EventWare, wares_of } from '../state/event_wares'

/**
 * What the run of that schedule id sells, by kind: its shop, or the gift packs that some events have beside it. `changed` is
 * called when it begins or ends.
 */
export function event_shelves(run_id: Id, changed: () => void, packs = false): Shelf<EventWare>[] {
  const run = retrv('Acty2Proxy').acty_time?.[run_id]
  const countdown = run && countdown_of(run, changed)
  const wares = wares_of(run_id).filter(({ pintu_type }) => !!pintu_type === packs)
  const kinds = [...new Set(wares.map(({ shop_type }) => shop_type))]
  return kinds.map((kind) => ({
    txt: Lang.acty_qxbz_tab[kind - 1] ?? '',
    rows: wares.filter(({ shop_type }) => shop_type === kind),
    ...(countdown && { countdown }),
  }))
}
