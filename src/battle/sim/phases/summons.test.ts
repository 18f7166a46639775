/*
 * Plays small battles and checks who is called onto the enemy side, where they stand and when they
 * leave. Some tests take HP directly with cal_hp, the others step the battle until the turn phase
 * of a given round, when rules and queue are already done. Enemies are told by their negative ids,
 * and -1 is the one who calls. The content tables are loaded once for all tests and cleared at the
 * end.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { ApiTool } from '#core/tables/ApiTool'
import { loadContent } from '../../testing/content'
import { field, fight, type Member, role } from '../../testing/fight'
import { cal_hp } from '../hit/hp'
import { newHit } from '../hit/record'
import { step } from '../road'
import { attributeOf } from '../roles/attributes'
import { hero_arr } from '../roles/table'
import type { Battle } from '../state'

beforeAll(() => loadContent())
afterAll(() => ApiTool.clear())

const { fuben } = battle_mode
const harmless: Member = { AD: 0, HP: 1e6 }
const enemies = (b: Battle) => hero_arr(b).filter(({ hero_id }) => hero_id < 0)

test('a boss calls a shadow for each fifth of its HP', () => {
  const b = field([harmless], [{ ...harmless, given: 'tsxk#state#0|0|0|50|0|999|0' }], { mode: fuben })
  // Of 1,000,000 HP 35 percent remain, so three whole fifths are gone and three shadows come, at
  // the first three places of SHADOWS: 2, 5 and 1.
  cal_hp(b, role(b, -1), -650_000, newHit({}))
  expect(enemies(b).map(({ mid, hero_info }) => [mid, hero_info.pos_id])).toEqual([
    [9056, 1],
    [9344, 2],
    [9344, 5],
    [9344, 1],
  ])
})

test('the last enemy falls into two, each of half its HP, and those into four', () => {
  const effect = JSON.stringify({ 1: { target: [-1], effect: 'fenlie#state#4|0|0|0|0|999|0' } })
  const record = { stage_data: { stage_info: { name: '', effect } } }
  const b = field([harmless], [{ HP: 10 }], { mode: fuben, record })
  // The list of enemies is made before the loop, so parts that appear during it survive this call.
  const kill = (): void => {
    for (const { hero_id } of enemies(b)) cal_hp(b, role(b, hero_id), -1e12, newHit({}))
  }
  kill()
  expect(enemies(b)).toMatchObject([{ mid: 9314, roletype: role_type.boss }, { roletype: role_type.monster }])
  // The first split scales HP by 1/2 and the second by 1/4, so the ratio checked below is 2;
  // rounding it allows for whole HP values.
  const half = role(b, enemies(b)[0]?.hero_id ?? 0).maxHp
  kill()
  expect(enemies(b)).toHaveLength(4)
  expect(Math.round(half / (enemies(b)[0]?.maxHp ?? 0))).toBe(2)
  // The four parts do not split again, so the fight is decided.
  kill()
  expect(b.fight_result).toBe(1)
})

// An entry without a count, such as 9044, brings one soldier. The copies of mogudajun number five,
// because the boss already holds one of the six ids.
test.each([
  ['add_soldier_zd', '9056#2|9044', [9056, 9056, 9056, 9044], 0],
  ['mogudajun', '', [9056, 2202, 2202, 2202, 2202, 2202], 1],
])('a rule lets an enemy call others: %s', (summon, value, mids, inchang) => {
  const effect = JSON.stringify({ 1: { summon, value, target: -1, round: 2 } })
  const record = { stage_data: { stage_info: { name: '', effect } } }
  const b = fight([harmless], [harmless], { mode: fuben, record, until: 2 })
  while (b.at !== 'turn') step(b)
  expect(enemies(b).map(({ mid }) => mid)).toEqual(mids)
  expect(role(b, -1).inchang).toBe(inchang)
  // Guests called in round 2 go at the end of round 3, so by round 4 the leader is back alone.
  // Copies whose caller never left the field are not noted as guests and remain.
  while (b.round_num < 4) step(b)
  expect([role(b, -1).inchang, enemies(b).length]).toEqual([1, inchang ? mids.length : 1])
})

// A leader who stays keeps place 1 and shifts the soldiers to 2 and 3. In the other case both
// soldiers take over place 6, found through the leader's record with the same mid.
test.each([
  ['behind a leader who stays', fuben, { stays: 1 }, 1, [1, 2, 3]],
  ['where those stood whom they relieve', battle_mode.zudui, {}, 0, [6, 6, 6]],
])('soldiers stand %s, and go after a round', (_case, mode, rule, inchang, places) => {
  const effect = JSON.stringify({ 1: { summon: 'add_soldier_zd', value: '9056#2', target: -1, round: 2, ...rule } })
  const record = { stage_data: { stage_info: { name: '', boss: 11, effect } } }
  const b = fight([harmless], [{ ...harmless, pos_id: mode === fuben ? 1 : 6 }], { mode, record, until: 2 })
  while (b.at !== 'turn') step(b)
  expect(role(b, -1).inchang).toBe(inchang)
  expect(enemies(b).map(({ hero_info }) => hero_info.pos_id)).toEqual(places)
  while (b.round_num < 4) step(b)
  expect([role(b, -1).inchang, enemies(b).length]).toEqual([1, 1])
})

test('each third round a hunted boss hides behind six soldiers, and whoever falls of them strengthens the hunters', () => {
  const b = fight([{ AD: 100, HP: 1e9 }], [{ AD: 0, HP: 1e9 }], { mode: battle_mode.xbsl, until: 3 })
  while (b.at !== 'turn') step(b)
  const soldiers = enemies(b).filter(({ hero_info }) => hero_info.summon)
  expect([role(b, -1).inchang, soldiers.length]).toEqual([0, 6])
  // Read while all six soldiers live, so the comparison shows the effect of a single fall.
  const before = attributeOf(b, role(b, 1), 'AD')
  cal_hp(b, role(b, soldiers[0]?.hero_id ?? 0), -1e12, newHit({}))
  expect(attributeOf(b, role(b, 1), 'AD')).toBeGreaterThan(before)
  // The hunt began in round 3, so the five remaining soldiers leave at the end of round 4.
  while (b.round_num < 5) step(b)
  expect([role(b, -1).inchang, enemies(b).length]).toEqual([1, 1])
})
