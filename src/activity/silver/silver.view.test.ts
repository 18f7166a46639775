/*
 * Plays the silver draw through its screens against the development server, and compares the
 * counts, the purse and what is shown. The tests cover a card left unturned, the limits of VIP
 * level and silver, midnight, and an answer that comes late or never.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { change, purse } from '#dev/server/handlers/purse'
import { profile } from '#dev/server/profile'

/**
 * The first tap picks a card. The second finds the award already there and closes the cards, which
 * brings up the prize; the last tap closes that.
 */
const TURN = ['ActyCYGGRender', 'ActyCYGGRender', 'XXiuResAlert.exit_b']
const silver = () => get_item_num(0, itemtype.YINBI)
/**
 * Free draws left, draws paid for today, and whether a bought card still waits to be turned.
 */
const counts = () => {
  const { free_cygg, ybi_cygg, res_cygg } = retrv('ActyProxy')
  return [free_cygg, ybi_cygg, res_cygg]
}

test('a card that she leaves face down waits for her; after the free draws each costs silver once', async () => {
  const game = await enter('act27')
  const has_dot = () => !!retrv('DataProxy').get_tishi('acty_xianshi_27')
  await game.tap('更多', '活动', '限时', '碎银翻牌', '翻牌')
  await game.reload()
  expect([counts(), has_dot()]).toEqual([[2, 0, 1], true])
  // The waiting card opens by itself with the popup, so the first TURN needs no draw before it.
  // Two more draws then use up the free ones.
  await game.tap('更多', '活动', '限时', '碎银翻牌', ...TURN, '翻牌', ...TURN, '翻牌', ...TURN)
  expect([counts(), has_dot(), game.text()]).toEqual([[0, 0, 0], false, expect.stringContaining('今日剩余次数：12/12')])
  const purse = silver()
  await game.tap('翻牌')
  // The silver goes when the card is bought, not when it is turned.
  expect([counts(), purse - silver()]).toEqual([[0, 1, 1], 50_000])
  await game.tap(...TURN)
  const kept = [counts(), silver()]
  await game.reload()
  expect([counts(), silver()]).toEqual(kept)
})

test('who may draw no more today, or has too little silver, is told so and pays nothing', async () => {
  const game = await enter('act27', {
    prepare(visit) {
      profile(visit.player).user_vip = 0
      // `change` adds to the purse, so this leaves exactly 120,000: enough for two paid draws at
      // 50,000, with 20,000 over.
      change(visit, { [itemtype.YINBI]: 120_000 - (purse(visit.player)[itemtype.YINBI] ?? 0) })
    },
  })
  await game.open('ActyCYGGMainAlert')
  // Three free draws and two paid ones; the sixth costs more than the 20,000 left.
  for (let draws = 0; draws < 5; draws++) await game.tap('翻牌', ...TURN)
  await game.tap('翻牌')
  expect([counts(), silver(), game.shown.at(-1)]).toEqual([[0, 2, 0], 20_000, 'GetWayView'])
  await game.open('ActyCYGGMainAlert')
  // Now silver is no obstacle: the third paid draw works, and the one after it meets the limit of
  // VIP 0.
  change(game.visit, { [itemtype.YINBI]: 900_000 })
  await game.tap('翻牌', ...TURN, '翻牌')
  expect([counts(), game.text()]).toEqual([[0, 3, 0], expect.stringContaining('贵族0级今日抽取次数已用完')])
  await game.tap('AlertView.ok_b')
  expect(game.text('VIPTeQuanView.level_t')).toBe('贵族2级')
})

test('she leaves before her card is told, and has its prize all the same', async () => {
  const game = await enter('act27')
  await game.open('ActyCYGGMainAlert')
  await game.touch('翻牌')
  // Two taps in quick succession still use one free draw only.
  await game.tap('翻牌')
  expect(counts()).toEqual([2, 0, 1])
  await game.touch('ActyCYGGRender')
  fronts.close_pop('ActyCYGGAwardAlert')
  await game.settle()
  expect([counts(), game.shown.at(-1)]).toEqual([[2, 0, 0], 'XXiuResAlert'])
})

test('at midnight her free draws are there again while she looks', async () => {
  // 15:58 UTC is 23:58 at UTC+8. The 200 seconds of rest below therefore end 80 seconds after
  // midnight there.
  const game = await enter('act27', { epoch: Date.UTC(2026, 5, 1, 15, 58) })
  await game.open('ActyCYGGMainAlert')
  await game.tap('翻牌', ...TURN)
  expect(game.text()).toContain('免费次数：2/3')
  await game.rest(200_000, 1000)
  expect(game.text('ActyCYGGMainAlert')).toContain('免费次数：3/3')
})

/** The server turns her card, but no answer of it comes, and she goes away. */
async function lose_card(game: Game): Promise<void> {
  await game.open('ActyCYGGMainAlert')
  await game.tap('翻牌')
  game.server.faults.add(OZ_NETS.CS_ACT_CYGG_CHOU, 'silent', 9)
  await game.tap('ActyCYGGRender', 'AlertTip > 确定')
  game.server.faults.clear()
  // The page has not heard that the card was turned, so it still counts it as waiting.
  expect(counts()).toEqual([2, 0, 1])
  fronts.close_pop('ActyCYGGAwardAlert')
  fronts.close_pop('ActyCYGGMainAlert')
}

test('the answer about her card never comes: another tap shows her what it was, and she draws on', async () => {
  const game = await enter('act27')
  await lose_card(game)
  await game.open('ActyCYGGMainAlert')
  await game.tap(...TURN)
  expect([counts(), game.page.floats()]).toEqual([[2, 0, 0], []])
  await game.tap('翻牌', ...TURN)
  expect(counts()).toEqual([1, 0, 0])
})

test('ten minutes later her count is right by itself, and she draws on', async () => {
  const game = await enter('act27')
  await lose_card(game)
  await game.rest(600_000, 1000)
  // No tap was needed: the page has learned during the rest that no card waits any more.
  expect(counts()).toEqual([2, 0, 0])
  await game.open('ActyCYGGMainAlert')
  await game.tap('翻牌', ...TURN)
  expect(counts()).toEqual([1, 0, 0])
})
