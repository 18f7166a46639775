/*
 * Names the stages of the study screen that can be shown on their own, each reached from a fresh
 * start by real taps.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * A passive book, which the locked state needs, since a special one would refuse the lock.
 */
const BOOK = 'LYaoSelectBookAlert.paged > 《壳很厚》'

const study = (...taps: string[]) => member('LYaoXiuXiScreen', { who: 'old1', walk: (game) => game.tap(...taps) })

export const states: States = {
  usual: member('LYaoXiuXiScreen', { who: 'old1' }),
  books: study('add_book_b'),
  locked: study('add_book_b', BOOK, 'skill_list > 吃饱就睡', 'lock_b'),
  learnt: study('add_book_b', BOOK, 'xiuxi_b', 'AlertView.ok_b'),
}
