import type { Cell } from '#core/tables/rows/cells'
import type { Picture } from '#engine/pictures/Picture'
import type { Label } from '#engine/text/Label'
import { BasicRender } from '#ui/base/BasicRender'
import { Changes } from '#ui/buttons/Changes'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'

/** One of several pages to choose from. */
export interface TabData {
  txt: Cell
  /** Tells it from the others, also when they change. */
  type?: Cell
  ts?: unknown
  grey?: unknown
  width?: number
  size?: number
  [key: string]: unknown
}

const CORNER = { right: -6, top: -9 }

/** A tab in one of the theme's skins for tabs. */
export class TabRender extends BasicRender<TabData> {
  declare face_p?: Picture
  declare label_t?: Label

  private readonly changes = new Changes()

  override oz_dataChanged(): void {
    const { width, size, ts, grey } = this.data ?? {}
    this.changes.undo()
    this.changes.set(this, { minWidth: width })
    if (this.label_t) this.changes.set(this.label_t, { size })
    set_tishi(this, ts, CORNER)
    oz_grayfy(this, !grey)
  }
}
