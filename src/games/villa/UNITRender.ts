/*
 * Draws a piece as a cell with its quality, picture, name and count, and opens its details on a
 * long touch. Both the furnishing panel and the theme popup fill it.
 */
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { on_hold } from '#ui/base/on_hold'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import type { Piece } from '../state/villa/layout'
import skin from './UNITRender.skin.xml'

/**
 * In the theme popup left is what she has, total what the theme needs, and held means enough: 2 of
 * 3 shows 2/3 without the mark.
 */
export interface StoredPiece {
  piece: Piece
  total: number
  left: number
  /** She has it in her hand. */
  held: boolean
}

/** A long touch tells more of it. */
export class UNITRender extends row(skin)<StoredPiece> {
  override init_render(): void {
    on_hold(this, () => this.data && Tools.pop_view('BYJJXqAlert', this.data.piece.id))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { piece, total, left, held } = this.data
    this.di_p.source = `cell-${piece.quality}_png`
    this.icon_p.source = Tools.get_item_res(itemtype.UNIT, piece.id)
    this.name_t.text = piece.name
    this.num_t.text = `${left}/${total}`
    this.on_p.visible = held
    oz_grayfy(this.cell_g, left > 0 || held)
  }
}
