/*
 * Shows the sweep result twice: seven arena fights bringing 1000 to 7000 silver, and a boss's four
 * award lists, paired into runs 4 and 5.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const silver = (shuliang: number) => ({ type: 1, id: 0, shuliang })
const tea = { type: 4, id: 1001, shuliang: 2 }

export const states: States = {
  arena: member('JJCYJTZView', { param: [1, 2, 3, 4, 5, 6, 7].map((fight) => silver(fight * 1000)) }),
  boss: member('JJCYJTZView', {
    who: 'act155',
    param: { start_num: 4, award: [[silver(9000)], [tea], [silver(9000)], [tea]] },
  }),
}
