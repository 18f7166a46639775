import { expect, test } from 'vitest'
import { openStage, type Pixel } from '../testing'
import { colorMatrix } from './colorMatrix'
import type { DisplayNode } from './DisplayNode'
import { Group } from './Group'
import { Rect } from './Rect'

const BLACK: Pixel = [0, 0, 0, 255]
const RED: Pixel = [255, 0, 0, 255]

function rect(parent: DisplayNode, color: number, x: number, y: number, width: number, height: number): Rect {
  return Object.assign(parent.addChild(new Rect()), { color, x, y, width, height })
}

test('paint', async () => {
  const { stage, pixel } = await openStage(400, 1)
  const red = rect(stage, 0xff0000, 0, 0, 100, 100)
  red.paint = colorMatrix([0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0])
  expect(pixel(50, 50)).toEqual([0, 255, 0, 255])
  red.round = true
  expect(pixel(50, 50)).toEqual([0, 255, 0, 255])
  expect(pixel(5, 5)).toEqual(BLACK)
  red.paint = 0
  expect(pixel(50, 50)).toEqual(RED)
})

test('clip', async () => {
  const { stage, pixel, step } = await openStage(400, 1)
  const group = stage.addChild(new Group())
  rect(group, 0xff0000, 0, 0, 100, 100)
  group.clip = { x: 0, y: 0, width: 50, height: 50 }
  expect(pixel(25, 25)).toEqual(RED)
  expect(pixel(75, 25)).toEqual(BLACK)
  group.x = 200
  group.rotation = 45
  step()
  expect(pixel(200, 60)).toEqual(RED)
  expect(pixel(200, 80)).toEqual(BLACK)
})

test('mask', async () => {
  const { stage, pixel } = await openStage(400, 1)
  const red = rect(stage, 0xff0000, 0, 0, 100, 100)
  const mask = rect(stage, 0, 50, 50, 100, 100)
  red.mask = mask
  expect(pixel(75, 75)).toEqual(RED)
  expect(pixel(25, 25)).toEqual(BLACK)
  expect(pixel(125, 125)).toEqual(BLACK)
})
