/*
 * Plays the card event and the fair through their screens: a whole round with its refusals, the
 * ways back from other screens, a gift pack filled before it is paid, and the dot of a new event.
 * Reloads in between check that the state comes from the server.
 */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'

const SWEET = 1124
const CHOOSE = ['选择大奖', 'Acty146SelRender', 'Acty146Sel.pick_b']

/**
 * Takes the round, the counts bought and both items together, for comparison across a reload.
 * Spreading the counts copies them, and gives {} where nothing has been bought.
 */
const kept = () => {
  const { qxbz_pick_data, series_bought } = retrv('Acty2Proxy')
  return [qxbz_pick_data, { ...series_bought[9500] }, get_item_num(SWEET), get_item_num(1163)]
}

test('she opens cards until the grand prize comes out; a reload leaves the table as it was', async () => {
  const game = await enter('act240', {
    prepare: ({ player }) => Object.assign(bag(player), { [SWEET]: 200, 1163: 100 }),
  })
  await game.tap('lb_list > 七夕宝阵', '洗牌')
  // Shuffling is refused until a grand prize is chosen, so the round is still fresh for the taps
  // below.
  expect(game.page.floats().at(-1)).toBe('请先选择本轮大奖')
  // The grand prize is not under the first card.
  chance.seed(1)
  await game.tap(...CHOOSE, '洗牌')
  // Lets the shuffle end, since taps are turned away while it runs.
  await game.rest(2000)
  await game.tap('翻一张')
  // One second is enough for the card to turn but lies within the pause of 2 seconds between
  // picks, so the next tap must be refused.
  await game.rest(1000)
  await game.tap('翻一张')
  expect(game.page.floats().at(-1)).toBe(Lang.qxbz113)
  await game.rest(2000)
  const before = kept()
  // 200 less the price of 1 for the first card: the refused tap has cost nothing.
  expect(get_item_num(SWEET)).toBe(199)
  await game.reload()
  await game.tap('更多', '活动', '限时', '七夕宝阵')
  expect(kept()).toEqual(before)
  // A tap that comes too early does no harm, as the loop tries again. The rest of 2000 ms outlasts
  // the 1500 ms in which the grand prize is shown, so the awards are up before `pick_b` could
  // start the next round.
  while (!game.shown.includes('PRewardAlert')) {
    await game.tap('pick_b')
    await game.rest(2000)
  }
  await game.tap('PRewardAlert.ok_b')
  // The awards may come in two alerts, and a second one would cover the button for the next round.
  if (game.shown.includes('PRewardAlert')) await game.tap('PRewardAlert.ok_b')
  await game.tap('下一轮')
  expect(retrv('Acty2Proxy').qxbz_pick_data).toMatchObject({ round: 2, state: 0 })
})

test('from the guardian beast of a grand prize she comes back to the cards', async () => {
  const game = await enter('act240')
  await game.tap('更多', '活动', '限时', '七夕宝阵', '选择大奖', '衔灯白鹿之契', '选这个', '详情')
  expect(game.shown).toEqual(['GuardScreen'])
  await game.tap('back_b')
  // The whole list is compared, so a view left over from the detour would fail the test too.
  expect(game.shown).toEqual(['ActyQXBZScreen'])
})

test('the bag of a fair leads back to the page from which she has opened it', async () => {
  const game = await enter('act247')
  await game.tap('lb_list > 元宵灯会', '任务', 'bag_b')
  expect(game.shown.at(-1)).toBe('ZXSYPackageScreen')
  await game.tap('back_b')
  // This text stands among the tasks: she is back on that tab, not on the shop where the fair
  // opens by default.
  expect(game.text('ActyYZTYScreen.tasks')).toContain('竞技场')
})

test('a pack that she has filled and not paid is still filled after a reload, and brings what she chose', async () => {
  const game = await enter('act240')
  await game.tap('lb_list > 七夕宝阵', '礼包')
  // Fills one free slot at a time until no label for choosing is left.
  while (game.sees('自选')) await game.tap('自选', 'Acty146SelRender', 'Acty146Sel.pick_b')
  // The purchase is begun but not confirmed, so the pack is filled and unpaid when the page
  // reloads.
  await game.tap('pack.buy_b')
  const filled = game.text('pack')
  await game.reload()
  await game.tap('更多', '活动', '限时', '七夕宝阵', '礼包')
  expect(game.text('pack')).toBe(filled)
  await game.tap('pack.buy_b', 'AlertView > 确定')
  await game.settle(5000)
  expect(game.shown).toContain('PRewardAlert')
})

test('the dot of something new goes out when she has looked at it, and stays out when she comes home', async () => {
  const game = await enter('act240_soon')
  // Read from DataProxy at each call, so it tells the dot's present state.
  const is_lit = () => !!retrv('DataProxy').get_tishi('acty_xianshi_240')
  expect(is_lit()).toBe(true)
  // Opening the screen puts the dot out; the two steps back check that coming home doesn't light
  // it again.
  await game.tap('更多', '活动', '限时', '七夕宝阵', 'ActyQXBZScreen.back_b', 'ActyScreen.back_b')
  expect([game.shown, is_lit()]).toEqual([['MainScreen'], false])
})
