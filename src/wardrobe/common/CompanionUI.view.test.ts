/*
 * Checks on eight screens that choosing another entry in the list changes what the companion panel
 * tells. Each case enters a new game, opens its screen, and compares the panel's text before and
 * after the tap.
 */
import { expect, test } from 'vitest'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { guardians } from '#dev/server/handlers/guardians'

const BEAST = 9

test.each<[string, (game: Game) => Promise<void>]>([
  ['a guardian beast', (game) => game.open('GuardScreen')],
  ['its equipment', (game) => game.open('GuardEquipScreen', { beast_id: BEAST, equip_id: 1 })],
  ['its colours', (game) => game.open('GuardColorScreen', { id: BEAST })],
  ['its clothes', (game) => game.open('GuardZbanScreen', { id: BEAST })],
  ['its weapon', (game) => game.open('GuardHHScreen', { id: BEAST })],
  ['an unreal beast', (game) => game.open('SpaceBeastScreen')],
  ['an artifact', (game) => game.open('ShenQiScreen')],
  ['a sacred fruit', (game) => game.open('GuoShiScreen')],
])('where she raises %s, a tap on another one shows that', async (_, open) => {
  const game = await enter('top1', {
    prepare({ player }) {
      // The equipment screen needs a second piece for the same beast, or there would be no other
      // one to tap. The other cases get the pieces too.
      guardians(player).equipment = [1, 2].map((id) => ({
        beast_id: BEAST,
        equip_id: id,
        type: id,
        level: 1,
        advance: 0,
      }))
    },
  })
  await open(game)
  // Must be read before the tap, as the panel is redrawn in place.
  const before = game.text('companion')
  await game.tap('companion.select_list.1')
  expect(game.text('companion')).not.toBe(before)
})
