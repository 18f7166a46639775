/*
 * Checks `AlertView` on a test stage by real taps and hit tests: what its buttons do and in which
 * order, their captions, the alert without buttons, and the unfolding. Closing and sending both
 * write to the shared `log`, so their order can be compared. The hook before each test opens a new
 * stage and empties that log.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { facade } from '#core/facade/facade'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { fresh_page } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { openStage, type TestStage, tap } from '#engine/testing'
import { type AlertParam, AlertView } from './AlertView'

let log: string[]
let stage: TestStage

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  log = []
  facade.registerCommand('CLOSE_POP', ({ body }) => log.push(`CLOSE_POP ${body}`))
  // Nothing is sent; only the request's `t` is noted. `Object()` lets even an empty message be
  // read without throwing.
  const sending = vi.spyOn(fronts, 'cs_data').mockImplementation((sent) => void log.push(String(Object(sent).t)))
  // Vitest runs the returned function after the test, which gives `cs_data` back its own code.
  return () => sending.mockRestore()
})

const success = () => void log.push('success')
const cancel = () => void log.push('cancel')
const request = { t: OZ_NETS.CS_BUY_INFO }

/** Taps in the middle of a part, or beside the panel. */
function tap_on(part?: DisplayNode): void {
  const { x, y } = part?.toStage(part.width / 2, part.height / 2) ?? { x: 10, y: 10 }
  tap(x, y)
}

// The last four columns are what is logged after closing; an empty text means that the alert only
// closes. With `cancel` alone, even the confirm button calls it.
test.each<[string, AlertParam | undefined, ok: string, exit: string, close: string, beside: string]>([
  ['nothing', undefined, '', '', '', ''],
  ['both ways', { success, cancel }, 'success', 'cancel', 'cancel', 'cancel'],
  ['only a way out', { cancel }, 'cancel', 'cancel', 'cancel', 'cancel'],
  ['a request', { request, cancel }, request.t, 'cancel', 'cancel', 'cancel'],
  ['a choice to make', { success, cancel, no_close: true }, 'success', 'cancel', '', ''],
])('an alert with %s closes first, then does what its button is for', (_, adata, ...effects) => {
  // The empty name finds no part, so `tap_on` falls back to the point beside the panel, where the
  // backdrop is.
  const parts = ['ok_b', 'exit_b', 'close_b', ''] as const
  const heard = parts.map((part) => {
    // A new array for each part: the earlier ones have already been returned as results and must
    // not grow.
    log = []
    const alert = stage.stage.addChild(new AlertView(adata && { ...adata, close_b: 'button-close_png' }))
    // The alert without parameters names no picture for its close button and so does not show it
    // by itself.
    if (alert.close_b) alert.close_b.visible = true
    // Lets the unfolding end, so that the parts are at their full size and place when tapped.
    stage.step(300)
    tap_on(alert.parts[part])
    alert.removeSelf()
    return log
  })
  expect(heard).toEqual(effects.map((effect) => ['CLOSE_POP AlertView', ...(effect ? [effect] : [])]))
})

test.each<[string, AlertParam | undefined, string[]]>([
  ['built-in captions', undefined, ['确定', '取消', 'true']],
  ['its own', { ok_b: '抢夺', exit_b: '放过', btn_n: 1 }, ['抢夺', '放过', 'false']],
  ['a picture', { ok_b: 'lqfli_png' }, ['', '取消', 'true']],
])('buttons with %s', (_, adata, shown) => {
  const { ok_b, exit_b } = stage.stage.addChild(new AlertView(adata))
  expect([ok_b?.label, exit_b?.label, `${exit_b?.visible}`]).toEqual(shown)
})

test('one without buttons takes all touches and stays', () => {
  // Forty lines are more than fit at once, which the check on scrolling below needs.
  const alert = stage.stage.addChild(new AlertView({ param: 'closed\n'.repeat(40), btn_n: 0 }))
  stage.step(300)
  tap_on(alert.ok_b)
  tap_on()
  expect([log, stage.stage.hitTest(10, 10)]).toEqual([[], alert])
  // What is too long to be shown at once can be read to its end.
  const { width, height } = stage.stage
  // If nothing is hit, `alert` stands in; the text's parent does not contain it, so the check
  // fails.
  expect(alert.str_t?.parent?.contains(stage.stage.hitTest(width / 2, height / 2) ?? alert)).toBe(true)
})

test.each([undefined, 0])('with buttons %s nothing is reached above or below the column', (btn_n) => {
  // The alert stops 100 short of the stage at both ends, so both points lie 90 outside it. They
  // are caught only because the backdrop reaches 600 further.
  const alert = stage.stage.addChild(Object.assign(new AlertView({ btn_n }), { top: 100, bottom: 100 }))
  for (const y of [10, stage.stage.height - 10]) expect([alert, alert.bg_rect]).toContain(stage.stage.hitTest(10, y))
})

test.each([
  ['alone', {}, 0, true],
  ['that is told not to', { eject: 0 }, 0, false],
  ['during a guide', {}, 5, false],
])('an alert %s unfolds, and ends at its size', (_, adata, guide, unfolds) => {
  // Must be set before the alert is added, since `init_view` reads it to decide whether to unfold.
  OZ_MARK.IN_GUIDE = guide
  const panel = stage.stage.addChild(new AlertView(adata)).children[1]
  stage.step(50)
  // After 50 an unfolding panel is still below full height, while a quiet one has had it from the
  // start.
  expect((panel?.scaleY ?? 0) < 1).toBe(unfolds)
  stage.step(200)
  expect([panel?.scaleY, panel?.alpha]).toEqual([1, 1])
})
