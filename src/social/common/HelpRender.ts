import type { FriendEntry } from '#core/names/messages/social'
import { FriendItemRender } from './FriendItemRender'
import type { RowButton } from './PlayerRowRender'

/** A friend with one thing to do for her, or with her. */
export class HelpRender extends FriendItemRender<FriendEntry & { button: RowButton }> {
  static override readonly S_NAME: string = 'HelpRender'

  protected override offers({ button }: { button: RowButton }) {
    return { buttons: [button] }
  }
}
