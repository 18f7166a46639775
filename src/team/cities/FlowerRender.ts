/*
 * Offers one flower for planting on a lot. The row shows how many she owns and whether this flower
 * stands there already; a tap calls the `plant` that came with the data, unless it does.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './FlowerRender.skin.xml'

interface PlantedFlower {
  id: number
  /** It stands here. */
  planted: boolean
  plant(): void
}

export class FlowerRender extends row(skin)<PlantedFlower> {
  override init_render(): void {
    this.oz_evter(this.plant_b, 'touchTap', () => this.data && !this.data.planted && this.data.plant())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, planted } = this.data
    const [plant, stands] = Lang.city_planting
    this.cell.data = { type: itemtype.ITEM, id, num: Tools.get_item_num(id), chicun: 88 }
    this.plant_b.label = planted ? stands : plant
    // Dimmed in two cases: the flower stands here, or she owns none.
    this.plant_b.dimmed = planted || !Tools.get_item_num(id)
  }
}
