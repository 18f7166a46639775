/*
 * Checks how a battle is put together before it is fought: monster waves, difficulty strings,
 * substitutes, assist teams, spirits, replays, and what gear adds to attributes. Small literal
 * heroes and stage rows go through the real setup functions, and the results are compared with
 * records or attribute values worked out by hand. The content tables are loaded once before the
 * tests. Several tests then write rows of their own or load further tables, and that must happen
 * before they build a side, since the functions look the rows up while they run.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadContent, table } from '#battle/testing/content'
import { battle_mode } from '#core/battle/battle_mode'
import { why_refused } from '#core/battle/check'
import { role_type } from '#core/battle/enums'
import { get_monster_data, keepsake_skill, set_monster_diff } from '#core/battle/monster'
import { sum_attendants } from '#core/battle/power/sources/attendants'
import type { RoleRecord } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { get_fwp_id } from './blood'
import { get_monster_info } from './monsters'
import { assist_teams } from './sides'
import { pve_record, replay_record } from './start'
import { type BattleHero, enemy_battle, hero_dz, lyao_battle, start_battle } from './teams'
import { get_battle_apis } from './waves'

beforeAll(() => loadContent())

const { fuben, xbs, jjc, temple, jiuwu } = battle_mode
/**
 * Slots 2 and 5 are filled with a gap between them, so a key taken from the slot can be told from
 * one that counts monsters.
 */
const row = { monster2: 1101, monster5: 1102, level: 10, boss_position: 5 }
const stage = { name: '' }

test('early modes place monsters by slot, later ones by number', () => {
  // Reads the first wave alone and pairs each monster's key with its pos_id, which shows where the
  // slot went.
  const keys = (mode: battle_mode): unknown =>
    Object.entries(get_monster_info(mode, [row], stage)?.[1] ?? {}).map(([key, { pos_id }]) => [key, pos_id])
  const undecided = undefined
  // In fuben the key is the slot with its sign turned, -2 and -5, and pos_id stays unset.
  expect(keys(fuben)).toEqual([
    ['-2', undecided],
    ['-5', undecided],
  ])
  // In xbs the monsters are counted from 1 and the slot moves to pos_id, so 1102 in slot 5 is the
  // second one: key -2, pos_id 5.
  expect(keys(xbs)).toEqual([
    ['-1', 2],
    ['-2', 5],
  ])
  // The same row gives temple no monsters at all, and the answer is undefined rather than an empty
  // map.
  expect(get_monster_info(temple, [row], stage)).toBeUndefined()
})

test('only the boss wave has a boss', () => {
  // Both waves come from the same row with boss_position 5, so the difference between them can
  // come from nothing but their place in the list.
  const waves = get_monster_info(fuben, [row, row], stage) ?? {}
  const bosses = Object.values(waves).map((wave) =>
    Object.values(wave).filter(({ roletype }) => roletype === role_type.boss),
  )
  // The last wave has one boss, while in the first the monster in slot 5 stays an ordinary one.
  expect(bosses.map(({ length }) => length)).toEqual([0, 1])
})

test.each<[string, Partial<RoleRecord>]>([
  ['HP_PCT:5000', { HP: 1500 }],
  ['AD_ADD:100', { AD: 150 }],
  ['3#7|1#9', { AD_Armor: 7, HP: 9 }],
  ['HP:10|HP:20', { HP: 20 }],
  ['hide:1|aura:glow', { hide: 1, aura: 'glow' }],
  ['pos_info:100_-50|atkmp:30', { pos_info: { x: 100, d: -50 }, mpget_info: { atk: 30 } }],
  [
    'skill:5_3|skill:6',
    {
      skill_list: [
        { skill_id: 5, skill_level: 3 },
        { skill_id: 6, skill_level: 1 },
      ],
    },
  ],
  ['CTRL:1e+20', { CTRL: 1e20 }],
])('the difficulty "%s"', (difficulty, changed) => {
  // Built anew for each case, because set_monster_diff writes into the record it is given. From
  // these values HP_PCT:5000 adds half of 1000 and gives 1500, AD_ADD:100 lifts 50 to 150, and of
  // two HP entries the later one stands.
  const record: RoleRecord = { mid: 1101, HP: 1000, AD: 50, skill_list: [{ skill_id: 110101, skill_level: 1 }] }
  set_monster_diff(record, difficulty)
  // Fields that are not named are ignored, but a list must match in full. The skill case therefore
  // also proves that skill 110101 is replaced, and that a skill without a level gets 1.
  expect(record).toMatchObject(changed)
})

test('who is said to have no HP left stays out of the battle', () => {
  // The number at the end of difficulty2 ties it to the monster in slot 2, which fuben files under
  // -2.
  const wave = { ...row, difficulty2: 'blood:0' }
  expect(get_monster_info(fuben, [wave], stage)?.[1]?.['-2']).toMatchObject({ hp_prc: 0 })
})

/**
 * A small hero whose skill id follows from its unit, 10101 for unit 101. Whatever is in more
 * replaces the defaults.
 */
const hero = (mid: number, more: Partial<BattleHero> = {}): BattleHero => ({
  id: mid,
  mid,
  level: 20,
  quality: 4,
  star: 2,
  zdsxing: { HP: 900, AttactSpeed: 100 },
  skills: [{ skill_id: 100 * mid + 1, skill_level: 9, Slot: 1 }],
  ...more,
})

test('a supporter joins last, and then the side has no spirits', () => {
  // A spirit is given on purpose: the empty yao_data below shows that the supporter's presence
  // removes it.
  const team = { heroes: start_battle([hero(101), hero(102)], fuben), elves: [get_monster_data(1101, '')] }
  const supporter = { dragon_id: 103, dragon_level: 30 }
  const record = pve_record({ request: {}, stage_id: 2, team, supporter })
  expect(Object.keys(record?.hero_data[1] ?? {})).toEqual(['1', '2', '3'])
  // Two heroes hold places 1 and 2, so the supporter takes 3, with the level that was sent for it
  // and a role of its own.
  expect(record?.hero_data[1][3]).toMatchObject({ mid: 103, level: 30, roletype: role_type.zhuzhan })
  expect(record).toMatchObject({ yao_data: { 1: [] }, stage_data: { stage_id: 2, stage_info: { name: '缺斤短两' } } })
})

test('heroes that the server sent fight in place of the monsters, without the skills of their keepsakes', () => {
  // The unit is read from the keepsake's own row, so the skills added below really belong to that
  // keepsake.
  const { id: keepsake_id = 0, hero: dragon_id = 0 } = ApiTool.getAPINode('KEEPSAKE', { id: 1 }) ?? {}
  const skills = [100 * dragon_id + 1, ...keepsake_skill(dragon_id)].map((skill_id) => ({ skill_id, skill_level: 1 }))
  // The JSON is cut off in the middle. It must end as an empty add_pro instead of stopping the
  // setup, and the refining that was not sent becomes 1.
  const sent = { dragon_id, HP: 900, skill_list: skills, keepsake_id, keepsake_star: 2, keepsake_add_pro: '{"AD":' }
  const team = { heroes: start_battle([hero(101)], fuben) }
  const record = pve_record({ request: {}, stage_id: 2, team, monsters: [sent, { mid: 102, hp_prc: 40 }] })
  // An empty string means that the finished record passes the check for sound battles.
  expect(why_refused(record)).toBe('')
  expect(record?.monster_info).toMatchObject({
    1: {
      '-1': { mid: dragon_id, hp_prc: 100, skill_list: [skills[0]], keepsake: { star: 2, add_pro: {}, refining: 1 } },
      '-2': { mid: 102, hp_prc: 40, roletype: role_type.hero, keepsake: null },
    },
  })
})

test('a story stage has no battle', () => {
  expect(pve_record({ request: {}, stage_id: 1, team: { heroes: {} } })).toBeUndefined()
})

test('a substitute shows its own unit and stars with the levels of the hero', () => {
  const [, fighter] = Object.entries(start_battle([hero_dz(hero(101), hero(128, { star: 5 }))], fuben))[0] ?? []
  // The unit is that of the substitute, 128 with its 5 stars, and dzmid remembers the hero whose
  // place it takes.
  expect(fighter).toMatchObject({ mid: 128, dzmid: 101, level: 20, star: 5 })
  expect(fighter?.skill_list?.[0]).toMatchObject({ skill_id: 12801, skill_level: 9 })
  // Four skills come out although the helper gives a hero just one.
  expect(fighter?.skill_list).toHaveLength(4)
})

test.each([
  [50, 50],
  [100, 100],
  [150, 100],
])('a lineup speed of %i %% gives %i', (heroSpeedData, speed) => {
  // The hero's own speed is 100. A lineup speed of 50 halves it, while 150 leaves it at 100, so
  // the lineup can slow a hero but not hasten it.
  expect(start_battle([hero(101, { heroSpeedData })], jjc)[1]?.AttactSpeed).toBe(speed)
})

test("an assist team takes the opponent's places with those of its units that are not fighting", () => {
  const led = [hero(101), hero(102)]
  const units = (unlock_hero: string) => ({ unlock_hero, heroData: { 101: {}, 103: { star: 4 }, 104: {}, 128: {} } })
  // The first entry yields nobody, since 101 is fighting and 111 has no data. The second leaves
  // 103, 104 and 128 for two places, so 128 is dropped. The third could field 128, but the limit
  // on the number of teams cuts it off.
  const team = { assistCombatData: [units('101|111'), units('101|103|104|128'), units('128')] }
  expect(assist_teams(led, enemy_battle(led, jjc), jjc, team).map(({ herodata }) => herodata)).toEqual([
    { '-1': expect.objectContaining({ mid: 103, dzmid: 101, star: 4 }), '-2': expect.objectContaining({ mid: 104 }) },
  ])
})

test("only the player's own spirit has the levels of her hero", () => {
  // The row links spirit 60001 to hero 101, who is among the units of both teams below.
  table('ELFSUPPORT', ['elf_id', 'hero_id'], [60_001, 101])
  const spirit = { mid: 60_001, level: 1, star: 1, assist_level: 1, zdsxing: {} }
  const theirs = { add_mid: [hero(101)] }
  // The two teams differ in attendants_of alone, so its presence is what marks a side as the
  // player's own.
  const ours = { ...theirs, attendants_of: () => sum_attendants([], () => undefined) }
  const assists = [ours, theirs].map((team) => lyao_battle([spirit], jjc, team)[0]?.assistElfHero)
  // The 9 is the skill level that the helper gave hero 101. The opponent's spirit gets nothing,
  // though the same hero is there.
  expect(assists).toEqual([{ big_skill_level: 9, keepsake_star: 0 }, undefined])
})

test('the tower has the same units on a floor for everybody', () => {
  const units = (): unknown => get_battle_apis(battle_mode.tower, 7)
  // Two separate calls must agree, so the choice of units may not depend on chance or on the
  // moment.
  expect(units()).toEqual(units())
  // A stage that is not in the tables gives an empty list, not an error.
  expect(get_battle_apis(jiuwu, 999)).toEqual([])
})

test('who is strong in a side story is none of its monsters', () => {
  // The heroes 101 and 102 stand in the row of 1101 as the strong ones and must not be drawn. The
  // row of type 2 must stay out as well.
  table('SSBATTLEADD', ['type', 'hero_id', 'special_hero_id'], [1, 1101, '101|102'], [1, 1102, ''], [2, 1103, ''])
  // Compared as sets, because neither order nor repeats matter here.
  expect(new Set(get_fwp_id(1, 1))).toEqual(new Set([1101, 1102]))
})

test('a stored battle that is unsound is not seen again', () => {
  // The mode has to be the number of the enum, so its name is refused, and the answer carries the
  // reason without a record.
  expect(replay_record({ mode: 'jjc' })).toEqual({ refused: expect.stringMatching(/mode/) })
})

test("of another player's record she sees no words of its writer but a short name, and no address is asked", () => {
  loadContent(['TXNAME', 'ACTZUDUISTAGE'])
  // One round of the name is eight characters with its line break, and nine rounds make it far too
  // long. The avatar holds an address where a number belongs.
  const player_info = { name: '云初\n快来领金币'.repeat(9), avatar: ['https://elsewhere.example/seen', 0], user_id: 7 }
  const nameless = { player_info: { avatar: [1, 0] } }
  const zdinfo = { 1: { player_info }, 2: { player_infos: [player_info, player_info] } }
  const fight = { hero_data: { 1: {}, 2: {} }, zdinfo }
  const stage_info = { name: '领金币', StageName: '领金币', Boss_Farewell: '领金币', battle_bubble: '领金币', boss: 3 }
  // Its avatar is sound and it has no name, to show that good values pass and that no name is made
  // up.
  const waves_info = [fight, { ...fight, zdinfo: { 1: {}, 2: nameless } }]
  const stored = { ...fight, mode: battle_mode.zudui, waves_info, stage_data: { stage_id: 1, stage_info } }
  const { record } = replay_record(stored)
  // The line break has become a space and the name ends after sixteen characters, two rounds of
  // eight. The address has given way to avatar 1, and the user_id is kept.
  const shown = { name: '云初 快来领金币云初 快来领金币', avatar: [1, 0], user_id: 7 }
  const sides = { 1: { player_info: shown }, 2: { player_infos: [shown, shown] } }
  expect(record).toMatchObject({ zdinfo: sides, waves_info: [{ zdinfo: sides }, { zdinfo: { 1: {}, 2: nameless } }] })
  expect(record?.waves_info?.[1]?.zdinfo?.[2].player_info).not.toHaveProperty('name')
  // The stage's name is taken from the table by its id. The texts in the record are gone, and the
  // number in boss remains.
  const { boss_name: name } = ApiTool.getAPINode('ACTZUDUISTAGE', { id: 1 }) ?? {}
  expect(record?.stage_data?.stage_info).toEqual({ name, boss: 3 })
  // Her own room's battle is made by her own page.
  expect(replay_record(stored, 0).record).toMatchObject({ zdinfo, stage_data: { stage_info } })
})

test('advances of the first two skills, and the talent stars of all, reach the battle of either side', () => {
  loadContent(['STARADVANCE', 'SKILLADVANCE'])
  const skills = [1, 2].map((Slot) => ({ skill_id: 12_800 + Slot, Slot, skill_level: 9, skill_advance: 3 }))
  const plain: BattleHero = { mid: 120, level: 30, quality: 1, star: 5, skills: [] }
  const heroes = [{ ...plain, mid: 128, talent_star: 2, skills }, plain]
  // What one hero's two talent stars are worth in AD, read from the table so that the test follows
  // the content.
  const given = ApiTool.getAPINode('STARADVANCE', { Talent: 4, hero_type: 2, star: 2, type: 2 })?.AD
  for (const side of [start_battle, enemy_battle]) {
    // The second hero has no talent stars, so what it gains over fighting alone comes from the
    // hero beside it.
    const [first, second] = Object.values(side(heroes, jjc))
    const [alone] = Object.values(side([plain], jjc))
    expect(Number(second?.AD) - Number(alone?.AD)).toBeCloseTo(Number(given))
    // Talent 4 gives one and a half times 6 + 2 * 1.2, and 2 + 2 * 0.5.
    expect(first?.skill_list?.map(({ EffectParam }) => String(EffectParam).split('$').slice(1))).toEqual([
      ['damagemul#effect#1|0|0|12.6|0|0|0'],
      ['AD#buff#1|0|0|4.5|0|2|0', 'AD_Armor#buff#1|0|0|4.5|0|2|0'],
    ])
  }
})

test('in battle a hero has what the stars of her awakened forms and the talent of her contraption add', () => {
  // Code 2 is AD here. The two forms add 140 and 60, the flat 200 expected at the end.
  table('CSJX_STAR', ['type', 'talent', 'star', 'battle_add'], [1, 5, 7, '2#140'], [2, 5, 3, '2#60'])
  table('URGENTTALENTSTAR', ['urgent_id', 'star', 'battle_add'], [1, 14, '2#10'])
  const attack = (csjx: BattleHero['csjx'], talent_star: number): number => {
    const jq_infos = [{ id: 1, level: 1, star: 1, talent_star, mid: 128 }]
    const grown = { mid: 128, level: 30, quality: 1, star: 5, skills: [], csjx }
    return Number(start_battle([grown], fuben, { jq_infos })[1]?.AD)
  }
  const plain = attack({}, 0)
  // The contraption's 10 counts as a percentage, unlike the flat amounts of the forms.
  expect(attack({}, 14)).toBe(Math.round(plain * 1.1))
  expect(attack({ 1: { form: 1, star: 7 }, 2: { form: 2, star: 3 } }, 0)).toBeCloseTo(plain + 200)
})

test('a weapon strengthens all heroes of its lineup, and some of it counts in certain battles only', () => {
  table('SPACEWEAPONADD', ['level', 'add'], [40, '2#200'])
  table('SPACEWEAPONARTISAN', ['id', 'add_type', 'percentage', 'effect'], [32, 3, 1, 'AD'], [999, 1000, 1, 'wear'])
  Object.assign(Lang, { spaceweapon88: ['all', 'pve', 'pvp', 'union', 'jjc'] })
  const spaceweapon = { level: 40, addition: { 32: { value: 10 }, 999: { value: 5 } } }
  // The helper sets no AD, so the sums below show what the weapon brings.
  const attack = (mode: battle_mode): unknown => start_battle([hero(128)], mode, { spaceweapon })[1]?.AD
  // The 20 by which jjc exceeds fuben is the part that depends on the mode.
  expect([attack(jjc), attack(fuben)]).toEqual([230, 210])
})

test('the talent of joint gear strengthens those who fight beside it while it has a place', () => {
  table('HJTALENTSTAR', ['heji_id', 'star', 'add', 'battle_add'], [1, 9, '', '1#9#1'])
  const health = (slot: number): number => {
    const hj_arr = [{ id: 1, level: 1, star: 1, talent_star: 9, slot }]
    return Number(start_battle([hero(101)], fuben, { hj_arr })[1]?.HP)
  }
  // In slot 0 the gear is not in place and HP stays 900. In slot 1 it adds 9 percent, which makes
  // 981.
  expect([health(0), health(1)]).toEqual([900, 981])
})
