/*
 * Checks the dealing, the scoring and the award table of the game of pairs.
 */
import { beforeAll, expect, test } from 'vitest'
import { generator } from '#core/chance'
import { load_tables } from '#dev/server/playing'
import { deal, Pairs, park_award } from './cards'

beforeAll(load_tables)

// The cards are sorted because their order is shuffled; only the number of each matters.
test('each picture lies there twice', () => {
  expect(deal(generator(5)).toSorted((a, b) => a - b)).toEqual([1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 8])
})

// The first pair brings 53 with its treasure of 3, the second 65; after the miss a pair brings 50
// again, which makes 168.
test('pairs in a row bring more, a miss begins anew, and each new game does so too', () => {
  const game = new Pairs()
  expect([game.pair(3), game.pair()].map(({ treasure, clear, combo }) => treasure + clear + combo)).toEqual([53, 65])
  game.miss()
  game.pair()
  expect([game.score, game.combo, game.longest, new Pairs().score]).toEqual([168, 1, 2, 0])
})

test('every score has its award', () => {
  expect([0, 100, 101, 5000].map((score) => park_award(score) !== '')).toEqual([true, true, true, true])
})
