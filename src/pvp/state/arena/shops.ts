/** The shops of arenas and guilds: each has a day's offers and a coin of its own. */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import type { Cell } from '#core/tables/rows/cells'
import { fronts } from '#core/tools/fronts'
import { type AutoBuyRecord, read_auto_buy } from '#player/state/auto_buy'
import { type Keeper, refresh_cost } from '#player/state/shops'

/** Today's offers as such a shop's answers tell them. */
export interface Stock {
  /** Ids of the rows on offer, and how often the one at each place was bought. */
  wupin: readonly Cell[]
  goumai: readonly Cell[]
  /** Refreshes made today. */
  has_buy?: Cell
  /** Only with the first answer. */
  autoBuy?: Parameters<typeof read_auto_buy>[0]
}

interface Ways {
  buy(id: number): Request
  refresh: Request
  closed?: Keeper['closed']
}

/** One of them. Its feature hands it the answers, and gives it to `ShopProxy.keepers` by its kind. */
export class ArenaShop implements Keeper {
  readonly buy: Keeper['buy']
  readonly refresh: Request
  readonly closed: Keeper['closed']
  private offers: number[] = []
  private bought: number[] = []
  /** Made today, once the server has told. */
  private refreshes: number | undefined = undefined
  private readonly wishes: AutoBuyRecord = { open: false, items: [] }

  constructor({ buy, refresh, closed }: Ways) {
    this.buy = buy
    this.refresh = refresh
    this.closed = closed
  }

  stock(): ReturnType<Keeper['stock']> {
    return { offers: this.offers, bought: this.bought, refresh_cost: refresh_cost(this.refreshes) }
  }

  auto_buy(): AutoBuyRecord {
    return this.wishes
  }

  /** She has bought it. An answer may tell all purchases, by the places of the offers. */
  sold(id: number, goumai?: Stock['goumai']): void {
    const before = this.bought
    this.bought = this.offers.map((offer, place) => {
      const now = (before[place] ?? 0) + Number(offer === id)
      return Number(goumai?.[place] ?? now)
    })
    fronts.notice(OZ_NOTICE.FRESH_SHOP)
  }

  /** After its opening or a refresh. */
  take({ wupin, goumai, has_buy, autoBuy }: Stock): void {
    if (!wupin) return
    this.offers = wupin.map(Number)
    this.bought = wupin.map((_, place) => Number(goumai?.[place] ?? 0))
    this.refreshes = has_buy === undefined ? undefined : Number(has_buy) || 0
    if (autoBuy) Object.assign(this.wishes, read_auto_buy(autoBuy))
    fronts.notice(OZ_NOTICE.FRESH_SHOP)
  }

  /** She has lost the right to buy there. */
  close(): void {
    this.offers = []
    this.bought = []
    this.wishes.open = false
    this.wishes.items = []
  }

  /** New offers: she is asked about those that auto-buy has marked. */
  renew(stock: Stock): void {
    this.take(stock)
    retrv('ShopProxy').show_zybz(this.wishes, this.offers, this.bought)
  }
}
