/** What is sold has one worth everywhere and is good for something; what is asked for can be found. */
import { COIN as BUILDING_COIN } from '#activity/state/building/rules'
import { type Feed, feeds_of } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import { get_way, item_category, itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { scdj } from '#core/names/palace'
import { shop_type } from '#core/names/player'
import { MATERIALS } from '#festival/state/blood/mixing'
import { GRADES } from '#games/state/maps/rules'
import { DONATED_ITEMS } from '#guild/state/tracks'
import { RENAME_CARD } from '#palace/state/childhood'
import { MEDICINES, REST_ITEMS } from '#palace/state/gifts'
import { BOUTIQUE, is_standing, SHOPS } from '#player/state/shops'
import { weapon_fee } from '#player/state/trading'
import type { Book, Cell, Row } from './Book'
import { award_columns, references } from './cells'
import { KINDS } from './grammar'
import {
  check_donations,
  check_draws,
  check_keys,
  check_makings,
  check_parade,
  check_plays,
  check_pools,
  check_trees,
} from './makings'
import { check_melting } from './melting'
import { check_mixing } from './mixing'
import { check_first_steps, check_income, check_openings } from './pace'
import { GOODS } from './story'
import { coins, GOLD, in_gold, LEEWAY, SPECIAL, type Thing, things_in, worth } from './worth'

/** One thing for another, as a row of some table offers it. */
interface Trade {
  table: string
  row: Row
  cost: Thing
  award: Thing
}

/** The general shop's currencies by the column `p_type`. */
const MONEY: Record<string, itemtype> = {
  1: itemtype.YINBI,
  2: itemtype.YBAO,
  3: itemtype.JIAZU,
  5: itemtype.ZIJIN,
}

/** A shop whose rows tell their coin and their price in their own way. */
interface Counter {
  table: string
  coin(row: Row): Omit<Thing, 'num'>
  price(row: Row): Cell | undefined
  goods(row: Row): Thing | undefined
}

const points = (id: Cell | undefined) => ({ type: itemtype.JIFEN, id: Number(id) })
const awarded = ({ award }: Row): Thing | undefined => things_in(award)[0]
const sold = ({ type, item_id, num }: Row): Thing => ({ type: Number(type), id: Number(item_id), num: Number(num) })

/** The full price, and what she pays for the special. */
const blood_prices = ({ step_num }: Row): number[] => String(step_num).split('|').map(Number)

const COUNTERS: readonly Counter[] = [
  { table: 'LABOURSHOP', coin: ({ act_open_id }) => points(act_open_id), price: ({ cost }) => cost, goods: sold },
  { table: 'WUSEXCHANGE', coin: () => points(2), price: ({ price }) => price, goods: sold },
  { table: 'ROTARYEXCHANGE', coin: () => points(1), price: ({ cost }) => cost, goods: awarded },
  { table: 'ACTBUILDSHOP', coin: () => coins(BUILDING_COIN), price: ({ cost }) => cost, goods: awarded },
  { table: 'MHL_SHOP', coin: () => coins(OZ_ITEM.fc), price: ({ cost }) => cost, goods: awarded },
  { table: 'YFDHSHOP', coin: () => coins(OZ_ITEM.yfd), price: ({ price }) => price, goods: awarded },
  { table: 'THSHOP', coin: () => ({ type: itemtype.JINLAN, id: 0 }), price: ({ price }) => price, goods: sold },
  {
    table: 'BLOODSHOP',
    coin: ({ step_type, step_id }) => ({ type: Number(step_type), id: Number(step_id) }),
    price: (row) => blood_prices(row)[0],
    goods: awarded,
  },
  {
    table: 'POLICYEXCHANGE',
    coin: ({ exchange }) => coins(things_in(exchange)[0]?.id),
    price: ({ exchange }) => things_in(exchange)[0]?.num,
    goods: awarded,
  },
  {
    table: 'FRIENDGIFT',
    coin: ({ price_type }) => ({ type: Number(price_type), id: 0 }),
    price: ({ price }) => price,
    goods: ({ item_id }) => ({ ...coins(item_id), num: 1 }),
  },
  {
    table: 'FLOWERSHOP',
    coin: ({ cost }) => coins(cost),
    price: ({ cost_num }) => cost_num,
    goods: ({ type, equip_id, get_num }) => ({ type: Number(type), id: Number(equip_id), num: Number(get_num) }),
  },
]

function trades(book: Book): Trade[] {
  const shops = [...new Map(SHOPS.map((shop) => [shop.table, shop])).values()].flatMap(({ table, coin }) =>
    book.rows(table).map((row) => ({
      table,
      row,
      cost: { ...(coin ?? { type: MONEY[String(row.p_type)] ?? 0, id: 0 }), num: Number(row.price) },
      award: sold(row),
    })),
  )
  const counters = COUNTERS.flatMap(({ table, coin, price, goods }) =>
    book.rows(table).flatMap((row) => {
      const award = goods(row)
      return award ? [{ table, row, cost: { ...coin(row), num: Number(price(row)) }, award }] : []
    }),
  )
  const exchanges = book.names.flatMap((table) =>
    book.rows(table).flatMap((row) => {
      const [cost, ...costs] = things_in(row.cost)
      const [award, ...awards] = things_in(row.award ?? row.awards)
      return cost && award && !costs.length && !awards.length ? [{ table, row, cost, award }] : []
    }),
  )
  const tickets = book
    .rows('EQUIP')
    .filter(({ Buyprice3 }) => Buyprice3)
    .map((row) => ({
      table: 'EQUIP',
      row,
      cost: { type: itemtype.ZIJIN, id: 0, num: Number(row.Buyprice3) },
      award: { ...coins(row.id), num: 1 },
    }))
  return [...shops, ...counters, ...exchanges, ...tickets]
}

const is_pack = (book: Book, id: Cell | undefined): boolean => !!book.find('ITEMAWARDS', id, 'item')

/** What somebody gets for a coin, in gold. */
interface Offer {
  trade: Trade
  value: number
}

const coin_of = ({ cost }: Trade): string => `${cost.type}#${cost.id}`

/** What each coin buys, the least first. */
function offers_by_coin(book: Book, all: readonly Trade[]): Map<string, Offer[]> {
  const found = new Map<string, Offer[]>()
  for (const trade of all) {
    const { cost, award } = trade
    const value = in_gold(book, award) / cost.num
    if (value && ![itemtype.YINBI, ...GOLD].includes(cost.type))
      found.set(coin_of(trade), [...(found.get(coin_of(trade)) ?? []), { trade, value }])
  }
  for (const offers of found.values()) offers.sort((a, b) => a.value - b.value)
  return found
}

/** What gold buys the coin for, or what it usually buys. */
const coin_worth = (book: Book, { cost }: Trade, offers: readonly Offer[] = []): number =>
  in_gold(book, { ...cost, num: 1 }) || (offers[Math.floor(offers.length / 2)]?.value ?? 0)

/** A coin, too, has one worth. Whatever it buys is worth as much, a special more. */
function check_coins(book: Book, bought: ReadonlyMap<string, readonly Offer[]>): void {
  for (const offers of bought.values())
    for (const { trade, value } of offers) {
      const coin = coin_worth(book, trade, offers)
      if (value > SPECIAL * coin || value * LEEWAY < coin)
        book.fault(trade.table, trade.row, `gives ${value.toFixed(2)} gold's worth for a coin that is worth ${coin}`)
    }
}

/** The least that each kind of gem costs as new, in gold: shops sell them for coins. */
function gem_prices(book: Book, all: readonly Trade[], bought: ReadonlyMap<string, readonly Offer[]>) {
  const prices = new Map<number, number>()
  for (const trade of all) {
    const { cost, award } = trade
    const price = (cost.num * coin_worth(book, trade, bought.get(coin_of(trade)))) / award.num
    if (award.type === itemtype.GEM && price) prices.set(award.id, Math.min(price, prices.get(award.id) ?? Infinity))
  }
  return prices
}

/** What silver buys, too, is worth its price, or a special. */
function check_silver(book: Book, all: readonly Trade[]): void {
  for (const { table, row, cost, award } of all) {
    const listed = award.type === itemtype.ITEM && cost.type === itemtype.YINBI ? in_gold(book, award) : 0
    const price = in_gold(book, cost)
    if (listed && (listed > SPECIAL * price || price > LEEWAY * listed))
      book.fault(table, row, `costs silver for ${price} gold, and is worth ${listed}`)
  }
}

/** What she pays for something that the market takes, by its kind: the scraps of a map, or the forging of a weapon. */
const MADE_OF: Readonly<Record<number, (book: Book, id: Cell | undefined) => readonly Thing[]>> = {
  [itemtype.ITEM]: (_, id) => [{ ...coins(id), num: 1 }],
  [itemtype.BAOTU]: (book, id) =>
    things_in(book.rows('CB_CRAFT').find(({ treasure }) => GRADES[Number(treasure)] === id)?.craft),
  [itemtype.SW]: (book, id) => {
    const { equip_cost, identify_cost } = book.find('SPACEWEAPON', id) ?? {}
    return [...things_in(equip_cost), ...things_in(identify_cost)]
  },
}

function check_worth(book: Book, all: readonly Trade[]): void {
  const cheapest = new Map<string, number>()
  const key_of = ({ cost, award }: Trade): string => [cost.type, cost.id, award.type, award.id].join('#')
  const price_of = ({ cost, award }: Trade): number => cost.num / award.num
  for (const trade of all)
    cheapest.set(key_of(trade), Math.min(price_of(trade), cheapest.get(key_of(trade)) ?? Infinity))
  for (const trade of all) {
    const { table, row, cost, award } = trade
    const listed = award.type === itemtype.ITEM && GOLD.includes(cost.type) ? worth(book, award.id) : 0
    if (listed && price_of(trade) !== listed)
      book.fault(table, row, `costs ${price_of(trade)} gold each, and is worth ${listed}`)
    const least = cheapest.get(key_of(trade)) ?? 0
    if (price_of(trade) > LEEWAY * least) book.fault(table, row, `costs ${price_of(trade)}, and ${least} elsewhere`)
  }
  for (const row of book.rows('SHOP11')) {
    const price = Math.round((worth(book, row.award_id) * Number(row.award_num) * Number(row.discount)) / 10)
    if (row.price !== price) book.fault('SHOP11', row, `costs ${row.price}, and ${price} with its discount`)
    if (Number(row.discount) * SPECIAL < 10)
      book.fault('SHOP11', row, `costs ${row.discount} tenths of its worth, and ${10 / SPECIAL} are the least`)
  }
  for (const row of book.rows('BLOODSHOP')) {
    const [full = 0, price = 0] = blood_prices(row)
    if (price > full || price * SPECIAL < full) book.fault('BLOODSHOP', row, `costs ${price} instead of ${full}`)
  }
  for (const row of book.rows('CB_PRICE')) {
    const things = MADE_OF[Number(row.equip_type)]?.(book, row.equip_id) ?? []
    const listed = things.reduce((sum, thing) => sum + in_gold(book, thing), 0)
    const price = Number(row.floor_price)
    const gain = row.equip_type === itemtype.SW ? price - weapon_fee(price) : price
    if (listed && gain >= listed) book.fault('CB_PRICE', row, `fetches ${gain} gold, and costs ${listed}`)
  }
}

/** The feeds that no table lists, with the experience that each gives. */
const FEEDS: readonly (readonly Feed[])[] = [
  feeds_of(OZ_COMMON.EXP_ITEM, OZ_COMMON.EXP_EX),
  feeds_of(OZ_COMMON.ELF_ITEM, OZ_COMMON.EXP_EX),
  feeds_of(OZ_COMMON.ELF_BODY_ITEM, OZ_COMMON.ELF_BODY_EXP),
  feeds_of(OZ_COMMON.GEM_EXP_ITEM, OZ_COMMON.GEM_EXP_NUM),
]

/** The feeds of a table: what differs in its other columns is fed to others. */
function feeds_in(book: Book, table: string): Feed[][] {
  const columns = book.columns(table)
  const id = columns.find((column) => ['equip', 'equip_id'].includes(column))
  const exp = columns.find((column) => ['exp', 'refinement_exp'].includes(column))
  if (!id || !exp) return []
  const others = columns.filter((column) => column !== id && column !== exp)
  return book.groups(table, others).map((rows) => rows.map((row) => ({ id: Number(row[id]), exp: Number(row[exp]) })))
}

/** What somebody is fed is worth the experience that it gives. A large portion spares her half at most. */
function check_feeds(book: Book): void {
  const price_of = ({ id, exp }: Feed): number => worth(book, id) / exp
  for (const feeds of [...FEEDS, ...book.names.flatMap((table) => feeds_in(book, table))]) {
    const least = Math.min(...feeds.map(price_of))
    for (const feed of feeds)
      if (price_of(feed) > SPECIAL * least)
        book.fault('EQUIP', book.find('EQUIP', feed.id), `costs ${price_of(feed)} a point, and other feeds ${least}`)
  }
}

/** Columns of costs among those that hold awards or costs. */
const COST = /cost|craft|unlock|upgrade|need|buy|convert|extra_item|seats/
/** Columns that name an item which she gets, or which they only speak of. */
const NOT_TAKEN = new Set(
  `STAGE.UIreward1 STAGE.UIreward2 STAGE.UIreward3 STAGE.UIreward4 TOWERSUPPLY.equip_id EQUIPOBTAIN2.id PINLI.item_id
  YUHUAYUAN.item_id WUSEXCHANGE.item_id LABOURSHOP.item_id ZXSYEQUIP.equip ITEMAWARDS.item EQUIPCRAFT.id`.split(/\s+/),
)

/** Item > a column that takes it. */
function taken(book: Book): Map<number, string> {
  const found = new Map<number, string>()
  for (const { table, column } of award_columns())
    if (COST.test(column))
      book.each(table, column, (value) => {
        for (const { type, id } of things_in(value)) if (type === itemtype.ITEM) found.set(id, `${table}.${column}`)
      })
  for (const { table, column, target, separator } of references())
    if (target === 'EQUIP' && !NOT_TAKEN.has(`${table}.${column}`))
      book.each(table, column, (value) => {
        for (const id of separator ? String(value).split(separator) : [value])
          found.set(Number(id), `${table}.${column}`)
      })
  return found
}

/** Things that are used by themselves, and not by a row of some table. */
const USED: readonly unknown[] = [
  item_category.xhp,
  item_category.space,
  item_category.tongpao_food,
  item_category.hdjf,
]

/** What shops, the market or gold bring all year is taken by something. */
function check_uses(book: Book, uses: ReadonlyMap<number, string>): void {
  const check = (table: string, row: Row, { type, id }: Omit<Thing, 'num'>): void => {
    const item = type === itemtype.ITEM ? book.find('EQUIP', id) : undefined
    if (item && !uses.has(id) && !USED.includes(item.Category))
      book.fault(table, row, `sells ${item.name} ${id}, which nothing takes`)
  }
  for (const { table } of SHOPS) for (const row of book.rows(table)) check(table, row, sold(row))
  for (const row of book.rows('CB_PRICE'))
    check('CB_PRICE', row, { type: Number(row.equip_type), id: Number(row.equip_id) })
  for (const row of book.rows('EQUIP')) {
    const { id } = coins(row.id)
    if (worth(book, id) && !is_pack(book, id) && !TAKEN_BY_CODE.includes(id)) check('EQUIP', row, coins(id))
  }
}

/** What code takes, and no table: what gives experience, helps in the palace or is mixed, and the coins of shops. */
const TAKEN_BY_CODE: readonly number[] = [
  ...Object.values(scdj).map(Number).filter(Boolean),
  ...MEDICINES,
  ...REST_ITEMS,
  RENAME_CARD,
  ...MATERIALS.map(({ id }) => id),
  ...DONATED_ITEMS,
  ...[OZ_COMMON.EXP_ITEM, OZ_COMMON.ELF_ITEM, OZ_COMMON.GEM_EXP_ITEM, OZ_COMMON.XW_EXP_ITEM].flat(),
  ...SHOPS.flatMap(({ coin }) => (coin?.type === itemtype.ITEM ? [coin.id] : [])),
]

/** Packs that come with a draw, or are sold beside it. */
const GIVEN_AT_DRAWS: readonly unknown[] = [OZ_ITEM.xhjzlbao, OZ_ITEM.xhyflbao, 11_769]

/** Nobody can buy a pack: shops, tasks, events or other packs give it. */
function check_packs_given(book: Book, all: readonly Trade[]): void {
  const given = new Set(all.flatMap(({ award }) => (award.type === itemtype.ITEM ? [award.id] : [])))
  for (const { table, column } of award_columns())
    if (!COST.test(column))
      book.each(table, column, (value) => {
        for (const { type, id } of things_in(value)) if (type === itemtype.ITEM) given.add(id)
      })
  for (const [table, [type, id]] of Object.entries(GOODS))
    for (const row of book.rows(table))
      if (row[type] === itemtype.ITEM && row[id] !== row.item) given.add(Number(row[id]))
  for (const [row] of book.groups('ITEMAWARDS', ['item']))
    if (row && !given.has(Number(row.item)) && !GIVEN_AT_DRAWS.includes(row.item))
      book.fault('ITEMAWARDS', row, 'is the content of a pack that nothing gives')
}

/** Their ways are those of their whole family, or told in words. */
const BY_FAMILY: readonly unknown[] = [item_category.shchp, item_category.xwsp, item_category.xzhsp]

/** The boutique, as a way to a thing names it. */
const STANDING_SHELF = '1_1'

/** The day's offers may lack what she needs, so a way to them alone is not enough. */
const is_always_open = ({ path, ext }: Row): boolean => {
  const extras = String(ext).split('|')
  return String(path)
    .split('|')
    .some((way, place) => Number(way) !== get_way.show_ty || extras[place] === STANDING_SHELF)
}

function check_found(book: Book, uses: ReadonlyMap<number, string>): void {
  const told = new Set(
    book
      .rows('EQUIPOBTAIN2')
      .flatMap((row) => (row.type === itemtype.ITEM && is_always_open(row) ? [Number(row.id)] : [])),
  )
  for (const [id, where] of [...uses, ...TAKEN_BY_CODE.map((id) => [id, 'the game'] as const)]) {
    const item = book.find('EQUIP', id)
    if (item && !told.has(id) && !BY_FAMILY.includes(item.Category))
      book.fault('EQUIP', item, `is asked for by ${where}, and EQUIPOBTAIN2 tells no way that is always open`)
  }
}

/** Gems that are made of others begin with some that a shop sells or an event gives. */
function check_gems(book: Book): void {
  const given = new Set<number>(book.rows('GEM_MIX_CONFIG').map((row) => Number(row.equip_gem_inlay_id)))
  const add = ({ type, id }: Omit<Thing, 'num'>) => type === itemtype.GEM && given.add(id)
  for (const { table } of SHOPS) for (const row of book.rows(table)) add(sold(row))
  for (const { table, column } of award_columns())
    if (!COST.test(column)) book.each(table, column, (value) => things_in(value).forEach(add))
  for (const { gem_zu } of book.rows('GEMSUBLIME'))
    for (const gem of String(gem_zu).split('|')) given.add(Number.parseInt(gem, 10))

  for (const jade of book.rows('GEMSUBLIME')) {
    const places = String(jade.type_place).split('|').map(Number)
    const fits = ({ id, type, quality, type_place }: Row): boolean =>
      given.has(Number(id)) &&
      type === jade.gem_type &&
      quality === jade.gem_quality &&
      places.includes(Number(type_place))
    if (!book.rows('EQUIPGEM').some(fits)) book.fault('GEMSUBLIME', jade, 'asks for gems that nothing gives')
  }
  for (const recipe of book.rows('GEM_MIX_CONFIG'))
    for (const { type, id } of things_in(recipe.craft))
      if (type === itemtype.GEM && id && !given.has(id))
        book.fault('GEM_MIX_CONFIG', recipe, `asks for the gem ${id}, which nothing gives`)
}

/** The tables of what is given where a way leads. Ways that are not listed lead to what a server decides. */
const GIVEN_AT: Partial<Record<get_way, string>> = {
  [get_way.temple]: 'GUARD_AWARD TAIMIAOTESTSTAGE TMJL',
  [get_way.jzmj]: 'GHSECRETACHIEVEMENT GHSECRETAWARDDPS GHSECRETSHOP GHACHIEVEMENT',
  [get_way.ncg]: 'CLOTHPOOLROLL CLOTHPOOLROLLCUSTOM CLOTHPOOLSHOP',
  [get_way.jzsl]: 'GHTLSTAGE GHTRIALDROP GHTRIAL_DAILY GHTRIALPUPPETDROP',
  [get_way.jjc_enter]: 'JJCSHOP JJCRANKAWARD JJCCHALLENGE',
  [get_way.hyzf]: 'HY_AVG HY_BATTLE HY_SHIP',
}

/** Pages of the shop as a code "page_entry" numbers them. */
const PAGES = [shop_type.prop, shop_type.prop, shop_type.jji, shop_type.jzu]

function is_sold_at(book: Book, code: string, { type: kind_of_thing = itemtype.ITEM, id }: Row): boolean {
  const [page = 1, entry = 0] = code.split('_').map(Number)
  const shop = SHOPS.find(({ tab, sub }) => tab === PAGES[page - 1] && sub === entry)
  const goods = shop ? book.rows(shop.table) : []
  return goods.some(
    (good) => good.type === kind_of_thing && good.item_id === id && is_standing(good) === (shop === BOUTIQUE),
  )
}

/** What is wrong with a way to that thing, if anything. */
function wrong_way(book: Book, way: get_way, extra: string, thing: Row): string | undefined {
  const { id } = thing
  const given = (cell: Cell | undefined): boolean => things_in(cell).some((each) => each.id === id)
  if (way === get_way.fb) {
    const { RaidBonusID, RaidBonusExp, UIreward1 } = book.find('STAGE', extra) ?? {}
    return UIreward1 === id || given(RaidBonusID) || given(RaidBonusExp) ? undefined : `stage ${extra} does not drop it`
  }
  if (way === get_way.buy) {
    return worth(book, id) && !is_pack(book, id) ? undefined : 'nobody sells it for gold'
  }
  if (way === get_way.shop)
    return is_sold_at(book, STANDING_SHELF, thing) ? undefined : 'the shop does not always have it'
  if (way === get_way.show_ty) return is_sold_at(book, extra, thing) ? undefined : `the shop ${extra} does not sell it`
  if (way === get_way.lysh && book.find('ELF', id, 'equip_id')?.transfer) return 'nobody meets that spirit in the wild'
  const tables = GIVEN_AT[way]?.split(' ')
  const is_given = tables?.some((table) =>
    book.rows(table).some((row) => row.item_id === id || Object.values(row).some((cell) => given(cell))),
  )
  return !tables || is_given ? undefined : `${get_way[way]} does not give it`
}

/** Ways of getting a thing and what each leads to stand side by side. Without any way the stages do. */
function check_ways(book: Book): void {
  for (const row of book.rows('EQUIPOBTAIN2')) {
    const kind = KINDS[Number(row.type)]
    if (kind && row.id && !book.find(kind, row.id)) book.fault('EQUIPOBTAIN2', row, `${kind} has no ${row.id}`)
    const ways = String(row.path).split('|').filter(Boolean)
    const extras = String(row.ext).split('|')
    if (ways.length && ways.length !== extras.length) book.fault('EQUIPOBTAIN2', row, 'path and ext differ in length')
    if (!ways.length && !row.ext && /^[0|]*$/.test(String(row.text)))
      book.fault('EQUIPOBTAIN2', row, `tells no way to ${row.id}`)
    const lists_stages = !ways.length || `${ways}` === `${get_way.fuse}`
    for (const stage of lists_stages ? extras : []) {
      const wrong = book.find('STAGE', stage) && wrong_way(book, get_way.fb, stage, row)
      if (wrong) book.fault('EQUIPOBTAIN2', row, wrong)
    }
    ways.forEach((way, place) => {
      // Where else things of other kinds are to be had, no table tells.
      if (row.type !== itemtype.ITEM && Number(way) !== get_way.show_ty) return
      const wrong = wrong_way(book, Number(way), extras[place] ?? '', row)
      if (wrong) book.fault('EQUIPOBTAIN2', row, wrong)
    })
  }
}

export function check_trade(book: Book): void {
  const uses = taken(book)
  const all = trades(book)
  const bought = offers_by_coin(book, all)
  check_worth(book, all)
  check_coins(book, bought)
  check_mixing(book, gem_prices(book, all, bought))
  check_silver(book, all)
  check_feeds(book)
  check_makings(book)
  check_melting(book)
  check_openings(book)
  check_first_steps(book)
  check_income(book)
  check_draws(book)
  check_pools(book)
  check_plays(book)
  check_trees(book)
  check_parade(book)
  check_donations(book)
  check_keys(book)
  check_packs_given(book, all)
  check_uses(book, uses)
  check_found(book, uses)
  check_gems(book)
  check_ways(book)
}
