import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'
import type { ByHand } from '#dev/server/by_hand'

interface Road {
  name: string
  who: string
  answers: ByHand
  /** To the event, and what is known there. */
  there: string[]
  known: () => unknown
  told: unknown
  /** Something that succeeds, and what is known after it. */
  deed: string[]
  done: unknown
  /** The same, refused. */
  refusal: ByHand
  again: string[]
  said: () => string
}

const events = () => retrv('Acty2Proxy')
const LIMITED = ['更多', '活动', '限时']
const HER = { vip: 0, noble_id: 0, grade_id: 0, level: 60, avatar: 1, frame_id: 0 }

test.each<Road>([
  {
    name: 'the tower, whose rows have another number than its run',
    who: 'act54',
    answers: {
      CS_ZHENXING_DATA: { state: 1, act_id: 5400, lq_num: 0, pick_hero: [10, 0, 0], exchange: [], exchange2: [] },
      CS_ZHENXING_PICK: {
        state: 2,
        type: 23,
        pool_type: 0,
        pick_hero: 11,
        awards: [{ type: 1, id: 0, shuliang: 100 }],
      },
    },
    there: [...LIMITED, '筑星大典', '抽取'],
    known: () => events().zxp_baodi[0],
    told: 190,
    deed: ['一次', 'XXiuResAlert.exit_b'],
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
      CS_XSCB_DZAN: ({ id, type }) => (Number(id) === 71 ? { state: 3, id, type, num: 1, like_num: 5 } : { state: 1 }),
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
    known: () => [1, 2].map((value) => events().series_feats[30_000_800]?.[value]?.getnum),
    told: [0, 0],
    deed: ['领取'],
    done: [1, 0],
    refusal: { CS_ACTYDJ_LQ: { state: 3 } },
    again: ['领取'],
    said: () => Lang.acty_ty010,
  },
])(
  'on a server of another hand: $name',
  { timeout: 120_000 },
  async ({ who, answers, there, known, told, deed, done, refusal, again, said }) => {
    const game = await enter(who, { answers })
    await game.tap(...there)
    expect(known()).toEqual(told)
    await game.tap(...deed)
    expect(known()).toEqual(done)
    game.server.by_hand({ ...answers, ...refusal })
    await game.tap(...again)
    expect([known(), game.page.floats().at(-1)]).toEqual([done, said()])
  },
)
