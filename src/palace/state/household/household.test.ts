/*
 * Plays the palace state against the development server and checks the lists, counts and requests
 * that come of it. A test starts from at_home, with the household that the server holds, or from
 * peopled, which sends notices with people made up for the case. Both return the page, which shows
 * what was sent and told, and the joined proxy. ask and notice then change the state, and
 * clock.step lets the timers and waiting requests run. The filter, the addresses and the odds of a
 * birth are tried as well.
 */
import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { fz_zt, hz_zt, nsf_user_data } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { stand_in } from '#core/testing'
import { palace as tools } from '#core/tools/palace'
import { server_clock } from '#core/tools/server_clock'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { household } from '#dev/server/household'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { address_of, addressed } from '../address'
import type { KinFilter } from '../kin_filter'
import { birth_quality } from '../odds'
import { as_child, as_consort, is_child, type Person } from '../records'
import { SEATS } from '../seats'

function load(): void {
  for (const t of [OZ_NETS.CS_HERO_INFO, OZ_NETS.CS_YXD_DATA, OZ_NETS.CS_HZS_DATA]) ask({ t })
}

function at_home(member = 'm1') {
  const page = play(member)
  load()
  page.hush()
  return { page, palace: retrv('PalaceProxy') }
}

/** A palace with only these consorts and children. */
function peopled(feizi: object[], info1: object[] = []) {
  // Both notices are for palace 0 and leave it five free places for children; tests that count
  // free places start from that 5.
  const page = play('m1')
  notice(OZ_NETS.SC_YXD_DATA, { palace_id: 0, state: 1, hz_kongwei: 5, feizi })
  notice(OZ_NETS.SC_HZS_DATA, { palace_id: 0, info1 })
  page.hush()
  return { page, palace: retrv('PalaceProxy') }
}

/** Her record on the server, as a handler has it. */
function visit_of({ server: { world } }: Playing): Visit {
  // The account is that of m1 whichever member plays, so this fits only pages of m1. The player is
  // the server's live record: what a test changes in it comes back with the next load. say and add
  // do nothing, so a gift announces nothing.
  const account = world.account('m1')
  const player = account.players[account.last] as Visit['player']
  return { world, account, player, now: server_clock.s_time, say() {}, add() {} }
}

/**
 * Records keep their ids as text; as numbers they compare with plain lists. A list that is not
 * there yet gives an empty one.
 */
const ids = (people: readonly { id: string }[] = []): number[] => people.map(({ id }) => Number(id))

test('children and kin are heroes, never consorts, whoever sends them', () => {
  const { palace } = at_home('top1')
  const never = [107, 115, 136, 196, 565]
  const heroes = Object.values(retrv('HeroProxy').heroes).map(({ mid }) => mid)
  const missing = () => heroes.filter((mid) => !palace.get_curr_mn_bymid(mid)).sort()
  expect(missing()).toEqual(never)
  const feizi = never.map((mid) => ({ id: 9000 + mid, mid }))
  // A child goes by the mid 1000 plus its id, so child 3 would be sent as 1003. The other id,
  // 8003, makes sure that it is known by its mid.
  const own = ids(palace.hzs_list1).map((id) => ({ id: 8000 + id, mid: 1000 + id }))
  const small = [hz_zt.baby, hz_zt.child].map((zhuangtai) => ({
    id: 7000 + zhuangtai,
    mid: 7000 + zhuangtai,
    zhuangtai,
  }))
  const before = Object.keys(palace.mn_d)
  // Also where the table does not say so.
  set_table(
    'HEROHOUGONG',
    ApiTool.getAPI('HEROHOUGONG').map(({ no_consort: _, ...row }) => row),
  )
  // Three ways in are tried with each of them: as a newcomer, as a change of fields and within a
  // whole load. None may add a key to mn_d, although the table has just lost its no_consort marks.
  for (const one of [...feizi, ...own, ...small]) {
    palace.add_new_fz(one)
    palace.set_fz_data(one)
    notice(OZ_NETS.SC_YXD_DATA, { palace_id: 0, state: 1, feizi: [one] })
  }
  expect([Object.keys(palace.mn_d), palace.check_scfz_has(107)]).toEqual([before, true])
  expect(own.filter(({ mid }) => palace.get_curr_mn_bymid(mid))).toEqual([])
})

test('one who grew up in another palace is no child here', () => {
  const { palace } = peopled([{ id: 1, mid: 1001, zhuangtai: hz_zt.adult }])
  palace.add_new_fz({ id: 2, mid: 1002, zhuangtai: hz_zt.marry })
  // Even a later change to baby must not make this record pass for a child.
  palace.up_fz_info(2, { zhuangtai: hz_zt.baby })
  expect(Object.values(palace.mn_d).map(is_child)).toEqual([false, false])
})

test('an award brings a consort once; a second time, wherever she lives by then, or for a child, it is a keepsake', () => {
  const { page, palace } = at_home()
  const given = give(visit_of(page), '36#220#1|36#220#1|36#107#1')
  expect(given.map(({ id }) => id)).toEqual([220, 7004, 7004])
  load()
  expect([220, 107].map((mid) => palace.get_curr_mn_bymid(mid)?.name)).toEqual(['夜合', undefined])
  // She is moved before the third gift, so a search of the palace where she arrived would not be
  // enough to find her.
  ask({ t: OZ_NETS.CS_GONGYUAN_ANZHI, mid: '220' })
  expect(give(visit_of(page), '36#220#1')).toMatchObject([{ id: 7004 }])
})

test('appointed deals end one after the other', () => {
  const page = play('m1')
  const { player, now } = visit_of(page)
  for (const [place, child] of household(player).children.slice(-2).entries())
    Object.assign(child, { heishi_appoint_res: now + 20 + 20 * place, to_name: '邻家', jiage: 9 })
  load()
  // The two deals end 20 and 40 seconds from now. The steps add up to 0, 25 and 45 seconds, which
  // leaves 2, then 1, then none running.
  const running = [0, 25, 20].map((seconds) => {
    for (let second = 0; second < seconds; second++) clock.step(1000)
    return retrv('PalaceProxy').hzs_list1.filter(({ to_name }) => to_name).length
  })
  expect(running).toEqual([2, 1, 0])
})

test('a consort joins once, as her table says; when she leaves her treasure is free', () => {
  const { page, palace } = peopled([])
  // The second arrival, with pet 50, changes nothing: pet stays 3 and one task is reported. The
  // charm of 999 that was sent gives way to the 75 of the table.
  for (const pet of [0, 50]) palace.add_new_fz({ id: 4, mid: 201, pet, meili: 999, cizi: '安' })
  expect(palace.mn_d[4]).toMatchObject({ name: '苏折柳', meili: 75, pet: 3, weifen: 13, cizi: '', skill_level: [1, 1] })
  expect(page.bodies('SHITU_TASK')).toHaveLength(1)
  // A treasure names a consort by her mid less 1000, here 201 - 1000 = -799, and a child by its
  // plain id, so the two cannot be mixed up.
  palace.bj_info[7] = { noble: 7, level: 1, star: 0, type: 1, zinv_id: -799 }
  expect([palace.del_feizi(201)?.id, palace.del_feizi(201), palace.feizi_nums[0]]).toEqual(['4', null, 0])
  expect(palace.bj_info[7]).toMatchObject({ type: 0, zinv_id: 0 })
})

test('what is sent as text, broken or not at all becomes a usable record', () => {
  const sent = { id: 1, mid: '1001', pet: 'x', cizi: '0', skill: '[3,"4"]', feizi_birth: '{', is_associated: null }
  // The second record has no id and must vanish, so exactly one consort is expected.
  const { palace } = peopled([{ ...sent, wqj_res: '600', jplj_res: '600' }, {}])
  expect(Object.values(palace.mn_d)).toMatchObject([
    { id: '1', mid: 1001, pet: 0, cizi: '0', skill: [3, 4], feizi_birth: {}, is_associated: [0], daoju2: 2 },
  ])
  // Both fields are sent as '600', but wqj_res is time left and is stored as the moment of its
  // end, while jplj_res stays a number.
  expect(palace.mn_d[1]).toMatchObject({ wqj_res: server_clock.s_time + 600, jplj_res: 600 })
})

// Without a picked order the charming come first: 100, 88, 80, 9 gives 3, 1, 4, 2, and null picks
// nothing. With px 1 the order goes by pet: 100, 9, 8 and none. The choices of one bar widen the
// result: state_yxd 1 and 2 finds the resting 1 and the 4 with a treasure. Several bars narrow it,
// as daishu and cultural leave only 3. The main palace is choice 1 of shudi, so all four pass.
test.each<[KinFilter, number[]]>([
  [{ cultural: [null], px: [null] }, [3, 1, 4, 2]],
  [{ px: [1] }, [2, 1, 3, 4]],
  [{ type: [1] }, [1, 2]],
  [{ type: [2], px: [6] }, [4, 3]],
  [{ state_yxd: [1, 2] }, [1, 4]],
  [{ daishu: [0], cultural: [3, 2] }, [3]],
  [{ meili: [4] }, [1, 4]],
  [{ shudi: [1] }, [3, 1, 4, 2]],
])('the hall filtered by %j', (filter, expected) => {
  // The mid 1000 is the border case: consort 2 still counts as a hero under type 1, while 3 with
  // 1001 falls under type 2. Consort 4 falls there too, in spite of her low mid.
  const { palace } = peopled([
    { id: 1, mid: 101, meili: 88, pet: 9, status: fz_zt.zyz },
    { id: 2, mid: 1000, meili: 9, pet: 100 },
    { id: 3, mid: 1001, meili: 100, pet: 8, avatar: 31_101, daishu: '3_0' },
    { id: 4, mid: 201, meili: 80 },
  ])
  // This treasure belongs to mid 201, that is to consort 4, and makes her busy for the second
  // choice of state_yxd.
  palace.bj_info[7] = { noble: 7, level: 1, star: 0, type: 1, zinv_id: -799 }
  palace.sxuan_mns(filter)
  expect(ids(palace.get_yxd_list())).toEqual(expected)
})

test('pages are cut after sorting, and a filter frees no seat', () => {
  // Charm rises with the id, so the sorted list runs from 90 down to 1. At 20 a page the second
  // one holds 70 to 51, and idx starts again at 1.
  const { palace } = peopled(Array.from({ length: 90 }, (_, at) => ({ id: at + 1, mid: 1001 + at, meili: at })))
  palace.shiqin_page = 2
  const page = palace.get_yxd_list()
  expect([page.length, page[0]?.id, page[0]?.idx, page.at(-1)?.id]).toEqual([20, '70', 1, '51'])
  // All the mids lie above 1000, so the filter for heroes leaves nobody. The check of the seats
  // must still see all 90.
  palace.sxuan_mns({ type: [1] })
  expect([palace.get_yxd_list('all'), tools.check_hougong_num('yxd')]).toEqual([[], false])
})

test('a rest ends by itself', () => {
  const { page, palace } = peopled([])
  const feizi = [{ id: 1, mid: 201, status: fz_zt.zyz, zyz_time: server_clock.s_time + 5 }]
  notice(OZ_NETS.SC_YXD_DATA, { palace_id: 0, state: 1, feizi })
  // The rest lasts 5 seconds: after 3 she is still resting, after 13 she is well, and one update
  // has been told.
  clock.step(3000)
  expect(palace.mn_d[1]?.status).toBe(fz_zt.zyz)
  clock.step(10_000)
  expect([palace.mn_d[1]?.status, page.bodies('FZ_UPDATE').length]).toEqual([fz_zt.well, 1])
})

test('places are paid for until the purse is empty; they, the switch and the count of all children outlast a second load', () => {
  const { page, palace } = at_home()
  // Type 1 buys places for children and type 2 seats for consorts. Five tries at the first run
  // past the last place, which the float confirms.
  for (let turn = 0; turn < 5; turn++) ask({ t: OZ_NETS.CS_XIWEI, type: 1, palace_id: 0 })
  expect(page.floats().at(-1)).toBe('席位已全部开启')
  for (let turn = 0; turn < 3; turn++) ask({ t: OZ_NETS.CS_XIWEI, type: 2, palace_id: 0 })
  ask({ t: OZ_NETS.CS_YXD_GBZTAI, status: 0, palace_id: 0 })
  // The free places must stay the limit less those present, 16 - 5 = 11. The last figure also
  // counts children who no longer live here.
  const state = () => [
    palace.check_hzs_num(),
    palace.res_hzs[0],
    palace.HOUGONG_NUM,
    palace.is_open,
    palace.hz_total_num,
  ]
  // four of her nine have left
  expect(state()).toEqual([{ now: 5, max: 16 }, 11, 92, 0, 9])
  expect(retrv('DataProxy').get_currency(itemtype.ZIJIN)).toBe(1205 - 1000 - 150)
  load()
  expect(state()).toEqual([{ now: 5, max: 16 }, 11, 92, 0, 9])
})

test('a place belongs to the palace that she bought it for, though she looks at another by now', () => {
  const { page, palace } = at_home()
  const places = () => [0, 1].map((place) => palace.check_hzs_num(place).max)
  const [here = 0, there] = places()
  // The reply is set by hand and names no palace. The request says 0 and the view says 1 by then,
  // so only a handler that prefers the request to the view raises the right limit.
  page.server.by_hand({ CS_XIWEI: { state: 3, type: 1, buy_num: 1 } })
  palace.palace_id = 1
  ask({ t: OZ_NETS.CS_XIWEI, type: 1, palace_id: 0 })
  expect(places()).toEqual([here + 1, there])
})

test('the question about a place names the currency that its palace takes', () => {
  const { page, palace } = at_home()
  // The row is replaced so that the test fixes the price. The question has to take the name of the
  // currency from the type and id in that price.
  set_table('PALACEMAIN', [{ palace_id: 0, seats_cost1: '2#0#40' }])
  palace.show_buy_xiwei(SEATS.consort)
  expect(JSON.stringify(page.bodies('POP_VIEW'))).toContain('元宝')
})

test('twins are born once, and the study counts them with those who were there', () => {
  const { page, palace } = peopled([], [{ id: 1, name: '安', meili: 120 }])
  // Collects what the study is told. With charms of 120, 100 and 81, two children reach 100 and
  // one lies between 80 and 100, hence 2 and 1, told again with the second notice.
  const counted: number[] = []
  stand_in('NSFProxy', { change_user_nsf_data: (_: number, count: number) => counted.push(count) })
  const zinv_info = [100, 81].map((meili, at) => ({ id: at + 2, meili, avatar: 511_101, zhuangtai: hz_zt.adult }))
  // The second round repeats the same birth. The list, the total of 3 and the single weekly task
  // show that nobody is added twice, and the state is baby although adult was sent.
  for (let turn = 0; turn < 2; turn++) notice(OZ_NETS.SC_HZS_BABY, { zinv_info })
  expect([ids(palace.hzs_list1), palace.hzs_list1_copy, counted]).toEqual([
    [3, 2, 1],
    ['2', '3'],
    [2, 1, 2, 1],
  ])
  expect([palace.hzs_list1[0]?.zhuangtai, palace.hzs_total1_all[0]]).toEqual([hz_zt.baby, 3])
  expect(page.bodies('WEEKLYTASK_FINISH')).toHaveLength(1)
  expect(page.bodies('CHENGJIU_FINISH')).toContainEqual({ type: 1051, num: 1 })
  expect(retrv('DataProxy').get_tishi('palace_hzs_0')).toBeTruthy()
})

test('coming home, moving and leaving keep the order and the free places right', () => {
  const { palace } = peopled(
    [],
    [9, 8, 5, 3].map((id) => ({ id })),
  )
  palace.res_hzs[1] = 5
  // Of the three only 7 and 2 are new, so the free places fall from 5 to 3. Child 8 moving out
  // makes 4 and takes one of the 5 in palace 1; child 3 leaving makes 5 again. The total goes 4,
  // 6, 5, 4 in step. Child 8 stays in the list, which covers all palaces and runs from the highest
  // id down.
  palace.add_hzs_adult({ a: { id: 7 }, b: { id: 2 }, known: { id: 9 } })
  palace.up_hz_data({ id: 8, palace_id: '1' })
  palace.remove_hz_by_id('3')
  expect([ids(palace.hzs_list1), palace.res_hzs, palace.hzs_total1_all]).toEqual([
    [9, 8, 7, 5, 2],
    [5, 4],
    [4, 1, 0, 0, 0],
  ])
})

test('the study counts the charming children who live here now', () => {
  // The charms sit on the borders: 80 counts nowhere, 99 as gaomei_zinv and 120 as baimei_zinv.
  const children = [80, 99, 120].map((meili, at) => ({ id: at + 1, name: '安', meili, zhuangtai: hz_zt.adult }))
  const { palace } = peopled([], children)
  const { baimei_zinv, gaomei_zinv } = nsf_user_data
  const counted = () => [baimei_zinv, gaomei_zinv].map((kind) => retrv('NSFProxy').has_num[kind])
  const before = counted()
  // One more point moves 80 to 81, into the lower group, and 99 to 100, out of it into the higher.
  // That makes 2 and 1, and the child with 120 leaving makes 1 and 1.
  for (const id of [1, 2]) palace.up_hz_data({ id, meili: (palace.get_hz1_by_id(id)?.meili ?? 0) + 1 })
  const grown = counted()
  palace.remove_hz_by_id(3)
  expect([before, grown, counted()]).toEqual([
    [1, 1],
    [2, 1],
    [1, 1],
  ])
})

test('the quarters: an empty filter has no page, a late page leaves the list, and a new filter drops those of the server', () => {
  const { page, palace } = at_home()
  // Choice 5 of state_hz means busy with a treasure, which fits no child here, so the page number
  // is 0. Choices 1 and 3 find a baby without a name and an adult who awaits a title.
  palace.hzs_shaixuan = { state_hz: [5] }
  expect([palace.get_page_data(), palace.hzs_page1]).toEqual([[], 0])
  palace.hzs_shaixuan = { state_hz: [1, 3] }
  expect([palace.get_page_data()?.map(({ name }) => name), palace.hzs_page1]).toEqual([['', '初晴'], 1])
  // This page belongs to list 3 while another is shown: it must be kept for later without
  // replacing what she sees.
  notice(OZ_NETS.SC_HZS_DATA, { palace_id: 0, type: 3, page: 1, total3: 1, info3: [{ id: 77 }] })
  expect(ids(palace.get_page_data())).not.toContain(77)
  palace.cur_hzs_type = 3
  expect(ids(palace.get_page_data())).toEqual([77])
  palace.hzs_shaixuan = { meili: 2 }
  // undefined says that the page is still to come, unlike the empty list above, which is an
  // answer. The request goes out once the clock moves, with the filter as JSON text.
  expect(palace.get_page_data()).toBeUndefined()
  clock.step(1000)
  expect(page.sent(OZ_NETS.CS_HZS_DATA).at(-1)).toMatchObject({ type: '3', shaixuan: '{"meili":2}' })
})

test('a page that was asked for under another filter changes nothing under this one', () => {
  const { palace } = at_home()
  const answer_to = (filter: KinFilter | null, info2: object[]): void => {
    // The request comes back with the reply, its filter as text, and that tells a late page from
    // one that fits.
    const request = { type: 2, page: 1, shaixuan: JSON.stringify(filter) }
    notice(OZ_NETS.SC_HZS_DATA, { type: 2, page: 1, total2: info2.length, info2 }, { request, place: '' })
  }
  const listed = () => [ids(palace.get_page_data()), palace.hzs_total2]
  palace.cur_hzs_type = 2
  palace.hzs_shaixuan = { meili: 1 }
  palace.hzs_shaixuan = { meili: 2 }
  answer_to({ meili: 2 }, [{ id: 72 }])
  // This is the late one: the filter has moved on to charm 2, so neither 71 and 73 nor their total
  // of 2 may appear.
  answer_to({ meili: 1 }, [{ id: 71 }, { id: 73 }])
  expect(listed()).toEqual([[72], 1])
  palace.hzs_shaixuan = null
  answer_to(null, [{ id: 71 }, { id: 72 }])
  answer_to({ meili: 2 }, [{ id: 72 }])
  expect(listed()).toEqual([[71, 72], 2])
})

test('a wedding moves the married on: each page that was there comes again', () => {
  const { page, palace } = at_home()
  const answer_to = (number: number, info2: object[]): void =>
    notice(OZ_NETS.SC_HZS_DATA, { type: 2, page: number, total2: 21, info2 })
  palace.cur_hzs_type = 2
  answer_to(1, [{ id: 71 }])
  answer_to(2, [{ id: 72 }])
  // Whoever leaves the first list by a wedding shifts the pages of the married, so both pages held
  // from before are out of date.
  palace.remove_hz_by_id(palace.hzs_list1[0]?.id ?? 0)
  const before = page.sent(OZ_NETS.CS_HZS_DATA).length
  palace.get_page_data()
  clock.step(1000)
  // Only the requests made since the wedding count. Both pages are asked for again, and page 2
  // comes back empty in place of 72.
  const asked = page.sent(OZ_NETS.CS_HZS_DATA).slice(before)
  expect([asked.map((request) => request.page), ids(palace.hzs_list2[2])]).toEqual([['2', '1'], []])
})

test('candidates for a hero: the able first, the others by what keeps them', () => {
  const titled = { avatar: 31_101, name: '安', fenghao: '宁', zhuangtai: hz_zt.adult }
  // Each child differs from the titled adult in one field, so its place in a list shows the effect
  // of that field. Their ids run from 4 to 8.
  const { palace } = peopled(
    [
      { id: 1, mid: 101 },
      { id: 2, mid: 202 },
      { id: 3, mid: 201 },
    ],
    [{ hy_state: 2 }, { fenghao: '' }, { is_associated: [101, 0] }, { res: 60 }, { meili: 90 }].map((own, at) => ({
      ...titled,
      ...own,
      id: at + 4,
    })),
  )
  expect([palace.pre_pq_team([8]), palace.pre_pq_team([3])]).toEqual([false, true])
  // Code 1 puts the able 8 and 2 ahead of those who are kept; 5, who has no title, and consort 1
  // are left out altogether. Code 11 gives the able alone and 22 the children who are kept, each
  // group in its order within the whole list.
  const lists = [1, 11, 13, 22, 4].map((code) => ids(palace.get_pq_arr_by_type(code)))
  expect(lists).toEqual([[8, 2, 7, 3, 6, 4], [8, 2], [2], [7, 6, 4], []])
})

test('one whom the server takes away leaves her hero too', () => {
  const { page, palace } = peopled([], [{ id: 5, is_associated: [101, 1] }])
  // The entry 15_1 contains the text 5_1. Only a comparison of the whole entry removes child 5 and
  // leaves child 15 in place.
  retrv('HeroProxy').add_new_hero({ id: 1, mid: 101, hz_equip: { 1: ['15_1', '5_1'] } })
  notice(OZ_NETS.SC_XUEMAI_DEL, { msg: [{ type: 1, target_id: 5 }] })
  expect([palace.hzs_list1, retrv('HeroProxy').get_hero_by_mid(101)?.hz_equip[1]]).toEqual([[], ['15_1']])
  expect(page.bodies('POP_VIEW')).toMatchObject([{ name: 'XMDISTip', param: { gltype: 1 } }])
})

test('a consort and a child of one id are told apart by every address', () => {
  // Both have the id 5, so an address needs more than that. The treasure uses type and a shifted
  // id, and for each way the address must lead back to the very person it was made from.
  const people: Person[] = [as_consort({ id: 5, mid: 201 }), as_child({ id: 5 })]
  expect(people.map((who) => address_of(who, 'treasure'))).toEqual([
    { type: 1, id: -799 },
    { type: 2, id: 5 },
  ])
  for (const way of ['treasure', 'growth', 'shine', 'dispatch', 'info', 'move', 'visit'] as const)
    expect(people.map((who) => addressed(address_of(who, way), way, people))).toEqual(people)
})

test('the odds of a birth', () => {
  play('m1')
  // charm 60 has the rates 7700 4000 1540 430, rank 13 has 7200 2200 520 60: 490, 1570 and 4140 of 14900
  const told = (fields: object, rank_only = false) =>
    birth_quality(as_consort({ meili: 60, weifen: 13, ...fields }), rank_only)
      .map(({ text }) => text)
      .join('')
      .match(/\+?[\d.]+%/g)
  // The rates are running totals, so neighbours are subtracted: 430 + 60 = 490, then 1540 + 520 -
  // 490 = 1570, then 4000 + 2200 - 2060 = 4140. The whole is 7700 + 7200 = 14900, and 490 of it is
  // 3.29%.
  expect(told({})).toEqual(['3.29%', '10.5%', '27.8%'])
  // With the rank alone the parts are 60, 460 and 1680, still of 14900, which gives 0.403%, 3.09%
  // and 11.3%. The deadline ahead adds the +20% to the best quality.
  expect(told({ deadline: server_clock.s_time + 9 }, true)).toEqual(['0.403%', '+20%', '3.09%', '11.3%'])
})

test.each([
  [{ type: 3, id: 1 }, 'POP_VIEW', { name: 'HzEditPop' }],
  [{ type: 1, id: 1002 }, 'POP_VIEW', { name: 'ZinvGrowup', param: 2 }],
  [{ type: 1, id: 1003 }, 'SCENE_CHANGE', { sname: 'HzHudongScreen', param: { id: '3' } }],
] as const)('the link %j leads to what the child needs first', (link, told, body) => {
  const grown = { name: '安', zhuangtai: hz_zt.adult }
  // The three children stand at three stages: no name yet, grown but without a title, and titled.
  // Links of type 1 give the id plus 1000, so 1002 is child 2, while type 3 gives the plain id.
  const { page, palace } = peopled([], [{ id: 1 }, { id: 2, ...grown }, { id: 3, ...grown, fenghao: '宁' }])
  palace.jump_hzs_lg(link)
  expect(page.bodies(told)).toMatchObject([body])
})

test('a link to one who has left is followed on the server', () => {
  const { page, palace } = peopled([])
  palace.jump_hzs_lg({ type: 3, id: 9 })
  // The request leaves only when the clock moves. Child 9 is asked for as 1009, and the view has
  // already turned to list 2.
  clock.step(1000)
  expect([page.sent(OZ_NETS.CS_FZ_INFO), palace.cur_hzs_type]).toMatchObject([[{ mid: '1009', type: '18' }], 2])
})

test('new ranks reach the collection hall as one step, from the lowest to the highest', () => {
  const { palace } = peopled([])
  const told: Record<number, object> = {}
  stand_in('CangJingGeProxy', { tell: (key: number, record: object) => Object.assign(told, { [key]: record }) })
  const kinds = [1, 7, 1, 4, 2]
  // Rewards fall from 12 to 8 as the ids rise, so ranks sorted by reward would swap old and now.
  // Rows 0 and 2 share kind 1 and must arrive as one step from 0 to 2.
  set_table(
    'JFENGAWARD',
    kinds.map((type_one, id) => ({ id, type_one, reward: 12 - id })),
  )
  palace.cal_tujian_jf([0, 1, 2, 3, 4], 201)
  expect(told).toMatchObject({
    100: { id: 201, old: { id: 0 }, now: { id: 2 } },
    201: { now: { id: 1 } },
    303: { now: { id: 3 } },
  })
})

test('a hero whose only line is closed says it, before and after the hall has told so', () => {
  const { palace } = at_home()
  const said = () => palace.random_sy_id(101)?.id
  expect(said()).toBe(1011)
  ask({ t: OZ_NETS.CS_SHICONG_SIYU, mid: 101, type: '' })
  expect([palace.hero_sy_info[101], said()]).toEqual([{}, 1011])
})

test('of a child that has grown up elsewhere the page learns when its growth should end', () => {
  const page = play('m1', undefined, { CS_HZS_SPEED: { state: 5 } })
  notice(OZ_NETS.SC_HZS_DATA, { palace_id: 2, info1: [{ id: 1, zhuangtai: hz_zt.child }] })
  // She has not asked for it, so she does not read that it fails.
  page.server.faults.add(OZ_NETS.CS_HZS_DATA, -1)
  // The child lives in palace 2, so that palace has to be asked for, not the one in view. The
  // silence of the page is checked with a load that is made to fail.
  retrv('PalaceProxy').check_growth(1)
  clock.step(1000)
  expect(page.sent(OZ_NETS.CS_HZS_DATA)).toMatchObject([{ palace_id: '2' }])
  expect(page.bodies('SHOW_TOP_UI')).toEqual([])
})

test('what the server tells anew of consorts leaves their skills and links as they were', () => {
  play('m1')
  ask({ t: OZ_NETS.CS_YXD_DATA })
  const known = () => Object.values(retrv('PalaceProxy').mn_d).map(({ skill, is_associated }) => [skill, is_associated])
  // The lists hold the live arrays of the records. Without a copy a change made in place would
  // alter both sides, and the comparison would hold whatever happened.
  const before = structuredClone(known())
  // If no consort had a skill, the comparison below would prove nothing.
  expect(before.flatMap(([skill]) => skill).length).toBeGreaterThan(0)
  ask({ t: OZ_NETS.CS_YXD_STATE })
  expect(known()).toEqual(before)
})
