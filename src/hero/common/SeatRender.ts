import type { Color } from '#engine/text/look'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './SeatRender.skin.xml'

/** A rolled attribute; its colour says how good the roll is. */
export interface Seat {
  name: string
  value?: string
  color?: Color
  /** What it may become, or why there is none yet. */
  note: string
  /** Without a value it cannot be locked. */
  locked?: boolean
}

const UNLOCKED = 0.25

export class SeatRender extends row(skin)<Seat> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { name, value = '', color = colors.ink, note, locked } = this.data
    this.name_t.text = name
    this.value_t.text = value
    this.value_t.textColor = color
    this.value_t.right = locked === undefined ? 18 : 62
    this.range_t.text = note
    this.lock_p.visible = locked !== undefined
    this.lock_p.alpha = locked ? 1 : UNLOCKED
  }
}
