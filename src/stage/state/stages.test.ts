/*
 * Exercises the stages, the temple's trials and guards, and the supporters, both against the
 * development server and with replies made by hand. A test first gets a fresh game from play,
 * directly or through on_map. It then sends requests with ask or feeds in a reply with hear, and
 * reads the outcome from the proxies, the floated texts and the bodies of the notices. The proxies
 * hold the shared state, so the order of requests within a test matters.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { ask, type Playing, play } from '#dev/server/playing'
import { profile } from '#dev/server/profile'
import { clock } from '#engine/clock'

const stages = () => retrv('FubenProxy')
/**
 * Feeds a reply straight to whoever listens for it, so that a test can choose its fields instead
 * of having the server work them out.
 */
const hear = (t: string, reply: object) => facade.sendNotification(t, reply)
/**
 * The newest result view counts, so after several fights this is the one of the last that showed
 * any; undefined when none was popped.
 */
const result = (page: Playing) =>
  (page.bodies('POP_VIEW') as { name: string; param: object }[]).findLast(({ name }) => name === 'FightResult2View')
    ?.param

/** A member on the map who has won the stages up to `won`. */
function on_map(won: number, user_lv = 60): Playing {
  const page = play()
  const progress = { user_lv, tg_stage_id: won, tg_jying_stage: 0 }
  // Server and client each keep her progress, so both are set before the chapters are asked for.
  for (const player of page.server.world.players) Object.assign(profile(player), progress)
  Object.assign(retrv('GameProxy'), progress)
  ask({ t: OZ_NETS.CS_FUBEN_CHAPTER_OPEN })
  AppConfig.CURR_SCENE_ID = 'FubenScreen'
  page.hush()
  return page
}

/**
 * Goes from challenge to settlement. The award is asked for even when the challenge was refused,
 * and the test of refused stages relies on that for its second text.
 */
function fight(stage: number, sl = 'succ'): void {
  stages().cur_stage = stage
  ask({ t: OZ_NETS.CS_FUBEN_CHUZHAN, stage })
  ask({ t: OZ_NETS.CS_FUBEN_GET_AWARD, stage, sl })
}

// Stamina ends at 74 where nothing is charged and at 68 after the win of stage 2, which therefore
// costs 6. In the row at level 45 news and told differ, so neither can stand in for the other.
test.for([
  ['a win opens the next stage', 2, 60, 'succ', { news: 0, told: 0, cleared: 2, reached: 3, stamina: 68 }],
  ['a loss opens and costs nothing', 2, 60, 'fail', { news: 0, told: 0, cleared: 1, reached: 2, stamina: 74 }],
  [
    'a story ends its chapter and begins the next',
    8,
    60,
    'succ',
    { news: 2, told: 2, cleared: 8, reached: 9, stamina: 74 },
  ],
  ['the last one only ends it', 96, 60, 'succ', { news: 1, told: 1, cleared: 96, reached: 96, stamina: 74 }],
  [
    'one whose next needs a higher level opens nothing, and ends no chapter',
    81,
    45,
    'succ',
    { news: 1, told: 0, cleared: 81, reached: 81, stamina: 74 },
  ],
] as const)('%s', ([, stage, level, sl, expected]) => {
  // With everything up to stage - 1 won, the tested stage is the one that is due.
  const page = on_map(stage - 1, level)
  fight(stage, sl)
  // The first is the last stage won, the second the one that is open. They are equal at 96, where
  // no stage follows, and at 81, where her level holds the next one back.
  const { tg_stage_id: cleared, normal_fb_stage: reached } = retrv('GameProxy')
  const told = retrv('FubenProxy').chapter_news
  expect({ news: page.bodies('FRESH_FUBEN')[0], told, cleared, reached, stamina: retrv('DataProxy').ud_tili }).toEqual(
    expected,
  )
  // What the client reckoned after the fight has to agree with what the server answers when it is
  // asked afresh.
  ask({ t: OZ_NETS.CS_FUBEN_CHAPTER_OPEN })
  expect(retrv('GameProxy').normal_fb_stage).toBe(reached)
})

// The numbers are the stages won and the stage tried. With 3 won, stage 6 skips 4 and 5 and gets
// fb203, while stage 2 lies behind her and gets fb207.
test.for([
  ['out of order', 3, 6, 'fb203'],
  ['won before', 3, 2, 'fb207'],
  ['elite, before its chapter is won', 7, 10_001, 'fb203'],
  ['whose task is not done', 44, 45, 'fb203'],
] as const)('a stage %s is refused, and cannot be settled', ([, won, stage, text]) => {
  const page = on_map(won)
  fight(stage)
  // The first text refuses the challenge, the second the settlement that fight asks for
  // regardless.
  expect(page.floats()).toEqual([Lang[text], Lang.p0034])
  expect(result(page)).toBeUndefined()
})

test('a story is settled without a battle, and once', () => {
  on_map(0)
  const silver = retrv('DataProxy').ud_coin ?? 0
  fight(1)
  // 1280 is the silver of one settlement. As fight also asks for the award, a second payment would
  // show here as a larger sum.
  expect([retrv('GameProxy').tg_stage_id, retrv('DataProxy').ud_coin]).toEqual([1, silver + 1280])
})

test('a challenge is for the stage that she asked for, whichever she looks at by then', () => {
  on_map(0)
  for (const stage of [1, 2]) {
    // She looks at an elite stage while another is challenged, so code that went by cur_stage
    // would take up the wrong one.
    stages().cur_stage = 10_001
    ask({ t: OZ_NETS.CS_FUBEN_CHUZHAN, stage })
    clock.step(1000)
  }
  // Stage 1 is a story and won at once; stage 2 is challenged but not settled, so the wins stay at
  // 1 while cur_stage ends on 2.
  expect([retrv('GameProxy').tg_stage_id, stages().cur_stage]).toEqual([1, 2])
})

test('a win away from the map counts, tells no task, and leads back', () => {
  const page = on_map(8)
  ask({ t: OZ_NETS.CS_HERO_INFO })
  const exp = retrv('HeroProxy').heroes[1]?.exp ?? 0
  // This has to follow on_map, which puts her on the map.
  AppConfig.CURR_SCENE_ID = 'MainScreen'
  fight(10_001)
  // Elite wins are counted apart: tg_stage_id stays at 8.
  expect(retrv('GameProxy')).toMatchObject({ tg_stage_id: 8, tg_jying_stage: 10_001, jying_fb_stage: 10_002 })
  expect(retrv('HeroProxy').heroes[1]?.exp).toBe(exp + 180)
  expect(result(page)).toMatchObject({ notice: 'SCENE_CHANGE', sdata: 'FubenScreen' })
  expect(page.bodies('DAYTASK_FINISH')).toEqual([])
})

test('achievements are claimed once, in their series, and the dot follows', () => {
  const page = on_map(24)
  const dot = () => Boolean(retrv('DataProxy').get_tishi('fuben_cj'))
  expect(dot()).toBe(true)
  for (const fields of [{ series: 1 }, { inc_id: 1 }, { inc_id: 3 }, { inc_id: 13 }])
    ask({ t: OZ_NETS.CS_JQ_CJLQ, ...fields })
  expect(page.floats()).toEqual([Lang.fb105, Lang.fb111, Lang.fb106])
  // Four claims leave two steps recorded, and the dot that was lit before them is out.
  expect([stages().jq_info, dot()]).toEqual([{ series: 1, step: [1, 2] }, false])
})

test("stamina that an elite stage takes counts for the day's task", () => {
  on_map(8)
  fight(10_001)
  ask({ t: OZ_NETS.CS_DAYTASK_INFO, time: '', hour: 12 })
  // The 12 is stamina, not the hour that the request happens to carry.
  expect(retrv('GameProxy').day_task_info[4]?.cond).toBe(12)
})

test('who wants more sweeps than are left for sale today gets those', () => {
  const page = on_map(16)
  const gold = () => get_item_num(0, itemtype.YBAO)
  const before = gold()
  // Together these ask for 56, yet the count ends at 50 and the gold 500 lower: the second call
  // gets what remains, the third only the text p0012.
  for (const num of [45, 10, 1]) ask({ t: OZ_NETS.CS_FUBEN_BUY_SAODANG, num })
  expect([stages()._saodang_num, before - gold(), page.floats().at(-1)]).toEqual([50, 500, Lang.p0012])
})

test('supporters stand by use; only a stranger is offered friendship, and only after her own battle', () => {
  const page = on_map(1)
  const lends = (user_id: number, zl: number, more = {}) => ({ user_id, heroCombatData: { mid: 104, zl }, ...more })
  const listData = [
    lends(1, 20_000, { is_ff: 1, is_assist: 1 }),
    lends(2, 9000),
    lends(3, 100, { is_ff: 1 }),
    lends(4, 9500),
  ]
  hear(OZ_NETS.SC_FUBEN_ZHUZHAN, { state: 2, listData })
  // Power alone does not decide. Player 3, marked is_ff, leads with 100; 4 and 2 follow by power;
  // 1 comes last in spite of 20,000, because is_assist is set.
  expect(stages()._supStranger.map(({ user_id }) => user_id)).toEqual([3, 4, 2, 1])
  // The empty choice leaves cur_sup untouched, so the third fight shows that the second has used
  // up its supporter.
  const offered = ['3|1', '2|1', ''].map((choice) => {
    if (choice) stages().cur_sup = choice
    fight(2, 'fail')
    return (result(page) as { sup?: string }).sup
  })
  expect(offered).toEqual([undefined, '2|1', undefined])
})

test('pages of supporters hold each player once, with her hero by name and its power reckoned if need be', () => {
  on_map(1)
  const lends = (user_id: number, HP: number) => ({ user_id, heroCombatData: { mid: 104, HP } })
  hear(OZ_NETS.SC_FUBEN_ZHUZHAN, { state: 2, page: 1, totalNum: 7, listData: [lends(1, 100), lends(2, 200)] })
  hear(OZ_NETS.SC_FUBEN_ZHUZHAN, { state: 2, page: 2, totalNum: 7, listData: [lends(1, 1000)] })
  // Player 1 is on both pages and the later one holds: 1000 HP makes 400 and 200 HP makes 80, or
  // 0.4 for each point.
  expect(stages().sortZhuzhan(stages()._supList)).toMatchObject([
    { user_id: 1, zhanli: 400, hero_name: `${Lang.fb047}：石敢` },
    { user_id: 2, zhanli: 80 },
  ])
})

test('a level that a win brings a hero is told to the server as power', () => {
  const page = on_map(1)
  ask({ t: OZ_NETS.CS_HERO_INFO })
  ask({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
  ask({ t: OZ_NETS.CS_LINGYAO_INFO })
  const heroes = retrv('HeroProxy')
  hear(OZ_NETS.SC_FUBEN_GET_AWARD, { state: 1, sl: 1, stage: 2, hero_share_exp: [{ id: 1, level: 50, exp: 1 }] })
  clock.step(4000)
  // Exactly one message is expected, with the power as it stands after the rise.
  expect(page.sent(OZ_NETS.CS_ZL_CHANGE).map(({ combat }) => Number(combat))).toEqual([heroes.teamzl])
})

// The columns are state, rounds, fallen and stars. The first and last rows have the same battle,
// so it is state 5 that takes the stars away.
test.for([
  [1, 9, 0, 3],
  [1, 10, 1, 1],
  [5, 9, 0, 0],
] as const)(
  'a trial of nine rounds in state %i, won in %i with %i fallen, has %i stars',
  ([state, round, die_num, max]) => {
    const page = play()
    stages().cur_stage = 101
    Combat.skip_result = { round, die_num, enemy_die_num: 3, result: 1 }
    hear(OZ_NETS.SC_TEMPLE_FB_FIGHT, { state })
    // Combat keeps this for everyone, so it is cleared before the check, which may throw and would
    // otherwise leave it to the next test.
    Combat.skip_result = null
    expect(result(page)).toMatchObject({ max })
  },
)

test('who guards a rank of the temple takes the field as she is sent', () => {
  on_map(1)
  const guard = { mid: 104, level: 20, quality: 5, star: 2, HP: 900, AD: 90, AD_Armor: 9, AttactSpeed: 100 }
  hear(OZ_NETS.SC_GET_TEMPLE_FIGHT, { monster_info: [guard] })
  expect(stages().loadinfo).toMatchObject({ mode: battle_mode.temple, hero_data: { 2: { '-1': guard } } })
})

test('of a guard whose attributes are not sent her unit says how strong she is, and her keepsake adds to that', () => {
  on_map(1)
  const guard = { dragon_id: 104, dragon_level: 20, dragon_quality: 5, dragon_star: 2 }
  const keepsake = { keepsake_id: 9, keepsake_star: 1, keepsake_level: 10, keepsake_add_pro: '{"1":{"AD":500}}' }
  hear(OZ_NETS.SC_GET_TEMPLE_FIGHT, { monster_info: [guard, { ...guard, ...keepsake }] })
  const { '-1': plain, '-2': gifted } = stages().loadinfo?.hero_data[2] ?? {}
  expect(plain?.HP).toBeGreaterThan(0)
  // The two guards differ only in the keepsake, so the gap in AD is the 500 that keepsake_add_pro
  // names.
  expect(Number(gifted?.AD) - Number(plain?.AD)).toBe(500)
})

test('a series sums its battles and leaves their records alone', () => {
  play()
  const battle = { mode: battle_mode.tower, cost_info: { id: 9, num: 2 }, awards: [{ type: 1, shuliang: 50 }] }
  // A missing die_num counts as none: 3 + 0 + 1 = 4. The spread copies only the top level, so all
  // three battles share the same cost_info and awards.
  for (const die_num of [3, undefined, 1]) stages().push_result_info({ ...battle, die_num })
  expect(stages().auto_tz_result_info).toMatchObject({
    num: 3,
    die_num: 4,
    cost_info: { num: 6 },
    awards: [{ shuliang: 150 }],
  })
  // Summing into the first record would change these shared objects, and they would no longer read
  // 2 and 50.
  expect([battle.cost_info.num, battle.awards[0]?.shuliang]).toEqual([2, 50])
})
