/*
 * Checks the cells of a Book against the lists in columns.ts and leaves every fault in that Book.
 * The lists are plain text: small parsers turn each line into table, columns and signs, and the
 * checks walk the Book with them, cell by cell or group by group. A check reports through
 * book.fault, or through the say callback that book.each hands over with a cell. Nothing is
 * returned, so a caller reads book.faults after check_cells has run. The checks don't stop at a
 * fault, and one bad cell can be reported by more than one of them.
 */
import type { Book, Cell, Row } from './Book'
import { AWARDS, GRAMMARS, KEYS, REFERENCES, RISING, SEGMENTS } from './columns'
import { award, type Separators } from './grammar'

/**
 * Trimming the whole text first removes the line breaks beside the backticks, which would
 * otherwise become empty lines with an empty table name. An empty text still gives one empty line.
 */
const lines = (text: string): string[] =>
  text
    .trim()
    .split('\n')
    .map((line) => line.trim())

/**
 * Most of these match inside a longer text too, so "NaN 级" is odd, while None counts only as a
 * whole word. The last two alternatives catch white space at either end. Without a g flag, test()
 * keeps no position between calls, so the one expression can serve all cells.
 */
const ODD = /undefined|NaN|null|\bNone\b|%[A-Z]+%|^\s|\s$/

/** No row twice, no text that a faulty export left behind. */
function check_rows(book: Book): void {
  for (const table of book.names) {
    const columns = book.columns(table)
    // A table without an entry in KEYS is told apart by its first column. An entry with no
    // columns, such as AVG, gives an empty list, which turns the search for twins off for that
    // table.
    const keys = KEYS.get(table) ?? columns.slice(0, 1)
    // If a key column is absent, the rest of the key could make different rows look the same, so
    // the table is skipped. Only the second row of a group is reported: three equal rows give one
    // fault, not two.
    if (keys.length && keys.every((key) => columns.includes(key)))
      for (const [row, twin] of book.groups(table, keys))
        if (twin) book.fault(table, twin, `is row "${Object.values(row ?? {})[0]}" again`)
    // Twins are sought with the key columns whether or not the game reads them, but odd text
    // matters only in columns that it does read.
    for (const column of columns.filter((each) => book.is_read(table, each)))
      book.each(table, column, (value, say) => {
        // Numbers are passed over, as they can't hold any of these leftovers.
        if (typeof value === 'string' && ODD.test(value)) say(`odd text "${value}"`)
      })
  }
}

/** Without a row in each of these nobody can play, whatever an owner leaves out. */
const NEEDED = ['LEVEL', 'VIP', 'HERO', 'EQUIP', 'STAGE', 'OPEN']

/**
 * Asks book.has first, so an absent table is passed over here; check.ts reports missing tables
 * separately. The undefined row stands for a fault of the table as a whole, which the tests see at
 * json:1.
 */
function check_needed(book: Book): void {
  for (const table of NEEDED)
    if (book.has(table) && !book.rows(table).length) book.fault(table, undefined, 'has no row')
}

/** The columns that the game reads are there, and hold numbers where it reckons with them. */
function check_forms(book: Book): void {
  // Goes by the columns that the game reads, not by those that the table happens to have.
  for (const table of book.names)
    for (const column of book.read_columns(table))
      book.each(table, column, (value, say) => {
        // A form with a quote or a "#" in it marks a column whose cells may be text, and those are
        // left alone. In the others "2" passes, since Number makes 2 of it, and so does an empty
        // text, which becomes 0; "x" becomes NaN and is refused.
        const is_number = !/['#]/.test(book.form(table, column))
        if (is_number && Number.isNaN(Number(value))) say(`"${value}" is no number`)
      })
}

/** Columns that name rows of another table. */
export const references = () =>
  lines(REFERENCES).map((line) => {
    // "HERO fyin | > SOUL" gives table HERO, column fyin, separator "|" and target SOUL without a
    // key. "SKILLNEW id > SKILLNEWGROUP.skill_id" has no separator but the key skill_id, so the id
    // is looked for in that column.
    const [left = '', right = ''] = line.split(' > ')
    const [table = '', column = '', separator] = left.split(' ')
    const [target = '', key] = right.split('.')
    return { table, column, separator, target, key }
  })

/**
 * Looks up each id that a cell names with book.find, which gets the key column only where the line
 * in REFERENCES names one.
 */
function check_references(book: Book): void {
  for (const { table, column, separator, target, key } of references()) {
    // A missing target gives one fault for the column instead of one for each filled cell.
    if (book.has(table) && !book.has(target)) book.fault(table, undefined, `${column}: the table ${target} is missing`)
    else
      book.each(table, column, (value, say) => {
        // With the separator "|", a cell "3|0|7" looks up 3 and 7. Empty parts and 0 mean that
        // nothing is named; 0 is tested as text as well, because a split cell yields "0", which
        // counts as true.
        for (const id of separator ? String(value).split(separator) : [value])
          if (id && id !== '0' && !book.find(target, id, key)) say(`${target} has no ${id}`)
      })
  }
}

/**
 * A sign that starts with "[" is a character class, so "[:*]" splits at either sign. Others must
 * stay plain strings: as an expression, "|" would match the empty text and split a cell into
 * single characters. Without both signs the result is undefined, and award is called without
 * separators of the column's own.
 */
function separators(list?: string, field?: string): Separators | undefined {
  const one_of = (signs: string) => (signs.startsWith('[') ? new RegExp(signs) : signs)
  return list && field ? { list: one_of(list), field: one_of(field) } : undefined
}

/** Columns that hold awards or costs. */
export const award_columns = () =>
  lines(AWARDS).flatMap((line) => {
    // For "DAILYACTIVITY reward maxlevel_reward list | field [:*]" the first group holds the table
    // and its two columns, the second "|" and the third "[:*]". The first group is lazy so that it
    // leaves the tail to the optional part, and the "$" makes it run to the end of the line where
    // there is no tail.
    const [, cells = '', list, field] = /^(.*?)(?: list (\S+) field (\S+))?$/.exec(line) ?? []
    const [table = '', ...columns] = cells.split(' ')
    return columns.map((column) => ({ table, column, signs: separators(list, field) }))
  })

/** An award may have columns of its own. */
function check_split_awards(book: Book): void {
  // No list names these tables: a column called award_id is enough to have its rows checked.
  for (const table of book.names)
    book.each(table, 'award_id', (id, say, { award_type, award_num, num = 1 }) => {
      // The separate cells are joined to the usual form so that award can judge them. Type 4 with
      // id 7 and no amount becomes "4#7#1". award_num goes before num, even when it is 0, and a
      // row without a type is skipped.
      if (award_type) award(book, `${award_type}#${id}#${award_num ?? num}`, say)
    })
}

/**
 * Sends award columns to award, which also gets the Book and can thus look up rows, and the other
 * columns to their grammar, which gets only the text and the way to report.
 */
function check_grammars(book: Book): void {
  for (const { table, column, signs } of award_columns())
    book.each(table, column, (value, say) => award(book, value, say, signs))
  // Each grammar has its own text with a table and one or more columns to a line.
  for (const [grammar, text] of GRAMMARS)
    for (const line of lines(text)) {
      const [table = '', ...columns] = line.split(' ')
      for (const column of columns)
        book.each(table, column, (value, say) => {
          // A cell may hold several entries joined by "@", and each is judged by itself. A part
          // that is just "0" stands for nothing and is left out.
          for (const part of String(value).split('@')) if (part !== '0') grammar(part, say)
        })
    }
}

/** The columns of such a list rise. The last row may have nothing: no level follows it. */
export function check_rising(book: Book, list: string): void {
  // "YUHUAYUAN type : exp+" gives the table, the grouping column type and the rising column exp.
  // Several grouping columns would be joined by commas, since a blank ends them.
  for (const line of lines(list)) {
    const [left = '', right = ''] = line.split(' : ')
    const [table = '', groups = ''] = left.split(' ')
    // The filter matters where no group is named: splitting an empty text gives one empty name,
    // which would be taken for a column. With an empty list the rows are compared as one run
    // through the table.
    for (const rows of book.groups(table, groups.split(',').filter(Boolean)))
      for (const name of right.split(' ')) {
        // The "+" belongs to the list and not to the column, so it is cut off for reading the
        // cell; the full name is still asked for it below.
        const column = name.replace('+', '')
        rows.forEach((row, i) => {
          // The first row has nothing before it, which gives NaN here, and the test on i keeps it
          // from being judged. Text that is no number also becomes NaN; its comparisons are false,
          // so it brings no fault here and is left to check_forms.
          const before = Number(rows[i - 1]?.[column])
          const now = Number(row[column])
          const is_last = i === rows.length - 1
          // With "Sum+", 10 after 10 is refused; without the "+" it would pass and only a smaller
          // number would be a fault. A 0 after 20 is accepted in the last row alone, since further
          // up it would break the search for a level.
          if (i && (now || !is_last) && (now < before || (now === before && name.endsWith('+'))))
            book.fault(table, row, `${column}: ${now} after ${before} does not rise`)
        })
      }
  }
}

/** The amounts of a cell by what they are amounts of: `1#500|2#10` is 500 of "1" and 10 of "2". */
function amounts(value: Cell | undefined): Record<string, number> {
  // A plain number has no kind, so it is filed under the empty key, and two such cells can be
  // compared like lists with kinds.
  if (typeof value === 'number') return { '': value }
  const entries = String(value ?? '')
    .split('|')
    .filter(Boolean)
  return Object.fromEntries(
    entries.map((entry) => {
      // The amount stands behind the last "#", and everything before it is the kind: "4#5#2" is 2
      // of "4#5".
      const cut = entry.lastIndexOf('#')
      return [entry.slice(0, cut), Number(entry.slice(cut + 1))]
    }),
  )
}

/**
 * Compares each row with the one before it in its group, so the rows must stand in the order of
 * their levels.
 */
function check_sums(book: Book): void {
  // The step of a row is paid once for every level up to the next row. With a cost of 1#500 and a
  // cost_sum of 1#1000 at level 3, a row at level 5 must have the cost_sum 1#2000, which is 1000 +
  // 500 * 2.
  const is_sum = (before: Row, row: Row, column: string, levels: number): boolean => {
    const sum = amounts(before[`${column}_sum`])
    const step = amounts(before[column])
    // A kind that the earlier sum or step doesn't have counts as 0 there, so a new kind can join
    // on the way. The margin of 0.01 takes in the rounding of decimal fractions. An amount that is
    // no number fails the comparison and is reported.
    return Object.entries(amounts(row[`${column}_sum`])).every(
      ([key, now]) => Math.abs((sum[key] ?? 0) + (step[key] ?? 0) * levels - now) <= 0.01,
    )
  }
  // "GUARD_COLOR type : lv : exp att" compares exp_sum and att_sum by the column lv within each
  // type. The level column is named because it differs between tables.
  for (const line of lines(SEGMENTS)) {
    const [left = '', level = '', columns = ''] = line.split(' : ')
    const [table = '', group] = left.split(' ')
    // Without a grouping column the whole table is one run of levels.
    for (const rows of book.groups(table, group ? [group] : []))
      rows.forEach((row, i) => {
        // The first row of a group has no row before it, so it gets an empty list of columns and
        // its own sum is taken as the start. The factor is the difference of the two levels, so a
        // table may leave levels out.
        const before = rows[i - 1]
        for (const column of before ? columns.split(' ') : [])
          if (before && !is_sum(before, row, column, Number(row[level]) - Number(before[level])))
            book.fault(table, row, `${column}_sum is not the sum of the levels before`)
      })
  }
}

/** Everything that one list of columns can say about a table. */
export function check_cells(book: Book): void {
  // The order of these calls is the order in which the faults are listed, and a test relies on it.
  // The checks hand nothing to each other; what they share is the Book.
  check_needed(book)
  check_rows(book)
  check_forms(book)
  check_references(book)
  check_split_awards(book)
  check_grammars(book)
  // The list is an argument here, unlike in the other checks, so that check_rising can be used on
  // another list of the same form.
  check_rising(book, RISING)
  check_sums(book)
}
