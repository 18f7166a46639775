/*
 * Plays the pass against the development server: `play` opens a page for a prepared player, `ask`
 * sends requests, and the tests then read the proxy, the purse, the bag and the floated texts.
 * Most start with `visit`, which gives her money and books and loads levels and tasks. Others feed
 * answers by hand or ask for nothing, to reach states that depend on the login alone. What is
 * written into the server's purse or bag reaches the client's bag only after it is asked for.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { get_item_num } from '#core/tools/owned'
import { deed } from '#dev/server/deeds'
import { bag } from '#dev/server/handlers/bag'
import { purse } from '#dev/server/handlers/purse'
import { ask, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import { BOOK, COIN, DISCOUNT, level_of, PAID, pass_awards, pass_steps } from './pass'
import { task_list } from './tasks'

const DAY = 86_400_000
const RUN = '8500'
const MAIN = { t: OZ_NETS.CS_SHZL_INIT, act_id: RUN } as const
const TASKS = { t: OZ_NETS.CS_SHZL_TASK_INFO, act_id: RUN } as const

const pass = () => retrv('Acty85Proxy')
/**
 * Found by its row in the table, not by `id`, its place in the list, which requests need.
 */
const task = (task_id: number) => pass().shzl_task_info.tasks.find((each) => each.task_id === task_id)

function visit() {
  const page = play('act85')
  const [player] = page.server.world.players
  if (!player) throw new Error('Nobody plays')
  purse(player)[11] = 10_000
  bag(player)[BOOK] = 2
  // The bag was filled on the server, so it is asked for too. The task list matters for the dots:
  // without it the proxy answers from the login's word.
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, MAIN, TASKS)
  return {
    page,
    player,
    done: (kind: Parameters<typeof deed>[1], num: number) => deed({ player, now: seconds() }, kind, num),
  }
}

test('what a level does not give never waits, and both sides are judged by one list', () => {
  play('act85')
  // Each award is judged alone, so that the ids of those that wait come out.
  const ready = (feats: Parameters<typeof pass_steps>[1]) =>
    pass_awards(pass_steps(RUN, feats)).flatMap((award) => (any_ready([award]) ? award.id : []))
  const exp = 3 * 2000
  // 6000 is three full levels above the first, hence 4; 1999 is one short of level 2; a huge sum
  // stops at 200.
  expect([level_of(exp), level_of(1999), level_of(1e9)]).toEqual([4, 1, 200])
  // Level 1 is claimed and level 4 has nothing for everybody, which counts as done once reached.
  // The paid side is not reached without a tier.
  expect(ready({ exp, tier: 0, claimed: [1] })).toEqual([2, 3])
  // Level 3 has no award for buyers, level 4 none for everybody.
  expect(ready({ exp, tier: 1, claimed: [1, 2, 3] })).toEqual([1, 2, 4].map((level) => PAID + level))
  expect(ready({ exp, tier: 1, claimed: [1, 2, 3, PAID + 1, PAID + 2, PAID + 4] })).toEqual([])
})

test('a task brings the experience of its own row, again and again, until the week is full', () => {
  const { page, done } = visit()
  done('jjc', 11)
  ask(TASKS)
  const id = task(1)?.id ?? 0
  // The experience named here is absurd on purpose: the server must go by the row, which gives
  // 1000 a claim.
  const claim = { t: OZ_NETS.CS_SHZL_TASK_LQ, act_id: RUN, id, type: 1, exp: 1e6 } as const
  ask(claim, claim, claim)
  // Eleven deeds pay for two claims of five each and leave 1, so the third claim is refused.
  expect([pass().shzl_info.exp, task(1)]).toMatchObject([2000, { finish_num: 2, finish_cond: 1 }])
  expect(page.floats()).toContain('任务尚未完成')
  // Type 2 finishes it with a book: one more claim, 1000 more experience, and one of two books
  // left.
  ask({ ...claim, type: 2 })
  expect([pass().shzl_info.exp, task(1)?.finish_num, get_item_num(BOOK)]).toEqual([3000, 3, 1])
  done('jjc', 500)
  // From 3000 it takes 37 claims to reach the week's 40,000, so the last of these 50 run into the
  // limit.
  for (let time = 0; time < 50; time++) ask(claim)
  expect([pass().shzl_info.exp, pass().is_max_week, page.floats().at(-1)]).toEqual([40_000, true, '本周经验已达上限'])
  // Nothing is asked for by hand after this step: the new week's list has to come by itself, while
  // the experience of the season stays.
  clock.step(7 * DAY)
  expect([pass().is_max_week, pass().shzl_info.exp, task(1)?.finish_cond]).toEqual([false, 40_000, 0])
})

test('a replaced task begins at nothing, and each replacement costs more', () => {
  const { page, player, done } = visit()
  // Deeds of several kinds give tasks a count first, which a replacement must bring back to 0.
  for (const kind of ['pick', 'fuben2', 'jjc', 'fz_sq', 'jz_donate', 'level_up', 'tower'] as const) done(kind, 3)
  ask(TASKS)
  const { id = 0, task_id } = pass().tasks_of(task_list.week).at(-1) ?? {}
  const replace = { t: OZ_NETS.CS_SHZL_TASK_REFRESH, id } as const
  const gold = () => purse(player)[2] ?? 0
  const before = gold()
  ask(replace)
  const fresh = pass().shzl_task_info.tasks.find((each) => each.id === id)
  // The first replacement is free, so the gold has not moved.
  expect([before > 500, id > 0, fresh?.task_id === task_id, fresh?.finish_cond, gold() - before]).toEqual([
    true,
    true,
    false,
    0,
    0,
  ])
  // The last of these five is refused; those before it cost 500 together.
  for (let time = 0; time < 5; time++) ask(replace)
  expect([before - gold(), page.floats().at(-1)]).toEqual([500, '本周刷新次数已用完'])
  // What the client worked out by itself must equal the list that the server sends anew.
  const known = structuredClone(pass().tasks_of(task_list.week))
  ask(TASKS)
  expect(pass().tasks_of(task_list.week)).toEqual(known)
})

test('a tier costs less with a ticket, brings levels, and opens what has been passed', () => {
  const { player } = visit()
  bag(player)[DISCOUNT] = 1
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  const buy = { t: OZ_NETS.CS_SHZL_JINJIE, act_id: RUN, jinjie: 1 } as const
  ask(buy, buy)
  // Bought once for 780 although asked for twice; the ticket is gone, and ten levels came along: 1
  // + 10 = 11.
  expect([purse(player)[11], get_item_num(DISCOUNT), pass().lvl, pass().is_jinjie]).toEqual([9220, 0, 11, true])
  ask({ t: OZ_NETS.CS_ACTY85_GLV, act_id: RUN, num: 2 }, { t: OZ_NETS.CS_ACTY85_GLV, act_id: RUN, num: 500 })
  // Two levels cost 200. The 500 would go far beyond level 200 and change neither money nor level.
  expect([purse(player)[11], pass().lvl]).toEqual([9020, 13])
  ask({ t: OZ_NETS.CS_SHZL_LQ, act_id: RUN, lq_id: 1, both: 1 })
  expect(pass().shzl_info.lq).toEqual([1, 1 + PAID])
  ask({ t: OZ_NETS.CS_SHZL_YJLQ, act_id: RUN })
  expect(pass().get_shzl_rp('zljl')).toBe(false)
})

test('who lacks zijin for a level is led to where it is sold', () => {
  const { page, player } = visit()
  purse(player)[11] = 0
  ask({ t: OZ_NETS.CS_ACTY85_GLV, act_id: RUN, num: 1 })
  const [asked] = page.bodies(OZ_NOTICE.POP_VIEW)
  // Calls what the question would run when she agrees; that opens the shop as the second view.
  Object(asked?.param).success()
  expect(page.bodies(OZ_NOTICE.POP_VIEW)).toMatchObject([
    { name: 'AlertView', param: { param: Lang.hs0003 } },
    { name: 'ShopAlert', param: { tab: shop_type.zjb } },
  ])
})

test('its shop keeps its limits, and a login tells of what waits before she has looked', () => {
  const { player } = visit()
  bag(player)[COIN] = 100
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  const buy = { t: OZ_NETS.CS_ACTY85_DHLQ, act_id: RUN, ex_id: 10, num: 3 } as const
  ask(buy)
  // Three exchanges at 10 coins each leave 70 of 100.
  expect([pass().shop_info[10], get_item_num(COIN)]).toEqual([3, 70])
  pass().init_shzl_rp(['acty_xianshi_85_1/0/1/0'])
  expect(pass().waits).toBe(true)
})

test.each([
  ['act85_soon', [], undefined],
  ['act85', ['zljl', 'zlb', 'tz'], 3],
  ['act85_over', ['zljl', 'zlb', 'tz'], 3],
])('in %s wait for her: %s', (who, expected, level) => {
  // So high a count reaches the need of the row whatever it is, and no claim yet keeps it waiting.
  const challenge = { id: 101, task_id: 101, type: task_list.challenges, finish_num: 0, finish_cond: 1e6 }
  play(who, undefined, {
    CS_SHZL_INIT: { state: 1, exp: 4000, lq: [1, 2], jjType: 0 },
    CS_SHZL_TASK_INFO: { state: 1, week_num: 1, data_task: [challenge], week_data: { policy_time: 0 } },
  })
  // 4000 experience is level 3. With 1 and 2 claimed and no tier, 3 is the first award that waits;
  // no task of the week is in the answer, so `task` stays dark.
  ask(MAIN, TASKS)
  expect(['zljl', 'zlb', 'task', 'tz'].filter((dot) => pass().get_shzl_rp(dot as 'tz'))).toEqual(expected)
  expect(pass_awards(pass().steps).find((award) => any_ready([award]))?.id).toBe(level)
  const activities = retrv('Acty2Proxy')
  // The icon in the list of events must agree with the dots inside.
  expect(activities.listed_runs().some((run) => run.id === RUN && activities.is_lit(run))).toBe(expected.length > 0)
})

test.each([
  ['85_1/0/1/0', ['zljl', 'task']],
  ['85_1/1', ['zljl', 'zlb']],
  ['85_new', ['zljl']],
  // The first is the dot of another run.
  ['8512 85_1/1', ['zljl', 'zlb']],
])('the login says "%s" of what waits', (keys, expected) => {
  play('act85')
  // No task list is asked for, so the login's word decides. Marks that are left out count as dark,
  // and one that is no number lights `zljl` alone.
  pass().init_shzl_rp(keys.split(' ').map((key) => `acty_xianshi_${key}`))
  expect(['zljl', 'zlb', 'task', 'tz'].filter((dot) => pass().get_shzl_rp(dot as 'tz'))).toEqual(expected)
})

test('a task that is replaced counts also when her list does not have it', () => {
  const { page } = visit()
  page.server.by_hand({ CS_SHZL_TASK_REFRESH: { state: 1, id: 99, need_id: 8 } })
  ask({ t: OZ_NETS.CS_SHZL_TASK_REFRESH, id: 99 })
  // The number of replacements sets the next price, so it grows even where no task with that id is
  // found.
  expect(pass().shzl_task_info.week_info.refresh_num).toBe(1)
})
