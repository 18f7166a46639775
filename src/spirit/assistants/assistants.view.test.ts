/*
 * Plays the choice of assistants through the real screens against the development server. The
 * first test follows a choice from the tap to the saved record, including a replacement and a
 * reload; the second checks the limit on places, both on the screen and with requests sent past
 * it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { spirit_of } from '#dev/server/spirits'
import type { TabUI } from '#ui/controls/TabUI'

const spirits = () => retrv('LingYaoProxy')
const candidate = (place: number): string => `team_list.${place}`

test('she chooses assistants, which takes effect when she leaves; one is replaced and no longer serves', async () => {
  const game = await enter('old1')
  const before = retrv('HeroProxy').teamzl
  await game.open('LYaoTrainScreen', 1)
  await game.tap('助战', candidate(0), candidate(1))
  // Still empty, since the choice lives only in the screen until back_b is tapped.
  expect(spirits().get_elf_by_id(1)?.assist_id).toEqual([])
  await game.tap('back_b')
  const [first = 0, second = 0] = spirits().get_elf_by_id(1)?.assist_id ?? []
  const helped = retrv('HeroProxy').teamzl
  expect(helped).toBeGreaterThan(before)
  // Client and server work out the team's power separately and must agree.
  expect(helped).toBe(power(game.visit.player))

  await game.tap('fun_list > 升星', '助战', 'select_list.0', 'action_g > UR', candidate(0), 'back_b')
  expect(game.part<TabUI>('fun_list').selectedIndex).toBe(1)
  const [, third = 0] = spirits().get_elf_by_id(1)?.assist_id ?? []
  await game.reload()
  // Releasing the first and adding another keeps the second in front: [first, second] becomes
  // [second, third].
  expect(spirits().get_elf_by_id(1)?.assist_id).toEqual([second, third])
  expect([first, second, third].map((id) => spirits().get_elf_by_id(id)?.assist_to)).toEqual([0, 1, 1])
})

test('places open with the level of the host, and the server refuses whom the screen does', async () => {
  const game = await enter('old1', {
    // One level short of the second place, so the second tap below has no effect.
    prepare: ({ player }) => void Object.assign(spirit_of(player, 3) ?? {}, { level: 29 }),
  })
  await game.open('LYaoZhuZhanScreen', { lyao_info: { id: 3 } })
  await game.tap(candidate(0), candidate(1), 'back_b')
  expect(spirits().get_elf_by_id(3)?.assist_id).toHaveLength(1)
  // A second one, one of the lineup, and itself
  for (const assist_id of [10, 2, 3]) Tools.cs_data({ t: OZ_NETS.CS_LINGYAO_ZZ, elf_id: 3, assist_id })
  await game.settle()
  expect(game.page.floats()).toContain(Lang.err01)
  expect(spirit_of(game.visit.player, 3)?.assist_id).toHaveLength(1)
})
