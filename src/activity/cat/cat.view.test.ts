/*
 * Plays the cat event through the screen and checks what the proxies hold afterwards, before and
 * after a reload. The first test starts from an account with a long run of meals behind it and
 * takes the cat home; the second feeds and plays from the start and counts the gold.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { act_mmwy_get_mm } from '#core/names/lists'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { handlers } from '#dev/server/handlers/cat'
import { pets } from '#dev/server/handlers/pets'
import { CAT, FREE, PAID } from '../state/cat/rules'

const DAY = 24 * 3600

/**
 * Read through functions, so that each expectation sees the proxy as it is then, also after a
 * reload.
 */
const cat = () => retrv('ActyProxy').cat_data
const gold = () => get_item_num(0, itemtype.YBAO)

/** Feeds it so often, and reads the diary where a page has opened. */
async function feed(game: Awaited<ReturnType<typeof enter>>, times: number): Promise<void> {
  // A meal may first ask in an AlertView, and a diary page may open after it; both are looked for
  // in each round, since they come with some meals and not with others.
  for (let time = 0; time < times; time++) {
    await game.tap('投喂')
    if (game.shown.includes('AlertView')) await game.tap('AlertView > 确定')
    await game.tap('MmwyQmdAniAlert.bg_rect')
    if (game.shown.includes('ActyMmwyDayTxtAlert')) await game.tap('ActyMmwyDayTxtAlert.close_b')
  }
}

/** It has been fed twenty times, yesterday and today, and lives with nobody. */
function fed(visit: Visit): void {
  pets(visit.player).owned = []
  for (let meal = 0; meal < act_mmwy_get_mm; meal++) {
    // The first FREE + PAID meals are dated one day back, in seconds, and the rest carry the
    // visit's own time, so no meal lies in the future.
    const now = visit.now - (meal < FREE + PAID ? DAY : 0)
    handlers.CS_ACTY_MMWY_TOUSHI?.({}, { ...visit, now })
  }
}

test('the cat that she takes home stands among her pets, with what it has learnt', async () => {
  const game = await enter('act403_day3', { prepare: fed })
  await game.tap('更多', '活动', '限时', '宫中御猫', 'home_b', 'PRewardAlert.ok_b')
  const at_home = () => retrv('ClothesProxy').pets[CAT]
  expect(at_home()?.level).toBe(5)
  // A copy, so that the comparison after the reload is with the values from before it.
  const kept = { ...at_home() }
  await game.reload()
  expect(at_home()).toEqual(kept)
  await game.open('ClothesPetScreen')
  expect(game.text()).toContain('屋檐花猫')
})

test('three meals a day are free, the next cost gold; a game tires the cat; all of it is there again', async () => {
  const game = await enter('act403')
  await game.tap('更多', '活动', '限时', '宫中御猫')
  const before = gold()
  await feed(game, 4)
  await game.tap('逗弄', 'MmwyQmdAniAlert.bg_rect')
  // Three of the four meals are free, so the 30 gold are the price of the fourth; the first game
  // costs nothing.
  expect([before - gold(), cat().qinmi, cat().feed_num]).toEqual([30, 45, 4])
  await game.tap('逗弄', 'AlertView > 确定', 'MmwyQmdAniAlert.bg_rect')
  // The second game is confirmed in an AlertView and costs 30 more, which makes 60.
  expect([before - gold(), cat().play_num, cat().play_cd]).toEqual([60, 1, 0])
  await game.tap('award_b', '领取', 'PRewardAlert.ok_b')
  const kept = [cat(), retrv('ActyProxy').cat_claimed, gold()]
  expect(kept[1]).toEqual([1])
  await game.reload()
  await game.tap('更多', '活动', '限时', '宫中御猫')
  expect([cat(), retrv('ActyProxy').cat_claimed, gold()]).toEqual(kept)
})
