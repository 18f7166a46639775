/*
 * Checks how features join the game: all at once through `add_features`, or in two steps, where
 * `open_features` adds the first ones and `load_later` brings the others. Tests that add features
 * begin with a new page, since proxies and commands are shared by whatever runs on it. A feature
 * that fails shows as a warning, so the tests collect what goes to `console.warn` and compare the
 * whole list.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { notice } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { find_proxy, register_proxy, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { http } from '#core/net/http'
import { load_later } from '#core/pack'
import { ApiTool } from '#core/tables/ApiTool'
import { fresh_page } from '#core/testing'
import { table_file } from '#dev/content/tables'
import { file_comes_first } from '#dev/features'
import { open_page } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { game_proxy } from '#player/state/GameProxy'
import { add_features, open_features } from './features'
import { first, found } from './found_lazily'

afterEach(() => vi.restoreAllMocks())

/**
 * The list is handed out while still empty and fills as warnings come, so call this before the
 * step under test. `afterEach` gives the console back.
 */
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
const reports = { [battle_mode.fuben]: { t: OZ_NETS.CS_FUBEN_GET_AWARD } }
const fail = () => {
  throw new Error('unfinished')
}

// Each broken feature goes in as `../b`, after `../a` has taken the same member, command, act or
// row. The first one's `start` would fail as well, but must not run once its state has failed, or
// there would be two warnings.
test.each<[string, Feature]>([
  ['unfinished', { state: { UnionProxy: fail }, start: fail }],
  ['Two topics have a member acty_time', { state: { Acty2Proxy: () => ({ acty_time: {} }) } }],
  ['Two commands', { command: { [OZ_NETS.SC_ACTY_INFO]: fail } }],
  ['Two events for act 108', { events: [{ acts: [108] }] }],
  ['Two features have the row reports 1', { reports }],
])('a feature that fails with "%s" is named once and stops no other', (why, broken) => {
  const said = warnings()
  const steps: unknown[] = []
  fresh_page()
  // `../c` reads in its `start` what only `../d` provides: this works because the state of all
  // features is added before the first `start`.
  add_features({
    '../a': { ...schedule, reports },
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

test('the build and the running game agree on which features come first', () => {
  const early = Object.keys(found).filter((file) => file_comes_first(`src/boot/${file}`))
  expect(early).toEqual(Object.keys(first))
  // If every feature came first, the comparison above would prove nothing.
  expect(early).not.toHaveLength(Object.keys(found).length)
})

test('what the server sends before a feature has come reaches it, also when the line fails first', async () => {
  const said = warnings()
  fresh_page()
  register_proxy('GameProxy', game_proxy())
  open_features()
  notice(OZ_NETS.SC_SIGN_INFO, { state: 1, count: 3 })
  // The pass reads what waits in it from its dot's key, and puts that out.
  const pass_dot = 'acty_xianshi_85_1/0/0/0'
  notice(OZ_NETS.SC_FLAG_STATE, { redpoint: [pass_dot] })
  expect([find_proxy('SignProxy'), retrv('DataProxy').get_tishi(pass_dot)]).toEqual([undefined, 1])
  let line = false
  const { send } = http
  // `send` is replaced by plain assignment, which `restoreAllMocks` does not undo.
  onTestFinished(() => void Object.assign(http, { send }))
  http.send = ({ url }, done) => {
    // Without a line the answer is `undefined`. With one, the table is named by the address:
    // `config.json` gives `config`.
    queueMicrotask(() => done(line ? table_file(/(\w+)\.json/.exec(url)?.[1] ?? '') : undefined))
    return { abort() {} }
  }
  ApiTool.add_json(table_file('JSONVER') ?? '', 'JSONVER')
  // The expectation is attached before time moves on, so that the rejection finds somebody who
  // handles it.
  const lost = expect(load_later()).rejects.toThrow('tables')
  for (let second = 0; second < 100; second++) {
    clock.step(1000)
    // Lets answers that wait in microtasks arrive between two steps of the clock.
    await Promise.resolve()
  }
  await lost
  line = true
  // The failed attempt threw before it added or delivered anything, so the notices are still held
  // and this one can start over.
  await load_later()
  expect(retrv('SignProxy').sign_time).toBeGreaterThan(0)
  expect(retrv('DataProxy').get_tishi(pass_dot)).toBe(0)
  expect(said).toEqual([])
})

test('a fresh page fetches no features for the one before', async () => {
  fresh_page()
  register_proxy('GameProxy', game_proxy())
  open_features()
  fresh_page()
  await load_later()
  expect(find_proxy('SignProxy')).toBeUndefined()
})
