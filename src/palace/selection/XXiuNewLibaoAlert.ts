import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ItemPackAlert } from './ItemPackAlert'

/** Tickets of the fate draw, for gold. */
export class XXiuNewLibaoAlert extends ItemPackAlert {
  static override readonly S_NAME = 'XXiuNewLibaoAlert'

  protected readonly item = OZ_ITEM.xhyflbao

  protected terms({ gold }: { gold: number }) {
    return { price: gold, currency: itemtype.YBAO }
  }
}
