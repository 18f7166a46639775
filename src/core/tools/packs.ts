import type { Price } from '#core/growth/cost'
import type { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { fronts } from './fronts'
import { lists } from './lists'
import { recharge } from './recharge'
import { left, type Stock } from './wares'

export type PackRow = Row<'ACTY146_LIBAO'>

/** A place whose prize she chooses from a list of its row. */
export interface Slot {
  api: Readonly<Record<string, unknown>>
  /** Which list, from 1. */
  pool: number
  /** Place in the list; negative until she has chosen. */
  idx: number
  /** The request that chooses the prize at that place. */
  ask?: ((place: number) => Request) | undefined
}

export interface Pack extends Stock {
  id: Cell
  name: string
  award: Price
  slots?: readonly Slot[] | undefined
  /** One amount, or what is paid and what it is worth, joined by "|". */
  price: Cell
  /** None: real money. */
  currency?: itemtype | undefined
  /** Gets a pack that is free or costs a currency. */
  ask?: Request | undefined
  /** In place of the usual toast. */
  sold_out?: string | undefined
}

export interface PackState {
  gift_id: number
  /** The choice of each slot; -1 while there is none. */
  gift_select: number[]
  buy_num: number
  /** 1: the count begins anew each day. */
  buy_type: number
}

type SentState = { gift_id: Cell; gift_select?: readonly Cell[] | undefined; buy_num?: Cell; buy_type?: Cell }

export const DAILY = 1
export const UNCHOSEN = -1
const WITH_CHOICE = 1
const USUAL_SLOTS = 3

/** The lower amount is paid, whichever stands first. `discount` is that in whole tenths; 0 where nothing is taken off. */
export function pack_price(price: Cell): { paid: number; list: number; discount: number } {
  const amounts = String(price).split('|').filter(Boolean).map(Number)
  const list = Math.max(0, ...amounts)
  const paid = Math.min(list, ...amounts)
  return { paid, list, discount: paid && paid < list ? Math.max(1, Math.floor((paid * 10) / list)) : 0 }
}

/** The product through which so much real money is paid. */
export const charge_of = (money: number): Row<'RECHARGE'> | undefined =>
  ApiTool.getAPINode(recharge.recharge_json, { money })

/** The gold that it brings by itself. */
export const gold_of = ({ num, money }: Row<'RECHARGE'>): number => num || 10 * money

/** The award texts that a slot offers. */
export const choices = ({ api, pool }: Pick<Slot, 'api' | 'pool'>): string[] =>
  String(api[`award_pool${pool}`] || api.awards || '')
    .split('|')
    .filter(Boolean)

/** The two ways in which rows say how many slots they have: by their type, or by the lists that they fill. */
export const declared_slots = ({ type, award_pool_num }: PackRow): number =>
  type === WITH_CHOICE ? award_pool_num || USUAL_SLOTS : 0

/** By pack id: the states that a reply tells, and a new one for every other row. */
export function pack_states(
  sent: readonly SentState[] | undefined,
  rows: readonly PackRow[],
  slots = declared_slots,
): Record<string, PackState> {
  const told = lists.arr2obj([...(sent ?? [])], 'gift_id')
  const states = rows.map((row): PackState => {
    const { gift_select, buy_num, buy_type = row.buy_type } = told[row.id] ?? {}
    return {
      gift_id: row.id,
      gift_select: Array.from({ length: slots(row) }, (_, slot) => Number(gift_select?.[slot] ?? UNCHOSEN)),
      buy_num: Number(buy_num) || 0,
      buy_type: Number(buy_type),
    }
  })
  return lists.arr2obj(states, 'gift_id')
}

export const fixed_awards = ({ normal_award }: PackRow): string => String(normal_award).split('@')[0] ?? ''

/** An event's pack as it is shown. `choose` gives the request of a slot, from 0, and `ask` is that of a free pack. */
export function pack_of(
  row: PackRow,
  state?: PackState,
  { choose, ask }: { choose?: (slot: number) => Slot['ask']; ask?: Request } = {},
): Pack {
  const { id, name, price, buy_num: limit, buy_type } = row
  return {
    id,
    name,
    price,
    limit,
    ask,
    award: fixed_awards(row),
    bought: state?.buy_num,
    limit_kind: buy_type === DAILY ? 'day' : undefined,
    slots: state?.gift_select.map((idx, slot) => ({ api: row, pool: slot + 1, idx, ask: choose?.(slot) })),
  }
}

/** Why nobody can pay for it here. */
export const why_unsold = ({ price, currency }: Pick<Pack, 'price' | 'currency'>): string | undefined =>
  currency || !pack_price(price).paid ? undefined : recharge.why_unsold()

function refusal(pack: Pack): string | false | undefined {
  if (!left(pack)) return pack.sold_out ?? Lang.qxbz03
  return pack.locked || why_unsold(pack) || (pack.slots?.some((slot) => !choices(slot)[slot.idx]) && Lang.acty212_003)
}

export function buy_pack(pack: Pack): void {
  const refused = refusal(pack)
  const { paid } = pack_price(pack.price)
  const charge = paid && !pack.currency ? charge_of(paid) : undefined
  if (refused) fronts.float(refused)
  else if (charge) fronts.notice(OZ_NOTICE.CHECK_RECHARGE, charge.id, pack.id)
  else if (pack.ask && (!paid || pack.currency)) fronts.cs_data({ ...pack.ask })
  else fronts.float(Lang.err01)
}
