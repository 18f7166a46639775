import { OZ_MATRIX } from '#core/names/matrices'
import type { Cell } from '#core/tables/rows/cells'
import type { Color } from '#engine/text/look'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { painted, picture_key } from '#ui/buttons/picture_key'
import { set_tishi } from '#ui/buttons/red_dot'
import { type FlashOptions, flash } from './flash'
import skin from './GSSRender.skin.xml'
import { within } from './quality'

/** A colour, beast, fruit or weapon to choose. */
export interface IconCellData {
  id?: Cell
  /** Its picture. */
  item?: string
  name?: string
  lv?: Cell
  /** Neither name nor level; no level. */
  hide?: unknown
  hide_lv?: unknown
  /** Its frame; some call it talent. */
  quality?: number
  talent?: number
  /** "beast", "fruit" or "weaponsq". */
  type?: string
  /** A form of a guardian. */
  is_hh?: unknown
  /** An owner's pictures of the ground and of the mark of the chosen one. */
  di_res?: string
  sel_res?: string
  txt_size?: number
  hl_cor?: Color
  hl_advance?: number
  /** A mark on it, and its scale. */
  state?: string
  scale_state?: number
  gray?: unknown
  tishi?: unknown
  [more: string]: unknown
}

const NAME = 22

/** Fruits and weapons fill their frame; the forms of a guardian leave room in it. */
const edge_of = ({ item = '', is_hh }: IconCellData): number => (is_hh ? 88 : /fruit|sweaponsq/.test(item) ? 110 : 101)

/** The qualities of fruits and weapons begin at 2. */
function frame_of({ quality, talent, type, di_res }: IconCellData): string {
  const grade = within(Number(quality ?? talent) - Number(type === 'fruit' || type === 'weaponsq'))
  return painted(di_res) ?? `cell-${grade}_png`
}

/** Within what a scroller shows of the first row. */
const DOT = { right: -3, top: -3 }

export class GSSRender extends row(skin)<IconCellData> {
  override oz_dataChanged(): void {
    const record = this.data ?? {}
    const { item = '', name = '', lv, hide, hide_lv, sel_res, txt_size = NAME } = record
    const { hl_cor, hl_advance = 0, state = '', scale_state = 1, gray, tishi } = record
    const edge = edge_of(record)
    this.item_p.source = picture_key(item)
    this.item_p.width = edge
    this.item_p.height = edge
    this.di_p.source = frame_of(record)
    this.sel_p.source = painted(sel_res) ?? 'cell-on_png'
    this.lv_t.visible = !hide && !hide_lv && lv !== undefined
    this.name_t.text = hide ? '' : name
    this.name_t.size = txt_size
    this.hl_t.text = hl_cor !== undefined && hl_advance > 0 ? `+${hl_advance}` : ''
    this.state_p.source = picture_key(state)
    this.state_p.scaleX = scale_state
    this.state_p.scaleY = scale_state
    oz_grayfy(this.item_g, !gray, OZ_MATRIX.ZHEZHAO1)
    set_tishi(this, tishi, DOT)
  }

  /** It has just been put together. */
  show_ef(options?: FlashOptions): void {
    void flash(this, options)
  }
}
