/*
 * Plays the cat event against the development server to check the daily limit of meals and the
 * homecoming, then checks game_of alone with fixed numbers.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { act_mmwy_get_mm } from '#core/names/lists'
import { OZ_NETS } from '#core/names/nets'
import { pets } from '#dev/server/handlers/pets'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { CAT, care, FREE, game_of, NO_CAT, PAID } from './rules'

const DAY = 24 * 3_600_000
const cat = () => retrv('ActyProxy')
const has_dot = (what: string) => !!retrv('DataProxy').get_tishi(`acty_xianshi_403_${what}`)

test('no more than thirteen meals a day; after the twentieth it goes home with her once', () => {
  const { server } = play('act403')
  // Starts without pets, so that the lists below can hold nothing but the cat.
  for (const player of server.world.players) pets(player).owned = []
  const feed = (times: number) => {
    for (let time = 0; time < times; time++) ask({ t: OZ_NETS.CS_ACTY_MMWY_TOUSHI })
  }
  const take_home = () => {
    ask({ t: OZ_NETS.CS_ACTY_MMWY_GET_CAT, position: '1|2|1' })
    return server.world.players.map((player) =>
      pets(player).owned.map(({ pet_id, position, level }) => [pet_id, position, level]),
    )
  }
  ask({ t: OZ_NETS.CS_MMWY_MAIN })
  // More meals are asked for than a day allows: the total stops at FREE + PAID, which is too few
  // to take the cat home, so the one player still owns nothing.
  feed(20)
  expect([cat().cat_data.feed_num, has_dot('toushi'), take_home()]).toEqual([FREE + PAID, false, [[]]])
  clock.step(DAY)
  ask({ t: OZ_NETS.CS_MMWY_MAIN })
  expect(has_dot('toushi')).toBe(true)
  feed(act_mmwy_get_mm - cat().cat_data.feed_num)
  expect(has_dot('mm')).toBe(true)
  // The second attempt leaves the same single pet, not a duplicate, and the dot has gone out.
  expect([take_home(), take_home(), has_dot('mm')]).toEqual([[[[CAT, '1|2|1', 5]]], [[[CAT, '1|2|1', 5]]], false])
})

// The clock stands at 600, so a play_cd of 700 is still ahead and one of 0 is over. In the last
// row the cat would be resting too, but none_left goes before resting.
test.each([
  [0, 0, care.free],
  [FREE, 0, care.paid],
  [FREE, 700, care.resting],
  [FREE + PAID, 700, care.none_left],
])('after %i games, the last of which tires it until %i', (play_num, play_cd, expected) => {
  expect(game_of({ ...NO_CAT, play_num, play_cd }, 600)).toBe(expected)
})
