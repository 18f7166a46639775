/*
 * Books awards, pays costs and counts deeds for a newcomer at fixed Beijing times, then reads her
 * purse, her bag and her deeds to see what changed. Purse and bag are live records: a test sets
 * the balances through them, and `take` changes the same objects.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { itemtype } from '#core/names/items'
import { add_runs } from './calendar'
import { daily, day_start, week_start } from './daily'
import { deed, deeds } from './deeds'
import type { Visit } from './define'
import { add_givers, give, take } from './give'
import { bag } from './handlers/bag'
import { purse } from './handlers/purse'
import { newcomer } from './newcomer'
import './handler_files'

const seconds = (time: string): number => Date.parse(time) / 1000

const visit_at = (time: string): Visit => newcomer('m1', seconds(time))

test('an award that nobody keeps is neither booked nor shown, and the developer is told', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  onTestFinished(() => warn.mockRestore())
  const visit = visit_at('2026-03-02T12:00+08:00')
  // A copy, because `give` books into the very object that `purse` returns.
  const before = { ...purse(visit.player) }
  const given = give(visit, `${itemtype.CURRENCY_TIP}#1#3|${itemtype.YBAO}#0#5`)
  expect(given.map(({ type }) => type)).toEqual([itemtype.YBAO])
  expect(purse(visit.player)).toEqual({ ...before, [itemtype.YBAO]: (before[itemtype.YBAO] ?? 0) + 5 })
  expect(warn.mock.calls).toEqual([['No handler file gives CURRENCY_TIP']])
})

test('no handler file takes over what another gives or runs', () => {
  expect(() => add_givers({ [itemtype.YBAO]() {} })).toThrow('Two givers of YBAO')
  expect(() => add_runs([{ act_id: 247, name: '' }])).toThrow('Two runs have the id 24700')
})

// Twice 30 gold and 2 items leave 100 - 60 = 40 and 5 - 4 = 1. An item that is used up loses its
// entry, hence undefined, while gold stays as 0. Gold under the ids 0 and 2 is one currency: 60 +
// 60 = 120 is more than 100, though either part alone could be paid.
test.for([
  ['2#0#30|4#901#2', '2', [40, 1]],
  ['2#0#100|4#901#5', 1, [0, undefined]],
  ['2#0#30|4#901#2', 3, false],
  ['2#0#60|2#2#60', 1, false],
  ['4#901#3|27#901#3', 1, false],
  ['2#0#1', -1, false],
  ['2#0#2', 0.5, false],
  ['2#0#1', '', false],
  ['2#0#1', 'x', false],
] as const)('of 100 gold and 5 items, %s times %s leaves %s', ([cost, times, left]) => {
  const visit = visit_at('2026-03-02T12:00+08:00')
  const coins = purse(visit.player)
  const items = bag(visit.player)
  coins[itemtype.YBAO] = 100
  items[901] = 5
  expect(take(visit, cost, times)).toBe(Boolean(left))
  expect([coins[itemtype.YBAO], items[901]]).toEqual(left || [100, 5])
  expect(deeds(visit.player, 'ybao')).toBe(left ? 100 - left[0] : 0)
})

test('days and weeks change by the clock of Beijing, for deeds and for what begins anew', () => {
  const tries = daily('from five', () => ({ used: 0 }), 5)
  const visit = visit_at('2026-03-01T23:59+08:00')
  const counts = ['03-01T23:59', '03-02T00:00', '03-02T04:59', '03-02T05:00', '03-08T23:59'].map((time) => {
    visit.now = seconds(`2026-${time}+08:00`)
    deed(visit, 'tower')
    const since = [day_start(visit), week_start(visit), 0]
    return [++tries(visit).used, ...since.map((start) => deeds(visit.player, 'tower', start))].join()
  })
  // Each text holds the tries, then the deeds of the day, of the week and of all time. Monday's
  // midnight starts day and week, but the tries run on to 3 and restart at five.
  expect(counts).toEqual(['1,1,1,1', '2,1,1,2', '3,2,2,3', '1,3,3,4', '1,1,4,5'])
})
