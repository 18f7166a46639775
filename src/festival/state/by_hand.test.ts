/** The festivals against answers that were written by hand, as the game's own server gives them. */
import { expect, test } from 'vitest'
import type { ActyTimeItem } from '#activity/state/entry'
import { tasks_of } from '#activity/state/event_tasks'
import { gift_days_of } from '#activity/state/series/gift_tasks'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { task_list } from './battlepass/tasks'
import { heroes_of } from './blood/acts'
import { ranking_request } from './blood/lines'
import { tree_gift, winter_claim } from './outcomes'

const PASS_RUN = '8500'

// Each of these answers holds nothing but a state, so what she gains has to be read from the
// request that is being answered.
test('what an answer does not repeat, her request has told: a hero, a row of the anniversary, wares, a challenge', () => {
  // Keys are requests and values their answers; a value may also be a function of the request, as
  // in later tests. What is not listed, such as CS_SHZL_INIT below, is left to the development
  // server.
  const page = play('act85', undefined, {
    CS_ACTY82_SELECT: { state: 1 },
    CS_ZNQ_AWARD_RECEIVE: { state: 1 },
    CS_BLOODSHOP_BUY: { state: 7 },
    CS_ACTY75_ZBDH: { state: 4 },
    CS_SHZL_TASK_ZLTZ: { state: 1 },
    CS_ACTY85_DHLQ: { state: 5 },
  })
  ask({ t: OZ_NETS.CS_ACTY82_SELECT, act_id: 91, hero_id: 77 }, { t: OZ_NETS.CS_ZNQ_AWARD_RECEIVE, act_id: 3 })
  expect([retrv('Acty75Proxy').acty_of(91).selectHero, retrv('ZNQ3Proxy').award_lq]).toEqual([77, [3]])
  ask({ t: OZ_NETS.CS_BLOODSHOP_BUY, act_id: 71, id: 7101, num: 2 }, { t: OZ_NETS.CS_ACTY75_ZBDH, act_id: 71, id: 2 })
  // The reply has no `num`, so `onBuy` falls back on the 2 of the request. Ware 7101 must be in
  // the shop's table for activity 71, or nothing would be counted.
  expect(retrv('Acty75Proxy').acty_of(71).shop_info[7101]).toBe(2)
  expect(page.bodies(OZ_NOTICE.POP_VIEW).at(-1)).toMatchObject({ name: 'ClothesAward', param: { cid: 2012 } })

  ask({ t: OZ_NETS.CS_ACTY85_DHLQ, act_id: PASS_RUN, ex_id: 10, num: 3 })
  expect(retrv('Acty85Proxy').shop_info[10]).toBe(3)

  const challenge = () => retrv('Acty85Proxy').tasks_of(task_list.challenges)[0]
  ask({ t: OZ_NETS.CS_SHZL_INIT, act_id: PASS_RUN }, { t: OZ_NETS.CS_SHZL_TASK_INFO, act_id: PASS_RUN })
  const claim = { t: OZ_NETS.CS_SHZL_TASK_ZLTZ, act_id: PASS_RUN, id: challenge()?.id ?? 0, exp: 10 } as const
  ask(claim)
  // The texts are a list with the state as index: state 1 shows entry 1, and the refusal below,
  // state 3, shows entry 3.
  expect([challenge()?.finish_num, page.floats().at(-1)]).toEqual([1, Lang.acty85_week_award_tips[1]])
  page.server.by_hand({ CS_SHZL_TASK_ZLTZ: { state: 3 } })
  ask(claim)
  expect(page.floats().at(-1)).toBe(Lang.acty85_week_award_tips[3])
})

test('a blood line: what she has, ten draws and one that payments have earned; without tokens nothing', () => {
  const act_id = 82
  const line = () => retrv('Acty75Proxy').acty_of(act_id)
  const drawn = Array.from({ length: 10 }, (_, place) => ({ type: 4, id: 901 + place, num: 1 }))
  const page = play('act82', undefined, {
    CS_ACTY75_MAIN: {
      state: 2,
      pickNum: 95,
      point: 300,
      childAddNum: 20,
      charing_num: 2,
      boxes_id: [1],
      buyNum: { 8201: 1 },
      task_award_data: [3],
      day: 2,
      payTotal: 600,
      dayNum: 2,
      getDaily: [4],
      allLogId: ['5'],
      userHeroNum: { 134: 1 },
      serverList: { 7: { name: '晴都' } },
    },
    CS_ACTY75_PICK: { state: 3, type: 14, totalPoint: 330, point: 30, pickNum: 5, total_pick_num: 105, awards: drawn },
    CS_ACTY75_CHARGE: { state: 2, awards: drawn.slice(9), charing_res: 1, add_integral: 10 },
  })
  const draw = { t: OZ_NETS.CS_ACTY75_PICK, act_id, pool_type: 0, type: 14 } as const
  const shown = () => page.bodies(OZ_NOTICE.POP_VIEW).at(-1)
  ask({ t: OZ_NETS.CS_ACTY75_MAIN, act_id })
  // The answer names things differently from the state: `childAddNum` becomes `point_xt`,
  // `charing_num` becomes `charge`, `getDaily` becomes `lxdl_lq`, and `allLogId` becomes `heroLq`,
  // where the text '5' has to turn into a number.
  expect(line()).toMatchObject({ point: 300, point_xt: 20, charge: 2, boxes_id: [1], lxdl_lq: [4], heroLq: [5] })
  // `baodi` counts down from 100, so 95 draws leave 5. The servers come as an object by id, and
  // only their names are kept.
  expect([line().baodi[0], line().serverList]).toEqual([5, ['晴都']])
  ask(draw)
  // The answer tells both the new total, 330, and the gain, 30. The total replaces the points, and
  // the gain is only shown. `pickNum` 5 puts the countdown back to 95.
  expect([line().point, line().baodi[0], shown()]).toMatchObject([
    330,
    95,
    { name: 'XXiuResAlert', param: { num: 10, point: 30, great: true } },
  ])
  ask({ t: OZ_NETS.CS_ACTY75_CHARGE, act_id })
  // A charge tells only what it adds, so the points are 330 + 10 = 340, while `charing_res` is
  // taken over as the new number of charges.
  expect([line().point, line().charge]).toEqual([340, 1])
  page.server.by_hand({ CS_ACTY75_PICK: { state: 2 } })
  ask(draw)
  expect([page.floats().at(-1), line().point]).toEqual([Lang.jf017, 340])
})

test('a blood line: what only draws and claims have told is still known when she enters again', () => {
  const act_id = 82
  const awards = [{ type: 4, id: 901, num: 1 }]
  play('act82', undefined, {
    CS_ACTY75_MAIN: { state: 2, pickNum: 1, point: 300, childAddNum: 0, charing_num: 0 },
    CS_ACTY75_PICK: { state: 3, type: 13, totalPoint: 310, point: 10, pickNum: 1, total_pick_num: 41, awards },
    CS_ACTY82_LQ: { state: 4, id: 3 },
  })
  const enter = { t: OZ_NETS.CS_ACTY75_MAIN, act_id } as const
  // Pools 0 and 1 have a countdown and a total each: `pickNum` 1 leaves 100 - 1 = 99 in the pool
  // that was drawn from.
  const draw = (pool_type: number) => ({ t: OZ_NETS.CS_ACTY75_PICK, act_id, pool_type, type: 13 }) as const
  // The second `enter` gets the same answer as the first, without `total_pick_num` or claimed
  // awards. If missing fields were filled with defaults, what the two draws and the claim have
  // told would be lost.
  ask(enter, draw(0), draw(1), { t: OZ_NETS.CS_ACTY82_LQ, act_id, id: 3 }, enter)
  const { baodi, total_pick_num, chengjiu_ylq } = retrv('Acty75Proxy').acty_of(act_id)
  expect({ baodi, total_pick_num, chengjiu_ylq }).toEqual({
    baodi: [99, 99],
    total_pick_num: [41, 41],
    chengjiu_ylq: [3],
  })
})

test('a blood line calls her as soon as draws have earned something, and no longer once she has had it', () => {
  const act_id = 82
  const awards = Array.from({ length: 10 }, () => ({ type: 4, id: 901, num: 1 }))
  play('act82', undefined, {
    CS_ACTY75_MAIN: { state: 2, pickNum: 1, point: 1, childAddNum: 0, charing_num: 0 },
    CS_ACTY82_AVGLQ: { state: 4 },
    CS_ACTY75_PICK: { state: 3, type: 14, totalPoint: 2, point: 1, pickNum: 11, total_pick_num: 10, awards },
    CS_154_LQ: { state: 5, newLog: [{ award_id: 8201 }] },
  })
  const calls = [
    { t: OZ_NETS.CS_ACTY75_MAIN, act_id },
    { t: OZ_NETS.CS_ACTY82_AVGLQ, act_id, box_id: 0 },
    { t: OZ_NETS.CS_ACTY75_PICK, act_id, pool_type: 0, type: 14 },
    { t: OZ_NETS.CS_154_LQ, act_id, id: 8201 },
  ].map((request) => {
    // Sent one at a time, because the light has to be read between one answer and the next.
    ask(request)
    const activities = retrv('Acty2Proxy')
    const row = activities.find_act(act_id)
    return !!row && activities.is_lit(row)
  })
  // Chapter 0, the gift for her arrival, lights it first, and claiming that puts it out. The total
  // of 10 draws then reaches an award for heroes, and its claim puts the light out again.
  expect(calls).toEqual([true, false, true, false])
})

test('bosses of the blood lines by the hour: who is awake, a battle that is settled, and one that comes too late', () => {
  const act_id = 89
  const line = () => retrv('Acty75Proxy')
  const boss_id = 31
  const page = play('act89_h12', undefined, {
    CS_HXLJ_MAIN: { state: 1, hour: 12, boss_id, challenge_num: 1, totalRounds: 500, top_rounds: 500 },
    CS_HXLJ_FIGHT: { state: 4, boss_id },
    CS_HXLJ_FIGHT_CHECK: { state: 4, boss_id, addPoint: 50, challenge_num: 2, totalRounds: 1200, top_rounds: 700 },
  })
  const settle = { t: OZ_NETS.CS_HXLJ_FIGHT_CHECK, act_id, boss_id, damage: 700 } as const
  const shown = () => page.bodies(OZ_NOTICE.POP_VIEW).at(-1)
  ask({ t: OZ_NETS.CS_HXLJ_MAIN, act_id }, { t: OZ_NETS.CS_HXLJ_FIGHT, act_id, boss_id })
  expect(retrv('FubenProxy').stage_id).toBe(boss_id)
  ask(settle)
  expect(line().dungeons.get(act_id)).toMatchObject({ num: 2, total: 1200, top: 700 })
  // 700 beats the 500 that was told as her best, hence `max_damage`; `add_jf` is the `addPoint` of
  // the answer.
  expect(shown()).toMatchObject({ name: 'FightResult2View', param: { damage: 700, max_damage: true, add_jf: 50 } })
  // Without clearing, the result of the first fight would still be found below and hide a missing
  // second one.
  page.hush()
  page.server.by_hand({ CS_HXLJ_FIGHT_CHECK: { state: 4 } })
  ask(settle)
  // This answer holds only a state, so the client itself has to count the fights on from 2 to 3.
  expect([shown()?.name, line().dungeons.get(act_id)?.num]).toEqual(['FightResult2View', 3])
  page.server.by_hand({ CS_HXLJ_FIGHT_CHECK: { state: 2, hour: 23, boss_id: 32 } })
  ask(settle)
  // A fight that comes too late is not counted: the answer brings another boss, 32, and the fights
  // against it start at 0.
  expect(line().dungeons.get(act_id)).toMatchObject({ num: 0, boss_id: 32 })
  expect(page.floats().at(-1)).toBe(Lang.acty7553)
})

test('a swamp counts the monsters that have fallen since the last time; the last of them are told of', () => {
  const act_id = 94
  const page = play('act94_h12', undefined, {
    CS_HXJ_FIGHT: { state: 1, hour: 12, stage: 300, purify_num: 1797, blood: [0, 0, 0, 5, 5, 5] },
    CS_HXJ_FIGHT_CHECK: {
      state: 5,
      addPoint: 20,
      pro_blood: [0, 0, 0, 0, 0, 0],
      stage: 300,
      purify_num: 1800,
      blood: [0, 0, 0, 0, 0, 0],
    },
  })
  // Sent before the fight is settled, because the difference needs an earlier count to start from.
  ask({ t: OZ_NETS.CS_HXJ_FIGHT, act_id })
  ask({ t: OZ_NETS.CS_HXJ_FIGHT_CHECK, act_id, boss_id: 41, damage: 0, pro_blood: '0|0|0|0|0|0' })
  // `benci` is 1800 - 1797 = 3, which agrees with the three monsters whose blood goes from 5 to 0.
  // The message about the last of them travels inside the result, as `sdata`.
  expect(page.bodies(OZ_NOTICE.POP_VIEW).at(-1)).toMatchObject({
    name: 'FightResult2View',
    param: { benci: 3, add_jf: 20, sdata: { name: 'AlertView', param: { param: Lang.acty7563 } } },
  })
})

test('a ladder of the blood lines tells only the boss, the points and her best damage to it', () => {
  play('act82_h12', undefined, {
    CS_JMWJ_FIGHT: { state: 5, hour: 1 },
    CS_JMWJ_FIGHT_CHECK: ({ boss_id }) => ({ state: 3, boss_id, addPoint: 50, topDamage: 500 }),
  })
  const fight = (boss_id: number) => ({ t: OZ_NETS.CS_JMWJ_FIGHT_CHECK, act_id: 82, boss_id, damage: 500 }) as const
  ask({ t: OZ_NETS.CS_JMWJ_MAIN, act_id: 82 }, { t: OZ_NETS.CS_JMWJ_FIGHT, act_id: 82, boss_id: 21 })
  expect(retrv('FubenProxy').stage_id).toBe(21)
  ask(fight(21), fight(22))
  const line = retrv('Acty75Proxy')
  // Each settled fight puts its boss into `log` and moves on to the next: after 21 and 22 comes
  // 23, which the answers to the fights do not name.
  expect(line.dungeons.get(82)).toMatchObject({ boss_id: 23, log: [21, 22], damage: { 21: 500, 22: 500 } })
  // No total is told, so the points are added up: 50 + 50 = 100.
  expect(line.acty_of(82).point).toBe(100)
})

test('the pass: experience, a task and a tier; a refusal changes nothing', () => {
  const pass = () => retrv('Acty85Proxy')
  const task = { id: 31, type: task_list.week, task_id: 1, finish_num: 0, finish_cond: 1 }
  const page = play('act85', undefined, {
    CS_SHZL_INIT: { state: 1, exp: 4000, lq: [1], jjType: 0 },
    CS_SHZL_TASK_INFO: {
      state: 1,
      week_num: 1,
      data_task: { 0: task },
      week_data: { week_exp: 500, refresh_num: 0, policy_time: 0 },
    },
    CS_SHZL_TASK_LQ: { state: 1, type: 1, exp: 1000, id: 31, finish_c: { finish_num: 1, finish_cond: 0 } },
    CS_SHZL_JINJIE: { state: 4, jinjie: 1 },
    CS_SHZL_LQ: { state: 4, lq_id: 2, both: 1 },
  })
  const claim = { t: OZ_NETS.CS_SHZL_LQ, act_id: PASS_RUN, lq_id: 2, both: 1 } as const
  ask({ t: OZ_NETS.CS_SHZL_INIT, act_id: PASS_RUN }, { t: OZ_NETS.CS_SHZL_TASK_INFO, act_id: PASS_RUN })
  ask({ t: OZ_NETS.CS_SHZL_TASK_LQ, act_id: PASS_RUN, id: 31, type: 1, exp: 1000 })
  // The 1000 of the task counts twice: for the pass, where 4000 + 1000 = 5000 makes tier 3, and
  // for the week, where 500 + 1000 = 1500. The numbers in `finish_c` replace those of the task.
  expect([pass().lvl, pass().shzl_task_info.week_info.week_exp, pass().tasks_of(task_list.week)]).toEqual([
    3,
    1500,
    [{ ...task, finish_num: 1, finish_cond: 0 }],
  ])
  ask({ t: OZ_NETS.CS_SHZL_JINJIE, act_id: PASS_RUN, jinjie: 1 }, claim)
  // With `both` set, one claim marks two entries: tier 2 itself and 1000 + 2 = 1002.
  expect([pass().is_jinjie, pass().shzl_info.lq]).toEqual([true, [1, 2, 1002]])
  page.server.by_hand({ CS_SHZL_LQ: { state: 3 } })
  ask(claim)
  expect([page.floats().at(-1), pass().shzl_info.lq]).toEqual([Lang.acty85_lq_tips[3], [1, 2, 1002]])
  page.server.by_hand({ CS_SHZL_YJLQ: { state: 6 } })
  ask({ t: OZ_NETS.CS_SHZL_YJLQ, act_id: PASS_RUN })
  expect(page.floats().at(-1)).toBe(Lang.acty85_lq_tips[6])
  // What says that all are claimed refuses a single one, and the other way round.
  page.hush()
  // State 4 has claimed a single tier above, but for a request to claim all it is a refusal, so
  // the 3 in `lq_id` must not be added. The two requests therefore cannot share one reading of the
  // states.
  page.server.by_hand({ CS_SHZL_LQ: { state: 2 }, CS_SHZL_YJLQ: { state: 4, lq_id: [3] } })
  ask(claim, { t: OZ_NETS.CS_SHZL_YJLQ, act_id: PASS_RUN })
  expect([page.floats(), pass().shzl_info.lq]).toEqual([
    ['暂无可领取的奖励', '暂无可领取的奖励'],
    [1, 2, 1002],
  ])
})

test('the anniversary: draws, whose last thing goes without saying, and a piece of a suit; without tokens nothing', () => {
  const own = () => retrv('ZNQ3Proxy')
  const thing = { type: 4, id: 901, shuliang: 1 }
  const page = play('act1320', undefined, {
    CS_ZNQ_PICK: { state: 4, pickNum: 30, num: 10, awards: [thing, thing, { type: 2, id: 0, shuliang: 5 }] },
    CS_DUIHUAN_ZBDHQ: { state: 1, surplus_num: 7, type: 2, num_or_id: 4001 },
  })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  // Set after the pack has been asked for, so that the pack's answer does not replace the 15.
  retrv('PackProxy').set_item_num(OZ_ITEM.znq_lq, 15)
  ask({ t: OZ_NETS.CS_ZNQ_PICK, num: 10 })
  // 30 draws leave 100 - 30 = 70. The answer does not tell how many tokens are left, so the client
  // takes 10 from the 15 itself.
  expect([own().baodi_num, get_item_num(OZ_ITEM.znq_lq)]).toEqual([70, 5])
  // The third award of the answer, with type 2 and id 0, is left out of the list, which shows the
  // other two.
  expect(page.bodies(OZ_NOTICE.POP_VIEW).at(-1)).toMatchObject({
    name: 'XXiuResAlert',
    param: { items: [thing, thing] },
  })
  ask({ t: OZ_NETS.CS_DUIHUAN_ZBDHQ, type: 2, item_id: 4001, num_or_id: 1 })
  // `surplus_num` is what is left, not what was spent, so it is set as it stands.
  expect(get_item_num(OZ_ITEM.znq_xd)).toBe(7)
  expect(page.bodies(OZ_NOTICE.POP_VIEW).at(-1)).toMatchObject({ name: 'ClothesAward', param: { cid: 4001 } })
  page.server.by_hand({ CS_ZNQ_PICK: { state: 3 }, CS_ZNQ_REVIEW_AWARD: { review_isget: 1 } })
  ask({ t: OZ_NETS.CS_ZNQ_REVIEW_AWARD })
  expect(own().review_isget).toBe(true)
  ask({ t: OZ_NETS.CS_ZNQ_PICK, num: 10 })
  expect([page.floats().at(-1), get_item_num(OZ_ITEM.znq_lq)]).toEqual([Lang.znq00023, 5])
})

test('gift days: a pack, its choices, a day and a task; a refusal changes nothing', () => {
  const days = () => retrv('Acty2Proxy')
  const act_id = 225
  const pack = 203_011
  const page = play('act225_day3', undefined, {
    CS_XCLQ_MAIN: {
      state: 1,
      buy: { [pack]: 1 },
      today: '3.0',
      data: [
        { gift_id: pack, day: 1, gift_select: '[0,1]', state: 1 },
        { gift_id: pack, day: 3, gift_select: '{"1":2}', state: 0 },
      ],
      buy_all: { [pack]: 1 },
      task_lq: [6],
    },
    CS_XCLQ_SELECT: { state: 1, gift_id: pack, day: 3, select_seat: 0, award_seat: 1 },
    CS_XCLQ_LQ: { state: 6, act_id, id: 224, gift_id: pack, day: 3 },
    CS_XCLQ_TASK: { state: 5, type: 1, can_lq: [11] },
  })
  const claim = { t: OZ_NETS.CS_XCLQ_LQ, act_id, awa_id: 224 } as const
  const chosen = () => days().is_all_select(act_id, pack, 3)
  ask({ t: OZ_NETS.CS_XCLQ_MAIN, act_id })
  // `today` comes as the text '3.0' and has to become the number 3. The choices of day 3 come as
  // an object with seat 1 alone, so seat 0 is still open and not all are chosen.
  expect([days().gift_today(act_id), days().get_newyaer_libao_data(pack, 1).state, chosen()]).toEqual([3, 1, false])
  ask({ t: OZ_NETS.CS_XCLQ_SELECT, gift_id: pack, day: 3, select_seat: 0, award_seat: 1 }, claim)
  // Award 1 at seat 0 completes [1, 2], and the claim that follows turns the state from 0 to 1.
  // The claim names only `awa_id`; its answer tells the pack and the day.
  expect(days().get_newyaer_libao_data(pack, 3)).toMatchObject({ gift_select: [1, 2], state: 1 })
  ask({ t: OZ_NETS.CS_XCLQ_TASK, act_id, type: 1 })
  expect(days().newyear_tasklq[act_id]).toEqual([6, 11])
  page.server.by_hand({ CS_XCLQ_LQ: { state: 5 } })
  ask({ ...claim, awa_id: 225 })
  // Nothing has been told of day 4, so asking for it has to give a record with state 0 instead of
  // failing.
  expect([page.floats().at(-1), days().get_newyaer_libao_data(pack, 4).state]).toEqual([Lang.acty212_007, 0])
})

test('the wheel of New Year: her wishes, a draw, what payments have earned and a task; without tokens nothing', () => {
  const wheel = () => retrv('Acty146Proxy')
  const act_id = 20_900
  const page = play('act209', undefined, {
    CS_146_MAIN: {
      state: 1,
      act_id,
      wish_pick_data: { award_select: [0, 1, 0, 0, 0, 0, 0, 0, 0, -1], pick_num: 5, pick_wish: 0 },
      wish_task_data: { pay_total_day: 2, login_day: 3 },
      userPayMsg: { item_id: 3, money: 12 },
      task_award_data: [20_901],
      task_info: [{ type: 4, num: 10 }],
      gift_buy: [{ gift_id: 203_101, gift_select: [1, 2], buy_num: 1 }],
    },
    CS_NEWYEAR_PICK: {
      state: 3,
      num: 10,
      type: 16,
      pick_num: 15,
      act_id,
      awards: [{ type: 4, id: 901, shuliang: 5 }],
      pool: [3],
    },
    CS_NEWYEAR_LQ: { state: 2 },
    CS_146_TASK: { state: 1, act_id, lq_id: [20_906] },
  })
  const run = retrv('Acty2Proxy').check_acty_by_type(209)
  const draw = { t: OZ_NETS.CS_NEWYEAR_PICK, act_id: run, num: 10, type: 16 } as const
  const tokens = () => get_item_num(wheel().pick_item)
  wheel().enter(209)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_146_MAIN, act_id: run })
  retrv('PackProxy').set_item_num(wheel().pick_item, 12)
  expect([wheel().pick_pool.at(-1), wheel().pick_num, wheel().item_id, wheel().money]).toEqual([-1, 5, 3, 12])
  expect(wheel().libao[203_101]).toMatchObject({ gift_select: [1, 2], buy_num: 1 })
  ask(draw, { t: OZ_NETS.CS_NEWYEAR_LQ, act_id: run }, { t: OZ_NETS.CS_146_TASK, act_id: run, page: 0 })
  // The draw takes 10 of the 12 tokens, and the total of 15 draws is kept as told. Claiming what
  // payments have earned puts `item_id` back to 0.
  expect([wheel().pick_num, tokens(), wheel().item_id]).toEqual([15, 2, 0])
  // `pay_total_day` is kept as `pay_day`, and the claimed task 20_906 joins 20_901, which was told
  // on entering.
  expect(wheel().event_tasks[act_id]).toMatchObject({ login_day: 3, pay_day: 2, claimed: [20_901, 20_906] })
  page.server.by_hand({ CS_NEWYEAR_PICK: { state: 2 } })
  ask(draw)
  expect([page.floats().at(-1), tokens()]).toEqual([Lang.acty209_006, 2])
})

test('a greeting card gives its award once a day', () => {
  const card = { act_id: 213, is_pay: 1, deadline: 4_000_000_000, last_time: 0 }
  const page = play('old1', undefined, {
    CS_LOONGCARD_MAIN: { has_sign: [], yxhk_lq: {}, has_buy: {}, zhudao_num: 2, data: [card] },
    CS_LOONGCARD_LQ: { state: 5, last_time: 1_700_000_000 },
  })
  const claim = { t: OZ_NETS.CS_LOONGCARD_LQ, act_id: 213, gift_id: 1 } as const
  const last = () => retrv('Acty2Proxy').get_loong_info(213)?.last_time
  ask({ t: OZ_NETS.CS_LOONGCARD_MAIN }, claim)
  expect(last()).toBe(1_700_000_000)
  page.server.by_hand({ CS_LOONGCARD_LQ: { state: 1 } })
  ask(claim)
  expect([page.floats().at(-1), last()]).toEqual([Lang.acty213_006, 1_700_000_000])
  // This answer leaves out `last_time`, so the client has to put in the present time itself;
  // otherwise the old time would remain, as if nothing had been claimed.
  page.server.by_hand({ CS_LOONGCARD_LQ: { state: 5 } })
  ask(claim)
  expect(last()).toBeGreaterThan(1_700_000_000)
})

test('a blood line of the container: its draws and a chapter; without tokens nothing', () => {
  const line = () => retrv('Acty139Proxy')
  const act_id = 178
  const drawn = [1, 2, 3].map((id) => ({ type: 4, id: 900 + id, num: 1 }))
  const page = play('act178', undefined, {
    CS_139_MAIN: {
      state: 2,
      step: 1,
      boxes_id: [1],
      pickNum: 20,
      pickNum2: 0,
      total_pick_num: 50,
      point: 300,
      childAddNum: 0,
      day: 1,
      payTotal: 0,
      gift_buy: [],
      charing_num: [0, 0],
      wish_pick_data: { award_select: [0, -1] },
    },
    CS_139_PICK: { state: 3, type: 13, totalPoint: 330, point: 30, pool_type: 0, pickNum: 23, awards: drawn },
    CS_139_AVGLQ: { state: 4, box_id: 2 },
  })
  const draw = { t: OZ_NETS.CS_139_PICK, act_id, pool_type: 0, type: 13 } as const
  ask({ t: OZ_NETS.CS_139_MAIN, act_id }, draw, { t: OZ_NETS.CS_139_AVGLQ, act_id, box_id: 2 })
  const { point, total_pick_num, boxes_id } = line().acty_of(act_id)
  // The points come as a total, but the draws do not, so the three awards are counted: 50 + 3 =
  // 53. Chapter 2 joins the 1 that she had.
  expect([point, total_pick_num[0], boxes_id]).toEqual([330, 53, [1, 2]])
  expect(page.bodies(OZ_NOTICE.POP_VIEW).at(-1)).toMatchObject({ name: 'XXiuResAlert', param: { num: 3, point: 30 } })
  page.server.by_hand({ CS_139_PICK: { state: 2 }, CS_146_SELECT: { state: 1 } })
  ask(draw)
  expect([page.floats().at(-1), line().acty_of(act_id).point]).toEqual([Lang.jf017, 330])

  // Its wheel waits for her choice in each pool.
  const { wish_pick_data } = line().acty_of(act_id)
  const wheel = retrv('Acty146Proxy')
  // The wheel has to work on the very array of the activity and not on a copy; the last
  // expectation of this test rests on it.
  wheel.enter_kept(act_id, wish_pick_data)
  // The second pool still holds -1, so she is told to choose.
  wheel.check_209_pick(1)
  expect(page.floats().at(-1)).toBe(Lang.acty14601[221])
  ask({ t: OZ_NETS.CS_146_SELECT, act_id: wheel.act_id, pool: 2, award_seat: 3 })
  // `pool` counts from 1 and the array from 0, so pool 2 changes the second entry from -1 to 3.
  // The array was taken before the request, hence the choice has to be written into it in place.
  expect(wish_pick_data).toEqual([0, 3])
})

test('the award of a day is asked for by the tables of its theme, and is marked in the activity that runs', () => {
  play('act99', undefined, { CS_ACTY99_SIGN_LQ: { state: 1, award_id: 5 } })
  ask({ t: OZ_NETS.CS_ACTY99_SIGN_LQ, act_id: 143, award_id: 5, page: 0 })
  // 143 only names the tables. `signed_acty` looks among the blood lines for the current activity
  // that uses them and finds 99; by the number of the request alone, the 5 would be marked under
  // 143.
  expect(retrv('Acty75Proxy').acty_of(99).sign_lq).toEqual([5])
})

test('the ranking of the container by damage has two states that bring it, and three that say why there is none', () => {
  const listMsg = [{ rank: 1, name: '宋知意', point: 900 }]
  // `step` serves here only to carry the wished state into the answer.
  const page = play('act178', undefined, { CS_139_RANK_BOSS: ({ step }) => ({ state: Number(step), listMsg }) })
  const heard = [0, 1, 2, 3, 4].map((step) => {
    page.hush()
    ask({ t: OZ_NETS.CS_139_RANK_BOSS, act_id: 178, boss_id: 1, step })
    return page.floats()[0] ?? page.bodies(OZ_NOTICE.FRESH_VIEW).length > 0
  })
  // States 2 and 3 are treated alike: both go to `show_ranking`, which sends something only
  // because `listMsg` is there.
  expect(heard).toEqual([Lang.bhhd028, Lang.err01, true, true, Lang.acty_ty004])
})

test('winter: a riddle is followed by the next one, a task and a gift are hers, whatever else the answers tell', () => {
  const page = play('act55', undefined, {
    CS_XMAS_MAIN: { state: 1, guess: [5, 3, 8], id: 1, task_info: { 8: 1 }, jl_ids: [] },
    CS_XMAS_ANSWER: { state: 1 },
    CS_XMAS_TASK_LQ: { state: winter_claim.done },
    CS_ACTY55_PICK: { state: tree_gift.done },
  })
  ask({ t: OZ_NETS.CS_XMAS_MAIN }, { t: OZ_NETS.CS_XMAS_ANSWER, id: 5, answer: '风' })
  // In `guess` 3 follows 5, so it is the next riddle, though the answer tells only a state.
  expect([retrv('Acty55Proxy').riddle, retrv('Acty55Proxy').task_info]).toEqual([3, { 8: 1 }])
  ask({ t: OZ_NETS.CS_XMAS_TASK_LQ, act_id: 8 }, { t: OZ_NETS.CS_ACTY55_PICK, jl_id: 2 })
  expect([retrv('Acty55Proxy').task_info, retrv('Acty55Proxy').jl_ids]).toEqual([{ 8: -1 }, [2]])
  page.server.by_hand({ CS_XMAS_MAIN: { state: 1, guess: [5, 3, 8], id: 2, task_info: { 8: -1 } } })
  ask({ t: OZ_NETS.CS_XMAS_MAIN })
  // The latest answer has no `jl_ids`; a missing list must leave the known one alone and not empty
  // it.
  expect(retrv('Acty55Proxy').jl_ids).toEqual([2])
})

test('a boss that an answer does not name is the first, and each boss of a ladder has a ranking by its own row', () => {
  let asked_for: unknown
  const page = play('act89_h12', undefined, {
    CS_HXLJ_MAIN: { state: 1, hour: 12, challenge_num: 0, totalRounds: 0, top_rounds: 0 },
    CS_ACTY82_RANK: ({ boss_id }) => {
      asked_for = Number(boss_id)
      return { state: 1, listMsg: [] }
    },
  })
  ask({ t: OZ_NETS.CS_HXLJ_MAIN, act_id: 89 }, ranking_request(82, { step: 1, boss: 2 }))
  // The answer about activity 89 names no boss, so its first one, 31, is assumed. In the ranking
  // of activity 82, place 2 has to be turned into the id of its second boss, 22.
  expect([retrv('Acty75Proxy').dungeons.get(89)?.boss_id, asked_for]).toEqual([31, 22])
  expect(page.floats()).toEqual([])
})

test('rankings by damage: her own line may be missing, or be no more than her place', () => {
  const first = { rank: 1, name: '甲', point: 900 }
  const page = play('act178', undefined, {
    CS_139_RANK_BOSS: { state: 2, listMsg: [first] },
    CS_ACTY178_RANK: { state: 1, rank: [first], myrank: 7, myScore: 70 },
  })
  const name = retrv('GameProxy').user_name
  const told = () => page.bodies(OZ_NOTICE.FRESH_VIEW).at(-1)
  ask({ t: OZ_NETS.CS_139_RANK_BOSS, act_id: 178, step: 1 })
  // The answer has no `myRankData`, so `own_place` makes it from her own data, with 0 for place
  // and points.
  expect(told()).toMatchObject({ listMsg: [first], myRankData: { name, rank: 0, point: 0 } })
  ask({ t: OZ_NETS.CS_ACTY178_RANK, act_id: 178, step: 1 })
  expect(told()).toMatchObject({ listMsg: [first], myRankData: { name, rank: 7, point: 70 } })
})

test('whatever blood line the schedule brings is one, with its own heroes', () => {
  const run = { id: '29800', act_id: '298' } as ActyTimeItem
  play('m1')
  expect(retrv('Acty2Proxy').event_of(run)?.poster?.(run)).toBe('Acty198DLAlert')
  expect(heroes_of(298)).toEqual([616, 617, 618])
})

test('tasks of a blood line: the activity tells which are claimed, and another answer what they count', () => {
  const act_id = 178
  const [first, second] = tasks_of(act_id)
  play('act178', undefined, {
    CS_139_MAIN: { state: 2, point: 5, task_award_data: [first?.id], data: [3], payTotal: 60, has_charing: 0 },
    CS_SSZF_DATA: { shzf_pay_day: { 1: 98, 2: 97, 3: 600 }, shzf_ddjz: 4, xxfc_task_data: [{ type: 9, num: 2 }] },
  })
  ask({ t: OZ_NETS.CS_139_MAIN, act_id })
  const { sign_lq, sign_pay } = retrv('Acty139Proxy').acty_of(act_id)
  // `data` lists the days whose awards she has. `payTotal` 60 is not taken for `sign_pay`, which
  // stays 0.
  expect([sign_lq, sign_pay]).toEqual([[3], 0])
  const tasks = retrv('Acty146Proxy')
  expect([first, second].map((task) => task && tasks.task_standing(task).done)).toEqual([true, false])
  const run = retrv('Acty2Proxy').check_acty_by_type(act_id)
  // Counts are kept by run and then by the type of the task: type 9 is taken over from
  // `xxfc_task_data`, and type 25 from `shzf_ddjz`.
  expect(tasks.own_counts[run]).toMatchObject({ 9: 2, 23: 5, 24: 2, 25: 4 })
})

test('gift days: a day whose things she has chosen is claimed once, and she buys a pack for zijin', () => {
  const days = () => retrv('Acty2Proxy')
  const act_id = 225
  const [first] = gift_days_of(act_id)
  if (!first) throw new Error('No gift days')
  const { id, libao_id } = first
  const page = play('act225', undefined, {
    CS_XCLQ_MAIN: {
      state: 0,
      buy: { [libao_id]: 1 },
      today: 2,
      data: { 0: { gift_id: libao_id, day: 1, gift_select: '["2"]', state: 0 } },
      buy_all: { [libao_id]: 1 },
    },
    CS_XCLQ_LQ: { state: 6, act_id, id, gift_id: libao_id, day: 1 },
    CS_XCLQ_ZJB_BUY: ({ gift_id }) => ({ state: 4, gift_id }),
  })
  const claim = { t: OZ_NETS.CS_XCLQ_LQ, awa_id: id, act_id } as const
  const record = () => days().get_newyaer_libao_data(libao_id, 1)
  ask({ t: OZ_NETS.CS_XCLQ_MAIN, act_id })
  // Here the days come as an object instead of an array, `today` as a number, and the choice as a
  // text that holds another text. The record has to look the same as with the other forms, with
  // the 2 as a number.
  expect([days().gift_today(act_id), record()]).toMatchObject([2, { gift_select: [2], state: 0 }])
  ask(claim, { t: OZ_NETS.CS_XCLQ_ZJB_BUY, gift_id: libao_id })
  // Buying the pack for zijin adds 1 to the purchase that was told on entering, and the claim sets
  // the state of the day.
  expect([record().state, days().newyear_buyall[libao_id]]).toEqual([1, 2])
  page.server.by_hand({ CS_XCLQ_LQ: { state: 4 } })
  ask(claim)
  expect(page.floats().at(-1)).toBe(Lang.acty212_006)
})
