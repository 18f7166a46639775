import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  classic: member('JJCNewMainScreen', { who: 'old1' }),
  empress: member('NHJJCMainScreen', { who: 'old1' }),
  achievements: member('JJCCJAlert', { who: 'old1', param: 1 }),
}
