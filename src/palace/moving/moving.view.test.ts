/*
 * Moves consorts and children between palaces through the real windows and checks the client's
 * lists before and after a reload. It also covers an answer that comes after the player has walked
 * away. The seats are prepared on the simulated server, so the limits met in the windows are
 * known.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { enter } from '#dev/member/enter'
import { add_guest, free_seats, household } from '#dev/server/household'
import { conquer_districts } from '../grounds/testing'
import { SEATS } from '../state/seats'

test('she moves as many free consorts as the other palace has seats, and they stay there', async () => {
  const game = await enter('m1', {
    prepare: ({ player }) => {
      const home = household(player)
      // Emptied first, so that the names below are the only ones in the present palace.
      home.consorts = []
      for (const name of ['甲', '乙', '丙']) add_guest(home, { name })
      // `hy_state` 1 keeps her on duty, which the tap on her card must report.
      add_guest(home, { name: '丁', hy_state: 1 })
      // Fills the other palace until exactly two seats are free.
      while (free_seats(home, SEATS.consort, 1) > 2) add_guest(home, { palace_id: 1, name: '客' })
    },
  })
  conquer_districts()
  // Confirms once without a palace, then taps the busy one, two who fit and one too many; each
  // mistake gives one of the three messages.
  await game.tap('后宫', 'pssbyxd', 'yixi_b', 'quere_b', '长乐宫', 'quere_b', '丁', '乙', '甲', '丙')
  expect(game.page.floats().slice(-3)).toEqual(['请先选择宫殿', '正在风口驻守，无法进行此操作', '目标宫殿席位已满'])
  // A second tap on a picked card drops it, which frees the seat for the last one.
  await game.tap('甲', '丙', 'queding_b', 'ok_b')
  // The guests who merely fill seats are left out by name.
  const moved = () =>
    retrv('PalaceProxy')
      .get_mn_list('no_hero', ({ name }) => name !== '客', 1)
      .map(({ name }) => name)
  expect([game.shown, moved()]).toEqual([['YXDianScreen'], ['乙', '丙']])
  await game.reload()
  expect(moved()).toEqual(['乙', '丙'])
})

test('children with a title move likewise, and the places of both palaces follow', async () => {
  const game = await enter('m1')
  conquer_districts()
  await game.tap('后宫', 'pssbhzs', 'yixi_b', '青鸾苑', 'quere_b', '承光', '令月', 'queding_b', 'ok_b')
  // The first two palaces only. Both children now count in the second, which shows as 2 in each of
  // the pairs' second list.
  const places = () =>
    [retrv('PalaceProxy').res_hzs, retrv('PalaceProxy').hzs_total1_all].map((each) => each.slice(0, 2))
  expect([game.shown, places()]).toEqual([
    ['HZSuoScreen'],
    [
      [9, 3],
      [3, 2],
    ],
  ])
  await game.reload()
  expect(places()).toEqual([
    [9, 3],
    [3, 2],
  ])
})

test('who has gone on to the grounds stays there when the move is answered late', async () => {
  const game = await enter('m1')
  conquer_districts()
  await game.tap('后宫', 'pssbhzs', 'yixi_b', '青鸾苑', 'quere_b', '承光', 'queding_b')
  // Delays the answer to the move, so that she can leave before it arrives.
  game.server.faults.add(OZ_NETS.CS_YXD_YIXI, 'late')
  for (const target of ['ok_b', 'back_ui.back_b', 'back_ui.back_b']) {
    // Single touches with a second between them, as waiting for the game to settle would let the
    // answer in.
    await game.touch(target)
    await game.pass(1000)
  }
  const moved = () => retrv('PalaceProxy').hzs_total1_all[1]
  // Still 0, as the answer has not come; after settling it becomes 1, and the screen must stay the
  // same.
  expect([game.shown, moved()]).toEqual([['PalaceScreen'], 0])
  await game.settle()
  expect([game.shown, moved()]).toEqual([['PalaceScreen'], 1])
})
