/** Clothes, weapons and companions with answers as the game's own server writes them, which repeat little of what was asked. */
import { expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import type { ByHand } from '#dev/server/by_hand'
import { ask, play } from '#dev/server/playing'
import { suit_entries } from '../common/suits'
import { outfit_cards } from '../dressing/cards'
import { slot_of } from './outfit'
import { pool_kind } from './pool_rules'

const wardrobe = () => retrv('ClothesProxy')
const MASK = 7001

/** Each: what she asks before, by answers of the local server; the request, its answer, and what she has then. */
test.each<[string, Request[], Request, ByHand, () => unknown, unknown]>([
  [
    'a mask is fitted to the suit for which she chose it',
    [{ t: OZ_NETS.CS_PICK_MAIN_CUSTOM }],
    { t: OZ_NETS.CS_SELECT_MASK, suit_id: 3, cloth_id: MASK },
    { CS_SELECT_MASK: { state: 1 } },
    () => wardrobe().get_suit_skill_byid(3)?.mask_id,
    MASK,
  ],
  [
    'an outfit that she deletes leaves its list',
    [{ t: OZ_NETS.CS_CLOTH_SAVE_TZHUANG, dressed: '111001|141001', suit_name: '云', type: 1 }],
    { t: OZ_NETS.CS_CLOTH_DELETE_TZHUANG, type: 1, suit_id: 1 },
    { CS_CLOTH_DELETE_TZHUANG: { state: 1 } },
    () => wardrobe().get_outfits(19),
    [],
  ],
  [
    'weapons that are taken apart are gone',
    [],
    { t: OZ_NETS.CS_SPACEWEAPON_DECOMPOSE, id: '1|2' },
    { CS_SPACEWEAPON_DECOMPOSE: { state: 1 } },
    () => [1, 2].filter((id) => wardrobe().get_weapon(id)),
    [],
  ],
  [
    'she is seen as she has chosen',
    [],
    { t: OZ_NETS.CS_CLOTH_SHEZHI, cloth_flag: 2 },
    { CS_CLOTH_SHEZHI: { state: 1 } },
    () => retrv('GameProxy').cloth_flag,
    2,
  ],
  [
    'a pet begins anew',
    [],
    { t: OZ_NETS.CS_PET_CZ, pet_id: 1001 },
    { CS_PET_CZ: { state: 0 } },
    () => wardrobe().pets[1001]?.level,
    1,
  ],
  [
    'the custom pool opens although she has no custom suit yet',
    [],
    { t: OZ_NETS.CS_PICK_MAIN_CUSTOM },
    { CS_PICK_MAIN_CUSTOM: { state: 1, pool: 1, today_pick_num: 4, wish: 0 } },
    () => [wardrobe().clothes_pool(pool_kind.custom).pool_id, wardrobe().clothes_pool(pool_kind.custom).today_pick_num],
    [1, 4],
  ],
  [
    'the market opens when her last weapon has been sold',
    [],
    { t: OZ_NETS.CS_WQJY_WD },
    { CS_WQJY_WD: { state: 1, total: 0 } },
    () => retrv('HeiShiProxy').mibao_total,
    0,
  ],
])('%s', (_, before, request, answers, known, then) => {
  // The two weapons carry nothing but ids, which is enough for the case that takes them apart and
  // needs them there to begin with.
  const page = play('old1', undefined, { CS_SPACEWEAPON_MAIN: { state: 1, allWeapon: [{ id: 1 }, { id: 2 }] } })
  for (const t of [OZ_NETS.CS_CLOTH_DRESSED, OZ_NETS.CS_CLOTH_GET_BY_TYPE, OZ_NETS.CS_PET_INFO]) ask({ t })
  // The earlier requests are asked while the local server still answers, so that the custom pool
  // is open or an outfit is saved when the tested request comes.
  ask({ t: OZ_NETS.CS_SPACEWEAPON_MAIN }, ...before)
  AppConfig.CURR_SCENE_ID = 'MiBaoSellScreen'
  // Begins at 1 so that the market case has something to change: its answer says total 0, which
  // the check below could otherwise find already there.
  retrv('HeiShiProxy').mibao_total = 1
  // Guards against a case that would pass without the request doing anything.
  expect(known()).not.toEqual(then)
  // From here the named request gets the terse answer. Often that is no more than a state, so the
  // handler has to take the rest from the request, as with mask 7001 and suit 3.
  page.server.by_hand(answers)
  ask(request)
  expect(known()).toEqual(then)
})

/**
 * One payment in the forms that the answers use: an object with shuliang here, two flat fields in
 * PAID, and a list of type, id and count in TRIPLE, which the feathers send joined by '#'. The dye
 * and the weapons name the same id and count in still other fields.
 */
const SPENT = { id: 49_213, type: itemtype.ITEM, shuliang: 3 }
const PAID = { cost_item_id: SPENT.id, cost_item_num: 3 }
const TRIPLE = [itemtype.ITEM, SPENT.id, 3]

/** Each takes three of a thing, which every answer says in its own way. */
test.each<[string, Request, ByHand, () => unknown, unknown]>([
  [
    'a beast rises',
    { t: OZ_NETS.CS_SPACEBEAST_LVUP, unreal_beast_id: 1, level: 40 },
    { CS_SPACEBEAST_LVUP: { state: 5, unreal_beast_id: 1, level: 40, ...PAID } },
    () => wardrobe().space_beast[1]?.level,
    40,
  ],
  [
    'a beast advances',
    { t: OZ_NETS.CS_SPACEBEAST_HL, unreal_beast_id: 1, level: 5 },
    { CS_SPACEBEAST_HL: { state: 0, unreal_beast_id: 1, to_advance: 5, need: [SPENT] } },
    () => wardrobe().space_beast[1]?.hl_advance,
    5,
  ],
  [
    'an unreal hero rises',
    { t: OZ_NETS.CS_SPACEHERO_LVUP, hero_id: 130, level: 40 },
    { CS_SPACEHERO_LVUP: { state: 6, hero_id: 130, level: 40, cost: [TRIPLE] } },
    () => wardrobe().space_hero[130]?.level,
    40,
  ],
  [
    'a skin of a hallow is unlocked',
    { t: OZ_NETS.CS_SPACE_SHENGQI_XXJS, sacred_id: 1, skin: 12 },
    { CS_SPACE_SHENGQI_XXJS: { state: 1, sacred_id: 1, skin: 12, unlockCost: [SPENT] } },
    () => wardrobe().space_shengqi[1]?.skin,
    '11|12',
  ],
  [
    'feathers are unlocked',
    { t: OZ_NETS.CS_SPACE_ZDYU_JFEN },
    { CS_SPACE_ZDYU_JFEN: { state: 0, level: 9, advance: 2, cost: [TRIPLE.join('#')] } },
    () => wardrobe().zdshengyu,
    { level: 9, advance: 2 },
  ],
  [
    'a cloth of space rises',
    { t: OZ_NETS.CS_SPACECLOTH_LVUP, cloth_id: 141_001, cloth_type: 14, level: 90 },
    { CS_SPACECLOTH_LVUP: { state: 5, cloth_id: 141_001, cloth_type: 14, newLevel: 90, ...PAID } },
    () => wardrobe().get_cloth_detail(141_001)?.qianghua,
    90,
  ],
  [
    'a dye is fed',
    { t: OZ_NETS.CS_COLOR_SJ, cloth_id: 141_001, colorid: 2, level: 8 },
    {
      CS_COLOR_SJ: {
        state: 9,
        cloth_id: 141_001,
        colorid: 2,
        level: 8,
        cost_id: SPENT.id,
        cost_num: 3,
        color_exp: '0|5|0',
        color_level: '0|8|0',
      },
    },
    () => wardrobe().get_cloth_detail(141_001)?.color_level,
    '0|8|0',
  ],
  [
    'a weapon is identified',
    { t: OZ_NETS.CS_SPACEWEAPON_IDENTIFY, id: 1 },
    {
      CS_SPACEWEAPON_IDENTIFY: {
        state: 5,
        id: 1,
        item_id: SPENT.id,
        cost: 3,
        update: { star: 4, addition: '{"11":{"type":2,"value":4}}' },
      },
    },
    () => [wardrobe().get_weapon(1)?.star, wardrobe().get_addition_txt(wardrobe().get_weapon(1)).length],
    [4, 1],
  ],
  [
    'a weapon is enchanted',
    { t: OZ_NETS.CS_SPACEWEAPON_FUMO, id: 1, use_item: SPENT.id },
    {
      CS_SPACEWEAPON_FUMO: {
        state: 1,
        id: 1,
        use_item: { id: SPENT.id, num: 3 },
        up: { enchant: 50, other_score: 7, enchant_hero: 0, enchant_time: 1 },
      },
    },
    () => wardrobe().get_weapon(1)?.enchant,
    50,
  ],
])('%s, and what it took leaves her bag', (_, request, answers, known, then) => {
  // The weapon has no star and no enchant yet, so identifying and enchanting it both show.
  const page = play('old1', undefined, { CS_SPACEWEAPON_MAIN: { state: 1, allWeapon: [{ id: 1, weapon_id: 103 }] } })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  for (const t of [OZ_NETS.CS_CLOTH_DRESSED, OZ_NETS.CS_CLOTH_GET_BY_TYPE, OZ_NETS.CS_SPACEBEAST_MAIN]) ask({ t })
  ask({ t: OZ_NETS.CS_SPACEWEAPON_MAIN })
  // Set after the bag has been loaded, as a later load could write over it.
  retrv('PackProxy').set_item_num(SPENT.id, 10)
  expect(known()).not.toEqual(then)
  page.server.by_hand(answers)
  ask(request)
  // 10 less 3 leaves 7. A cost that was not read would leave 10, one booked twice 4, so the second
  // number checks the payment apart from the growth.
  expect([known(), get_item_num(SPENT.id)]).toEqual([then, 7])
})

test('an outfit is hers as long as she wears its clothes, in whatever order the server names them', () => {
  // Slot 4 comes first here, out of the order of the slots, so comparing joined texts with what
  // she wears could fail.
  const clothes_id = [4002, 1002, 2002, 3002, 5002]
  const data = { id: 9, suit: clothes_id.join('|'), suit_name: '云', clothes_id, type: 0 }
  play('m1', undefined, { CS_CLOTH_SAVE_TZHUANG: { state: 0, data } })
  for (const t of [OZ_NETS.CS_CLOTH_DRESSED, OZ_NETS.CS_CLOTH_GET_BY_TYPE]) ask({ t })
  // The request sends what she wears, while the answer made above lists the same clothes in its
  // own order.
  ask({ t: OZ_NETS.CS_CLOTH_SAVE_TZHUANG, dressed: wardrobe().dressed_id, suit_name: '云', type: 0 })
  // A function, since the cards must be worked out again after the change of clothes.
  const is_worn = () => outfit_cards(8).map(({ on }) => on)
  // The list has a single entry, so this also shows that the outfit was saved once.
  expect(is_worn()).toEqual([true])
  // One piece less is enough: the outfit counts as worn only with all of its clothes on.
  wardrobe().take_clothes_change({ cid: 2002, take_off: true })
  expect(is_worn()).toEqual([false])
})

test('the slot of a cloth is its first digit, of one of space its first two', () => {
  // Five digits give one, six give two: 12_345 gives 1, not 12, and 41_001 gives 4, while 141_001
  // gives 14.
  expect([4001, 12_345, 41_001, 141_001].map(slot_of)).toEqual([4, 1, 4, 14])
})

test('a suit without a date is there, a later one is not yet; one without hair is worn with her own', () => {
  play('old1')
  ask({ t: OZ_NETS.CS_CLOTH_DRESSED }, { t: OZ_NETS.CS_CLOTH_GET_BY_TYPE })
  // Suit 1 has no start_time and asks for two clothes, none of them hair; the start_time of suit
  // 2, as seconds since 1970, lies in 2096.
  set_table('CLOTH_SUIT_CONFIG', [
    { suit_id: 1, type: 6, cloth_id: '4001|5001' },
    { suit_id: 2, type: 6, cloth_id: '4002', start_time: 4e9 },
  ])
  wardrobe().init_suit_skill([])
  // She puts on both clothes of suit 1 and keeps the rest of what she wore.
  wardrobe().take_clothes_change({ cloth_id: [4001, 5001] })
  const listed = suit_entries(6, 0, ({ id }) => id)
  // Suit 2 is absent altogether, not listed as locked, and suit 1 counts as worn though her hair
  // is no part of it.
  expect(listed.map(({ suit_id, is_xxiang }) => [suit_id, is_xxiang])).toEqual([[1, true]])
})
