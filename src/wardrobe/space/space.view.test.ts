/*
 * Plays two long walks through the screens of space, each starting from the member old1, and
 * checks the wardrobe's state between the taps. The steps build on each other: the suit has to be
 * completed before it is used, and in use before the reload, so a failure early on upsets what
 * follows.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'

const wardrobe = () => retrv('ClothesProxy')

test('she completes a suit of space, raises a piece and a skill, and puts it into use', async () => {
  const game = await enter('old1')
  await game.tap('更多', '霓裳', '时空', '时空套装 > round_b', '太庙祭服', '未拥有', '合成', 'SpaceHcRes.ok_b')
  expect(wardrobe().check_suit_collect_byid(1003)).toBe(true)
  await game.tap('use_b')
  expect(wardrobe().use_sk_suit_id).toBe(1003)
  await game.tap('left_list', '升级', 'SpaceClothSJConfirmAlert.ok_b')
  // Exactly one piece may have risen above level 1.
  expect(wardrobe().space_cloth_arr.filter(({ qianghua }) => qianghua > 1)).toHaveLength(1)
  await game.tap('SpaceClothQHAlert.close_b', 'skill_g', '进阶', 'step.ok_b')
  expect(wardrobe().space_skilljj[1003]).toEqual({ '1003_1': 1 })
  // After the reload the screen has no choice of its own and takes the first suit of its list, so
  // the name tells that the suit just used comes first.
  await game.reload()
  await game.tap('更多', '霓裳', '时空', '时空套装 > round_b')
  expect(game.text('SpaceZhuangBanScreen.name_t')).toBe('太庙祭服')
})

test('she raises her wing into a new look, wins the other, and promotes her feathers', async () => {
  const game = await enter('old1')
  await game.tap(
    '更多',
    '霓裳',
    '时空',
    '羽翼 > round_b',
    'step.ok_b',
    'SpaceClothSJConfirmAlert.ok_b',
    'SpaceWingRes.ok_b',
  )
  expect(wardrobe().space_wing.qianghua).toBeGreaterThan(10)
  await game.tap('同心羽翼', '激活', 'SpaceWingRes.ok_b')
  expect(wardrobe().team_wing.qianghua).toBe(1)
  await game.tap('圣羽', '升级 > ok_b', 'SpaceSYSJConfirmAlert.ok_b', '升阶', 'step.ok_b', 'SpaceWingRes.ok_b')
  expect(wardrobe().shengyu.advance).toBe(6)
  await game.tap('兑换圣羽', 'NSFDHuanView.close_b')
  await game.tap('同心圣羽', '解封', '确定', 'SpaceWingRes.ok_b')
  expect(wardrobe().zdshengyu).toEqual({ level: 1, advance: 1 })
  await game.tap('back_b')
  // Going back must leave no pop-up open over the former screen.
  expect(game.shown).toEqual(['NHZhuangBanScreen'])
})
