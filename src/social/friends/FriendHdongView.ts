/*
 * Shows one player's card with the actions that suit the list she was opened from. A single table
 * holds, for each button, whether it is offered and what it does; the loop below turns that table
 * into visibility and tap handlers. The entry given to the popup is passed on unchanged to the
 * views, the chat and the requests behind the buttons.
 */
import { Main } from '#core/Main'
import type { FriendEntry } from '#core/names/messages/social'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { popup } from '#ui/base/view'
import { apply_to } from '../common/FriendItemRender'
import { remove_friend } from '../common/remove_friend'
import { friend_list, is_friend } from '../state/friends'
import skin from './FriendHdongView.skin.xml'

/** What she can do with one player of her lists. */
export class FriendHdongView extends popup(skin)<FriendEntry> {
  static override readonly oz_support = () => ['api.QINMI']

  override init_view_by_type(): void {
    const entry = this.adata
    const friend = entry.type === friend_list.friends
    // An in-law who is a friend as well can be removed but not added, and gets neither gift nor
    // remark here, since those two depend on the list and not on the tie.
    const only_in_law = entry.type === friend_list.in_laws && !is_friend(entry.guanxi)
    const options = [
      [this.gift_b, friend, () => Tools.pop_view('FriendGiftView', entry)],
      [this.chat_b, views.has('ChatScreen'), () => chat_with(entry)],
      [this.remark_b, friend, () => Tools.pop_view('FriendBZnamePop', entry)],
      [this.add_b, only_in_law, () => apply_to(entry)],
      [this.remove_b, !only_in_law, () => remove_friend(entry)],
    ] as const
    this.card.set_data(entry)
    for (const [button, offered, run] of options) {
      button.present = offered
      this.oz_evter(button, 'touchTap', () => {
        // Closes first, so that a view opened by the action does not lie over this popup.
        this.close_self()
        run()
      })
    }
  }
}

/**
 * An entry without a server number counts as a player of her own server; a `sid` of 0 would be
 * kept.
 */
function chat_with({ user_id, name, avatar, bubble, title_id, vip, level, sid, guanxi }: FriendEntry): void {
  Tools.open_pri_chat(user_id, {
    user_name: name,
    user_avatar: avatar,
    user_qpao: bubble,
    user_title: title_id,
    user_vip: vip,
    user_lv: level,
    user_ser: sid ?? Main.SER_ID,
    isFriend: is_friend(guanxi),
  })
}
