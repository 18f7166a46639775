import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Told } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { count_bought } from '#core/tools/bought'

/** Heroes of the state, a few in each issue, and what their tokens buy. */
export class Issues {
  /** How often each ware has been exchanged, by issue. */
  readonly gsyj_shop_info = keyed<Record<number, number>>()

  on_gsyj_init({ data }: Told<'SC_GSYJ_INIT'>, { step }: { step?: Id }): void {
    if (step && data) this.gsyj_shop_info[step] = keyed(data)
  }

  on_gsyj_dh({ id, num }: { id?: Id; num?: Id }): void {
    const row = ApiTool.getAPINode('ACTGUOSHISHOP', { id: Number(id) })
    if (!row || !num) return
    const cost = awards.get_cost(row.cost)
    const { type } = row
    this.gsyj_shop_info[type] ??= keyed()
    count_bought(this.gsyj_shop_info[type], row.id, Number(num))
    retrv('PackProxy').change_item([{ item_id: cost.id, num: cost.num * Number(num) }])
  }
}
