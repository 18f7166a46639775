/*
 * Checks the fighters and battle records of the events against small tables with round numbers.
 * The first tests call the builders directly and compare attributes worked out by hand; the later
 * ones start battles through the stage proxy, check that the record is accepted, and play some of
 * them to the end. `beforeEach` sets up the player and the tables anew, and single tests add rows
 * of their own.
 */
import { beforeEach, expect, test } from 'vitest'
import { over, step_alone } from '#battle/sim/road'
import { newBattle } from '#battle/sim/save'
import { takeOrders } from '#battle/sim/show'
import { loadContent, table } from '#battle/testing/content'
import { lawful } from '#battle/testing/laws'
import { battle_mode } from '#core/battle/battle_mode'
import { why_refused } from '#core/battle/check'
import type { LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import type { EventAlly } from '#core/names/messages/festival'
import { OZ_ITEM } from '#core/names/named-items'
import { stand_in } from '#core/testing'
import { play } from '#dev/server/playing'
import { brawl_side } from './brawl'
import { cal_dxwj_hero, cal_hsqx_hero, cal_point_add, cal_swjg_hero } from './event_fighters'
import { cal_zdcm_hero, cal_zudui_hero, gift_of_stars, type RoomMember } from './room_fighters'
import { pve_record } from './start'

const rows = (name: string, columns: string, ...data: unknown[][]): void => table(name, columns.split(' '), ...data)

const ACTS = [249, 181, 500, 511]
const BANDS = 'act_id min_value max_value num add add_sum'

beforeEach(() => {
  play()
  loadContent()
  loadContent(['KFJJCCSJJ', 'SKIN'])
  // Two bands of power, each with a sum at its start and a gain per step. Attribute 1 is expected
  // as HP and 2 as AD.
  const bands = (act: number) => [
    [act, 0, 1000, 10, '1#10|2#1', '1#100|2#10'],
    [act, 1000, 3000, 10, '1#50|2#5', '1#500|2#50'],
  ]
  rows('ACTNIANPOINTADD', BANDS, ...ACTS.flatMap(bands))
  rows('KFJJC4GODADD', BANDS, ...bands(189))
  rows('ACTYSWJGSTAGE', 'stage act_id point monster_id name', [1, 511, '900', '1154', ''])
  rows('KFLDSTAGE', 'times_min effect_tp effect_kl', [1, 1, 2])
  // Columns without rows: a room member's power is then worth no attributes, which leaves only
  // what the tests hand out.
  rows('ACTZUDUIADD', BANDS)
  rows('KFJJC4GODAWAKE', 'id point_add_value', [7, '2#3#1'])
  rows('KFJJC4GODBUFF', 'type level num', [2, 1, 50], [4, 1, 30], [8, 2, 25])
  rows('ACTYSWJGBUFF', 'type level num', [4, 1, 20], [7, 1, 9])
  rows('ACTNIANKEEPSAKE', 'type act_id hero_id keepsake_star num', [2, 500, 128, 0, 7], [1, 500, 129, 0, 120])
  rows('KFLDPUPPET', 'id point mp effect', [2, 500, 300, ''])
  rows('ACTZUDUITYPE', 'act_open_id hero_id type skill_id', [1, 0, 1, '220301'], [1, 128, 1, '220302|220303'])
  rows('CMWDLEVEL', 'type level add1_sum add1 space_weapon_id', [3, 1, '1#1000', '1#100', 8])
  rows('CMWDTYPE', 'id type cost cd effect point', [7, 3, 0, 0, 'damage#0|0|0|100|0|0|0', '-1|1|random'])
})

// Power 999 gives 100 plus nine gains of 10; 1000 already belongs to the second band and starts at
// 500; 5000 lies beyond the last band and still gives 500 plus twenty gains of 50. At power 0 the
// band gives 100 and two stars the other 800.
test.each([
  [999, 0, 190],
  [1000, 0, 500],
  [5000, 0, 1500],
  [0, 2, 900],
])('a power of %i with %i stars has %i HP', (zl, star, HP) => {
  expect(cal_point_add({ zl, star, act_id: 249 })).toMatchObject({
    HP,
    AD_Armor: 0,
    mpget_info: star ? { atk: 20 } : {},
  })
})

// The mark is the highest form with stars plus one, at most 3. Form 1 with 0 stars does not count
// and leaves mark 1; form 2 gives 3; form 4 would give 5 and is capped.
test.each([
  [{ 1: 0 }, 'dingyinjia1'],
  [{ 1: 3, 2: 1 }, 'dingyinjia3'],
  [{ 4: 1 }, 'dingyinjia3'],
])('a duellist with the forms %o strikes with %s', (csjx, point_eff) => {
  expect(cal_dxwj_hero({ csjx }).skill_list?.[0]).toMatchObject({ point_eff })
})

test("a god's kept HP is a share of what it has before its talents", () => {
  // Power 1000 gives HP 500 and AD 50, which the factors 2 and 3 turn into 1000 and 150. The kept
  // 250 is 25 percent of that 1000; only then does talent 2 raise HP by half to 1500. Energy is
  // 100 + 30, and `baoji` is 25 / 100.
  const god = cal_hsqx_hero({ id: 7, pos: 2, zl: 1000, mid: 321, act_id: 181, hp: 250, talents: { 2: 1, 4: 1, 8: 2 } })
  expect(god).toMatchObject({ basichp: 1000, HP: 1500, AD: 150, hp_prc: 25, baoji: 0.25, mpget_info: { atk: 130 } })
  expect(god.skill_list?.map(({ skill_id }) => skill_id)).toEqual([110_101, 321_082, 32_110])
})

test('against the stage boss only the main hero keeps its wounds, and only the partner has the seventh talent', () => {
  const player = {
    zhanli: 1000,
    hp: 100,
    act_id: 511,
    mid: 332,
    pos: 0,
    hero_id: 1,
    skill: { 1: { 4: 1, 7: 1 }, 2: { 7: 1 } },
  }
  // The main hero's base is 500 HP, so 100 left is 20 percent. She has a level in talent 7 and the
  // table has its row, but her set of meanings lacks it, so nothing is set.
  const main = cal_swjg_hero({ ...player, rtype: 0 })
  const partner = cal_swjg_hero({ ...player, rtype: 1 })
  expect([main.hp_prc, main.baoji, main.big_atkxs]).toEqual([20, 0.2, undefined])
  expect([partner.hp_prc, partner.big_atkxs]).toEqual([100, 9])
})

test('a brawl side fights without a unit that it does not own, and with its puppet', () => {
  // State -1 is raised to 0, so the first unit is there without life. The first unit's keepsake is
  // of type 2, so its 7 becomes the bonus and the second's 120 the energy. Puppet 2 has power 500:
  // 100 plus five gains of 10 is 150 HP.
  const { heroes, info } = brawl_side({ zhanli: 1000, state: '-1|60', anger: '0|400', yukui_id: 2, tp_set: 1 }, -1, 500)
  expect(heroes).toMatchObject({
    '-1': { mid: 128, hp_prc: 0 },
    '-2': { mid: 129, hp_prc: 60, mp: 400, mpget_info: { atk: 120 } },
    '-8': { mid: 61_601, HP: 150, mp: 300 },
  })
  expect(info).toEqual({ add_val: 7, ld_set: { tp_set: 1 } })
})

const member: RoomMember = { uid: '9', czhero: 128, zhanli: 0, career_info: { id: 3, level: 3 } }

test('what a member of a room has chosen reaches her hero', () => {
  const item_chose = { [OZ_ITEM.qzsm]: 1, [OZ_ITEM.nlph]: 1 }
  const chosen = { ...member, zd_info: { item_chose, supply_unlock: 1, special_add: { HP: 1 } } }
  const stage = { id: 1, boss: 1, act_open_id: 1 }
  // The row for hero 128 is used in place of the one for hero 0, which would give skill 220301.
  expect(cal_zudui_hero(member, 0, stage, 0)).toMatchObject({
    HP: 0,
    skill_list: [{ skill_id: 220_302 }, { skill_id: 220_303 }],
  })
  expect(cal_zudui_hero(chosen, 0, stage, 2)).toMatchObject({ HP: 4001, AD: 900 })
  const career = cal_zdcm_hero(chosen, 0)
  expect(career).toMatchObject({ HP: 6201, AD: 300, mpget_info: { round: 30 }, skin_data: { weapon: { id: 8 } } })
  expect(career.skill_list?.map(({ skill_id }) => skill_id)).toEqual([7, 11, 12])
})

// Entries of a setting are parted by `#`, one for each star, and the last serves for any stars
// beyond the list: 16 stars read the second entry, 400 and 40.
test.each([
  ['without stars', 1, 1, 0, {}],
  ['a star', 1, 1, 1, { HP: 200, AD: 20 }],
  ['more stars than the list has', 1, 1, 16, { HP: 400, AD: 40 }],
  ['so many, after seven battles', 1, 8, 16, { HP: 400, AD: 40, zdsdmg: 9 }],
  ['another boss', 6, 1, 2, { LUCKY: 70 }],
  ['a boss without a setting', 3, 1, 2, {}],
])('what awakening stars add against the boss of a room: %s', (_, boss, id, stars, expected) => {
  const settings = [
    ['zudui1_cs', 549, '0|200$1|20#0|400$1|40'],
    ['zudui1_cs1', 549, '5#9'],
    ['zudui6_cs', 554, '30#70'],
  ]
  rows('FCONFIG', 'key hero_id add', ...settings)
  expect(gift_of_stars({ boss, id }, stars)).toEqual(expected)
  const stage = { boss, id, act_open_id: 1 }
  const plain = new Map<string, unknown>(Object.entries(cal_zudui_hero(member, 0, stage, 0)))
  // An attribute that the plain hero lacks counts as 0, so the gift is compared as an addition to
  // her own figures.
  const sums = Object.entries(expected).map(([key, value]) => [key, Number(plain.get(key) ?? 0) + value])
  expect(cal_zudui_hero({ ...member, zd_info: { csstar: stars } }, 0, stage, 0)).toMatchObject(Object.fromEntries(sums))
})

test.each([battle_mode.dytz, battle_mode.qswd, battle_mode.dxxjx])('mode %i has a boss to fight', (mode) => {
  const record = pve_record({ request: { mode }, stage_id: 1, team: { heroes: { 1: cal_dxwj_hero({}) } } })
  expect(why_refused(record)).toBe('')
  expect(record?.hero_data[2]['-1']).toMatchObject({ HP: 1e25, AD: 3000 })
})

test('who guards a secret map is as strong as his row says', () => {
  rows('TREASUREMIBAO', 'id name difficulty', [1, '', 'AD:70|AD_Armor:9'])
  const request = { mode: battle_mode.cbtmb }
  // The row's AD of 70 is expected as it stands, while HP, which the row does not name, stays at
  // 1e18.
  const record = pve_record({ request, stage_id: 1, team: { heroes: { 1: cal_dxwj_hero({}) } } })
  expect(record?.hero_data[2]['-1']).toMatchObject({ HP: 1e18, AD: 70 })
})

const stages = () => retrv('FubenProxy')
const waitpop = true
const duellist = { zhanli: 1500, hp: 80, state: 60 }
const brawler = { zhanli: 1500, state: '100|60' }
const pantheon = (id: number) => ({ zhanli: 1500, blood_info: { [id]: 300, [id + 1]: 0 } })
/**
 * Members have power 0 and the table of their room's power is empty, so these extras give them HP
 * to fight with.
 */
const sturdy = { ...member, zd_info: { special_add: { HP: 900, AD: 90 } } }

// Each start is a function because this table is built when the tests are collected, before
// `beforeEach` has loaded anything. The last column lists the keys of both sides; positive ones
// come out in rising order, negative ones as they were inserted.
test.each<[string, () => LaunchRecord | undefined, string]>([
  ['duel', () => stages().start_dxwj_battle({ ...duellist, my_zd_info: duellist, waitpop }), '1 -1'],
  ['duel trial', () => stages().start_dxwj2_battle({ stage_id: 1, my_zd_info: duellist, waitpop }), '1 -1'],
  ['god trial', () => stages().start_hylx_battle({ stage_id: 1, my_zd_info: pantheon(6), waitpop }), '1 2 -1'],
  [
    'god duel',
    () => stages().start_hsqx_battle({ my_zd_info: pantheon(1), enemy_zd_info: pantheon(3), waitpop }),
    '1 2 -3 -4',
  ],
  [
    'brawl',
    () => stages().start_ld_battle({ ...brawler, act_id: 500, challenge_num: 3, my_zd_info: brawler, waitpop }),
    '1 2 -1 -2 -8',
  ],
  ['stage boss', () => stages().start_swjg_fight({ stage_id: 1, act_id: 511, waitpop }), '4 6 -1'],
  ['team room', () => stages().start_zudui_fight({ stage_id: 1, waitpop }), '2 4 5 6 -1 -2 -3'],
  ['career room', () => stages().start_zdcm_fight({ stage_id: 1, waitpop }), '1 3 -1 -2 -3'],
])('the %s makes a record that may be sent, and that runs', (_, start, keys) => {
  // The empty seat in the middle must be skipped without moving the third member up.
  stand_in('ActyTeamProxy', { zudui_room: [sturdy, undefined, sturdy] })
  const record = start() as LaunchRecord
  expect(why_refused(record)).toBe('')
  expect(Object.values(record.hero_data).flatMap(Object.keys).join(' ')).toBe(keys)
  expect(lawful(record).at).toBe('over')
})

test('the feathers of one member save every hero of a team room, as often as their grade says', () => {
  const feathered = { ...sturdy, zd_info: { ...sturdy.zd_info, zdshengyu: { level: 30, advance: 6 } } }
  stand_in('ActyTeamProxy', { zudui_room: [feathered, undefined, sturdy] })
  const record = stages().start_zudui_fight({ stage_id: 5, waitpop }) as LaunchRecord
  const b = { ...newBattle(record), show: [] }
  const left: unknown[] = []
  while (!over(b)) {
    step_alone(b)
    // Orders are taken after every step, so the banners are kept in the order in which they
    // appeared. The count is what is left after a save: advance 6 allows six, from 5 down to 0.
    for (const order of takeOrders(b))
      if (order.kind === 'banner' && order.banner.type === 'shengyu') left.push(order.banner.count)
  }
  expect(left).toEqual([5, 4, 3, 2, 1, 0])
})

test('a friend brings her talents into the siege', () => {
  const skill = [{ god_id: 1, skill_type: 4, num: 1 }]
  retrv('Acty2Proxy').swjg_friend_sel = [{ zhanli: 1000, skill } as EventAlly]
  const record = stages().start_swjg_fight({ stage_id: 1, act_id: 511, waitpop })
  const ours = Object.values(record?.hero_data[1] ?? {})
  // Level 1 of talent 4 is worth 20, hence 0.2. The list must hold exactly one hero, and `nhid` 2
  // means position 1, so the talent has not spread to the others.
  expect(ours.filter(({ baoji }) => baoji === 0.2)).toMatchObject([{ nhid: 2 }])
})

test('each side of a career duel has only its own awakening', () => {
  const record = stages().start_cmpvp_fight({
    atk_info: { ...member, csjj: 3 },
    def_info: { ...member, csjj: 5 },
    waitpop,
  })
  // Different values on the two sides show a mix-up that equal ones would hide.
  expect(record?.zdinfo).toMatchObject({ 1: { csjj: 3 }, 2: { csjj: 5 } })
})
