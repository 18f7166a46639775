/*
 * Opens a `TextInput` with a tap, types through the browser's own keyboard and input method, and
 * compares the field with the element that has the focus. Before each test the stage, the field
 * and the list of events are made anew. The list shows which events came and in what order. The
 * size of the browser window outlasts a test, so tests that change it set it back at the end.
 */
import { beforeEach, expect, test } from 'vitest'
import { page as browser, cdp, userEvent } from 'vitest/browser'
import { dispatch } from '../display/dispatch'
import { Rect } from '../display/Rect'
import { TouchEvent } from '../display/TouchEvent'
import { finger, openStage, type TestStage } from '../testing'
import { KeyboardLift } from './KeyboardLift'
import { TextInput } from './TextInput'

let page: TestStage
let field: TextInput
let events: string[]

beforeEach(async () => {
  page = await openStage()
  field = page.stage.addChild(new TextInput())
  Object.assign(field, { x: 100, y: 100, width: 400, height: 64, size: 24 })
  events = []
  for (const type of ['focusIn', 'change', 'focusOut']) field.on(type, () => events.push(type))
  page.step()
})

const tap = () => dispatch(field, new TouchEvent('touchTap', 110, 110))
/**
 * This is the field's input element only while the field is open.
 */
const element = () => document.activeElement as HTMLInputElement

/** What an input method does while the player chooses characters. */
const compose = (text: string) =>
  cdp().send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
/**
 * Ends a composition as well: the chosen characters take the place of the composed letters.
 */
const choose = (text: string) => cdp().send('Input.insertText', { text })

test('a tap opens the field, keys change its text, closing tells', async () => {
  field.text = '1'
  tap()
  await userEvent.keyboard('23')
  expect(field.text).toBe('123')
  field.blur()
  // One "change" for each key, and none for the text that code set before the tap.
  expect(events).toEqual(['focusIn', 'change', 'change', 'focusOut'])
  expect(field.focused).toBe(false)
})

test.each([
  ['digits', { digits: true }, 'a1b2', '12'],
  ['a range of characters', { restrict: 'a-c' }, 'abxc', 'abc'],
  ['no more than there is room for', { maxChars: 3 }, 'abcd', 'abc'],
])('takes %s', async (_, rule, keys, text) => {
  Object.assign(field, rule)
  tap()
  await userEvent.keyboard(keys)
  // The element must agree too, since refused characters have already reached it and have to be
  // written away.
  expect([field.text, element().value]).toEqual([text, text])
  field.blur()
})

test('too many characters go where they were typed, and the caret stays', async () => {
  Object.assign(field, { maxChars: 4, text: '凤仪天下' })
  tap()
  element().setSelectionRange(2, 2)
  // The typed part is "凤仪x" and the rest "天下". The rest leaves room for 4 - 2 = 2 characters, so
  // the "x" goes and not the end of the text.
  await userEvent.keyboard('x')
  expect(field.text).toBe('凤仪天下')
  expect(element().selectionStart).toBe(2)
  field.blur()
})

test('a listener corrects the text without another event, the caret keeps its place', async () => {
  field.on('change', () => {
    // This runs inside the "change" event. Setting the text writes to the element but raises no
    // event, so the listener is not called again.
    field.text = field.text.replace('bad', '***')
  })
  field.text = 'ba!'
  tap()
  element().setSelectionRange(2, 2)
  await userEvent.keyboard('d')
  expect(field.text).toBe('***!')
  expect(element().selectionStart).toBe(3)
  expect(events).toEqual(['focusIn', 'change'])
  field.blur()
})

test('pinyin is no text, and counts only once the characters are chosen', async () => {
  field.maxChars = 2
  tap()
  await compose('nihao')
  // Five letters stand in the element although `maxChars` is 2: the limit must not cut a
  // composition short.
  expect([field.text, element().value]).toEqual(['', 'nihao'])
  await choose('你好')
  expect(field.text).toBe('你好')
  expect(events).toEqual(['focusIn', 'change'])
  field.blur()
})

test('a text set by code while the player composes keeps what is composed', async () => {
  field.text = '一二'
  tap()
  await compose('san')
  field.text = '二'
  // Writing to the element now would break off the composition, so the old text stays until the
  // choice. Then "三" joins the new text, not the old one.
  expect(element().value).toBe('一二san')
  await choose('三')
  expect(field.text).toBe('二三')
  await userEvent.keyboard('4')
  expect(field.text).toBe('二三4')
  field.blur()
})

test.each<[string, () => void]>([
  ['is hidden', () => Object.assign(field, { visible: false })],
  ['leaves the stage', () => field.removeSelf()],
  ['is covered', () => page.stage.addChild(Object.assign(new Rect(), { width: 720, height: 1280 }))],
])('the field closes when it %s', (_, change) => {
  tap()
  change()
  page.step(20)
  expect(events).toEqual(['focusIn', 'focusOut'])
})

test('a read-only field takes taps only', () => {
  field.editable = false
  field.on('touchTap', () => events.push('tap'))
  tap()
  expect(events).toEqual(['tap'])
})

test('the page rises above the keyboard and sinks again once no finger is down', async () => {
  const lifted = () => document.body.style.transform !== ''
  const inView = () => element().getBoundingClientRect().bottom <= window.innerHeight
  field.y = 1200
  page.step()
  tap()
  expect(lifted()).toBe(false)
  // A low window stands in for the keyboard. The browser reports the new size later, hence the
  // polling.
  await browser.viewport(720, 200)
  await expect.poll(() => lifted() && inView()).toBe(true)
  finger('down', 10, 10)
  // The finger closes the field at once, but the page sinks only when it is lifted, so nothing
  // moves under a touch.
  expect([field.focused, lifted()]).toEqual([false, true])
  finger('up', 10, 10)
  expect(lifted()).toBe(false)
  await browser.viewport(720, 1280)
})

test('the page goes along with a field that a new layout moves while she types', async () => {
  field.y = 1200
  page.step()
  tap()
  await browser.viewport(720, 200)
  // Both places must end up inside a window only 200 high, one near the top of the page and one
  // near its foot.
  for (const y of [100, 1200]) {
    field.y = y
    page.step(20)
    const { top, bottom } = element().getBoundingClientRect()
    expect([top >= 0, bottom <= window.innerHeight], `at ${y}`).toEqual([true, true])
  }
  field.blur()
  await browser.viewport(720, 1280)
})

test('when she has turned the phone while she typed, the page takes its new height', async () => {
  tap()
  await browser.viewport(720, 600)
  field.blur()
  // The page keeps its old height just after the field closes, and gives it up only some time
  // later.
  expect(document.body.clientHeight).toBe(1280)
  page.step(700)
  expect(document.body.style.height).toBe('')
  await browser.viewport(720, 1280)
})

test('while she types, a keyboard leaves the page its height, and a phone that is turned or unfolded gives it another', async () => {
  // `window` and `page` hide the outer names in this test. The grid stretches the inner element to
  // the full window.
  const window = document.body.appendChild(document.createElement('div'))
  window.style.cssText = 'position: fixed; inset: 0; display: grid'
  const page = window.appendChild(document.createElement('div'))
  // It keeps clear of a notch and of the bar at the foot.
  page.style.cssText = 'box-sizing: border-box; border: solid; border-width: 47px 0 34px'
  const lift = new KeyboardLift(page)
  lift.begin(page.appendChild(document.createElement('input')))
  // At an unchanged width the page ignores a lower height, as 720 by 600 shows, but follows a
  // greater one, as in the last row. A new width makes it take the height that comes with it, even
  // a lower one: 600 by 500 gives 500.
  for (const [width, height, expected] of [
    [720, 600, 1280],
    [900, 1000, 1000],
    [900, 500, 1000],
    [600, 500, 500],
    [600, 1100, 1100],
  ] as const) {
    await browser.viewport(width, height)
    await expect.poll(() => page.offsetHeight).toBe(expected)
  }
  lift.end()
  window.remove()
  await browser.viewport(720, 1280)
})
