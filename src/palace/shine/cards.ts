import { AttrTools } from '#core/battle/AttrTools'
import { apiProp } from '#core/battle/power/sources/rules'
import { item_category as category } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

/** The cards of shining portraits that she has. */
export const held_cards = () =>
  ApiTool.getAPI('EQUIP').filter(({ id, Category }) => Category === category.sycard && Tools.get_item_num(id) > 0)

/** What each star adds: a page for the stars, one for the talents. */
export function show_table(): void {
  const page = (table: 'LIHUISHINESTR' | 'LIHUISHINETSTR', place: 0 | 1) =>
    ApiTool.getAPI(table).map((row) => {
      const adds = AttrTools.attr_gains(apiProp(row))
      return { name: `${Lang.shine03[place]}${row.star}`, text: [...adds, row.text].filter(Boolean).join('　') }
    })
  Tools.pop_view('ShineSMAlert', [page('LIHUISHINESTR', 0), page('LIHUISHINETSTR', 1)])
}
