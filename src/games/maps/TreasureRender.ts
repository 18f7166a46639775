/*
 * Draws one row of a list of maps from its data: the picture by its grade, the place, and a ground
 * that tells whether it is chosen.
 */
import { row } from '#ui/base/view'
import { map_picture } from './pictures'
import skin from './TreasureRender.skin.xml'

export interface Treasure {
  id: number
  /** Secret maps have none. */
  grade?: number
  place: string
  chosen: boolean
}

export class TreasureRender extends row(skin)<Treasure> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { grade, place, chosen } = this.data
    // Without a grade the picture comes out in gold.
    this.map_p.source = map_picture(grade)
    this.place_t.text = place
    this.ground_p.source = chosen ? 'row-on_png' : 'row_png'
  }
}
