/*
 * Names the states of the wish pool, each reached by opening HeroXuyuanView as a member and
 * tapping on from there.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const pool = (...taps: string[]) => member('HeroXuyuanView', { walk: (game) => game.tap(...taps) })
const PICK = ['pick_b', 'paged.list.1']

export const states: States = {
  nobody: pool(),
  picking: pool(...PICK),
  granted: pool(...PICK, 'done_b', 'wish_b'),
  whisper: pool(...PICK, 'done_b', 'hear_b', 'siyu_b'),
  koi: pool('koi_b'),
}
