/*
 * Plays small battles on the real road and checks what the helpers beside the heroes do: when they
 * strike, how often, and whom their effects reach. Most cases lay a few table rows over the loaded
 * content, build a battle with field, play it with attacks, and then read the list of strikes, the
 * effects on a role or the orders in b.show. The tables are shared by the whole file, so rows have
 * to be laid before the battle that reads them is built.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { buff_name } from '#core/battle/buff_name'
import { parseEffects } from '#core/battle/effect'
import { role_type, skill_type } from '#core/battle/enums'
import type { SideInfo } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { loadContent, table } from '../../testing/content'
import { effectsOn, field, fight, type Member, role, team } from '../../testing/fight'
import { get_effect_num } from '../hit/record'
import { over, step } from '../road'
import { get_role, hero_arr } from '../roles/table'
import type { Battle } from '../state'
import { get_space_beast_skill } from './beast'
import { add_space_nl, get_skcloth } from './costume'

/**
 * All embodiments below get this one skill number, so that their strikes can be told from those of
 * the heroes.
 */
const ECHO = 910001
/** What embodiments wait for, by the id of one. */
const WAITS = { 1: '1|2|1', 2: '2|1|3', 3: '3|1|60', 4: '4|1|1', 5: '5|2|1' }

// The content is loaded first and the rows are laid over it. Object.entries gives the ids as
// strings, hence Number.
beforeAll(() => {
  loadContent()
  const rows = Object.entries(WAITS).map(([id, spec]) => [Number(id), ECHO, spec])
  table('HUASHENFZ', ['id', 'skill_id', 'skill_trigger'], ...rows)
})
afterAll(() => ApiTool.clear())

/**
 * HP of 1e7 against AD of 100 keeps both sides standing, so the number of rounds played depends on
 * the test and not on who falls.
 */
const lasting: Member = { HP: 1e7, AD: 100 }
/**
 * Gives the information to side 1 and leaves side 2 empty, which lets a test check that the enemy
 * gains nothing.
 */
const side = (info: SideInfo) => ({ zdinfo: { 1: info, 2: {} } })

/**
 * Its target makes the hero go for the enemy with 10 HP in the first round, although a lasting one
 * stands beside it.
 */
const HUNTER = {
  skill_id: 901,
  skill_level: 1,
  action_s: 'atk',
  target: 'min_f_hp',
  EffectParam: 'damage#0|0|0|100|0|0|0',
}

/** Plays on; how often each role began an attack, and what for. */
function attacks(
  b: Battle,
  round = Number.POSITIVE_INFINITY,
): { hero_id: number; skill_id: number; round: number; snum: number }[] {
  const seen = []
  // Stops as soon as the given round is reached, so that round itself is not played: attacks(b,
  // 15) covers rounds 1 to 14, and attacks(b, 2) the first round alone. Without a limit it plays
  // to the end of the battle.
  while (!over(b) && b.round_num < round) {
    step(b)
    // The attack is read right after the step that arrives at 'strike', while b.attack still
    // belongs to it.
    if (b.at === 'strike' && b.attack) {
      const { hero_id, skill, entry } = b.attack
      seen.push({ hero_id, skill_id: skill.skill_id, round: b.round_num, snum: entry.snum ?? 1 })
    }
  }
  return seen
}

test.each([
  ['strikes as often as it may', 138, 2],
  ['finds nobody to help', 104, 0],
])('a mayfly %s, and its hero is back for her own blow', (_case, mayfly_mid, strikes) => {
  const b = field([{ ...lasting, mayfly: { mayfly_mid, level: 61 } }], [lasting])
  const seen = attacks(b, 15)
  expect(seen.filter(({ hero_id }) => hero_id === 1005)).toHaveLength(strikes)
  // One blow in each of the rounds 1 to 14: lending her place to the mayfly costs the hero no
  // turn.
  expect(seen.filter(({ hero_id }) => hero_id === 1)).toHaveLength(14)
  // She is back in the field, and the mayfly has left no extra role in the table.
  expect([role(b, 1).inchang, hero_arr(b).length]).toEqual([1, 2])
})

test.each<[string, keyof typeof WAITS, Member, Member, number[]]>([
  ['the first enemy that falls', 1, { ...lasting, AD: 1e4, skill_list: [HUNTER] }, { HP: 10 }, [1]],
  ['the third round', 2, lasting, lasting, [3]],
  ['its own side below 60 % of its HP', 3, { ...lasting, HP: 1000 }, { ...lasting, AD: 300 }, [2]],
  [
    'an ultimate of its own side',
    4,
    { ...lasting, skill_list: [{ skill_id: 12801, skill_level: 1 }], mp: 1000 },
    lasting,
    [1],
  ],
  ['a critical hit on its own side', 5, lasting, { ...lasting, AD_CRT: 1e9 }, [1]],
])('an embodiment answers once a wave: %s', (_case, id, ours, theirs, rounds) => {
  // The second enemy outlives the first, so the fall of the first does not end the wave in which
  // the embodiment has to answer.
  const b = field([{ ...ours, huashen: { id, level: 1 } }], [theirs, lasting])
  const strikes = attacks(b, 6).filter(({ skill_id }) => skill_id === ECHO)
  // Five rounds are played, yet a single round is expected in each case. A second answer in the
  // same wave would make the list longer.
  expect(strikes.map(({ round }) => round)).toEqual(rounds)
})

test('a spirit calls its hero at most once a round and so often in a battle', () => {
  const spirit = { mid: 60013, ...lasting, AttactSpeed: 1, assist_level: 11, skill_list: [] }
  const b = field([lasting], [lasting], { record: { yao_data: { 1: [spirit] } } })
  const calls = attacks(b, 15).filter(({ hero_id }) => hero_id === 1007)
  // Without this check the next one would also pass on an empty list, as 0 equals 0.
  expect(calls.length).toBeGreaterThan(0)
  // A set drops repeated rounds. If two calls fell in one round, it would be smaller than the
  // list.
  expect(new Set(calls.map(({ round }) => round)).size).toBe(calls.length)
  expect(get_effect_num(b, { type: buff_name.szcount })).toBeLessThanOrEqual(2)
})

test('a guardian spends its charges at the end of a round, all at once, and nothing hurts it', () => {
  // The enemy's blow is aimed at more than the heroes' usual damage, so the guardian's HP of 100
  // at the end has a meaning.
  const b = field([lasting], [{ ...lasting, blow: 'sdamage#effect#5|50|0|0|0|0|0' }], {
    record: side({ guard: { id: 4, star: 1 } }),
  })
  const guard = get_role(b, 1, role_type.guard)
  if (!guard) throw new Error('no guardian')
  // Set by hand instead of earned in play. The part before the colon selects the kind of counter,
  // the whole key the holder's own count.
  guard.charges['guard:950004'] = 7
  expect(attacks(b, 2).filter(({ hero_id }) => hero_id === guard.hero_id)).toMatchObject([{ snum: 2 }])
  // The numbers fit a price of 3 for one use: 7 charges pay for floor(7 / 3) = 2 uses at once, and
  // 7 - 2 * 3 = 1 stays behind.
  expect([guard.charges['guard:950004'], guard.hp]).toEqual([1, 100])
})

test('a guardian is a dragon from the skill of its weapon on until its own is due again', () => {
  const grand = { ...lasting, skill_list: [{ skill_id: 12801, skill_level: 1 }], mp: 1000 }
  const guard = { id: 4, star: 1, huanhua_info: { huanhua_id: 1 } }
  const b = field([grand, grand, grand, grand], [lasting], { record: side({ guard }) })
  // Orders are gathered only where a list exists, since they are pushed with b.show?.push. Setting
  // it after field leaves out what was shown during the building.
  b.show = []
  attacks(b, 20)
  const shapes = b.show.flatMap((order) =>
    order.kind === 'figure' && order.op === 'look' && order.layer === 'change' ? order.key : [],
  )
  // Only the first two changes count here; over so many rounds the guardian may change again.
  expect(shapes.slice(0, 2)).toEqual(['dragon', ''])
})

test('what a guardian wears helps its whole side once a round', () => {
  table('BEAST_EQUIP_ADVANCE', ['guardian_equip_id', 'advance', 'buff'], [1, 2, 'shield#10'], [2, 1, '2#50'])
  // The third piece has an advance of 9, for which no row was laid above. It must add neither an
  // effect nor a banner.
  const worn = [
    { equip_id: 1, advance: 2 },
    { equip_id: 2, advance: 1 },
    { equip_id: 2, advance: 9 },
  ]
  const b = field([lasting, lasting], [lasting], { record: side({ guard: { id: 4, star: 1, equips: worn } }) })
  b.show = []
  attacks(b, 3)
  const banners = b.show.filter((order) => order.kind === 'banner' && order.banner.type === 'sswz')
  // The effects are sorted because the test does not care which of the two pieces helped first.
  // The enemy, -1, must have none.
  expect([banners.length, ...[1, 2, -1].map((id) => effectsOn(b, id).sort())]).toEqual([
    2,
    ['AD', 'shield'],
    ['AD', 'shield'],
    [],
  ])
})

test('a secret skill fills with the ultimates of its side, and strikes as strongly as its level and advance say', () => {
  const grand = { ...lasting, skill_list: [{ skill_id: 12801, skill_level: 1 }], mp: 1000 }
  // Secret 2 has a level and an advance, while secret 3 stands at level 0 and so must not appear
  // among the skills.
  const guard = { id: 4, star: 1, secret_level: { 2: 10, 3: 0 }, secret_advance: { 2: 1 } }
  const b = field([grand, grand, grand, grand], [lasting], { record: side({ guard }) })
  const skills = get_role(b, 1, role_type.guard)?.skills.map(({ skill_id, skill_level }) => [skill_id, skill_level])
  // Level 10 with an advance of 1 comes out as skill level 20, next to the guardian's own skill at
  // level 1.
  expect(skills).toEqual([
    [950_004, 1],
    [950_202, 20],
  ])
  b.show = []
  const seen = attacks(b, 3).filter(({ skill_id }) => skill_id === 950_202)
  // toMatchObject also compares the length of arrays, so this demands exactly one strike in the
  // two rounds played.
  expect(seen).toMatchObject([{ round: 1 }])
})

test('the talent of a guardian helps its side in battle', () => {
  const b = field([lasting], [lasting], { record: side({ guard: { id: 4, star: 1, battle_add: '2#4' } }) })
  attacks(b, 2)
  expect([effectsOn(b, 1), effectsOn(b, -1)]).toEqual([['AD'], []])
})

test('a grown costume enters before the first round; then both of its skills share their energy', () => {
  // The costume enters because its first skill is at level 61. The same hero with that skill at
  // level 1, further down, keeps it out of the field.
  const info = side({ space_skill: { '1005_1': 61, '1005_2': 1 } })
  const b = field([lasting], [lasting], { record: info })
  const costume = get_skcloth(b, 1)
  expect(costume).toMatchObject({ inchang: 1, charges: { 'skcloth:1': 0 } })
  add_space_nl(b, 1, 5)
  // The first 5 units of energy are enough to queue an attack with the second skill.
  expect(b.temp_atk).toMatchObject([{ type: 2, skill_info: { skill_id: 100502 } }])
  add_space_nl(b, 1, 5)
  // Another 5 queue nothing more, so one attack is still waiting.
  expect(b.temp_atk).toHaveLength(1)
  const young = field([lasting], [lasting], { record: side({ space_skill: { '1005_1': 1, '1005_2': 1 } }) })
  expect(get_skcloth(young, 1)?.inchang).toBe(0)
})

test.each([
  [4, 1],
  [8, 2],
])('of %i pieces of joint gear %i may strike in one round', (count, most) => {
  // Lays as many pieces as the case asks for, with ids from 1, since Array.from counts from 0.
  table('HJSTAR', ['heji_id', 'star', 'skill'], ...Array.from({ length: count }, (_, id) => [id + 1, 1, 1]))
  table(
    'HJAWAKE',
    ['heji_id', 'skill'],
    ...Array.from({ length: count }, (_, id) => [id + 1, 'AD#debuff#2|0|0|0|0|1|0']),
  )
  const hj_arr = Array.from({ length: count }, (_, id) => ({ id: id + 1, star: 1, awake_num: 0 }))
  const grand = { ...lasting, skill_list: [{ skill_id: 12801, skill_level: 1 }], mp: 1000 }
  const b = field([grand, grand, grand], [lasting], { record: side({ hj_arr }) })
  attacks(b, 2)
  // One round has been played, so the counter holds the strikes of that round: 4 pieces give 1 and
  // 8 give 2, not one for each piece.
  expect(get_effect_num(b, { type: buff_name.hjcount })).toBe(most)
})

test.each([
  ['the heroes of its story', [1, 1, '510|131|183'], [510, 131, 183]],
  ['whoever stands first, where it names a single one', [1, 1, '510'], [9056, 9056]],
])('a strike of joint gear shows %s', (_case, awakening, shown) => {
  table('HJSTAR', ['heji_id', 'star', 'skill'], [1, 1, 1])
  // The three values of the case fill the first three columns, and the effect comes last.
  table('HJAWAKE', ['heji_id', 'condition_type', 'condition_val', 'skill'], [...awakening, 'AD#debuff#2|0|0|0|0|1|0'])
  const grand = { ...lasting, skill_list: [{ skill_id: 12801, skill_level: 1 }], mp: 1000 }
  const b = field([grand, grand, grand], [lasting], { record: side({ hj_arr: [{ id: 1, star: 1, awake_num: 0 }] }) })
  b.show = []
  // Steps by hand because only the orders matter here, not the list of attacks.
  while (b.round_num < 2) step(b)
  const cutins = b.show.flatMap((order) => (order.kind === 'cutin' ? order.cutin : []))
  // With three names the cut-in shows exactly those, in their order. With a single one it shows
  // two units from the fighting side instead, and 510 does not appear.
  expect(cutins.find(({ view }) => view === 'FightHJ')?.units.map(({ mid }) => mid)).toEqual(shown)
})

test('an artifact silences a weaker one of its kind, and its stages weaken an enemy', () => {
  const artifact = (ds_level: number) => ({ artifact_info: { 1: { artifact_id: 1, level: 1, ds_level } } })
  const grand = { ...lasting, skill_list: [{ skill_id: 12801, skill_level: 1 }], mp: 1000 }
  // Runs the stages 2 against 1 and then 1 against 0, so the stronger side is always side 1. The
  // weaker artifact must leave no trigger behind in either run.
  for (const stage of [2, 1]) {
    const b = field([grand, grand], [lasting], { record: { zdinfo: { 1: artifact(stage), 2: artifact(stage - 1) } } })
    attacks(b, 2)
    expect(b.triggers.filter(({ EventSkill }) => EventSkill.skill_type === skill_type.sqi)).toEqual([])
    expect(effectsOn(b, -1)).toContain('AD')
  }
})

test('a beaten side is relieved by its assist team, also in a skipped battle', () => {
  const herodata = { '-1': { mid: 128, HP: 1e4, AD: 1, skill_list: [] } }
  const zdinfo = { 1: {}, 2: { tb_info: [{ assist_team_id: 1, level: 1, herodata }] } }
  // fight plays without the steps of attacks. The first enemy has 10 HP against AD of 1e4, so a
  // battle that goes past round 1 shows that the relief has come in.
  const b = fight([{ ...lasting, AD: 1e4 }], [{ HP: 10 }], { mode: battle_mode.jjc, record: { zdinfo } })
  expect([b.round_num > 1, b.fight_result]).toEqual([true, 1])
})

test('an assist team brings its embodiments, and the gems that answer the beginning of a wave', () => {
  table('EQUIPGEM', ['id', 'special_star', 'special_att'], [7, '1', 'AD#buff#1|10|0|0|0|99|0,wave#100|0#999'])
  const relief = { ...lasting, huashen: { id: 1, level: 1 }, equip_gem: [{ equip_gem: 7, quality: 1 }] }
  const info = { tb_info: [{ assist_team_id: 1, level: 1, herodata: team([relief], -1) }] }
  const b = field([{ ...lasting, AD: 1e4 }], [{ HP: 10 }], { record: { zdinfo: { 1: {}, 2: info } } })
  attacks(b, 3)
  // The relief is found by its negative id, as the test does not assume which number it receives.
  // The fallback 0 belongs to no enemy and makes the checks below fail.
  const { hero_id } = hero_arr(b).find(({ hero_id: id }) => id < 0) ?? { hero_id: 0 }
  expect(effectsOn(b, hero_id)).toContain('AD')
  // Exactly one trigger may be waiting, and it must belong to the hero who came in.
  expect(b.triggers).toMatchObject([{ EventPlayer: hero_id, EventSkill: { skill_type: skill_type.hs } }])
})

test('relief of both sides makes a fight between players longer only once', () => {
  const herodata = team([{ HP: 1e9, AD: 1000 }], 1)
  // Both frail heroes can be beaten at once, and the relief of each side has HP of 1e9, so the
  // battle runs to its limit of rounds.
  const info = { tb_info: [{ assist_team_id: 1, level: 1, herodata }] }
  const frail = { HP: 10, AD: 1e4 }
  const b = fight([frail], [frail], { mode: battle_mode.jjc, record: { zdinfo: { 1: info, 2: info } } })
  // The battle ends in round 20, five after the basic 15. If each side's relief lengthened it, it
  // would go on beyond 20.
  expect([b.round_basic, b.round_num]).toEqual([15, 20])
})

test('relief in the last round comes too late', () => {
  const info = { tb_info: [{ assist_team_id: 1, level: 1, herodata: team([lasting], -1) }] }
  const b = field([lasting], [lasting], { record: { zdinfo: { 1: {}, 2: info } } })
  // Puts the battle at the end of its last round directly, with side 1 ahead. Playing on from
  // there must bring neither an attack nor a new round.
  Object.assign(b, { round_num: 20, round_max: 20, fight_result: 1, at: 'gate' })
  expect([attacks(b), b.round_num]).toEqual([[], 20])
})

test('the bonds of a side’s beasts open with their levels, and a beast’s talent helps its side', () => {
  // The same bonus stands under three talents, so the result does not hang on which of these the
  // beast has.
  table('UNREALBEASTTALENTSTAR', ['talent', 'star', 'battle_add'], [3, 2, '2#5'], [5, 2, '2#5'], [6, 2, '2#5'])
  const hl_info = { 1: { level: 61, tstar: 2 }, 2: { level: 30, tstar: 1 } }
  const space_beast = { unreal_beast_id: 1, level: 61, talent_star: 2 }
  const info = side({ space_skill: { '1005_1': 61, '1005_2': 1 }, space_beast, hl_info })
  const b = field([lasting], [lasting], { record: info })
  expect(b.side[1].hlinfo).toMatchObject({ gailv: 35, shenwei: 100 })
  // The hero may carry other effects besides AD, hence arrayContaining; the enemy's list must be
  // empty.
  expect([effectsOn(b, 1), effectsOn(b, -1)]).toEqual([expect.arrayContaining(['AD']), []])
})

test('a beast that has gathered enough is seen and named as it acts', () => {
  const grand = { ...lasting, skill_list: [{ skill_id: 12801, skill_level: 1 }], mp: 1000 }
  const info = side({ space_skill: { '1005_1': 61, '1005_2': 1 }, space_beast: { unreal_beast_id: 1, level: 61 } })
  const b = field([grand, grand, grand, grand], [lasting], { record: info })
  b.show = []
  attacks(b, 12)
  // Keeps the two kinds of order that belong to the beast, in the order in which they were shown,
  // and drops the rest. The cut-in has to come before the banner.
  const told = b.show.flatMap((order) => {
    if (order.kind === 'cutin') return order.cutin.view === 'FightSKHBig' ? 'cutin' : []
    return order.kind === 'banner' && order.banner.skill_type === skill_type.skzh ? 'banner' : []
  })
  expect(told.slice(0, 2)).toEqual(['cutin', 'banner'])
})

/**
 * Shared by the two fruit tests. The spirit test further up has its own spirit, which hides this
 * one there.
 */
const SPIRIT_SKILL = { skill_id: 5901, skill_level: 1, affectcamp: -1, aoenum: 1, target: 'random', action_s: 'atk2' }
const spirit = { mid: 60013, ...lasting, skill_list: [{ ...SPIRIT_SKILL, EffectParam: 'damage#0|0|0|10|0|0|0' }] }

test('a fruit does at each tier what that says, and else what the first one says', () => {
  const weaken = 'AD#debuff#0#noattr|-1|0|0|0|9|0'
  // An @ parts the tiers within a column. The second tier reaches 3 enemies instead of 1 but has
  // no skill text of its own, so it must use the first tier's.
  table(
    'FRUIT',
    [
      'id',
      'skill_unlock_level',
      'trigger',
      'aoenum',
      'affectcamp',
      'skill',
      'advance_level',
      'advance_effect',
      'shenwei',
    ],
    [1, '1@20', 'action#100@', '1@3', -1, `${weaken}@`, '10@20', '1#10|5@6', '0@0'],
  )
  const weakened = (fruit_level: number, refining: number) => {
    const fruit_info = [{ fruit_id: 1, fruit_level, refining }]
    const record = { ...side({ fruit_info }), yao_data: { 1: [spirit] } }
    const b = field([{ ...lasting, mid: 102 }], [lasting, lasting, lasting], { record })
    attacks(b, 2)
    const lent = b.buffs.filter(({ skillInfo }) => skillInfo.skill_type === skill_type.fruitjl)
    // First how many of the three enemies carry an effect, then the values lent through the fruit.
    return [[-1, -2, -3].filter((id) => effectsOn(b, id).length).length, lent.map(({ value }) => value)]
  }
  // Level 1 opens the first tier and level 20 the second. The lent values are the numbers of
  // advance_effect times 1e5: 10|5 gives 1e6 and 5e5, and 6 gives 6e5.
  expect([weakened(1, 10), weakened(20, 20)]).toEqual([
    [1, [1e6, 5e5]],
    [3, [6e5]],
  ])
})

test('a fruit lets its spirit join the attacks of heroes, and spirits’ effects join its own skills', () => {
  table(
    'FRUIT',
    ['id', 'skill_unlock_level', 'trigger', 'skill'],
    [1, '1', 'hero_action#100', 'xtattack#effect#0|1|0|0|0|0|0'],
  )
  table('ELFSKILLEFFECT', ['id', 'effect'], [5901, 'damage#0|0|0|20|0|0|0$AD#debuff#0#noattr|-1|0|0|0|9|0'])
  const record = { ...side({ fruit_info: [{ fruit_id: 1, fruit_level: 1 }] }), yao_data: { 1: [spirit] } }
  const b = field([lasting, lasting], [lasting], { record })
  // The spirit has id 3, after the two heroes. Its skill carries the text of the laid row, with 20
  // in place of its own 10, so that row must exist before field builds the roles.
  expect(role(b, 3).skills[0]?.EffectParam).toBe('damage#0|0|0|20|0|0|0$AD#debuff#0#noattr|-1|0|0|0|9|0')
  // In the one round played this fits its own turn and one attack joined to each of the two
  // heroes: 1 + 2 = 3.
  expect(attacks(b, 2).filter(({ hero_id }) => hero_id === 3)).toHaveLength(3)
})

test('a beast’s skill grows with its level', () => {
  const skills = [61, 71].map((level) => get_space_beast_skill({ unreal_beast_id: 2, level }, 1))
  // The value starts at 78 and gains 1.4 for each level after the first: level 61 gives 78 + 84 =
  // 162, and level 71 gives 78 + 98 = 176.
  expect(skills.map((skill) => parseEffects(skill?.EffectParam ?? '', skill?.skill_level)[0]?.valuePre)).toEqual([
    78 + 60 * 1.4,
    78 + 70 * 1.4,
  ])
})
