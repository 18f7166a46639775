/*
 * Checks how two parts of the hero state take in what the server sends, and where the master
 * levels end.
 */
import { expect, test } from 'vitest'
import { Formations } from './Formations'
import { Mayflies } from './Mayflies'
import { master_level } from './master_level'

test('what came as text counts as numbers, and a lineup without a formation has none', () => {
  const formations = new Formations()
  // Even the list of eyes arrives as text and has to be parsed; refining and art are absent and
  // become 1 and 0.
  const sent = [{ id: '7', way_id: '62001', level: '3', eye: '[1,0,0,0,0,2]' }]
  const used = [{ team_id: '1', id: '7' }]
  formations.init_formations({ arr_info_id: sent, user_zf_m: used } as never)
  expect(formations.get_team_way(1)).toEqual({
    id: 7,
    way_id: 62001,
    level: 3,
    refine_level: 1,
    zhenjue_level: 0,
    eye: [1, 0, 0, 0, 0, 2],
  })
  expect([formations.get_wayid_by_teamid('1'), formations.get_wayid_by_teamid(9)]).toEqual([62001, undefined])
})

test('a free mayfly is nobody’s', () => {
  const mayflies = new Mayflies()
  mayflies.update_mayfly({ mayfly_mid: 128 })
  // The record has no hero yet, and asking for hero 0 must not find it.
  expect([mayflies.get_mayfly_by_hero_id(0), mayflies.is_mayfly_unlock('128')]).toEqual([undefined, true])
  mayflies.update_mayfly({ mayfly_mid: 128, mid: 136, level: 5 })
  expect([mayflies.get_mayfly_by_hero_id(136)?.mayfly_mid, mayflies.mayfly_tlv]).toEqual([128, 5])
})

test.each([
  [3, 1, 4],
  [4, 2, 8],
  [30, 6, 31],
  [31, 6, 0],
])('%i achievements are master level %i', (reached, level, next) => {
  // A level ends at its count: 3 is below 4 and gives level 1, while 4 itself gives level 2. At 31
  // no end is left, so `next` is 0.
  expect(master_level(reached)).toEqual({ level, next })
})
