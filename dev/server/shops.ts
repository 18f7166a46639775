/** What the shops with a day's offers have in common. */
import { chance } from '#core/chance'
import type { AwardEntry } from '#core/tools/awards'
import { type AutoBuyRecord, write_auto_buy } from '#player/state/auto_buy'
import { type Good, type Shop, trade_of } from '#player/state/shops'
import { DAY, daily, day_start } from './daily'
import type { Visit } from './define'
import { take } from './give'
import { shuffled } from './others'
import { corner, type Player } from './World'
import { type Sale, sell } from './wares'

const OFFERS = 6

/** By the shop's kind. */
export const auto_buys = corner('auto_buy', (): Record<number, AutoBuyRecord> => ({}))

export const auto_buy_of = (player: Player, kind: number) =>
  write_auto_buy(auto_buys(player)[kind] ?? { open: true, items: [] })

/** A shop that draws six of its goods each day and at each refresh, and sells each once. */
export function stall({ kind, coin }: Shop, goods: () => readonly Good[]) {
  const draw = () => ({
    offers: shuffled(goods(), chance.below(2 ** 31))
      .slice(0, OFFERS)
      .map(({ id }) => id),
    bought: {} as Record<number, number>,
  })
  const today = daily(`shop${kind}`, () => ({ ...draw(), refreshes: 0 }))
  return {
    stock(visit: Visit) {
      const { offers, bought, refreshes } = today(visit)
      const until = day_start(visit) + DAY
      return { offers, bought: offers.map((id) => bought[id] ?? 0), refreshes, until }
    },

    /** False when she cannot pay what this refresh of the day costs. */
    refresh(visit: Visit, cost: (made: number) => AwardEntry): boolean {
      const own = today(visit)
      if (!take(visit, [cost(own.refreshes)])) return false
      Object.assign(own, draw(), { refreshes: own.refreshes + 1 })
      return true
    },

    buy(visit: Visit, id: number): Sale {
      const { offers, bought } = today(visit)
      const good = goods().find((row) => row.id === id && offers.includes(id))
      return sell(visit, good && trade_of(good, coin), 1, bought, 'add')
    },
  }
}
