/*
 * Lets a player pick what she gives and takes in an exchange, and then carries the exchange out.
 * CS_ZDTZ_DH_SEL stores a pair of places for the row in her own corner of the world; CS_ITEM_DH
 * reads the pair back and turns it into things through chosen_of. A row with a stage therefore
 * needs a complete choice first, while a row without one goes straight to payment.
 */
import { itemtype } from '#core/names/items'
import { plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { choices } from '#core/tools/packs'
import { item_exchange } from '#player/state/bag/outcomes'
import { type Choice, chosen_of, exchange_lock, NO_CHOICE } from '#team/state/challenge/exchange'
import { act_run } from '../calendar'
import type { Handlers, Visit } from '../define'
import { give, multiplied, take } from '../give'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { hero_of } from './heroes'

/** By exchange: what she gives and takes. */
const chosen = corner('exchanges', (): Record<string, Choice> => ({}))

export const exchange_choices = (player: Player): Record<string, Choice> => chosen(player)

const exchange_of = (id: unknown) => rows('ITEMEXCHANGE').find((row) => row.id === Number(id))

/**
 * A hero she doesn't have, or a line that the hero lacks, counts as 0 stars.
 */
const stars_of =
  ({ player }: Visit) =>
  (mid: number, line: number): number =>
    Number(hero_of(player, { mid })?.csjx[line]?.star ?? 0)

export const handlers: Handlers = {
  CS_ZDTZ_DH_SEL({ ex_id, give: given, take: taken }, { player }) {
    const row = exchange_of(ex_id)
    if (!row) return { state: plain_outcome.refused }
    const [before_give, before_take] = chosen(player)[row.id] ?? NO_CHOICE
    // A side left out of the request keeps its earlier place, so she can choose the two sides one
    // after the other.
    const choice: Choice = [Number(given ?? before_give), Number(taken ?? before_take)]
    const lists = [row.cost, row.award].map((list) => choices({ api: { awards: list }, pool: 1 }))
    // A place below 0 passes as not yet chosen. Otherwise the list must have it: of three things,
    // places 0 to 2 pass and 3 is refused.
    if (choice.some((place, side) => place >= 0 && !lists[side]?.[place])) return { state: plain_outcome.refused }
    chosen(player)[row.id] = choice
    return { state: plain_outcome.done, chosen: choice }
  },

  /** An exchange without a stage is as its row says; in any other she has chosen. */
  CS_ITEM_DH({ ex_id, num }, visit) {
    const row = exchange_of(ex_id)
    if (!row || !act_run(visit, row.act_id)?.running || exchange_lock(row, stars_of(visit)))
      return { state: item_exchange.refused }
    const [given, taken] = chosen_of(row, chosen(visit.player)[row.id] ?? NO_CHOICE)
    if (row.stage_id && !(given && taken)) return { state: item_exchange.refused }
    const cost = given && row.stage_id ? [given] : awards.get_award(row.cost)
    const award = taken && row.stage_id ? [taken] : awards.get_award(row.award)
    // What cost1 names is due in both cases, on top of the chosen or the fixed cost.
    const paid = awards.costhb([...awards.get_award(row.cost1), ...cost])
    // Payment comes before the giving, so an exchange she can't pay for ends here with nothing
    // handed out.
    if (!take(visit, paid, num)) return { state: item_exchange.short }
    const things = multiplied(paid, Number(num)).filter(({ type }) => type === itemtype.ITEM)
    give(visit, multiplied(award, Number(num)))
    return {
      state: item_exchange.done,
      need: things.map(({ id: item_id, num: count }) => ({ item_id, num: count })),
      awards: [],
    }
  },
}
