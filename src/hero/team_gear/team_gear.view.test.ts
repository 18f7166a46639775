/*
 * Plays joint gear through the real screens against the development server. The first test is one
 * long story in which each step needs the one before: craft, place, open a place, raise, reset and
 * reload. It checks the proxy, the bag and the battle side. The second test opens previews and
 * makes sure that they change nothing.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { get_team_info } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import { jqpy } from '#core/names/gear'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { bag } from '#dev/server/handlers/bag'
import { new_piece } from '#hero/state/gear/wearing'
import { team2zd } from '#stage/state/battle_setup/side_info'
import { find_dot } from '#ui/buttons/red_dot'

const heroes = () => retrv('HeroProxy')

test('joint gear is crafted, placed, raised and brought to battles', async () => {
  const game = await enter('old1', {
    // These amounts cover the whole story, and what is left of them is checked further down.
    prepare: ({ player }) => void Object.assign(bag(player), { 45102: 91, 80541: 40, 80542: 2, 49703: 7, 1036: 20 }),
  })
  // Power is noted before anything is crafted, to be compared after the last upgrade.
  const before = heroes().teamzl
  await game.open('TeamScreen')
  await game.tap('合击')
  expect(find_dot(game.part('slot_list.1.cell'))?.visible).toBe(true)
  // Each alert has to be closed before the next tap can reach the screen below it.
  await game.tap('同舟桨 > 合成', 'HJAddAlert.ok_b', '同舟桨 > 装配', '无定盐×20', 'AlertView.ok_b')
  expect([heroes().hj_team, heroes().hj_max]).toEqual([[1, 2], 5])

  await game.tap('gear_list > 同舟桨', '一键升级', 'HJSJConfirmAlert.ok_b')
  expect(heroes().hj_infos[2]?.level).toBe(2)
  await game.tap('tab_ui > 升星', 'step > 升星', 'HJStarAddAlert.ok_b')
  await game.tap('type_list > 天赋', '天赋升星', 'HJTFSXAlert.ok_b', 'tab_ui > 云灵', '一键升级')
  expect(heroes().hj_infos[2]).toMatchObject({ star: 2, talent_star: 1, yunling: 3, slot: 2 })
  // The story costs 42 of 45102, 1 of 80541, 2 of 80542, 6 of 49703 and all 20 of 1036.
  expect([45102, 80541, 80542, 49703, 1036].map((id) => get_item_num(id))).toEqual([49, 39, 0, 1, 0])
  expect(heroes().teamzl).toBeGreaterThan(before)
  // The client's sum must match the server's own.
  expect(heroes().teamzl).toBe(power(game.visit.player))
  const side = team2zd(get_team_info(), battle_mode.fuben)
  expect(side.hj_arr).toMatchObject([{ id: 1 }, { id: 2, star: 2, yunling: 3, awake_num: expect.any(Number) }])

  await game.tap('重置云灵', 'AlertView.ok_b')
  // The reset gives back the 6 that the link took, so 1 becomes 7 again.
  expect(get_item_num(49703)).toBe(7)
  // A deep copy, so that the comparison after the reload is with the values as they stood and not
  // with an object that may have changed.
  const seen = structuredClone(heroes().hj_infos)
  await game.reload()
  expect(heroes().hj_infos).toEqual(seen)
})

test('a preview shows a piece at its top and leaves the record that it is given', async () => {
  const game = await enter('old1')
  const joint = heroes().hj_infos[1]
  const contraption = new_piece({ id: 5, quality: 6 })
  if (!joint) throw new Error('She has no joint gear')
  // Copied before the screens open; comparing the objects with themselves afterwards would prove
  // nothing.
  const before = structuredClone([joint, contraption])
  await game.open('HJPYScreen', { info: joint, type: jqpy.yl })
  await game.tap('tab_ui > 升星')
  await game.open('JQXQScreen', { info: contraption })
  expect(game.shown).toContain('JQXQScreen')
  expect([joint, contraption]).toEqual(before)
})
