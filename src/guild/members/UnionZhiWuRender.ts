/*
 * Draws one office of the list and, on a tap, calls the `give` that came with its row.
 */
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { MEMBER, office_name } from '../state/offices'
import skin from './UnionZhiWuRender.skin.xml'

export interface OfficeRow {
  office: number
  taken: number
  all: number
  /** Nothing where it cannot be given. */
  give: (() => void) | undefined
}

export class UnionZhiWuRender extends row(skin)<OfficeRow> {
  override init_render(): void {
    // Reads `data` at the tap, so the one listener serves whatever row is shown by then.
    this.oz_evter(this.give_b, 'touchTap', () => this.data?.give?.())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { office, taken, all, give } = this.data
    this.name_t.text = office_name(office)
    this.count_t.text = `${taken}/${all}`
    this.count_t.textColor = taken < all || office === MEMBER ? colors.jade : colors.red
    this.give_b.visible = !!give
  }
}
