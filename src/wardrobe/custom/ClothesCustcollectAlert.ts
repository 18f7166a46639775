/*
 * Fills a popup with one suit: its count of owned pieces, talent, skill, description and source.
 * All of it is written once, when the view is set up, from the suit's record in the proxy. The
 * rows get only cloth ids and look up for themselves whether a piece is owned.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import { TaoZhuangDetailRender } from '../common/TaoZhuangDetailRender'
import { ids_in } from '../state/outfit'
import skin from './ClothesCustcollectAlert.skin.xml'
import { suit_skill } from './suit_skill'

/** The clothes of a suit, which of them she owns, and where the others are to be had. */
export class ClothesCustcollectAlert extends popup(skin)<{ suit_id: number }> {
  static override readonly oz_support = () => ['api.CLOTH', 'api.CLOTH_SUIT_CONFIG']

  override init_view_by_type(): void {
    const wardrobe = retrv('ClothesProxy')
    const suit = wardrobe.get_suit_skill_byid(this.adata.suit_id)
    // An unknown id leaves the texts unfilled and the button without a listener.
    if (!suit) return
    // With `true` the answer is a pair. Three of eight reads "（3/8）" in red; a complete suit has
    // its count in the softer colour.
    const [owned, all] = wardrobe.check_suit_collect_byid(suit.suit_id, true)
    this.name_t.textFlow = [
      { text: `${suit.name} ` },
      { text: `（${owned}/${all}）`, style: { textColor: owned < all ? colors.red : colors.softInk } },
    ]
    write_line(this.talent_t, suit.talent ? Tools.format(Lang.zbcustom43, suit.talent) : '')
    this.desc_t.text = suit.suit_description
    this.cloth_list.renderer = TaoZhuangDetailRender
    this.cloth_list.data = ids_in(suit.cloth_id).map((cloth_id) => ({ cloth_id }))
    write_line(this.effect_t, suit.skill_id ? `${Lang.zbcustom21[1]}：${suit_skill(suit)}` : '')
    this.way_t.text = suit.obtain
    this.oz_evter(this.get_b, 'touchTap', () => Tools.pop_view('GetWayView', { type: itemtype.SUIT, id: suit.suit_id }))
  }
}
