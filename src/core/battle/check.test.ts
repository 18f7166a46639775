/*
 * Starts from one launch record that why_refused accepts and varies it: the first test expects an
 * empty reason, the second some reason for each broken variant. The variants are built from the
 * good record, so a failing case points to the part that was changed.
 */
import { expect, test } from 'vitest'
import { battle_mode } from './battle_mode'
import { why_refused } from './check'

const hero = { mid: 101, HP: 100, skill_list: [{ skill_id: 10103, skill_level: 1 }] }
/**
 * Side 2 has its member at -1, as negative keys are accepted too.
 */
const good = { mode: battle_mode.jjc, startTime: 5, hero_data: { 1: { 1: hero }, 2: { '-1': hero } } }
const withHero = (change: object): unknown => ({
  ...good,
  hero_data: { ...good.hero_data, 1: { 1: { ...hero, ...change } } },
})
/**
 * Ten members are one more than a side may have.
 */
const crowd = Object.fromEntries(Array.from({ length: 10 }, (_, place) => [String(place + 1), hero]))

test('a sound record may run', () => {
  expect(why_refused(good)).toBe('')
  expect(why_refused(JSON.parse(JSON.stringify(good)))).toBe('')
  expect(why_refused({ ...good, zdinfo: { 1: { spaceWeaponData: [null, { level: '80' }] } } })).toBe('')
  expect(why_refused(withHero({ equip_gem: [{ id: 1, j_inlay: ['54_50103', 0, 0, 0] }] }))).toBe('')
})

// The last case needs JSON.parse, which makes __proto__ an own key that Object.keys lists; written
// in an object literal it would not become a key.
test.each<[string, unknown]>([
  ['nothing', null],
  ['a text', 'record'],
  ['an unknown mode', { ...good, mode: 65 }],
  ['a mode by name', { ...good, mode: 'jjc' }],
  ['no teams', { ...good, hero_data: {} }],
  ['ten roles on a side', { ...good, hero_data: { ...good.hero_data, 1: crowd } }],
  ['HP that are no number', withHero({ HP: '100' })],
  ['HP without end', withHero({ HP: Number.POSITIVE_INFINITY })],
  ['an attack that is none', withHero({ AD: Number.NaN })],
  ['a ring that is no number', withHero({ auradi: { toString: 1 } })],
  ['an aura that is a record', withHero({ aura: {} })],
  ['clothes that are no text', withHero({ cloth_dress: [1] })],
  ['a skin that is none', withHero({ skin_data: { battle_skin: 'x' } })],
  ['a skill without id', withHero({ skill_list: [{ skill_level: 1 }] })],
  ['a weapon whose level is none', { ...good, zdinfo: { 2: { spaceWeaponData: [{ level: { toString: 1 } }] } } }],
  [
    'an embodiment that brings more than attributes',
    withHero({ huashen: { id: 1, epitome_evil_attr: { zhansha: 1 } } }),
  ],
  ['a text of a megabyte', withHero({ name: 'x'.repeat(2 ** 20) })],
  [
    'a thousand waves',
    { ...good, monster_info: Object.fromEntries(Array.from({ length: 1000 }, (_, wave) => [wave, {}])) },
  ],
  ['a foreign prototype', JSON.parse(JSON.stringify(good).replace('"startTime"', '"__proto__"'))],
])('%s is refused with a reason', (_case, record) => {
  // Only the presence of a reason is tested, so its wording may change freely.
  expect(why_refused(record)).not.toBe('')
})
