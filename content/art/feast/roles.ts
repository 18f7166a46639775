// The palace cat, for the list of `motion/cast.ts`. It draws nothing, so that the page need not load the drawings.
import type { Role } from '#engine/motion/cast'
import { CAT } from './catclips'

/** cathd is the palace cat, cat-3 its third coat. */
export function feasting(name: string): Role | null {
  const [, cat, coat = 1] = /^(cathd|cat-(\d+))$/.exec(name) ?? []
  return cat ? { armature: CAT, sheet: `cat ${coat}`, size: 1, clip: () => 'sit' } : null
}
