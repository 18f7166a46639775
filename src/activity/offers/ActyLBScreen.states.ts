/*
 * Shows the pack screen on its first tab and on its adverts.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  limited: member('ActyLBScreen'),
  adverts: member('ActyLBScreen', { param: { type: 1 } }),
}
