import type { Box } from './drawing'

export interface Rectangle {
  width: number
  height: number
}

interface Page<T> {
  page: Rectangle
  places: Map<T, Box>
}

/** From `x` on, up to the next step, the page is free below `y`. */
interface Step {
  x: number
  y: number
}

/** Widths that are tried, for one of a square page without gaps. They keep pages nearly square: no side may grow too long. */
const WIDTHS = [1, 1.03, 1.06, 1.09, 1.12, 1.15]

/** The highest place that has room for this width; the leftmost of several. */
function findRoom(steps: readonly Step[], width: number, across: number): Step {
  let found: Step = { x: 0, y: Number.POSITIVE_INFINITY }
  steps.forEach(({ x }, first) => {
    if (x + width > across) return
    let y = 0
    for (let i = first; i < steps.length; i++) {
      const step = steps[i]
      if (step && step.x < x + width) y = Math.max(y, step.y)
    }
    if (y < found.y) found = { x, y }
  })
  return found
}

/** The steps once a rectangle that ends at `right` and `bottom` has been placed at `x`. */
function cover(steps: readonly Step[], x: number, right: number, bottom: number): Step[] {
  const before = steps.filter((step) => step.x < x)
  const after = steps.filter((step) => step.x > right)
  const beside = steps[steps.length - after.length - 1]?.y ?? 0
  return [...before, { x, y: bottom }, { x: right, y: beside }, ...after]
}

/** Puts one after the other where it comes to lie highest. */
function fill<T extends Rectangle>(list: readonly T[], across: number, gap: number): Page<T> {
  const places = new Map<T, Box>()
  const page = { width: 0, height: 0 }
  let steps: Step[] = [{ x: 0, y: 0 }]
  for (const each of list) {
    const { x, y } = findRoom(steps, each.width + 2 * gap, across)
    const right = x + each.width + 2 * gap
    const bottom = y + each.height + 2 * gap
    places.set(each, [x + gap, y + gap, each.width, each.height])
    page.width = Math.max(page.width, right)
    page.height = Math.max(page.height, bottom)
    steps = cover(steps, x, right, bottom)
  }
  return { page, places }
}

/**
 * Finds a place on one page for every rectangle, apart, so that neighbours do not show when shrunk. The page is the smallest of
 * several: it stays in memory for as long as any of its pictures is shown.
 */
export function packPage<T extends Rectangle>(list: readonly T[], gap = 2): Page<T> {
  const area = list.reduce((sum, { width, height }) => sum + (width + 2 * gap) * (height + 2 * gap), 0)
  const widest = Math.max(0, ...list.map(({ width }) => width + 2 * gap))
  const highestFirst = [...list].sort((one, other) => other.height - one.height)
  const pages = WIDTHS.map((share) => fill(highestFirst, Math.max(widest, Math.ceil(Math.sqrt(area) * share)), gap))
  const size = ({ page }: Page<T>) => page.width * page.height
  return pages.reduce((best, next) => (size(next) < size(best) ? next : best))
}
