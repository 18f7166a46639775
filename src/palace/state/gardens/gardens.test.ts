/*
 * Plays the gardens against the development server and checks both sides: what the client's states
 * hold and what the server's world has kept. Some tests send requests and let that server answer;
 * others hand a reply straight to the client with `notice`, to set up an exact situation. Time is
 * moved by stepping the clock, so growth and wine run through the real timers. The last ones set
 * small tables of their own, so their expected numbers can be read off the rows.
 */
import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { fz_zt, hz_zt } from '#core/names/palace'
import { monitors } from '#core/system/monitors'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import type { Visit } from '#dev/server/define'
import { garden, retreat } from '#dev/server/gardens'
import { household } from '#dev/server/household'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { star_cap } from '../banquet'
import { bee_skill, honey_room } from '../hive'
import { RETREAT_DOTS } from './dots'

/**
 * The item that the shop replies below are about.
 */
const CROCUS = 3270

/**
 * The server's own record of the player, for the account 'm1' that the tests sign in with.
 * Changing it changes what the server will answer.
 */
function player_of({ server: { world } }: Playing): Visit['player'] {
  const account = world.account('m1')
  return account.players[account.last] as Visit['player']
}

test('a building grows each five minutes, one step beyond its room at most, and goes on after the harvest', () => {
  play('m1')
  const now = server_clock.s_time
  const yhy = retrv('YhyProxy')
  // Three short of the room of 144, with the next step due in 300 seconds.
  const data = [{ building: 1, level: 2, exp: 0, award_num: 141, award_time: now + 300 }]
  notice(OZ_NETS.SC_YHYUAN_DATA, { data, full: 0, full_time: 0 })
  // Only building 1 was sent, so the others must have been filled in as closed.
  expect(yhy.get_gardon_by_type([2, 3, 4]).map(({ level }) => level)).toEqual([0, 0, 0])
  // Goes in steps of ten seconds, so that a timer set by one growth can fall due within the same
  // stretch.
  const after = (seconds: number) => {
    for (let second = 0; second < seconds; second += 10) clock.step(10_000)
    return yhy.get_gardon_by_type(1)
  }
  // 18 an hour: 1.5 each time, with room for 144
  expect(after(310)?.award_num).toBe(142.5)
  // The step at about 600 seconds brings 144, which fills the room. The one that would follow at
  // 900 adds nothing, as award_time is 0 by then.
  expect(after(600)).toMatchObject({ award_num: 144, award_time: 0 })
  // The harvest empties the building and names a new time, so 310 seconds later there is exactly
  // one step in it.
  notice(OZ_NETS.SC_YHYUAN_LQ, { state: 2, building: 1, award_time: server_clock.s_time + 300 })
  expect(after(310)?.award_num).toBe(1.5)
})

test('whatever starts a building, it grows from then on', () => {
  play('m1')
  const yhy = retrv('YhyProxy')
  notice(OZ_NETS.SC_YHYUAN_DATA, { data: [], full: 0, full_time: 0 })
  // Shared by both ways of starting: building 1 is opened directly, building 2 gets the same
  // fields through a dispatch.
  const begun = { level: 1, award_time: server_clock.s_time + 300 }
  yhy.set_gardon_by_type('1', begun)
  // The dispatch names child 9, who has to be in the palace first; the handler stops if nobody can
  // be moved out.
  retrv('PalaceProxy').add_hzs_adult([{ id: 9, name: '安', fenghao: '宁', zhuangtai: hz_zt.adult }])
  notice(OZ_NETS.SC_YHYUAN_PQ, { state: 3, building: 2, zinv_id: '9_1', up: begun })
  clock.step(301_000)
  // One step of growth at level 1 in both, after a single jump past the 300 seconds.
  expect(yhy.get_gardon_by_type([1, 2]).map(({ award_num }) => award_num)).toEqual([1, 1])
})

test('the dot of a full building stays lit, whatever the hive and the shop answer', () => {
  const page = play('m1')
  // Full at level 1, yet the reply says `full: 0`, so the dot can come only from the client's own
  // check.
  const data = [{ building: 1, level: 1, exp: 0, award_num: 96, award_time: 0 }]
  notice(OZ_NETS.SC_YHYUAN_DATA, { data, full: 0, full_time: 0 })
  // These three answers each lead to a new check of the shared dot while the hive has no reason to
  // light it. The full building must carry it alone.
  notice(OZ_NETS.SC_FENGCHAO_INFO, { exp: 0, sk_lv: 0, max: 1 })
  notice(OZ_NETS.SC_FENGCHAO_FEED, { state: 3, exp: 50, item_num: 0 })
  notice(OZ_NETS.SC_YHYUAN_BUY, { state: 2, item_id: CROCUS, item_num: 0 })
  expect(fronts.get_tishi('palace_yhy1')).toBe(1)
  // With the yield gone neither reason is left, so the same dot goes out.
  notice(OZ_NETS.SC_YHYUAN_LQ, { state: 2, building: 1, award_time: server_clock.s_time + 300 })
  expect(fronts.get_tishi('palace_yhy1')).toBe(0)
  // State 1 is the refusal for want of the item, and the text shown must be the one for that item.
  notice(OZ_NETS.SC_YHYUAN_BUY, { state: 1, item_id: CROCUS })
  expect(page.floats().at(-1)).toBe('海棠花不足，派遣侍君或子女即可产出')
})

test('only titled grown-ups get into the gardens, whoever asks', () => {
  const page = play('m1')
  const home = household(player_of(page))
  const untitled = home.children.filter(({ fenghao }) => !fenghao)
  // Makes sure the household really has untitled children of these three ages; otherwise the loop
  // could pass without trying them.
  expect(untitled.map(({ zhuangtai }) => zhuangtai)).toEqual(
    expect.arrayContaining([hz_zt.baby, hz_zt.child, hz_zt.adult]),
  )
  for (const { id } of untitled) {
    // The retreat is asked with the child's id plus 1000, the garden with the plain id, and both
    // must refuse.
    ask({ t: OZ_NETS.CS_GONGYUAN_ANZHI, mid: String(Number(id) + 1000) })
    ask({ t: OZ_NETS.CS_YHYUAN_PQ, building: 1, zinv_id: id })
  }
  // Looks at the server's lists, not the client's, and then that no child was lost on the way.
  expect([retreat(player_of(page)).members, garden(player_of(page)).workers[1]]).toEqual([[], []])
  expect(home.children).toEqual(expect.arrayContaining(untitled))
})

test('who comes home has all that she had; her carriage has not waited for her', () => {
  const page = play('m1')
  const now = server_clock.s_time
  const palace = retrv('PalaceProxy')
  const well = household(player_of(page)).consorts.filter(({ status }) => status === fz_zt.well)
  // One consort of the game's own and one with a `mid` above 1000, so that both kinds make the
  // journey.
  const own = well.find(({ mid }) => mid === 201)
  const guest = well.find(({ mid }) => mid > 1000)
  // Gives both a set of telling values on the server's side, so that a field dropped on the way
  // shows up in the final comparison.
  for (const who of [own, guest])
    Object.assign(who ?? {}, {
      pet: 77,
      dew_num: 40,
      daoju2: 9,
      viking: 3,
      blood_potential: 4,
      wqj_res: now + 600,
      new_favorite: { count: 0, hy_num: 3 },
    })
  const visits = { t: OZ_NETS.CS_YXD_XQ_FZDATA, type: 0 } as const
  ask({ t: OZ_NETS.CS_YXD_DATA }, visits)
  // A deep copy, since the records themselves may be changed by what follows.
  const before = structuredClone([own, guest].map((who) => palace.get_curr_mn(who?.id)))
  // Puts her on the list of those travelling, so that the move to the garden has something to
  // clear.
  ask({ t: OZ_NETS.CS_YXD_XQ_ZINV_GUIXING_ALL, type: 0, ids: own?.id ?? '', biaoji: '1' })
  expect(retrv('XqinProxy').in_xing_qin).toEqual([own?.id])
  // Both go in one request, their numbers joined by "|".
  ask({ t: OZ_NETS.CS_GONGYUAN_ANZHI, mid: `${own?.mid}|${guest?.mid}` }, visits)
  // She must be gone from the palace and from the travellers alike.
  expect([palace.get_curr_mn(own?.id), retrv('XqinProxy').in_xing_qin]).toEqual([undefined, []])
  for (const gongyuan_id of [1, 2]) ask({ t: OZ_NETS.CS_GONGYUAN_ZHAOHUI, gongyuan_id, palace_id: 0 })
  // Compared whole with the copies, so a field lost or added fails the test.
  expect([own, guest].map((who) => palace.get_curr_mn(who?.id))).toEqual(before)
})

test('a member whose further fields are broken is listed with what is whole', () => {
  play('m1')
  const info = { id: 9, name: '安', fenghao: '宁', zhuangtai: hz_zt.adult, avatar: '11101' }
  // The same person three times, differing in `extra`; the first is cut off after its brace, the
  // last is whole.
  const data = ['{', '', '{"meili":99}'].map((extra, place) => ({ gongyuan_id: place + 1, type: 2, info, extra }))
  notice(OZ_NETS.SC_GONGYUAN_DATA, { state: 1, max: 5, has_buy: 0, data })
  // The list is reversed on arrival, which puts the whole entry first. The others keep their name
  // and get 0 for what couldn't be read.
  expect(retrv('GYuanProxy').role_arr.map(({ name, meili }) => [name, meili])).toEqual([
    ['安', 99],
    ['安', 0],
    ['安', 0],
  ])
})

test('whoever drinks up while the page is open lights the dot', () => {
  play('m1')
  // Sixty seconds of wine left when the data arrives, so the dot starts unlit.
  const shangjiu = { end_time: server_clock.s_time + 60, status: 1 }
  notice(OZ_NETS.SC_GONGYUAN_DATA, { state: 1, max: 5, data: [{ gongyuan_id: 1, type: 2, info: {}, shangjiu }] })
  const lit = () => fronts.get_tishi(RETREAT_DOTS.wine)
  const before = lit()
  // Passes the end without a further reply; the timer set while reading the data must do the
  // lighting.
  clock.step(62_000)
  expect([before, lit()]).toEqual([0, 1])
})

test('invitations light the dot of the banquet as they come, once the garden is open', () => {
  play('m1')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  // From here on changes in the stock are passed to the checks that the feature names for each
  // item.
  monitors.init_data_monitor()
  const lit = (num: number) => {
    retrv('PackProxy').set_item_num(OZ_ITEM.hjj1, num)
    return fronts.get_tishi(RETREAT_DOTS.level)
  }
  // Plenty of invitations, but no seats have been reported, so the check leaves the dot without
  // any value.
  const closed = lit(900)
  notice(OZ_NETS.SC_GONGYUAN_DATA, { state: 1, max: 5, data: [] })
  // The two calls run in order after the garden has opened: no invitations gives 0, then 900 gives
  // 1.
  expect([closed, lit(0), lit(900)]).toEqual([undefined, 0, 1])
})

test('the hive stays at its last level, and takes no more honey than its limit lets it use', () => {
  play('m1')
  const hive = retrv('YhyProxy')
  // Experience far beyond the table, with the limit at its last level, 20; the level must stop
  // there and offer no further rise.
  notice(OZ_NETS.SC_FENGCHAO_INFO, { exp: 999_999, sk_lv: 0, max: 20 })
  expect([hive.fchao_info?.fchao_lv, hive.is_fchao_upgrade()]).toEqual([20, false])
  // level 3 begins at 300 experience, and a honey gives 50
  expect([honey_room(0, 3), honey_room(299, 3), honey_room(300, 3)]).toEqual([6, 1, 0])
})

test('a level of the bees is paid as the next row says', () => {
  play('m1')
  const row = { type: 1, cost_equip_type: 4, cost_equip_id: 3275 }
  // By place: the row of level 3 costs 20 and the row of level 4 costs 40.
  const costs = [0, 10, 20, 40]
  set_table(
    'FCHAO_SKILL',
    costs.map((cost, place) => ({ ...row, id: place + 1, level: place + 1, cost })),
  )
  // The step from 3 to 4 is charged by the row of level 4, hence 40 and not 20.
  expect(bee_skill().cost(3, 4)).toEqual([{ type: 4, id: 3275, num: 40 }])
})

test('the stars of the banquet ask for its host alone, whom the first row names, and for his keepsake', () => {
  play('m1')
  // The first row asks for hero 130 himself, the later ones for his keepsake: "130#2" means hero
  // 130 with star 2. unlock_level is the cap that a row grants.
  set_table('GARDENSJLOCK', [
    { hero_id: 130, keepsake_star: '', unlock_level: 3 },
    { hero_id: 0, keepsake_star: '130#2', unlock_level: 6 },
    { hero_id: 0, keepsake_star: '130#5', unlock_level: 10 },
  ])
  const is_host = (hero: number): boolean => hero === 130
  // He is owned in each case and only the star differs: 0 meets just the first row, 2 reaches the
  // second but not the third, and 5 meets them all.
  const caps = [0, 2, 5].map((star) => star_cap({ owns: is_host, star_of: (hero) => (is_host(hero) ? star : 0) }))
  expect(caps).toEqual([3, 6, 10])
})
