import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { bag } from '#dev/server/handlers/bag'

const wardrobe = () => retrv('ClothesProxy')

test('she makes a cloth, and raises the suit that it completes for battle', async () => {
  const game = await enter('m1', {
    prepare: ({ player }) => Object.assign(bag(player), { 967: 40, 970: 40, 1049: 40 }),
  })
  await game.tap('更多', '霓裳', '制衣局 > round_b', '首饰', 'make_b')
  expect(wardrobe().get_cloth_detail(3003)).toBeDefined()
  await game.tap('back_b', '定制 > round_b', 'use_b', 'grow_b', 'ok_b', 'close_b')
  const now = () => [wardrobe().zd_cloth?.level, retrv('HeroProxy').teamzl]
  const after = now()
  expect(after).toEqual([2, power(game.visit.player)])
  await game.reload()
  expect(now()).toEqual(after)
})
