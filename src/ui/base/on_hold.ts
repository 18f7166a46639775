import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { TouchEvent } from '#engine/display/TouchEvent'

/** In ms. */
const HOLD = 750

/** Calls `then` when a finger has rested on the node for a while. One that drags does not count, and no tap follows. */
export function on_hold(node: DisplayNode, then: () => void): void {
  let stop = () => {}
  let held = false
  const begin = () => {
    stop()
    held = false
    const due = clock.now() + HOLD
    let over = false
    stop = clock.onFrame(() => {
      // A late frame may run before the page hears that the finger has left: so it counts in the one after that.
      if (over) {
        stop()
        held = node.onStage
        if (held) then()
      }
      over = clock.now() >= due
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
