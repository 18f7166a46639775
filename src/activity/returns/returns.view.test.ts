/*
 * Plays prepared members through the screens for recalled and returned players. The tests tap
 * labels as a player would, then compare the gold and the GameProxy fields. Where a reload
 * follows, the values must come back from the server, not from what the client still held.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'

const gold = () => get_item_num(0, itemtype.YBAO)

test('who comes back takes her gift and the award of her first day once', async () => {
  const game = await enter('back1')
  expect(game.at_login).toEqual([])
  await game.open('RegressionScreen')
  const before = gold()
  await game.tap('回宫礼', 'PRewardAlert.ok_b', '领取', 'PRewardAlert.ok_b')
  // The sum of both awards, the gift and the first day's: the gold was counted before either was
  // claimed.
  expect(gold() - before).toBe(400)
  await game.reload()
  await game.open('RegressionScreen')
  const { login_get, get_flag, active_num } = retrv('GameProxy')
  // `login_get` holds the claimed row's id, and `get_flag` is what takes the gift button off the
  // screen.
  expect([gold() - before, login_get, get_flag, active_num]).toEqual([400, [1], 1, 10])
  expect(game.text()).not.toContain('回宫礼')
})

test('everybody is greeted with it once, claims what the returned friends have brought, and the daily gift once a day', async () => {
  const game = await enter('act112', { greeted: true })
  const greetings: string[] = []
  // More than one shown view means that a pop-up still lies on top. Its text is kept before it is
  // closed, and settling lets the next one come before the condition is checked again.
  while (game.shown.length > 1) {
    greetings.push(game.text())
    fronts.close_pop()
    await game.settle()
  }
  // Exactly one: a missing greeting fails here as well as a repeated one.
  expect(greetings.filter((text) => text.includes('故人归来'))).toHaveLength(1)
  await game.tap('更多', '活动', '限时', '故人归来')
  const before = gold()
  await game.tap('领取', 'PRewardAlert.ok_b')
  // The 2 is the id of the claimed row, and after the reload the list must be the same.
  expect([gold() - before, retrv('GameProxy').zhaohui_arr]).toEqual([20, [2]])
  await game.reload()
  expect(retrv('GameProxy').zhaohui_arr).toEqual([2])
})

test('what she pays on the way counts when she is back', async () => {
  const game = await enter('back1')
  await game.open('RegressionScreen')
  await game.tap('充值', '前往', '60元宝', 'AlertView > 确定', 'PRewardAlert.ok_b', 'ShopAlert.close_b')
  // Progress and need of the payment task. It must count at once, without a reload.
  expect(game.text()).toContain('6/6')
  await game.tap('领取', 'PRewardAlert.ok_b')
  expect(retrv('GameProxy').pay_get).toHaveLength(1)
})
