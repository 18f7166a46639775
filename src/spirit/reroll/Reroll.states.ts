/*
 * Names four moments of the reroll screen as seen by old1: untouched, with more values shown, with
 * a lock marked in the popup, and with the roll button tapped.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  usual: member('LYaoCLScreen', { who: 'old1' }),
  more: member('LYaoCLScreen', { who: 'old1', walk: (game) => game.tap('more_b') }),
  lock: member('LYaoCLScreen', { who: 'old1', walk: (game) => game.tap('lock_b', 'LYaoCLLockAlert.list.0') }),
  asked: member('LYaoCLScreen', { who: 'old1', walk: (game) => game.tap('roll_b') }),
}
