/*
 * Follows a gold packet from the chat to the claim, then sends one and tries to send another. Gold
 * and counts are read from the client after each step and once more after a reload.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { book_payment } from '#dev/server/ledger'

const gold = () => get_item_num(0, itemtype.YBAO)
const counts = () => retrv('ActyProxy').self_user

test('she opens a packet once, sends as many as she has earned, and finds it all again', async () => {
  // This payment of 30 earns her one packet to send, which is why the second try below is refused.
  const game = await enter('act60', { prepare: (visit) => book_payment(visit, 30) })
  await game.open('ChatScreen')
  await game.tap('rain_b')
  const before = gold()
  await game.tap('领取')
  const found = gold() - before
  // The share has no fixed size, so it is enough that there is some.
  expect(found).toBeGreaterThan(0)
  expect(game.text('ActyHBView')).toContain(`（我）`)
  await game.tap('ActyHBView.close_b', 'PRewardAlert.ok_b', '发红包')
  expect(game.page.floats().at(-1)).toBe('红包发送成功')
  await game.tap('发红包')
  expect(game.page.floats().at(-1)).toBe('没有可发的红包了，充值可获得')
  const kept = [gold(), counts()]
  expect(kept[1]).toEqual({ lq_num: 1, get_num: 1, send_num: 1 })
  await game.reload()
  await game.open('ActyHBScreen')
  expect([gold(), counts()]).toEqual(kept)
})
