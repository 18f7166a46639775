/*
 * Previews of the year book, opened at chosen pages by tapping through it as a reader would, with
 * a pause after every turn.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { year_review } from '#dev/server/year_review'
import type { States } from '#engine/skin/States'

/** A page folds away, the next one opens, and its text is written. */
const READ = 4000

async function turn(game: Game, pages: number): Promise<void> {
  for (let turned = 0; turned < pages; turned++) {
    // The cover opens with its own button, so seven pages are one tap on open_b and six on next_b.
    await game.tap(turned ? 'next_b' : 'open_b')
    await game.settle(READ)
  }
}

const book = (pages: number, prepare: (visit: Visit) => void = () => {}) =>
  member('ZNQMainScreen', {
    who: 'act1320',
    prepare,
    async walk(game: Game) {
      await game.tap('回忆录')
      await turn(game, pages)
    },
  })

export const states: States = {
  cover: book(0),
  beginning: book(1),
  space: book(7),
  companion: book(10),
  last: book(15),
  newcomer: book(1, ({ player, now }) => Object.assign(player, { since: now })),
  awakened: member('ZNQReviewBook', {
    who: 'top',
    // The spread comes second, so a state in the year's data would replace this 1.
    param: ({ visit }) => ({ state: 1, ...year_review(visit) }),
    walk: (game) => turn(game, 3),
  }),
}
