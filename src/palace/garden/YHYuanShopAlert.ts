/*
 * Builds the flower shop with one tab for each building in the table, named after its flower and
 * holding what that flower pays for. `is_sold` leaves out the rows that the player may not buy
 * yet.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { building_row } from '../state/garden'
import { XXiuShopRender } from './XXiuShopRender'

/** Some things are sold from a level on, or to whoever knows that blood line. */
function is_sold({ buy_limit }: Row<'FLOWERSHOP'>): boolean {
  const [level = 0, line = 0] = String(buy_limit).split('|').map(Number)
  return retrv('GameProxy').user_lv >= level || retrv('HeroProxy').check_scxt_has(line)
}

/** What the flowers of each building buy. */
export class YHYuanShopAlert extends WaresAlert<Row<'FLOWERSHOP'>> {
  static override readonly S_NAME = 'YHYuanShopAlert'
  static override readonly oz_support = () => ['api.FLOWERSHOP', 'api.YHYUAN', 'api.YUHUAYUAN']

  protected readonly title = Lang.garden_shop
  protected override readonly renderer = XXiuShopRender

  protected tabs(): Shelf<Row<'FLOWERSHOP'>>[] {
    return ApiTool.getAPI('YHYUAN').map(({ id: building }) => {
      // The row of level 1 tells the flower, so a building that isn't open yet has its tab too.
      const flower = building_row({ building, level: 1 })?.item_id ?? 0
      const rows = (ApiTool.getAPINodes('FLOWERSHOP', { cost: flower }) ?? []).filter(is_sold)
      return { txt: Tools.get_item_name(itemtype.ITEM, flower), rows }
    })
  }
}
