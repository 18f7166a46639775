/** The season of raids with answers as the game's own server writes them. */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { raid_ask, raid_end, raid_task } from '../raid_rules'

/**
 * Date.UTC counts months from zero, and four o'clock UTC is noon for players eight hours ahead.
 */
const NOON = Date.UTC(2026, 2, 4, 4)

/**
 * Looked up anew at each use, so every expectation reads the state as it stands after the latest
 * answer.
 */
const arena = () => retrv('JingJiProxy')

/**
 * Own points and those of the union come apart here and are kept as one pair, own first: 300 and
 * 900 become [300, 900]. A task with stage 0 is counted under its type alone, one with a stage
 * under both, so the two tasks give the keys 2 and 6_1.
 */
const MAIN = {
  state: 4,
  serverList: [{ sid: 1, has_first: 1 }],
  is_first: 0,
  union_point: 900,
  self_point: 300,
  today_num: 2,
  task_info: [
    { type: 2, stage: 0, num: 2 },
    { type: 6, stage: 1, num: 1 },
  ],
  task_award_data: [2],
}
/**
 * One fall is left to the boss of stage 1; the boss of stage 2 has none left and is resting.
 */
const BOSSES = {
  state: 2,
  stage: 1,
  data: [
    { stage: 1, res_num: 1 },
    { stage: 2, res_num: 0, cold_time: 60 },
  ],
}

test('the season opens; a boss who falls for the last time rests, and a refused battle ends', () => {
  const page = play('act189', NOON, {
    CS_KFJJC4_MAIN: MAIN,
    // Type and stage follow the spread because they must replace the stage of BOSSES. A request
    // that names no stage is answered for stage 1. The passed stages come as an object when there
    // are some, but as an empty array when there are none, and the state has to read both shapes.
    CS_KFJJC4_FRESH: ({ type, stage = '1' }) => ({
      ...BOSSES,
      type,
      stage,
      has_pass: Number(stage) === 1 ? { 1: 1 } : [],
    }),
    CS_KFJJC4_TASK: { state: 2, lq_id: [3] },
  })
  fronts.enter_by({ t: OZ_NETS.CS_KFJJC4_MAIN })
  clock.step(1000)
  expect(page.bodies('SCENE_CHANGE').at(-1)).toMatchObject({ sname: 'JJCKuaFu4PVEScreen' })
  // Stage 1 counts as felled through has_pass. The claimed tasks join two sources: 2 from the
  // opening answer and 3 from the answer to the claim.
  ask({ t: OZ_NETS.CS_KFJJC4_TASK, task_id: 3 }, { t: OZ_NETS.CS_KFJJC4_FRESH, type: raid_ask.refresh })
  expect(arena().kfjjc4).toMatchObject({ point: [300, 900], today: 2, stage: 1, felled: [1], claimed: [2, 3] })
  expect(arena().kfjjc4.counts).toEqual({ 2: 2, '6_1': 1 })
  // Progress of the VIP task is taken from her own level, not from the counts of the server. The
  // level must be above zero, or an untouched zero would pass as well.
  const { user_vip } = retrv('GameProxy')
  expect([user_vip > 0, arena().raid_tasks.find(({ type }) => type === raid_task.vip)?.now]).toEqual([true, user_vip])

  const battles = () => page.bodies('POP_VIEW').filter(({ name }) => name === 'FightView').length
  const fight = (stage: number) => ask({ t: OZ_NETS.CS_KFJJC4_FRESH, type: raid_ask.fight, stage })
  // The resting boss gives her a text and no FightView, so the count stays 0; stage 1 then raises
  // it to 1.
  fight(2)
  expect([page.floats().at(-1), battles()]).toEqual([Lang.kfjjc453, 0])
  fight(1)
  expect([battles(), retrv('FubenProxy').loadinfo?.mode]).toEqual([1, battle_mode.rebellious_raid])

  const report = { t: OZ_NETS.CS_KFJJC4_BATTLE, stage: 1, type: 0, left: 0 } as const
  // Only the answer named here is replaced; MAIN and the bosses answer as before. A battle refused
  // with state 5 must also close the popup, or she would be left standing in it.
  page.server.by_hand({ CS_KFJJC4_BATTLE: { state: 5 } })
  ask(report)
  expect([page.floats().at(-1), page.bodies('CLOSE_POP').length > 0]).toEqual([Lang.kfjjc434, true])
  page.server.by_hand({ CS_KFJJC4_BATTLE: { state: 6 } })
  // The same refusal reads differently for a fought battle and for a sweep, and the texts come in
  // the order of the two reports.
  ask(report, { ...report, type: raid_end.swept })
  expect(page.floats().slice(-2)).toEqual([Lang.kfjjc438, Lang.kfjjc435])

  // The battle and the main page tell the same totals, so it does not matter whether the page is
  // asked again after the battle. The bosses answer without any data, which leaves the battle's
  // own answer as the one source for the changed boss below.
  const points = { union_point: 1000, self_point: 400, today_num: 3 }
  page.server.by_hand({
    CS_KFJJC4_MAIN: { ...MAIN, ...points },
    CS_KFJJC4_FRESH: { state: 0 },
    CS_KFJJC4_BATTLE: { state: 9, ...points, is_kill: 1, talent_skill: 2, score: 100, item_num: 12 },
  })
  ask(report)
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'FightResult2View', param: { sl: true } })
  expect(arena().kfjjc4).toMatchObject({ point: [400, 1000], today: 3 })
  // Stage 1 had one fall left and is_kill takes it: 1 - 1 = 0. From then on the boss rests until a
  // moment given in seconds, hence the division of NOON, which is in milliseconds.
  expect(arena().kfjjc4.raids[0]).toMatchObject({ res_num: 0, cold_time: expect.any(Number) })
  expect(arena().kfjjc4.raids[0]?.cold_time).toBeGreaterThan(NOON / 1000)
  expect(arena().raid_gods.points).toBe(2)

  // A sweep costs one fight, and the bosses are asked for again: others may have felled them.
  const asked: unknown[] = []
  page.server.by_hand({
    CS_KFJJC4_FRESH: ({ type }) => {
      asked.push(type)
      return { state: 0 }
    },
  })
  ask({ ...report, type: raid_end.swept })
  // What is left is read after the sweep, so the popup has to agree with the state as it is by
  // then. The 12 is the item_num of the answer set above.
  const swept = { num: 1, score: 100, talents: 2, awards: [{ shuliang: 12 }], left: arena().raids_left }
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'JJCKuaFu4KSRESAlert', param: swept })
  expect(asked.map(Number)).toEqual([raid_ask.refresh])
})

// Wounds of her own gods and of the rival's outlast the duel, so a later meeting starts from them.
test('her gods meet whom she has chosen; both keep their wounds', () => {
  const rival = { id: 1, to_id: 77, zhanli: 5000, state: 0, bx_level: 3, name: 'a', gh_name: 'b', sid: 1 }
  const lives = { to_god_blood: { 1: 50, 2: 80 }, to_god_max_blood: { 1: 100, 2: 80 } }
  const page = play('act189', NOON, {
    CS_HSQX_MAIN: {
      state: 4,
      data: {
        num: 20,
        succ_fail: '{"succ":4,"fail":1}',
        refresh_num: 0,
        revive: 1,
        god_info: [{ god_id: 1, hp: 70, max_hp: 90 }],
      },
      skill: [{ god_id: 1, skill_type: 2, num: 3 }],
      skill_res: 5,
      pvp_num: { num: 1 },
      pvp_inf: [{ ...rival, ...lives }],
    },
    CS_HSQX_BATTLE: ({ to_id }) => ({ state: 6, to_id, skill: [{ god_id: 2, skill_type: 1, num: 4 }] }),
    CS_HSQX_FIGHT_JS: {
      state: 6,
      update: { succ_fail: '{"succ":5,"fail":1}', num: 80 },
      to_blood: '{"2":0}',
      blood: '{"1":12}',
      pvp_data: { to_id: 77, bx_level: 3 },
      awards: [],
    },
  })
  ask({ t: OZ_NETS.CS_HSQX_MAIN })
  expect(arena().raid_gods).toMatchObject({
    fighters: { 1: { hp: 70, max: 90 } },
    revived: 1,
    talents: { 1: { 2: 3 } },
    points: 5,
  })
  const [chosen] = arena().kfjjc4.duels.rivals
  // Two maps by god, one of blood and one of full blood, are joined into one entry for each god.
  expect(chosen?.gods).toEqual({ 1: { hp: 50, max: 100 }, 2: { hp: 80, max: 80 } })
  // An accepted battle opens nothing as long as she has chosen nobody, even if the answer names a
  // rival from the list.
  ask({ t: OZ_NETS.CS_HSQX_BATTLE, to_id: 77 })
  expect(page.bodies('POP_VIEW')).toEqual([])
  if (chosen) arena().challenge_gods(chosen)
  clock.step(1000)
  expect(retrv('FubenProxy').loadinfo).toMatchObject({ mode: battle_mode.hsqx })
  ask({ t: OZ_NETS.CS_HSQX_FIGHT_JS, to_id: 77, sl: 'succ', gods: '', blood: '' })
  const { duels } = arena().kfjjc4
  // The score is JSON inside a string and replaces the old one: 4 wins become 5. The fights of the
  // day go from 1 to 2.
  expect(duels).toMatchObject({ fought: 2, succ: 5, fail: 1, num: 80 })
  // The answer names only god 2 in to_blood, yet god 1, who had 50 left, is down as well: a win
  // fells all gods of the rival.
  expect(duels.rivals[0]).toMatchObject({ state: 1, gods: { 1: { hp: 0 }, 2: { hp: 0 } } })
  expect(arena().raid_gods.fighters[1]?.hp).toBe(12)
})
