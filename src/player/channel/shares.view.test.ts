/*
 * Plays the exchange between game and host from both sides: the game asks for a share, and
 * CALL_GAME_MSG or an entry brings the host's word. The tests compare her counts before and after,
 * and repeat each rewarded step to show that it pays once.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { entries } from '#core/host/entries'
import { CALL_GAME_MSG } from '#core/host/messages'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { give } from '#dev/server/give'
import { may_share } from '#dev/server/share_events'

const gold = (): number => Number(retrv('DataProxy').ud_dia)
/**
 * Answers each request to the host at once with a reward of the same kind, so a tap on a share
 * button completes the whole exchange.
 */
const share_at_once = () => vi.stubGlobal('oz_call_js', (_: string, kind: string) => CALL_GAME_MSG(kind, 'reward'))
// Without this the instant answers would leak into tests that send the host's word themselves.
afterEach(() => void vi.unstubAllGlobals())

test.each([
  ['ActyFXYLiAlert', 'buy_b', 50],
  ['ZjShareAlert', 'ok_b', 50],
  ['AddDesktop2Alert', 'lq_b', 188],
] as const)('%s asks the host, whose word brings the reward once', async (view, button, worth) => {
  const game = await enter('m1')
  const before = gold()
  share_at_once()
  // The second round must add nothing: for AddDesktop2Alert the gold stays at 188 above the start,
  // not 376.
  for (let time = 0; time < 2; time++) {
    await game.open(view)
    await game.tap(button)
    // Its first tap only asks the host; the button claims once the answer has set `added`.
    if (view === 'AddDesktop2Alert') await game.tap(button)
    // Passes at once when no reward was given, as in the second round.
    while (game.shown.at(-1) === 'PRewardAlert') await game.tap('ok_b')
    expect(gold()).toBe(before + worth)
  }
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
  // The first three and last four digits stay readable, and the s flag lets the dot cross line
  // breaks.
  expect(game.text()).toMatch(/138\*{4}1111.*\d秒/s)
  // The full wait of QVX2YZMView, after which a new code may be asked for.
  await game.pass(60_000)
  expect(game.text()).toContain('可以重新获取')
  entries.QVX2_YZM({ phone_num: '13800001111' })
  await game.settle()
  expect(game.text()).toMatch(/\d秒/)
})

test('a lit lantern can be told of in the city, after a reload too, and only once', async () => {
  const game = await enter('act230', { prepare: (visit) => void give(visit, item(3066)) })
  share_at_once()
  await game.tap('更多', '活动', '限时', '千灯夜市', '自选', 'Acty146SelRender', 'Acty230Sel.pick_b', 'light_b')
  await game.settle(5000)
  await game.reload()
  // Counted after the reload, so that what the lighting itself changed stays out of the
  // difference.
  const before = get_item_num(1001)
  await game.tap('京城', 'WBSHAREUI', '告诉她', 'PRewardAlert.ok_b')
  expect([get_item_num(1001) - before, game.sees('分享')]).toEqual([2, false])
  await game.reload()
  await game.tap('京城')
  expect(game.sees('分享')).toBe(false)
})

test('a birth can be told of all day, and is rewarded once; who keeps it to herself gets nothing', async () => {
  const game = await enter('m1', { prepare: (visit) => may_share(visit, 'birth') })
  share_at_once()
  const before = get_item_num(902)
  await game.tap('后宫', 'pssbyxd', 'WBSHAREUI', '先不说')
  expect(get_item_num(902)).toBe(before)
  // The second telling brings only a message, so the total is 5 and not 10.
  await game.tap('WBSHAREUI', '说给朋友', 'PRewardAlert.ok_b', 'WBSHAREUI', '说给朋友')
  expect([get_item_num(902) - before, game.page.floats().at(-1)]).toEqual([5, '今日分享奖励已领取'])
})

test('the gifts of the customer service and for the registration come once', async () => {
  const game = await enter('m1')
  const before = gold()
  await game.tap('chat_b', '私聊', '给陛下备了', 'PRewardAlert.ok_b', '给陛下备了')
  expect([gold() - before, game.page.floats()]).toEqual([100, ['奖励领取成功', '操作失败']])
  await game.tap('back_b')
  // The total of 200 is 100 from the chat and 100 from this message, and its second arrival must
  // neither add to it nor open a pop-up.
  for (let time = 0; time < 2; time++) {
    CALL_GAME_MSG('', 'oz_idcard_jl')
    await game.settle()
    if (!time) await game.tap('PRewardAlert.ok_b')
    expect([gold() - before, game.shown]).toEqual([200, ['MainScreen']])
  }
})
