import { expect, test } from 'vitest'
import { fight } from '../testing/fight'

test('two who cannot hurt each other end at the round limit', () => {
  const harmless = { AD: 0 }
  const b = fight([harmless], [harmless])
  expect([b.round_num, b.fight_result, b.at]).toEqual([15, -1, 'over'])
})

test('the stronger side wins, whichever it is', () => {
  const strong = { AD: 1000 }
  expect(fight([strong], [{}]).fight_result).toBe(1)
  expect(fight([{}], [strong]).fight_result).toBe(2)
})
