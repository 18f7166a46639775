/*
 * Buys in the discount shop before and after the server's midnight to see that the day changes and
 * the sum spent does not.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

/** Four hours before the server's midnight. */
const EVENING = Date.UTC(2026, 2, 9, 12)

test('midnight brings an open page the next day of the shop, and leaves what she has spent', () => {
  play('act50_day3', EVENING)
  const buy = (dayNum: number) => {
    ask({ t: OZ_NETS.CS_SHOP11_BUY, dayNum, type: 1, id: 1 })
    const { shop11_cur_day, shop11_pay } = retrv('ActyProxy')
    return [shop11_cur_day, shop11_pay[1] ?? 0]
  }
  const [, spent = 0] = buy(3)
  expect(spent).toBeGreaterThan(0)
  // Five hours from four before midnight lead one hour into the next day.
  clock.step(5 * 3_600_000)
  const { shop11_cur_day, shop11_pay } = retrv('ActyProxy')
  expect([shop11_cur_day, shop11_pay[1]]).toEqual([4, spent])
  // The same price is added to the kept sum; had midnight cleared it, this would be spent once,
  // not twice.
  expect(buy(4)).toEqual([4, 2 * spent])
})
