/*
 * Draws one figure to choose from, either as the picture of herself or as an avatar in the given
 * clothes.
 */
import { EMPRESS } from '#core/tools/look_in'
import { row } from '#ui/base/view'
import skin from './ClothSheZhiRender.skin.xml'

export interface Look {
  name: string
  /** None for herself, as the stories show her. */
  clothes?: readonly number[]
  on: boolean
}

export class ClothSheZhiRender extends row(skin)<Look> {
  override oz_dataChanged(): void {
    const { clothes, on = false } = this.data ?? {}
    this.face_p.source = on ? 'row-on_png' : 'row_png'
    this.on_p.visible = on
    this.self_p.source = clothes ? '' : `${EMPRESS}_png`
    // An empty list still counts as clothes and dresses the avatar with nothing; only a missing
    // one means herself.
    if (clothes) this.avatar.set_clothes_ids(clothes)
  }
}
