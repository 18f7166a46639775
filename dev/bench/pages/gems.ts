/** A member with a bag of gems for one slot. */
import { app } from '#engine/app'
import { animations } from '#engine/motion/animations'
import { openStage, painted } from '#engine/testing'
import { cast } from '../../../content/art/motion/cast'
import { Game } from '../../member/Game'
import { scrollers } from '../../member/screen'
import { casket, new_gem } from '../../server/gems'
import { play, SHARPNESS } from './scenes'

const BANGLES = [40_101, 40_102, 40_103, 40_104, 40_105]

const game = new Game('m1')

export async function enter(count: number): Promise<void> {
  await openStage(1280, SHARPNESS)
  animations.open(cast)
  await game.log_in({
    prepare({ player }) {
      // Emptied first, so that the bag holds just `count` gems.
      casket(player).gems = []
      // The five ids come round in order: place 7 takes 7 % 5 = 2, which is 40,103. The 0 is for
      // the type checker, as the index stays within the list.
      for (let place = 0; place < count; place++) new_gem(player, BANGLES[place % BANGLES.length] ?? 0)
    },
  })
  await game.open('GemScreen')
  app.draw()
  await painted()
}

export function scroll(frames: number): Promise<void> {
  const [list] = scrollers()
  if (!list) throw new Error('The bag does not scroll')
  // Starts at the top and moves by 10 a frame, so 30 frames end at 290.
  return play(frames, (frame) => {
    list.scrollV = frame * 10
  })
}
