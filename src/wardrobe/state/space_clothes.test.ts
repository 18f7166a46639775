/*
 * Plays the clothes of space against the development server: tests send requests with `ask` and
 * read the proxies on the next line, so the reply has to be in by then. `open` logs a member in
 * and loads her state, and a further `load` asks for it all again, which shows whether the server
 * kept a change. A few tests skip the server and call reply handlers, ladders or tables directly.
 * The last one carries her state on into a simulated battle.
 */
import { expect, onTestFinished, test } from 'vitest'
import { over, step_alone } from '#battle/sim/road'
import { light } from '#core/tools/dots'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import { battle_mode } from '#core/battle/battle_mode'
import { att_type, skill_type } from '#core/battle/enums'
import { retrv } from '#core/facade/proxies'
import { can_step } from '#core/growth/ladder'
import { ALL_LINEUPS } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { combat } from '#dev/server/faces'
import { ask, play } from '#dev/server/playing'
import { own_team } from '#stage/state/battle_setup/sides'
import { suit_entries } from '../common/suits'
import { cloth_levels, wing_gate } from './space_growth'

const STATE = [
  OZ_NETS.CS_CLOTH_DRESSED,
  OZ_NETS.CS_CLOTH_GET_BY_TYPE,
  OZ_NETS.CS_SPACECLOTH_MAIN,
  OZ_NETS.CS_HERO_INFO,
  OZ_NETS.CS_LINGYAO_INFO,
] as const

function load() {
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  for (const t of STATE) ask({ t })
  ask({ t: OZ_NETS.CS_QUEUE_INFO, team_id: ALL_LINEUPS })
  return retrv('ClothesProxy')
}

/**
 * Returns the proxy that the page sees and the server's account of the same member, so a test can
 * compare both sides.
 */
function open(member = 'old1') {
  const { server } = play(member)
  return { clothes: load(), account: server.world.account(member) }
}

/**
 * A function, since her power has to be read anew before and after each request.
 */
const zl = () => retrv('HeroProxy').teamzl
const STONE = 49201

test('the last piece completes a suit, which can then be put into use and taken out of it', () => {
  const { clothes } = open()
  // Suit 1003 still lacks a piece, so this is refused and 1001 stays in use.
  ask({ t: OZ_NETS.CS_SPACE_CLOTH_USE, isUse: 1, suit_id: 1003 })
  expect(clothes.use_sk_suit_id).toBe(1001)
  const stones = get_item_num(STONE)
  // The same piece is asked for twice, yet 15 stones go in all: two equal charges could not add up
  // to an odd number.
  for (const _ of [1, 2]) ask({ t: OZ_NETS.CS_SPACE_CLOTH_HC, cloth_id: 181_003 })
  expect([clothes.check_suit_collect_byid(1003), stones - get_item_num(STONE)]).toEqual([true, 15])
  ask({ t: OZ_NETS.CS_SPACE_CLOTH_USE, isUse: 1, suit_id: 1003 })
  // Loading again reads the suit from the server and not from what the last reply left in the
  // proxy.
  expect(load().use_sk_suit_id).toBe(1003)
  ask({ t: OZ_NETS.CS_SPACE_CLOTH_USE, isUse: 0, suit_id: 1003 })
  // The order counts: the first value is read before `load()` asks again, so it shows what the
  // reply alone did.
  expect([clothes.use_sk_suit_id, load().use_sk_suit_id]).toEqual([0, 0])
})

// Each row opens the game for itself, so no rise builds on the one before.
test.each([
  ['a piece', { t: OZ_NETS.CS_SPACECLOTH_LVUP, cloth_id: 141_001, cloth_type: 14, level: 3 }],
  ['a wing', { t: OZ_NETS.CS_SPACECLOTH_LVUP, cloth_id: OZ_ITEM.spacewing, cloth_type: 1, level: 11 }],
  ['the co-op wing', { t: OZ_NETS.CS_SPACE_CLOTH_HC, cloth_id: OZ_ITEM.teamwing }],
  ['a skill', { t: OZ_NETS.CS_SPACESKILL_LVUP, suit_id: 1001, skill_id: '1001_2', level: 10 }],
  ['a skill of a suit without levels', { t: OZ_NETS.CS_SPACESKILL_LVUP, suit_id: 1002, skill_id: '1002_1', level: 5 }],
  ['the feathers', { t: OZ_NETS.CS_SPACEYU_SJ, level: 8 }],
  ['their grade', { t: OZ_NETS.CS_SPACE_YU_JJIE }],
] as const)('%s raises her power, which others see as well, and is there after a new login', (_, request) => {
  const { account } = open()
  const player = account.players[account.last]
  // Her power as the server reckons it for others; 0 if the account has no such player.
  const seen = () => (player ? combat(player).zl : 0)
  const before = [zl(), seen()] as const
  ask(request)
  const after = zl()
  expect(after).toBeGreaterThan(before[0])
  // The power of each of her heroes is rounded.
  expect(Math.abs(seen() - before[1] - (after - before[0]))).toBeLessThan(5)
  load()
  expect(zl()).toBe(after)
})

test('a suit that has no levels yet keeps the first that is paid for', () => {
  const { clothes } = open()
  const skill = { suit_id: 1003, skill_id: '1003_1' }
  // Takes away both records of the suit, so the handlers below have to create them before they can
  // store a level.
  for (const levels of [clothes.space_skill_cd, clothes.space_skilljj]) delete levels[skill.suit_id]
  // The two replies count differently: `done` is 5 in `suit_skill_growth`, but 0 in
  // `suit_skill_advance`.
  clothes.space_skill_lvup({ ...skill, state: 5, newLevel: 4, cost_item_id: 49_204, cost_item_num: 3 })
  clothes.space_skill_jj({ ...skill, state: 0, advance: 2, need: [] })
  expect([clothes.space_skill_cd[1003], clothes.space_skilljj[1003]]).toEqual([{ '1003_1': 4 }, { '1003_1': 2 }])
})

test('her state may name one wing alone, and suits of which it knows nothing', () => {
  const { clothes } = open()
  const wing = { cloth_id: OZ_ITEM.spacewing, type: 1, qianghua: 22 }
  const suit = { suit_id: 1004, skill_info: { '1004_1': 3 }, advance_info: {} }
  const feathers = { level: 1, advance: 1 }
  const rest = { use_sk_suit_id: 1001, shengyu: feathers, zuduiShengyu: feathers }
  // A reply made by hand: `data` has a null before suit 1004, and `wing` is one object without the
  // co-op wing. Neither may keep the rest from being stored.
  clothes.space_cloth_main({ ...rest, state: 1, data: [null, suit], wing })
  expect([clothes.space_wing.qianghua, clothes.space_skill_cd[1004]]).toEqual([22, { '1004_1': 3 }])
})

test('the suit of space that she wears is marked as worn', () => {
  const { clothes } = open()
  const worn = suit_entries(6, clothes.use_sk_suit_id, ({ owned }) => owned).filter(({ is_xxiang }) => is_xxiang)
  expect(worn.map(({ suit_id }) => suit_id)).toEqual([1001])
})

test('what is refused costs nothing', () => {
  const { clothes } = open()
  const stock = () => [STONE, 49_204, 49_205, 9232].map((id) => get_item_num(id))
  const before = stock()
  // Among these are a piece that she owns, a level that is no rise, a skill of the incomplete suit
  // 1003, and a reset with nothing to give back. `__proto__` is found on any plain object, so a
  // bare lookup would take it for a skill. A count of -3 would turn a price into a gain if it were
  // multiplied through.
  for (const request of [
    { t: OZ_NETS.CS_SPACE_CLOTH_HC, cloth_id: 141_001 },
    { t: OZ_NETS.CS_SPACECLOTH_LVUP, cloth_id: 141_001, cloth_type: 14, level: 1 },
    { t: OZ_NETS.CS_SPACECLOTH_LVUP, cloth_id: 141_005, cloth_type: 14, level: 2 },
    { t: OZ_NETS.CS_SPACESKILL_LVUP, suit_id: 1003, skill_id: '1003_1', level: 2 },
    { t: OZ_NETS.CS_SPACESKILL_JJ, suit_id: 1001, skill_id: '__proto__' },
    { t: OZ_NETS.CS_SPACESKILL_RESET, suit_id: 1002, skill_id: '1002_1' },
    { t: OZ_NETS.CS_SPACE_ZDYU_SJ, level: 2 },
    { t: OZ_NETS.CS_SPACE_YU_JFEN },
    { t: OZ_NETS.CS_SPACEYU_DH, ex_id: 1, num: -3 },
  ] as const)
    ask(request)
  expect([stock(), clothes.use_sk_suit_id]).toEqual([before, 1001])
})

test('a reset gives back what the levels of a skill took', () => {
  const { clothes } = open()
  const before = zl()
  const had = get_item_num(49_204)
  ask({ t: OZ_NETS.CS_SPACESKILL_LVUP, suit_id: 1002, skill_id: '1002_1', level: 12 })
  // `open_skills` takes a skill without a record as level 1, so level 12 is eleven steps away;
  // they cost 12 together, so the price per step is not one throughout.
  expect([clothes.space_skill_cd[1002]?.['1002_1'], had - get_item_num(49_204)]).toEqual([12, 10 + 2])
  ask({ t: OZ_NETS.CS_SPACESKILL_RESET, suit_id: 1002, skill_id: '1002_1' })
  expect([get_item_num(49_204), zl()]).toEqual([had, before])
})

test('the co-op wing waits for the keepsake that it follows; either wing can get its red dot', () => {
  const { clothes } = open()
  const dots = () => ['cloth_space_wing', 'cloth_space_teamwing'].map((key) => fronts.get_tishi(key))
  // With the keepsake at 9 the gate's cap lets neither level go on. At 20 `wing_gate` finds no
  // gate that asks for more, hence undefined.
  expect(
    [30, 31].map((level) => can_step(cloth_levels(OZ_ITEM.teamwing), level, wing_gate(OZ_ITEM.teamwing, 9)?.cap)),
  ).toEqual([false, false])
  expect(wing_gate(OZ_ITEM.teamwing, 20)).toBeUndefined()
  // Both dots are put out first, so that the 1s below can only come from `check_space_red`.
  for (const key of ['cloth_space_wing', 'cloth_space_teamwing']) light(key, false)
  clothes.check_space_red()
  expect(dots()).toEqual([1, 1])
})

test('the levels of a wing are those of its kind, whatever id its rows have', () => {
  const rows = ApiTool.getAPI('CLOTHSPACELEVEL')
  // Registered before the table is replaced, so the old rows return even if an expectation fails.
  onTestFinished(() => set_table('CLOTHSPACELEVEL', rows))
  // Builds the ladder at each call. Wings are looked up by `cloth_type`, so a `cloth_id` of 0 in
  // all rows must change neither the top nor the first price.
  const ladder = () => [cloth_levels(OZ_ITEM.spacewing).top, cloth_levels(OZ_ITEM.spacewing).cost(0, 1)]
  const before = ladder()
  set_table(
    'CLOTHSPACELEVEL',
    rows.map((row) => ({ ...row, cloth_id: 0 })),
  )
  expect(ladder()).toEqual(before)
})

test('in a fight of hers the suit comes in, and with it act her beast and her unreal hero', () => {
  open()
  ask({ t: OZ_NETS.CS_SPACEBEAST_MAIN })
  // Both helpers have to be chosen before `own_team` gathers the side, or they would be missing
  // from `info`.
  ask({ t: OZ_NETS.CS_SPACEBEAST_ZZ, unreal_beast_id: 1, is_assist: 1 })
  ask({ t: OZ_NETS.CS_SPACEHERO_ZZ, hero_id: 130, is_assist: 1 })
  const { heroes, info } = own_team(battle_mode.jjc)
  expect(info).toMatchObject({ space_skill: { '1001_1': 12, '1001_2': 8 }, space_wing: 10, shengyu: { level: 6 } })
  // Keys heroes from 1 for one side and from -1 for the other: the second hero becomes 2 or -2.
  // The huge HP keeps the fight from ending before all helpers have had their turn.
  const sturdy = (sign: 1 | -1) =>
    Object.fromEntries(Object.values(heroes).map((hero, place) => [sign * (place + 1), { ...hero, HP: 1e9 }]))
  // Both sides have the same heroes, but the second gets an empty `zdinfo`, so whatever comes in
  // belongs to her.
  const b = newBattle({
    mode: battle_mode.jjc,
    startTime: 1,
    stage_data: {},
    hero_data: { 1: sturdy(1), 2: sturdy(-1) },
    zdinfo: { 1: info, 2: {} },
  })
  b.show = []
  const acted = new Set<unknown>()
  while (!over(b)) {
    step_alone(b)
    if (b.attack?.entry.atttype === att_type.spacehero) acted.add(att_type.spacehero)
    // `splice(0)` empties the list while reading it, so each step yields only its own orders. The
    // unreal hero is looked for in the attack above, the others in these cut-ins.
    for (const order of b.show.splice(0)) if (order.kind === 'cutin') acted.add(order.cutin.skill_type)
  }
  for (const kind of [skill_type.skcloth, skill_type.skzh, att_type.spacehero]) expect(acted).toContain(kind)
})
