/*
 * Takes orders for recharges and gift packs, follows them through payment and hands out the goods.
 * `place` checks a wish and enters an order as `open`, or as `paid` where the price is taken at
 * once; a receipt can turn an open one into a paid one. Goods are not given at that point:
 * `CS_RECHARGE_INFO` credits the paid orders and marks them `credited`. The order book is shared
 * by the whole world, and purchase limits and age caps are worked out from it. Buying with zijin
 * skips the waiting states and is entered as credited.
 */
import { is_golden } from '#activity/state/wishes/packs'
import { channel_of } from '#core/config/tags'
import { itemtype } from '#core/names/items'
import type { OrderReply } from '#core/names/messages/player'
import { plain_outcome } from '#core/names/outcomes'
import type { Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { gold_of, pack_price, UNCHOSEN } from '#core/tools/packs'
import { brings_zijin, DIRECT_PACKS, GOLD } from '#core/tools/recharge'
import { left } from '#core/tools/wares'
import {
  app_store_order,
  coin_order,
  gold_purchase,
  plain_order,
  receipt_check,
  store_order,
} from '#player/state/pay/outcomes'
import { CARDS, goods_of, MONTH_CARD_DAYS, MONTHLY_CAPS, ZIJIN_PER_MONEY } from '#player/state/products'
import { DAY, is_closed } from '../calendar'
import { day_of, day_start, week_start } from '../daily'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { ADULT, identity, UNREGISTERED } from '../identity'
import { book_payment } from '../ledger'
import { book_offer, offer_state } from '../offers'
import { type Order, orders } from '../orders'
import { deliver_pack, pack_locks, pack_state } from '../packs'
import { paid_data, patron, prayers } from '../patron'
import { profile } from '../profile'
import { rows } from '../rows'
import { change } from './purse'

type Charge = Row<'RECHARGE'>
type Wish = { id?: Cell | undefined; libao?: Cell }
type AgeRefusal = 'unregistered' | 'minor' | 'child_capped' | 'youth_capped'
/** What each kind of order can be answered, under numbers of its own. */
type Answers = Readonly<Record<'accepted' | 'used_up' | 'withdrawn' | AgeRefusal, number>>

const REAL_MONEY = 1
/**
 * A rolling span of thirty days, not a calendar month.
 */
const MONTH = 30 * DAY
/** Seconds within which a platform reports a payment. */
const PAYABLE = 3600

/**
 * Ids may come as text or number, hence the conversion. A missing one becomes NaN, which equals no
 * row.
 */
const charge_by = (id: Cell | undefined): Charge | undefined => rows('RECHARGE').find((row) => row.id === Number(id))
/**
 * The event table and the plain one share the `libao` field of an order. An id found here is
 * treated as an event pack, otherwise as a plain offer.
 */
const event_pack = (id: Cell | undefined) => rows('ACTY146_LIBAO').find((row) => row.id === Number(id))
const plain_pack = (id: Cell | undefined) => rows('LIBAO').find((row) => row.id === Number(id))

const hers = ({ world, player }: Visit): Order[] => orders(world).filter(({ user_id }) => user_id === player.user_id)
/**
 * Orders that are paid or already credited count, while an open one uses up neither a limit nor an
 * age cap.
 */
const paid_since = (visit: Visit, since: number): Order[] =>
  hers(visit).filter(({ state, time }) => state !== 'open' && time >= since)

/** A gift pack has the price of its own row, whatever the request says. */
function priced({ id, libao }: Wish): Charge | undefined {
  if (!Number(libao)) return charge_by(id)
  const pack = plain_pack(libao)
  // A pack that is not sold for real money leaves `false` here, which equals no price, so the wish
  // ends as withdrawn.
  const money = pack?.price_type === REAL_MONEY && pack_price(pack.price).paid
  return rows('RECHARGE').find((row) => row.money === money)
}

/**
 * `until` is the last valid day and counts itself: with `until` 104 on day 100 there are 5 days
 * left. A card that has run out gives 0.
 */
const card_days = (visit: Visit, place: number): number =>
  Math.max(0, (patron(visit.player).cards[place]?.until ?? 0) - day_of(visit) + 1)

function is_sold_out(visit: Visit, { id, money }: Charge, libao: number): boolean {
  const event = event_pack(libao)
  if (event) return !left({ limit: event.buy_num, bought: pack_state(visit, event).buy_num })
  if (libao) return offer_state(visit, libao) !== 'open'
  // The month card may be bought again while it runs, until more than `MONTH_CARD_DAYS` are in
  // store.
  if (id === CARDS[0].id) return card_days(visit, 0) > MONTH_CARD_DAYS
  const limit = DIRECT_PACKS.includes(id) && rows('CHARGELIBAO').find(({ price }) => price === money)?.limit
  // Limit 1 looks back to the start of the day, 2 to the start of the week and 3 over thirty days.
  // Charges without a limit leave `since` falsy and do not sell out.
  const since = limit && [day_start(visit), week_start(visit), visit.now - MONTH][limit - 1]
  // Pack orders are left out because they carry the id of a charge with the same price, and would
  // otherwise use up that charge's own limit.
  return Boolean(since && paid_since(visit, since).some((order) => order.id === id && !order.libao))
}

const paid_this_month = (visit: Visit): number =>
  paid_since(visit, visit.now - MONTH).reduce((sum, { money }) => sum + money, 0)

/**
 * Adults pass, unregistered players and those under 8 are refused, and the others have a cap on
 * thirty days of payments. With a cap of 200 and 150 paid, a price of 50 still passes and 51 does
 * not.
 */
function refusal_by_age(visit: Visit, price: number): AgeRefusal | undefined {
  const { id_card, age } = identity(visit)
  if (id_card === ADULT) return undefined
  if (id_card === UNREGISTERED) return 'unregistered'
  if (age < 8) return 'minor'
  const cap = age < 16 ? 'child_capped' : 'youth_capped'
  return paid_this_month(visit) + price > MONTHLY_CAPS[cap] ? cap : undefined
}

/**
 * The order id comes from the length of the book, so the third order is `o3`. Ids stay unique only
 * as long as orders are not removed from the book.
 */
function enter(visit: Visit, { id, money }: Charge, libao: number, state: Order['state']): Order {
  const book = orders(visit.world)
  const order = { order_id: `o${book.length + 1}`, user_id: visit.player.user_id, time: visit.now }
  book.push({ ...order, id, libao, money, state })
  return book.at(-1) as Order
}

/** `pays` takes the price at once, or answers why it can't; without it the platform's report is awaited. */
function place<Kind extends Answers>(
  visit: Visit,
  wish: Wish,
  said: Kind,
  pays?: (money: number) => Kind[keyof Kind] | undefined,
): Partial<OrderReply> & { state: Kind[keyof Kind] } {
  const tell = <Word extends keyof Answers>(word: Word) => ({ state: said[word] })
  const charge = priced(wish)
  const libao = Number(wish.libao) || 0
  const event = event_pack(libao)
  if (!charge) return tell('withdrawn')
  // What has been ordered in time is delivered all the same.
  if (
    event &&
    (is_closed(visit, event.act_id) ||
      pack_locks.get(event.act_id)?.(visit, event) ||
      pack_state(visit, event).gift_select.includes(UNCHOSEN))
  )
    return tell('withdrawn')
  if (is_sold_out(visit, charge, libao)) return tell('used_up')
  const refusal = refusal_by_age(visit, charge.money)
  if (refusal) return { ...tell(refusal), has_pay: paid_this_month(visit) }
  // This may take the price, so it comes after the other checks: once it has succeeded, nothing
  // below refuses the order.
  const unpaid = pays?.(charge.money)
  if (unpaid !== undefined) return { state: unpaid }
  const { order_id, money, time } = enter(visit, charge, libao, pays ? 'paid' : 'open')
  // A pack order names the pack and sends 0 as the charge id, though the book keeps the id of the
  // charge that set the price.
  const product = {
    id: libao ? 0 : charge.id,
    libao: libao || '',
    productName: plain_pack(libao)?.name ?? charge.shuoming,
  }
  return { ...tell('accepted'), ...product, order_id, money, time, attach: order_id, sign: `sign-${order_id}` }
}

function give_goods(visit: Visit, charge: Charge, bonus: number, manner?: 'wait'): void {
  const card = CARDS.findIndex(({ id }) => id === charge.id)
  const own = patron(visit.player).cards[card]
  // Bought on day 100 with 5 days left, a card of 30 days runs until 99 + 5 + 30 = 134, which
  // makes 35 days counting today. An expired card starts afresh from today. Charges that are no
  // card find no entry and skip this.
  if (own) own.until = day_of(visit) - 1 + card_days(visit, card) + (CARDS[card]?.days ?? 0)
  const goods = goods_of(charge)
  // The bonus is added to the number of each thing in the charge, not given separately.
  give(
    visit,
    goods.map((thing) => ({ ...thing, num: thing.num + bonus })),
    manner,
  )
}

/** Packs that she fills herself do, and those of the blood lines' funds. */
function brings_gold(libao: number): boolean {
  const event = event_pack(libao)
  const name = plain_pack(libao)?.name
  return (event && is_golden(event)) || rows('BLOODFUND').some(({ limit_libao_name }) => limit_libao_name === name)
}

function deliver(visit: Visit, { id, libao, money }: Order): void {
  const charge = charge_by(id)
  const event = event_pack(libao)
  const { firsts } = patron(visit.player)
  // A pack that sold out between order and payment is made good in gold.
  const was_there = !event || deliver_pack(visit, event).outcome === 'done'
  // The pack's price is turned into gold at the rate of `ZIJIN_PER_MONEY`. The pack's usual gold
  // is then left out, as the two branches exclude each other.
  if (!was_there) give(visit, `${itemtype.YBAO}#0#${money * ZIJIN_PER_MONEY}`)
  else if (charge && brings_gold(libao)) give(visit, `${itemtype.YBAO}#0#${gold_of(charge)}`)
  // Event packs were handed out by `deliver_pack` above, so here the award and the booking are for
  // plain offers alone.
  if (libao && !event) {
    give(visit, plain_pack(libao)?.award ?? '')
    book_offer(visit, libao)
  }
  // A pack ends here, so it neither uses up a first-purchase bonus nor brings the goods of the
  // charge that set its price.
  if (libao || !charge) return
  // First purchases are remembered by price and not by id, so charges of the same price share one
  // bonus.
  const first = (charge.extra > 0 || brings_zijin(charge)) && !firsts.includes(money)
  if (first) firsts.push(money)
  give_goods(visit, charge, first ? charge.extra || charge.heishi : 0)
}

function credit(visit: Visit, order: Order): void {
  const own = patron(visit.player)
  const role = profile(visit.player)
  // Marked before the delivery, so the order is no longer among the paid ones that a later
  // `CS_RECHARGE_INFO` collects.
  order.state = 'credited'
  deliver(visit, order)
  book_payment(visit, order.money)
  own.user_payall += order.money * ZIJIN_PER_MONEY
  prayers(visit).pay_today += order.money
  // Takes the last row whose threshold the total reaches, so the rows must rise by `Recharge`.
  // With thresholds of 60 and 300, a total of 299 gives the first. The total has to be raised
  // before this.
  role.user_vip = rows('VIP').findLast(({ Recharge }) => Number(Recharge) <= own.user_payall)?.id ?? 0
  if (!role.user_sc[0]) role.user_sc = [1, 0, 0]
}

/**
 * Stands for a price that is already settled: it has no objection, and merely being passed makes
 * `place` enter the order as paid.
 */
const at_once = (): undefined => undefined

export const handlers: Handlers = {
  CS_RECHARGE: ({ id, item_id, libao, qudao }, visit) => {
    const by_item = rows('RECHARGE').find(({ wband, wbios }) => item_id === wband || item_id === wbios)
    // An order named by a shop's item id, or from a channel that settles its bills, counts as paid
    // at once. Others stay open until a payment is reported.
    const settles = by_item || channel_of(String(qudao)).bill === 'settled'
    return place(visit, { id: by_item?.id ?? id, libao }, plain_order, settles ? at_once : undefined)
  },
  CS_WBGAME_RECHARGE: (wish, visit) => place(visit, wish, plain_order),
  CS_ANDROID_ORDER: (wish, visit) =>
    wish.game_token === undefined
      ? place(visit, wish, store_order)
      : place(visit, wish, { ...store_order, accepted: store_order.host_bills }),
  CS_QV_IOS_ORDER: (wish, visit) => place(visit, wish, app_store_order),
  CS_YYB_RECHARGE: (wish, visit) => place(visit, wish, coin_order, at_once),
  // The price is taken from her XGB before the order is entered, and a purse that cannot cover it
  // stops the order.
  CS_XGB_CZ: (wish, visit) =>
    place(visit, wish, plain_order, (money) =>
      change(visit, { [itemtype.XGB]: -money }) ? undefined : plain_order.too_poor,
    ),

  /** The mini-game names the price alone, and sells zijin where there is a choice. */
  CS_WX_RECHARGE({ money, libao }, visit) {
    if (!money) return {}
    const same = rows('RECHARGE').filter((row) => row.money === Number(money))
    // Several charges can have the same price. Without one that brings zijin the first is taken,
    // and an unknown price without a pack ends as withdrawn.
    const charge = same.find(brings_zijin) ?? same[0]
    return place(visit, { id: charge?.id, libao }, plain_order, at_once)
  },

  /** A page that was loaded anew has forgotten its order: then it is the newest one of that product. */
  CS_IOS_RECEIPT({ order_id, product, receipt, transaction }, visit) {
    // A transaction that is already in the book is answered as credited once more and changes
    // nothing, so a repeated report cannot pay for a second order.
    if (orders(visit.world).some((order) => order.transaction === transaction)) return { state: receipt_check.credited }
    const open = hers(visit).filter(({ state, id }) => state === 'open' && charge_by(id)?.ios === product)
    // New orders are added at the end of the book, so the last open one is the newest.
    const order = open.find((each) => each.order_id === order_id) ?? open.at(-1)
    if (!order || !transaction || receipt !== `receipt-${product}`) return { state: receipt_check.unknown }
    // This merely marks the payment; the goods follow with the next `CS_RECHARGE_INFO`.
    order.state = 'paid'
    order.transaction = transaction
    return { state: receipt_check.credited }
  },

  CS_RECHARGE_INFO(_, visit) {
    // The list is fixed before crediting changes the states, so the reply can name exactly the
    // orders delivered by this request.
    const paid = hers(visit).filter(({ state }) => state === 'paid')
    for (const order of paid) credit(visit, order)
    const { firsts } = patron(visit.player)
    // Read after crediting, so a first purchase delivered just now is no longer offered with its
    // bonus.
    const fresh = rows('RECHARGE').filter(({ extra, money }) => extra && !firsts.includes(money))
    return {
      state: plain_outcome.done,
      ...paid_data(visit),
      recharge_info: Object.fromEntries(fresh.map(({ money }) => [money, 1])),
      recharge_yueka: card_days(visit, 0),
      is_three_pay: 0,
      credited: paid.map(({ order_id, id, libao, money }) => ({ order_id, id, libao, money, given: true })),
      unpaid: hers(visit)
        .filter(({ state, time }) => state === 'open' && time > visit.now - PAYABLE)
        .map(({ order_id }) => order_id),
    }
  },

  CS_WX_BUY_YBAO({ id }, visit) {
    const charge = charge_by(id)
    if (charge?.type !== GOLD) return { state: gold_purchase.bad }
    if (is_sold_out(visit, charge, 0)) return { state: gold_purchase.unavailable }
    if (!change(visit, { [itemtype.ZIJIN]: -charge.money * ZIJIN_PER_MONEY })) return { state: gold_purchase.too_poor }
    // The entry lets `is_sold_out` count this purchase. Money 0 keeps it out of the age caps, and
    // the state `credited` keeps `CS_RECHARGE_INFO` from delivering it again.
    enter(visit, { ...charge, money: 0 }, 0, 'credited')
    give_goods(visit, charge, 0, 'wait')
    return { state: gold_purchase.done, id: charge.id, given: true }
  },

  CS_MIGU_UPLOG: () => ({ state: plain_outcome.done }),
}
