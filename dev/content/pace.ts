/** What the days bring, and what each line of growth takes first of it. */
import type { Book, Row } from './Book'
import { coins, GOLD, in_gold, type Thing, things_in } from './worth'

/** What a usual player has in a day, in gold. */
const INCOME = 300

/** What opens each of a kind: without it she cannot begin to raise them. */
const OPENINGS = {
  BAOJU: 'unlock_cost',
  BARRIERADVANCEE: 'cost',
  CATMAIN: 'craft',
  DANQING: 'unlock_cost',
  ELFWEAPONMAIN: 'unlock_cost',
  GUARD: 'unlock_cost',
  GUARDIAN_HUANHUA: 'unlock_cost',
  HEROARTIFACTMAIN: 'unlock_cost',
  HJMAIN: 'equip_cost',
  HUASHENFZ: 'craft',
  LDSQ: 'unlock',
  MOUNTMAIN: 'unlock_cost',
  SPACESHENGYU: 'unlock',
  SPACEWEAPON: 'equip_cost',
  SPACEWEAPONHALLOWS: 'unlock_cost',
  UNREALBEAST: 'unlock_cost',
  UNREALHERO: 'unlock_cost',
  URGENTMAIN: 'unlock_cost',
  WAR_LAYOUT_COST: 'craft_cost',
  ZDSPACESHENGYU: 'unlock',
  ZHANFAMAIN: 'unlock_cost',
} as const

/** On the day when a kind comes she can have the first of it. */
export function check_openings(book: Book): void {
  for (const [table, column] of Object.entries(OPENINGS)) {
    const prices = book
      .rows(table)
      .map((row) => ({ row, price: things_in(row[column]).reduce((sum, thing) => sum + in_gold(book, thing), 0) }))
      .filter(({ price }) => price)
      .toSorted((one, other) => one.price - other.price)
    const [first] = prices
    if (first && first.price > INCOME)
      book.fault(
        table,
        first.row,
        `is the cheapest of its kind, and takes ${first.price} gold's worth to begin: ${INCOME} at most`,
      )
  }
}

/** How far something has grown, as the tables of its steps call it. */
const STEPS = ['stage', 'level', 'lv', 'star']
/** The first step takes so many days' income at most. */
const FIRST_STEP = 5

/** Costs of a row, also those that stand as an item and a number. Sums of all steps so far are none. */
const step_cost = (row: Row): Thing[] => [
  ...Object.keys(row)
    .filter((column) => /cost$|upgrade$/.test(column))
    .flatMap((column) => things_in(row[column])),
  ...(row.equip_id ? [{ ...coins(row.equip_id), num: Number(row.equip_cost ?? row.cost) || 0 }] : []),
]

/** Whoever has something can begin to raise it within days. Some tables begin with what she has at first, which costs nothing. */
export function check_first_steps(book: Book): void {
  for (const table of book.names) {
    const columns = book.columns(table)
    const place = columns.findIndex((column) => STEPS.includes(column))
    if (place < 0 || table in OPENINGS) continue
    for (const rows of book.groups(table, columns.slice(0, place))) {
      const first = rows.slice(0, 2).find((row) => step_cost(row).length)
      const price = first ? step_cost(first).reduce((sum, thing) => sum + in_gold(book, thing), 0) : 0
      const most = FIRST_STEP * INCOME
      if (price > most) book.fault(table, first, `is a first step that takes ${price} gold's worth: ${most} at most`)
    }
  }
}

/** What a day brings at most, with all things that she can't sell. */
const WHOLE_INCOME = 7 * INCOME

/** Where a usual player has her income from: the columns of an award, and over how many days all rows come. */
const INCOMES: Readonly<Record<string, readonly [columns: string, days: number]>> = {
  DAILYACTIVITY: ['reward', 1],
  DAILYPOINT: ['award', 1],
  DAILYSIGN: ['type item_id num', 28],
  WEEKLYACT: ['reward', 42],
  JJCRANKAWARD: ['award', 10],
  JJCCHALLENGE: ['award', 60],
}

/** A day brings what prices are reckoned with, and not many times as much. */
export function check_income(book: Book): void {
  const all = Object.entries(INCOMES).flatMap(([table, [columns, days]]) =>
    book.rows(table).flatMap((row) => {
      const award = columns.split(' ').map((column) => row[column])
      return things_in(award.join('#')).map((thing) => ({ table, row, thing, gold: in_gold(book, thing) / days }))
    }),
  )
  const money = all.filter(({ thing }) => GOLD.includes(thing.type))
  const limits = [
    { what: 'gold', found: money, most: INCOME },
    { what: 'things and gold', found: all, most: WHOLE_INCOME },
  ]
  for (const { what, found, most } of limits) {
    const sum = found.reduce((total, { gold }) => total + gold, 0)
    const [best] = found.toSorted((one, other) => other.gold - one.gold)
    if (best && sum > most)
      book.fault(best.table, best.row, `brings most of a day's ${what}, worth ${sum.toFixed(0)}: ${most} at most`)
  }
}
