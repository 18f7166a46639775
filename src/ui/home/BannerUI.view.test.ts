/*
 * Drives a banner strip on a test stage with simulated fingers and clock steps, and reads from the
 * resting panel's name which banner has won. `show` puts the strip on the stage and has to come
 * before a gesture. The stage and the list that `enter` fills are renewed before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { fresh_page } from '#core/testing'
import { clock } from '#engine/clock'
import { resources } from '#engine/pictures/resources'
import { drag, openStage, type TestStage, tap } from '#engine/testing'
import { art } from '../../../content/art/art'
import { BannerUI } from './BannerUI'
import type { Banner } from './banners'

let stage: TestStage
let entered: string[]

const banner = (name: string): Banner => ({
  id: name,
  picture: `actyxbanner${name}_png`,
  name,
  ts: false,
  about: '',
  rest: () => '',
  to: '',
  enter: () => void entered.push(name),
})

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  resources.open(art)
  entered = []
})

function show(...names: string[]): BannerUI {
  const ui = Object.assign(new BannerUI(), { width: 672 })
  ui.set_data(names.map(banner))
  stage.stage.addChild(ui)
  stage.step()
  return ui
}

/**
 * Steps beyond the 500 ms of a full slide, so that the panel is read at rest.
 */
const shown = (ui: BannerUI): string => {
  clock.step(600)
  return ui.now_ui.name_t.text
}

// 30 pixels are too few to turn by distance, so speed decides: in 400 ms they make 0.075 pixels a
// ms, in 50 ms 0.6, and 0.3 is needed.
test.each([
  ['a long way to the left', -200, 400, '2'],
  ['a long way to the right', 200, 400, '3'],
  ['a short way, slowly', -30, 400, '1'],
  ['a short way, fast', -30, 50, '2'],
])('a finger that moves %s', (_, by, ms, expected) => {
  const ui = show('1', '2', '3')
  drag(300, 50, 300 + by, 50, ms)
  expect(shown(ui)).toBe(expected)
  expect(entered).toEqual([])
})

test('it turns by itself every five seconds, round and round; one banner alone stands still', () => {
  const ui = show('1', '2')
  // Each reading adds 600 ms: the first comes after 4600 ms, before the turn is due, the second
  // after 6200.
  const turns = [4000, 1000, 5000, 5000].map((wait) => {
    clock.step(wait)
    return shown(ui)
  })
  expect(turns).toEqual(['1', '2', '1', '2'])
  ui.set_data([banner('1')])
  clock.step(20_000)
  expect(shown(ui)).toBe('1')
})

test('a tap opens what is shown; new data leaves it there', () => {
  const ui = show('1', '2', '3')
  ui.change_acty_list()
  expect(shown(ui)).toBe('2')
  ui.set_data(['3', '2'].map(banner))
  expect(shown(ui)).toBe('2')
  tap(300, 50)
  expect(entered).toEqual(['2'])
  ui.set_data([])
  expect(ui.visible).toBe(false)
})

test.each([
  [600, '2'],
  [20, '1'],
])('a tap at %i while it turns opens the one under the finger: %s', (x, expected) => {
  const ui = show('1', '2')
  ui.change_acty_list()
  clock.step(150)
  tap(x, 50)
  expect(entered).toEqual([expected])
})

test('new data in the middle of a slide let it end, and are there for the next one', () => {
  const ui = show('1', '2')
  ui.change_acty_list()
  clock.step(250)
  const { x } = ui.now_ui
  // '2' is still found by its id when the slide ends, now at index 1, so the next step wraps round
  // to '3'.
  ui.set_data(['3', '2'].map(banner))
  expect(x).toBeLessThan(0)
  expect(ui.now_ui.x).toBe(x)
  expect(shown(ui)).toBe('2')
  ui.change_acty_list()
  expect(shown(ui)).toBe('3')
})
