import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { jingli_arr } from '#core/names/lists'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { REFILL } from '#core/tools/stamina_limit'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'

/** What is sold, for what, and how often. Further fields are the caller's own. */
export interface BuyAlertParam {
  /** An item, or itemtype.TILI for stamina. */
  item: Cell
  type?: itemtype
  /** Of the offer, where the request names it. */
  id?: number
  /** How many one purchase gives. */
  item_n?: number
  /** Instead of the thing's own name. */
  itemName?: string
  title?: string
  /** Of one; by default the one in the thing's table. */
  price?: number
  /** What so many cost together, where each costs more than the one before. */
  sum?: (count: number) => number
  ccy_type?: itemtype
  ccy_id?: Cell
  /** Purchases left, and whether they are counted at all. */
  res_n?: number
  max_n?: number | boolean
  /** Chosen at first. */
  c_n?: number
  noadd10?: unknown
  /** A hint, and runs instead of the line about what is left. */
  djtishi?: string
  tishi?: TextRun[]
  /** What she has of it, where that is no thing in her bag. */
  owned?: number
  /** The limit is weekly, and its unit. */
  week?: unknown
  danwei?: string
  /** Steps of the buttons of BuyAlertViewTen. */
  add_1_step?: number
  add_10_step?: number
}

export interface Offer {
  name: string
  price: number
  sum?: BuyAlertParam['sum']
  ccy_type: number
  ccy_id: Cell
  /** What is sent, with the count that she chooses, unless the caller has a request of its own. */
  request: Request
}

/** Energies, which a purchase refills whatever the count. */
export const is_gauge = (item: Cell): boolean => jingli_arr.includes(Number(item)) || Number(item) === OZ_ITEM.hxhn

const amount = (value: unknown): number => Math.max(0, Number(value) || 0)

/** The price of a thing's own table, and what is asked for it: gold before zijin, unless she wishes to pay with that. */
function own_price(
  info: Readonly<Record<string, unknown>> | undefined,
  wished: itemtype,
): Pick<Offer, 'price' | 'ccy_type'> {
  const gold = amount(info?.Buyprice2)
  const zijin = amount(info?.Buyprice3)
  if (gold && !(zijin && wished === itemtype.ZIJIN)) return { price: gold, ccy_type: itemtype.YBAO }
  return zijin
    ? { price: zijin, ccy_type: itemtype.ZIJIN }
    : { price: amount(info?.Buyprice), ccy_type: itemtype.YINBI }
}

export function read_offer(param: BuyAlertParam): Offer {
  const { item, type = itemtype.ITEM, itemName, price, sum, ccy_type = itemtype.YBAO, ccy_id = 0 } = param
  const stamina = Number(item) === itemtype.TILI
  const info = stamina ? undefined : Tools.get_item_info(type, item)
  const given = stamina || amount(price) > 0 || (is_gauge(item) && price !== undefined)
  const asked = given
    ? { price: amount(price), ccy_type: stamina ? itemtype.YBAO : ccy_type }
    : own_price(info, ccy_type)
  const name = itemName ?? (stamina ? `${REFILL}${Lang.tili}` : (info?.name ?? String(item)))
  const t = !given && asked.ccy_type === itemtype.ZIJIN ? OZ_NETS.CS_TOWER_TYAO : OZ_NETS.CS_BUY_ITEM
  return {
    name,
    ...asked,
    sum,
    ccy_id,
    request: stamina ? { t: OZ_NETS.CS_BUY_TILI, num: 1 } : { t, item_id: item, num: 1 },
  }
}

export const sum_of = ({ price, sum }: Pick<Offer, 'price' | 'sum'>, count: number): number =>
  sum ? sum(count) : price * count

/** How many of them the player's money pays for. */
export function affordable(offer: Offer): number {
  const money = Tools.get_item_num(offer.ccy_id, offer.ccy_type)
  if (!offer.sum) return offer.price > 0 ? Math.floor(money / offer.price) : Number.POSITIVE_INFINITY
  let count = 0
  while (count < MOST && sum_of(offer, count + 1) <= money) count++
  return count
}

/** She has too little of that money, and the shop sells it: does she want to go there? False where it does not. */
export function offer_shop(money: number): boolean {
  if (money === itemtype.ZIJIN) Tools.offer_zijin()
  else if (money === itemtype.YBAO) Tools.offer_gold()
  else return false
  return true
}

export const money_name = ({ ccy_type, ccy_id }: Offer): string => {
  const names: Partial<Record<number, string>> = {
    [itemtype.YBAO]: Lang.ybao,
    [itemtype.ZIJIN]: Lang.acty_sd036,
    [itemtype.YINBI]: Lang.ybi,
  }
  return names[ccy_type] ?? Tools.get_item_name(ccy_type, ccy_id)
}

/** What is left to buy, in words; nothing where that is not counted. */
export function left_flow({ item, max_n, tishi, week, danwei }: BuyAlertParam, left: number): TextRun[] {
  if (!max_n) return []
  if (tishi) return tishi
  const shown = is_gauge(item) || Number(item) === OZ_ITEM.jxs || Number(item) === OZ_ITEM.xxt
  if (shown) return [{ text: `${Lang.acty14602}${left}/${Number(max_n)}` }]
  const unit = danwei ?? (Number(item) === itemtype.TILI ? Lang.ci : Lang.ge)
  return [{ text: `${week ? Lang.a0007 : Lang.a0003}${left}${unit}` }]
}

export const MOST: number = OZ_COMMON.BUY_N_MAX
