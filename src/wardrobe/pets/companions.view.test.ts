/*
 * Plays through the pet and space screens against the dev server. Each test enters as a named
 * member, taps its way by label or part name, and checks the proxies, the views shown or the
 * requests sent. The taps form a chain: each relies on the view that the one before it has opened
 * or closed.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { enter } from '#dev/member/enter'
import { pets } from '#dev/server/handlers/pets'
import { profile } from '#dev/server/profile'
import { shown_as } from '../state/outfit'

const wardrobe = () => retrv('ClothesProxy')

test('she wins a pet, raises another, lets it help and follow, and at home takes what it has found', async () => {
  const game = await enter('m1')
  expect(retrv('DataProxy').get_tishi('cloth_pet')).toBe(1)
  await game.tap('更多', '霓裳', '萌宠 > round_b', '绒球小猫', '合成', 'ClothesPetJFAlert.craft_b', 'SpaceWingRes.ok_b')
  // A crafted pet begins at level 0, which ClothesPetSJAlert treats as locked.
  expect(wardrobe().pets[1003]).toMatchObject({ level: 0 })
  await game.tap('屋檐花猫', '培养', '助战', '升级', 'ZFJueSJConfirmAlert.ok_b')
  expect(wardrobe().pets[1001]?.level).toBeGreaterThan(12)
  await game.tap('恩宠', 'step.ok_b', 'ClothesPetJSSuccAlert.ok_b', 'ClothesPetSJAlert.back_b', '跟随')
  // Following leads her from the pet screen back to the wardrobe; the test with the late reply
  // checks that this does not happen once she has gone elsewhere.
  expect(game.shown).toEqual(['NHZhuangBanScreen'])
  await game.tap('back_b')
  expect(wardrobe().pets[1001]).toMatchObject({ is_assist: 1, grace_unlock: 1, state: 1 })
  const { player } = game.visit
  profile(player).cloth_flag = shown_as.dressed
  // Two hours back, 2 * 3600 = 7200 seconds. After the reload the home screen offers ×2, and
  // taking it brings pet_lqnum to 0.
  pets(player).since -= 2 * 3600
  await game.reload()
  expect(game.at_login).toEqual([])
  const pet = game.part('pets_g')
  // y grows downwards, so the lower edge of the pet group has to lie above the upper edge of
  // acty_g.
  expect(pet.toStage(0, pet.height).y).toBeLessThan(game.part('acty_g').toStage(0, 0).y)
  await game.tap('×2')
  expect(wardrobe().pet_lqnum).toBe(0)
})

test('a pet begins anew once; at its first level she is told that there is nothing to give back', async () => {
  const game = await enter('m1')
  await game.open('ClothesPetScreen')
  await game.tap('屋檐花猫', '培养', '重置', 'AlertView.ok_b')
  expect(wardrobe().pets[1001]?.level).toBe(1)
  await game.tap('PRewardAlert.ok_b', '重置')
  expect(game.page.floats().at(-1)).toBe('等级为1，无需重置')
  // The second tap is refused in the client, because the level is below 2, so only the first reset
  // was sent.
  expect(game.page.sent(OZ_NETS.CS_PET_CZ)).toHaveLength(1)
})

test('a pet that comes late to follow her calls her back from nowhere', async () => {
  const game = await enter('m1')
  await game.open('ClothesPetScreen')
  // The reply is held back until she is on MainScreen: the pet must still become the current one,
  // but the screen must not change.
  game.server.faults.add(OZ_NETS.CS_PET_GS, 'late')
  await game.touch('跟随')
  await game.open('MainScreen')
  expect([game.shown, wardrobe()._curr_pet_id]).toEqual([['MainScreen'], 1001])
})

test('she raises a beast into a new stage, wins the next one, and raises an unreal hero', async () => {
  const game = await enter('old1')
  await game.tap('更多', '霓裳', '时空', '幻兽 > round_b', '一键升级', 'SpaceWingRes.ok_b')
  expect(wardrobe().space_beast[1]?.level).toBe(61)
  await game.tap('升星', 'step.ok_b', 'SpaceBeastSXAlert.ok_b', '睡不醒的麒麟', '激活', 'SpaceWingRes.ok_b', '助战')
  // The second beast is activated and set to help only after the first has reached 61 and taken
  // its star step.
  expect(wardrobe().assist_unreal_beast_id).toBe(2)
  await game.tap('幻灵英雄', 'step.ok_b')
  expect(wardrobe().space_hero[130]?.level).toBe(5)
  await game.tap('companion.select_list.1', '激活', '进阶')
  expect(game.text('companion')).toContain('下一等级 进阶加成：5%')
  await game.tap('back_b')
  expect(game.shown).toEqual(['NHZhuangBanScreen'])
})
