import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import type { ShownPack } from '#ui/trade/PackUI'
import skin from './ItemPackAlert.skin.xml'

/** Sells a pack that goes into the bag. */
export abstract class ItemPackAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.ITEMAWARDS']

  protected abstract readonly item: number

  protected abstract terms(prices: { silver: number; gold: number }): Pick<ShownPack, 'price'> & Partial<ShownPack>

  override init_view_by_type(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { item: id } = this
    const { name = '', Buyprice, Buyprice2 } = ApiTool.getAPINode('EQUIP', { id }) ?? {}
    const things = ApiTool.getAPINodes('ITEMAWARDS', { item: id }) ?? []
    this.pack.set_data({
      ...{ id, name, picture: Tools.get_item_res(itemtype.ITEM, id), scene: 'scene-treasury_jpg' },
      award: things.map(({ a_type, a_id, num }) => `${a_type}#${a_id}#${num}`).join('|'),
      ask: { t: OZ_NETS.CS_BUY_ITEM, item_id: id, num: 1 },
      ...this.terms({ silver: Number(Buyprice), gold: Number(Buyprice2) }),
    })
  }
}
