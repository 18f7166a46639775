/** The guild's tracks and its puppet with answers as the game's own server writes them. */
import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

/** A Wednesday at two in the afternoon. */
const WEDNESDAY = Date.UTC(2026, 11, 30, 6)

const union = () => retrv('UnionProxy')
const power = () => retrv('HeroProxy').get_fightPower({ team_id: 1 })

let page: Playing

beforeEach(() => {
  page = play('m1', WEDNESDAY)
})

test('experience gives the tracks their levels, and those make her heroes stronger', () => {
  page.server.by_hand({
    CS_UNION_DONATE_INFO: { state: 1, jiazubi: 90, has_jx: 2, gh_info: { level: 4, exp1: 100, exp7: 2000, exp8: 499 } },
    CS_UNION_DONATE: {
      state: 7,
      type: 8,
      jiazubi: 140,
      myinfo: { count: 50, lj_hy: 500 },
      gh_up: { exp8: 549 },
    },
  })
  ask({ t: OZ_NETS.CS_HERO_INFO }, { t: OZ_NETS.CS_QUEUE_INFO }, { t: OZ_NETS.CS_UNION_DONATE_INFO })
  expect([1, 7, 8, 12].map((track) => union().track_lv(track))).toEqual([4, 3, 1, 1])
  const before = power()
  ask({ t: OZ_NETS.CS_UNION_DONATE, type: 8, juanx: 8, num: 1 })
  expect([union().track_lv(8), union().user_jiazubi, union().has_juanxian]).toEqual([2, 140, 3])
  expect(power()).toBeGreaterThan(before)
})

test('the puppet shows what its server tells; awards of days and feats are claimed once', () => {
  page.server.by_hand({
    CS_UNIONPP_MAIN: {
      state: 2,
      hero_id: [1, 2, 3],
      num_res: 3,
      gh_res: 40,
      personal_damage: 0,
      gh_damage: 900_000,
      max_damage: 0,
      personal_all_num: 0,
      awards_lq: [],
      has_lq: { 0: 1 },
      rank_lq: 0,
      donate_sum: 0,
      donate_data: [],
    },
    CS_UNIONPP_MYRANK: { state: 3, weekday: 2, data: [], gh_today_num: 9, my_rank: 4, my_damage: 70 },
    CS_UNIONPP_MYRANK_LQ: { state: 5, weekday: 2 },
    CS_UNIONPP_AWARD_LQ: { state: 4, id: 1 },
    CS_UNIONPP_AWARD_YJLQ: { state: 3, lq: [2, 3] },
    CS_UNIONPP_FIGHT: { state: 5, num: 2, gh_res: 39, damage: 5, awards_show: [[{ type: 2, id: 0, shuliang: 9 }]] },
  })
  ask({ t: OZ_NETS.CS_UNIONPP_MAIN })
  clock.step(1000)
  expect(union().puppet_places()).toMatchObject([
    { weekday: 1, done: true },
    { weekday: 2, place: 4, reached: true, done: false },
  ])
  expect(fronts.get_tishi('jiazu_jgsl_jzrank')).toBeTruthy()
  ask({ t: OZ_NETS.CS_UNIONPP_MYRANK_LQ, weekday: 2 })
  expect(fronts.get_tishi('jiazu_jgsl_jzrank')).toBeFalsy()
  ask({ t: OZ_NETS.CS_UNIONPP_AWARD_LQ, id: 1 }, { t: OZ_NETS.CS_UNIONPP_AWARD_YJLQ, type: 1 })
  expect(union().union_pp_awardlq).toEqual([1, 2, 3])

  ask({ t: OZ_NETS.CS_UNIONPP_FIGHT, damage: 50 })
  expect(union().union_puppet_info).toMatchObject({ num_res: 2, gh_res: 39, personal_all_num: 1 })
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'FightResult2View' })
  page.server.by_hand({ CS_UNIONPP_FIGHT: { state: 2 } })
  ask({ t: OZ_NETS.CS_UNIONPP_FIGHT, damage: 50 })
  expect(page.bodies('CLOSE_POP').at(-1)).toBeDefined()
  expect(page.floats().at(-1)).toBe(Lang.uniontrail80)
})

test('sugar is paid and thanked for as the answer counts it; givers have the names of members', () => {
  ask({ t: OZ_NETS.CS_UNION_MLIST })
  const [first, second] = union().union_mlist
  page.server.by_hand({
    CS_UNIONTL_SUGAR_JX: { state: 5, item_id: 86_201, cost_num: 0, num: 2, jiazubi: union().user_jiazubi + 40 },
    CS_UNIONTL_SUGAR_PH: {
      state: 2,
      data: [
        { user_id: first?.user_id, donate: 5, time: 9 },
        { user_id: second?.user_id, donate: 7, time: 9 },
      ],
    },
  })
  const before = union().user_jiazubi
  ask({ t: OZ_NETS.CS_UNIONTL_SUGAR_JX, item_id: 86_201, num: 2 }, { t: OZ_NETS.CS_UNIONTL_SUGAR_PH })
  expect(union().user_jiazubi - before).toBe(40)
  expect(page.bodies('FRESH_VIEW').flat()).toContainEqual(expect.objectContaining({ name: second?.name, rank: 1 }))
})
