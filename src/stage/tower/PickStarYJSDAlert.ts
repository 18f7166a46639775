/*
 * Lists the floors climbed at a stroke, each with its price, the keys still held and what it
 * brought.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'

/** The floors that she has climbed in one go, with the keys held before each. */
export class PickStarYJSDAlert extends RunsAlert<Replies['SC_TOWER_YJSD']> {
  static override readonly S_NAME = 'PickStarYJSDAlert'
  static override readonly oz_support = () => ['api.TOWERSTAGE']

  protected result({ awards }: Replies['SC_TOWER_YJSD']): Runs {
    let held = retrv('PickStarProxy').tyao_num
    // Object.entries yields whole-number names in rising order, so the count runs down floor by
    // floor: with 10 keys and a price of 1 the lines end in /10, then /9. A floor without a row
    // costs 0.
    const runs = Object.entries(awards).map(([floor, won]) => {
      const cost = ApiTool.getAPINode('TOWERSTAGE', { id: floor })?.cost_key ?? 0
      const line = `${Tools.format(Lang.tower_cost, cost)}/${held}`
      held -= cost
      return { title: Tools.format(Lang.pickstar017, floor), lines: [line], groups: [{ awards: won }] }
    })
    return { title: Lang.pickstar086, runs }
  }
}
