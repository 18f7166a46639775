/*
 * Plays the palace grounds by tapping through them as a member would. The tests cover the
 * remembered palace, the refusal of a full one and the dot for a bond that can be unlocked.
 * `conquer_districts` has to run before a further palace is tapped or chosen, since it is what
 * opens them.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { consort_with } from '#dev/member/consorts'
import { enter } from '#dev/member/enter'
import { household } from '#dev/server/household'
import type { HubBuildingUI } from '#ui/buttons/HubBuildingUI'
import { find_dot } from '#ui/buttons/red_dot'
import { PalaceChooseUI } from '../common/PalaceChooseUI'
import { conquer_districts } from './testing'

/** The bond of whoever has been granted a name. */
const NAMED = '1011'

test('the grounds open again on the palace that she chose, with its own houses', async () => {
  const game = await enter('top1')
  conquer_districts()
  await game.tap('后宫')
  expect(game.sees('南书房')).toBe(true)
  // Leaves through the back button and enters again, which shows that the choice outlives the
  // screen.
  await game.tap('长乐宫', 'back_b', '后宫')
  expect([retrv('PalaceProxy').palace_id, game.sees('青鸾苑'), game.sees('南书房')]).toEqual([1, true, false])
})

test('a full palace is refused, and the choice before it stays', async () => {
  const game = await enter('m1')
  await game.tap('后宫')
  conquer_districts()
  // Palace 0 is made full at 12 of 12 and the others empty, so the first tap succeeds and the
  // second must be refused, leaving index 1 selected.
  retrv('PalaceProxy').check_hzs_num = (palace) => ({ now: palace ? 0 : 12, max: 12 })
  const chooser = game.part('PalaceScreen').addChild(Object.assign(new PalaceChooseUI(), { y: 100 }))
  chooser.set_type(2)
  await game.settle()
  await game.tap('青鸾苑', 'tab_ui > 启明苑')
  expect([chooser.sel_palace, chooser.tab_ui.selectedIndex]).toEqual([1, 1])
  expect(game.page.floats()).toContain('启明苑席位已满')
  chooser.removeSelf()
})

test('a consort whose bond can be unlocked calls her from the grounds, until that is done', async () => {
  const game = await enter('m1', {
    prepare: (visit) => {
      // The household is emptied first, so that no other consort can light the dot.
      household(visit.player).consorts = []
      consort_with(201, { pet: 200, jinfeng: NAMED })(visit)
    },
  })
  // A button that has no dot at all counts as not called.
  const is_called = () => !!find_dot(game.part<HubBuildingUI>('pssbyxd').name_g)?.visible
  await game.tap('后宫')
  expect(is_called()).toBe(true)
  await game.tap('pssbyxd', '苏折柳', 'jiban_b', 'all_b')
  await game.open('PalaceScreen')
  expect(is_called()).toBe(false)
})
