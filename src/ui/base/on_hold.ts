import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { TouchEvent } from '#engine/display/TouchEvent'

/** In ms. */
const HOLD = 750
/** A late frame is over before the page hears that the finger has left meanwhile: of its time no more than this counts. */
const LONGEST_FRAME = 50

/** Calls `then` when a finger has rested on the node for a while. One that drags does not count, and no tap follows. */
export function on_hold(node: DisplayNode, then: () => void): void {
  let stop = () => {}
  let held = false
  const begin = () => {
    stop()
    held = false
    let left = HOLD
    stop = clock.onFrame((ms) => {
      left -= Math.min(ms, LONGEST_FRAME)
      if (left > 0) return
      stop()
      held = node.onStage
      if (held) then()
    })
  }
  const tap = (event: TouchEvent) => {
    if (held) event.stopNow()
    held = false
  }
  node.on('touchBegin', begin)
  node.on('touchTap', tap, null, true)
  for (const type of ['touchMove', 'touchEnd', 'touchReleaseOutside']) node.on(type, () => stop())
}
