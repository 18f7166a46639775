import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { deed } from '#dev/server/deeds'
import { ask, play } from '#dev/server/playing'
import { profile } from '#dev/server/profile'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'

/** Four hours before the server's midnight. */
const EVENING = Date.UTC(2026, 2, 9, 12)
const HOUR = 3_600_000
const { CS_YQTH_MAIN, CS_YQTH_LQ, CS_YBNL_MAIN, CS_YBNL_JLLQ, CS_CREATE_ROLE } = OZ_NETS

const activities = () => retrv('Acty2Proxy')

test('she rests after each card, the red dot comes back by itself, and a new day counts anew', () => {
  const page = play('m1', EVENING)
  ask({ t: CS_YQTH_MAIN })
  ask({ t: CS_YBNL_MAIN })
  const lit = () => activities().check_acty(5011)
  const marks = () => [retrv('GameProxy').yb_biaoji.nuli[0], lit()]
  const seen = [marks()]
  ask({ t: CS_YBNL_JLLQ })
  seen.push(marks())
  ask({ t: CS_YBNL_JLLQ })
  expect(page.floats()).toEqual(['未达到领取条件'])
  clock.step(1.5 * HOUR)
  seen.push(marks())
  ask({ t: CS_YBNL_JLLQ })
  clock.step(3 * HOUR)
  ask({ t: CS_YBNL_MAIN })
  seen.push(marks())
  expect(seen).toEqual([
    [0, true],
    [1, false],
    [1, true],
    [0, true],
  ])
  expect(activities().yqth_info?.[2]).toBe(2)
})

test('steps of a type are claimed in their order, and each one once', () => {
  const page = play('m1', EVENING)
  const [player] = page.server.world.players
  if (player) deed({ player, now: seconds() }, 'share', 3)
  ask({ t: CS_YQTH_MAIN })
  for (const act_id of [102, 101, 101, 102, 103, 301]) ask({ t: CS_YQTH_LQ, act_id })
  expect(page.floats()).toEqual(['数据异常', '奖励已领取过了', '未达到领取条件', '邀请人数未达成'])
  ask({ t: CS_YQTH_MAIN })
  expect([activities().yqth_info?.lq, activities().jinlan_num]).toEqual(['101,102', 10 + 15])
})

test('a step that she has claimed covers those of its type before it', () => {
  play()
  const counts = { share_num: 9, nuli_toal: 0, level10: 0, level20: 0, level30: 0, login2: 0, login3: 0, login7: 0 }
  activities().yqth_sy_cb({ ...counts, pay_total: 0, jinlan_num: 0, lq: '103,201' })
  expect(activities().yqth_info?.lq).toBe('101,102,103,201')
})

test('who begins through her link is her guest, and once grown up brings a gift; a role of her own is none', () => {
  const { server } = play('m1')
  const { world } = server
  const [host] = world.players
  for (const [member_id, name] of [
    ['new2', '新来的'],
    ['m1', '还是我'],
  ] as const) {
    const form = { t: CS_CREATE_ROLE, member_id, key: world.account(member_id).key, sid: '2', name }
    server.answer(new URLSearchParams({ ...form, share_id: String(host?.user_id) }).toString())
  }
  const guest = world.players.find(({ name }) => name === '新来的')
  const waiting = () => {
    ask({ t: CS_YBNL_MAIN })
    return activities().ybnlyqjl_info.map(({ to_id, lq }) => [to_id, lq])
  }
  expect([world.players.length, waiting()]).toEqual([3, [[guest?.user_id, 0]]])
  if (guest) profile(guest).user_lv = 10
  expect(waiting()).toEqual([[guest?.user_id, 1]])
})
