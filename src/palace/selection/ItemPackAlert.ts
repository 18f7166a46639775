import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'

/** Sells a pack that goes into the bag. */
export abstract class ItemPackAlert extends PackAlert {
  static override readonly oz_support = () => ['api.ITEMAWARDS']

  protected abstract readonly item: number

  protected abstract terms(prices: {
    silver: number
    gold: number
  }): Pick<ShownPack, 'price'> & Omit<Partial<ShownPack>, 'ask'>

  protected pack(): ShownPack {
    const { item: id } = this
    const { name = '', Buyprice, Buyprice2 } = ApiTool.getAPINode('EQUIP', { id }) ?? {}
    const things = ApiTool.getAPINodes('ITEMAWARDS', { item: id }) ?? []
    return {
      id,
      name,
      picture: Tools.get_item_res(itemtype.ITEM, id),
      scene: 'scene-treasury_jpg',
      award: things.map(({ a_type, a_id, num }) => `${a_type}#${a_id}#${num}`).join('|'),
      ask: { t: OZ_NETS.CS_BUY_ITEM, item_id: id, num: 1 },
      ...this.terms({ silver: Number(Buyprice), gold: Number(Buyprice2) }),
    }
  }
}
