/*
 * Draws one hand as a picture and a name; chosen changes the background and beaten fades the
 * picture, so choosing and showing a result can share the row.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import skin from './HandRender.skin.xml'

const BEATEN = 0.5

/** One of the three hands. */
export class HandRender extends row(skin)<{ hand: number; chosen?: boolean; beaten?: boolean }> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { hand, chosen, beaten } = this.data
    this.face_p.source = chosen ? 'row-on_png' : 'row_png'
    this.hand_p.source = `caiquan${hand}_png`
    // Set in both cases, since a row used again would otherwise stay faded.
    this.hand_p.alpha = beaten ? BEATEN : 1
    this.name_t.text = Lang.ltuzl06[hand] ?? ''
  }
}
