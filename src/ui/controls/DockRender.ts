import { row } from '#ui/base/view'
import type { Way } from '#ui/base/ways'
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
    this.currentState = lit ? 'lit' : ''
    set_tishi(this, ts, CORNER)
  }
}
