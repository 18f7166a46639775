import { sum } from '#core/growth/cost'
import { OZ_NOTICE } from '#core/names/notices'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { charge_of, gold_of, pack_price } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { money_text } from '#ui/trade/words'
import skin from './PaidSideAlert.skin.xml'

/** The paid side of a fund, and the gift pack that opens it. */
export interface PaidSide {
  name: string
  steps: readonly { award: Cell; reached: boolean }[]
  pack: Row<'LIBAO'> | undefined
  /** As much gold comes with it as its price alone would bring. */
  golden?: boolean
}

/** Tells what the paid side of a fund gives, before it is bought. */
export abstract class PaidSideAlert<P> extends popup(skin)<P> {
  static override readonly oz_support = () => ['api.LIBAO', 'api.RECHARGE']

  protected abstract paid_side(): PaidSide

  override init_view_by_type(): void {
    const { name, steps, pack, golden } = this.paid_side()
    const now = sum(...steps.filter(({ reached }) => reached).map(({ award }) => award))
    const charge = pack && charge_of(pack_price(pack.price).paid)
    this.name_t.text = name
    this.all_list.set_data(sum(...steps.map(({ award }) => award)))
    this.now_list.set_data(now)
    this.now_list.present = now.length > 0
    this.none_t.present = !now.length
    this.gold_t.present = !!golden && !!charge
    if (charge) this.gold_t.text = Tools.format(Lang.acty221_007, gold_of(charge))
    this.buy_b.label = Tools.format(Lang.acty102_07, money_text(charge?.money ?? 0))
    this.buy_b.dimmed = !!Tools.why_unsold()
    this.oz_evter(this.buy_b, 'touchTap', () => {
      this.close_self()
      if (charge) Tools.notice(OZ_NOTICE.CHECK_RECHARGE, charge.id, pack?.id)
    })
  }
}
