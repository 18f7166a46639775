/** Where a finger reaches what a target names: see `find`. */
import { app } from '#engine/app'
import type { Point } from '#engine/display/layout'
import { aim, find, scroll_to, scrollers, turn_page } from './screen'

/** Of long lists, whose rows are built as they come into sight. */
const PAGES = 60

/** Scrolls to it where that is needed. */
export function point(target: string): Point | undefined {
  app.stage.update()
  const open = scrollers()
  for (const node of find(target)) {
    const point = aim(node)
    if (point) return point
    if (!open.some((scroller) => scroller.contains(node))) continue
    scroll_to(node)
    // Rows of a long list change their records as it scrolls.
    return find(target).map(aim).find(Boolean)
  }
}

/** The same, for a row that is not built yet: leafs through all that can be scrolled. */
export function leaf(target: string): Point | undefined {
  for (const scroller of scrollers()) {
    const { scrollH, scrollV } = scroller
    for (let page = 0; page < PAGES; page++) {
      turn_page(scroller)
      const found = point(target)
      if (found) return found
    }
    scroller.scrollH = scrollH
    scroller.scrollV = scrollV
  }
}
