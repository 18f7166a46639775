/*
 * Checks when a skill's line shows its count and in which colour. One skill has a show_type of
 * kind 6, which counts for any find, the other of kind 7, which counts only for a rare find short
 * of the limit.
 */
import { beforeEach, expect, test } from 'vitest'
import { GREEN, RED } from '#core/names/colours'
import { fz_skill } from '#core/names/palace'
import { set_table } from '#core/tables/testing'
import { open_page } from '#dev/server/playing'
import { skill_lines } from './summon_lines'

const { sxmd: COUNTED, wjsj: RARE } = fz_skill

beforeEach(() => {
  open_page()
  // Talent 3 is above the common 2, so hero 130 is rare; 617 gets no row here and passes as
  // common.
  set_table('HERO', [{ id: 130, Talent: 3 }])
  set_table('ZINVSKILL', [
    { id: COUNTED, name: '讲价', desc2: '通宝', show_type: '6$0' },
    { id: RARE, name: '识人', desc2: '名士', show_type: '7$0' },
  ])
})

test.each([
  ['below its limit', COUNTED, 617, 9, [['9/10', GREEN]]],
  ['at its limit', COUNTED, 617, 10, [['10/10', RED]]],
  ['a rare find', RARE, 130, 9, [['9/10', GREEN]]],
  ['a common find', RARE, 617, 9, []],
  ['the last rare find', RARE, 130, 10, []],
])('the count of a skill: %s', (_, id, thing, alreadyDrop, counts) => {
  const result = { id, awards: [{ type: 4, id: thing, shuliang: 1 }], [id]: { alreadyDrop } }
  // Id 9999 has no row in ZINVSKILL and must be passed over without an error.
  const [line] = skill_lines({ skill: [result, { id: 9999 }] }, { skill: [id], skill_level: [1] })
  const told = line?.words.flatMap(({ text, style }) =>
    (String(text).match(/\d+\/\d+/) ?? []).map((count) => [count, style?.textColor]),
  )
  expect(told).toEqual(counts)
})
