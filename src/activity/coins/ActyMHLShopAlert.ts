/*
 * Lists the coin packs, picked from the LIBAO table by a range of ids, on one shelf without a
 * caption.
 */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { FIRST_PACK, LAST_PACK } from '../state/coins/rules'
import { ActyMHLRechargeRender } from './ActyMHLRechargeRender'

/** Sells firefly coins. The store of the official iOS app has no product for the largest pack. */
export class ActyMHLShopAlert extends WaresAlert<Row<'LIBAO'>> {
  static override readonly S_NAME = 'ActyMHLShopAlert'
  static override readonly oz_support = () => ['api.LIBAO', 'api.RECHARGE']

  protected readonly title = Lang.mhl_wordlist[0]
  protected override readonly renderer = ActyMHLRechargeRender

  protected tabs(): Shelf<Row<'LIBAO'>>[] {
    // True counts as 1, so the official iOS app ends one id earlier. That holds as long as the
    // largest pack has the highest id.
    const last = LAST_PACK - Number(Tools.is_official_ios())
    return [{ rows: ApiTool.getAPI('LIBAO').filter(({ id }) => id >= FIRST_PACK && id <= last) }]
  }
}
