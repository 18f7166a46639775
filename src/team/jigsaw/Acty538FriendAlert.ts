/*
 * Lists other players with a button on each row that visits their loot. The event comes from the
 * data the alert was opened with, so the same class serves different events.
 */
import { retrv } from '#core/facade/proxies'
import type { FriendEntry } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import type { RowButton } from '#social/common/PlayerRowRender'
import { ExplorersAlert } from '../common/ExplorersAlert'

/** Whose fragments or materials she wants to see. */
export class Acty538FriendAlert extends ExplorersAlert<{ act_id: number }> {
  static override readonly S_NAME = 'Acty538FriendAlert'

  protected get act_id(): number {
    return this.adata.act_id
  }

  protected visit(player: FriendEntry): RowButton {
    return { label: Lang.explorer_visit, action: () => retrv('Acty533Proxy').visit_loot(this.act_id, player) }
  }
}
