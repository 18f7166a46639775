/*
 * Checks the bonds of master and apprentice and of companions, mostly by what is left after an
 * answer ends or changes them. Most answers are handed straight to the notification of their name
 * by hear. Those whose meaning depends on the request go through parser_data, which gets that
 * request beside the answer. Each test starts on a fresh page, and red dots, popped views, scene
 * changes and sent requests show the outcome.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Replies, Told } from '#core/names/messages'
import type { CompanionBond, PlayerCard } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { gepao_type } from '#core/names/social'
import { auto_type } from '#core/names/timers'
import { parser_data } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { showing } from '#core/tools/exists'
import { server_clock } from '#core/tools/server_clock'
import { type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { sparring } from './outcomes'
import { school_role } from './schools'

const school = () => retrv('ShiTuProxy')
const companion = () => retrv('TongPaoProxy')
const dot = (key: string) => retrv('DataProxy').get_tishi(key)
/**
 * The type ties the reply to the name, so a wrong shape for an answer fails to compile.
 */
const hear = <N extends keyof Replies & keyof typeof OZ_NETS>(name: N, reply: Told<N>): void =>
  facade.sendNotification(OZ_NETS[name], reply)
/**
 * Only the id and the name are filled in; the cast hides that the other fields of a card are
 * absent.
 */
const card = (user_id: number) => ({ user_id, name: `${user_id}` }) as PlayerCard
const popped = (): unknown[] => page.bodies('POP_VIEW').map(({ name }) => name)
let page: Playing

beforeEach(() => {
  page = play('m1')
})

/** Her bond with 9, who teaches her or learns from her. */
function look_at(state: school_role): void {
  // A master gets a list of her apprentices, an apprentice a single object about her master, so
  // data changes its shape with the state.
  const data = state === school_role.master ? [{ name: '9', stu_id: 9 }] : { master_id: 9, master_name: '9' }
  hear('SC_SHITU_DATA', { state, data })
  const bond = { ...card(9), id: 9, remain_time: 0, since: 0, dress: [], done: 0, assigned: 0, taught: 0 }
  hear('SC_SHITU_SHITUMAIN', { state: 1, data: bond })
  page.hush()
}

// Five ways in which a bond can end, under three commands and for both roles. Each is tried on
// three scenes, and only ShiTuInfoScreen, which shows the bond, may be left.
test.each([
  ['none is left', school_role.apprentice, 'CS_SHITU_DATA', { state: school_role.none, data: [] }],
  ['she has parted from her', school_role.apprentice, 'CS_SHITU_JIECHU', { state: 0 }],
  ['her apprentice is free', school_role.master, 'CS_SHITU_JIECHU', { state: 0 }],
  ['her apprentice has graduated', school_role.master, 'CS_SHITU_CHUSHI', { state: 2, grade: 1 }],
  ['it is over already', school_role.apprentice, 'CS_SHITU_SHITUMAIN', { state: 0 }],
] as const)('an answer that %s leads away from that bond, once, and from nowhere else', (_, role, name, reply) => {
  const changes = ['MainScreen', 'ShiTuShenQingScreen', 'ShiTuInfoScreen'].map((scene) => {
    look_at(role)
    AppConfig.CURR_SCENE_ID = scene
    // The answer comes twice because the end may be told more than once; the second time there is
    // no bond left to lead away from. The request with id 9 tells which bond is meant.
    for (let time = 0; time < 2; time++) parser_data({ data: { t: OZ_NETS[name], ...reply } }, { id: 9 })
    return page.bodies('SCENE_CHANGE')
  })
  // A master goes back to ShiTuFindScreen and an apprentice to ShiTuScreen.
  expect(changes).toEqual([[], [], [{ sname: role === school_role.master ? 'ShiTuFindScreen' : 'ShiTuScreen' }]])
  // A bond that has ended must not be asked for again.
  expect(page.sent(OZ_NETS.CS_SHITU_SHITUMAIN)).toEqual([])
})

// Only on ShiTuInfoScreen does clear_task ask for the bond anew; from the main screen nothing is
// sent.
test('at dawn the bond that she looks at begins a new day', () => {
  const asked = ['MainScreen', 'ShiTuInfoScreen'].map((scene) => {
    look_at(school_role.apprentice)
    AppConfig.CURR_SCENE_ID = scene
    school().clear_task()
    return page.sent(OZ_NETS.CS_SHITU_SHITUMAIN).length
  })
  expect(asked).toEqual([0, 1])
})

test('a master who grants a graduation among the pleas sees who is left to her', () => {
  look_at(school_role.master)
  AppConfig.CURR_SCENE_ID = 'ShiTuShenQingScreen'
  // Pretends that the graduation view is open over the pleas. Without it this scene is not left at
  // all, as the cases of ended bonds above show.
  vi.spyOn(showing, 'state').mockImplementation((name) => name === 'ShiTuChuShiView')
  parser_data({ data: { t: OZ_NETS.CS_SHITU_CHUSHI, state: 2, grade: 1 } }, { id: 9 })
  // Restored before the expectation, so that a failure there cannot leave the spy in place for the
  // next test.
  vi.restoreAllMocks()
  expect(page.bodies('SCENE_CHANGE')).toEqual([{ sname: 'ShiTuFindScreen' }])
})

// The role is updated at once, but with FightView open the scene stays, although ShiTuInfoScreen
// would otherwise be left.
test('the end of their bond calls her out of no battle', () => {
  look_at(school_role.apprentice)
  AppConfig.CURR_SCENE_ID = 'ShiTuInfoScreen'
  vi.spyOn(showing, 'state').mockImplementation((name) => name === 'FightView')
  hear('SC_SHITU_DATA', { state: school_role.none, data: [] })
  vi.restoreAllMocks()
  expect([school().shitu_type, page.bodies('SCENE_CHANGE')]).toEqual([school_role.none, []])
})

// The first sparring is never finished here. The second call of spar must forget it, so that the
// same answer opens the lineups a second time and team_info is empty.
test('a sparring that she has left begins with the lineups again', () => {
  look_at(school_role.apprentice)
  const reply = { state: sparring.done, combatData: {} }
  school().spar()
  hear('SC_SHITU_QIECUO', reply)
  expect(popped()).toEqual(['JJCQueAlert'])
  school().spar()
  hear('SC_SHITU_QIECUO', reply)
  expect([popped(), school().team_info]).toEqual([['JJCQueAlert', 'JJCQueAlert'], {}])
})

// The dot is lit before her role is known, and learning that she is the master has to put it out.
test('whoever teaches is called to no homework, though a server lights it', () => {
  light('risk_gzjian_guanxi', true)
  look_at(school_role.master)
  expect(dot('risk_gzjian_guanxi')).toBe(0)
})

test('homework is marked by its ids, and the table stays as it is', () => {
  look_at(school_role.apprentice)
  // A deep copy, since a mere reference would change along with the table and the comparison below
  // could never fail.
  const before = structuredClone(ApiTool.getAPI('MASTERTASK'))
  hear('SC_SHITU_ZUOYE', { state: 1, assign_tasks: [3, 7], submit_tasks: [7], complete_tasks: { 3: 2, 7: 9 } })
  // Progress is looked up by task id, giving 2 for task 3 and 9 for task 7; only 7 is among the
  // submitted ones.
  expect(school().tasks.map(({ id, jindu, tjiao }) => [id, jindu, tjiao])).toEqual([
    [3, 2, false],
    [7, 9, true],
  ])
  expect(dot('risk_gzjian_guanxi')).toBe(0)
  facade.sendNotification(OZ_NOTICE.SHITU_TASK, { type: 'Competitive', num: 1 })
  // One step of progress lights the dot, and the table still equals the copy although the tasks
  // now carry progress of their own.
  expect([dot('risk_gzjian_guanxi'), ApiTool.getAPI('MASTERTASK')]).toEqual([1, before])
})

// The 2000 in coin_list must not be added here, or the sum would be counted twice once the server
// tells its total.
test('spoiled food leaves her silver to the total of the server', () => {
  const silver = retrv('DataProxy').get_currency(itemtype.YINBI)
  hear('SC_TONGPAO_TWEI_INFO', { state: 0, info: { food_list: [], coin_list: [2000], food_last_expire_time: 0 } })
  expect(retrv('DataProxy').get_currency(itemtype.YINBI)).toBe(silver)
})

test('what her companion has eaten is gone, though a server tells only of what kind it was', () => {
  // Both pieces share food_id 3 and differ only in id; they expire 9000 seconds from now, so
  // neither is lost to time.
  const food = (id: number) => ({ id, food_id: 3, expire_time: server_clock.s_time + 9000, quality: 1 })
  const meal = { food_id: 3, full_level: 5 }
  hear('SC_TONGPAO_TWEI_INFO', { state: 0, info: { food_list: [1, 2].map(food), food_last_expire_time: 0 } })
  hear('SC_TONGPAO_TWEI', { state: 0, info: [meal, meal], food_last_expire_time: 0 })
  // Each meal takes away one piece of its kind, so two meals empty the store, and full_level
  // becomes 5 + 5 = 10.
  expect([companion().food_arr, companion().full_level]).toEqual([{}, 10])
})

/**
 * Flags and the companion's id come as strings here, and more overrides them or adds to them.
 */
const bonded = (more?: Partial<CompanionBond>): void =>
  hear('SC_TONGPAO_INFO', { state: 0, info: { has_marry: '1', marry_user_id: '9', has_leave: '0', ...more } })

// However the end is told, the id goes to 0, the dot goes out and the cooling time of that answer
// is kept.
test.each([
  ['she has accepted', 'SC_TPGP_SQ', { state: 0, info: { type: 1, cold_time: 77 } }],
  ['she has paid for it', 'SC_TONGPAO_GEPAO', { state: 0, info: { type: gepao_type.qzgp, cold_time: 77 } }],
  ['her companion has ended it', 'SC_NO_TONGPAO', { cold_time: 77 }],
  ['she hears of it late', 'SC_TONGPAO_INFO', { state: 0, info: { has_marry: '0', marry_user_id: '', cold_time: 77 } }],
] as const)('nothing is left of the bond when %s', (_, name, reply) => {
  bonded({ has_leave: '1', food_last_expire_time: server_clock.s_time + 7200 })
  expect(dot('shouqi_hyou_tpao')).toBe(1)
  hear(name, reply)
  // Runs to the moment when the old food would have expired, to show that no timer of the ended
  // bond lights the dot again.
  clock.step(7200_000)
  expect([companion().tp_id, companion().tp_info?.cold_time, dot('shouqi_hyou_tpao')]).toEqual([0, 77, 0])
})

// The first food ends at 7200, so its last hour begins at 3600. At 3590 the dot is dark, at 3610
// lit. At 7210 the new end, 12000, is known and the dot is dark with 4790 seconds left; at 8410
// only 3590 are left and it is lit again. Her request ends at 3000, within the first step.
test('the food dot is lit in the last hour of each food, and the end of her own request is asked for once', () => {
  const now = server_clock.s_time
  bonded({ food_last_expire_time: now + 7200, leave_time: now + 3000, has_send_remark: 1 })
  const next = { has_marry: '1', marry_user_id: '9', food_last_expire_time: now + 12_000 }
  page.server.by_hand({ CS_TONGPAO_INFO: { state: 0, info: next } })
  const seen = [3590, 20, 3600, 1200].map((seconds) => {
    clock.step(seconds * 1000)
    return dot('shouqi_hyou_tpao_food')
  })
  expect(seen).toEqual([0, 1, 0, 1])
  expect(page.sent(OZ_NETS.CS_TONGPAO_XYGP_DAOQI)).toHaveLength(1)
})

test('a new day takes another note, and asks how many boxes may be opened', () => {
  bonded({ lihe_num: 5 })
  // The answer holds no text, so the note has to be taken from the content of the request.
  parser_data({ data: { t: OZ_NETS.CS_TONGPAO_SEND_JIYU, state: 0 } }, { content: '早安' })
  expect(companion().current_day_content).toBe('早安')
  facade.sendNotification(OZ_NOTICE.TIME_CHECK, auto_type.zero)
  clock.step(1000)
  expect([companion().current_day_content, page.sent(OZ_NETS.CS_TONGPAO_INFO).length]).toEqual(['', 1])
})

// An empty name does not count as a known companion and must not use up the one mark. The first
// real name lights the dot, and after it is put out the same name does not light it again.
test('once a page the way to her companion is marked, as soon as it is known that she has one', () => {
  const marks = ['', '沈星', '沈星'].map((name) => {
    bonded({ other: { ...card(9), name } } as Partial<CompanionBond>)
    const lit = dot('shouqi_hyou_jia')
    light('shouqi_hyou_jia', false)
    return lit
  })
  expect(marks.map(Boolean)).toEqual([false, true, false])
})

// No SC_SHITU_SHITUMAIN is heard here, so the figures come from the homework itself: one task
// submitted out of two assigned.
test('a bond of which the server tells only the id still knows her homework', () => {
  hear('SC_SHITU_DATA', { state: school_role.apprentice, data: { master_id: 9, master_name: '9' } })
  hear('SC_SHITU_ZUOYE', { state: 1, assign_tasks: [3, 7], submit_tasks: [7], complete_tasks: {} })
  expect(school().own_homework).toEqual({ done: 1, assigned: 2 })
})
