/*
 * Plays the series and a few neighbouring events against the development server and then reads the
 * state of Acty2Proxy, the bag, the dots or the floating texts. In a test that asks, play must
 * come first, as it sets up the named world; ask sends a request, and what it changed is read
 * afterwards. Where an answer matters in detail it is written by hand, and some tests put their
 * own schedule or table in place before asking.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { deed } from '#dev/server/deeds'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import { winding } from '../path/gifts'
import { aim_of, kind_of, line_of, part, series_of, tasks_of } from './lines'
import { part_run } from './parts'

/**
 * The schedule id of the run in the world act300000, not its act 300_000. Its shop is 30_000_500
 * and its logins are 30_000_800.
 */
const SERIES = 30_000_000
const TOKEN = 1122
const events = () => retrv('Acty2Proxy')

test('parts of a series are known by their acts and schedule ids', () => {
  // 300_013 lies within the ten acts from 300_010 on, and 17_999 is one short of the first series.
  expect([series_of(300_013), series_of(18_005), series_of(17_999)]).toEqual([300_010, 18_000, undefined])
  // 30_001_300 / 100 is 300_013, whose last digit is 3, the gifts.
  expect([line_of(30_001_000, part.gifts), kind_of(30_001_300)]).toEqual([30_001_300, part.gifts])
  expect([aim_of('3#5'), aim_of(7)]).toEqual([
    { subject: 3, need: 5 },
    { subject: 0, need: 7 },
  ])
})

test('all that is ready of a line is claimed at once and only once, and the tokens buy something', () => {
  play('act300000')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  ask({ t: OZ_NETS.CS_ACTYDJ_MAIN, act_open_id: SERIES })
  const line = line_of(SERIES, part.logins)
  const before = get_item_num(TOKEN)
  const claim = { t: OZ_NETS.CS_ACTYDJ_LQ, act_open_id: line, type: part.logins } as const
  ask(claim)
  expect([get_item_num(TOKEN) - before, events().series_feats[line]?.['1']?.getnum]).toEqual([5, 1])
  ask(claim)
  expect(get_item_num(TOKEN) - before).toBe(5)
  const bought = () => events().series_bought[line_of(SERIES, part.shop)]
  const [ware] = ApiTool.getAPINodes('LABOURSHOP', { act_open_id: line_of(SERIES, part.shop), cost: 10 }) ?? []
  const id = ware?.id ?? 0
  ask({ t: OZ_NETS.CS_ACTYDJ_DH, act_open_id: line_of(SERIES, part.shop), id, num: 1 })
  // Five tokens from the claim less the ten for the ware make -5 against the start.
  expect([get_item_num(TOKEN) - before, bought()?.[id]]).toEqual([-5, 1])
})

test('what she has bought counts once, though she comes back to the shop before the answer', () => {
  const page = play('act300000')
  const shop = line_of(SERIES, part.shop)
  const [ware] = ApiTool.getAPINodes('LABOURSHOP', { act_open_id: shop, cost: 10 }) ?? []
  const id = ware?.id ?? 0
  // The bags are filled on the server itself so that the price of 10 is no hindrance.
  for (const player of page.server.world.players) bag(player)[TOKEN] = 100
  // Holds back the answer to the purchase, so the shop's answer, which already counts it, comes
  // first.
  page.server.faults.add(OZ_NETS.CS_ACTYDJ_DH, 'late')
  ask({ t: OZ_NETS.CS_ACTYDJ_DH, act_open_id: shop, id, num: 1 })
  clock.step(2000)
  ask({ t: OZ_NETS.CS_ACTYDJ_SHOP, act_open_id: shop })
  const bought = () => events().series_bought[shop]?.[id]
  const meanwhile = bought()
  // Now the late answer is in as well; adding its one to the shop's would give 2.
  clock.step(60_000)
  expect([meanwhile, bought()]).toEqual([1, 1])
})

test('tasks that an answer leaves out stand where the others of their line do, those of a boss where his do', () => {
  const line = (kind: part) => line_of(SERIES, kind)
  const told = {
    [part.logins]: { 3: { finishNum: 5, getnum: 0 } },
    [part.bosses]: { '1#3': { finishNum: 4, getnum: 0 }, '2#3': { finishNum: 9, getnum: 0 } },
  }
  play('act300000', undefined, { CS_ACTYDJ_MAIN: { state: 1, data: told } })
  ask({ t: OZ_NETS.CS_ACTYDJ_MAIN, act_open_id: 300_000 })
  const [login] = tasks_of(line(part.logins))
  const [boss] = tasks_of(line(part.bosses))
  if (!login || !boss) throw new Error('There are no tasks')
  // Value 4 takes the 5 told for step 3 of the same line. Boss 1 at 10 takes the 4 of 1#3 and not
  // the 9 of boss 2; boss 3 was not told at all and stands at 0.
  const now = [
    { ...login, value: '4' },
    { ...boss, value: '1#10' },
    { ...boss, value: '3#1' },
  ].map((task) => events().standing_of(task).now)
  expect(now).toEqual([5, 4, 0])
})

test.each([20_000, 300_000])("the fund of series %i gives the first day's award once", (act) => {
  play(`act${act}`)
  const [step] = tasks_of(line_of(events().get_acty(act)?.id ?? 0, part.fund))
  if (!step) throw new Error('There is no fund')
  // The expected award is read from the table row, so the test holds for both series.
  const { id, num } = awards.get_cost(step.award)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  const before = get_item_num(id)
  for (let time = 0; time < 2; time++) ask({ t: OZ_NETS.CS_ACTYDJ_JJ, act_open_id: act, val: step.value })
  expect(get_item_num(id) - before).toBe(num)
})

test('a later run of a series, whose number is not a round one, has its dots', () => {
  const { server } = play('act18000')
  const run = events().get_acty(18_000)
  const [task] = ApiTool.getAPI('LABOURAWARD')
  if (!run || !task) throw new Error('There is no series')
  // The only run is 18_000_017, so its daily tasks are 18_000_017 + 200 = 18_000_217, the id of
  // the one task below.
  events().acty_time = { 18000017: { ...run, id: '18000017' } }
  set_table('LABOURAWARD', [{ ...task, act_open_id: 18_000_217, type: part.points, value: '5' }])
  server.by_hand({
    CS_ACTYXL_MAIN: { state: 1, data: { [part.points]: { 5: { finishNum: 5, getnum: 0 } } } },
    CS_ACTYXL_LQ: ({ act_open_id }) => ({ state: 5, act_open_id, val: 5 }),
  })
  const is_lit = () => !!fronts.get_tishi('acty_xianshi_18000_2')
  ask({ t: OZ_NETS.CS_ACTYXL_MAIN, act_open_id: 18_000_017 })
  // Lit, as 5 of 5 are reached and nothing is claimed yet.
  expect(is_lit()).toBe(true)
  ask({ t: OZ_NETS.CS_ACTYXL_LQ, act_open_id: 18_000_217, type: part.points })
  expect(is_lit()).toBe(false)
})

test('a part whose schedule id does not follow from that of its series is found by its act', () => {
  const { server } = play('act20000')
  const run = events().get_acty(20_000)
  const [task] = ApiTool.getAPI('LABOURAWARD')
  if (!run || !task) throw new Error('There is no series')
  // 20_000_017 would lead to 20_000_217, which the schedule lacks, so part_run must fall back to
  // act 20_000 + 2 and find 555.
  events().acty_time = { 20000017: { ...run, id: '20000017' }, 555: { ...run, id: '555', act_id: '20002' } }
  set_table('LABOURAWARD', [{ ...task, act_open_id: 555, type: part.points, value: '5' }])
  server.by_hand({
    CS_ACTYDJ_MAIN: { state: 1, data: { [part.points]: { 5: { finishNum: 5, getnum: 0 } } } },
    CS_ACTYDJ_LQ: { state: 5, act_open_id: 555, val: 'all' },
  })
  const is_lit = () => !!fronts.get_tishi('acty_xianshi_20000_2')
  ask({ t: OZ_NETS.CS_ACTYDJ_MAIN, act_open_id: 20_000_017 })
  // Act 20_005 has no run either, so the shop is not found.
  expect([is_lit(), part_run(20_000_017, part.points)?.id, part_run(20_000_017, part.shop)]).toEqual([
    true,
    '555',
    undefined,
  ])
  ask({ t: OZ_NETS.CS_ACTYDJ_LQ, act_open_id: 555, type: part.points })
  expect(is_lit()).toBe(false)
})

test('points of daily tasks after the end of a series count no more', () => {
  const { server } = play('act300000_over')
  for (const player of server.world.players) deed({ player, now: seconds() }, 'hydu', 900)
  ask({ t: OZ_NETS.CS_ACTYDJ_MAIN, act_open_id: SERIES })
  const steps = Object.values(events().series_feats[line_of(SERIES, part.points)] ?? {})
  // A line without steps would give an empty set and fail, so this also proves that steps were
  // told.
  expect(new Set(steps.map(({ finishNum }) => finishNum))).toEqual(new Set([0]))
})

test('a day of a pack that is not hers gives nothing', () => {
  play('act300000')
  ask({ t: OZ_NETS.CS_XCLQ_MAIN, act_id: 300_003 })
  ask({ t: OZ_NETS.CS_XCLQ_SELECT, gift_id: 4101, day: 1, select_seat: 0, award_seat: 1 })
  // Seat 0 holds award 1 and seat 1 is still open, shown as -1.
  expect([events().gift_today(300_003), events().get_newyaer_libao_data(4101, 1).gift_select]).toEqual([3, [1, -1]])
  expect([events().is_all_select(300_003, 4101, 1), events().is_all_select(300_003, 9, 1)]).toEqual([false, false])
  ask({ t: OZ_NETS.CS_XCLQ_SELECT, gift_id: 4101, day: 1, select_seat: 1, award_seat: 0 })
  // Both seats are chosen now, but the pack is not hers, so the state stays 0.
  ask({ t: OZ_NETS.CS_XCLQ_LQ, awa_id: 1, act_id: 300_003 })
  expect([events().is_all_select(300_003, 4101, 1), events().get_newyaer_libao_data(4101, 1).state]).toEqual([true, 0])
})

test('a gift opens the next one, and some wait for money', () => {
  play('act19031')
  const claim = (gift_id: number) => ask({ t: OZ_NETS.CS_TGCF_LQ, act_id: 19_031, gift_id })
  ask({ t: OZ_NETS.CS_TGCF_INIT, act_id: 19_031 })
  // 4202 comes too early and the second 4201 too late, so neither adds anything; 4204 waits for
  // money.
  for (const gift of [4202, 4201, 4201, 4202, 4203, 4204]) claim(gift)
  expect(events().tgcf_lq_arr).toEqual([4201, 4202, 4203])
  // Every second pair is turned round: 3, 4 becomes 4, 3 and 7, 8 becomes 8, 7.
  expect(winding([1, 2, 3, 4, 5, 6, 7, 8])).toEqual([1, 2, 4, 3, 5, 6, 8, 7])
})

test('a card task that needs the card waits for it, and choices are two also where none was sent', () => {
  play('m1')
  const card = { act_id: 238, is_pay: 1, deadline: 0, last_time: 0 }
  const task = { id: 1, act_open_id: 23_800, type: 2, num: 3, buy: 1, award: '' }
  // Only the second number changes between the two calls, so it alone decides whether the task is
  // reached.
  const standing = (bought: number) => {
    events().on_loongcard_main({ data: [card], has_buy: { 29002: [3, bought] } })
    return events().card_task(238, task).reached
  }
  expect([standing(0), standing(1), events().get_loong_info(238)?.first_select]).toEqual([false, true, ['-1', '-1']])
})

// The words are functions, so Lang is read when a case runs and not while the list is built.
test.each([
  ['the event that they belong to', 247, () => texts.format(Lang.yzty05, ...(Lang.ylzl01[247] ?? []))],
  ['a run that is over', 0, () => texts.format(Lang.yzty05, ...(Lang.ylzl01[247] ?? []))],
  ['another event', 300_000, () => Lang.yzty07],
])('wares are closed in the words of %s', (_, act, words) => {
  const page = play(act === 300_000 ? 'act300000' : 'act247', undefined, { CS_ACTYXL_DH: { state: 11 } })
  // Act 0 stands for no run, so an id that the schedule lacks is asked for.
  const act_open_id = (act && events().get_acty(act)?.id) || 999_999
  ask({ t: OZ_NETS.CS_ACTYXL_DH, act_open_id, id: 1, num: 1 })
  expect(page.floats()).toEqual([words()])
})
