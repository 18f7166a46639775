/*
 * Plays a bulk fusion and then a single one through the interface, and compares the bag after each
 * of them with exact counts, also across a reload.
 */
import { expect, test } from 'vitest'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'

const TO_FUSION = ['后宫', 'pssbyxd', 'shenhe_b']

test('all at once goes as far as the scarcest material; one more is refused', async () => {
  const game = await enter('top1', {
    prepare: ({ player }) => Object.assign(bag(player), { 1008: 17, 2000: 9, 2010: 4, 7001: 0 }),
  })
  const counts = () => [1008, 2000, 2010, 7001].map((id) => Tools.get_item_num(id))
  await game.tap(...TO_FUSION)
  await game.tap('all_b', 'ensure_b')
  // Three fusions took 5, 1 and 1 of the materials: 17 - 15 = 2, 9 - 3 = 6, 4 - 3 = 1. A fourth
  // would need 5 where 2 are left.
  expect(counts()).toEqual([2, 6, 1, 3])
  await game.reload()
  await game.tap(...TO_FUSION)
  await game.tap('one_b')
  expect([counts(), game.page.floats().at(-1)]).toEqual([[2, 6, 1, 3], '道具不足'])
  await game.tap('召见玉牌')
  expect(game.shown.at(-1)).toBe('GetWayView')
  await game.tap('close_b')
  await game.tap('back_b')
  expect(game.shown).toEqual(['YXDianScreen'])
})
