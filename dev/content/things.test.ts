/*
 * Feeds made-up rows to `thing_looks` and checks the looks by name, for fragments and for long
 * runs of equal names. The last test holds nouns, forms and dyes against each other, since
 * distinct looks rest on them.
 */
import { expect, test } from 'vitest'
import { EMBLEMS } from '../../content/art/paper'
import { DYES, UNDYED } from '../../content/art/things/dyes'
import { FORMS, item } from '../../content/art/things/item'
import { wishes } from '../../content/art/wishes'
import type { Row } from './Book'
import { NOUNS } from './nouns'
import { thing_looks } from './things'

const looks = (items: Row[]) =>
  Object.entries(thing_looks((table) => (table === 'EQUIP' ? items : []))).map(([, look]) => wishes(look))

// A row's own form beats its name, but in the last case the owner's number replaces even that.
test.each<[Row, object]>([
  [{ name: '名士罗盘' }, { form: 'compass' }],
  [{ name: '先帝剪刀' }, { form: 'scissors' }],
  [{ name: '紫电剑谱' }, { form: 'book', dye: 'purple', sign: 'sword' }],
  [{ name: '《热茶泼法》' }, { form: 'book' }],
  [{ name: '同舟桨碎片' }, { form: 'oar', piece: true }],
  [{ name: '无名之物' }, { form: 'pouch' }],
  [{ name: '红蜡战盒', form: 'candle' }, { form: 'candle' }],
  [
    { name: '石敢之魂', form: 'pearl', Category: 4, FragID: 104 },
    { head: '104', piece: true },
  ],
])('%o looks like %o', (row, look) => {
  expect(looks([{ id: 1, ...row }])[0]).toMatchObject(look)
})

test('a fragment is its whole, marked as a piece, also where it stands before it', () => {
  // Row 1 gets its look only after row 2 has one, so it comes second here.
  const [whole, fragment] = looks([
    { id: 1, name: '长剑碎片', FragID: 2 },
    { id: 2, name: '长剑' },
  ])
  expect(fragment).toEqual({ ...whole, piece: true, like: 'item2' })
})

test.each(['月币', '剑', '剑碎片'])('a hundred rows called %s all differ, and later ones change no earlier', (name) => {
  const rows = Array.from({ length: 100 }, (_, id) => ({ id, name }))
  const all = looks(rows)
  // under one id, so that chance tells none apart
  expect(new Set(all.map((look) => item('', look))).size).toBe(rows.length)
  // Each call starts with new shelves, so the shorter run repeats the same choices.
  expect(looks(rows.slice(0, 20))).toEqual(all.slice(0, 20))
})

test('every noun has its form, and a form that is told apart by its dye shows it', () => {
  expect(Object.keys(NOUNS).filter((form) => !FORMS[form])).toEqual([])
  // With one emblem throughout, only the dye can change the drawing. `take` counts two dyes as two
  // looks unless the form is in `UNDYED`.
  const shows = (form: string) =>
    new Set(Object.values(DYES).map(([main]) => FORMS[form]?.(main, main, EMBLEMS.plum))).size > 1
  expect(Object.keys(FORMS).filter((form) => !UNDYED.has(form) && !shows(form))).toEqual([])
})
