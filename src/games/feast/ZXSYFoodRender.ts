/*
 * Draws one dish as a picture with a name, and hands a touch on it to the tap that came with the
 * dish.
 */
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './ZXSYFoodRender.skin.xml'

/** A dish on a table. */
export interface TableDish {
  plate_id: number
  picture: string
  name: string
  chosen?: boolean
  /** There is none yet. */
  missing?: boolean
  tap: () => void
}

export class ZXSYFoodRender extends row(skin)<TableDish> {
  override init_render(): void {
    // The data is read at the touch and not when the listener is set, so a row that has been given
    // another dish calls the tap of that one.
    this.oz_evter(this, 'touchTap', () => this.data?.tap())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { picture, name, missing } = this.data
    this.dish_p.source = picture
    this.name_t.text = name
    oz_grayfy(this.dish_p, !missing)
    this.refreshSkin()
  }
}
