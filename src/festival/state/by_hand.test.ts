/** The festivals against answers that were written by hand, as the game's own server gives them. */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { ask, play } from '#dev/server/playing'
import { task_list } from './battlepass/tasks'

const PASS_RUN = '8500'

test('what an answer does not repeat, her request has told: a hero, a row of the anniversary, a challenge', () => {
  const page = play('act85', undefined, {
    CS_ACTY82_SELECT: { state: 1 },
    CS_ZNQ_AWARD_RECEIVE: { state: 1 },
    CS_SHZL_TASK_ZLTZ: { state: 1 },
  })
  ask({ t: OZ_NETS.CS_ACTY82_SELECT, act_id: 91, hero_id: 77 }, { t: OZ_NETS.CS_ZNQ_AWARD_RECEIVE, act_id: 3 })
  expect([retrv('Acty75Proxy').acty_of(91).selectHero, retrv('ZNQ3Proxy').award_lq]).toEqual([77, [3]])

  const challenge = () => retrv('Acty85Proxy').tasks_of(task_list.challenges)[0]
  ask({ t: OZ_NETS.CS_SHZL_INIT, act_id: PASS_RUN }, { t: OZ_NETS.CS_SHZL_TASK_INFO, act_id: PASS_RUN })
  const claim = { t: OZ_NETS.CS_SHZL_TASK_ZLTZ, act_id: PASS_RUN, id: challenge()?.id ?? 0, exp: 10 } as const
  ask(claim)
  expect([challenge()?.finish_num, page.floats().at(-1)]).toEqual([1, Lang.acty85_week_award_tips[1]])
  page.server.by_hand({ CS_SHZL_TASK_ZLTZ: { state: 3 } })
  ask(claim)
  expect(page.floats().at(-1)).toBe(Lang.acty85_week_award_tips[3])
})

test('a ladder of the blood lines tells only the boss, the points and her best damage to it', () => {
  play('act82_h12', undefined, {
    CS_JMWJ_FIGHT_CHECK: ({ boss_id }) => ({ state: 3, boss_id, addPoint: 50, topDamage: 500 }),
  })
  const fight = (boss_id: number) => ({ t: OZ_NETS.CS_JMWJ_FIGHT_CHECK, act_id: 82, boss_id, damage: 500 }) as const
  ask({ t: OZ_NETS.CS_JMWJ_MAIN, act_id: 82 }, fight(21), fight(22))
  const line = retrv('Acty75Proxy')
  expect(line.dungeons.get(82)).toMatchObject({ num: 2, boss_id: 23, log: [21, 22], damage: { 21: 500, 22: 500 } })
  expect(line.acty_of(82).point).toBe(100)
})
