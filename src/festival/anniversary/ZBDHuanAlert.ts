/*
 * Lists the pieces of one suit as wares to exchange for beans. The opener passes `suit_id`, from
 * which both the title and the single shelf are derived.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { anniversary_suits, piece_cost } from '../state/anniversary/suits'

/** The pieces of one of the anniversary's suits. */
export class ZBDHuanAlert extends WaresAlert<Ware, { suit_id: number }> {
  static override readonly S_NAME = 'ZBDHuanAlert'
  static override readonly oz_support = () => ['api.ANNI_TWO_CLOTH', 'api.ANNI_TWO_SUIT', 'api.CLOTH_SUIT_CONFIG']

  protected get title(): string {
    return this.suit?.name ?? ''
  }

  protected tabs(): Shelf[] {
    // An owned piece counts as bought once against a limit of 1, so nothing of it is left to
    // exchange. An `exchange_num` goes through `piece_cost` to become its price.
    const rows = (this.suit?.pieces ?? []).map(({ cloth_id, exchange_num }) => ({
      award: `${itemtype.CLOTH}#${cloth_id}#1`,
      cost: piece_cost(exchange_num),
      limit: 1,
      bought: Number(!!retrv('ClothesProxy').get_cloth_detail(cloth_id)),
      judge: 'server' as const,
      ask: { t: OZ_NETS.CS_DUIHUAN_ZBDHQ, type: 2, item_id: OZ_ITEM.znq_xd, num_or_id: cloth_id },
    }))
    return [{ rows }]
  }

  /**
   * An unknown `suit_id` gives undefined, and then the title is empty and the shelf has no rows.
   */
  private get suit() {
    return anniversary_suits().find(({ suit_id }) => suit_id === this.adata.suit_id)
  }
}
