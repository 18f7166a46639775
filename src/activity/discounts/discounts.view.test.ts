import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { enter } from '#dev/member/enter'

test('what she spends counts towards the awards, and tomorrow’s goods are not sold today', async () => {
  const game = await enter('act50_day5')
  const shop = () => retrv('ActyProxy')
  expect([shop().shop11_cur_day, shop().shop11_pay[1]]).toEqual([5, 0])
  const buy = async (id: number) => {
    fronts.cs_data({ t: OZ_NETS.CS_SHOP11_BUY, dayNum: 5, type: 1, id })
    await game.rest()
  }
  await buy(1)
  const spent = shop().shop11_pay[1]
  expect([spent > 0, shop().shop11_sale[1]]).toEqual([true, 1])
  await buy(100)
  expect(shop().shop11_pay[1]).toBe(spent)
  await game.reload()
  expect([shop().shop11_cur_day, shop().shop11_pay[1]]).toEqual([5, spent])
})
