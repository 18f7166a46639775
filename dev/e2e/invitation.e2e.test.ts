/*
 * Follows an invitation from the friend's first login to the host's gift, switching between two
 * browsers and the server's own records. The host's user id goes into the friend's build as
 * `oz_share_uid`, and that links the two.
 */
import { expect, test } from 'vitest'
import { guests } from '../server/guests'
import { profile } from '../server/profile'
import { open_house } from './house'

const house = open_house()

test('a friend who comes by her invitation joins her list, and brings one gift when she has grown', async () => {
  const [lan] = await house.at_home('lan')
  const host = house.role('lan')
  const friend = await house.player({ oz_share_uid: String(host.user_id) })
  await friend.login('new-friend')
  await friend.tap('UserAgreementAlert.ok_b')
  await expect.poll(() => Object.keys(guests(host)).length).toBe(1)
  // `house.role` throws while a member has no role, so the poll above must pass first.
  const guest = house.role('new-friend')

  const open = () =>
    lan.run(`
      const { Tools } = await import('/src/core/tools/Tools.ts')
      Tools.pop_view('YbxnliView')`)
  await open()
  await lan.reads('YbxnliView.list', guest.name)
  await lan.tap('YbxnliView.close_b')
  profile(guest).user_lv = 10
  await open()
  await lan.tap('YbxnliView.list.0.first_b')
  await lan.taps_away('PRewardAlert.ok_b')
  await lan.reads('YbxnliView.list', '已领取')
})
