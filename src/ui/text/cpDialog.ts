import { widget } from '#ui/base/view'
import skin from './cpDialog.skin.xml'

const STAY = 3000
const LEFT = 1

/** What somebody on a map says. It goes by itself. */
export class cpDialog extends widget(skin)<{ text: string; dir?: number }> {
  override pre_init(): void {
    const { text, dir } = this.adata
    this.text_t.text = text
    // The picture's own tail is at the left.
    this.bubble_p.scaleX = dir === LEFT ? 1 : -1
    this.oz_time(this.remove_self, this, STAY)
  }
}
