import type { DisplayNode } from '#engine/display/DisplayNode'
import { animations } from '#engine/motion/animations'
import type { Picture } from '#engine/pictures/Picture'
import { decorate } from '#ui/people/decorate'

/** The sign of an entry: its animation, where there is one of that name. */
export const show_art = ({ art_p, art_g }: { art_p: Picture; art_g: DisplayNode }, art: string): void =>
  decorate(art_p, art_g, animations.has(art) ? art : `${art}_png`)
