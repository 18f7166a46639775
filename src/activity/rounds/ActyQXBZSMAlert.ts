/*
 * Shows the prizes of the current round in two sections, the grand prize and the others, and gives
 * the base class the pool for its odds. Both come from `cards`, which joins the round's table row
 * with the server's record of opened cards. If the round has no row, sections and pool are empty.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import type { Weighted } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import { PoolAlert, type PoolPrize, type PoolSection } from '../common/PoolAlert'
import { common_prizes, GRAND, grand_prizes, opened_in, pick_cost, round_row } from '../state/rounds/rules'

/** What lies under the cards of her round, and what they cost. */
export class ActyQXBZSMAlert extends PoolAlert<{ act_id: Id }> {
  static override readonly S_NAME = 'ActyQXBZSMAlert'

  protected readonly title = Lang.wish_odds

  protected sections(): PoolSection[] {
    const { row } = this
    if (!row) return []
    const prizes = this.cards
    // The index stands for the number of cards already open, so the list runs from the price of
    // the first card to that of the last, whatever she has opened so far.
    const costs = prizes.map((_, opened) => pick_cost(row, opened).num).join('、')
    return [
      { title: Lang.round_grand, text: Lang.round_sure, prizes: prizes.slice(0, 1) },
      { title: Lang.build_others, text: Tools.format(Lang.round_costs, costs), prizes: prizes.slice(1) },
    ]
  }

  /** Each card that is still closed is as likely as any other. */
  protected pool(): readonly Weighted[] {
    // Cards have the same rate of 1, so taking out the won ones is enough: of 12 cards with 3 won,
    // 9 stay, equally likely.
    return this.cards.filter(({ won }) => !won)
  }

  private get record() {
    return retrv('Acty2Proxy').qxbz_pick_data
  }

  private get row() {
    return round_row(this.adata.act_id, this.record.round)
  }

  /** The grand prize first. */
  private get cards(): PoolPrize[] {
    const { row, record } = this
    if (!row) return []
    // The values are the places of the prizes found, not the positions of the cards on the table.
    const found = Object.values(opened_in(record))
    const card = (text: string, place: number): PoolPrize => ({
      thing: awards.get_cost(text),
      rate: 1,
      won: found.includes(place),
    })
    // Until she has chosen, the first grand prize stands in. `map` hands `card` the index as the
    // prize's place, so filtering or sorting the common prizes before it would mark the wrong ones
    // as won. `sections()` relies on the grand prize being at index 0.
    return [card(grand_prizes(row)[record.choose ?? 0] ?? '', GRAND), ...common_prizes(row).map(card)]
  }
}
