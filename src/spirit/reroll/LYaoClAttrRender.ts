import type { GrowthEntry } from '#spirit/state/rerolling'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './LYaoClAttrRender.skin.xml'

/** From each of these on a value has the next colour. */
const BANDS = [40, 70, 91, 100]
const INKS = [colors.softInk, colors.quality2, colors.quality3, colors.quality4, colors.quality6]
const TOP = 100

/** How good a growth value is for its kind. */
export class LYaoClAttrRender extends row(skin)<GrowthEntry> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { txt, value, per, lock } = this.data
    const textColor = INKS[BANDS.filter((from) => per >= from).length] ?? colors.ink
    this.name_t.text = txt
    this.value_t.text = per === TOP ? 'MAX' : String(value)
    this.value_t.textColor = textColor
    this.bar.value = per
    this.lock_p.visible = lock
  }
}
