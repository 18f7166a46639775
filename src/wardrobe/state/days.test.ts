/*
 * Plays a member on the dev server up to half an hour before the game's midnight, and checks that
 * the clock alone clears both counts, with no further request.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { pool_kind } from './pool_rules'

const MINUTE = 60_000
const HOUR = 60 * MINUTE

test('at midnight she has all her draws again, and the pet that has found enough goes on', () => {
  play('m1', Date.UTC(2026, 2, 9, 15, 30))
  for (const t of [OZ_NETS.CS_CLOTH_DRESSED, OZ_NETS.CS_PET_INFO]) ask({ t })
  ask({ t: OZ_NETS.CS_PET_GS, pet_id: 1001, position: '0|0|1' })
  const clothes = retrv('ClothesProxy')
  clothes.set_pet_lq({ next: 0, has_num: 8, lq_num: 0 })
  clothes.clothes_pool(pool_kind.base).today_pick_num = 500
  const today = () => [clothes.clothes_pool(pool_kind.base).today_pick_num, clothes.pet_lqnum]
  expect(today()).toEqual([500, 0])
  // From 15:30 to 16:31 UTC, so the game's midnight lies between them and is not that of UTC.
  clock.step(HOUR + MINUTE)
  expect(today()).toEqual([0, 1])
})
