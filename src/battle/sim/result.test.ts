/*
 * Checks how a fought tower battle is summed up: who fell, how both sides are left, and which
 * damage a replay is compared by. One battle is fought at load and shared, as its tests only read
 * it.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { field, fight } from '../testing/fight'
import { check_fight_info, damage_info, skip_result, wrong_damage } from './result'

const b = fight(
  [
    { AD: 3000, id: 71 },
    { HP: 1, AttactSpeed: 1, id: 72 },
  ],
  [{ AttactSpeed: 500 }, { HP: 5000, AttactSpeed: 400 }],
  {
    mode: battle_mode.tower,
    record: { stage_data: { stage_id: 12 } },
    seed: 4,
  },
)

test('a result tells who fell', () => {
  expect(skip_result(b)).toMatchObject({ enemy_die_num: 2, result: 1, round: b.round_num })
  expect(skip_result(b).die_num).toBe(Object.keys(b.side[1].die_info).length)
})

test('the state of the roles is kept by hero and by place', () => {
  // Enemy ids are negative and drop their sign as keys, so -1 becomes 1; key 0 holds stage 12 and
  // wave 1.
  expect(check_fight_info(b, -1)).toEqual({ 0: '12|1', 1: '0|0', 2: '0|0' })
  expect(Object.keys(check_fight_info(b, 1))).toEqual(['71', '72'])
})

test('who was beaten in an earlier attempt stays beaten, and spirits are not kept', () => {
  const record = { yao_data: { 1: [{ mid: 60001, id: 71, hp_prc: 50 }] } }
  const again = field([{ id: 71 }], [{ hp_prc: 0 }, {}], { mode: battle_mode.tower, record })
  // An enemy with hp_prc 0 gets a slot but no role, hence 0|0.
  expect(skip_result(again)).toMatchObject({
    team_info: '{"71":"100|0"}',
    monster_info: '{"0":"0|1","1":"0|0","2":"100|0"}',
  })
})

test('a replay is compared with what was stored', () => {
  const stored = damage_info(b)
  expect(wrong_damage(b, stored)).toBeUndefined()
  // The difference must exceed 100.
  expect(wrong_damage(b, { ...stored, 1: Number(stored[1]) + 101 })).toBe(1)
})
