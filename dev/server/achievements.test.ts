/*
 * Wins two copies of one treasure, which count once as a single stack, then removes both: the
 * achievement stays at 1 though the casket is empty.
 */
import { expect, test } from 'vitest'
import { next_feats } from './achievements'
import { casket, new_treasures, remove } from './gems'
import { newcomer } from './newcomer'
import './handler_files'

test('a treasure that she has won counts for its achievement also when it is gone', () => {
  const visit = newcomer('new1')
  const { player } = visit
  const won = () => next_feats(player).find(({ type }) => type === 73)?.now
  expect(won()).toBe(0)
  const stack = new_treasures(player, 50_104, 2)
  expect(won()).toBe(1)
  remove(visit, stack, 2)
  expect([won(), casket(player).treasures]).toEqual([1, []])
})
