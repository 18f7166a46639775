/*
 * Lays out a rectangle by nested constraints and checks its computed place against the pixels
 * drawn.
 */
import { expect, test } from 'vitest'
import { openStage } from '../testing'
import { Group } from './Group'
import { Rect } from './Rect'

test('a rectangle stands where its constraints put it', async () => {
  const { stage, step, pixel } = await openStage(1280)
  const group = stage.addChild(new Group())
  Object.assign(group, { left: 100, right: 100, top: 200, bottom: 200 })
  const rect = group.addChild(new Rect())
  Object.assign(rect, { width: 100, height: 100, color: 0xff0000, horizontalCenter: 0, bottom: 0 })
  step()
  // The stage is 720 by 1280, so x is 100 + (520 - 100) / 2 and y is 200 + 880 - 100.
  expect(rect.toStage(0, 0)).toEqual({ x: 310, y: 980 })
  expect(pixel(360, 1000)).toEqual([255, 0, 0, 255])
  expect(pixel(360, 960)).toEqual([0, 0, 0, 255])
})
