import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './ConditionRender.skin.xml'

export interface Condition {
  text: string
  met: boolean
}

/** Something that is asked for, and whether it is met. */
export class ConditionRender extends row(skin)<Condition> {
  override oz_dataChanged(): void {
    const { text = '', met = false } = this.data ?? {}
    this.met_p.source = met ? 'check_png' : 'lock_png'
    this.text_t.text = text
    this.text_t.textColor = met ? colors.ink : colors.red
  }
}
