/*
 * Covers both branches of the stage's rule and the resolution's cap; 1000 by 1440 lies on the
 * boundary, counts as not wide and so keeps 720 across.
 */
import { expect, test } from 'vitest'
import { stageSize } from './stageSize'

test.each([
  ['a phone', 390, 844, 3, 720, 1558, 1.625],
  ['the widest that keeps the width', 1000, 1440, 1, 720, 1037, 1000 / 720],
  ['a tablet shows the whole height', 768, 1024, 2, 960, 1280, 1.6],
  ['a desktop window', 1920, 1080, 1, 2276, 1280, 1920 / 2276],
  ['more than two pixels a unit are not drawn', 900, 1800, 3, 720, 1440, 2],
])('%s', (_, pageWidth, pageHeight, pixelRatio, width, height, resolution) => {
  expect(stageSize(pageWidth, pageHeight, pixelRatio)).toEqual({ width, height, resolution })
})
