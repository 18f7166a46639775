/*
 * Tests the invitations through a page and the test server together: requests go out with ask, and
 * the results are read from Acty2Proxy, from GameProxy or from the messages that float up. Time
 * moves only by the stepped clock, which starts in the evening so that midnight is near. Tests
 * about guests also need other members, whose requests host_and_friends hands straight to the same
 * server.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { deed } from '#dev/server/deeds'
import { guests as guests_of } from '#dev/server/guests'
import { book_payment } from '#dev/server/ledger'
import { ask, play } from '#dev/server/playing'
import { profile } from '#dev/server/profile'
import { type Player, seconds } from '#dev/server/World'
import { clock } from '#engine/clock'

/** Four hours before the server's midnight. */
const EVENING = Date.UTC(2026, 2, 9, 12)
const HOUR = 3_600_000
const { CS_YQTH_MAIN, CS_YQTH_LQ, CS_YBNL_MAIN, CS_YBNL_JLLQ } = OZ_NETS
const { CS_CREATE_ROLE, CS_DELETE_ACCOUNT, CS_USER_INFO, CS_ACTY_INFO } = OZ_NETS

const activities = () => retrv('Acty2Proxy')

test('she rests after each card, the red dot comes back by itself, and a new day counts anew', () => {
  const page = play('m1', EVENING)
  ask({ t: CS_YQTH_MAIN })
  ask({ t: CS_YBNL_MAIN })
  const lit = () => activities().check_acty(activities().check_acty_by_type(5011))
  const marks = () => [retrv('GameProxy').yb_biaoji.nuli[0], lit()]
  const seen = [marks()]
  ask({ t: CS_YBNL_JLLQ })
  seen.push(marks())
  ask({ t: CS_YBNL_JLLQ })
  // The second card came without any rest, so it is refused and the marks stay at one card.
  expect(page.floats()).toEqual(['未达到领取条件'])
  // This is exactly the 5400 seconds of REST. Nothing is asked before the next look, so the timer
  // set after the card must have lit the dot.
  clock.step(1.5 * HOUR)
  seen.push(marks())
  ask({ t: CS_YBNL_JLLQ })
  // From 20:00 the two steps lead to 00:30 of the next day, and the new list starts at no cards.
  clock.step(3 * HOUR)
  ask({ t: CS_YBNL_MAIN })
  seen.push(marks())
  expect(seen).toEqual([
    [0, true],
    [1, false],
    [1, true],
    [0, true],
  ])
  // Type 2 counts all cards written, so the new day does not take away the two of the evening.
  expect(activities().yqth_info?.[2]).toBe(2)
})

test('steps of a type are claimed in their order, and each one once', () => {
  const page = play('m1', EVENING)
  const [player] = page.server.world.players
  if (player) deed({ player, now: seconds() }, 'share', 3)
  ask({ t: CS_YQTH_MAIN })
  // With three shares, 102 fails because 101 is still open, 101 succeeds and then fails as a
  // repeat, 102 succeeds, 103 is not reached yet, and 301 lacks guests. Only the four failures
  // float a message.
  for (const act_id of [102, 101, 101, 102, 103, 301]) ask({ t: CS_YQTH_LQ, act_id })
  expect(page.floats()).toEqual(['数据异常', '奖励已领取过了', '未达到领取条件', '邀请人数未达成'])
  ask({ t: CS_YQTH_MAIN })
  expect([activities().yqth_info?.lq, activities().jinlan_num]).toEqual(['101,102', 10 + 15])
})

test('a step that she has claimed covers those of its type before it', () => {
  play()
  const counts = { share_num: 9, nuli_toal: 0, level10: 0, level20: 0, level30: 0, login2: 0, login3: 0, login7: 0 }
  // From 103 follow 101 and 102, which are of the same type with lower ids; 201 is the first of
  // its own type and adds nothing.
  activities().yqth_sy_cb({ ...counts, pay_total: 0, jinlan_num: 0, lq: '103,201' })
  expect(activities().yqth_info?.lq).toBe('101,102,103,201')
})

/** A member at home, and others whose pages ask the same server. */
function host_and_friends() {
  const { server } = play('m1', EVENING)
  const { world } = server
  const share_id = world.players[0]?.user_id ?? 0
  // Sends what the page of another member would send. The page under test learns nothing of it
  // until it asks for itself.
  const from = (member_id: string, request: Record<string, string | number>): void => {
    const form = { member_id, key: world.account(member_id).key, sid: 1, ...request }
    server.answer(new URLSearchParams(Object.entries(form).map(([name, value]) => [name, String(value)])).toString())
  }
  return {
    from,
    /** The friend's new role. */
    begin(member_id: string, name: string, more = {}): Player {
      // What is in more comes last, so a test can replace the server id or the inviter.
      from(member_id, { t: CS_CREATE_ROLE, name, share_id, ...more })
      const player = world.players.find((other) => other.name === name)
      if (!player) throw new Error(`${name} was not created`)
      return player
    },
    guests() {
      ask({ t: CS_YBNL_MAIN })
      return activities().ybnlyqjl_info.map(({ to_id, lq }) => [to_id, lq])
    },
  }
}

test('who begins through her link is her guest, and once grown up brings one gift', () => {
  const { begin, guests } = host_and_friends()
  const guest = begin('new2', '新来的')
  const to_id = guest.user_id
  // Too early, as the guest is still below level 10: her mark stays 0 and nothing is paid out.
  ask({ t: CS_YBNL_JLLQ, to_id })
  expect([guests(), activities().jinlan_num]).toEqual([[[to_id, 0]], 0])
  profile(guest).user_lv = 10
  expect(guests()).toEqual([[to_id, 1]])
  // Of these three claims only the first counts: the second repeats it, and 9001 is no guest of
  // hers. So the total below is 20, one gift.
  for (const id of [to_id, to_id, 9001]) ask({ t: CS_YBNL_JLLQ, to_id: id })
  ask({ t: CS_YQTH_MAIN })
  expect([guests(), activities().jinlan_num]).toEqual([[[to_id, 2]], 20])
})

test('only the first role of a member is a guest, and nobody is her own', () => {
  const { from, begin, guests } = host_and_friends()
  begin('m1', '还是我', { sid: 2 })
  const { user_id } = begin('new2', '新来的')
  begin('new2', '又来了', { sid: 2 })
  expect(guests()).toEqual([[user_id, 0]])
  // Deleting the role removes the guest, but does not make the member's next role count as a first
  // one.
  from('new2', { t: CS_DELETE_ACCOUNT, user_id })
  const last = begin('new2', '第三回')
  expect(guests()).toEqual([])
  // If ids are handed out in turn, one past the last is the id that this new role gets itself, so
  // she names herself as her inviter.
  expect(guests_of(begin('new3', '自己请自己', { share_id: last.user_id + 1 }))).toEqual({})
})

test('a guest counts by the days on which she was here, and by what she pays', () => {
  const { from, begin } = host_and_friends()
  const guest = begin('new2', '新来的')
  const after = (days: number, t: string) => {
    clock.step(days * 24 * HOUR)
    from('new2', { t })
    ask({ t: CS_YQTH_MAIN })
    return [6, 7, 8].map((type) => activities().yqth_info?.[type])
  }
  // The schedule is what a page asks for that is open over midnight.
  const seen = [after(0, CS_USER_INFO), after(1, CS_USER_INFO), after(5, CS_ACTY_INFO)]
  // The jump of five days added only one day of presence, the third. These four bring the fourth
  // to the seventh, so type 8 turns to 1 only at the last.
  for (let day = 0; day < 4; day++) seen.push(after(1, CS_USER_INFO))
  expect(seen).toEqual([[0, 0, 0], [1, 0, 0], ...Array(4).fill([1, 1, 0]), [1, 1, 1]])
  book_payment({ player: guest, now: seconds() }, 30)
  ask({ t: CS_YQTH_MAIN })
  expect(activities().yqth_info?.[9]).toBe(30)
})

test('nothing can be claimed once the run has ended, whatever a page asks', () => {
  const page = play('act5011_over')
  // Without to_id the request writes a card, with it a guest's gift is claimed; both are turned
  // down.
  for (const request of [{ t: CS_YBNL_JLLQ }, { t: CS_YBNL_JLLQ, to_id: 9001 }]) ask(request)
  ask({ t: CS_YQTH_LQ, act_id: 101 })
  expect(page.floats()).toEqual(['当前不在活动时间内', '当前不在活动时间内', '数据异常'])
})
