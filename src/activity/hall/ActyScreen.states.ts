/*
 * Named states of ActyScreen: tabs chosen by type, one act before its start and after its end, and
 * a tab expected to be empty.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  usual: member('ActyScreen'),
  limited: member('ActyScreen', { param: { type: 2 } }),
  lasting: member('ActyScreen', { param: { type: 3 } }),
  soon: member('ActyScreen', { who: 'act5002_soon', param: { act_id: 5002 } }),
  over: member('ActyScreen', { who: 'act5002_over', param: { act_id: 5002 } }),
  empty: member('ActyScreen', { who: 'act5002', param: { type: 4 } }),
}
