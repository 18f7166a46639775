/*
 * Checks whole attacks from the outside: a small field is set up, role 1 strikes through castNow,
 * and HP, mana, buffs or queued attacks are read afterwards. Effects are written as strings and
 * appended to a plain blow of 100, so a result can be worked out by hand from 1000 HP. Role 1 is
 * the attacker, and negative ids are its enemies.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { att_type } from '#core/battle/enums'
import type { SkillRecord } from '#core/battle/record'
import { effectsOn, field, fight, type Member, role } from '../../testing/fight'
import { source } from '../hooks'
import { attributeOf } from '../roles/attributes'
import type { Battle } from '../state'
import { castNow } from './begin'

/** Takes 100 HP, whatever the armour. */
const BLOW = 'damage#0|100|0|0|0|0|0'
const strikeAt = (b: Battle, ...target: number[]): boolean =>
  castNow(b, role(b, 1), { hero_id: 1, atttype: att_type.atk, target })

const hp = (b: Battle, id: number): number => b.ix.roles.get(id)?.hp ?? 0
const foes = (b: Battle): number[] => [hp(b, -1), hp(b, -2)]
const ownHp = (b: Battle): number => hp(b, 1)
/** The attack itself gives 250, a kill 200. */
const mana = (b: Battle): number[] => [role(b, 1).mp, b.ix.roles.get(-1)?.mp ?? 0]
const follows = (b: Battle): number => b.temp_atk.length
const marks = (b: Battle): string[] => effectsOn(b, 1)

const frail: Member = { HP: 40 }
const shielded: Member = { given: 'shield#buff#1|500|0|0|0|9|0' }

// The attacker starts with 500 HP, so healing and sacrifice both show. Half of the 100 dealt gives
// 550 for hit_cure, while kill_cure adds a tenth of 1000 HP and needs a kill. A sacrifice of 90
// percent would take 900 and stops at 1 HP instead. Stealing 100 mana from a target with 60 brings
// 60, hence 250 + 60 = 310.
test.each<[string, Member, (b: Battle) => unknown, unknown]>([
  ['bonus_hurt#0|5|0|50', {}, foes, [845, 1000]],
  ['manyhurt#2|0|0|30', {}, foes, [900, 970]],
  ['manyhurt#2|0|0|30', frail, foes, [0, 970]],
  ['manyatk#0|2|0|0', {}, foes, [700, 1000]],
  ['yichu#2|5|0|50', frail, foes, [0, 965]],
  ['yichu#2|5|0|50', {}, foes, [900, 1000]],
  ['ignoreshield#0|0|0|0', shielded, foes, [900, 1000]],
  ['shieldbreak#0|0|0|0', shielded, (b) => [hp(b, -1), effectsOn(b, -1)], [1000, []]],
  ['bebaoji#state#0#first|100|0|0|0|0|0$baojijy#1|0|0|0', {}, marks, ['jianyi']],
  ['hit_cure#1|0|0|50', {}, ownHp, 550],
  ['kill_cure#1|0|0|10', frail, ownHp, 600],
  ['kill_cure#1|0|0|10', {}, ownHp, 500],
  ['sacrify#1|0|0|10', {}, ownHp, 400],
  ['sacrify#1|0|0|90', {}, ownHp, 1],
  ['mplose#0|0|0|10', { mp: 300 }, mana, [250, 200]],
  ['mplose#0|0|0|10', { mp: 300, given: 'mianmploss#state#1|200|0|0|0|9|0' }, mana, [250, 500]],
  ['stealmp#0|100|0|0', { mp: 60 }, mana, [310, 0]],
  ['kill_MP#1|100|0|0', frail, mana, [550, 0]],
  ['killAdd#1|0|0|20', frail, (b) => attributeOf(b, role(b, 1), 'AD'), 120],
  ['killrepeat#1|0|0|0', frail, follows, 1],
  ['killrepeat#1|0|0|0', {}, follows, 0],
  ['atkagain#1|0|0|0', {}, follows, 1],
  ['hurtjy#1|0|0|0', {}, marks, ['jianyi']],
  ['baojijy#1|0|0|0', {}, marks, []],
  ['baojijy#1|0|0|0', { given: 'bebaoji#state#1|100|0|0|0|9|0' }, marks, ['jianyi']],
  ['freshpassive#0|0|0|0', shielded, (b) => b.buffs[0]?.tempValue, 500],
])('a blow with %s against %j', (entry, target, read, expected) => {
  // The second enemy is not aimed at; it shows what spreads beyond the target.
  const b = field([{ hp_prc: 50, blow: `${BLOW}$${entry}|0|0|0` }], [target, {}])
  strikeAt(b, -1)
  expect(read(b)).toEqual(expected)
})

test('a talent for ultimates raises these alone', () => {
  const known = (action_s: string) => [{ skill_id: 901, skill_level: 1, action_s, EffectParam: BLOW }]
  const dealt = (action_s: string): number => {
    const b = field([{ mp: 1000, big_atkxs: 50, skill_list: known(action_s) }], [{}])
    strikeAt(b, -1)
    return 1000 - hp(b, -1)
  }
  // For the ultimate, big_atkxs 50 adds 0.5 to the multiplier, so 100 becomes 150.
  expect([dealt('atk'), dealt('ult')]).toEqual([100, 150])
})

test('what a skill does for its user is not lost when the first of its targets dodges', () => {
  const outcomes = [1, 2, 3, 4, 5, 6].map((seed) => {
    const b = field([{ blow: `${BLOW}$AD#buff#1#ceng9|5|0|0|0|2|0` }], [{ Dodge: 60 }, {}], { seed })
    strikeAt(b, -1, -2)
    // With ceng9 the buff could stack, so 105 also proves that it acts once when both targets are
    // hit, where twice would give 110.
    expect(attributeOf(b, role(b, 1), 'AD')).toBe(105)
    return hp(b, -1)
  })
  // At least one seed must make the first target dodge, or the loop would not have tried the case
  // at all.
  expect(outcomes).toContain(1000)
})

test('a carried effect meets whom its holder hits', () => {
  const b = field([{ given: 'hiteff#vertigo#control#0|0|0|0|0|2|0' }], [{}, {}])
  strikeAt(b, -1)
  expect([1, -1, -2].map((id) => effectsOn(b, id))).toEqual([['hiteff'], ['vertigo'], []])
})

test('attack grows with every enemy that falls', () => {
  const b = field([{ blow: `${BLOW}$queyue#state#1|0|0|10|0|999|0` }], [frail, frail, {}])
  strikeAt(b, -1, -2)
  // Two deaths at 10 percent each raise 100 to 120.
  expect(attributeOf(b, role(b, 1), 'AD')).toBe(120)
})

// Regeneration of 10 percent adds 100 in each of two rounds, from 500 to 700. In the last row the
// attacker's own Poison buff of 30 strengthens the poison of 5 on the enemy: two rounds of 35
// leave 930.
test.each<[string, (b: Battle) => unknown, unknown]>([
  ['huifu#state#1|0|0|10', ownHp, 700],
  ['xiaoyao#state#1#attadd:(3#10)|0|0|0', (b) => attributeOf(b, role(b, 1), 'AD_Armor'), 120],
  ['Poison#buff#1|30|0|0', ownHp, 500],
  ['Poison#buff#1|30|0|0|0|9|0$Poison#debuff#2|5|0|0', (b) => hp(b, -1), 930],
])('after two rounds with %s', (entry, read, expected) => {
  const b = fight([{ AD: 0, hp_prc: 50, given: `${entry}|0|9|0` }], [{ AD: 0 }], { until: 3 })
  expect(read(b)).toEqual(expected)
})

test('a seal gives mana after about every fifth attack', () => {
  // Zero mana for an attack leaves the seal as the source of what is counted. It has to be 0 and
  // not absent, since attack_end falls back to the default for a missing value. The large HP keeps
  // the target standing for 100 attacks.
  const b = field([{ battle_soul: { 6: 11 }, mpget_info: { atk: 0 } }], [{ HP: 1e6 }])
  for (let turn = 0; turn < 100; turn++) strikeAt(b, -1)
  const times = role(b, 1).mp / 30
  expect(Number.isInteger(times) && times > 10 && times < 30).toBe(true)
})

const hear = (b: Battle, what: unknown): void => {
  // Flattening turns a missing list and a new entry into one flat list, in the order of the calls.
  b.own.heard = [b.own.heard ?? [], what].flat()
}
const mode = battle_mode.test
source({ 'boss.summon': [10, (b, _boss, { now, tar }) => hear(b, `${now}-${tar}`)] }, [mode])
source({ 'boss.split': [10, (b, _boss, count) => hear(b, count)] }, [mode])

// Blows of 450 leave 550, then 100, then nothing. With 45 percent lost two fifths are gone, heard
// as 0-2; with 90 percent four are, heard as 2-4. The third blow kills, which is when the split
// may be heard.
test.each([
  ['calls helpers once for each fifth of its HP', 'tsxk#state#1|0|0|50', ['0-2', '2-4']],
  ['splits when it falls last', 'fenlie#state#1|1|0|0', [1]],
  ['does not split while its helpers stand', 'tsxk#state#1|0|0|50|0|999|0$fenlie#state#1|1|0|0', ['0-2', '2-4']],
])('a boss %s', (_what, given, heard) => {
  const b = field([{ blow: 'damage#0|450|0|0|0|0|0' }], [{ given: `${given}|0|999|0` }], { mode })
  for (let turn = 0; turn < 3; turn++) strikeAt(b, -1)
  expect(b.own.heard).toEqual(heard)
})

const skill = (skill_id: number, EffectParam: string, action_s = 'atk'): SkillRecord => ({
  skill_id,
  skill_level: 1,
  action_s,
  EffectParam,
})

test('Big18401 strikes everybody at the seventh layer, and gathers them anew', () => {
  const skill_list = [skill(18401, 'bdqx#state#1#ceng7|1|0|0|0|999|0')]
  const b = field([{ skill_list }], [{}, {}])
  // The second enemy is never aimed at, so its HP falls just through the extra strike. Index 6 is
  // the seventh attack and index 13 the fourteenth; if the layers were not reset, index 12 would
  // already be lower.
  const left = Array.from({ length: 14 }, () => strikeAt(b, -1) && hp(b, -2))
  expect([left[5], left[6], left[12], left[13]]).toEqual([1000, 900, 900, 800])
})

test('Big17801 passes on a part of its damage for each debuff, up to a limit, also as a skill that builds on it', () => {
  const given_skill = skill(501, `${BLOW}$twicedmg#effect#0#maxValue30|0|0|20|0|0|0`)
  // The skill has id 501 and finds the special steps through base_skill.
  const skill_list = [{ ...given_skill, base_skill: 17801 }]
  const given = 'AD#debuff#1|1|0|0|0|9|0$Dodge#debuff#1|0|0|0|0|9|0'
  const b = field([{ skill_list }], [{ given }, {}])
  strikeAt(b, -1)
  // Two debuffs at 20 percent make 40, which maxValue30 cuts to 30, so the other enemy loses 30 of
  // the 100 dealt.
  expect(foes(b)).toEqual([900, 970])
})

test('Big8401 leaves the effects of the second skill once', () => {
  const skill_list = [skill(8401, BLOW), skill(8402, 'AD#debuff#0#cun9|-5|0|0|0|3|0', 'atk2')]
  const b = field([{ skill_list }], [{}])
  for (let turn = 0; turn < 2; turn++) strikeAt(b, -1)
  // The entry has cun9, yet a second hit adds no copy: the target is already marked, and 8401 is
  // below the id from which further kinds are added.
  expect(effectsOn(b, -1)).toEqual(['AD'])
})
