/*
 * Buys one proposed person and checks the purchase before and after a reload.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'

test('one who is proposed joins the palace once, and is proposed no longer', async () => {
  const game = await enter('top1')
  await game.tap('后宫', 'cxgsj_btn')
  // The list from before the purchase; joined() goes through this one even after the reload, when
  // the proxy's own list is one shorter.
  const { offers } = retrv('CXGongProxy')
  await game.tap('figure_p', 'xpin_b', 'ok_b', 'back_b')
  const joined = () => offers.filter(({ feizi }) => retrv('PalaceProxy').get_curr_mn(feizi.id)).length
  expect([game.shown, joined()]).toEqual([['CXGongScreen'], 1])
  await game.reload()
  await game.tap('后宫', 'cxgsj_btn')
  expect([joined(), retrv('CXGongProxy').offers.length]).toEqual([1, offers.length - 1])
})
