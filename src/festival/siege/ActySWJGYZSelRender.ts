import type { EventAlly } from '#core/names/messages/festival'
import type { FriendEntry } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { HelpRender } from '#social/common/HelpRender'
import type { PlayerRow, RowButton } from '#social/common/PlayerRowRender'
import { amount_text } from '#ui/cells/amounts'

/** A friend who can fight beside her: how strong she is, in place of how close they are. */
export class ActySWJGYZSelRender extends HelpRender {
  static override readonly S_NAME = 'ActySWJGYZSelRender'

  protected override look(entry: FriendEntry & { button: RowButton }): PlayerRow {
    const { zhanli, awake_star } = entry as unknown as EventAlly
    const { number: _, ...row } = super.look(entry)
    return { ...row, line: Tools.format(Lang.siege_ally, amount_text(zhanli, 1e4), awake_star) }
  }
}
