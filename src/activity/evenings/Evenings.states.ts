/*
 * Lists the looks of the evenings: the screen while they run and afterwards, and the tasks of
 * evenings 1 and 3.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  evenings: member('YHJSScreen', { who: 'act4001' }),
  over: member('YHJSScreen', { who: 'act4001_over' }),
  tasks: member('JCFYView', { who: 'act4001', param: 1 }),
  heroes: member('JCFYView', { who: 'act4001', param: 3 }),
}
