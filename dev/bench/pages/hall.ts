/** A member in the hall of her consorts. */
import { app } from '#engine/app'
import { animations } from '#engine/motion/animations'
import { openStage, painted } from '#engine/testing'
import type { YXDianScreen } from '#palace/hall/YXDianScreen'
import { cast } from '../../../content/art/motion/cast'
import { Game } from '../../member/Game'
import { scrollers } from '../../member/screen'
import { heroes } from '../../server/handlers/heroes'
import { add_consort, add_guest, household } from '../../server/household'
import { play, SHARPNESS } from './scenes'

/** It lets most of them pass, so that both halls have as many cards in sight. */
const FILTER = { cultural: [1, 2, 3, 4, 5, 6, 7] }

/** A palace that is not looked at. */
const ELSEWHERE = 1

const game = new Game('m1')
/**
 * Asked for anew at each use, so no screen is held from before the hall was opened.
 */
const screen = () => game.part<YXDianScreen>('YXDianScreen')

export async function enter(people: number): Promise<void> {
  await openStage(1280, SHARPNESS)
  animations.open(cast)
  await game.log_in({
    prepare({ player }) {
      const home = household(player)
      for (const { mid } of heroes(player)) add_consort(home, mid)
      // Guests only fill up what the heroes leave open. If there are already more consorts than
      // `people`, none is added and the next line moves the surplus out: of 30 with `people` at
      // 20, the last ten.
      while (home.consorts.length < people) add_guest(home)
      for (const surplus of home.consorts.slice(people)) surplus.palace_id = ELSEWHERE
    },
  })
  await game.open('YXDianScreen')
  app.draw()
  await painted()
}

/**
 * Even frames turn to page 2 and odd ones to page 1, so each call changes the page. This needs a
 * hall of at least two pages.
 */
export const turn = (times: number) => play(times, (time) => screen().cards.paged.turn_to(2 - (time % 2)))

/**
 * Even frames set the filter and odd ones lift it, beginning with a set.
 */
export const filter = (times: number) => play(times, (time) => screen().fresh_sx(time % 2 ? {} : FILTER))

export function scroll(frames: number): Promise<void> {
  // Takes the scroller that lies within the cards, as others may be on the page.
  const list = scrollers().find((scroller) => screen().cards.contains(scroller))
  if (!list) throw new Error('The hall does not scroll')
  return play(frames, (frame) => {
    list.scrollV = frame * 35
  })
}
