/*
 * Follows one weapon through its whole life on the real screens: previewed, made, worn, raised,
 * handed to another spirit and taken off. The steps share one game and one weapon, so their order
 * matters.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'

const spirits = () => retrv('LingYaoProxy')
const PAPER = 60013
const GONG = 60011
const stones = [49620, 49621, 83202]

test('a weapon is made, worn, raised, given to another spirit and taken off', async () => {
  const game = await enter('old1')
  const before = retrv('HeroProxy').teamzl
  await game.open('LYaoTrainScreen', 1)
  // Its pages follow the list.
  await game.tap('yq_b', '没电的锣', 'LYaoYQXQScreen.left_b')
  expect(game.text('LYaoYQXQScreen.name_t')).toBe('剪剩的云边')
  await game.tap('LYaoYQXQScreen.back_b', '压不平的纸角 > 合成')
  // Rewards may stack, so they are closed until none is left.
  while (game.shown.includes('PRewardAlert')) await game.tap('PRewardAlert.ok_b')
  await game.tap('压不平的纸角', 'yq_b')
  // 19 levels at 2, then 20 at 4, and 5 at 6
  await game.tap('一键升级', 'XYSJAlert.ok_b', 'tab_ui > 升星', 'step > 升星')
  await game.settle(6000)
  await game.tap('type_list > 天赋', '天赋升星')
  while (game.shown.includes('LYaoTFSXSucceedPop')) await game.tap('继续')
  // Starting at level 1, the steps noted above give 1 + 19 + 20 + 5 = 45.
  expect(spirits().yq_infos[PAPER]).toMatchObject({ mid: 1, level: 45, star: 2, talent_star: 1 })
  // The first stone is written as a sum to show what was spent: 260 - 60 - 10 leaves 190.
  expect(stones.map((id) => get_item_num(id))).toEqual([260 - 60 - 10, 58, 2])
  expect(retrv('HeroProxy').teamzl).toBeGreaterThan(before)
  expect(retrv('HeroProxy').teamzl).toBe(power(game.visit.player))
  // Looking at the gong in the preview must not have made it hers.
  expect(spirits().yq_infos[GONG]).toBeUndefined()

  // Three steps to the right lead from spirit 1 to spirit 4.
  await game.tap('LYaoYQXQScreen.back_b', 'right_p', 'right_p', 'right_p')
  await game.tap('yq_b', '压不平的纸角', 'AlertView.ok_b')
  // The former wearer must have let go: spirit 1 is back at 0 while spirit 4 holds the weapon.
  expect([1, 4].map((id) => spirits().get_elf_by_id(id)?.elf_weapon_id)).toEqual([0, PAPER])
  await game.reload()
  expect([1, 4].map((id) => spirits().get_elf_by_id(id)?.elf_weapon_id)).toEqual([0, PAPER])
  await game.open('LYaoTrainScreen', 4)
  await game.tap('yq_b', '卸下', 'AlertView.ok_b')
  // Taking off closes the detail screen. A mid of 0, not undefined, shows that the weapon is still
  // hers and merely free.
  expect([game.shown, spirits().yq_infos[PAPER]?.mid]).toEqual([['LYaoTrainScreen'], 0])
})
