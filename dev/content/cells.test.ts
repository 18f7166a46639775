/*
 * Runs the content checks on tiny tables made up for each test and compares the faults that come
 * out. A helper writes the given tables as JSON into a temporary directory, builds a Book on it,
 * runs check_cells and returns the messages cut down to file name, row and text. The tests then
 * look at whole lists of faults, so an unexpected extra fault breaks them too, save for the one on
 * empty tables, which asks only that its fault is among them.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { expect, test } from 'vitest'
import { Book } from './Book'
import { check_cells } from './cells'

/** The faults of a content that has only these tables. */
function faults(tables: Record<string, (string | number)[][]>): string[] {
  // mkdtempSync adds random characters to the prefix, so calls of this helper don't share a
  // directory.
  const root = mkdtempSync(`${tmpdir()}/content-`)
  mkdirSync(`${root}/tables`)
  // The file name and the name inside the file both come from the key, and data starts with the
  // header row.
  for (const [name, data] of Object.entries(tables))
    writeFileSync(`${root}/tables/${name}.json`, JSON.stringify({ name, data }))
  // The directory must stay until check_cells is done, so the removal comes after it; the faults
  // are then read from memory.
  const book = new Book(root)
  check_cells(book)
  rmSync(root, { recursive: true })
  // "tables/" is 7 characters long, so the cut drops the random path and leaves a message such as
  // "SHOP11.json:3 …", which a test can compare.
  return book.faults.map((fault) => fault.slice(fault.indexOf('tables/') + 7))
}

/**
 * Items 5 and 6 exist. The cases below use 5 where a reference should hold and 7 where it should
 * fail.
 */
const EQUIP = [['id'], [5], [6]]

// Each case gives a title, a table, its header, one row and a part of the expected message. An
// empty last entry means that the row must pass without a fault.
test.each([
  ['good cells', 'DAILYPOINT', ['id', 'award'], [1, '4#5#2|1#0#300'], ''],
  ['an item that is missing', 'DAILYPOINT', ['id', 'award'], [1, '4#7#2'], 'no EQUIP 7'],
  ['any grown wings', 'GEM_MIX_CONFIG', ['id', 'craft'], [1, '26#0#1#240#30#7#7#70'], ''],
  ['a gem that is none', 'GEM_MIX_CONFIG', ['id', 'craft'], [1, '26#0#1'], 'no EQUIPGEM 0'],
  ['letters for a number', 'DAILYPOINT', ['id', 'award'], [1, '4#5#x'], 'is no award'],
  ['a ware that there is not', 'SHOP11', ['id', 'award_type', 'award_id'], [1, 4, 7], 'no EQUIP 7'],
  ['an unknown attribute', 'CCJJ', ['id', 'herotype2_skill'], [1, '99#5'], 'is no attribute'],
  ['a control without rounds', 'SCENE', ['id', 'effect'], [1, 'vertigo#control#2|0|0|0|0|0|0'], 'needs rounds'],
  ['a text where the game reckons', 'MEILIMAIN', ['id', 'min'], [1, 'x'], 'min: "x" is no number'],
  ['a number written as a text', 'MEILIMAIN', ['id', 'min'], [1, '2'], ''],
  ['a fault of an export', 'PINGJIA', ['id', 'keyword'], [1, 'NaN 级'], 'odd text'],
])('%s', (_, table, header, row, what) => {
  // These small tables lack other columns that the game reads, and such faults are reported at
  // json:1. The blank after the 1 keeps rows 10 to 19 from being dropped with them.
  const found = faults({ EQUIP, [table]: [header, row] }).filter((fault) => !fault.includes('json:1 '))
  // The first row under the header is reported as json:3. The expected text goes into a regular
  // expression, so signs with a meaning there would need escaping.
  expect(found).toEqual(what ? [expect.stringMatching(`${table}.json:3 .*${what}`)] : [])
})

// Here the faults at json:1 are the subject, so they are not filtered. The message comes from the
// Book and not from a check in cells.ts.
test('a column that the game reads must be there, but for one that it does without', () => {
  expect(
    faults({
      MEILIMAIN: [
        ['id', 'min'],
        [1, 0],
      ],
    }),
  ).toEqual(['MEILIMAIN.json:1 the column max is missing'])
})

// Only a header is given, so the table exists but has no rows. A LEVEL table that is absent
// altogether would not bring this message.
test('without a level nobody can play', () => {
  expect(faults({ LEVEL: [['id']] })).toContain('LEVEL.json:1 has no row')
})

test('rows must be different, and rise where the game looks for a level', () => {
  const data = [
    ['id', 'Sum'],
    [1, 10],
    [2, 10],
    [2, 20],
    [3, 0],
  ]
  // The repeated id comes first because check_rows runs before check_rising, although its row is
  // further down. The Sum of 20 after 10 is fine, and the 0 at the end passes because the last row
  // may have nothing.
  expect(faults({ LEVEL: data }).filter((fault) => !fault.includes('json:1 '))).toEqual([
    expect.stringContaining('LEVEL.json:5 2 is row'),
    expect.stringContaining('LEVEL.json:4 2 Sum: 10 after 10 does not rise'),
  ])
})

test('nothing is refused in a column that the game does not read', () => {
  const data = [
    ['id', 'MonsterLevel', 'remark'],
    [1, 9, 'NaN'],
    [2, 8, ''],
    [3, 'low', ''],
  ]
  // The ids differ, so the rows are no twins. The falling 9 to 8, the word "low" and the text
  // "NaN" would each be a candidate for a fault in a column that is read.
  expect(faults({ STAGE: data }).filter((fault) => !fault.includes('json:1 '))).toEqual([])
})
