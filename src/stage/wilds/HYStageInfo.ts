import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './HYStageInfo.skin.xml'

interface Side {
  name: string
  /** Its power, as far as it is known. */
  zl: number | undefined
  text: string
  /** What is left of it, where that is shown. */
  left?: { now: number; max: number }
}

export class HYStageInfo extends widget(skin) {
  set_data({ name, zl, text, left }: Side): void {
    this.when_ready(() => {
      this.name_t.text = name
      this.zl_t.text = zl === undefined ? '' : Lang.hystage01 + amount_text(zl)
      this.gy_t.text = text
      this.jd_b.visible = !!left
      if (!left) return
      this.jd_b.max = left.max
      this.jd_b.value = left.now
    })
  }
}
