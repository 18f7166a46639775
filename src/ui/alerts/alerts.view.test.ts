/*
 * Tests how posters, new features and good news behave when tapped, timed out or closed, and where
 * `rules_around` inserts its entries. A mediator set up before each test listens to the notices of
 * OZ_NOTICE and writes them to the shared `sent`, which most checks of closing rely on. `open`
 * puts a view on a test stage whose time moves only by `step`.
 */
import { beforeEach, expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { dispatch } from '#engine/display/dispatch'
import { TouchEvent } from '#engine/display/TouchEvent'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage } from '#engine/testing'
import { art } from '../../../content/art/art'
import { open_content } from '../testing'
import { DLTAlert } from './DLTAlert'
import { NewModular } from './NewModular'
import type { PosterParam } from './PosterParam'
import { TiShiAlert } from './TiShiAlert'
import { rules_around } from './TYwordShuoMingAlert'

let stage: TestStage
let sent: string[]

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  resources.open(art)
  await open_content()
  sent = []
  facade.registerMediator({
    listNotificationInterests: () => Object.values(OZ_NOTICE),
    // A text body is appended to the name, so the expected lists below hold bare names only for
    // notices sent without one.
    handleNotification: ({ name, body }) => void sent.push(`${name}${typeof body === 'string' ? ` ${body}` : ''}`),
  })
})

/** Closing is the layers' business: here it takes the view off the stage. */
function open<T extends DisplayNode>(view: T): T {
  // Without this command a view that asks to be closed would stay on the stage, as no layers run
  // here.
  facade.registerCommand(OZ_NOTICE.CLOSE_POP, () => view.removeSelf())
  stage.stage.addChild(view)
  stage.step(300)
  return view
}

const press = (node: DisplayNode): void => void dispatch(node, new TouchEvent('touchTap'))

// `called` lists what `success` received, and `next` tells whether CHECK_MAIN_ALERT was sent. Only
// the button with an `act_id` holds that notice back.
test.each<[string, PosterParam, 'ok_b' | 'close_b' | 'scene_g', called: unknown[], next: boolean]>([
  ['its button leads there', { ok_d: {}, dlt_param: { act_id: 7 } }, 'ok_b', [7], false],
  ['its button only does something', { ok_d: {} }, 'ok_b', [undefined], true],
  ['it is closed', { ok_d: {}, dlt_param: { act_id: 7 } }, 'close_b', [], true],
  ['it has no button and is tapped', {}, 'scene_g', [], true],
])('a poster: %s', (_, param, part, called, next) => {
  const acts: unknown[] = []
  const poster = open(new DLTAlert({ ...param, success: (act_id) => acts.push(act_id) }))
  press(poster[part])
  expect(acts).toEqual(called)
  expect(sent.includes(OZ_NOTICE.CHECK_MAIN_ALERT)).toBe(next)
})

test('something new presents itself, flies to its place and is gone; a tap hurries it', () => {
  const pos = { x: 50, y: 900 }
  for (const hurry of [false, true]) {
    const view = open(new NewModular({ icon: 'open_tower_png', pos }))
    // A tap stands in for the wait of 2400; the flight afterwards is timed alike in both passes.
    if (hurry) press(view.bg_rect)
    else stage.step(2400)
    // One short of 600 the icon is all but at its place; ten later the view is gone.
    stage.step(599)
    expect(Math.hypot(view.icon_p.x - pos.x, view.icon_p.y - pos.y)).toBeLessThan(2)
    stage.step(10)
    expect(view.onStage).toBe(false)
    facade.clear()
  }
})

// Bought gold shows the reward only if nothing waits; otherwise the waiting notice goes out
// instead. A level adds CHECK_NEWMODULAR after the waiting ones, and the fund sends nothing of its
// own.
test.each([
  [2, [], [OZ_NOTICE.POP_VIEW]],
  [2, ['MAIN_SHOW'], ['MAIN_SHOW']],
  [1, ['MAIN_SHOW'], ['MAIN_SHOW', OZ_NOTICE.CHECK_NEWMODULAR]],
  [3, [], []],
])('good news of kind %i, with %j waiting', (type, waiting, expected) => {
  stand_in('GameProxy', { recharge_yb: 60 } as object)
  const view = open(new TiShiAlert({ type, id: 1, info: { newlv: 9 } }))
  view.notice_arr.push(...waiting.map((name) => ({ name })))
  // Notices from opening are dropped, so that only those of the removal are compared.
  sent = []
  view.removeSelf()
  expect(sent).toEqual(expected)
})

test('what belongs to a rule stands right behind it, and last where there is no such rule', () => {
  // Row numbers are not places: row 9 stands at place 1, so the addition lands at 2. Row 5 is
  // missing, which puts it last.
  set_table(
    'FUNCTIONDESC',
    [1, 9, 10].map((row) => ({ type: 'keys', row, text: `${row}.` })),
  )
  const read = (row: number) =>
    rules_around('keys', row, [{ text: '+' }]).map((entry) => ('text' in entry ? String(entry.text).trim() : ''))
  expect([read(9), read(5)]).toEqual([
    ['1.', '9.', '+', '10.'],
    ['1.', '9.', '10.', '+'],
  ])
})
