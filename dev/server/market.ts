/** The market: what players offer each other for zijin. It is kept once, so everybody of a server sees the same. */
import { OZ_COMMON } from '#core/names/common'
import { hz_zt } from '#core/names/palace'
import { type ChildRecord, NO_DEAL } from '#palace/state/records'
import { OFFER_TIME } from '#player/state/trading'
import { untrained } from '#spirit/state/record'
import { FREE } from '#wardrobe/state/weapon_rules'
import type { Visit } from './define'
import { give } from './give'
import { send_mail } from './handlers/mail'
import { household, join_palace } from './household'
import { departed } from './marriages'
import { is_resident, player_of } from './others'
import { rows } from './rows'
import { space_weapons, told, weapon_of } from './space_weapons'
import { consume, menagerie, spirit_of } from './spirits'
import { corner, type Player, shared } from './World'

/** In the order of their numbers: a child is 1. */
export const KINDS = ['child', 'goods', 'spirit', 'weapon'] as const
export type Kind = (typeof KINDS)[number]
export const number_of = (kind: Kind): number => KINDS.indexOf(kind) + 1

/** Goods wait here for their buyer; anything else stays with its seller until somebody buys it. */
export interface Offer {
  id: number
  kind: Kind
  seller: number
  sid: number
  time: number
  end: number
  price: number
  /** What the market keeps of the price. */
  fee: number
  /** What it is: a kind of award, its id, and how many. */
  type: number
  item_id: number
  num: number
  name: string
  /** The child, spirit or weapon, as the seller numbers it. */
  who: number
  /** The only player who may take it; 0 for everybody. */
  to_id: number
}

export const market = shared('market', () => ({
  last_id: 0,
  offers: [] as Offer[],
  /** By server and kind: when residents have last brought something. */
  stocked: {} as Record<string, number>,
}))

interface Sale {
  id: number
  kind: Kind
  time: number
  price: number
  gain: number
  type: number
  item_id: number
  num: number
  name: string
  who: number
  buyer: string
  collected: boolean
}

interface Failure {
  id: number
  /** 1: she was selling, 2: she could have bought. */
  side: 1 | 2
  time: number
  name: string
  price: number
  other: string
}

/** What has come of a player's offers. */
export const trader = corner('trader', () => ({ sales: [] as Sale[], failures: [] as Failure[] }))

/** Older sales are forgotten once they are collected. */
const REMEMBERED = 60
/** Who has bought a spirit or a weapon cannot sell it again for so long. */
const COOLING = 3 * 86_400

export function put_up(visit: Pick<Visit, 'world' | 'player' | 'now'>, kind: Kind, offered: Partial<Offer>): Offer {
  const { world, player, now } = visit
  const all = market(world)
  const end = now + (kind === 'child' ? OZ_COMMON.TIME_LY : OFFER_TIME)
  const offer = {
    id: ++all.last_id,
    kind,
    seller: player.user_id,
    sid: player.sid,
    time: now,
    end,
    price: 1,
    fee: 0,
    type: 0,
    item_id: 0,
    num: 1,
    name: '',
    who: 0,
    to_id: 0,
    ...offered,
  }
  all.offers.push(offer)
  return offer
}

export const child_of = (player: Player, id: number): ChildRecord | undefined =>
  household(player).children.find((child) => Number(child.id) === id)

/** What is offered, if its seller still has it. */
export const HELD: Record<Kind, (seller: Player, who: number) => object | undefined> = {
  child: child_of,
  goods: () => ({}),
  spirit: spirit_of,
  weapon: weapon_of,
}

/** Moves it to the buyer, and tells how she has it. */
const HAND_OVER: Record<Kind, (buyer: Visit, seller: Player, offer: Offer) => object> = {
  child({ player, now }, seller, { who }) {
    const home = household(seller)
    const child = child_of(seller, who) as ChildRecord
    home.children = home.children.filter((each) => each !== child)
    Object.assign(child, { hei_res: 0, ...NO_DEAL, zhuangtai: hz_zt.marry, hunpei: player.name })
    departed(seller).weddings.unshift({ child, time: now, family: player.user_id })
    return join_palace(household(player), seller, child)
  },

  goods: (buyer, _seller, { type, item_id, num }) => give(buyer, [{ type, id: item_id, num }]),

  spirit(buyer, seller, { who }) {
    const spirit = spirit_of(seller, who)
    const own = menagerie(buyer.player)
    if (!spirit) return {}
    consume(seller, [spirit])
    const { elf_name = '' } = rows('ELF').find(({ id }) => id === spirit.mid) ?? {}
    const { sell, talent_star, elf_weapon_id } = untrained()
    const moved = {
      ...spirit,
      id: ++own.last_id,
      user_id: buyer.player.user_id,
      name: elf_name,
      assist_id: [],
      sell,
      talent_star,
      elf_weapon_id,
      buy_time: buyer.now + COOLING,
    }
    own.all.push(moved)
    buyer.say('SC_LINGYAO_NEW', { data: moved })
    return moved
  },

  weapon({ player, now }, seller, { who }) {
    const weapon = weapon_of(seller, who)
    if (!weapon) return {}
    const from = space_weapons(seller)
    from.owned = from.owned.filter((each) => each !== weapon)
    const moved = { ...weapon, status: FREE, sale_expire: 0, price: 0, cold_time: now + COOLING }
    space_weapons(player).owned.push(moved)
    return told(moved)
  },
}

export function remove(visit: Pick<Visit, 'world'>, offer: Offer): void {
  const all = market(visit.world)
  all.offers = all.offers.filter((each) => each !== offer)
}

/** The buyer gets it, and its price waits for the seller. */
export function hand_over(buyer: Visit, seller: Player, offer: Offer): object {
  const { kind, price, fee, type, item_id, num, name, who } = offer
  remove(buyer, offer)
  const moved = HAND_OVER[kind](buyer, seller, offer)
  const own = trader(seller)
  const sale = { id: offer.id, kind, time: buyer.now, price, type, item_id, num, name, who }
  own.sales.unshift({ ...sale, gain: Math.max(0, price - fee), buyer: buyer.player.name, collected: false })
  own.sales = own.sales.filter(({ collected }, place) => !collected || place < REMEMBERED)
  return moved
}

/** Ends an offer that nobody has taken: goods come back by mail, and both sides hear of a child. */
export function take_back(visit: Pick<Visit, 'world' | 'now'>, offer: Offer): void {
  const { id, kind, seller: seller_id, to_id, type, item_id, num, name, price, who } = offer
  const seller = player_of(visit.world, seller_id)
  remove(visit, offer)
  if (!seller) return
  const weapon = kind === 'weapon' && weapon_of(seller, who)
  if (weapon) {
    weapon.status = FREE
    weapon.sale_expire = 0
    weapon.price = 0
  }
  const child = kind === 'child' && child_of(seller, who)
  if (child) Object.assign(child, { hei_res: 0, ...NO_DEAL })
  if (is_resident(seller)) return
  if (kind === 'goods')
    send_mail(seller, {
      title: '货物退回',
      text: `陛下万安。\n您在集市上架的${name}无人问津，现已退回，请陛下点收。`,
      award: `${type}#${item_id}#${num}`,
    })
  if (kind !== 'child') return
  const buyer = to_id ? player_of(visit.world, to_id) : undefined
  const failed = { id, time: visit.now, name, price }
  trader(seller).failures.unshift({ ...failed, side: 1, other: buyer?.name ?? '' })
  if (buyer) trader(buyer).failures.unshift({ ...failed, side: 2, other: seller.name })
}

const BY_TALENT = [0, 20, 60, 160, 420, 900, 2400]
const BY_CHARM = { from: 50, each: 12, least: 60 }

/** What residents think that it is worth. */
export function worth(seller: Player, { kind, type, item_id, num, who }: Offer): number {
  if (kind === 'spirit') return BY_TALENT[rows('ELF').find(({ id }) => id === item_id)?.Talent ?? 0] ?? 0
  if (kind === 'child')
    return Math.max(BY_CHARM.least, BY_CHARM.each * ((child_of(seller, who)?.meili ?? 0) - BY_CHARM.from))
  const row = rows('CB_PRICE').find((each) => each.equip_type === type && each.equip_id === item_id)
  return (row?.floor_price ?? 0) * num
}
