/*
 * Asks for a new player's energy at ever later moments; the first asking, at 1000, starts the
 * clock, so that 1359 still finds the 10 set by hand and 1360, six minutes on, finds 11.
 */
import { expect, test } from 'vitest'
import { OZ_ITEM } from '#core/names/named-items'
import { energy_of } from './energies'
import { bag } from './handlers/bag'
import { World } from './World'

test('an energy comes back by a point each six minutes up to 120, and keeps what was given above that', () => {
  const world = new World()
  const player = world.create(world.account('new1'), 1, '阿满')
  const at = (now: number) => energy_of({ player, now }, OZ_ITEM.jingli).num
  const own = bag(player)
  expect(at(1000)).toBe(120)
  own[OZ_ITEM.jingli] = 10
  expect([at(1359), at(1360), at(1719), at(1720)]).toEqual([10, 11, 11, 12])
  expect(at(100_000)).toBe(120)
  own[OZ_ITEM.jingli] = 150
  expect(at(200_000)).toBe(150)
})
