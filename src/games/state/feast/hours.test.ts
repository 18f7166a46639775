import { expect, test } from 'vitest'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { clock as server } from '#core/tools/clock'
import { fronts } from '#core/tools/fronts'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const FEAST = 256
const MINUTES = 600_000

test('her table calls her while guests may come, also on a page that stays open', () => {
  play('top1')
  const at = (hour: number) => {
    while (!server.check_time_zone2(hour, hour + 1)) clock.step(MINUTES)
    return fronts.get_tishi(event_dot(FEAST, 'kx'))
  }
  at(12)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_ZXSY_INIT, act_id: FEAST })
  expect([13, 21, 23, 6].map(at)).toEqual([1, 1, 0, 1])
})
