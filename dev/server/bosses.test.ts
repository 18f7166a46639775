/*
 * Checks one fight through its whole course: time passes, a fighter leaves, and a blow far too
 * large lands. The steps build on each other, since they share the same blows.
 */
import { expect, test } from 'vitest'
import { by_damage, life_left, no_blows, type Struggle, standing, strike } from './bosses'
import { DAY } from './daily'
import { everybody, is_resident } from './others'
import { play } from './playing'
import type { Player } from './World'

const LIFE = 1000

/** A fight of one player and a resident, which begins now. */
function struggle(might: number): Struggle & { her: Player } {
  const { world } = play('m1').server
  const [her] = world.players as [Player]
  const fighters = [her, ...everybody(world).filter(is_resident).slice(0, 1)]
  return { blows: no_blows(), fighters, key: 'test', since: 0, until: 0, might, her }
}

test('a boss only loses life, whoever leaves, and an excess does not reach the one behind it', () => {
  const fight = struggle(LIFE)
  const { her } = fight
  // The copy still holds the same `blows`, so the sum reached here also counts below, where the
  // resident is gone.
  const later = { ...fight, until: DAY }
  const left = life_left(later, LIFE)
  expect(left).toBeLessThan(LIFE)
  expect(life_left({ ...later, fighters: [her] }, LIFE)).toBe(left)

  // Of 5000 only `left` is added, so the sum is exactly 1000: the first boss falls and the second
  // keeps all 1000.
  strike(later, her, 5 * LIFE, left)
  expect(life_left(later, LIFE)).toBe(0)
  expect(standing(later, [LIFE, LIFE])).toEqual({ place: 1, left: LIFE })
  expect(by_damage(later)[0]?.player === her).toBe(left > LIFE / 2)
  expect(later.blows.dealt[her.user_id]?.best).toBe(5 * LIFE)
})
