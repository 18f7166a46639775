/*
 * Plays through the shops of the arenas and the token exchange as a member would, against the
 * development server. Both tests buy through the views and reload, to show that what was bought is
 * kept by the server and not just by the client. The second then sends requests directly to reach
 * refusals, in an order that matters, since each purchase changes the stock and tokens left for
 * the next.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { set_phase } from '#dev/server/calendar'
import { give } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import { SHOPS } from '#player/state/shops'
import { arena_act } from '../state/arena_acts'
import { exchange_outcome } from '../state/exchange_rules'

/** All arenas, and the seasons between guilds. */
const shops = SHOPS.filter(({ kind }) => [3, 4, 5, 6, 7, 9, 11, 12, 13, 14, 15].includes(kind))

test('each arena sells for a coin of its own, once a day and refresh', async () => {
  const game = await enter('top1', {
    prepare: (visit) =>
      give(
        visit,
        shops.flatMap(({ coin }) => (coin ? item(coin.id, 5000) : [])),
      ),
  })
  // One purchase in each shop must mark only its first offer as bought and lower the coin that
  // this shop takes.
  for (const { tab, sub, kind, coin } of shops) {
    await game.open('ShopAlert', { tab, type: sub })
    const keeper = retrv('ShopProxy').keepers.get(kind)
    const before = Tools.get_item_num(coin?.id ?? 0)
    await game.tap('ShopAlert.buy_b', 'BuyAlertView.ok_b')
    expect([kind, keeper?.stock().bought]).toEqual([kind, [1, 0, 0, 0, 0, 0]])
    expect(Tools.get_item_num(coin?.id ?? 0)).toBeLessThan(before)
  }
  const offers = () => retrv('ShopProxy').keepers.get(3)?.stock()
  const before = offers()
  await game.reload()
  await game.open('ShopAlert', { tab: shop_type.jji })
  expect(offers()).toEqual(before)
  await game.tap('ShopAlert.fresh_b')
  // A paid refresh clears what was bought, and the cost now given is 10.
  expect(offers()).toMatchObject({ bought: [0, 0, 0, 0, 0, 0], refresh_cost: { num: 10 } })
})

const TOKEN = OZ_ITEM.xljdhz

test('tokens of a season buy until its last hour, and each thing only so often', async () => {
  const game = await enter('act177', { prepare: ({ player }) => Object.assign(bag(player), { [TOKEN]: 1270 }) })
  const exchanged = () => retrv('JingJiProxy').exchanged(arena_act.asura)
  await game.open('JJCKuaFu2DHAlert')
  await game.tap('修罗场魁首觉醒令 > buy_b', '+10', 'BuyAlertView.ok_b')
  // Ten pieces cost 800 tokens, 80 each: 1270 - 800 = 470.
  expect([exchanged(), Tools.get_item_num(TOKEN)]).toEqual([{ 2: 10 }, 470])
  await game.reload()
  await game.open('JJCKuaFu2DHAlert')
  expect([exchanged(), Tools.get_item_num(TOKEN)]).toEqual([{ 2: 10 }, 470])

  // Skips the view, so that the server's own answer is what floats up last.
  const buy = async (ex_id: number, num = 1) => {
    Tools.cs_data({ t: OZ_NETS.CS_ZXSY_BUY, act_id: arena_act.asura, ex_id, num })
    await game.settle()
    return game.page.floats().at(-1)
  }
  const { bad, done, few_stars, short, sold_out, closed } = exchange_outcome
  // Thing 2 is sold out by the ten bought above. The one purchase that succeeds comes last, so the
  // refusals before it meet an unchanged stock.
  for (const [id, num, outcome] of [
    [2, 1, sold_out],
    [3, 1, few_stars],
    [1, -1, bad],
    [6, 1, short],
    [1, 1, done],
  ] as const)
    expect([id, await buy(id, num)]).toEqual([id, Lang.zxsy131[outcome]])
  // The shop stays open while the results are shown.
  const { player } = game.visit
  set_phase(player, arena_act.asura, 'over', game.visit.now)
  expect(await buy(1)).toBe(Lang.zxsy131[done])
  set_phase(player, arena_act.asura, 'off', game.visit.now)
  expect(await buy(1)).toBe(Lang.zxsy131[closed])
})
