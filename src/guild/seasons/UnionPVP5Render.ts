/*
 * Draws one seat from its data: a lock, a head and a multiplier. A tap looks at the same data.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Rival } from '#pvp/state/rivals'
import { row } from '#ui/base/view'
import skin from './UnionPVP5Render.skin.xml'

export interface Seat {
  captive?: Rival | undefined
  /** She has to awaken the event's hero further first. */
  locked: boolean
}

export class UnionPVP5Render extends row(skin)<Seat> {
  override init_render(): void {
    // The data is read at the tap, so one listener serves whatever the row holds by then. The lock
    // is asked first, and a free, unlocked seat does nothing.
    this.oz_evter(this, 'touchTap', () => {
      if (this.data?.locked) Tools.float(Lang.uniontrail228)
      else if (this.data?.captive) Tools.pop_view('UnionPVP5LHYLAlert')
    })
  }

  override oz_dataChanged(): void {
    const { captive, locked = false } = this.data ?? {}
    this.lock_p.visible = locked
    this.tx_ui.visible = !!captive
    this.tx_ui.show(captive ? { avatar: captive.avatar } : {})
    // A multiplier appears only above one: level 1 leaves the text empty, level 3 gives ×3.
    this.bs_t.text = captive && captive.bx_level > 1 ? `×${captive.bx_level}` : ''
  }
}
