/*
 * Checks in a played game that each shelf, taken in the order of SHELVES, has goods and lists the
 * expected one first.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { play } from '#dev/server/playing'
import { SHELVES } from '../trading'

test('on each shelf the filter offers the goods that are sold there', () => {
  play()
  const market = retrv('HeiShiProxy')
  const first = SHELVES.map((shelf) => {
    market.MIBAO_SEL = shelf
    return market.goods_on_shelf()[0]?.txt
  })
  expect(first).toEqual(['武备讲义', '初级宝图', '回马枪谱残页', '赤焰石', '素心玉'])
})
