/*
 * Runs settle on bare page objects, so neither a browser nor a built game is needed. The table
 * covers the fragment alone, and the last test covers a page that brings settings of its own.
 */
import { expect, test } from 'vitest'
import { settle } from './start'

// The fragment is split at "-" before decoding, so "%2D" can put a hyphen inside an id, while a
// stray "%" makes decoding throw and leaves the text as written.
test.each([
  ['', { mid: '2', os: 2, ozdebug: [] }],
  ['#17', { mid: '17', os: 2, ozdebug: [] }],
  ['#17-x-android', { mid: '17', os: 2, ozdebug: [] }],
  ['#%E4%BA%91%20%E5%88%9D-x-ios', { mid: '云 初', os: 0 }],
  ['#a%2Db%', { mid: 'a%2Db%' }],
  ['#a%2Db', { mid: 'a-b' }],
  ['#__proto__', { mid: '__proto__' }],
  ['#17-x-ios-buginfo|phone', { mid: '17', os: 0, ozdebug: ['buginfo', 'phone'], OZ_JSONPATH: 'wxjson/' }],
])('the address ends in "%s"', (fragment, expected) => {
  const page = {}
  settle(page, fragment)
  expect(page).toMatchObject(expected)
})

test('what the page has set already stays, and counts', () => {
  const page: Record<string, unknown> = { OZTag: 'dev', mid: 'a', ozdebug: ['phone'], oz_shell: {} }
  settle(page, '#17-x-x-loadinfo')
  expect(page).toMatchObject({ OZTag: 'dev', mid: 'a', ozdebug: ['phone', 'loadinfo'], OZPLATFORM: 'phone' })
  expect(page.OZ_JSONPATH).toBe('wxjson/')
})
