import type { Id } from '#core/Main'
import { popup } from '#ui/base/view'
import skin from './HeroEquipsDetailAlert.skin.xml'
import { PieceRender } from './PieceRender'
import { wear } from './wear'

/** The place of a piece in the list, by the second digit of its id, from 1. */
const WEIGHTS = [5, 1, 4, 3, 2, 6, 6, 6]
const weight = (id: Id): number => WEIGHTS[Number(String(id)[1]) - 1] ?? 0

/** Pieces that were just made, to be worn all at once. */
export class HeroEquipsDetailAlert extends popup(skin)<{ equip_arr: readonly Id[] }> {
  override init_view_by_type(): void {
    const { equip_arr } = this.adata
    this.piece_list.renderer = PieceRender
    this.piece_list.data = equip_arr.toSorted((one, other) => weight(one) - weight(other)).map((id) => ({ id }))
    this.oz_evter(this.equip_b, 'touchTap', () => {
      this.close_self()
      wear(equip_arr)
    })
  }
}
