/*
 * Checks how sent records become heroes, how power is counted for her own lineup and for
 * opponents, and how heroes are listed, searched and attended. Many tests begin with logged_in,
 * then change the live records in place, swap single tables and read the result. Since the records
 * are shared and mutable, an earlier power or a JSON snapshot has to be taken before the change it
 * is compared with. Nonzero powers are checked against another calculation or an earlier reading,
 * not against written figures.
 */
import { expect, test } from 'vitest'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import { get_team_info } from '#core/battle/power/side'
import { small_tables } from '#core/battle/power/testing'
import { Skill } from '#core/battle/Skill'
import { register_proxy, retrv } from '#core/facade/proxies'
import { GuanLianType } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { set_table } from '#core/tables/testing'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { grow } from './grow'
import { type HeroRecord, new_record, open_seals, type SentHero } from './record'

/**
 * The member picks whose data is loaded. Heroes and lineup 1 are both requested, as the team power
 * needs the two. The cast in of hides a missing hero: for a kind she lacks it gives no record,
 * whatever the type says.
 */
function logged_in(member = 'old1') {
  const page = play(member)
  cs_data({ t: OZ_NETS.CS_HERO_INFO })
  cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
  clock.step(1000)
  const heroes = retrv('HeroProxy')
  const of = (mid: number) => heroes.get_hero_by_mid(mid) as HeroRecord
  return { page, heroes, of }
}

test('a new hero joins once, untrained, and is counted', () => {
  const { page, heroes, of } = logged_in('m1')
  const data = { id: 900, mid: 678, star: 3, skill_info: { level: '{"67801":5}' } }
  heroes.add_new_hero(data)
  // The expected record is built without skill_info, so the sent skill level 5 must leave no
  // trace. equip_info is taken from the hero herself and is therefore not compared.
  expect(of(678)).toEqual({ ...new_record({ id: 900, mid: 678, star: 3 }), new: true, equip_info: of(678).equip_info })
  expect(heroes.get_heroes_by_type('all')[5]?.mid).toBe(678)
  // A level that was not sent shows whether the second call builds the record anew: it must stay
  // 9.
  of(678).level = 9
  heroes.add_new_hero(data)
  expect(of(678).level).toBe(9)
  // Two calls were made, yet the messages are those of one joining, so the repeated hero is not
  // counted again.
  expect(page.bodies('ACTY_JINDU').map(({ value }) => value)).toEqual([
    [0, 3],
    [0, 1],
  ])
  expect([page.bodies('SHITU_TASK').length, page.bodies('CHENGJIU_FINISH').length]).toEqual([1, 1])
})

test('bad records change nothing and throw nothing', () => {
  const { page, heroes } = logged_in()
  // Kept as text, because the records change in place and a kept reference would be compared with
  // itself.
  const before = JSON.stringify(heroes.heroes)
  // Level 122 is refused both for id 1 and for the new id 900.
  const beyond = [1, 900].map((id) => ({ id, mid: 134, level: 122 }))
  const unknown = [null, 7, {}, { id: 900 }, { mid: 101 }, { id: 900, mid: 31_337 }, ...beyond] as Partial<SentHero>[]
  // The pairs stand for an unknown hero, a level too high, a level of 0 and, through the defaults
  // of the empty pair, hero 1 with a level that is no number.
  for (const [id = 1, level = Number.NaN] of [[900, 5], [1, 122], [1, 0], []]) heroes.set_level({ id, level, exp: 9 })
  heroes.init_heroes({ data: unknown })
  for (const data of unknown) heroes.add_new_hero(data)
  expect([JSON.stringify(heroes.heroes), page.bodies('ACTY_JINDU')]).toEqual([before, []])
  expect(heroes.get_enemyPower({ query: [...unknown, { hero_info: {} }], gob: unknown })).toBe(0)

  // Side data with nulls and a keepsake of the wrong kind must still let a bare hero of kind 101
  // count.
  const team_info = heroes.get_enemy_team_info({ dress: null, shengyu: null, keepsake: 3, fruit_info: [null, {}] })
  expect(heroes.get_enemyPower({ query: [{ hero_info: { did: 101 } }], team_info })).toBeGreaterThan(0)

  const odd = {
    quality: 99,
    star: 99,
    talent_star: 99,
    shine_star: 'x',
    equip: null,
    csjx: 5,
    battle_image: 7,
  }
  // Both ids come as text here. JSON.parse returns an untyped value, which lets fields of the
  // wrong kind past the type check. The power must still be positive and the attributes finite
  // numbers.
  const hero = new_record(JSON.parse(JSON.stringify({ id: '900', mid: '128', ...odd, skill_info: { level: 'null' } })))
  expect(cal_fight_power(hero)).toBeGreaterThan(0)
  expect(Object.values(cal_hero_prop(hero as HeroRecord) ?? {}).every(Number.isFinite)).toBe(true)
})

test('seals open with quality and keep their progress; a beast soul of level 0 keeps its own', () => {
  logged_in()
  // The text '4|20' is level 4 with progress 20, and '0|5|1' is level 0, progress 5, awakening 1.
  // In '|5|1' the level is empty, not 0, and the whole entry starts from zeros.
  const sent = { id: 1, mid: 128, quality: 1, battle_soul: { 1: '4|20' }, soul_beast: { 1: '0|5|1', 2: '|5|1' } }
  const hero = new_record(sent) as HeroRecord
  expect(hero.hshi).toMatchObject({ 1: { level: 0, jindu: 5, juexing: 1 }, 2: { level: 0, jindu: 0, juexing: 0 } })
  Object.assign(hero.fy_skill[1] ?? {}, { level: 5 })
  hero.quality = 3
  open_seals(hero)
  // Seal 1 keeps its level 5 and progress 20, seal 2 opens at level 1, and seal 3 is there but
  // still at 0.
  expect(hero.fy_skill).toMatchObject({ 1: { level: 5, jindu: 20, juexing: 0 }, 2: { level: 1 }, 3: { level: 0 } })
})

// The cases lie close to the borders of tiers: advance 3 is tier 1 +2 and the next one starts tier
// 2 at +0; 38 is tier 5 +12, and three more make tier 6 +2.
test.each([
  [0, 0, 0],
  [3, 1, 2],
  [4, 2, 0],
  [38, 5, 12],
  [41, 6, 2],
])('%i advances of a skill are tier %i +%i', (skill_advance, level, jie) => {
  expect(new Skill({ skill_id: 1, Slot: 1, skill_advance }).qinfo).toEqual({ level, jie })
})

test('the mark of a new skin is set once, and is not that of a longer id', async () => {
  const { heroes } = logged_in()
  // Each answer tells whether the mark was there before the step: the first add gives false, the
  // second true, and the delete still true. Asking for 12 in between must not find the mark of
  // 128.
  const steps = [[128, 'add'], [12], [128, 'add'], [128, 'delete'], [128]] as const
  const answers = []
  // Awaited one by one, since each answer depends on what the step before it left behind.
  for (const [id, mode] of steps) answers.push(await heroes.check_zban_tishi(id, mode))
  expect(answers).toEqual([false, false, true, true, false])
})

test('an unsealed skin whose steps the server leaves out adds what the first steps do', () => {
  const { of } = logged_in()
  // Only step 1 has a refining row, worth 500 AD. An empty map must therefore equal step 1 and
  // beat step 2, which finds no such row.
  set_table('SKINREFINE', [{ quality: 1, Talent: 4, AD: 500 }])
  const power = (steps: Record<number, number>) => {
    const hero = of(128)
    Object.assign(hero, { battle_image: '128001', skin_level: steps, skin_advance: steps, skin_refine: steps })
    return cal_fight_power(hero, { team_info: get_team_info() })
  }
  expect(power({})).toBe(power({ 128001: 1 }))
  expect(power({})).toBeGreaterThan(power({ 128001: 2 }))
})

/**
 * These are laid on the same hero in turn and stay there, so each must raise the power on top of
 * all before it. A new entry has to be higher than what the hero holds by then.
 */
const LINES: Partial<HeroRecord>[] = [
  ...[{ level: 61 }, { quality: 13 }, { star: 7 }, { talent_star: 2 }, { shine_star: 5 }, { sw_level: 1 }],
  ...[{ practice: { 1: 5 } }, { practice_refining: 1 }, { battle_image: '|1' }, { skin_level: { 1: 2 } }],
  ...[
    { nine_word: [1, 0, 0, 0, 0, 0, 0, 0, 0] },
    { jiuzi_advance: 1 },
    { csjx: { 1: { form: 1, status: 1, star: 2 } } },
  ],
  ...[
    { resonance_field: { 1: 101 } },
    { resonance_level: 3 },
    { fy_skill: { 1: { level: 40, jindu: 0, juexing: 0 } } },
  ],
]

/** A hero as the server describes it to somebody who fights it. */
function as_entry(hero: HeroRecord): object {
  // The fields taken out here are sent under another name or in another shape, such as mid as did.
  // csjx is left out of the entry, because the fight carries it apart, by kind of hero.
  const { mid, level, quality, star, practice, skills, fy_skill, hshi, resonance_field, csjx, ...others } = hero
  // Slots hold kinds, not ids. Values that belong to no hero, such as 0 or -1, drop out, and each
  // partner is described in the same way as her leader.
  const partners = Object.values(resonance_field).flatMap((kind) => retrv('HeroProxy').get_hero_by_mid(kind) ?? [])
  return {
    ...others,
    hero_info: { did: mid, level, quality, star },
    practice: JSON.stringify(practice),
    skill: Object.values(skills),
    battle_soul: fy_skill,
    soul_beast: hshi,
    resonance_data: partners.map(as_entry),
  }
}

test('each line raises the power, and an opponent sees the same, whatever she has herself', () => {
  const { heroes, of } = logged_in()
  small_tables()
  // Starts below the quality 13 and star 7 of the lines, so that these two are a rise.
  Object.assign(of(128), { quality: 11, star: 6 })
  for (const line of LINES) {
    const before = heroes.teamzl
    const { oldzl, newzl } = grow(of(128), () => Object.assign(of(128), line))
    // The line is part of both sides only so that a failure shows which one it was. The stored
    // power in sczl must already be the new one when grow returns.
    expect([line, heroes.teamzl > before, newzl > oldzl, heroes.sczl[128]]).toEqual([line, true, true, newzl])
  }
  open_seals(of(128))
  heroes.heirloom[1] = { hl_id: 1, level: 3 }
  const power = heroes.teamzl
  const page = cal_hero_prop(of(128))
  const { add_mid, ...side } = get_team_info()
  const query = heroes.get_team().map((id) => as_entry(heroes.heroes[id] as HeroRecord))
  // The passage through JSON cuts every tie to her live records, as it would be with data from the
  // server.
  const combat = JSON.parse(JSON.stringify({ ...side, query, csjx: { 128: of(128).csjx } }))
  // Her own heirlooms change after the fight was written down. A calculation that read her state
  // instead of team_info would now differ from the power noted before.
  heroes.heirloom[2] = { hl_id: 2, level: 9 }
  const team_info = heroes.get_enemy_team_info(combat)
  expect(heroes.get_enemyPower({ query: combat.query, team_info })).toBe(power)
  expect(heroes.get_enemy_hero(combat.query, team_info).map((hero) => cal_hero_prop(hero, { team_info }))[0]).toEqual(
    page,
  )
})

// The parts are split at '#': star, two skills and shengM. A skill that is absent or 0 becomes
// 800, so '4#7#0#2' gives 7 and 800, with shengM 2.
test.each([
  ['4', { star: 4, skill1: 800, skill2: 800 }],
  ['4#7#0#2', { star: 4, skill1: 7, skill2: 800, shengM: 2 }],
])('an opponent of given attributes, awakened "%s"', (hero_awake_star, form) => {
  const { heroes } = logged_in()
  set_table('CSJX_SKILL', [{ hero_id: 128, type: 1, talent: 5 }])
  const hero_info = { did: '128', level: 5, add: '1#1000', hero_awake_star, keepsake_star: 3 }
  // The null and the unknown gem 31337 fall out; of 40101 with the text level '2' there remains
  // level 2, type 1.
  const equip_gem = [null, { equip_gem: 31_337 }, { equip_gem: 40101, level: '2' }]
  const entry = {
    hero_info,
    practice: '{',
    battle_soul: { 1: 3 },
    equip_gem,
    skill: [{ skill_id: 12_801 }, { skill_id: 12_811 }],
  }
  const [hero] = heroes.get_enemy_hero([entry])
  expect(hero).toMatchObject({
    zdsxing: { HP: 1000 },
    csjx: { 1: form },
    keepsake: { star: 3 },
    equip_gem: [{ level: 2, type: 1 }],
  })
  // Broken practice text gives an empty map, a bare 3 is read as a level, and of the two skills
  // only 12801 is kept.
  expect([hero?.practice, hero?.fy_skill, Object.keys(hero?.skills ?? {})]).toEqual([
    {},
    { 1: { level: 3 } },
    ['12801'],
  ])
})

test("another lineup's power is not told as the main one's", () => {
  const { heroes, of } = logged_in()
  const main = heroes.teamzl
  // Lineup 11 holds a single hero, so its power is below the main one's. Asked for by number or by
  // its heroes, it must not overwrite last_zl.
  heroes.set_team([of(128).id], 11)
  for (const other of [{ team_id: 11 }, { team: [of(128).id] }])
    expect([heroes.get_fightPower(other) < main, heroes.last_zl]).toEqual([true, main])
})

test("a figure that is shown is not reported as the lineup's, and the best power outlives the page", () => {
  const { page, heroes, of } = logged_in()
  cs_data({ t: OZ_NETS.CS_LINGYAO_INFO })
  clock.step(1000)
  of(128).level++
  // The page is shown the power of this one hero, while the report to the server must carry that
  // of the whole lineup.
  heroes.addzl({ who: of(128) })
  clock.step(4000)
  expect(page.bodies('SHOW_TOP_UI')).toMatchObject([{ zl: cal_fight_power(of(128)), mid: 128 }])
  expect(page.sent(OZ_NETS.CS_ZL_CHANGE).map(({ combat }) => Number(combat))).toEqual([heroes.teamzl])
  // Cleared here, the best power can only come back through the hero data that is requested next.
  heroes.max_zl = 0
  cs_data({ t: OZ_NETS.CS_HERO_INFO, skip: true })
  clock.step(1000)
  expect(heroes.max_zl).toBe(heroes.team_zl)
})

test('lists sort and search', () => {
  // There is no login here, so the five heroes given below are the whole roster.
  play()
  const heroes = retrv('HeroProxy')
  const kind = (id: number, Talent: number, HeroType: string, hero_name: string) => ({
    id,
    Talent,
    HeroType,
    hero_name,
    enmity_priority: id,
    HP: '100|100',
  })
  set_table('HERO', [
    kind(1, 1, 'AGILITY', '甲'),
    kind(2, 1, 'STRENGTH', '乙'),
    kind(3, 5, 'AGILITY', '甲丙'),
    kind(4, 3, 'AGILITY', '丁'),
    kind(5, 2, 'STRENGTH', '戊'),
  ])
  set_table('HEROHOUGONG', [{ id: 4, wenhua: 11 }])
  heroes.init_heroes({ data: [50, 40, 1, 30, 20].map((level, place) => ({ id: place + 1, mid: place + 1, level })) })
  heroes.set_team([1, 2])
  const change = (id: number, fields: Partial<HeroRecord>) => Object.assign(heroes.heroes[id] ?? {}, fields)
  change(1, { new: true })
  change(5, { new: true })
  change(3, { resonance_mid: 1 })
  const found = (...args: Parameters<typeof heroes.get_heroes_by_search>) =>
    heroes
      .get_heroes_by_search(...args)
      .map(({ mid }) => mid)
      .join('')
  // Modes 1 to 3 put the lineup of 2 and 1 first. Mode 12 goes by level alone: 50, 40, 30, 20, 1
  // gives '12453', and once hero 3 is at level 99 she passes the lineup as well.
  expect([1, 2, 3, 12].map((mode) => found(null, null, mode))).toEqual(['21534', '21543', '21345', '12453'])
  expect(heroes.get_heroes_by_type('all', 12).map(({ mid }) => mid)).toEqual([2, 1, 5, 3, 4])
  // The filters find the two of STRENGTH, then the one with wenhua 11, then those of AGILITY whose
  // name contains the text.
  expect([found([2, 1]), found([], [11]), found([1], [], 1, '甲')]).toEqual(['25', '4', '13'])
  change(3, { level: 99 })
  expect(found(null, null, 12)).toBe('31245')
})

test('who may attend a hero, and how many', () => {
  const { heroes, of } = logged_in()
  set_table('HEROHOUGONG', [
    { id: 128, wenhua: 11 },
    { id: 101, wenhua: 1 },
  ])
  set_table('HERO_RELA_NUM', [{ level: 1, num: 3 }])
  const candidates = [{ mid: 101 }, { mid: 101 }]
  register_proxy(
    'PalaceProxy',
    Object.assign(Object.create(null), {
      gl_xtong: [1],
      any_xtong: [50, 7],
      pre_pq_team: () => true,
      get_pq_arr_by_type: () => candidates,
    }),
  )
  const hero = Object.assign(of(128), { wenhua_add: [3] })
  // Hero 128 has her own 11, the common 7 and the added 3. The 1 of hero 101 is listed in
  // gl_xtong, and 50 appears in its place.
  expect([heroes.get_hero_whgl(hero.id), heroes.get_hero_whgl(of(101).id)]).toEqual([
    [11, 7, 3],
    [50, 7],
  ])
  // Three places and two candidates: with nobody there 2 can come, with two there 1 place is left,
  // and with four the result stays at 0 instead of falling to -1.
  const free = (attended: number) => {
    hero.hz_equip = { [GuanLianType.xuemai]: Array<string>(attended).fill('1_2') }
    return heroes.check_pqarr_by_hid(hero.id)?.[GuanLianType.xuemai]
  }
  expect([0, 2, 4].map(free)).toEqual([2, 1, 0])
  expect(heroes.check_pqarr_by_hid(hero.id, GuanLianType.xuanbin)).toBeUndefined()
})

test('she has the blood lines of her heroes', () => {
  const { heroes } = logged_in('m1')
  // The filter keeps the lines she lacks, so of the eight only 7 may be left.
  expect([1, 2, 3, 4, 5, 6, 7, 8].filter((line) => !heroes.check_scxt_has(line))).toEqual([7])
})
