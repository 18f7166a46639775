/*
 * Checks the two daily meals at different hours: which are shown, which can be claimed, and that a
 * claimed one stays in the list.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

// Each meal shown is its id, its state and whether she is late. The noon meal is on time at 13,
// late at 15 and gone at 18, four hours after its end at 14.
test.for([
  [11, [[1, 0, false]], []],
  [13, [[1, 2, false]], [1]],
  [
    15,
    [
      [1, 2, true],
      [2, 0, false],
    ],
    [1],
  ],
  [18, [[2, 2, false]], [2]],
  [23, [[2, 2, true]], [2]],
] as const)(
  "at %i o'clock the meals are %j, and the server gives %j and nothing that is not done",
  ([hour, shown, given]) => {
    play('m1', new Date(2026, 2, 9, hour).getTime())
    cs_data({ pt: [OZ_NETS.CS_PACK_TYPE_ITEM, OZ_NETS.CS_DAYTASK_INFO], ps: [{}, { hour }] })
    clock.step(1000)
    const tasks = () => retrv('GameProxy').get_dailytask_info()
    expect(tasks().flatMap(({ id, jd, bl }) => (id < 3 ? [[id, jd, bl]] : []))).toEqual(shown)
    // A repeated id, an unfinished task and an unknown one are claimed along with the meals; they
    // must add nothing to the 5 points per meal.
    cs_data({ t: OZ_NETS.CS_DAYTASK_YJLQ, act_id_str: '1|1|2|5|999', time: '', hour })
    clock.step(1000)
    expect(tasks().flatMap(({ id, jd }) => (jd === 1 ? [id] : []))).toEqual(given)
    expect(retrv('GameProxy').hydu).toBe(5 * given.length)
  },
)

test('a meal that she has had stays among the tasks of the day', () => {
  play('m1', new Date(2026, 2, 9, 17).getTime())
  const look = { t: OZ_NETS.CS_DAYTASK_INFO, time: '', hour: 17 }
  ask(look, { t: OZ_NETS.CS_DAYTASK_LQ, id: 1, time: '', hour: 17 })
  // It is 19 o'clock now, when an unclaimed noon meal would no longer be shown.
  clock.step(2 * 3_600_000)
  expect(retrv('GameProxy').get_dailytask_info()[0]).toMatchObject({ id: 1, jd: 1 })
})
