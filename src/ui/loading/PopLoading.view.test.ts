/*
 * Runs the overlay on a test stage with a made-up animation and measures how long it remains after
 * the order is done. Each test starts with a new stage, overlay and count of SHOW_CHANGE notices.
 * Time passes in steps through `pass`.
 */
import { beforeEach, expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import type { LoadAni } from '#core/preload/view_order'
import { fresh_page } from '#core/testing'
import { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage } from '#engine/testing'
import { pass } from '#ui/base/testing'
import { art } from '../../../content/art/art'
import { PopLoading } from './PopLoading'

let stage: TestStage
let overlay: PopLoading
let revealed: number

/** An animation with the three phases: half a second, a second without end, half a second. */
const LOADED = 'loader'
const clips = [
  { name: 'ani_start', frames: 15, times: 1 },
  { name: 'ani_wait', frames: 30, times: 0 },
  { name: 'ani_end', frames: 15, times: 1 },
]
const loader = { armature: { name: LOADED, bones: [], slots: [], clips }, sheet: 'puppet 1', size: 1 }

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  resources.open(art)
  // Any other name yields null, which the case of the missing animation relies on.
  animations.open((name) => (name === LOADED ? loader : null))
  await animations.load(LOADED)
  overlay = stage.stage.addChild(new PopLoading())
  revealed = 0
  facade.registerCommand('SHOW_CHANGE', () => revealed++)
})

/** An order that takes 2.5 s; how long the overlay stays after that, in steps of half a second. */
async function stays(option: LoadAni, meanwhile = () => {}): Promise<number> {
  overlay.fresh_view({ ...option, res: 'AScreen' })
  await pass(2500)
  meanwhile()
  overlay.hide_self()
  let halves = 0
  // An overlay that is hidden at once gives 0, as the loop doesn't run.
  for (; overlay.visible; halves++) await pass(500)
  return halves / 2
}

/**
 * A stopped animation ends no more rounds, so only the overlay's limit of 3000 ms can remove it.
 */
const stop_animation = () => {
  const [view] = overlay.view_g.children
  for (const child of view?.children ?? []) if (child instanceof Animation) child.stop()
}

// The 1.5 s are at most one whole waiting round of 1 s plus the end of 0.5 s.
test.each<[string, LoadAni, number, number, (() => void)?]>([
  ['a plain order', {}, 0, 0],
  ['an animation that plays its end', { loadAni: LOADED }, 1.5, 0],
  ['one that reveals the view', { loadAni: LOADED, wait: true }, 1.5, 1],
  ['one that does not exist', { loadAni: 'nobody' }, 0, 0],
  ['one that got stuck', { loadAni: LOADED }, 3, 0, stop_animation],
])('the overlay goes after %s', async (_, option, longest, reveals, meanwhile) => {
  const stayed = await stays(option, meanwhile)
  // The stay is counted in half seconds, so 1.5 accepts 1 or 1.5.
  expect([stayed <= longest, stayed > longest - 1, revealed]).toEqual([true, true, reveals])
})

test('it stays for an order that comes while the end of another one plays', async () => {
  overlay.fresh_view({ loadAni: LOADED, res: 'AScreen' })
  await pass(1500)
  overlay.hide_self()
  // This order names no animation, so the end goes on playing. When it is over, the overlay is
  // still busy and opens a plain loading view, which the later `hide_self` removes at once.
  overlay.fresh_view({ res: 'Alert' })
  await pass(4000)
  expect(overlay.visible).toBe(true)
  overlay.hide_self()
  expect(overlay.visible).toBe(false)
})

test('the empress waits only when it takes long', async () => {
  const shown = () => overlay.view_g.getChildAt(0)?.getChildByName('patience_g')?.visible
  overlay.fresh_view({ res: 'AScreen' })
  // 400 ms and then 600 ms lie on either side of the 500 ms delay.
  await pass(400)
  expect(shown()).toBe(false)
  await pass(200)
  expect(shown()).toBe(true)
})
