/*
 * Runs the rules of soul seals over small made-up tables and checks that the top level and the
 * number of gates both follow from the rows of SOULBREAK.
 */
import { expect, test } from 'vitest'
import { fyin_type } from '#core/names/gear'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { at_gate, SEAL_LINES, seal_rules } from './seal_lines'

// A seal's `max_level` only says where its advanced row takes over, and the rare ones have none.
test.each([
  [1, 20],
  [12, 30],
])('soul seal %i rises for as long as it can awaken', (id, top) => {
  ApiTool.clear()
  set_table('HERO', [{ id: 1, fyin: '1|12' }])
  set_table('SOUL', [{ id, max_level: 10 }])
  set_table(
    'SOULUPCOST',
    Array.from({ length: 30 }, (_, before) => ({ id: before + 1, ex1_cost: before, ex2_cost: before })),
  )
  // The hundreds of a row id pick the group: 101 gives seal 1 one awakening and a top of 20, while
  // 201 and 202 give seal 12 two and a top of 30.
  set_table(
    'SOULBREAK',
    [101, 201, 202].map((row) => ({ id: row, stone_num: 1 })),
  )
  const rules = seal_rules(SEAL_LINES[fyin_type.rjue], id, 1)
  const gates = [0, 1, 2].filter((juexing) => at_gate(rules, { level: 10 * juexing + 10, jindu: 0, juexing }))
  expect([rules.curve.top, gates.length]).toEqual([top, top / 10 - 1])
})
