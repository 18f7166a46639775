/*
 * Plays one siege fight through the real views: choosing a friend, sending them away, choosing
 * again, winning, and reloading. The steps build on each other, so their order matters.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'

const events = () => retrv('Acty2Proxy')

test('she holds a tower beside a friend, keeps her wounds, and learns from it', async () => {
  const game = await enter('act511')
  await game.tap('守阁之战')
  await game.settle(3500)
  await game.tap('进入战区', '邀好友并肩', '选择')
  const energy = get_item_num(OZ_ITEM.gcl)
  // Kept now, because sending the friend away empties the selection, and the same friend is looked
  // up again after the fight.
  const [friend] = events().swjg_friend_sel
  await game.tap('SiegeAllyRender')
  expect(game.text('hero_ui')).toContain(`觉醒${friend?.awake_star}星`)
  await game.tap('请离')
  expect([events().swjg_friend_sel, game.text('hero_ui').includes('请离')]).toEqual([[], false])
  await game.tap('邀好友并肩', '选择')
  await fight(game, 'GodStageUI.fight_b')
  const { defender } = events()
  // One won fight moves tower 1 to step 2, costs 10 gcl and brings 1 talent point.
  expect([events().siege_towers[1]?.step_id, energy - get_item_num(OZ_ITEM.gcl), defender.points]).toEqual([2, 10, 1])
  await game.tap('hero_ui.figure')
  expect(game.shown.at(-1)).toBe('ActySWJGXqAlert')
  await game.tap('ActySWJGXqAlert.close_b')
  await game.tap('邀好友并肩')
  expect(events().dns_help_list.find(({ user_id }) => user_id === friend?.user_id)?.state).toBe(1)
  await game.tap('ActySWJGYZSelAlert.close_b')
  // Read before the reload, to prove that the wounds come back and not full health.
  const { hp } = events().siege_life ?? {}
  await game.reload()
  await game.tap('守阁之战')
  expect([events().siege_life?.hp, events().siege_towers[1]?.step_id]).toEqual([hp, 2])
})
