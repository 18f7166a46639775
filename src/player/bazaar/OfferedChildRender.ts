import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Badge, type Card, FeiziRender } from '#palace/common/FeiziRender'
import type { ChildRecord } from '#palace/state/records'

/** A child for whom a family is sought, under the gift that is asked for. A tap opens the deal. */
export class OfferedChildRender extends FeiziRender<ChildRecord & Card> {
  protected override check_djs({ res, jiage }: ChildRecord): Badge {
    return { text: res ? Lang.market_marrying : Tools.format(Lang.market_gift, jiage) }
  }

  protected override render_click(child: ChildRecord): void {
    retrv('HeiShiProxy').set_jump_zinv(child)
    Tools.pop_view('HeiShiDsznView')
  }
}
