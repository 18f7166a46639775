/*
 * Checks the unlock board against the dev server: first the order and progress texts of its
 * entries, then the claiming of a reward. The first test sets the client's proxy directly and
 * reads board_entries again after each change. The second sends real requests and steps the clock
 * for the answers.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { play } from '#dev/server/playing'
import { profile } from '#dev/server/profile'
import { clock } from '#engine/clock'
import { board_entries } from './board'

/**
 * Claimed is asked first, because a claimed entry is usually open too and would otherwise read as
 * ready.
 */
const states = () => board_entries().map(({ kaiqi, yling }) => (yling ? 'claimed' : kaiqi ? 'ready' : 'locked'))
const entry = (name: string) => board_entries().find(({ fun }) => fun === name)

test('the board lists what can be claimed, then what comes next, then what is done', () => {
  play()
  Object.assign(retrv('GameProxy'), { user_lv: 4, tg_stage_id: 0, hbang_log: [entry('risk')?.id] })
  // A Set keeps the order of first appearance, so this compares the order in which the three
  // states begin.
  expect([...new Set(states())]).toEqual(['ready', 'locked', 'claimed'])
  const [first, second, third] = board_entries()
  expect([first?.fun, second?.fun, third?.fun, third?.now]).toEqual(['palace', 'zbei', 'xuxiu', '4级'])
  expect(entry('jyfben')?.now).toBe('')
  retrv('GameProxy').tg_stage_id = 10
  expect(entry('jyfben')?.now).toBe('普通2-2')
})

test('the last reward that waits is paid once, and puts the dot out', () => {
  const [role] = play().server.world.players
  const player = retrv('GameProxy')
  const data = retrv('DataProxy')
  const [id = 0, ...others] = board_entries()
    .map((row) => row.id)
    .sort((a, b) => a - b)
  // Client and server each get their own copy of the log, with the lowest id left unclaimed;
  // sharing one array would let a change on one side show on the other.
  for (const side of [player, role && profile(role)]) Object.assign(side ?? {}, { hbang_log: [...others] })
  player.check_hbang_red()
  const gold = data.ud_dia ?? 0
  expect(data.get_tishi('fuben_hbang')).toBe(1)
  // The second round repeats the same id; gold may still rise by 20 in total, not 40.
  for (const _ of ['claim', 'again']) {
    fronts.cs_data({ t: OZ_NETS.CS_HBANG_AWARD, id })
    clock.step(1000)
  }
  expect([data.ud_dia, data.get_tishi('fuben_hbang'), states().includes('ready')]).toEqual([gold + 20, 0, false])
})
