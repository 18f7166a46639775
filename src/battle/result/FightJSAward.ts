/*
 * Lays the awards out as cells in centred rows of five, and lets them fade in one by one. The list
 * is filled when the view is built, and `steps` then looks up the cells that it has made.
 */
import type { Award } from '#core/names/messages/fields'
import { List } from '#engine/kit/List'
import { CentredRows } from '#ui/alerts/CentredRows'
import { BasicUI } from '#ui/base/BasicUI'
import { cells_of } from '#ui/cells/AwardsUI'
import { GenTipRender } from '#ui/cells/GenTipRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { arrive, FADE, type Step } from './Reveal'

const COLUMNS = 5
const EDGE = 104
const GAP = 10
/** ms for all cells together, at most. */
const LONGEST = 1600

/** Awards in rows. A tap on one opens its tip, and is no tap on the result. */
export class FightJSAward extends BasicUI<readonly Award[]> {
  static override readonly S_NAME: string = 'FightJSAward'

  private readonly list = new List<ItemCellData>()

  override pre_init(): void {
    const { list } = this
    list.renderer = GenTipRender
    list.layout = new CentredRows(COLUMNS, EDGE, GAP)
    list.horizontalCenter = 0
    this.addChild(list)
    list.data = cells_of(this.adata).map((thing) => ({ ...thing, chicun: EDGE }))
    // Stopped here, as the sheet around it would otherwise take the tap as a wish to finish the
    // reveal.
    this.oz_evter(list, 'touchTap', (tap) => tap.stop())
  }

  steps(): Step[] {
    // Many awards come faster: 32 of them get at most 50 ms each. With none the quotient is
    // Infinity, FADE is taken, and no step follows.
    const apart = Math.min(FADE, LONGEST / this.adata.length)
    // A place for which the list has no cell is passed over.
    const cells = this.adata.flatMap((_, place) => this.list.element(place) ?? [])
    return cells.map((cell) => arrive(this, cell, { alpha: 0 }, apart))
  }
}
