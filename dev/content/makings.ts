/** What is made of other things, and what draws bring, is worth what it takes. */
import { draw_cost } from '#activity/state/elves/rules'
import { FLOWERS, FOLLOWERS, flowers_for, INCENSE, LEADERS } from '#activity/state/hibiscus/rules'
import { silver, zijin } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { xuanxiu_type } from '#core/names/palace'
import { RACE_PRICE } from '#games/state/stables/rules'
import { STARS_OF_HERO } from '#guild/state/realm/rules'
import { donations_to, TRACK_ITEMS } from '#guild/state/tracks'
import { POOL } from '#palace/state/draws'
import type { Book, Cell, Row } from './Book'
import { coins, GOLD, in_gold, LEEWAY, prize_in_gold, type Thing, things_in, worth } from './worth'

/** What she gives for something, all of it, and what she gets. */
interface Making {
  table: string
  row: Row
  costs: readonly Thing[]
  awards: readonly Thing[]
}

/** What a piece of gear is made of. */
const parts_of = (row: Row | undefined): Thing[] =>
  [1, 2, 3, 4]
    .filter((part) => row?.[`Component${part}`])
    .map((part) => ({ ...coins(row?.[`Component${part}`]), num: Number(row?.[`Component${part}Count`]) }))

/**
 * The fragments of so many pieces, and of the pieces that go into them. Pieces without fragments count for nothing: a sweep of
 * six stamina leaves one.
 */
const fragments_of = (book: Book, id: Cell | undefined, num = 1): Thing[] =>
  parts_of(book.find('EQUIPCRAFT', id)).flatMap((part) =>
    worth(book, part.id) ? { ...part, num: num * part.num } : fragments_of(book, part.id, num * part.num),
  )

function makings(book: Book): Making[] {
  const exchanges = book.names.flatMap((table) =>
    book
      .rows(table)
      .map((row) => ({ table, row, costs: things_in(row.cost), awards: things_in(row.award ?? row.awards) })),
  )
  const fusions = book.rows('SHENHECRAFT').map((row) => ({
    table: 'SHENHECRAFT',
    row,
    costs: [...things_in(row.craft), silver(Number(row.yinbi))],
    awards: [{ ...coins(row.equip_id), num: 1 }],
  }))
  const assemblies = book.rows('EQUIPCRAFT').map((row) => ({
    table: 'EQUIPCRAFT',
    row,
    costs: parts_of(row),
    awards: [{ ...coins(row.id), num: 1 }],
  }))
  // Scraps of any kind stand for all fragments that a piece takes.
  const conversions = book.rows('EQUIPEXCHANGE').map((row) => ({
    table: 'EQUIPEXCHANGE',
    row,
    costs: [{ ...coins(OZ_ITEM.wnsp), num: Number(row.exchange) }],
    awards: fragments_of(book, row.equip_id),
  }))
  return [...exchanges, ...fusions, ...assemblies, ...conversions]
}

/** What chance, a fight or other things bring is worth so many times what it takes at most. */
const FORTUNE = 2.5

/**
 * Nobody makes a thing, or takes it for others, who could buy it for less than these are worth; and nobody lives on it. Of draws
 * only the average counts.
 */
export function check_makings(book: Book): void {
  const has_price = (thing: Thing): boolean => in_gold(book, thing) > 0
  const total = (things: readonly Thing[]): number => things.reduce((sum, thing) => sum + in_gold(book, thing), 0)
  for (const { table, row, costs, awards } of makings(book)) {
    if (table in DRAWS || !costs.length || !awards.length || !costs.every(has_price)) continue
    const given = total(costs)
    const made = total(awards)
    const trade = `takes ${given} gold's worth for ${made}`
    if (awards.every(has_price) && given > LEEWAY * made)
      book.fault(table, row, `${trade}, and may take ${LEEWAY * made} at most`)
    if (made > FORTUNE * given) book.fault(table, row, `${trade}, and may bring ${FORTUNE * given} at most`)
  }
}

/** What comes of a draw: any of these things, or one alone, and how often. */
interface Prize {
  things: readonly Thing[]
  rate: number
}

/** A draw brings on average what it costs, or nearly, and no fortune either. */
function check_draw(
  book: Book,
  table: string,
  row: Row,
  cost: Cell | undefined,
  prizes: readonly Prize[],
  bonus: readonly Thing[] = [],
): void {
  const sum = (values: readonly number[]): number => values.reduce((total, each) => total + each, 0)
  const value = (things: readonly Thing[]): number => sum(things.map((thing) => prize_in_gold(book, thing)))
  const price = value(things_in(cost))
  const rates = sum(prizes.map(({ rate }) => rate))
  const usual = value(bonus) + sum(prizes.map(({ things, rate }) => (rate * value(things)) / things.length)) / rates
  if (price && (price > LEEWAY * usual || usual > FORTUNE * price))
    book.fault(table, row, `costs ${price} gold's worth, and brings ${usual.toFixed(0)}`)
}

/** Draws that bring a consort or things count by their things. */
function check_fate(book: Book): void {
  const cost = book.find('PICKAWARDSCOST', POOL + xuanxiu_type.yuanfen, 'pool_type')
  const prizes = book.rows('YUANFEN_PICKAWARDS').flatMap(({ awards }) =>
    String(awards)
      .split('|')
      .flatMap((prize) => {
        const things = things_in(prize)
        return things.length ? [{ things, rate: Number(prize.split('#')[3]) }] : []
      }),
  )
  if (cost) check_draw(book, 'PICKAWARDSCOST', cost, cost.one_time_cost, prizes, things_in(`${cost.award}#1`))
}

/**
 * Draws whose row has all prizes in one cell, "type#id#number#rate", by the columns of their cost, their prizes and the
 * thing that comes with each.
 */
const DRAWS = {
  PICKAWARDSCOST: ['one_time_cost', 'things', 'award'],
  PICKAWARDSLOCKKEYCOST: ['cost', 'things', 'award'],
  FRUITAWARD: ['cost', 'award', ''],
} as const

const best_of = (book: Book, things: readonly Thing[]): Thing[] =>
  things.toSorted((one, other) => in_gold(book, other) - in_gold(book, one)).slice(0, 1)

export function check_draws(book: Book): void {
  for (const [table, [cost, prizes, bonus]] of Object.entries(DRAWS))
    for (const row of book.rows(table)) {
      const all = String(row[prizes]).split('|')
      const drawn = all.map((prize) => ({ things: things_in(prize), rate: Number(prize.split('#')[3]) }))
      check_draw(book, table, row, row[cost], drawn, things_in(`${row[bonus]}#1`))
    }
  check_fate(book)
  for (const row of book.rows('ACTY146_AWARD_COST')) {
    const pools = book.rows('ACTY146_AWARD').filter(({ act_id }) => act_id === row.act_id)
    // She chooses one thing of each pool beforehand.
    const drawn = pools.map(({ awards, rate }) => ({ things: best_of(book, things_in(awards)), rate: Number(rate) }))
    check_draw(book, 'ACTY146_AWARD_COST', row, row.cost, drawn)
  }
}

/** Draws with a row for each prize: what tells one pool from another, the column of the prizes, and what a draw takes. */
const POOLS: readonly { table: string; pool: string[]; prize: string; cost(row: Row): Omit<Thing, 'num'> }[] = [
  { table: 'ELFPICK', pool: ['act_id', 'type'], prize: 'award', cost: ({ type }) => draw_cost(Number(type)) },
  { table: 'ZNQAWARD', pool: ['act_id'], prize: 'awards', cost: () => coins(OZ_ITEM.znq_lq) },
  {
    table: 'BLOODAWARD',
    pool: ['act_id', 'pool_type'],
    prize: 'awards',
    cost: ({ pool_type }) => coins(pool_type ? 90_001 : 90_000),
  },
]

/** Spirits have no price, so a pool may seem to bring too little; but it is no fortune for who has all heroes and clothes. */
export function check_pools(book: Book): void {
  for (const { table, pool, prize, cost } of POOLS)
    for (const rows of book.groups(table, pool)) {
      const [first] = rows
      if (!first) continue
      const price = in_gold(book, { ...cost(first), num: 1 })
      const rates = rows.reduce((sum, { rate }) => sum + Number(rate), 0)
      const usual = rows.reduce((sum, row) => {
        const value = things_in(row[prize]).reduce((all, thing) => all + prize_in_gold(book, thing), 0)
        return sum + (Number(row.rate) * value) / rates
      }, 0)
      if (usual > FORTUNE * price)
        book.fault(table, first, `brings ${usual.toFixed(0)} gold's worth, and takes ${price}`)
    }
}

/** A tree whose lanterns are sold is worth so many times what all of them cost at most. */
const TREE = 3

/** Of the great prize she chooses one thing. */
export function check_trees(book: Book): void {
  for (const row of book.rows('LANTERNSHOWCOST').filter(({ buy }) => buy)) {
    const price = Number(row.limit_num) * things_in(row.buy).reduce((sum, thing) => sum + in_gold(book, thing), 0)
    const won = book
      .rows('LANTERNSHOWAWARD')
      .filter(({ type }) => type === row.type)
      .reduce((sum, { award }) => sum + Math.max(...things_in(award).map((thing) => in_gold(book, thing))), 0)
    if (won > TREE * price) book.fault('LANTERNSHOWCOST', row, `asks ${price} gold's worth for a tree of ${won}`)
  }
}

/** Plays that she may repeat as often as she pays: the column of their prizes, and what another one costs. */
const PLAYS = {
  PLAYGROUNDAWARD: ['award', { ...coins(OZ_ITEM.sticket), num: 1 }],
  XBSSLAWARD: ['award', { ...coins(OZ_ITEM.xbl), num: 1 }],
  HORSE_RACE_AWARD: ['award', zijin(RACE_PRICE)],
} as const

/** What she wins is no fortune: else she would live on playing. */
export function check_plays(book: Book): void {
  for (const [table, [prizes, cost]] of Object.entries(PLAYS))
    for (const row of book.rows(table)) {
      const won = things_in(row[prizes]).reduce((sum, thing) => sum + in_gold(book, thing), 0)
      const price = in_gold(book, cost)
      if (won > FORTUNE * price) book.fault(table, row, `brings ${won} gold's worth, and another try costs ${price}`)
    }
}

/** What a parade brings at best is no fortune: she may look at its prizes before she pays, as often as she likes. */
export function check_parade(book: Book): void {
  const walkers = book
    .rows('FRYHERO')
    .map((row) => ({
      resist: Number(row.resist),
      best: Math.max(...things_in(row.award).map((thing) => in_gold(book, thing))),
    }))
    .toSorted((one, other) => other.best - one.best)
    .slice(0, LEADERS + FOLLOWERS)
  const [flower] = FLOWERS
  const sold = book.rows('SHOP').find(({ item_id }) => item_id === flower)
  const each = sold ? in_gold(book, { type: Number(sold.p_type), id: 0, num: Number(sold.price) }) : 0
  const price = in_gold(book, { ...coins(INCENSE), num: 1 }) + each * flowers_for(walkers)
  const won = walkers.reduce((sum, { best }) => sum + best, 0)
  const [row] = book.rows('FRYHERO')
  if (row && won > FORTUNE * price) book.fault('FRYHERO', row, `and others bring ${won} gold's worth for ${price}`)
}

/** Tracks of a guild that take money. */
const FOR_MONEY = 1

/** Nobody buys things to get the guild's coins for less than gold brings them. */
export function check_donations(book: Book): void {
  const price_of = ({ cost, gain }: ReturnType<typeof donations_to>[number]): number => in_gold(book, cost) / gain
  const tracks = [FOR_MONEY, ...Object.keys(TRACK_ITEMS).map(Number)]
  const all = tracks.flatMap((track) => donations_to(track))
  const least = Math.min(...all.filter(({ cost }) => GOLD.includes(cost.type)).map(price_of))
  for (const donation of all) {
    const item = donation.cost.type === itemtype.ITEM && book.find('EQUIP', donation.cost.id)
    if (item && price_of(donation) < least) book.fault('EQUIP', item, `brings ${donation.gain} coins of the guild`)
  }
}

/** A fight in the guild's realm never gives back a key that it has taken: else nobody would run out of them. */
export function check_keys(book: Book): void {
  for (const stage of book.rows('GHSECRETSTAGE')) {
    const spoils = book.rows('GHSECRETAWARDDPS').filter(({ gonghui_secret_id }) => gonghui_secret_id === stage.id)
    const extras = book.rows('KFJJCCSJJ').filter(({ type }) => type === STARS_OF_HERO[Number(stage.id)])
    const given = new Set([
      ...spoils.flatMap(({ award }) => things_in(award)).map(({ id }) => id),
      ...extras.flatMap(({ extra_item }) => things_in(extra_item)).map(({ id }) => id),
      ...extras.map(({ point }) => Number(point)),
    ])
    for (const { id } of things_in(stage.cost_equip))
      if (given.has(id)) book.fault('GHSECRETSTAGE', stage, `takes ${id}, and gives it back`)
  }
}
