/*
 * Checks the stories from request to finished lines, through the real `AVGProxy` and its script
 * builders. Most cases go through `script`, which prepares a dialogue and fills the slots of its
 * names and texts; the cases about branches then call `push_apis` on the dialogue that `script`
 * left open. Where the exact words matter, a test first replaces the table they come from, so that
 * short markers show which row was chosen.
 */
import { beforeEach, expect, test } from 'vitest'
import { build } from '#core/config/build'
import { retrv } from '#core/facade/proxies'
import { fz_skill, fz_zt, hz_zt } from '#core/names/palace'
import { OZ_AVG } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { stand_in } from '#core/testing'
import { texts } from '#core/tools/texts'
import { type Playing, play } from '#dev/server/playing'
import type { DialogueParam, SkillResult } from './scripts/param'
import { format_cw, words_of } from './scripts/slots'

const cd = { mid: 302, name: 'Mei', status: fz_zt.well }

/**
 * Copies the prepared lines with their slots filled, while `avg_jqs` keeps the raw ones, so a test
 * can go on with `push_apis` afterwards.
 */
function script(param: DialogueParam) {
  retrv('AVGProxy').get_dyn_arr({ param })
  return retrv('AVGProxy').avg_jqs.map((line) => ({
    ...line,
    name: format_cw(line.uname ?? '', param),
    text: words_of(line, param)
      .map(({ text }) => text)
      .join(''),
  }))
}

let page: Playing

// A new page for each test, and a fixed player name, so that what one test changes in the proxies
// is not carried into the next.
beforeEach(() => {
  page = play()
  retrv('GameProxy').user_name = 'Lan'
})

test.each<DialogueParam>([
  { type: OZ_AVG.FB, id: 1 },
  { type: OZ_AVG.SYSFZ, avg_type: 1, chapter: 1 },
  { type: OZ_AVG.RY },
  { type: OZ_AVG.RY2 },
  { type: OZ_AVG.HSH },
  { type: OZ_AVG.HY, day: 1 },
  { type: OZ_AVG.hjjy },
  { type: OZ_AVG.TP_SM },
  { type: OZ_AVG.TP, cd: 2 },
  { type: OZ_AVG.JB, type1: 'jf100', cd },
  { type: OZ_AVG.SHQ, cd, pet: 1, new_yun: 1 },
  { type: OZ_AVG.ZN, name: 'Tang', zhuangtai: hz_zt.marry, zn_data: { qizhi: 2, sisheng: 7 } },
  { type: OZ_AVG.SCDJ, cd, item_id: 2010, sctype: 'fz_cp' },
  { type: OZ_AVG.TX, cd },
  { type: OZ_AVG.TX_RES, cd: { ...cd, rate: 2 }, result: 2, skip: 1, rateup: 1 },
  { type: OZ_AVG.TX_XDZ },
  { type: OZ_AVG.ZY, id: 4, state: 'fail', uname: 'Ink' },
])('the dialogue %j has lines, and nothing raw in them', (param) => {
  const lines = script(param)
  expect(lines).not.toEqual([])
  // Passes 'Mei:Good evening' but fails 'Mei:' for its missing text and '{0}:Hello' for a slot
  // left unfilled. An empty name is allowed.
  for (const { name, text } of lines) expect(`${name}:${text}`).toMatch(/^(?!.*undefined)[^{}]*:[^{}]+$/)
})

// Without a `type` the proxy falls back on `read_chapter`. That and the requests that find no
// story must give an empty list, not throw.
test.each<DialogueParam>([{}, { type: OZ_AVG.FB, id: 99999 }, { type: OZ_AVG.ZY, id: 9 }, { type: OZ_AVG.baoju, cd }])(
  'the dialogue %j is empty',
  (param) => expect(script(param)).toEqual([]),
)

test('names of other players are never read as slots, and each captive has her own', () => {
  // Both names have the shape of a slot, so a second pass of filling over a finished text would
  // change or drop them.
  for (const name of ['{8}', '{0x0}']) {
    const lines = script({ type: OZ_AVG.LD, res: 3, user: { name }, info: { name: `${name}!`, avatar: 1195 } })
    expect([lines[0]?.text.includes(name), lines[6]?.name]).toEqual([true, `${name}!`])
  }
})

test.each<[string, DialogueParam, string]>([
  ['expecting', { cd: { ...cd, status: fz_zt.yun2, avatar: '31101' } }, 'expecting'],
  ['expecting since tonight', { cd: { ...cd, status: fz_zt.yun1, avatar: '31101' }, new_yun: 1 }, 'usual'],
  ['ill and tipsy', { cd: { ...cd, status: fz_zt.oyfhan, wqj_res: 2 ** 40 } }, 'ill'],
  ['a captive', { cd: { ...cd, avatar: '31101', chushen: '俘虏' } }, 'captive'],
])('the greeting of a consort who is %s', (_, param, greeting) => {
  // Stage 103 stands in both tables, so only the choice of table tells 'expecting' from 'usual'.
  // The second case has `new_yun` set and must still get the usual greeting.
  set_table('AVGPREGNANT', [{ stage: 103, content: 'expecting' }])
  set_table('AVGNORMAL', [
    { stage: 103, content: 'usual' },
    { stage: 998, content: 'captive' },
  ])
  set_table('SBAVG', [{ id: 300, content: 'ill' }])
  expect(script({ type: OZ_AVG.SHQ, ...param })[1]?.text).toBe(greeting)
})

const gift = (shuliang: number) => [{ type: 4, id: 901, shuliang }]
const { xyq, hxtx, bnsf } = fz_skill

// An empty line opens each skill. With `xyq` a positive award leads to 'b' and a negative one to
// 'c', and the story ends there; skill 1 tells all three lines. The last case shows that several
// skills are told one after another, each with its awards on a line of its own story.
test.each<[SkillResult[], string[]]>([
  [[{ id: xyq, awards: gift(1) }], ['', 'a', 'b*']],
  [[{ id: xyq, awards: gift(-1) }], ['', 'a', 'c*']],
  [[{ id: hxtx, awards: gift(1) }], ['', 'a', 'b*']],
  [
    [
      { id: bnsf, awards: gift(1), [bnsf]: { user_name: 'U', feizi_name: 'F' } },
      { id: 1, awards: gift(1) },
    ],
    ['', 'a*', 'UF', '', 'a', 'b*', 'c'],
  ],
])('the story of the skills %j, with * where the awards are', (skill, told) => {
  // Only `bnsf` reads chapter 2, where '{0}{1}' becomes 'UF' from the two names in its result; the
  // other skills share chapter 1.
  set_table(
    'ZINVSKILL',
    [1, xyq, hxtx, bnsf].map((id) => ({ id, avg_id: id === bnsf ? 2 : 1 })),
  )
  set_table('AVG', [
    ...['a', 'b', 'c'].map((content) => ({ chapter: 1, content })),
    ...['a', '{0}{1}'].map((content) => ({ chapter: 2, content })),
  ])
  // The first two lines come before the skills and are cut off.
  const lines = script({ type: OZ_AVG.SHQ, cd, skill }).slice(2)
  expect(lines.map(({ text, skill_awards }) => text + (skill_awards ? '*' : ''))).toEqual(told)
})

test('a cure that ends an illness is told by the old state, and once more after the story', () => {
  set_table('SBAVG', [{ id: 102, content: 'better' }])
  const liaoxiao_info = { item: 901, old_value: 30, now_value: 0, true_liaoxiao: 2 }
  const param: DialogueParam = { type: OZ_AVG.SCDJ, cd, item_id: 901, sctype: 'fz_cg', liaoxiao: '4|12', liaoxiao_info }
  const [, cure, thanks] = script(param)
  // The test gives no `success`, so the builder has to put it on `param` while the story is made.
  // Its message floats only when it is called, which is why the floats are read last.
  param.success?.()
  expect([cure?.text, thanks?.text, page.floats()]).toEqual([
    expect.stringMatching(/^better\n.*30/),
    Lang.sc002,
    [texts.format(Lang.scdju015, cd.name)],
  ])
})

test('a baby in the nursery answers a tonic as it does every gift', () => {
  build.PREV_SCENE_ID = 'HzHudongScreen'
  const baby = { ...cd, zhuangtai: hz_zt.baby }
  const lines = script({ type: OZ_AVG.SCDJ, cd: baby, item_id: 2010, sctype: 'fz_sb' })
  // Put back before the expectation, so that a failed one does not leave the scene set for later
  // tests.
  build.PREV_SCENE_ID = ''
  expect(lines.at(-1)?.text).toBe(Lang.sc011)
})

test('a treasure tells its count so far, and then counts on', () => {
  const palace = retrv('PalaceProxy')
  build.CURR_SCENE_ID = 'HzHudongScreen'
  palace.bj_info[46002] = { noble: 46002, level: 1, star: 0, type: 2, zinv_id: 7 }
  palace.noble_awa[2] = 0
  const last = script({ type: OZ_AVG.baoju, cd: { id: '7' }, award: gift(1), add_num: '1' }).at(-1)
  // The text has to be made before the count is raised: it still says 0/1 while the proxy already
  // holds 1.
  expect([last?.text, last?.skill_awards, palace.noble_awa[2]]).toEqual([expect.stringContaining('0/1'), gift(1), 1])
})

test("an activity's branch names another activity's lines of the same chapter, which come first", () => {
  const row = (act_id: number, chapter: number) => ({ act_id, chapter, content: `${act_id}.${chapter}` })
  set_table('ACTAVG', [row(1, 2), row(5, 1), row(5, 2)])
  script({ type: OZ_AVG.ACT, cd: { act_id: 1, chapter: 2 } })
  // Only the activity is named, and the chapter stays that of the open dialogue: '5.2' is added
  // and '5.1' is not. Nothing has read the first line yet, so '1.2' is still there behind it.
  retrv('AVGProxy').push_apis('5')
  expect(retrv('AVGProxy').avg_jqs.map(({ content }) => content)).toEqual(['5.2', '1.2'])
})

test('she speaks in the clothes that she has chosen to show, unless the story says otherwise', () => {
  stand_in('ClothesProxy', { show_avatar: [2005, 4005], get_cloth_detail: () => undefined })
  set_table('TASKJQ', [
    { step1_id: 1001, avatar: 1, content: 'a' },
    { step1_id: 1001, avatar: '1?crown:none' as never, content: 'b' },
  ])
  // Makes the dialogue anew at each call, so that the second reading sees the changed
  // `cloth_flag`.
  const seen = () => script({ type: OZ_AVG.FB, id: 1 }).map(({ role_p }) => role_p)
  expect(seen()[0]).not.toContain('robe')
  retrv('GameProxy').cloth_flag = 1
  // The plain avatar gets the chosen robe and the usual facing; the one with its own settings
  // keeps `crown:none` at its end.
  expect(seen()).toEqual([expect.stringMatching(/robe:.*faces:right/), expect.stringMatching(/robe:.*crown:none$/)])
})

test('a fixed story offers its answers, and goes on with its next line whatever she says', () => {
  set_table('AVGJUQING', [
    { type: `${OZ_AVG.HSH}`, content: 'a', jump: 'yes>x|no>' },
    { type: 'x', content: 'b' },
  ])
  const [line] = script({ type: OZ_AVG.HSH })
  retrv('AVGProxy').push_apis('x')
  // The length stays 1 because the answer adds nothing: the row of type 'x' is not brought in.
  expect([line?.opt, retrv('AVGProxy').avg_jqs.length]).toEqual(['yes>x|no>', 1])
})
