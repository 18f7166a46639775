import { afterAll, beforeAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { event_type } from '#core/battle/enums'
import { ApiTool } from '#core/tables/ApiTool'
import { effectsOn, field, fight } from '../../testing/fight'
import { addEvent } from '../events'

const table = (name: string, ...data: unknown[][]): void => ApiTool.add_json(JSON.stringify({ name, data }), name)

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
afterAll(() => ApiTool.clear())

const harmless = { AD: 0 }
const { fuben } = battle_mode

test('barriers rise in the rounds that are theirs', () => {
  const zhenfa_jjie = [{ en_id: 3, en_level: 1 }]
  const record = { zdinfo: { 1: { zhenfa_jjie } } }
  const shield = (until: number): number => fight([harmless], [harmless], { mode: fuben, record, until }).side[1].shield
  expect([3, 4, 5, 6].map(shield)).toEqual([0, 100, 200, 200])
})

test('the side that paints better weakens the other', () => {
  const record = { zdinfo: { 1: { dqlv: 1 }, 2: { dqlv: 6 } } }
  const b = fight([harmless], [harmless], { record, until: 2 })
  expect([effectsOn(b, 1), effectsOn(b, -1)]).toEqual([['AD_Armor', 'AD'], []])
})

test('an artifact waits for its event once', () => {
  const record = { zdinfo: { 1: { artifact_info: { 8: { artifact_id: 8, level: 1 } } } } }
  const b = field([{}], [{}], { record })
  expect(b.triggers).toMatchObject([{ Event: event_type.die, Counter: 1, Counter2: 2 }])
  for (let turn = 0; turn < 2; turn++) addEvent(b, { Event: event_type.die, EventPlayer: -1 })
  expect(b.triggers).toEqual([])
})
