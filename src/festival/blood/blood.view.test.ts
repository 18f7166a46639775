/*
 * Plays whole visits of prepared members: each test enters, taps its way by the labels on screen
 * and then checks the views shown, the stock or the model. The steps build on each other, so a
 * label or a view that changes breaks all that follows in its test. Reloading in the middle tells
 * what was kept from what the page merely remembered.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'

const prepare = (visit: Visit) => {
  give(visit, item(90_000, 30))
  give(visit, item(90_002, 30))
}

test('after its story, which comes once, she draws, draws again and exchanges what she got', async () => {
  const game = await enter('act89', { prepare })
  // Counted after the stock of `prepare` and before the first visit brings its own tokens.
  const before = get_item_num(90_000)
  const way = ['更多', '活动', '限时', '潮来有信']
  await game.tap(...way)
  expect(game.shown.at(-1)).toBe('AVGView')
  await game.tap('AVGView > 跳过')
  await game.tap('PRewardAlert.ok_b')
  expect(game.shown).toEqual(['Acty75Screen'])
  await game.tap('下一位', 'word_g', '十次')
  // The draw needs time to play before its results are shown.
  await game.settle(8000)
  expect(game.shown.at(-1)).toBe('XXiuResAlert')
  await game.tap('XXiuResAlert.exit_b', '换装', 'ShopUI > 20')
  await game.settle(3000)
  // The first visit brings 2 and the ten draws take 10: of 30 she keeps 22. The exchange in
  // between costs none of this token.
  expect(get_item_num(90_000)).toBe(before + 2 - 10)
  await game.reload()
  await game.tap(...way)
  // After the reload the story does not come again, and the first pool still counts ten draws.
  expect([game.shown, retrv('Acty75Proxy').acty_of(89).total_pick_num[0]]).toEqual([['Acty75Screen'], 10])
})

test('she reads of the hero who is on show', async () => {
  const game = await enter('act390')
  await game.tap('更多', '活动', '限时', '潮来又有信', '下一位', '英雄')
  // 下一位 moved the show on before 英雄 was tapped, so the view must tell of the hero moved to. White
  // space is dropped, as it may stand within the name.
  expect(game.text('Acty75Hero').replaceAll(/\s/g, '')).toContain('汐长生')
})

test('who draws again without tokens is offered as many as she lacks', async () => {
  // Her 8 and the 2 of the visit pay for exactly one draw of ten. The second lacks all ten tokens,
  // and for these the alert says 1,000.
  const game = await enter('act182', { prepare: (visit: Visit) => give(visit, item(90_000, 8)) })
  // Her first visit brings two more.
  await game.tap('更多', '活动', '限时', '雪霁初晴', 'AVGView > 跳过', 'PRewardAlert.ok_b', '十次')
  await game.settle(8000)
  await game.tap('再来十次')
  expect([game.shown.at(-1), game.text('BuyAlertView.ybn_t')]).toEqual(['BuyAlertView', '1,000'])
})

test('of two heroes she chooses whom she draws for, and it is kept', async () => {
  const game = await enter('act91', { prepare })
  await game.tap('更多', '活动', '限时', '昼与夜', 'AVGView > 跳过', 'PRewardAlert.ok_b')
  // Nobody is chosen yet, so the choice lies over the screen by itself; once she has picked, the
  // screen stands alone.
  expect(game.shown).toEqual(['Acty75Screen', 'Acty91Select'])
  await game.tap('砚无书 > 选定此人')
  expect(game.shown).toEqual(['Acty75Screen'])
  await game.reload()
  await game.tap('更多', '活动', '限时', '昼与夜')
  // The choice outlives the reload, so the popup stays away.
  expect([game.shown, retrv('Acty75Proxy').acty_of(91).selectHero]).toEqual([['Acty75Screen'], 137])
})
