/*
 * Checks that a refusal by the server reaches the player as a readable text. A row holds a title,
 * the member, the view or a function that opens it, the taps that lead to the request, the name of
 * the request and the text expected; some rows add a step that prepares the server. `is_refused`
 * plays each row.
 */
import { test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Game } from '#dev/member/Game'
import { at, is_refused, type Wish } from '#dev/member/with_nothing'
import type { Visit } from '#dev/server/define'
import { pets } from '#dev/server/handlers/pets'

const PET = 1001
const SKILL = { icon: 'spaceskill1001_1_png', skill_id: '1001_1', suit_id: 1001, suit_name: '', level: 12, open: true }

const pet = at('ClothesPetSJAlert', { arr: [{ id: PET }], id: PET })

/** Opens a weapon without an enchantment, whose secret is known or not. */
const weapon = (view: 'SpaceWeaponFumoAlert' | 'SpaceWeaponIdentifyAlert', known: boolean) => (game: Game) => {
  // Takes the first weapon that is not enchanted and whose stars fit: none while its secret is
  // unknown, some once it is identified. Another weapon could lead the alert to a different
  // request.
  const weapons = retrv('ClothesProxy').get_spaceweapons()
  return game.open(view, weapons.find(({ star, enchant }) => !!star === known && !enchant) as never)
}

/** Her pet has not been awakened yet. */
function asleep({ player }: Visit): void {
  // Changes the server's own record of the player. Level 0 is a pet not yet awakened, which is
  // what CS_PET_JS is about.
  for (const each of pets(player).owned) each.level = 0
}

// The two rows that awaken a pet take the same taps and send the same request; the member makes
// the difference. One is told that the item is short, the other that the hero who keeps the pet is
// missing.
test.each<Wish>([
  ['a level of a hallow', 'old1', 'SpaceWeaponScreen', ['圣器', 'step.ok_b'], 'CS_SPACE_SHENGQI_SJ', '道具不足'],
  [
    'a look of a hallow',
    'old1',
    'SpaceWeaponScreen',
    ['圣器', 'type_list > 外观', 'looks_list.1', 'step.ok_b'],
    'CS_SPACE_SHENGQI_XXJS',
    '激活道具不足',
  ],
  ['a pet', 'old1', pet, ['step.ok_b'], 'CS_PET_JS', '激活道具不足', asleep],
  ['a pet without its keeper', 'm1', pet, ['step.ok_b'], 'CS_PET_JS', '拥有英雄毛团圆后即可激活', asleep],
  ['a pet that she lacks', 'old1', 'ClothesPetScreen', ['pet_list.3', 'follow_b'], 'CS_PET_GS', '该萌宠尚未拥有'],
  [
    'a level of a piece of space',
    'old1',
    at('SpaceClothQHAlert', { id: 141001 }),
    ['step.ok_b'],
    'CS_SPACECLOTH_LVUP',
    '升级道具不足',
  ],
  [
    'a new piece of space',
    'old1',
    at('SpaceClothQHAlert', { id: 181003 }),
    ['step.ok_b'],
    'CS_SPACE_CLOTH_HC',
    '合成材料不足',
  ],
  [
    'a level of a skill of space',
    'old1',
    at('SpaceSkillQHAlert', SKILL),
    ['step.ok_b'],
    'CS_SPACESKILL_LVUP',
    '升级道具不足',
  ],
  [
    'a suit of space that is not whole',
    'old1',
    'SpaceZhuangBanScreen',
    ['太庙祭服', 'use_b'],
    'CS_SPACE_CLOTH_USE',
    '请先集齐套装',
  ],
  [
    'the secret of a weapon',
    'old1',
    weapon('SpaceWeaponIdentifyAlert', false),
    ['go_b'],
    'CS_SPACEWEAPON_IDENTIFY',
    '道具不足',
  ],
  ['an enchantment', 'old1', weapon('SpaceWeaponFumoAlert', true), ['go_b'], 'CS_SPACEWEAPON_FUMO', '道具不足'],
  ['a level of her masks', 'm1', 'MaskQHAlert', ['step.ok_b'], 'CS_MASK_SJ', '道具不足'],
  ['clothes of her own making', 'm1', 'FuZhuangZhiZuoScreen', ['首饰', 'make_b'], 'CS_CLOTH_ZHIZUO', '制作材料不足'],
  ['a card that turns her into somebody else', 'm1', 'BZhuangScreen', ['use_b'], 'CS_BZHUANG_USE', '变身卡不足'],
  ['clothes for what draws bring', 'm1', 'PickDH', ['PickDH.buy_b', 'AlertView.ok_b'], 'CS_PICK_DH', '道具不足'],
])('with an empty bag she asks for %s, and reads why the server refuses', is_refused)
