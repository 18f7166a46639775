import type { build_claim } from '#activity/state/building/rules'
import type { ActyTimeItem } from '#activity/state/entry'
import type { Guest } from '#activity/state/invitations/Invitations'
import type { COUNTED } from '#activity/state/invitations/rules'
import type * as activity from '#activity/state/outcomes'
import type { packet_claim } from '#activity/state/packets'
import type { OpenedPacket, PairUpMessage, PairUpRankEntry, PairUpRedPacket } from '#activity/state/pairs/records'
import type { ActyRecord } from '#activity/state/welfare/steps'
import type { plain_outcome } from '#core/names/outcomes'
import type { PackState } from '#core/tools/packs'
import type * as festival from '#festival/state/outcomes'
import type { Award, Inquiry, Num, Open, Said } from './fields'
import type { Ranked } from './player'

export interface ActivityRequests {
  /** Claim fund steps in the blood-line container. */
  CS_139_JIJIN_LQ: {
    act_id: Num
    fund_id?: Num // one step only
    type: Num
    order: Num
  }
  /** Claim a wish-point box. */
  CS_146_BOX: {
    act_id: Num // schedule id
    wish_id: Num // box
  }
  /** Wish pools and wheels of the 146 family. */
  CS_146_MAIN: Inquiry<{
    act_id: Num // schedule id
  }>
  /** Draw from a wish pool. */
  CS_146_PICK: {
    act_id: Num // schedule id
    type: Num // 15 for 1 draw, 16 for 10, 25 for 100
  }
  /** A prize of a pool or pack was chosen. */
  CS_146_SELECT: {
    act_id: Num // schedule id
    award_seat: Num // place in the list of prizes
    pool?: Num // of a pool, from 1
    gift_id?: Num // of a pack
    select_seat?: Num // its slot, from 0
    round?: Num // whose grand prize it is
  }
  /** Claim tasks of a wish pool. */
  CS_146_TASK: {
    act_id: Num // schedule id
    task_id?: Num // absent for all
    page: Num // 0
  }
  /** Answer or acknowledge a proposal. */
  CS_153_HANDLE: {
    msg_id: Num
    to_id: Num
    is_agree?: Num // 1 accept, 0 decline, absent to acknowledge
  }
  /** Details of a pair-up red packet. */
  CS_153_HBINFO: Inquiry<{ id: Num }>
  /** Claim a pair-up red packet. */
  CS_153_HBLQ: { id: Num }
  /** Pair-up red packets. */
  CS_153_HBMAIN: Inquiry
  /** Send a blessing in a red packet. */
  CS_153_HBZFU: { id: Num; content_id: Num }
  /** Pair-up proposals. */
  CS_153_MAIN: Inquiry<{
    type?: Num // 1 silent refresh, absent to open the message box
  }>
  /** Recent pairs, or the pair ranking. */
  CS_153_RANK: Inquiry<{
    type: Num // 0 recent pairs, else ranking
  }>
  /** Propose a pair-up. */
  CS_153_SEND: { to_id: Num }
  /** Claim or buy lanterns. */
  CS_230_LQ: {
    act_id: Num
    type: Num // tab
    num: Num
  }
  /** How she stands in the lantern show. */
  CS_230_MAIN: Inquiry<{ act_id: Num }>
  /** Choose the top prize of a lantern tab. */
  CS_230_SELECT: {
    type: Num // tab
    act_id: Num
    chose: Num // index
  }
  /** Light a lantern. */
  CS_230_XY: {
    act_id: Num
    type: Num // tab
  }
  /** Claim boss achievements. */
  CS_ACTBOSS_AWARD: {
    award_id: Num // row, 0 for all
    type?: Num // 1 damage, 2 count, for all
    act_id: Num
  }
  /** Quick challenge of the activity boss. */
  CS_ACTBOSS_FIGHT: {
    type: Num // 2
    damage: Num // today's best
    act_id: Num
  }
  /** Activity boss. */
  CS_ACTBOSS_MAIN: Inquiry<{
    act_id: Num // schedule id
  }>
  /** Classic activity. */
  CS_ACTY1001_INFO: { [more: string]: Open }
  /** The race of one day and kind: the ranking and her place. */
  CS_ACTY169_MAIN: Inquiry<{
    type?: Num // kind of ranking, by default today's first
  }>
  /** Point ranking of a wish pool. */
  CS_ACTY222_RANK: Inquiry<{
    act_id: Num // schedule id
  }>
  /** Award pick of act 55 and the blood-line. */
  CS_ACTY55_PICK: { jl_id: Num }
  /** Exchange in a series shop (base 300000). */
  CS_ACTYDJ_DH: { act_open_id: Num; id: Num; num: Num }
  /** Claim fund rows of a series. */
  CS_ACTYDJ_JJ: {
    act_open_id: Num
    val?: Num // row value, absent for all
  }
  /** Gift days of a series (base 300000). */
  CS_ACTYDJ_LB: Inquiry<{ act_open_id: Num }>
  /** Claim series tasks (base 300000). */
  CS_ACTYDJ_LQ: {
    act_open_id: Num // schedule id of the task line
    type: Num
    val?: Num // task value, absent for all
  }
  /** Series (base 300000) task data. */
  CS_ACTYDJ_MAIN: Inquiry<{
    act_open_id: Num // 300000 or 300010
  }>
  /** Exchange counts of a series shop (base 300000). */
  CS_ACTYDJ_SHOP: Inquiry<{ act_open_id: Num }>
  /** Exchange in a series shop. */
  CS_ACTYXL_DH: { act_open_id: Num; id: Num; num: Num }
  /** Gift days of a series (base 18000). */
  CS_ACTYXL_LB: Inquiry<{ act_open_id: Num }>
  /** Claim series tasks (base 18000). */
  CS_ACTYXL_LQ: {
    act_open_id: Num // schedule id of the task line
    type: Num
    val?: Num // task value, absent for all
  }
  /** Series (base 18000) task data. */
  CS_ACTYXL_MAIN: Inquiry<{ act_open_id: Num }>
  /** Exchange counts of a series or activity shop. */
  CS_ACTYXL_SHOP: Inquiry<{ act_open_id: Num }>
  /** Competition packs. */
  CS_ACTYZL_LIBAO: Inquiry
  /** Claim of an opening ladder, or of a box of the permanent one. */
  CS_ACTY_AWARD: {
    key_id: Num // list index, 996 for the permanent ladder
    act_id: Num // row, or box
  }
  /** Activity schedule. */
  CS_ACTY_INFO: Inquiry
  /** How she stands on the opening ladders and the permanent one. */
  CS_ACTY_LADDERS: Inquiry
  /** Buy a zero-price offer. */
  CS_ACTY_ZEROGOU: {
    user_id: Num
    sid: Num // server
    step_id: Num // tab
  }
  /** Claim an advertisement pack. */
  CS_ADLIBAO_LQ: {
    ad_id: Num
    type: Num // 0 after an advert, 1 by coupon
  }
  /** Claim steps of a blood-line fund. */
  CS_BLOODJIJIN_LQ: {
    act_id: Num
    fund_id?: Num // one step only
    type: Num
    order: Num
  }
  /** Fund progress, polled every 180 s. */
  CS_JIJIN_INFO: Inquiry
  /** Claim fund steps. */
  CS_JIJIN_LQ: {
    act_id: Num // 179 for the recommended fund
    fund_id?: Num // one step only
    type: Num
    order: Num
  }
  /** Claim steps of the side-story fund. */
  CS_JQ_JJLQ: {
    act_id: Num // 118
    fund_id?: Num // one step only
    type: Num
    order: Num
  }
  /** Buy a limited-time pack for gold or zijin. */
  CS_LIBAO_BUY: { gift_id: Num }
  /** Buy a limited-time pack with a coupon. */
  CS_LIBAO_BUY_QUAN: { gift_id: Num }
  /** Limited-time gift packs offered to the player. */
  CS_LIBAO_INFO: Inquiry
  /** Exchange spirit stones. */
  CS_LINGSHI_DUIH: {
    id: Num // exchange row
  }
  /** Spirit-stone exchange. */
  CS_LINGSHI_INFO: Inquiry
  /** Daily claim of a greeting card. */
  CS_LOONGCARD_LQ: { act_id: Num; gift_id: Num }
  /** Points of the building event, her own and the server's. */
  CS_PAY_DATA: Inquiry
  /** Claim a build-value award. */
  CS_PAY_LQ: {
    type: Num // 1 own, 2 server
    id: Num
    act_id: Num
  }
  /** Buy in the discount shop. */
  CS_SHOP11_BUY: { dayNum: Num; type: Num; id: Num }
  /** Goods of the discount shop. */
  CS_SHOP11_DATA: Inquiry<{
    dayNum: Num // 0 for the whole shop, else for that day's goods
    type: Num // 1 gold, 2 zijin
  }>
  /** Claim a point award of the discount shop. */
  CS_SHOP11_LQ: {
    type: Num // currency
    id: Num
  }
  /** Claimed packs and paid amount of the tgcf act. */
  CS_TGCF_INIT: Inquiry<{ act_id: Num }>
  /** Claim a pack of the gift path. */
  CS_TGCF_LQ: { act_id: Num; gift_id: Num }
  /** How she stands with the tasks of the week. */
  CS_WEEK_ACT: Inquiry
  /** Claim the daily gift of the weekly activity. */
  CS_WEEK_DAYLQ: object
  /** Claim a weekly task. */
  CS_WEEK_LQ: { task_id: Num }
  /** Progress records of welfare activities. */
  CS_WXACTY_DATA1: Inquiry<{
    id: string // schedule ids joined by "|"
  }>
  /** Claim a step of a welfare activity. */
  CS_WXACTY_DATA1_LQ: {
    id: Num // schedule id
    step_id: Num
  }
  /** Exchange claim, a step claimed num times. */
  CS_WXACTY_DATA2_LQ: { id: Num; step_id: Num; num: Num }
  /** Buy or claim a VIP pack step. */
  CS_WXACTY_DATA3_LQ: {
    id: Num // schedule id
    step_id: Num
  }
  /** Recharge rank. */
  CS_WXACTY_DATA4: Inquiry<{
    id: Num // schedule id
  }>
  /** Writes an invitation card, or claims what a guest brings. */
  CS_YBNL_JLLQ: {
    to_id?: Num // the guest
  }
  /** Invitation cards and guests. */
  CS_YBNL_MAIN: Inquiry
  /** Tycoon-shop exchange. */
  CS_YQTH_DH: { id: Num; num?: Num }
  /** Tycoon-invitation claim. */
  CS_YQTH_LQ: { act_id: Num }
  /** Tycoon-invitation data. */
  CS_YQTH_MAIN: Inquiry
  /** Wheel draw. */
  CS_ZHUANPAN_CHOU: { num?: Num }
  /** Wheel exchange. */
  CS_ZHUANPAN_DH: { id: Num; num: Num }
  /** Her points of the wheel, and what she has exchanged. */
  CS_ZHUANPAN_INFO: Inquiry
  /** Buy a royal card. */
  CS_ZZHK_BUY: {
    id: Num // card kind
  }
  /** Her royal cards. */
  CS_ZZHK_INFO: Inquiry
  /** Daily claim of a royal card. */
  CS_ZZHK_LQ: {
    id: Num // card kind
  }
}

export interface ActivityReplies {
  SC_139_JIJIN_LQ: FundClaim
  SC_146_BOX: { state: Said<typeof plain_outcome>; wish_id: number }
  SC_146_MAIN: TaskData & {
    state: Said<typeof plain_outcome>
    act_id: number // schedule id
    wish_pick_data?: { award_select: number[]; pick_num: number; pick_wish: number } // of a pool or wheel
    pick_buy?: number
    baodi?: number // draws until the sure great prize
    wish_lq_data?: number[] // claimed box ids
    userPayMsg?: { item_id: number; money: number }
    gift_buy?: PackState[]
  }
  SC_146_PICK: {
    state: Said<typeof activity.wish_draw>
    type: number
    pick_num: number
    baodi?: number // draws until the sure great prize
    awards: Award[]
    big?: boolean // the great prize is among them
  }
  SC_146_SELECT: { state: Said<typeof plain_outcome> }
  SC_146_TASK: {
    state: Said<typeof activity.wish_task_claim>
    act_id: number
    task_id: number
    lq_id?: number[] // all that were claimed at once; without it the one that she asked for
  }
  SC_153_HANDLE: {
    state: Said<typeof activity.proposal_answer>
    msg_id: number
    opposite_name: string
    red_inf?: PairUpRedPacket
  }
  SC_153_HBINFO: OpenedPacket
  SC_153_HBLQ: {
    state: packet_claim
    id: number
    red_inf?: Partial<PairUpRedPacket> // what has changed
  }
  SC_153_HBMAIN: {
    state?: boolean // true when ok
    red_packet?: PairUpRedPacket[]
    self_user?: { lq_num?: number }
  }
  SC_153_HBZFU: {
    state: Said<typeof activity.pair_blessing>
    content_id: Num // blessing row
  }
  SC_153_MAIN: {
    state?: boolean // true when ok
    type?: number // as asked
    resultOne?: PairUpMessage[] // to her
    resultTwo?: PairUpMessage[] // by her
    agreeData?: PairUpMessage // hers was accepted, and she has not seen it yet
  }
  SC_153_RANK: { type: number; result: PairUpRankEntry[]; myData?: PairUpRankEntry }
  SC_153_SEND: { state: Said<typeof activity.proposing>; result?: PairUpMessage }
  SC_230_LQ: { state: Said<typeof activity.lantern_purchase> }
  SC_230_MAIN: LanternData
  SC_230_SELECT: { state: Said<typeof activity.lantern_choice> }
  SC_230_XY: { state: Said<typeof activity.lantern_lighting>; id: number; big?: boolean }
  SC_ACTBOSS_AWARD: { state: Said<typeof activity.boss_claim>; award_id: Num | Num[] }
  SC_ACTBOSS_FIGHT: {
    state: Said<typeof activity.boss_challenge>
    type: number // 1 a battle, 2 all that were left
    damage: number
    num_awards?: Record<string, Award[]> // by attempt; those of a battle may stand there one by one
    damage_awards?: Record<string, Award[]>
  }
  SC_ACTBOSS_MAIN: {
    state: Said<typeof plain_outcome>
    act_id: number
    total_damage: number
    total_num: number
    damage?: number // today's best
    buy_num?: number
    arr_lq?: Num[] // claimed achievements
    today_inf?: { total_num: number; time: number }
    gift_buy?: PackState[]
  }
  SC_ACTY1001_INFO: { [more: string]: Open }
  SC_ACTY169_MAIN: { state: Said<typeof plain_outcome>; type: number; list: Ranked[]; own?: Ranked }
  SC_ACTY222_RANK: { state: Said<typeof plain_outcome>; self: Ranked; rankList: Ranked[] }
  SC_ACTY55_PICK: { state: Said<typeof festival.tree_gift>; jl_id: number }
  SC_ACTYDJ_DH: { state: Said<typeof activity.event_sale>; act_open_id: number; id: number; num: number }
  SC_ACTYDJ_JJ: {
    state: Said<typeof activity.series_claim>
    act_open_id: number // act id
    data: Record<number, Num[]> // line > claimed values
  }
  SC_ACTYDJ_LB: { state: Said<typeof plain_outcome>; gift_buy: PackState[] }
  SC_ACTYDJ_LQ: { state: Said<typeof activity.series_claim>; act_open_id: number; val: Num }
  SC_ACTYDJ_MAIN: SeriesData
  SC_ACTYDJ_SHOP: { state: Said<typeof plain_outcome>; bought: Record<number, number> }
  SC_ACTYXL_DH: { state: Said<typeof activity.event_sale>; act_open_id: number; id: number; num: number }
  SC_ACTYXL_LB: { state: Said<typeof plain_outcome>; gift_buy: PackState[] }
  SC_ACTYXL_LQ: { state: Said<typeof activity.series_claim>; act_open_id: number; val: Num }
  SC_ACTYXL_MAIN: SeriesData
  SC_ACTYXL_SHOP: { state: Said<typeof plain_outcome>; bought: Record<number, number> }
  SC_ACTYZL_LIBAO: {
    state: Said<typeof activity.contest_packs_look>
    act_open_id: number
    libao: { id: number; hasBuyNum: number; buy_type: number }[]
  }
  SC_ACTY_AWARD: {
    state: Said<typeof activity.ladder_claim>
    key_id: number // list index
    act_id: number // claimed row, or box
  }
  SC_ACTY_INFO: {
    begintime: number // server seconds
    register_time: number // server seconds
    data: SentRun[]
  }
  SC_ACTY_LADDERS: {
    log: Record<number, number[]> // list > claimed rows
    now: Record<number, number> // list > how far she has come
    boxes: number[] // claimed boxes of the permanent ladder
    pay_total: number // ever paid
  }
  SC_ACTY_ZEROGOU: { state?: Said<typeof activity.returned_purchase>; ret_time: number; step_id: number }
  SC_ADLIBAO_LQ: {
    state: Said<typeof activity.advert_gift>
    ad_id: number
    ad_state: number
    back?: { id: number; shuliang: number } // what is left of the coupons
  }
  /** A packet of the guild assembly changed. */
  SC_ASSEMBLY_HB_UP: { [more: string]: Open }
  SC_BLOODJIJIN_LQ: FundClaim
  SC_JIJIN_INFO: FundLog
  SC_JIJIN_LQ: Omit<FundLog, 'kaifu'> & { state: Said<typeof activity.fund_step> }
  SC_JQ_JJLQ: FundClaim
  SC_LIBAO_BUY: { state: Said<typeof activity.offer_purchase> }
  SC_LIBAO_BUY_QUAN: { state: Said<typeof activity.offer_purchase> }
  SC_LIBAO_INFO: {
    data: LimitedOffer[]
    adverts: Record<number, number> // advert pack > how often it has been claimed today
  }
  SC_LINGSHI_DUIH: {
    state: Said<typeof activity.stone_exchange>
    data?: { item_id: number; num: number }[] // what is left of the stones
    data_exchange?: StoneExchange[]
  }
  SC_LINGSHI_INFO: { state: Said<typeof activity.stone_look>; data_exchange?: StoneExchange[] }
  SC_LOONGCARD_LQ: { state: Said<typeof festival.card_day>; last_time: number }
  SC_PAY_DATA: {
    build_value_self: number
    server_build_value: number
    log: number[] // awards that she has claimed for her own points
    lq: number[] // and for the server's
  }
  SC_PAY_LQ: { state: Said<typeof build_claim>; type: number; award_id: number }
  SC_SHOP11_BUY: {
    state: Said<typeof activity.discount_purchase>
    type: number
    id: number
    costTotal: number
    totalNum: number
  }
  SC_SHOP11_DATA: {
    state: Said<typeof plain_outcome>
    dayNum: number // the day asked for; for the whole shop today's, from 1
    type: number
    isFirstLogin?: number // number, first reply only
    costTotal_gold?: number // number, first reply only
    costTotal_zj?: number // number, first reply only
    alreadyGetAwards_gold?: number[] // claimed ids, first reply only
    alreadyGetAwards_zj?: number[] // claimed ids, first reply only
    alreadyBuy?: number[]
    goodsMsg?: Record<number, number> // how often she herself has bought each thing
  }
  SC_SHOP11_LQ: { state: Said<typeof activity.discount_claim> }
  SC_TGCF_INIT: { state: Said<typeof plain_outcome>; lq: number[]; pay: number } // claimed packs, and what has been paid
  SC_TGCF_LQ: { state: Said<typeof activity.gift_path_claim> }
  SC_WEEK_ACT: WeekData
  SC_WEEK_DAYLQ: { state: Said<typeof activity.week_gift> }
  SC_WEEK_LQ: { state: Said<typeof activity.week_claim> }
  SC_WXACTY_DATA1: {
    state: Said<typeof activity.welfare_told>
    id: string // ids joined by "|"
    result: WelfareData[] // one per id
  }
  SC_WXACTY_DATA1_LQ: WelfareClaim & { state: Said<typeof activity.welfare_claim> }
  SC_WXACTY_DATA2_LQ: WelfareClaim & { state: Said<typeof activity.welfare_exchange> }
  SC_WXACTY_DATA3_LQ: WelfareClaim & { state: Said<typeof activity.vip_purchase> }
  SC_WXACTY_DATA4: {
    state: Said<typeof plain_outcome>
    result: PayBoard[] // the first is shown
  }
  SC_YBNL_JLLQ: { state: Said<typeof activity.invitation>; to_id: number }
  SC_YBNL_MAIN: {
    nuli: [done: number, next: number] // cards written today, and when the next may be
    list: Guest[]
  }
  SC_YQTH_DH: { state: Said<typeof activity.invitation_exchange>; id: number; jinlan_num: number }
  SC_YQTH_LQ: { state: Said<typeof activity.invitation_step>; act_id: number }
  SC_YQTH_MAIN: { [counter in (typeof COUNTED)[number]]: number } & {
    lq?: string // claimed ids joined by ","
    jinlan_num: number
  }
  SC_ZHUANPAN_CHOU: { state: Said<typeof activity.wheel_turn>; id: number; score_total: number }
  SC_ZHUANPAN_DH: { state: Said<typeof activity.wheel_exchange>; score_total: number; exchange_num: number }
  SC_ZHUANPAN_INFO: {
    state: Said<typeof plain_outcome>
    score_total: number
    exchanges: { id: number; exchange_num: number }[]
  }
  SC_ZZHK_BUY: { state: Said<typeof activity.royal_card_purchase>; id: number; end_time: number }
  SC_ZZHK_INFO: { first: boolean; data: RoyalCard[] }
  SC_ZZHK_LQ: { state: Said<typeof activity.royal_card_claim>; id: number }
}

/** A run of an activity: `to_entry` reads each field, whatever its form. */
type SentRun = { [field in Exclude<keyof ActyTimeItem, 'ret'>]?: unknown } & { ret?: ActyTimeItem['ret'] }

export interface WelfareClaim {
  id: number
  step_id: string // one, or several joined by "|"
  num: number
  awards: Award[]
}

interface WelfareData {
  /** A step for each claim: a list, or joined by "|". */
  record?: string | (Num | { step_id: Num })[]
  total?: ActyRecord['total']
  log?: unknown[]
}

/** A place among those who have paid or spent the most; `id` is the rank. */
export interface PayPlace {
  id: number
  name: string
  money: number
  server?: string
  /** The ranking is of all servers. */
  quanfu?: number
}

/** The ranking of the run `id`. */
export interface PayBoard {
  id: Num
  list: PayPlace[]
  own?: PayPlace
}

/** A gift pack that is offered to her for some hours. */
export interface LimitedOffer {
  id: number
  gift_id: number
  time: number // when it was made
  state: number // 1 bought
  title?: number // 6 luxury pack
}

export interface RoyalCard {
  type: number
  end_time: number
  lq_time: number // of the last daily claim
}

export interface StoneExchange {
  exchange_id: number
  exchange_num: number
}

export interface WeekData {
  state: Said<typeof plain_outcome>
  tasks: { id: number; now: number; need: number; lq: boolean }[]
  daily_award: boolean
}

/** Claimed steps and bought tiers of funds, and progress that only the server counts. */
export interface FundLog {
  getLog: { fund_id?: number; id?: number; normal?: number; advance?: number }[] // by either id
  payLog: { type?: number; act_id?: number; order: number }[] // blood lines by their act
  kaifu: { type: number; num: number }[]
}

/** After a claim in a side story or a blood line. Without the steps it was refused. */
interface FundClaim extends Partial<Omit<FundLog, 'kaifu'>> {
  state?: Said<typeof activity.fund_step>
}

/** How she stands with the tasks of an event. */
export interface TaskData {
  wish_task_data?: { pay_total_day: number; login_day: number }
  today_pay?: number
  task_award_data?: number[] // claimed task ids
  task_info?: { type: number; num: number }[] // the other counts
}

export interface SeriesFeat {
  finishNum: number
  getnum: number // how often it has been claimed
}

interface SeriesData {
  state: Said<typeof plain_outcome>
  item_buy?: number // nothing here goes by it
  data: Record<number, Record<string, SeriesFeat>> // line > task value
}

/** By tab, from 1. */
interface LanternData {
  state: Said<typeof plain_outcome>
  act_id: number
  tabs: { type: number; won: number[]; got: number; chose: number }[]
  pay_total: number
  exchanged: { id: number; num: number }[]
}
