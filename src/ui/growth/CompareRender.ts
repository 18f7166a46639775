/*
 * Draws one row of a comparison from its record: a name, the value now and, if there is one, the
 * value after.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './CompareRender.skin.xml'

export interface CompareLine {
  name: string
  now: number
  next?: number | undefined
  /** Behind each value, such as "%". */
  unit?: string
}

/** A value, and what it becomes. */
export class CompareRender extends row(skin)<CompareLine> {
  override oz_dataChanged(): void {
    const { name = '', now = 0, next, unit = '' } = this.data ?? {}
    const write = (value: number): string => `${AttrTools.attrshow(name, value)}${unit}`
    // Tested against undefined, not for truth, so a next value of 0 is still shown as one.
    this.currentState = next === undefined ? 'alone' : ''
    this.name_t.text = name
    this.now_t.text = write(now)
    this.next_t.text = next === undefined ? '' : write(next)
    // Only a rise is green; 3410 to 3410 stays in ink, and so does a fall. Both colours are set,
    // so no green remains from earlier data.
    this.next_t.textColor = next !== undefined && next > now ? colors.green : colors.ink
  }
}
