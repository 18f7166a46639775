import { expect, test } from 'vitest'
import { packPage } from './page'

/** What a standing figure is made of: each part comes twice, once as its edge. */
const FIGURE = [
  [338, 230],
  [242, 251],
  [165, 319],
  [126, 300],
  [140, 216],
  [242, 102],
  [133, 184],
  [133, 184],
  [100, 60],
  [60, 60],
  [40, 30],
].flatMap(([width = 0, height = 0]) => [
  { width, height },
  { width, height },
])

test('pictures share a page apart from each other, and leave little of it empty', () => {
  const { page, places } = packPage(FIGURE, 2)
  const boxes = FIGURE.map((each) => {
    const [left = 0, top = 0, width = 0, height = 0] = places.get(each) ?? []
    return { left, top, right: left + width, bottom: top + height }
  })
  const meet = boxes.flatMap((one, place) =>
    boxes
      .slice(place + 1)
      .filter(({ left, right }) => one.left < right + 4 && left < one.right + 4)
      .filter(({ top, bottom }) => one.top < bottom + 4 && top < one.bottom + 4),
  )
  expect(meet).toEqual([])
  expect(Math.min(...boxes.flatMap(({ left, top }) => [left, top]))).toBeGreaterThanOrEqual(2)
  expect(Math.max(...boxes.map(({ right }) => right))).toBeLessThanOrEqual(page.width - 2)
  expect(Math.max(...boxes.map(({ bottom }) => bottom))).toBeLessThanOrEqual(page.height - 2)
  const used = FIGURE.reduce((sum, { width, height }) => sum + width * height, 0)
  expect(used / (page.width * page.height)).toBeGreaterThan(0.8)
  expect(Math.max(page.width, page.height)).toBeLessThan(1.25 * Math.sqrt(used))
})
