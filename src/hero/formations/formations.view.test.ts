/*
 * Plays the formation views in a test game against the dev server. with_things prepares bag,
 * records and lineup, the test taps parts by name or label, and the results are read from
 * HeroProxy and the bag. The last tests send messages directly, to check that refused requests and
 * answers about a formation she lacks leave her state alone. A reload before comparing shows what
 * the server has kept, not just what the client believes.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { formations } from '#dev/server/formations'
import { bag } from '#dev/server/handlers/bag'
import { new_formation } from '#hero/state/awakening/records'

/**
 * A function, as are the helpers below, so that each call reads the proxy as it is at that moment,
 * also after a reload or another enter.
 */
const heroes = () => retrv('HeroProxy')
const power = () => heroes().teamzl
const own = (way_id: number) => heroes().get_arrinfo_by_way_id(way_id)

/** With these things and formations; the first one stands in that lineup. */
const with_things =
  (things: Record<number, number>, ways: number[] = [], lineup = 0) =>
  ({ player }: Visit) => {
    Object.assign(bag(player), things)
    // Record ids count from 1 in the order of ways: [63001, 62001] gives record 1 of kind 63001
    // and record 2 of kind 62001, both at level 10.
    const records = ways.map((way_id, place) => ({ ...new_formation(), id: place + 1, way_id, level: 10 }))
    // The default lineup 0 means that no formation stands anywhere.
    Object.assign(formations(player), { arr_info_id: records, user_zf_m: lineup ? [{ team_id: lineup, id: 1 }] : [] })
  }

test('she composes a formation, raises it and puts it on her lineup; another one asks first', async () => {
  // Of the 40 pieces, composing takes 5 and the next level 1, which leaves the 35 and 34 checked
  // below.
  const game = await enter('m1', { prepare: with_things({ 81001: 40, 81002: 0 }, [63001]) })
  await game.tap('英雄', '阵法')
  await game.tap('雁行阵', 'step.ok_b')
  await game.settle(6000)
  expect([own(62001)?.level, get_item_num(81001)]).toEqual([1, 35])
  await game.tap('step.ok_b', 'ZhenFaSJConfirmAlert.ok_b')
  await game.settle(6000)
  expect([own(62001)?.level, get_item_num(81001)]).toEqual([2, 34])
  const before = power()
  await game.tap('set_b')
  const first = power()
  await game.tap('灯笼阵', 'set_b')
  // The tap has only opened the question, so the old formation must still be in place until the
  // alert is confirmed.
  expect(heroes().get_wayid_by_teamid(1)).toBe(62001)
  await game.tap('ZhenfaTipAlertView.ok_b')
  expect([first > before, heroes().get_wayid_by_teamid(1)]).toEqual([true, 63001])
  // What the lineup gains or loses by it is told at once.
  expect(heroes().team_zl).toBe(power())
  // Compared before and after a reload: what the client worked out from the taps must equal what
  // it gets on entering again.
  const now = () => [own(62001), heroes().get_wayid_by_teamid(1), power()]
  const told = now()
  await game.reload()
  expect(now()).toEqual(told)
  // Opened without a way_id, the screen chooses the formation of the default team, so the next tap
  // on set_b takes that one off.
  await game.open('ZhenFaScreen', undefined)
  await game.tap('set_b')
  expect([heroes().get_wayid_by_teamid(1), game.page.floats().at(-1)]).toEqual([undefined, Lang.zhenfa07[5]])
})

test('refining, eyes and art each raise her power, and a reset gives back what was paid', async () => {
  // These counts are compared again at the end, so the resets have to return exactly what the
  // steps used.
  const THINGS = { 1041: 50, 81311: 9, 81321: 12 }
  const game = await enter('m1', { prepare: with_things(THINGS, [63001], 1) })
  await game.open('ZhenFaScreen', undefined)
  const powers = [power()]
  // Notes the power after each step. powers[0] is the value before the first one, to which the
  // resets must lead back.
  const step = async (...taps: string[]) => {
    await game.tap(...taps)
    await game.settle(6000)
    powers.push(power())
  }
  await step('tab_ui > 精炼', 'step.ok_b', 'ZhenFaSJConfirmAlert.ok_b')
  expect(own(63001)?.refine_level).toBe(2)
  await step('tab_ui > 阵眼', 'step.ok_b')
  await game.tap('ZFYanUpAlert.ok_b')
  await step('step.yj_b', 'AlertView.ok_b')
  // The first tap opens the eye and the second raises it as far as the things reach: all 9 are
  // used and the eye stands at level 5.
  expect([own(63001)?.eye[0], get_item_num(81311)]).toEqual([5, 0])
  await step('tab_ui > 阵诀', 'step.ok_b')
  // The Set drops repeated values and the sort puts them in rising order, so this holds only if
  // each step gave strictly more power than the one before.
  expect(powers).toEqual([...new Set(powers)].sort((a, b) => a - b))
  await game.tap('step.yj_b', 'AlertView.ok_b', 'PRewardAlert.ok_b')
  // All eyes are reset together, from one that is open.
  await game.tap('tab_ui > 阵眼', 'eye_list.1', 'reset_b')
  expect(game.page.floats().at(-1)).toBe(Lang.zhenfa31)
  await game.tap('eye_list.0', 'reset_b', 'AlertView.ok_b', 'PRewardAlert.ok_b')
  await game.tap('tab_ui > 精炼', 'step.yj_b', 'AlertView.ok_b', 'PRewardAlert.ok_b')
  // Keys and values of one object come in the same order, so each count is compared with its own
  // starting amount.
  expect(Object.keys(THINGS).map((id) => get_item_num(id))).toEqual(Object.values(THINGS))
  expect([own(63001)?.eye, power()]).toEqual([[0, 0, 0, 0, 0, 0], powers[0]])
})

test('a barrier advances once for a double tap, and reaches her power and her battles', async () => {
  const game = await enter('m1', { prepare: with_things({ 81322: 100 }) })
  const before = power()
  await game.open('ZhenFaScreen', undefined)
  await game.tap('top_ui > 进阶')
  // The spot is worked out once, so both touches land on the same place even if the first one
  // redraws the button.
  const button = game.part('barriers.step.ok_b').toStage(40, 20)
  game.touch_at(button)
  await game.pass(400)
  game.touch_at(button)
  await game.settle()
  // One advance costs 2, so 98 of 100 are left; a second one would show in en_level and in the
  // count.
  expect([heroes().zhenfa_jjie[1], get_item_num(81322), power() > before]).toEqual([
    { en_id: 1, en_level: 1 },
    98,
    true,
  ])
})

test('from the formation of a lineup to its heroes and back, the same lineup is edited', async () => {
  const game = await enter('m1', { prepare: with_things({}, [63001, 62001]) })
  // The mode and the lineup have different numbers here, so confusing the two on the way to the
  // heroes and back would show.
  const team_type = 106
  const team_id = 13
  await game.open('ZhenFaTeamAlert', { team_type, team_id })
  await game.tap('ZhenFaTeamAlert > 雁行阵', 'heroes_b', 'AlertView.ok_b')
  // The confirmed question saves before it goes on, so the pick is already in the proxy when the
  // other alert is up.
  expect([game.shown.at(-1), heroes().get_wayid_by_teamid(team_id)]).toEqual(['LYaoTeamAlert', 62001])
  // The lineup now has this formation, so tapping it again takes it off, and saving leaves no
  // lineup with one.
  await game.tap('fun3_b', 'ZhenFaTeamAlert > 雁行阵', 'save_b')
  expect(Object.keys(heroes().user_zf_m)).toEqual([])
})

test('the formation that stands in for the first of three teams serves none of the others', async () => {
  const game = await enter('m1', { prepare: with_things({}, [63001], 1) })
  await game.open('ZhenFaTeamAlert', { team_type: 18, team_id: 18 })
  await game.tap('ZhenFaTeamAlert > 灯笼阵')
  expect(game.page.floats()).toContain(Lang.zhenfa10[6])
  await game.tap(
    'my_select > 一队',
    'ZhenFaTeamAlert > 灯笼阵',
    'my_select > 三队',
    'ZhenFaTeamAlert > 灯笼阵',
    'save_b',
  )
  expect([16, 18].map((team) => heroes().fighters_of(team).way?.id)).toEqual([undefined, 1])
})

// Record 1 is kind 63001 at level 10, which sets the bounds of the cases: refining 21 is one more
// than twice the level, and id 9 is no record of hers.
test.each([
  ['a formation that she has', { t: OZ_NETS.CS_ZHENFA_DH, way_id: 63001 }],
  ['a level beyond its top', { t: OZ_NETS.CS_ZHENFA_UP, wf_id: 1, level: 81 }],
  ['refining beyond twice its level', { t: OZ_NETS.CS_ZHENFA_JINGLIAN_SHENGJI, way_id: 63001, level: 21 }],
  ['an eye that there is not', { t: OZ_NETS.CS_ZF_EYESJ, way_id: 63001, num_id: 7, type: 0, level_to: 0 }],
  ['a lower level of its art', { t: OZ_NETS.CS_ZJUE_SJ, way_id: 63001, level: -1 }],
  ['one formation for two lineups of a set', { t: OZ_NETS.CS_ZHENFA_SET_DUILIE, team_arr: '{"16":1,"17":1}' }],
  ["somebody else's formation", { t: OZ_NETS.CS_ZHENFA_SET_DUILIE, team_arr: '{"1":9}' }],
  ['fragments for fewer than one soul', { t: OZ_NETS.CS_ZHENFA_SUIPIAN_DH, patch_id: 81001, patch_num: -5 }],
])('the server refuses %s', async (_, request) => {
  const game = await enter('m1', { prepare: with_things({ 81001: 99, 81002: 99, 1041: 999, 1042: 9 }, [63001]) })
  // Covers the record, the lineups and two balances, so a request that was refused but still paid
  // for would be noticed.
  const now = () =>
    JSON.stringify([own(63001), heroes().user_zf_m, get_item_num(0, itemtype.YINBI), get_item_num(81001)])
  const before = now()
  cs_data(request)
  await game.reload()
  expect(now()).toBe(before)
})

test('what is said of a formation that she does not have changes nothing', async () => {
  const game = await enter('m1', { prepare: with_things({}, [63001]) })
  const before = JSON.stringify(heroes().arr_info_id)
  // The answers are given by hand and report level 5, although the requests name 65001, which she
  // does not have. The client must neither change a record nor add one, and its notice must name
  // that id.
  game.server.by_hand({
    CS_ZHENFA_JINGLIAN_SHENGJI: { state: 7, level: 5, itemNum: 0 },
    CS_ZJUE_SJ: { state: 7, zhenjue_level: 5, itemNum: {} },
  })
  for (const t of [OZ_NETS.CS_ZHENFA_JINGLIAN_SHENGJI, OZ_NETS.CS_ZJUE_SJ] as const) {
    cs_data({ t, way_id: 65001, level: 5 })
    await game.settle()
  }
  expect([JSON.stringify(heroes().arr_info_id), game.page.floats().at(-1)]).toEqual([
    before,
    `${Lang.zhenfa07[1]}65001`,
  ])
})
