/*
 * Checks the first loading of data and the change of day against the test server, on a clock that
 * the tests move by hand. Each midnight test starts at 23:30, fills the page with data of the old
 * day, steps over midnight and compares what the page then holds. The requests sent are counted
 * too, since a new day must be learnt without needless asking.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { http } from '#core/net/http'
import { cs_data } from '#core/net/NetLoader'
import { left_over } from '#core/testing'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const HOUR = 3_600_000
/** 23:30 at the server, whose zone is UTC+8. */
const LATE = Date.UTC(2026, 2, 9, 15, 30)

test('the first scene asks for all of its data at once; what fails is asked for again, the rest is there', () => {
  const page = play('m1', LATE)
  const pt = [OZ_NETS.CS_PACK_TYPE_ITEM, OZ_NETS.CS_HERO_INFO, OZ_NETS.CS_DAYTASK_INFO, OZ_NETS.CS_CLOTH_DRESSED]
  // Spoils the hero answer alone, to show that one failure in a joint request does not cost the
  // other three their data.
  page.server.faults.add(OZ_NETS.CS_HERO_INFO, -1)
  cs_data({ pt, ps: pt.map(() => ({})) })
  clock.step(1000)
  const loaded = () => [
    Object.keys(retrv('PackProxy').p_items ?? {}).length > 0,
    retrv('HeroProxy').hero_arr.length > 0,
    retrv('GameProxy').get_dailytask_info().length > 0,
    retrv('ClothesProxy').dressed.length > 0,
  ]
  expect(loaded()).toEqual([true, false, true, true])
  for (const t of pt) cs_data({ t })
  clock.step(1000)
  expect(loaded()).toEqual([true, true, true, true])
  expect(left_over()).toEqual([])
})

test('after midnight the purchases, tasks and free challenges of the new day are asked for', () => {
  const page = play('m1', LATE)
  const data = retrv('DataProxy')
  const { CS_BUY_INFO, CS_DAYTASK_INFO, CS_BUY_DJS, CS_JQ_FUBEN, CS_JQ_FIGHTRES } = OZ_NETS
  for (const t of [CS_BUY_INFO, CS_DAYTASK_INFO, CS_BUY_DJS, CS_JQ_FUBEN]) cs_data({ t })
  clock.step(1000)
  cs_data({ t: CS_JQ_FIGHTRES, type: 1, battle_id: 1, pro_blood: '5|5|5|5|5|5' })
  // Task 15 is the one that a silver purchase advances, so the purchase above has to come first.
  // Claiming it lifts `hydu` above 0, which gives midnight something to reset.
  cs_data({ t: OZ_NETS.CS_DAYTASK_YJLQ, act_id_str: '15', time: '', hour: 23 })
  clock.step(1000)
  const player = retrv('GameProxy')
  const today = () => [data.djs_d?.buy, player.hydu > 0, player.day_num, retrv('StoryProxy').fuben_use]
  expect(today()).toEqual([1, true, 25, 1])
  // Stops 1.5 seconds after midnight. The day number rises at once, while the page's own question
  // may wait up to 30 seconds.
  clock.step(LATE + HOUR / 2 - clock.epoch() + 1500)
  expect(player.day_num).toBe(26)
  cs_data({ t: CS_BUY_INFO }) // as the home screen does
  clock.step(HOUR)
  expect(today()).toEqual([0, false, 26, 0])
  // One look before midnight, the home screen's, and the one that the new day sends by itself.
  expect(page.sent(CS_BUY_INFO).length).toBe(3)
})

test('a midnight that comes twice, by a clock that was ahead, begins one day', () => {
  const page = play('m1', LATE)
  const { CS_BUY_INFO } = OZ_NETS
  const before = retrv('GameProxy').day_num
  page.server.faults.add(CS_BUY_INFO, 'clock')
  for (let look = 0; look < 2; look++) {
    cs_data({ t: CS_BUY_INFO })
    clock.step(2000)
  }
  // Both midnights belong to the same date, so only the first raises the number.
  expect(retrv('GameProxy').day_num).toBe(before + 1)
  clock.step(HOUR)
  // Two looks made here and one question after each of the two midnights make 4. The second
  // midnight asks again although it begins no new day.
  expect([retrv('GameProxy').day_num, page.sent(CS_BUY_INFO).length]).toEqual([before + 1, 4])
})

test('a phone that has no line at midnight learns of the new day when it has one again', () => {
  play('m1', LATE)
  const { CS_BUY_INFO, CS_BUY_DJS, CS_JQ_FUBEN, CS_JQ_FIGHTRES } = OZ_NETS
  for (const t of [CS_BUY_INFO, CS_BUY_DJS, CS_JQ_FUBEN]) cs_data({ t })
  clock.step(1000)
  cs_data({ t: CS_JQ_FIGHTRES, type: 1, battle_id: 1, pro_blood: '5|5|5|5|5|5' })
  clock.step(1000)
  const today = () => [retrv('DataProxy').djs_d?.buy, retrv('StoryProxy').fuben_use]
  expect(today()).toEqual([1, 1])
  const { send } = http
  // Every request now ends after 50 ms without a reply, as on a dead line. The first hour crosses
  // midnight in this state; the second, with the real `send` back, gives the repeated question
  // time to get through.
  http.send = (_, done) => {
    clock.after(50, done)
    return { abort() {} }
  }
  clock.step(HOUR)
  http.send = send
  clock.step(HOUR)
  expect(today()).toEqual([0, 0])
})
