import { type Cost, in_stock, is_told, known_lack, sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import { type Goods, left, most } from '#core/tools/wares'
import { List } from '#engine/kit/List'
import type { ListItem } from '#engine/kit/ListItem'
import type { UseParam } from '#player/items/PackUseItemView'
import { type BuyAlertParam, is_gauge } from '#ui/alerts/offers'
import { when_agreed } from '#ui/alerts/untold'
import { act } from '#ui/base/act'
import { limit_text, tell_lack } from './words'

export interface Ware extends Goods {
  /** In place of the thing's own. */
  name?: string | undefined
  /** What its button says in place of the price. */
  tag?: string | AwardEntry | undefined
  /** A word over its corner, such as a discount. */
  flag?: string | undefined
  /**
   * The request, whose `num` becomes the count that she chooses; or the style and keys with which PackUseItemView sends
   * it; or what a tap does once nothing speaks against it.
   */
  ask: Request | Pick<UseParam, 'style' | 'ex_id' | 'act_id' | 'id' | 'step_id'> | (() => void)
  /** What a tap on a sold-out one floats; by default nothing, since its button says so. */
  sold_out?: string | undefined
  /** What a tap on a locked one does in place of saying why. */
  unlock?: (() => void) | undefined
  /** Said or done in place of the usual words when she has too little. */
  lack?: string | (() => void)
  /** The price is only shown: who has too little asks for a single one, and the server says whether she gets it. */
  judge?: 'server' | undefined
  /** One is bought without a question. */
  at_once?: boolean | undefined
  /** One is bought at a time. */
  single?: boolean | undefined
}

/** How many exchanges a single request asks for at most. */
const AT_ONCE = 99

export const thing_of = ({ award }: Goods): AwardEntry => sum(award)[0] ?? { type: 0, id: 0, num: 0 }

export function name_of(ware: Goods & Pick<Ware, 'name'>): string {
  const { type, id } = thing_of(ware)
  return ware.name ?? Tools.get_item_name(type, id)
}

/** The tap on a ware's button. `anew` tells what the ware has become while she chooses how many. */
export function exchange(ware: Ware, anew = () => ware): void {
  const { locked, unlock, sold_out, lack: on_lack, judge, single } = ware
  const cost = sum(ware.cost)
  const lack = known_lack(cost)
  if (!left(ware)) {
    if (sold_out) Tools.float(sold_out)
    return
  }
  if (locked && unlock) unlock()
  else if (locked) Tools.float(locked)
  else if (lack && !judge) refuse(lack, on_lack)
  else when_agreed(cost, () => take({ ...ware, single: single || !!lack, cost: cost.filter(is_told) }, anew))
}

/** The tap on the button of a ware's row. After each answer its list may have new records, in another order. */
export function exchange_shown<T>(row: ListItem<T> & { look(record: T): Ware }): void {
  const { data: record, parent: list } = row
  if (!record) return
  const ware = row.look(record)
  const ask = JSON.stringify(ware.ask)
  const shown = () => (list instanceof List ? (list as List<T>).data.map((each) => row.look(each)) : [])
  exchange(ware, () => shown().find((each) => JSON.stringify(each.ask) === ask) ?? row.look(record))
}

function refuse(lack: AwardEntry, on_lack: Ware['lack']): void {
  if (typeof on_lack === 'function') on_lack()
  else if (on_lack) Tools.float(on_lack)
  else tell_lack(lack)
}

function take(ware: Ware, anew: () => Ware): void {
  const { ask } = ware
  const { type, id } = thing_of(ware)
  if (typeof ask === 'function') ask()
  else if ('t' in ask) buy(ware, ask, anew)
  else {
    const c_max = Math.min(AT_ONCE, most(ware))
    Tools.pop_view('PackUseItemView', { ...ask, item_id: id, type, has: 0, c_max, xiaohao: sum(ware.cost) })
  }
}

/** BuyAlertView has amounts or requests of its own for these ids. */
const is_special = ({ id }: AwardEntry): boolean => is_gauge(id) || id === OZ_ITEM.yys || id === itemtype.TILI

/** Where only the server says whether she can pay, the question tells her what she has too little of. */
function too_little(bill: Cost): string {
  const lack = known_lack(bill)
  return lack ? `\n${Tools.format(Lang.ware_short, name_things([{ ...lack, num: in_stock(lack) }]))}` : ''
}

/** Asks whether she pays that for this. `text` has a place for the price and one for the name. */
export const question_of = (text: string, bill: Cost, name: string): string =>
  bill.every(is_told) ? `${Tools.format(text, name_things(bill), name)}${too_little(bill)}` : Lang.price_untold

/** Asks whether she gives that for it. */
export const ask_to_exchange = (bill: Cost, name: string, request: Request): void =>
  Tools.ask_first(question_of(Lang.ware_ask, bill, name), request)

/** The window that asks how many knows one price; where it does not serve, she is asked about a single one. */
function buy(ware: Ware, request: Request, anew: () => Ware): void {
  const [price, ...more] = sum(ware.cost)
  const one = { ...request, num: 1 }
  if (!price || ware.at_once) act(one)
  else if (ware.single || more.length || is_special(thing_of(ware)))
    ask_to_exchange([price, ...more], name_of(ware), one)
  else {
    const { type, id: item, num: item_n } = thing_of(ware)
    const param = (): BuyAlertParam => {
      const now = anew()
      const [{ num, type: ccy_type, id: ccy_id } = price] = sum(now.cost)
      const limit = now.limit ? { max_n: now.limit, res_n: left(now), tishi: [{ text: limit_text(now) }] } : {}
      return { type, item, item_n, itemName: name_of(ware), price: num, ccy_type, ccy_id, ...limit }
    }
    Tools.pop_view('BuyAlertView', { param, request })
  }
}
