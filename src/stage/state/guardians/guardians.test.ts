/*
 * Plays requests about guardian beasts against a scripted server and checks what TempleProxy and
 * the bag hold afterwards. Each row brings a request, the answer to it, a way to read the state,
 * and the state and costs that are expected. The row is asked twice: first it succeeds, then it is
 * answered with a refusal that must leave the state as it was.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'

const FRUIT = 968
const BOOK = 49_301
const FRAGMENT = 49_302
const STONE = 441

/** What she is told of her beasts when she comes. */
const TEMPLE = {
  state: 1,
  jbAwards: [],
  real_xian_level: 5,
  challenge_num: [],
  taimiao_data: [],
  beast: [{ beast_id: 9, level: 20, star: 3, talent_star: 1, exp: 9000, is_assist: 1, is_use: 0 }],
  beast_cloth_info: [{ id: 71, cloth_id: 1091, beast_id: 9, level: 2, exp: 40, dress: 1 }],
  beastHuanhuaData: [],
  beastEquipData: [
    { beast_id: 9, equip_id: 1, type: 1, level: 1, advance: 1 },
    { beast_id: 9, equip_id: 3, type: 3, level: 0, advance: 1 },
  ],
}

/**
 * These readers are functions, so that each look finds the present state and not the one from
 * before the request.
 */
const beast = () => retrv('TempleProxy').guard_infos[9]
/**
 * Piece 2 is not among the equipment in TEMPLE, so this gives undefined for it until the unlocking
 * row has run.
 */
const piece = (id: number) =>
  retrv('TempleProxy')
    .get_equip_by_beastid(9)
    .find(({ equip_id }) => equip_id === id)
/**
 * Clothes are found by `cloth_id` 1091, while the request that feeds them names the record, 71, as
 * `pri_id`.
 */
const cloth = () => retrv('TempleProxy').beast_cloth_info[1091]

const at = { beast_id: 9, equip_id: 1 }

// The columns are title, request, answer, reader, expected state and cost by item id. Some answers
// tell gains and others totals: food brings 300 on top of 9000 and makes 9300, while clothes are
// simply told their new 120. Where an answer names no price, as when equipment goes from level 1
// to 3, the expected 4 pieces have to be worked out without it.
test.each<[string, Request, object, () => unknown, unknown, Record<number, number>]>([
  [
    'food adds its experience',
    { t: OZ_NETS.CS_GUARD_SJ, beast_id: 9, level: 21 },
    { state: 0, info: { level: 21, exp: 300, award: [{ type: 4, id: FRUIT, shuliang: 6 }] } },
    () => [beast()?.level, beast()?.exp],
    [21, 9300],
    { [FRUIT]: 6 },
  ],
  [
    'a star',
    { t: OZ_NETS.CS_GUARD_SX, beast_id: 9 },
    { state: 0, info: { star: 4, equip: [{ type: 4, id: STONE, shuliang: 2 }] } },
    () => beast()?.star,
    4,
    { [STONE]: 2 },
  ],
  [
    'it still helps in battle',
    { t: OZ_NETS.CS_GUARD_USE, beast_id: 9, is_cancel: 0 },
    { state: 0, info: { is_assist: 1 } },
    () => beast()?.is_assist,
    1,
    {},
  ],
  [
    'a talent star',
    { t: OZ_NETS.CS_GUARD_TFSX, beast_id: 9 },
    { state: 6, newStar: 2, cost: [`4#${STONE}#5`, `4#${BOOK}#1`] },
    () => beast()?.talent_star,
    2,
    { [STONE]: 5, [BOOK]: 1 },
  ],
  [
    'the first level of a secret skill',
    { t: OZ_NETS.CS_GUARD_SJUE_SJ, beast_id: 9, secret_id: 1 },
    { state: 4, beast_id: 9, secret_id: 1, costItem: STONE, costNum: 7 },
    () => beast()?.secret_level,
    { 1: 1 },
    { [STONE]: 7 },
  ],
  [
    'a colour is fed',
    { t: OZ_NETS.CS_GUARD_CR_SJ, id: 9, type: 2, level: 1 },
    { state: 6, cost_id: STONE, cost_num: 3, up: { id: 501, color_exp2: 40 } },
    () => [beast()?.color_exp2, beast()?.id],
    [40, 9],
    { [STONE]: 3 },
  ],
  [
    'it begins anew',
    { t: OZ_NETS.CS_GUARD_LVCZ, beast_id: 9 },
    { state: 0 },
    () => [beast()?.level, beast()?.exp],
    [1, 0],
    {},
  ],
  [
    'another colour is worn',
    { t: OZ_NETS.CS_GUARD_CR_XX, id: 9, use_skin: 2 },
    { state: 0 },
    () => beast()?.is_use,
    2,
    {},
  ],
  [
    'clothes are fed',
    { t: OZ_NETS.CS_GUARD_ZB_SJ, pri_id: 71, level: 3 },
    { state: 1, cost_num: 4, up: { level: 3, exp: 120 } },
    () => [cloth()?.level, cloth()?.exp],
    [3, 120],
    { [FRAGMENT]: 4 },
  ],
  [
    'a piece of equipment is unlocked',
    { t: OZ_NETS.CS_GUARD_EQUIP_UNLOCK, beast_id: 9, equip_id: 2 },
    { state: 0, beast_id: 9, equip_id: 2, level: 1, advance: 1, cost: `4#${BOOK}#3` },
    () => piece(2)?.level,
    1,
    { [BOOK]: 3 },
  ],
  [
    'a piece of equipment rises',
    { t: OZ_NETS.CS_GUARD_EQUIP_LVUP, ...at, level: 3 },
    { state: 0, ...at, level: 3 },
    () => piece(1)?.level,
    3,
    { 11223: 4 },
  ],
  [
    'one that has been unlocked without a level',
    { t: OZ_NETS.CS_GUARD_EQUIP_LVUP, beast_id: 9, equip_id: 3, level: 2 },
    { state: 0, beast_id: 9, equip_id: 3, level: 2 },
    () => piece(3)?.level,
    2,
    { 11223: 2 },
  ],
  [
    'equipment that begins anew without a level',
    { t: OZ_NETS.CS_GUARD_EQUIP_RESET, ...at },
    { state: 0, level: 0 },
    () => piece(1)?.level,
    0,
    {},
  ],
])('%s, is paid for, and a refusal changes nothing', (_what, request, answer, known, expected, cost) => {
  // Scripted answers are keyed by the name of a request, but a request carries only its number, so
  // the name is searched for by value.
  const name = Object.keys(OZ_NETS).find((key) => OZ_NETS[key as keyof typeof OZ_NETS] === request.t) ?? ''
  const page = play('top1', undefined, { CS_TEMPLE_MAIN: TEMPLE, [name]: answer })
  const ids = Object.keys(cost)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_TEMPLE_MAIN })
  // Stock is set after the bag and the temple have been asked for, so that the 100 is what the
  // request finds. A cost of 6 then leaves 94.
  for (const id of ids) retrv('PackProxy').set_item_num(id, 100)
  ask(request)
  expect(known()).toEqual(expected)
  // Both lists come from the same object and so share one order, which lets them be compared by
  // position.
  expect(ids.map((id) => 100 - get_item_num(id))).toEqual(Object.values(cost))
  // Of the tables in outcomes.ts only `colour_opening` has 3 for `done`; a row whose reply is read
  // by that table would need another number here.
  page.server.by_hand({ [name]: { state: 3 } })
  ask(request)
  expect(known()).toEqual(expected)
})
