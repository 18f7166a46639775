/*
 * Draws one entry of the bar from its data, where being locked wins over being lit and also holds
 * back the red dot.
 */
import { OZ_MATRIX } from '#core/names/matrices'
import { row } from '#ui/base/view'
import { is_locked, type Way } from '#ui/base/ways'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './DockRender.skin.xml'

export interface DockEntry extends Way {
  art: string
  name: string
  /** The player is there, or near. */
  lit: boolean
  here: boolean
  ts: unknown
}

const CORNER = { right: 6, top: -6 }

export class DockRender extends row(skin)<DockEntry> {
  override init_render(): void {
    this.scalefy(this)
  }

  override oz_dataChanged(): void {
    const { lit, ts } = this.data ?? {}
    // A row without data counts as not locked, so it falls back to the plain state.
    const locked = !!this.data && is_locked(this.data)
    this.currentState = locked ? 'locked' : lit ? 'lit' : ''
    oz_grayfy(this.art_p, !locked, OZ_MATRIX.GRAY3)
    set_tishi(this, ts && !locked, CORNER)
  }
}
