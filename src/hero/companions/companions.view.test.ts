/*
 * Plays through feeding and resetting companions against the development server, from taps to
 * shown texts and stored state. The first test takes a mount over a change of form and back to 0;
 * the second looks at a river that has no level left to gain.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of } from '#dev/server/handlers/heroes'

const PEACH = 8523
/**
 * Read afresh at each call, so that values before and after a step can be compared.
 */
const power = () => retrv('HeroProxy').teamzl

// Level 9 is reached with 4500 experience, 10 with 5500; a peach gives 200.
function prepare({ player }: Visit): void {
  // 4600 lies 900 short of level 10. Five peaches give 1000, and four would give just 800, so the
  // whole stock is used and the mount ends at 5600.
  Object.assign(hero_of(player, { id: 1 }) ?? {}, { level_mount: 9, level_exp_mount: 4600 })
  // The other two feeds are set to 0, so the peaches alone are spent and the second attempt finds
  // nothing.
  Object.assign(bag(player), { 8521: 0, 8522: 0, [PEACH]: 5 })
}

test('a mount takes a new form, cannot go on without feed, and a reset gives all back', async () => {
  const game = await enter('top1', { prepare })
  const before = power()
  await game.open('HeroTrainScreen', { id: 1, tab_inx: 0 })
  await game.tap('伙伴', 'mount.up_b', 'SunvoSJConfirmAlert.ok_b')
  // The s flag lets the pattern run across line breaks between the two levels.
  expect(game.text('SunvoUpAlert')).toMatch(/9级.*10级/s)
  expect([get_item_num(PEACH), power() > before]).toEqual([0, true])
  await game.tap('SunvoUpAlert.ok_b', 'mount.up_b')
  expect(game.page.floats()).toContain('道具不足')

  await game.tap('mount.detail_g', 'reset_b', 'AlertView.ok_b')
  // The 5600 experience comes back as 28 peaches of 200. Power falls below its start, since the
  // mount had level 9 then and has 0 now.
  const now = () => [retrv('HeroProxy').heroes[1]?.level_mount, get_item_num(PEACH), power() < before]
  expect(now()).toEqual([0, 28, true])
  await game.tap('确定', 'mount.detail_g', 'reset_b')
  expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual([Lang.sunvo16, 'SunvoXQAlert'])
  // After a reload the values come from the server again, which shows that the reset was kept
  // there.
  await game.reload()
  expect(now()).toEqual([0, 28, true])
})

test('a river at the top takes no feed, and tells the uses of its last skill', async () => {
  const game = await enter('top1', {
    prepare: ({ player }) =>
      Object.assign(hero_of(player, { id: 1 }) ?? {}, { level_river: 30, level_exp_river: 46_500 }),
  })
  await game.open('HeroTrainScreen', { id: 1, tab_inx: 0 })
  await game.tap('伙伴', 'river.up_b')
  expect(game.page.floats().at(-1)).toBe(Lang.ly011)
  // The second tab holds the skills, and its tip must name 3 uses instead of the 1 in the text.
  await game.tap('river.detail_g', `SunvoXQAlert.type_list > ${Lang.sunvo13[1]}`)
  expect(game.text('SunvoXQAlert.tip_t')).toContain('可触发3次')
})
