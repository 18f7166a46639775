/*
 * Checks the list helpers against small literal records in which `id` is unique while `kind` and
 * `lv` repeat. Removal, replacement and sorting change the array they are given, so `rows` builds
 * a new one at each call.
 */
import { expect, test } from 'vitest'
import { lists } from './lists'

const rows = () => [
  { id: 5, kind: 'a', lv: 1 },
  { id: 7, kind: 'b', lv: 3 },
  { id: 9, kind: 'a', lv: 3 },
]

test('ids are found as numbers and as text, in lists and in maps', () => {
  expect(lists.search_list(rows(), { id: '7' })?.kind).toBe('b')
  expect(lists.search_list({ 5: { id: 5 }, 7: { id: 7 } }, { id: 7 })).toEqual({ id: 7 })
  expect(lists.search_list(undefined, { id: 7 })).toBeUndefined()
  // An absent field does not match the text "undefined": values are compared as text only when
  // neither is null or undefined.
  expect(lists.search_list([{ id: undefined }], { id: 'undefined' })).toBeUndefined()
})

test('search by one field: place, every match, taken out, replaced', () => {
  const list = rows()
  expect(lists.search_list_by_id(list, 'id', '9', 'index')).toBe(2)
  expect(lists.search_list_by_id(list, 'id', 1, 'index')).toBe(-1)
  expect(lists.search_list_by_id(list, 'kind', 'a', 'all')).toHaveLength(2)
  expect(lists.search_list_by_id(list, 'id', 5, -1)?.id).toBe(5)
  // The line before took this entry out, so the same search now finds nothing.
  expect(lists.search_list_by_id(list, 'id', 5)).toBeNull()
  // With 5 gone, 9 stands at place 1, and the new row takes that place.
  lists.search_list_by_id(list, 'id', 9, { id: 10, kind: 'c', lv: 1 })
  expect(list.map((row) => row.id)).toEqual([7, 10])
  const map: Record<string, { id: number }> = { x: { id: 5 } }
  lists.search_list_by_id(map, 'id', 5, -1)
  expect(map).toEqual({})
})

test('lists are sorted by several fields, each falling, and grouped', () => {
  // `id` decides only between the two rows with `lv` 3.
  expect(lists.hjsort(rows(), ['lv', 'id']).map((row) => row.id)).toEqual([9, 7, 5])
  expect(Object.keys(lists.arr2objarr(rows(), 'kind'))).toEqual(['a', 'b'])
  expect(lists.obj2arr({ b: { n: 2 }, a: { n: 1 } }, { sort_k: 'n' })).toEqual([{ n: 1 }, { n: 2 }])
})

test('broken JSON is an empty record', () => {
  expect([lists.get_json('{"a":1}'), lists.get_json('{"a"'), lists.get_json('3'), lists.get_json(null)]).toEqual([
    { a: 1 },
    {},
    {},
    {},
  ])
})

test('random elements are different ones', () => {
  expect(new Set(lists.getRandomElements([1, 2, 3, 4], 3)).size).toBe(3)
  expect(lists.getRandomElements([1, 2], 5)).toHaveLength(2)
})
