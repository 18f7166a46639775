import { AttrTools } from '#core/battle/AttrTools'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { colors } from '#ui/theme/colors'
import { amount_text } from './amounts'
import skin from './GNumRender.skin.xml'
import type { ItemCellData } from './ItemCellData'

/** Edge of an icon that names none, and the space below it. */
const EDGE = 120
const GAP = 8
/** A name breaks when it is this much wider than the icon. */
const OVERHANG = 24
/** From here on counts have word units. */
const SHORT = 1e5

/** Is what the player has less than what it takes? Its colour says so unless the record names one. */
export const owned_colour = ({ has, num, txt_cor1, di_cor }: ItemCellData): NonNullable<ItemCellData['di_cor']> =>
  txt_cor1 ?? (Number(has) < Number(num) ? colors.red : (di_cor ?? colors.ink))

/** The icon of a thing with a line below: how many, owned of needed, or its name. */
export class GNumRender extends row(skin)<ItemCellData> {
  override oz_dataChanged(): void {
    const record = this.data ?? {}
    const { scale = 1, width, height, di_cor = colors.ink, di_size = 24, no_bold, chicun = EDGE, top } = record
    this.item.data = record
    this.scaleX = scale
    this.scaleY = scale
    this.width = width
    this.height = height
    const look = { textColor: di_cor, size: di_size, bold: !no_bold, top: top ?? chicun + GAP }
    const maxWidth = record.show_str ? (width ?? chicun + OVERHANG) : Number.NaN
    Object.assign(this.name_t, look, { maxWidth, textFlow: this.line(record) })
    // A count may be longer than its cell is wide: it stays off the neighbours, and whole at an edge.
    if (!record.show_str && !record.namedi_flow && width)
      this.name_t.size = di_size * Math.min(1, width / this.name_t.textWidth)
    oz_grayfy(this, !record.grayfy)
  }

  /** What stands below the icon. */
  protected line(record: ItemCellData): TextRun[] | string {
    const { type = 0, id = 0, num, has, namedi_flow, show_str, str } = record
    if (namedi_flow) return namedi_flow
    if (show_str) return String(str ?? Tools.get_item_info(type, id)?.name ?? '')
    if (!num) return ''
    if (Number(type) === itemtype.HERO) return Tools.get_item_name(type, id)
    const write = (amount: unknown) =>
      record.yuet === 2 ? AttrTools.readable(AttrTools.num2str(Number(amount) || 0)) : amount_text(amount, SHORT)
    const count = write(num)
    if (has === undefined) return Number(num) > 0 ? `×${count}` : count
    const needed = { bold: false, textColor: record.di_cor ?? colors.softInk }
    return [
      { text: write(has), style: { textColor: owned_colour(record) } },
      { text: ` / ${count}`, style: needed },
    ]
  }
}
