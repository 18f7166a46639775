import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import type { ItemSpecialInfo } from '#core/tools/items'
import { Tools } from '#core/tools/Tools'
import { colorMatrix } from '#engine/display/colorMatrix'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { row } from '#ui/base/view'
import { Changes } from '#ui/buttons/Changes'
import { painted } from '#ui/buttons/picture_key'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import { amount_text } from './amounts'
import skin from './GeneralRender.skin.xml'
import type { ItemCellData } from './ItemCellData'
import { quality_of, within } from './quality'

/** A picture or a label that is only made when a record wants it. */
interface ExtraUI {
  id: string
  type: 'img' | 'label'
  res?: string
  text?: string | number
  style?: object
}

const NOTHING: ItemSpecialInfo = {}
/** What the skin is drawn for. */
const EDGE = 120
const PICTURE = 101
/** Counts on cells have word units from here on. */
const SHORT = 1e4
const SMALLEST_TEXT = 18
const ALL_OVER = { left: 0, right: 0, top: 0, bottom: 0 }
/** From the right edge to the level, alone and beside a red dot. */
const LEVEL = { right: 8, beside_dot: 23 }
const AROUND = { left: -2, right: -2, top: -2, bottom: -2 }
/** What is taken or locked lies under 62% of ink. */
const VEIL = colorMatrix([0.38, 0, 0, 0, 26, 0, 0.38, 0, 0, 13, 0, 0, 0.38, 0, 24, 0, 0, 0, 1, 0])

/** The record may write something else in place of the number. */
function count_text({ num, no_num, str, no_str }: ItemCellData): string | number {
  if (no_num) return ''
  if (str !== undefined && !no_str) return str
  return num ? amount_text(num, SHORT) : ''
}

/** The icon of a thing: its picture, quality and count, and what else its record asks for. */
export class GeneralRender extends row(skin)<ItemCellData> {
  /** Extra pictures and labels by id. */
  readonly uiarr: Record<string, Picture | Label> = {}

  private readonly changes = new Changes()

  /** Where extra pictures and labels stand. */
  get item_g(): this {
    return this
  }

  /** Its size never follows its parts. */
  override measure(): void {}

  override get selected(): boolean {
    return super.selected
  }

  override set selected(value: boolean) {
    super.selected = value
    if (this.hasSkin) this.draw_ring()
  }

  override oz_dataChanged(): void {
    const record = this.data ?? {}
    this.changes.undo()
    for (const id in this.uiarr) Object.assign(this.uiarr[id] ?? {}, { visible: false })
    this.width = this.height = record.chicun ?? EDGE
    const info = (Number(record.type) === itemtype.ITEM && Tools.get_item_sinfo(record.id ?? 0)) || NOTHING
    this.draw_thing(record, info)
    this.draw_count(record)
    this.draw_marks(record, info)
    this.draw_ring()
    set_tishi(this, record.tishi)
  }

  /** On the first call for an id the widget is made; on every call it takes the picture or text and the style. */
  add_extra_ui({ id, type, res, text, style }: ExtraUI): void {
    const known = this.uiarr[id] ?? (type === 'img' ? new Picture() : styled(new Label(), 'count'))
    const made = this.item_g.addChild(known)
    this.uiarr[id] = made
    Object.assign(made, { visible: true }, type === 'img' ? { source: res } : { text }, style)
  }

  /** Pixels for a unit of the skin. */
  private get unit(): number {
    return (this.data?.chicun ?? EDGE) / EDGE
  }

  private draw_thing(
    { type = '', id = 0, quality, bg, xzsrc, hunpo_res, no_hunpo }: ItemCellData,
    info: ItemSpecialInfo,
  ): void {
    const { item_p, di_p, unit } = this
    const rank = within(quality ?? info.quality ?? quality_of(type, id))
    di_p.source = type === '' ? 'cell-empty_png' : (painted(bg ?? xzsrc) ?? `cell-${rank}_png`)
    item_p.source = type === '' ? '' : (info.rres ?? Tools.get_item_res(type, info.rid ?? id))
    di_p.width = di_p.height = EDGE * unit
    item_p.width = item_p.height = PICTURE * unit
    item_p.x = (EDGE - PICTURE) * 0.5 * unit
    item_p.y = item_p.x + 3 * unit
    const over = painted(hunpo_res) ?? painted(info.hunpores) ?? painted(info.kuangres)
    if (over && !no_hunpo) this.add_extra_ui({ id: 'over', type: 'img', res: over, style: ALL_OVER })
  }

  private draw_count(record: ItemCellData): void {
    const { fnt, txt_cor, label_size } = record
    const { num_t, unit, changes } = this
    num_t.size = Math.max(SMALLEST_TEXT, Math.round(22 * unit))
    if (fnt || txt_cor !== undefined || label_size)
      changes.set(num_t, { font: fnt, textColor: txt_cor, size: label_size })
    num_t.text = count_text(record)
    num_t.right = 8 * unit
    num_t.bottom = 5 * unit
  }

  private draw_marks(record: ItemCellData, info: ItemSpecialInfo): void {
    const { has_get, ylq, locked, sbei, extend, star, no_star, level, no_level } = record
    const advance = record.advance ?? info.advance ?? info.advance2 ?? info.advance3
    const { unit } = this
    const taken = has_get || ylq
    for (const part of [this.di_p, this.item_p, this.num_t]) part.paint = taken || locked ? VEIL : 0
    if (taken || locked)
      this.mark('state', locked ? 'lock_png' : 'check_png', 52, { horizontalCenter: 0, verticalCenter: 0 })
    const step = level && !no_level ? `${level}${Lang.ji}` : advance ? `+${advance}` : ''
    const right = record.tishi || record.dotted ? LEVEL.beside_dot : LEVEL.right
    if (step) this.note('level', step, { right: right * unit, top: 2 * unit })
    if (sbei) this.note('double', 'x2', { left: 8 * unit, top: 18 * unit, textColor: colors.gold })
    if (extend)
      this.note('extend', `+${extend}%`, { left: 8 * unit, top: (sbei ? 40 : 18) * unit, textColor: colors.gold })
    if (!star || no_star) return
    this.mark('star', 'bloom_png', 24, { left: 6 * unit, bottom: 8 * unit })
    this.note('stars', star, { left: 31 * unit, bottom: 5 * unit })
  }

  private mark(id: string, res: string, edge: number, place: object): void {
    const size = edge * this.unit
    this.add_extra_ui({ id, type: 'img', res, style: { width: size, height: size, ...place } })
  }

  private note(id: string, text: string | number, place: object): void {
    const size = Math.max(SMALLEST_TEXT, Math.round(20 * this.unit))
    this.add_extra_ui({ id, type: 'label', text, style: { size, ...place } })
  }

  private draw_ring(): void {
    const { selected, uiarr } = this
    if (selected) this.add_extra_ui({ id: 'ring', type: 'img', res: 'cell-on_png', style: AROUND })
    if (uiarr.ring) {
      uiarr.ring.visible = selected
      uiarr.ring.zIndex = 1
    }
  }
}
