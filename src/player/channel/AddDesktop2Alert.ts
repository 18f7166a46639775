import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { AddDesktopAlert } from '#ui/channel/AddDesktopAlert'

/** Here the host puts the game on the desktop, and says when it has. */
export class AddDesktop2Alert extends AddDesktopAlert {
  static override readonly S_NAME = 'AddDesktop2Alert'

  private added = false

  override fresh_cview(added?: boolean): void {
    this.added ||= added === true
    this.count_down()
  }

  protected override claim(): void {
    if (this.added) super.claim()
    else Tools.ts_share_game('addtable')
  }

  protected override count_down(): void {
    this.lq_b.label = this.added ? Lang.desktop_button : Lang.desktop_title
    this.tip_t.present = false
  }
}
