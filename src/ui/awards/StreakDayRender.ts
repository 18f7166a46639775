/*
 * Draws one day of a `StreakAlert` as a cell and a caption. A tap changes nothing here: it calls
 * the record's `choose`, whereupon the alert stores the place and gives its list new records, from
 * which the rows are drawn again.
 */
import { claim_of } from '#core/tools/claims'
import { row } from '#ui/base/view'
import { cells_of } from '#ui/cells/AwardsUI'
import { colors } from '#ui/theme/colors'
import type { Claimable } from './ClaimRender'
import skin from './StreakDayRender.skin.xml'

type StreakDay = Claimable & { chosen: boolean; choose(): void }

/** One day of several, with the first thing that it gives. */
export class StreakDayRender extends row(skin)<StreakDay> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data?.choose())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { award, done, text, chosen } = this.data
    // The spread comes first, so that size, claimed mark and dot win over fields of the same name.
    // A day without awards spreads `undefined`, which adds nothing.
    this.cell.data = { ...cells_of(award)[0], chicun: 76, has_get: done, tishi: claim_of(this.data) === 'ready' }
    this.cell.selected = chosen
    this.day_t.textFlow = text
    this.day_t.textColor = chosen ? colors.red : colors.softInk
    this.day_t.bold = chosen
  }
}
