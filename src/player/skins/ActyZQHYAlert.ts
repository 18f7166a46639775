/*
 * Lets the player pick the friend to whom a skin is given or from whom it is asked. The paged list
 * reads its rows from the friend proxy and asks the server for a page by number, and each row
 * carries the popup's purpose along to its renderer. The renderer's button then opens the gift
 * letter or the request letter with that friend's face.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FriendItemRender } from '#social/common/FriendItemRender'
import { face_of } from '#social/state/face'
import { FRIENDS_PAGE, friend_list } from '#social/state/friends'
import { popup } from '#ui/base/view'
import skin from './ActyZQHYAlert.skin.xml'

/** She gives a skin, or asks for one. */
interface Purpose {
  zs: boolean
}

const type = friend_list.friends
const ACT = 72

class SkinFriendRender extends FriendItemRender<FriendEntry & { param: Purpose }> {
  protected override offers(entry: FriendEntry & { param: Purpose }) {
    const { zs } = entry.param
    const action = () => Tools.pop_view(zs ? 'XZShopFunAlert' : 'XZShopFun2Alert', { ...face_of(entry), zs })
    return { buttons: [{ label: zs ? Lang.xzshop012 : Lang.xzshop019, action }] }
  }
}

/** Her friends, page by page, to pick one. */
export class ActyZQHYAlert extends popup(skin)<Purpose> {
  static override readonly oz_support = () => ['api.QINMI']

  override init_view_by_type(): void {
    this.paged.list.renderer = SkinFriendRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // There may be no entry for this type yet; the count is then 0 and the rows are undefined.
    const pages = retrv('FriendProxy').acty_friend_info[type]
    this.paged.set_data({
      count: Math.ceil((pages?.tot ?? 0) / FRIENDS_PAGE),
      // Entries are copied, so the purpose of this opening is not written into the proxy's own
      // records.
      rows: (page) => pages?.[page]?.map((entry) => ({ ...entry, type, param: this.adata })),
      ask: (page) => ({ t: OZ_NETS.CS_ZHONGQIU_HAOY, type, page, act_id: ACT }),
    })
  }

  override on_remove(): void {
    // The pages are dropped with the popup, so the next opening does not start from old ones.
    retrv('FriendProxy').acty_friend_info = keyed()
  }
}
