import { expect, test } from 'vitest'
import { fate_day } from './draws'

const DAY = 86_400

test.each([
  [0, 1],
  [DAY - 1, 1],
  [DAY + 1, 2],
  [7 * DAY - 1, 7],
  [7 * DAY + 1, 1],
])('%i seconds into the fate cycle it is day %i', (seconds, day) => {
  expect(fate_day(1000, 1000 + seconds)).toBe(day)
})
