/*
 * Runs the word checks against a three-word forbidden list, choosing the channel through
 * `build.OZTag` and faking its service by replacing `http.send`. Both are plain assignments, which
 * `restoreAllMocks` does not undo, so `afterEach` resets them itself.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { build } from '#core/config/build'
import { http } from '#core/net/http'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from './fronts'
import { words } from './words'

const { send } = http

beforeEach(() => {
  ApiTool.clear()
  ApiTool.add_json('坏蛋,坏,Bad 好', 'MGZ')
  vi.spyOn(fronts, 'float').mockImplementation(() => {})
})
afterEach(() => {
  vi.restoreAllMocks()
  http.send = send
  build.OZTag = 'dev'
})

// Longer words are replaced first: "坏人坏蛋" becomes "坏人*" and then "*人*". The other way round, "坏"
// would break up "坏蛋" and leave "蛋" behind.
test.each([
  ['你 是，谁？', '你是，谁？'],
  ['你是坏蛋，坏！', '你是**'],
  ['a BAD one', 'a*one'],
  ['坏，蛋', '*'],
  ['坏人，坏蛋', '*人*'],
  ['İ bad坏', 'İ**'],
  ['+V', '*'],
  ['￥', '*'],
  ['+V我', '+V我'],
])('%s is shown as %s', (text, shown) => {
  expect(words.check_msg(text)).toBe(shown)
})

test.each([
  ['御马', 'notype', true],
  ['御马1', 'notype', false],
  ['御马1', 'zw_yw_sz', true],
  ['御 马', 'notype', false],
  ['御/马', 'zw', true],
  ['ma', 'zw', false],
  ['', 'zw', false],
])('the name "%s" as %s: %s', (name, form, fits) => {
  expect(words.check_name_form(name, form)).toBe(fits)
  expect(fronts.float).toHaveBeenCalledTimes(fits ? 0 : 1)
})

test('a channel with its own word service masks what that finds, and the signature covers the text as typed', async () => {
  build.OZTag = '4399'
  const urls: string[] = []
  http.send = ({ url }, done) => {
    urls.push(url)
    done('{"0":{"startPos":1,"endPos":2}}')
    return { abort() {} }
  }
  // `endPos` is inclusive: 1 to 2 cuts out "&b", so two stars take its place.
  expect(await words.check_mgz('a&b=c')).toBe('a**=c')
  expect(urls[0]).toContain('toCheck=a%26b%3Dc&')
  http.send = (_, done) => {
    done()
    return { abort() {} }
  }
  await expect(words.check_mgz('abc')).rejects.toThrow('IO_ERROR')
  expect(await words.masked('abc')).toBe('')
  expect(fronts.float).toHaveBeenCalledOnce()
})

// `told` counts toasts per call, and both `masked` and `sought` are called, hence the doubling
// below. A blank text also comes back empty, but that is no refusal, so nothing is said.
test.each([
  ['ksgame', { oz_ks_check_mgz: () => true }, '坏', 1],
  ['wx', { oz_wx_check_mgz: () => ({}) }, '坏', 1],
  ['wx', { oz_wx_check_mgz: () => Promise.reject(new Error()) }, '坏', 1],
  ['dev', {}, ' ', 0],
])('a text that %s refuses is not sent, and she is told once', async (tag, page, text, told) => {
  build.OZTag = tag
  Object.assign(globalThis, page)
  expect([await words.masked(text), await words.sought(text)]).toEqual(['', told ? undefined : ''])
  expect(fronts.float).toHaveBeenCalledTimes(2 * told)
})

test('a name is looked for without other characters and masked words', async () => {
  expect(await words.sought('hao 御马,坏蛋')).toBe('御马')
})
