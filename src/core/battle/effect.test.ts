/*
 * Checks how effect strings become entries with values for a skill level, and how the rows of a
 * level table merge into one list.
 */
import { expect, test } from 'vitest'
import { get_ef3, parseEffects, push_ef } from './effect'

test('an entry is read at the level of its skill', () => {
  // At level 3 the flat value is 10 + 2 × 2 = 14 and the percentage 5 + 0.5 × 2 = 6; the "|"
  // inside the parentheses doesn't end the head.
  const [stun] = parseEffects('vertigo#control#0#rnd40&talentzu2:6_1&attadd:(1#5|2#7#1)|10|2|5|0.5|2|0', 3)
  expect(stun).toMatchObject({ value: 14, valuePre: 6, cd: 2, target_type: '0' })
  expect(stun?.con_info).toEqual({ rnd: 40, talentzu2: '6_1', attadd: '1#5|2#7#1' })
})

// An empty text yields no entries, so `every` holds trivially.
test.each(['', 'constructor#buff#0|1|0|0|0|0|0', '12#buff#0|1|0|0|0|0|0'])('"%s" names no effect', (text) => {
  expect(parseEffects(text).every(({ type }) => type === 0)).toBe(true)
})

test('a level without an effect adds none, whether its cell is empty or 0', () => {
  const effect = 'AD#buff#1|1|0|0|0|9|0'
  const rows = ['', 0, effect, '0'].map((cell, level) => ({ level, effect: cell }))
  expect(get_ef3(rows, 9).map(({ EffectParam }) => EffectParam)).toEqual([effect])
  expect(parseEffects(`0$${effect}`)).toHaveLength(1)
})

test('a later level replaces the same effect in its place', () => {
  const rows = [
    { level: 1, effect: 'AD#buff#1|1|0|0|0|9|0$HP#buff#1|1|0|0|0|9|0' },
    { level: 5, effect: 'AD#buff#1|7|0|0|0|9|0' },
    { level: 9, effect: 'AD#buff#1|99|0|0|0|9|0' },
  ]
  // Level 9 lies beyond 6, so AD stops at 7 and keeps its place before HP.
  expect(get_ef3(rows, 6).map(({ value }) => value)).toEqual([7, 1])
  // `byattr` is part of an effect's identity: 2 and 1 differ, so both entries stay.
  const list = [...parseEffects('AD#buff#1#byattr2|1|0|0|0|9|0')]
  push_ef('AD#buff#1#byattr1|5|0|0|0|9|0', list)
  expect(list).toHaveLength(2)
})
