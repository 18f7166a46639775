/** What money and gold buy keeps its word: packs are worth their price, and a fund pays back what it promises. */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import type { Book, Cell, Row } from './Book'
import { GOLD, in_gold, type Thing, things_in } from './worth'

/** What the shop gives for a yuan. */
const GOLD_OF_YUAN = 10
/** Packs that are paid with money, and not with a currency. */
const MONEY = 1
/** A pack for money is worth at most so many times its price. */
const MOST = 5
/** One for gold or zijin, so many times. */
const MOST_FOR_GOLD = 3
/** A pack that is priced in gold costs these parts of what it holds. */
const PARTS = { least: 0.7, most: 1 }
/** How many times its price the fund of a series pays back. */
const SERIES_REBATE = 10
/** What has a price in gold, if only by way of silver. */
const PRICED: readonly itemtype[] = [itemtype.ITEM, itemtype.YINBI, ...GOLD]

/** In gold. Clothes, furniture and the like have no price: they are what a pack is bought for. */
function value_of(book: Book, thing: Thing): number {
  if (thing.type === itemtype.XGB) return GOLD_OF_YUAN * thing.num
  return PRICED.includes(thing.type) ? in_gold(book, thing) : Infinity
}

/** The last number of a price is what she pays. */
const paid = (pack: Row | undefined): number =>
  Number(
    String(pack?.price ?? 0)
      .split('|')
      .at(-1),
  )

const price_in_gold = (pack: Row | undefined): number => GOLD_OF_YUAN * paid(pack)

/** The lists of a pack, and of each of its days: she chooses one thing from every list. */
const LISTS = ['award_pool1', 'award_pool2', 'award_pool3', 'award_pool4']

/** What a pack brings to her who always chooses the best. */
function worth_of_pack(book: Book, pack: Row): number {
  const event = book.find('ACTY146_LIBAO', pack.id)
  const days = book.rows('NEWYEAR2024LIBAO').filter(({ libao_id }) => libao_id === pack.id)
  const fixed = things_in(pack.awards || event?.normal_award).map((thing) => value_of(book, thing))
  const chosen = [event, ...days].flatMap((row) =>
    LISTS.map((list) => Math.max(0, ...things_in(row?.[list]).map((thing) => value_of(book, thing)))),
  )
  return [...fixed, ...chosen].reduce((sum, value) => sum + value, 0)
}

const gold_in = (rows: readonly Row[], column: string): number =>
  rows
    .flatMap((row) => things_in(row[column]))
    .reduce((sum, { type, num }) => sum + (type === itemtype.YBAO ? num : 0), 0)

function check_packs(book: Book): void {
  for (const pack of book.rows('LIBAO')) {
    const things = things_in(pack.awards)
    const total = things.reduce((sum, thing) => sum + value_of(book, thing), 0)
    if (things.some(({ type, id }) => type === itemtype.ITEM && id === OZ_ITEM.xgb))
      book.fault('LIBAO', pack, 'gives coins as a thing, which nobody takes')
    if (things.length && pack.price_type === MONEY && total < price_in_gold(pack))
      book.fault('LIBAO', pack, `is worth ${total} gold, and its price buys ${price_in_gold(pack)}`)
    const most = MOST * price_in_gold(pack)
    const brings = worth_of_pack(book, pack)
    if (pack.price_type === MONEY && most && Number.isFinite(brings) && brings > most)
      book.fault('LIBAO', pack, `is worth ${brings} gold, more than ${MOST} times its price`)
  }
}

/** How a pack in the bag gives its rows: all, the one that she chooses, or one by chance. */
const SHARES: Partial<Record<string, (row: Row, rows: readonly Row[]) => number>> = {
  1: () => 1,
  2: (_, rows) => 1 / rows.length,
  3: ({ seed }, rows) => Number(seed) / rows.reduce((sum, row) => sum + Number(row.seed), 0),
}

/** Undefined where something in it has no price: that is what the pack is for. */
function content_of(book: Book, rows: readonly Row[]): number | undefined {
  let total = 0
  for (const row of rows) {
    const thing = { type: Number(row.a_type), id: Number(row.a_id), num: Number(row.num) }
    const gold = value_of(book, thing)
    const share = SHARES[String(row.type)]?.(row, rows)
    if (!share || !gold || !Number.isFinite(gold)) return undefined
    total += share * gold
  }
  return total
}

function check_packs_for_gold(book: Book): void {
  for (const rows of book.groups('ITEMAWARDS', ['item'])) {
    const pack = book.find('EQUIP', rows[0]?.item)
    const content = content_of(book, rows)
    const price = Number(pack?.Buyprice2)
    if (price && content && (price < PARTS.least * content || price > PARTS.most * content))
      book.fault('EQUIP', pack, `costs ${price} gold and holds things for ${Math.round(content)}`)
  }
}

/** Packs of every day, for gold, zijin or coupons: who buys them all must not live on them. */
function check_daily_packs(book: Book): void {
  for (const pack of book.rows('LIBAO').filter(({ price_type }) => price_type !== MONEY)) {
    const total = worth_of_pack(book, pack)
    const coupons = things_in(pack.equip).reduce((sum, thing) => sum + value_of(book, thing), 0)
    const price = paid(pack)
    if (price && total > MOST_FOR_GOLD * price)
      book.fault('LIBAO', pack, `is worth ${total} gold, more than ${MOST_FOR_GOLD} times its price`)
    if (coupons && coupons < price) book.fault('LIBAO', pack, `costs ${price}, and ${coupons} gold's worth of coupons`)
  }
}

function check_funds(book: Book): void {
  const pack_of = (name: Cell | undefined) => book.find('LIBAO', name, 'name') ?? book.find('LIBAO', name)
  const sold_as = ({ type, order, limit_libao_name }: Row): Cell | undefined =>
    limit_libao_name ?? book.rows('FUNDPAY').find((row) => row.type === type && row.order === order)?.id
  const check = (table: string, steps: readonly Row[], paid: string, pack: Cell | undefined, rebate: number): void => {
    const gold = gold_in(steps, paid)
    const promised = rebate * price_in_gold(pack_of(pack))
    if (gold < promised) book.fault(table, steps[0], `pays back ${gold} gold, and ${promised} are promised`)
  }
  for (const table of ['ACTFUND', 'SSFUND', 'BLOODFUND'])
    for (const steps of book.groups(table, ['act_id', 'type', 'order'])) {
      const [first] = steps
      if (first) check(table, steps, 'advance_award', sold_as(first), Number(first.rebate))
    }
  const series = book.rows('LABOURAWARD').filter(({ limit_libao }) => limit_libao)
  for (const pack of new Set(series.map(({ limit_libao }) => limit_libao)))
    check(
      'LABOURAWARD',
      series.filter(({ limit_libao }) => limit_libao === pack),
      'award',
      pack,
      SERIES_REBATE,
    )
}

export function check_purchases(book: Book): void {
  check_packs(book)
  check_daily_packs(book)
  check_packs_for_gold(book)
  check_funds(book)
}
