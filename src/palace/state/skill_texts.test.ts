/*
 * Checks how the counts in a reply find their way to the places of a hero's skill, and which line
 * of text comes of them. Hero 60 stands for the old way of counting and 600 for the new.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { fz_skill, fz_zt } from '#core/names/palace'
import { set_table } from '#core/tables/testing'
import { stand_in } from '#core/testing'
import { open_page } from '#dev/server/playing'
import type { TextRun } from '#engine/text/look'
import { as_consort } from './records'
import { FzSkillTools as tools } from './skill_texts'

// The ids decide the scheme: 600 lies above the first hero of the new one, 60 below it.
beforeEach(() => {
  open_page()
  set_table('HEROHOUGONG', [
    { id: 60, wenhua: 20 },
    { id: 600, wenhua: 21 },
  ])
  Object.assign(tools.racial_skill_limit, { 60: '0|5|0|maxtower', 600: '0|5|0|8' })
})

// The limits live in an object shared by the whole module, so they are taken out again.
afterEach(() => {
  for (const hero of [60, 600]) delete tools.racial_skill_limit[hero]
})

// Hero 191 adds the first two to 3|3|4, then drops the second: 3|4. For hero 60 each "0" up to a
// place moves it back, so place 3 reads count 1, which is 2.
test.each([
  [191, [3, 4, 0, 0]],
  [326, [3, 0, 0, 4]],
  [169, [4, 1, 2, 3]],
  [188, [3, 3, 3, 4]],
  [60, [0, 1, 1, 2]],
  [600, [1, 2, 3, 4]],
])('the counts 1|2|3|4 by the places of hero %i', (hero, counts) => {
  expect([0, 1, 2, 3].map((place) => tools.get_drop(hero, place, '1|2|3|4'))).toEqual(counts)
})

test('places that count nothing take no part of the description', () => {
  const names = [0, 1, 2, 3].map((place) => tools.get_dluo_name(place, 60, '掉落茶|掉落香'))
  expect(names).toEqual([undefined, '茶', undefined, '香'])
})

// `cf_type` counts from 1, so 4 means place 3, whose limit is the tower's 40. For `ybyt`, 20 of
// `total` use up one of three times.
test.each([
  [fz_skill.wrry, { cf_type: 4, alreadyDrop: '2|7' }, '\n可获得香：7/40'],
  [fz_skill.wrry, { cf_type: 2, alreadyDrop: '2|7' }, '\n今日已获得茶：2/5'],
  [fz_skill.ggzz, { alreadyDrop: '2', remainDrop: '3' }, '\n今日已获得：2/5'],
  [fz_skill.ybyt, { total: 20 }, '\n今日还可触发2次'],
  [fz_skill.ttzg2, { alreadyDrop: 2 }, undefined],
])('racial skill %i with %j', (id, info, line) => {
  set_table('RACIALSKILL', [{ id, mid: 60, daishu: 20, desc2: '掉落茶|掉落香' }])
  stand_in('PickStarProxy', { max_tower: 40 })
  const rows: TextRun[] = [{ text: 'skill' }, { text: 'title' }, { text: 'content' }]
  tools.get_racial_skill_info(id, info, rows)
  expect(rows[3]?.text).toBe(line)
})

test('the seventh line has its own skill only while a child is expected', () => {
  const kind = (status: fz_zt) =>
    tools.get_skill_type(as_consort({ avatar: 71_101, status }), { guitai: 0, skill: [1] })
  expect([kind(fz_zt.yun2).skillType, kind(fz_zt.well).skillType]).toEqual(['zhuanshu', 'zinv'])
})
