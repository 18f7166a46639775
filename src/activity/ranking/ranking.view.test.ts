/*
 * Walks through the race as a member, once in an edition with phases and twice in one without, of
 * which the last time is before it begins. The tests fix which window the ranking button opens and
 * where her own place may appear.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'
import { deed } from '#dev/server/deeds'

const prepare = (visit: Parameters<typeof deed>[0]): void => deed(visit, 'story_2', 70)

test('she likes a player, looks at the rankings of both phases, and goes to the story; her place is her own phase only', async () => {
  const game = await enter('act200_day9', { prepare })
  await game.tap('更多', '活动', '挑战', '外传竞速')
  expect(game.text('XSCBFirstAlert')).toContain('晴都春市')
  // The greeting can't be left at once, so time has to pass before ok_b works.
  await game.rest(4000)
  await game.tap('XSCBFirstAlert.ok_b', 'LikeUI')
  expect(retrv('Acty2Proxy').xscb_dzan_data[1]).toEqual({ num: 1 })
  expect(game.text('XSCBScreen.list')).toMatch(/^4 /)
  await game.tap('ph_b', 'ActyXSCBRankEnter > 个人排行')
  // The window opens at the running phase, whose ranking contains 7,000. The first phase must not
  // show it, as her own place belongs to the running phase alone.
  expect(game.text('ActyXSCBRank2Alert')).toContain('7,000')
  await game.tap('第一期')
  expect(game.text('ActyXSCBRank2Alert')).not.toContain('7,000')
  await game.tap('ActyXSCBRank2Alert.close_b', 'ActyXSCBRankEnter.close_b', '前往参战')
  expect(game.shown).toEqual(['StoryScreen'])
})

test('a race without phases has one window for players and guilds, in which she finds her own place', async () => {
  const game = await enter('act2002_day5', { prepare })
  await game.tap('更多', '活动', '挑战', '外传冲刺')
  await game.rest(4000)
  await game.tap('XSCBFirstAlert.ok_b', 'ph_b')
  // The reply opens XSCBRankAlert straight away, with no ActyXSCBRankEnter in between.
  expect(game.shown).toEqual(['XSCBScreen', 'XSCBRankAlert'])
  expect(game.text('XSCBRankAlert')).toContain('7,000')
  await game.tap('XSCBRankAlert > 家族排行', '排行奖励')
  expect(game.text('XSCBRankAlert')).toContain('家族排行奖励将于')
})

test('before a race without phases begins, its ranking shows places that no guild has taken', async () => {
  const game = await enter('act2002_soon')
  // Before the start no greeting has to be closed, so ph_b can be tapped directly.
  await game.tap('更多', '活动', '挑战', '外传冲刺', 'ph_b', 'XSCBRankAlert > 家族排行')
  expect(game.text('RankListUI.who_t')).toBe('家族')
  expect(game.text('RankListUI.list.0')).toContain('虚位以待')
})
