/*
 * Checks by simulation that long drawing keeps bringing every hero of an event, with a fixed seed
 * so that each run repeats the same draws.
 */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { server_clock } from '#core/tools/server_clock'
import { heroes_of } from '#festival/state/blood/acts'
import { lines } from '../blood_lines'
import { act_run, set_phase } from '../calendar'
import '../handler_files'
import { newcomer } from '../newcomer'
import { open_page } from '../playing'
import { profile } from '../profile'
import { bag } from './bag'
import { handlers, TOKEN } from './blood'

test.each([89, 390])('all heroes of event %i keep coming', (act) => {
  open_page()
  chance.seed(5)
  const visit = { ...newcomer(), now: server_clock.s_time }
  profile(visit.player).user_lv = 90
  set_phase(visit.player, act, 'open', visit.now)
  for (let turn = 0; turn < 60; turn++) {
    // Refilled each turn, so a shortage of tokens does not end the drawing early.
    bag(visit.player)[TOKEN] = 100
    handlers.CS_139_PICK?.({ act_id: act, pool_type: 0, type: 106 } as never, visit)
  }
  const run = act_run(visit, act)
  const came = run ? lines(run).heroes : {}
  // A hero who never came counts as 0, so the minimum exposes her too.
  expect(Math.min(...heroes_of(act).map((hero) => came[hero] ?? 0))).toBeGreaterThan(10)
})
