/*
 * Asks for a name for the pieces worn in one tier, previews them as cards, and sends the name
 * together with the tier's key. The tier is fetched once, when the popup is built, and the
 * preview, the empty check and the request all read that same object.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { slot_cards, TaoZhuangRender } from '../common/TaoZhuangRender'
import { OUTFIT_NAME, tier_of } from '../state/outfit'
import skin from './SaveTaoZhuangAlert.skin.xml'

/** Gives what she wears of a tier a name. The reply closes it. */
export class SaveTaoZhuangAlert extends popup(skin)<{ isSk: number }> {
  private readonly tier = retrv('ClothesProxy').tier(this.adata.isSk)

  override init_view_by_type(): void {
    this.slot_list.renderer = TaoZhuangRender
    this.slot_list.data = slot_cards(tier_of(this.adata.isSk).slots, this.tier.worn)
    this.oz_evter(this.save_b, 'touchTap', this.save)
  }

  private save(): void {
    const suit_name = Tools.check_msg(this.name_et.text)
    // The field gets the text back as check_msg returned it, so what she sees is what is measured
    // and sent.
    this.name_et.text = suit_name
    // The checks stop at the first failure, so at most one of these two messages floats. A name of
    // exactly OUTFIT_NAME length still passes.
    if (!suit_name || suit_name.length > OUTFIT_NAME) Tools.float(Lang.nhzban03)
    else if (!this.tier.key) Tools.float(Lang.space34)
    else if (Tools.check_name_form(suit_name, 'zw_yw_sz'))
      Tools.cs_data({ t: OZ_NETS.CS_CLOTH_SAVE_TZHUANG, dressed: this.tier.key, suit_name, type: this.adata.isSk })
  }
}
