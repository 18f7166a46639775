/*
 * Shows one consort on offer with her price, and asks the server to exchange points for her. The
 * opener passes the offer as adata. init_view paints her and hides the exchange group while she is
 * closed; exchange checks again at the tap and asks her to confirm before anything is sent.
 */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BasicBgUI } from '#palace/common/BasicBgUI'
import { view } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { consort_price } from '../state/fate_offers'
import { consort_of, is_here, is_short, type Offer, stage_lock } from './offers'
import skin from './YFDHFZScreen.skin.xml'

/**
 * Gives the first reason against the exchange, or an empty string when there is none. The order
 * decides what she reads: a locked offer that she also can't afford speaks of the lock, not of the
 * points.
 */
function refusal(offer: Offer): string {
  if (is_here(offer)) return Lang.dh_sysfz_tips[5]
  if (stage_lock(offer.unlock_chapter)) return Lang.yfd_dh[3]
  return is_short(offer) ? Lang.yfd_dh[0] : ''
}

/** Of the title's awning, above her head. */
const AWNING = 40

export class YFDHFZScreen extends view(skin)<Offer> {
  static override readonly oz_support = () => [...BasicBgUI.TABLES, 'api.STAGE']

  override screen_all = true

  override init_view(): void {
    const offer = this.adata
    // stage_lock gives an empty string for an open stage, so `closed` serves both as the text and
    // as the flag.
    const closed = is_here(offer) ? Lang.fate_here : stage_lock(offer.unlock_chapter)
    const c_mn = consort_of(offer)
    this.basicbg_ui.set_data({
      bg_src: 's101_jpg',
      classname: 'YFDHFZScreen',
      c_mn,
      isbottom: false,
      jjtype: 'smfzxq',
      above: AWNING,
    })
    this.lock_t.text = closed
    this.dh_g.visible = !closed
    this.dh_b.dimmed = !!closed
    this.point_p.source = Tools.get_item_res(itemtype.ITEM, OZ_ITEM.yfd)
    this.fate_point_t.text = `${Tools.get_item_num(OZ_ITEM.yfd)}/${consort_price(offer)}`
    // With 300 points against a price of 520 the text is 300/520, in rose.
    this.fate_point_t.textColor = is_short(offer) ? colors.rose : colors.gold
    this.oz_evter(this.back_ui, 'touchTap', () => Tools.scene_change('YFDHScreen'))
    this.oz_evter(this.dh_b, 'touchTap', this.exchange)
  }

  private exchange(): void {
    const offer = this.adata
    if (refusal(offer)) {
      Tools.float(refusal(offer))
      return
    }
    const question = Tools.format(Lang.jq_tips[2], consort_price(offer), offer.feizi_name)
    Tools.ask_first(Tools.setKeywordColor2(question, [colors.red]), { t: OZ_NETS.CS_EXCHANGE_JQFZ, mid: offer.id })
  }
}
