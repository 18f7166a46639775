/*
 * Checks what the sources of power add, first one by one and then through the sums for heroes and
 * spirits. Before each test the tables are loaded afresh and small_tables goes on top; a test that
 * needs other rows sets them in its own body. Expected values are often written as sums, so that
 * the share of each part can be read. The later tests compare a result with a baseline, or look
 * into sxlog to see which sources took part.
 */
import { beforeEach, expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { read_table, read_texts, table_names } from '#dev/content/source'
import type { AttrObject } from '../attr/keys'
import { battle_mode } from '../battle_mode'
import { room_setting } from '../room_settings'
import { cal_fight_power } from './fight_power'
import { cal_hero_prop } from './hero_attributes'
import type { GrownHero, Side, SumOptions } from './records'
import { get_zn_side_attr_val } from './sources/attendants'
import { get_hero_jiuzi2, get_keepsake_attr, imageAttrAdd, keepsake_master_attr } from './sources/awakening'
import { get_weapon_attr } from './sources/equipment'
import { get_way_attr, way_attr, way_level_add } from './sources/formations'
import { get_artifact, get_artifact_add, get_ccskill_add, get_hj_add, get_zf_add } from './sources/gear'
import { gems_add, master_attr } from './sources/gems'
import { type Guardian, guardians_add } from './sources/guardians'
import { FIGHTING_SPIRIT_SOURCES, HERO_SOURCES, SIDE_SOURCES, SPIRIT_SOURCES } from './sources/index'
import { suffixed } from './sources/rules'
import { seal_add, soul_add } from './sources/seals'
import {
  get_jtuan_lv,
  get_shengqi_add,
  get_shengyu_add,
  group_battle_add,
  hx_cloth_add,
  zd_cloth_add,
} from './sources/space'
import { title_add } from './sources/titles'
import { hero_wings_add } from './sources/wings'
import { cal_elf_prop } from './spirit_attributes'
import { full_gem, full_hero, full_side, small_tables } from './testing'

// Clearing first keeps rows that one test has set from reaching the next. small_tables must come
// last, since it works on top of the tables just read.
beforeEach(() => {
  ApiTool.clear()
  for (const name of table_names()) ApiTool.add_json(JSON.stringify(read_table(name)), name)
  small_tables()
})

/**
 * Rounds numbers at any depth to six decimals, as fractions that are added up carry noise. The
 * expected side is not rounded, so it must be exact to those decimals itself.
 */
const near = (value: unknown): unknown =>
  JSON.parse(JSON.stringify(value, (_, each) => (typeof each === 'number' ? Number(each.toFixed(6)) : each)))
/**
 * Nine numbers, the first apart: words(6, 3) is a 6 followed by eight 3s.
 */
const words = (first: number, others: number): number[] => [first, ...Array<number>(8).fill(others)]
/**
 * Made while the file loads, before beforeEach has filled the tables. The case of the wing takes
 * its inlaid treasures from here.
 */
const side = full_side([128])
const formation = { way_id: 1, level: 1, refine_level: 2, eye: [1, 1, 1, 1, 1, 1], zhenjue_level: 3 }
/**
 * One skin for two cases: for its own hero it gives AD_PCT 500, which settle reads as 500 /
 * 10,000, or 5 percent; for all it gives HP_ALL, which settle adds to HP as an amount.
 */
const skin = { image_id: 1, level: 2, advance: 1, refine: 1 }

const colours = { color_lv1: 0, color_lv2: 3, color_lv3: 0 }
/**
 * The cases differ in id and is_assist alone. The same beast 1 gives 367 HP when it assists and
 * 120 when it does not.
 */
const beast = (id: number, is_assist: number): Guardian => ({
  ...colours,
  id,
  level: 3,
  star: 3,
  talent_star: 1,
  is_assist,
})

// Each case wraps its call in a function, because this list is built before beforeEach has loaded
// the tables. In the first case meili 150 goes before charm 1 and lies above the last row, so the
// last row serves; "3_4" then gives (init + 4 * add) / 100 = 4, and "9_1" is left out as it has no
// rows. In the second, the extra "3_9" takes the place of the computed value and is not added to
// it.
test.each<[string, () => unknown, unknown]>([
  [
    'a side attribute above the last charm',
    () => get_zn_side_attr_val({ meili: 150, charm: 1, sideAttribute: '3_4|9_1' }),
    { 3: 4 },
  ],
  [
    'one that the extra replaces',
    () => get_zn_side_attr_val({ charm: 1, sideAttribute: '3_4', side_attribute: '3_9' }, true),
    { 3: 9 },
  ],
  ['practice', () => get_weapon_attr({ 1: 2 }, 1), { HP: 66 }],
  ['practice between players', () => get_weapon_attr({ 1: 2 }, 0, 2), { HP: 60, 'AD#pvp_mul': 0.1, 'AD_Armor#pvp': 8 }],
  ['a high gem', () => gems_add([full_gem(1)], {}), { HP: 180 + 110 + 300, AD: 18 + 28 + 11, AD_CRT: 4.23 }],
  [
    'a wing',
    () => gems_add([full_gem(5)], side.inlay_zhenbao_info),
    { HP: 325, AD: 41 + 2, AD_Armor: 11 + 4, AD_CRT: 1.23 },
  ],
  ['a later wing of a hero', () => hero_wings_add([{ mid: 128, equip_gem: 6, star: 2 }]), { HP: 20, AD: 70 }],
  ['the first one', () => hero_wings_add([{ mid: 128, equip_gem: 5, star: 2 }]), { HP: 20 }],
  ["somebody else's", () => hero_wings_add([{ mid: 120, equip_gem: 5, star: 2 }]), {}],
  ['gems together', () => master_attr([1, 2, 3, 4, 5].map(full_gem), 128).prop, { AD: 14 }],
  ['a skin for its hero', () => imageAttrAdd(skin, { dt: true }), { HP: 610, AD: 5, AD_PCT: 500 }],
  ['a refined skin for all', () => imageAttrAdd(skin, { all: true }), { HP_ALL: 450 }],
  ['a keepsake', () => get_keepsake_attr({ keepsake_id: 1, star: 3, level: 10 }), { AD: 110, HP: 400 }],
  ['keepsakes together', () => keepsake_master_attr(10, 3).prop, { PVE_DMG: 20 }],
  ['the first stage of words', () => get_hero_jiuzi2(1, words(6, 3), 128), { HP_add: 15 + 96, AD_mul: 0.05 }],
  ['the second', () => get_hero_jiuzi2(2, words(6, 0), 128), { HP_add: 150, AD_mul: 0.05, AD_add: 40, Dodge_add: 6 }],
  ['a formation', () => get_way_attr(formation), { HP: 160, AD: 3 + 7, AD_Armor: 12 }],
  ['its level, as its text says,', () => way_level_add({ way_id: 1, level: 3 }, 128), { AD: 78 }],
  ['formations together', () => way_attr([formation]).prop, { AD: 14 }],
  ['a soul seal at its top', () => soul_add(1, 3), { AD: 8 + 2 * 2 + 4 }],
  ['an awakened stone', () => seal_add('HSHI', 1, 2, 1), { HP: 65 }],
  ['a gem title', () => title_add({ level: 20, jinjie: 2 }, { HP: 500, AD: 70 }), { HP: 50, AD_mul: 0.03 }],
  ['a combat art', () => get_zf_add(1, 3, 1), { HP: 180, AD: 16, AD_Armor: 0 }],
  ['joint gear', () => get_hj_add(1, 3, 1, 2), { HP: 180, AD: 18 }],
  ['an heir skill', () => get_ccskill_add({ level: 2, shine: 1, advance: 1 }), { HP: 110, AD: 11 }],
  ['an artifact at 299', () => get_artifact({ artifact_id: 1, level: 299 }), { add1: { HP: 4080 }, add2: { HP: 2 } }],
  ['at 300', () => get_artifact({ artifact_id: 1, artifact_level: 300 }), { add1: { HP: 4090 }, add2: { HP: 5 } }],
  [
    'an artifact at 300 in battle',
    () => suffixed(get_artifact_add({ artifact_id: 1, level: 300, ds_level: 1 })),
    { HP: 4090, HP_mul: 0.02 + 0.03, AD: 309, AD_Armor: 8 },
  ],
  ['a sacred item for spirits', () => get_shengqi_add({ sacred_id: 1, level: 3, skin: '|4' }, 2), { HP: 7, AD: 2 }],
  ['a domain', () => get_shengyu_add({ level: 3 }), { HP: 180, AD: 18 }],
  ['battle clothes', () => zd_cloth_add({ level: 1, huoxin_level: 3 }), { HP: 125 + 120, AD: 10 + 12 }],
  [
    'the fire heart',
    () => hx_cloth_add(3),
    { hero_add: { HP: 120, AD: 12 }, battle_add: 60, battle_add_next: 65, reduce: 2, need: 14 },
  ],
  ['a beast that assists', () => guardians_add([beast(1, 1)]), { HP: 2 * 120 + 7 + 120, AD: 2 * 12 + 9 + 12 }],
  ['one of a higher talent', () => guardians_add([beast(2, 1)]), { HP: 4 * 120 + 120, AD: 4 * 12 + 12, AD_mul: 0.09 }],
  ['one that does not', () => guardians_add([beast(1, 0)]), { HP: 120, AD: 12 }],
  ['officers', () => get_jtuan_lv({ gj_level: 3, morale_lv: 2 }), { HP: 180, AD: 18 }],
])('what %s adds', (_, adds, expected) => {
  // The call happens here, inside the test, when the tables are ready.
  expect(near(adds())).toEqual(expected)
})

/**
 * The setting is a text of two numbers joined by "#". The last case below stops one power short of
 * four times the first, and expects one less than four times the second.
 */
const [power_for_mana = 0, mana = 0] = room_setting('act_zudui_cmwd1').split('#').map(Number)

test.each([
  [50, 0, { AD: 10 }],
  [150, 0, { AD: 10 + 2 * 2 }],
  [200, 0, { AD: 30 }],
  [4 * power_for_mana - 1, 2, { mp: 4 * mana - 1 }],
] as const)('power %i in a group battle of kind %i', (power, kind, expected) => {
  // Two ranges that meet at 100, with steps and sums that differ. At 150 the expected 14 starts
  // from the first row's sum of 10 and adds 4, so the second row's 9 must not enter; at 200 the
  // second row's sum of 30 stands alone.
  set_table('ACTZUDUIADD', [
    { act_id: 242, min_value: 0, max_value: 100, num: 2, add: '2#2', add_sum: '2#10' },
    { act_id: 242, min_value: 100, max_value: 200, num: 5, add: '2#9', add_sum: '2#30' },
  ])
  expect(group_battle_add(power, kind)).toEqual(expected)
})

test('the player reads a name for every source', () => {
  const names = Object.keys(read_texts('hero').attr20 ?? {})
  const labels = [HERO_SOURCES, SIDE_SOURCES, SPIRIT_SOURCES, FIGHTING_SPIRIT_SOURCES].flat().map(({ label }) => label)
  // Comparing the labels that lack a text with an empty list makes a failure name them.
  expect(labels.filter((label) => !names.includes(label))).toEqual([])
})

test('every source reaches the sum, and leaves what it reads as it was', () => {
  const hero = full_hero(120)
  const team_info = full_side([120, 131])
  const sxlog: Record<string, AttrObject> = {}
  const sums = cal_hero_prop(hero, { team_info, sxlog })
  // A source is silent if its label is missing from the log or all its values there are 0. A new
  // source therefore needs data in full_hero or full_side, and rows in the tables, that make it
  // add something.
  const silent = [...HERO_SOURCES, ...SIDE_SOURCES].filter(
    ({ label }) => !Object.values(sxlog[label] ?? {}).some(Boolean),
  )
  expect(silent.map(({ label }) => label)).toEqual([])
  // The same hero goes in again with a side made anew: had the first sum changed the hero in
  // place, the second would differ.
  expect(cal_hero_prop(hero, { team_info: full_side([120, 131]) })).toEqual(sums)
})

const plain: GrownHero = { mid: 128, level: 1, quality: 1, star: 1 }
const fruit: Side = { fruit_info: [{ fruit_id: 1, fruit_level: 2 }] }
/**
 * The partner has a partner of its own, which must not count; otherwise the sum would exceed the
 * expected one.
 */
const supported = { resonance_level: 10, resonance_data: [{ ...plain, resonance_data: [plain] }] }

// In a mode that is not between players, practice adds its 60 HP to the base of 1000, while AD and
// AD_Armor stay at 100 and 10, since settle passes over "#pvp" keys there. With a partner, 1320 HP
// and 132 AD hold the share, and the fate adds its 50 and 80 on top. With gm both share and fate
// are gone, and the bare 1000 and 100 remain.
test.each<[string, Partial<GrownHero>, SumOptions, AttrObject]>([
  [
    'amounts come before percentages, which add up',
    { battle_image: '1' },
    { team_info: { ...fruit, skins: { 1: { image_id: 1, level: 2 } } } },
    { HP: 2010, AD: 115, AD_Armor: 10 },
  ],
  [
    'practice outside a fight of players',
    { practice: { 1: 2 } },
    { mode: battle_mode.fuben },
    { HP: 1060, AD: 100, AD_Armor: 10 },
  ],
  [
    'and within',
    { practice: { 1: 2 } },
    { mode: battle_mode.jjc, team_info: fruit },
    { HP: 1160, AD: 120, AD_Armor: 27 },
  ],
  [
    "a partner's share and fate, without its own partners",
    supported,
    { team_info: fruit },
    { HP: 1320 + 50, AD: 132 + 80 },
  ],
  ['no share in a sum for partners', supported, { gm: true }, { HP: 1000, AD: 100 }],
])('%s', (_, grown, options, expected) => {
  // Set in the body because beforeEach would replace rows set earlier. The expected sums start
  // from the first number of each text.
  set_table('HERO', [{ id: 128, Talent: 4, HeroType: 'AGILITY', HP: '1000|0', AD: '100|0', AD_Armor: '10|0' }])
  set_table('HEROFATE', [{ id: 1, h_id: 128, resonance: '1|3', Add_type: 'AD|HP', Add_num: '80|50' }])
  // toMatchObject compares the listed attributes and ignores the others that a sum returns.
  expect(cal_hero_prop({ ...plain, ...grown }, options)).toMatchObject(expected)
})

test('a spirit grows by level, stars, passives, assistants and weapon, and by its side only in battle', () => {
  set_table('ELF', [{ id: 60_001, Talent: 2, elf_type: 1, assistant: 1000, HP: '400|3000#4000', AD: '50|400#600' }])
  set_table('ELFSTARADD', [{ id: 102, HP: 100 }])
  set_table('ELFPASSIVE', [{ id: 1, effect_textjoin: 'HP:2|AD:1', effect1: 'HP:3' }])
  set_table('ELFWEAPONMAIN', [{ id: 7, talent: 4 }])
  set_table('ELFWEAPONLEVEL', [{ talent: 4, level: 1, add_sum: '2#20' }])
  set_table('ELFSUPPORTLEVEL', [{ elf_id: 60_001, level: 1, point: 10, point_sum: 100 }])
  set_table('DANQINGLEVEL', [{ level: 1, elf_add: '2#3', elf_add_sum: '2#10' }])
  // Serves three times: as the base of the spirit, as its assistant, and as the spirit whose power
  // is asked.
  const young = { mid: 60_001, level: 1, star: 1 }
  const spirit = {
    ...young,
    id: 9,
    level: 11,
    star: 2,
    growth: { HP: 30, Dodge: 1 },
    passive_skill: [1],
    elfAssist: [young],
  }
  const team_info = { yq_infos: [{ id: 7, level: 1, mid: 9 }], studies: { [-2]: { AD: 1000 } }, dqlv: 3 }
  // HP 700 is 400 plus a growth of 30 for ten levels. The passive gives 2 + 3 HP and 1 AD at level
  // 11, so 55 and 11; the assistant a tenth of its 400 HP and 50 AD, so 40 and 5; the weapon 20
  // AD. The Dodge in growth must not show. No mode is given, so the studies and dqlv stay out.
  expect(cal_elf_prop(spirit, { team_info })).toMatchObject({ HP: 700 + 110 + 55 + 40, AD: 50 + 11 + 5 + 20, Dodge: 0 })
  // With a mode the side counts too: 86 + 1000 from the studies, and 16 from dqlv 3, which is the
  // row's sum of 10 and two more levels of 3.
  expect(cal_elf_prop(spirit, { team_info, mode: battle_mode.fuben }).AD).toBe(1086 + 16)
  // An assist_level of 3 is worth 120: point_sum 100 for the row of level 1, and 10 for each of
  // the two levels above it.
  expect(cal_fight_power({ ...young, zdsxing: { HP: 1000 }, assist_level: 3 })).toBe(80 + 120)
})

test('the bond of a spirit with its hero serves all spirits', () => {
  set_table('ELFSUPPORTLEVEL', [{ elf_id: 60_013, level: 1, add: '1#5', add_sum: '1#30' }])
  const elf_supports = [{ mid: 60_013, assist_level: 3 }]
  // Asks for spirit 60,012, while the bond belongs to 60,013, so a gain shows that it reaches
  // others.
  const health = (team_info: object) => cal_elf_prop({ mid: 60_012, level: 1, star: 1 }, { team_info }).HP ?? 0
  // The difference cancels the spirit's own HP. What remains is the sum of 30 at level 1 and two
  // further levels of 5.
  expect(health({ elf_supports }) - health({})).toBe(40)
})

test('a costume effect strengthens heroes and spirits, whoever wears it', () => {
  const health = (ycfs: Side['ycfs']) => [
    cal_hero_prop({ mid: 120, level: 1, quality: 1, star: 1 }, { team_info: { ycfs } })?.HP ?? 0,
    cal_elf_prop({ mid: 60_012, level: 1, star: 1 }, { team_info: { ycfs } }).HP ?? 0,
  ]
  const [hero = 0, spirit = 0] = health({})
  // The key is the effect and the value its wearer. A wearer of 0 must count as well, so the
  // effect may not depend on a truthy value.
  expect(health({ 1: 0 })).toEqual([hero + 40, spirit + 30])
})

test('a stage of exceeding strengthens its own hero, and all who fight', () => {
  const hero = { mid: 120, level: 1, quality: 1, star: 1 }
  const sums = (exceed_level: number, exceed_levels: number[]) =>
    cal_hero_prop({ ...hero, exceed_level }, { team_info: { exceed_levels } })
  const { HP = 0, AD = 0 } = sums(0, []) ?? {}
  // The hero's own stage and the list of the fighters' stages are passed separately, and both
  // belong to the gain over the sum without either. The 0 in the list is a fighter who has not
  // exceeded.
  expect(sums(1, [1, 0, 1])).toMatchObject({ HP: HP + 100, AD: AD + 6 })
})

test('a battle does not count a formation’s level twice', () => {
  const sxlog = {}
  const team_info = { way_info: { way_id: 1, level: 5 } }
  cal_hero_prop({ mid: 120, level: 1, quality: 1, star: 1 }, { team_info, fighting: true, sxlog })
  // sxlog is keyed by the label of a source, so this looks at whether the source took part, not at
  // the size of the sum.
  expect(sxlog).not.toHaveProperty('formation')
})
