import type { Owned } from '#core/growth/cost'
import type { Ladder } from '#core/growth/ladder'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import type { Cell } from '#core/tables/rows/cells'
import { type AwardEntry, awards } from '#core/tools/awards'
import type { Visit } from './define'
import { bag, IN_BAG } from './handlers/bag'
import { CURRENCIES, change, purse } from './handlers/purse'

/** An award text such as "2#0#50|4#901#3", or one entry or more. */
export type Things = Cell | AwardEntry | readonly AwardEntry[]

const entries = (things: Things): readonly AwardEntry[] =>
  typeof things === 'object' ? [things].flat() : awards.get_award(things)

/** How an award text writes one thing. */
export const thing_text = ({ type, id, num }: AwardEntry): string => `${type}#${id}#${num}`

export type Giver = (visit: Visit, award: { type: number; id: number; shuliang: number }) => void

/** The export `gives` of a handler file: how it books the kinds of awards that it keeps. */
export type Gives = { readonly [kind in itemtype]?: Giver }

const givers = new Map<number, Giver>()

export function add_givers(gives: Gives): void {
  for (const [key, giver] of Object.entries(gives)) {
    const kind = Number(key)
    if (givers.has(kind)) throw new Error(`Two givers of ${itemtype[kind]}`)
    givers.set(kind, giver)
  }
}

/**
 * Gives the player these things, and tells her client. With "add" the answer itself shows it, with "wait" it says when, and
 * "weizi" leaves it to a pop-up that has a text, too.
 * What nobody keeps is left out.
 */
export function give(visit: Visit, things: Things, manner?: 'add' | 'wait' | 'weizi'): Award[] {
  const given: Award[] = []
  for (const { type, id, num } of entries(things)) {
    const giver = givers.get(type)
    const award = { type, id, shuliang: num }
    if (!giver) {
      console.warn(`No handler file gives ${itemtype[type] ?? type}`)
      continue
    }
    giver(visit, award)
    given.push(award)
  }
  if (given.length) visit.say('SC_DATA_AWARD', { awards: given, type: manner })
  return given
}

/** A cost so many times over, each thing once. A currency is the same whatever id the table gives it. */
const bill = (cost: Things, times: number): AwardEntry[] =>
  awards.costhb(
    entries(cost).map(({ type, id, num }) =>
      IN_BAG.includes(type) ? { type: itemtype.ITEM, id, num: num * times } : { type, id: 0, num: num * times },
    ),
  )

/** How many of a currency or an item she has. */
export function owned({ player }: Visit, { type, id }: Pick<AwardEntry, 'type' | 'id'>): number {
  if (IN_BAG.includes(type)) return bag(player)[id] ?? 0
  if (CURRENCIES.includes(type)) return purse(player)[type] ?? 0
  throw new Error(`${itemtype[type] ?? type} is neither a currency nor an item`)
}

/** What she has, as the rules of growth ask for it. */
export const stock =
  (visit: Visit): Owned =>
  (thing) =>
    owned(visit, thing)

/** The first thing of a cost that she has too little of, for answers whose state tells which. */
export const lacking = (visit: Visit, cost: Things, times = 1): AwardEntry | undefined =>
  bill(cost, times).find((entry) => !(entry.num >= 0 && entry.num <= owned(visit, entry)))

/**
 * Pays currencies and items, all or nothing. `times` may come straight from a request: only a whole number above 0
 * is paid. Her client is told the currencies' totals; the items it takes off by the answer.
 */
export function take(visit: Visit, cost: Things, times: Cell = 1): boolean {
  const count = Number(times)
  if (!Number.isSafeInteger(count) || count < 1 || lacking(visit, cost, count)) return false
  const own = bag(visit.player)
  for (const { type, id, num } of bill(cost, count)) {
    if (type !== itemtype.ITEM) change(visit, { [type]: -num })
    else if ((own[id] ?? 0) > num) own[id] = (own[id] ?? 0) - num
    else delete own[id]
  }
  return true
}

/** What an answer says to who can't pay. Some tell the lack of silver from that of things. */
export interface Unpaid<State> {
  readonly short: State
  readonly too_poor?: State
}

/** Which of the two it is, by what she lacks first. */
export const unpaid = <State extends number>(
  visit: Visit,
  cost: Things,
  { short, too_poor = short }: Unpaid<State>,
): State => (lacking(visit, cost)?.type === itemtype.YINBI ? too_poor : short)

/** Takes a cost, or answers what is short. */
export const pay = <State extends number>(visit: Visit, cost: Things, said: Unpaid<State>) =>
  take(visit, cost) ? undefined : { state: unpaid(visit, cost, said) }

/** The same to who can't climb a ladder. Some tell that there is no such level. */
interface Unclimbed<State> extends Unpaid<State> {
  readonly top?: State
}

/** Pays the way to a level, or answers what is in the way. */
export function climb<State extends number>(
  visit: Visit,
  ladder: Ladder,
  from: number,
  asked: unknown,
  said: Unclimbed<State>,
) {
  const target = Number(asked)
  if (!Number.isInteger(target) || target <= from || target > ladder.top) return { state: said.top ?? said.short }
  const cost = ladder.cost(from, target)
  return pay(visit, cost, said) ?? { level: target, cost }
}

/** A cost as answers tell what it took. */
export const spent = (cost: readonly AwardEntry[]): Award[] =>
  cost.map(({ type, id, num }) => ({ type, id, shuliang: num }))

/** The same in answers that have room for one thing. */
export const spent_one = ([first]: readonly AwardEntry[]) => ({
  cost_item_id: first?.id ?? 0,
  cost_item_num: first?.num ?? 0,
})

/** The same, so many times. */
export const multiplied = (things: Things, times: number): AwardEntry[] =>
  entries(things).map((thing) => ({ ...thing, num: thing.num * times }))
