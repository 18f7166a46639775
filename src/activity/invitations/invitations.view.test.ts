/*
 * Follows the points of the invitations from earning to spending, and then past the end of the
 * run. The taps go through the real views, the numbers are read from Acty2Proxy, and is_lit tells
 * whether the event's row shows its dot.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { CALL_GAME_MSG } from '#core/host/messages'
import { enter } from '#dev/member/enter'
import { give } from '#dev/server/give'

const activities = () => retrv('Acty2Proxy')
const points = (): number => activities().jinlan_num

function is_lit(): boolean {
  const row = activities().find_act(5011)
  return !!row && activities().is_lit(row)
}

// The stubbed host call must not outlive its test, or the next one would share through it too.
afterEach(() => void vi.unstubAllGlobals())

test('whoever follows her word brings points, which buy a garment once', async () => {
  // The host answers each share at once with a reward, so no real app is needed.
  vi.stubGlobal('oz_call_js', (_: string, kind: string) => CALL_GAME_MSG(kind, 'reward'))
  const game = await enter('m1', { prepare: (visit) => give(visit, '28#0#500') })
  expect([points(), is_lit()]).toEqual([500, true])
  await game.tap('更多', '活动', '长期', '金兰帖', 'guests_b', '写请柬', 'PRewardAlert.ok_b')
  await game.tap('去分享', 'PRewardAlert.ok_b', 'YbxnliView > 领取', 'PRewardAlert.ok_b')
  expect(points()).toBe(500 + 5 + 20)
  // The claimed step brings 10, which makes 535; the garment for 480 then leaves 55, too little
  // for the one at 240.
  await game.tap('YbxnliView.close_b', '分享游戏1次 > 领取', 'PRewardAlert.ok_b', '金兰换礼')
  expect(points()).toBe(525 + 10)
  await game.tap('雀金裘 > 480', 'BuyAlertView.ok_b')
  // Buying may open several windows in turn. Each is closed by its own ok_b until the shop is on
  // top again.
  while (game.shown.at(-1) !== 'YQTHDHAlert') await game.tap(`${game.shown.at(-1)}.ok_b`)
  const bought = () => [points(), activities().ybnlyqjl_info.map(({ lq }) => lq)]
  expect([bought(), game.text()]).toEqual([[55, [2]], expect.stringContaining('售罄')])
  await game.tap('翠翎冠 > 240', 'AlertView.ok_b')
  expect(game.page.floats().at(-1)).toBe('金兰值不足')
  // No window of ways: none has any to such points.
  await game.tap('YQTHDHAlert.token1')
  expect(game.shown).not.toContain('GetWayView')
  await game.reload()
  // After a reload the state comes from the server: points and the claimed guest have stayed, and
  // step 102 now heads the list.
  expect([bought(), activities().invite_steps[0]?.id]).toEqual([[55, [2]], 102])
  await game.open('YQTHDHAlert')
  expect(game.text()).toContain('售罄')
})

test('once the run has ended nothing can be had, but the points are still good', async () => {
  const game = await enter('act5011_ending', { prepare: (visit) => give(visit, '28#0#60') })
  await game.tap('更多', '活动', '长期', '金兰帖', 'guests_b')
  expect(is_lit()).toBe(true)
  await game.settle(91_000)
  await game.tap('写请柬', '去分享')
  expect([game.page.floats().slice(-2), is_lit()]).toEqual([['活动已结束', '活动已结束'], false])
  // The 60 points cover the price of 15, so a window opens over the shop even though the run is
  // over.
  await game.tap('YbxnliView.close_b', '金兰换礼', '银两 > 15')
  expect(game.shown.at(-1)).not.toBe('YQTHDHAlert')
})
