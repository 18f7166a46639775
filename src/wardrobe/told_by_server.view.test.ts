import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { Game } from '#dev/member/Game'
import { type Wish, wish_with_nothing } from '#dev/member/with_nothing'
import type { Visit } from '#dev/server/define'
import { pets } from '#dev/server/handlers/pets'

const PET = 1001
const SKILL = { icon: 'spaceskill1001_1_png', skill_id: '1001_1', suit_id: 1001, suit_name: '', level: 12, open: true }

const hallows = (game: Game) => game.open('SpaceWeaponScreen')
const pet = (game: Game) => game.open('ClothesPetSJAlert', { arr: [{ id: PET }], id: PET })
const weapon = (known: boolean) =>
  retrv('ClothesProxy')
    .get_spaceweapons()
    .find(({ star, enchant }) => !!star === known && !enchant) as never

/** Her pet has not been awakened yet. */
function asleep({ player }: Visit): void {
  for (const each of pets(player).owned) each.level = 0
}

test.each<Wish>([
  {
    what: 'a level of a hallow',
    who: 'old1',
    open: hallows,
    taps: ['圣物', 'step.ok_b'],
    request: 'CS_SPACE_SHENGQI_SJ',
    says: () => Lang.xy00007,
  },
  {
    what: 'a look of a hallow',
    who: 'old1',
    open: hallows,
    taps: ['圣物', 'type_list > 外观', 'looks_list.1', 'step.ok_b'],
    request: 'CS_SPACE_SHENGQI_XXJS',
    says: () => Lang.spacesq11[3],
  },
  {
    what: 'a pet',
    who: 'old1',
    prepare: asleep,
    open: pet,
    taps: ['step.ok_b'],
    request: 'CS_PET_JS',
    says: () => Lang.pet07,
  },
  {
    what: 'a pet without its keeper',
    who: 'm1',
    prepare: asleep,
    open: pet,
    taps: ['step.ok_b'],
    request: 'CS_PET_JS',
    says: () => Lang.pet04,
  },
  {
    what: 'a pet that she lacks',
    who: 'old1',
    open: (game: Game) => game.open('ClothesPetScreen'),
    taps: ['pet_list.3', 'follow_b'],
    request: 'CS_PET_GS',
    says: () => Lang.clothpet016,
  },
  {
    what: 'a level of a piece of space',
    who: 'old1',
    open: (game: Game) => game.open('SpaceClothQHAlert', { id: 141001 }),
    taps: ['step.ok_b'],
    request: 'CS_SPACECLOTH_LVUP',
    says: () => Lang.space31,
  },
  {
    what: 'a new piece of space',
    who: 'old1',
    open: (game: Game) => game.open('SpaceClothQHAlert', { id: 181003 }),
    taps: ['step.ok_b'],
    request: 'CS_SPACE_CLOTH_HC',
    says: () => Lang.space16,
  },
  {
    what: 'a level of a skill of space',
    who: 'old1',
    open: (game: Game) => game.open('SpaceSkillQHAlert', SKILL),
    taps: ['step.ok_b'],
    request: 'CS_SPACESKILL_LVUP',
    says: () => Lang.space31,
  },
  {
    what: 'a suit of space that is not whole',
    who: 'old1',
    open: (game: Game) => game.open('SpaceZhuangBanScreen'),
    taps: ['太庙祭服', 'use_b'],
    request: 'CS_SPACE_CLOTH_USE',
    says: () => Lang.space30,
  },
  {
    what: 'the secret of a weapon',
    who: 'old1',
    open: (game: Game) => game.open('SpaceWeaponIdentifyAlert', weapon(false)),
    taps: ['go_b'],
    request: 'CS_SPACEWEAPON_IDENTIFY',
    says: () => Lang.spaceweapon37,
  },
  {
    what: 'an enchantment',
    who: 'old1',
    open: (game: Game) => game.open('SpaceWeaponFumoAlert', weapon(true)),
    taps: ['go_b'],
    request: 'CS_SPACEWEAPON_FUMO',
    says: () => Lang.spaceweapon37,
  },
  {
    what: 'a level of her masks',
    who: 'm1',
    open: (game: Game) => game.open('MaskQHAlert'),
    taps: ['step.ok_b'],
    request: 'CS_MASK_SJ',
    says: () => Lang.mask11,
  },
  {
    what: 'clothes of her own making',
    who: 'm1',
    open: (game: Game) => game.open('FuZhuangZhiZuoScreen'),
    taps: ['首饰', 'make_b'],
    request: 'CS_CLOTH_ZHIZUO',
    says: () => Lang.fz015,
  },
  {
    what: 'a card that turns her into somebody else',
    who: 'm1',
    open: (game: Game) => game.open('BZhuangScreen'),
    taps: ['use_b'],
    request: 'CS_BZHUANG_USE',
    says: () => Lang.bzhuang05,
  },
  {
    what: 'clothes for what draws bring',
    who: 'm1',
    open: (game: Game) => game.open('PickDH'),
    taps: ['PickDH.buy_b', 'AlertView.ok_b'],
    request: 'CS_PICK_DH',
    says: () => Lang.pick011,
  },
])('with an empty bag she asks for $what, and reads why the server refuses', async (wish) => {
  expect(await wish_with_nothing(wish)).toEqual([1, wish.says()])
})
