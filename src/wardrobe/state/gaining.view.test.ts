/*
 * Gives a suit and a single cloth to a member in the running game, and checks what is told, what
 * is owned and that page and server reckon the same power.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { give } from '#dev/server/give'

test('a suit brings its clothes and their power; a cloth that she has becomes brocade', async () => {
  const game = await enter('m1')
  const state = () => ({
    suit: retrv('ClothesProxy').check_suit_collect_byid(9),
    brocade: get_item_num(1049),
    power: retrv('HeroProxy').teamzl,
  })
  const before = state()
  const said: string[] = []
  const given = give({ ...game.visit, say: (name) => void said.push(name) }, '38#9#1|9#4009#1')
  // Five clothes for the suit and one award: the cloth that she has is not added again.
  expect(said).toEqual([...Array(5).fill('SC_CLOTH_ADD'), 'SC_DATA_AWARD'])
  expect(given[1]).toEqual({ type: 4, id: 1049, shuliang: 2, cloth_id: 4009 })
  // After loading anew the state comes from what the server has kept.
  await game.reload()
  const after = state()
  expect(after).toMatchObject({ suit: true, brocade: before.brocade + 2 })
  expect(after.power).toBeGreaterThan(before.power)
  expect(power(game.visit.player)).toBe(after.power)
})
