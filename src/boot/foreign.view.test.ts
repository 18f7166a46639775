import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { enter } from '#dev/member/enter'

test('a ware whose price no table tells shows none, and is bought after a question', async () => {
  const game = await enter('top1', { foreign_tables: true })
  await game.open('ShopAlert', { tab: shop_type.jji })
  expect(game.text('buy_b')).toBe('兑换')
  await game.tap('buy_b')
  expect(game.page.sent(OZ_NETS.CS_JJC_SHOP_DH)).toEqual([])
  await game.tap('AlertView.ok_b')
  expect(game.page.sent(OZ_NETS.CS_JJC_SHOP_DH)).toHaveLength(1)
})
