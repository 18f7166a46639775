import { platform_line } from '#core/config/options'
import { widget } from '#ui/base/view'
import skin from './TopTipUI.skin.xml'

/** The platform's own line at the top of the screen. */
export class TopTipUI extends widget(skin) {
  override pre_init(): void {
    this.text_t.text = platform_line()
  }
}
