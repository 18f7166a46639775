/*
 * Tests what she sees when a purchase is still unanswered, or is answered while a window stands
 * open. The first test buys one behind the back of the window that asks how many, and expects its
 * remainder to follow. The others act again before the answer and expect the purchase to count
 * once. Some send the request directly with `Tools.cs_data`, so that no button or window of the
 * view takes part in it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { BuyAlertData, BuyAlertView } from '../alerts/BuyAlertView'

/** Of the shop's money, and what is bought for it. */
const MONEY = 900
/**
 * She gets 900 of each of these, so that a lack of sugar does not stop the exchange before its
 * window opens.
 */
const SUGAR = [86_201, 86_202, 86_203, 86_204]

// Each row holds the title, the account, the money to give, the ware to tap and the way to its
// shop. The ware is found by its text or by the class of its row.
test.each<[string, who: string, money: readonly number[], ware: string, open: (game: Game) => Promise<void>]>([
  [
    'a blood line',
    'act89',
    [90_002],
    '燕南渡之魂',
    async (game) => {
      await game.open('Acty146Libao', { act_id: 89 })
      await game.tap('珍稀兑换')
    },
  ],
  [
    'the puppet’s sugar',
    'old1',
    SUGAR,
    'WareRender',
    async (game) => {
      Tools.cs_data({ t: OZ_NETS.CS_UNIONTL_SUGAR_DHINFO })
      await game.open('SugarDHAlert')
    },
  ],
  [
    'the mall, which makes its records anew',
    'old1',
    [],
    'WareRender',
    async (game) => {
      await game.open('ShopAlert')
      await game.tap('百货')
    },
  ],
])('%s: who chooses how many sees what an earlier purchase has left', async (_, who, money, ware, open) => {
  const game = await enter(who, {
    prepare: (visit) =>
      give(
        visit,
        money.map((id) => item(id, MONEY)),
      ),
  })
  // Takes the first number of a pair such as 3/5. Without a pair it gives NaN, which fails the
  // test, since NaN > 0 is false.
  const left = () => Number(/(\d+)\/\d+/.exec(game.text('BuyAlertView'))?.[1])
  await open(game)
  await game.tap(`${ware} > buy_b`)
  const before = left()
  const { request } = game.part<BuyAlertView>('BuyAlertView').adata as BuyAlertData
  // Buys a single one past the open window, which keeps standing and must count down by exactly
  // one.
  if (request) Tools.cs_data({ ...request, num: 1 } as typeof request)
  await game.settle()
  expect([before > 0, left()]).toEqual([true, before - 1])
})

test('who buys the same again before the answer is told that it counts once', async () => {
  const game = await enter('act89', { prepare: (visit) => give(visit, item(90_002, MONEY)) })
  await game.open('Acty146Libao', { act_id: 89 })
  await game.tap('珍稀兑换', '燕南渡之魂 > buy_b')
  const { request } = game.part<BuyAlertView>('BuyAlertView').adata as BuyAlertData
  // Nothing waits for the answer here, so the tap on `ok_b` meets a purchase that is still under
  // way.
  if (request) Tools.cs_data({ ...request, num: 1 } as typeof request)
  await game.tap('BuyAlertView.ok_b')
  // 9/10 shows that one of ten is gone, not two.
  expect([game.page.floats(), game.text('Acty146Libao')]).toEqual([[Lang.counts_once], expect.stringContaining('9/10')])
})

// The columns are the title, the scene, the taps that lead to the button, the button, the window's
// own button and the request that is answered late.
test.each([
  ['a carriage', 'XQBYuanScreen', ['next_b', 'next_b'], '100解锁', 'AlertView.ok_b', OZ_NETS.CS_XQ_ADD_MC],
  ['a raid', 'LDMainScreen', [], 'add_b', 'BuyAlertView.ok_b', OZ_NETS.CS_LUEDUO_GMLDD],
] as const)('%s: who would pay for the next before the answer is not asked about the old price', async (...row) => {
  const [, scene, way, button, ok, request] = row
  const game = await enter('old1')
  await game.open(scene)
  await game.tap(...way, button)
  game.server.faults.add(request, 'late')
  await game.touch(ok)
  await game.pass(1000)
  await game.touch(button)
  await game.pass(1000)
  // The scene stands alone, so the second touch has opened no question, and the single float says
  // why.
  expect([game.shown, game.page.floats()]).toEqual([[scene], [Lang.counts_once]])
})

// The count must rise before the answer, outlast the reopening of the shop, and not rise again
// when the answer comes.
test('sugar that she has exchanged counts once, though she opens the shop anew before the answer', async () => {
  const prepare = (visit: Visit) =>
    give(
      visit,
      SUGAR.map((id) => item(id, MONEY)),
    )
  const game = await enter('old1', { prepare })
  // Looks the ware up anew on every call, since opening the shop again may replace the records.
  const bought = () => retrv('UnionProxy').sugar_wares[0]?.has_exchange_num ?? 0
  await game.open('UnionPuppetScreen')
  await game.tap('SugarBJAlert.close_b', '兑换')
  const before = bought()
  game.server.faults.add(OZ_NETS.CS_UNIONTL_SUGAR_DH, 'late')
  // A server that tells no time.
  game.server.faults.add(OZ_NETS.CS_UNIONTL_SUGAR_DHINFO, ({ time, ...reply }) => reply)
  Tools.cs_data({ t: OZ_NETS.CS_UNIONTL_SUGAR_DH, id: 0, num: 1 })
  await game.touch('SugarDHAlert.close_b')
  await game.pass(1000)
  await game.touch('兑换')
  await game.pass(1000)
  // Read before `settle`, while the exchange is still unanswered; the same value is expected after
  // it.
  const meanwhile = bought()
  await game.settle()
  expect([meanwhile, bought()]).toEqual([before + 1, before + 1])
})
