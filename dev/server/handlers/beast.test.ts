/*
 * Plays the beast's handlers with two roles of one world, moving the clock by seconds where sleep
 * matters. Instead of striking many times, the tests write blows, energy and boons straight into
 * the shared den or her own record. They then check what the answers tell.
 */
import { expect, test } from 'vitest'
import { beast_blow, beast_boon } from '#festival/state/outcomes'
import { act_run } from '../calendar'
import { two_roles } from '../two_roles'
import { den_of, handlers, kept } from './beast'

const act_id = 264
const HOUR = 3600

test('what others have dealt counts: the last blow fells the beast, which sleeps and comes back stronger', () => {
  const { her, other, as } = two_roles('act264')
  const visit = as(her)
  const run = act_run(visit, act_id)
  const beast = (later = 0) => handlers.CS_DNS_MAIN?.({ act_id }, as(her, later)).nianBloodData
  const before = beast()
  if (!run || !before) throw new Error('the beast does not run')
  // Leaves the beast one point of life, so that her single blow must fell it.
  den_of(visit, run).blows.dealt[other.user_id] = { sum: before.blood - 1, best: 1, times: 1 }
  expect(beast()?.blood).toBe(1)
  const { state, nianData } = handlers.CS_DNS_FIGHT?.({ act_id }, visit) ?? {}
  expect([state, nianData?.blood, Number(nianData?.deadline) > visit.now]).toEqual([beast_blow.done, 0, true])
  // While it sleeps it is told at the level just felled; only the count of falls has moved on.
  expect([beast()?.level, beast()?.inc_id]).toEqual([before.level, before.inc_id + 1])
  expect(handlers.CS_DNS_FIGHT?.({ act_id }, visit).state).toBe(beast_blow.resting)
  expect(handlers.CS_DNS_FIGHT?.({ act_id }, as(her, HOUR)).state).toBe(beast_blow.done)
  expect((beast(HOUR)?.level ?? 0) - before.level).toBeGreaterThan(0)
})

test('a beast that residents have felled while nobody looked sleeps from then on', () => {
  const { her, other, as } = two_roles('act264')
  const run = act_run(as(her), act_id)
  const beast = handlers.CS_DNS_MAIN?.({ act_id }, as(her)).nianBloodData
  if (!run || !beast) throw new Error('the beast does not run')
  den_of(as(her), run).blows.dealt[other.user_id] = { sum: beast.blood - 1, best: 1, times: 1 }
  const strike_after = (seconds: number) => handlers.CS_DNS_FIGHT?.({ act_id }, as(her, seconds)).state
  // Residents deal the missing point within the first minute; the sleep is over long before the
  // hour.
  expect([60, HOUR].map(strike_after)).toEqual([beast_blow.resting, beast_blow.done])
})

test('full energy brings a boon that was offered; once all are full, one stronger blow', () => {
  const { her, as } = two_roles('act264')
  const visit = as(her)
  const run = act_run(visit, act_id)
  if (!run) throw new Error('the beast does not run')
  const own = kept(run)
  const choose = (type: number) => handlers.CS_DNS_ZY?.({ act_id, type }, visit) ?? {}
  Object.assign(own, { energy: 10, offer: [17, 2] })
  expect(choose(3).state).toBe(beast_boon.bad)
  // The choice empties her energy, which is why the next one comes too early.
  expect(choose(17).update?.add_data).toEqual({ 17: 20 })
  expect(choose(17).state).toBe(beast_boon.early)
  // One blow fills the energy from 8 to 10, and with these boons full nothing is left to offer.
  Object.assign(own, { energy: 8, boons: { 17: 100, 2: 100, 3: 100, 4: 100, 6: 100 } })
  const fight = () => handlers.CS_DNS_FIGHT?.({ act_id }, visit).personalUpdate
  expect(fight()).toMatchObject({ add_num: 10, att_type: [], specialSkill: 0 })
  expect(choose(0).update).toMatchObject({ add_num: 0, specialSkill: 1, cost_power_sum: 1 })
  // The surge is spent on the blow just struck.
  expect(fight()?.specialSkill).toBe(0)
})
