/*
 * Visits the halls of fame from the main screen and checks likes, profiles, a closed hall and an
 * empty list. A first visit passes through the list of servers, which is why the tests tap it away
 * before they do anything in the hall.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { set_phase } from '#dev/server/calendar'

const LOOK = 3500
/**
 * Makes plain booleans of the answers, so that they can be compared as a list.
 */
const dots = (...keys: string[]) => keys.map((key) => !!fronts.get_tishi(key))

async function visit_hall(game: Game, name: string): Promise<void> {
  await game.tap(name)
  await game.settle(LOOK)
}

test('each list of a hall takes one like, which stays; its servers are told once', async () => {
  const game = await enter('act289')
  expect(dots('ldxren_xr', 'ldxren_yc')).toEqual([true, true])
  await visit_hall(game, '灯下寻人')
  await game.tap('知道了', '掌灯榜')
  // Relies on the proxy receiving new entries after the like: if this one were changed in place,
  // the sum below would come out one too high.
  const [first] = retrv('HeroProxy').ldmingrent.yc ?? []
  // Tapped twice on purpose: the first like counts, the second is refused, and like_num may rise
  // by 1 only.
  await game.tap('like_b', 'like_b')
  expect(game.page.floats().slice(-2)).toEqual(['点赞成功', '今日点赞次数已用完'])
  expect(retrv('HeroProxy').ldmingrent.yc?.[0]?.like_num).toBe(Number(first?.like_num) + 1)
  // The like was given in the second list, so only its dot goes out.
  expect(dots('ldxren_xr', 'ldxren_yc')).toEqual([true, false])
  await game.reload()
  expect(dots('ldxren_xr', 'ldxren_yc')).toEqual([true, false])
  await visit_hall(game, '灯下寻人')
  // The servers have been shown before, so this time the tap leads straight into the hall.
  expect(game.shown.at(-1)).toBe('LDXRMRTAlert')
})

test('a hall shows the profile of whomever she turns to, and gives later look-ups back to the game', async () => {
  const game = await enter('act502')
  await visit_hall(game, '花朝茶榜')
  await game.tap('知道了', 'next_b')
  await game.settle(1000)
  // The second entry of list 1, which next_b has turned to.
  const second = retrv('HeroProxy').hzycmingrent[1]?.[1]
  expect(game.text('fame')).toContain(second?.qianming)
  await game.tap('back_b')
  // Leaving the hall must also clear its flag in GameProxy, or later look-ups of a profile would
  // still count as the hall's.
  expect([game.shown.at(-1), retrv('GameProxy').hzyc_mrt]).toEqual(['MainScreen', undefined])
})

test('a hall that has closed meanwhile leads home', async () => {
  const game = await enter('act295')
  // The server closes the event after she has entered, so the main screen still offers its name.
  set_phase(game.visit.player, 295, 'off')
  await game.tap('万家争灯')
  expect([game.shown, retrv('GameProxy').wjgz_mrt]).toEqual([['MainScreen'], undefined])
})

test('a list with nobody in it has words of its own', async () => {
  const game = await enter('act541')
  await visit_hall(game, '中秋茶榜')
  await game.tap('知道了')
  // List 2 is emptied in the proxy while the hall is open. It belongs to the second tab, hence the
  // words at index 1.
  retrv('HeroProxy').hzycmingrent[2] = []
  await game.tap('斗茶')
  expect(game.text('fame')).toBe(Lang.hzyc04[541][1])
})
