/*
 * Tests `exchange` inside an entered game, from the tap to the question or the purchase that
 * follows. The wares are written out in the tests, with prices and amounts taken from the tables
 * and her bag.
 */
import { expect, test } from 'vitest'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { charge_of } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { exchange } from './exchange'

test('a pack in any view finds its product without declaring a table', async () => {
  const game = await enter('m1')
  expect(charge_of(30)?.id).toBe(3)
  await game.settle()
})

test('she buys as many as she chooses, but no more than are left', async () => {
  const game = await enter('m1')
  // Only a row with a price above 0 will do, or the gold could not show how many were paid for.
  const { id = 0, Buyprice2 = 0 } = ApiTool.getAPI('EQUIP').find((item) => Number(item.Buyprice2) > 0) ?? {}
  const owned = () => [Tools.get_item_num(id, itemtype.ITEM), Tools.get_item_num(0, itemtype.YBAO)]
  const [had = 0, gold = 0] = owned()
  const ask = { t: OZ_NETS.CS_BUY_ITEM, item_id: id, num: 1 }
  // Of 5 she has bought 2, so 3 are left. The tap on `right10_b` must stop at 3, and she pays
  // three times the price.
  exchange({ award: [item(id, 1)], cost: `2#0#${Buyprice2}`, limit: 5, bought: 2, limit_kind: 'day', ask })
  await game.settle()
  expect(game.text()).toContain('每日限购 3/5')
  await game.tap('right10_b', 'BuyAlertView.ok_b')
  expect(owned()).toEqual([had + 3, gold - 3 * Number(Buyprice2)])
})

test('where only the server says whether she can pay, the question tells how little she has', async () => {
  const game = await enter('m1')
  const owned = Tools.get_item_num(901, itemtype.ITEM)
  const ask = { t: OZ_NETS.CS_ACTYXL_DH, act_open_id: 24_700, id: 1, num: 1 }
  // The price is one more than she owns, so she is short whatever the account holds. Without
  // `judge` the exchange would be refused before any question is asked.
  exchange({ award: [item(1001)], cost: [item(901, owned + 1)], judge: 'server', ask })
  await game.settle()
  expect(game.text('AlertView')).toContain(`当前只有${Tools.get_item_name(itemtype.ITEM, 901)}×${owned}`)
})
