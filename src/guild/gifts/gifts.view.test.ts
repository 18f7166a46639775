/*
 * Plays the gift screens as a member would and checks what she sees and owns. The first test
 * follows a gift from giving through the log to receiving; the second checks that waiting gifts
 * light the dot of each arena scene. The helpers from the states module bring the channel and the
 * coins.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { arena_act } from '#pvp/state/arena_acts'
import { open_gifts, with_coins } from './GuildGifts.states'

const COIN = 1163

test('a member is given the coin of an event once a day, and what a resident has sent is taken once', async () => {
  const game = await enter('act247', { prepare: with_coins })
  // Counted after with_coins has run, so the later difference is only what she gave.
  const before = get_item_num(COIN)
  await game.open('UnionJingJiZLScreen', open_gifts())
  const others = retrv('UnionProxy').union_mlist.filter(({ name }) => name !== '苏合眠')
  // Counts the members other than the one she will give to whose names are on the screen.
  const seen = () => others.filter(({ name }) => game.text().includes(name ?? '')).length
  await game.tap('排行')
  expect(seen()).toBeGreaterThan(1)
  await game.tap('find_b')
  await game.type('input_et', '合眠')
  await game.tap('SearchView.ok_b')
  // The search for part of the name must leave none of the others.
  expect(seen()).toBe(0)
  await game.tap('苏合眠 > 赠送')
  await game.type('count_et', '15')
  await game.tap('UnionMJSFZLAlert.ok_b')
  // 15 is well within the 40 coins that with_coins gives.
  expect(before - get_item_num(COIN)).toBe(15)
  expect(game.text()).toContain('已赠送')
  await game.tap('log_b')
  expect(game.text('UnionPVPWheelLogAlert')).toMatch(/您向.+赠送了.+×15/)
  await game.tap('close_b', '收礼', '一键领取')
  await game.tap('PRewardAlert.ok_b')
  expect(game.text()).toContain('暂无收到的礼物')
  await game.tap('log_b')
  expect(game.text('UnionPVPWheelLogAlert')).toMatch(/您收到了.+赠送的/)
})

test.each([
  ['old1', 'JJCKuaFuScreen', arena_act.palaces, ''],
  ['act181', 'JJCKuaFu3MainScreen', arena_act.day_and_night, ''],
  ['act189', 'JJCKuaFu4PVEScreen', arena_act.raids, ''],
  ['act249', 'JJCKuaFu5DXUI', arena_act.duels, ''],
  ['act273', 'XBSScreen', arena_act.patrols, '考核'],
  ['act516', 'TeamFishScreen', 516, ''],
] as const)('%s sees in %s that gifts of her guild wait there', async (who, scene, act, page) => {
  // One gift from member 2 lies waiting, and she has given nothing herself.
  const can_get = [{ id: 4, user_id: 2, num: 1, time: 5 }]
  const game = await enter(who, { answers: { CS_JZSZ_RANK: { state: 1, has_give: [], can_get, score: [] } } })
  const dot = retrv('UnionProxy').gifts_of_act(act)?.dot ?? ''
  // Read before the scene opens: the pair [false, true] shows that the dot comes with the scene
  // and not with entering the game.
  const before = !!Tools.get_tishi(dot)
  await game.open(scene)
  if (page) await game.tap(page)
  expect([before, !!Tools.get_tishi(dot)]).toEqual([false, true])
})
