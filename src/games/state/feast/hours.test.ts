/*
 * Plays through a day to check that the dot "kx" follows the hour by itself: the data is asked for
 * once, at 12, and afterwards only the clock moves.
 */
import { expect, test } from 'vitest'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const FEAST = 256
const MINUTES = 600_000

test('her table calls her while guests may come, also on a page that stays open', () => {
  play('top1')
  const at = (hour: number) => {
    // Time only runs forward, so 6 after 23 is reached on the next morning.
    while (!server_clock.check_time_zone2(hour, hour + 1)) clock.step(MINUTES)
    return fronts.get_tishi(event_dot(FEAST, 'kx'))
  }
  at(12)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_ZXSY_INIT, act_id: FEAST })
  expect([13, 21, 23, 6].map(at)).toEqual([1, 1, 0, 1])
})
