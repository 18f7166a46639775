/*
 * Checks how a choice fills up to its limit and frees room again.
 */
import { expect, test } from 'vitest'
import { BreakdownChoice } from './breakdown_choice'

const piece = (id: number, num: number, soul = 1) => ({ id, num, soul, type: 4 })

test('a choice stops at the most, a quick pick with its last piece', () => {
  const choice = new BreakdownChoice(500)
  expect(choice.set(piece(9, 495, 3), 495)).toBe(true)
  // Room is 500 - 495 = 5, so 5 of the 40 go in and piece 2 finds none.
  expect([choice.take([piece(3, 40, 15), piece(2, 40)]), choice.counts]).toEqual([5, { 3: 5, 9: 495 }])
  expect([choice.total, choice.souls]).toEqual([500, 495 * 3 + 5 * 15])
  // Its own 5 count as room: 500 - 500 + 5 = 5, so 6 is refused and 5 stay.
  expect([choice.set(piece(3, 40, 15), 6), choice.count(3)]).toEqual([false, 5])
  expect(choice.take([piece(2, 40)])).toBe(0)
})

test('what goes back to 0 leaves the choice and makes room', () => {
  const choice = new BreakdownChoice(10)
  choice.take([piece(1, 8), piece(2, 8)])
  expect(choice.counts).toEqual({ 1: 8, 2: 2 })
  choice.set(piece(1, 8), 0)
  expect([choice.take([piece(2, 8)]), choice.counts]).toEqual([6, { 2: 8 }])
})
