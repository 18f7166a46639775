/*
 * Checks lineups from the order of action to what is asked for at home. Most tests start a page
 * with `play`, send requests with `ask` or push server messages with `notice`, and then read
 * HeroProxy or what the page has sent and shown. Two need no page: they call the sorting and the
 * planning directly. Time moves by `clock.step`, so waiting for replies and for activities is done
 * by hand.
 */
import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { plan } from '#core/preload/plan'
import { text_of } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { load_tools } from '#core/tools/Tools'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { fetch_rest } from '#ui/home/support'
import { in_order_of_action, lineup_asks } from './lineups'

/**
 * Items and heroes are asked for before the lineup. Only lineup 1 is requested, so every other one
 * is still unknown to the tests that start here.
 */
function logged_in(member = 'top1') {
  const page = play(member)
  for (const t of [OZ_NETS.CS_PACK_TYPE_ITEM, OZ_NETS.CS_HERO_INFO]) ask({ t })
  ask({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
  return { page, heroes: retrv('HeroProxy') }
}

test('the faster acts first, and of two equals the older record', () => {
  // The order goes by speed times `val`: 100000 for records 3 and 2, and 90000 for record 1, which
  // comes last despite its speed of 300. The tie puts 2 before 3.
  const rows = [
    { id: 3, speed: 100, val: 1000 },
    { id: 2, speed: 200, val: 500 },
    { id: 1, speed: 300, val: 300 },
  ]
  expect(in_order_of_action(rows).map(({ id }) => id)).toEqual([2, 3, 1])
})

test('a lineup that was never set is empty; an empty entry keeps what is known', () => {
  const { heroes } = logged_in()
  ask({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 9 })
  // Three odd values in one entry: a team of one empty string leaves lineup 1 as it was, the speed
  // "50" becomes a number, and the broken JSON of the substitutes gives an empty record.
  heroes.set_queue_info({ data: [{ team_id: 1, team: [''], userSpeedData: '{"2":"50"}', substituteForBattle: '{' }] })
  expect({ ...heroes.teams }).toEqual({ 1: [1, 2, 3, 4, 5], 9: [] })
  expect([heroes.get_team_speed(1), heroes.get_team_dz(1)]).toEqual([{ 2: 50 }, {}])
})

test('all lineups are asked for until they come, but the patrol asks again for what it lacks', () => {
  const { page, heroes } = logged_in()
  page.server.faults.add(OZ_NETS.CS_QUEUE_INFO, -1)
  // Each check is followed by three seconds. Lineup 11 is still unknown at the second check and
  // known at the third. Lineup 33 is unknown when checked, but has come as an empty one after the
  // step.
  const there = ([[11], [11], [11], [33, 'XBSScreen']] as const).map(([id, screen]) => {
    const known = heroes.check_team_data([id], screen)
    clock.step(3000)
    return known
  })
  expect(there).toEqual([false, false, true, false])
  expect(heroes.teams[33]).toEqual([])
  expect(page.bodies('SCENE_CHANGE')).toMatchObject([{ sname: 'XBSScreen' }])
})

test.each([
  ['one who fights', '183', '510', 'dz10'],
  ['one whom she does not own', '183', '9', 'dz11'],
  ['a hero of little talent', '104', '195', 'dz12'],
  ['one for two', '183|510', '195|195', 'dz13'],
])('no substitute: %s', (_, main_id, secondary_id, text) => {
  const { page, heroes } = logged_in()
  // Heroes are given by kind, and pairs are matched by place: '183|510' with '195|195' would give
  // both the same substitute. A refusal must leave the substitutes empty.
  ask({ t: OZ_NETS.CS_TEAM_DZ, type: 0, team_id: 1, main_id, secondary_id })
  expect([page.floats().at(-1), heroes.get_team_dz(1)]).toEqual([text_of(text), {}])
})

test('substitutes are set in bulk without a word; one leaves with her hero', () => {
  const { page, heroes } = logged_in()
  // Set to false first, so that the true below can only come from the reply.
  heroes.dz_flag = false
  ask({ t: OZ_NETS.CS_TEAM_DZ, type: 0, team_id: 1, main_id: '183|510', secondary_id: '195|104' })
  expect([page.floats(), heroes.dz_flag]).toEqual([[], true])
  // The new team leaves out 183, so her substitute 195 goes too, while 510 keeps 104. `team` holds
  // ids of records, not kinds.
  ask({ t: OZ_NETS.CS_SAVE_QUEUE, team_id: 1, team: '2|3' })
  expect(heroes.get_team_dz(1)).toEqual({ 510: 104 })
})

test('a substitute who has joined the main lineup steps in for nobody where that one fights', () => {
  const { heroes } = logged_in()
  ask({ t: OZ_NETS.CS_TEAM_DZ, type: 0, team_id: 22, main_id: '183', secondary_id: '195' })
  const stands_in = () => heroes.substitute_of(22, 183)?.mid
  expect(stands_in()).toBe(195)
  // A lineup is saved by record ids, while substitutes go by kind, so the id of 195 has to be
  // looked up.
  ask({ t: OZ_NETS.CS_SAVE_QUEUE, team_id: 1, team: [3, heroes.get_hero_by_mid(195)?.id].join('|') })
  expect(stands_in()).toBeUndefined()
})

test.each([
  ['[{"item_id":997,"num":2}]', 22_400, 2],
  // 10000 are missing to the top.
  ['[{"item_id":997,"num":51}]', 32_000, 51],
  ['[{"item_id":997,"num":-1}]', 22_000, 0],
  ['[{"item_id":901,"num":1}]', 22_000, 0],
  ['[{"item_id":997,"num":200},{"item_id":997,"num":200}]', 22_000, 0],
  ['[null', 22_000, 0],
])('speed training with %s', (items, exp, spent) => {
  // She starts with 22000, and an item brings 200: two make 22400. Fifty would fill the missing
  // 10000, so with 51 the experience stops at 32000, yet all 51 are spent. The refused rows change
  // neither number.
  const { heroes } = logged_in()
  const owned = get_item_num(997)
  ask({ t: OZ_NETS.CS_SPEED_YC, items })
  expect([heroes.user_speed_exp, owned - get_item_num(997)]).toEqual([exp, spent])
})

test('a costume effect leaves its wearer, and frees the one that its new wearer had', () => {
  const { heroes } = logged_in()
  const wear = (mid: number, ycfs_id: number) => notice(OZ_NETS.SC_YCFS_USE, { state: 2, type: 1, mid, ycfs_id })
  wear(183, 1)
  // 510 wears effect 2 before she takes effect 1 from 183. That leaves 183 with none and effect 2
  // with the wearer '0'.
  wear(510, 2)
  wear(510, 1)
  expect([183, 510].map((mid) => heroes.get_hero_by_mid(mid)?.ycfs)).toEqual([undefined, 1])
  expect(heroes.all_ycfs).toMatchObject({ 1: '510', 2: '0' })
})

test('six paths and lamps are paid for, and grow on the hero who is trained', () => {
  const { heroes } = logged_in()
  const owned = get_item_num(901)
  const lamp = { cost_item_id: 901, cost_item_num: 3, rapt_id: 7, rapt_total: 1 }
  // The messages below name no hero, so the one in training must be chosen first.
  heroes.set_chid(2)
  notice(OZ_NETS.SC_CSJX_LDJH, { state: 0, need: [{ id: 901, shuliang: 2 }] })
  notice(OZ_NETS.SC_510_JIE, { state: 5, ...lamp, talent: 4 })
  notice(OZ_NETS.SC_510_UP, { state: 4, ...lamp, level: 2, type: 1 })
  notice(OZ_NETS.SC_LDZB, { state: 1, add_equip: [901], need_equip: [], liudao_equip: { 1: 5 } })
  expect(heroes.heroes[2]).toMatchObject({ csld: 1, rapt: [{ rapt_id: 7, level: 2 }], liudao_equip: { 1: 5 } })
  // Two for the six paths and three for each lamp message make 8; the one in `add_equip` comes
  // back to her, which leaves 7.
  expect(owned - get_item_num(901)).toBe(7)
})

test('a view that needs several lineups gets each of them', () => {
  // Both requests have the same `t` and differ only in `team_id`, so a plan that told them apart
  // by `t` alone would lose one.
  const order = { type: 'screen', name: 'AScreen', param: { net: lineup_asks([3, 4]) } } as const
  const calm = {
    has_group: () => true,
    file_of: () => undefined,
    may_send: () => true,
    in_guide: false,
  }
  const asked = plan(order, { entries: [] }, { ...calm, power: [] }).flatMap((entry) =>
    entry.kind === 'data' ? entry.requests : [],
  )
  expect(asked.map(({ team_id }) => team_id)).toEqual([3, 4])
})

test('what she has set for a mode is there once she is home, also where a server tells only the lineup that is asked for', async () => {
  // Lineup 1 is the main one. The server below gives an entry only if its own id or 999 is asked
  // for, and takes a missing id as 1.
  const saved = { 1: [1, 2, 3, 4, 5], 26: [6, 7], 45: [8] }
  const entry = ([id, team]: [string, number[]]) => ({ team_id: Number(id), team, space_weapon: 0 })
  play('old1', undefined, {
    CS_QUEUE_INFO: ({ team_id = '1' }) => ({
      team_id,
      data: Object.entries(saved)
        .filter(([id]) => [id, '999'].includes(String(team_id)))
        .map(entry),
    }),
    // Only lineup 26 has a formation; a `wf_id` of 0 must end up as no `way` at all.
    CS_ZHENFA_GET_DUILIE: ({ team_arr = '' }) => ({
      data: team_arr.split('|').map((team_id) => ({ team_id, wf_id: team_id === '26' ? 1 : 0 })),
    }),
  })
  await load_tools()
  // Not awaited yet: the clock has to be moved while the requests are under way.
  const home = fetch_rest()
  for (let second = 0; second < 20; second++) {
    clock.step(1000)
    // Gives pending promises a turn after each second, so that replies are handled before the
    // clock moves on.
    await new Promise(setImmediate)
  }
  await home
  const fighters = [1, 26, 45].map((id) => retrv('HeroProxy').fighters_of(id))
  expect(fighters.map(({ heroes, way }) => [heroes, way?.id])).toEqual([
    [[1, 2, 3, 4, 5], undefined],
    [[6, 7], 1],
    [[8], undefined],
  ])
})

test.each([
  ['runs', -1, 2],
  ['is weeks away', 30, 0],
])('a season hears how strong its lineup is only while it %s', (_, days, told) => {
  const DAY = 86_400
  const run = (id: number, act_id: number) => {
    // The clock counts milliseconds and activities count seconds. With -1 the run of seven days
    // began yesterday; with 30 it is still a month ahead.
    const start = clock.epoch() / 1000 + days * DAY
    const times = { startTime: start, endTime: start + 7 * DAY, show_startTime: start, show_endTime: start + 7 * DAY }
    return { id, act_id, openType: 1, isOpen: 1, ...times }
  }
  const page = play('old1', undefined, {
    CS_ACTY_INFO: () => ({ data: [run(5, 148), run(6, 177)] }),
    CS_SPACEWEAPON_TEAM: ({ id, type, team_id }) => ({ state: 4, id, type, team_id, weaponStatus: 1 }),
  })
  for (const team_id of [lingyao_team.kfjjc2, lingyao_team.asurapvp])
    ask({ t: OZ_NETS.CS_SPACEWEAPON_TEAM, id: 7, type: 1, team_id })
  const sent = [OZ_NETS.CS_KFJJC_CACHE, OZ_NETS.CS_ASURA_CACHE].flatMap((t) => page.sent(t))
  // The first season is told by its `act_id`, 148, the second by the `id` of its run, 6. For the
  // season ahead `told` is 0, and nothing may be sent.
  expect(sent.map(({ act_id }) => act_id)).toEqual(['148', '6'].slice(0, told))
})
