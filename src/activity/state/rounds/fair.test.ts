/*
 * Measures a single task with fair_standing on a plain row, then plays whole fairs against the dev
 * server. In the played tests a request brings the server's counts into Acty2Proxy, where they are
 * kept by schedule id and then by task type. Later deeds either add to those counts at once or
 * make the client ask again.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { weekly_type } from '#core/names/player'
import { deed } from '#dev/server/deeds'
import { ask, play } from '#dev/server/playing'
import { reschedule } from '#dev/server/reschedule'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import { fair_count, fair_standing } from './fair'

const RUN = 24_700

test.each([
  ['a count below its target', 3, 4, { now: 4, need: 10 }],
  ['a place within the first ten', 33, 4, { now: 1, need: 1 }],
  ['a place behind them', 33, 12, { now: 0, need: 1 }],
  ['no place yet', 33, 0, { now: 0, need: 1 }],
])('%s', (_, type, count, standing) => {
  const task = { id: 7, yingzhao_act_open_id: 1, type, num: 10, text: '', award: '' }
  // Type 33 is a place in a ranking, so num 10 is the worst place that still counts: 4 gives 1 of
  // 1, while 12 and the unranked 0 give 0 of 1. Type 3 keeps its plain count, 4 of 10.
  expect(fair_standing(task, count, [])).toEqual({ ...standing, done: false })
})

test('a task of a fair is claimed once, when it is done; what she does meanwhile counts for all fairs', () => {
  const { server } = play('act247')
  const arena = 3
  const claim = (task_id: number) => ask({ t: OZ_NETS.CS_YZTY_TASK, act_id: RUN, task_id })
  const claimed = () => retrv('Acty2Proxy').yzty_task_award_data[RUN]
  for (const player of server.world.players) deed({ player, now: seconds() }, 'jjc', 5)
  ask({ t: OZ_NETS.CS_YZTY_MAIN, act_id: RUN })
  claim(3)
  claim(3)
  claim(4)
  // Neither the repeated claim of 3 nor the claim of 4 may add an entry.
  expect(claimed()).toEqual([3])
  // The 5 deeds came with the server's answer, and these 2 are added on the client, hence 7.
  retrv('Acty2Proxy').add_ylzl_jd(arena, 2)
  expect(retrv('Acty2Proxy').yzty_task_info[RUN]?.[arena]).toBe(7)
  // Damage keeps the best single fight, so 300, 500 and 400 leave 500 and not their sum.
  for (const damage of [300, 500, 400]) retrv('Acty2Proxy').add_ylzl_jd(fair_count.trial_damage, damage)
  expect(retrv('Acty2Proxy').yzty_task_info[RUN]?.[fair_count.trial_damage]).toBe(500)
})

test('a daily task that she claims counts for the fair at once', () => {
  const { server } = play('act247')
  const daily_tasks = 2
  ask({ t: OZ_NETS.CS_YZTY_MAIN, act_id: RUN })
  for (const player of server.world.players) deed({ player, now: seconds() }, 'daytask', 1)
  retrv('Acty2Proxy').tell_progress({ act_id: weekly_type.daytask, add: 1 })
  clock.step(1000)
  expect(retrv('Acty2Proxy').yzty_task_info[RUN]?.[daily_tasks]).toBe(1)
})

test('two fairs that run at once keep their progress apart', () => {
  const { server } = play('act247')
  const fairs = retrv('Acty2Proxy')
  const second = RUN + 1
  reschedule(server, 247, {}, { id: second })
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  // Both runs report task type 3. Under a key shared by the act, the 1 of the second would replace
  // the 5 of the first.
  fairs.on_yzty_main({ act_id: RUN, task_data: { 3: 5 } })
  fairs.on_yzty_main({ act_id: second, task_data: { 3: 1 } })
  expect([RUN, second].map((id) => fairs.yzty_task_info[id]?.[3])).toEqual([5, 1])
})
