/*
 * Times two changes on one stage by turns: an avatar that puts on other clothes, and a hero's
 * animation that replaces the one before. Both go through `timed`, which makes the change, steps
 * the stage and waits until it is painted. The pair keeps that order, clothes first, and its
 * reader depends on it.
 */
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import { openStage, painted } from '#engine/testing'
import { Avatar } from '#ui/clothes/Avatar'
import { FIGURE } from '#ui/clothes/Dressed'
import { cast } from '../../../content/art/motion/cast'
import { in_turn } from '../Figure'

/** The ms until she stands in other clothes, and until a hero of the same size is painted. */
export async function try_on(): Promise<[number, number]> {
  const { stage, step } = await openStage(1280, 1)
  animations.open(cast)
  const avatar = stage.addChild(Object.assign(new Avatar(), { height: 1000, tall: FIGURE }))
  const timed = async (change: () => void): Promise<number> => {
    const begin = performance.now()
    change()
    step()
    await painted()
    return performance.now() - begin
  }
  // Both numbers grow with every round, so that none repeats what is already shown: 1001, 2001 and
  // so on, then 1002, 2002.
  let suit = 1
  let hero = 101
  let shown: DisplayNode | undefined
  return in_turn(
    11,
    () =>
      timed(() => avatar.set_clothes_ids([1000, 2000, 3000, 4000, 5000].map((slot) => slot + suit))).finally(
        () => suit++,
      ),
    () =>
      timed(() => {
        shown?.removeSelf()
        shown = stage.addChild(Object.assign(new Animation(`a${hero++}`), { x: 360, y: 1000 }))
      }),
  )
}
