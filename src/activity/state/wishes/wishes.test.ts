/*
 * Plays the wish pools and wheels against the development server, with a clock that is moved by
 * hand. The helpers put a player before a pool or wheel with a set number of draw items, and the
 * tests then compare what the client holds with what the server says. Several of them send a
 * request, change the pool on view and only then step the clock, to see where a late reply ends
 * up.
 */
import { expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { set_phase } from '#dev/server/calendar'
import { bag } from '#dev/server/handlers/bag'
import { book_payment } from '#dev/server/ledger'
import { ask, play } from '#dev/server/playing'
import { reschedule } from '#dev/server/reschedule'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import type { ActyTimeItem } from '../entry'
import { pools_of } from './pools'

const INCENSE = 3060
const wishes = () => retrv('Acty146Proxy')

/** She stands before the pool with so much incense, and has chosen the first prize everywhere. */
function visit_pool(act: number, incense: number) {
  const page = play(`act${act}`)
  const [player] = page.server.world.players
  if (player) bag(player)[INCENSE] = incense
  // The bag was changed on the server alone, so the client learns its number of items from this
  // reply.
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  wishes().enter(act)
  const act_id = retrv('Acty2Proxy').check_acty_by_type(act)
  ask({ t: OZ_NETS.CS_146_MAIN, act_id })
  for (const pool of [1, 2, 3, 4, 5]) ask({ t: OZ_NETS.CS_146_SELECT, act_id, pool, award_seat: 0 })
  return page
}

test('a draw takes its cost as often as it draws, here as on the server', () => {
  visit_pool(161, 45)
  // With 45 items, one draw and ten can be paid, but not a hundred. Ten take 20, which is 2 a
  // draw, and leave 25. The second argument false keeps these checks from drawing.
  expect([1, 10, 100].map((count) => wishes().check_pick(count, false))).toEqual([true, true, false])
  wishes().check_pick(10)
  clock.step(1000)
  expect([wishes().point, get_item_num(INCENSE)]).toEqual([250, 25])
  // The 25 above is the client's own reckoning; after this request it is the server's number, and
  // both must agree.
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  expect(get_item_num(INCENSE)).toBe(25)
})

test('a draw whose answer comes when she has entered another pool is paid for, and gives that pool no points', () => {
  visit_pool(161, 10)
  wishes().point = 0
  cs_data({ t: OZ_NETS.CS_146_PICK, act_id: wishes().act_id, type: 15 })
  // This comes after sending and before the clock brings the reply, so the reply finds another
  // pool on view.
  wishes().act_id = 14_600
  clock.step(1000)
  // Type 15 is a single draw and costs 2, so 10 items become 8, while the points stay at 0.
  expect([wishes().point, get_item_num(INCENSE)]).toEqual([0, 8])
})

test('a ranking that comes when she has entered another pool still names the prizes of its own', () => {
  const page = visit_pool(222, 0)
  cs_data({ t: OZ_NETS.CS_ACTY222_RANK, act_id: wishes().act_id })
  // The pool is switched while the request is under way; the alert must still carry 222, for which
  // the ranking was asked.
  wishes().acty_type_id = '223'
  clock.step(1000)
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'Acty222RankAlert', param: { act_id: '222' } })
})

test('a payment counts for the tasks of the pool at once', () => {
  const [player] = visit_pool(146, 0).server.world.players
  if (player) book_payment({ player, now: seconds() }, 30)
  // The server has booked the payment already. This tells the client, which asks the pools again,
  // and the step of the clock brings the answers.
  retrv('ActyProxy').acty_pay_change(30)
  clock.step(1000)
  const { pay_today, pay_day } = wishes().event_tasks[14_600] ?? {}
  expect([pay_today, pay_day]).toEqual([true, 1])
})

test.each([
  ['by the first answer that tells of it', 1],
  ['once she has bought it', 0],
])('tasks that wait for a pack call her %s', (_, buy_num) => {
  const pack = 193_001
  const gift_buy = [{ gift_id: pack, gift_select: [], buy_num, buy_type: 0 }]
  const wish_task_data = { login_day: 1, pay_total_day: 0 }
  // The handler is replaced so that the reply holds the pack with the wanted buy_num. With 1 the
  // dot is lit by that reply; with 0 it stays dark until the payment names the pack.
  play('act543', undefined, { CS_146_MAIN: ({ act_id }) => ({ state: 1, act_id, gift_buy, wish_task_data }) })
  ask({ t: OZ_NETS.CS_146_MAIN, act_id: retrv('Acty2Proxy').check_acty_by_type(543) })
  const lit = () => !!fronts.get_tishi(event_dot(543, 'gift'))
  expect(lit()).toBe(buy_num > 0)
  retrv('ActyProxy').acty_pay_change(30, pack)
  expect(lit()).toBe(true)
})

test.each([
  ['five hours after the end', 5],
  ['also to whoever comes when the ranking is gone', 72],
])('the prize of her place comes once, %s', (_, hours) => {
  const { server } = visit_pool(222, 1000)
  const { act_id } = wishes()
  // Type 25 stands for 100 draws in a request.
  for (let time = 0; time < 10; time++) ask({ t: OZ_NETS.CS_146_PICK, act_id, type: 25 })
  const [player] = server.world.players
  if (player) set_phase(player, 222, 'ending')
  const prizes = () => {
    ask({ t: OZ_NETS.CS_ACTY_INFO })
    return JSON.stringify(player?.corners.mail).match(/名列第\d+/g)
  }
  clock.step(3_600_000)
  // One hour after the end no mail names a place yet, and match gives null when it finds nothing.
  expect(prizes()).toBeNull()
  clock.step(hours * 3_600_000)
  // Each call asks the server again, so a prize sent twice would show up as a second match in the
  // mail.
  expect([prizes(), prizes()]).toEqual([['名列第1'], ['名列第1']])
})

test('what is told of another pool, or of an older run, leaves the one that she has entered', () => {
  const { server } = visit_pool(146, 0)
  const before = [wishes().act_id, wishes().pick_pool]
  const told = { award_select: [-1], pick_num: 9, pick_wish: 60 }
  reschedule(server, 146, {}, { id: 9100, endTime: 1 }, { id: 9200, act_id: 222 })
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  // Run 9100 is an older one of the same pool and 9200 belongs to pool 222; neither may replace
  // the run or the choices on view.
  for (const act_id of [9100, 9200]) wishes().onMain({ state: 1, act_id, wish_pick_data: told, pick_buy: 0 })
  const dot = (key: string) => !!retrv('DataProxy').get_tishi(key)
  expect([wishes().act_id, wishes().pick_pool]).toEqual(before)
  // The dots of the other pool are still kept up to date: a pick_wish of 60 lights box 321 and not
  // 322.
  expect([dot('acty_xianshi_222_box_321'), dot('acty_xianshi_222_box_322')]).toEqual([true, false])
})

test('a pool that she looks at goes on as its next run when that begins', async () => {
  const { server } = visit_pool(146, 0)
  const told = { award_select: [-1], pick_num: 0, pick_wish: 0 }
  // Answers for whichever run is asked, because run 14601 is added below to the client's state
  // alone.
  server.by_hand({ CS_146_MAIN: ({ act_id }) => ({ state: 1, act_id, wish_pick_data: told, pick_buy: 0 }) })
  const events = retrv('Acty2Proxy')
  const run = events.get_acty(146) as ActyTimeItem
  const turn = seconds() + 60
  // The next run starts in the very second in which the first ends, 60 seconds from now, and the
  // 70 steps below go past it.
  const next = { ...run, id: '14601', startTime: turn, show_startTime: turn }
  events.acty_time = { ...events.acty_time, 14600: { ...run, endTime: turn }, 14601: next }
  events.check_acty_init()
  for (let second = 0; second < 70; second++) {
    clock.step(1000)
    // Gives waiting promises their turn between two steps of the clock.
    await new Promise(setImmediate)
  }
  expect(wishes().act_id).toBe(14_601)
})

/** She stands before the wheel of a series with so many draws. */
function visit_wheel(draws: number) {
  const page = play('act300000')
  const [player] = page.server.world.players
  if (player) bag(player)[INCENSE] = draws
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  AppConfig.CURR_SCENE_ID = 'ActyQYXLScreen'
  wishes().enter(300_000)
  clock.step(1000)
  return page
}

const WHEEL = 30_000_000
const choose_great_prize = () => ask({ t: OZ_NETS.CS_146_SELECT, act_id: WHEEL, pool: 1, award_seat: 0 })

/** What she has left for a wheel, here and on the server. */
function draws_left(): number[] {
  // Must be read before the request, whose reply replaces the client's own number.
  const here = get_item_num(INCENSE)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  return [here, get_item_num(INCENSE)]
}

test('a wheel asks for all wishes and for its cost', () => {
  const page = visit_wheel(9)
  const turn = (count: number) => [wishes().check_209_pick(count), page.floats().at(-1)]
  // The 9 items would pay for one draw, so it is the missing choice that stops it. Once that is
  // made, ten draws fail for want of items, and one leaves 8.
  expect(turn(1)).toEqual([false, '请先选择轮盘中的心愿奖励'])
  choose_great_prize()
  expect(turn(10)).toEqual([false, '轮盘道具不足'])
  wishes().check_209_pick(1)
  clock.step(1000)
  expect([wishes().pick_num, draws_left()]).toEqual([1, [8, 8]])
})

test('a wheel that answers when she has gone on to a pool is paid for, and counts no draws there', () => {
  visit_wheel(12)
  choose_great_prize()
  wishes().check_209_pick(10)
  AppConfig.CURR_SCENE_ID = 'Acty146Screen'
  Object.assign(wishes(), { acty_type_id: '146', act_id: 14_600, pick_num: 3 })
  clock.step(1000)
  // The ten draws are taken from the 12 items, which leaves 2 here and on the server, but the
  // pool's own count stays at 3.
  expect([wishes().pick_num, draws_left()]).toEqual([3, [2, 2]])
})

test('a draw that is repeated from its result costs as much again', () => {
  visit_wheel(25)
  choose_great_prize()
  // Type 91 marks the repeated draw; its ten draws still bring 25 items down to 15 and are
  // counted.
  ask({ t: OZ_NETS.CS_NEWYEAR_PICK, act_id: WHEEL, num: 10, type: 91 })
  expect([wishes().pick_num, draws_left()]).toEqual([10, [15, 15]])
})

test('payments earn draws of a wheel, each of which is claimed once', () => {
  const [player] = visit_wheel(0).server.world.players
  if (player) book_payment({ player, now: seconds() }, 45)
  retrv('ActyProxy').acty_pay_change(45)
  clock.step(1000)
  // A draw is earned by 20, so 45 gives two draws and 5 towards the next.
  expect([wishes().item_id, wishes().money]).toEqual([2, 5])
  for (let time = 0; time < 2; time++) ask({ t: OZ_NETS.CS_NEWYEAR_LQ, act_id: WHEEL })
  expect([wishes().item_id, draws_left()]).toEqual([0, [2, 2]])
})

test('who chooses a prize after the end is told that the event is over', () => {
  const page = play('act146_over')
  ask({ t: OZ_NETS.CS_146_SELECT, act_id: 14_600, pool: 1, award_seat: 0 })
  expect(page.floats().at(-1)).toBe('活动已结束')
})

test('a pool with several rows is one pool, as likely as all of them', () => {
  set_table('ACTY146_AWARD', [
    { act_id: 9, pool: 2, awards: '4#901#1', rate: 6000 },
    { act_id: 9, pool: 1, awards: '4#617#1', rate: 1000 },
    { act_id: 9, pool: 1, awards: '4#617#9', rate: 3000 },
  ])
  // The rates 1000 and 3000 add up to 4000, the prizes are those of the first row, and pool 1
  // comes first although its rows stand later.
  expect(pools_of(9).map(({ pool, awards, rate }) => [pool, awards, rate])).toEqual([
    [1, '4#617#1', 4000],
    [2, '4#901#1', 6000],
  ])
})
