/*
 * Plays the jigsaw event the way a player does: a test enters as a named player, reaches the
 * screen through to_jigsaw and taps on from there. What came of it is read from the views shown,
 * the floating texts, the requests sent and the proxies. The proxies are within the test's own
 * reach, so one test also writes to them to bring about a limit.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { give } from '#dev/server/give'
import { clock } from '#engine/clock'
import { FRAGMENTS } from '../state/jigsaw/rules'

const jigsaw = () => retrv('Acty533Proxy')

async function to_jigsaw(game: Game): Promise<void> {
  await game.settle(3000)
  await game.tap('更多', '活动', '限时', '锦绣拼图')
  await game.settle(3500)
  // The pop may or may not be up, and a tap on its button makes sense just when it is.
  if (game.shown.includes('Acty533Server')) await game.tap('Acty533Server.ok_b')
}

test('nine pieces are a picture: its prizes come, the hall has it, and the next one begins', async () => {
  const game = await enter('act538', {
    prepare: (visit) =>
      give(
        visit,
        FRAGMENTS.map((id) => item(id, 2)),
      ),
  })
  await to_jigsaw(game)
  for (let piece = 0; piece < 9; piece++) {
    // Index 0 serves nine times, because a piece that is in its place no longer stands first in
    // the list.
    await game.tap('piece_list.0')
    // A piece flies for 80 + 320 + 80 = 480 ms and the cuts fade in 240 ms more, so 1200 ms cover
    // both.
    await game.settle(1200)
  }
  expect(game.shown.at(-1)).toBe('PRewardAlert')
  await game.tap('PRewardAlert.ok_b')
  expect([jigsaw().cur_pic, retrv('HeroProxy').picture_arr]).toEqual([2, [1]])
  await game.tap('right_b')
  // Between them stands how long the jigsaw goes on.
  expect(game.text()).toMatch(/七灯夜话 (余\S+ )?0\/9/)
  // After a reload the same values must come from the server, not from what the page remembered.
  await game.reload()
  expect([jigsaw().cur_pic, retrv('HeroProxy').picture_arr]).toEqual([2, [1]])
})

test('the daily present is given once, and a missing piece tells where it is found', async () => {
  const game = await enter('act538')
  await to_jigsaw(game)
  await game.tap('每日好礼', 'PRewardAlert.ok_b', '每日好礼')
  expect(game.page.floats()).toContain('今天的好礼已经领过了')
  // While no place is filled, the list has the order of FRAGMENTS, so an index there is also one
  // here.
  const place = FRAGMENTS.findIndex((id) => !get_item_num(id))
  await game.tap(`piece_list.${place}`)
  expect([game.shown.at(-1), game.page.sent(OZ_NETS.CS_PT_UNLOCK)]).toEqual(['GetWayView', [expect.anything()]])
  // One of the ways is this jigsaw: she stays where she is.
  await game.tap('way_list.0.fun_b')
  expect(game.text('Acty538Screen')).toContain('檐下晴光')
})

test('a pack of the jigsaw that she looks at when it ends is not sold any more', async () => {
  const game = await enter('act538_ending')
  await to_jigsaw(game)
  await game.tap('libao_b')
  const before = game.page.sent(OZ_NETS.CS_ANDROID_ORDER).length
  // The clock passes the end of the event while the alert is already open.
  clock.sleep(90_000)
  await game.settle(2000)
  await game.tap('Acty538LiBaoAlert.buy_b')
  expect([game.shown.at(-1), game.page.sent(OZ_NETS.CS_ANDROID_ORDER).length]).toEqual(['Acty538LiBaoAlert', before])
  expect(game.page.floats()).toContain('活动已结束')
})

test('a fragment of somebody else is won in a fight, as often as her level allows', async () => {
  const game = await enter('act538')
  await to_jigsaw(game)
  await game.tap('拜访', '街坊', '拜访 > 拜访')
  const before = FRAGMENTS.map((id) => get_item_num(id))
  const wanted = FRAGMENTS.findIndex((id) => (jigsaw().to_loot[id] ?? 0) > 0)
  // findIndex gives -1 when there is nothing to win, and the tap below would then aim at no row.
  expect(wanted).toBeGreaterThanOrEqual(0)
  await game.tap(`loot_list.${wanted}.steal_b`)
  await game.settle(2000)
  fronts.fresh_view('force_end', 'FightView')
  await game.settle(2000)
  expect(game.shown.at(-1)).toBe('FightResult2View')
  await game.tap('FightResult2View.ok_b')
  const won = FRAGMENTS.map((id) => get_item_num(id)).filter((num, place) => num > (before[place] ?? 0)).length
  expect([jigsaw().steal_nums[538]?.own, won]).toEqual([1, 1])
  // Her limit may have sunk below what she has fought already.
  jigsaw().steal_nums[538] = { own: 99, lost: 0 }
  // With 99 fights the rest is below zero, so a check for exactly zero would let this fight
  // through.
  const fights = game.page.sent(OZ_NETS.CS_ZXSY_FIGHT).length
  const left = FRAGMENTS.findIndex((id) => (jigsaw().to_loot[id] ?? 0) > 0)
  await game.tap(`loot_list.${left}.steal_b`)
  expect([game.page.floats().at(-1), game.page.sent(OZ_NETS.CS_ZXSY_FIGHT).length]).toEqual([Lang.hlpt24, fights])
  await game.tap('Acty538OtherAlert.close_b', 'Acty538FriendAlert.close_b', '记录')
  expect(game.text()).toContain('那里赢来')
})
