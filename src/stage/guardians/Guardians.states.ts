import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  wheel: member('GuardJSScreen', { who: 'old1' }),
  lacked: member('GuardJSScreen', { who: 'old1', param: { toid: 6 } }),
  armed: member('GuardJSScreen', { who: 'top1' }),
  details: member('GuardXQView', { who: 'old1', param: { id: 9, star: 3, level: 40 } }),
  star: member('GuardJFAlert', { who: 'old1', param: { id: 3, type: 'sx' } }),
}
