/*
 * Sells limited packs, hands out advert gifts and runs the royal cards. Both ways of buying a pack
 * only work out a cost and leave the rest to `buy`. Advert claims are counted per day, while royal
 * cards stay in a corner of their own with their end and last claim. Throughout, `take` comes
 * after the other checks, because it spends, and the award follows the bookkeeping.
 */
import { CURRENCIES } from '#activity/state/offers/offer'
import { advert_gift, offer_purchase, royal_card_claim, royal_card_purchase } from '#activity/state/outcomes'
import { acty_type } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import { Card_Type } from '#core/names/player'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { pack_price } from '#core/tools/packs'
import { DAY, type Run } from '../calendar'
import { daily, day_start } from '../daily'
import type { Handlers, Visit } from '../define'
import { give, owned, type Things, take } from '../give'
import { book_offer, offer_state, offers_of } from '../offers'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'

const SHOWCASE = { kind: acty_type.xianshi, days: 7, level: 10 }

export const runs: Run[] = [
  {
    ...SHOWCASE,
    act_id: 911,
    name: '春市闲步',
    text: '一整套春天，只摆七日',
    banner: 5,
    showExtra: '2',
    usual: 'open',
  },
  { ...SHOWCASE, act_id: 912, name: '柳津送别', text: '渡口的风也要收摊', banner: 2, showExtra: '1' },
]

/**
 * Claims made today, by advert id.
 */
const adverts = daily('adverts', (): Record<number, number> => ({}))

/**
 * The end time of a card that does not run out; buying such a card again is refused by comparing
 * with it.
 */
const NEVER = 9_999_999_999
/**
 * A card id that is not listed here gets `NEVER` as its end.
 */
const DAYS: Record<number, number> = { [Card_Type.WEEK_CARD]: 7, [Card_Type.MONTH_CARD]: 30 }
const cards = corner('royal cards', (): Record<number, { end_time: number; lq_time: number }> => ({}))

/** The month card costs zijin. */
const card_price = (kind: number, price: number): string =>
  `${kind === Card_Type.MONTH_CARD ? itemtype.ZIJIN : itemtype.YBAO}#0#${price}`

/** Sells a limited pack for that cost. */
function buy(visit: Visit, gift: Cell, cost: Things | undefined) {
  const pack = rows('LIBAO').find(({ id }) => id === Number(gift))
  // A cost is undefined when the caller could not work one out, and that ends here as a bad
  // request.
  if (!pack?.limit_time || !cost) return { state: offer_purchase.bad }
  const state = offer_state(visit, gift)
  if (state !== 'open') return { state: state === 'past' ? offer_purchase.over : offer_purchase.twice }
  if (!take(visit, cost)) return { state: offer_purchase.too_poor }
  book_offer(visit, gift)
  give(visit, pack.award)
  return { state: offer_purchase.done }
}

export const handlers: Handlers = {
  CS_LIBAO_INFO: (_, visit) => ({ data: offers_of(visit), adverts: adverts(visit) }),

  CS_LIBAO_BUY({ gift_id }, visit) {
    // The defaults let an unknown pack pass through to `buy`, which refuses it.
    const { price_type = 0, price = 0 } = rows('LIBAO').find(({ id }) => id === Number(gift_id)) ?? {}
    const currency = CURRENCIES[price_type]
    return buy(visit, gift_id, currency && `${currency}#0#${pack_price(price).paid}`)
  },

  CS_LIBAO_BUY_QUAN({ gift_id }, visit) {
    const coupons = awards.get_award(rows('LIBAO').find(({ id }) => id === Number(gift_id))?.equip)
    // An empty array is truthy and would pass the cost check in `buy`, so it becomes undefined.
    return buy(visit, gift_id, coupons.length ? coupons : undefined)
  },

  /** Nobody can prove that she has looked: the day's limit is what counts. */
  CS_ADLIBAO_LQ({ ad_id, type }, visit) {
    const advert = rows('ADLIBAO').find(({ id }) => id === Number(ad_id))
    const today = adverts(visit)
    if (!advert) return { state: advert_gift.bad }
    // The number this claim would have: with a limit of 3 and 3 claims made it is 4, and refused.
    // It is stored only after a coupon, if one is used, has been taken.
    const ad_state = (today[advert.id] ?? 0) + 1
    if (ad_state > advert.daily_limit) return { state: advert_gift.used_up }
    const [coupon] = awards.get_award(advert.buy_cost)
    const by_coupon = Number(type) === 1
    if (by_coupon && (!coupon || !take(visit, [coupon]))) return { state: advert_gift.bad }
    today[advert.id] = ad_state
    give(visit, advert.award)
    const back = by_coupon && coupon ? { id: coupon.id, shuliang: owned(visit, coupon) } : undefined
    return { state: advert_gift.done, ad_id: advert.id, ad_state, back }
  },

  CS_ZZHK_INFO(_, { player }) {
    const own = cards(player)
    const data = Object.entries(own).map(([type, card]) => ({ type: Number(type), ...card }))
    // An expired week card keeps its entry, so `first` turns false for good with the first
    // purchase.
    return { first: !own[Card_Type.WEEK_CARD], data }
  },

  CS_ZZHK_BUY({ id }, visit) {
    const row = rows('ZZHK_AWARD').find((each) => each.id === Number(id))
    const own = cards(visit.player)
    if (!row || profile(visit.player).user_vip < row.vip) return { state: royal_card_purchase.bad }
    const card = own[row.id]
    if (card?.end_time === NEVER) return { state: royal_card_purchase.twice }
    // The first price holds only while she has no entry for this card; a renewal after expiry pays
    // the usual price.
    if (!take(visit, card_price(row.id, card ? row.price : row.first_price)))
      return { state: royal_card_purchase.too_poor }
    const days = DAYS[row.id]
    // Today counts as the first day. A new week card ends just before the start of day eight; one
    // that still has two days, today included, ends just before day ten.
    const end_time = days ? Math.max(card?.end_time ?? 0, day_start(visit) - 1) + days * DAY : NEVER
    // The old entry overrides the 0, so renewing does not allow a second claim on the same day.
    own[row.id] = { lq_time: 0, ...card, end_time }
    give(visit, row.open_award)
    return { state: royal_card_purchase.done, id: row.id, end_time }
  },

  CS_ZZHK_LQ({ id }, visit) {
    const row = rows('ZZHK_AWARD').find((each) => each.id === Number(id))
    const card = cards(visit.player)[Number(id)]
    if (!row) return { state: royal_card_claim.bad }
    if (!card) return { state: royal_card_claim.no_card }
    if (card.end_time < visit.now) return { state: royal_card_claim.over }
    if (card.lq_time >= day_start(visit)) return { state: royal_card_claim.twice }
    card.lq_time = visit.now
    give(visit, row.daily_award)
    return { state: royal_card_claim.done, id: row.id }
  },
}
