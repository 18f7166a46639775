/*
 * Checks how AppConfig picks the game server's address, which stays fixed after the first call,
 * and the time mode, where a running event's hour overrules the clock.
 */
import { beforeEach, expect, test } from 'vitest'
import { Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { OZ_TAG } from '#core/names/tags'
import { fresh_page, stand_in } from '#core/testing'
import { AppConfig } from './AppConfig'

const { TIME_DAY, TIME_NIGHT, TIME_SUN } = OZ_COMMON
const page = globalThis as unknown as Record<string, unknown>

beforeEach(() => fresh_page())

test.each([
  ['dev', OZ_TAG.GT_LAN_CN, undefined, '/'],
  [OZ_TAG.VIVO_WD, OZ_TAG.GT_LAN_CN, undefined, '/channel/'],
  [OZ_TAG.VIVO_WD, OZ_TAG.GT_LAN_CN, 'https://s.example', 'https://s.example/'],
  [OZ_TAG.OPPO_WD, OZ_TAG.GT_LAN_CN, 'https://s.example', '/channel/test/'],
  [OZ_TAG.PF_OL, OZ_TAG.GT_LAN_TW, 'https://s.example', '/tw/online/'],
  ['unknown', OZ_TAG.GT_LAN_CN, undefined, '/test/'],
])('the game server of %s in %s with the option %s', (tag, language, oz_ds, address) => {
  Object.assign(AppConfig, { OZTag: tag, GameLanguage: language })
  page.oz_ds = oz_ds
  expect(AppConfig.SERVER_ADD('App/x')).toBe(`${address}App/x`)
  // The first call has stored the address in build.server; chosen anew, the third row would now
  // give /channel/.
  Reflect.deleteProperty(page, 'oz_ds')
  Main.TEMP_SERVER_ADDRESS = 'https://late.example/'
  expect(AppConfig.SERVER_ADD('')).toBe(address)
})

// Event hour 20 is sun while num is below 3, then night by the plain 6-to-18 split; hour 6 is day,
// as the moon starts at 7.
test.each([
  ['05:59', undefined, TIME_NIGHT],
  ['06:00', undefined, TIME_DAY],
  ['18:00', undefined, TIME_NIGHT],
  ['12:00', { hour: 20, num: 2 }, TIME_SUN],
  ['12:00', { hour: 20, num: 3 }, TIME_NIGHT],
  ['22:00', { hour: 6, num: 0 }, TIME_DAY],
])('at %s, with the event at %j', (time, hxlj_info, mode) => {
  // Text without a zone is parsed as local time, matching getHours in get_time_mode.
  fresh_page([], new Date(`2024-05-06T${time}`).getTime())
  stand_in('Acty2Proxy', { get_blood: () => Boolean(hxlj_info) })
  stand_in('Acty75Proxy', { hxlj_info })
  expect(AppConfig.get_time_mode()).toBe(mode)
})
