/*
 * Runs the market for grown children: a player offers one to everybody or to a single chosen
 * player, and others browse, buy or turn down the offer. A child stays in its seller's household
 * while it is offered, so the deal is kept in two places, as an offer in the shared market and as
 * deadlines and terms on the child. Offering writes both and withdrawing clears both, and a change
 * to one side needs the other. Deals that came to nothing are kept as failures with each trader
 * until she dismisses them.
 */
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { error_code, plain_outcome } from '#core/names/outcomes'
import { hz_zt } from '#core/names/palace'
import { type ChildRecord, type ConsortRecord, check_hz_sbing, full_name, NO_DEAL } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { child_offer, child_purchase, child_withdrawal, deal_refusal } from '#player/state/market/outcomes'
import { is_price } from '#player/state/trading'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { owned } from '../give'
import { as_sent, carried_by, free_seats, household } from '../household'
import { child_of, market, type Offer, put_up, take_back, trader } from '../market'
import { player_of } from '../others'
import { buy, find_offer, offers } from '../stalls'

/**
 * Counts open and appointed offers of one seller together.
 */
const MOST_OFFERED = 6
/** The list of what one player alone may buy. */
const APPOINTED = 1

/** A child as the market's lists show it: with its terms and its seller. */
function as_row({ world, now }: Visit, offer: Offer) {
  // Gives nothing when the seller or the child can no longer be found, and `listing` then leaves
  // the offer out. `hei_id` is the id of the offer, which buyers send back; the child has its own.
  const { id, seller: user_id, to_id, price: jiage, end } = offer
  const seller = player_of(world, user_id)
  const child = seller && child_of(seller, offer.who)
  return child && { ...as_sent(child, now), hei_id: id, user_id, user_name: seller.name, jiage, end, to_id }
}

function listing(visit: Visit, which: (offer: Offer) => boolean) {
  return offers(visit, 'child')
    .filter(which)
    .sort((a, b) => b.time - a.time)
    .flatMap((offer) => as_row(visit, offer) ?? [])
}

/** What keeps her from offering this child, if anything does. */
function hindrance({ player, now }: Visit, child: ChildRecord): keyof typeof child_offer | undefined {
  // The first reason found is the one she hears, so the order matters. The state of the child
  // comes first, its other ties later.
  if (child.zhuangtai === hz_zt.yhy) return 'ill'
  if (check_hz_sbing(child.zhuangtai)) return 'auctioned'
  if (child.zhuangtai !== hz_zt.adult || !child.fenghao) return 'too_young'
  if (child.res > now) return 'promised'
  // The two deadlines stand for an open and an appointed offer. If either still lies ahead, the
  // child is already on offer.
  if (Math.max(child.hei_res, child.heishi_appoint_res) > now) return 'twice'
  if (child.is_associated[0]) return 'bound'
  if (carried_by(household(player), child)) return 'armed'
  return child.hy_state ? 'guarding' : undefined
}

/** What keeps her from selling to this one player, if anything does. */
function why_not_to({ world, player }: Visit, to_id: number): keyof typeof child_offer | undefined {
  const other = player_of(world, to_id)
  if (!other) return 'nobody'
  if (other === player) return 'herself'
  // The chosen buyer needs a free consort seat now, and `CS_HS_BUY_ZN` tests this again at
  // purchase because the seat may be filled meanwhile.
  return free_seats(household(other), SEATS.consort, 0) ? undefined : 'no_seat'
}

/** A child that is offered, and what has befallen it. */
export function offered_child(visit: Visit, hei_id: unknown) {
  // If the offer, its seller or the child is missing, `zinv_info` is undefined and `jianjie` an
  // empty object, so callers get the same shape either way.
  const offer = find_offer(visit, 'child', ({ id }) => id === Number(hei_id))
  const info = offer && as_row(visit, offer)
  const seller = info && player_of(visit.world, info.user_id)
  return { zinv_info: info, jianjie: { ...(seller && household(seller).histories[info.id]) } }
}

export const handlers: Handlers = {
  CS_HS_SELL_ZN(_, visit) {
    const data = listing(visit, ({ seller }) => seller === visit.player.user_id)
    return { state: data.length ? plain_outcome.done : plain_outcome.refused, data }
  },

  CS_HS_GUA_ZN(ask, visit) {
    const { player, now, world } = visit
    const id = Number(ask.zinv_id)
    const price = Number(ask.price)
    // 0 means an offer to everybody. A missing, unreadable or negative id becomes 0 as well.
    const to_id = Math.max(0, Number(ask.to_id) || 0)
    const child = child_of(player, id)
    if (!child) return { state: child_offer.bad }
    // The buyer is examined only if the child itself may be offered and a buyer was named.
    const refusal = hindrance(visit, child) ?? (to_id ? why_not_to(visit, to_id) : undefined)
    if (refusal) return { state: child_offer[refusal] }
    if (!is_price(price)) return { state: child_offer.bad_price }
    if (offers(visit, 'child').filter(({ seller }) => seller === player.user_id).length >= MOST_OFFERED)
      return { state: child_offer.full }
    const to_name = player_of(world, to_id)?.name ?? ''
    const offer = put_up(visit, 'child', { type: itemtype.CHILD, who: id, price, name: full_name(child), to_id })
    const until = now + OZ_COMMON.TIME_LY
    // Just one of the two deadlines is set, depending on whether a buyer was named. `hindrance`
    // reads both, so the child cannot be offered again before then.
    Object.assign(child, { [to_id ? 'heishi_appoint_res' : 'hei_res']: until, jiage: price, to_name })
    return { state: child_offer.done, zinv_id: id, price, to_name, to_id, hei_id: offer.id }
  },

  CS_HS_XYEND(ask, visit) {
    const id = Number(ask.zinv_id)
    const type = Number(ask.type)
    const child = child_of(visit.player, id)
    const offer = find_offer(visit, 'child', ({ seller, who }) => seller === visit.player.user_id && who === id)
    if (!child) return { state: child_withdrawal.gone }
    // Removes exactly this offer by identity. If it is already gone, the child's own marks are
    // still cleared below.
    if (offer) market(visit.world).offers = market(visit.world).offers.filter((each) => each !== offer)
    Object.assign(child, { hei_res: 0, ...NO_DEAL })
    return { state: child_withdrawal.done, zinv_id: id, type, to_id: offer?.to_id ?? 0 }
  },

  CS_HS_BUY_DATA({ type, page_id }, visit) {
    const { user_id } = visit.player
    // The appointed list holds offers made to her alone, the other one offers with `to_id` 0. An
    // offer made to somebody else appears in neither.
    const wanted = Number(type) === APPOINTED ? user_id : 0
    const all = listing(visit, ({ to_id, seller }) => to_id === wanted && seller !== user_id)
    // `total` counts pages here, not children, and is at least 1. The page asked for is clamped to
    // it, so a number that is too high shows the last page.
    const total = Math.max(1, Math.ceil(all.length / OZ_COMMON.PAGE_NUM))
    const page = Math.min(total, Math.max(1, Math.trunc(Number(page_id)) || 1))
    const data = all.slice((page - 1) * OZ_COMMON.PAGE_NUM, page * OZ_COMMON.PAGE_NUM)
    return { state: plain_outcome.done, type: Number(type), data, page_id: page, total }
  },

  CS_HS_BUY_ZN({ hei_id }, visit) {
    const { player } = visit
    // Tested before `buy`, as the child arrives as a consort and needs a seat.
    if (!free_seats(household(player), SEATS.consort, 0)) return { state: child_purchase.palace_full }
    const bought = buy(visit, 'child', ({ id }) => id === Number(hei_id))
    if (typeof bought === 'string') return { state: child_purchase[bought] }
    deed(visit, 'fz_jieyuan')
    // Read after the purchase, so the answer carries the zijin she has left.
    const heishi = owned(visit, { type: itemtype.ZIJIN, id: 0 })
    return { state: child_purchase.done, heishi, feizi: bought.moved as ConsortRecord }
  },

  CS_HS_REJECT_ZJB({ id }, visit) {
    const offer = find_offer(visit, 'child', (each) => each.id === Number(id))
    // An offer that is not found gives undefined here and is refused too. Only the player it was
    // made to can turn it down.
    if (offer?.to_id !== visit.player.user_id) return { state: deal_refusal.void }
    take_back(visit, offer)
    return { state: deal_refusal.done, from_id: offer.seller, zinv_id: offer.who, id: offer.id }
  },

  CS_XYD_INFO(_, { player }) {
    // `side` sorts the failures into two lists and is not sent with them.
    const of_side = (own: number) =>
      trader(player).failures.flatMap(({ side, ...failure }) => (side === own ? failure : []))
    return { data: { 1: of_side(1), 2: of_side(2) } }
  },

  CS_XYD_INFO_DEAL({ type }, { player }) {
    const own = trader(player)
    // Drops the failures of the side she has dismissed and keeps those of the other.
    own.failures = own.failures.filter(({ side }) => side !== Number(type))
    return { state: error_code.done }
  },
}
