/*
 * Sets up NSFangScreen in named states. An entry may name the member with who, and its walk taps
 * on from there until the wanted state is on show; lesson has no walk and stays as the screen
 * opens.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  lesson: member('NSFangScreen'),
  locked: member('NSFangScreen', { walk: (game) => game.tap('kemu_list.2') }),
  outcomes: member('NSFangScreen', { who: 'top1', walk: (game) => game.tap('请教大学士', 'ten_b') }),
  outcome: member('NSFangScreen', { walk: (game) => game.tap('one_b') }),
  free: member('NSFangScreen', { who: 'top1', walk: (game) => game.tap('kemu_list.6') }),
  spirits: member('NSFangScreen', { who: 'old1', walk: (game) => game.tap('御灵') }),
  named: member('NSFangScreen', { who: 'top1', walk: (game) => game.tap('师承') }),
  festival: member('NSFangScreen', { who: 'act402', walk: (game) => game.tap('请教大学士') }),
  exchange: member('NSFangScreen', { walk: (game) => game.tap('exchange_b') }),
}
