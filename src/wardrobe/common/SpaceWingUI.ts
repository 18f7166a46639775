import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './SpaceWingUI.skin.xml'

export interface WingLook {
  /** Its picture. */
  show: string
  name: string
  /** What it takes, such as a level. */
  desc: string
  /** She has come so far. */
  reached: boolean
  /** She shows it now. */
  on?: boolean
}

/** One look of wings or feathers. */
export class SpaceWingUI extends row(skin)<WingLook> {
  override oz_dataChanged(): void {
    const { show = '', desc = '', reached = false, on = false } = this.data ?? {}
    this.face_p.source = on ? 'row-on_png' : 'row_png'
    this.wing_p.source = show
    this.level_t.text = reached ? Lang.h0220 : desc
    this.on_p.visible = on
    oz_grayfy(this.wing_p, reached)
  }
}
