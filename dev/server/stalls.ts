/** Who stands on the market: residents bring things and buy some, so that nobody finds it empty. */
import { zijin } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { hz_zt } from '#core/names/palace'
import { full_name } from '#palace/state/records'
import { price_of } from '#player/state/shops'
import { drops_of } from '#stage/state/stage_lines'
import { FREE, LISTED } from '#wardrobe/state/weapon_rules'
import { daily, HOUR } from './daily'
import type { Visit } from './define'
import { fort } from './forts'
import { take } from './give'
import { household, in_turn } from './household'
import { HELD, hand_over, type Kind, market, type Offer, put_up, remove, take_back, worth } from './market'
import { DELIBERATION } from './marriages'
import { is_resident, manner, player_of, residents, shuffled } from './others'
import { rows } from './rows'
import { space_weapons } from './space_weapons'
import { new_spirit_of } from './spirits'
import type { Player } from './World'

/** What a resident brings. `turn` counts what has been brought so far. */
type Supply = (seller: Player, turn: number, now: number) => Partial<Offer> | undefined

const LOTS = [1, 5, 2, 10, 3, 1, 20]

const SUPPLIES: Record<Kind, { count: number; bring: Supply }> = {
  child: {
    count: 14,
    bring(seller, _, now) {
      const home = household(seller)
      const child = home.children.find((each) => each.zhuangtai === hz_zt.adult && each.hei_res <= now)
      if (!child) return undefined
      child.fenghao ||= in_turn(rows('ZINVNAME'), seller.user_id).fenghao
      return { who: Number(child.id), name: full_name(child), type: itemtype.CHILD }
    },
  },
  goods: {
    count: 72,
    bring(_seller, turn) {
      const goods = rows('CB_PRICE').filter(({ equip_type }) => equip_type !== itemtype.SW)
      const { equip_type = 0, equip_id = 0, floor_price = 0 } = goods[(turn * 11) % goods.length] ?? {}
      const num = floor_price > 100 ? 1 : LOTS[turn % LOTS.length]
      return { type: equip_type, item_id: equip_id, num }
    },
  },
  spirit: {
    count: 16,
    bring(seller, turn) {
      const kinds = rows('ELF').filter(({ transfer }) => !transfer)
      const { id = 0 } = kinds[(turn * 5) % kinds.length] ?? {}
      return { type: itemtype.LINGYAO, item_id: id, who: new_spirit_of(seller, id).id }
    },
  },
  weapon: {
    count: 14,
    bring(seller, turn) {
      const free = space_weapons(seller).owned.filter(({ star, status, main_weapon_id }) => {
        return star && status === FREE && !main_weapon_id
      })
      const weapon = free[turn % free.length]
      if (!weapon) return undefined
      weapon.status = LISTED
      return { type: itemtype.SW, item_id: weapon.weapon_id, who: weapon.id }
    },
  },
}

/** New things come after so long, one so many seconds before the other, at so many times their worth: never below it. */
const RESTOCKED = 6 * HOUR
const APART = 600
const PRICES = [1, 1.2, 1.05, 1.4, 1.1, 1.7, 1.3]

function stock(visit: Visit, kind: Kind): void {
  const { world, player, now } = visit
  const all = market(world)
  const stall = `${player.sid} ${kind}`
  const { count, bring } = SUPPLIES[kind]
  if (now < (all.stocked[stall] ?? 0) + RESTOCKED) return
  all.stocked[stall] = now
  const willing = residents(world).filter((each) => each.sid === player.sid && manner(each) === 'willing')
  const there = all.offers.filter((offer) => offer.kind === kind && offer.sid === player.sid).length
  const sellers = shuffled(willing, now)
  for (let place = 0; place < count - there; place++) {
    const seller = sellers[place % sellers.length]
    const brought = seller && bring(seller, all.last_id, now)
    if (!brought) continue
    const offer = put_up({ world, player: seller, now: now - place * APART }, kind, brought)
    offer.price = Math.max(1, Math.round(worth(seller, offer) * (PRICES[offer.id % PRICES.length] ?? 1)))
    if (kind === 'child') Object.assign(HELD.child(seller, offer.who) ?? {}, { hei_res: offer.end, jiage: offer.price })
  }
}

/** Residents pay up to so many times the worth, after they have thought about it. */
const GENEROSITY: Record<Kind, number> = { child: 0.2, goods: 1, spirit: 0.01, weapon: 1 }

/** What she gets for stamina, for silver or at a discount, residents fetch themselves: they would pay more than it costs her. */
const is_at_hand = ({ kind, item_id }: Offer): boolean =>
  kind === 'goods' &&
  (rows('STAGE').some((stage) => drops_of(stage).some(({ id }) => id === item_id)) ||
    rows('SHOP').some((ware) => ware.item_id === item_id && price_of(ware).type === itemtype.YINBI) ||
    rows('SHOP11').some(({ award_id }) => award_id === item_id))

/** What residents pay for one member's goods and children in a day. Dearer things wait for another member. */
const ALLOWANCE = 200
const ALLOWED: readonly Kind[] = ['goods', 'child']
const spent_on = daily('spent_on_goods', () => ({ zijin: 0 }))

/** Takes the price from the day's allowance, if enough is left of it. */
function spend({ now }: Visit, seller: Player, { kind, price }: Offer): boolean {
  if (!ALLOWED.includes(kind)) return true
  const today = spent_on({ player: seller, now })
  if (today.zijin + price > ALLOWANCE) return false
  today.zijin += price
  return true
}

function resident_for({ world }: Visit, { id, sid, to_id }: Offer): Player | undefined {
  const willing = residents(world).filter((each) => each.sid === sid && manner(each) === 'willing')
  return to_id ? willing.find(({ user_id }) => user_id === to_id) : willing[id % willing.length]
}

/** Offers end, and residents buy what members offer. */
export function catch_up(visit: Visit): void {
  const { world, now } = visit
  for (const offer of [...market(world).offers]) {
    const seller = player_of(world, offer.seller)
    if (!seller || !HELD[offer.kind](seller, offer.who)) {
      remove(visit, offer)
      continue
    }
    const is_considered = !is_resident(seller) && now >= offer.time + DELIBERATION
    const is_wanted = is_considered && offer.price <= GENEROSITY[offer.kind] * worth(seller, offer)
    const buyer = is_wanted && !is_at_hand(offer) && resident_for(visit, offer)
    if (buyer && spend(visit, seller, offer)) hand_over({ ...visit, player: buyer, say() {}, add() {} }, seller, offer)
    else if (now >= offer.end) take_back(visit, offer)
  }
}

/** Everything of that kind that is offered on her server. */
export function offers(visit: Visit, kind: Kind): Offer[] {
  catch_up(visit)
  stock(visit, kind)
  return market(visit.world).offers.filter((offer) => offer.kind === kind && offer.sid === visit.player.sid)
}

/** One offer, of any server: the chat tells of them everywhere. */
export function find_offer(visit: Visit, kind: Kind, which: (offer: Offer) => boolean): Offer | undefined {
  catch_up(visit)
  return market(visit.world).offers.find((offer) => offer.kind === kind && which(offer))
}

/** Whom another player has punished, nobody deals with. */
export const is_barred = ({ world, player, now }: Visit): boolean => fort(world, player, now).sanction.until > now

/** Pays for an offer and takes it: both, or nothing. */
export function buy(visit: Visit, kind: Kind, which: (offer: Offer) => boolean) {
  const { world, player } = visit
  if (is_barred(visit)) return 'barred'
  const offer = find_offer(visit, kind, which)
  const seller = offer && player_of(world, offer.seller)
  if (!offer || !seller || seller === player || (offer.to_id && offer.to_id !== player.user_id)) return 'gone'
  if (!take(visit, [zijin(offer.price)])) return 'too_poor'
  return { offer, seller, moved: hand_over(visit, seller, offer) }
}
