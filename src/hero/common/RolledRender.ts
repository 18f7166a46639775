import type { Color } from '#engine/text/look'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './RolledRender.skin.xml'

/** A rolled attribute; its colour says how good the roll is. */
export interface Rolled {
  name: string
  value: string
  color?: Color
}

export class RolledRender extends row(skin)<Rolled> {
  override oz_dataChanged(): void {
    const { name = '', value = '', color = colors.ink } = this.data ?? {}
    this.name_t.text = name
    this.value_t.text = value
    this.value_t.textColor = color
  }
}
