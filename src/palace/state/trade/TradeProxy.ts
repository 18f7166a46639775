/*
 * Keeps how often she has traded with the merchants of each palace, and carries out the server's
 * answers to a single trade and to a trade with all. The server sends totals, not steps, so
 * `#note` compares the new total with the stored one and stores it. The difference feeds the
 * weekly task and the sums in the list of results. `trade_info_init` has to fill the store first,
 * since without an earlier total there is nothing to compare with.
 */
import { find_proxy } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import type { Dealing } from '../merchants'
import { trading, trading_with_all } from '../outcomes'

/** What a merchant gave when she traded with all of a palace. */
export interface Traded {
  name: string
  /** Trades, and the guoyun that they took. */
  num: number
  cost: number
  award: readonly Award[]
  /** For the last trade that he allows. */
  award2?: readonly Award[]
}

const count = (add: number): void => fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.tongshang, add })

/** What she has traded today, by palace and merchant. */
export class TradeProxy {
  trade_main_info = keyed<Record<string, Dealing>>()

  /**
   * Starts from an empty store, so palaces that are not in the reply are gone afterwards. The
   * lists become maps by `merchant_id`, with a copy of each dealing.
   */
  trade_info_init({ unlockArr }: Replies['SC_TRADE_MAIN']): void {
    this.trade_main_info = keyed()
    for (const [palace, dealings] of Object.entries(unlockArr ?? {}))
      this.trade_main_info[palace] = keyed(Object.fromEntries(dealings.map((each) => [each.merchant_id, { ...each }])))
  }

  on_trade = answer<'SC_TRADE_TS'>({
    [trading.locked]: 'trade12',
    [trading.short]: 'trade13',
    [trading.used_up]: 'trade11',
    [trading.bad]: 'err01',
    [trading.low_vip]: 'trade05',
    // Without awards the answer is dropped whole, before any guoyun is taken off.
    [trading.done]: ({ totalCostGuoYun = 0, palace_id, merchant_id, totalTradeTimes, awards: given }) => {
      if (!given) return
      find_proxy('HYProxy')?.change_gy_num(-totalCostGuoYun)
      count(this.#note(palace_id, merchant_id, totalTradeTimes))
      // The screen gets the `jsAwards` only if there are some; an empty list refreshes it with
      // nothing to show.
      fronts.fresh_view(given.jsAwards?.length ? { merchant_id, awards: given.jsAwards } : undefined, 'TradeScreen')
      fronts.pop_view('PRewardAlert', { item: awards.costhb(given.tsAwards, { numkey: 'shuliang' }) })
      fronts.float(Lang.trade01)
    },
  })

  on_trade_qbts = answer<'SC_TRADE_QBTS'>({
    [trading_with_all.nobody]: 'trade14',
    [trading_with_all.short]: 'trade13',
    [trading_with_all.used_up]: 'trade15',
    [trading_with_all.bad]: 'err01',
    [trading_with_all.low_vip]: 'trade07',
    [trading_with_all.done]: ({ totalCostGuoYun = 0, palace_id, allShowArr }) => {
      if (!allShowArr) return
      find_proxy('HYProxy')?.change_gy_num(-totalCostGuoYun)
      // The reply has one guoyun total for all merchants, so the cost of each is worked out here:
      // 3 new trades at 20 make 60. A merchant without a row costs 0 and has an empty name.
      const results = allShowArr.map(({ merchant_id, totalTradeTimes, showAwards }): Traded => {
        const num = this.#note(palace_id, merchant_id, totalTradeTimes)
        return {
          name: ApiTool.getAPINode('PALACEMERCHANTLIHUI', { id: merchant_id })?.name ?? '',
          num,
          cost: num * (ApiTool.getAPINode('PALACEMERCHANT', { merchant_id })?.cost ?? 0),
          award: showAwards.tsAwards,
          ...(showAwards.jsAwards && { award2: showAwards.jsAwards }),
        }
      })
      fronts.pop_view('TradeSDAlert', results)
      count(results.reduce((sum, { num }) => sum + num, 0))
    },
  })

  /** Takes over how often she has traded today, and answers how many of them are new. */
  #note(palace: number, merchant_id: number, num: number): number {
    const dealings = this.trade_main_info[palace] ?? keyed()
    const before = dealings[merchant_id]?.num
    dealings[merchant_id] = { merchant_id, num }
    this.trade_main_info[palace] = dealings
    // A stored 2 and a new total of 5 give 3. A merchant with no stored total gives 0, and so does
    // a missing `num`, whose NaN is caught by the last `|| 0`.
    return num - (before ?? num) || 0
  }
}
