/*
 * Plays the weekly tasks and the daily gift against the dev server. Progress is mostly made by
 * deeds before she enters, the claims go out as taps or as bare requests, and the results are read
 * from Acty2Proxy. Where a test reloads, it shows what the server has kept and not just what the
 * client marked.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { enter } from '#dev/member/enter'
import { deed } from '#dev/server/deeds'
import { give } from '#dev/server/give'

test('two claims that cross mark the two tasks that they are for, and the gift of the day is had once', async () => {
  const game = await enter('act22', {
    prepare(visit) {
      deed(visit, 'level_up', 30)
      deed(visit, 'fuben2', 20)
    },
  })
  const claimed = () => [3, 17].map((id) => retrv('Acty2Proxy').cjiu_data[id]?.lq)
  expect([claimed(), retrv('Acty2Proxy').any_lit()]).toEqual([[false, false], true])
  // Both requests leave before an answer is awaited, so each answer has to mark the task that it
  // belongs to and not the one asked for last.
  for (const task_id of [3, 17]) fronts.cs_data({ t: OZ_NETS.CS_WEEK_LQ, task_id })
  await game.rest()
  expect(claimed()).toEqual([true, true])
  // The second round asks for a gift that she has had. It must leave daily_award false and float
  // the refusal.
  for (let times = 0; times < 2; times++) {
    fronts.cs_data({ t: OZ_NETS.CS_WEEK_DAYLQ })
    await game.rest()
  }
  expect([retrv('Acty2Proxy').daily_award, game.page.floats().at(-1)]).toEqual([false, '奖励已领取过了'])
  await game.reload()
  expect([claimed(), retrv('Acty2Proxy').week_ready]).toEqual([[true, true], false])
})

test('only the tasks that the server names are those of this week', async () => {
  // Only tasks 3 and 7 are named, so their two titles show beside the gift, and the last two
  // titles looked for must be absent.
  const tasks = [3, 7].map((id) => ({ id, now: 0, need: 10, lq: false }))
  const game = await enter('act22', { answers: { CS_WEEK_ACT: { state: 1, tasks, daily_award: true } } })
  await game.tap('更多', '活动', '长期', '一周小事')
  const shown = ['今日的问安礼', '英雄升级', '挑战摘星楼', '选秀', '召见侍君'].map((text) =>
    game.text('claims').includes(text),
  )
  expect(shown).toEqual([true, true, true, false, false])
})

test('a task leads to where it is done, and is claimed on her return', async () => {
  const game = await enter('act22', {
    prepare(visit) {
      deed(visit, 'level_up', 29)
      give(visit, item(902, 500))
    },
  })
  await game.tap('更多', '活动', '长期', '一周小事', '英雄升级30次 > 前往')
  expect(game.shown).toEqual(['HeroTrainScreen'])
  // This one level brings her from 29 to the 30 that the task needs.
  await game.tap('ok1_b', 'HeroSJConfirmAlert.ok_b')
  await game.open('MainScreen')
  await game.tap('更多', '活动', '一周小事', 'ActyWeekAlert > 英雄升级30次 > 领取', 'PRewardAlert.ok_b')
  await game.reload()
  expect(retrv('Acty2Proxy').cjiu_data[3]).toMatchObject({ now: 30, lq: true })
})

test('a week that begins while its window is open has its first gift', async () => {
  const game = await enter('act22_soon')
  await game.tap('更多', '活动', '长期', '一周小事', '今日的问安礼 > 未达成')
  expect(game.page.floats().at(-1)).toBe('活动尚未开始')
  // 3,610,000 ms is an hour and ten seconds, which carries the clock past the start of the week
  // while the window stays open. The gift must then be claimable without opening it again.
  await game.rest(3_610_000, 60_000)
  await game.tap('今日的问安礼 > 领取', 'PRewardAlert.ok_b')
  expect(retrv('Acty2Proxy').daily_award).toBe(false)
})
