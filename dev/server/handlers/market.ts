/*
 * Answers the market's requests: listing, selling and buying goods, spirits and space weapons,
 * collecting what sales brought in, and changing zijin into gold. Offers sit in a market shared by
 * the whole world, while finished sales stay in each seller's own trader record until she collects
 * them. A selling handler goes through its refusals first and only then touches the thing and
 * calls `put_up`, so a refused request changes nothing. Goods leave the seller's stores when
 * offered; spirits and weapons are found through their seller and are merely marked as on sale.
 * Buying is left to `buy`, which gives back either a reason as a string or the finished deal.
 */
import { gold, item, zijin } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { DealAward, MarketOffer, SaleRecord } from '#core/names/messages/player'
import { error_code } from '#core/names/outcomes'
import {
  gold_for_zijin,
  goods_offer,
  market_look,
  market_purchase,
  spirit_offer,
  weapon_purchase,
} from '#player/state/market/outcomes'
import {
  is_price,
  kind_of_goods,
  LISTED_AS,
  MOST_MAPS,
  OFFER_TIME,
  page_size,
  shelf_of,
  weapon_fee,
} from '#player/state/trading'
import { weapon_offer } from '#wardrobe/state/outcomes'
import { FREE, LISTED, MOST_LISTED } from '#wardrobe/state/weapon_rules'
import type { Handlers, Visit } from '../define'
import { casket, remove } from '../gems'
import { give, take } from '../give'
import { type Kind, market, number_of, type Offer, put_up, trader } from '../market'
import { player_of } from '../others'
import { rows } from '../rows'
import { space_weapons, told, weapon_of } from '../space_weapons'
import { has_place, spirit_of, spirit_ties } from '../spirits'
import { buy, catch_up, is_barred, offers } from '../stalls'
import { vip_limit } from '../vip'
import { take_maps } from './maps'

/**
 * A thing without a row here has no price basis, and `CS_MIBAO_SELL2` refuses to sell it.
 */
const price_row = (type: number, id: number) =>
  rows('CB_PRICE').find(({ equip_type, equip_id }) => equip_type === type && equip_id === id)

/**
 * Looks the spirit or weapon up at its seller each time by `who`, so the row shows its present
 * state and not a copy from the day of the offer. Goods have no record, and a seller who cannot be
 * found leaves an empty name.
 */
function as_row({ world }: Visit, offer: Offer): MarketOffer {
  const { id, kind, seller: user_id, time, end, price, type, item_id, num, who } = offer
  const seller = player_of(world, user_id)
  const weapon = kind === 'weapon' && seller && weapon_of(seller, who)
  const record = weapon ? told(weapon) : kind === 'spirit' && seller ? spirit_of(seller, who) : undefined
  return {
    id,
    time,
    end,
    price,
    user_id,
    user_name: seller?.name ?? '',
    type,
    item_id,
    num,
    ...(record && { record }),
    ...(weapon && { u_weapon_id: who }),
  }
}

/**
 * The length of this list is also what the selling handlers hold against the limit of open offers.
 */
const own = (visit: Visit, kind: Kind): Offer[] =>
  offers(visit, kind).filter(({ seller }) => seller === visit.player.user_id)

function own_rows(visit: Visit, kind: Kind) {
  const data = own(visit, kind).map((offer) => as_row(visit, offer))
  return { state: market_look.told, data, total: data.length }
}

/** Numbers that a request joins; none is no filter. */
const listed = (joined: unknown): number[] =>
  String(joined ?? '')
    .split(/[|_]/)
    .map(Number)
    .filter(Boolean)

/**
 * A missing value counts as 0, and `listed` drops zeros, so a row without the value fails every
 * filter that is set.
 */
const allows = (filter: readonly number[], value = 0): boolean => !filter.length || filter.includes(value)
/**
 * The first number in `paixu`. Any other number except 0 puts the cheapest first.
 */
const HIGHEST_FIRST = 2

/** A page of what others offer. Without an order the newest come first. */
function page(
  visit: Visit,
  kind: Kind,
  size: number,
  ask: { page_id: unknown; paixu: unknown },
  fits: (row: MarketOffer) => boolean,
) {
  // The filter runs after `as_row` because weapons are judged by the record that only the finished
  // row carries.
  const all = offers(visit, kind)
    .filter(({ seller }) => seller !== visit.player.user_id)
    .map((offer) => as_row(visit, offer))
    .filter(fits)
  const [order] = listed(ask.paixu)
  const way = order === HIGHEST_FIRST ? -1 : 1
  // With order 2, prices 30 and 50 compare as -1 * (30 - 50) = 20, so 50 comes first.
  all.sort((a, b) => (order ? way * (a.price - b.price) : b.time - a.time))
  // An empty list still has one page, which keeps the clamp below from reaching page 0.
  const last = Math.max(1, Math.ceil(all.length / size))
  // Page numbers are forced into range. With 25 rows and a size of 10 there are 3 pages: asking
  // for page 7 starts at row 20, while 0, a negative number or plain text starts at row 0.
  const start = (Math.min(last, Math.max(1, Math.trunc(Number(ask.page_id)) || 1)) - 1) * size
  return { state: market_look.told, data: all.slice(start, start + size), total: all.length }
}

/**
 * The history of her sales of one kind, collected or not. The `price` sent is the gain of the
 * sale, the same amount that collecting pays out.
 */
function records({ player }: Visit, kind: Kind): { data: SaleRecord[] } {
  const sales = trader(player).sales.filter((sale) => sale.kind === kind)
  return {
    data: sales.map(({ time, gain, num, item_id, name }) => ({
      time,
      price: gain,
      num,
      name,
      sell_id: item_id,
      high_map: kind_of_goods(item_id) ?? 0,
      mid: item_id,
    })),
  }
}

const slots = ({ player }: Visit, of: 'treasure_sell' | 'elf_sell'): number => vip_limit(player, of)

/** Takes goods from where she keeps them. */
function take_goods(visit: Visit, type: number, id: number, num: number, stack: unknown): boolean {
  if (type === itemtype.ITEM) return take(visit, item(id), num)
  // The stack must match both by its own id and by the treasure's id, so a request cannot name one
  // treasure and hand over another.
  const treasures = casket(visit.player).treasures.find((each) => each.id === Number(stack) && each.j_id === id)
  // A stack with a gem or refining experience is refused, as is one with too few pieces. Nothing
  // has been removed yet at this point.
  if (!treasures || treasures.gem_id || treasures.refine_exp || treasures.num < num) return false
  remove(visit, treasures, num)
  return true
}

const TABLES = { [itemtype.ITEM]: 'EQUIP', [itemtype.ZHENBAO]: 'EQUIPINLAY' } as const
type Tabled = keyof typeof TABLES
/**
 * A type without a table is taken for a map and gets the fixed map name. An id missing from its
 * table gives an empty name.
 */
const name_of = (type: number, id: number): string =>
  type in TABLES ? (rows(TABLES[type as Tabled]).find((row) => row.id === id)?.name ?? '') : '藏宝图'

/** What keeps her from selling this spirit, if anything does. */
function why_kept(visit: Visit, id: number): keyof typeof spirit_offer | undefined {
  // The first hindrance found is the answer, so the order of the checks decides what she is told
  // when several apply.
  const spirit = spirit_of(visit.player, id)
  // `sell` holds the time until which the spirit is on offer. While that lies ahead, the spirit
  // cannot be listed a second time.
  if (!spirit || spirit.sell > visit.now) return 'bad'
  const { assists, assisted, lineups, armed } = spirit_ties(visit.player, spirit)
  if (spirit.talent_star || spirit.assist_level) return 'unfit'
  if (spirit.buy_time > visit.now) return 'resting'
  if (assists) return 'assists'
  if (assisted) return 'assisted'
  if (lineups.length) return 'in_lineup'
  return armed ? 'armed' : undefined
}

/**
 * Request types outside this table fall back to treasures in `CS_MIBAO_SELL2`.
 */
const SOLD: Readonly<Record<number, itemtype>> = { [LISTED_AS.map]: itemtype.BAOTU, [LISTED_AS.item]: itemtype.ITEM }

function award_of({
  id,
  kind,
  time,
  gain,
  num,
  name,
  buyer,
  who,
}: ReturnType<typeof trader>['sales'][number]): DealAward {
  return { id, type: number_of(kind), time, price: gain, num, name, buyer, gone: who }
}

/**
 * Covers sales of all kinds. A sale leaves this list when `CS_XYD_AWARD_LQ` sets its flag.
 */
const uncollected = (visit: Visit) => trader(visit.player).sales.filter(({ collected }) => !collected)

const to_her = ({ world, player }: Visit): Offer[] =>
  market(world).offers.filter(({ to_id }) => to_id === player.user_id)

export const handlers: Handlers = {
  CS_MIBAO_BUY(ask, visit) {
    const shelf = Number(ask.tag_type)
    // Kinds become strings and single goods stay numbers, so kind 3 and the item with id 3 cannot
    // be confused in one list.
    const wanted = [...listed(ask.type).map((kind) => `kind ${kind}`), ...listed(ask.sell_goods)]
    return page(visit, 'goods', page_size(1), ask, ({ type, item_id }) => {
      const kind = kind_of_goods(item_id)
      // Goods that have a kind are matched by that kind alone, the others by their item id. With
      // nothing wanted, the whole shelf is shown.
      return shelf_of(type, item_id) === shelf && (!wanted.length || wanted.includes(kind ? `kind ${kind}` : item_id))
    })
  },
  CS_MIBAO_SELL: (_, visit) => own_rows(visit, 'goods'),
  CS_MIBAO_BUYRC: (_, visit) => records(visit, 'goods'),

  CS_MIBAO_SELL2(ask, visit) {
    if (is_barred(visit)) return { state: goods_offer.barred }
    const num = Number(ask.num)
    const price = Number(ask.price)
    const type = SOLD[Number(ask.type)] ?? itemtype.ZHENBAO
    // For maps the request puts the map in `map_type` and its address in `sell_id`; for the rest
    // `sell_id` is the thing itself.
    const id = Number(type === itemtype.BAOTU ? ask.map_type : ask.sell_id)
    const row = price_row(type, id)
    const fee = (row?.cost ?? 0) * num
    // The price is for the whole lot, and what is left after the fee must itself be a valid price.
    // At a cost of 2, ten pieces priced at 100 carry a fee of 20, so 80 is tested. A count that is
    // no whole number or lies below 1 is refused here, before anything is taken.
    if (!row || !Number.isSafeInteger(num) || num < 1 || !is_price(price - fee)) return { state: goods_offer.bad }
    if (type === itemtype.BAOTU && num > MOST_MAPS) return { state: goods_offer.too_many }
    if (own(visit, 'goods').length >= slots(visit, 'treasure_sell')) return { state: goods_offer.full }
    const maps =
      type === itemtype.BAOTU ? take_maps(visit.player, { map_high: id, address_id: Number(ask.sell_id) }, num) : []
    // The goods are taken in this condition, so it has to stay the last check. An empty `maps`
    // means that something other than maps is sold, and only then does `take_goods` run.
    if (!maps || (!maps.length && !take_goods(visit, type, id, num, ask.j_inc_id))) return { state: goods_offer.short }
    put_up(visit, 'goods', { type, item_id: id, num, price, fee, name: name_of(type, id) })
    // Echoes the type and id as they were asked, not the translated `type` and `id`.
    const sold = { type: Number(ask.type), sell_id: Number(ask.sell_id), num }
    return { state: goods_offer.done, ...sold, del_arr: maps, j_inc_id: Number(ask.j_inc_id) || 0 }
  },

  CS_MIBAO_BUY_DEAL({ id }, visit) {
    const bought = buy(visit, 'goods', (offer) => offer.id === Number(id))
    return { state: typeof bought === 'string' ? market_purchase[bought] : market_purchase.done }
  },

  CS_ELF_BUY(ask, visit) {
    const talents = listed(ask.talent)
    // An offer holds only the spirit's kind, so its talent comes from the ELF table, with 0 for an
    // unknown one.
    const talent_of = (mid: number): number => rows('ELF').find((row) => row.id === mid)?.Talent ?? 0
    return page(visit, 'spirit', page_size(3), ask, ({ item_id }) => allows(talents, talent_of(item_id)))
  },
  CS_ELF_MYINFO: (_, visit) => own_rows(visit, 'spirit'),
  CS_ELF_SELLRE: (_, visit) => records(visit, 'spirit'),

  CS_ELF_SELL({ elf_id, price }, visit) {
    if (is_barred(visit)) return { state: spirit_offer.barred }
    const id = Number(elf_id)
    const asked = Number(price)
    const spirit = spirit_of(visit.player, id)
    const refusal = why_kept(visit, id)
    // `why_kept` already answers a missing spirit with 'bad'; testing `spirit` again lets the
    // lines below use it.
    if (!spirit || refusal) return { state: spirit_offer[refusal ?? 'bad'] }
    if (!is_price(asked)) return { state: spirit_offer.bad_price }
    if (own(visit, 'spirit').length >= slots(visit, 'elf_sell')) return { state: spirit_offer.full }
    // The spirit stays with its seller. This mark is what makes `why_kept` refuse it while the
    // offer lasts.
    spirit.sell = visit.now + OFFER_TIME
    put_up(visit, 'spirit', { type: itemtype.LINGYAO, item_id: spirit.mid, who: id, price: asked, name: spirit.name })
    return { state: spirit_offer.done, elf_id: id }
  },

  CS_ELF_BUY_DEAL({ id }, visit) {
    // Room is checked before `buy`, because the bought spirit has to go somewhere.
    if (!has_place(visit.player)) return { state: market_purchase.full }
    const bought = buy(visit, 'spirit', (offer) => offer.id === Number(id))
    if (typeof bought === 'string') return { state: market_purchase[bought] }
    return { state: market_purchase.done, elf_id: (bought.moved as { id: number }).id, buy_uid: bought.seller.user_id }
  },

  CS_WQJY_SX(ask, visit) {
    const levels = listed(ask.level)
    const types = listed(ask.type)
    const stars = listed(ask.star)
    return page(visit, 'weapon', page_size(5), ask, ({ record }) => {
      return allows(levels, record?.level) && allows(types, record?.type) && allows(stars, record?.star)
    })
  },
  CS_WQJY_WD: (_, visit) => own_rows(visit, 'weapon'),
  CS_WQJY_JL: (_, visit) => records(visit, 'weapon'),

  CS_WQJY_CS(ask, visit) {
    if (is_barred(visit)) return { state: weapon_offer.barred }
    const id = Number(ask.id)
    const price = Number(ask.price)
    const weapon = weapon_of(visit.player, id)
    const { owned } = space_weapons(visit.player)
    // A weapon that another one names as its main weapon is in use too, even though its own
    // `main_weapon_id` is empty.
    const is_main = owned.some(({ main_weapon_id }) => main_weapon_id === id)
    // Covers a missing weapon as well as one without a star. The status test also stops a weapon
    // that is already listed.
    if (!weapon?.star || weapon.status !== FREE || weapon.main_weapon_id || is_main) return { state: weapon_offer.bad }
    if (own(visit, 'weapon').length >= MOST_LISTED) return { state: weapon_offer.full }
    if (!is_price(price)) return { state: weapon_offer.bad_price }
    if (weapon.cold_time > visit.now) return { state: weapon_offer.too_early }
    const { name = '' } = rows('SPACEWEAPON').find((row) => row.id === weapon.weapon_id) ?? {}
    const offered = { type: itemtype.SW, item_id: weapon.weapon_id, who: id, name }
    const { end } = put_up(visit, 'weapon', { ...offered, price, fee: weapon_fee(price) })
    // The weapon repeats the state, end and price of its offer. The end comes from `put_up`, so
    // the two agree.
    weapon.status = LISTED
    weapon.sale_expire = end
    weapon.price = price
    return { state: weapon_offer.done, id, time: end, sell_price: price }
  },

  CS_WQJY_BUY({ id }, visit) {
    // The request names the weapon, sent in the list as `u_weapon_id`, where goods and spirits are
    // bought by the offer's id.
    const bought = buy(visit, 'weapon', ({ who }) => who === Number(id))
    if (typeof bought === 'string') return { state: weapon_purchase[bought] }
    return { state: weapon_purchase.done, weapon_info: bought.moved, from_user: bought.seller.user_id }
  },

  CS_XYD_MAIN(_, visit) {
    // Has to run before the sales and offers are read, since both are counted right after it.
    catch_up(visit)
    return { awards: uncollected(visit).map(award_of), appointed: to_her(visit).length }
  },

  /** Collects the price of one thing, or of all of that kind. */
  CS_XYD_AWARD_LQ({ type, id }, visit) {
    const due = uncollected(visit).filter(
      (sale) => number_of(sale.kind) === Number(type) && (id === undefined || sale.id === Number(id)),
    )
    if (!due.length) return { state: error_code.refused }
    // Marks each sale before paying, so the same sale is not found by a second request. Gains of
    // 40 and 60 are paid as one sum of 100.
    for (const sale of due) sale.collected = true
    const num = due.reduce((sum, { gain }) => sum + gain, 0)
    give(visit, [zijin(num)])
    return { state: error_code.done, type: Number(type), ...(id !== undefined && { id: Number(id) }) }
  },

  /** Zijin becomes gold, one for one. */
  CS_HSB_DH({ num }, visit) {
    const count = Number(num)
    // The zijin is taken first, and a failure ends the exchange. For a count of 30 that is 30
    // times one zijin, answered with 30 gold.
    if (!take(visit, [zijin(1)], count)) return { state: gold_for_zijin.too_poor }
    give(visit, [gold(count)], 'add')
    return { state: gold_for_zijin.done, num: count }
  },
}
