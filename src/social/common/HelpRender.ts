import type { FriendEntry } from '#core/names/messages/social'
import { FriendItemRender } from './FriendItemRender'
import type { PlayerRow, RowButton } from './PlayerRowRender'

export interface Helper extends FriendEntry {
  button: RowButton
  /** Of a guild mate: the list of members does not say how close the two are. */
  office?: string
}

/** A friend or guild mate with one thing to do for her, or with her. */
export class HelpRender extends FriendItemRender<Helper> {
  static override readonly S_NAME: string = 'HelpRender'

  protected override offers({ button }: Helper) {
    return { buttons: [button] }
  }

  protected override look(entry: Helper): PlayerRow {
    const row = super.look(entry)
    return entry.office ? { line: entry.office, head: row.head, ...this.offers(entry) } : row
  }
}
