/*
 * Checks on small made-up input how the cards are dealt and which VIP levels count as steps.
 */
import { expect, test } from 'vitest'
import { with_tables } from '#core/tables/ApiTool'
import { deal, next_step, vip_steps } from './rules'

test('her own card has what she has won, and each other prize lies on one of the rest', () => {
  const cards = deal(6, 2, 4)
  expect([cards[2], cards.toSorted()]).toEqual([4, [1, 2, 3, 4, 5, 6]])
})

test('only VIP levels that allow more draws are steps', () => {
  // Levels 0 to 5 allow 3, 3, 3, 3, 5 and 5 draws, so only 0 and 4 are steps.
  const levels = [['vip_level', 'num'], ...[3, 3, 3, 3, 5, 5].map((num, level) => [level, num])]
  const steps = with_tables(
    () => levels,
    () => [vip_steps().map(({ vip_level }) => vip_level), next_step(1)?.vip_level, next_step(4)],
  )
  expect(steps).toEqual([[0, 4], 4, undefined])
})
