/*
 * Walks through the windows in which a member buys or opens things, and compares what they show
 * with the purse and bag on the server. The scripts sent into the game's frame only open a window
 * or send a request; the purchases themselves are made by taps. The tests share one server and one
 * member, so amounts carry over from test to test, and each test reads its starting amounts before
 * it acts.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { bag } from '../server/handlers/bag'
import { purse } from '../server/handlers/purse'
import { open_house } from './house'
import type { Player } from './Player'

const house = open_house()

/** A gift pack that holds a cake, among others. */
const PACK = 971
const CAKE = 1001

/**
 * Without a game frame this gives undefined and runs nothing, so a missing page shows only in the
 * step after it.
 */
const run = (player: Player, script: string): Promise<unknown> | undefined =>
  player.page
    .frames()
    .find((frame) => frame.url().includes('game.html'))
    ?.evaluate(script)

/** What a feature's button would call. */
const ask = (player: Player, call: string) => run(player, `void oz.Tools.${call}`)

async function at_home() {
  const [player] = await house.at_home('lan')
  return { player, role: house.role('lan') }
}

test('a player buys stamina, looks where its item is to be had, and buys it there', async () => {
  const { player, role } = await at_home()
  await ask(player, `pop_view('TiLiGetWay')`)
  await player.sees('TiLiGetWay')
  const stamina = purse(role)[itemtype.TILI] ?? 0
  // As a greeting would, this comes in her way.
  await ask(player, `pop_view('DJSView')`)
  // Gives the other window time to arrive, or the tap below could come before it and prove
  // nothing.
  await player.page.waitForTimeout(1000)
  await player.tap('TiLiGetWay.buytl_b')
  await player.sees('BuyAlertView')
  await player.tap('BuyAlertView.ok_b')
  await player.reads('BuyAlertView.sycs_t', '5')
  await player.reads('BuyAlertView.num_t', String(stamina + 120))
  expect(purse(role)[itemtype.TILI]).toBe(stamina + 120)
  await player.tap('BuyAlertView.close_b')

  const owned = bag(role)[CAKE] ?? 0
  await ask(player, `pop_view('GetWayView', { type: ${itemtype.ITEM}, id: ${CAKE} })`)
  await player.reads('GetWayView.num_t', String(owned))
  await player.tap('GetWayView.way_list.2.fun_b')
  await player.sees('BuyAlertView')
  await player.tap('BuyAlertView.right_b')
  await player.tap('BuyAlertView.ok_b')
  // The tap on `right_b` has raised the number from one to two: whoever owned 3 cakes must now
  // read 5.
  await player.reads('GetWayView.num_t', String(owned + 2))
  expect(bag(role)[CAKE]).toBe(owned + 2)
})

test('what a gift pack held is shown and counted, and goes when she taps on', async () => {
  const { player, role } = await at_home()
  const packs = bag(role)[PACK] ?? 0
  const cakes = bag(role)[CAKE] ?? 0
  await ask(player, `cs_data({ t: '${OZ_NETS.CS_PACK_LIBAO_USE}', item_id: ${PACK}, num: 2 })`)
  await player.taps_away('PRewardAlert.ok_b')
  await ask(player, `pop_view('GetWayView', { type: ${itemtype.ITEM}, id: ${CAKE} })`)
  await player.reads('GetWayView.num_t', String(cakes + 2))
  // Two packs went and two cakes came, one from each: 5 packs and 3 cakes would become 3 and 5.
  expect([bag(role)[PACK], bag(role)[CAKE]]).toEqual([packs - 2, cakes + 2])
})

test('the way from too little silver to more of it', async () => {
  const { player, role } = await at_home()
  const silver = purse(role)[itemtype.YINBI] ?? 0
  await ask(player, `notice('${OZ_NOTICE.CHOOSE_CHECK}', ${itemtype.YINBI})`)
  await player.tap('GetWayView.way_list.0.fun_b')
  await player.tap('DJSView.buy_b')
  await player.reads('DJSView.log_t', '获得')
  await player.tap('DJSView.quick_b')
  await player.tap('QBuyYbiView.ok_b')
  await player.reads('DJSView.sycs_t', '18')
  expect(purse(role)[itemtype.YINBI]).toBeGreaterThan(silver)
})
