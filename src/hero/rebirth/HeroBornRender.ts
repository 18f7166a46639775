import type { Cost } from '#core/growth/cost'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import skin from './HeroBornRender.skin.xml'

/** Something to reset or to transfer. */
export interface Option {
  type: number
  title: string
  text?: string
  cost: Cost
  /** Why it cannot be ticked. */
  ts: string
  select: boolean
}

const HALF = 318
const WHOLE = 648

/** A row to tick, with its price. One with a description takes the whole width. */
export class HeroBornRender extends row(skin)<Option> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { title, text, cost, ts, select } = this.data
    const [price] = cost
    this.width = text ? WHOLE : HALF
    this.face_p.source = select ? 'row-on_png' : 'row_png'
    this.tick_p.source = select ? 'tick-on_png' : 'tick_png'
    this.tick_p.alpha = ts ? 0.35 : 1
    this.title_t.text = title
    this.title_t.textColor = ts ? colors.softInk : colors.ink
    write_line(this.desc_t, text)
    this.price_g.visible = !!price
    if (!price) return
    this.item_p.source = Tools.get_item_res(price.type, price.id)
    this.cost_t.text = `×${amount_text(price.num)}`
  }
}
