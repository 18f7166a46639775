/*
 * Plays the wheel, its exchange and the stones event as a member would, by taps, and compares what
 * the screens say with what the proxy holds. Two of the tests reload the game, so that a prize
 * given twice or forgotten would show.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'

const gold = () => get_item_num(0, itemtype.YBAO)

test('a turn of the wheel gives its prize and its points once', async () => {
  const game = await enter('act28')
  await game.open('ActyZhuanPanAlert')
  await game.tap('ActyZhuanPanAlert.turn_b', 'WanBaLiBaoAlert.ok_b')
  const points = retrv('ActyProxy').zhuanpan_jifen
  expect([points >= 10, game.text('ActyZhuanPanAlert').includes(`当前积分：${points}`)]).toEqual([true, true])
  // Read after the prize has been taken, so the reload must leave the gold just as it is.
  const purse = gold()
  await game.reload()
  expect([retrv('ActyProxy').zhuanpan_jifen, gold()]).toEqual([points, purse])
})

test('what she has bought out for points says so; for what is left she hears that she lacks points', async () => {
  const game = await enter('act28', {
    answers: { CS_ZHUANPAN_INFO: { state: 1, score_total: 0, exchanges: [{ id: 3, exchange_num: 1 }] } },
  })
  // The answer has one exchange of id 3, so with a limit of 1 its ware reads 0/1 and sold out.
  await game.open('ActyZhuanPanDHAlert')
  expect(game.text('ActyZhuanPanDHAlert')).toContain('良缘锦匣 1 限购 0/1 售罄')
  await game.tap('国士罗盘 > buy_b')
  // The empty list proves that the refusal came before any request was sent.
  expect([game.page.floats().at(-1), game.page.sent(OZ_NETS.CS_ZHUANPAN_DH)]).toEqual(['积分不足', []])
})

test('stones are taken once, as the server counts them', async () => {
  const game = await enter('act29')
  const counts = () => [get_item_num(2038), get_item_num(1001), retrv('ActyProxy').exchanged(1)]
  const [stones = 0, cakes = 0] = counts()
  await game.open('ActyLingShiAlert')
  await game.tap('云片糕 > 兑换', 'PRewardAlert.ok_b')
  // One exchange takes 5 stones, gives 2 cakes and raises the count of exchange 1 to 1.
  expect(counts()).toEqual([stones - 5, cakes + 2, 1])
  await game.reload()
  expect(counts()).toEqual([stones - 5, cakes + 2, 1])
})
