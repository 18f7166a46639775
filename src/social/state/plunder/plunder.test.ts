/*
 * Plays through raids, bounties, sanctions, points, captives and buffs on the shared LueDuoProxy.
 * Apart from the table of approaches, each test calls play first, then hands replies straight to a
 * handler or sends requests with ask, and reads the proxy's state or what the page has sent.
 * clock.step takes milliseconds while the proxy's times are in seconds, so a step of 61_000 passes
 * an end at s_time + 60.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { ALL_LINEUPS } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import type { CaptiveEvent, PlunderTarget } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { cs_data } from '#core/net/NetLoader'
import { server_clock } from '#core/tools/server_clock'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { approach, approach_to, submission_of, submission_stage } from './rules'

const plunder = () => retrv('LueDuoProxy')
/**
 * Defence and points are filled in because init_ld_other ignores a reply that has neither.
 */
const lists = (fields: object) =>
  plunder().init_ld_other({ fangyu: 1, lueduo: 9, ...fields } as Replies['SC_LUEDUO_OTHER'])

const PEACE = { rests: false, sanctioned: false, may_sanction: false, is_enemy: false, resting: false, closed: false }
// The rows also fix what wins when several flags hold: `rests` alone leads to the log, and with
// `may_sanction` or `sanctioned` to a sanction, but a resting enemy keeps it a revenge, which
// ld147 then refuses.
test.each([
  [{}, approach.raid, undefined],
  [{ closed: true }, approach.raid, 'ld145'],
  [{ resting: true }, approach.raid, 'ld144'],
  [{ resting: true, closed: true }, approach.raid, 'ld148'],
  [{ resting: true, is_enemy: true }, approach.revenge, undefined],
  [{ resting: true, is_enemy: true, rests: true }, approach.revenge, 'ld147'],
  [{ rests: true }, approach.log, undefined],
  [{ rests: true, may_sanction: true }, approach.sanction, undefined],
  [{ rests: true, sanctioned: true }, approach.sanction, 'ld157.5'],
])('of a target who is %o she can have %s, refused by %s', (at, way, refusal) => {
  expect(approach_to({ ...PEACE, ...at })).toEqual(refusal ? { way, refusal } : { way })
})

test('an emptied list is empty, and a bounty that lapses calls nobody away from another scene', () => {
  const page = play('old1')
  const reward_info = {
    user_id: 7,
    reward_list: [{ time: server_clock.s_time + 60, num: 50 }],
    total: 50,
    free_total: 50,
  }
  lists({ list1: [{ user_id: 7, reward_info } as PlunderTarget], tot1: 1 })
  // The timer set for the bounty's end at 60 s fires here, but away from the lists' screen auto_cb
  // asks for nothing.
  clock.step(61_000)
  expect(page.sent(OZ_NETS.CS_LUEDUO_OTHER)).toHaveLength(0)
  AppConfig.CURR_SCENE_ID = 'LDOtherScreen'
  plunder().auto_cb({ type: auto_type.xuanshang, time: 1 })
  expect(page.sent(OZ_NETS.CS_LUEDUO_OTHER)).toHaveLength(1)
  clock.step(1000)
  // State 0 is a sanction that succeeded, so the page on show is asked for again: the second
  // request.
  plunder().on_sanction({ state: 0, to_user: 7, from_user: 101 })
  expect(page.sent(OZ_NETS.CS_LUEDUO_OTHER)).toHaveLength(2)
  // init_ld_other passes a total of 0 on as undefined; the list must still end up known and empty,
  // with neither the old row nor the old total.
  lists({ list1: [], tot1: 0 })
  expect([plunder().lists[0]?.total, plunder().lists[0]?.rows()]).toEqual([0, []])
})

test('the end of a bounty is asked about once, whichever list is open', () => {
  const page = play('old1')
  AppConfig.CURR_SCENE_ID = 'LDOtherScreen'
  const reward_info = {
    user_id: 7,
    reward_list: [{ time: server_clock.s_time + 60, num: 50 }],
    total: 50,
    free_total: 50,
  }
  lists({ list1: [{ user_id: 7, reward_info } as PlunderTarget], tot1: 1 })
  // The bounty stands in list 0 while list 2 is open: auto_cb gathers ends from all lists but
  // refreshes the open one.
  plunder().ld_type = 2
  // An answer to the refresh runs auto_cb again while list 0 may still hold the lapsed end. Ends
  // that are not in the future are filtered out, or each answer would set off another request.
  clock.step(90_000)
  expect(page.sent(OZ_NETS.CS_LUEDUO_OTHER)).toHaveLength(1)
})

test('a sanction lasts as long as the rest in which it was imposed', () => {
  play('old1')
  const rest = (xiuyang: number, zhicai?: { user_id: number; name: string }): boolean => {
    plunder().init_ld_mine({ state: 1, fangyu: 1, lueduo: 9, xiuyang, zhicai } as Replies['SC_LUEDUO_MINE'])
    return plunder().is_sanction
  }
  const first = server_clock.s_time + 60
  const second = server_clock.s_time + 120
  // The second reply names no sanction but has the same end of rest, so the first one's stays. The
  // third brings a new end, which clears it.
  expect([rest(first, { user_id: 7, name: '她' }), rest(first), rest(second)]).toEqual([true, true, false])
})

test('points come back up to a hundred; more of them stay', () => {
  play('old1')
  const tick = (lueduo: number) => {
    plunder().lueduo = lueduo
    plunder().auto_cb({ type: auto_type.ldd, time: 1 })
    return plunder().lueduo
  }
  // Below 100 a tick adds one, so 99 becomes 100; from 100 on auto_cb returns early, and 131 is
  // not cut down.
  expect([59, 99, 100, 131].map(tick)).toEqual([60, 100, 100, 131])
})

test('each purchase of points costs more than the one before, also when several are made at once', () => {
  play('old1')
  const gold = () => Number(retrv('DataProxy').get_currency(itemtype.YBAO))
  const before = gold()
  ask({ t: OZ_NETS.CS_LUEDUO_GMLDD, num: 3 })
  // Three at once cost 250, each at its own price, not three times the first price, which would be
  // 150.
  expect(before - gold()).toBe(50 + 80 + 120)
})

test('points begin to come back also after a raid without a battle', () => {
  play('old1')
  Object.assign(plunder(), { lueduo: 100, lueduo_target: { data: { user_id: 9001 } } })
  // No battle has begun, so the points are first spent here. #spend_to sees that they were whole
  // at 100, sets them to 80 and starts the wait for the next one.
  plunder().ld_fight_cb({ state: 1, name: '她', lueduo: 80 } as Replies['SC_LUEDUO_RESULT'])
  clock.step(601_000)
  expect(plunder().lueduo).toBe(81)
})

test('whom she has raided is looked for among her enemies', () => {
  play('old1', undefined, { CS_LUEDUO_RESULT: { state: 1, name: '她' } })
  lists({ list2: [], page2: 1, tot2: 0 })
  const enemies = () => plunder().lists[1]?.rows()
  // An empty array means a page known to be empty; undefined, as below, means that its rows are
  // not known and must be asked for.
  expect(enemies()).toEqual([])
  ask({ t: OZ_NETS.CS_LUEDUO_RESULT, sl: 'succ', id: 7, many: 1, zl: 0 })
  expect(enemies()).toBeUndefined()
})

test('a raid is on whom she has set out against, though she looks at somebody else by the answer', () => {
  const page = play('old1')
  ask({ t: OZ_NETS.CS_LUEDUO_OTHER, type: 1, page: 1 })
  const [first, second] = (plunder().lists[0]?.entries ?? []).map((user) => {
    // ld_trxq_cb drops details of anybody but the current user, so each must be chosen before she
    // is asked about. The loop leaves the second as the target.
    plunder().set_cur_user(user)
    ask({ t: OZ_NETS.CS_LUEDUO_TRXQ, id: user.user_id })
    return plunder().lueduo_target
  })
  const id = first?.data.user_id ?? 0
  // State 3 is `raid_check.free`, which sets out without asking her to confirm.
  const check = { state: 3, id } as Replies['SC_LUEDUO_CHECK']
  plunder().ld_fight_check(check)
  // The check names the first while the second is the target, so ld_fight_check ignores it.
  expect(page.sent(OZ_NETS.CS_LUEDUO_FIGHT)).toHaveLength(0)
  plunder().lueduo_target = first
  plunder().ld_fight_check(check)
  // The raid has been sent and #raided holds the first, so init_ld_fight must put her back as the
  // target when the answer comes.
  plunder().lueduo_target = second
  clock.step(1000)
  expect(plunder().lueduo_target?.data.user_id).toBe(id)
})

test.each([
  ['LDOtherScreen', battle_mode.lueduo],
  ['MainScreen', undefined],
])('a raid that is allowed when she is on %s begins in mode %s', (place, mode) => {
  play('old1')
  AppConfig.CURR_SCENE_ID = 'LDOtherScreen'
  ask(
    { t: OZ_NETS.CS_HERO_INFO },
    { t: OZ_NETS.CS_QUEUE_INFO, team_id: ALL_LINEUPS },
    { t: OZ_NETS.CS_LUEDUO_OTHER, type: 1, page: 1 },
  )
  const target = plunder().lists[0]?.entries[0]
  const id = target?.user_id ?? 0
  if (target) plunder().set_cur_user(target)
  ask({ t: OZ_NETS.CS_LUEDUO_TRXQ, id })
  plunder().ld_fight_check({ state: 3, id } as Replies['SC_LUEDUO_CHECK'])
  // The scene changes after the raid is requested and before its answer arrives in the step below;
  // on MainScreen no battle may be loaded.
  AppConfig.CURR_SCENE_ID = place
  clock.step(1000)
  expect(retrv('FubenProxy').loadinfo?.mode).toBe(mode)
})

test('nothing to tell and a child are followed by the next captive', () => {
  const page = play('old1')
  const event = (type: number, mid: number): CaptiveEvent => ({ type, mid, b_lueduo_name: '她', avatar: 1, name: '他' })
  // The captive stands first but is told last: check_fl gets through the other two, and this one
  // event is left.
  plunder().fl_data = [event(3, 1001), event(2, 0), event(-1, 0)]
  plunder().check_fl()
  // A raid on her while the story runs tells nothing again.
  cs_data({ t: OZ_NETS.CS_LUEDUO_MINE })
  clock.step(1000)
  expect([plunder().fl, plunder().fl_data.length]).toEqual([undefined, 1])
  plunder().story_over()
  expect(plunder().fl).toEqual({ id: 1001, res: 3 })
  plunder().story_over()
  // Ending the captive's own story asks the server about that captive, once, with the id as text.
  expect(page.sent(OZ_NETS.CS_FZ_INFO)).toMatchObject([{ mid: '1001', type: '8' }])
})

test('a captive comes round by the band of her charm', () => {
  play('m1')
  expect([59, 69, 70, 999].map((charm) => submission_of(charm).at(-1))).toEqual([80, 80, 100, 340])
  // The edges count as reached: 19 is still stage 0 and 20 is stage 1, 80 is stage 4, and 90 goes
  // no higher.
  expect([19, 20, 79, 80, 90].map((qufu) => submission_stage(qufu, submission_of(60)))).toEqual([0, 1, 3, 4, 4])
})

test('a skill renews its buff unless it is weaker than one that still works', () => {
  const stronger = { type: 21, value2: 9, time: 3600 }
  play('m1', undefined, { CS_GET_FIGHT_BUFF: { skill_buff: { racial_fight: [stronger] } } })
  const buffs = plunder()
  ask({ t: OZ_NETS.CS_GET_FIGHT_BUFF, type: 1 })
  // The running buff of 9 is stronger than the skill's own 4, so it must stay until its 3600 s are
  // over.
  buffs.calculate_recial(1201, 21)
  expect(buffs.strengthenings).toEqual([{ type: 21, percent: 9 }])
  clock.step(3_600_000)
  buffs.calculate_recial(1201, 21)
  expect(buffs.strengthenings).toEqual([{ type: 21, percent: 4 }])
  clock.step(60_000)
  buffs.calculate_recial(1201, 21)
  // The end counts from the latest use, a minute after the one before, so an equal buff is renewed
  // and not left to run out.
  expect(buffs.racial_end(1201, 2)).toBe(server_clock.s_time + 3600)
})

test('the skills of her children strengthen her battles as well, and no skill makes her several times as strong', () => {
  const skill_buff = {
    fight: [{ type: 21, value2: 3, time: 60 }],
    racial_fight: [{ type: 23, value2: 500, time: 60 }],
  }
  play('m1', undefined, { CS_GET_FIGHT_BUFF: { skill_buff } })
  ask({ t: OZ_NETS.CS_GET_FIGHT_BUFF, type: 1 })
  // Both groups are merged into one list, and the 500 comes out as 5 while the 3 stays as it is.
  expect(plunder().strengthenings).toEqual([
    { type: 21, percent: 3 },
    { type: 23, percent: 5 },
  ])
})
