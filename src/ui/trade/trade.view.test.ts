/*
 * Shows shop, pack, draw and ranking views on a test stage, taps them, and checks what each tap
 * sends, opens or tells. One shared log stands where the outside would be: floated texts, opened
 * views, payments and sent requests all land in it in the order they happen, so most checks
 * compare that list. Before each test comes a fresh stage and page and an empty log. Waiting is
 * done by stepping the stage, which also drives timeouts and countdowns.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { facade } from '#core/facade/facade'
import { item } from '#core/growth/cost'
import { Main } from '#core/Main'
import { ios_limit } from '#core/names/channels'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fresh_page, stand_in } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import { buy_pack, type Pack } from '#core/tools/packs'
import { recharge } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import { lead_back, whereabouts_of } from '#core/views/whereabouts'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { openStage, type TestStage, tap } from '#engine/testing'
import type { MsjPhRender } from '#ui/cells/MsjPhRender'
import { DrawBarUI } from '#ui/draws/DrawBarUI'
import { leaders, SpecimenRanks } from '#ui/ranks/specimens'
import { open_content } from '../testing'
import type { Ware } from './exchange'
import { PackRowRender } from './PackRowRender'
import { ask, pack, SpecimenShop } from './specimens'
import type { WareRender } from './WareRender'

let stage: TestStage
let log: unknown[]

// The handlers read the variable log when they run, so they push into the fresh array that is set
// here and nothing carries over from the test before.
beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  await open_content('RECHARGE')
  log = []
  facade.registerCommand('SHOW_TOP_UI', ({ body }) => log.push((body as { text: string }).text))
  facade.registerCommand('POP_VIEW', ({ body }) => log.push(read_now(body as Opened)))
  facade.registerCommand('CHECK_RECHARGE', ({ body, type }) => log.push(['pay', body, type]))
  // Both doors get the same fake, which logs the request itself without a label; that is why the
  // cases expect a bare ask. Vitest calls the returned function after each test, which puts the
  // real cs_data back.
  const spies = [Tools, fronts].map((door) =>
    vi.spyOn(door, 'cs_data').mockImplementation((sent) => void log.push(sent)),
  )
  return () => spies.map((spy) => spy.mockRestore())
})

interface Opened {
  param?: { param?: unknown }
}

/** With the offer as it stands now, where the view reads it anew. */
function read_now(opened: Opened): Opened {
  // An offer may be given as a function. Calling it at the moment of opening turns it into plain
  // data that can be compared, such as price 5 and res_n 2; anything else is logged as it came.
  const { param } = opened
  return typeof param?.param === 'function' ? { ...opened, param: { ...param, param: param.param() } } : opened
}

function show<V extends DisplayNode>(view: V): V {
  stage.stage.addChild(view)
  stage.step(400)
  return view
}

/**
 * The step comes before the position is taken, so the tap goes to where the middle of the part is
 * after the 400 have passed.
 */
function tap_on(part: DisplayNode): void {
  stage.step(400)
  const { x, y } = part.toStage(part.width / 2, part.height / 2)
  tap(x, y)
}

/**
 * Puts together the same words as tell_lack does for an item, so a case can name the item that was
 * found lacking.
 */
const lack = (id: number) => `${Tools.get_item_name(itemtype.ITEM, id)}${Lang.equip_exchange01}`

// She has 12 of every item.
test.for<[string, Partial<Ware>, () => unknown[]]>([
  ['sold out', { limit: 1, bought: 1 }, () => []],
  ['locked', { locked: 'later' }, () => ['later']],
  ['short of its second cost', { cost: '4#901#5|4#902#13' }, () => [lack(902)]],
  ['free', { cost: '' }, () => [ask]],
  ['to be had at once', { at_once: true }, () => [ask]],
  [
    'limited',
    { limit: 5, bought: 3 },
    () => [{ name: 'BuyAlertView', param: { param: { price: 5, ccy_id: 901, res_n: 2 }, request: ask } }],
  ],
  ['an energy', { award: [item(OZ_ITEM.jingli, 10)] }, () => [{ name: 'AlertView', param: { request: ask } }]],
  ['of two costs', { cost: '4#901#5|4#902#1' }, () => [{ name: 'AlertView', param: { request: ask } }]],
  [
    'of a style',
    { ask: { style: 'nsfdh', ex_id: 4 } },
    () => [{ name: 'PackUseItemView', param: { ex_id: 4, c_max: 2 } }],
  ],
])('a tap on a ware that is %s', ([, more, expected]) => {
  // Each case lays its own fields over this ware, which costs 5 of item 901. With 12 in hand the
  // cost '4#901#5|4#902#13' fails on its second part alone (12 < 13), so only 902 is told. For the
  // limited ware res_n is 5 - 3 = 2, and for the one with a style c_max 2 agrees with 12 / 5
  // rounded down.
  const ware: Ware = { award: '4#903#1', cost: '4#901#5', ask }
  const { shop } = show(new SpecimenShop({ tabs: [{ rows: [Object.assign(ware, more)] }] }))
  tap_on((shop.list.element(0) as WareRender).buy_b)
  // toMatchObject wants arrays of equal length but lets objects carry further fields. An expected
  // [] therefore proves that the tap did nothing, while an opened view may hold more than is
  // listed.
  expect(log).toMatchObject(expected())
})

test('what she buys out stays under her finger, and stands last when she comes back', () => {
  // The order falls as the place rises, from 0 down to -29, so the last row, rows[29], stands
  // first in the sorted list.
  const rows = Array.from({ length: 30 }, (_, at) => ({
    award: '4#903#1',
    cost: '4#901#5',
    ask,
    limit: 1,
    bought: 0,
    order: -at,
  }))
  const view = show(
    new SpecimenShop<Ware>({
      tabs: [
        { txt: 'a', rows: [] },
        { txt: 'b', rows },
      ],
    }),
  )
  const { list } = view.shop
  view.shop.show_tab(1)
  stage.step()
  // Scrolling away from the top makes a refresh in place tell apart from a reopened list: the
  // first must leave scrollV at 500.
  Object.assign(list.scroller ?? {}, { scrollV: 500 })
  // The row is changed in place, as the shop holds the same objects. rows[29] is now bought out
  // with 1 of 1.
  Object.assign(rows[29] ?? {}, { bought: 1 })
  view.fresh_cview()
  stage.step()
  expect([list.data[0], list.scroller?.scrollV]).toEqual([rows[29], 500])
  // Showing the tab again sorts anew: rows[28] moves up to the first place and the bought out
  // rows[29] drops to the last, at 29.
  view.shop.show_tab(1)
  expect([list.data[0], list.data[29]]).toEqual([rows[28], rows[29]])
  // Likewise where the tabs are its host's.
  Object.assign(list.scroller ?? {}, { scrollV: 500 })
  Object.assign(rows[28] ?? {}, { bought: 1 })
  // rewind() does for a host with its own tabs what show_tab() did above: the next refresh sorts
  // again, so rows[27] leads, and scrolls from 500 back to 0.
  view.shop.rewind()
  view.fresh_cview()
  expect([list.data[0], list.scroller?.scrollV]).toEqual([rows[27], 0])
})

test.for<[string, Partial<Pack>, () => unknown]>([
  ['an empty slot', {}, () => Lang.acty212_003],
  ['none left', { bought: 3 }, () => Lang.qxbz03],
  ['the lower of two prices', { slots: [], price: '300|30' }, () => ['pay', 3, pack.id]],
  ['a price that no product has', { slots: [], price: 7, ask }, () => Lang.err01],
  ['a price in gold', { slots: [], currency: itemtype.YBAO, ask }, () => ask],
  ['no price', { slots: [], price: 0, ask }, () => ask],
])('buying a pack with %s', ([, more, expected]) => {
  // The specimen's own slots stop the purchase, so the cases about prices set slots to []. The
  // case with bought 3 keeps those slots and still gets the other message, which shows that what
  // is left is checked before the slots are.
  buy_pack({ ...pack, ...more })
  expect(log).toEqual([expected()])
})

test.for([
  [false, { sdk_3: '4.49' }, '¥30', '原价 ¥300'],
  [true, {}, '$4.99', ''],
  [true, { sdk_3: '4.49' }, '$4.49', ''],
  [true, { sdk_3: 'NT$170' }, 'NT$170', ''],
] as const)('with dollars %s and the store prices %j a pack costs %s', ([dollars, prices, tag, old_price]) => {
  // The currency comes from this spy and the store prices from a static field of Main. Both
  // outlive the test, so onTestFinished puts them back even when an expectation fails.
  const spy = vi.spyOn(recharge, 'check_show_dollar').mockReturnValue(dollars)
  Main.PRODUCT_PRICE_TW = prices
  onTestFinished(() => {
    spy.mockRestore()
    Main.PRODUCT_PRICE_TW = {}
  })
  // Of '300|30' the button asks 30 and 300 is the old price, told only in the home currency. In
  // dollars a numeric store price such as '4.49' gets the symbol before it, while 'NT$170' is no
  // number and is shown as it stands.
  const rows = [{ ...pack, slots: [], price: '300|30' }]
  const { shop } = show(new SpecimenShop({ tabs: [{ rows }], renderer: PackRowRender }))
  const { buy_b, old_t } = shop.list.element(0) as PackRowRender
  tap_on(buy_b)
  // The payment logged is the same in all four cases: the currency and the store prices change
  // what is told, not what is bought.
  expect([buy_b.label, old_t.text, log]).toEqual([tag, old_price, [['pay', 3, pack.id]]])
})

test('where the platform forbids payment, no price in money is told, and only those packs are closed', () => {
  vi.stubGlobal('oz_ios_limit', ios_limit.no_pay2)
  onTestFinished(() => void vi.unstubAllGlobals())
  const price = '300|30'
  // The two packs differ only in the currency and the request, so any difference between their
  // buttons comes from the ban on payment. The one in gold keeps its old price, without a currency
  // symbol.
  const rows = [
    { ...pack, slots: [], price },
    { ...pack, slots: [], price, currency: itemtype.YBAO, ask },
  ]
  const { shop } = show(new SpecimenShop({ tabs: [{ rows }], renderer: PackRowRender }))
  const buttons = rows.map((_, place) => {
    const { buy_b, old_t } = shop.list.element(place) as PackRowRender
    tap_on(buy_b)
    return [buy_b.label, buy_b.dimmed, old_t.text]
  })
  expect(buttons).toEqual([
    [Lang.pack_unsold, true, ''],
    ['', false, '原价 300'],
  ])
  // A dimmed button still takes the tap: the first pack answers with a message instead of a
  // payment, and the second sends its request as usual.
  expect(log).toEqual([Lang.p0089, ask])
  Tools.open_till()
  expect(log.at(-1)).toBe(Lang.a0005)
})

test('a draw becomes free when its time comes, and one that she cannot pay is not sent', () => {
  // With none of any item in hand, a draw can go through only while it is free.
  stand_in('PackProxy', { get_item_num: () => 0 })
  const bar = show(new DrawBarUI())
  const draw = (count: number, free: boolean) => () => void log.push([count, free])
  // The free draw is due 3 seconds from now, so the first tap comes too early and tells the lack.
  // The step of 4000 passes that time, the button changes by itself, and the same tap then draws 1
  // for free. The button for 10 still needs the item.
  bar.set_data({ cost: item(901, 1), counts: [1, 10], free: Tools.s_time + 3, draw })
  tap_on(bar.first_b)
  stage.step(4000)
  expect(bar.first_b.label).toBe(Lang.draw_free)
  tap_on(bar.first_b)
  tap_on(bar.main_b)
  expect(log).toEqual([lack(901), [1, true], lack(901)])
})

test('a late ranking goes to the tab that asked for it, and a lost one holds up no tab for long', () => {
  const view = show(
    new SpecimenRanks((replies) =>
      [0, 1, 2].map((at) => ({ txt: `${at}`, rows: replies[at], ask: () => void log.push(at) })),
    ),
  )
  // The tabs stand 104 apart and 46 is a point within the first, so tab 2 is tapped at 46 + 2 *
  // 104 = 254.
  const turn_to = (at: number) => {
    const { x, y } = view.tab_ui.toStage(46 + at * 104, 26)
    stage.step(400)
    tap(x, y)
    stage.step(1)
  }
  // Opening the view has already asked for tab 0. The reply below comes while tab 1 is on show,
  // and must be kept for tab 0 and leave the list of tab 1 empty.
  turn_to(1)
  view.fresh_cview(leaders)
  stage.step(1)
  expect([log, view.ranks.list.data]).toEqual([[0, 1], []])
  // 11 seconds outlast the wait for the reply of tab 1. Tab 0 then shows the rows it was given
  // without asking again, whereas tab 1 is asked for a second time.
  stage.step(11_000)
  turn_to(0)
  expect(view.ranks.list.data).toHaveLength(leaders.length)
  turn_to(1)
  expect(log).toEqual([0, 1, 1])
  // The second request of tab 1 is still open, so tab 2 has to wait; its own request goes out once
  // that wait has run out.
  turn_to(2)
  expect(log).toHaveLength(3)
  stage.step(11_000)
  expect(log).toEqual([0, 1, 1, 2])
})

test('a ranking that opens again goes on with the tab that she left', () => {
  // The rows stay undefined, so no tab is ever answered and each request has to run out before the
  // next can go.
  const tabs = () => [0, 1].map((at) => ({ txt: `${at}`, ask: () => void log.push(at), rows: undefined }))
  const left = show(new SpecimenRanks(tabs))
  left.tab_ui.selectedIndex = 1
  const view = show(new SpecimenRanks(tabs))
  // Both views write to the same log, so only its last entry is looked at. It must be 1, the tab
  // that was selected in the view she left.
  lead_back(view, whereabouts_of(left))
  stage.step(11_000)
  expect([view.tab_ui.selectedIndex, log.at(-1)]).toEqual([1, 1])
})

test('a head in a ranking shows a player of her own server alone', () => {
  // The first leader is of server 1 and the tap asks for that player, while the second is of
  // another server and gives only a message. Her own entry has rank 3 but 0 points, and its rank
  // reads Lang.wsb instead of a number.
  Main.SER_ID = 1
  const { ranks } = show(new SpecimenRanks(() => [{ rows: leaders, own: { name: 'me', rank: 3, point: 0 } }]))
  for (const at of [0, 1]) tap_on((ranks.list.element(at) as MsjPhRender).tx_ui)
  expect(log).toEqual([{ t: OZ_NETS.CS_PLAYER_INFO, other_id: 9001 }, Lang.hefu04])
  expect(ranks.own.rank_t.text).toBe(Lang.wsb)
})
