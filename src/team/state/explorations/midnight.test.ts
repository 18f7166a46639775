/*
 * Checks that the daily draw and the daily present, once used up, return when the server's day
 * changes while she plays.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

/** Half an hour before midnight at the server, whose zone is UTC+8. */
const LATE = Date.UTC(2026, 2, 9, 15, 30)
const DRAW = 4

test('after midnight she can draw in the cities, and has her present of the jigsaw, once more', () => {
  play('act538-540', LATE)
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_PT_MAIN, act_id: 538 }, { t: OZ_NETS.CS_ZC_MAIN, act_id: 540 })
  ask({ t: OZ_NETS.CS_PT_DAILY_LQ, act_id: 538 }, { t: OZ_NETS.CS_ZC_DAILY_LQ, act_id: 540, type: DRAW })
  // The first value is negated so that true means available in both places.
  const left = () => [!retrv('Acty533Proxy').daily_pic_time, retrv('Acty533Proxy').daily_has_free]
  expect(left()).toEqual([false, false])
  // One hour leads from 23:30 to 00:30 at the server, across midnight.
  clock.step(3_600_000)
  expect(left()).toEqual([true, true])
})
