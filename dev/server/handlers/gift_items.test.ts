import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { clock } from '#engine/clock'
import { play } from '../playing'
import { bag } from './bag'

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
  const own = page.server.world.players.map(bag)[0] ?? {}
  const count = () => Object.values(own).reduce((sum, each) => sum + each, 0)
  const before = count()
  cs_data({ t: OZ_NETS.CS_PACK_LIBAO_USE, item_id, num, choice })
  clock.step(1000)
  expect(count() - before).toBe(given && given - num)
})
