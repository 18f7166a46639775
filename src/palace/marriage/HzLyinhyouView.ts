/*
 * Lists the friends held by FriendProxy and, when one is picked, opens HeiShiShangJiaView for that
 * friend. SuitorRender decides which entries get a button, while the view fills the inherited
 * paged list at opening and again on an UPDATE_FRIEND notice.
 */
import { retrv } from '#core/facade/proxies'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { FriendItemRender } from '#social/common/FriendItemRender'
import { friend_list } from '#social/state/friends'
import { FriendListAlert } from './FriendListAlert'

class SuitorRender extends FriendItemRender {
  protected override offers({ user_id, name, is_sanction }: FriendEntry) {
    // An entry that passes this check gets no button and so cannot be picked.
    if (Tools.check_is_zskf(user_id)) return {}
    const action = (): void => {
      // A sanctioned friend keeps a dimmed button, so the tap itself has to be ignored here too.
      if (is_sanction) return
      Tools.fresh_view({ uid: Number(user_id), name }, 'HeiShiShangJiaView')
      Tools.close_pop('HzLyinhyouView')
    }
    return { buttons: [{ label: Lang.match_pick, action, dimmed: Boolean(is_sanction) }] }
  }
}

/** The one friend to whom a proposal is made. */
export class HzLyinhyouView extends FriendListAlert<undefined> {
  static override readonly S_NAME = 'HzLyinhyouView'

  override init_view_by_type(): void {
    // Looked up once: later refreshes redraw this same list object.
    const friends = retrv('FriendProxy').lists[friend_list.friends]
    const fresh_list = () => this.paged.set_data(friends)
    this.dress(Lang.hzs105, Lang.hy016)
    this.paged.list.renderer = SuitorRender
    this.oz_mediator(on_notices({ [OZ_NOTICE.UPDATE_FRIEND]: fresh_list }))
    fresh_list()
  }
}
