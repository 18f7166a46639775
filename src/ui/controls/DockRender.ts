import { OZ_MATRIX } from '#core/names/matrices'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './DockRender.skin.xml'

export interface DockEntry {
  art: string
  name: string
  /** The player is there. */
  lit: boolean
  /** Nothing is behind it yet. */
  locked: boolean
  ts: unknown
  enter(): void
}

const CORNER = { right: 6, top: -6 }

export class DockRender extends row(skin)<DockEntry> {
  override init_render(): void {
    this.scalefy(this)
  }

  override oz_dataChanged(): void {
    const { lit, locked, ts } = this.data ?? {}
    this.currentState = lit ? 'lit' : ''
    oz_grayfy(this, !locked, OZ_MATRIX.BLACK5)
    set_tishi(this, ts, CORNER)
  }
}
