/*
 * Draws one exchange of two things for an award and sends it on a tap. A single function finds the
 * reason against it, and both the dimming and the tap ask it, so the button's look and its answer
 * follow the same rule.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, lacking } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import skin from './PackJXRender.skin.xml'

/**
 * PackJXScreen adds locked to the table row: the reason as text, or empty when the hero is owned.
 */
type Doubling = Row<'EQUIP_DOUBLE'> & { locked: string }

const CELL = 100
/** Counts have word units from here on. */
const SHORT = 1e4

/**
 * The first reason wins: the hero, then the stock, then the VIP level. An empty string means that
 * nothing stands against it.
 */
function refusal({ locked, cost, vip }: Doubling): string {
  if (locked) return locked
  if (lacking(Tools.get_award(cost))) return Lang.packjx6
  return vip > retrv('GameProxy').user_vip ? Lang.packjx7 : ''
}

/** Two things for a third, so many times as luck has it. */
export class PackJXRender extends row(skin)<Doubling> {
  override init_render(): void {
    this.oz_evter(this.double_b, 'touchTap', this.exchange)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { cost, award, vip } = this.data
    const [first, second] = Tools.get_award(cost)
    // A cost of fewer than two parts leaves the row as it was.
    if (!first || !second) return
    for (const [part, cell, label] of [
      [first, this.first, this.first_t],
      [second, this.second, this.second_t],
    ] as const) {
      cell.data = { ...part, chicun: CELL, no_num: true }
      // The first part shows stock and need, as 3/5, and the second its need alone. Red marks a
      // shortage in either.
      label.text = (part === first ? [in_stock(part), part.num] : [part.num])
        .map((num) => amount_text(num, SHORT))
        .join('/')
      label.textColor = in_stock(part) < part.num ? colors.red : colors.ink
    }
    this.award.data = { ...Tools.get_award(award)[0], chicun: CELL }
    this.times_t.text = `×?${Lang.acty102_19}`
    write_line(this.vip_t, vip ? Tools.format(Lang.shuang006, vip) : '')
    this.double_b.dimmed = !!refusal(this.data)
  }

  private exchange(): void {
    if (!this.data) return
    // Asked again at the tap, as stock or level may have changed since the row was drawn.
    const why = refusal(this.data)
    if (why) Tools.float(why)
    else Tools.cs_data({ t: OZ_NETS.CS_ITEM_DOUBLE, id: this.data.id })
  }
}
