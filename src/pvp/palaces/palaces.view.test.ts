/*
 * Plays the palaces through the real screens by tapping visible texts: the first visit up to a won
 * seat, and the reach of taps on a low stage.
 */
import { expect, test } from 'vitest'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { in_palaces } from '#dev/member/palaces'
import { openStage } from '#engine/testing'

/**
 * 04:00 UTC, which is noon at UTC+8; Date.UTC counts months from 0.
 */
const NOON = Date.UTC(2026, 2, 4, 4)

const arena = () => retrv('JingJiProxy')

test('she comes to the palaces for the first time, and takes a seat from its guard', async () => {
  const game = await enter('old1', { epoch: NOON })
  await game.tap('京城', '竞技场', 'JJCEnter > 跨服竞技场')
  // Three pages share one text and the last has its own, so the list is walked in this order.
  for (const page of [Lang.kfjjc002, Lang.kfjjc002, Lang.kfjjc002, Lang.kfjjc003]) {
    await game.settle(2500)
    await game.tap(page)
  }
  expect(game.text()).toContain(retrv('GameProxy').get_serd_name())
  await game.settle(3500)
  await game.tap(Lang.kfjjc006, 'JJCKuaFuView.ok_b', '茶时宫', '柳絮儿 > 挑战')
  await fight(game)
  const { seat, battle_num } = arena().kfjjc_info
  // The seat's first two values are palace 12 and position 3; the rest of it is left out of the
  // comparison. Nine battles are left after this one.
  expect([seat.slice(0, 2), battle_num]).toEqual([[12, 3], 9])
  await game.reload()
  await game.tap('京城', '竞技场', 'JJCEnter > 跨服竞技场')
  // After a reload neither the guide nor the award pops up again.
  expect(game.shown).toEqual(['JJCKuaFuScreen'])
  expect(game.text('seat_t')).toContain('茶时宫')
  WebTool.web_fight([1], { type: 27, palace_name: '夜半宫' })
  await game.settle()
  expect(game.text('JJCKFHorseUI')).toContain('夜半宫')
})

test('on a low stage the palaces stand close, and a finger still reaches each of them', async () => {
  const game = await enter('m1', { epoch: NOON, prepare: in_palaces() })
  // The stage is lowered before the reload, so the screen is laid out for the new height.
  await openStage(1040)
  await game.reload()
  await game.open('JJCKuaFuScreen')
  for (const name of ['日中宫', '鸡鸣宫', '人定宫', '隅中宫']) {
    await game.tap(name)
    expect(game.text('JJCKuaFuSelView')).toContain(name)
    await game.tap('JJCKuaFuSelView.close_b')
  }
})
