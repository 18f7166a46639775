/*
 * Shows the tier that the bond's intimacy has reached, what the next one needs, and the attributes
 * the tier adds. Without a bond the pair and the blessing are hidden, and a floating message takes
 * their place.
 */
import { getatt } from '#core/battle/attr/strings'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { AttrRender, type AttrRowData } from '#ui/cells/AttrRender'
import { blessing } from '../state/companions'
import skin from './TPGWAlert.skin.xml'

/** What the companions' intimacy adds in their side story. */
export class TPGWAlert extends popup(skin)<{ type: string }> {
  static override readonly oz_support = () => ['api.SSFBUFF']

  override init_view_by_type(): void {
    const { tp_info, tp_id } = retrv('TongPaoProxy')
    this.pair.present = this.bless_g.present = !!tp_id
    if (tp_id) this.bless(Number(tp_info?.qinmi) || 0)
    else Tools.float(Lang.tpgw08)
  }

  private bless(qinmi: number): void {
    const { tier, next } = blessing(qinmi)
    this.pair.set_data()
    // At the highest tier there is no `next`, so a closing text replaces the threshold.
    this.tier_t.text = `${Lang.tpgw03}: ${qinmi}\n${next ? `${Lang.tpgw04}: ${next.qinmi_min}` : Lang.tpgw07}`
    this.attrs.renderer = AttrRender
    // The table counts in ten-thousandths: a value of 500 becomes 0.05, under the attribute's name
    // with `_mul` added.
    this.attrs.data = Object.entries(getatt(tier?.att ?? '')).map(
      ([attr, value]): AttrRowData => ({ attr: `${attr}_mul`, num: Number(value) / 10_000, fgtxt: ' +' }),
    )
  }
}
