/*
 * Checks when the moments of a battle reach their sources and what the answers change. Sources are
 * registered once for the file and look up `rules` at each call, so a test sets its behaviour by
 * assigning `rules` before it builds a battle. Handlers leave words in side 1's `own` bag, which
 * tests read back in order.
 */
import { afterEach, expect, test } from 'vitest'
import { role_type } from '#core/battle/enums'
import { field, fight, role } from '../testing/fight'
import { source } from './hooks'
import type { Time, Times } from './moments'
import { init_hero } from './roles/build'
import type { Battle } from './state'

/** What a source would do, for the length of one test. */
let rules: { [T in Time]?: (b: Battle, ...what: Times[T]) => unknown } = {}
// The lookup has to stay inside the arrow functions: passing `rules[...]` itself would fix the
// value it has at load. With no rule set the answer is undefined and ends nothing.
source({
  'side.build': [99, (b) => rules['side.build']?.(b)],
  'role.action': [99, (b, ...what) => rules['role.action']?.(b, ...what)],
  'role.struck': [99, (b, ...what) => rules['role.struck']?.(b, ...what)],
  'hp.keep': [99, (b, ...what) => rules['hp.keep']?.(b, ...what)],
  'turn.pending': [99, (b) => rules['turn.pending']?.(b)],
  'wave.end': [99, (b) => rules['wave.end']?.(b)],
})
afterEach(() => {
  rules = {}
})

function note(b: Battle, word: string): void {
  b.side[1].own.notes = [...notes(b), word]
}
const notes = (b: Battle): string[] => (b.side[1].own.notes ?? []) as string[]

test('what a side brings along gets its id after the heroes and before the spirit', () => {
  rules = { 'side.build': (b) => void init_hero(b, { mid: 9056, HP: 100, roletype: role_type.guard, pos_id: 7 }, 1) }
  const b = field([{}, {}], [{}], { record: { yao_data: { 1: [{ mid: 60001, HP: 1 }] } } })
  const { hero, guard, yao } = role_type
  expect([1, 2, 3, 4].map((id) => role(b, id).roletype)).toEqual([hero, hero, guard, yao])
})

test('what is pending comes before an action, and only who survives a blow is told of it', () => {
  rules = {
    'turn.pending': (b) => {
      // Answers true once and false as soon as a note exists; otherwise something would be pending
      // before every turn.
      if (notes(b).length) return false
      note(b, 'pending')
      return true
    },
    'role.action': (b, { hero_id }) => note(b, `${hero_id} acts`),
    'role.struck': (b, { hero_id }) => note(b, `${hero_id} is struck`),
  }
  // Role 1 acts first thanks to her speed, then falls to the 1e6 attack, so "1 is struck" is
  // missing.
  const b = fight([{ AttactSpeed: 900 }], [{ AD: 1e6 }])
  expect(notes(b)).toEqual(['pending', '1 acts', '-1 is struck', '-1 acts'])
})

test.each([
  ['a heavy blow', 'damage#0|0|0|100|0|0|0', 1200, 900],
  ['a lethal blow', 'damage#0|0|0|100|0|0|0', 1e6, 900],
  ['an execution', 'zhansha#effect#0#type:1|0|0|0|0|0|0', 0, undefined],
])('of HP that a source keeps at 900, %s leaves its due', (_name, blow, AD, hp) => {
  // The source answers by raising `left.hp` in place, and a blow that leaves more than 900 would
  // be untouched. The execution gets past it: role -1 is absent from the result, hence undefined.
  rules = { 'hp.keep': (_b, _role, left) => void Object.assign(left, { hp: Math.max(left.hp, 900) }) }
  expect(fight([{ AD, blow }], [{ AD: 0 }], { until: 2 }).roles[-1]?.hp).toBe(hp)
})

test('a source may let a wave go on that is out of rounds', () => {
  const rounds = () => fight([{ AD: 0 }], [{ AD: 0 }], { every: 50 }).round_num
  const usual = rounds()
  rules = {
    'wave.end': (b) => {
      // At the second end `round_max` is already `usual + 2`, so the wave may finish; without this
      // check it would be prolonged for ever.
      if (b.round_max > usual) return false
      Object.assign(b, { round_max: usual + 2, at: 'gate' })
      return true
    },
  }
  expect(rounds()).toBe(usual + 2)
})
