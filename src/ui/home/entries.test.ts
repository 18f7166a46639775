/*
 * Checks the lists of entries and the greetings of events without any screen. Before each test the
 * page, the tables and the proxies are set up anew, with no activity listed; `open` then decides
 * which activities are listed and which of them run. Dots go through the one array `lit`: the
 * proxy adds to it when a greeting lights a dot and reads it when an entry asks for one. Tests
 * move the clock or change a run's times to get from one phase of an event to the next.
 */
import { beforeEach, expect, test } from 'vitest'
import type { ActyTimeItem } from '#activity/state/entry'
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_TAG } from '#core/names/tags'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fresh_page, stand_in } from '#core/testing'
import { load_tools, Tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import { events, greet_events } from './events'
import { everyday, further } from './everyday'
import { festivities, greet_festivity } from './festivities'
import { get_dl_param } from './posters'

/**
 * The global object, on which tests set `shh` and `offline_acty`.
 */
const page = globalThis as unknown as Record<string, unknown>
const DAY = 86_400_000

const MODULES = ['sjian', 'mail', 'shop', 'task', 'nhhdong', 'limit']

let lit: string[]

/** A day on which these activities are listed, and those that run among them. */
function open(listed: readonly number[] = [], running: readonly number[] = []): void {
  // Times are in seconds: a run has long begun and ends 100 seconds from now, so it is neither
  // still to come nor over unless a test changes it.
  const run = (act: number): ActyTimeItem =>
    ({ id: `${act}`, act_id: `${act}`, startTime: 0, endTime: Tools.s_time + 100 }) as ActyTimeItem
  // Only listed activities get a run. One that is to run has to be in both arrays, or
  // `current_run` finds its number but no row.
  const runs = Object.fromEntries(listed.map((act) => [act, run(act)]))
  stand_in('ActyProxy', { acty_time: runs })
  stand_in('JingJiProxy', { kfld_act_id: 503, kfld_act_arr: [500, 503] })
  stand_in('Acty2Proxy', {
    any_lit: () => lit.includes('acty'),
    name_of: () => '',
    current_act: () => undefined,
    xs_libao_info: [{ state: 0 }],
    // Mode 2 asks for what runs, any other mode for what is listed. Ids may come as text, hence
    // the conversion.
    check_act_open_by_type: (act: unknown, mode?: number) => (mode === 2 ? running : listed).includes(Number(act)),
    // Those that run are searched first: with 503 and 540 listed and 540 running, a family of both
    // gives 540. If none fits, key 0 is looked up, which gives undefined as long as no test lists
    // a 0.
    current_run: (family: readonly unknown[]) =>
      runs[[...running, ...listed].find((act) => family.map(Number).includes(act)) ?? 0],
  })
}

beforeEach(async () => {
  fresh_page()
  await load_tools()
  // The place in the array becomes the id, so `sjian` has 0 and `limit` has 5. The table takes its
  // column names from the row before these.
  const rows = MODULES.map((fun, id) => [id, fun, 1, 1])
  ApiTool.add_json(JSON.stringify({ data: [['id', 'fun', 'type', 'param'], ...rows] }), 'OPEN')
  Object.assign(Lang, { home_entries: {}, home_team: [], acty_name: {}, actydlparam: {}, actydltype: {} })
  lit = []
  stand_in('GameProxy', { user_lv: 10, hzgl_time: undefined, get_once: () => false } as object)
  stand_in('DataProxy', {
    get_tishi: (key: string) => (lit.includes(key) ? 1 : undefined),
    // Both functions read the variable anew at each call, so a test may simply put another array
    // into `lit`.
    fresh_tishi: ({ key, ret }: { key: string; ret: number }) => void (ret && lit.push(key)),
  })
  open()
  page.shh = false
})

const names = () => everyday().map(({ art }) => art)

test.each([
  [false, 'dev', false, OZ_COMMON.MAIN_VIEW.filter((name) => name !== 'hzglai')],
  [false, OZ_TAG.PF_WX_GAME, false, [...OZ_COMMON.MAIN_VIEW.filter((name) => name !== 'hzglai'), 'adddesktop']],
  [true, 'dev', false, ['sjian', 'mail', 'shop', 'task']],
  [true, OZ_TAG.PF_WX_GAME, true, ['sjian', 'mail', 'task']],
])('the rail while a store reviews the game: %s, on %s with iOS %s', (shh, OZTag, IsIOS, expected) => {
  page.shh = shh
  Object.assign(AppConfig, { OZTag, IsIOS })
  expect(names()).toEqual(expected)
})

test('during the anniversary the hall of activities has no red dot', () => {
  lit = ['acty']
  const hall = () => everyday().find(({ art }) => art === 'nhhdong')?.ts
  expect(hall()).toBe(true)
  // `acty` is still lit here, so the dot can only go because of the anniversary.
  open([OZ_COMMON.ZNQ])
  expect(hall()).toBe(false)
})

test.each([
  [OZ_TAG.PF_QQ_GAME, -10, true],
  [OZ_TAG.PF_QQ_GAME, 10, false],
  [OZ_TAG.VIVO_WD, -10, false],
])("the platform's own event on %s, %i seconds ahead", (OZTag, ahead, shown) => {
  AppConfig.OZTag = OZTag
  // The pair is beginning and end: at -10 the event has begun and is shown, at 10 it is still to
  // come and is not.
  page.offline_acty = { qq_xinghuo: [Tools.s_time + ahead, Tools.s_time + 100] }
  expect(further().some(({ art }) => art === 'xinghuo')).toBe(shown)
})

test('a store that reviews the game sees no event and no gifts for sale', () => {
  open([503, 540])
  const seen = () => [...events(), ...festivities()].map(({ art }) => art)
  expect(seen()).toEqual(['kfldrkou2', 'rukou540', 'xslb'])
  page.shh = true
  expect(seen()).toEqual([])
})

test('an event says whether it is still to come, runs or is over', () => {
  Lang.wsf41 = ['soon', 'now', 'past']
  const note = () => events().map((entry) => entry.note?.())
  // Listed and running gives "now". Listed alone gives "past", since the run began at 0, and
  // "soon" once its beginning is moved 10 seconds ahead.
  open([540], [540])
  expect(note()).toEqual(['now'])
  open([540])
  expect(note()).toEqual(['past'])
  // Changes the run that the last `open` made; another `open` would build a new one with the old
  // times.
  Object.assign(find_proxy('ActyProxy')?.acty_time?.[540] ?? {}, { startTime: Tools.s_time + 10 })
  expect(note()).toEqual(['soon'])
})

test.each([
  ['a brawl that runs', 503, true, 'acty503_first'],
  ['a brawl that is only announced', 503, false, undefined],
  ['an expedition that runs', 533, true, 'acty533_first'],
  ['the chariots, even when they are only announced', 540, false, 'acty540_first'],
  ['the puzzle, which greets nobody', 538, true, undefined],
])('the first look of a day at %s', (_, act, runs, key) => {
  open([act], runs ? [act] : [])
  // The waits add up: a look at once, one a second later, and one a day after that. The second
  // falls on the same day and must light nothing, while the third lights the dot again.
  for (const wait of [0, 1000, DAY]) {
    clock.step(wait)
    lit = []
    greet_events()
    expect(lit).toEqual(key && wait !== 1000 ? [key] : [])
  }
})

test('the draws call for a first look until they are over', () => {
  const called = () => {
    lit = []
    greet_festivity()
    return lit
  }
  open([240])
  expect(called()).toEqual(['acty_xianshi_240_first'])
  // One second ago is enough for the draws to count as over.
  Object.assign(find_proxy('ActyProxy')?.acty_time?.[240] ?? {}, { endTime: Tools.s_time - 1 })
  expect(called()).toEqual([])
})

test('a poster has the parts of its layout, with its own text and colours that are numbers', () => {
  // `dltype` picks the common layout. The row's `dltext` takes the place of the text in `desc_d`,
  // its own parts such as `ok_d` are added, and colours written as text become numbers.
  Lang.actydltype = { plain: { desc_d: { x: 1, text: 'common' }, time_d: { textColor: '0xff0000' } } }
  Lang.actydlparam = {
    7: { dltype: 'plain', dltext: 'own', ok_d: { right: 2 } },
    8: { dltype: 'plain' },
    9: { bg: 'b' },
  }
  expect(get_dl_param('7')).toEqual({
    desc_d: { x: 1, text: 'own' },
    time_d: { textColor: 0xff0000 },
    ok_d: { right: 2 },
  })
  // Asked for after 7, which has a text of its own: the common layout must not have been changed
  // by that.
  expect(get_dl_param('8').desc_d).toEqual({ x: 1, text: 'common' })
  // Without a layout only the row's own fields are left, and without a row an empty object.
  expect([get_dl_param('9'), get_dl_param('10')]).toEqual([{ bg: 'b' }, {}])
})
