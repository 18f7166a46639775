import { widget } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import skin from './FlagUI.skin.xml'

/** A word over a corner, such as a discount. Without one it is not there. */
export class FlagUI extends widget(skin) {
  set_data(word: string | undefined): void {
    this.present = !!word
    this.when_ready(() => write_line(this.flag_t, word))
  }
}
