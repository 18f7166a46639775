import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { play } from '#dev/server/playing'

test('clothes that she has are known, although the answer tells no offers; the throttle changes nothing', () => {
  play()
  notice(OZ_NETS.SC_SHOP_INFO, { clo_arr: { 1001: 1 } })
  notice(OZ_NETS.SC_SHOP_INFO, { state: OZ_COMMON.NET_DEALT })
  expect(retrv('ShopProxy').clo_arr).toEqual({ 1001: 1 })
})
