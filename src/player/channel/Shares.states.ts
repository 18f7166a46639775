import { Lang } from '#core/tables/Lang'
import { member } from '#dev/member/member'
import { clock } from '#engine/clock'
import type { States } from '#engine/skin/States'

/**
 * Whole seconds, the unit in which QVX2YZMView counts its wait.
 */
const now = (): number => Math.floor(clock.epoch() / 1000)

export const states: States = {
  gift: member('ActyFXYLiAlert'),
  post: member('ZjShareAlert'),
  recorded: member('ZjShareConfirmAlert', { param: () => Lang.share_recorded }),
  menu: member('WXShareAlert'),
  friends: member('ZiYuView'),
  merged: member('HeFuShuoMingAlert'),
  desktop: member('AddDesktop2Alert'),
  code: member('MainScreen', {
    // Taken when the state is walked, so the wait starts at its full 60 seconds; a fixed time in
    // the past would show the code as available again.
    walk: (game) => game.open('QVX2YZMView', { phone: '13800001111', time: now() }),
  }),
}
