/*
 * Draws one theme of the shop's list with its picture, worth and progress, and opens the theme's
 * popup on a tap.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import skin from './BYThemeRender.skin.xml'
import { collected, is_complete, type Theme } from './themes'

export class BYThemeRender extends row(skin)<Theme> {
  override init_render(): void {
    // Passes on the id only; the popup looks the theme up again.
    this.oz_evter(this, 'touchTap', () => this.data && Tools.pop_view('BYThemeAlert', { id: this.data.id }))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const complete = is_complete(this.data)
    this.theme_p.source = `theme${this.data.id}_jpg`
    this.worth_t.text = `${Lang.furshop12}${amount_text(this.data.worth)}`
    // Counts kinds of pieces, not single ones: with 3 of 4 chairs and the 1 table needed it says
    // 1/2.
    this.count_t.text = `${Lang.furshop06}${collected(this.data)}/${this.data.pieces.length}`
    this.count_t.textColor = complete ? colors.green : colors.red
    oz_grayfy(this.theme_p, complete)
  }
}
