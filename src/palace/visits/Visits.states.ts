/*
 * Reaches states of XQBYuanScreen by tapping from its opening; `away` and `back` pick and send
 * first, since only a visitor already sent can be called back.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const after = (...taps: string[]) => member('XQBYuanScreen', { walk: (game) => game.tap(...taps) })
const SEND = ['pick_b', 'send_b']

export const states: States = {
  free: after(),
  picker: after('xz_btn', '苏折柳'),
  prepared: after('pick_b'),
  away: after(...SEND, 'go1_btn', 'ok_b'),
  back: after(...SEND, 'go1_btn', 'ok_b', '接回宫中'),
  children: after('子女归省', ...SEND),
  locked: member('XQBYuanScreen', {
    walk: async (game) => {
      await game.tap('next_b', 'next_b')
    },
  }),
}
