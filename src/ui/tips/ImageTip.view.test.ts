/*
 * Opens tips through `show_tip` on a test stage and checks where they lie, how they follow their
 * subject, which touches close them and what careless records do. Before each test the stage,
 * page, tables and layers are set up and the five tip classes registered. The tests then place a
 * subject with `anchor`, open a tip on it and read the result back from the tip layer through
 * `shown`.
 */
import { beforeEach, expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { fresh_page } from '#core/testing'
import { layers, renew_layers } from '#core/views/layers'
import { views } from '#core/views/registry'
import { show_tip } from '#core/views/top'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Rect } from '#engine/display/Rect'
import { finger, openStage, type TestStage, tap } from '#engine/testing'
import { open_content } from '../testing'
import { ItemsTip } from './ItemsTip'
import { ItemTip } from './ItemTip'
import { SkillTip } from './SkillTip'
import { TextScroTip } from './TextScroTip'
import { TextTip } from './TextTip'

const LONG = '怎么看都像刚醒，又怎么看都好看。'.repeat(80)

let stage: TestStage

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  await open_content('SKILLNEW SKILLNEWGROUP')
  renew_layers()
  for (const made of [TextTip, TextScroTip, ItemsTip, ItemTip, SkillTip]) views.add(made.S_NAME, made)
})

/**
 * An 80 by 80 subject at index 0, so it lies beneath whatever the stage already holds and cannot
 * cover a tip.
 */
const anchor = (x: number, y: number): DisplayNode =>
  stage.stage.addChildAt(Object.assign(new Rect(), { x, y, width: 80, height: 80 }), 0)

const shown = (): DisplayNode[] => layers().tip_g.children

test.each([
  ['text', { type: 'text', text: '魅力越高，赏赐越厚。' }],
  ['long text', { type: 'textscro', text: LONG, width: 520 }],
  ['item', { type: itemtype.ITEM, id: 1001 }],
  ['pushed away', { type: 'text', text: 'x', off_x: 900, off_y: -4000 }],
])('a tip lies within the stage, wherever its subject stands: %s', (_, data) => {
  // With its 80 units of size, a subject at 640 or 1200 ends exactly at the edge of the 720 by
  // 1280 stage.
  const corners = [0, 640].flatMap((x) => [0, 600, 1200].map((y) => [x, y] as const))
  for (const [x, y] of [...corners, [320, 600] as const]) {
    show_tip({ ui: anchor(x, y), ...data })
    const [tip] = shown() as TextTip[]
    const { width = 0, height = 0 } = tip?.tip_g ?? {}
    expect(tip?.x).toBeGreaterThan(0)
    expect(tip?.y).toBeGreaterThan(0)
    // The fallbacks 720 and 1280 make a missing tip fail here, since 720 + 0 is not less than 720.
    expect((tip?.x ?? 720) + width).toBeLessThan(720)
    expect((tip?.y ?? 1280) + height).toBeLessThan(1280)
  }
})

test.each([
  ['the whole', {}],
  ['a place in it', { x: 320, y: 640, w: 40, h: 20, underline: true }],
])('a tip goes along with its subject when she turns or unfolds the phone: %s', (_, place) => {
  // Centred, so a resize moves it and the tip has something to follow.
  const subject = Object.assign(new Rect(), { horizontalCenter: 0, verticalCenter: 0, width: 80, height: 80 })
  stage.stage.addChildAt(subject, 0)
  show_tip({ ui: subject, type: 'text', text: '甲', ...place })
  const [tip] = shown() as TextTip[]
  // The tip's corner as its subject sees it; equal values before and after the resize mean both
  // moved alike. Rounding drops fractions.
  const away = () => {
    const corner = tip?.toStage(0, 0) ?? { x: 0, y: 0 }
    const { x, y } = subject.toLocal(corner.x, corner.y)
    return [x, y].map(Math.round)
  }
  const before = away()
  app.resize({ width: 960, height: 900, resolution: 0.25 })
  expect(away()).toEqual(before)
})

test('there is one tip, which goes with a touch anywhere; a tap on its subject does not open it again', () => {
  const subject = anchor(300, 600)
  subject.on('touchTap', () => show_tip({ ui: subject, type: 'text', text: '甲' }))
  const pressed: string[] = []
  anchor(0, 0).on('touchTap', () => pressed.push('other'))
  // The middle of the subject: 300 + 40 and 600 + 40.
  tap(340, 640)
  expect(shown()).toHaveLength(1)
  clock.step(400)
  tap(340, 640)
  expect(shown()).toHaveLength(0)
  clock.step(400)
  tap(340, 640)
  expect(shown()).toHaveLength(1)
  clock.step(400)
  tap(40, 40)
  // The closing touch still reaches what lies under it, so 'other' is pressed exactly once.
  expect([shown().length, ...pressed]).toEqual([0, 'other'])
})

// `left` is how many tips remain once the finger is down.
test.each([
  [LONG, 1],
  ['甲', 0],
])('touches on a tip only count when it scrolls', (text, left) => {
  show_tip({ ui: anchor(0, 0), type: 'textscro', text, maxh: 200 })
  const [tip] = shown() as TextScroTip[]
  const { x = 0, y = 0 } = tip?.tip_g.toStage(30, 30) ?? {}
  finger('down', x, y)
  // Checked before the finger lifts, so the press alone decides.
  expect(shown()).toHaveLength(left)
  finger('up', x, y)
})

test.each([
  { type: 'text' },
  { type: 'text', flow: '' },
  { type: itemtype.ITEM, id: 999999999 },
  { type: 987, id: 'x' },
  { type: 'items', items: [{}], items2: null },
  { type: 'tip_skill', args: { skill_id: -1 } },
  { type: 'tip_skill', args: { skill_id: 10101, level: Number.NaN, keepsake_star: 9 } },
])('a careless record shows what can be shown: %j', (data) => {
  show_tip({ ui: anchor(300, 300), ...data })
  // Only that one tip opens is checked, not what it says.
  expect(shown()).toHaveLength(1)
})
