/*
 * Describes one state for each mask popup; the choice is opened for suit 7.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  level: member('MaskQHAlert'),
  choice: member('SelectMaskAlert', { param: { suit_id: 7 } }),
}
