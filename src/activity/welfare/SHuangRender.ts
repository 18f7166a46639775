/*
 * Turns a step of a welfare exchange into a ware. look gathers its fields, and why_locked tries
 * the times of the run, the stage fought and the VIP level in that order, so she reads the first
 * reason that holds.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import { SwapRender } from '#ui/trade/SwapRender'
import { why_closed } from '../common/times'
import type { WelfareStep } from '../state/welfare/steps'

function why_locked({ id, hy_exchange, vip }: WelfareStep): string | undefined {
  const run = retrv('Acty2Proxy').acty_time?.[id]
  const closed = why_closed(run)
  if (closed) return closed
  // Without the HYProxy she counts as being at stage 0: a step with hy_exchange 0 passes, and one
  // with 1 or more is locked.
  if (hy_exchange > (find_proxy('HYProxy')?.get_fighted_stage() ?? 0)) {
    const battle = ApiTool.getAPINode('HY_BATTLE', { id: hy_exchange })
    return Tools.format(Lang.shuang009, `${battle?.huangyu_stage_id}-${battle?.huangyu_battle_id}`)
  }
  // The level itself is enough: vip 3 at level 3 gives no reason.
  return vip > retrv('GameProxy').user_vip ? Tools.format(Lang.welfare_vip, vip) : undefined
}

/** A step of a welfare exchange. */
export class SHuangRender extends SwapRender<WelfareStep> {
  override look(step: WelfareStep): Ware {
    const { id, step_id, award, cost, number: limit, cishu: bought } = step
    return {
      award,
      cost,
      limit,
      bought,
      sold_out: Lang.hd106[0],
      locked: why_locked(step),
      ask: { style: 'shdh', id, step_id },
    }
  }
}
