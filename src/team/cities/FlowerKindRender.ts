/*
 * Describes one kind of flower: its picture, its name, whether flower_arr already knows it, and
 * how many she has. The numbers are read from the proxy and the bag whenever the row gets its
 * data.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { FLOWER_CITY } from '../state/cities/rules'
import skin from './FlowerKindRender.skin.xml'

export class FlowerKindRender extends row(skin)<Row<'CITYFLOWER'>> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, name, text } = this.data
    const { flower_arr, userMapData } = retrv('Acty533Proxy')
    const known = flower_arr.includes(id)
    // Counts the lots of the flower city that bear this flower; a city without data gives 0.
    const planted = Object.values(userMapData[FLOWER_CITY] ?? {}).filter(({ flower }) => flower === id).length
    this.cell.data = { type: itemtype.ITEM, id, num: 1, chicun: 100 }
    this.name_t.text = name
    const [yes, no] = Lang.sh28
    this.about_t.textFlow = [
      { text: `${text}　` },
      { text: known ? yes : no, style: { textColor: known ? colors.green : colors.red } },
    ]
    // Planted flowers have left the bag, so they are added back: 2 in the bag and 3 planted show
    // as 5 and 3.
    this.count_t.text = Tools.format(Lang.sh29, Tools.get_item_num(id) + planted, planted)
  }
}
