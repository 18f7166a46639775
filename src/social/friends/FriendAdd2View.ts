/*
 * Searches for a player and lists recommended ones. The list is whatever tuijian holds in
 * FriendProxy and is drawn again by fresh_cview; a search only sends a request and leaves the list
 * alone.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { FriendTuijianRender } from '../common/FriendTuijianRender'
import skin from './FriendAdd2View.skin.xml'
import { is_herself, LONGEST_SEARCH, not_a_number } from './search'

/** Seeks a player by name or number, and recommends some. */
export class FriendAdd2View extends popup(skin) {
  static override readonly oz_support = () => ['api.QINMI', `data.${OZ_NETS.CS_FRIEND_TUIJIAN}`]

  override init_view_by_type(): void {
    this.input_et.maxChars = LONGEST_SEARCH
    this.paged.list.renderer = FriendTuijianRender
    this.oz_evter(this.search_b, 'touchTap', this.search)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.paged.set_data(retrv('FriendProxy').tuijian)
  }

  private search(): void {
    const text = this.input_et.text.trim()
    // Text that is not a number is sought as a name, a number as an id: 12345 goes out as id.
    const whom = not_a_number(text) ? { name: text } : { id: text }
    // Spaces alone are trimmed to nothing and count as empty. Searching for herself ends in a
    // toast, and neither case reaches the server.
    if (!text) Tools.float(Lang.friend_search)
    else if (is_herself(text)) Tools.float(Lang.hy107)
    else Tools.cs_data({ t: OZ_NETS.CS_FRIEND_SEARCH, type: 1, ...whom })
  }
}
