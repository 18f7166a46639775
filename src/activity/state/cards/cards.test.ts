/*
 * Checks how the blessing wall mixes players' messages with made-up entries.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { play } from '#dev/server/playing'

const names = () => retrv('Acty2Proxy').blessings.map(({ name }) => name)

/** So many players have told of their blessings. */
function tell(count: number): void {
  retrv('ChatProxy').nshou_msg = Array.from({ length: count }, (_, place) => ({
    Hurt: '1@2@4#901#1',
    name: `player ${place}`,
    sid: 1,
    time: 0,
  }))
}

test('a wall with few blessings is filled up, and what fills it gives way to those of players', () => {
  play('act260')
  tell(0)
  const made_up = names()
  expect(made_up.length).toBeGreaterThan(5)
  tell(3)
  // Three told are below eight, so 9 - 3 = 6 are made up; reseeding on each read repeats the same
  // names, and players come newest first.
  expect(names()).toEqual(['player 2', 'player 1', 'player 0', ...made_up.slice(0, 6)])
  tell(8)
  expect(names()).toHaveLength(8)
})
