/*
 * Runs check_pictures on small books of one or two tables and compares the texts of its faults, in
 * order. The books hold only rows and a fault that collects texts, while the drawings come from
 * the real artwork.
 */
import { expect, test } from 'vitest'
import type { Row } from './Book'
import { check_pictures } from './pictures'

test.each<[string, Record<string, Row[]>, string[]]>([
  ['two things', { EQUIP: [{ id: 1001 }, { id: 1002 }] }, []],
  [
    'an id that two tables share',
    { EQUIP: [{ id: 1001 }], EQUIPINLAY: [{ id: 1001 }] },
    ['has the same picture as EQUIP 1001'],
  ],
  ['a robe twice', { CLOTH: [{ id: 4001 }, { id: 4001 }] }, ['has the same picture as CLOTH 4001']],
  ['a form that there is not', { EQUIP: [{ id: 1001, form: 'clam' }] }, ['nobody has drawn "clam"']],
])(
  '%s',
  async (_, tables, expected) => {
    const faults: string[] = []
    await check_pictures({
      rows: (table) => tables[table] ?? [],
      fault: (_table, _row, text) => void faults.push(text),
    })
    expect(faults).toEqual(expected)
  },
  30_000,
)
