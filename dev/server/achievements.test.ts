import { expect, test } from 'vitest'
import { next_feats } from './achievements'
import { casket, new_treasures, remove } from './gems'
import { World } from './World'
import './handler_files'

test('a treasure that she has won counts for its achievement also when it is gone', () => {
  const world = new World()
  const account = world.account('new1')
  const player = world.create(account, 1, '知微')
  const won = () => next_feats(player).find(({ type }) => type === 73)?.now
  expect(won()).toBe(0)
  const stack = new_treasures(player, 50_104, 2)
  expect(won()).toBe(1)
  remove({ world, account, player, now: 0, say() {}, add() {} }, stack, 2)
  expect([won(), casket(player).treasures]).toEqual([1, []])
})
