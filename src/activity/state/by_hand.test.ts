/** Events against answers that were written by hand, as the game's own server gives them: they don't repeat the request. */
import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Request, Requests } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import type { ByHand } from '#dev/server/by_hand'
import { ask, type Playing, play } from '#dev/server/playing'
import { reschedule } from '#dev/server/reschedule'
import { clock } from '#engine/clock'
import { CAT } from './cat/rules'

/**
 * Looked up anew at each call, since every test starts its own game.
 */
const lanterns = () => retrv('Acty230Proxy').tree(2)

/**
 * Belongs to the running test; one that needs another player puts its own page here.
 */
let page: Playing

// A new game for each test keeps the rows below apart. The cat that has eaten ends with feed_num
// 1, and the next row expects 0 again.
beforeEach(() => {
  page = play('old1')
})

// Each row gives a name, a command, its request, the bare answer, a way to read the state, and
// what must be there. Most of these answers hold little more than a state, so an id such as the 5
// in tgcf_lq_arr can come only from the request. The state is read through a function because it
// has to be looked at after the answer.
test.each<[string, keyof Requests, object, object, () => unknown, unknown]>([
  ['lanterns are hers', 'CS_230_LQ', { type: 2, num: 3 }, { state: 1 }, () => lanterns().got, 3],
  ['a prize is chosen', 'CS_230_SELECT', { type: 2, chose: 1 }, { state: 1 }, () => lanterns().chose, 1],
  ['a lantern is lit', 'CS_230_XY', { type: 2 }, { state: 1, id: 9 }, () => lanterns().won, [9]],
  [
    'a gift of the path is hers',
    'CS_TGCF_LQ',
    { act_id: 19_031, gift_id: 5 },
    { state: 1 },
    () => retrv('Acty2Proxy').tgcf_lq_arr,
    [5],
  ],
  [
    'an award for purchases is hers',
    'CS_SHOP11_LQ',
    { type: 2, id: 3 },
    { state: 4 },
    () => retrv('ActyProxy').shop11_lq[2],
    [3],
  ],
  [
    'points of the wheel are exchanged',
    'CS_ZHUANPAN_DH',
    { id: 4, num: 1 },
    { state: 3, exchange_num: 2, score_total: 40 },
    () => [retrv('ActyProxy').zhuanpan_duihuan[4]?.exchange_num, retrv('ActyProxy').zhuanpan_jifen],
    [2, 40],
  ],
  [
    'a step of the spirit pools is hers',
    'CS_ZHUOYAO_ACTYLQ',
    { act_id: 8700, type: 2, step_id: 1 },
    { state: 1 },
    () => retrv('LingYaoProxy').lq_record[2],
    [1],
  ],
  [
    'the cat has brought her something',
    'CS_ACTY_MMWY_AWARD',
    { key_id: 2 },
    { state: 4 },
    () => retrv('ActyProxy').cat_claimed,
    [2],
  ],
  [
    'a row of a ladder is hers',
    'CS_ACTY_AWARD',
    { key_id: 1, act_id: 202 },
    { state: 5 },
    () => retrv('ActyProxy').ladder_log[2],
    [202],
  ],
  [
    'one of the seven days is hers',
    'CS_WXACTY_DATA1_LQ',
    { id: 400_000, step_id: 1 },
    { state: 0 },
    () => retrv('Acty2Proxy').get_welfare_info(400_000)[0]?.hasget,
    true,
  ],
  [
    'a ware of an event is hers',
    'CS_ACTYXL_DH',
    { act_open_id: 18_900, id: 1_890_001, num: 2 },
    { state: 5 },
    () => ({ ...retrv('Acty2Proxy').series_bought[18_900] }),
    { 1890001: 2 },
  ],
  [
    'the first of her friends come, as many as there are on a page',
    'CS_ZHONGQIU_HAOY',
    { type: 2, page: 1, act_id: 0 },
    { type: 2, page2: 1, tot2: 7, list2: { 0: { user_id: 71, name: '沈星', qinmi: 30 } } },
    () => retrv('FriendProxy').acty_friend_info[2],
    { page: 1, tot: 7, 1: [{ user_id: 71, name: '沈星', qinmi: 30 }] },
  ],
  [
    'the servers of a hall are known before anybody is in it',
    'CS_WJGZ_MRT_MAIN',
    { act_id: 295 },
    { state: 3, war_list: ['甲', '乙'] },
    () => retrv('HeroProxy').wjgz_serverList,
    ['甲', '乙'],
  ],
  [
    'a gift of today is hers',
    'CS_XCLQ_LQ',
    { act_id: 225, awa_id: 224 },
    { state: 6 },
    () => retrv('Acty2Proxy').get_newyaer_libao_data(203_011, 3).state,
    1,
  ],
  [
    'what she has claimed on each of the seven evenings',
    'CS_HUYAO_MAIN',
    {},
    { res: 90_000, lq: [[101, 102], [201]], jindu_lq: [] },
    () => retrv('ActyProxy').huyao_lq,
    [101, 102, 201],
  ],
  [
    'the cat has eaten',
    'CS_ACTY_MMWY_TOUSHI',
    {},
    { state: 3 },
    () => retrv('ActyProxy').cat_data,
    { feed: 1, feed_num: 1, qinmi: 10, play_num: 0, play_cd: 0 },
  ],
  [
    'the cat plays, although nobody says so, and does not rest',
    'CS_ACTY_MMWY_DOUNON',
    {},
    { state: 3 },
    () => retrv('ActyProxy').cat_data,
    { feed: 0, feed_num: 0, qinmi: 5, play_num: 1, play_cd: 0 },
  ],
  [
    'the cat lives with her',
    'CS_ACTY_MMWY_GET_CAT',
    { position: '1|2|1' },
    { state: 3 },
    () => retrv('ClothesProxy').pets[CAT]?.pet_id,
    CAT,
  ],
])('%s', (_, name, request, answer, known, expected) => {
  // The same name picks the answer here and the number of the message in the next line, so a row
  // cannot answer a command other than its own.
  page.server.by_hand({ [name]: answer })
  ask({ t: OZ_NETS[name], ...request } as Request)
  expect(known()).toEqual(expected)
})

// The first answer tells of round 1 with a task at 20. The second still tells of round 1, and its
// list of tasks is empty. After next_round the client must stand in round 2 with nothing chosen,
// and must still know the 20.
test('cards in rounds: the next one begins although the server still tells of the last, and no count is lost', () => {
  page = play('act240')
  const events = retrv('Acty2Proxy')
  const main = { state: 1, act_open_id: 9500, item_num: 9, task_info: [{ type: 4, num: 20 }] }
  // `has_get` is JSON as text and is compared as text, so an empty round is '{}' and not an
  // object.
  const won = { id: 7, round: 1, choose: 2, has_get: '{"3":0,"7":-1}', state: 1 }
  page.server.by_hand({ CS_QXBZ_MAIN: { ...main, data: won } })
  ask({ t: OZ_NETS.CS_QXBZ_MAIN, act_open_id: 9500 })
  expect(events.qxbz_pick_data).toEqual(won)
  page.server.by_hand({ CS_QXBZ_MAIN: { ...main, task_info: [], data: won } })
  events.next_round()
  // Time is moved on before the state is read, so that delayed work has its turn.
  clock.step(1000)
  expect(events.qxbz_pick_data).toMatchObject({ round: 2, choose: null, has_get: '{}', state: 0 })
  // The empty `task_info` of the second answer must not wipe out what the first has told.
  expect(retrv('Acty146Proxy').event_tasks[9500]?.task_info[4]).toBe(20)
})

// The successful answer has no state at all, while the refused one has nothing but a state. The
// handler must tell them apart by that.
test('the ranking of a wish pool opens, although its answer has only the ranking, and not when it is refused', () => {
  const own = { rank: 1, point: 30 }
  page.server.by_hand({ CS_ACTY222_RANK: { self: own, rankList: [own] } })
  ask({ t: OZ_NETS.CS_ACTY222_RANK, act_id: 22_200 })
  const opened = { name: 'Acty222RankAlert', param: { self: own, rankList: [own] } }
  expect(page.bodies(OZ_NOTICE.POP_VIEW)).toMatchObject([opened])
  page.server.by_hand({ CS_ACTY222_RANK: { state: 2 } })
  ask({ t: OZ_NETS.CS_ACTY222_RANK, act_id: 22_200 })
  // The count of opened views is still 1 after the second request, so the refusal has opened none
  // and has only shown its text.
  expect([page.bodies(OZ_NOTICE.POP_VIEW).length, page.floats()]).toEqual([1, [Lang.err01]])
})

// The award comes as a map with the key 3 and must reach the view as a list; the missing damage
// awards must become an empty list.
test('a battle with the boss of an event ends with a result, also when its awards come as a map or not at all', () => {
  const award = { type: 4, id: 901, shuliang: 2 }
  page.server.by_hand({ CS_ACTBOSS_FIGHT: { state: 1, type: 1, damage: 70, num_awards: { 3: award } } })
  ask({ t: OZ_NETS.CS_ACTBOSS_FIGHT, type: 1, damage: 70, act_id: 1 })
  // If no view was opened, the empty object makes the comparison below fail, instead of an error
  // here.
  const { name, param } = page.bodies(OZ_NOTICE.POP_VIEW).at(-1) ?? {}
  expect([name, param]).toMatchObject(['FightResult2View', { damage: 70, awards: [{ id: 901 }], damage_awards: [] }])
  page.hush()
  // This answer names no type, so the handler has to take type 1 from the request to treat it as a
  // battle.
  page.server.by_hand({ CS_ACTBOSS_FIGHT: { state: 2 } })
  ask({ t: OZ_NETS.CS_ACTBOSS_FIGHT, type: 1, damage: 70, act_id: 1 })
  // The battle's view is closed, and no text is shown.
  expect([page.bodies(OZ_NOTICE.CLOSE_POP), page.floats()]).toEqual([['FightView'], []])
})

// She has entered boss 155, whose total is 0. Then an answer for boss 183 arrives with a damage of
// 1e9. It may light the dot of 183, but the type and the total that belong to the entered boss
// must stay as they are.
test('what is told of another boss lights its dots and leaves the one that she has entered', () => {
  const { server } = play('act155')
  const events = retrv('Acty2Proxy')
  ask({ t: OZ_NETS.CS_ACTBOSS_MAIN, act_id: 15_500 })
  server.by_hand({ CS_ACTBOSS_MAIN: { state: 1, act_id: 18_300, total_damage: 1e9, total_num: 0 } })
  reschedule(server, 155, {}, { id: 18_300, act_id: 183 })
  // The list of events is asked for first, so that the run 18300 is known when the answer about
  // its boss comes.
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_ACTBOSS_MAIN, act_id: 18_300 })
  // The type is kept as text, so '155' is compared and not the number.
  expect([events.actboss_type, events.actboss_total_damage]).toEqual(['155', 0])
  expect(!!retrv('DataProxy').get_tishi('acty_libao_183_award_1')).toBe(true)
})

/**
 * One way through an event, played by the code after the table. `told` needs one entry for each
 * request in `asks`, in the same order, and `refusal` has to answer the command of the last
 * request, since that is the one sent again.
 */
interface Road {
  name: string
  who: string
  answers: ByHand
  /**
   * Called once, after the game has started and before the first request.
   */
  enters?: () => void
  /** How she stands, and then what succeeds. */
  asks: readonly Request[]
  /**
   * Its result is copied after each request, so it may hold plain data but no functions.
   */
  known: () => unknown
  /** After each of these. */
  told: readonly unknown[]
  /** The last of them once more, refused. */
  refusal: ByHand
  /**
   * A function, so that the text is read from Lang when the test runs and not when the table is
   * built.
   */
  said: () => string
}

/**
 * Most answers wrap it as `{ 0: THING }`, a map where a list might be expected.
 */
const THING = { type: 4, id: 901, shuliang: 2 }
/**
 * What is told of another player; rows spread it into packets and proposals and add ids of their
 * own.
 */
const SEEN = { name: '沈星', avatar: 1, vip: 0, level: 60, noble_id: 0, grade_id: 0 }
/**
 * A fixed moment in seconds, so that the answers are the same whenever the tests run.
 */
const NOW = 1_700_000_000

const classics = () => retrv('ActyProxy')
const events = () => retrv('Acty2Proxy')

// Each row tells what the server answers, what the client must then know after each request, and
// how the last request sounds when it is refused.
test.each<Road>([
  {
    name: 'cards in rounds, of which she has no record before she has chosen',
    who: 'act240',
    answers: {
      CS_QXBZ_MAIN: {
        state: 1,
        act_open_id: 9500,
        wish_task_data: { login_day: 1, pay_total_day: 0 },
        task_info: [{ type: 4, num: 30 }],
        gift_buy: [],
        item_num: 50,
        data: {},
      },
      CS_146_SELECT: { state: 1 },
      CS_QXBZ_XP: { state: 1 },
      CS_QXBZ_PICK: { state: 7, pos: 3, jl: 4, up: { state: 2, has_get: '{"3":4}' } },
    },
    asks: [
      { t: OZ_NETS.CS_QXBZ_MAIN, act_open_id: 9500 },
      { t: OZ_NETS.CS_146_SELECT, act_id: 9500, pool: 1, award_seat: 2 },
      { t: OZ_NETS.CS_QXBZ_XP, act_open_id: 9500, round: 1 },
      { t: OZ_NETS.CS_QXBZ_PICK, act_open_id: 9500, round: 1, pos: 3 },
    ],
    // The empty record must read as round 1 with nothing chosen. The choice of seat 2 comes from
    // the request, as its answer is only a state. The pick then replaces `has_get` by the text
    // under `up`, and takes one item: 50 becomes 49.
    known: () => {
      const { round, choose, state, has_get } = events().qxbz_pick_data
      return [round, choose, state, has_get, events().qxbz_yxt.item_num]
    },
    told: [
      [1, null, 0, '{}', 50],
      [1, 2, 0, '{}', 50],
      [1, 2, 2, '{}', 50],
      [1, 2, 2, '{"3":4}', 49],
    ],
    refusal: { CS_QXBZ_PICK: { state: 3 } },
    // The texts lie in a list, and the refusal with state 3 shows the one at index 3.
    said: () => Lang.qxbz105[3],
  },
  {
    name: 'a fair',
    who: 'act247',
    answers: {
      CS_YZTY_MAIN: {
        state: 0,
        act_id: 24_700,
        task_data: { 2: 7 },
        gift_buy: [],
        yzty_has_buy: {},
      },
      CS_YZTY_TASK: { state: 4 },
    },
    asks: [
      { t: OZ_NETS.CS_YZTY_MAIN, act_id: 24_700 },
      { t: OZ_NETS.CS_YZTY_TASK, act_id: 24_700, task_id: 1 },
    ],
    // Counts and claims are kept apart for each event. Claiming task 1 adds it to the second and
    // leaves the count of 7 alone; its number is known from the request only.
    known: () => [events().yzty_task_info[24_700]?.[2], events().yzty_task_award_data[24_700]],
    told: [
      [7, []],
      [7, [1]],
    ],
    refusal: { CS_YZTY_TASK: { state: 2 } },
    said: () => Lang.p0014,
  },
  {
    name: 'the cat',
    who: 'act400',
    answers: {
      CS_MMWY_MAIN: {
        state: 1,
        data: { qinmi: 18, feed_num: 2, play_num: 0, play_cd: 0, feed: 3 },
        lq: [],
        day: 3,
        has_pet: 0,
      },
      CS_ACTY_MMWY_TOUSHI: { state: 3, up: { feed_num: 3, qinmi: 23 } },
      // This answer repeats the key, while the first table answers the same command without it.
      // Both must record the claim.
      CS_ACTY_MMWY_AWARD: ({ key_id }) => ({ state: 4, key_id }),
    },
    asks: [
      { t: OZ_NETS.CS_MMWY_MAIN },
      { t: OZ_NETS.CS_ACTY_MMWY_TOUSHI },
      { t: OZ_NETS.CS_ACTY_MMWY_AWARD, key_id: 1 },
    ],
    // What comes under `up` are new totals, not amounts to add: 23 replaces 18, and 3 replaces 2.
    known: () => [classics().cat_data.feed_num, classics().cat_data.qinmi, classics().cat_claimed],
    told: [
      [2, 18, []],
      [3, 23, []],
      [3, 23, [1]],
    ],
    refusal: { CS_ACTY_MMWY_AWARD: { state: 3 } },
    said: () => Lang.mmwy018,
  },
  {
    name: 'an issue of heroes',
    who: 'act168',
    answers: { CS_GSYJ_INIT: { state: 1, data: [] }, CS_GSYJ_DH: { state: 4 } },
    asks: [
      { t: OZ_NETS.CS_GSYJ_INIT, step: 1 },
      { t: OZ_NETS.CS_GSYJ_DH, id: 1, num: 2 },
    ],
    // Spreading undefined gives an empty object, so the first entry holds whether or not the
    // client already keeps something for step 1.
    known: () => ({ ...events().gsyj_shop_info[1] }),
    told: [{}, { 1: 2 }],
    refusal: { CS_GSYJ_DH: { state: 0 } },
    said: () => Lang.err01,
  },
  {
    name: 'silver cards',
    who: 'act27',
    answers: {
      CS_CYGG_MAIN: { state: 1, free: 1, paid: 0, cards: 0 },
      CS_ACT_CYGG_CHOU: { state: 2, id: 4, awards: { 0: THING } },
      CS_ACT_CYGG_BUY: { state: 1 },
    },
    asks: [{ t: OZ_NETS.CS_CYGG_MAIN }, { t: OZ_NETS.CS_ACT_CYGG_BUY }, { t: OZ_NETS.CS_ACT_CYGG_CHOU }],
    // Neither the purchase nor the draw is answered with counts, so the client changes them
    // itself: the purchase turns 1 and 0 into 0 and 1, and the draw brings both to 0.
    known: () => [classics().free_cygg, classics().res_cygg],
    told: [
      [1, 0],
      [0, 1],
      [0, 0],
    ],
    refusal: { CS_ACT_CYGG_CHOU: { state: 0 } },
    said: () => Lang.p0013,
  },
  {
    name: 'the peerless',
    who: 'act25',
    answers: {
      CS_ACT_WS_BUY: { state: 2, wus_num: 40, awards: { 0: THING } },
      // `wus_num` is what she has left after the exchange.
      CS_ACT_WS_DUIHUAN: ({ id }) => ({ state: 4, id, cishu: 2, wus_num: 10 }),
    },
    asks: [
      { t: OZ_NETS.CS_ACT_WS_BUY, type: 0 },
      { t: OZ_NETS.CS_ACT_WS_DUIHUAN, id: 3, num: 2 },
    ],
    // The 40 is replaced by the 10 of the second answer, and the 2 from `cishu` is kept under
    // exchange 3.
    known: () => [classics().wsb_num, { ...classics().ws_duihuan }],
    told: [
      [40, {}],
      [10, { 3: 2 }],
    ],
    refusal: { CS_ACT_WS_DUIHUAN: { state: 3 } },
    said: () => Lang.p0146,
  },
  {
    name: 'the parade',
    who: 'm1',
    answers: {
      CS_FRY_MAIN: { user_shicong: [102, 109, 116], remain_refresh_time: 600 },
      CS_FRY_FIGHT: { state: 3, mid: [102], other_id: { 1: 109 }, awards: { awards: '{"102":"4#901#5"}' } },
    },
    asks: [{ t: OZ_NETS.CS_FRY_MAIN }, { t: OZ_NETS.CS_FRY_FIGHT }],
    // The fight names its heroes in two shapes, a list with 102 and a map with 109, and both must
    // end in one list. The awards are JSON text inside an object and have to be parsed before 102
    // can be looked up.
    known: () => [classics().fryInfo.user_shicong.length, classics().fryFightHeroArr, classics().fry_hero_awards[102]],
    told: [
      [3, [], undefined],
      [3, [102, 109], '4#901#5'],
    ],
    refusal: { CS_FRY_FIGHT: { state: 2 } },
    said: () => Lang.fry0002,
  },
  {
    name: 'the wheel',
    who: 'act28',
    answers: {
      CS_ZHUANPAN_INFO: { state: 1, score_total: 100, exchanges: [] },
      CS_ZHUANPAN_CHOU: { state: 2, id: 2, score_total: 120 },
    },
    asks: [{ t: OZ_NETS.CS_ZHUANPAN_INFO }, { t: OZ_NETS.CS_ZHUANPAN_CHOU }],
    // A total again: 120 takes the place of 100 and is not added to it.
    known: () => classics().zhuanpan_jifen,
    told: [100, 120],
    refusal: { CS_ZHUANPAN_CHOU: { state: 0 } },
    said: () => Lang.p0013,
  },
  {
    name: 'spirit stones',
    who: 'act29',
    answers: {
      CS_LINGSHI_INFO: { state: 2, data_exchange: { 0: { exchange_id: 1, exchange_num: 2 } } },
      CS_LINGSHI_DUIH: {
        state: 3,
        data: [{ item_id: 2038, num: 4 }],
        data_exchange: [{ exchange_id: 1, exchange_num: 3 }],
      },
    },
    asks: [{ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_LINGSHI_INFO }, { t: OZ_NETS.CS_LINGSHI_DUIH, id: 1 }],
    // Nothing is known after the bag alone, hence 0. The next two answers give the count once in a
    // map and once in a list, and each replaces the one before: 2, then 3.
    known: () => classics().exchanged(1),
    told: [0, 2, 3],
    refusal: { CS_LINGSHI_DUIH: { state: 1 } },
    said: () => Lang.wcls001,
  },
  {
    name: 'the discount shop',
    who: 'act50',
    answers: {
      // One command has two answers. Day 0 asks how things stand and learns that it is day 3; any
      // other day asks for the wares of that day.
      CS_SHOP11_DATA: ({ dayNum }) =>
        Number(dayNum)
          ? { state: 1, dayNum, type: 1, alreadyBuy: [5], goodsMsg: { 5: 1 } }
          : { state: 1, dayNum: 3, costTotal_zj: 20, alreadyGetAwards_zj: [1] },
      CS_SHOP11_BUY: ({ type, id }) => ({ state: 8, type, id, costTotal: 160, totalNum: 2 }),
    },
    asks: [
      { t: OZ_NETS.CS_SHOP11_DATA, dayNum: 0, type: 1 },
      { t: OZ_NETS.CS_SHOP11_DATA, dayNum: 3, type: 1 },
      { t: OZ_NETS.CS_SHOP11_BUY, dayNum: 3, type: 1, id: 5 },
    ],
    // The total of the first answer goes under 2, and the missing one counts as 0. The wares then
    // bring one purchase of ware 5, and buying sets the total under 1 to 160 and the purchases to
    // 2, both as the server tells them.
    known: () => [classics().shop11_cur_day, { ...classics().shop11_pay }, classics().shop11_sale[5]],
    told: [
      [3, { 1: 0, 2: 20 }, undefined],
      [3, { 1: 0, 2: 20 }, 1],
      [3, { 1: 160, 2: 20 }, 2],
    ],
    refusal: { CS_SHOP11_BUY: { state: 5 } },
    said: () => Lang.p0021,
  },
  {
    name: 'the packs of a contest',
    who: 'act8802',
    answers: { CS_ACTYZL_LIBAO: { state: 2, libao: { 0: { id: 2101, hasBuyNum: 1, buy_type: 1 } } } },
    asks: [{ t: OZ_NETS.CS_ACTYZL_LIBAO }],
    // The server's `hasBuyNum` is kept as `buy_num`, under the id of the pack. As there is a
    // single request, the same one is first answered and then refused.
    known: () => retrv('Acty146Proxy').libao[2101]?.buy_num,
    told: [1],
    refusal: { CS_ACTYZL_LIBAO: { state: 0 } },
    said: () => Lang.error,
  },
  {
    name: 'packs whose price comes back',
    who: 'act5010',
    answers: {
      CS_WXACTY_DATA1: { state: 0, id: '501000', result: [{ record: [], total: [] }] },
      // Success has no state here, only the time at which the price comes back; the refusal has
      // only a state.
      CS_ACTY_ZEROGOU: ({ step_id }) => ({ step_id, ret_time: 4_000_000_000 }),
    },
    asks: [
      { t: OZ_NETS.CS_WXACTY_DATA1, id: '501000' },
      { t: OZ_NETS.CS_ACTY_ZEROGOU, user_id: 1, sid: 1, step_id: 2 },
    ],
    known: () => ({ ...events().zerogou_re }),
    told: [{}, { 2: 4_000_000_000 }],
    refusal: { CS_ACTY_ZEROGOU: { state: 4 } },
    said: () => Lang.p0045,
  },
  {
    name: 'the tasks of the week',
    who: 'act22',
    answers: {
      CS_WEEK_ACT: { state: 1, tasks: [{ id: 4, now: 3, need: 3, lq: 0 }], daily_award: 1 },
      CS_WEEK_LQ: { state: 6 },
    },
    asks: [{ t: OZ_NETS.CS_WEEK_ACT }, { t: OZ_NETS.CS_WEEK_LQ, task_id: 4 }],
    // The claimed mark comes as 0 and must be kept as false. The claim is answered by a state
    // alone, so task 4 is known from the request, and the count of 3 stays.
    known: () => events().cjiu_data[4],
    told: [
      { now: 3, need: 3, lq: false },
      { now: 3, need: 3, lq: true },
    ],
    refusal: { CS_WEEK_LQ: { state: 3 } },
    said: () => Lang.znpick015,
  },
  {
    name: 'the boss of an event and what it brings',
    who: 'act155',
    answers: {
      // A function, so that the answer names the event that was asked for.
      CS_ACTBOSS_MAIN: ({ act_id }) => ({
        state: 1,
        act_id,
        total_damage: 5_000_000_000_000,
        total_num: 3,
        arr_lq: { 0: 15_501 },
        gift_buy: [],
      }),
      CS_ACTBOSS_AWARD: { state: 1, award_id: [15_502, 15_503] },
    },
    asks: [
      { t: OZ_NETS.CS_ACTBOSS_MAIN, act_id: 15_500 },
      { t: OZ_NETS.CS_ACTBOSS_AWARD, act_id: 15_500, type: 1, award_id: 0 },
    ],
    // The damage is far beyond 32 bits and must come through whole. The request claims award 0,
    // but the ids to be added are those of the answer, 15502 and 15503, after the one that came in
    // a map.
    known: () => [events().actboss_total_damage, events().actboss_award_lq],
    told: [
      [5_000_000_000_000, [15_501]],
      [5_000_000_000_000, [15_501, 15_502, 15_503]],
    ],
    refusal: { CS_ACTBOSS_AWARD: { state: 2 } },
    said: () => Lang.p0045,
  },
  {
    name: 'a wish pool',
    who: 'act146',
    answers: {
      CS_146_MAIN: {
        state: 1,
        act_id: 14_600,
        wish_pick_data: { award_select: { 0: 0, 1: 1, 2: 2, 3: 0 }, pick_num: 3, pick_wish: 30 },
        pick_buy: 0,
        wish_task_data: { pay_total_day: 0, login_day: 1 },
        gift_buy: [],
      },
      CS_146_PICK: { state: 1, type: 15, pick_num: 4, awards: [THING] },
    },
    // The client must have entered event 146 before its answers are read, since the fields
    // compared below describe a single pool.
    enters: () => retrv('Acty146Proxy').enter(146),
    asks: [
      { t: OZ_NETS.CS_146_MAIN, act_id: 14_600 },
      { t: OZ_NETS.CS_146_PICK, act_id: 14_600, type: 15 },
    ],
    known: () => {
      // Three of the four chosen places are compared. `pick_num` and `baodi` make 100 together: 3
      // and 97, then 4 and 96.
      const { pick_pool, pick_num, baodi } = retrv('Acty146Proxy')
      return [pick_pool.slice(0, 3), pick_num, baodi]
    },
    told: [
      [[0, 1, 2], 3, 97],
      [[0, 1, 2], 4, 96],
    ],
    refusal: { CS_146_PICK: { state: 2 } },
    said: () => Lang.jf017,
  },
  {
    name: 'pairs: who has claimed no packet yet has no count of them',
    who: 'act153',
    answers: {
      CS_153_HBMAIN: {
        state: true,
        red_packet: {
          0: { ...SEEN, id: 5, user_id: 71, sid: 1, content: 1, get_people: '', people_limit: 9, time: NOW },
        },
        self_user: {},
      },
      // The answer tells only what has changed in the packet.
      CS_153_HBLQ: ({ id }) => ({ state: 1, id, red_inf: { get_people: '71' } }),
    },
    asks: [{ t: OZ_NETS.CS_153_HBMAIN }, { t: OZ_NETS.CS_153_HBLQ, id: 5 }],
    // The empty `self_user` must read as 0 claimed, and the claim makes it 1. The name must still
    // be there afterwards, which shows that the change is merged into the packet and does not
    // replace it.
    known: () => {
      const { self_user, red_packet } = retrv('Acty153Proxy')
      return [self_user.lq_num, red_packet.map(({ name, get_people }) => [name, get_people])]
    },
    told: [
      [0, [['沈星', '']]],
      [1, [['沈星', '71']]],
    ],
    refusal: { CS_153_HBLQ: { state: 3 } },
    said: () => Lang.acty_hb017,
  },
  {
    name: 'a proposal that she has made, while nobody has proposed to her',
    who: 'act153',
    answers: {
      CS_153_MAIN: {
        state: true,
        type: 1,
        resultTwo: [{ ...SEEN, msg_id: 8, type: 2, user_id: 1, to_id: 71, send_time: NOW }],
      },
      // The id of the message is repeated, and with it the client finds the proposal to drop.
      CS_153_HANDLE: ({ msg_id }) => ({ state: 12, msg_id }),
    },
    asks: [
      { t: OZ_NETS.CS_153_MAIN, type: 1 },
      { t: OZ_NETS.CS_153_HANDLE, msg_id: 8, to_id: 71 },
    ],
    // The list that is missing from the answer must count as empty, so exactly one proposal is
    // there, and none after it is handled.
    known: () => retrv('Acty153Proxy').msg_list.length,
    told: [1, 0],
    refusal: { CS_153_HANDLE: { state: 10 } },
    said: () => Lang.kj014,
  },
  {
    name: 'a proposal that she accepts',
    who: 'act153',
    answers: {
      CS_153_MAIN: {
        state: true,
        type: 1,
        resultOne: { 0: { ...SEEN, msg_id: 9, type: 1, user_id: 71, to_id: 1, send_time: NOW } },
      },
      CS_153_HANDLE: {
        state: 9,
        msg_id: 9,
        opposite_name: '沈星',
        red_inf: { ...SEEN, id: 5, user_id: 1, content: 1, get_people: '', people_limit: 9, time: NOW },
      },
    },
    asks: [
      { t: OZ_NETS.CS_153_MAIN, type: 1 },
      { t: OZ_NETS.CS_153_HANDLE, msg_id: 9, to_id: 71, is_agree: 1 },
    ],
    // This proposal comes in a map, and in the other of the two lists. Accepting it also brings a
    // packet, but what is checked is that the proposal is gone.
    known: () => retrv('Acty153Proxy').msg_list.length,
    told: [1, 0],
    refusal: { CS_153_HANDLE: { state: 5 } },
    said: () => Lang.acty15306,
  },
  {
    name: 'friends called back: who has claimed nothing has no list of it',
    who: 'act112',
    answers: { CS_ZHAOHUI_MAIN: { state: 1, num: 4 } },
    asks: [{ t: OZ_NETS.CS_ZHAOHUI_MAIN }, { t: OZ_NETS.CS_ZHAOHUI_LQ, key_id: 3 }],
    // The missing list must read as empty. The claim has no answer in this row until the refusal
    // is set, and the list stays empty throughout.
    known: () => [retrv('GameProxy').zhaohui_num, retrv('GameProxy').zhaohui_arr],
    told: [
      [4, []],
      [4, []],
    ],
    refusal: { CS_ZHAOHUI_LQ: { state: 3 } },
    said: () => Lang.hd026,
  },
  {
    name: 'the invitations',
    who: 'act114',
    answers: {
      CS_YQTH_MAIN: { nuli_toal: 5, lq: '', jinlan_num: 30 },
      // The id is repeated, and the client adds it to what is claimed.
      CS_YQTH_LQ: ({ act_id }) => ({ state: 4, act_id }),
    },
    asks: [{ t: OZ_NETS.CS_YQTH_MAIN }, { t: OZ_NETS.CS_YQTH_LQ, act_id: 101 }],
    // The claims are one text, and each new one is added with a comma before it: '' becomes
    // ',101'. Splitting it therefore gives an empty first part.
    known: () => [events().yqth_info?.[2], events().yqth_info?.lq],
    told: [
      [5, ''],
      [5, ',101'],
    ],
    refusal: { CS_YQTH_LQ: { state: 2 } },
    said: () => Lang.p0045,
  },
  {
    name: 'limited offers',
    who: 'old1',
    answers: {
      CS_LIBAO_INFO: {
        data: {
          0: { id: 1, gift_id: 17_001, time: NOW, state: 0, title: 1 },
          1: { id: 2, gift_id: 17_002, time: NOW, state: 0, title: 6 },
        },
      },
      CS_ADLIBAO_LQ: ({ ad_id }) => ({ state: 1, ad_id, ad_state: 1 }),
    },
    asks: [{ t: OZ_NETS.CS_LIBAO_INFO }, { t: OZ_NETS.CS_ADLIBAO_LQ, ad_id: 1, type: 0 }],
    // Two offers are told, but the list holds one of them, and the flag is set. The state of the
    // advertised pack is undefined until the claim brings it.
    known: () => [events().xs_libao_info?.length, events().xshl_libao_flag, events().adlibao_info[1]?.ad_state],
    told: [
      [1, true, undefined],
      [1, true, 1],
    ],
    refusal: { CS_ADLIBAO_LQ: { state: 3 } },
    said: () => Lang.adlibao13,
  },
  {
    name: 'a hall of fame',
    who: 'act289',
    answers: {
      CS_LDXR_MRT_MAIN: { state: 2, rankList: { xr: [{ user_id: 71, like_num: 4 }], yc: [] }, war_list: ['晴都春市'] },
      // `like_num` is the new total, and `num` stands beside it; the client must end at 5.
      CS_LDXR_MRT_ZAN: ({ target_id, mid }) => ({ state: 4, target_id, id: target_id, mid, num: 1, like_num: 5 }),
    },
    asks: [{ t: OZ_NETS.CS_LDXR_MRT_MAIN }, { t: OZ_NETS.CS_LDXR_MRT_ZAN, target_id: 71, mid: 'xr' }],
    // The row is found by list and by player: `xr` and 71 are both in the request.
    known: () => retrv('HeroProxy').ldmingrent.xr?.map(({ like_num }) => like_num),
    told: [[4], [5]],
    refusal: { CS_LDXR_MRT_ZAN: { state: 2 } },
    said: () => Lang.xscb14,
  },
  {
    name: 'seven days, whose claimed steps come as one text',
    who: 'act4000',
    answers: {
      CS_WXACTY_DATA1: { state: 0, id: '400000', result: { 0: { record: '1|2', total: { today_lq: 0 } } } },
      // The event is asked for as the text '400000' and claimed as a number, and both must lead to
      // the same steps.
      CS_WXACTY_DATA1_LQ: ({ id, step_id }) => ({ state: 0, id, step_id, awards: { 0: THING } }),
    },
    asks: [
      { t: OZ_NETS.CS_WXACTY_DATA1, id: '400000' },
      { t: OZ_NETS.CS_WXACTY_DATA1_LQ, id: 400_000, step_id: 3 },
    ],
    // The record '1|2' means that steps 1 and 2 are claimed. On the second day of login or later
    // this would look the same, so the third step, open but not claimed, is what the request can
    // change. Its claim sets the first mark and leaves the second true; step 4 stays closed.
    known: () =>
      events()
        .get_welfare_info(400_000)
        .slice(0, 4)
        .map(({ hasget, canget }) => [hasget, canget]),
    told: [
      [
        [true, true],
        [true, true],
        [false, true],
        [false, false],
      ],
      [
        [true, true],
        [true, true],
        [true, true],
        [false, false],
      ],
    ],
    refusal: { CS_WXACTY_DATA1_LQ: { state: 4 } },
    said: () => Lang.p0014,
  },
  {
    name: 'a ladder of the first days',
    who: 'act2',
    answers: {
      CS_ACTY_LADDERS: { log: { 2: [201] }, now: { 2: 60 }, boxes: [], pay_total: 0 },
      CS_ACTY_AWARD: ({ key_id, act_id }) => ({ state: 5, key_id, act_id }),
    },
    asks: [{ t: OZ_NETS.CS_ACTY_LADDERS }, { t: OZ_NETS.CS_ACTY_AWARD, key_id: 1, act_id: 202 }],
    // Row 202 must join 201 in ladder 2, although the request's key is 1: the ladder follows from
    // the row, not from the key.
    known: () => classics().ladder_log[2],
    told: [[201], [201, 202]],
    refusal: { CS_ACTY_AWARD: { state: 3 } },
    said: () => Lang.hd010,
  },
  {
    name: 'royal cards',
    who: 'old1',
    answers: {
      CS_ZZHK_INFO: { first: 1, data: [] },
      // The end of the card is told by the server and kept as it is.
      CS_ZZHK_BUY: ({ id }) => ({ state: 4, id, end_time: 4_000_000_000 }),
    },
    asks: [{ t: OZ_NETS.CS_ZZHK_INFO }, { t: OZ_NETS.CS_ZZHK_BUY, id: 1 }],
    // `first` comes as 1 and is kept as true, and a purchase makes it false. The new card starts
    // with a claim time of 0, which the answer does not mention.
    known: () => events().zzhk_info,
    told: [
      { first: true, data: [] },
      { first: false, data: [{ type: 1, end_time: 4_000_000_000, lq_time: 0 }] },
    ],
    refusal: { CS_ZZHK_BUY: { state: 1 } },
    // Here too the refusal's state, 1, is the index of the text.
    said: () => Lang.royal_card_buy_notice[1],
  },
  {
    name: 'the programme for who has come back',
    who: 'back1',
    answers: {
      CS_HZGL_MAIN: { state: 1, begin_time: NOW, get_flag: 0, login_day: 2, pay_num: 0, active_num: 10, userTask: [] },
      CS_HZGL_LQ: ({ id }) => ({ state: 4, type: 1, id, active_num: 20 }),
    },
    asks: [{ t: OZ_NETS.CS_HZGL_MAIN }, { t: OZ_NETS.CS_HZGL_LQ, id: 1 }],
    // The main answer lists no claims, which must read as an empty list. The claim adds day 1, and
    // its `active_num` of 20 replaces the 10.
    known: () => [retrv('GameProxy').login_get, retrv('GameProxy').active_num],
    told: [
      [[], 10],
      [[1], 20],
    ],
    refusal: { CS_HZGL_LQ: { state: 1 } },
    said: () => Lang.hgui07,
  },
  {
    name: 'the halls of an event with one list and with several',
    who: 'act295-502',
    answers: {
      CS_WJGZ_MRT_MAIN: { state: 3, likeNum: { num: 0 }, war_list: [] },
      CS_HZYC_MRT_MAIN: { state: 0, rankList: { 1: { 0: { id: 9, user_id: 71, like_num: 4 } } }, likeNum: {} },
      // The target is the row's own id 9, not the player's 71.
      CS_HZYC_MRT_ZAN: ({ target_id }) => ({ state: 0, target_id, type: 1, num: 1, like_num: 5 }),
    },
    asks: [
      { t: OZ_NETS.CS_WJGZ_MRT_MAIN, act_id: 295 },
      { t: OZ_NETS.CS_HZYC_MRT_MAIN, act_open_id: 50_200 },
      { t: OZ_NETS.CS_HZYC_MRT_ZAN, target_id: 9, act_open_id: 50_200 },
    ],
    // One event keeps a single list, the other several by number. List 1 is undefined until its
    // own answer comes, and the first hall must stay empty while the second is filled and liked.
    known: () => {
      const { wjgzmingrent, hzycmingrent } = retrv('HeroProxy')
      return [wjgzmingrent, hzycmingrent[1]?.map(({ like_num }) => like_num)]
    },
    told: [
      [[], undefined],
      [[], [4]],
      [[], [5]],
    ],
    refusal: { CS_HZYC_MRT_ZAN: { state: 4 } },
    said: () => Lang.xscb14,
  },
])('$name', ({ who, answers, enters, asks, known, told, refusal, said }) => {
  // The answers are in place from the start, so requests that the game sends by itself meet them
  // as well.
  const { server, floats } = play(who, undefined, answers)
  enters?.()
  // The requests run one after another in the order of the row, each building on the state that
  // the last has left.
  const heard = asks.map((request) => {
    ask(request)
    // Copied, because some rows return the client's own object. Without the copy every entry would
    // show the final state, and the task of the week would look claimed from the beginning.
    return structuredClone(known())
  })
  expect(heard).toEqual(told)
  // Set only now, so that the same request has succeeded once before it is refused.
  server.by_hand(refusal)
  ask(...asks.slice(-1))
  // A refusal must leave the state exactly as the last success has left it, and its text must be
  // the latest one shown.
  expect([known(), floats().at(-1)]).toEqual([told.at(-1), said()])
})
