/*
 * Marks are read back by a second instance, so they must come from storage: step 0 empties beast
 * 1, beast 3 keeps both.
 */
import { expect, test } from 'vitest'
import { fresh_page } from '#core/testing'
import { Marks } from './Marks'

test('each beast has marks of its own, and those that she has seen do not come back', () => {
  fresh_page()
  const marks = new Marks()
  marks.add_geff(1, 2)
  marks.add_geff(3, 4)
  marks.add_geff(3, 5)
  marks.add_geff(1, 0)
  const later = new Marks()
  expect([1, 2, 3].map((beast) => later.get_geff(beast))).toEqual([[], [], [4, 5]])
})
