/*
 * Plays through tasks, sign-in and the change of day as a player would, against the development
 * server. Each test enters with a chosen player and time, taps by visible text or part name, and
 * then compares what the proxies hold with what was there before. Several tests reload or log in
 * again, which shows that the result was kept and not merely drawn. The times matter: they decide
 * which meals are late and when a new day begins.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { fb_mode } from '#core/names/stage'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import { purse } from '#dev/server/handlers/purse'
import { profile } from '#dev/server/profile'
import type { FubenScreen } from '#stage/map/FubenScreen'

/**
 * Builds the hour in local time on the 9th of March, since months count from 0.
 */
const at = (hour: number): number => new Date(2026, 2, 9, hour).getTime()
const gold = (): number => get_item_num(0, itemtype.YBAO)
const is_lit = (key: string): boolean => !!retrv('DataProxy').get_tishi(key)

test('a task is ready once she has done it, and its points open a box; all of it once', async () => {
  // These two deeds are done before she enters, so only the purchase of silver is left to do by
  // hand.
  const prepare = (visit: Visit) => [deed(visit, 'pick'), deed(visit, 'fz_sq')]
  const game = await enter('m1', { epoch: at(9), prepare })
  await game.tap('任务', '购买银两1次 > 前往', 'DJSView.buy_b', 'DJSView.close_b')
  // Read after the purchase, so that its cost does not blur the gold won by claiming.
  const before = gold()
  const coupons = get_item_num(617)
  await game.tap('购买银两1次 > 领取', 'PRewardAlert.ok_b', '选秀1次 > 领取', 'PRewardAlert.ok_b')
  await game.tap('召见侍君1次 > 领取', 'PRewardAlert.ok_b')
  expect(is_lit('task_day')).toBe(true)
  await game.tap('boxes.list.0.cell')
  await game.settle(1000)
  await game.tap('PRewardAlert.ok_b', '一键领取')
  // Everything has been claimed one by one, so claim-all finds nothing: it floats its refusal and
  // the red dot is out.
  expect([game.page.floats().at(-1), is_lit('task_day')]).toEqual(['暂无可领取的奖励', false])
  await game.reload()
  const { hydu, hydu_lq } = retrv('GameProxy')
  // The three tasks bring 25 points, which open the box with id 1. The gold has grown by 10 and
  // item 617 by 2.
  expect([hydu, hydu_lq, gold() - before, get_item_num(617) - coupons]).toEqual([25, ['1'], 10, 2])
})

// The same task leads the two players to different lines, and the elite task leads to the hard
// one.
test.each([
  ['m1', '通关关卡6次', fb_mode.easy],
  ['old1', '通关关卡6次', fb_mode.hard],
  ['old1', '通关精英关卡3次', fb_mode.hard],
] as const)('%s, who goes to "%s", finds stages of line %i, which she can fight', async (who, task, line) => {
  const game = await enter(who)
  await game.tap('任务', `${task} > 前往`)
  expect(game.part<FubenScreen>('FubenScreen').cur_diff).toBe(line)
})

test.each([
  ['家族捐献1次', 'UnionJuanXianScreen'],
  ['挑战机关木偶1次', 'UnionPuppetScreen'],
  ['家族试炼1次', 'UnionTrialFbLevelAlert'],
  ['喂养守护神兽1次', 'GuardJSScreen'],
])('"%s" leads to where it is done', async (task, place) => {
  const game = await enter('old1', { epoch: at(9) })
  await game.tap('任务', `${task} > 前往`)
  expect(game.shown.at(-1)).toBe(place)
})

// At 15 o'clock a meal is already late, which the claim-all message must not contain.
test('claiming all takes the boxes that it reaches, and leaves a late meal', async () => {
  const game = await enter('m1', {
    epoch: at(15),
    prepare(visit) {
      // Stamina starts at 0, so the 60 at the end can be compared without knowing what the player
      // had.
      purse(visit.player)[itemtype.TILI] = 0
      deed(visit, 'fuben1', 6)
      deed(visit, 'fuben2', 2)
      deed(visit, 'pick')
    },
  })
  const before = gold()
  await game.tap('任务', '一键领取')
  await game.settle(1000)
  await game.tap('PRewardAlert.ok_b')
  // Only the ids 5 and 8 are sent. The late meal is claimed afterwards through its own button.
  expect(game.page.sent(OZ_NETS.CS_DAYTASK_YJLQ)).toMatchObject([{ act_id_str: '5|8' }])
  await game.tap('补领', 'PRewardAlert.ok_b', 'title_ui.back_b')
  expect(game.shown).toEqual(['MainScreen'])
  expect([retrv('GameProxy').hydu, gold() - before, get_item_num(0, itemtype.TILI)]).toEqual([25, 10, 60])
})

test('she signs, makes up the two days that she missed, opens the boxes, and signs again the next day', async () => {
  // It is her 25th day: the awards of the days 23 to 25 are letters, 60 gold and a token. The second box has three compasses.
  const game = await enter('m1', { epoch: Date.UTC(2026, 2, 23, 4) })
  const before = gold()
  const compasses = get_item_num(1059)
  await game.tap('签到', 'sign_b', 'PRewardAlert.ok_b')
  // The numbers only name the days. What matters is that there are two rounds, each with a
  // question about the price before the award.
  for (const _ of [24, 25]) await game.tap('sign_b', 'AlertView.ok_b', 'PRewardAlert.ok_b')
  for (const box of [0, 1, 2]) await game.tap(`boxes.list.${box}.cell`, 'PRewardAlert.ok_b')
  // One more tap after the last day must give a text and no further award.
  await game.tap('sign_b')
  expect(game.page.floats().at(-1)).toBe('今日已签到')
  await game.reload()
  // The 60 gold of day 24 less the two make-up prices of 10 and 20 leaves 30. The three compasses
  // come from the second box.
  expect([gold() - before, get_item_num(1059) - compasses, is_lit('shouqi_qdao')]).toEqual([60 - 10 - 20, 3, false])
  await game.log_in({ epoch: Date.UTC(2026, 2, 24, 4) })
  // A day later the count is still 25, but the dot is lit again because there is a new day to
  // sign.
  expect([retrv('SignProxy').count, is_lit('shouqi_qdao')]).toEqual([25, true])
  await game.tap('签到', 'sign_b', 'PRewardAlert.ok_b', 'DailySignAlert.close_b')
  expect(is_lit('task_day')).toBe(true)
  // Signing is itself a task of the day, and claiming it brings the first 5 points.
  await game.tap('任务', '今日签到 > 领取', 'PRewardAlert.ok_b')
  expect(retrv('GameProxy').hydu).toBe(5)
})

test('what stays open over midnight shows the new day, on which cards give again and payments count anew', async () => {
  const prepare = ({ player, now }: Visit) => Object.assign(profile(player), { user_sc: [1, 1, now] })
  // Three minutes before midnight at the server.
  const game = await enter('m1', { epoch: Date.UTC(2026, 2, 9, 15, 57), prepare })
  await game.open('NvHuangKaQuanView')
  await game.tap('月卡 > 激活', 'AlertView.ok_b', 'PRewardAlert.ok_b', '月卡 > 领取', 'PRewardAlert.ok_b')
  await game.open('MermaidActyAlert')
  await game.open('DJSView')
  // One purchase uses up a try, so the full 20/20 can only come back through the new day.
  await game.tap('DJSView.buy_b')
  // Reads proxies and views anew at each call, so the same four questions can be put before and
  // after midnight.
  const today = () => {
    const { nhkq_data, qifu_data } = retrv('GameProxy')
    const views = [game.text('DJSView').includes('20/20'), / 领取 /.test(game.text('MermaidActyAlert'))]
    return [...views, nhkq_data?.lq.some(Boolean), qifu_data.pay_today > 0]
  }
  expect(today()).toEqual([false, false, true, true])
  // Four minutes from 23:57 end at 00:01. The views stay open, so they have to follow the new day
  // by themselves.
  await game.pass(4 * 60_000)
  expect(today()).toEqual([true, true, false, false])
})
