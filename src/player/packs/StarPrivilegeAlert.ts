/*
 * Shows one fixed pack from the LIBAO table together with the number of star coins she owns.
 */
import { pack_of_row } from '#activity/state/offers/offer'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'

/** The pack that sells star coins. It is never paid with them. */
const PACK = 19461

export class StarPrivilegeAlert extends PackAlert {
  static override readonly S_NAME = 'StarPrivilegeAlert'
  static override readonly oz_support = () => ['api.LIBAO', 'api.RECHARGE']

  protected pack(): ShownPack {
    const row = ApiTool.getAPINode('LIBAO', { id: PACK })
    const owned = Tools.format(Lang.star_coins, Tools.get_item_num(0, itemtype.XGB))
    // Without a table row the blank award and the price 0 remain, so the popup still opens. Name,
    // picture and note come after the spread and replace those of the row.
    return {
      id: PACK,
      award: '',
      price: 0,
      ...(row && pack_of_row(row)),
      name: Lang.starprivilege01,
      picture: Tools.get_item_res(itemtype.XGB, 0),
      scene: 'scene-heavens_jpg',
      note: `${Lang.starprivilege02}\n${owned}`,
    }
  }
}
