/*
 * Draws a missing piece of the tray, with the number she has against the number needed. What a tap
 * does is decided by the owner of the list, who puts `tap` into the data.
 */
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './Acty538PTRender.skin.xml'

interface MissingPiece {
  picture: number
  /** From 0. */
  place: number
  item_id: number
  need_num: number
  tap: () => void
}

const FAINT = 0.45

export class Acty538PTRender extends row(skin)<MissingPiece> {
  override init_render(): void {
    // The data is read at the tap, so a row that has been given another piece calls the new one's
    // action.
    this.oz_evter(this, 'touchTap', () => this.data?.tap())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { picture, place, item_id, need_num } = this.data
    const have = Tools.get_item_num(item_id)
    // Places count from 0 but pictures of pieces from 1: place 0 of picture 3 is jigsaw-3-1_png.
    this.piece_p.source = `jigsaw-${picture}-${place + 1}_png`
    // With 1 of 2 the piece is faint and its count rose, yet it can still be tapped.
    this.piece_p.alpha = have >= need_num ? 1 : FAINT
    this.count_t.text = `${have}/${need_num}`
    this.count_t.textColor = have >= need_num ? colors.gold : colors.rose
  }
}
