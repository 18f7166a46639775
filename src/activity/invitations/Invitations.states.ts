/*
 * Poses the alerts of the invitations for the dev members, with or without guests, during the run
 * and after it.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { spread_word } from '#dev/server/invitations'
import type { States } from '#engine/skin/States'

/**
 * The count is fixed here and the visit comes later, when the member is prepared; spread_word then
 * runs that many times on the same visit.
 */
const shared = (times: number) => (visit: Visit) => {
  for (let time = 0; time < times; time++) spread_word(visit)
}

export const states: States = {
  steps: member('YQTHAlert', { prepare: shared(5) }),
  steps_over: member('YQTHAlert', { who: 'act5011_over' }),
  no_guest: member('YbxnliView'),
  guests: member('YbxnliView', {
    prepare: shared(9),
    walk: (game) => game.tap('write_b', 'PRewardAlert.ok_b', '领取', 'PRewardAlert.ok_b'),
  }),
  guests_over: member('YbxnliView', { who: 'act5011_over' }),
  shop: member('YQTHDHAlert'),
}
