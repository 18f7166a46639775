/*
 * Runs the text views on a test stage where time moves only when a test steps it, so what stands
 * at a given millisecond can be stated exactly. Before each test a hook opens a new stage and
 * page, empties two lists and lets notices fill them: ends gets the texts that writers report as
 * finished, tips the tips that were asked for. A test adds a view, gives it data, steps the clock
 * or taps, and then compares what the labels show with those lists.
 */
import { beforeEach, expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { fresh_page } from '#core/testing'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { openStage, type TestStage, tap } from '#engine/testing'
import { Label } from '#engine/text/Label'
import { open_content } from '../testing'
import { BulletsUI } from './BulletsUI'
import { cut_flow } from './cut_flow'
import { type EmptyTipOptions, EmptyUI } from './EmptyUI'
import { NoticeUI } from './NoticeUI'
import { SayingUI } from './SayingUI'
import { ScroTextUI } from './ScroTextUI'
import { TypeWriteUI } from './TypeWriteUI'
import { TypeWriteUI2 } from './TypeWriteUI2'
import { TypeWriteUI3 } from './TypeWriteUI3'
import { ULabel } from './ULabel'
import { UnderlineLabel } from './UnderlineLabel'
import { write_upright } from './upright'

let stage: TestStage
let ends: string[]
let tips: { text: string }[]

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  await open_content()
  ends = []
  tips = []
  facade.registerCommand(OZ_NOTICE.TYPEWRITER_OVER, ({ body }) => ends.push(String(body)))
  facade.registerCommand(OZ_NOTICE.SHOW_TIP, ({ body }) => tips.push(body as { text: string }))
})

/**
 * The place is assigned before the node joins the stage, so a view that reads its size on being
 * added finds it.
 */
const add = <T extends DisplayNode>(node: T, place: object = {}): T => stage.stage.addChild(Object.assign(node, place))
const AREA = { width: 600, height: 200 }
/**
 * An empty string stands for a label without words as well as for one that does not exist yet.
 */
const text_of = (writer: DisplayNode): string =>
  (writer.getChildAt(0)?.getChildByName('txt') as Label | undefined)?.text ?? ''

const plain = () => {
  const writer = add(new TypeWriteUI2(), AREA)
  const give = (): void => writer.set_data({ text: '雨下了七年', speed: 2 })
  give()
  return { writer, give }
}
/**
 * The same five characters as in the plain case, split into runs of three and two, so one set of
 * expectations serves both. This writer is also started by a call of its own after it has its
 * data.
 */
const styled = () => {
  const writer = add(new TypeWriteUI3(), AREA)
  const text = [{ text: '雨下了' }, { text: '七年', style: { bold: true } }]
  const give = (): void => {
    writer.set_data({ text, speed: 2 })
    writer.start_play()
  }
  give()
  return { writer, give }
}

test.each([
  ['plain', plain],
  ['styled', styled],
])('a %s text is written character by character, and its end is told however it comes', (_, make) => {
  const { writer, give } = make()
  // After 51 ms two of the five characters stand, and no end has been told.
  clock.step(2 * 25 + 1)
  expect([text_of(writer), ends]).toEqual(['雨下', []])
  // A tap writes out the rest at once, and that counts as an end.
  tap(10, 10)
  expect([text_of(writer), ends.length]).toEqual(['雨下了七年', 1])
  // The same writer gets its text again and runs out untouched: the second end.
  give()
  clock.step(400)
  expect([text_of(writer), ends.length]).toEqual(['雨下了七年', 2])
  // A writer taken off the stage before any time has passed still tells its end, with the whole
  // text: the third.
  const other = make().writer
  other.removeSelf()
  expect(ends).toEqual(Array(3).fill('雨下了七年'))
})

test("the guide's lines stand where they belong, typed or shown at once", () => {
  const writer = add(new TypeWriteUI())
  const lines = () => writer.getChildAt(0)?.children.map((line) => (line as Label).text)
  writer.set_data('七年|x|凤凰')
  // 640 ms bring the third line to the first of its two characters. The part x becomes an empty
  // line that keeps its place between the others.
  clock.step(160 * 4)
  expect(lines()).toEqual(['七年', '', '凤'])
  tap(10, 10)
  clock.step(1000)
  expect(lines()).toEqual(['七年', '', '凤凰'])
})

test('a long line runs through its window, a short one stands', () => {
  const long = add(new ScroTextUI())
  const short = add(new ScroTextUI())
  long.set_data({ text: '七七四十九日不落之花', size: 22 })
  short.set_data({ text: '柳如烟' })
  expect([long.text_scro.width, short.text_scro.width]).toEqual([88, 68])
  // Ten characters of size 22 make 220, of which the window shows 88. That leaves 132 to run
  // through, and after 2500 ms half of it, 66, has passed.
  clock.step(2500)
  expect(long.text_scro.scrollH).toBeCloseTo((220 - 88) / 2, 0)
  expect(short.text_scro.scrollH).toBe(0)
})

test('news slide in from above, of those that wait the newest first', () => {
  const board = add(new NoticeUI(), { width: 600 })
  board.set_data({ line: 2, h0: 40, word: 10 }, ['a', 'b'])
  // Sorted by y, since the order of the children need not be the order from top to bottom.
  const lines = () =>
    ((board.getChildAt(0)?.children ?? []) as Label[]).toSorted((one, other) => one.y - other.y).map(({ text }) => text)
  expect(lines()).toEqual(['a', 'b'])
  for (const news of ['1', '2', '3']) board.fresh_cview(news)
  clock.step(1001)
  // 1 came first and set out first; 3 then overtook 2, which had waited longer. 2 follows last and
  // ends on top.
  expect(lines()).toEqual(['3', '1', 'a'])
  clock.step(2100)
  expect([lines(), board.wait_list]).toEqual([['2', '3'], []])
})

test('a flow is cut where its room ends', () => {
  const flow = [{ text: '123456' }, { text: '12345678', style: { bold: true } }, { text: 'x' }]
  // Six characters leave four of the ten for the bold run, which becomes 1234 and keeps its style;
  // dots replace the rest, x included. In the second case 6 + 8 + 1 = 15 fills the room exactly,
  // so nothing is cut.
  expect(cut_flow(flow, 10)).toEqual([flow[0], { ...flow[1], text: '1234' }, { text: '...' }])
  expect(cut_flow(flow, 15)).toEqual(flow)
})

function underlined(): Label {
  const label = Object.assign(new Label(), { text: '2,500,000' })
  // In place of a view, an object that puts each listener straight on its target.
  new UnderlineLabel(label, { oz_evter: (target, type, fn, owner) => target.on(type, fn, owner) })
  return label
}

test.each([
  ['plain', () => Object.assign(new ULabel(), { text: '2500000' })],
  ['in threes', () => Object.assign(new ULabel(), { text: '2,500,000' })],
  ['of a view', underlined],
])('a large number is written short, and a tap tells it in full: %s', (_, make) => {
  const label = add(make(), { size: 40 })
  tap(30, 20)
  expect(tips.map(({ text }) => text)).toEqual(['2,500,000'])
  // 999999 is not large enough to be shortened, so the second tap adds no tip to the first.
  label.text = '999999'
  clock.step(400)
  tap(30, 20)
  expect(tips).toHaveLength(1)
})

test('a note lays its text out as it is asked, and forgets that for the next one', () => {
  const note = add(new EmptyUI(), {})
  const looks = (options: EmptyTipOptions) => {
    note.set_data({ lang: 'a', ...options })
    const { text_g, frame_p, scro } = note
    // Sizes are read right below, so the layout has to be brought up to date first.
    app.stage.validateNow()
    // The distance between the middles of the scroller and of the text group: 300 wide within 400
    // and standing at x 60, it is 60 + (300 - 400) / 2 = 10.
    const off = [scro.x + (scro.width - text_g.width) / 2, scro.y + (scro.height - text_g.height) / 2]
    // Cutting a small negative fraction gives -0, which toEqual tells apart from 0; the || 0 makes
    // them one.
    return [Boolean(frame_p.source), text_g.width, scro.width, ...off.map((by) => Math.trunc(by) || 0)]
  }
  expect(looks({ bgstyle: { width: 400, height: 200 }, scw: 300, scx: 180, scy: -20 })).toEqual([
    true,
    400,
    300,
    10,
    -20,
  ])
  expect(looks({})).toEqual([false, 420, 420, 0, 0])
})

test('a view has one note, wherever it stands', () => {
  const view = add(new Group(), AREA)
  const container = view.addChild(new Group())
  // Null makes no note where there is none: the view still has one child below, the container.
  EmptyUI.check_no_tip(view, null)
  for (const lang of ['a', 'b']) EmptyUI.check_no_tip(view, { lang, container })
  const [note] = container.children as EmptyUI[]
  expect([view.numChildren, container.numChildren, note?.tip_t.text, note?.visible]).toEqual([1, 1, 'b', true])
  EmptyUI.check_no_tip(view)
  expect(note?.visible).toBe(false)
  container.removeChildren()
  // The old note has left with the container's children, and without a container the new one
  // stands in the view itself.
  EmptyUI.check_no_tip(view, { lang: 'c' })
  expect(view.getChildByName('no_tip')?.visible).toBe(true)
})

test('lines of other players set out one by one, and leave', () => {
  const lines = add(new BulletsUI(), { width: 600 })
  const in_sight = (ms: number): number => {
    // Steps of 100 ms, so that lines set out and leave along the way as they would over many
    // frames.
    for (let passed = 0; passed < ms; passed += 100) stage.step(100)
    return lines.numChildren
  }
  lines.add(['a', 'b'])
  lines.add(['c'])
  // Counted at 100, 700, 1300 and 6300 ms: the line of the second call queues behind the two of
  // the first.
  expect([in_sight(100), in_sight(600), in_sight(600), in_sight(5000)]).toEqual([1, 2, 3, 0])
  lines.add(['d'])
  expect(in_sight(100)).toBe(1)
})

test('somebody who has lines says one now and then', () => {
  const bubble = add(new SayingUI())
  const speaks = (ms: number): boolean => {
    stage.step(ms)
    // One more millisecond, so that what fell due in the long step shows.
    stage.step(1)
    return bubble.visible
  }
  bubble.set_data(['雨停了'])
  // The bubble is hidden at 4.9 s, speaks at 5.1 s, is silent again by 8.3 s and speaks anew at
  // 10.1 s.
  expect([speaks(4900), speaks(200), speaks(3200), speaks(1800)]).toEqual([false, true, false, true])
  bubble.set_data([])
  expect([speaks(0), speaks(5000)]).toEqual([false, false])
})

// One, four and seven characters give the sizes 40, 27 and 15, as 110 / 4 and 110 / 7 are rounded
// down.
test.each(['鹤', '花朝百瓣', '花朝百瓣流云锦'])('the upright name %s is one column', (name) => {
  const label = add(new Label(), { width: 40 })
  write_upright(label, name)
  // A single character of the same size measures one row, so the quotient of the heights is the
  // number of rows.
  const line = add(new Label(), { text: '鹤', size: label.size })
  expect(Math.round(label.height / line.height)).toBe(name.length)
})
