/*
 * Puts skins on components on a test stage and compares the parts, sizes and callback order that
 * result. Each test hands plain skin data to `open`, which registers it, prepares the host and
 * adds it to the stage; that arrival builds everything within the call, so results can be read at
 * once. Registered skins, styles and replacements outlive a test, while `log` is emptied before
 * each.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { Group } from '../display/Group'
import { Rect } from '../display/Rect'
import { VerticalLayout } from '../kit/layouts/VerticalLayout'
import { openStage } from '../testing'
import { Component } from './Component'
import { defineSkin, defineStyles, replaceSkins, setSkinTexts } from './registry'
import type { Skin } from './Skin'

let log: string[] = []

class Inner extends Component {
  constructor() {
    super()
    this.skin = 'Inner'
  }
  protected override onSkin(): void {
    log.push(`inner ${Object.keys(this.parts)}`)
  }
}

class Outer extends Component {
  data: unknown
  /**
   * `declare` creates no property. A real field would already be a member of the host, and the
   * build throws when a part's id is one.
   */
  declare inner_ui: Inner
  declare a_rect: Rect
  protected override onSkin(): void {
    log.push(`outer ${Object.keys(this.parts)}`)
  }
}

/**
 * Lookup goes by name even when a skin object is assigned, and the last one registered wins, so
 * tests can reuse `Outer`.
 */
const define = (skin: Skin) => defineSkin(skin, () => ({ Inner, Rect, Group, VerticalLayout }))

const open = async (skin: Skin, prepare = (_outer: Outer) => {}) => {
  const { stage } = await openStage()
  const outer = new Outer()
  outer.skin = define(skin)
  // Must come before arrival: bindings are read during the build, and only a size given by then
  // beats the skin's.
  prepare(outer)
  stage.addChild(outer)
  return outer
}

beforeEach(() => {
  log = []
  define({ name: 'Inner', children: [{ type: 'Rect', id: 'dot' }] })
})

test('arrival builds the skin at once, inner widgets first, and departure leaves the parts alone', async () => {
  const outer = await open({
    name: 'Outer',
    children: [
      { type: 'Group', children: [{ type: 'Inner', id: 'inner_ui' }] },
      { type: 'Rect', id: 'a_rect' },
    ],
  })
  // Attaching the parts makes `Inner` arrive and finish before the host's own `onSkin()` runs.
  expect(log).toEqual(['inner dot', 'outer inner_ui,a_rect'])
  const part = outer.a_rect
  outer.removeSelf()
  expect(outer.a_rect).toBe(part)
  expect(part.name).toBe('a_rect')
})

test('a state changes properties and gives them back; data that changed meanwhile is kept', async () => {
  const outer = await open(
    {
      name: 'Outer',
      set: { width: 300 },
      children: [{ type: 'Rect', id: 'a_rect', set: { x: 5, height: { bind: ['', 'data.size', ''] } } }],
      states: { low: [{ set: { width: 200 } }, { target: 'a_rect', set: { x: 9, height: 1, left: 3 } }] },
    },
    (host) => {
      host.data = { size: 40 }
      host.currentState = 'low'
    },
  )
  const shown = () => [outer.width, outer.a_rect.height, outer.a_rect.x, outer.a_rect.left]
  expect(shown()).toEqual([200, 1, 3, 3])
  outer.data = { size: 70 }
  outer.refreshSkin()
  // The new 70 replaces the value kept for the state's end; the rectangle still shows the state's
  // 1.
  expect(shown()).toEqual([200, 1, 3, 3])
  outer.currentState = 'unheard of'
  expect(outer.currentState).toBe('unheard of')
  expect(shown()).toEqual([300, 70, 5, Number.NaN])
})

test('how children are arranged belongs to what a state changes', async () => {
  const outer = await open({
    name: 'Outer',
    set: { layout: { layout: 'VerticalLayout' }, 'layout.gap': 5 },
    children: [0, 1].map(() => ({ type: 'Rect', set: { height: 10 } })),
    states: { wide: [{ set: { 'layout.gap': 30 } }] },
  })
  const heights = ['', 'wide', ''].map((state) => Object.assign(outer, { currentState: state }).height)
  // Two heights of 10 and one gap: 25 with a gap of 5, 50 with 30. `Object.assign` goes through
  // the setter, so the state applies before the height is read.
  expect(heights).toEqual([25, 50, 25])
})

test('another skin takes the place of the first; a size given to the component stays', async () => {
  const first = { name: 'First', set: { width: 300, height: 50 }, children: [{ type: 'Rect', id: 'a_rect' }] }
  const outer = await open({ ...first, states: { low: [{ set: { height: 20 } }] } }, (host) => {
    host.width = 100
    host.currentState = 'low'
  })
  outer.skin = define({ name: 'Second', children: [{ type: 'Inner', id: 'inner_ui' }] })
  // The given width of 100 kept the skin's 300 out. The height went from the state's 20 back to
  // 50, then to unset, before the second skin was built.
  expect([outer.width, outer.height, outer.numChildren, 'a_rect' in outer]).toEqual([100, 0, 1, false])
  expect(log).toEqual(['outer a_rect', 'inner dot', 'outer inner_ui'])
})

test('texts, fields and styles are filled in; what stands beside a style wins over it', async () => {
  const texts = setSkinTexts((key) => `<${key}>`)
  onTestFinished(() => void setSkinTexts(texts))
  defineStyles({ small: { width: 10, height: 10 }, smaller: { style: 'small', height: 5 } })
  const outer = await open(
    {
      name: 'Outer',
      children: [
        { type: 'Group', id: 'a', set: { name: { text: 'title' } } },
        { type: 'Group', id: 'b', set: { name: { bind: ['Lv.', 'data.level', '/', 'data.most', ''] } } },
        { type: 'Rect', id: 'c', set: { style: 'smaller', width: 7 } },
      ],
    },
    (host) => {
      host.data = { level: 3 }
    },
  )
  const { a, b, c } = outer.parts
  // A missing field joins as empty text, hence `Lv.3/`. `smaller` takes 10 by 10 from `small` and
  // lowers the height to 5; the width of 7 beside it wins.
  expect([a?.name, b?.name, c?.width, c?.height]).toEqual(['<title>', 'Lv.3/', 7, 5])
})

test.each([
  ['wins over the built-in one of its name', 'theirs', [{ type: 'Rect', id: 'theirs' }]],
  ['that cannot be built is left alone', 'ours', [{ type: 'Rect', id: 'theirs' }, { type: 'Script' }]],
])('a skin of the host page %s', async (_what, shown, children) => {
  // Holds back the rethrown build error, which would otherwise surface as uncaught, and counts it.
  const reported = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  replaceSkins([null, { name: 'Restyled', children }])
  const outer = await open({ name: 'Restyled', children: [{ type: 'Rect', id: 'ours' }] })
  // `Script` fails after `theirs` was made, but parts reach the host only once all are built, so
  // no trace remains.
  expect(Object.keys(outer.parts)).toEqual([shown])
  expect(reported).toHaveBeenCalledTimes(shown === 'ours' ? 1 : 0)
  reported.mockRestore()
})

test.each([
  ['would hide a member', [{ type: 'Rect', id: 'alpha' }]],
  ['There is no component "Recht"', [{ type: 'Recht' }]],
  ['There is no style "bold"', [{ type: 'Rect', set: { style: 'bold' } }]],
])('a faulty skin says what is wrong: %s', async (message, children) => {
  // Only a replacement's fault is caught; this one passes through `addChild` and rejects `open`.
  await expect(open({ name: 'Faulty', children })).rejects.toThrow(message)
})
