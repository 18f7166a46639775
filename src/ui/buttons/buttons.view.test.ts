/*
 * Checks the buttons on a test stage by what they hold as children, how large they are and which
 * taps they take. Pictures and content are opened once for the whole run, and each test then gets
 * a new stage. Most tests set something through a button's public properties or calls and compare
 * what is drawn, which `parts` reads from the visible children.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage, tap } from '#engine/testing'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import { art } from '../../../content/art/art'
import { open_content } from '../testing'
import { BButton } from './BButton'
import type { GameButton } from './GameButton'
import { OZButton } from './OZButton'
import { SSButton } from './SSButton'
import { TButton } from './TButton'

let view: TestStage

beforeAll(async () => {
  await openStage()
  resources.open(art)
  await open_content()
})

beforeEach(async () => {
  view = await openStage()
})

/** Pictures and words of a button, from back to front. */
const parts = (button: GameButton): unknown[] =>
  button.children
    .filter(({ visible }) => visible)
    .map((part) => ('text' in part ? part.text : 'source' in part && part.source))

// This table is built while the tests are collected, before `beforeAll` has run, so these buttons
// also show that one may be made before the content is open.
test.each<[string, GameButton, object, unknown[]]>([
  ['a picture', new BButton(), { label: 'thing-gift' }, ['thing-gift_png']],
  ['a picture with its ending', new BButton(), { label: 'thing-gift_png' }, ['thing-gift_png']],
  ['two pictures', new OZButton(), { label: 'button-round|sign-sort' }, ['button-round_png', 'sign-sort_png']],
  ['a picture and words', new TButton(), { label: 'inset-a-w', btext: '出战' }, ['inset_png', '出 战']],
  ['three characters', new TButton(), { label: 'inset-x-y', btext: '出战吧' }, ['inset_png', '出战吧']],
  ['no new words', new TButton(), { label: 'inset-a-w', btext: '' }, ['inset_png']],
  ['words', new SSButton(), { label: '领取' }, ['button-secondary_png', '领取']],
])('the label of a layout says what a button shows: %s', (_, button, set, shown) => {
  // First the properties are set on a button already on the stage; then a second one of the same
  // class gets them before it is added. Both must show the same.
  Object.assign(view.stage.addChild(button), set)
  expect(parts(button)).toEqual(shown)
  const early = Object.assign(new (button.constructor as new () => GameButton)(), set)
  expect(parts(view.stage.addChild(early))).toEqual(shown)
})

test('words have a size and a colour by their keys', () => {
  const look = (label: string) => {
    const button = view.stage.addChild(Object.assign(new TButton(), { label, btext: 'a' }))
    // The face is child 0 and the words lie above it.
    const { size, bold, textColor } = button.children[1] as SSButton['label_t'] & object
    return [size, bold, textColor]
  }
  expect(look('inset-a-w')).toEqual([26, true, 0xffffff])
  // "x" is no size key, so the size falls back to 36; "y" is the colour 0xa77f53, which is
  // 10977107.
  expect(look('inset-x-y')).toEqual([36, true, 10977107])
})

test('what was given reads back, whatever is drawn', () => {
  const button = view.stage.addChild(new SSButton())
  button.set_ssres('thing-gift')
  button.set_bpres('升级', { size: 40 })
  // The key comes back as "thing-gift", without the ending that the drawn picture's key has.
  expect([button.res_name, button.bp_name, button.label, button.label_t?.size]).toEqual([
    'thing-gift',
    '升级',
    '升级',
    40,
  ])
})

// The face is not stretched, so its 128 by 128 become the button's minimum: 50 is raised to 128,
// while 200 is above it and stays.
test('a button grows to its picture, and never shrinks to it', () => {
  const size = (width: number) => {
    const button = Object.assign(new BButton(), { label: 'thing-gift', width, height: width })
    view.stage.addChild(button)
    return [button.width, button.height]
  }
  expect([size(50), size(200)]).toEqual([
    [128, 128],
    [200, 200],
  ])
})

test('switched off it greys its own face, and switched on it has its colours back', () => {
  const button = styled(new SSButton(), 'primary')
  view.stage.addChild(button)
  button.set_ssres('button-danger')
  button.enabled = false
  // The source is checked along with the paint, because greying must not bring back the face of
  // the style "primary".
  expect([button.face_p?.source, !!button.face_p?.paint]).toEqual(['button-danger_png', true])
  button.enabled = true
  expect([button.face_p?.source, button.face_p?.paint]).toEqual(['button-danger_png', 0])
})

test('there is one red dot, whoever sets it', () => {
  const button = view.stage.addChild(Object.assign(new BButton(), { label: 'thing-gift' }))
  const dots = () => parts(button).slice(1)
  button.tishi = false
  // Setting `tishi` to false makes no dot. Asking with `true` makes one by switching it on and off
  // again, so it exists but is hidden.
  expect([button.get_ts_p(), button.get_ts_p(true)?.visible]).toEqual([null, false])
  // The hidden dot is moved at once and the place is remembered, so `set_tsres(1)` without a
  // placement leaves it at 4.
  button.pos_ts = { left: 4 }
  button.tishi = true
  button.set_tsres(1)
  expect([dots(), button.get_ts_p()?.x]).toEqual([['dot_png'], 4])
  // A placement given here replaces the remembered one.
  button.set_tsres('flag_png', { right: 0 })
  expect([dots(), button.get_ts_p()?.x]).toEqual([['flag_png'], 56])
  button.set_tsres(null)
  expect(dots()).toEqual([])
})

test('only its hit rectangle takes taps', () => {
  let taps = 0
  const button = view.stage.addChild(Object.assign(new BButton(), { label: 'thing-gift' }))
  button.on('touchTap', () => taps++)
  button.set_hit_rect({ x: 0, y: 0, width: 40, height: 40 })
  // The point (100, 100) is outside the 40 by 40 rectangle but inside the button's 128 by 128,
  // which `set_hit_rect` without arguments takes.
  tap(100, 100)
  expect(taps).toBe(0)
  button.set_hit_rect()
  view.step(500)
  tap(100, 100)
  expect(taps).toBe(1)
})

test('a price is red when the player has less, and does not move the button', () => {
  const button = view.stage.addChild(Object.assign(new SSButton(), { x: 100, y: 100 }))
  const { width, height } = button
  // The last child is the holder of no width that keeps a wide price from moving the button; the
  // tag is inside it, with the coin as child 0 and the amount as child 1.
  const tag = () => button.children.at(-1)?.children[0]
  const amount = () => tag()?.children[1] as SSButton['label_t'] & object
  button.set_cost({ id: 1001, xh: 12 })
  expect([amount().text, amount().textColor, button.width, button.height]).toEqual(['12', colors.ivory, width, height])
  button.set_cost({ id: 1001, xh: 1234567890123 })
  expect([amount().textColor, button.width]).toEqual([colors.rose, width])
  button.set_cost(null)
  // The tag is hidden and not removed, so it can still be found here.
  expect(tag()?.visible).toBe(false)
})
