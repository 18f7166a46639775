import { expect, test } from 'vitest'
import { likeness } from '../../../content/art/likeness'
import { FORMS, item } from '../../../content/art/things/item'
import { told } from '../../../content/art/wishes'
import { read } from './drawing'
import { bounds, brush, paint } from './paint'

const SCALE = 0.2
/** What sticks out by less is only rim. */
const SLACK = 2
const MARGIN = 20

/** A half figure's sleeves may leave its picture; what she holds, in the upper part, may not. */
test.each([
  ['full', 1],
  ['puppet', 1],
  ['half', 0.55],
] as const)('nobody is cut at the sides or the top of her %s picture', (kind, upper) => {
  const cut = Object.keys(told.looks).filter((id) => {
    const drawing = read(likeness(id, kind))
    const [x, y, width, height] = drawing.box
    const c = brush(width * SCALE + 2 * MARGIN, height * SCALE * upper + MARGIN)
    c.setTransform(SCALE, 0, 0, SCALE, MARGIN - x * SCALE, MARGIN - y * SCALE)
    paint(c, drawing)
    const [left = 0, top = 0, right = 0] = bounds(c) ?? []
    return Math.min(left, top, c.canvas.width - right) < MARGIN - SLACK
  })
  expect(cut).toEqual([])
})

test('no thing is cut at the edge of its picture', () => {
  const cut = Object.keys(FORMS).filter((form) => {
    const side = 128 + 2 * MARGIN
    const c = brush(side, side)
    c.translate(side / 2, side / 2)
    paint(c, read(item(form, { form })))
    const [left = 0, top = 0, right = 0, bottom = 0] = bounds(c) ?? []
    return Math.min(left, top, side - right, side - bottom) < MARGIN - SLACK
  })
  expect(cut).toEqual([])
})
