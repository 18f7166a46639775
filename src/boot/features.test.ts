import { afterEach, expect, test, vi } from 'vitest'
import { notice } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fresh_page } from '#core/testing'
import { open_page } from '../../dev/server/playing'
import { add_features } from './features'
import { found } from './found'

afterEach(() => vi.restoreAllMocks())

function warnings(): string[] {
  const said: string[] = []
  vi.spyOn(console, 'warn').mockImplementation((line) => said.push(line))
  return said
}

test('no feature is left out: importing them all at once, and adding them, finds no fault', () => {
  const said = warnings()
  open_page()
  expect(said).toEqual([])
})

const schedule = found['../activity/state/schedule.feature.ts'] ?? {}
const fail = () => {
  throw new Error('unfinished')
}

test.each<[string, Feature]>([
  ['unfinished', { state: { UnionProxy: fail }, start: fail }],
  ['Two topics have a member acty_time', { state: { Acty2Proxy: () => ({ acty_time: {} }) } }],
  ['Two commands', { command: { [OZ_NETS.SC_ACTY_INFO]: fail } }],
  ['Two events for act 54', { events: [{ acts: [54] }] }],
])('a feature that fails with "%s" is named once and stops no other', (why, broken) => {
  const said = warnings()
  const steps: unknown[] = []
  fresh_page()
  add_features({
    '../a': schedule,
    '../b': broken,
    '../c': { start: () => steps.push(retrv('UnionProxy').union_id) },
    '../d': {
      state: { UnionProxy: () => ({ union_id: 7 }) },
      command: { [OZ_NETS.SC_PET_INFO]: () => steps.push('heard') },
    },
  })
  notice(OZ_NETS.SC_PET_INFO, {})
  expect(steps).toEqual([7, 'heard'])
  expect(said).toEqual([expect.stringContaining(`src/b is left out: Error: ${why}`)])
})
