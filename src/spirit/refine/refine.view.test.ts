/*
 * Checks refining in two ways: through the screens, comparing the items gained and spirits lost,
 * and by requests sent straight to the server, which must refuse spirits that are tied.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { spirit_of } from '#dev/server/spirits'

const spirits = () => retrv('LingYaoProxy')

test('the chosen spirits turn into exactly what was promised; one is taken out again before', async () => {
  const game = await enter('old1')
  // Filling takes all five slots. The tap on slot 0 removes its spirit and the others move up, so
  // slot 4 is now the empty one and opens the selection.
  await game.tap('dock_list.1', 'type_list > 灵妖', 'fun_list > 炼化', 'fill_b', 'slot_list.0', 'slot_list.4')
  await game.tap('LYaoLHSelectAlert.paged > 倒茶童子', 'LYaoLHSelectAlert.pick_b')
  const chosen = [...spirits().LH_team]
  const pieces = () => [42001, 42002, 42003, 42004].map((id) => Tools.get_item_num(id))
  const before = pieces()
  await game.tap('ok_b', 'LYaoLHAwardAlert.ok_b')
  // Gains are compared place by place with the counts taken before, so what she already owned does
  // not matter.
  expect(pieces().map((now, place) => now - (before[place] ?? 0))).toEqual([1, 2, 1, 1])
  expect([chosen.length, spirits().get_all_lingyao_num()]).toEqual([5, 15])
  await game.reload()
  expect(chosen.map((id) => spirits().get_elf_by_id(id))).toEqual(Array(5).fill(undefined))
})

test('a spirit in a lineup, one that assists or is assisted, and one with a weapon are never consumed', async () => {
  const game = await enter('old1', {
    prepare({ player }) {
      Object.assign(spirit_of(player, 10) ?? {}, { assist_id: [11] })
      Object.assign(spirit_of(player, 12) ?? {}, { elf_weapon_id: 60013 })
    },
  })
  // Each request pairs a tied spirit with spirit 20. The count must stay at 20, so a single tied
  // id stops the whole request and the other spirit is kept as well.
  for (const tied of [1, 10, 11, 12]) Tools.cs_data({ t: OZ_NETS.CS_LINGYAO_LIANHUA, ids: `${tied}|20` })
  await game.settle()
  expect(spirits().get_all_lingyao_num()).toBe(20)
})
