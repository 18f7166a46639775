/** Gifts that players offer for each other's children. They lie here until the child's family has answered. */

import { gold } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Requests } from '#core/names/messages'
import { type AwardEntry, awards } from '#core/tools/awards'
import { BEST_GIFT } from '#palace/state/childhood'
import { type ChildRecord, check_hz_sbing } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { gift_offer } from '#player/state/market/outcomes'
import type { Visit } from './define'
import { owned, take, thing_text } from './give'
import { send_mail } from './handlers/mail'
import { free_seats, household } from './household'
import { BARGAIN, betrothal_gift, DELIBERATION, departed, married, wed_player } from './marriages'
import { is_resident, manner, player_of } from './others'
import { log_of, tell } from './palace_log'
import { rows } from './rows'
import { type Player, shared } from './World'

type Moment = Pick<Visit, 'world' | 'now'>

interface Bargain {
  id: number
  /** The child, its family, and who would like to have it. */
  child: string
  family: number
  suitor: number
  pinli: number
  /** What the suitor gets back if nothing comes of it. */
  paid: string
  time: number
  /** The end of the family's offer: a later offer is another matter. */
  until: number
  answer?: 'agreed' | 'refused' | 'void'
}

const bargains = shared('bargains', () => ({ last_id: 0, list: [] as Bargain[] }))
const KEPT = 200

const child_of = (family: Player, id: unknown): ChildRecord | undefined =>
  household(family).children.find((child) => child.id === String(id))

/** She gives what she has of the gift, and buys the rest. */
function price_of(visit: Visit, level: number): AwardEntry[] {
  const things = awards.costhb(awards.get_award(betrothal_gift(level)))
  const held = things.map((thing) => ({ ...thing, num: Math.min(thing.num, owned(visit, thing)) }))
  const rest = things.reduce((sum, { id, num }, place) => {
    const price = Number(rows('EQUIP').find((row) => row.id === id)?.Buyprice2) || 0
    return sum + price * (num - (held[place]?.num ?? 0))
  }, 0)
  return [...held, gold(rest)].filter(({ num }) => num > 0)
}

/** Offers more for a child than its family asks. */
export function offer_gift(visit: Visit, to_id: unknown, zinv_id: unknown, pinli: number) {
  const { world, player, now } = visit
  settle_bargains(visit)
  const all = bargains(world)
  const family = player_of(world, Number(to_id))
  if (!family || family === player) return { state: gift_offer.bad }
  const child = child_of(family, zinv_id)
  if (!child) return { state: gift_offer.gone }
  if (child.res <= now) return { state: gift_offer.void }
  if (!Number.isInteger(pinli) || pinli <= Number(child.pinli) || pinli > BEST_GIFT) return { state: gift_offer.bad }
  const before = all.list.find((each) => {
    return each.suitor === player.user_id && each.family === family.user_id && each.until === child.res
  })
  if (before?.child === child.id) return { state: gift_offer[before.answer ? 'refused' : 'used_up'] }
  if (is_busy(child)) return { state: gift_offer.busy }
  if (!free_seats(household(player), SEATS.consort, 0)) return { state: gift_offer.palace_full }
  const price = price_of(visit, pinli)
  if (!take(visit, price)) return { state: gift_offer.too_poor }
  const paid = price.map(thing_text).join('|')
  const parties = { child: child.id, family: family.user_id, suitor: player.user_id }
  const id = ++all.last_id
  all.list = [{ id, ...parties, pinli, paid, time: now, until: child.res }, ...all.list].slice(0, KEPT)
  const proposal = departed(family).proposals[child.id]
  if (proposal) proposal.time = now
  tell(household(family), child, BARGAIN, { to_id: player.user_id, to_name: player.name, pinli, str: String(id) })
  const items = price.filter(({ type }) => type === itemtype.ITEM)
  const left = Object.fromEntries(items.map((thing) => [thing.id, owned(visit, thing)]))
  return { state: gift_offer.done, id, pinli_id: pinli, pinli: left }
}

export const is_busy = (child: ChildRecord): boolean =>
  check_hz_sbing(child.zhuangtai) || !!child.is_associated[0] || !!child.hy_state

function close({ world }: Moment, bargain: Bargain, answer: Bargain['answer']): void {
  const [family, suitor] = [bargain.family, bargain.suitor].map((id) => player_of(world, id))
  bargain.answer = answer
  if (!family || !suitor) return
  const log = log_of(household(family))
  log.events = log.events.filter(({ msg_id, str }) => msg_id !== BARGAIN || str !== String(bargain.id))
  if (answer === 'agreed') return
  send_mail(suitor, {
    title: '聘礼退回',
    text: `陛下万安。\n与${family.name}议亲未成，聘礼原封退回，请陛下点收。`,
    award: bargain.paid,
  })
}

/** The child's family takes the gift. Tells why it cannot, or whom the suitor has welcomed. */
function accept(moment: Moment, bargain: Bargain) {
  const { world, now } = moment
  const [family, suitor] = [bargain.family, bargain.suitor].map((id) => player_of(world, id))
  const child = family && child_of(family, bargain.child)
  if (!family || !suitor || !child) return 'gone'
  if (is_busy(child)) return 'busy'
  if (!free_seats(household(suitor), SEATS.consort, 0)) return 'full'
  close(moment, bargain, 'agreed')
  child.pinli = bargain.pinli
  wed_player({ world, player: family }, child, suitor, now)
  settle_bargains(moment)
  return { user_id: suitor.user_id, mid: Number(child.id) + OZ_COMMON.SC_MID_BASE }
}

/** Residents answer, and whoever has waited in vain gets her gift back. */
export function settle_bargains(moment: Moment): void {
  const { world, now } = moment
  for (const bargain of bargains(world).list.filter(({ answer }) => !answer)) {
    const family = player_of(world, bargain.family)
    const child = family && child_of(family, bargain.child)
    if (child?.res !== bargain.until || child.res <= now) close(moment, bargain, 'void')
    else if (family && is_resident(family) && now >= bargain.time + DELIBERATION) {
      if (manner(family) === 'willing') accept(moment, bargain)
      else close(moment, bargain, 'refused')
    }
  }
}

/** Is that what she was offered under this number? Whoever has told her of it may have written another. */
export const is_as_read = ({ world }: Visit, { id, to_id, zinv_id, pinli }: Requests['CS_KANJIA_AGREE']): boolean =>
  bargains(world).list.some(
    (each) =>
      each.id === Number(id) &&
      each.suitor === Number(to_id) &&
      each.child === String(zinv_id) &&
      each.pinli === Number(pinli),
  )

/** A gift that she was offered, or why she can't answer it any more. */
function open_bargain(visit: Visit, id: unknown): Bargain | 'unknown' | 'void' | 'married' | 'answered' {
  const { world, player } = visit
  settle_bargains(visit)
  const bargain = bargains(world).list.find((each) => each.id === Number(id) && each.family === player.user_id)
  if (!bargain) return 'unknown'
  if (bargain.answer === 'void') return married(player).some((child) => child.id === bargain.child) ? 'married' : 'void'
  return bargain.answer ? 'answered' : bargain
}

/** She takes a gift. */
export function accept_gift(visit: Visit, id: unknown) {
  const bargain = open_bargain(visit, id)
  return typeof bargain === 'string' ? bargain : accept(visit, bargain)
}

/** She gives it back. */
export function decline_gift(visit: Visit, id: unknown) {
  const bargain = open_bargain(visit, id)
  if (typeof bargain === 'string') return bargain
  close(visit, bargain, 'refused')
  return 'done'
}
