import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const HOUR = 3_600_000
/** At two in the afternoon on the server, eight hours east of Greenwich. */
const SATURDAY = Date.UTC(2026, 11, 26, 6)

test('the places of a Saturday and of the week glow from five on, when they can be claimed', () => {
  play('top1', SATURDAY)
  ask({ t: OZ_NETS.CS_UNIONPP_MAIN }, { t: OZ_NETS.CS_UNIONPP_FIGHT, damage: 640_000 })
  const feats = () => !!retrv('DataProxy').get_tishi('jiazu_jgsl_award_1')
  expect(feats()).toBe(true)
  ask({ t: OZ_NETS.CS_UNIONPP_AWARD_YJLQ, type: 1 })
  const glows = () => {
    ask({ t: OZ_NETS.CS_UNIONPP_MAIN })
    clock.step(2000)
    return ['jiazu_jgsl_jzrank', 'jiazu_jgsl_bfph'].map((dot) => !!retrv('DataProxy').get_tishi(dot))
  }
  clock.step(12 * HOUR)
  expect(glows()).toEqual([false, false])
  clock.step(4 * HOUR)
  expect(glows()).toEqual([true, true])
  // What she has claimed for Saturday's fights is not paid again on Sunday.
  expect(feats()).toBe(false)
  ask({ t: OZ_NETS.CS_UNIONPP_MYRANK_LQ, weekday: 6 }, { t: OZ_NETS.CS_UNIONPP_GHRANK_LQ })
  expect(glows()).toEqual([false, false])
})
