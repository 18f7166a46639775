import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { face_of, server_line } from '../state/face'
import { FriendItemRender } from './FriendItemRender'
import type { PlayerRow } from './PlayerRowRender'

/** With the label `hy063` the button leads to her villa. */
type Stranger = FriendEntry & { btn_res?: string }

/** A player who was found or recommended, with her server. */
export class FriendTuijianRender extends FriendItemRender<Stranger> {
  static override readonly S_NAME = 'FriendTuijianRender'

  protected override look(entry: Stranger): PlayerRow {
    const shown = { ...super.look(entry), line: server_line(face_of(entry)) }
    if (entry.btn_res !== Lang.hy063) return { ...shown, done: shown.buttons?.length ? '' : Lang.hy047[0] }
    return { ...shown, buttons: [{ label: Lang.hy063, action: { t: OZ_NETS.CS_BY_OTHER, other_id: entry.user_id } }] }
  }
}
