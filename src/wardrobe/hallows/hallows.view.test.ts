/*
 * Follows one member through winning, raising, assisting and dressing hallows, and checks her
 * records in the proxy after each part and again after a reload.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'

const wardrobe = () => retrv('ClothesProxy')

test('she wins and raises a hallow, lets it help in place of another, and dresses one in a look of her choice', async () => {
  const game = await enter('old1')
  await game.tap('更多', '霓裳', '时空', '神兵 > round_b', '圣器', 'assist_b', '照夜灯', 'step.ok_b', '一键升级')
  expect(wardrobe().space_shengqi[2]?.level).toBeGreaterThan(2)
  // The hallow tapped first is already helping, so handing over to this one raises a question that
  // must be confirmed.
  await game.tap('assist_b', 'AlertView.ok_b')
  expect(wardrobe().assist_unreal_sacred_id).toBe(2)
  // step.ok_b buys the second look and step.yj_b, the button beside it, puts it on.
  await game.tap('不响铃', '外观', 'looks_list.1', 'step.ok_b', 'step.yj_b')
  expect(wardrobe().space_shengqi[1]).toMatchObject({ skin: '11|12', use_skin: 12 })
  await game.reload()
  expect([wardrobe().assist_unreal_sacred_id, wardrobe().space_shengqi[1]?.use_skin]).toEqual([2, 12])
})
