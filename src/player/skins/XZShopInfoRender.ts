/*
 * Draws one message of the skin shop and opens the letter that belongs to it. The message's type
 * decides the sentence, the state of the row and the view behind the button: a gift leads to the
 * gift letter, a request to the request letter.
 */
import { retrv } from '#core/facade/proxies'
import type { SkinMessage } from '#core/names/messages/player'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { face_of } from '#social/state/face'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { sale_of, skin_post } from '../state/skin_sales'
import skin from './XZShopInfoRender.skin.xml'

/** A gift to claim, a request to answer, or a note of what became of her own. */
export class XZShopInfoRender extends row(skin)<SkinMessage> {
  override init_render(): void {
    // The listener is set once and reads the data at the moment of the tap, so it follows the row
    // when its message changes.
    this.oz_evter(this.do_b, 'touchTap', () => this.data && this.open(this.data))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, name, skin, time } = this.data
    // Braces in a name would be read as marks.
    const line = Tools.format(Lang.xzshop010[type], name.replace(/[{}]/g, ''), sale_of(skin)?.skin_name ?? '')
    // Types above the request are mere notes and get a state of their own.
    this.currentState = type > skin_post.request ? 'note' : ''
    this.text_t.textFlow = Tools.setKeywordColor2(line, [colors.red])
    this.time_t.text = Tools.format_time(time, 'nyrsf')
    this.do_b.label = type === skin_post.gift ? Lang.skin_claim : Lang.skin_answer
  }

  private open({ id, type, skin, name, avatar, to_id, is_friend }: SkinMessage): void {
    const sale = sale_of(skin)
    // A message about a skin without a sale opens nothing.
    if (!sale) return
    // The picture arrives as JSON text and is parsed here; to_id is the other player's id.
    const writer = face_of({ user_id: to_id, name, avatar: Tools.get_json(avatar) })
    retrv('ShopProxy').set_cur_zx(sale)
    // No `zs` is passed, so the gift letter opens on its claiming side.
    Tools.pop_view(type === skin_post.gift ? 'XZShopFunAlert' : 'XZShopFun2Alert', { ...writer, id, is_friend })
  }
}
