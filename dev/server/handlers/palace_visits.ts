/*
 * Sends consorts and children home by carriage and gives a gift for each visit once it is over.
 * The requests go through yard, which brings the household up to date, picks the stable of the
 * kind asked for and strikes out trips whose visitor is gone. Setting out adds a trip of one hour;
 * gold can end it early, and welcome then takes it off the list, counts the use of the carriage
 * and gives the gift. Trips and bought carriages stay with the player, while uses are counted by
 * the day.
 */
import { gold, item } from '#core/growth/cost'
import { fz_zt } from '#core/names/palace'
import { is_listed } from '#palace/state/busy'
import { CARRIAGE_PRICES, CHILDREN_A_PAGE, open_carriages, speed_price, VISITS_A_DAY } from '#palace/state/carriages'
import {
  carriage_purchase,
  setting_out,
  speeding_of_all_visits,
  visit_end,
  visit_speeding,
} from '#palace/state/outcomes'
import { is_child, LOWEST_RANK, type Person } from '#palace/state/records'
import { daily, HOUR } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, take } from '../give'
import { as_sent, household, let_time_pass } from '../household'
import { family_of, married } from '../marriages'
import { LETTER, TUNE, tell } from '../palace_log'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'

interface Trip {
  id: number
  biaoji: number
  visitor: string
  /**
   * Fixed when she leaves, so that a change of rank on the way does not change her gift.
   */
  rank: number
  /**
   * A trip past this time stays in the list, and keeps its carriage taken, until she is welcomed.
   */
  end: number
}

const stable = () => ({ bought: 0, trips: [] as Trip[] })

/**
 * Both kinds draw from one last_id, so that a consort's trip and a child's do not share an id.
 */
const stables = corner('home_visits', () => ({ last_id: 0, consorts: stable(), children: stable() }))
/** Today's visits, by carriage. */
const used = daily(
  'home_visits_today',
  (): Record<'consorts' | 'children', Record<number, number>> => ({
    consorts: {},
    children: {},
  }),
)

/** A child ranks by her charm. */
const rank_of = (who: Person): number =>
  is_child(who) ? Math.min(LOWEST_RANK, Math.max(1, 19 - Math.floor(who.meili / 10))) : who.weifen

/** Has that consort left for her home, and is not due back yet? */
export const is_on_visit = ({ player, now }: Visit, { id }: Person): boolean =>
  stables(player).consorts.trips.some(({ visitor, end }) => visitor === id && end > now)

/**
 * A price of 0 counts as paid without a call of take.
 */
const pay_gold = (visit: Visit, num: number): boolean => !num || take(visit, [gold(num)])

/** The carriages and visitors of the kind that a request names. */
function yard(visit: Visit, type: unknown) {
  // A missing type gives NaN and so means the consorts, as 0 does.
  const name = Number(type) ? 'children' : 'consorts'
  const home = household(visit.player)
  const own = stables(visit.player)[name]
  const uses = used(visit)[name]
  const { user_lv: level, user_vip: vip } = profile(visit.player)
  let_time_pass(home, visit.now)
  const people: Person[] = Number(type) ? married(visit.player) : home.consorts.filter(is_listed)
  // Who has left the palace meanwhile gives her carriage back.
  own.trips = own.trips.filter(({ visitor }) => people.some(({ id }) => id === visitor))
  const open = open_carriages({ level, vip, bought: own.bought })
  const field = Number(type) ? 'zinv_id' : 'y_id'
  // Looks by visitor, not by the id of the trip, so requests about one trip must send the
  // visitor's id.
  const trip_of = (id: unknown) => own.trips.find(({ visitor }) => visitor === String(id))
  return { own, uses, people, open, field, trip_of }
}

/**
 * The rank comes after the spread to replace the weifen in it. A child with meili 95 gets 19 - 9 =
 * 10, if LOWEST_RANK allows it, and from 180 up she gets 1.
 */
const with_rank = (who: Person, now: number) => ({ ...as_sent(who, now), weifen: rank_of(who) })

const price_of = (trips: readonly Trip[], now: number): number =>
  trips.reduce((sum, { end }) => sum + speed_price(end - now), 0)

/** Frees their carriages; each brings one of the gifts of her rank. */
function welcome(visit: Visit, type: unknown, back: readonly Trip[], manner?: 'wait'): void {
  const { own, uses, people } = yard(visit, type)
  // yard has just made a new array, but of the same trip objects, so those in back are still found
  // by identity.
  own.trips = own.trips.filter((trip) => !back.includes(trip))
  const gifts = back.flatMap(({ id, biaoji, rank }) => {
    // A use counts on the day of the welcome, not on that of the departure.
    uses[biaoji] = (uses[biaoji] ?? 0) + 1
    const possible = rows('HOMEAWARD').filter((row) => row.type === Number(type) + 1 && row.g_id === rank)
    // The trip's id picks the gift, not chance: with three rows trip 7 gets the one at index 1.
    // Without rows the index is NaN and the item is 0.
    return item(possible[id % possible.length]?.item ?? 0)
  })
  for (const who of people.filter(({ id }) => back.some(({ visitor }) => visitor === id)))
    tell(household(visit.player), who, is_child(who) ? LETTER : TUNE)
  give(visit, gifts, manner)
  deed(visit, Number(type) ? 'hz_xq' : 'fz_xq', back.length)
  deed(visit, 'home_visit', back.length)
}

export const handlers: Handlers = {
  // Trips that are over but not yet welcomed are told too, with a time of 0. Only children come
  // with zinv_info and hun_id.
  CS_YXD_XQ_FZDATA({ type }, visit) {
    const { own, uses, people, open, field } = yard(visit, type)
    const data = own.trips.map(({ id, biaoji, visitor, end }) => {
      const child = people.find((who) => is_child(who) && who.id === visitor)
      const zinv_info = child && with_rank(child, visit.now)
      const hun_id = child && family_of(visit.player, child)
      return { id, biaoji, [field]: visitor, time: Math.max(0, end - visit.now), zinv_info, hun_id }
    })
    return { type: Number(type), data, mache: Object.fromEntries(open.map((idx) => [idx, uses[idx] ?? 0])) }
  },

  // Lists children whatever the type, which is merely sent back. Pages count from 1: page 2 skips
  // the first CHILDREN_A_PAGE children, and page 0 is empty.
  CS_YXD_XQ_CJZN({ page_id, type = 0 }, visit) {
    const { people } = yard(visit, 1)
    const end = Number(page_id) * CHILDREN_A_PAGE
    const data = people.slice(end - CHILDREN_A_PAGE, end).map((child) => with_rank(child, visit.now))
    return { type: Number(type), data, total: people.length, page_id: Number(page_id) }
  },

  CS_YXD_XQ_ZINV_GUIXING_ALL({ type, ids, biaoji: wished }, visit) {
    const { own, uses, people, open, field, trip_of } = yard(visit, type)
    // Visitors and carriages are matched by their place in the two lists: the second visitor takes
    // the second carriage. Where the list of carriages is too short she asks for number 0.
    const carriages = String(wished).split('|').map(Number)
    // Each trip pushed here is seen by the next visitor: if two ask for one carriage, the first
    // gets it and the second is refused. A refusal does not stop the others.
    const send = (visitor: string, place: number) => {
      const who = people.find(({ id }) => id === visitor)
      const biaoji = carriages[place] ?? 0
      const is_taken = own.trips.some((trip) => trip.biaoji === biaoji) || (uses[biaoji] ?? 0) >= VISITS_A_DAY
      // A consort must be well to travel; for a child no such condition is checked.
      const is_fit = who && (is_child(who) || who.status === fz_zt.well)
      if (!is_fit || trip_of(visitor) || !open.includes(biaoji) || is_taken)
        return { state: setting_out.refused, [field]: visitor }
      const id = ++stables(visit.player).last_id
      own.trips.push({ id, biaoji, visitor, rank: rank_of(who), end: visit.now + HOUR })
      deed(visit, is_child(who) ? 'child_out' : 'consort_out')
      return {
        state: is_child(who) ? setting_out.child_gone : setting_out.consort_gone,
        [field]: visitor,
        id,
        time: HOUR,
      }
    }
    return { type: Number(type), data: String(ids).split('|').map(send) }
  },

  CS_YXD_XQ_FRESH_CD({ id, type }, visit) {
    const trip = yard(visit, type).trip_of(id)
    if (!trip) return { state: visit_speeding.bad }
    if (trip.end <= visit.now) return { state: visit_speeding.needless }
    if (!pay_gold(visit, price_of([trip], visit.now))) return { state: visit_speeding.too_poor }
    // The trip is over but stays listed; the gift waits for CS_YXD_FZ_LQ_GIFT or
    // CS_YXD_XQ_HUIGONG_ALL.
    trip.end = visit.now
    return { state: visit_speeding.done, id, time: 0 }
  },

  CS_YXD_FZ_LQ_GIFT({ id, type }, visit) {
    const { uses, trip_of } = yard(visit, type)
    const trip = trip_of(id)
    if (!trip) return { state: visit_end.bad }
    if (trip.end > visit.now) return { state: visit_end.early }
    welcome(visit, type, [trip], 'wait')
    // Read after welcome, so that the number includes this visit.
    return { state: visit_end.done, id, num: uses[trip.biaoji] ?? 0 }
  },

  CS_YXD_XQ_HUIGONG_ALL({ type }, visit) {
    const { own, uses } = yard(visit, type)
    const due = own.trips.filter(({ end }) => end <= visit.now)
    if (due.length) welcome(visit, type, due)
    return { id: due.map(({ visitor }) => visitor).join('|'), useMsg: uses }
  },

  CS_XQ_CD_COSTALL: ({ type }, visit) => ({ need: price_of(yard(visit, type).own.trips, visit.now) }),

  CS_XQ_CD_CLEARALL({ type }, visit) {
    // These are the stored trips themselves, so the new end set below is kept. Those already back
    // are not charged for.
    const away = yard(visit, type).own.trips.filter(({ end }) => end > visit.now)
    if (!away.length) return { state: speeding_of_all_visits.needless }
    if (!pay_gold(visit, price_of(away, visit.now))) return { state: speeding_of_all_visits.too_poor }
    for (const trip of away) trip.end = visit.now
    return { state: speeding_of_all_visits.done }
  },

  CS_XQ_ADD_MC({ type }, visit) {
    const { own } = yard(visit, type)
    // The number bought is the index of the next price: after two carriages the third price holds.
    // Past the end of the list there is no price, and nothing more is sold.
    const price = CARRIAGE_PRICES[own.bought]
    if (!price) return { state: carriage_purchase.sold_out }
    if (!pay_gold(visit, price)) return { state: carriage_purchase.too_poor }
    own.bought++
    return { state: carriage_purchase.done }
  },
}
