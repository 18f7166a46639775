import type { Box } from './drawing'

export interface Rectangle {
  width: number
  height: number
}

/**
 * Finds a place on one page for every rectangle: the highest first, in rows, apart, so that neighbours do not show when
 * shrunk. Fills about three quarters of the page.
 */
export function shelve<T extends Rectangle>(list: readonly T[], gap = 2): { page: Rectangle; places: Map<T, Box> } {
  const area = list.reduce((sum, { width, height }) => sum + (width + 2 * gap) * (height + 2 * gap), 0)
  const across = Math.max(Math.ceil(Math.sqrt(area) * 1.06), ...list.map(({ width }) => width + 2 * gap))
  const places = new Map<T, Box>()
  let x = 0
  let y = 0
  let row = 0
  for (const each of [...list].sort((a, b) => b.height - a.height)) {
    if (x + each.width + 2 * gap > across) {
      y += row
      x = 0
      row = 0
    }
    places.set(each, [x + gap, y + gap, each.width, each.height])
    x += each.width + 2 * gap
    row = Math.max(row, each.height + 2 * gap)
  }
  return { page: { width: across, height: y + row }, places }
}
