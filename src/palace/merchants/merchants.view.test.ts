/*
 * Plays the merchants' screen against the simulated server: single and quick trades, the locks by
 * battle and VIP level, and trading with all at once. `arrive` enters as a member, opens the
 * districts and walks to the screen. Amounts are compared on both the client and the server, so a
 * trade must reach both.
 */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { deeds } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import { wilds } from '#dev/server/wilds'
import { conquer_districts } from '../grounds/testing'

/**
 * The item whose gain is counted below, one for each trade.
 */
const INK = 1030
/**
 * The client's count; `wilds(player).guoyun` is the server's.
 */
const guoyun = (): number => Tools.get_item_num(0, itemtype.GY)

/** At the merchants of the first further palace. */
async function arrive(who: string, visit = {} as Visit) {
  // `visit` is filled in during preparation, which lets a test reach the server's player after
  // entering.
  const game = await enter(who, { prepare: (own) => Object.assign(visit, own) })
  // A fixed seed makes the random gifts the same in each run.
  chance.seed(1)
  conquer_districts()
  await game.tap('后宫', '长乐宫', '商馆')
  return game
}

test('she trades once, then up to the limit of the day, and finds it so after a reload', async () => {
  const visit = {} as Visit
  const game = await arrive('m1', visit)
  const ink = Tools.get_item_num(INK)
  await game.tap('trade_b')
  expect([guoyun(), wilds(visit.player).guoyun, Tools.get_item_num(INK) - ink]).toEqual([11_900, 11_900, 1])
  await game.tap('PRewardAlert.ok_b')
  expect([game.sees('100/1,000'), game.sees('轻触继续')]).toEqual([true, false])

  // The quick way makes the nine trades that are left: 11,900 - 9 × 100 = 11,000, and ten pieces
  // of ink in all.
  await game.tap('quick_b', 'trade_b', 'PRewardAlert.ok_b')
  expect([guoyun(), Tools.get_item_num(INK) - ink, game.sees('交易完成，获得以下奖励')]).toEqual([11_000, 10, true])
  // The first tap closes the final gifts; the trade after it must be refused and change nothing.
  await game.tap('done_rect', 'trade_b')
  expect([game.page.floats().at(-1), guoyun(), deeds(visit.player, 'tongshang')]).toEqual([
    ...['今日交易次数已用完', 11_000, 10],
  ])
  await game.reload()
  conquer_districts()
  await game.tap('后宫', '长乐宫', '商馆')
  // After a reload the progress can only come from the server.
  expect(game.sees('1,000/1,000')).toBe(true)
  await game.tap('back_b')
  expect(game.shown.at(-1)).toBe('PalaceScreen')
})

test('who still waits for a battle says which, and her VIP level opens the quick ways', async () => {
  const game = await arrive('m1')
  await game.tap('毕三毡', 'all_b')
  // One refusal for the locked merchant, one for the VIP level, in the order of the taps.
  expect(game.page.floats()).toEqual(['通关荒域第7章第3关后开启', '贵族6级可与全部商人交易'])
  expect(game.sees('骆驼认得')).toBe(true)
  await game.tap('甘小秤')
  expect(game.sees('0/750')).toBe(true)
})

test('with all of them at once she trades until the day or her guoyun ends', async () => {
  const visit = {} as Visit
  const game = await arrive('top1', visit)
  // Enough for ten trades at 100 with the first merchant; the 450 left pay for three at 150 with
  // the second, and nothing remains for the third.
  wilds(visit.player).guoyun = 1450
  await game.tap('all_b', 'TradeSDAlert.skip_t')
  const [first, second, third] = game.text('TradeSDAlert').split(/甘小秤|毕三毡/)
  expect(first).toMatch(/消耗国运：1,000\s+交易次数：10.*完成奖励/s)
  expect(second).toMatch(/消耗国运：450\s+交易次数：3/)
  expect(second).not.toMatch('完成奖励')
  expect(third).toMatch(/消耗国运：0\s+交易次数：0/)
  expect(wilds(visit.player).guoyun).toBe(0)
  await game.tap('TradeSDAlert.ok_b', 'all_b')
  // Nothing is left to spend, so a further round is refused.
  expect(game.page.floats().at(-1)).toBe('国运不足')
})
