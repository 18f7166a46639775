/*
 * Fills a popup's paged list with up to 60, up to 7 or no rows of a table, to show it in each
 * condition.
 */
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import type { States } from '#engine/skin/States'
import { popup } from '#ui/base/view'
import { GeneralRender } from '#ui/cells/GeneralRender'
import { open_content } from '../testing'
import skin from './Picker.skin.xml'

class Picker extends popup(skin)<number> {
  override init_view_by_type(): void {
    const { paged, adata: count } = this
    const things = ApiTool.getAPI('EQUIP').slice(0, count)
    this.tab_ui.set_list({ data: ['全部', '材料', '礼物'].map((txt) => ({ txt })) })
    this.chosen_t.text = '已选 0/3'
    paged.list.renderer = GeneralRender
    // The index serves as `num`, so entries carry 0, 1, 2 and so on. A count of 0 gives an empty
    // array, which makes one page with the empty notice.
    paged.set_data(things.map(({ id }, num) => ({ type: itemtype.ITEM, id, num, chicun: 104 })))
  }
}

const picker = (count: number) => async () => {
  await open_content()
  return new Picker(count)
}

export const states: States = { pages: picker(60), few: picker(7), empty: picker(0) }
