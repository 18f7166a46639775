import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { amount_text } from '#ui/cells/amounts'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'

/** What sugar and badges buy. The best things are for who has fought the puppet well. */
export class SugarDHAlert extends WaresAlert {
  static override readonly S_NAME = 'SugarDHAlert'
  protected readonly title = Lang.puppet_tools[1]

  protected tabs(): Shelf[] {
    const { sugar_wares, sugar_damage } = retrv('UnionProxy')
    const rows = sugar_wares.map((ware) => {
      const { id, cost, award, damage, num: limit } = ware
      return {
        cost,
        award,
        limit,
        // An earlier purchase may be answered while she chooses how many.
        get bought() {
          return ware.has_exchange_num
        },
        limit_kind: 'week' as const,
        locked: damage > sugar_damage ? Tools.format(Lang.sugar_needs, amount_text(damage)) : undefined,
        order: id,
        ask: { t: OZ_NETS.CS_UNIONTL_SUGAR_DH, id, num: 1 },
      }
    })
    return [{ rows }]
  }
}
