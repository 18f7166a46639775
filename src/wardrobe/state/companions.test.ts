/*
 * Plays requests against the local server and checks pets, beasts, unreal heroes and hallows in
 * the state, the bag and the power. The helper open starts a game for a member and loads its
 * state; load alone asks for the same state again and so stands for a new login. Many tests read a
 * value, ask, and read it again, so they compare differences and not fixed amounts. Some of the
 * later ones call the power rules or the handlers directly.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import {
  beast_bond_effects,
  beast_talent_add,
  cal_pet_add,
  get_beast_hl,
  unreal_beast_add,
} from '#core/battle/power/sources/space'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { ALL_LINEUPS } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { own_team } from '#stage/state/battle_setup/sides'
import { beast_lines, marked_as } from './companions'

const STATE = [OZ_NETS.CS_CLOTH_DRESSED, OZ_NETS.CS_PET_INFO, OZ_NETS.CS_SPACEBEAST_MAIN, OZ_NETS.CS_HERO_INFO] as const

function load() {
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  for (const t of STATE) ask({ t })
  ask({ t: OZ_NETS.CS_QUEUE_INFO, team_id: ALL_LINEUPS })
  return retrv('ClothesProxy')
}

function open(member = 'old1') {
  play(member)
  return load()
}

const zl = () => retrv('HeroProxy').teamzl

const FISH = 49405
const GRASS = 9252
const PET = 1001

test('a pet is won, activated and raised, and a reset gives back what its levels took', () => {
  const clothes = open()
  // Step 'craft' is lit while she can win pet 1003, step 0 once she has it and can activate it.
  const dots = () => ['craft', 0].map((step) => fronts.get_tishi(`cloth_pet_yc1003_${step}`))
  expect(dots()).toEqual([1, 0])
  ask({ t: OZ_NETS.CS_PET_HC, id: 1003 })
  expect(dots()).toEqual([0, 1])
  ask({ t: OZ_NETS.CS_PET_JS, pet_id: 1003 })
  const fish = get_item_num(FISH)
  const before = zl()
  ask({ t: OZ_NETS.CS_PET_LV, pet_id: 1003, level: 13 })
  // Levels 1 to 13 are twelve steps: ten at one fish and two at two, 14 together.
  expect([clothes.pets[1003]?.level, fish - get_item_num(FISH)]).toEqual([13, 10 + 2 * 2])
  expect(zl()).toBeGreaterThan(before)
  ask({ t: OZ_NETS.CS_PET_CZ, pet_id: 1003 })
  expect([clothes.pets[1003]?.level, get_item_num(FISH), zl()]).toEqual([1, fish, before])
})

test('without its keeper a pet is not activated; one that she has is not won twice', () => {
  const clothes = open('m1')
  const bells = get_item_num(49404)
  ask({ t: OZ_NETS.CS_PET_HC, id: PET })
  ask({ t: OZ_NETS.CS_PET_HC, id: 1003 })
  ask({ t: OZ_NETS.CS_PET_JS, pet_id: 1003 })
  // A level of 0, not undefined, shows that pet 1003 is won but not active.
  expect([get_item_num(49404), clothes.pets[1003]?.level]).toEqual([bells, 0])
})

test('the pet that follows finds things until its day is full, and gives each once', () => {
  const clothes = open('m1')
  ask({ t: OZ_NETS.CS_PET_GS, pet_id: PET, position: '-120|580|-1' })
  expect(clothes.get_pet_by_id()).toMatchObject({ pet_id: PET, state: 1, position: { x: -120, y: 580, scale: -1 } })
  // One find an hour: three hours give 3.
  clock.step(3 * 3_600_000)
  expect(clothes.pet_lqnum).toBe(3)
  ask({ t: OZ_NETS.CS_PET_HC, id: 1003 }, { t: OZ_NETS.CS_PET_GS, pet_id: 1003, position: '0|0|1' })
  expect(clothes.pet_lqnum).toBe(3)
  ask({ t: OZ_NETS.CS_PET_GS, pet_id: PET, position: '-120|580|-1' })
  const fish = get_item_num(FISH)
  ask({ t: OZ_NETS.CS_PET_LQ })
  // The second request finds the count at 0 and adds nothing, so the fish rise by 3 and not 6.
  ask({ t: OZ_NETS.CS_PET_LQ })
  expect([clothes.pet_lqnum, get_item_num(FISH) - fish]).toEqual([0, 3])
  clothes.set_pet_lq({ next: 99 * 3600, has_num: 3, lq_num: 0 })
  // A day holds 8 finds and 3 were had, so 5 are left, even with next at 99 hours' worth of
  // seconds.
  expect(clothes.pet_lqnum).toBe(8 - 3)
  expect(load().get_pet_by_id()?.position.x).toBe(-120)
})

test.each([
  ['level', OZ_NETS.CS_SPACEBEAST_LVUP, 12, 2 + 2 + 4],
  ['star', OZ_NETS.CS_SPACEBEAST_SX, 3, 18],
  ['talent_star', OZ_NETS.CS_SPACEBEAST_TFSX, 1, 2],
  ['hl_advance', OZ_NETS.CS_SPACEBEAST_HL, 1, 4],
] as const)('the %s of a beast raises the power, and is still there after a new login', (line, t, level, price) => {
  const clothes = open()
  const row = ApiTool.getAPINode('UNREALBEAST', { id: 1 })
  // One step's cost is asked only to learn which item is taken; the amount for the whole rise
  // stands in the row above.
  const [item] = row ? beast_lines[line](row).cost(level - 1, level) : []
  const before = zl()
  const had = get_item_num(item?.id ?? 0)
  ask({ t, unreal_beast_id: 1, level })
  expect([clothes.space_beast[1]?.[line], had - get_item_num(item?.id ?? 0)]).toEqual([level, price])
  expect(zl()).toBeGreaterThan(before)
  // Loads again, so the value must come from what the server keeps and not from the page's own
  // record.
  expect(load().space_beast[1]?.[line]).toBe(level)
})

test("she is shown the effect of a beast's new stage once, on this device also later", () => {
  open()
  for (const level of [12, 13]) ask({ t: OZ_NETS.CS_SPACEBEAST_LVUP, unreal_beast_id: 1, level })
  load()
  // Reading the mark uses it up: the first call gives 2, the second nothing, though load ran
  // before either.
  expect([1, 2].map(() => retrv('TempleProxy').see_geff(marked_as(1)))).toEqual([2, undefined])
})

test.each<readonly [string, Parameters<typeof ask>[0]]>([
  ['a new beast', { t: OZ_NETS.CS_SPACEBEAST_JF, unreal_beast_id: 2 }],
  ['the favour of a pet', { t: OZ_NETS.CS_PET_EC, id: PET }],
  ['a new unreal hero', { t: OZ_NETS.CS_SPACEHERO_JF, hero_id: 137 }],
  ['the level of an unreal hero', { t: OZ_NETS.CS_SPACEHERO_LVUP, hero_id: 130, level: 5 }],
  ['a new hallow', { t: OZ_NETS.CS_SPACE_SHENGQI_JF, sacred_id: 2 }],
  ['the level of a hallow', { t: OZ_NETS.CS_SPACE_SHENGQI_SJ, sacred_id: 1, level: 7 }],
])('%s raises the power', (_, request) => {
  open()
  const before = zl()
  ask(request)
  expect(zl()).toBeGreaterThan(before)
})

test('one of a kind helps at a time, also after a new login, and the battle hears of all', () => {
  const clothes = open()
  ask({ t: OZ_NETS.CS_SPACEBEAST_JF, unreal_beast_id: 2 })
  // Asked in this order, so beast 2 is the last to be chosen and beast 1 has to step back.
  for (const unreal_beast_id of [1, 2]) ask({ t: OZ_NETS.CS_SPACEBEAST_ZZ, unreal_beast_id, is_assist: 1 })
  ask({ t: OZ_NETS.CS_SPACEHERO_ZZ, hero_id: 130, is_assist: 1 })
  ask({ t: OZ_NETS.CS_SPACE_SHENGQI_JLIN, sacred_id: 1, is_assist: 1 })
  ask({ t: OZ_NETS.CS_PET_ZZ, pet_id: PET, is_assist: 1 })
  expect(clothes.space_beast[1]?.is_assist).toBe(0)
  load()
  expect([clothes.assist_unreal_beast_id, clothes.assist_unreal_hero_id]).toEqual([2, 130])
  expect(own_team(battle_mode.fuben).info).toMatchObject({
    pet: { id: PET, level: 12 },
    space_beast: { unreal_beast_id: 2 },
    space_hero: { hero_id: 130 },
    space_shengqi: { sacred_id: 1, level: 6 },
    space_shengqi_txx: 1,
  })
})

test('an unlocked skin counts at once in battle and in power; only unlocked skins are worn', () => {
  const clothes = open()
  const before = zl()
  ask({ t: OZ_NETS.CS_SPACE_SHENGQI_USEXX, sacred_id: 1, skin: 12 })
  expect(clothes.space_shengqi[1]?.use_skin).toBe(0)
  ask({ t: OZ_NETS.CS_SPACE_SHENGQI_XXJS, sacred_id: 1, skin: 12 })
  ask({ t: OZ_NETS.CS_SPACE_SHENGQI_USEXX, sacred_id: 1, skin: 12 })
  expect(clothes.space_shengqi[1]).toMatchObject({ skin: '11|12', use_skin: 12 })
  // Two skins now, where the test above sees 1 in battle before skin 12 is unlocked.
  expect([clothes.shengqi_skin_num, own_team(battle_mode.fuben).info.space_shengqi_txx]).toEqual([2, 2])
  expect(zl()).toBeGreaterThan(before)
})

test('a beast of the highest talent pays its late stars as their rows say', () => {
  open()
  // Takes one step from star to star + 1; undefined means that there is no price for it, as with
  // beast 2 after star 7.
  const price = (id: number, star: number) => {
    const row = ApiTool.getAPINode('UNREALBEAST', { id })
    return row && beast_lines.talent_star(row).cost(star, star + 1)[0]?.num
  }
  expect([price(3, 6), price(3, 7), price(2, 7)]).toEqual([28, 36, undefined])
})

test('stars raise what levels add; favour counts as levels; a bond that is not reached closes those behind it', () => {
  open()
  const beast = { unreal_beast_id: 1, level: 11, star: 3, talent_star: 2 }
  // The levels alone give 1320; the stars add 24 percent, and 1636.8 rounds to 1637.
  expect(unreal_beast_add(beast).HP).toBe(Math.round(1320 * 1.24))
  // The favour is worth 40 levels: level 1 with it equals level 41 without.
  expect(cal_pet_add({ pet_id: PET, level: 1, grace_unlock: 1 })).toEqual(cal_pet_add({ pet_id: PET, level: 41 }))
  // Gives the levels to beasts 1, 2, 3 in turn, so the place in the list says which beast it is.
  const all = (levels: number[]) => get_beast_hl(levels.map((level, place) => ({ unreal_beast_id: place + 1, level })))
  expect(beast_bond_effects(all([30, 30, 61]))).toEqual({ gailv: 35, shenwei: 0, num: 1 })
  // Beast 1 at level 9 misses the first bond, so the high levels of the other two count for
  // nothing.
  expect(beast_bond_effects(all([9, 61, 61])).num).toBe(0)
})

test('talent stars promise to raise only what a beast has', () => {
  open()
  for (const { id } of ApiTool.getAPI('UNREALBEAST')) {
    const beast = { unreal_beast_id: id, level: 1, talent_star: 1 }
    const promised = Object.keys(beast_talent_add(beast))
    // Needed because arrayContaining of an empty list matches any list, and the check below would
    // then prove nothing.
    expect(promised).not.toEqual([])
    expect(Object.keys(unreal_beast_add(beast))).toEqual(expect.arrayContaining(promised))
  }
})

test('an unknown beast and a level that is not a number change nothing', () => {
  const clothes = open()
  // A copy, since a record that is changed in place would equal itself in any case.
  const before = { ...clothes.space_beast[1] }
  const grass = get_item_num(GRASS)
  // Sent straight to the handlers: the first lacks a level, the second names beast 99. Neither may
  // book its five grass.
  notice(OZ_NETS.SC_SPACEBEAST_LVUP, { state: 5, unreal_beast_id: 1, cost_item_id: GRASS, cost_item_num: 5 })
  notice(OZ_NETS.SC_SPACEBEAST_SX, { state: 6, unreal_beast_id: 99, star: 2, cost_item_id: GRASS, cost_item_num: 5 })
  expect([clothes.space_beast[1], get_item_num(GRASS)]).toEqual([before, grass])
})
