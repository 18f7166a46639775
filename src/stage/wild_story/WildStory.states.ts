/*
 * Sets up HYDramaScreen at several points of the story: told writes the story id into the player's
 * wilds, then taps the given labels.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { wilds } from '#dev/server/wilds'
import type { States } from '#engine/skin/States'

const told = (story: number, ...taps: string[]) =>
  member('HYDramaScreen', {
    who: 'old1',
    prepare: ({ player }: Visit) => void Object.assign(wilds(player), { story }),
    walk: (game) => game.tap(...taps),
  })

export const states: States = {
  tales: told(20_004),
  begun: told(20_000),
  next: told(20_004, '断桥收过桥费'),
  all: told(20_012),
}
