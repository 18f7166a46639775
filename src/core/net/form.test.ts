/*
 * Builds forms with form_of and parses them back, to check which login fields go along, to which
 * address, and how values are written as text.
 */
import { beforeEach, expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { Main } from '#core/Main'
import { OZ_TAG } from '#core/names/tags'
import { fresh_page } from '#core/testing'
import { form_of } from './form'
import type { LoadOrder } from './order'

const fields = (order: Partial<LoadOrder>) =>
  Object.fromEntries(new URLSearchParams(form_of({ type: 'net', param: {}, ...order })))

beforeEach(() => {
  fresh_page()
  // A SER_ID of 0 counts as not set, so no sid is expected in the forms below.
  Object.assign(Main, { MEMBER_ID: 'm', MEMBEK_ID: 'secret', USER_ID: 5, SER_ID: 0, PLATFORM_ID: 0 })
})

test('the login goes with each request to the game server, and to nobody else', () => {
  const login = { member_id: 'm', key: 'secret', user_id: '5', ct: '1700000000000' }
  expect(fields({ param: { t: 7, name: 'a&b=c ' } })).toEqual({ ...login, t: '7', name: 'a&b=c ' })
  expect(fields({ url: '/App/x', param: { key: 'own' } })).toEqual({ ...login, key: 'own' })
  AppConfig.server = 'https://game.example/'
  // With the server on another host, /App/x resolves against the page's own address and is foreign
  // now. The second host merely begins like the server's, which must not be enough.
  for (const url of ['https://stats.example/', '//game.example.org/', '/App/x'])
    expect(fields({ url, param: { a: 1 } })).toEqual({ a: '1' })
})

test.each([
  ['dev', 0, 7, undefined],
  ['dev', 10, 7, '10'],
  ['dev', 10, 1001, undefined],
  [OZ_TAG.PF_WX_GAME, 0, 7, '1'],
  [OZ_TAG.PF_WX_GAME, 10, 1001, '1'],
])('on %s with the number %i the request %i says channel %s', (tag, number, t, platform_id) => {
  AppConfig.OZTag = tag
  // Request 1001 ignores this number: with 10 it sends no channel on dev, and the least one, 1,
  // where the tag needs a number.
  Main.PLATFORM_ID = number
  expect(fields({ param: { t } }).platform_id).toBe(platform_id)
})

test('a batch names its messages and their fields', () => {
  expect(fields({ param: { t: 9999, pt: [1, 2], ps: [{ a: '"' }, {}] } })).toMatchObject({
    pt: '1-2',
    ps: '[{"a":"\\""},{}]',
  })
})
