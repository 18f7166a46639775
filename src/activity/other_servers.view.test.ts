/*
 * Plays one event screen per table row against canned server answers, and checks what the proxies
 * or the bag hold at each stage. A row walks to its screen and compares `known()` with `told`,
 * does something that succeeds and compares with `done`, then repeats it under `refusal` and
 * expects `done` unchanged plus a floating message. The answers differ in what they leave out, so
 * the rows pin down what the client has to remember or work out by itself. `known` and `said` are
 * functions because the table is built before a game is entered.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { ItemCount } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { ByHand } from '#dev/server/by_hand'
import { bag } from '#dev/server/handlers/bag'

/**
 * One case. `done` is compared twice: a refusal has to leave `known()` exactly where the success
 * put it.
 */
interface Road {
  name: string
  who: string
  /** What she has in her bag. */
  owns?: ItemCount
  /**
   * Keyed by request. A value is the reply itself, or a function of the request where the reply
   * has to repeat something from it, such as an id.
   */
  answers: ByHand
  /** To the event, and what is known there. */
  there: string[]
  /** Written there. */
  shows?: string
  known: () => unknown
  told: unknown
  /** Something that succeeds, and what is known after it. */
  deed: string[]
  done: unknown
  /** The same, refused. */
  refusal: ByHand
  /**
   * May start further in than `deed`, since the screen is still open from it: the cards are not
   * chosen and shuffled again, just turned.
   */
  again: string[]
  said: () => string
}

/**
 * A function, so that the proxy is looked up when a row runs and not while the table is being
 * built.
 */
const events = () => retrv('Acty2Proxy')
const LIMITED = ['更多', '活动', '限时']
const HER = { vip: 0, noble_id: 0, grade_id: 0, level: 60, avatar: 1, frame_id: 0 }
const OTHER = { user_id: 71, name: '沈星', avatar: 1, vip: 0, level: 60 }

test.each<Road>([
  {
    name: 'the tower, whose rows have another number than its run',
    who: 'act54',
    answers: {
      CS_ZHENXING_DATA: { state: 1, act_id: 5400, lq_num: 0, pick_hero: [10, 0, 0], exchange: [], exchange2: [] },
      CS_ZHENXING_RANK: {
        self: { rank: 0, build_value: 30 },
        rank_arr: [{ rank: 1, name: '沈星', avatar: 1, vip: 0, level: 60, build_value: 881, frame_id: -1 }],
      },
      CS_ZHENXING_PICK: {
        state: 2,
        type: 23,
        pool_type: 0,
        pick_hero: 11,
        awards: [{ type: 1, id: 0, shuliang: 100 }],
      },
    },
    there: [...LIMITED, '筑星大典', '排行'],
    shows: '881',
    // Counts down: 190 on arrival, a number that stands in none of the answers above, and 189
    // after the one pick. The 881 in `shows` comes straight from `build_value` in the ranking.
    known: () => events().zxp_baodi[0],
    told: 190,
    deed: ['抽取', '一次', 'XXiuResAlert.exit_b'],
    done: 189,
    refusal: { CS_ZHENXING_PICK: { state: 1 } },
    again: ['一次'],
    said: () => Lang.zxshpick01,
  },
  {
    name: 'seven evenings, whose days the login tells',
    who: 'act4001',
    answers: {
      CS_HUYAO_MAIN: { res: 400_000, lq: [], jindu_lq: [] },
      CS_HUYAO_JINDU: { state: 1, data: { stage1: 9, heart: { 4: 2 }, mn: 3 } },
      CS_HUYAO_DAY_DATA: { state: 1 },
      CS_HUYAO_DAY_AWARD: ({ act_id }) => ({ state: 3, act_id }),
    },
    there: [...LIMITED, '七夜灯', '第一夜', 'AVGView.ok_b'],
    // The 3 is `mn` from CS_HUYAO_JINDU, found at place 19 of `jindu`. The award's answer carries
    // no list, yet `huyao_lq` has to grow from 0 entries to 1 while the 3 stays.
    known: () => [retrv('ActyProxy').jindu[19], retrv('ActyProxy').huyao_lq.length],
    told: [3, 0],
    deed: ['领取'],
    done: [3, 1],
    refusal: { CS_HUYAO_DAY_AWARD: { state: 2 } },
    again: ['领取'],
    said: () => Lang.t0006,
  },
  {
    name: 'the race, where likes name the entry and not the player',
    who: 'act200_day9',
    answers: {
      CS_XSCB_MAIN: {
        state: 1,
        userRankList: [{ ...HER, id: 71, user_id: 10_000_001, name: '沈星', gh_name: '', like_num: 4 }],
        ghRankList: [{ id: 72, name: '听雨轩', logo: 1, frame_id: 0, like_num: 0 }],
        likeNum: {},
        allSidData: ['晴都春市'],
        is_first: 0,
      },
      // Succeeds only for the entry's `id` 71. A request with the `user_id` 10_000_001 would get
      // state 1, and `like_num` is expected to go from 4 to 4 + `num` = 5.
      CS_XSCB_DZAN: ({ id, type }) => (Number(id) === 71 ? { state: 3, id, type, num: 1 } : { state: 1 }),
    },
    there: ['更多', '活动', '挑战', '外传竞速'],
    known: () => events().xscb_three_personal_data?.[0]?.like_num,
    told: 4,
    deed: ['LikeUI'],
    done: 5,
    refusal: { CS_XSCB_DZAN: { state: 2 } },
    again: ['LikeUI'],
    said: () => Lang.xscb14,
  },
  {
    name: 'a series, whose answer does not repeat for which it is',
    who: 'act300000',
    answers: {
      CS_ACTYDJ_MAIN: {
        state: 1,
        item_buy: 0,
        data: { 8: { 1: { finishNum: 2, getnum: 0 }, 2: { finishNum: 2, getnum: 0 } } },
      },
      CS_ACTYDJ_LQ: ({ act_open_id }) => ({ state: 5, act_open_id, val: 1 }),
    },
    there: [...LIMITED, '群英汇', '活动福利'],
    // The answer names no key of `data`, so the client has to know from its own request which of
    // the two was claimed: `getnum` of 1 becomes 1, that of 2 stays 0.
    known: () => [1, 2].map((value) => events().series_feats[30_000_800]?.[value]?.getnum),
    told: [0, 0],
    deed: ['领取'],
    done: [1, 0],
    refusal: { CS_ACTYDJ_LQ: { state: 3 } },
    again: ['领取'],
    said: () => Lang.acty_ty010,
  },
  {
    name: 'cards in rounds, of which she has no record before she begins',
    who: 'act240',
    answers: {
      CS_QXBZ_MAIN: { state: 1, act_open_id: 9500, gift_buy: [], item_num: 50, data: {} },
      CS_146_SELECT: { state: 1 },
      CS_QXBZ_XP: { state: 1 },
      // `has_get` is a JSON string inside the answer: turning place 3 would give `{"3":4}`, the
      // place against its `jl`.
      CS_QXBZ_PICK: ({ pos }) => ({ state: 7, pos, jl: 4, up: { state: 2, has_get: `{"${pos}":4}` } }),
    },
    there: [...LIMITED, '七夕宝阵'],
    // The answer to a pick does not repeat `item_num`, so 49 is 50 less one for the card. The
    // refusal's state 4 is also the place of its message in `qxbz105`.
    known: () => events().qxbz_yxt.item_num,
    told: 50,
    deed: ['选择大奖', 'Acty146SelRender', 'Acty146Sel.pick_b', '洗牌', '翻一张'],
    done: 49,
    refusal: { CS_QXBZ_PICK: { state: 4 } },
    again: ['翻一张'],
    said: () => Lang.qxbz105[4],
  },
  {
    name: 'the market of coins, whose ranking has no line of her own',
    who: 'act127',
    owns: { item_id: OZ_ITEM.fc, num: 1300 },
    answers: {
      CS_MHL_MAIN: { state: 1, act_id: 12_700, can_buy: 1, log: [] },
      CS_MHL_RANK: { rankList: { 1: { ...OTHER, frame_id: 0, rank: 1, point: 900 } } },
      // Echoes the request and gives no new balance; 1300 - 300 = 1000 has to be reckoned on the
      // client's side.
      CS_MHL_DH: ({ id, num }) => ({ state: 5, id, num }),
    },
    there: ['更多', '活动', '推荐', '流萤市集', '排行'],
    shows: OTHER.name,
    // The deed starts by closing the ranking that `there` has left open.
    known: () => get_item_num(OZ_ITEM.fc),
    told: 1300,
    deed: [
      'ActyMHLRankAlert.close_b',
      '流萤兑换',
      'ActyMHLDHScreen > 英雄',
      'ActyMHLDHRender > 300',
      'BuyAlertView > 购买',
    ],
    done: 1000,
    refusal: { CS_MHL_DH: { state: 3 } },
    again: ['ActyMHLDHRender > 300', 'BuyAlertView > 购买'],
    said: () => Lang.mhl_dh_cb_tips[3],
  },
  {
    name: 'packets of gold, of which an answer tells only what is new',
    who: 'act60',
    answers: {
      CS_HONGBAO_MAIN: {
        state: 1,
        red_packet: {
          3: { id: 3, user_id: 0, get_people: '', people_limit: 20, total: 500, time: 1_700_000_000 },
          4: {
            ...OTHER,
            noble_id: 0,
            grade_id: 0,
            id: 4,
            content: 1,
            get_people: '71',
            people_limit: 1,
            total: 100,
            time: 1_700_000_000,
          },
        },
        self_user: { get_num: 1 },
      },
      // Tells just the new `get_people`. Packet 3 must keep its `total` of 500, which would be
      // lost if `red_inf` replaced the record instead of being merged into it.
      CS_HONGBAO_LQ: ({ id }) => ({ state: 1, id, red_inf: { get_people: '71' } }),
      CS_HONGBAO_CK: ({ id }) => ({
        red_inf: { id, user_id: 0, get_people: '71', people_limit: 20, total: 500, time: 1_700_000_000 },
        all_info: [{ user_id: 71, name: OTHER.name, avatar: 1, diamond_num: 26 }],
      }),
    },
    there: ['chat_ui', 'rain_b'],
    shows: OTHER.name,
    // Packet 4, with its total of 100 and its one share taken, is absent from `red_packet1` at
    // both checks. `self_user` arrives with `get_num` alone, and `lq_num` must still read 0 and
    // then 1.
    known: () => [retrv('ActyProxy').self_user.lq_num, retrv('ActyProxy').red_packet1.map(({ total }) => total)],
    told: [0, [500]],
    deed: ['领取', 'ActyHBView.close_b'],
    done: [1, [500]],
    refusal: { CS_HONGBAO_LQ: { state: 3 } },
    again: ['领取'],
    said: () => Lang.acty_hb017,
  },
  {
    name: 'the spirit pools',
    who: 'act87',
    owns: { item_id: OZ_ITEM.ly_pick, num: 5 },
    answers: {
      CS_ZHUOYAO_ACTY: {
        state: 1,
        lq: { 0: { type: 1, step_id: 1 } },
        pay_data: [{ time: 1_700_000_000, num: 30 }],
        gift_buy: [],
        pick_data: [{ type: 1, shine_num: 37 }],
      },
      CS_ZHUOYAO_ACTYPICK: ({ act_id, num, type }) => ({
        state: 3,
        type,
        num,
        shine_num: 38,
        act_id,
        awards: [
          { type: 4, id: 911, shuliang: 1 },
          { type: 4, id: 921, shuliang: 3 },
        ],
      }),
    },
    there: [...LIMITED, '灵妖池'],
    shows: '63',
    // `shine_num` is in the answer, 37 to 38; the count of the item is not, so 5 - 1 = 4 is the
    // client's own sum.
    known: () => [retrv('LingYaoProxy').pick_data[1], get_item_num(OZ_ITEM.ly_pick)],
    told: [37, 5],
    deed: ['一次', 'XXiuResAlert.exit_b'],
    done: [38, 4],
    refusal: { CS_ZHUOYAO_ACTYPICK: { state: 4 } },
    again: ['一次'],
    said: () => Lang.elfcy014,
  },
  {
    name: "the union's welfare, whose answer does not repeat the task",
    who: 'old1',
    answers: {
      CS_GHACTY_MAIN: { state: 1, login_num: 3, pay_day: 0, pay_num: 0, lq: [] },
      CS_GHACTY_LQ: { state: 4 },
    },
    there: ['更多', '活动', '长期', '玩家之家'],
    // A bare state 4 comes back, so the 101 added to `lq` cannot come from the answer, only from
    // what she asked for.
    known: () => retrv('Acty2Proxy').actgh_d.lq,
    told: [],
    deed: ['领取'],
    done: [101],
    refusal: { CS_GHACTY_LQ: { state: 3 } },
    again: ['领取'],
    said: () => Lang.zhongqiu0004,
  },
])(
  'on a server of another hand: $name',
  async ({ who, owns, answers, there, shows = '', known, told, deed, done, refusal, again, said }) => {
    const game = await enter(who, {
      answers,
      // Sets the exact count in the server's bag while the game is being prepared; rows without
      // `owns` leave the bag as it is.
      prepare: ({ player }) => owns && Object.assign(bag(player), { [owns.item_id]: owns.num }),
    })
    await game.tap(...there)
    expect(game.text()).toContain(shows)
    expect(known()).toEqual(told)
    await game.tap(...deed)
    expect(known()).toEqual(done)
    // `refusal` is spread last, so it overrides the one reply while the others go on as before.
    game.server.by_hand({ ...answers, ...refusal })
    // Some things are done only once in a while.
    await game.rest(3000)
    await game.tap(...again)
    // Both in one comparison: nothing has moved past `done`, and the latest float is the message
    // meant for this refusal.
    expect([known(), game.page.floats().at(-1)]).toEqual([done, said()])
  },
)
