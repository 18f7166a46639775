/*
 * Checks that `watch_taps` lets only one of two simultaneous taps through to a node.
 */
import { expect, test } from 'vitest'
import { fresh_page } from '#core/testing'
import { Rect } from '#engine/display/Rect'
import { finger, openStage } from '#engine/testing'
import { watch_taps } from './taps'

test('a second tap right after the first does nothing, whichever finger it is', async () => {
  fresh_page()
  const { stage, step } = await openStage()
  watch_taps(stage)
  let taps = 0
  stage.addChild(Object.assign(new Rect(), { width: 200, height: 200 })).on('touchTap', () => taps++)
  const both = () => {
    // Both fingers go down before either is lifted, so the two taps end at the same moment.
    for (const way of ['down', 'up'] as const) for (const id of [1, 2]) finger(way, 50, 50, id)
    return taps
  }
  expect(both()).toBe(1)
  // Exactly 300 ms is enough, as only a shorter gap is refused.
  step(300)
  expect(both()).toBe(2)
})
