/*
 * Sends grown people on journeys that raise blood_potential by one when they succeed, undoes such
 * gains for a price, and crafts luggage. The next nation is drawn once and stored by person, so
 * CS_YOUXUE_DEST and CS_YOUXUE agree on it until a journey succeeds. A journey is checked first,
 * then rolled, and only then paid, because what is used up depends on the result.
 */
import { chance } from '#core/chance'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { error_code } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { is_luggage } from '#games/state/maps/rules'
import { BUSY } from '#palace/state/busy'
import { CHARMING } from '#palace/state/cultivation'
import { journey, journey_reset, luggage_making } from '#palace/state/growing/outcomes'
import type { Person } from '#palace/state/records'
import { chance_with, fare, fares, GOODS, is_farthest, RETURN_PRICE, unpacked, weight } from '#palace/state/trips'
import type { Handlers } from '../define'
import { give, lacking, take } from '../give'
import { hall } from '../hall'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { grown } from './palace_growing'
import { change } from './purse'

/** Person > the nation to which she goes next. */
const destinations = corner('destinations', (): Record<string, number> => ({}))

const anywhere = (): number => chance.pick(rows('TRAVELXZ'))?.id ?? 1

function destination(player: Player, { id }: Person): number {
  const known = destinations(player)
  // Draws only if nothing is stored, so asking again can't change the nation.
  known[id] ??= anywhere()
  return known[id]
}

/** The custom that so many journeys to the nation have just taught. */
const found = (nation_id: number, journeys: number): number =>
  rows('TRAVELNATION').find((row) => row.nation_id === nation_id && row.unlock_num === journeys)?.id ?? 0

export const handlers: Handlers = {
  CS_YOUXUE_DEST({ type, id }, { player }) {
    const who = grown(player, type, id)
    if (!who) return { state: error_code.refused }
    return { state: error_code.done, type: Number(type), id: Number(id), nation: String(destination(player, who)) }
  },

  CS_YOUXUE: (ask, visit) => {
    const { type, id, nation, soulCost, keepsakeCost, shineCardCost, travelBookCost, travelCost } = ask
    const sent = { soulCost, keepsakeCost, shineCardCost, travelBookCost, travelCost }
    const { player } = visit
    const who = grown(player, type, id)
    if (!who) return { state: journey.too_young }
    const to = destination(player, who)
    const packed = unpacked(to, sent)
    if (BUSY.ill(who)) return { state: journey.ill }
    if (is_farthest(who.blood_potential)) return { state: journey.top }
    // The client has to name the stored nation, so a request meant for an earlier destination is
    // turned away.
    if (Number(nation) !== to || who.meili < CHARMING) return { state: journey.closed }
    if (!packed) return { state: journey.bad_luggage }
    const price = fare(who.blood_potential)
    // Fare and luggage are checked together and in full, so whichever way the roll goes, the take
    // below asks for no more than is there.
    const short = lacking(visit, [...price, ...weight(packed)])
    if (short) return { state: short.type === itemtype.YINBI ? journey.too_poor : journey.short }
    // A chance of 30 succeeds on the rolls 0 to 29.
    const succeeds = chance.below(100) < chance_with(who, packed)
    // A failed journey still costs the fare and the luggage, except for what is of the kind GOODS.
    take(visit, [...price, ...weight(succeeds ? packed : packed.filter(({ kind }) => kind !== GOODS))])
    const about = { ...sent, type: Number(type), id: Number(id), nation: String(to) }
    if (!succeeds) return { state: journey.failed, ...about }
    const { journeys } = hall(player)
    journeys[to] = (journeys[to] ?? 0) + 1
    who.blood_potential += 1
    // Replaced only after a success; the new draw may name the same nation again.
    destinations(player)[who.id] = anywhere()
    const next = { nextNation: String(destination(player, who)), blood_potential: who.blood_potential }
    // found compares exactly, so a custom is told only on the journey that reaches its unlock_num;
    // otherwise fengwu is 0.
    return { state: journey.done, ...about, ...next, fengwu: found(to, journeys[to]) }
  },

  CS_YOUXUE_CZ: ({ type, id }, visit) => {
    const who = grown(visit.player, type, id)
    if (!who) return { state: journey_reset.gone }
    if (!who.blood_potential) return { state: journey_reset.needless }
    if (!change(visit, { [itemtype.YBAO]: -RETURN_PRICE })) return { state: journey_reset.too_poor }
    // Reckoned from blood_potential, so it has to come before the reset. The journeys counted by
    // nation and the next destination stay as they are.
    give(visit, fares(who.blood_potential))
    who.blood_potential = 0
    const kept = { new_strengthen_level: who.strengthen_level, sideAttribute_new: who.sideAttribute }
    const about = { type: Number(type), id: Number(id), nation: String(destination(visit.player, who)) }
    return { state: journey_reset.done, ...about, ...kept, blood_potential_new: 0 }
  },

  CS_YOUXUE_HC({ id, num }, visit) {
    const row = rows('CB_CRAFT').find(({ treasure }) => treasure === Number(id))
    // A num of 2.7 makes 2 pieces; 0.5, a negative or something that is no number fails the check
    // below.
    const count = Math.floor(Number(num))
    if (!row || !is_luggage(row) || !(count > 0)) return { state: luggage_making.bad }
    if (!take(visit, row.craft, count)) return { state: luggage_making.short }
    const made = { id: Number(row.res), shuliang: count }
    give(visit, item(made.id, count))
    // The craft lists the cost of a single piece, so 2 of an item with a count of 3 are told as 6.
    const spent = awards.get_award(row.craft).map(({ type, id, num }) => ({ type, id, shuliang: num * count }))
    return { state: luggage_making.done, costData: spent, awards: [made] }
  },
}
