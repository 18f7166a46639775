import type { Animation } from '#engine/motion/Animation'
import type { BasicRender } from '#ui/base/BasicRender'

const EFFECT = 'hejisj'
const SCALE = 0.5
const playing = new WeakMap<BasicRender<never>, Animation>()

export interface FlashOptions {
  scalex?: number
}

/** Something in the row has just changed for the better. Its middle flashes once; a flash that still plays is enough. */
export async function flash<T>(row: BasicRender<T>, { scalex = SCALE }: FlashOptions = {}): Promise<void> {
  if (playing.has(row as never)) return
  const effect = await row.as_dragon(EFFECT)
  if (!effect || playing.has(row as never)) return
  playing.set(row as never, effect)
  effect.x = row.width / 2
  effect.y = row.height / 2
  effect.scaleX = scalex
  effect.scaleY = SCALE
  effect.on('complete', () => {
    playing.delete(row as never)
    row.oz_remove_dragon(effect)
  })
  row.addChild(effect).play(undefined, 1)
}
