import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { type OfferedPack, PackRowRender } from '#ui/trade/PackRowRender'

/** What the points of the wheel buy. */
export class ActyZhuanPanRender extends PackRowRender<Row<'ROTARYEXCHANGE'>> {
  override look({ id, award, cost, limit }: Row<'ROTARYEXCHANGE'>): OfferedPack {
    const { zhuanpan_jifen, zhuanpan_duihuan } = retrv('ActyProxy')
    const thing = awards.get_cost(award)
    return {
      id,
      award,
      limit,
      price: 0,
      name: Tools.get_item_name(thing.type, thing.id),
      bought: zhuanpan_duihuan[id]?.exchange_num,
      tag: Tools.format(Lang.wheel_points, cost),
      locked: zhuanpan_jifen < cost && Lang.wheel_short,
      buy: () => Tools.cs_data({ t: OZ_NETS.CS_ZHUANPAN_DH, id, num: 1 }),
    }
  }
}
