import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { pool_kind, pool_rows } from '../state/pool_rules'
import { POOLS } from './drawing'
import { cloth_in, type Goods, PickDHRender } from './PickDHRender'

/** Its goods are those of the custom pool. */
const CUSTOM_TAB = 4

/** Where what draws bring is exchanged for clothes and things. */
export class PickDH extends WaresAlert<Goods> {
  static override readonly S_NAME: string = 'PickDH'
  static override readonly oz_support = () => ['api.pick_cig', 'api.CLOTH', ...POOLS]

  protected override readonly title = Lang.pick_exchange
  protected override readonly renderer = PickDHRender

  protected tabs(): Shelf<Goods>[] {
    return Lang.xmas01.map((txt: string, place: number) => ({ txt, rows: this.goods(place + 1) }))
  }

  protected goods(tab: number): Goods[] {
    const kind = tab === CUSTOM_TAB ? pool_kind.custom : pool_kind.base
    return pool_rows('CLOTHPOOLSHOP', kind, retrv('ClothesProxy').clothes_pool(kind).pool_id)
      .filter((goods) => goods.type === tab && is_known(goods))
      .map((goods) => ({ ...goods, kind, open: is_running(kind) }))
  }
}

/** Does that pool still run? */
export const is_running = (kind: pool_kind): boolean =>
  Tools.s_time < Number(retrv('ClothesProxy').clothes_pool(kind).row?.close)

/** A cloth that has not come to this game is not for sale. */
export function is_known(goods: Pick<Goods, 'cloth_id' | 'award'>): boolean {
  const id = cloth_in(goods)
  return !id || !!ApiTool.getAPINode('CLOTH', { id })
}
