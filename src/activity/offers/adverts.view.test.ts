/*
 * Checks the adverts in two respects: how a phone shell is asked to play one and reports its end,
 * and when the adverts call for the player. The shell is a stub that notes the requests. The calls
 * are followed across midnight in Beijing.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { build } from '#core/config/build'
import { retrv } from '#core/facade/proxies'
import { addPhoneListener } from '#core/host/AppNativeTool'
import { call_external } from '#core/host/external'
import { OZ_TAG } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'

test('a shell plays one advert at a time, and its end brings the pack', async () => {
  const asked: unknown[] = []
  // Kept so that both values can be put back; build is shared, and a changed platform would reach
  // the tests after this one.
  const { GamePlatform, OZTag } = build
  vi.stubGlobal('oz_shell', { call: (name: string, text: string) => name === 'buildAD' && asked.push(text) })
  onTestFinished(() => {
    vi.unstubAllGlobals()
    Object.assign(build, { GamePlatform, OZTag })
  })
  const game = await enter('m1')
  await game.open('ActyLBScreen', { type: 1 })
  // Switched after entering, so the game starts on its usual platform and only the advert is
  // played as on a phone.
  Object.assign(build, { GamePlatform: 'phone', OZTag: OZ_TAG.VIVO_WD })
  addPhoneListener()
  // The second tap comes while the first advert still plays. The shell must have been asked once,
  // and she gets a message instead.
  await game.tap('开场小礼 > 观看', 'ActyADLBXQAlert.buy_b', 'ActyADLBXQAlert.buy_b')
  expect([asked, game.page.floats().at(-1)]).toEqual([['1'], Lang.adlibao17])
  // Speaks for the shell: the advert with id 1 has ended with its reward.
  call_external('oz_shell_call', 'play_ad_over', 'reward|1')
  await game.tap('PRewardAlert.ok_b')
  expect(retrv('Acty2Proxy').adlibao_info[1]?.ad_state).toBe(1)
})

test('the adverts call for her until she has looked at them, and again the next day', async () => {
  // 15:57 UTC is 23:57 in Beijing, so the five minutes run below end at 00:02 of the next day.
  const game = await enter('m1', { epoch: Date.UTC(2026, 2, 9, 15, 57) })
  const calls = () => retrv('Acty2Proxy').adverts_call
  const seen = [calls()]
  // Opens on the limited packs, so the adverts go on calling until their own tab is tapped.
  await game.open('ActyLBScreen')
  seen.push(calls())
  await game.tap('看场好戏')
  seen.push(calls())
  await game.reload()
  seen.push(calls())
  await game.run(5 * 60_000)
  seen.push(calls())
  await game.reload()
  seen.push(calls())
  // In order: at the start, on the first tab, on the adverts, after a reload, after midnight, and
  // after another reload.
  expect(seen).toEqual([true, true, false, false, true, true])
})

test('adverts that she is looking at when the day ends do not call for her', async () => {
  const game = await enter('m1', { epoch: Date.UTC(2026, 2, 9, 15, 57) })
  await game.open('ActyLBScreen', { type: 1 })
  await game.run(5 * 60_000)
  // The refresh at midnight finds the adverts tab selected and marks them as seen at once; the
  // reload shows that this is kept.
  expect(retrv('Acty2Proxy').adverts_call).toBe(false)
  await game.reload()
  expect(retrv('Acty2Proxy').adverts_call).toBe(false)
})
