/*
 * Plays the bag handlers through a running server and compares what a player holds before and
 * after. Messages go out with cs_data, and the clock has to be stepped before their effect can be
 * read.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { clock } from '#engine/clock'
import { play } from '../playing'
import { bag } from './bag'
import { purse } from './purse'

/** It gives 60. */
const CAKE = 1001

test.for([
  ['a choice', 974, 3, '1|0|2', 30],
  ['no choice', 974, 3, '', 0],
  ['more chosen than opened', 974, 1, '1|1', 0],
  ['a negative choice', 974, 1, '2|-1', 0],
  ['a broken choice', 974, 1, '0.5|0.5', 0],
  ['a drawn pack', 973, 4, '', 4],
  ['more than she has', 973, 9999, '', 0],
  ['an heirloom as a pack', 49801, 1, '1', 0],
] as const)('%s: opening %i, %i times with "%s", gives %i things', ([, item_id, num, choice, given]) => {
  const page = play('m1')
  cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  clock.step(1000)
  // The same object is counted before and after, so the test relies on the server changing the bag
  // in place.
  const own = page.server.world.players.map(bag)[0] ?? {}
  const count = () => Object.values(own).reduce((sum, each) => sum + each, 0)
  const before = count()
  cs_data({ t: OZ_NETS.CS_PACK_LIBAO_USE, item_id, num, choice })
  clock.step(1000)
  // Opened packs leave the bag as well: three that give 30 things change the count by 27. A
  // refusal must change it by 0.
  expect(count() - before).toBe(given && given - num)
})

test('stamina rises up to her ceiling, and what lies above it stays', () => {
  const { server } = play('m1')
  const [player] = server.world.players
  if (!player) throw new Error('nobody plays')
  const own = purse(player)
  const use = (has: number) => {
    own[itemtype.TILI] = has
    bag(player)[CAKE] = 2
    cs_data({ t: OZ_NETS.CS_PACK_USE_TILI_ITEM, item_id: CAKE, num: 2 })
    clock.step(1000)
    return own[itemtype.TILI]
  }
  // 3990 is stopped at 4000, and 4100 is neither raised nor cut.
  expect([use(100), use(3990), use(4100)]).toEqual([140, 4000, 4100])
})
