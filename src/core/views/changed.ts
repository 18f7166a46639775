import { notice } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { clock } from '#engine/clock'

let due = false
/** Grows with each change: a view that was made since the last one shows it already. */
export let change = 0

/** Something may be different now: each open view that only shows state is drawn again, once, before the next frame. */
export function state_changed(): void {
  due = true
  change++
}

/** For tests: nothing waits to be drawn again. */
export function forget_changes(): void {
  due = false
}

clock.onFrame(() => {
  if (!due) return
  due = false
  notice(OZ_NOTICE.STATE_CHANGED)
})
