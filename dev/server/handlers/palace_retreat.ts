/*
 * Runs the garden where consorts and children stay away from the palaces, with its seats, its wine
 * and its banquet. The handlers share the record that retreat returns and change it in place. A
 * person leaves the household through leave_home, becomes a member under a new gongyuan_id, and
 * goes back through return_home. The field drunk_at ties the two wine handlers together: it is 0
 * without wine, holds the end time once wine is served, and goes back to 0 when the thanks are
 * collected.
 */
import { chance } from '#core/chance'
import { item } from '#core/growth/cost'
import type { Award, Said } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { charm_tier } from '#core/tools/colours'
import { may_retreat } from '#palace/state/absence'
import { address_of } from '#palace/state/address'
import { banquet_levels, banquet_stars, star_cap } from '#palace/state/banquet'
import {
  banquet_growth,
  retreat_entry,
  retreat_return,
  retreat_seat_purchase,
  wine_serving,
  wine_thanks,
} from '#palace/state/gardens/outcomes'
import { is_child, type Person } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { leave_home, return_home, why_kept } from '../absences'
import { daily, HOUR } from '../daily'
import type { Handlers, Visit } from '../define'
import { type Resting, retreat } from '../gardens'
import { give, take } from '../give'
import { as_sent, free_seats, household, let_time_pass, people } from '../household'
import { keepsakes } from '../keepsakes'
import { rows } from '../rows'
import { hero_of } from './heroes'

const SEATS_AT_FIRST = 5
/**
 * The most people one request may send.
 */
const AT_ONCE = 20
const DRINKING = 4 * HOUR
const LEVEL = 1
const GOLDEN_CHANCE = 0.05

/** Who has had wine today, also if she has been home since. */
const treated = daily('retreat_wine', () => ({ ids: [] as string[] }))

const member_of = ({ player }: Visit, id: unknown): Resting | undefined =>
  retreat(player).members.find(({ gongyuan_id }) => gongyuan_id === Number(id))

/**
 * With 2 seats bought and 6 members, 5 + 2 - 6 leaves room for 1.
 */
const room = ({ player }: Visit): number => SEATS_AT_FIRST + retreat(player).bought - retreat(player).members.length

/** Invitations, more of them from the charming; sometimes a golden one. */
function thanks(visit: Visit, { who }: Resting): Award[] {
  const golden = chance.next() < GOLDEN_CHANCE ? [item(OZ_ITEM.hjj2)] : []
  // A quarter of the charm tier, rounded up: tier 4 brings 1 invitation, tier 5 brings 2.
  return give(visit, [item(OZ_ITEM.hjj1, Math.ceil(charm_tier(who.meili) / 4)), ...golden], 'add')
}

/**
 * Every reason why_kept can give needs an entry. A missing one would come out as undefined, which
 * the caller takes as leave to go.
 */
const REFUSALS = {
  rest: retreat_entry.resting,
  ill: retreat_entry.ill_3,
  offer: retreat_entry.engaged,
  linked: retreat_entry.bad,
  race: retreat_entry.bad,
  treasure: retreat_entry.with_treasure,
  district: retreat_entry.in_district,
}

/** What keeps one of them here, if anything does. */
function refusal(visit: Visit, chosen: readonly (Person | undefined)[]): Said<typeof retreat_entry> | undefined {
  // Comparing the set's size with the list catches a person named twice.
  if (!chosen.length || chosen.length > AT_ONCE || new Set(chosen).size < chosen.length) return retreat_entry.bad
  // The first person with an objection decides the answer for the whole group.
  for (const who of chosen) {
    const reason = who && why_kept(visit, who)
    // Comes before the specific reasons, so someone who may not retreat at all gets the general
    // refusal even if why_kept names another.
    if (!who || !may_retreat(who)) return retreat_entry.bad
    if (reason) return REFUSALS[reason]
  }
  // Asked last, and for the group as a whole; filling the very last seat is allowed.
  return chosen.length > room(visit) ? retreat_entry.full : undefined
}

export const handlers: Handlers = {
  CS_GONGYUAN_DATA(_, visit) {
    const { members, bought, level, star } = retreat(visit.player)
    // The wine status is just the sign of drunk_at, so it stays 1 after the end time has passed,
    // until the thanks are collected.
    return {
      state: plain_outcome.done,
      max: SEATS_AT_FIRST + bought,
      has_buy: bought,
      type_to_level: { 1: level, 2: star },
      data: members.map(({ gongyuan_id, who, drunk_at }) => ({
        gongyuan_id,
        type: is_child(who) ? 2 : 1,
        info: as_sent(who, visit.now),
        extra: '',
        shangjiu: { end_time: drunk_at, status: Math.sign(drunk_at) },
      })),
    }
  },

  CS_GONGYUAN_ANZHI({ mid }, visit) {
    const { player, now } = visit
    const home = household(player)
    const own = retreat(player)
    // Runs before anyone is looked up, so that the checks below judge the household as it is
    // afterwards.
    let_time_pass(home, now)
    const chosen = String(mid)
      .split('|')
      .map((id) => people(player).find((who) => address_of(who, 'info').id === Number(id)))
    const state = refusal(visit, chosen)
    // Compared with undefined, because a plain truth test would let a refusal with the value 0
    // through.
    if (state !== undefined) return { state }
    const type = chosen.flatMap((who) => {
      // An unknown id was refused above; this only tells the type checker so.
      if (!who) return []
      leave_home(home, who)
      // Numbers count up from last_id and not from the length of the list, which shrinks when
      // someone goes home and would repeat a number.
      own.members.push({ gongyuan_id: ++own.last_id, who, drunk_at: 0 })
      return address_of(who, 'info').type
    })
    return { state: retreat_entry.done, mid: String(mid), type }
  },

  CS_GONGYUAN_ADD(_, visit) {
    const own = retreat(visit.player)
    // The seats bought so far pick the next price: with none bought it is the first row, and past
    // the last row there is nothing more to buy.
    const seat = rows('GYUANSEAT')[own.bought]
    if (!seat) return { state: retreat_seat_purchase.sold_out }
    if (!take(visit, seat.price)) return { state: retreat_seat_purchase.too_poor }
    own.bought++
    return { state: retreat_seat_purchase.done, num: 1 }
  },

  CS_GONGYUAN_ZHAOHUI({ gongyuan_id, palace_id }, visit) {
    const member = member_of(visit, gongyuan_id)
    const own = retreat(visit.player)
    const home = household(visit.player)
    const palace = Number(palace_id)
    if (!member) return { state: retreat_return.bad }
    const { who } = member
    // Asked before the member is removed, so that without a free seat the person stays in the
    // garden.
    if (!free_seats(home, is_child(who) ? SEATS.child : SEATS.consort, palace))
      return { state: is_child(who) ? retreat_return.no_child_seat : retreat_return.no_seat, palace_id: palace }
    own.members = own.members.filter((other) => other !== member)
    return {
      state: is_child(who) ? retreat_return.child_home : retreat_return.consort_home,
      id: member.gongyuan_id,
      palace_id: palace,
      ...return_home(home, who, palace, visit.now),
    }
  },

  CS_GONGYUAN_SC({ gongyuan_id }, visit) {
    const member = member_of(visit, gongyuan_id)
    if (!member) return { state: wine_serving.bad }
    const { ids } = treated(visit)
    // Two tests are needed. The first covers wine whose thanks are still open, even from an
    // earlier day; the second covers someone already thanked today, or back under a new
    // gongyuan_id.
    if (member.drunk_at || ids.includes(member.who.id)) return { state: wine_serving.twice }
    if (!take(visit, item(OZ_ITEM.hjqj))) return { state: wine_serving.short }
    member.drunk_at = visit.now + DRINKING
    ids.push(member.who.id)
    const { drunk_at: end_time, gongyuan_id: id } = member
    return { state: wine_serving.done, gongyuan_id: id, end_time, item_id: OZ_ITEM.hjqj, costNum: 1 }
  },

  CS_GONGYUAN_HX({ gongyuan_id }, visit) {
    // Without a gongyuan_id this collects from everybody who is ready. The test for a non-zero
    // drunk_at matters, as 0 would count as long past.
    const ready = retreat(visit.player).members.filter(
      (member) =>
        member.drunk_at && member.drunk_at <= visit.now && (!gongyuan_id || member.gongyuan_id === Number(gongyuan_id)),
    )
    if (!ready.length) return { state: wine_thanks.nothing }
    const awards_list = Object.fromEntries(
      ready.map((member) => {
        // Cleared as the thanks are given, so that a second request finds nothing to collect.
        member.drunk_at = 0
        return [member.gongyuan_id, thanks(visit, member)]
      }),
    )
    return { state: wine_thanks.done, awards_list }
  },

  CS_GONGYUAN_JYQH({ type }, visit) {
    const { player } = visit
    const own = retreat(player)
    const line = Number(type) === LEVEL ? 'level' : 'star'
    const guests = {
      owns: (mid: number) => !!hero_of(player, { mid }),
      star_of: (hero: number) => keepsakes(player).find(({ hero_id }) => hero_id === hero)?.star ?? 0,
    }
    const ladder = line === 'level' ? banquet_levels() : banquet_stars()
    // The level is bound by its ladder alone. Stars also stop at star_cap, which asks through
    // guests which heroes she owns and how many stars their keepsakes have.
    const cap = line === 'level' ? ladder.top : Math.min(ladder.top, star_cap(guests))
    if (own[line] >= cap) return { state: banquet_growth.capped }
    const cost = ladder.cost(own[line], own[line] + 1)
    if (!take(visit, cost)) return { state: banquet_growth.short }
    own[line]++
    return { state: banquet_growth.done, type: Number(type), level: own[line], costNum: cost[0]?.num ?? 0 }
  },
}
