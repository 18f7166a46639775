import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { Ghost } from '#engine/display/Ghost'
import { tween } from '#engine/motion/tween'
import { layers } from './layers'

let last = Number.NaN

/** What can be seen now fades away over what comes next: called before views go. Toasts and hints are not concerned. */
export function fade_out(ms: number): void {
  if (clock.now() === last) return
  last = clock.now()
  const ghost = app.stage.addChildAt(new Ghost(), layers()._guide_g.zIndex)
  tween(ghost).to({ alpha: 0 }, ms).call(ghost.removeSelf, ghost)
}
