/*
 * Plays through the weapon screens as a member would, by taps, and checks the proxies or the views
 * on show. The first test follows weapons from the forge to enchantment; the other two check which
 * weapon is chosen without a tap when a mode opens.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { spaceweapon_mode } from '#core/names/wardrobe'
import { enter } from '#dev/member/enter'

const wardrobe = () => retrv('ClothesProxy')
const power = () => retrv('HeroProxy').teamzl

test('she collects a weapon, forges another, speeds it up, and looks after those that she has', async () => {
  const game = await enter('old1')
  await game.tap('更多', '霓裳', '时空', '神兵 > round_b', '锻造')
  await game.tap('收取', 'SpaceWeaponRewardAlert.ok_b', '锻造 > ok_b', 'SpaceWeaponDZaoAlert.go_b')
  await game.tap('加速', 'SpaceWeaponAccelerateAlert.ok_b')
  // The collected forge is gone and the new one is there, which leaves one.
  expect(wardrobe().forge_weapon).toHaveLength(1)
  // Both are taken before she identifies and enchants, to be compared with what comes after.
  const known = wardrobe().get_fumo_spaceweapons(0).length
  const before = power()
  await game.tap('tab_ui > 神兵', '鉴定', 'list > 未鉴定', 'ok_b', 'SpaceWeaponIdentifyAlert.go_b', '原来如此')
  expect(wardrobe().get_fumo_spaceweapons(0)).toHaveLength(known + 1)
  // She enchants the weapon that she carries, as that is the one that counts towards the power
  // compared next.
  await game.tap('返回', '附魔', 'list > 佩戴中', 'ok_b', 'SpaceWeaponFumoAlert.go_b', 'SpaceWeaponFumoAlert.close_b')
  expect(power()).toBeGreaterThan(before)
  await game.tap('back_b')
  expect(game.shown).toEqual(['NHZhuangBanScreen'])
})

test('the weapon that she sees is still chosen where it is identified or enchanted', async () => {
  const game = await enter('old1')
  await game.open('SpaceWeaponScreen', undefined)
  // Nothing is tapped in the list: the carried weapon is in view and stays chosen for enchanting.
  await game.tap('附魔', 'ok_b')
  expect(game.shown.at(-1)).toBe('SpaceWeaponFumoAlert')
  // Here the weapon in view is one that she tapped in the overview, and it stays chosen for
  // identifying.
  await game.tap('SpaceWeaponFumoAlert.close_b', '返回', 'list > 未鉴定', '鉴定', 'ok_b')
  expect(game.shown.at(-1)).toBe('SpaceWeaponIdentifyAlert')
  // One that is not identified can't be enchanted: she sees the one that she carries instead.
  await game.tap('SpaceWeaponIdentifyAlert.close_b', '返回', 'list > 未鉴定', '附魔', 'ok_b')
  expect(game.shown.at(-1)).toBe('SpaceWeaponFumoAlert')
  // That one is a sword: among others she has to choose.
  await game.tap('SpaceWeaponFumoAlert.close_b', '枪', 'ok_b')
  // The filter hides the chosen weapon, so nothing is selected and the button gives a message
  // instead of opening the alert.
  expect([game.shown, game.page.floats().at(-1)]).toEqual([['SpaceWeaponScreen'], '请先选择神兵'])
})

test('who comes to sell a weapon has the best one before her', async () => {
  const game = await enter('old1')
  await game.open('SpaceWeaponScreen', { mode: spaceweapon_mode.jyi })
  // Sells without a tap on the list, because trading selects its first entry by itself.
  await game.tap('出售')
  expect(game.shown.at(-1)).toBe('WQSellPrice')
})
