/*
 * Fills ExplorersAlert for the digs: each player's button goes to that player's board.
 */
import { retrv } from '#core/facade/proxies'
import type { FriendEntry } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import type { RowButton } from '#social/common/PlayerRowRender'
import { ExplorersAlert } from '../common/ExplorersAlert'

/** On whose board she wants to let out a demon. */
export class Acty533FriendAlert extends ExplorersAlert {
  static override readonly S_NAME = 'Acty533FriendAlert'

  protected get act_id(): number {
    // Read from the proxy at each use, so the request for other strangers names the dig that is
    // current then.
    return retrv('Acty533Proxy').act_id
  }

  protected visit(player: FriendEntry): RowButton {
    return { label: Lang.explorer_visit, action: () => retrv('Acty533Proxy').visit_board(player) }
  }
}
