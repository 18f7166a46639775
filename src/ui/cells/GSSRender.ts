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
  quality?: number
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

export class GSSRender extends row(skin)<IconCellData> {
  override oz_dataChanged(): void {
    const {
      item = '',
      name = '',
      lv,
      hide,
      hide_lv,
      quality,
      di_res,
      sel_res,
      txt_size = NAME,
      ...record
    } = this.data ?? {}
    const { hl_cor, hl_advance = 0, state = '', scale_state = 1, gray, tishi } = record
    this.item_p.source = picture_key(item)
    this.di_p.source = painted(di_res) ?? `cell-${within(quality)}_png`
    this.sel_p.source = painted(sel_res) ?? 'cell-on_png'
    this.lv_t.visible = !hide && !hide_lv && lv !== undefined
    Object.assign(this.name_t, { text: hide ? '' : name, size: txt_size })
    this.hl_t.text = hl_cor !== undefined && hl_advance > 0 ? `+${hl_advance}` : ''
    Object.assign(this.state_p, { source: picture_key(state), scaleX: scale_state, scaleY: scale_state })
    oz_grayfy(this.item_g, !gray, OZ_MATRIX.ZHEZHAO1)
    set_tishi(this.item_g, tishi)
  }

  /** It has just been put together. */
  show_ef(options?: FlashOptions): void {
    void flash(this, options)
  }
}
