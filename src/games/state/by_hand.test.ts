/** The games within the game against answers that were written by hand, as the game's own server gives them. */
import { expect, test } from 'vitest'
import { by_itself } from '#core/cause'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { get_item_num } from '#core/tools/owned'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { ask_again } from '#social/state/chat/notices'

/** What the last pop-up of that name shows. */
const shown = (page: Playing, view: string): unknown =>
  page.bodies(OZ_NOTICE.POP_VIEW).findLast(({ name }) => name === view)?.param

/**
 * The shop is asked by id 1, but what she owns is counted under furniture 101.
 */
const SHOP_ROW = { id: 1, furniture: 101 }

// The answers are kept small and the proxy must fill the gaps: the villa has no name here, its
// gifts come keyed by type and id, and its rubbish comes as a pair.
test('the villa: what she buys, sweeps, collects, keeps and visits; a refusal changes nothing', () => {
  const villa = () => retrv('BieYuanProxy')
  const gift = (id: number, shuliang: number) => ({ type: 4, id, shuliang })
  const page = play('old1', undefined, {
    CS_BIEYUAN_MAIN: {
      has_furn: { 3: { furn_id: 205, type: 2, num: 2 } },
      res_time: 0,
      detail: '205|3|3|0',
      sty: 0,
      gift_time: 0,
      giftAwards: { 4901: gift(901, 3), 4904: gift(904, 1) },
      rubbish: [2, 1],
    },
    // Answers written as functions give back what was asked, so the proxy sees the same ids that
    // the page sent.
    CS_FURNITURE_BUY: ({ id, num }) => ({ state: 3, id, num, cost: [gift(91_201, 4)] }),
    CS_BY_CLEAN: { state: 4, up: { rubbish_num: 1 }, awards: [gift(901, 500)] },
    CS_BIEYUAN_GATHER: { state: 1, giftAwards: { 4904: gift(904, 1) } },
    CS_BIEYUAN_FANGAN: ({ suit_id, detail, type }) => ({ state: 1, suit_id, detail, type }),
    CS_BY_OTHER: {
      state: 1,
      other_id: 8,
      other_sid: 1,
      sid: 1,
      data: { detail: null, sty: 70, furn_name: '春日别苑' },
    },
  })
  ask({ t: OZ_NETS.CS_BIEYUAN_MAIN })
  // The missing name becomes the default text, the pair [2, 1] counts as 2, and the keyed gifts
  // become a list.
  expect(villa().by_data).toMatchObject({ name: Lang.zdbyuan, rubbish: 2, giftAwards: [{ id: 901 }, { id: 904 }] })

  ask(
    { t: OZ_NETS.CS_FURNITURE_BUY, id: SHOP_ROW.id, num: 1 },
    { t: OZ_NETS.CS_BY_CLEAN },
    { t: OZ_NETS.CS_BIEYUAN_GATHER, flag: 0, type: 4, id: 901 },
  )
  // 205 keeps the 2 it came with and 101 is new with 1. Cleaning has set rubbish to 1, and gift
  // 901 is gone because the answer to the gathering no longer names it.
  expect(villa().has_furn).toEqual({ 205: 2, [SHOP_ROW.furniture]: 1 })
  expect(villa().by_data).toMatchObject({ rubbish: 1, giftAwards: [{ id: 904 }] })
  ask({ t: OZ_NETS.CS_BIEYUAN_FANGAN, flag: 0, type: 'save', suit_id: 2, detail: '205|3|3|0' })
  expect(villa().by_fangan).toEqual({ 2: '205|3|3|0' })
  ask({ t: OZ_NETS.CS_BY_OTHER, other_id: 8 })
  // A villa whose detail is null can still be previewed; worth is its sty.
  expect(shown(page, 'BYPreviewAlert')).toMatchObject({ title: '春日别苑', worth: 70 })

  // Now the same request is refused: a float tells why, and rubbish stays at 1.
  page.server.by_hand({ CS_BY_CLEAN: { state: 3 } })
  ask({ t: OZ_NETS.CS_BY_CLEAN })
  expect([page.floats().at(-1), villa().by_data?.rubbish]).toEqual([Lang.byrubbish02, 1])
})

// One long answer feeds several parts of the proxy at once; the later requests then change parts
// of it and must leave the rest alone.
test('the feast: what she has cooked, paid, exchanged and fought', () => {
  const feast = () => retrv('ActyZXSYProxy')
  const page = play('act256', undefined, {
    CS_ZXSY_INIT: {
      state: 1,
      zxsy_data: { point: 40, k_type: 0, type_time: 0, pot_num: 4, is_friend: 0, is_qinmi: 0, ann_open: 0 },
      ill_data: { is_ill: 0, time: 0 },
      cook_data: {},
      plate_data: [{ plate_id: 1, state: 0 }],
      treatment_num: 0,
      cook_num: 1,
      eat_num: 2,
      my_res: 3,
      my_stolen: 4,
      pay_total_day: 2,
      pay_sum_day: 600,
      act_zxsy_task_data: [
        { type: 6, num: 90, is_achi: 0 },
        { type: 2, num: 5, is_achi: 2 },
      ],
      act_zxsy_task_award_data: [{ task_id: 3, is_achi: 0 }],
      userNumData: { challenge_num: 4, finish_num: 1, damage: 700 },
      userLog: [1],
      ex_data: [{ ex_id: 7, num: 2 }],
      gift_buy: [],
    },
    CS_ZXSY_COOK: {
      state: 1,
      cook_data: [
        { pot_id: 1, id: 5, time: 2_000_000_000 },
        { pot_id: 3, id: 6, time: 9 },
        { pot_id: 4, id: 7, time: 8 },
      ],
    },
    CS_SHTY_FIGHT: {
      state: 6,
      act_id: 256,
      num: 3,
      damage: 0,
      saodang: 1,
      update: { challenge_num: 1, finish_num: 4 },
    },
  })
  ask({ t: OZ_NETS.CS_ZXSY_INIT, act_id: 256 })
  // The row of type 2 says 5, yet task_data[2] is 2, while the 5 turns up in cj_data. Entry 7 has
  // no row at all and takes the 600 of pay_sum_day.
  expect(feast().task_data).toMatchObject({ 2: 2, 6: 90, 7: 600 })
  expect([feast().cj_data[2], feast().cj_data[6], feast().task_ylq]).toEqual([5, 40, [3]])
  expect(retrv('JingJiProxy').exchanged(256)).toEqual({ 7: 2 })

  ask({ t: OZ_NETS.CS_ZXSY_COOK, act_id: 256, cook_id: '1', num: '1' })
  // With pot_num 4, pots 4 and 3 are done, as their times 8 and 9 are long past, the earlier one
  // first. Pot 1 cooks until a far time, pot 2 is idle, 5 is the next to be had and 6 is locked.
  const pots = feast().pots.map(({ pot_id, state }) => `${pot_id} ${state}`)
  expect(pots).toEqual(['4 done', '3 done', '1 cooking', '2 idle', '5 next', '6 locked'])
  // Ten fights are asked for and three are granted, so the pop-up shows 3. The update names no
  // damage, and the 700 from the beginning stays.
  ask({ t: OZ_NETS.CS_SHTY_FIGHT, act_id: 256, num: 10, saodang: 1 })
  expect([feast().shty_data, shown(page, 'JJCKuaFuSLYJ2Alert')]).toMatchObject([
    { challenge_num: 1, damage: 700 },
    { num: 3 },
  ])

  // Illness and host are set on the proxy directly, to spare the requests that would lead there.
  // The time lies far ahead, so she does not get well by waiting.
  feast().ill_data = { is_ill: 1, time: 4_000_000_000 }
  feast().to_data = { user_id: 9, name: '沈青' }
  page.server.by_hand({
    CS_ZXSY_CURE: { state: 1 },
    CS_ZXSY_OTHERROOM: { k_type: 1, type_time: 4_000_000_000, plate_data: [], feeding: [], can_eat: 1 },
  })
  ask({ t: OZ_NETS.CS_ZXSY_CURE, act_id: 256 }, { t: OZ_NETS.CS_ZXSY_OTHERROOM, act_id: 256, to_id: 9 })
  // The cure ends the illness before its time and counts as the first treatment; the other room is
  // feasting because its type_time is still to come.
  expect([feast().ill, feast().treatment_num, feast().host_feasts]).toEqual([false, 1, true])

  page.server.by_hand({ CS_ZXSY_COOK: { state: 6 } })
  ask({ t: OZ_NETS.CS_ZXSY_COOK, act_id: 256, cook_id: '1', num: '1' })
  expect(page.floats().at(-1)).toBe(Lang.zxsy042)
  page.server.by_hand({ CS_ZXSY_INIT: { state: 2 } })
  // Without this the float of the refused cooking would still be in the list that has to be empty.
  page.hush()
  // The same request is refused, but nobody tapped for it, so no float may appear. The clock has
  // to move on before the check, to give the repeated request time to go out.
  by_itself(() => ask_again([{ t: OZ_NETS.CS_ZXSY_INIT, act_id: 256 }]))
  clock.step(1000)
  expect(page.floats()).toEqual([])
})

test("other people's feasts: a safe meal does her no harm, and after a fight that counts for nothing she sees their kitchen anew", () => {
  const host = 9
  const ill_data = { is_ill: 1, time: 4_000_000_000 }
  const page = play('act256', undefined, {
    // Both meals get the same ill_data. With type 0 it must be passed over, and eat_num stays 0;
    // with type 1 she falls ill and eat_num becomes 1.
    CS_ZXSY_EAT: ({ type }) => ({ state: 14, my_point: 55, type: Number(type), add_feed: 1, ill_data }),
    CS_ZXSY_VEGETEAL: { state: 6 },
    CS_ZXSY_OTHERCOOK: { items: { 91101: 0 }, to_stolen: 2, my_res: 1 },
  })
  const feast = retrv('ActyZXSYProxy')
  const act_id = 256
  ask({ t: OZ_NETS.CS_ZXSY_INIT, act_id })
  feast.to_data = { user_id: host, name: '沈青' }
  const eaten = [0, 1].map((type) => {
    ask({ t: OZ_NETS.CS_ZXSY_EAT, act_id, plate_id: 1, to_id: host, type })
    return [feast.eat_num, feast.ill]
  })
  expect(eaten).toEqual([
    [0, false],
    [1, true],
  ])
  ask({ t: OZ_NETS.CS_ZXSY_VEGETEAL, act_id, to_id: host, item_id: 91_101 })
  // The new my_res and to_item stand in the answer to CS_ZXSY_OTHERCOOK, which is not asked for
  // here: the page must have sent it by itself after state 6.
  expect([page.floats().at(-1), feast.my_res, { ...feast.to_item }]).toEqual([Lang.zxsy020, 1, { 91101: 0 }])
  page.server.by_hand({ CS_ZXSY_VEGETEAL: { state: 8, awards: [] } })
  ask({ t: OZ_NETS.CS_ZXSY_VEGETEAL, act_id, to_id: host, item_id: 91_101 })
  expect(shown(page, 'FightResult2View'), 'a lost fight has its end, whatever else is told').toMatchObject({
    sl: false,
  })
})

// The answer to using a map names no prize. It comes beforehand as a notice of its own, and the
// page has to bring the two together.
test('treasure maps: what lay there comes by itself, and its place in the list tells which map it was', () => {
  const maps = () => retrv('CbtuProxy')
  const map = (id: number) => ({ id, map_high: 1, address_id: 1001 })
  const page = play('old1', undefined, {
    CS_CBT_MAIN: { data: [1, 2, 3].map(map), open: 0, good_event: '1_4', bad_event: '2' },
    CS_CBT_USE: ({ h_id }) => ({ state: 1, h_id, item_num: 0 }),
    CS_CBT_LP: { state: 3 },
  })
  ask({ t: OZ_NETS.CS_CBT_MAIN })
  // Events come as text joined by underscores: '1_4' becomes [1, 4], and a lone '2' becomes [2].
  expect(maps().hangli_cb).toEqual({ good_event: [1, 4], bad_event: [2] })
  // Sent before the map is used, since the pop-up afterwards shows what this notice brought.
  facade.sendNotification(OZ_NETS.SC_DATA_AWARD, { awards: [{ type: 4, id: 901, shuliang: 2 }], type: 'add' })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  awards.set_item_num(OZ_ITEM.xblp, 5)
  ask({ t: OZ_NETS.CS_CBT_USE, h_id: 2 })
  // The answer says item_num 0, which must not be taken for the number she has left.
  expect(get_item_num(OZ_ITEM.xblp), 'compasses that have not led her').toBe(5)
  // Map 2 is gone from between 1 and 3, and the pop-up carries the awards of the notice.
  expect([maps().maps.map(({ id }) => id), shown(page, 'PRewardAlert')]).toMatchObject([
    [1, 3],
    { item: [{ id: 901 }] },
  ])
  // A refused use leaves map 3 in the list, so two maps remain; the last float belongs to the
  // second request.
  page.server.by_hand({ CS_CBT_USE: ({ h_id }) => ({ state: 0, h_id }) })
  ask({ t: OZ_NETS.CS_CBT_USE, h_id: 3 }, { t: OZ_NETS.CS_CBT_LP, open: 0 })
  expect([maps().maps.length, page.floats().at(-1)]).toEqual([2, Lang.xblp07])
})

// The fight answers with newTimestamp, 600 earlier than the old deadline, and the map must take it
// over.
test('a secret map: a fight makes it open sooner, and it gives its prize once', () => {
  const until = 4_000_000_000
  const page = play('old1', undefined, {
    CS_MIBAOCBT_MAIN: { data: [{ id: 4, is_use: 1, deadline: until, address_id: 1 }], challenge_num: 0, inc_id: [] },
    CS_MIBAOCBT_ZD: {
      state: 6,
      cishu: 1,
      type: 0,
      damage: 50,
      max_damage: 50,
      newTimestamp: until - 600,
      awards: [],
    },
    CS_MIBAOCBT_LQ: { state: 4, inc_id: [7] },
  })
  const maps = retrv('CbtuProxy')
  ask({ t: OZ_NETS.CS_MIBAOCBT_MAIN }, { t: OZ_NETS.CS_MIBAOCBT_ZD, id: 4, to_id: 0, num: 1, type: 0 })
  expect([maps.in_use[0]?.deadline, maps.treasure_tz.challenge_num]).toEqual([until - 600, 1])
  expect(shown(page, 'FightResult2View')).toMatchObject({ damage: 50 })
  ask({ t: OZ_NETS.CS_MIBAOCBT_LQ, id: 4 })
  // Once the prize is taken the map leaves the list, and inc_id is the one from the answer.
  expect([maps.treasure_mibao, maps.inc_id]).toEqual([[], [7]])
})

test('the secret maps of a friend are told by themselves, and her help makes them open sooner', () => {
  const until = 4_000_000_000
  // The answer for a single fight, put in place later; the first answer below is for three fights
  // at once.
  const once = { state: 6, to_id: 77, cishu: 1, type: 1, damage: 50, max_damage: 50, newTimestamp: until, awards: [] }
  const page = play('old1', undefined, {
    CS_MB_HY: { data: { 0: { user_id: 77, name: '沈青', qinmi: 5, deadline: until } } },
    CS_MB_MAP: { data: [{ id: 4, is_use: 1, deadline: until, address_id: 1 }] },
    CS_MIBAOCBT_ZD: {
      state: 6,
      to_id: 77,
      cishu: 3,
      type: 2,
      damage: 50,
      max_damage: 50,
      newTimestamp: until - 600,
      awards: [{ type: 4, id: 901, shuliang: 10 }],
    },
  })
  const maps = retrv('CbtuProxy')
  ask({ t: OZ_NETS.CS_MB_HY }, { t: OZ_NETS.CS_MB_MAP, to_id: 77 })
  // The friends come keyed by number and become a list; the maps are kept apart under the friend's
  // id.
  expect([maps.hy_data.length, maps.maps_of(77)]).toMatchObject([1, [{ id: 4, deadline: until }]])
  ask({ t: OZ_NETS.CS_MIBAOCBT_ZD, id: 4, to_id: 77, num: 3, type: 1 })
  expect([maps.maps_of(77)[0]?.deadline, maps.treasure_tz.assist_num]).toEqual([until - 600, 3])
  // The ten pieces of the answer are shared over three fights: 10 / 3 rounds down to 3 for each,
  // and the odd one is not shown.
  const each = [{ id: 901, shuliang: 3 }]
  expect(shown(page, 'BZMWenYZYJAlert')).toMatchObject({ to_id: 77, awards: [each, each, each] })
  page.server.by_hand({ CS_MIBAOCBT_ZD: once })
  ask({ t: OZ_NETS.CS_MIBAOCBT_ZD, id: 4, to_id: 77, num: 1, type: 0 })
  // One fight opens another view than three did. With damage and max_damage both 50, the first
  // line shows 100.
  expect(shown(page, 'FightResult2View')).toMatchObject({ showarr: [{ info: Lang.ld027, val: 100 }, {}] })
})

// The same state 2 has two meanings, told apart by to_id: a friend's map brings an alert, her own
// a float.
test('a friend whose secret map has opened meanwhile needs no help: she reads so, and her battle is over', () => {
  const page = play('m1', undefined, { CS_MIBAOCBT_ZD: { state: 2 } })
  const fight = { t: OZ_NETS.CS_MIBAOCBT_ZD, id: 4, num: 1, type: 0 } as const
  ask({ ...fight, to_id: 77 })
  expect(shown(page, 'AlertView')).toMatchObject({ param: Lang.bzmwen222 })
  ask({ ...fight, to_id: 0 })
  // The list holds exactly one float, so the request for the friend has added none.
  expect(page.floats()).toEqual([Lang.mbcbt09[2]])
})

// The final answer carries nothing but its state, so the score must be remembered from the move
// before it, and what the heroes add from the beginning.
test('the park: when time is up she has the points that were told before, and what her heroes add', () => {
  const page = play('act174', undefined, {
    CS_SWEET_INIT: { state: 3, start_time: 5000, hero_score: { 317: 100 } },
    CS_SWEET_XIAOCHU: {
      state: 4,
      inx: '0|1',
      score: 40,
      noble_score: 1,
      basic_score: 30,
      point_score: 9,
      cons_num: 1,
      max_cons_num: 1,
    },
    CS_SWEET_OVER: { state: 0 },
  })
  // The order matters: the end comes last, because it takes its 40 points from the second answer
  // and its 100 from the first.
  ask({ t: OZ_NETS.CS_SWEET_INIT }, { t: OZ_NETS.CS_SWEET_XIAOCHU, inx: '0|1' }, { t: OZ_NETS.CS_SWEET_OVER })
  // hero_score turns from a record into a list, in which a hero without an entry counts 0.
  expect(page.bodies(OZ_NOTICE.FRESH_VIEW).at(-1)).toEqual({
    type: 'end',
    end: { score: 40, hero_score: [0, 100] },
  })
})

test('the queen of flowers: she is known by her event, and gifts bring favour', () => {
  const queen = () => retrv('JFSProxy').hkxx_data
  const favor = { favor: 20, rank: 12, old_rank: 0, free_num: 1 }
  // The first gift is answered with a full favor, which replaces the old one; later answers leave
  // it out.
  const page = play('act199', undefined, {
    CS_HUAKUI_DATA: {
      id: 199,
      welfare: { mid: 123, hero_background: 2, hero_txt: '请坐|请' },
      favor,
      record: [1],
      rank: [],
    },
    CS_HUAKUI_PICK: { state: 2, awards: [], favor: { ...favor, favor: 30, free_num: 0 }, rank: [] },
  })
  ask({ t: OZ_NETS.CS_HUAKUI_DATA }, { t: OZ_NETS.CS_HUAKUI_PICK, id: 199, type: 1 })
  expect([queen()?.welfare.mid, queen()?.favor]).toMatchObject([123, { favor: 30, free_num: 0 }])
  // No answer names the favour now, neither the gift's nor the empty one for the ranking, so the
  // page must add the 100 by itself: 30 becomes 130.
  page.server.by_hand({ CS_HUAKUI_PICK: { state: 2, awards: [] }, CS_HUAKUI_FRESH: {} })
  ask({ t: OZ_NETS.CS_HUAKUI_PICK, id: 199, type: 2 })
  expect(queen()?.favor.favor, 'what a gift is worth goes without saying').toBe(130)
  // A refused gift may not raise the favour, while the reward that was taken adds its id 2 to the
  // record.
  page.server.by_hand({ CS_HUAKUI_PICK: { state: 0 }, CS_WXACTY_HKXL_LQ: { state: 3 } })
  ask({ t: OZ_NETS.CS_WXACTY_HKXL_LQ, id: 2, act_id: 199 })
  expect(queen()?.record).toEqual([1, 2])
  ask({ t: OZ_NETS.CS_HUAKUI_PICK, id: 199, type: 1 })
  expect([page.floats().at(-1), queen()?.favor.favor]).toEqual([Lang.hd147, 130])
})

// The limit is rank 30, and a crossing in either direction counts: 31 to 30 and 30 to 31 ask once,
// 31 to 35 stays outside and asks for nothing.
test.each([
  ['she has come among the first thirty', 31, 30, 1],
  ['she has left them', 30, 31, 1],
  ['she stands too far down to be in it', 31, 35, 0],
])('after a gift the queen’s ranking is asked for anew when %s', (_, old_rank, rank, asked) => {
  const favor = { favor: 20, rank, old_rank, free_num: 0 }
  const page = play('act199', undefined, { CS_HUAKUI_PICK: { state: 2, awards: [], favor } })
  ask({ t: OZ_NETS.CS_HUAKUI_DATA }, { t: OZ_NETS.CS_HUAKUI_PICK, id: 199, type: 1 })
  expect(page.sent(OZ_NETS.CS_HUAKUI_FRESH)).toHaveLength(asked)
})

// A sweep begins by asking for the champion again and sends the fight once it is known that the
// same one still stands there.
test('the champion of the river: ten fights repeat her best one, for as many keys as she has, unless another has come', () => {
  const page = play('old1', undefined, {
    CS_WLM_MAIN: { boss_id: 2, buff_id: { 0: 4 }, top: 500_000 },
    CS_WLM_FIGHT: { state: 4, awards: [] },
  })
  const champion = () => retrv('JFSProxy')
  const sweep = { t: OZ_NETS.CS_WLM_MAIN, type: 2 } as const
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_WLM_MAIN })
  // Three keys, so that fewer fights are run than the ten a sweep could have.
  awards.set_item_num(champion().fuben_item, 3)
  ask(sweep)
  // All three keys are spent, and buff_id has become a list from a keyed record.
  expect([champion().fuben_info, get_item_num(champion().fuben_item)]).toEqual([
    { boss_id: 2, top: 500_000, buff_id: [4] },
    0,
  ])
  // The fight's answer names neither number nor damage: 3 comes from the keys, 500 000 from her
  // best.
  expect(shown(page, 'JJCKuaFuSLYJ2Alert')).toMatchObject({ num: 3, damage: 500_000 })
  page.server.by_hand({ CS_WLM_FIGHT: { state: 1 } })
  ask(sweep)
  expect(page.floats().at(-1)).toBe(Lang.jfs17)
  // Another champion has come. The page takes over boss 3 but sends no fight, so the count stays
  // at the 2 of the sweeps before.
  page.server.by_hand({ CS_WLM_MAIN: { boss_id: 3, buff_id: [], top: 0 } })
  ask(sweep)
  expect([champion().fuben_info.boss_id, page.sent(OZ_NETS.CS_WLM_FIGHT)]).toMatchObject([3, { length: 2 }])
})

test('the park: a sweep repeats her best game, whose score its answer leaves out', () => {
  const page = play('old1', undefined, {
    CS_SWEET_MAIN: { state: 1, danmu_data: [], max_score: 520 },
    CS_SWEET_YJTZ: { state: 3, sd_num: 2, awards: [] },
  })
  // The main answer has to come first, since it alone tells the 520 that the pop-up shows as
  // score.
  ask({ t: OZ_NETS.CS_SWEET_MAIN }, { t: OZ_NETS.CS_SWEET_YJTZ })
  expect(shown(page, 'SweetYJTZAlert')).toMatchObject({ sd_num: 2, score: 520 })
})
