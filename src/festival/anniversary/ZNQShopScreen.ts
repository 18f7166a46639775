/*
 * Sells the anniversary's gift packs on two tabs, chosen packs first and fixed ones second. `tabs`
 * supplies the data and the base screen shows it, with `Acty146LibaoRender` drawing the rows.
 */
import { Acty146LibaoRender } from '#activity/common/Acty146LibaoRender'
import { EventShopScreen } from '#activity/common/EventShopScreen'
import { type PackRow, packs_of } from '#activity/common/packs'
import { countdown_of } from '#activity/state/entry'
import { CHOSEN, FIXED } from '#activity/state/wishes/packs'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'

/** The gift packs of the anniversary. */
export class ZNQShopScreen extends EventShopScreen<PackRow> {
  static override readonly S_NAME = 'ZNQShopScreen'
  static override readonly oz_support = () =>
    ['LIBAO', 'ACTY146_LIBAO', 'RECHARGE', 'FUNCTIONDESC'].map((table) => `api.${table}`)
  protected readonly title = Lang.znq_entries.shop
  protected override readonly renderer = Acty146LibaoRender

  protected tabs(): Shelf<PackRow>[] {
    const run = retrv('Acty2Proxy').get_acty(OZ_COMMON.ZNQ)
    // The countdown gets `fresh_cview` as its callback, so the shelves can be built anew from it.
    // Without a run it is undefined, and the spread below then leaves the key out of the shelf.
    const countdown = run && countdown_of(run, () => this.fresh_cview())
    const rules = {
      label: Lang.acty_ty001,
      action: () => Tools.pop_view('TYwordShuoMingAlert', { type: 'anniversary_three_libao' }),
    }
    // `place` picks the tab's label: `CHOSEN` takes the first of `Lang.acty14625` and `FIXED` the
    // second, so this list and the labels must keep the same order.
    return [CHOSEN, FIXED].map((type, place) => ({
      txt: Lang.acty14625[place],
      rows: packs_of(OZ_COMMON.ZNQ, type),
      button: rules,
      ...(countdown && { countdown }),
    }))
  }

  protected override leave(): void {
    Tools.scene_change('ZNQMainScreen')
  }
}
