/*
 * Buys packs in the welfare windows and checks what they cost, what outlasts a reload and what
 * comes by mail, and that the app window gives a code. Gold is compared with the amount before the
 * purchase, so the purse she starts with does not matter.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { clock } from '#engine/clock'

const WEEK = 7 * 86_400_000
const gold = () => get_item_num(0, itemtype.YBAO)

test('a VIP pack costs its price once, and a higher level leads to the shop', async () => {
  const game = await enter('act5009')
  await game.open('ActyScreen', { act_id: 5009 })
  const before = gold()
  await game.tap('贵人专柜', '贵族1级专属礼包 > buy_b', 'AlertView > 确定', 'PRewardAlert.ok_b')
  // The pack is sold out after one purchase, so this tap floats the refusal and the cost stays at
  // 30.
  await game.tap('贵族1级专属礼包 > buy_b')
  expect([before - gold(), game.page.floats().at(-1)]).toEqual([30, '该礼包已售罄'])
  await game.reload()
  expect([before - gold(), retrv('Acty2Proxy').get_welfare_info(500_900)[0]?.hasget]).toEqual([30, true])
  // Level 2 is one short of the pack tapped next, which brings up the shop inquiry.
  Object.assign(retrv('GameProxy'), { user_vip: 2 })
  await game.open('ActyScreen', { act_id: 5009 })
  await game.tap('贵人专柜', '贵族3级专属礼包 > buy_b')
  expect(game.text('AlertView')).toContain('贵族3级可购买该礼包')
})

test('who fetches the app is given the code for it', async () => {
  const game = await enter('act900')
  await game.open('ActyApp', { award: '4#2000#5' })
  expect(game.text('code_et')).toMatch(/^bind-/)
})

test('a price that comes back is mailed a week later, once', async () => {
  const game = await enter('act5010')
  await game.open('ActyScreen', { act_id: 5010 })
  const before = gold()
  await game.tap('分文不取', 'pack_ui.buy_b', 'PRewardAlert.ok_b')
  const back = retrv('Acty2Proxy').zerogou_re[1]
  expect([before - gold(), back]).toEqual([680, expect.any(Number)])
  await game.reload()
  // The time of return is set by the purchase, and a reload must not move it.
  expect(retrv('Acty2Proxy').zerogou_re[1]).toBe(back)
  // This searches the mail kept by the dev server. match gives null and not an empty list when
  // nothing is found, hence toBeNull before the week is over.
  const mails = () => JSON.stringify(game.visit.player.corners.mail).match(/2#0#680/g)
  expect(mails()).toBeNull()
  // The first login comes seven days on and finds the mail. The second adds no time, and there
  // must still be just one.
  for (const later of [WEEK, 0]) {
    await game.log_in({ epoch: clock.epoch() + later }, localStorage)
    expect(mails()).toHaveLength(1)
  }
})
