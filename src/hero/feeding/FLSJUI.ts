/*
 * Shows one fed line as a picture with its level, and opens its popups: one button feeds it, the
 * picture explains it. Until set_show has brought a line, taps do nothing.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { WATCH } from '#hero/state/gear/fed_lines'
import { widget } from '#ui/base/view'
import skin from './FLSJUI.skin.xml'
import { type FlLine, fl_picture } from './fl_line'

/** One of the two lines beside a hero's equipment. Its picture tells what it does. */
export class FLSJUI extends widget(skin) {
  private line: FlLine | undefined

  override pre_init(): void {
    this.oz_evter(this.up_b, 'touchTap', () => this.line && Tools.pop_view('FLSJAlert', this.line))
    this.oz_evter(this.icon_b, 'touchTap', () => {
      if (this.line) Tools.pop_view(this.line.type === WATCH ? 'FLSXAlert' : 'FLEFAlert', this.line)
    })
  }

  set_show(line: FlLine): void {
    this.line = line
    // The line is stored at once, but the labels wait, since set_show may be called before the
    // skin's parts exist.
    this.when_ready(() => {
      this.icon_p.source = fl_picture(line.type)
      this.lv_t.text = `${Lang.fl17[line.type - 1]}：${line.level}${Lang.ji}`
    })
  }
}
