/*
 * Checks that daily and weekly counts start afresh when the clock passes their hour, although the
 * test sends no further request. Each test starts shortly before the boundary, notes what has been
 * done, steps the clock over it and reads the proxies again.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { DUEL_CHANNEL } from './duels'
import { friend_list } from './friends'

/** An hour of the first Monday at the server, whose zone is UTC+8. */
const monday = (hour: number): number => Date.UTC(2026, 2, 9, hour - 8)

test('after midnight friends can be visited and challenged again, and purchases are counted anew', () => {
  // Half an hour before midnight at the server, so the step of one hour below ends at 00:30 on
  // Monday.
  play('m1', monday(0) - 1_800_000)
  ask({ t: OZ_NETS.CS_FRIEND_DATA })
  ask({ t: OZ_NETS.CS_JZSZ_RANK, secret: DUEL_CHANNEL })
  const { lists } = retrv('FriendProxy')
  const to_id = lists[friend_list.friends].entries[0]?.user_id ?? 0
  ask({ t: OZ_NETS.CS_FREIEND_YJBAIF, type: 1 })
  ask({ t: OZ_NETS.CS_JZSZ_SEND, secret: DUEL_CHANNEL, to_id, self_sci: 1 })
  ask({ t: OZ_NETS.CS_LUEDUO_GMLDD, num: 1 })
  ask({ t: OZ_NETS.CS_FRIEND_BUY, id: 2007, num: 1 })
  // A function, because the same four values are read from the proxies before and after midnight.
  const done = () => [
    !retrv('FriendProxy').baifang2,
    retrv('UnionProxy').is_lingtu_has_send(to_id),
    retrv('LueDuoProxy').get_ldd_buy_num,
    Object.keys(retrv('FriendProxy').friend_gift_log).length,
  ]
  expect(done()).toEqual([true, true, 1, 1])
  clock.step(3_600_000)
  expect(done()).toEqual([false, false, 0, 0])
})

test('the tasks of companions begin anew on Monday at five', () => {
  play('old1', monday(4))
  ask({ t: OZ_NETS.CS_TPXZ_MAIN })
  const done = () => retrv('TongPaoProxy').xz_task.reduce((sum, { finish_num }) => sum + finish_num, 0)
  const before = done()
  clock.step(2 * 3_600_000)
  // From four o'clock the step leads to six, past the change at five. The comparison is strict, so
  // it also fails if there was no progress beforehand.
  expect(done()).toBeLessThan(before / 10)
})
