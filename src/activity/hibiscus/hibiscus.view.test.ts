/*
 * Plays the parade through the real screens against the dev server, once to its timed end and once
 * to an end that is refused. Both tests start from the same bag, 2 incense, 50 flowers and 2
 * bouquets, so the counts they expect are differences from those numbers.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { FLOWERS, INCENSE } from '../state/hibiscus/rules'

const [FLOWER = 0, BOUQUET = 0] = FLOWERS
const prepare = ({ player }: Visit): void =>
  void Object.assign(bag(player), { [INCENSE]: 2, [FLOWER]: 50, [BOUQUET]: 2 })

test('she throws flowers until the time is up; a bouquet rests before the next one', async () => {
  const game = await enter('m1', { prepare })
  await game.tap('更多', '活动', '长期', '花街掷花', '去掷花')
  await game.rest(3000)
  // Two throws of the bouquet in a row: the first takes the stock from 2 to 1, the second only
  // floats the cooldown text and takes nothing.
  await game.tap('锦簇花束', 'ActyFRYFightHeroRender', 'ActyFRYFightHeroRender')
  expect([get_item_num(BOUQUET), game.page.floats().at(-1)]).toEqual([1, '道具冷却中，请稍后再试'])
  await game.tap('芙蓉花', 'ActyFRYFightHeroRender')
  expect(get_item_num(FLOWER)).toBe(49)
  await game.rest(60_000, 1000)
  await game.tap('ActyFRYResultAlert.ok_b')
  expect([game.shown.at(-1), get_item_num(INCENSE)]).toEqual(['ActyFRYMainAlert', 1])
})

test('a refused end leads out of the parade, and leaves her what she has thrown', async () => {
  const game = await enter('m1', { prepare })
  await game.tap('更多', '活动', '长期', '花街掷花', '去掷花')
  await game.rest(3000)
  await game.tap('ActyFRYFightHeroRender')
  // Both the proxy's heroes and the server's record of the event are dropped, so leaving has
  // nothing to settle: 50 flowers and 2 incense remain.
  retrv('ActyProxy').fryFightHeroArr = []
  delete game.visit.player.corners.hibiscus
  await game.tap('ActyFRYView.back_b', 'AlertView.ok_b')
  expect([game.shown.includes('ActyFRYView'), get_item_num(FLOWER), get_item_num(INCENSE)]).toEqual([false, 50, 2])
})
