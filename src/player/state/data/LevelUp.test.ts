/*
 * Checks how level gains and won stages are gathered and then shown, on a page that is played
 * afresh for each test. Levels arrive as server messages through notice; check_lv_up or
 * check_module_open then brings out what has gathered. Results are read from the proxies and from
 * the notices that the page recorded. The expected numbers rest on a start at level 36 with 74
 * stamina.
 */
import { beforeEach, expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { type Playing, play } from '#dev/server/playing'
import type { LevelGain } from './LevelUp'

let page: Playing

beforeEach(() => {
  page = play()
})

const learn = (level: number, tili = 100): void => notice(OZ_NETS.SC_USER_EXP_UP, { exp: 5, level, tili })
const opened = (from: number, to: number) =>
  ApiTool.getAPI('OPEN')
    .filter(({ type, param, unlock_display }) => type === 1 && param > from && param <= to && unlock_display)
    .map(({ id }) => id)
const alerts = () => page.bodies(OZ_NOTICE.POP_VIEW).filter(({ name }) => name === 'UserLVUpAlert')
const over = () => page.bodies(OZ_NOTICE.FIGHT_OVER).length

test('levels gained in two steps are shown once, with all that they open', () => {
  const data = retrv('DataProxy')
  const spend_down_to = (left: number) => notice(OZ_NETS.SC_DATA_CURRENCY, { totals: { [itemtype.TILI]: left } })
  learn(38, 90)
  spend_down_to(20)
  // The first gain still waits, so its newtl grows by what this message adds to the current
  // stamina: 90 + 60 - 20 = 130. The 70 spent in between lower ud_tili but not the gain.
  learn(41, 60)
  expect([retrv('GameProxy').user_lv, data.ud_tili, data.ud_uexp, alerts().length]).toEqual([41, 60, 5, 0])
  spend_down_to(5)
  data.check_lv_up()
  expect(alerts()).toMatchObject([{ param: { oldlv: 36, newlv: 41, oldtl: 74, newtl: 130 } }])
  expect([data.kaiqi.toSorted(), over()]).toEqual([opened(36, 41), 0])
  // The gain left the queue when it was shown, so this call finds none and ends the chain with
  // FIGHT_OVER.
  data.check_lv_up()
  expect([alerts().length, over()]).toEqual([1, 1])
})

test.each([
  ['the first draw is explained at once', 5, true],
  ['new clothes are explained when she comes home by herself', 10, false],
])('%s', (_, level, leads_home) => {
  retrv('GameProxy').user_lv = level - 1
  retrv('GuideProxy').need_guide_ids = ApiTool.getAPI('GUIDEINFO').map(({ id }) => id)
  learn(level)
  retrv('DataProxy').check_lv_up()
  expect(alerts().map(({ param }) => Boolean((param as LevelGain).jump_mainscreen))).toEqual([leads_home])
})

test('an answer that comes again raises nothing twice', () => {
  for (const level of [37, 37, 36]) learn(level)
  expect(retrv('DataProxy').lvup_info).toMatchObject([{ oldlv: 36, newlv: 37 }])
  expect(page.bodies(OZ_NOTICE.USER_LV_CHANGE).length).toBe(1)
})

test('no answer raises her above the last level', () => {
  // Without the cap this number would also be the bound of the loop in check_lv_up that opens
  // level after level.
  learn(1e308)
  retrv('DataProxy').check_lv_up()
  const last = Number(ApiTool.getAPI('LEVEL').at(-1)?.id) + 1
  expect(alerts()).toMatchObject([{ param: { newlv: last } }])
})

test('the dot of the growth fund comes with the level of its next step', () => {
  retrv('GameProxy').user_jijin = 3
  const lit = (level: number) => {
    learn(level)
    return retrv('DataProxy').get_tishi('acty_changqi_kfjj')
  }
  expect([lit(39), lit(40)]).toEqual([0, 1])
})

/** The hard side of the story opens with stage 8, and this guide shows it. */
const ELITE_GUIDE = 131

// Stage 8 counts as newly won while the newest stage is at most 9, so 20 opens nothing. Once the
// guide is done the function is not queued for the home screen, yet FIGHT_OVER still comes.
test.each([
  ['for the first time', 9, [ELITE_GUIDE], 1],
  ['after its guide', 9, [], 0],
  ['again', 20, [ELITE_GUIDE], 0],
])('a stage won %s', (_, newest, guides, functions) => {
  const data = retrv('DataProxy')
  retrv('GameProxy').normal_fb_stage = newest
  retrv('GuideProxy').need_guide_ids = guides
  data.check_module_open(8)
  expect([data.kaiqi.length, over()]).toEqual([functions, 1])
  if (functions) expect(data.kaiqi).toEqual([ApiTool.getAPINode('OPEN', { fun: 'jyfben' })?.id])
})
