/*
 * Drives the controls as a player would, with taps, drags and steps of time on a test stage, and
 * checks what they show and whom they tell. Art and content are opened once, while each test gets
 * a newly opened stage in `view`. Several tests set a value by code first and act by touch
 * afterwards, because the two differ in whether listeners hear of it.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { ListEvent } from '#engine/kit/ListEvent'
import { ListItem } from '#engine/kit/ListItem'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { drag, openStage, type TestStage, tap } from '#engine/testing'
import { Label } from '#engine/text/Label'
import { TextInput } from '#engine/text/TextInput'
import { art } from '../../../content/art/art'
import { open_content } from '../testing'
import { ChangePage } from './ChangePage'
import { CountSliderUI } from './CountSliderUI'
import { Field } from './Field'
import { GeneralEffect } from './GeneralEffect'
import { ListShow } from './ListShow'
import { PageUI } from './PageUI'
import { ProgressUI } from './ProgressUI'
import { StarRowUI } from './StarRowUI'
import { TabUI } from './TabUI'
import { TitleBarUI } from './TitleBarUI'

let view: TestStage

beforeAll(async () => {
  await openStage()
  resources.open(art)
  await open_content()
})

beforeEach(async () => {
  view = await openStage()
})

/** Taps a node a little inside its left upper corner. */
function touch(node: DisplayNode | null | undefined): void {
  // A node that is missing gives a tap at 0, 0 and not an exception, so the expectation after it
  // is what fails.
  const { x = 0, y = 0 } = node?.toStage(10, 10) ?? {}
  tap(x, y)
}

const tabs = (...types: number[]) => ({ data: types.map((type) => ({ txt: `t${type}`, type })) })

test('tabs that are built anew keep the chosen type, and nobody is told', () => {
  const chosen = vi.fn()
  const bar = view.stage.addChild(new TabUI())
  // With nothing chosen before, the search in `set_list` gives -1, which is raised to 0.
  bar.set_list(tabs(1, 2, 3), chosen)
  expect([bar.type, bar.selectedIndex]).toEqual([1, 0])
  bar.selectedIndex = 2
  // Type 3 moves from place 2 to place 1, and the choice follows the type and not the place.
  bar.set_list(tabs(9, 3), chosen)
  expect([bar.type, bar.selectedIndex]).toEqual([3, 1])
  // Type 3 is gone, so the choice falls back to the first tab.
  bar.set_list(tabs(7, 8), chosen)
  expect([bar.type, bar.selectedIndex]).toEqual([7, 0])
  expect(chosen).not.toHaveBeenCalled()
})

test('a tab is readable before it is chosen, and may be refused', () => {
  const log: unknown[] = []
  const bar = view.stage.addChild(Object.assign(new TabUI(), { y: 100 }))
  bar.set_list(tabs(1, 2, 3), (index) => log.push(index))
  bar.on('changing', (event: ListEvent) => {
    log.push(`to ${bar.type}`)
    // Preventing the bar's event makes `TabUI` prevent that of its inner list, which puts the
    // choice back to type 1; the function is not called.
    if (bar.type === 2) event.prevent()
  })
  tap(200, 140)
  expect([log, bar.type]).toEqual([['to 2'], 1])
  tap(330, 140)
  expect([log, bar.type]).toEqual([['to 2', 'to 3', 2], 3])
})

test('what several pages share begins anew with each choice, and stays where it is when the tabs are only built anew', () => {
  const log: string[] = []
  const list = { rewind: () => log.push('rewound') }
  const bar = view.stage.addChild(Object.assign(new TabUI(), { y: 100 }))
  // The second round finds type 1 chosen already and keeps it, so neither the shared list nor the
  // function hears of it.
  for (const _ of [1, 2]) bar.set_list({ ...tabs(1, 2, 3), turns: [list] }, () => log.push('drawn'))
  expect(log).toEqual([])
  tap(200, 140)
  // The rewind comes first, so the page is drawn with its list already at the start.
  expect(log).toEqual(['rewound', 'drawn'])
})

test('the count slider tells each number once, also one that is set while it tells', () => {
  const told: number[] = []
  const slider = view.stage.addChild(Object.assign(new CountSliderUI(), { width: 600 }))
  // The upper limit counts as a whole number: 9.7 allows 9 at most, which is where 99 ends below.
  slider.set_res({ min: 1, max: 9.7 }, (value) => {
    told.push(value)
    // Sets the value from inside its own listener: 5 is told, then 7, and neither is repeated when
    // the outer call ends.
    if (value === 5) slider.value = 7
  })
  slider.value = 1
  slider.value = 5
  slider.value = 99
  // 9 lies outside the new range, and the slider goes to its least value 2, not to the nearer
  // limit 4.
  slider.set_range({ min: 2, max: 4 })
  expect(told).toEqual([1, 5, 7, 9, 2])
})

// Both ranges have a maximum below the minimum. The value is then the maximum, it is told once,
// and the tap adds no second call.
test.each([
  [{ min: 1, max: 0 }, 0],
  [{ min: 61, max: 60 }, 60],
])('with %o there is nothing to choose', (range, value) => {
  const told = vi.fn()
  const slider = view.stage.addChild(Object.assign(new CountSliderUI(), { width: 600 }))
  slider.set_res(range, told)
  tap(564, 40)
  expect([slider.value, slider.empty, told.mock.calls]).toEqual([value, true, [[value]]])
})

test('what is called before a control has its parts counts once it has them', () => {
  const title = new TitleBarUI()
  const pages = new ChangePage()
  const slider = new CountSliderUI()
  title.btitle = '培养'
  title.add_sm_btn('jjc')
  Object.assign(pages, { maxPage: 4, curPage: 9 })
  slider.set_res({ width: 300, max: 5, value: 3 })
  // Only here do the controls get their parts, and the calls made above take effect. Page 9 of 4
  // then reads as 4/4.
  for (const control of [title, pages, slider]) view.stage.addChild(control)
  expect([title.title_t.text, title.sm_b.visible, pages.page_t.text, slider.value]).toEqual(['培养', true, '4/4', 3])
})

test('a bar counts from its least value, and slides to all but the first', () => {
  const bar = view.stage.addChild(Object.assign(new ProgressUI(), { width: 206 }))
  bar.set_res({ min: 50, max: 100 })
  const filled = (value: number, ms = 400) => {
    bar.value = value
    view.step(ms)
    // A fill without a clip is shown whole, which is 200 wide in a bar of 206.
    return [bar.value, bar.fill?.clip?.width ?? 200]
  }
  expect(filled(100, 0)).toEqual([100, 200])
  // No time has passed, so the value is 50 already while the fill still stands at 200; the slide
  // needs the 400 ms of the later calls.
  expect(filled(50, 0)).toEqual([50, 200])
  // 75 lies halfway from 50 to 100 and fills 100 of 200. Values outside the range are held at its
  // limits, and NaN counts as the least value.
  expect([filled(75), filled(20), filled(500), filled(Number.NaN)]).toEqual([
    [75, 100],
    [50, 0],
    [100, 200],
    [50, 0],
  ])
})

// In the pictures of the rows, m is a star with its own painting, l a lit one and a dot a faint
// one. Own paintings take the first places, and more stars than the total are still shown.
test.each([
  [{ num: 3, total: 5 }, 'lll..'],
  [{ num: 7, total: 5 }, 'lllllll'],
  [{ num: 0, total: 3 }, '...'],
  [{ num: 1, total: 2, mc_arr: ['a', 'a', 'a'] }, 'mmm'],
  [{ num: 3, total: 4, mc_arr: ['a'] }, 'mll.'],
  [{}, ''],
])('stars of %o', (style, shown) => {
  const row = view.stage.addChild(new StarRowUI())
  // Fills the row first, so that stars or paintings left over from an earlier style would show up
  // in the result.
  row.init_multiui({ num: 6, mc_arr: ['a'] })
  row.init_multiui(style)
  expect(row.children.map(({ alpha, paint }) => (paint ? 'm' : alpha === 1 ? 'l' : '.')).join('')).toBe(shown)
})

test('pages stay within what there is, and only a player turns them aloud', () => {
  const turned = vi.fn()
  const bar = view.stage.addChild(Object.assign(new ChangePage(), { y: 100 }))
  bar.set_data({ onChange: turned })
  bar.maxPage = 5
  bar.curPage = 5
  // Lowering the maximum pulls page 5 back to 3 without a call, since no player did it.
  bar.maxPage = 3
  expect([bar.curPage, turned.mock.calls.length]).toEqual([3, 0])
  touch(bar.next_b)
  expect(turned).not.toHaveBeenCalled()
  touch(bar.first_b)
  touch(bar.next_b)
  // First leads to page 1 and next to page 2: two calls, while the tap on next at the last page
  // made none.
  expect([bar.curPage, turned.mock.calls.length]).toEqual([2, 2])
  bar.maxPage = 0
  expect(bar.visible).toBe(false)
})

// Columns are start x, end x, duration in ms and the page expected. 40 px turn the page when
// quick, 100 px in 2000 ms do not, and 400 px do even when slow. Swiping back on the first page
// stays there.
test.each([
  ['quick', 300, 260, 100, 2],
  ['slow', 300, 200, 2000, 1],
  ['slow and far', 650, 250, 3000, 2],
  ['backwards', 100, 500, 100, 1],
])('a %s swipe', (_, from, to, ms, page) => {
  const pager = new PageUI({ width: 700, height: 300, render: ListItem<number>, point: { gap: 20, vertical: 100 } })
  view.stage.addChild(pager)
  pager.set_source([[1], [2], [3]], [])
  drag(from, 50, to, 50, ms)
  expect(pager.curPage).toBe(page)
})

test('labels with text take turns, and one alone stands still', () => {
  const host = view.stage.addChild(new StarRowUI())
  const labels = ['a', '', 'b'].map((text) => Object.assign(new Label(), { text }))
  const turns = new ListShow({ render: host, ui_arr: labels })
  const seen = () => labels.map(({ alpha }) => alpha)
  turns.check_show()
  expect(seen()).toEqual([1, 0, 0])
  clock.step(2700)
  // The empty label in the middle is passed over and gets no turn.
  expect(seen()).toEqual([0, 0, 1])
  Object.assign(labels[2] ?? {}, { text: '' })
  // The texts have changed, so the turns are checked again; with only the first label left, 5000
  // ms do not fade it.
  turns.check_show()
  clock.step(5000)
  expect(seen()).toEqual([1, 0, 0])
})

test('an effect that does not exist ends, too', () => {
  const complete = vi.fn()
  const effect = view.stage.addChild(new GeneralEffect('', { complete }))
  effect.play_by_times()
  // The end is told on the next step and not inside `play_by_times`, so a caller can finish its
  // own work first.
  expect(complete).not.toHaveBeenCalled()
  view.step(1)
  expect([complete.mock.calls.length, effect.parent]).toEqual([1, null])
})

test('a field has a gold ring while the player types', () => {
  const field = new Field()
  const face = new Picture()
  const text = new TextInput()
  for (const part of [face, text]) field.addChild(part)
  view.stage.addChild(Object.assign(field, { width: 300, height: 64 }))
  text.focus()
  // Has to be read before the blur, which changes the picture back.
  const typing = face.source
  text.blur()
  expect([typing, face.source]).toEqual(['input-on_png', 'input_png'])
})
