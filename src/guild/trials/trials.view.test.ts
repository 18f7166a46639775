/*
 * Plays the guild's trial through the real views against the development server. Each test enters
 * as a sample member, taps her way through, and then checks what is shown, what the guild's proxy
 * holds, or both. Where a state would take long to reach, it is put in by hand: through a prepare
 * step, fixed answers or a changed table.
 */
import { expect, onTestFinished, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { guild_of } from '#dev/server/guilds'
import { handlers } from '#dev/server/handlers/guild_trial'
import { clock } from '#engine/clock'
import { LEADER } from '../state/offices'
import { streak_claim } from '../state/trials/rules'

/** Her guild fights this week's trial. */
function opened(visit: Visit): void {
  // The office is set before the handler runs, so that it meets her as the leader of her guild
  // when it opens difficulty 1.
  const guild = guild_of(visit)
  if (guild) guild.offices[visit.player.user_id] = LEADER
  handlers.CS_UNIONTL_KAIQI?.({ difficulty: 1 }, visit)
}

test('the leader chooses the difficulty, fells a boss, takes its award, and finds the next one after a reload', async () => {
  const game = await enter('act155_w3_h14')
  await game.tap('家族', 'trial_b')
  // The refusal names the guild's level before it names the earlier difficulty. With level 4 the
  // level is enough, and the float is the one about the difficulty.
  retrv('UnionProxy').union_lv = 4
  await game.tap('家族试炼', '二重天')
  expect(game.page.floats()).toEqual(['先通关前一难度'])
  await game.tap('一重天', 'AlertView.ok_b')
  expect(game.shown).toEqual(['UnionTrialScreen'])
  await game.tap('加成')
  expect(game.text()).toContain('觉醒：每次试炼额外奖励')
  await game.tap('fight_b')
  expect(game.text('ActyJMWJQueenAlert')).toMatch(/试炼伤害\+\d+%/)
  await game.tap('quere_b')
  expect(game.shown.at(-1)).toBe('FightView')
  // The result is sent directly instead of waiting for the fight to play out. This damage fells
  // the first boss, so stage 2 stands afterwards and no fight is left.
  Tools.cs_data({ t: OZ_NETS.CS_UNIONTL_FIGHT, stage_id: 1, damage: 900_000 })
  await game.settle()
  await game.tap('FightResult2View.ok_b')
  const now = () => retrv('UnionProxy').uniontl_cd
  expect(now()).toMatchObject({ stage_id: 2, num: 0 })
  expect(Tools.get_tishi('jiazu_jzsl_stage')).toBeTruthy()
  await game.tap('awards_b', '一键领取')
  expect(retrv('UnionProxy').uniontl_lq1).toEqual([1])
  // After the reload the same standing has to come back from the server, not from what the page
  // remembered.
  await game.reload()
  await game.tap('家族', 'trial_b', '家族试炼')
  expect(now()).toMatchObject({ stage_id: 2, num: 0 })
  // She fights the boss that stands, whichever she looks at. A login gift brings another fight.
  await game.tap('UnionTrialScreen.list.4', 'fight_b', 'quere_b', 'UnionTrialLxdlAlert', 'claim_b')
  expect(now().num).toBe(1)
})

test('a drum in the city calls a member to the boss until she has fought, and who leads to open the trial', async () => {
  const game = await enter('act155_w3_h14', { prepare: opened })
  await game.open('JingChengScreen')
  await game.tap('uniontrialnotice', '前往挑战')
  expect(game.shown).toEqual(['UnionTrialScreen'])
  Tools.cs_data({ t: OZ_NETS.CS_UNIONTL_FIGHT, stage_id: 1, damage: 1000 })
  await game.settle()
  await game.open('JingChengScreen')
  expect(game.sees('uniontrialnotice')).toBe(false)
  // Next week nobody has opened it yet.
  game.server.by_hand({ CS_UNIONTL_MAIN: { state: 5 } })
  // The second number is the count that the notice puts into its text, hence the 3 expected below.
  retrv('UnionProxy').utl_notice = [2, 3]
  Tools.cs_data({ t: OZ_NETS.CS_UNIONTL_MAIN, skip: true })
  await game.settle()
  await game.open('MainScreen')
  await game.open('JingChengScreen')
  await game.tap('uniontrialnotice')
  expect(game.text()).toContain('还可开启3次')
  await game.tap('前往查看')
  expect(game.shown.at(-1)).toBe('UnionTrialEnter')
})

test('once all nine have fallen she repeats her best fight against the last one', async () => {
  // num must be at least 1 or the button is dimmed, and max_damage must not be 0 or the repeat is
  // refused. The fixed answer to the fight then brings num to 0.
  const cleared = { state: 4, difficulty: 1, stage_id: 9, boss_hp: 0, num: 1, max_damage: 7300, shilian_num: 3 }
  const game = await enter('act155_w3_h14', {
    answers: {
      CS_UNIONTL_MAIN: cleared,
      CS_UNIONTL_FIGHT: { state: 8, stage_id: 9, type: 1, damage: 7300, res_hp: 0, num: 0 },
    },
  })
  await game.tap('家族', 'trial_b', '家族试炼', 'fight_b')
  expect(game.text('UnionTrialFightTipAlert')).toContain('7,300')
  await game.tap('UnionTrialFightTipAlert.ok_b')
  expect(game.text('FightNSDUI')).toContain('7,300')
  expect(retrv('UnionProxy').uniontl_cd).toMatchObject({ stage_id: 9, boss_hp: 0, num: 0 })
})

test('a fight that lasts over midnight counts for the day on which it was begun', async () => {
  // Months count from 0 here. 15:58 UTC is 23:58 at UTC+8, two minutes before midnight there.
  const game = await enter('act155', { epoch: Date.UTC(2026, 2, 4, 15, 58), prepare: opened })
  await game.tap('家族', 'trial_b', '家族试炼', 'fight_b', 'quere_b')
  // 150 seconds carry the clock from 23:58:00 to 00:00:30, so the fight ends on the next day.
  clock.sleep(150_000)
  await game.pass(2000)
  fronts.fresh_view('force_end', 'FightView')
  await game.settle()
  expect([game.shown.at(-1), retrv('UnionProxy').uniontl_cd.num]).toEqual(['FightResult2View', 0])
})

test('a login gift is claimed by its row, whatever day that is for', async () => {
  const game = await enter('act155_w3_h14', { prepare: opened })
  await game.tap('家族', 'trial_b', '家族试炼')
  await game.open('UnionTrialLxdlAlert')
  const gifts = ApiTool.getAPI('GHTRIAL_DAILY')
  // Registered before the table is changed, so the old rows come back even if an expectation
  // fails, and later tests do not meet the shifted ids.
  onTestFinished(() => set_table('GHTRIAL_DAILY', gifts))
  // Ids are moved away from the days so that the two cannot be mistaken: the gift for day 1 has id
  // 11, and 11 is what the claim must send.
  set_table(
    'GHTRIAL_DAILY',
    gifts.map((gift) => ({ ...gift, id: 10 + gift.day })),
  )
  const asked: unknown[] = []
  game.server.by_hand({
    CS_UNIONTL_LXDL_LQ({ day }) {
      asked.push(day)
      return { state: streak_claim.done, day, num: 1 }
    },
  })
  await game.tap('UnionTrialLxdlAlert.list.0', 'claim_b')
  expect([asked.map(Number), !!Tools.get_tishi('jiazu_jzsl_lxdl_1')]).toEqual([[11], false])
})
