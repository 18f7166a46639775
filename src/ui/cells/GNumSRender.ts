/*
 * Writes the count line below an icon as a bare number, as needed before owned, or as owned before
 * needed, chosen by the record's `gnumtype`. Large amounts become links that carry their full
 * value, and a tap on one hands it to `show_damage`.
 */
import { gnumtype } from '#core/names/items'
import type { LinkEvent } from '#engine/text/LinkEvent'
import type { TextRun } from '#engine/text/look'
import { show_damage } from '#ui/text/show_damage'
import { colors } from '#ui/theme/colors'
import { amount_text } from './amounts'
import { GNumRender, owned_colour } from './GNumRender'
import type { ItemCellData } from './ItemCellData'

/** From here on a number is written short and underlined, and a tap tells it in full. */
const LARGE = 1e4

/**
 * Missing, unreadable and negative amounts all count as 0, so a line without `num` still reads as
 * a number, where the base would leave it empty.
 */
const number = (amount: unknown): number => Math.max(0, Number(amount) || 0)

function run(amount: unknown, style: TextRun['style']): TextRun {
  const value = number(amount)
  // 9999 stays plain; 10000 gets `event:10000`. The caller's style is spread last, so `underline:
  // false` removes the line but keeps the link.
  const large = value >= LARGE && { underline: true, href: `event:${value}` }
  return { text: amount_text(value, LARGE), style: { ...large, ...style } }
}

/** Like its base, with three ways to write counts. */
export class GNumSRender extends GNumRender {
  static override readonly S_NAME: string = 'GNumSRender'

  override init_render(): void {
    this.oz_evter(this.name_t, 'link', this.tell_all)
  }

  protected override line(record: ItemCellData): TextRun[] | string {
    const { has = 0, num, namedi_flow, show_str, txt_cor1, di_cor } = record
    if (namedi_flow || show_str) return super.line(record)
    if (record.gnumtype === gnumtype.pure_number) return [{ text: 'x' }, run(num, {})]
    const quiet = { bold: false, textColor: di_cor ?? colors.softInk }
    const slash = { text: ' / ', style: quiet }
    if (record.gnumtype === gnumtype.single)
      return [run(num, { underline: false, ...(txt_cor1 && { textColor: txt_cor1 }) }), slash, run(has, quiet)]
    return [run(has, { textColor: owned_colour(record) }), slash, run(num, quiet)]
  }

  private tell_all(link: LinkEvent): void {
    link.stop()
    show_damage(this.name_t, Number(link.text))
  }
}
