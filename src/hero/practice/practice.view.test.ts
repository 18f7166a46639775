/*
 * Plays practice from the dock to the result against the dev server, with the bag set beforehand.
 * The cases cover a full row followed by refining, an item that is lacking, and a stock smaller
 * than the room left.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'

const PILL = 8511
const NOTES = 8517
const power = () => retrv('HeroProxy').teamzl

test('practice fills a row up to the level of the hero, and refining makes it worth more', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { [PILL]: 50, [NOTES]: 17 }) })
  await game.tap('dock_list.1', '修习')
  const before = power()
  await game.tap('养气丸 > 修习', 'HeroXiuxiAlert.ok_b')
  const practised = power()
  // The dialog starts at the largest count, so confirming it at once fills the row.
  expect(game.sees('36/36') && game.sees('已满')).toBe(true)
  await game.tap('jl_b', 'step.ok_b', 'step.ok_b', 'step.ok_b')
  const after = power()
  expect(before < practised && practised < after).toBe(true)
  const left = () => [get_item_num(PILL), get_item_num(NOTES), power()]
  // 50 pills less the 36 that fit leave 14; three refining steps take 15 of the 17 notes.
  expect(left()).toEqual([14, 2, after])
  // Reloading shows that the counts and the power come from the server's state and not just from
  // what the client had kept.
  await game.reload()
  expect(left()).toEqual([14, 2, after])
})

test('an item that she lacks is refused, and its sources lead to a purchase', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { [PILL]: 0 }) })
  await game.tap('dock_list.1', '修习', '养气丸 > 修习')
  // The view list still holds the screen alone, so the count dialog did not open.
  expect([game.page.floats().at(-1), game.shown]).toEqual([Lang.scxxi003, ['HeroXiuxiScreen']])
  await game.open('GetWayView', { type: itemtype.ITEM, id: PILL })
  await game.tap('前往')
  expect(game.shown.at(-1)).toBe('BuyAlertView')
})

test('with fewer items than the row takes, all of them are offered', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { [PILL]: 3 }) })
  await game.tap('dock_list.1', '修习', '养气丸 > 修习', 'HeroXiuxiAlert.ok_b')
  // All 3 pills are taken although the row has room for 36.
  expect([get_item_num(PILL), game.sees('3/36')]).toEqual([0, true])
})
