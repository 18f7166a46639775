/*
 * Checks how awakening stars become supports, using a small table of its own.
 */
import { expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { support_count } from './support'

// Star 9 has no row and adds 0. In type 2 a hero's forms are summed first: 1 + 1 gives 20, plus
// 10.
test.for([
  [{}, 1, 0],
  [{ 101: 1, 102: 3, 103: 9 }, 1, 5],
  [{ 101: { 7: 1, 8: 3 } }, 1, 5],
  [{ 101: { 7: 1, 8: 1 }, 102: 1 }, 2, 30],
] as const)('the awakenings %j support a season of type %i %i times', ([awakenings, type, count]) => {
  const data = [
    ['type', 'star', 'num'],
    [1, 1, 1],
    [1, 3, 4],
    [2, 1, 10],
    [2, 2, 20],
  ]
  ApiTool.add_json(JSON.stringify({ data }), 'KFJJCCSJJ')
  expect(support_count(awakenings, type)).toBe(count)
})
