/*
 * Runs blows and healing on small made-up battles and compares the HP that is left. Some tests
 * call cal_hp through `strike`, which skips the calculation of damage and shows protections,
 * barrier and death; others call cal_damage, where reductions, shields and passing on come in.
 * Members start with 1000 HP unless a test says otherwise.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { hit_eff, role_type } from '#core/battle/enums'
import { field, type Member, role } from '../../testing/fight'
import type { Hit } from '../attack/records'
import type { Battle } from '../state'
import { cal_damage } from './damage'
import { cal_hp, cureHp } from './hp'
import { newHit } from './record'
import { check_fuhuo } from './revive'

/**
 * The attacker is the role in the same place on the other side, and the positive damage is turned
 * into the negative change that cal_hp expects.
 */
const strike = (b: Battle, damage: number, known: Partial<Hit> = {}, id = -1): void =>
  cal_hp(b, role(b, id), -damage, newHit({ from_id: -id, ...known }))
const PLAIN_SPIRIT = { mid: 60001, HP: 100 }
const PASSIVE = { skill_id: 1, skill_level: 1, action_s: 'passive' }

/** HP after a lethal hit, 0 for a dead role. */
const left = (b: Battle, id = -1): number => b.ix.roles.get(id)?.hp ?? 0

test.each<[string, Member, Partial<Hit>, number]>([
  ['nothing', {}, {}, 0],
  ['bumie', { given: 'bumie#state#1|0|0|0|0|9|0' }, {}, 1],
  ['bumie, but the hit executes', { given: 'bumie#state#1|0|0|0|0|9|0' }, { effects: [hit_eff.zhansha] }, 0],
  ['a floor of a tenth', { given: 'lockhp#state#1|0|0|10|0|9|0' }, {}, 100],
  ['a floor, but the hit ignores it', { given: 'lockhp#state#1|0|0|10|0|9|0' }, { effects: [hit_eff.ig_nodie] }, 0],
  ['a death immunity that heals 30 %', { hp_prc: 50, given: 'diemian#state#1|0|0|30|0|9|0' }, {}, 800],
  ['clockhp', { given: 'clockhp#state#1|2|0|0|0|9|0' }, {}, 1],
  ['a hit that never kills', {}, { nodie: true }, 1],
])('a lethal hit against %s', (_case, defender, hit, hp) => {
  // A second defender keeps the battle open when the first one falls. The floor of a tenth gives
  // 100 of 1000; the immunity adds 30 % of the maximum to the 500 HP held, hence 800.
  const b = field([{}], [defender, {}])
  strike(b, 5000, hit)
  expect(left(b)).toBe(hp)
})

test('a side that is saved twice loses its member at the third blow', () => {
  const b = field([{}], [{}, {}])
  // Each lethal blow uses up one charge and costs no HP, so the third finds none left.
  b.side[2].diemian = 2
  const after = [1, 2, 3].map(() => {
    strike(b, 5000)
    return left(b)
  })
  expect(after).toEqual([1000, 1000, 0])
})

test('a barrier takes the hit, and what breaks barriers more', () => {
  const b = field([{}], [{}])
  b.side[2].shield = 2000
  // The factor applies to the barrier's loss: 500 * 1.5 = 750, and 2000 becomes 1250. With nojj
  // the next 300 go past it to the HP.
  strike(b, 500, { jjiemul: 1.5 })
  expect([b.side[2].shield, left(b)]).toEqual([1250, 1000])
  strike(b, 300, { effects: [hit_eff.nojj] })
  expect([b.side[2].shield, left(b)]).toEqual([1250, 700])
})

test('healing is blocked or halved', () => {
  const healed = (given: string): number => {
    const b = field([{}], [{ hp_prc: 50, given }])
    // Half of 101 is 50.5, which is rounded up to 51; `seal` does not touch healing.
    cureHp(b, role(b, -1), 101, newHit({}))
    return left(b) - 500
  }
  expect(['decure', 'jiyan', 'seal'].map((name) => healed(`${name}#state#1|0|0|0|0|9|0`))).toEqual([0, 51, 101])
})

test('only the largest reduction without a condition counts, and the largest bonus', () => {
  // The -20 is dropped, and -30 and 10 are added before they apply: 100 * 0.7 + 10 = 80, not 100 *
  // 0.7 * 1.1 = 77.
  const side = [-30, -20, 10].map((percent) => ({ given: `damagereduce#state#3|0|0|${percent}|0|9|0` }))
  const b = field([{}], side)
  cal_damage(b, role(b, -1), -100, newHit({ from_id: 1 }))
  expect(1000 - left(b)).toBe(80)
})

test.each<[string, string, number, number]>([
  ['a cap', 'beitian#state#1|50|0|0|0|9|0', 100, 50],
  ['a flat absorption', 'immune#state#1|30|0|0|0|9|0', 100, 70],
  ['a shield', 'shield#buff#1#byattr1|0|0|6|0|9|0', 100, 40],
  ['two charges of immunity', 'miandamage#state#1|2|0|0|0|9|0', 100, 0],
])('%s', (_case, given, damage, taken) => {
  const b = field([{}], [{ given }])
  cal_damage(b, role(b, -1), -damage, newHit({ from_id: 1 }))
  expect(1000 - left(b)).toBe(taken)
})

/**
 * Puts each entry's place behind its condition, so that entries differ: "noclean@-30" in first
 * place becomes "noclean|0|0|-30".
 */
const reductions = (...entries: string[]): string =>
  entries.map((entry, place) => `damagereduce#state#1#cun9&${entry.replace('@', `|${place}|0|`)}|0|9|0`).join('$')
test.each([
  ['those that only say how long they last add up', reductions('noclean@-30', 'noclean@-20'), 50],
  ['conditional ones add up, to nothing at most', reductions('dmgbyh:9056@-50', 'dmgbyself@-70', 'dmgbyh:9056@-60'), 0],
  [
    'of those under a condition only the largest counts',
    reductions('conuse&pvp@-30', 'conuse&pvp@-20', 'conuse&pve@-90'),
    70,
  ],
  ['one with a factor of its own leaves a tenth', reductions('ef:1@-95'), 10],
  ['the stronger attacker meets the larger one', reductions('talentzu:1_80_99_10@0'), 80],
])('of reductions %s', (_case, given, taken) => {
  const b = field([{ talent: 3 }], [{ given }])
  // Summed reductions of 180 % end at 0 damage and do not heal. The entry for pve does not apply
  // here, so -30 decides; -95 under `ef` stops at 10 instead of 5.
  cal_damage(b, role(b, -1), -100, newHit({ from_id: 1 }))
  expect(1000 - left(b)).toBe(taken)
})

test('what was passed on once is not passed on again', () => {
  const b = field([{}, { given: 'dmgchain#state#3|0|0|50|0|9|0' }], [{ given: 'dmgback#state#1|0|0|30|0|9|0' }])
  // The defender sends back 30 of 100 and loses 70. Role 1 loses half of those 30, and the other
  // 15 do not reach role 2.
  cal_damage(b, role(b, -1), -100, newHit({ from_id: 1 }))
  expect([-1, 1, 2].map((id) => left(b, id))).toEqual([930, 985, 1000])
})

test.each([
  [9999, {}, 9999],
  [20000, { IM_SDMG: 30 }, 10000],
  [100000, { IM_SDMG: 30 }, 30000],
])('a huge hit of %i', (damage, defender, taken) => {
  // IM_SDMG 30 leaves 30 % of a huge hit but not less than 10000: 20000 would give 6000 and is
  // held at 10000, 100000 gives 30000.
  const b = field([{}], [{ HP: 1e6, ...defender }])
  cal_damage(b, role(b, -1), -damage, newHit({ from_id: 1 }))
  expect(1e6 - left(b)).toBe(taken)
})

test.each([
  ['in a mode of its own', { mode: battle_mode.wlm }],
  ['in a realm that cannot be won', { mode: battle_mode.ghsecret, record: { stage_data: { stage_id: 1101 } } }],
])('where damage to bosses is counted they never lose HP: %s', (_case, terms) => {
  const b = field([{}], [{ roletype: role_type.boss }], terms)
  // Both blows are counted in full, 700 + 800, while hpAfter hands back the HP unchanged.
  strike(b, 700)
  strike(b, 800)
  expect([left(b), b.boss_damage]).toEqual([1000, 1500])
})

test('of two fallen heroes that lean on one spirit exactly one rises', () => {
  const devoted = { ...PASSIVE, EffectParam: 'xisheng#state#1|0|0|50|0|999|0' }
  const spirit = { ...PLAIN_SPIRIT, skill_list: [devoted] }
  const b = field([{}, {}, {}], [{}], { record: { yao_data: { 1: [spirit], 2: [] } } })
  strike(b, 5000, {}, 1)
  strike(b, 5000, {}, 2)
  check_fuhuo(b)
  // Which of the two rises is drawn, so the values are sorted; the one that does gets 50 % of
  // 1000.
  expect([1, 2].map((id) => left(b, id)).sort()).toEqual([0, 500])
  expect(b.ix.roles.has(4)).toBe(false)
})

test('a ghost returns after a round with 60 % of what it was, once', () => {
  const b = field([{}], [{ AD: 200 }, {}])
  b.side[2].ssww = 1
  strike(b, 5000)
  expect(role(b, -1)).toMatchObject({ ssww: 1, inchang: 0, dc_wait: 1, maxHp: 600, hp: 600 })
  // cal_hp ignores a role with inchang 0, so the ghost must be put on the field before it can be
  // hit again.
  role(b, -1).inchang = 1
  strike(b, 5000)
  expect(left(b)).toBe(0)
})
