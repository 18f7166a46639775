import { sum } from '#core/growth/cost'
import { Lang } from '#core/tables/Lang'
import { left } from '#core/tools/wares'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { exchange_shown, name_of, thing_of, type Ware } from './exchange'
import skin from './WareRender.skin.xml'
import { limit_text } from './words'

/** Longer names are written smaller. */
const ROOMY = 7

/** The card of a ware with one price. A subclass says in `look` what its records mean. */
export class WareRender<T = Ware> extends row(skin)<T> {
  readonly columns = 3

  /** Reads the record alone, not the row. */
  look(record: T): Ware {
    return record as Ware
  }

  override init_render(): void {
    this.oz_evter(this.buy_b, 'touchTap', () => exchange_shown(this))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const ware = this.look(this.data)
    const { locked, flag } = ware
    const name = name_of(ware)
    const sold_out = !left(ware)
    const why_locked = !sold_out && locked
    const line = why_locked || limit_text(ware)
    this.currentState = line ? '' : 'endless'
    this.body_g.alpha = sold_out ? 0.6 : 1
    this.name_t.text = name
    this.name_t.size = name.length > ROOMY ? 18 : 22
    this.limit_t.text = line
    this.limit_t.textColor = why_locked ? colors.red : colors.softInk
    this.cell.data = { ...thing_of(ware), chicun: 106 }
    this.flag.set_data(sold_out ? '' : flag)
    this.buy_b.set_price(sold_out ? Lang.ware_sold_out : (ware.tag ?? sum(ware.cost)[0] ?? Lang.p0023))
    this.buy_b.dimmed = sold_out || !!locked
  }
}
