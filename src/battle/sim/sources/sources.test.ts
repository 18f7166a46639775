/*
 * Checks the sources through small battles: fight runs one and hands back its state, while field
 * only sets it up, so that a test can raise events or step through rounds itself. What a side
 * brings comes from the record, and its effects from table rows planted beforehand. These rows are
 * shared by the tests, one of which adds a table of its own.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { event_type, skill_type } from '#core/battle/enums'
import { ApiTool } from '#core/tables/ApiTool'
import { table } from '../../testing/content'
import { effectsOn, field, fight, role } from '../../testing/fight'
import { addEvent } from '../events'
import { step } from '../road'
import { arm } from './arm'
import { charge, counter } from './charges'

beforeAll(() => {
  const wall = 'barrier#buff#0|0|0|10|0|999|0'
  const weaken = 'AD_Armor#debuff#4#noattr|-5|0|0|0|999|0'
  table('BARRIERADVANCEE', ['barrier_id', 'stage', 'effect'], [1, 1, wall], [3, 1, wall])
  table('DANQINGLEVEL', ['level', 'skill'], [1, weaken], [5, 'AD#debuff#4#noattr|-1|0|0|0|999|0'])
  table(
    'HEROARTIFACTLEVEL',
    ['artifact_id', 'level', 'effect', 'skill_trigger'],
    [8, 1, 'AD#buff#4|5|0|0|0|9|0', '1|-1|2'],
  )
})
// The tables live in ApiTool and not in a battle, so they outlast each test until cleared.
afterAll(() => ApiTool.clear())

const harmless = { AD: 0 }
const { fuben } = battle_mode

test('barriers rise in the rounds that are theirs', () => {
  const zhenfa_jjie = [{ en_id: 3, en_level: 1 }]
  const record = { zdinfo: { 1: { zhenfa_jjie } } }
  // Each stopping point gets a fresh fight. The shield grows by 100 at 4 and again at 5, then
  // stays at 200.
  const shield = (until: number): number => fight([harmless], [harmless], { mode: fuben, record, until }).side[1].shield
  expect([3, 4, 5, 6].map(shield)).toEqual([0, 100, 200, 200])
})

test('the side that paints better weakens the other', () => {
  const record = { zdinfo: { 1: { dqlv: 1 }, 2: { dqlv: 6 } } }
  const b = fight([harmless], [harmless], { record, until: 2 })
  // Both planted rows, of levels 1 and 5, land on the side with the lower level, and the other
  // side stays free of effects.
  expect([effectsOn(b, 1), effectsOn(b, -1)]).toEqual([['AD_Armor', 'AD'], []])
})

test('an artifact waits for its event once', () => {
  const record = { zdinfo: { 1: { artifact_info: { 8: { artifact_id: 8, level: 1 } } } } }
  const b = field([{}], [{}], { record })
  expect(b.triggers).toMatchObject([{ Event: event_type.die, Counter: 1, Counter2: 2 }])
  // The planted row asks for two deaths. The second one uses up the artifact's single strike, so
  // its trigger goes.
  for (let turn = 0; turn < 2; turn++) addEvent(b, { Event: event_type.die, EventPlayer: -1 })
  expect(b.triggers).toEqual([])
})

test('a side has the saves that its record gives it', () => {
  table('SPACESHENGYUADVANCE', ['advance', 'shenyu_num'], [5, 2])
  const record = { zdinfo: { 1: { diemian: 1, shengyu: { advance: 5 } } } }
  // One save comes from diemian and two from the row for advance 5; with these three the fight
  // lasts until round 4.
  expect(fight([harmless], [{ AD: 1e6 }], { record }).round_num).toBe(4)
})

test('a fired wing skill acts at the start of the next round', () => {
  const b = field([harmless], [harmless])
  const wing = { hero_id: 1, skill_id: 1, skill_level: 1, skill_type: skill_type.wing }
  arm(b, 1, { ...wing, EffectParam: 'AD_Armor#addbuff#1|1|0|0|0|999|0' }, '12|0|2', { times: 2 })
  // The loop stops as soon as a round is reached. Two uses give two layers, so round 9 shows no
  // more than round 6.
  const layers = [3, 4, 6, 9].map((round) => {
    while (b.round_num < round) step(b)
    return b.buffs[0]?.ceng
  })
  expect(layers).toEqual([undefined, 1, 2, 2])
})

test('what waits for a round acts on who waits', () => {
  const b = field([harmless], [harmless])
  const skill = { hero_id: 1, skill_id: 1, skill_level: 1, skill_type: skill_type.jtuan }
  arm(b, 1, skill, { Event: event_type.roundEnd, condition: [], count: 1 }, { buff: 'AD#buff#0|1|0|0|0|9|0' })
  while (b.round_num < 2) step(b)
  expect(effectsOn(b, 1)).toEqual(['AD'])
})

// Each payment costs 3 charges. One payment leaves 7 - 3 = 4, two leave 7 - 6 = 1. With all at
// once, the two come as a single call with 2, not as two calls with 1.
test.each([
  ['full', false, [1], 4],
  ['gap', false, [1, 1], 1],
  ['gap', true, [2], 1],
  ['order', false, [1], 4],
] as const)(
  'seven charges of a counter of three that fires at "%s" (all at once: %s) pay %j',
  (when, all, uses, left) => {
    const fired: number[] = []
    counter('test', {
      order: 1,
      needs: () => 3,
      when: () => when,
      all: () => all,
      fire: (_b, _role, _key, snum) => fired.push(snum),
    })
    const b = field([harmless], [harmless])
    charge(b, role(b, 1), 'test:1', 7)
    while (b.round_num < 2) step(b)
    expect([fired, role(b, 1).charges['test:1']]).toEqual([uses, left])
  },
)
