import type { BuildRecordEntry, build_box, build_draw, build_sale } from '#activity/state/building/rules'
import type { CatData, cat_claim, cat_game, cat_home, cat_meal } from '#activity/state/cat/rules'
import type { CoinRecord, coin_exchange } from '#activity/state/coins/rules'
import type { EveningDeeds, evening_box, evening_task } from '#activity/state/evenings/rules'
import type { GoldShare, packet_sending, RedPacketRecord } from '#activity/state/gold/packets'
import type { parade_end, parade_start } from '#activity/state/hibiscus/rules'
import type { issue_exchange } from '#activity/state/issues/rules'
import type * as activity from '#activity/state/outcomes'
import type { packet_claim } from '#activity/state/packets'
import type { peerless_draw, peerless_exchange } from '#activity/state/peerless/rules'
import type { race_like, race_main, race_rank } from '#activity/state/ranking/rules'
import type { fair_claim } from '#activity/state/rounds/fair'
import type { RoundRecord, round_pick } from '#activity/state/rounds/rules'
import type { silver_card, silver_purchase } from '#activity/state/silver/rules'
import type { UnionCounts, union_claim } from '#activity/state/union/UnionWelfare'
import type { error_code, plain_outcome } from '#core/names/outcomes'
import type { PackState } from '#core/tools/packs'
import type { boon_renewal } from '#pvp/state/brawl_rules'
import type { TaskData } from './activity'
import type { Award, Inquiry, Num, Open, Said, SentServer } from './fields'
import type { Ranked } from './player'

/** One of the best players of the race, in its hall. Likes name her by `id`. */
export interface RacePlayer {
  id: number
  user_id: number
  name: string
  gh_name: string
  avatar: number
  frame_id: number
  vip: number
  noble_id: number
  grade_id: number
  level: number
  like_num: number
}

/** One of the best guilds. */
export interface RaceGuild {
  id: number
  name: string
  logo: number
  frame_id: number
  like_num: number
}

/** A place in the ranking of its players. */
export interface RacePlace
  extends Pick<RacePlayer, 'name' | 'avatar' | 'frame_id' | 'vip' | 'noble_id' | 'grade_id' | 'level'> {
  rank: number
  num: number // points
  sid_name: string
}

/** And in that of the guilds. */
export interface RaceGuildPlace extends Pick<RaceGuild, 'name' | 'logo' | 'frame_id'> {
  rank: number
  num: number
  sid_name: string
}

/** A place in the ranking of the tower, by the points that she has put into it. */
export interface Builder extends Omit<Ranked, 'point'> {
  build_value: number
}

export interface TimedRequests {
  /** Claim an intimacy award. */
  CS_ACTY_MMWY_AWARD: { key_id: Num }
  /** Pay to end the tease cooldown. */
  CS_ACTY_MMWY_CLEAR_DNCD: object
  /** Tease the cat. */
  CS_ACTY_MMWY_DOUNON: object
  /** Take the cat home. */
  CS_ACTY_MMWY_GET_CAT: {
    position: string // x, y and scale joined by "|"
  }
  /** Feed the cat. */
  CS_ACTY_MMWY_TOUSHI: object
  /** Buy a silver card draw. */
  CS_ACT_CYGG_BUY: object
  /** Pick the card of a draw. */
  CS_ACT_CYGG_CHOU: object
  /** Wushuang draw. */
  CS_ACT_WS_BUY: {
    type: Num // 0 one draw, 1 several
  }
  /** Wushuang exchange. */
  CS_ACT_WS_DUIHUAN: { id: Num; num: Num }
  /** How she stands with the silver cards. */
  CS_CYGG_MAIN: Inquiry
  /** Start of a FRY battle. */
  CS_FRY_FIGHT: object
  /** End of a FRY battle. */
  CS_FRY_FIGHTEND: {
    heroes: string // who has been won over, joined by "|"
    items: string // how many flowers of each kind, joined by "|"
  }
  /** FRY hero battle event. */
  CS_FRY_MAIN: Inquiry
  /** How she stands with the welfare of the players' union. */
  CS_GHACTY_MAIN: Inquiry
  /** Claim one of its tasks. */
  CS_GHACTY_LQ: {
    act_id: Num // task id
    flag: Num // 0 or 1
  }
  /** Exchange in the GSYJ event. */
  CS_GSYJ_DH: { id: Num; num: Num }
  /** Exchange counts of a GSYJ issue. */
  CS_GSYJ_INIT: Inquiry<{
    step: Num // issue
  }>
  /** Look at a red packet. */
  CS_HONGBAO_CK: Inquiry<{ id: Num }>
  /** Send a red packet. */
  CS_HONGBAO_FS: object
  /** Open a red packet. */
  CS_HONGBAO_LQ: { id: Num }
  /** Red packets of gold. */
  CS_HONGBAO_MAIN: Inquiry
  /** Claim a HUYAO box. */
  CS_HUYAO_BOX_AWARD: {
    type: Num // box id
  }
  /** Claim a HUYAO task. */
  CS_HUYAO_DAY_AWARD: {
    act_id: Num // task id
  }
  /** Open a day of the HUYAO event. */
  CS_HUYAO_DAY_DATA: {
    kaiqi: Num // day
  }
  /** What she has done of what the tasks count. */
  CS_HUYAO_JINDU: Inquiry
  /** What she has claimed. */
  CS_HUYAO_MAIN: Inquiry
  /** New buff choices in a brawl battle. */
  CS_KFLD_ZYFRESH: { act_id: Num }
  /** Exchange in the MHL event shop. */
  CS_MHL_DH: { id: Num; num: Num }
  /** Exchange records of the MHL event. */
  CS_MHL_FC_LOG: Inquiry<{ page: Num }>
  /** MHL event. */
  CS_MHL_MAIN: Inquiry
  /** MHL event ranking. */
  CS_MHL_RANK: Inquiry
  /** Event cat. */
  CS_MMWY_MAIN: Inquiry
  /** QXBZ series event. */
  CS_QXBZ_MAIN: Inquiry<{
    act_open_id: Num // schedule id
  }>
  /** Open a card. */
  CS_QXBZ_PICK: {
    round: Num
    act_open_id: Num
    pos: Num // closed position
  }
  /** Reshuffle the cards. */
  CS_QXBZ_XP: { round: Num; act_open_id: Num }
  /** Platform red packet. */
  CS_WANBA_HB: { [more: string]: Open }
  /** How she stands with the peerless heroes. */
  CS_WUS_MAIN: Inquiry
  /** Like in the rank race hall. */
  CS_XSCB_DZAN: {
    id: Num // of the entry in the hall's list
    type: Num // 1 player, 2 guild
  }
  /** Rank race hall. */
  CS_XSCB_MAIN: Inquiry
  /** Rank race ranking. */
  CS_XSCB_RANK: Inquiry<{
    step: Num // phase
  }>
  /** YZTY series event. */
  CS_YZTY_MAIN: Inquiry<{
    act_id: Num // schedule id
  }>
  /** Claim a task of a YZTY event. */
  CS_YZTY_TASK: {
    act_id: Num // schedule id
    task_id: Num
  }
  /** Building event data. */
  CS_ZHENXING_DATA: Inquiry<{
    act_id: Num // schedule id
  }>
  /** Buy in the building event shop. */
  CS_ZHENXING_DUIHUAN: {
    id: Num // row
    act_id: Num // the row's
    num: Num
  }
  /** Building event records. */
  CS_ZHENXING_JILU: Inquiry<{
    page: Num // from 1
  }>
  /** Empties the box that payments fill. */
  CS_ZHENXING_MONEY: object
  /** Exchange in the building event or lantern show. */
  CS_ZHENXING_PDUIHUAN: {
    id: Num // row
    act_id: Num // the row's
    num: Num
  }
  /** Building event draw. */
  CS_ZHENXING_PICK: {
    type: Num // 23, 24 or 110
    pool_type: Num
    act_id: Num // schedule id
  }
  /** Building event ranking. */
  CS_ZHENXING_RANK: Inquiry<{
    act_id: Num // edition id
  }>
}

export interface TimedReplies {
  SC_ACTY_MMWY_AWARD: { state: cat_claim; key_id: number }
  SC_ACTY_MMWY_CLEAR_DNCD: { state: cat_game; up?: Partial<CatData> }
  SC_ACTY_MMWY_DOUNON: { state: cat_game; up?: Partial<CatData> }
  SC_ACTY_MMWY_GET_CAT: {
    state: cat_home
    /** Of the pet, with what it has learnt. */
    level?: number
  }
  SC_ACTY_MMWY_TOUSHI: { state: cat_meal; up?: Partial<CatData> }
  SC_ACT_CYGG_BUY: { state: silver_purchase }
  SC_ACT_CYGG_CHOU: {
    state: silver_card
    id: number // CYGGAWARD row
    awards: Award[]
  }
  SC_ACT_WS_BUY: { state: peerless_draw; wus_num: number; awards: Award[] }
  SC_ACT_WS_DUIHUAN: { state: peerless_exchange; id: number; cishu: number; wus_num: number }
  SC_WUS_MAIN: {
    state: Said<typeof plain_outcome>
    wus_num: number // tokens
    duihuan: Record<number, number> // exchanges by ware
  }
  SC_CYGG_MAIN: {
    state: Said<typeof plain_outcome>
    free: number // free draws that are left today
    paid: number // paid draws of today
    cards: number // draws whose card is not turned yet
  }
  SC_FRY_FIGHT: {
    state: parade_start
    mid: number[] // hero ids
    other_id: number[] // hero ids
    awards: { awards: string } // JSON: by hero, the award text
  }
  SC_FRY_FIGHTEND: {
    state: parade_end
    awards?: { equip_id: number; equip_num: number }[]
  }
  SC_FRY_MAIN: {
    user_shicong: number[] // who leads the parade
    remain_refresh_time: number // seconds until others do
  }
  SC_GHACTY_LQ: { state: union_claim }
  SC_GHACTY_MAIN: UnionCounts & { state: Said<typeof plain_outcome>; lq: number[] }
  SC_GSYJ_DH: { state: issue_exchange }
  SC_GSYJ_INIT: {
    state: Said<typeof plain_outcome>
    data: Record<number, number> // exchanges by ware
  }
  SC_HONGBAO_CK: { red_inf: RedPacketRecord; all_info: GoldShare[] }
  SC_HONGBAO_FS: {
    state: packet_sending
    red_inf?: RedPacketRecord // hers
  }
  SC_HONGBAO_LQ: {
    state: packet_claim
    id: number
    red_inf?: Partial<RedPacketRecord> // what has changed of it
  }
  SC_HONGBAO_MAIN: {
    state: Said<typeof plain_outcome> // 0: there are none
    red_packet: RedPacketRecord[]
    self_user: { lq_num?: number; get_num?: number; send_num?: number }
  }
  SC_HUYAO_BOX_AWARD: { state: evening_box; type: number }
  SC_HUYAO_DAY_AWARD: { state: evening_task; act_id: number }
  SC_HUYAO_DAY_DATA: { state: Said<typeof plain_outcome> }
  SC_HUYAO_JINDU: { state: Said<typeof plain_outcome>; data: EveningDeeds }
  SC_HUYAO_MAIN: {
    res: number // seconds until the day after the last evening ends
    /** Ids of claimed tasks, and of claimed boxes. Those of an evening may be a list of their own. */
    lq: (Num | Num[])[]
    jindu_lq: (Num | Num[])[]
  }
  SC_KFLD_ZYFRESH: { state: boon_renewal; cost_id?: number; num?: number } // what it has cost, if not as usual
  SC_MHL_DH: { state: coin_exchange; id: number; num: number }
  SC_MHL_FC_LOG: { total: number; page: number; log: CoinRecord[] }
  SC_MHL_MAIN: {
    state: Said<typeof plain_outcome>
    act_id: number // schedule id
    can_buy: number // 1: coins are on sale
    log: { id: number; num: number }[] // by MHL_SHOP row
  }
  SC_MHL_RANK: { rankList: Ranked[]; type?: number } // 2: it opens with the prizes
  SC_MMWY_MAIN: {
    state: Said<typeof plain_outcome>
    data: CatData
    lq: number[] // claimed ids
    day: number
    has_pet: number // 1: it lives with her
  }
  SC_QXBZ_MAIN: TaskData & {
    state: Said<typeof plain_outcome>
    act_open_id: number // schedule id
    gift_buy: PackState[]
    item_num: number // tokens that open cards; they lie in no bag
    data: Partial<RoundRecord> // without an id: she has not begun
  }
  SC_QXBZ_PICK: {
    state: round_pick
    pos: number
    up: Pick<RoundRecord, 'state' | 'has_get'>
    jl: number // place of the prize, -1 for the grand one
  }
  SC_QXBZ_XP: { state: Said<typeof plain_outcome> }
  SC_WANBA_HB: { [more: string]: Open }
  SC_XSCB_DZAN: {
    state: race_like
    type: number // 1 player, 2 guild
    id: number
    num: number // likes given today
    like_num?: number // of whoever has been liked; as a rule one more
  }
  SC_XSCB_MAIN: {
    state: race_main
    userRankList: RacePlayer[]
    likeNum: Record<string, { num: number }> // likes given today, by kind
    is_first: number // 1: she has never been there
    ghRankList: RaceGuild[]
    allSidData: SentServer[] // who takes part
  }
  SC_XSCB_RANK: {
    state: race_rank
    step: number // phase
    myRankData: Partial<RacePlace>
    myGhRankData: Partial<RaceGuildPlace> // without a guild it has no name
    personalListMsg: RacePlace[]
    familyListMsg: RaceGuildPlace[]
  }
  SC_YZTY_MAIN: {
    state: Said<typeof error_code>
    act_id: number // schedule id
    task_data: Record<number, number> // by type
    task_award_data: number[] // claimed tasks
    gift_buy: PackState[]
    yzty_has_buy: Record<number, number> // by pack: how often she has paid for it
  }
  SC_YZTY_TASK: { state: fair_claim }
  SC_ZHENXING_DATA: {
    state: Said<typeof plain_outcome>
    act_id: number // edition id
    lq_num: number // coins in the box
    pick_hero: number[] // by pool: draws since the last hero
    exchange2: { ex_id: number; num: number }[] // by ACTBUILDEX row
    exchange: { ex_id: number; num: number }[] // by ACTBUILDSHOP row
    gift_buy: PackState[]
  }
  SC_ZHENXING_DUIHUAN: { state: Said<typeof build_sale>; id: number; num: number }
  SC_ZHENXING_JILU: { total: number; log: BuildRecordEntry[] }
  SC_ZHENXING_MONEY: { state: Said<typeof build_box> }
  SC_ZHENXING_PDUIHUAN: { state: Said<typeof activity.token_exchange>; id: number; act_id: number; num: number }
  SC_ZHENXING_PICK: {
    state: Said<typeof build_draw>
    type: number
    pool_type: number
    pick_hero: number // draws since the last hero
    awards: Award[]
  }
  SC_ZHENXING_RANK: { self: Builder; rank_arr: Builder[] }
}
