/*
 * Tests everyday windows and controls by tapping them on a test stage, as a player would. Before
 * each test the doors to the server and the notices that open, close or tell something are
 * replaced by recorders, so a test reads what happened from requests, shown, opened and closed.
 * Most tests put a part on the stage with show, tap it with press, and compare these records.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { facade } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { fresh_page } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import { Tools } from '#core/tools/Tools'
import { buy_tries } from '#core/tools/tries'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { List } from '#engine/kit/List'
import { drag, finger, openStage, type TestStage, tap } from '#engine/testing'
import { BuyAlertView } from './alerts/BuyAlertView'
import { BoxBarUI } from './awards/BoxBarUI'
import type { BoxRender } from './awards/BoxRender'
import type { ClaimRender } from './awards/ClaimRender'
import { achievements, boxes, claim, SpecimenAlert, steps, tasks } from './awards/specimens'
import type { TrackRender } from './awards/TrackRender'
import { TrackUI } from './awards/TrackUI'
import { AlertView } from './base/AlertView'
import { on_hold } from './base/on_hold'
import { AwardsUI } from './cells/AwardsUI'
import { GeneralRender } from './cells/GeneralRender'
import { PagedUI } from './controls/PagedUI'
import { AGAIN, SpecimenRunsAlert, sweep } from './fights/specimens'
import { open_content } from './testing'
import { CountdownUI } from './text/CountdownUI'

let stage: TestStage
let requests: object[]
let shown: { text?: string }[]
let opened: unknown[]
let closed: number

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  facade.clear()
  await open_content()
  ;[requests, shown, opened, closed] = [[], [], [], 0]
  // Requests go out by either door, so both are caught; nothing is sent.
  const spies = [Tools, fronts].map((door) =>
    vi.spyOn(door, 'cs_data').mockImplementation((request) => void requests.push(request)),
  )
  for (const name of [OZ_NOTICE.SHOW_TOP_UI, OZ_NOTICE.SHOW_TIP])
    facade.registerCommand(name, ({ body }) => shown.push(body as object))
  // No window opens by itself here: the parameter is only kept, and a test builds the window from
  // opened[0].
  facade.registerCommand(OZ_NOTICE.POP_VIEW, ({ body }) => opened.push((body as { param: unknown }).param))
  facade.registerCommand(OZ_NOTICE.CLOSE_POP, () => closed++)
  // Vitest runs the returned function after each test, so that the next one spies on the real
  // methods again.
  return () => spies.map((spy) => spy.mockRestore())
})

/**
 * The look is assigned before the node joins the stage, and the step gives it time to be laid out
 * before it is touched.
 */
function show<T extends DisplayNode>(node: T, look?: Partial<T>): T {
  stage.stage.addChild(Object.assign(node, look))
  stage.step(300)
  return node
}

/**
 * Taps the middle of the part in stage coordinates, so the part must already be laid out and in
 * view.
 */
function press(part: DisplayNode): void {
  const { x, y } = part.toStage(part.width / 2, part.height / 2)
  tap(x, y)
  stage.step(400)
}

const row_of = <Row>(list: List, index: number) => list.element(index) as Row

test('a row claims, leads on or says why not; and the tab outlasts a refresh', () => {
  const way = vi.fn()
  // Only a row that had a way gets the spy, so the rows keep their different kinds.
  const rows = achievements.map((row) => ({ ...row, way: row.way && way, too_early: 'not yet' }))
  const view = show(
    new SpecimenAlert([
      { txt: 'a', rows: tasks },
      { txt: 'b', rows, claim_all: claim(0) },
    ]),
  )
  view.tab_ui.selectedIndex = 1
  view.fresh_cview()
  stage.step()
  // Each of the three rows goes another way: one sends claim(3), one calls way, and one tells 'not
  // yet'. The claim(0) comes from all_b.
  for (const index of [0, 1, 2]) press(row_of<ClaimRender>(view.claims.list, index).claim_b)
  press(view.all_b)
  expect(requests).toEqual([claim(3), claim(0)])
  expect(way).toHaveBeenCalledOnce()

  // The view was given these same row objects, so changing them in place is enough for the next
  // refresh to find them done.
  for (const row of rows) row.done = true
  view.fresh_cview()
  for (const part of [view.all_b, row_of<ClaimRender>(view.claims.list, 0).claim_b]) press(part)
  expect(requests).toHaveLength(2)
  expect(shown.map(({ text }) => text)).toEqual(['not yet', Lang.jz259])
  expect(closed).toBe(0)
})

test('an award in a line tells what it is', () => {
  const line = show(new AwardsUI(), { x: 100, y: 100 })
  line.set_data('4#1001#3')
  stage.step()
  press(line)
  expect(shown).toHaveLength(1)
})

test('only a box that is reached and not claimed is asked for; the others tell what they hold', () => {
  const bar = show(new BoxBarUI(), { width: 600 })
  bar.set_data(60, boxes([20, 40, 60, 80], 2))
  // 60 meets the third box exactly, which counts as reached. The first two are claimed and the
  // last is out of reach, so three tell what they hold.
  for (const index of [0, 1, 2, 3]) press(row_of<BoxRender>(bar.list, index).cell)
  expect(requests).toEqual([claim(2)])
  expect(shown).toHaveLength(3)
})

test.for([
  ['ok_b', [claim(0)]],
  ['exit_b', [claim(24)]],
  ['bg_rect', []],
] as const)('a track opens at its first ready step, and asks about the others: %s', ([answer, sent]) => {
  const track = show(new TrackUI(), { width: 648, height: 700 })
  track.set_data(steps({ bought: true }))
  stage.step()
  press(row_of<TrackRender>(track.list, 23).claim_b)
  const part = show(new AlertView(opened[0] as object))[answer]
  // The background is tapped near the corner of the stage and not in its middle, as press would
  // do.
  if (answer === 'bg_rect') tap(10, 10)
  else if (part) press(part)
  expect(requests).toEqual(sent)
})

test('a countdown ends once, forgets the one before it, and stops with its view', () => {
  const label = show(new CountdownUI())
  const old = vi.fn()
  const done = vi.fn()
  label.set_data({ until: Tools.s_time + 2, done: old })
  const countdown = { until: Tools.s_time + 65, text: '({0})', over: 'over', done }
  // Sets a countdown whose time is already over from within its own end; this must not call done
  // again.
  done.mockImplementation(() => label.set_data(countdown))
  label.set_data(countdown)
  clock.step(4000)
  // 65 seconds less the 4 that have passed leave 61. The old countdown would have ended after 2,
  // had it not been forgotten.
  expect(label.text).toBe('(01:01)')
  clock.step(70_000)
  expect(label.text).toBe('over')
  label.set_data({ until: Tools.s_time + 2, done })
  label.removeSelf()
  clock.step(5000)
  expect([old.mock.calls.length, done.mock.calls.length]).toEqual([0, 1])
})

/**
 * Each thing has its place as its num, so that a wrong slice of the list is noticed.
 */
const things = (count: number) => Array.from({ length: count }, (_, num) => ({ type: 4, id: 1001, num }))

function paged(look?: Partial<PagedUI>): PagedUI {
  const made = show(new PagedUI(), { width: 600, height: 500, ...look })
  made.list.renderer = GeneralRender
  return made
}

test('when the last page is used up, the one before it is shown', () => {
  const pages = paged({ per_page: 4 })
  pages.set_data(things(9))
  press(pages.pager.last_b)
  // Nine things at four a page make three pages, the last with one thing. With eight there is no
  // third page, and the second shows the things from place 4 on.
  expect(pages.list.data).toEqual(things(9).slice(8))
  pages.set_data(things(8))
  expect(pages.list.data).toEqual(things(8).slice(4))
})

test('a missing page is asked for once, also when the answer does not bring it', () => {
  const pages = paged()
  const source = { count: 3, rows: (page: number) => (page === 1 ? things(2) : undefined), ask: claim }
  pages.set_data(source)
  press(pages.pager.next_b)
  // The same source again still has no rows for page 2, yet no second claim(2) may follow.
  pages.set_data(source)
  expect(requests).toEqual([claim(2)])
  press(pages.pager.next_b)
  expect(requests).toEqual([claim(2), claim(3)])
})

// The border between tap and hold lies above 700 ms and not above 800. 900 ms that pass within one
// late frame still count as a tap.
test.for([
  ['a short press', () => clock.step(700), ['tap']],
  ['a short press within a late frame', () => clock.step(900, 900), ['tap']],
  ['a hold', () => clock.step(800), ['hold']],
  ['a slow drag', () => drag(60, 100, 60, 20, 1000), []],
] as const)('%s on a row', ([name, rest, expected]) => {
  const { list } = paged()
  const heard: string[] = []
  list.data = things(20)
  stage.step()
  const row = row_of<DisplayNode>(list, 0)
  list.on('itemTap', () => heard.push('tap'))
  on_hold(row, () => heard.push('hold'))
  if (name !== 'a slow drag') finger('down', 60, 60)
  rest()
  finger('up', 60, 60)
  // Waits on after the finger is lifted, so that a hold that comes too late would be heard as
  // well.
  clock.step(1000)
  expect(heard).toEqual(expected)
})

test('a tap shows all runs and does nothing else; the next result takes the place of one that is still coming', () => {
  const view = show(new SpecimenRunsAlert({ runs: sweep(10), again: AGAIN }))
  expect(view.list.data.length).toBeLessThan(3)
  tap(10, 10)
  stage.step(400)
  // RunsAlert stops this tap while runs are still to come, so it shows all ten and closes nothing.
  expect([view.list.data.length, view.sco.scrollV, closed]).toEqual([10, view.sco.endV, 0])
  press(view.again_b)
  expect(requests).toEqual([AGAIN.ask])
  view.fresh_cview({ runs: sweep(8) })
  stage.step(700)
  // This arrives while the eight runs are still being shown. None of them may be added afterwards,
  // so the list ends with just two rows, at the top and with its foot visible.
  view.fresh_cview({ runs: sweep(2) })
  stage.step(5000)
  expect([view.list.data, view.sco.scrollV, view.foot_g.visible]).toEqual([sweep(2), 0, true])
})

// She asks for the five wanted tries, but for no more than are left: 10 - 7 = 3. Where nothing is
// left, the number is still 1.
test.for([
  [{ limit: 10, bought: 7 }, 3],
  [{ limit: 10, bought: 12 }, 1],
  [{ limit: 0, bought: 0 }, 1],
] as const)('of five tries that she lacks, %o lets her ask for %o', ([left, num]) => {
  buy_tries({ item: 1001, price: 10, wanted: 5, ...left })
  press(show(new BuyAlertView(opened[0] as never)).ok_b)
  expect(requests).toMatchObject([{ item_id: 1001, num }])
})
