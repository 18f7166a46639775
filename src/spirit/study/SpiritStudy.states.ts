import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const BOOK = 'LYaoSelectBookAlert.paged > 《壳要厚》'

export const states: States = {
  usual: member('LYaoXiuXiScreen', { who: 'old1' }),
  books: member('LYaoXiuXiScreen', { who: 'old1', walk: (game) => game.tap('add_book_b') }),
  locked: member('LYaoXiuXiScreen', { who: 'old1', walk: (game) => game.tap('add_book_b', BOOK) }),
}
