/*
 * Plays the lantern show against the development server and checks what the player owns and what
 * Acty230Proxy holds. The tests cover lighting, changing the great prize, the exchange with
 * payments, and buying lanterns.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { give } from '#dev/server/give'

const FISH_LANTERN = 3066
const RABBIT_LANTERN = 3067
const TICKET = 1123
/** The number of pieces in the lantern at the top of a tree. */
const GREAT = '40'
const show = () => retrv('Acty230Proxy')

test('a lantern takes its cost once and gives one of the ten prizes', async () => {
  const game = await enter('act230', { prepare: (visit) => void give(visit, item(FISH_LANTERN, 2)) })
  await game.tap('更多', '活动', '限时', '千灯夜市', '点亮花灯')
  // Nothing is chosen yet, so lighting is refused with a message that asks for the great prize
  // first.
  expect(game.page.floats().at(-1)).toBe('请先选择大奖')
  // Read after the refusal, so the difference of 1 below belongs to the lighting that succeeds.
  const before = get_item_num(FISH_LANTERN)
  await game.tap('自选', 'Acty146SelRender', 'Acty230Sel.pick_b', 'light_b')
  await game.settle(5000)
  const state = () => [show().tree(1), get_item_num(FISH_LANTERN)]
  expect([show().tree(1).won.length, before - get_item_num(FISH_LANTERN)]).toEqual([1, 1])
  // The tree and the count must be the same after a reload, which shows that the server has kept
  // them and did not charge again.
  const kept = state()
  await game.reload()
  expect(state()).toEqual(kept)
})

test('the great prize can be changed until it is hers, also when other lanterns are lit', async () => {
  // Builds the server's answer for one tree in which the prizes with the given ids are won.
  const told = (...won: number[]) => ({
    state: 1,
    tabs: [{ type: 1, won, got: 1, chose: 0 }],
    pay_total: 0,
    exchanged: [],
  })
  const game = await enter('act230', { answers: { CS_230_MAIN: told(9), CS_230_SELECT: { state: 1 } } })
  await game.tap('更多', '活动', '限时', '千灯夜市', GREAT, 'Acty230Sel.paged.list.1', 'Acty230Sel.pick_b')
  expect(show().tree(1).chose).toBe(1)
  // With 9 alone won, the choice could still move from 0 to 1. Now 1, the great prize itself, is
  // won too, and a tap on it must no longer open Acty230Sel.
  game.server.by_hand({ CS_230_MAIN: told(1, 9) })
  // Leaving and coming back draws the tree from the new answer.
  await game.open('MainScreen')
  await game.tap('更多', '活动', '限时', '千灯夜市', GREAT)
  expect(game.shown).not.toContain('Acty230Sel')
})

test('tickets are exchanged, and payments earn lanterns', async () => {
  const game = await enter('act230', { prepare: (visit) => void give(visit, item(TICKET, 100)) })
  await game.open('Acty230Denghui')
  const before = get_item_num(TICKET)
  await game.tap('彩灯兑换', '云片糕 > buy_b', 'BuyAlertView.ok_b', 'PRewardAlert.ok_b')
  // The exchange costs 17 tickets and is counted once under id 9.
  expect([before - get_item_num(TICKET), show().duihuan[9]]).toEqual([17, 1])
  retrv('ActyProxy').acty_pay_change(70)
  expect([show().pay_total, retrv('DataProxy').get_tishi('acty_xianshi_230_3_lq')]).toEqual([70, 1])
})

test('bought lanterns can be lit at once, as their dot says', async () => {
  const game = await enter('act230')
  const has_dot = () => !!retrv('DataProxy').get_tishi('acty_xianshi_230_2_pick')
  await game.open('Acty230Denghui')
  const owned = get_item_num(RABBIT_LANTERN)
  await game.tap('玉兔灯', '自选', 'Acty146SelRender', 'Acty230Sel.pick_b')
  const before = has_dot()
  await game.tap('购买花灯', 'BuyAlertView.ok_b', 'PRewardAlert.ok_b')
  // The dot was there before only if she already owned a lantern of this kind; after buying one it
  // must be there in either case.
  expect([before, has_dot(), get_item_num(RABBIT_LANTERN) - owned]).toEqual([owned > 0, true, 1])
})
