/*
 * Draws one exchange ware as a wide row. `look` turns the list's record into a `Ware`, from which
 * the name, costs, limit line and button are filled. A tap hands the row on to `exchange_shown`,
 * which reads the record through the same `look`.
 */
import { sum } from '#core/growth/cost'
import { Lang } from '#core/tables/Lang'
import { left, most } from '#core/tools/wares'
import { row } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import { CostRender } from './CostRender'
import { exchange_shown, name_of, thing_of, type Ware } from './exchange'
import skin from './SwapRender.skin.xml'
import { limit_text } from './words'

/**
 * Being sold out is tested first, so it wins over a lock. A locked ware keeps the plain exchange
 * word even where `most` gives 0.
 */
function button_text(ware: Ware): string {
  if (!left(ware)) return Lang.ware_sold_out
  return ware.locked || most(ware) ? Lang.ware_exchange : Lang.equip_exchange01
}

/** The wide row of a ware with up to four costs. A subclass says in `look` what its records mean. */
export class SwapRender<T = Ware> extends row(skin)<T> {
  readonly columns = 1

  /** Reads the record alone, not the row. */
  look(record: T): Ware {
    return record as Ware
  }

  override init_render(): void {
    this.costs.renderer = CostRender
    // The row is passed, not a record, so a tap acts on what the row holds at that moment.
    this.oz_evter(this.buy_b, 'touchTap', () => exchange_shown(this))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const ware = this.look(this.data)
    const { locked } = ware
    for (const part of [this.cell, this.body_g]) part.alpha = left(ware) ? 1 : 0.6
    this.cell.data = { ...thing_of(ware), chicun: 106 }
    this.name_t.text = name_of(ware)
    this.costs.data = sum(ware.cost)
    // The reason for a lock takes the place of the limit, and the colour below follows the same
    // choice.
    write_line(this.limit_t, locked || limit_text(ware))
    this.limit_t.textColor = locked ? colors.red : colors.softInk
    this.buy_b.label = button_text(ware)
    this.buy_b.dimmed = !most(ware)
  }
}
