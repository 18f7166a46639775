import { beforeAll, beforeEach, expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { stand_in } from '#core/testing'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage, tap } from '#engine/testing'
import { art } from '../../../content/art/art'
import { open_content } from '../testing'
import { CurrencyUI } from './CurrencyUI'
import { GenTipRender } from './GenTipRender'
import { GNumSRender } from './GNumSRender'
import type { ItemCellData } from './ItemCellData'
import { ItemNumUI } from './ItemNumUI'

const { ITEM, YINBI, HERO, LINGYAO, CLOTH, CHILD, MM } = itemtype
const HEARD = [OZ_NOTICE.POP_VIEW, OZ_NOTICE.SHOW_TIP, OZ_NOTICE.CHOOSE_CHECK]

let view: TestStage
/** What the last tap asked for. */
let heard: unknown[] = []
/**
 * This is not emptied between tests, so an amount set by one case stays for those after it.
 */
const owned: Record<number, number> = {}

beforeAll(async () => {
  await openStage()
  resources.open(art)
  await open_content()
})

beforeEach(async () => {
  view = await openStage()
  heard = []
  facade.clear()
  facade.registerMediator({
    listNotificationInterests: () => HEARD,
    handleNotification: ({ name, body }) => {
      // `Object` lets a notice without a body, or with a plain number, be taken apart without an
      // error. `ui` is left out so that the expected values need not name it.
      const { ui, ...rest } = Object(body)
      // The body of this notice can be a bare number, which `rest` would lose, so it is kept whole
      // beside its name.
      heard.push(name === OZ_NOTICE.CHOOSE_CHECK ? [name, body] : rest)
    },
  })
  stand_in('PackProxy', { get_item_num: (id: number) => owned[id] ?? 0 })
  stand_in('LingYaoProxy', { get_elf_by_id: (uid: number) => ({ uid }) })
  stand_in('FubenProxy', { set_sd_tar_info: (id: number) => heard.push(`drops of ${id}`) })
})

// Each case has a title, a record and everything the tap should leave in `heard`; an empty list
// means that nothing opens. `toEqual` treats an undefined `address` like a missing one.
test.each<[string, ItemCellData, unknown[]]>([
  ['an item', { type: ITEM, id: 1001 }, [{ id: 1001, type: ITEM, address: undefined }]],
  ['money, its kind as text', { type: '1', id: 0, address: 'a' }, [{ id: 0, type: YINBI, address: 'a' }]],
  ['a piece of clothing', { type: CLOTH, id: 4003 }, [{ name: 'ClothDetailView', param: { id: 4003 } }]],
  ['a hero', { type: HERO, id: 128 }, [{ name: 'HeroInfoView', param: { hero: 128 } }]],
  ['a pet', { type: MM, id: 2 }, [{ name: 'MmwyXQAlert', param: 2 }]],
  ['a spirit', { type: LINGYAO, id: 60001 }, [{ name: 'LYaoInfoView', param: { lyao: { mid: 60001 }, get: 'noget' } }]],
  [
    'an owned spirit',
    { type: LINGYAO, id: 60001, elf_uid: 7 },
    [{ name: 'LYaoInfoView', param: { lyao: { uid: 7 }, type: 'noname' } }],
  ],
  ['a child', { type: CHILD, id: 1 }, []],
  ['what has no tip', { type: ITEM, id: 1001, no_tips: 1 }, []],
  ['a free place', {}, []],
  [
    'where to get food',
    { type: ITEM, id: 1001, show_getway: 1 },
    [{ name: 'GetWayView', param: { type: ITEM, id: 1001 } }],
  ],
  ['where a soul drops', { type: ITEM, id: 41101, show_getway: 1 }, ['drops of 41101']],
  [
    'where to get what has no row',
    { type: ITEM, id: 999999, show_getway: 1, getway_ctype: 2 },
    [{ name: 'EquipInfoPop', param: { item_id: 999999, etype: 2 } }],
  ],
  [
    'a hero, whatever its ways',
    { type: HERO, id: 128, show_getway: 1 },
    [{ name: 'HeroInfoView', param: { hero: 128 } }],
  ],
])('a tap on %s', (_, data, opened) => {
  view.stage.addChild(Object.assign(new GenTipRender(), { data }))
  tap(60, 60)
  expect(heard).toEqual(opened)
})

test('large counts are written short, and a tap tells them in full', () => {
  const cell = view.stage.addChild(new GNumSRender())
  const links = (num: number) => {
    // The first piece of the text is `has` and the third is `num`, so only the third changes
    // between the two calls: 12345 is 1.2345 times 10,000 and is cut to 1.23万.
    cell.data = { type: ITEM, id: 1001, num, has: 9999 }
    return cell.name_t.textFlow.map(({ text, style }) => [text, style?.href])
  }
  expect(links(9999)).toEqual([
    ['9,999', undefined],
    [' / ', undefined],
    ['9,999', undefined],
  ])
  expect(links(12345)[2]).toEqual(['1.23万', 'event:12345'])
  // The long count is the last piece, so a point just inside the right end hits its link. `tap`
  // wants stage coordinates, hence the conversion.
  const { x, y } = cell.name_t.toStage(cell.name_t.width - 5, 10)
  tap(x, y)
  expect(heard).toMatchObject([{ text: '12,345' }])
})

// The 100 for "tili" is the base of 60 plus a player level of 40. Item 1001 is written in full
// because its text has no limit for shortening, while `OZ_ITEM.jxb` is shortened like money. An
// unknown state finds no currency and leaves the text empty.
test.each<[string, Partial<Record<string, number>>, string]>([
  ['tili', { amount: 75 }, '75/100'],
  ['ybao', { amount: 2_500_000 }, '250万'],
  ['ybao', { amount: 999_999 }, '999,999'],
  ['ybi', { amount: -3 }, '0'],
  [`4|${OZ_ITEM.jxb}`, { [OZ_ITEM.jxb]: 3_000_000 }, '300万'],
  ['4|1001', { 1001: 3_000_000 }, '3,000,000'],
  ['nonsense', {}, ''],
])('the currency bar "%s" with %o reads %s', (state, amounts, text) => {
  // Entries under an item id serve the pack, and the one named `amount` serves the currency proxy
  // below.
  Object.assign(owned, amounts)
  stand_in('DataProxy', { get_currency: () => amounts.amount })
  const bar = view.stage.addChild(Object.assign(new CurrencyUI(), { currentState: state }))
  expect(bar.num_t.text).toBe(text)
})

test.each([999_999, 3_739_400, 31_284_000_000])('a bar with %i is no wider than one with nothing', (amount) => {
  const widths = [0, amount].map((money) => {
    stand_in('DataProxy', { get_currency: () => money })
    return view.stage.addChild(Object.assign(new CurrencyUI(), { currentState: 'ybi' })).width
  })
  expect(widths[1]).toBe(widths[0])
})

test('energies are gauges, kept by their feature', () => {
  // The amount comes from this proxy and not from `owned`; the 120 is the fixed limit of energies
  // in `item_text`.
  stand_in('ActyTeamProxy', { energy: 80 })
  const bar = view.stage.addChild(new CurrencyUI())
  bar.set_data(`4|${OZ_ITEM.jingli}`)
  expect([bar.num_t.text, bar.add_b.visible]).toEqual(['80/120', true])
})

test('every bar and chip hears of new amounts', () => {
  let money = 5
  stand_in('DataProxy', { get_currency: () => money })
  const chip = new ItemNumUI()
  chip.set_data({ type: YINBI, id: 0, name: '' })
  const bars = [new CurrencyUI(), new CurrencyUI(), new CurrencyUI()]
  for (const bar of bars) view.stage.addChild(Object.assign(bar, { currentState: 'ybi' }))
  view.stage.addChild(chip)
  // The bars and the chip are set up while the amount is still 5, so a 7 shows that the notice
  // reached them.
  money = 7
  facade.sendNotification(OZ_NOTICE.CURRENCY_CHANGED, 7, '1')
  expect([...bars, chip].map(({ num_t }) => num_t.text)).toEqual(['7', '7', '7', '7'])
})

// The same item leads to its sources with `add` and to a plain tip without it. "jzbi" has no way
// to more, so it shows a tip too.
test.each<[string, object, unknown[]]>([
  ['ybi', {}, [[OZ_NOTICE.CHOOSE_CHECK, YINBI]]],
  ['tili', {}, [{ name: 'TiLiGetWay', param: undefined }]],
  ['4|1001', { add: true }, [{ name: 'GetWayView', param: { type: ITEM, id: 1001 } }]],
  ['4|1001', {}, [{ id: 1001, type: ITEM }]],
  ['jzbi', {}, [{ id: 5, type: itemtype.JIAZU }]],
])('a tap on the currency bar "%s" with %o', (state, options, opened) => {
  const bar = view.stage.addChild(new CurrencyUI())
  bar.set_data(state, options)
  tap(80, 20)
  expect(heard).toEqual(opened)
})

test('nothing is offered for sale while a store reviews the build', () => {
  const { OZTag } = AppConfig
  // Each call builds a new bar, so the answer follows the settings of that moment.
  const offered = () => view.stage.addChild(Object.assign(new CurrencyUI(), { currentState: 'ybi' })).add_b.visible
  expect(offered()).toBe(true)
  Object.assign(AppConfig, { OZTag: OZ_TAG.PF_WX_GAME })
  Object.assign(globalThis, { shh: 1 })
  expect(offered()).toBe(false)
  // Both settings are global and outlive the stage, so they are put back for whatever runs next.
  Object.assign(AppConfig, { OZTag })
  Object.assign(globalThis, { shh: 0 })
})
