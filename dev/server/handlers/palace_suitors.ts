/*
 * Offers consorts for silver from two sources: six generated for the day, and children whom
 * friends have proposed to this player. CS_BUY_FEIZI builds both lists anew, finds the cxg_id in
 * them, checks for a free seat and takes the silver before anybody moves in. A generated one then
 * passes from waiting to the household, while a proposed child goes through wed_player.
 */
import { silver } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { suitor_choice } from '#palace/state/outcomes'
import { as_consort, type ConsortRecord } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { is_busy, settle_bargains } from '../bargains'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { friends_of } from '../friendships'
import { take } from '../give'
import { add_guest, as_spouse, free_seats, household } from '../household'
import { departed, wed_player } from '../marriages'
import { is_resident } from '../others'
import { profile } from '../profile'

const A_DAY = 6
const OPENS_AT = 12
/** Silver for each level of the gift. */
const PRICE = 20_000
/** More than anybody's household has ids. */
const IDS = 1e6

/** They are made when she first looks. */
const today = daily('palace_suitors', (): { waiting?: ConsortRecord[] } => ({}))

const is_open = ({ player }: Visit): boolean => profile(player).user_lv >= OPENS_AT

/** Whom her friends propose to her alone. Residents propose to nobody. */
function proposals({ world, player, now }: Visit) {
  const friends = friends_of(world, player).filter((friend) => !is_resident(friend))
  return friends.flatMap((family) => {
    const { proposals } = departed(family)
    const hers = household(family).children.filter((child) => {
      return child.res > now && proposals[child.id]?.to_id === player.user_id && !is_busy(child)
    })
    return hers.map((child) => {
      // Joins family and child in one number, so that equal child ids in two families don't clash:
      // family 12 and child 34 give 12000034.
      const id = family.user_id * IDS + Number(child.id)
      const feizi = as_consort({ ...as_spouse(family, child), id, mid: OZ_COMMON.SC_MID_BASE + id })
      return { cxg_id: id, pinli: Number(child.pinli), price: PRICE * Number(child.pinli), feizi, family, child }
    })
  })
}

/**
 * Before her first look nothing has been made, so the full six are counted without making them; a
 * list that was bought empty counts 0.
 */
export const suitors_left = (visit: Visit): number =>
  is_open(visit) ? (today(visit).waiting?.length ?? A_DAY) + proposals(visit).length : 0

function offers(visit: Visit) {
  const own = today(visit)
  const home = household(visit.player)
  if (!own.waiting && is_open(visit)) {
    // The newcomers are added to the household's own list, and the splice takes the last six out
    // of it again, so they are not among her consorts while they wait.
    for (let made = 0; made < A_DAY; made++) add_guest(home)
    own.waiting = home.consorts.splice(-A_DAY)
  }
  return (own.waiting ?? []).map((feizi) => {
    // A meili of 75 gives 15 / 8, rounded up to 2, and so a price of 40,000.
    const pinli = Math.ceil((feizi.meili - 60) / 8)
    return { cxg_id: Number(feizi.id), pinli, price: PRICE * pinli, feizi }
  })
}

export const handlers: Handlers = {
  CS_CXG_DATA: (_, visit) => ({
    list: [...proposals(visit).map(({ family, child, ...offer }) => offer), ...offers(visit)],
  }),

  CS_BUY_FEIZI({ id }, visit) {
    const all = offers(visit)
    const home = household(visit.player)
    const is_it = ({ cxg_id }: { cxg_id: number }): boolean => cxg_id === Number(id)
    const proposal = proposals(visit).find(is_it)
    const offer = proposal ?? all.find(is_it)
    if (!offer) return { state: suitor_choice.gone }
    if (!free_seats(home, SEATS.consort, 0)) return { state: suitor_choice.full }
    if (!take(visit, [silver(offer.price)])) return { state: suitor_choice.too_poor }
    if (proposal) {
      const { family, child, cxg_id } = proposal
      // The wedding runs as a visit of the child's family, with this player as the other side.
      const feizi = wed_player({ ...visit, player: family }, child, visit.player, visit.now)
      settle_bargains(visit)
      return { state: suitor_choice.done, id: cxg_id, feizi }
    }
    // Compares the objects themselves, which works because offer came from this same list; a
    // second call of offers would build new objects and remove nobody.
    today(visit).waiting = all.filter((other) => other !== offer).map(({ feizi }) => feizi)
    home.consorts.push(offer.feizi)
    return { state: suitor_choice.done, id: offer.cxg_id, feizi: offer.feizi }
  },
}
