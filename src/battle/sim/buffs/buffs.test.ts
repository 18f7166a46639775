/*
 * Checks the life of buffs: how they are made from effect strings, merged, refused, aged,
 * dispelled and ended. Most cases build a field of one against one, hand effects to the enemy with
 * give, and then read its buffs, HP or attributes. Effects are given directly, without an attack,
 * so no blow or dodge blurs the numbers. Time passes when a case calls timeCheckBuff, or when
 * fight plays whole rounds.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { cleanType, role_type, skill_type } from '#core/battle/enums'
import { generator } from '#core/chance'
import { ApiTool } from '#core/tables/ApiTool'
import { loadContent } from '../../testing/content'
import { effectsOn, field, fight, role } from '../../testing/fight'
import { criticalChance, criticalFactor } from '../attack/formulas'
import { cal_damage } from '../hit/damage'
import { newHit } from '../hit/record'
import { attributes } from '../roles/attributes'
import { enter, init_hero } from '../roles/build'
import type { Battle, Buff } from '../state'
import { timeCheckBuff } from './age'
import { creatFactorys } from './factory'
import { checkClean, cleanBuff, isDebuff } from './live'

const skill = { hero_id: 1, skill_id: 5, skill_level: 1, skill_type: skill_type.gem }
/**
 * Hero 1 is the giver and -1 the receiver unless told otherwise. The result holds the buffs that
 * were made, so an empty list means that the effect was refused or did not apply.
 */
const give = (b: Battle, effects: string, to = -1, more = {}): Buff[] =>
  creatFactorys(b, { ...skill, ...more }, to, effects)

test('attributes are as before when all buffs are gone, in whatever order', () => {
  const b = field([{}], [{ mid: 101 }])
  const before = attributes(b, role(b, -1))
  const next = generator(7)
  // These kinds would betray a running total: -100 percent cannot be divided out again, and small
  // amounts added to 1e18 are rounded away.
  const kinds = ['AD#buff#0|7|0|30|0', 'AD#debuff#0#noattr|0|0|-100|0', 'HP#buff#0|1e18|0|20|0', 'baoji#buff#0|5|0|0|0']
  for (let turn = 0; turn < 200; turn++) {
    const kind = kinds[Math.floor(next() * kinds.length)]
    // A new skill_id each turn keeps the buffs from merging with earlier ones.
    give(b, `${kind}|5|0`, -1, { skill_id: turn })
    const gone = b.buffs[Math.floor(next() * b.buffs.length)]
    if (gone && next() < 0.5) checkClean(b, gone, cleanType.use)
  }
  // Makes sure that buffs are still standing, or the comparison at the end would prove little.
  expect(attributes(b, role(b, -1))).not.toEqual(before)
  // The loop runs over a copy, so that removals cannot make it skip a buff.
  for (const buff of b.buffs.slice()) checkClean(b, buff, cleanType.use)
  expect(attributes(b, role(b, -1))).toEqual(before)
})

test.each([
  ['all her life', 'sdamage#effect#0', 1e18, 16],
  ['the life that she has left', 'sdamage#effect#0#byhp', 1e18, 16],
  ['that of one who can fall', 'sdamage#effect#0', 1e11, 4e9],
])(
  'a share of %s costs a boss whom nobody can fell no more than her attacker’s strength allows',
  (_, sdamage, HP, lost) => {
    const b = field([{ AD: 1000 }], [{ HP, roletype: role_type.boss }], { mode: battle_mode.jgsl })
    const before = b.boss_damage
    give(b, `${sdamage}|0|0|4|0|0|0`)
    // Four percent of 1e11 is 4e9 and is taken in full. Four percent of 1e18 would be 4e16, and
    // there the limit leaves 16.
    expect(b.boss_damage - before).toBe(lost)
  },
)

test.each([1101, 1201])('that holds for boss %i of the secret realm as well', (id) => {
  loadContent(['GHSECRETSTAGE'])
  const { HP = 0 } = ApiTool.getAPINode('GHSECRETSTAGE', { id }) ?? {}
  // HP comes from the stage table, while the attacker keeps the AD of 1000 used above, so the same
  // 16 is expected.
  const enemy = { HP, roletype: role_type.boss }
  const b = field([{ AD: 1000 }], [enemy], { mode: battle_mode.ghsecret, record: { stage_data: { stage_id: id } } })
  give(b, 'sdamage#effect#0|0|0|4|0|0|0')
  expect(b.boss_damage).toBe(16)
})

test('a stun of two rounds costs two actions', () => {
  const stunned = { AttactSpeed: 1, AD: 0 }
  const attacks = (given?: string): number => fight([{ AD: 0, ...(given && { given }) }], [stunned]).atk_id
  // Two fights that differ in the stun alone are compared by their number of attacks.
  expect(attacks() - attacks('vertigo#control#2#noattr|0|0|0|0|2|0')).toBe(2)
})

test('a dispel spares what cannot be dispelled', () => {
  const b = field([{}], [{}])
  give(b, 'AD#debuff#0#noclean:1&noattr|1|0|0|0|9|0$AD_Armor#debuff#0#noattr|1|0|0|0|9|0')
  // AD comes first in the list but carries noclean, so the single dispel has to pass over it and
  // take AD_Armor.
  expect(cleanBuff(b, -1, isDebuff, { number: 1, type: cleanType.clean })).toBe(1)
  expect(effectsOn(b, -1)).toEqual(['AD'])
})

test('layers grow to their limit, and a repeated buff begins anew', () => {
  const b = field([{}], [{}])
  for (let turn = 0; turn < 5; turn++) give(b, 'AD#buff#0#ceng3|10|0|0|0|2|0')
  // Five uses of 10 would make 50; the limit of three layers holds it at 30.
  expect(b.buffs).toMatchObject([{ ceng: 3, value: 30 }])
  timeCheckBuff(b, true)
  give(b, 'AD#buff#0#ceng3|10|0|0|0|2|0')
  // The tick had lowered nowCD from 2 to 1. The sixth use sets it back to 2 and leaves the layers
  // at their limit.
  expect(b.buffs).toMatchObject([{ ceng: 3, nowCD: 2 }])
})

// The last column is the number of buffs that remain apart. Entries of one skill merge when they
// are alike, but differing conditions, amounts or target codes keep them separate.
test.each([
  ['under two conditions', 'AD#buff#0#tar:boss|0|0|30|0|9|0', 'AD#buff#0#tar:noboss|0|0|10|0|9|0', 2],
  ['flat and in percent', 'AD#buff#0|100|0|0|0|9|0', 'AD#buff#0|0|0|50|0|9|0', 2],
  ['for all, and more for itself', 'AD#buff#3|0|0|30|0|9|0', 'AD#buff#0|0|0|20|0|9|0', 2],
  ['twice alike', 'AD#buff#0|0|0|50|0|9|0', 'AD#buff#0|0|0|50|0|9|0', 1],
])('the same effect of a skill %s', (_, first, second, apart) => {
  const b = field([{}], [{}])
  give(b, `${first}$${second}`)
  expect(b.buffs).toHaveLength(apart)
})

test('a state that two others give counts once, and the next when the first has ended', () => {
  const b = field([{}, {}], [{ HP: 1000 }])
  const [first] = give(b, 'lockhp#state#0|700|0|0|0|9|0', -1, { hero_id: 1 })
  give(b, 'lockhp#state#0|500|0|0|0|9|0', -1, { hero_id: 2 })
  const struck = () => {
    cal_damage(b, role(b, -1), -9999, newHit({ from_id: 1 }))
    return role(b, -1).hp
  }
  // The blow of 9999 stops at 700, the floor of the first state. The second state is held all
  // along, and its floor of 500 takes over once the first has ended.
  expect(struck()).toBe(700)
  if (first) checkClean(b, first, cleanType.use)
  expect(struck()).toBe(500)
})

test.each([
  ['so many times as its limit says', '#eftlimit3', [false, false, false, true]],
  ['always without one', '', [false, false, false, false]],
])('a defence against effects refuses them %s', (_, limit, took) => {
  const b = field([{}], [{}])
  give(b, `dkdef#state#0${limit}|0|0|0|0|99|0`)
  // The index serves as skill_id, so each try comes from a different skill. With eftlimit3 the
  // first three are refused and the fourth lands.
  expect(took.map((_took, skill_id) => give(b, 'vertigo#control#0|0|0|0|0|2|0', -1, { skill_id }).length > 0)).toEqual(
    took,
  )
})

test('without duration it ends before the next attack, unless it survives once', () => {
  const b = field([{}], [{}])
  give(b, 'AD#buff#0|1|0|0|0|0|0$AD_Armor#buff#0#noround1|1|0|0|0|0|0')
  // AD has no duration and ends at this check. AD_Armor uses up its noround and gets nowCD 1,
  // which the tick below lowers to 0, and this time nothing saves it.
  timeCheckBuff(b)
  expect(effectsOn(b, -1)).toEqual(['AD_Armor'])
  timeCheckBuff(b, true)
  expect(effectsOn(b, -1)).toEqual([])
})

// Three uses at once make three buffs, but sixty are made as a single one unless the entry carries
// eftr.
test.each([
  ['AD#buff#0#cun99|1|0|0|0|9|0', 3, 3],
  ['AD#buff#0#cun99|1|0|0|0|9|0', 60, 1],
  ['AD#buff#0#cun99&eftr|1|0|0|0|9|0', 60, 60],
])('%s of a skill that fires %i times at once is made %i times', (effects, snum, made) => {
  const b = field([{}], [{}])
  expect(give(b, effects, -1, { snum })).toHaveLength(made)
})

const STUN = 'vertigo#control#0|0|0|0|0|2|0'
const BURN = 'dotflame#debuff#0|9|0|0|0|2|0'
// The number at the end says how many of the given effects take hold. Where two are given and 1 is
// expected, one was refused and the other landed.
test.each([
  ['a control meets immunity to control', { imcontrol: 1 }, STUN, 0],
  ['a debuff meets immunity to control', { imcontrol: 1 }, BURN, 0],
  ['resistance to control is full', { IM_CTRL: 10000 }, STUN, 0],
  [
    'resistance to control is full, but nothing may resist',
    { IM_CTRL: 10000 },
    'vertigo#control#0#nobuff:1|0|0|0|0|2|0',
    1,
  ],
  ['stuns are refused', { given: 'unvertigo#state#1|0|0|0|0|9|0' }, STUN, 0],
  ['stuns are refused, not burning', { given: 'unvertigo#state#1|0|0|0|0|9|0' }, BURN, 1],
  ['debuffs are refused', { given: 'mianbuff#state#1#bufftype:debuff|0|0|0|0|9|0' }, `${STUN}$${BURN}`, 1],
  ['one control is refused', { given: 'uncontrol#state#1|0|0|0|0|9|0' }, `${STUN}$silence#control#0|0|0|0|0|2|0`, 1],
])('when %s', (_case, defender, effects, held) => {
  const b = field([{}], [defender])
  // Counts by creator, so a state that the defender brought for itself does not blur the result.
  const before = b.buffs.filter(({ creatHeroId }) => creatHeroId === 1).length
  give(b, effects)
  expect(b.buffs.filter(({ creatHeroId }) => creatHeroId === 1).length - before).toBe(held)
})

test('a side resists its first controls outright', () => {
  const b = field([{}], [{}])
  b.side[2].mianctrl = 2
  const held = ['vertigo', 'chaos', 'silence'].map((name) => give(b, `${name}#control#0|0|0|0|0|2|0`).length)
  // The allowance of 2 is used up by the first two controls, whatever their kind, and the third
  // lands.
  expect(held).toEqual([0, 0, 1])
})

// The same 9000 counts in full in one mode and is held at 8000 in the other.
test.each([
  [battle_mode.jjc, 'IM_DMG', 9000, 9000],
  [battle_mode.xbsl, 'IM_DMG', 9000, 8000],
])('in mode %i %s of %i counts %i', (mode, key, written, counted) => {
  const b = field([{ [key]: written }], [{}], { mode })
  expect(attributes(b, role(b, 1))[key]).toBe(counted)
})

test.each([
  [4, ['vertigo']],
  [5, []],
])('what forces controls up to talent 4 meets talent %i', (talent, held) => {
  // Resistance is full for both, so a stun can land just where the forcing state applies: talent 4
  // meets the condition <=4 and talent 5 does not.
  const b = field([{ given: 'igcontrol#state#1#htalent:<=4|0|0|0|0|9|0' }], [{ talent, IM_CTRL: 10000 }])
  give(b, STUN)
  expect(effectsOn(b, -1)).toEqual(held)
})

test('what needs a blood line on its side ends with the last of that line', () => {
  const b = field([{}, {}], [{}])
  // Set before the buff is given, because its condition looks for this value on the team.
  role(b, 2).hero_info.wenhua = 101
  give(b, 'AD#buff#0#teamhasxt101|5|0|0|0|9|0', 1)
  expect(effectsOn(b, 1)).toEqual(['AD'])
  // The kill brings a death event, after which eventCheckBuff asks the condition again and finds
  // nobody left who meets it.
  give(b, 'zhansha#effect#0|0|0|100|0|0|0', 2)
  expect(effectsOn(b, 1)).toEqual([])
})

test('an aura reaches who enters later only where its conditions hold', () => {
  const b = field([{ given: 'AD#aura#3#herotype3|5|0|0|0|999|0', mid: 101 }], [{}])
  // A hero that cannot be built is dropped from the list. Both newcomers join the aura's side, so
  // the herotype condition alone tells them apart.
  const late = [101, 102].flatMap((mid) => init_hero(b, { mid }, 1) ?? [])
  for (const one of late) enter(b, one, 'buwei')
  expect(late.map(({ hero_id }) => effectsOn(b, hero_id))).toEqual([['AD'], []])
})

test.each([
  [[60], 99, 60],
  [[60, 60], 99, 99],
  [[60], 1, 1],
])('uses at once %j of an effect with at most %i layers leave %i', (uses, most, layers) => {
  const b = field([{}], [{}])
  for (const snum of uses) give(b, `AD#buff#0#ceng${most}|2|0|0|0|9|0`, -1, { snum })
  // Each layer is worth 2 on a base of 100: 60 layers give 220, and twice 60 is cut from 120 to 99
  // and gives 298.
  expect(attributes(b, role(b, -1)).AD).toBe(100 + 2 * layers)
})

test.each([
  ['zhansha#effect#0#type:1|0|0|0|0|0|0', undefined],
  ['zhansha#effect#0|0|0|50|0|0|0', 1000],
  ['zhansha#effect#0#round:odd|0|0|100|0|0|0', undefined],
  ['zhansha#effect#0#round:even|0|0|100|0|0|0', 1000],
])('%s in round 1 leaves %s HP', (effects, hp) => {
  const b = field([{}], [{}])
  give(b, effects)
  // A fallen role is gone from b.roles, so undefined stands for a kill. In the second row full HP
  // is above the threshold of 50 percent, and the target keeps its 1000.
  expect(b.roles[-1]?.hp).toBe(hp)
})

test('HP that a buff brings is not given again when it ends', () => {
  const b = field([{}], [{ hp_prc: 10 }])
  for (const buff of give(b, 'HP#buff#0#type:2&maxadd|500|0|0|0|9|0')) checkClean(b, buff, cleanType.timeEnd)
  // It starts with 100 HP, and the buff adds 500 to both maximum and current HP. When it ends the
  // maximum falls from 1500 to 1000, while the 600 HP stay.
  expect(role(b, -1)).toMatchObject({ hp: 600, maxHp: 1000 })
})

test('critical chance, critical damage and shields grow by percentages', () => {
  const b = field([{}], [{}])
  give(b, ['baoji', 'baojidmg', 'bebaoji', 'shieldadd'].map((name) => `${name}#buff#0|0|0|20|0|9|0`).join('$'))
  // Given in a second call, so that shieldadd is already in force when the shield is measured: 100
  // grows to 120.
  const [shield] = give(b, 'shield#buff#0|100|0|0|0|9|0')
  const own = attributes(b, role(b, -1))
  const plain = attributes(b, role(b, 1))
  // Matching the role against itself counts its own baoji and its bebaoji together, 20 + 20 = 40.
  expect([criticalChance(own, own), criticalFactor(own) - criticalFactor(plain), shield?.tempValue]).toEqual([
    40,
    expect.closeTo(0.2),
    120,
  ])
})
