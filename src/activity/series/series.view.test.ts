/*
 * Plays the series views as a test player would, by tapping, and then looks at what the proxies
 * hold and what is shown. The player's name picks the event and its phase; items are given in
 * prepare, and the server's side is steered through game.visit and game.server.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { resource } from '#core/tools/exists'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { type PlayOptions, sounds } from '#engine/sound/sounds'
import type { Track } from '#engine/sound/Track'

const TOKEN = 1122
const INCENSE = 3060
const FIRST_PACK = 4101
const activities = () => retrv('Acty2Proxy')

test('she claims a task, buys the fund and trades tokens, and finds it all again', async () => {
  const game = await enter('act300000', { prepare: (visit: Visit) => void give(visit, item(TOKEN, 100)) })
  await game.tap('更多', '活动', '限时', '群英汇', '活动福利')
  const before = get_item_num(TOKEN)
  await game.tap('领取', 'PRewardAlert.ok_b')
  expect(get_item_num(TOKEN) - before).toBe(5)
  await game.tap('群英基金', 'buy_b', 'ActyDJBuyAlert.buy_b', 'AlertView > 确定')
  await game.settle(5000)
  expect(activities().is_fund_bought(30_000_000)).toBe(true)
  const state = () => [activities().series_feats, activities().series_bought, get_item_num(TOKEN)]
  // The deep copy keeps the values from before the reload, even if the proxy goes on changing the
  // same objects.
  const kept = structuredClone(state())
  await game.reload()
  await game.open('ActyQYXLScreen', { act_id: 300_000 })
  expect(state()).toEqual(kept)
})

test('what she does elsewhere counts for the tasks when she comes back', async () => {
  const game = await enter('act300000')
  await game.open('ActyQYXLScreen', { act_id: 300_000 })
  await game.tap('ActyQYXLScreen.back_b')
  // The deed is done while the screen is closed; reopening runs init_view again, which asks for
  // the tasks anew.
  deed(game.visit, 'boss_155', 5)
  await game.open('ActyQYXLScreen', { act_id: 300_000 })
  expect(activities().series_feats[30_000_400]?.['3#5']?.finishNum).toBe(5)
})

test('a bought pack gives the chosen prizes of each day once', async () => {
  const game = await enter('act300000')
  await game.open('ActyQYXLScreen', { act_id: 300_000 })
  await game.tap('每日礼包', '晨起礼', 'pack_ui.buy_b')
  expect(game.page.floats().at(-1)).toBe('请先选择礼包内的奖励')
  // One round of these three taps makes one choice, and the pack can be bought after two rounds.
  const choose = ['自选', 'Acty146SelRender', 'Acty146Sel.pick_b']
  await game.tap(...choose, ...choose, 'pack_ui.buy_b', 'AlertView > 确定')
  await game.settle(5000)
  expect(activities().newyear_libao_buy[FIRST_PACK]).toBe(1)
  // The first tap claims the prizes of the day, the second is refused: no alert opens, and the
  // last float says that they are already claimed.
  await game.tap('pack_ui.buy_b', 'PRewardAlert.ok_b', 'pack_ui.buy_b')
  expect(activities().get_newyaer_libao_data(FIRST_PACK, 3).state).toBe(1)
  expect([game.shown, game.page.floats().at(-1)]).toEqual([['ActyQYXLScreen'], '该奖励已领取过了'])
})

test('gift days whose data never come leave her free', async () => {
  const game = await enter('act300000')
  // This is the request that the screen sends for the gift days on opening, so the tabs have to
  // work without its reply.
  game.server.faults.add(OZ_NETS.CS_XCLQ_MAIN, 'lost', 9)
  await game.open('ActyQYXLScreen', { act_id: 300_000 })
  await game.tap('AlertTip > 确定', '每日礼包', '晨起礼', '兑换商店')
  expect(game.text('shopUI')).toContain('英雄兑换')
})

test('the wheel stops at what it gives', async () => {
  const game = await enter('act300000', { prepare: (visit: Visit) => void give(visit, item(INCENSE, 20)) })
  await game.open('ActyQYXLScreen', { act_id: 300_000 })
  const before = get_item_num(INCENSE)
  await game.tap('幸运轮盘', '自选', 'Acty146SelRender', 'Acty146Sel.pick_b', '十次')
  // show opens the alert only after the spin, hence the long settling. Ten draws take 10 of the 20
  // incense.
  await game.settle(15_000)
  expect([game.shown.at(-1), before - get_item_num(INCENSE)]).toEqual(['XXiuResAlert', 10])
})

// Once the run is over the shop has no tab, since ActyXLAlert drops ended parts that have no red
// dot.
test.each([
  ['act18000', true],
  ['act18000_over', false],
])('the first series of %s has no hero, and can be traded in: %s', async (who, open) => {
  const game = await enter(who)
  await game.tap('更多', '活动', '限时', '春日小记')
  const tabs = game.text('tab_ui')
  expect([game.at_login, tabs.includes('英雄'), tabs.includes('兑换')]).toEqual([[], false, open])
})

test('a small series has no shelves: its table may well name none', async () => {
  const game = await enter('act18000')
  await game.tap('更多', '活动', '限时', '春日小记')
  const wares = ApiTool.getAPI('LABOURSHOP')
  onTestFinished(() => set_table('LABOURSHOP', wares))
  // Without shop_type a split into shelves would leave every shelf empty, because undefined never
  // equals place + 1.
  set_table(
    'LABOURSHOP',
    wares.map(({ shop_type: _, ...ware }) => ware),
  )
  await game.tap('兑换')
  expect([wares.length > 0, game.text('shopUI').includes('这里还空着')]).toEqual([true, false])
})

test('a hero whispers a line at a tap, is heard to the end of it, and falls silent when she is left', async () => {
  const game = await enter('act20000')
  await game.open('ActyXLAlert', { id: 20_000_000 })
  const voices: PlayOptions[] = []
  let heard = 0
  // Taken before the spy is set, so that the mock can fall back on the real has without calling
  // itself.
  const { has } = resource
  vi.spyOn(resource, 'has').mockImplementation((key) => key.endsWith('_mp3') || has(key))
  vi.spyOn(sounds, 'load').mockResolvedValue(true)
  // heard is the number of voices sounding now: play adds one and stop takes one off, while voices
  // keeps the options of each start. Other sounds get null and are not counted.
  vi.spyOn(sounds, 'play').mockImplementation((name, options = {}) => {
    if (!name.startsWith('sy_183')) return null
    voices.push(options)
    heard++
    return { stop: () => heard-- } as unknown as Track
  })
  onTestFinished(() => void vi.restoreAllMocks())
  const now = () => [voices.length, heard, game.sees('speech_t')]

  await game.tap('siyu_b')
  const lines = ApiTool.getAPINodes('HEROSY', { hero_id: 183 })?.map(({ voice_desc }) => voice_desc)
  expect(lines).toContain(game.text('speech_t'))
  await game.tap('scene_p')
  // The tap came while the first line was still being spoken, so it started no second voice.
  expect(now()).toEqual([1, 1, true])
  // Calling done plays the end of the recording: within a second the voice is stopped and the
  // speech hidden, and the next tap starts a new line.
  voices[0]?.done?.()
  await game.settle(1000)
  expect(now()).toEqual([1, 0, false])
  await game.tap('scene_p')
  expect(now()).toEqual([2, 1, true])
  // Leaving in the middle of a line has to stop its voice, which brings heard back to 0.
  await game.tap('ActySiyuAlert.back_ui.back_b')
  expect([game.shown.at(-1), heard]).toEqual(['ActyXLAlert', 0])
})

test('a small series shows the hero whom its tasks name, and no such tab where they name nobody', async () => {
  const game = await enter('act20000')
  await game.open('ActyXLAlert', { id: 20_000_000 })
  const tabs = () => game.text('ActyXLAlert.tab_ui')
  expect([game.text('heroUI'), tabs()]).toEqual([
    expect.stringContaining(hero_name(183)),
    expect.stringContaining('英雄'),
  ])
  Tools.close_pop('ActyXLAlert')
  // With no rows tasks_of finds nothing, the hero becomes 0 and the alert leaves out the tab.
  set_table('LABOURAWARD', [])
  await game.open('ActyXLAlert', { id: 20_000_000 })
  expect(tabs()).not.toContain('英雄')
})

test('an awakened form of an event shows what it gives at most, and what it was before', async () => {
  const game = await enter('act300000')
  await game.open('ActyQYXLScreen', { act_id: 300_000 })
  // The shares are added, not multiplied: 10,500 × (1 + 1.4 + 1.4) is 39,900, whereas 10,500 × 2.4
  // × 2.4 would be 60,480.
  await game.tap('info_b')
  // 10500 with seven stars, and 140% more from each skill at level 1400
  expect([game.shown.at(-1), game.text()]).toEqual(['Acty54Csxjyl', expect.stringContaining('39,900')])
  await game.tap('Acty54Csxjyl.close_b', 'figure_p')
  expect(game.shown.at(-1)).toBe('CSJXRoleAlert')
})
