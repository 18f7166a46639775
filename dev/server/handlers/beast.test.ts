import { expect, test } from 'vitest'
import { beast_blow } from '#festival/state/outcomes'
import { act_run } from '../calendar'
import { two_roles } from '../two_roles'
import { den_of, handlers } from './beast'

const act_id = 264
const HOUR = 3600

test('what others have dealt counts: the last blow fells the beast, which sleeps and comes back stronger', () => {
  const { her, other, as } = two_roles('act264')
  const visit = as(her)
  const run = act_run(visit, act_id)
  const beast = (later = 0) => handlers.CS_DNS_MAIN?.({ act_id }, as(her, later)).standing?.beast
  const before = beast()
  if (!run || !before) throw new Error('the beast does not run')
  den_of(visit, run).blows.dealt[other.user_id] = { sum: before.life - 1, best: 1, times: 1 }
  expect(beast()?.life).toBe(1)
  const { state, blow } = handlers.CS_DNS_FIGHT?.({ act_id }, visit) ?? {}
  expect([state, blow?.fell]).toEqual([beast_blow.done, true])
  expect(handlers.CS_DNS_FIGHT?.({ act_id }, visit).state).toBe(beast_blow.resting)
  expect(handlers.CS_DNS_FIGHT?.({ act_id }, as(her, HOUR)).state).toBe(beast_blow.done)
  expect((beast(HOUR)?.level ?? 0) - before.level).toBeGreaterThan(0)
})
