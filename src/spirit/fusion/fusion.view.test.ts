/*
 * Plays the fusion and crafting features through a member's game. The first test goes through the
 * screen and checks that the result outlasts a reload, the second sends requests past the screen
 * to reach the server's own refusals, and the third follows the item counts through the crafts.
 */
import { expect, test, vi } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { menagerie, spirit_of } from '#dev/server/spirits'

const spirits = () => retrv('LingYaoProxy')

test('two spirits become one of their kinds and give back their training; those with ties cannot be chosen', async () => {
  const game = await enter('old1', {
    // Spirit 7 gets training to give back, and the 3 stars that the new spirit is expected to
    // keep.
    prepare: ({ player }) => void Object.assign(spirit_of(player, 7) ?? {}, { exp: 20_000, level: 5, star: 3 }),
  })
  await game.tap('dock_list.1', 'type_list > 灵妖', 'fun_list > 融合')
  const count = spirits().get_all_lingyao_num()
  const food = Tools.get_item_num(914)
  await game.tap('elf_list > 镇纸麒麟', 'LYaoteamTipAlert.bg_rect')
  await game.tap('elf_list.2', 'elf_list > 绣球狮', 'elf_list.3', 'ok_b', 'LYaoMixAlert.ok_b', 'AlertView.ok_b')
  await game.pass(5000)
  expect(game.shown).toContain('LYaoMixResultAlert')
  // A copy, so that later changes to the record cannot reach what the reloaded one is compared
  // with.
  const made = { ...spirits().get_elf_by_id(21) }
  expect(made).toMatchObject({ mid: 60009, star: 3, level: 1 })
  // Two spirits go and one comes, hence one less.
  expect([spirits().get_all_lingyao_num(), Tools.get_item_num(914)]).toEqual([count - 1, food + 1])
  await game.reload()
  expect(spirits().get_elf_by_id(21)).toEqual(made)
  expect([spirits().get_elf_by_id(7), spirits().get_elf_by_id(8)]).toEqual([undefined, undefined])
})

test('the server keeps tied spirits and those that do not fit, and two shining dragons may turn into something else', async () => {
  const game = await enter('old1', {
    prepare({ player }) {
      // Without teams, the ties set below are what decides.
      const own = menagerie(player)
      own.teams = {}
      Object.assign(spirit_of(player, 1) ?? {}, { assist_id: [9] })
      Object.assign(spirit_of(player, 2) ?? {}, { elf_weapon_id: 60013 })
    },
  })
  const fuse = async (id1: number, id2: number): Promise<number> => {
    Tools.cs_data({ t: OZ_NETS.CS_LINGYAO_MIX, id1, id2 })
    await game.settle()
    return spirits().get_all_lingyao_num()
  }
  // In order: one with an assistant, one tied to a weapon, one that assists, two that do not fit,
  // and a spirit with itself. The count stays at 20.
  for (const [one, other] of [
    [1, 4],
    [2, 5],
    [9, 10],
    [7, 10],
    [7, 7],
  ] as const)
    expect(await fuse(one, other)).toBe(20)
  // The next draw is forced to 0, which brings about the transformation; later draws are left to
  // chance.
  vi.spyOn(chance, 'next').mockReturnValueOnce(0)
  expect(await fuse(3, 6)).toBe(19)
  expect(spirits().get_elf_by_id(21)?.mid).toBe(60015)
})

test('loose pages become a recipe, and a recipe with lesser books a better one: once, or as often as she can pay', async () => {
  const game = await enter('old1')
  const counts = () => [83311, 83301, 42111, 42114].map((id) => Tools.get_item_num(id))
  await game.open('LYaoMixScreen')
  const take = async (): Promise<void> => {
    // Several reward alerts may come one after the other.
    while (game.shown.includes('PRewardAlert')) await game.tap('PRewardAlert.ok_b')
  }
  await game.tap('tab_ui > 制书', 'sm_b')
  await take()
  expect(counts()).toEqual([4, 5, 7, 1])
  await game.tap('ok_b')
  await game.pass(5000)
  await take()
  expect(counts()).toEqual([4, 4, 6, 2])
  await game.tap('beside_b', 'LYaoYJYJRHALert.ok_b')
  // Four crafts at once: the recipes fall from 4 to 0, the lesser books from 6 to 2, and the
  // better ones rise from 2 to 6.
  expect(counts()).toEqual([4, 0, 2, 6])
})
