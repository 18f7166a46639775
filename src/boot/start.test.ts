import { expect, test } from 'vitest'
import { settle } from './start'

test.each([
  ['', { mid: '2', os: 2, ozdebug: [] }],
  ['#17', { mid: '17', os: 2, ozdebug: [] }],
  ['#17-x-android', { mid: '17', os: 2, ozdebug: [] }],
  ['#17-x-ios-buginfo|phone', { mid: '17', os: 0, ozdebug: ['buginfo', 'phone'], OZ_JSONPATH: 'wxjson/' }],
])('the address ends in "%s"', (fragment, expected) => {
  const page = {}
  settle(page, fragment)
  expect(page).toMatchObject(expected)
})

test('what the page has set already stays', () => {
  const page: Record<string, unknown> = { OZTag: 'dev', mid: 'a', ozdebug: ['buginfo'], oz_shell: {} }
  settle(page, '#17-x-x-loadinfo')
  expect(page).toMatchObject({ OZTag: 'dev', mid: 'a', ozdebug: ['buginfo', 'loadinfo'], OZPLATFORM: 'phone' })
})
