/** The seasons of the arenas against answers that were written by hand, as the game's own server gives them. */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { arena_act } from '../arena_acts'
import { DUELS } from '../ladder_rules'
import { season_asks } from '../season_asks'
import { season } from '../seasons'
import { wave_of } from '../waves'
import { light_streak, STREAK_DOTS } from './dots'

const arenas = () => retrv('JingJiProxy')
/**
 * Months count from zero, so this is 4 March 2026 at 04:00 UTC, which is noon at UTC+8.
 */
const NOON = Date.UTC(2026, 2, 4, 4)

/** Enters as a tap does; answers where she has come. */
function enter(page: Playing, request: Parameters<typeof fronts.enter_by>[0]): unknown {
  page.hush()
  fronts.enter_by(request)
  clock.step(2000)
  // The last change counts, since one page enters more than once within a test. A body is either
  // an object that carries the name as `sname` or the bare name, hence the check in the next line.
  const scene = page.bodies(OZ_NOTICE.SCENE_CHANGE).at(-1)
  return typeof scene === 'object' ? scene.sname : scene
}

/**
 * Several battles of one test each leave a result behind, so the latest is taken. It is undefined
 * when none has been shown, which is why some callers read it with `?.`.
 */
const result = (page: Playing) =>
  page.bodies(OZ_NOTICE.POP_VIEW).findLast(({ name }) => name === 'FightResult2View')?.param

/**
 * The seasons of asura and of day and night get this as `serverList`, the duels as `war_list`.
 */
const servers = [{ sid: 1, sid_name: '一', has_first: 1, has_second: 0 }]

test('asura: battles and sweeps add up, a claim is kept, a refusal changes nothing', () => {
  const page = play('act177', NOON, {
    CS_ASURA_MAIN: {
      state: 4,
      list: [],
      serverList: servers,
      is_first: 1,
      login_lq: [1],
      like_num: { 1: { num: 1 } },
      self_pve: { buy: 1, people: 900, enemy: 100, num: 2, record: 10, asura_score: 20, asura_coin: 5 },
      self_pvp: { success_num: 3, fail_num: 1, total_success: 9 },
      self_point: 40,
      union_point: 400,
      lq: { kill_num: 100, has_lq: 1, can_lq: 0 },
      ex_data: [{ ex_id: 7, num: 3 }],
      act_open_id: 17700,
    },
    CS_ASURA_PVE_JS: {
      state: 4,
      addPoint: 24,
      union_point: 424,
      kill_num: 12,
      awards: [{ type: 1, id: OZ_ITEM.xlb, shuliang: 6 }],
    },
    CS_ASURA_PVEYJ: { state: 5, num: 3, self_point: 136, union_point: 0 },
    CS_ASURA_LQ: { state: 2, lq: 2 },
    CS_ASURA_DAILY_LQ: { state: 4, day: 2 },
  })
  expect(enter(page, { t: OZ_NETS.CS_ASURA_MAIN })).toBe('JJCKuaFuPVEScreen')
  expect(season(arena_act.asura)).toMatchObject({ first: true, claimed_days: [1], likes: { 1: { num: 1 } } })
  // The server sends a list of `{ ex_id, num }`; here it has to be a record by `ex_id`, so that 7
  // leads to 3.
  expect(arenas().exchanged(arena_act.asura)).toMatchObject({ 7: 3 })
  // Without the number of the season her duels were those of an earlier one.
  expect(arenas().asurajjc.duels).toMatchObject({ success_num: 0, total_success: 0 })

  ask({ t: OZ_NETS.CS_ASURA_PVE_JS, kills: 12 })
  expect(result(page)).toMatchObject({
    sl: true,
    benci: 12,
    add_jf: 24,
    showarr: [{ val: 12, resp: expect.any(String) }],
  })
  // Enemies add up, 100 + 12 = 112, while the bests give way only to something better: the record
  // goes from 10 to 12, the score from 20 to 24 and the coins from 5 to 6. Her own points grow by
  // what was added, 40 + 24 = 64; the 424 is the total that the answer tells.
  expect(arenas().asurajjc).toMatchObject({
    pve: { num: 2, enemy: 112, record: 12, score: 24, coin: 6 },
    point: [64, 424],
  })
  ask({ t: OZ_NETS.CS_ASURA_PVEYJ }, { t: OZ_NETS.CS_ASURA_LQ }, { t: OZ_NETS.CS_ASURA_DAILY_LQ, type: 0, day: 2 })
  expect(season(arena_act.asura).claimed_days).toEqual([1, 2])
  const after = arenas().asurajjc
  // Three sweeps count as three battles at her record of 12, so enemies reach 112 + 36 = 148 and
  // battles 2 + 3 = 5. Her 136 points are told as a total and not added to the 64. A `union_point`
  // of 0 must not wipe out the 424. The claim of 2 joins the earlier 1 and makes 3.
  expect(after).toMatchObject({ pve: { num: 5, enemy: 112 + 3 * 12 }, point: [136, 424], has_lq: 3 })

  // State 1 instead of 4 refuses the battle, so the standing has to equal what was read before it.
  // The new answer for the entry has state 5, with which the same tap leads to another screen.
  page.server.by_hand({ CS_ASURA_PVE_JS: { state: 1 }, CS_ASURA_MAIN: { state: 5, ex_data: [] } })
  ask({ t: OZ_NETS.CS_ASURA_PVE_JS, kills: 12 })
  expect([page.floats().at(-1), arenas().asurajjc]).toEqual([`${Lang.kfjjc026[0]}1`, after])
  expect(enter(page, { t: OZ_NETS.CS_ASURA_MAIN })).toBe('XLPHScreen')
})

const wave = { wave_num: 1, round_num: 2, boss_damage: 0, wave_is_ok: 1, pve_num: 1, pvp_num: 0 }
/**
 * `id` is her entry in the list and `to_id` the player. A duel is reported with both, as `pvp_id`
 * 1 and `to_id` 77, and the entry to be marked as beaten is found by `id`.
 */
const rival = { id: 1, to_id: 77, bx_level: 0, state: 0, name: '对手', zhanli: 900, level: 60, vip: 1, sid: 1 }

test('day and night: waves, opponents, trials of the gods and tasks follow from what each answer tells', () => {
  const page = play('act181', NOON, {
    CS_KFJJC3_MAIN: {
      state: 4,
      is_first: 0,
      serverList: servers,
      self_pve: { ...wave, boss_hp: '[50,50,0,0,0,0]', mf_pvp_refresh_num: 0, hf_pvp_refresh_num: 2 },
      self_point: 10,
      union_point: 100,
      god_data: { god_info: [{ god_id: 6, hp: 30, max_hp: 90 }], num: 5, revive: 1 },
      skill: [{ god_id: 6, skill_type: 2, num: 4 }],
      skill_res: 1,
      userStageData: {
        1: { step_id: 3, blood: '{"1":70,"2":0}', revive_flag: 0, revive_time: 0 },
        2: { step_id: 50, blood: '{"1":70,"2":0}', revive_flag: 0, revive_time: 0 },
      },
      task_data: [{ type: 54, num: 8 }],
      task_award_data: ['11'],
      energy: 60,
      buy_num: 9,
      user_rank: [{ rank: 1, user_id: 77, name: '对手', total_num: 950 }],
      gh_rank: [],
      user_huanying_rank: [],
    },
    CS_KFJJC3_PVE_JS: {
      state: 5,
      addPoint: 7,
      union_point: 107,
      now_damage: 100,
      wave_num: 2,
      round_num: null,
      wave_is_ok: null,
      boss_hp: [60, 60, 60, 60, 60, 60],
    },
    CS_KFJJC3_PVP_SX: { state: 1, data: [rival], type: 0, step: 1, round_num: 1 },
    CS_KFJJC3_PVP_JS: { state: 1 },
    CS_KFJJC3_PVP2_JS: {
      state: 1,
      costNum: 10,
      userData: { god_info: [{ god_id: 6, hp: 12, max_hp: 90 }], num: 9, revive: 1 },
      update: { revive_flag: 1, revive_time: 9_999_999_999, step_id: 4 },
      point: 4,
      awards: [],
    },
    CS_KFJJC3_ZYZ: { state: 1, lq_id: ['12'], talent_num: 3 },
  })
  expect(enter(page, { t: OZ_NETS.CS_KFJJC3_MAIN })).toBe('JJCKuaFu3MainScreen')
  // The server writes some lists as text: `boss_hp` as an array, `blood` as an object by position,
  // claimed tasks as strings. By now they are numbers, so '{"1":70,"2":0}' reads [70, 0] and '11'
  // reads 11.
  expect(arenas().kfjjc3).toMatchObject({
    wave: { round_num: 2, boss_hp: [50, 50, 0, 0, 0, 0] },
    stages: { 1: { step_id: 3, blood: [70, 0] } },
    claimed: [11],
  })
  expect(season(arena_act.day_and_night).user_rank[0]).toMatchObject({ point: 950 })
  expect(arenas().day_gods).toMatchObject({ fighters: { 6: { hp: 30, max: 90 } }, talents: { 6: { 2: 4 } }, points: 1 })

  // All six have fallen, so it is a victory. The answer sends null for `round_num` and
  // `wave_is_ok`; nulls are dropped before the wave is updated, otherwise round 2 would be lost
  // here and the count of rounds with it.
  ask({ t: OZ_NETS.CS_KFJJC3_PVE_JS, blood: '0|0|0|0|0|0' })
  expect(result(page)).toMatchObject({ sl: true, benci: 2, boss_damage: 100, add_jf: 7, sdata: 'passed' })
  // Quick fights tell what they have taken of the boss, what they have won, and what is left to her today.
  const boss = wave_of(battle_mode.dnpve, { round_num: 2, wave_num: 5 }).life
  // Both calls ask for the same three fights against wave 5 of round 2. They differ only in what
  // the server answers, which is replaced before each request.
  const quick = (update: object, self_point: number) => {
    const awards = [{ type: 4, id: OZ_ITEM.zyb, shuliang: 21 }]
    page.server.by_hand({ CS_KFJJC3_KSTZ: { state: 8, num: 3, self_point, union_point: 900, update, awards } })
    ask({ t: OZ_NETS.CS_KFJJC3_KSTZ, round_num: 2, wave_num: 5, num: 3 })
    return page.bodies(OZ_NOTICE.POP_VIEW).findLast(({ name }) => name === 'JJCKuaFu3KSRESAlert')?.param
  }
  // Kept to be put back twice below. The quick fights and the defeat move the wave and the points,
  // and the sums at the end start from this standing.
  const standing = arenas().kfjjc3
  arenas().kfjjc3 = { ...standing, wave: { ...standing.wave, wave_num: 5, boss_hp: [boss * 0.75] } }
  // Points are the new total less the old one: she had 10 + 7 = 17, so 47 brings 30. The boss
  // falls from 75 to 25 percent of its life, hence 50 taken. Her one fight of today and these
  // three make 4, which is also what the update tells, and that is taken off her daily limit.
  expect(quick({ boss_hp: `[${boss / 4}]`, pve_num: 4 }, 47)).toMatchObject({
    num: 3,
    points: 30,
    round_num: 2,
    wave_num: 5,
    taken: 50,
    left: players.get_vip_limit('dayandnight_pve') - 4,
  })
  // The boss has fallen and the update already speaks of round 3, wave 1 with fresh enemies. The
  // result must still name the wave that was fought and count the 25 percent that were left of it,
  // not compare with the new wave. The points are 52 - 47 = 5.
  expect(quick({ round_num: 3, wave_num: 1, boss_hp: '[60,60,60,60,60,60]', pve_num: 7 }, 52)).toMatchObject({
    points: 5,
    round_num: 2,
    wave_num: 5,
    taken: 25,
  })
  // What is left of a wave is told by the answer, not by her battle.
  const third = wave_of(battle_mode.dnpve, { round_num: 2, wave_num: 2 }).life / 3
  // Each of the six keeps a third of its life, so 33.33 percent of the wave is left. The report
  // below sends other numbers, five of them 1, and reckoning from those would give another share.
  const wave_hurt = { wave_num: 2, round_num: 2, boss_hp: Array(6).fill(third), now_damage: 100 }
  arenas().kfjjc3 = standing
  page.server.by_hand({ CS_KFJJC3_PVE_JS: { state: 5, addPoint: 0, union_point: 107, ...wave_hurt } })
  ask({ t: OZ_NETS.CS_KFJJC3_PVE_JS, blood: '0|1|1|1|1|1' })
  expect(result(page)).toMatchObject({ benci: 0, boss_damage: 100, res_hp: 33.33 })
  arenas().kfjjc3 = standing
  // The opponents have to be there before the duel is reported. Victory marks the entry whose `id`
  // equals `pvp_id`; in an empty list it would mark nobody.
  arenas().meet_others()
  clock.step(1000)
  ask({ t: OZ_NETS.CS_KFJJC3_PVP_JS, to_id: 77, pvp_id: 1, sl: 'succ' })
  ask({ t: OZ_NETS.CS_KFJJC3_PVP2_JS, stage_id: 1, blood: '0|0', gods: '40' })
  expect(result(page)).toMatchObject({ sl: true })
  ask({ t: OZ_NETS.CS_KFJJC3_ZYZ, act_id: arena_act.day_and_night, type: 54, task_id: 12 })
  // Task 54 starts from the 8 that the entry told and grows by one. Tallies without a told number
  // start from nothing. The one for rounds is never added to but set to the current round less
  // one, 2 - 1 = 1. `god_point` is the 9 that came with the trial, not a sum with the earlier 5.
  expect(arenas().kfjjc3).toMatchObject({
    wave: { wave_num: 2, round_num: 2 },
    point: [17, 107],
    rivals: [{ to_id: 77, state: 1 }],
    succ: 1,
    tasks: { 53: 1, 54: 9, 55: 1, 56: 1 },
    god_point: 9,
    claimed: [11, 12],
  })
  // The trial cost 10 of her 60 energy. The talent points are the 3 that the claim told as a
  // total, whatever the trial had brought before.
  expect([arenas().hxhn_numl, arenas().day_gods.points]).toEqual([50, 3])
  arenas().buy_energy()
  expect(page.bodies(OZ_NOTICE.POP_VIEW).at(-1)).toMatchObject({
    param: { request: { item_id: OZ_ITEM.hxhn, act_id: '18100' } },
  })

  // Whoever falls at the highest level does not come back.
  const fallen = { revive_flag: 0, blood: '{"1":0,"2":0}' }
  const userData = { god_info: [{ god_id: 6, hp: 12, max_hp: 90 }], num: 9, revive: 1 }
  // This update has no `step_id`, so the stage keeps its 50, and with `revive_flag` 0 no time of
  // return is kept. The victory counts all the same: task 56 goes from 1 to 2.
  page.server.by_hand({ CS_KFJJC3_PVP2_JS: { state: 1, costNum: 10, userData, update: fallen } })
  ask({ t: OZ_NETS.CS_KFJJC3_PVP2_JS, stage_id: 2, blood: '0|0', gods: '12' })
  expect([result(page)?.sl, arenas().kfjjc3.tasks[56]]).toEqual([true, 2])

  // At state 5 the entry carries nothing but its state, so coming in has to manage without any of
  // the other fields, and it leads to a different screen than at state 4.
  page.server.by_hand({ CS_KFJJC3_MAIN: { state: 5 }, CS_KFJJC3_PH: { result: { list: [], user_rank: [] } } })
  expect(enter(page, { t: OZ_NETS.CS_KFJJC3_MAIN })).toBe('JJCKuaFu3ShowScreen')
})

test('duels: who climbs has won, what is claimed joins its own list, a defeat without a place counts for nothing', () => {
  const act_id = arena_act.duels
  const page = play('act249', NOON, {
    CS_KFJJC5_MAIN: {
      state: 3,
      activityStatus: 4,
      war_list: servers,
      rank: 30,
      userRankList: [],
      enemy: [],
      isFirst: 0,
      userMsg: { best_rank: 25, declare: '', cd_time: 0 },
      involved_num: 20,
      receive_log: { 1: ['1'], 2: [] },
      likeNum: {},
    },
    CS_KFJJC5_FIGHT_JS: { state: 4, rank: 20, add_rank: 10, awards: [] },
    CS_KFJJC5_CJLQ: { state: 0, lq_arr: ['2'] },
    CS_KFJJC5_RANK: {
      info: { user_rank: [{ rank: 1, user_id: 77, name: '对手', total_num: 950, like_num: 4 }], likeNum: {} },
    },
    CS_KFJJC5_ZAN: { state: 5, act_id, to_id: 77, num: 1, like_num: 5 },
  })
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_PACK_TYPE_ITEM })
  expect(enter(page, { t: OZ_NETS.CS_KFJJC5_MAIN, act_id })).toBe('JJCKuaFu5MainScreen')
  // `as const` keeps 'succ' a literal, as the request demands, where a plain object would widen it
  // to string. The defeat below reuses the report with only `sl` replaced.
  const report = { t: OZ_NETS.CS_KFJJC5_FIGHT_JS, act_id, to_id: 77, sl: 'succ' } as const
  ask(report)
  expect(result(page)).toMatchObject({ sl: true, add_rank: 10, notice: OZ_NOTICE.CS_GET_DATA })
  ask({ t: OZ_NETS.CS_KFJJC5_CJLQ, act_id, achievement_id: 2 })
  const { rankings, like } = season_asks(act_id)
  // The ranking is asked for first because the like changes an entry in it: `like_num` goes from 4
  // to 5.
  ask(...rankings, like({ id: 77, list: 1 }))
  expect(season(act_id)).toMatchObject({
    user_rank: [{ point: 950, like_num: 5 }],
    own_rank_info: { rank: 20 },
    likes: { 1: { num: 1 } },
  })
  // The same object is read again after the defeat, so the ladder has to change in place: in a
  // copy `rests_until` would never move.
  const { duels } = arenas()
  // A smaller rank is better, so 20 replaces the best of 25. `receive_log` holds two lists: the
  // claimed '2' joins '1' in the first, while the second, the prizes, stays empty.
  expect(duels).toMatchObject({ rank: 20, best: 20, fought: 21, claimed: [1, 2], prizes: [] })
  retrv('PackProxy').set_item_num(DUELS.item, 0)
  page.server.by_hand({ CS_KFJJC5_FIGHT_JS: { state: 0, awards: [] } })
  ask({ ...report, sl: 'fail' })
  expect(duels).toMatchObject({ rank: 20, fought: 21 })
  expect(result(page)?.notice).toBeUndefined()
  // `rests_until` is in seconds, the clock in milliseconds.
  expect(duels.rests_until).toBeGreaterThan(NOON / 1000)
})

test('a day’s gift that is hers calls her no more, however its row is numbered', () => {
  play('act181')
  // The row's id differs from its day on purpose. She claims by day, so comparing the claimed 1
  // with id 11 would find nothing and leave the dot lit.
  set_table('KFJJCDAILY', [{ id: 11, day: 1 }])
  const act = arena_act.day_and_night
  const calls = (claimed_days: readonly number[]) => {
    season(act).enter({ login_days: 1, claimed_days })
    light_streak(act)
    return !!fronts.get_tishi(STREAK_DOTS[act])
  }
  // The calls run from left to right on the same dot: the first lights it, and the second has to
  // put it out again.
  expect([calls([]), calls([1])]).toEqual([true, false])
})
