/*
 * Draws one supporter of the stage popup's list, and pales those whose log says that they have
 * helped.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { SupporterCell } from '../state/progress/Supporters'
import skin from './SupporterRender.skin.xml'

const SHORT = 1e4

export class SupporterRender extends row(skin)<SupporterCell> {
  override oz_dataChanged(): void {
    // Without data the row keeps what it last drew.
    if (!this.data) return
    const { hero, zhanli, gx, log, select } = this.data
    this.head.data = { mid: hero.mid, quality: hero.quality, use_skin: hero.use_skin, not_my_hero: true, chicun: 92 }
    this.face_p.source = select ? 'row-on_png' : 'row_png'
    this.chosen_p.visible = select
    this.power_t.text = `${Lang.fb046} ${amount_text(zhanli, SHORT)}`
    // Having helped goes before the tie, and an empty gx falls back to the stranger's label.
    this.tie_t.text = log ? Lang.fb_helped : gx || Lang.fb_stranger
    this.alpha = log ? 0.55 : 1
  }
}
