/*
 * Runs YanHuaUI for a minute on a test stage, moving the clock by hand, and checks how many
 * fireworks are up and where.
 */
import { beforeEach, expect, test } from 'vitest'
import { fresh_page } from '#core/testing'
import { clock } from '#engine/clock'
import { animations } from '#engine/motion/animations'
import { openStage, type TestStage } from '#engine/testing'
import { cast } from '../../../content/art/motion/cast'
import { YanHuaUI } from './YanHuaUI'

let stage: TestStage

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  animations.open(cast)
})

test('through a whole night there are fireworks, never more than five at once, in the sky', () => {
  const sky = stage.stage.addChild(new YanHuaUI())
  const seen = new Set<object>()
  for (let second = 0; second < 60; second++) {
    clock.step(1000)
    // A launch goes ahead with four in the air, so it may add a fifth.
    expect(sky.numChildren).toBeLessThanOrEqual(5)
    for (const each of sky.children) {
      seen.add(each)
      expect(each.x < 720 && each.y < 400).toBe(true)
    }
  }
  expect(seen.size).toBeGreaterThan(30)
  sky.removeSelf()
  // A launch may be pending for up to 1000 ms when the sky is removed; five seconds outlast it.
  clock.step(5000)
  expect(sky.numChildren).toBe(0)
})
