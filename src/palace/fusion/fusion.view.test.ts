import { expect, test } from 'vitest'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { bag } from '../../../dev/server/handlers/bag'

test('all at once goes as far as the scarcest material; one more is refused', async () => {
  const game = await enter('m1', {
    prepare: ({ player }) => Object.assign(bag(player), { 1008: 17, 2000: 9, 2010: 4, 7001: 0 }),
  })
  const counts = () => [1008, 2000, 2010, 7001].map((id) => Tools.get_item_num(id))
  await game.open('ShenHeScreen')
  await game.tap('all_b', 'ensure_b')
  expect(counts()).toEqual([2, 6, 1, 3])
  await game.reload()
  await game.open('ShenHeScreen')
  await game.tap('one_b')
  expect([counts(), game.page.floats().at(-1)]).toEqual([[2, 6, 1, 3], '道具不足'])
})
