/*
 * Tells how a visit to one player went, with her card already showing the new intimacy, and offers
 * the way into her palace if she is a friend.
 */
import { retrv } from '#core/facade/proxies'
import type { FriendEntry } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { is_friend } from '../state/friends'
import skin from './FriendVisitView.skin.xml'

/** How a visit went: her entry as it was before, and the intimacy gained. */
export class FriendVisitView extends popup(skin)<FriendEntry & { qmzj: number }> {
  static override readonly oz_support = () => ['api.QINMI']

  override init_view_by_type(): void {
    // `host` keeps the old intimacy. With −5 before and 10 gained, the card shows 5, while the
    // story is still the one for a foe, because she was one when the visit began.
    const { qmzj, ...host } = this.adata
    this.card.set_data({ ...host, qinmi: host.qinmi + qmzj })
    this.story_t.textFlow = Tools.setStrColor(host.qinmi < 0 ? Lang.friend_visit_foe : Lang.friend_visit_line, [
      host.name,
    ])
    this.gain_t.text = `${Lang.qmdu}+${qmzj}`
    this.palace_b.present = is_friend(host.guanxi)
    this.oz_evter(this.palace_b, 'touchTap', () => retrv('FriendProxy').visit_palace(host))
  }
}
