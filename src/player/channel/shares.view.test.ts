import { expect, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { entries } from '#core/host/entries'
import { CALL_GAME_MSG } from '#core/host/messages'
import { enter } from '#dev/member/enter'

const gold = (): number => Number(retrv('DataProxy').ud_dia)

test.each([
  ['ActyFXYLiAlert', 'buy_b', 50],
  ['ZjShareAlert', 'ok_b', 50],
  ['AddDesktop2Alert', 'lq_b', 188],
] as const)('%s asks the host, whose word brings the reward once', async (view, button, worth) => {
  const game = await enter('m1')
  const before = gold()
  vi.stubGlobal('oz_call_js', (_: string, kind: string) => CALL_GAME_MSG(kind, 'reward'))
  for (let time = 0; time < 2; time++) {
    await game.open(view)
    await game.tap(button)
    if (view === 'AddDesktop2Alert') await game.tap(button)
    while (game.shown.at(-1) === 'PRewardAlert') await game.tap('ok_b')
    expect(gold()).toBe(before + worth)
  }
  vi.unstubAllGlobals()
})

test('what the host asks for shows, and its next word closes or renews it', async () => {
  const game = await enter('m1')
  CALL_GAME_MSG('', 'share_wx')
  await game.settle()
  expect(game.shown).toContain('WXShareAlert')
  CALL_GAME_MSG('谢谢', 'reward')
  await game.settle()
  expect(game.shown).not.toContain('WXShareAlert')

  entries.QVX2_YZM({ phone_num: '13800001111' })
  await game.settle()
  expect(game.text()).toMatch(/138\*{4}1111.*\d秒/s)
  await game.pass(60_000)
  expect(game.text()).toContain('可以重新获取')
  entries.QVX2_YZM({ phone_num: '13800001111' })
  await game.settle()
  expect(game.text()).toMatch(/\d秒/)
})
