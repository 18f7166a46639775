import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { clock } from '#engine/clock'
import { ask, play } from '../../../dev/server/playing'
import { DUEL_CHANNEL } from './duels'
import { friend_list } from './friends'

test('after midnight friends can be visited and challenged again', () => {
  play('m1', Date.UTC(2026, 2, 9, 15, 30))
  ask({ t: OZ_NETS.CS_FRIEND_DATA }, { t: OZ_NETS.CS_JZSZ_RANK, secret: DUEL_CHANNEL })
  const [friend] = retrv('FriendProxy').lists[friend_list.friends].entries
  const to_id = friend?.user_id ?? 0
  ask({ t: OZ_NETS.CS_FREIEND_YJBAIF })
  ask({ t: OZ_NETS.CS_JZSZ_SEND, secret: DUEL_CHANNEL, to_id, self_sci: 1 })
  const done = () => [!retrv('FriendProxy').baifang2, retrv('UnionProxy').is_lingtu_has_send(to_id)]
  expect(done()).toEqual([true, true])
  clock.step(3_600_000)
  expect(done()).toEqual([false, false])
})
