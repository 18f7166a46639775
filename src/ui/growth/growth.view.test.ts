/*
 * Drives the growth views on a test stage with taps and slider moves, and compares one shared log
 * with what should have happened. Amounts come from `stock`, which the proxies read at each call,
 * so a test sets it before it shows a view and may change it midway. Commands and requests end in
 * `log`, in the order they occurred, so an expectation also proves that order. The last tests turn
 * to effects, panels and the plain sums of talent stars.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { facade } from '#core/facade/facade'
import { item, silver } from '#core/growth/cost'
import { by_exp, feeds_of } from '#core/growth/curve'
import { by_steps } from '#core/growth/ladder'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { Tools } from '#core/tools/Tools'
import { ViewTool } from '#core/views/ViewTool'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { openStage, type TestStage, tap } from '#engine/testing'
import { BasicUI } from '#ui/base/BasicUI'
import { play_then } from '#ui/base/play_then'
import { pass } from '#ui/base/testing'
import { open_content } from '../testing'
import { attr_lines, CompareUI } from './CompareUI'
import { FeedUI, type Meal } from './FeedUI'
import { HeroSJConfirmAlert } from './HeroSJConfirmAlert'
import { Panels } from './Panels'
import { StagesUI } from './StagesUI'
import { type Step, StepUI } from './StepUI'
import { SunvoSJConfirmAlert } from './SunvoSJConfirmAlert'
import { talent_gains } from './talent_step'
import { ZFJueSJConfirmAlert } from './ZFJueSJConfirmAlert'

let stage: TestStage
let log: unknown[]
/** Silver is number 0. */
let stock: Record<number, number>

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  await open_content('LEVEL STARADVANCE')
  log = []
  stand_in('PackProxy', { get_item_num: (id: number) => stock[id] ?? 0 })
  stand_in('DataProxy', { get_currency: () => stock[0] ?? 0, get_tishi: () => 0 })
  facade.registerCommand('SHOW_TOP_UI', ({ body }) => log.push((body as { text: string }).text))
  facade.registerCommand('POP_VIEW', ({ body }) => log.push(body))
  facade.registerCommand('CHOOSE_CHECK', () => log.push('offer'))
  facade.registerCommand('CLOSE_POP', () => log.push('closed'))
  // Keeps requests from going out and logs them; vitest runs the function returned below after
  // each test, which gives the real method back.
  const sending = vi.spyOn(Tools, 'cs_data').mockImplementation((sent) => void log.push(sent))
  return () => sending.mockRestore()
})

function show<V extends DisplayNode>(view: V): V {
  stage.stage.addChild(view)
  stage.step()
  return view
}

/**
 * Lets 400 ms pass, then taps the stage at the middle of the part. The tap is not handed to the
 * part itself, so a hidden button gets nothing, as the preview case expects.
 */
function tap_on(part: DisplayNode): void {
  stage.step(400)
  const { x, y } = part.toStage(part.width / 2, part.height / 2)
  tap(x, y)
}

const request = (level: number) => ({ t: OZ_NETS.CS_HERO_UPLV, id: 1, level })
const asked = (name: string, param: object) => ({ name, param: expect.objectContaining(param) })

/**
 * A step from level L costs L of item 901 and 10 silver, so from level 2 the next one takes 2 and
 * 10. Fields in `more` win over these defaults.
 */
function step_ui(more: Partial<Step> = {}): StepUI {
  const ui = show(new StepUI())
  const ladder = by_steps(9, (level) => [item(901, level), silver(10)])
  ui.set_data({ ladder, level: 2, request, short: 'short', one_key: {}, ...more })
  return ui
}

/**
 * Pays 2 + 3 + 4 = 9 of item 901 and so reaches level 5; level 6 would take 14.
 */
const RICH = { 901: 10, 0: 99 }

// The last column is the log after the one key, by default the same as after the step's button.
// Silver left to the server still yields level 3, since the highest level is at least the next
// one. Below the gate, cap 4 cuts the reach of 5 down to 4.
test.each<[string, typeof stock, Partial<Step>, step: unknown[], one_key?: unknown[]]>([
  ['covered', RICH, {}, [request(3)], [request(5)]],
  ['an item short', { 901: 1 }, {}, ['short：晨读小抄']],
  ['silver short', { 901: 9 }, {}, ['offer']],
  ['silver short, with a toast', { 901: 9 }, { silver: { toast: 'poor' } }, ['poor']],
  ['silver left to the server', { 901: 9 }, { silver: 'server' }, [request(3)]],
  ['at the gate', RICH, { gate: { cap: 2, text: 'wait' } }, ['wait']],
  ['at a gate that counts last', { 901: 1 }, { gate: { cap: 2, text: 'wait', last: true } }, ['short：晨读小抄']],
  ['at a gate that the server judges', RICH, { gate: { cap: 2, text: 'wait', judge: 'server' } }, [request(3)]],
  ['below the gate', RICH, { gate: { cap: 4, text: 'wait' } }, [request(3)], [request(4)]],
  ['at the top', RICH, { level: 9 }, []],
  ['a preview', RICH, { preview: true }, []],
])('a step and one key: %s', (_, owned, more, step, one_key = step) => {
  stock = owned
  const ui = step_ui(more)
  tap_on(ui.ok_b)
  expect(log.splice(0)).toEqual(step)
  tap_on(ui.yj_b)
  expect(log).toEqual(one_key)
})

test('with a question, one key climbs once she has agreed', () => {
  stock = RICH
  tap_on(step_ui({ one_key: { question: 'to {0}?' } }).yj_b)
  const [question] = log.splice(0) as [{ param: { success(): void } }]
  expect(question).toEqual(asked('XYSJAlert', { param: 'to 5?', item: [item(901, 9), silver(30)] }))
  question.param.success()
  expect(log).toEqual([request(5)])
})

test('sources leave the silver out, and the count tip adds up to the goal', () => {
  stock = RICH
  const tip = vi.spyOn(Tools, 'show_num_need')
  const ui = step_ui({ goal: 5 })
  tap_on(ui.getway_b)
  expect(log).toEqual([asked('GetWayView', { arr: [{ type: itemtype.ITEM, id: 901 }] })])
  tap_on(ui.numtip_b)
  expect(tip.mock.calls).toMatchObject([[{ need: [item(901, 9), silver(30)], max: 5 }]])
  tip.mockRestore()
})

test('a cost follows silver', () => {
  stock = { 901: 5, 0: 3 }
  const { cost } = step_ui()
  stock[0] = 40
  Tools.notice('CURRENCY_CHANGED', 40, String(itemtype.YINBI))
  expect(cost.cost_list.data).toMatchObject([{ has: 5 }, { has: 40 }])
})

/** 3 of 10 and then 9 of 50 are chosen, where 75 are missing to the cap. */
function overfed(more: Partial<Meal>): FeedUI {
  const ui = show(new FeedUI())
  const curve = by_exp(
    [20, 100, 900].map((total, at) => [at + 1, total] as const),
    (row) => row,
  )
  // Item 903 is in no test's stock, so the second entry of the list is 902, the feed of 50.
  const feeds = feeds_of([901, 903, 902], [10, 20, 50])
  // Writes the chosen amounts as digits: 3 of one feed and 1 of the next become level 31.
  const counted: Meal['request'] = (chosen) => request(chosen.reduce((digits, { num }) => digits * 10 + num, 0))
  ui.set_data({ curve, feeds, exp: 25, cap: 2, price: 2, request: counted, full: 'full', waste: 'lose {0}', ...more })
  ui.slider.value = 3
  stage.step()
  tap_on(ui.item_list.element(1) ?? ui)
  ui.slider.value = 9
  return ui
}

const wasting = asked('AlertView', { param: 'lose 5', request: request(31) })

// The slider falls from 9 to 1: after 30 there are 45 open, which one feed of 50 covers, with 5
// wasted. At price 2 the 80 cost 160, so 159 are too few; with free waste only 75 are charged,
// 150. With 45 experience just 55 are missing, so two feeds of 10 go back and 60 remain, hence 11.
test.each<[string, number, Partial<Meal>, unknown]>([
  ['asks about the waste', 160, {}, wasting],
  ['charges for the waste', 159, {}, 'offer'],
  ['unless it is free', 150, { waste_is_free: true }, wasting],
  ['gives smaller items back', 160, { gives_back: true, exp: 45 }, asked('AlertView', { request: request(11) })],
])('feeding stops at the cap and %s', (_, coins, more, outcome) => {
  stock = { 901: 5, 902: 9, 0: coins }
  const ui = overfed(more)
  expect(ui.slider.value).toBe(1)
  tap_on(ui.ok_b)
  expect(log).toEqual(['full', outcome])
})

// Item 902 drops out and 901 shrinks from 3 to 2, so 20 experience is fed: there is no waste to
// ask about, and the digits are a plain 2.
test('what has left the bag is no longer chosen', () => {
  stock = { 901: 5, 902: 9, 0: 999 }
  const ui = overfed({})
  stock = { 901: 2, 0: 999 }
  Tools.notice('CURRENCY_CHANGED', 999, String(itemtype.YINBI))
  tap_on(ui.ok_b)
  expect(log).toEqual(['full', request(2)])
})

test("a hero's slider ends where her items do, and tells when they carry beyond the choice", async () => {
  // Levels 4, 5 and 6 are reached with 267, 462 and 728; one item gives 500.
  stock = { 902: 1 }
  // 140 + 500 = 640 passes 462 but not 728, so level 5 is the end. The slider starts at 4, where
  // the item carries further and the text shows; from 5 it reaches no other level, and the text is
  // gone.
  const alert = show(new HeroSJConfirmAlert({ id: 1, level: 3, exp: 140, c_max: 40 }))
  await pass(300)
  expect([alert.slider.value, alert.over_t.alpha]).toEqual([4, 1])
  alert.slider.value = 99
  await pass(300)
  expect(alert.over_t.alpha).toBe(0)
  tap_on(alert.ok_b)
  expect(log).toEqual(['closed', request(5)])
})

// The same 640 goes beyond level 4 in both cases, but only a cap of 40 leaves levels for the rest
// to count towards.
test('experience is not promised to be kept where the highest level leaves no room for it', () => {
  stock = { 902: 1 }
  const told = (c_max: number) => show(new HeroSJConfirmAlert({ id: 1, level: 3, exp: 140, c_max })).over_t.text
  expect([told(40), told(4)]).toEqual([Lang.h0206, Lang.growth_lost])
})

/**
 * Its case expects the request without 'closed' before it: this popup does not close itself on
 * sending.
 */
class Waiting extends HeroSJConfirmAlert {
  protected override readonly closed_by_reply = true
}

/**
 * One item gives 20: four lift 10 to 90, exactly what level 3 takes in the table set below. 99
 * would pass level 5 at 220, but `c_max` holds at 4.
 */
const companion = { mid: 128, type: 2, level: 1, exp: 10, c_max: 4, item_arr: [901], exp_arr: [20] }
const companion_to = (level: number) => ['closed', { t: OZ_NETS.CS_SUNVO_SJ, mid: 128, type: 2, level }]

test.each<[string, typeof stock, () => Pick<Waiting, 'slider' | 'ok_b'> & DisplayNode, unknown[]]>([
  [
    // Spirits reach levels 6 and 7 with 486 and 717.
    'a spirit, by its own items and experience',
    { 902: 9, 912: 1 },
    () => new HeroSJConfirmAlert({ id: 7, level: 3, exp: 90, elf: true }),
    ['closed', { t: OZ_NETS.CS_LINGYAO_SHENGJI, id: 7, level: 6 }],
  ],
  ['a line that waits for its reply', { 902: 1 }, () => new Waiting({ id: 1, level: 3, exp: 140 }), [request(5)]],
  ['a companion', { 901: 4 }, () => new SunvoSJConfirmAlert(companion), companion_to(3)],
  ['a companion with more than enough', { 901: 99 }, () => new SunvoSJConfirmAlert(companion), companion_to(4)],
  [
    // 6 are paid, and level 5 takes 10, each further one 5.
    "a formation's art, into its second band",
    { 901: 18 },
    () => new ZFJueSJConfirmAlert({ level: 3, quality: 2, way_id: 8 }),
    ['closed', { t: OZ_NETS.CS_ZJUE_SJ, way_id: 8, level: 7 }],
  ],
])('the highest level of %s', (_, owned, make, outcome) => {
  stock = owned
  set_table(
    'HEROSUNVOLEVEL',
    [0, 40, 90, 150, 220].map((exp, at) => ({ level: at + 1, exp })),
  )
  // `cost_sum` is the total at a row's level and `cost` the price of each level after it. With 6
  // paid, 18 more make 24: level 7 stands at 20, level 8 at 25. The row of type 1 must not count
  // for quality 2.
  set_table('WAR_JUE_ADD', [
    { type: 1, lv: 1, cost: '4#901#1', cost_sum: '4#901#1' },
    { type: 2, lv: 1, cost: '4#901#2', cost_sum: '4#901#2' },
    { type: 2, lv: 5, cost: '4#901#5', cost_sum: '4#901#10' },
    { type: 2, lv: 9, cost: '', cost_sum: '4#901#30' },
  ])
  const alert = show(make())
  alert.slider.value = 99
  tap_on(alert.ok_b)
  expect(log).toEqual(outcome)
})

test('with nothing to choose it opens and sends nothing', () => {
  stock = {}
  tap_on(show(new HeroSJConfirmAlert({ id: 1, level: 3, exp: 140, c_max: 40 })).ok_b)
  expect(log).toEqual([Lang.h0019])
})

test("a ladder's slider ends at the caller's cap, and a callback takes the place of the request", () => {
  stock = { 901: 99 }
  // Each level takes two of the item: from 2 to the cap of 6 that is 8, though the stock would pay
  // up to 9.
  const apis = [1, 9].map((lv) => ({ lv, cost: '4#901#2', cost_sum: `4#901#${2 * lv}` }))
  const alert = show(new ZFJueSJConfirmAlert({ level: 2, c_max: 6, apis, succ: (level) => log.push(level) }))
  alert.slider.value = 99
  expect(alert.cost.cost_list.data).toMatchObject([{ id: 901, num: 8 }])
  tap_on(alert.ok_b)
  expect(log).toEqual(['closed', 6])
})

test.each([
  ['an effect', 'fasj', 2000],
  ['a missing effect', 'no_such_effect', 100],
])('taps wait for %s, and it goes on once', async (_, name, ms) => {
  stock = RICH
  const ui = step_ui()
  await ui.as_dragon(name)
  play_then(ui, name, () => log.push('next'))
  // Taps directly, because the 400 ms of `tap_on` could already outlast the wait for a missing
  // effect. This tap must be swallowed; only the later one may send.
  const { x, y } = ui.ok_b.toStage(9, 40)
  tap(x, y)
  await pass(ms)
  tap_on(ui.ok_b)
  await pass(6000, 500)
  expect(log).toEqual(['next', request(3)])
})

test('nothing follows an effect whose view has left', async () => {
  const ui = step_ui()
  for (const name of ['fasj', 'no_such_effect']) play_then(ui, name, () => log.push(name))
  ui.removeSelf()
  await pass(6000, 500)
  expect(log).toEqual([])
})

test('an effect whose download hangs is waited for five seconds', async () => {
  const ui = step_ui()
  const loading = vi.spyOn(ViewTool, 'as_dragon').mockReturnValue(new Promise(() => {}))
  play_then(ui, 'fasj', () => log.push('next'))
  loading.mockRestore()
  await pass(4000, 500)
  expect(log).toEqual([])
  await pass(1500, 500)
  expect(log).toEqual(['next'])
})

test('what has risen flashes, but not when another is shown', () => {
  const compare = show(new CompareUI())
  const stages = show(new StagesUI())
  const gleams = vi.spyOn(ViewTool, 'as_dragon')
  const steps = [
    [1, 4],
    [1, 5],
    [1, 6],
    [2, 10],
  ] as const
  // The first showing has nothing to rise from. From 4 to 5 both the value and the stage at 5
  // flash, from 5 to 6 only the value. Then `of` changes, so neither does, though 10 is higher and
  // a stage.
  const flashes = steps.map(([of, value]) => {
    gleams.mockClear()
    compare.set_data({ of, lines: attr_lines({ HP: value, AD: 1 }) })
    stages.set_data({ of, value, stages: [5, 10].map((at) => ({ at, text: '', hint: '' })) })
    for (const ms of [50, 50]) stage.step(ms)
    return gleams.mock.calls.length
  })
  gleams.mockRestore()
  expect(flashes).toEqual([0, 2, 1, 0])
})

test('a panel is made once, and only the one in front is refreshed', () => {
  const maker = (tab: string) => () => {
    log.push(`made ${tab}`)
    return Object.assign(new BasicUI(), { fresh_pop: (value = 0) => log.push(tab + value) })
  }
  const host = show(new BasicUI())
  const panels = new Panels<'a' | 'b', number>(host, { a: maker('a'), b: maker('b') })
  // The second visit to a logs 'a1' without 'made a'; b stays a child of the host but is no longer
  // present.
  for (const tab of ['a', 'b', 'a'] as const) panels.show(tab, 1)
  panels.fresh(2)
  expect(log).toEqual(['made a', 'a1', 'made b', 'b1', 'a1', 'a2'])
  expect(host.children.map(({ present }) => present)).toEqual([true, false])
})

const HERO = { Talent: 3, hero_type: 1 }

// Star 1 has no row before it, so all 120 count. Gems compare flat with flat and percent with
// percent: 50 - 0 and 3 - 1. The spirit's 240 - 40 and the keepsake's 5 - 2 use the tables set
// below, where the row of hero_type 3 would give 1 instead.
test.each([
  [{ api: { ...HERO, type: 1, star: 3, self_add: '1#3.6#1' } }, ['生命+1.2%']],
  [{ api: { ...HERO, type: 2, star: 2, HP: 240, AD: 14, self_add: '' } }, ['生命+120', '攻击+7']],
  [{ api: { ...HERO, type: 2, star: 1, HP: 120 } }, ['生命+120']],
  [
    { type: 'gem', api: { star: 2, att_add: '1#50#0|1#3#1' }, oldapi: { star: 1, att_add: '1#1#1' } },
    ['生命+50', '生命+2%'],
  ],
  [{ type: 'elf', api: { ...HERO, type: 2, star: 2, HP: 240 } }, ['生命+200']],
  [{ type: 'xw', api: { hero_type: 1, star: 2, self_add: '2#5#1' } }, ['攻击+3%']],
])('a talent star tells what it adds to the one before, case %#', (step, gains) => {
  set_table('ELFADVANCE', [{ ...HERO, type: 2, star: 1, HP: 40 }])
  set_table('KEEPSAKE_ADVANCE', [
    { hero_type: 3, star: 1, self_add: '2#4#1' },
    { hero_type: 1, star: 1, self_add: '2#2#1' },
  ])
  expect(talent_gains(step)).toEqual(gains)
})
