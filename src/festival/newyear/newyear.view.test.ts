/*
 * Plays the New Year events through the screens, as a player would: each test enters as a member
 * made for one event, taps by label or part name, and checks floats, open views, texts and proxy
 * state. Where something must last, the test reloads and looks again. Two tests replace the pack
 * table, which is shared, and put it back when they end.
 */
import { expect, onTestFinished, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { ApiTool } from '#core/tables/ApiTool'
import { load_table } from '#core/tables/load'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'

/**
 * Opens one free choice, takes a wish and confirms it. Tests spread it twice where two wishes have
 * to be chosen.
 */
const choose = ['自选', 'Acty146SelRender', 'Acty146Sel.pick_b']
const TOKEN = 90_400
const STAMP = 90_401

test('she chooses wishes, spins the wheel of New Year, and buys one pack of three', async () => {
  const game = await enter('act209', { prepare: (visit: Visit) => give(visit, item(TOKEN, 20)) })
  await game.tap('更多', '活动', '限时', '新岁转运', '福运轮盘', ...choose, ...choose, '十次')
  await game.settle(15_000)
  // Ten spins take ten of the twenty tokens, and the result view is on top once the wheel has come
  // to rest.
  expect([game.shown.at(-1), get_item_num(TOKEN)]).toEqual(['XXiuResAlert', 10])
  await game.tap('XXiuResAlert > 知道了', '新春礼包', ...choose, ...choose, '¥30', 'AlertView > 确定')
  await game.settle(5000)
  await game.reload()
  await game.tap('更多', '活动', '限时', '新岁转运')
  // Read after a reload, so the purchase has been kept; it raised the tokens from 10 to 15.
  expect([retrv('Acty146Proxy').libao[203_101]?.buy_num, get_item_num(TOKEN)]).toEqual([1, 15])
  await game.tap('新岁中礼', '¥98')
  // The second pack is refused with a text, since one has been bought.
  expect(game.page.floats().at(-1)).toBe('仅可购买一款新春礼包')
})

test('each pack of New Year tells what it would cost otherwise, whatever the list of packs says', async () => {
  const game = await enter('act209')
  // The real rows must be there before they are replaced, or there would be nothing to put back.
  void load_table('LIBAO')
  await game.settle()
  const packs = ApiTool.getAPI('LIBAO')
  // Registered before the table is emptied, so it is restored even when an expectation fails.
  onTestFinished(() => set_table('LIBAO', packs))
  set_table('LIBAO', [])
  await game.tap('更多', '活动', '限时', '新岁转运')
  const offers: string[] = []
  for (const name of ['新岁小礼', '新岁中礼', '新岁大礼']) {
    await game.tap(name)
    // Cuts everything up to the former price; the s flag lets the dot cross line breaks.
    offers.push(game.text('pack_ui').replace(/^.*原价 /s, ''))
  }
  // Full prices come from price and tenths: 98 at 4 tenths is 245, 328 at 5 tenths is 656.
  expect(offers).toEqual(['¥150 限购 1/1 ¥30 2折', '¥245 限购 1/1 ¥98 4折', '¥656 限购 1/1 ¥328 5折'])
})

test('she buys gift days from home, claims today’s gift once, and finds claimed tasks above those to come', async () => {
  const game = await enter('act212')
  await game.tap('更多', '活动', '限时', '岁首七礼', '寿喜礼', ...choose, ...choose, 'days.buy_b', 'AlertView > 确定')
  await game.settle(5000)
  await game.tap('days.buy_b', 'PRewardAlert.ok_b', '购礼奖励', '购买寿喜礼1次 > 领取', 'PRewardAlert.ok_b')
  // Kept from before the reload, to compare with what the proxy holds afterwards.
  const newyear_tasklq = retrv('Acty2Proxy').newyear_tasklq[212]
  expect([newyear_tasklq?.length, retrv('Acty2Proxy').get_newyaer_libao_data(203_001, 3).state]).toEqual([1, 1])
  await game.reload()
  await game.tap('更多', '活动', '限时', '岁首七礼', '购礼奖励')
  expect(retrv('Acty2Proxy').newyear_tasklq[212]).toEqual(newyear_tasklq)
  // A claimed task has to come before an unreached one in the text of the list.
  expect(game.text('claims')).toMatch(/已领取.*未达成/s)
})

test('a gift day that is still to come is neither sold nor claimed', async () => {
  const game = await enter('act212')
  await game.tap('更多', '活动', '限时', '岁首七礼', '寿喜礼', 'day_ui > 第7天')
  expect(game.text('days.buy_b')).toBe('未开启')
  await game.tap('days.buy_b')
  // The gift screen is still the only view: the tap opened neither a purchase nor an award.
  expect([game.page.floats().at(-1), game.shown]).toEqual(['尚未到领取时间', ['ActyNewYear212Screen']])
})

test('she buys a greeting card, claims its day, and hangs a blessing on the wall', async () => {
  const game = await enter('act260')
  await game.tap('更多', '活动', '限时', '年夜贺卡', ...choose, ...choose, 'pack_ui.buy_b', 'AlertView > 确定')
  await game.settle(5000)
  await game.tap(
    'PRewardAlert.ok_b',
    ...choose,
    ...choose,
    'pack_ui.buy_b',
    'PRewardAlert.ok_b',
    '祈福墙',
    'bless_b',
    '挂上墙',
  )
  expect(game.text('wall')).toContain(retrv('GameProxy').user_name)
  // Counted after today's gift was claimed, so a second claim would show as a difference.
  const stamps = get_item_num(STAMP)
  await game.reload()
  await game.tap('更多', '活动', '限时', '年夜贺卡', 'pack_ui.buy_b')
  expect([game.page.floats().at(-1), get_item_num(STAMP)]).toEqual(['今日奖励已领取', stamps])
})

test('a card without its first gifts shows them to who would buy it, and its wheel turns only once', async () => {
  const game = await enter('act260', { prepare: (visit: Visit) => give(visit, item(STAMP, 2)) })
  await game.tap('更多', '活动', '限时', '年夜贺卡', '每日可领', ...choose, ...choose, 'pack_ui.buy_b')
  // Choosing under 每日可领 is not enough: buying is refused, and the pack still shows a free choice.
  expect([game.page.floats().at(-1), game.text('pack_ui')]).toEqual([
    '请先选择礼包内的奖励',
    expect.stringContaining('自选'),
  ])
  await game.tap('幸运轮盘', ...choose, ...choose, '一次')
  await game.settle(15_000)
  await game.tap('XXiuResAlert > 知道了', '一次')
  // Nothing waits for a spin after the second tap, so the result view has to come up without one.
  expect(game.shown.at(-1)).toBe('XXiuResAlert')
})

test('who leaves a wheel that still turns sees what she has drawn', async () => {
  const game = await enter('act260', { prepare: (visit: Visit) => give(visit, item(STAMP, 1)) })
  // Leaves right after the tap, with no settling in between, so the wheel has not come to rest.
  await game.tap('更多', '活动', '限时', '年夜贺卡', '幸运轮盘', ...choose, ...choose, '一次', 'back_b')
  expect([game.shown.at(-1), game.shown.length]).toEqual(['PRewardAlert', 2])
})

test('a greeting card is sold although only the packs of events list it', async () => {
  const game = await enter('act238')
  void load_table('LIBAO')
  await game.settle()
  const packs = ApiTool.getAPI('LIBAO')
  onTestFinished(() => set_table('LIBAO', packs))
  // Takes out only the card's own row; its name and price must then come from elsewhere.
  set_table(
    'LIBAO',
    packs.filter(({ id }) => id !== 29_002),
  )
  await game.tap('更多', '活动', '长期', '迎夏贺卡')
  expect(game.text('pack_ui')).toMatch(/迎夏贺卡礼.*¥68/s)
})
