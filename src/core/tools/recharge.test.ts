/*
 * Checks what may be paid for on a channel, which offers its shop lists and which gift packs
 * belong to an offer. Each test picks the channel through the tag in the config and feeds small
 * tables to the real table store, so limits, currency and lists are worked out by the code under
 * test. Config, page globals and tables are shared state, which is why the setup runs before each
 * test.
 */
import { beforeEach, expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { ios_limit } from '#core/names/channels'
import { shop_type } from '#core/names/player'
import { OZ_TAG } from '#core/names/tags'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fresh_page, stand_in } from '#core/testing'
import { recharge } from './recharge'

const page = globalThis as unknown as Record<string, unknown>
const { PF_KS_GAME, PF_WX_GAME, PF_QQ_GAME } = OZ_TAG

beforeEach(() => {
  fresh_page()
  Object.assign(Lang, { a0004: 'no zijin', a0005: 'no gold' })
  // The cases below write these options straight onto the global object, where a later case would
  // still read them.
  for (const name of ['shh', 'oz_ios_limit']) Reflect.deleteProperty(page, name)
})

// A limit set by the host is taken before the platform is even looked at. On iOS a channel that is
// never paid there stays closed also for a player on the white list, as the third case shows.
test.each([
  ['any channel on Android', PF_KS_GAME, false, {}, false, ios_limit.no_limit],
  ['a host that sets a limit there', PF_KS_GAME, false, { oz_ios_limit: 2 }, false, ios_limit.no_pay],
  ['a channel of its own', PF_KS_GAME, true, {}, true, ios_limit.no_pay2],
  ['WeChat', PF_WX_GAME, true, {}, false, ios_limit.no_zjb],
  ['WeChat for who is allowed', PF_WX_GAME, true, {}, true, ios_limit.no_limit],
  ['WeChat under review', PF_WX_GAME, true, { shh: 1 }, true, ios_limit.no_pay2],
  ['QQ', PF_QQ_GAME, true, {}, false, ios_limit.no_limit],
  ['QQ under review', PF_QQ_GAME, true, { shh: 1 }, false, ios_limit.no_pay2],
])('what may be paid for: %s', (_, tag, is_ios, options, wx_ios_white, limit) => {
  AppConfig.OZTag = tag
  AppConfig.IsIOS = is_ios
  Object.assign(page, options)
  stand_in('GameProxy', { wx_ios_white })
  expect(recharge.pay_limit()).toBe(limit)
  // WeChat pays in zijin: its first tab is closed from the first limit on.
  const first = tag === PF_QQ_GAME ? ios_limit.no_pay : ios_limit.no_zjb
  expect(recharge.shop_tip(shop_type.def)).toBe(limit >= first)
})

test('gold and zijin have lists of their own, and neither lists a card', () => {
  const offers = [
    ['id', 'corder', 'type', 'num', 'heishi', 'open_android'],
    [2, 1, 1, 60, 0, 1],
    [13, 4, 2, 0, 300, 1],
    [12, 3, 3, 0, 60, 1],
    [14, 5, 2, 0, 980, 0],
    [1, 2, 2, 250, 0, 1],
  ]
  ApiTool.add_json(JSON.stringify({ data: offers }), recharge.recharge_json)
  AppConfig.OZTag = PF_KS_GAME
  // Offer 14 is closed on Android and offer 1 brings no zijin, so neither is listed; 12 comes
  // before 13 by its corder, 3 against 4.
  expect([recharge.get_ybao_recharge_arr(), recharge.get_zjin_recharge_arr()]).toEqual([[2], [12, 13]])
})

test('a channel that is paid in zijin sells it through the offers of gold, where the table has no others', () => {
  const offers = [
    ['id', 'corder', 'type', 'num', 'heishi', 'open_android'],
    [3, 2, 1, 300, 0, 1],
    [2, 1, 1, 60, 0, 1],
    [10, 3, 1, 0, 0, 1],
    [1, 4, 1, 250, 0, 1],
  ]
  ApiTool.add_json(JSON.stringify({ data: offers }), recharge.recharge_json)
  const sold = (tag: string) => {
    AppConfig.OZTag = tag
    return recharge.get_zjin_recharge_arr()
  }
  // With no zijin offers in the table, the four of gold stand in by corder as 2, 3, 10, 1; then 10
  // goes as a direct pack and 1 as a card.
  expect([sold(PF_KS_GAME), sold(OZ_TAG.MGTV_H5)]).toEqual([[2, 3], []])
})

test('packs go by the month and the price, or else are those of the first month', () => {
  const rows = [
    ['id', 'libao_id', 'price'],
    [1, '2017-03', 30],
    [2, '2023-11', 30],
    [3, '2017-03', 68],
  ]
  ApiTool.add_json(JSON.stringify({ data: rows }), 'CHARGELIBAO')
  const offers = [
    ['id', 'money'],
    [3, 30],
    [4, 68],
    [10, 30],
    [5, 98],
  ]
  ApiTool.add_json(JSON.stringify({ data: offers }), recharge.recharge_json)
  // Offer 3 finds two packs at price 30 and keeps the one of the current month, so the clock must
  // stand in November 2023. Offer 4 has only a first-month pack to fall back on, 10 skips the
  // month, and no pack costs 98.
  expect([3, 4, 10, 5].map((id) => recharge.get_c_zllb(id).map((row) => row.id))).toEqual([[2], [3], [1, 2], []])
})
