/*
 * Names the states of the companions' page, most of them reached by taps that start from
 * `FriendScreen`. The blessing window is opened directly instead, with the side story as its
 * parameter.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const walk = (...taps: string[]) => member('FriendScreen', { who: 'old1', walk: (game) => game.tap(...taps) })

export const states: States = {
  together: walk(),
  food: walk('tab_ui > 投喂'),
  fed: walk('tab_ui > 投喂', '一键投喂'),
  no_food: walk('tab_ui > 投喂', '一键投喂', 'TongPaoTWJGuoAlert.ok_b'),
  tasks: walk('tasks_b'),
  donations: walk('tasks_b', '协作捐献'),
  shares: walk('tasks_b', 'other_b'),
  ranking: walk('rank_b'),
  details: walk('details_b'),
  note: walk('note_b'),
  letter: walk('来信'),
  part: walk('part_b', '强制割袍'),
  blessing: member('TPGWAlert', { who: 'old1', param: { type: 'sidestory' } }),
}
