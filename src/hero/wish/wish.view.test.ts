/*
 * Plays the wish pool as member m1, with a chosen number of koi in the bag, and checks level,
 * energy, koi, fragments and red dots after wishes and after koi are set free.
 */
import { expect, test } from 'vitest'
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'
import type { Button } from '#engine/kit/Button'
import type { ProgressBar } from '#engine/kit/ProgressBar'

/**
 * Level, energy and koi, in the order that the expectations below use.
 */
const pool = () => [retrv('HeroProxy').xuyuan_lv, retrv('HeroProxy').xuyuan_energe, get_item_num(OZ_ITEM.jl)]

async function at_pool(koi: number) {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { [OZ_ITEM.jl]: koi }) })
  await game.tap('后宫', '御花园', '许愿池')
  return game
}

// She has 70 experience: level 3, which holds 24. Level 4 begins at 90, level 35 at 6290.
test('the first wish shows in the pool, the next as an award, and each is booked once', async () => {
  const game = await at_pool(0)
  const fragments = () => get_item_num(get_hero(139)?.equip_id ?? 0)
  const before = fragments()
  expect(fronts.get_tishi('yhy_xyc_energy')).toBeTruthy()
  await game.tap('pick_b', 'paged.list.0', 'done_b', 'hear_b', 'siyu_b', 'XueTongAlert.back_ui.back_b', 'wish_b')
  // The dot goes after one wish. Energy falls from 24 to 14, and the second wish brings it to the
  // 4 expected after the reload, 10 each.
  expect([game.sees('心愿已成'), fragments(), fronts.get_tishi('yhy_xyc_energy') || 0]).toEqual([true, before + 1, 0])
  await game.tap('wish_b')
  expect([game.sees('心愿已成'), fragments()]).toEqual([false, before + 2])
  await game.reload()
  expect([fragments(), ...pool()]).toEqual([before + 2, 3, 4, 0])
  await game.tap('后宫', '御花园', '许愿池')
  expect(game.text('price_t')).toContain(ApiTool.getItem(get_hero(139)?.equip_id ?? 0)?.name)
})

// A koi is worth 10 experience: one makes 80, still level 3, and three make 100, past the 90 of
// level 4. From 70 to 6290 takes 622, so 78 of 700 are left. The dot stays only while koi remain
// and the top is not reached.
test.each([
  [3, 'tfang_b', [3, 24, 2], true],
  [3, 'tfangall_b', [4, 26, 0], false],
  [700, 'tfangall_b', [35, 59, 78], false],
  [0, 'tfangall_b', [3, 24, 0], false],
])('with %i koi, %s leaves %j', async (koi, button, left, dot) => {
  const game = await at_pool(koi)
  await game.tap('koi_b', button)
  expect([pool(), !!fronts.get_tishi('yhy_xyc_jinli')]).toEqual([left, dot])
})

test('at the top the pool shows a full bar and takes no more koi', async () => {
  const game = await at_pool(700)
  await game.tap('koi_b', 'tfangall_b')
  // The bar must read full at the top, where no further span exists to measure against.
  expect([game.text('jdu_t'), game.part<ProgressBar>('HeroXyLevelView.bar').value]).toEqual(['已达最高等级', 100])
  expect(game.part<Button>('tfang_b').enabled).toBe(false)
})
