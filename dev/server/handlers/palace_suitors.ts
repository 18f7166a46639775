import { itemtype } from '#core/names/items'
import type { ConsortRecord } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { take } from '../give'
import { add_guest, free_seats, household } from '../household'
import { profile } from '../profile'

const A_DAY = 6
const OPENS_AT = 12
/** Silver for each level of the gift. */
const PRICE = 20_000

/** They are made when she first looks. */
const today = daily('palace_suitors', (): { waiting?: ConsortRecord[] } => ({}))

const is_open = ({ player }: Visit): boolean => profile(player).user_lv >= OPENS_AT

export const suitors_left = (visit: Visit): number => (is_open(visit) ? (today(visit).waiting?.length ?? A_DAY) : 0)

function offers(visit: Visit) {
  const [own, home] = [today(visit), household(visit.player)]
  if (!own.waiting && is_open(visit)) {
    for (let made = 0; made < A_DAY; made++) add_guest(home)
    own.waiting = home.consorts.splice(-A_DAY)
  }
  return (own.waiting ?? []).map((feizi) => {
    const pinli = Math.ceil((feizi.meili - 60) / 8)
    return { cxg_id: Number(feizi.id), pinli, price: PRICE * pinli, feizi }
  })
}

export const handlers: Handlers = {
  CS_CXG_DATA: (_, visit) => ({ list: offers(visit) }),

  CS_BUY_FEIZI({ id }, visit) {
    const [all, home] = [offers(visit), household(visit.player)]
    const offer = all.find(({ cxg_id }) => cxg_id === Number(id))
    if (!offer) return { state: 0 }
    if (!free_seats(home, SEATS.consort, 0)) return { state: 7 }
    if (!take(visit, [{ type: itemtype.YINBI, id: 0, num: offer.price }])) return { state: 2 }
    today(visit).waiting = all.filter((other) => other !== offer).map(({ feizi }) => feizi)
    home.consorts.push(offer.feizi)
    return { state: 6, id: offer.cxg_id, feizi: offer.feizi }
  },
}
