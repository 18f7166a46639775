/*
 * Checks the battle logs of two seasons and the daily gifts. The logs must give the same verdicts
 * although the two rows read the result of a fight differently, and the gifts are tried both
 * through the alert and by requests sent past it.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { act_run } from '#dev/server/calendar'
import { keep_fight } from '#dev/server/rivals'
import { season_visits } from '#dev/server/season_visits'
import { arena_act } from '../state/arena_acts'
import { season } from '../state/seasons'

const { asura, day_and_night } = arena_act

const FOES = 9070
/**
 * All four pairs of attacking or defending, winning or losing; each gets an opponent of its own,
 * 9070 to 9073.
 */
const FIGHTS = [
  { defended: false, won: true },
  { defended: false, won: false },
  { defended: true, won: true },
  { defended: true, won: false },
]

// Unlike test.each, test.for hands over the whole row as one argument, hence the brackets in the
// parameters.
test.for([
  [asura, OZ_NETS.CS_ASURA_PVPZB, 'JJCAsuraLogAlert'],
  [day_and_night, OZ_NETS.CS_KFJJC3_PVPZB, 'JJCKuaFu3LogAlert'],
] as const)('the log of season %s says who has won, whoever attacked', async ([act, t, log]) => {
  const game = await enter(`act${act}`)
  const { visit } = game
  const run = act_run(visit, act)
  for (const [at, fight] of FIGHTS.entries())
    if (run) keep_fight(season_visits(run).log, { ...fight, other: FOES + at, time: visit.now - 600, detail: '{}' })
  Tools.cs_data({ t })
  await game.settle()
  // The log shows the fight kept last on top, so the verdicts are those of FIGHTS read backwards.
  expect(game.text(log).match(/[胜败]/g)).toEqual(['败', '胜', '败', '胜'])
})

test('each day of a season has one gift, and none comes before its day', async () => {
  const game = await enter('act181_day1')
  // Only the client is told of three days; the server stays at the first.
  season(day_and_night).enter({ login_days: 3, claimed_days: [1, 2, 3] })
  await game.open('JJCKuaFu2LxdlAlert', { act_id: day_and_night })
  expect(game.text('JJCKuaFu2LxdlAlert.day_t')).toBe(Tools.format(Lang.hd039, 3))
  await game.tap('JJCKuaFu2LxdlAlert.close_b')
  season(day_and_night).enter({ login_days: 1, claimed_days: [] })
  await game.open('JJCKuaFu2LxdlAlert', { act_id: day_and_night })
  await game.tap('领取', 'PRewardAlert.ok_b')
  expect(season(day_and_night).claimed_days).toEqual([1])
  for (const [day, text] of [
    [1, Lang.hbang005],
    [2, Lang.nineZiEx01],
  ] as const) {
    // Day 1 has just been claimed and day 2 has not come, so each request is refused for a
    // different reason.
    Tools.cs_data({ t: OZ_NETS.CS_ASURA_DAILY_LQ, type: 1, day })
    await game.settle()
    expect(game.page.floats().at(-1)).toBe(text)
  }
})
