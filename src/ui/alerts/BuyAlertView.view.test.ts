/*
 * These tests open the purchase popup on a test stage, tap its real buttons and check the
 * requests, toasts and closings that come out. The setup before each test replaces the money with
 * a fixed sum and collects what would be sent or shown in shared arrays, so a test can compare
 * whole lists. Opening and tapping both advance the engine's clock by hand. Most expected counts
 * follow from one rule: the wish is cut to what the money pays for and to what is left.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { facade } from '#core/facade/facade'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { openStage, type TestStage, tap } from '#engine/testing'
import { open_content } from '../testing'
import { type BuyAlertData, BuyAlertView } from './BuyAlertView'
import { BuyAlertViewTen } from './BuyAlertViewTen'
import type { BuyAlertParam } from './offers'

const { TILI, YBAO, ZIJIN } = itemtype
/**
 * What she has of YBAO and of ZIJIN alike; other kinds count as 0. At a price of 100 it pays for
 * two, and GOLD + 1 is the lowest price that she can't pay.
 */
const GOLD = 250

/**
 * Filled anew before each test, so nothing that one test sends or shows is counted in the next.
 */
let stage: TestStage
let requests: object[]
let toasts: string[]
let closed: number

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  facade.clear()
  await open_content()
  stand_in('DataProxy', { get_currency: (kind: number) => (kind === YBAO || kind === ZIJIN ? GOLD : 0) })
  requests = []
  toasts = []
  closed = 0
  // Requests end here instead of going out, and are kept in the order in which they were sent.
  const sending = vi.spyOn(fronts, 'cs_data').mockImplementation((request) => void requests.push(request))
  facade.registerCommand(OZ_NOTICE.SHOW_TOP_UI, ({ body }) => toasts.push((body as { text: string }).text))
  facade.registerCommand(OZ_NOTICE.CLOSE_POP, () => closed++)
  // Vitest runs a function returned from beforeEach as the cleanup after the test, which gives
  // `cs_data` its own behaviour back.
  return () => sending.mockRestore()
})

/**
 * `Made` lets the same helper open the subclass. What `data` holds is spread after `param`, so a
 * request can be added.
 */
function open(param: BuyAlertParam, data: Partial<BuyAlertData> = {}, Made = BuyAlertView): BuyAlertView {
  const view = stage.stage.addChild(new Made({ param, ...data }))
  clock.step(300)
  return view
}

/**
 * Taps the middle of the part, converted to stage coordinates, so the tap takes the way of a real
 * one and no handler is called directly.
 */
function press(part: DisplayNode, times = 1): void {
  for (let time = 0; time < times; time++) {
    const { x, y } = part.toStage(part.width / 2, part.height / 2)
    tap(x, y)
    clock.step(400)
  }
}

const ITEM_ID = 1001

// With 250 to spend, a wish for 5 at 100 becomes 2, and at a price of 1 the 3 that are left
// decide. Where none is left the limit is still 1, so 4 becomes 1 and the request goes out
// although the button is dimmed. At 1000 the count falls to 0 and nothing is sent. An energy
// starts at 1 whatever `c_n` says.
test.each<[string, BuyAlertParam, expected: object[]]>([
  ['a price of its own', { item: ITEM_ID, price: 100, c_n: 2 }, [{ t: OZ_NETS.CS_BUY_ITEM, item_id: ITEM_ID, num: 2 }]],
  [
    'what the money pays for',
    { item: ITEM_ID, price: 100, c_n: 5 },
    [{ t: OZ_NETS.CS_BUY_ITEM, item_id: ITEM_ID, num: 2 }],
  ],
  [
    'what is left',
    { item: ITEM_ID, price: 1, c_n: 5, res_n: 3 },
    [{ t: OZ_NETS.CS_BUY_ITEM, item_id: ITEM_ID, num: 3 }],
  ],
  ['nothing, for want of money', { item: ITEM_ID, price: 1000 }, []],
  [
    'a single one where none is left, since the server has the last word',
    { item: ITEM_ID, price: 1, c_n: 4, res_n: 0, max_n: 5 },
    [{ t: OZ_NETS.CS_BUY_ITEM, item_id: ITEM_ID, num: 1 }],
  ],
  [
    'an energy, whatever the count',
    { item: OZ_ITEM.gcl, price: 10, c_n: 9 },
    [{ t: OZ_NETS.CS_BUY_ITEM, item_id: OZ_ITEM.gcl, num: 1 }],
  ],
  ['a free energy', { item: OZ_ITEM.gcl, price: 0 }, [{ t: OZ_NETS.CS_BUY_ITEM, item_id: OZ_ITEM.gcl, num: 1 }]],
])('a purchase sends %s', (_, param, expected) => {
  press(open(param).ok_b)
  expect(requests).toEqual(expected)
})

// At 251 not even one can be paid for. An energy whose money the shop sells leads to a question in
// a popup; the other rows end in a plain toast.
test.each<[string, BuyAlertParam, said: string[]]>([
  ['an energy for purple gold', { item: OZ_ITEM.gcl, ccy_type: ZIJIN }, ['紫金不足，是否前往充值？']],
  ['an energy for gold', { item: OZ_ITEM.gcl }, ['元宝不足，是否前往充值？']],
  ['an energy for what the shop does not sell', { item: OZ_ITEM.gcl, ccy_type: itemtype.YINBI }, ['银两不足']],
  ['a thing', { item: ITEM_ID }, ['元宝不足']],
])('who cannot pay for %s hears which money she lacks', (_, param, said) => {
  // The question is put among the toasts, so one list shows which of the two ways was taken and
  // that the other stayed silent.
  facade.registerCommand(OZ_NOTICE.POP_VIEW, ({ body }) =>
    toasts.push((body as { param: { param: string } }).param.param),
  )
  press(open({ ...param, price: GOLD + 1 }).ok_b)
  expect([toasts, requests]).toEqual([said, []])
})

// Neither call gives a price, so it comes from the table row: 50 from `Buyprice3`, not 5 from
// `Buyprice`. The request that goes with that price is a different one too.
test('the price of the thing itself says what it costs and how it is asked for', () => {
  set_table(
    'EQUIP',
    [7, OZ_ITEM.gcl].map((id) => ({ id, name: 'x', Buyprice: 5, Buyprice3: 50 })),
  )
  expect(open({ item: OZ_ITEM.gcl }).c_price).toBe(50)
  const view = open({ item: 7, c_n: 3 })
  expect([view.c_price, view.ccy_name]).toEqual([50, Lang.acty_sd036])
  press(view.ok_b)
  expect(requests).toEqual([{ t: OZ_NETS.CS_TOWER_TYAO, item_id: 7, num: 3 }])
})

// The caller's object must still say 1 after 7 were sent, since the caller may use it again. One
// closing is counted because anything but stamina closes after the tap.
test("the count goes into a copy of the caller's request", () => {
  const request = { t: OZ_NETS.CS_FRIEND_BUY, id: 4, num: 1 }
  press(open({ item: ITEM_ID, price: 10, c_n: 7 }, { request }).ok_b)
  expect([requests, request.num, closed]).toEqual([[{ ...request, num: 7 }], 1, 1])
})

// After one purchase the price is looked up for number 2, which is 80. With one left, the plus
// button gives a toast and the count stays 1. After the second answer the table has no row for
// number 3, so 80 is kept, and a tap still sends a request with none left.
test('stamina stays open, follows the server, and is asked for beyond its limit', () => {
  set_table('TILIPRICE', [{ id: 2, jiage: 80 }])
  const request = { t: OZ_NETS.CS_BUY_TILI, num: 1 }
  const view = open({ item: TILI, price: 50, res_n: 2, max_n: 2 }, { request })
  press(view.ok_b)
  view.fresh_cview({ res: 1, buy: 1 })
  expect([requests, closed, view.c_price, view.res_n]).toEqual([[request], 0, 80, 1])
  press(view.right_b)
  view.fresh_cview({ res: 0, buy: 2 })
  expect(view.c_price).toBe(80)
  press(view.ok_b)
  expect([requests.length, toasts]).toEqual([2, [Lang.p0017]])
})

test('a late answer about stamina leaves the limit of another thing', () => {
  const view = open({ item: ITEM_ID, price: 1, res_n: 30, max_n: 30 })
  view.fresh_cview({ res: 0, buy: 2 })
  expect(view.res_n).toBe(30)
})

test('what she is given while she chooses is told, and her count stays', () => {
  let owned = 12
  stand_in('PackProxy', { get_item_num: () => owned })
  const view = open({ item: ITEM_ID, price: 1, c_n: 3 })
  owned = 23
  view.fresh_cview()
  expect([view.num_t.text, Number(view.edit_et.text)]).toEqual([`${Lang.p0123}23`, 3])
})

// First 8 of 9 are chosen at 10 each. At 20 each the money would pay for 12, but 5 are left, so 5
// are chosen for 100. With 60 to spend neither price nor stock has changed; the lower reachable
// count alone must bring it down to 3.
test('the answer to an earlier purchase takes from what she may choose, and tells the new price', () => {
  const offer = { item: ITEM_ID, price: 10, res_n: 9, max_n: 9, c_n: 8 }
  const view = stage.stage.addChild(new BuyAlertView({ param: () => offer }))
  clock.step(300)
  expect([view.c_n, view.sycs_t.text]).toEqual([8, '今日剩余：9个'])
  Object.assign(offer, { price: 20, res_n: 5 })
  view.fresh_cview()
  expect([view.c_n, view.sycs_t.text, view.ybn_t.text]).toEqual([5, '今日剩余：5个', '100'])
  stand_in('DataProxy', { get_currency: () => 60 })
  view.fresh_cview()
  expect(view.c_n).toBe(3)
})

// The numbers are the counts after the leap, the plus, the minus and the typed text. In the third
// row the count starts at the step, 5, so a leap of 50 gives 55; a typed 7 is raised to 10
// whatever the steps are.
test.each<[string, typeof BuyAlertView, Partial<BuyAlertParam>, typed: string, counts: number[]]>([
  ['one by one and in tens', BuyAlertView, { res_n: 30 }, '7', [11, 12, 11, 7]],
  ['in tens only', BuyAlertViewTen, {}, '37', [11, 12, 11, 30]],
  ['in steps of the caller', BuyAlertViewTen, { add_1_step: 5, add_10_step: 50 }, '7', [55, 60, 55, 10]],
  ['an empty field', BuyAlertView, {}, '', [11, 12, 11, 1]],
])('the count changes %s', (_, Made, param, typed, counts) => {
  const view = open({ item: ITEM_ID, price: 1, ...param }, {}, Made)
  const seen = [view.right10_b, view.right_b, view.left_b].map((button) => {
    press(button)
    return view.c_n
  })
  // Entering the field empties it, so the text is set afterwards; leaving it is what makes the
  // text the count.
  view.edit_et.emit('focusIn')
  view.edit_et.text = typed
  view.edit_et.emit('focusOut')
  expect([...seen, view.c_n]).toEqual(counts)
})
