/*
 * Checks how the team proxies take in answers that are written out by hand, instead of those the
 * dev server would work out. A test starts a page with play, sends requests with ask, and then
 * reads the proxies or the views that popped up. The big table runs one routine for every row:
 * load what is known, have the requests refused, then have them granted, and compare what she has
 * after each step. The tests below it cover what does not fit that routine, such as answers that
 * leave fields out, come late or open a view.
 */
import { expect, test } from 'vitest'
import { stamp } from '#battle/state/battle_result'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import type { ByHand } from '#dev/server/by_hand'
import { ask, play } from '#dev/server/playing'
import { rack_of } from '../fishing/racks'

/**
 * The table's routine puts 9 of these in her bag, so a cost of 1 leaves 8 and a cost of 2 leaves
 * 7.
 */
const FRAGMENT = 89_311
/**
 * These are functions, so that a proxy is looked up when it is read, after play has set up the
 * page.
 */
const rooms = () => retrv('ActyTeamProxy')
const ponds = () => retrv('TeamFishProxy')
const explorations = () => retrv('Acty533Proxy')

/**
 * The keys are not the ids of the rods: key 4 holds rod 2. State 1 marks the rod in use, hence the
 * 1 that cur_rod_id has before rod 2 is chosen.
 */
const RODS = { 1: { equip_id: 1, state: 1 }, 4: { equip_id: 2, state: 0 } }
/**
 * Many rows start from this lake, and their "before" values are its numbers: stage 3, 40 left of
 * the boss, 2 fights, 900 as the best blow. Changing one here means changing those rows too. Tests
 * that need another lake spread it into a new object.
 */
const LAKE = {
  state: 0,
  curr_stage: 3,
  stage_state: 1,
  sur_barrier: 40,
  userBattleInfo: { challenge_num: 2, assist_num: 1, max_damage: 900 },
  energy: 80,
  buy_num: 0,
  max_score: 12,
  energy_update_time: 0,
  activityStatus: 4,
  userEquip: RODS,
  serverList: { 7: { sid_name: '晴都' } },
}
/**
 * An unlock_num of 1 makes a hammer hers and 0 does not, so of 4, 5 and 6 she has the first two.
 */
const hammer = (weapon_id: number, unlock_num: number) => ({ weapon_id, unlock_num, state: 0 })
/**
 * A catch that counts. The entry with award_type 0 that lies beside it in the pond row is expected
 * to be left out of show_arr.
 */
const BOOT = { award_type: 1, item_type: 4, item_id: 901, item_num: 2, fish_id: 0 }
/**
 * Picture 1 with place 0 filled, and one pack bought. The daily_pic_time of 1000 lies long ago,
 * and the row about the piece expects it to be read as 0: today's present still waits.
 */
const JIGSAW = {
  state: 4,
  userJigsaw: { picture: 1, msg: [0], steal_picture_num: 0, stolen_picture_num: 0, daily_pic_time: 1000 },
  gift_buy: [{ gift_id: 193_002, buy_num: 1 }],
}

/** Each: the event, what the game's own server answers before and to the request, and what she has then. */
test.each<[string, string, Request[], ByHand, ByHand, () => unknown, unknown, unknown]>([
  [
    'a room that she opens is hers',
    'act242',
    [{ t: OZ_NETS.CS_ZDTZ_CR_ROOM, act_id: 242, stage: 1, zhaomu: 0 }],
    {},
    { CS_ZDTZ_CR_ROOM: { state: 7, act_id: 242, room_id: 77, mid: 128, stage: 1, zhaomu: 0, room_time: 1000 } },
    () => [rooms().cur_room_id, rooms().fangzhu_uid === Main.USER_ID, rooms().room_cd?.stage],
    [0, false, undefined],
    [77, true, 1],
  ],
  [
    'she is ready in the room that she has joined, and sees others in the list',
    'act242',
    [
      { t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id: 242, room_id: 77 },
      { t: OZ_NETS.CS_ZDTZ_READY, act_id: 242 },
      { t: OZ_NETS.CS_ZDTZ_ROOM_LIST, act_id: 242 },
    ],
    {},
    {
      CS_ZDTZ_JOIN_ROOM: { state: 10, act_id: 242, room_id: 77, mid: 128, stage: 1, zhaomu: 0, room_host: 901 },
      CS_ZDTZ_READY: { state: 1 },
      CS_ZDTZ_ROOM_LIST: { state: 1, data: [{ room_id: 78, stage: 1 }] },
    },
    () => [rooms().cur_readystate, rooms().room_arr.length],
    [0, 0],
    [1, 1],
  ],
  [
    'an invitation that she declines is gone, and supply tasks know how far she has come',
    'act242',
    [
      { t: OZ_NETS.CS_ZDTZ_INIT, act_id: 242 },
      { t: OZ_NETS.CS_ZDTZ_INVITED },
      { t: OZ_NETS.CS_ZDTZ_REJ, act_id: 242, yaoqing: 5 },
    ],
    { CS_ZDTZ_INVITED: { data: [] } },
    {
      CS_ZDTZ_INIT: { state: 1, task_progress: [{ type: 2, stage_id: 1, num: 7 }] },
      CS_ZDTZ_INVITED: { data: [{ id: 5 }, { id: 6 }] },
      CS_ZDTZ_REJ: { state: 1 },
    },
    () => [rooms().re_yq_arr.map(({ id }) => id), rooms().get_team_task_jindu(2, 1)],
    [[], 0],
    [[6], 7],
  ],
  [
    'whom she has just asked into a room waits',
    'act242',
    [
      { t: OZ_NETS.CS_ZDTZ_INVITE, act_id: 242, to_id: 901 },
      { t: OZ_NETS.CS_ZDDY_INVITE, act_id: 516, to_id: 902 },
    ],
    {},
    { CS_ZDTZ_INVITE: { state: 10 }, CS_ZDDY_INVITE: { state: 0 } },
    () => [...rooms().has_yq_arr, ...ponds().has_yq_arr].map(({ to_id }) => to_id),
    [],
    [901, 902],
  ],
  [
    'the hero and the exchange are those that she has chosen',
    'act242',
    [
      { t: OZ_NETS.CS_ZDTZ_SEL_HERO, act_id: 242, mid: 128 },
      { t: OZ_NETS.CS_ZDTZ_DH_SEL, ex_id: 5, give: 1, take: 0 },
    ],
    {},
    { CS_ZDTZ_SEL_HERO: { state: 8 }, CS_ZDTZ_DH_SEL: { state: 1, chosen: [1, 0] } },
    () => [rooms().cur_cz_mid, rooms().team_dh[5]],
    [0, undefined],
    [128, [1, 0]],
  ],
  [
    'a building rises, and flowers stand before it',
    'act540',
    [
      { t: OZ_NETS.CS_ZC_UP, act_id: 540, map_id: 1, build_id: 103 },
      { t: OZ_NETS.CS_ZC_SET_FLOWER, act_id: 540, map_id: 1, build_id: 103, flower_id: 2 },
    ],
    { CS_ZC_MAIN: { state: 0, energy: 50, userMapData: [{ map_id: 1, detail: '{"103":{"level":1}}' }] } },
    { CS_ZC_UP: { state: 0, to_level: 2, score: 0, need: [], awards: [] }, CS_ZC_SET_FLOWER: { state: 7 } },
    () => retrv('HeroProxy').city_data[1]?.[103],
    { level: 1 },
    { level: 2, flower: 2 },
  ],
  [
    'her rod pulls by itself',
    'act516',
    [{ t: OZ_NETS.CS_ZDDY_AUTO_ROD, act_id: 516, equip_id: 2, auto: 1 }],
    { CS_ZDDY_INIT: LAKE },
    { CS_ZDDY_AUTO_ROD: { state: 0 } },
    () => ponds().auto_use,
    false,
    true,
  ],
  [
    'what was caught at the pond has the names of those who sat there',
    'act516',
    [{ t: OZ_NETS.CS_ZDDY_JIESUAN, act_id: 516 }],
    {
      CS_ZDDY_INIT: {
        ...LAKE,
        room: { room_id: 8 },
        room_info: { user_id: 901, stage: 1, end_time: 1 },
        room_mate: [{ user_id: 901, name: '宋知意', fish_data: [{ award_type: 0 }, BOOT] }],
      },
    },
    { CS_ZDDY_JIESUAN: { state: 0, fish_data: { 901: [{ ...BOOT, user_id: 901 }] } } },
    () =>
      [ponds().show_arr, ...Object.values(ponds().jiesuan_data)].flat().map(({ name, item_num }) => [name, item_num]),
    [['宋知意', 2]],
    [
      ['宋知意', 2],
      ['宋知意', 2],
    ],
  ],

  [
    'an exorcism is paid for, also where no demon sat',
    'act538',
    [{ t: OZ_NETS.CS_KG_QM, act_id: 533 }],
    { CS_PT_MAIN: JIGSAW },
    { CS_KG_QM: { state: 0, need: [{ type: 4, id: FRAGMENT, shuliang: 1 }] } },
    () => get_item_num(FRAGMENT),
    9,
    8,
  ],
  [
    'whose demons sat on her board is told by name, or by an id alone',
    'act538',
    [{ t: OZ_NETS.CS_KG_RECORD, act_id: 533 }],
    { CS_PT_MAIN: JIGSAW },
    {
      CS_KG_RECORD: {
        state: 0,
        tanchaArr: [],
        suishiArr: [],
        toMeExpelledArr: { 1700000002: 901 },
        toMeTriggeredArr: { 1700000001: [{ user_id: 902, user_name: '宋知意' }] },
      },
    },
    () => explorations().qumo_record_data.flatMap(({ players }) => players.map(({ user_name }) => user_name)),
    [],
    ['一位陛下', '宋知意'],
  ],
  [
    'hammers are hers by whatever key the server has them',
    'act538',
    [{ t: OZ_NETS.CS_KG_EQUIP_INFO, act_id: 533 }],
    { CS_PT_MAIN: JIGSAW },
    { CS_KG_EQUIP_INFO: { state: 0, userEquip: { 30: hammer(4, 1), 31: hammer(5, 1), 32: hammer(6, 0) } } },
    () => [4, 5, 6].filter((id) => rack_of(533).is_hers(id)),
    [],
    [4, 5],
  ],
  [
    'whoever has claimed an achievement of a dig has come that far',
    'act538',
    [{ t: OZ_NETS.CS_KG_LQCJ, act_id: 533, type: 57, task_id: 53_301 }],
    { CS_PT_MAIN: JIGSAW },
    { CS_KG_LQCJ: { state: 7, act_id: 533, lq_id: [53_301] } },
    () => explorations().taskCountArr[57],
    undefined,
    5,
  ],
  [
    'a rod is in use',
    'act516',
    [{ t: OZ_NETS.CS_ZDDY_USE_ROD, equip_id: 2 }],
    { CS_ZDDY_INIT: LAKE },
    { CS_ZDDY_USE_ROD: { state: 0 } },
    () => [ponds().cur_rod_id, ponds().fishing_servers.map(({ sid_name }) => sid_name)],
    [1, ['晴都']],
    [2, ['晴都']],
  ],
  [
    'somebody else has beaten the boss of the lake',
    'act516',
    [{ t: OZ_NETS.CS_ZDDY_TZHY, act_id: 516, to_user_id: 0, stage_id: 3, num: 1, type: 1 }],
    { CS_ZDDY_INIT: LAKE },
    { CS_ZDDY_TZHY: { state: 5 } },
    () => [ponds().sur_barrier, ponds().stage_state],
    [40, 1],
    [0, 2],
  ],
  [
    'her fights at the lake are left where an answer does not tell them',
    'act516',
    [{ t: OZ_NETS.CS_ZDDY_INIT, tz: 1 }],
    { CS_ZDDY_INIT: LAKE },
    { CS_ZDDY_INIT: { state: 0, curr_stage: 3, stage_state: 0, sur_barrier: 0 } },
    () => [ponds().cur_stage, ponds().challenge_num, ponds().max_damage],
    [3, 2, 900],
    [4, 2, 900],
  ],
  [
    'a piece is paid for and lies in its place; packs are known, and today’s present waits',
    'act538',
    [{ t: OZ_NETS.CS_PT_UNLOCK, act_id: 538, position: 3 }],
    { CS_PT_MAIN: JIGSAW },
    {
      CS_PT_UNLOCK: {
        state: 8,
        position: 3,
        point: 10,
        cost: [{ type: 4, id: FRAGMENT, shuliang: 2 }],
        awards: [{ type: 4, id: 901, shuliang: 5 }],
      },
    },
    () => [
      explorations().pic_unlock_arr,
      get_item_num(FRAGMENT),
      retrv('Acty146Proxy').libao[193_002]?.buy_num,
      explorations().daily_pic_time,
    ],
    [[0], 9, 1, 0],
    [[0, 3], 7, 1, 0],
  ],
])('%s', (_what, who, requests, known, answers, seen, before, after) => {
  // The answers in known are in force from the start, so that the questions below already load the
  // row's "before".
  const page = play(who, undefined, known)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_ACTY_INFO })
  // An event's main question goes out just for its own player. The act242 rows have none here and
  // begin from an empty room.
  if (who === 'act516') ask({ t: OZ_NETS.CS_ZDDY_INIT })
  if (who === 'act538') ask({ t: OZ_NETS.CS_PT_MAIN, act_id: 538 })
  if (who === 'act540') ask({ t: OZ_NETS.CS_ZC_MAIN, act_id: 540 })
  // This comes after the questions, since the answer about her pack would otherwise replace the 9.
  retrv('PackProxy').set_item_num(FRAGMENT, 9)
  expect(seen()).toEqual(before)
  // Each request that the row answers is first refused with state 2, for instance { CS_KG_QM: {
  // state: 2 } }. No row has 2 among its own states, and a new row must not use it as a success
  // either, or this step would change what she has.
  const refused = Object.fromEntries(Object.keys(answers).map((name) => [name, { state: 2 }]))
  page.server.by_hand(refused)
  ask(...requests)
  // A refusal leaves everything as it was: the exorcism row still has 9 fragments here. A proxy
  // that took the cost when asking, before the answer came, would fail at this point.
  expect(seen()).toEqual(before)
  page.server.by_hand(answers)
  // The same requests go out again in the row's order, which matters where one builds on another,
  // such as joining a room before being ready in it.
  ask(...requests)
  // toEqual passes over properties that are undefined, so a "before" of { level: 1 } also fits a
  // building whose flower is there but undefined.
  expect(seen()).toEqual(after)
})

// Stage state 2 is that of a beaten boss, the same value that the row about somebody else's
// victory ends with.
test('the box of the lake shows what it held', () => {
  const page = play('act516', undefined, {
    CS_ZDDY_INIT: { ...LAKE, stage_state: 2 },
    CS_ZDDY_LQHY: { state: 0 },
  })
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_ZDDY_INIT })
  // The answer to CS_ZDDY_LQHY holds nothing but its state, so the awards are handed to the
  // DataProxy before she asks for the box.
  retrv('DataProxy').ud_reward_cb({ awards: [{ type: 4, id: 901, shuliang: 5 }], type: 'wait' })
  ask({ t: OZ_NETS.CS_ZDDY_LQHY, act_id: 516 })
  expect(page.bodies('POP_VIEW').map(({ name }) => name)).toContain('PRewardAlert')
})

test('a friend’s boss has less left, also when the list of friends has come anew since she went to help', () => {
  const friends = { state: 0, data: [{ user_id: 901, name: '宋知意', stage_id: 2, barrier: 90 }] }
  // The numbers belong together: 90 that the friend's boss had, less the 40 of real_del_num, are
  // the 50 of newBarrierNum.
  const blow = {
    state: 0,
    type: 0,
    to_user_id: 901,
    cost_num: 1,
    newBarrierNum: 50,
    real_del_num: 40,
    damage: 2_000_000,
    max_damage: 2_000_001,
    awards: [],
  }
  const page = play('act516', undefined, { CS_ZDDY_INIT: LAKE, CS_ZDDY_YZ_LIST: friends, CS_ZDDY_TZHY: blow })
  // Nobody is too strong for the table: its last row tells what such a blow clears.
  set_table('FISHBATTLEDPS', [
    { dps_min: 0, dps_max: 100, barrier: 5 },
    { dps_min: 100, dps_max: 1000, barrier: 30 },
  ])
  const look = { t: OZ_NETS.CS_ZDDY_YZ_LIST }
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_ZDDY_INIT }, look)
  // She goes to help with the entry of the first list. The second look then brings a new list, so
  // this entry and the one in the list may be two objects, and the blow has to reach both.
  ponds().cur_yz_data = ponds().yz_list[0]
  ask(look, { t: OZ_NETS.CS_ZDDY_TZHY, act_id: 516, to_user_id: 901, stage_id: 2, num: 1, type: 0 })
  // The lake gave her 1 assist and the blow costs 1, so none is left.
  expect([ponds().cur_yz_data?.barrier, ponds().yz_list[0]?.barrier, ponds().assist_num]).toEqual([50, 50, 0])
  // The damage of 2,000,000 lies far above the table's 1000, so the last row's 30 is shown, not
  // the 40 really taken off. An empty object fits whatever stands in that row, but the number of
  // rows must be exactly four.
  expect(page.bodies('POP_VIEW').at(-1)?.param).toMatchObject({
    res: stamp.cleared,
    showarr: [{}, { val: 2_000_000, resp: expect.any(String) }, {}, { val: 30 }],
  })
})

/** Each: what both servers' answers say of a fight that she has won or lost, and the end that she sees. */
test.each([
  ['succ', 7, 0, '夺取成功'],
  ['fail', 7, 0, '夺取失败，再接再厉'],
  ['succ', 5, 5, '对方今日已被多次夺取'],
])('a theft (%s, %i) has a result, and then she is told how it has ended', (sl, jigsaw, city, str) => {
  // The two servers have codes of their own: a theft that is settled is 7 for the jigsaw and 0 for
  // the city, while 5 tells in both that the other player was robbed too often today.
  const page = play('act538-540', undefined, { CS_PT_FIGHT_JS: { state: jigsaw }, CS_ZC_FIGHT_JS: { state: city } })
  const theft = { to_id: 901, item_id: FRAGMENT, sl }
  ask({ t: OZ_NETS.CS_PT_FIGHT_JS, act_id: 538, ...theft }, { t: OZ_NETS.CS_ZC_FIGHT_JS, act_id: 540, ...theft })
  const results = page.bodies('POP_VIEW').filter(({ name }) => name === 'FightResult2View')
  // A fight that she won can still end badly: in the third case sl is "succ", yet the end has sl
  // false, because the text is not that of a success.
  const end = { param: { sl: str === '夺取成功', sdata: { str } } }
  // Exactly two results are expected, one for the jigsaw and one for the city, with the same end.
  expect(results).toMatchObject([end, end])
})

test('she keeps her room until she is told that she sits in none; what an answer leaves out stays', () => {
  const room = { act_id: 242, room_id: 77, mid: 128, stage: 1, zhaomu: 0, room_time: 1000 }
  const page = play('act242', undefined, { CS_ZDTZ_CR_ROOM: { state: 7, ...room } })
  const look = { t: OZ_NETS.CS_ZDTZ_INIT, act_id: 242, room_id: 77 }
  ask({ t: OZ_NETS.CS_ACTY_INFO }, look, { t: OZ_NETS.CS_ZDTZ_CR_ROOM, act_id: 242, stage: 1, zhaomu: 0 })
  // Her energy is remembered from the earlier answer, so the test does not depend on what number
  // the server gives her.
  const { energy } = rooms()
  // This answer has neither energy nor a room. A missing room says nothing about where she sits,
  // so 77 stays.
  page.server.by_hand({ CS_ZDTZ_INIT: { state: 1 } })
  ask(look)
  expect([rooms().cur_room_id, rooms().energy]).toEqual([77, energy])
  // A room with the id 0 is how she is told that she sits in none; the energy is there this time
  // and is taken over.
  page.server.by_hand({ CS_ZDTZ_INIT: { state: 1, energy: 7, room: { room_id: 0 } } })
  ask(look)
  expect([rooms().cur_room_id, rooms().energy]).toEqual([0, 7])
})

test('only its own pack opens the supply of a challenge', () => {
  const bought = (gift_id: number) => ({ CS_ZDTZ_INIT: { state: 1, gift_buy: [{ gift_id, buy_num: 1 }] } })
  // The pack of the jigsaw comes first, so that the supply is seen closed before its own pack has
  // ever been bought.
  const page = play('act242', undefined, bought(193_002))
  const look = { t: OZ_NETS.CS_ZDTZ_INIT, act_id: 242 }
  ask({ t: OZ_NETS.CS_ACTY_INFO }, look)
  const before = rooms().has_supply(242)
  page.server.by_hand(bought(190_001))
  ask(look)
  expect([before, rooms().has_supply(242)]).toEqual([false, true])
})

test('whom she visits shows what she has, and stays when an answer about somebody else comes late', () => {
  // These answers do not say whom they are about, and the same ones serve 902 and 901. What
  // differs is the id that she asks for.
  play('act538-540', undefined, {
    CS_PT_OTHER: { state: 0, userMsg: { [FRAGMENT]: 3 }, stolen_picture_num: 1 },
    CS_ZC_OTHER: { state: 0, userMsg: { [FRAGMENT]: 4 }, stolen_num: 2 },
    CS_ZC_OTHER_MAP: { state: 0, userMapData: [{ map_id: 1, detail: '{"3":{"level":2}}' }] },
    CS_KG_OTHER: { state: 0, userKaoguInfo: { 3: { kaogu_type: 1 } }, moArr: { 3: [901] }, ta: {} },
  })
  const look = (user_id: number): void =>
    ask(
      { t: OZ_NETS.CS_PT_OTHER, act_id: 538, to_id: user_id },
      { t: OZ_NETS.CS_ZC_OTHER_MAP, act_id: 540, other_user_id: user_id },
      { t: OZ_NETS.CS_KG_OTHER, act_id: 533, to_user_id: user_id },
    )
  const seen = () => {
    // Counting keys is enough here: every fixture holds one entry, so 0 means that an answer was
    // passed over and 1 that it was kept.
    const { to_loot, cur_other_map_info, other_js_info } = explorations()
    return [to_loot, cur_other_map_info, other_js_info].map((things) => Object.keys(things).length)
  }
  // From here on 901 is the player whom she visits. The look at 902 therefore changes nothing, and
  // the same questions about 901 fill all three.
  explorations().to_data = { user_id: 901, name: '宋知意' }
  look(902)
  expect(seen()).toEqual([0, 0, 0])
  look(901)
  expect(seen()).toEqual([1, 1, 1])
  ask({ t: OZ_NETS.CS_ZC_OTHER, act_id: 540, other_user_id: 901 })
  // The jigsaw and the city share to_loot and to_lost. The city's answer came last, so its 4
  // fragments stand in place of the jigsaw's 3, and to_lost is its stolen_num of 2.
  expect([explorations().to_loot[FRAGMENT], explorations().to_lost]).toEqual([4, 2])
})
