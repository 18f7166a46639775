/*
 * Lists the gifts of the table FRIENDGIFT for one player, under a card with the state of the
 * friendship. It listens for changed item numbers and then redraws both card and list.
 */
import type { Mediator } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { popup } from '#ui/base/view'
import skin from './FriendGiftView.skin.xml'
import { SongliRender } from './SongliRender'

/** The gifts that she can buy and send to one player. */
export class FriendGiftView extends popup(skin)<FriendEntry> implements Mediator {
  static override readonly oz_support = () => ['api.QINMI', 'api.FRIENDGIFT', `data.${OZ_NETS.CS_FRIEND_BUY_LOG}`]

  override init_view_by_type(): void {
    this.list.renderer = SongliRender
    this.oz_mediator(this)
    this.fresh_cview()
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.ITEM_NUM_CHANGED]
  }

  handleNotification(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const to_id = this.adata.user_id
    // The proxy's entry is preferred, as adata keeps the values from the opening; adata serves for
    // a player who is not among the friends.
    this.card.set_data(retrv('FriendProxy').get_friend(to_id) ?? this.adata)
    // Each row gets its own copy with the receiver's id, so the table itself is not changed.
    this.list.data = ApiTool.getAPI('FRIENDGIFT').map((gift) => ({ ...gift, to_id }))
  }
}
