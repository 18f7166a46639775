/*
 * Checks how the marks in a skill text become numbered slots with values read from an effect
 * string.
 */
import { expect, test } from 'vitest'
import { get_skill_desc } from './skill_text'

const EFFECTS = 'damage#0|100|10|200|20|0|0$vertigo#control#0#rnd45|0|0|0|0|2|0'

// At level 3, 100 + 2 × 10 gives 120; "#32" asks for a third effect of two and stays empty.
test.each([
  ['伤害#11，#12，#24几率#23回合', 1, 0, ['100', '200%', '45%', '2']],
  ['伤害#11，#12', 3, 0, ['120', '240%']],
  ['伤害#11，#12', 1, 0.5, ['100+5', '(200+10)%']],
  ['没有的#32，#15', 1, 0, ['', '']],
])('the marks of "%s" at level %i become numbers of the effects', (text, level, skill_add, values) => {
  const { desc, strS, modelS } = get_skill_desc(text, EFFECTS, level, { skill_add })
  expect(strS).toEqual(values)
  expect(modelS).toHaveLength(values.length)
  expect(desc.match(/\{\d\}/g)).toEqual(values.map((_, slot) => `{${slot}}`))
})
