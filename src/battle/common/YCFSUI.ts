/*
 * Shows a costume effect's paper and its text from the `TXNAME` table once the skin is ready; size
 * 2 picks the skin's `small` state, and an id without a row leaves the text empty.
 */
import { widget } from '#ui/base/view'
import { row_in } from './names'
import skin from './YCFSUI.skin.xml'

const SMALL = 2

/** The badge of a costume effect. */
export class YCFSUI extends widget(skin) {
  set_ycfs(id: number, size = 1): void {
    this.when_ready(() => {
      this.currentState = size === SMALL ? 'small' : ''
      this.qpao_bg.set_data(id)
      this.qpdesc_t.text = row_in('TXNAME', { id })?.txt ?? ''
    })
  }
}
