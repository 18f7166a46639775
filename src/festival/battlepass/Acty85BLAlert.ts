/*
 * Sells levels of the pass for zijin. question() bounds how many may be chosen, outcome() shows
 * the sum and the level a count leads to, and send() puts the order to the server.
 */
import { retrv } from '#core/facade/proxies'
import { zijin } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { prices } from '#core/prices'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'

const pass = () => retrv('Acty85Proxy')

/** How many levels of the pass she buys. */
export class Acty85BLAlert extends CountAlert<undefined> {
  static override readonly S_NAME = 'Acty85BLAlert'

  protected question(): CountQuestion {
    // Only whole levels count: with 250 zijin and a price of, say, 100 this gives 2. The levels
    // still left may lower it further.
    const affordable = Math.floor(get_item_num(0, itemtype.ZIJIN) / prices.pass_level)
    return {
      title: Lang.pass_levels,
      button: Lang.pass_buy,
      thing: { type: itemtype.SHZL_JY, id: 0 },
      most: Math.min(pass().levels_left, affordable),
      judge: 'server',
    }
  }

  protected outcome(count: number): CountOutcome {
    return {
      caption: Lang.pass_cost,
      sums: [zijin(prices.pass_level * count)],
      note: Tools.format(Lang.pass_up_to, pass().lvl, pass().lvl + count),
    }
  }

  protected send(num: number): void {
    // Only the count goes out; the sum shown by outcome() is not sent.
    Tools.cs_data({ t: OZ_NETS.CS_ACTY85_GLV, act_id: pass().run, num })
  }
}
