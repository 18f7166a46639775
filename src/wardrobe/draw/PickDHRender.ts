/*
 * Describes one row of exchange goods to the trade list: what it gives, what it costs, and the
 * request that buys it. cloth_in decides whether a row sells a cloth, and look builds on that
 * answer: a cloth found in the table gets a name with its slot and a limit of one, other goods get
 * neither.
 */
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ask_to_exchange, thing_of, type Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { slot_name } from '../common/ClothCardRender'
import type { pool_kind } from '../state/pool_rules'

export type Goods = Pick<Row<'CLOTHPOOLSHOP'>, 'id' | 'cloth_id' | 'cost' | 'award' | 'exchange'> & {
  kind: pool_kind
  /** While its pool runs. */
  open: boolean
}

/** The cloth that is for sale; nothing where it is something else. */
export function cloth_in({ cloth_id, award }: Pick<Goods, 'cloth_id' | 'award'>): number | undefined {
  const [thing] = Tools.get_award(award)
  // A cloth_id of 0 falls through to the award, of which only the first thing counts; a cloth in
  // second place is not found.
  return cloth_id || (thing?.type === itemtype.CLOTH ? thing.id : undefined)
}

/** Goods for which she gives what draws bring. A cloth is bought once. */
export class PickDHRender extends WareRender<Goods> {
  override look(goods: Goods): Ware {
    const { id, cost, award, exchange, open, kind } = goods
    const cloth = ApiTool.getAPINode('CLOTH', { id: cloth_in(goods) ?? 0 })
    const name = cloth && `${cloth.name}【${slot_name(cloth.type)}】`
    // The pool kind carried by the row decides which message buys it.
    const t = kind === 1 ? OZ_NETS.CS_PICK_DH : OZ_NETS.CS_PICK_DH_CUSTOM
    const thing = thing_of({ award, cost })
    return {
      award,
      cost,
      name,
      flag: exchange && open ? Lang.pick_hot : undefined,
      ...(cloth && { limit: 1, bought: Number(!!retrv('ClothesProxy').get_cloth_detail(cloth.id)) }),
      judge: 'server',
      ask: () => ask_to_exchange(sum(cost), Tools.get_item_name(thing.type, thing.id), { t, id }),
    }
  }
}
