/*
 * Claims task 4 with an answer that holds nothing but a state, and checks that task 4 is marked
 * and task 3 is not.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'

test('a task is claimed although the answer does not repeat which', () => {
  const tasks = [3, 4].map((id) => ({ id, now: 5, need: 5, lq: false }))
  play('m1', undefined, { CS_WEEK_ACT: { state: 1, tasks, daily_award: 0 }, CS_WEEK_LQ: { state: 6 } })
  ask({ t: OZ_NETS.CS_WEEK_ACT }, { t: OZ_NETS.CS_WEEK_LQ, task_id: 4 })
  const { cjiu_data } = retrv('Acty2Proxy')
  expect([cjiu_data[3]?.lq, cjiu_data[4]?.lq]).toEqual([false, true])
})
