/*
 * Sweeps a stage as a newcomer before and after the exchange opens, and compares the stones in her
 * bag.
 */
import { expect, test } from 'vitest'
import { STONES } from '#activity/state/wheel/rules'
import { itemtype } from '#core/names/items'
import { set_phase } from './calendar'
import { bag } from './handlers/bag'
import { purse } from './handlers/purse'
import { handlers as sweeps } from './handlers/sweeps'
import { newcomer } from './newcomer'
import { profile } from './profile'
import { seconds } from './World'
import './handler_files'

test('stages leave spirit stones as long as these can be exchanged', () => {
  const visit = newcomer('m1', seconds())
  Object.assign(profile(visit.player), { user_lv: 60, tg_stage_id: 96 })
  purse(visit.player)[itemtype.TILI] = 1000
  const stones = () => [2038, 2039, 2040].map((id) => bag(visit.player)[id] ?? 0)
  const sweep_ten = () => sweeps.CS_FUBEN_SAODANG?.({ stage: 66, type: 10 } as never, visit)
  const before = stones()
  sweep_ten()
  expect(stones()).toEqual(before)
  set_phase(visit.player, STONES, 'open', visit.now)
  sweep_ten()
  sweep_ten()
  // The first ten wins left nothing but still count for the day, so the later twenty are wins 11
  // to 30: 16 and 24 are multiples of 8, 15 and 30 of 15, and only 25 of 25.
  expect(stones().map((num, place) => num - (before[place] ?? 0))).toEqual([2, 2, 1])
})
