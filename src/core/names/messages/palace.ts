import type { AttrObject } from '#core/battle/attr/keys'
import type { Subject } from '#core/battle/power/sources/study'
import type { error_code, plain_outcome } from '#core/names/outcomes'
import type { LifeEvent } from '#core/tools/lookup'
import type * as children from '#palace/state/children/outcomes'
import type { PalaceEvent } from '#palace/state/event_lines'
import type * as gardens from '#palace/state/gardens/outcomes'
import type * as growing from '#palace/state/growing/outcomes'
import type { PortraitComment } from '#palace/state/hall/Gallery'
import type * as hall from '#palace/state/hall/outcomes'
import type * as palace from '#palace/state/outcomes'
import type { BaoJuRecord, ChildRecord, ConsortRecord } from '#palace/state/records'
import type * as summons from '#palace/state/summons/outcomes'
import type * as social from '#social/state/outcomes'
import type { DialogueParam } from '#stage/state/scripts/param'
import type { Award, Counts, Inquiry, Num, Open, Paid, Said } from './fields'
import type { FriendEntry } from './social'

/** What merchants gave: for the trades, and for the last one that they allow. */
export interface TradeAwards {
  tsAwards: Award[]
  jsAwards?: Award[]
}

/** A kind of the selection: today's draws, and the seconds until its free one. */
export interface DrawInfo {
  type: number
  num: number
  diamond_cold?: number
  week_cold?: number
  cold_time?: number
  coin_free?: number
}

/** A building of the imperial garden. */
export interface GardenBuilding {
  building: number
  level: number
  exp: number
  /** What has grown since the last harvest. */
  award_num: number
  /** When more has grown; 0 once it is full. */
  award_time: number
}

/** Draws since the last sure hero of the two kinds that have one; single and tenfold draws of the first. */
export type Guarantees = { [count in 'bizhong' | 'bizhong2' | 'diamond' | 'Tendiamond']?: Num }

/** One summon, with the skills that worked. */
export interface SummonResult extends Pick<DialogueParam, 'racial_skill' | 'skill' | 'xm_skill' | 'heroBloodRelation'> {
  up?: {
    f_add: Num // favour on top of the summon's own
    pet: Num // her favour now
    status: string // statuses reached, joined by "|"
    jinfeng?: PalaceReplies['SC_JIBAN_JIESUO'][]
  }
  new_favorite?: { count: number; hy_num: number }
}

/** As the server tells it: of a racial skill sometimes only what it has given. */
export interface SentSummon extends Omit<SummonResult, 'racial_skill'> {
  racial_skill?: Record<string, Open> // SkillDetails, or only its awards
}

/** A consort or a child. */
export type SentPerson = Partial<ConsortRecord> | Partial<ChildRecord>

/** Somebody who lives in the garden. */
export interface SentMember {
  gongyuan_id: number
  type: number // 1 consort, 2 child
  info: SentPerson
  extra: string // JSON of more fields
  shangjiu: { end_time: number; status: number }
}

/** A child who may go visiting. */
export type Visitor = Partial<ChildRecord> & {
  status?: Num // or several, joined by "|"
  weifen?: number
  is_lg?: number
}

/** A carriage on its way. */
export interface Trip {
  id: number
  biaoji: number // carriage
  y_id?: string // the consort
  zinv_id?: string // or the child
  time: number // seconds left
  zinv_info?: Visitor
  hun_id?: number // family that the child has married into
}

/** An entry of the codex that she has looked at. */
interface ReadMark {
  type: Num
  record: number
}

export interface PalaceRequests {
  /** Repeat a draw of act 113. */
  CS_ACTY113_PICK: {
    type: Num // 21 or 22
  }
  /** Reset a palace treasure's stars. */
  CS_BAOJU_CZ: {
    noble: Num // treasure id
  }
  /** Unlock a palace treasure. */
  CS_BAOJU_JCFY: { noble_id: Num }
  /** Give a palace treasure or take it back. */
  CS_BAOJU_SC: {
    noble_id: Num
    type: Num // 1 consort, 2 child, 3 take back
    zinv_id: Num // child id, or consort mid minus 1000
  }
  /** Star up a palace treasure. */
  CS_BAOJU_STAR: {
    noble: Num // treasure id
  }
  /** Play the scene of a worn treasure. */
  CS_BAOJU_TW: {
    type: Num // 1 consort, 2 child
    zinv_id: Num // child id, or consort mid minus 1000
  }
  /** Level up a palace treasure. */
  CS_BAOJU_UPLV: {
    noble_id: Num
    type?: Num // 1 for one-key, else absent
  }
  /** Claim all treasure tickets. */
  CS_BAOJU_YJTW: object
  /** Accept a counter-bargain of level 1. */
  CS_BUY_FEIZI: {
    id: Num // deal id cxg_id
    pinli: Num // gift level
  }
  /** Reload one consort. */
  CS_CFZ_INFO: Inquiry<{
    id: Num | undefined // consort record
  }>
  /** Claim an achievement. */
  CS_CHENGJIU_LQ: { type: Num; stars: Num }
  /** Achievement data. */
  CS_CHENGJIU_MAIN: Inquiry
  /** Claim all achievements. */
  CS_CHENGJIU_YJLQ: {
    ids: string // joined by "|"
  }
  /** Settle an appointed deal whose time ran out. */
  CS_COUNTDOWN_HS: {
    id: Num // own user id
  }
  /** Danqing unlocked. */
  CS_DQ_JS: object
  /** Danqing data. */
  CS_DQ_MAIN: Inquiry
  /** Danqing level-up. */
  CS_DQ_SJ: { level: Num }
  /** Bee-hive fed. */
  CS_FENGCHAO_FEED: {
    num: Num // honey
  }
  /** Bee-hive data. */
  CS_FENGCHAO_INFO: Inquiry
  /** Bee-hive skill raised. */
  CS_FENGCHAO_SKILL_SJ: object
  /** Another player's consort hall. */
  CS_FRIEND_HGONG: Inquiry<{
    other_id: Num
    page: Num
    type: Num // 1 in plunder mode
  }>
  /** Record of one consort or child for a view. */
  CS_FZ_INFO: Inquiry<{
    mid: Num // consort mid, or child id + 1000
    type: Num // view kind, e.g. 1, 8, 10, 18
    to_id?: Num // other player, optional
    hei_id?: Num // market post, type 17
  }>
  /** Give an item to a consort or child. */
  CS_FZ_SCDJ: {
    id: Num // consort record or 0
    zinv_id: Num // child or 0
    item_id: Num
    num: Num // item count
    item_id2?: Num // second item, charm pop-up only
  }
  /** One-key promotion of a consort. */
  CS_FZ_YJJF: { mid: Num }
  /** Buy a garden seat. */
  CS_GONGYUAN_ADD: object
  /** Seat consorts or children in the garden. */
  CS_GONGYUAN_ANZHI: {
    mid: string // members joined by "|"
  }
  /** Palatial garden data. */
  CS_GONGYUAN_DATA: Inquiry
  /** Garden rewards collected. */
  CS_GONGYUAN_HX: {
    gongyuan_id?: Num // one member; without it all
  }
  /** Raise the garden banquet. */
  CS_GONGYUAN_JYQH: {
    palace_id: Num
    type: Num // 1 level, 2 star or activation
  }
  /** Garden member rewarded with wine. */
  CS_GONGYUAN_SC: { gongyuan_id: Num }
  /** Garden member recalled. */
  CS_GONGYUAN_ZHAOHUI: {
    gongyuan_id: Num
    palace_id: Num // palace to return to
  }
  /** Repeat a draw of kind 11. */
  CS_HH_PICK1: object
  /** Repeat a draw of kind 12. */
  CS_HH_PICK2: object
  /** Ranks and places of the palace. */
  CS_HOUGONG_INFO: Inquiry
  /** Market view of one child. */
  CS_HS_ZINV_INFO: Inquiry
  /** Children of a palace's quarters. */
  CS_HZS_DATA: Inquiry<{
    palace_id?: Num // 1 to 4, absent for 0
    type?: Num // list kind, absent on first entry
    page?: Num
    shaixuan?: string // filter as JSON text
  }>
  /** Friend list of a child. */
  CS_HZS_HYZJ: Inquiry<{ page: Num; zinv_id: Num }>
  /** Educate a child. */
  CS_HZS_JIAOYANG: { zinv_id: Num }
  /** Withdraw a marriage proposal. */
  CS_HZS_LIANYIN_STOP: {
    id: Num // child
  }
  /** Speed up a child's growth, or settle it. */
  CS_HZS_SPEED: {
    id: Num // child
    check?: Num // 1 when growth time is over
    num?: Num // item count, from the item pop-up
  }
  /** Answer a child's personality question. */
  CS_HZS_XINGGE_SELECT: {
    ans: Num
    zinv_id: Num
    id: Num // question
  }
  /** Give all untitled children titles. */
  CS_HZS_YJCF: { palace_id: Num }
  /** Educate a child three times. */
  CS_HZS_YJYL: { zinv_id: Num }
  /** One child given a title. */
  CS_HZ_CEFENG: { id: Num; fenghao: string }
  /** One child named. */
  CS_HZ_CM: { id: Num; name: string }
  /** Marriage proposal of a child placed. */
  CS_HZ_LIANYIN: { id: Num; pinli: Num; to_id: Num; choose: Num }
  /** Child renamed. */
  CS_HZ_RENAME: { zinv_id: Num; name: string }
  /** All unnamed children named. */
  CS_HZ_YJCM: { palace_id: Num }
  /** Unlock a bond row of a consort. */
  CS_JIBAN_JIESUO: {
    mid: Num
    jinfeng_id: Num // JFENGAWARD row
  }
  /** Skill level-up of a consort or child. */
  CS_JNXX_LVUP: {
    type: Num // 1 child, 2 consort
    id: Num // child id, or consort mid
    skill_id: Num
  }
  /** Skill reset of a consort or child. */
  CS_JNXX_RESET: { type: Num; id: Num; skill_id: Num }
  /** Raise charm with a secret treasure. */
  CS_MEILI_MIBAO: {
    id: Num // child id, or consort mid
    type: Num // 1 child, 2 consort
  }
  /** Raise charm beyond the first stage. */
  CS_MEILI_MIBAO_UP: {
    id: Num // child id, or consort mid
    type: Num // 1 child, 2 consort
  }
  /** Study exchange. */
  CS_NSF_DUIHUAN: { ex_id: Num; num: Num }
  /** Unlock a study subject. */
  CS_NSF_JSUO: {
    id: Num // subject
  }
  /** Study room data. */
  CS_NSF_MAIN: Inquiry
  /** Keep or drop the last study result. */
  CS_NSF_SAVE: {
    id: Num // subject
    type: Num // 1 drop, 2 save
  }
  /** Study a subject. */
  CS_NSF_XUEXI: {
    id: Num // subject
    select_type: Num // 1 self-study, 2 silver, 3 gold
    type: Num // 1 once, 2 ten times
  }
  /** Comment liked. */
  CS_PINLUN_ZAN: { id: Num }
  /** Fuse items. */
  CS_SHENHE: {
    id: Num // item
    num: Num
  }
  /** Voice lines of a hero. */
  CS_SHICONG_SIYU: Inquiry<{
    mid: Num
    type?: string // text, may be empty
  }>
  /** Palace events. */
  CS_SHIJIAN_INFO: Inquiry
  /** A page of the palace event log. */
  CS_SHIJIAN_NEW: Inquiry<{
    event_type: Num // kind from 1
    page: Num
    size: Num // 4
  }>
  /** Clear the red dot of an event kind. */
  CS_SHIJIAN_RED_DEAL: { event_type: Num }
  /** Settle all events of a kind. */
  CS_SHIJIAN_YJ_DEAL: { event_type: Num }
  /** Redemption decision on a palace event. */
  CS_SHUHUI_DEAL: { a_id: Num; agree: Num }
  /** Child redeemed. */
  CS_SHUHUI_ZINV: { id: Num }
  /** Special portrait unlocked. */
  CS_SPECIALTJ_JF: {
    id: Num // one of the game's own consorts
  }
  /** Palace merchants. */
  CS_TRADE_MAIN: Inquiry
  /** Trade with all merchants of a palace. */
  CS_TRADE_QBTS: { palace_id: Num }
  /** Trade with a palace merchant. */
  CS_TRADE_TS: {
    type: Num // 1 one trade, 2 one-key
    palace_id: Num
    merchant_id: Num
  }
  /** Likes and comments of a portrait. */
  CS_TUJIAN_DETAIL: Inquiry<{
    type: Num // 1 child portrait
    avatar: Num // portrait id
  }>
  /** Codex data. */
  CS_TUJIAN_INFO: Inquiry
  /** Comment on a portrait. */
  CS_TUJIAN_PINL: { type: Num; avatar: Num; content: string }
  /** Mark codex entries as read. */
  CS_TUJIAN_READ: {
    type: Num // read type
    avatar_arr: string // JSON list of ids
  }
  /** Like a portrait. */
  CS_TUJIAN_ZAN: { type: Num; avatar: Num }
  /** Buy a palace seat. */
  CS_XIWEI: {
    type: Num // 1 child place, 2 consort seat, 3 spirit seat
    palace_id: Num
  }
  /** Buy a carriage. */
  CS_XQ_ADD_MC: {
    type: Num // 0 consorts, 1 children
  }
  /** End all visits for gold. */
  CS_XQ_CD_CLEARALL: {
    type: Num // 0 consorts, 1 children
  }
  /** Price of ending all visits. */
  CS_XQ_CD_COSTALL: Inquiry<{ type: Num }>
  /** Claim the fate achievements. */
  CS_XXIU_CHENGJIU: object
  /** Selection draw state. */
  CS_XXIU_INFO: Inquiry
  /** Lock-key pool draw. */
  CS_XXIU_SY: {
    pool: Num
    act_id?: Num // 512 for the second panel, else absent
  }
  /** Big-award limits of the lock-key pools. */
  CS_XXIU_SY_AWARD: Inquiry
  /** Selection draw. */
  CS_XXIU_TYPE: {
    type: Num // draw kind 1 to 9
    num: Num // 1, 10 or 100
  }
  /** Buy from the flower shop. */
  CS_YHYUAN_BUY: {
    id: Num // good
    num: Num
  }
  /** Imperial garden buildings. */
  CS_YHYUAN_DATA: Inquiry
  /** Harvest of a garden building. */
  CS_YHYUAN_LQ: { building: Num }
  /** Dispatch children to a garden building. */
  CS_YHYUAN_PQ: {
    building: Num
    zinv_id: string // ids joined by "|"; a consort's is her mid less 1000
  }
  /** Members of a garden building, one page. */
  CS_YHYUAN_YZP: Inquiry<{
    building: Num
    page: Num
    shaixuan?: string // filter as JSON text, or empty
  }>
  /** Recall a member from a garden building. */
  CS_YHYUAN_ZHH: {
    building: Num
    zinv_id: Num
    palace_id: Num // palace to return to
  }
  /** Send a child or consort on a study trip. */
  CS_YOUXUE: {
    type: Num // 1 child, 2 consort
    id: Num // child id or consort mid
    nation: string
    soulCost: string // packed items "4_id_count" joined by "|"
    keepsakeCost: string // packed items "4_id_count" joined by "|"
    shineCardCost: string // packed items "4_id_count" joined by "|"
    travelBookCost: string // packed items "4_id_count" joined by "|"
    travelCost: string // packed items "4_id_count" joined by "|"
  }
  /** Study-trip result reset. */
  CS_YOUXUE_CZ: { type: Num; id: Num }
  /** Study-trip destination chosen. */
  CS_YOUXUE_DEST: { type: Num; id: Num }
  /** Makes things for journeys. */
  CS_YOUXUE_HC: { id: Num; num: Num } // a row of CB_CRAFT
  /** Descendants of a consort or child. */
  CS_YXD_CHILDREN: Inquiry<{
    id: Num // consort record, 0 for a child
    zinv_id: Num // child
    mn_name: string
  }>
  /** Consorts of one palace. */
  CS_YXD_DATA: Inquiry<{
    palace_id?: Num // 1 to 4, absent for 0
  }>
  /** Return a visitor and collect the gifts. */
  CS_YXD_FZ_LQ_GIFT: {
    id: Num // visitor
    type: Num // 0 consorts, 1 children
  }
  /** Switch a palace's pregnancies on or off. */
  CS_YXD_GBZTAI: {
    status: Num // 0 off, 1 on
    palace_id: Num
  }
  /** Quick growth of a racial skill. */
  CS_YXD_KSCZ: {
    id: Num // KSCZ row
  }
  /** Exchange summon items for growth items. */
  CS_YXD_KSCZ_DH: { num: Num }
  /** Grant a consort a name. */
  CS_YXD_PF_CIZI: {
    id: Num // consort record
    content: string
  }
  /** Take a granted name away. */
  CS_YXD_PF_XIAOZI: {
    id: Num // consort record
  }
  /** Summon a consort. */
  CS_YXD_SHIQIN: {
    id: Num // consort record
    type: Num // 0 one summon, 1 ten, 2 a hundred
  }
  /** Racial-skill data. */
  CS_YXD_SKILL: Inquiry<{
    type: Num // 1 explanation, 2 quick growth
  }>
  /** Speed up a consort's confinement. */
  CS_YXD_SPEED: {
    mid: Num // consort
  }
  /** Consort hall. */
  CS_YXD_STATE: Inquiry
  /** Children that can visit. */
  CS_YXD_XQ_CJZN: Inquiry<{
    page_id: Num
    type?: Num // 1 for an automatic pick
  }>
  /** End one visit for gold. */
  CS_YXD_XQ_FRESH_CD: {
    id: Num // visitor
    type: Num // 0 consorts, 1 children
  }
  /** Home visits of a kind. */
  CS_YXD_XQ_FZDATA: Inquiry<{ type: Num }>
  /** Return all visitors. */
  CS_YXD_XQ_HUIGONG_ALL: {
    type: Num // 0 consorts, 1 children
  }
  /** All picked visitors sent. */
  CS_YXD_XQ_ZINV_GUIXING_ALL: {
    type: Num
    ids: string // visitors, joined by "|"
    biaoji: string // their carriages, likewise
  }
  /** Move consorts or children to another palace. */
  CS_YXD_YIXI: {
    ids: string // chosen ids joined by "|"
    type: Num // 1 consorts, 0 children
    palace_id: Num // target
  }
  /** Remove a shine portrait. */
  CS_ZNSY_RESET: { id: Num; type: Num }
  /** Raise the shine star. */
  CS_ZNSY_STAR: { id: Num; type: Num; avatar: Num }
  /** Light up a shine portrait. */
  CS_ZNSY_STATE: {
    id: Num // child id, or consort mid minus 1000
    type: Num // 1 child, 2 consort
    avatar: Num // sharp_id
  }
  /** Raise the shine talent star. */
  CS_ZNSY_TSTAR: { id: Num; type: Num; avatar: Num }
  /** Shine cards exchanged. */
  CS_ZNXY_CQSTAR: {
    avatar: string // JSON text, list of {avatar: sharp_id, num}
  }
}

export interface PalaceReplies {
  SC_ACTY113_PICK: { [more: string]: Open }
  SC_BAOJU_CZ: { state: Said<typeof palace.treasure_reset> }
  SC_BAOJU_JCFY: {
    state: Said<typeof palace.treasure_unsealing>
    noble_id: number
    item_id: number
    cost_item_num: number
  }
  SC_BAOJU_SC: { state: Said<typeof palace.treasure_wearing>; noble_id: number; type: number; zinv_id: number }
  SC_BAOJU_STAR: Paid & { state: Said<typeof palace.treasure_stars>; noble: number; star: number }
  SC_BAOJU_TW: { state: Said<typeof palace.treasure_thanks>; noble_awa: Award[] }
  SC_BAOJU_UPLV: { state: Said<typeof palace.treasure_growth>; item_id: number; level: number; cost_item_num: number }
  SC_BAOJU_YJTW: {
    state: Said<typeof error_code>
    noble_awards: Award[] // list of {type, id}
  }
  SC_BUY_FEIZI: { state: Said<typeof palace.suitor_choice>; id: number; feizi: Partial<ConsortRecord> }
  SC_CFZ_INFO: PalaceReplies['SC_YXD_STATE']
  SC_CHENGJIU_LQ: {
    state: Said<typeof hall.achievement_claim>
    type: number
    stars: number
    next_count: number
    achievement_exp: number
  }
  SC_CHENGJIU_MAIN: {
    achievement_exp: number
    all_achievement: { achieve_id: Num }[]
    result: { type: number; count: number }[]
  }
  SC_CHENGJIU_YJLQ: {
    state: Said<typeof hall.claim_of_all_achievements>
    new_lq: Num[]
    next_count: { type: number; count: number }[]
    achievement_exp: number
  }
  SC_COUNTDOWN_HS: { ended: string[] } // ids of the children whose appointed deal has run out
  SC_DQ_JS: { state: Said<typeof hall.relic_opening>; unlockCost: Award[] }
  SC_DQ_MAIN: {
    danqing_detail: { level: number }
  }
  SC_DQ_SJ: {
    state: Said<typeof hall.relic_growth>
    cost: Award[] // list of spent items
    level: number
  }
  SC_FENGCHAO_FEED: {
    state: Said<typeof gardens.hive_feeding>
    exp: number
    item_num: number // honey left
  }
  SC_FENGCHAO_INFO: {
    exp: number
    sk_lv: number
    max: number // highest level
  }
  SC_FENGCHAO_SKILL_SJ: {
    state: Said<typeof gardens.hive_skill_growth>
    sk_lv: number
    cost: Award[] // list of {id, shuliang}
  }
  SC_FRIEND_HGONG: {
    state: Said<typeof social.household_look>
    other_id: number
    page: number
    total: number
    feizi: Partial<ConsortRecord>[]
  }
  SC_FZ_INFO: {
    state: Said<typeof plain_outcome>
    type: number
    info?: SentPerson
    zinv_info?: SentPerson // in its place for a child on the market
    jianjie?: Record<number, LifeEvent>
    data?: Record<number, LifeEvent> // in its place for such a child
  }
  /** A consort was given. */
  SC_FZ_NEW: { feizi: Partial<ConsortRecord> }
  /** What it takes and does the rules of gifts say. */
  SC_FZ_SCDJ: {
    state: Said<typeof palace.person_gift>
    sctype?: string // how the gift scene goes
  }
  SC_FZ_YJJF: { state: Said<typeof summons.unlocking_of_all_bonds>; cefeng: string }
  SC_GONGYUAN_ADD: {
    state: Said<typeof gardens.retreat_seat_purchase>
    num?: number // seats added: each purchase brings one
  }
  SC_GONGYUAN_ANZHI: {
    state: Said<typeof gardens.retreat_entry>
    mid: string // members joined by "|"
    type: number[] // kinds of the members: 1 a consort
  }
  SC_GONGYUAN_DATA: {
    state: Said<typeof plain_outcome>
    max: number // seats
    has_buy: number // seats bought
    type_to_level?: Record<string, number> // 1 banquet level, 2 banquet star; without it both stay
    data: SentMember[]
  }
  SC_GONGYUAN_HX: {
    state: Said<typeof gardens.wine_thanks>
    awards_list: Record<string, Award | Award[]> // by garden entry
  }
  SC_GONGYUAN_JYQH: { state: Said<typeof gardens.banquet_growth>; type: number; level: number; costNum: number }
  SC_GONGYUAN_SC: {
    state: Said<typeof gardens.wine_serving>
    gongyuan_id: number
    end_time: number
    item_id: number
    costNum: number
  }
  SC_GONGYUAN_ZHAOHUI: {
    state: Said<typeof gardens.retreat_return>
    id: number
    palace_id: number
    feizi_info?: Partial<ConsortRecord> // either this, or
    zinv_info?: Partial<ChildRecord>
  }
  SC_HH_PICK1: { [more: string]: Open }
  SC_HH_PICK2: { [more: string]: Open }
  SC_HOUGONG_INFO: {
    bj_info: Record<string, BaoJuRecord> // treasures by item id
    noble_awa: Record<string, number> // tickets claimed by kind of treasure
    specialtj_info: { avatar: number }[] // unlocked special portraits
    biaoji: number[]
    cizi: string[] // the names that are granted
  }
  SC_HS_ZINV_INFO: { zinv_info: SentPerson; data: Record<number, LifeEvent> }
  /** Children born. */
  SC_HZS_BABY: { zinv_info: ChildRecord[]; today_zinv_count: number }
  SC_HZS_DATA: {
    palace_id: number
    type: number
    extend_max_num: number
    zinv_num: number
    free_jiasu: number
    page: number
    total1: number
    total2: number
    total3: number
    info1: Partial<ChildRecord>[] // who lives in this palace
    info2: Partial<ChildRecord>[] // who has married
    info3: Partial<ChildRecord>[] // who is away
    all_id: Record<string, Partial<ChildRecord>> // by child id
  }
  SC_HZS_HYZJ: {
    zinv_id: number
    tot: number // number of friends
    data: FriendEntry[]
  }
  SC_HZS_JIAOYANG: {
    state: Said<typeof children.child_lesson>
    zinv_id: number
    guanxi: number
    guanxi_add: number
    sswj: number // books left
    xuanze: number // question
  }
  SC_HZS_LIANYIN_STOP: { state: Said<typeof children.proposal_end>; id: number }
  SC_HZS_SPEED: {
    state: Said<typeof children.child_growth>
    id: number
    jiasu: number // seconds
    check: number
    xingge: Num
    skill: number[]
    skill_level: number[]
    meili: number
    xihao: Num
    mainAttribute: number
    sideAttribute: string
    strengthen_level: number
    jinxiang_add: number
    free_jiasu: number
    actualCost: number
    jieduan: number
    zhuangtai: number
  }
  SC_HZS_XINGGE_SELECT: { state: Said<typeof children.child_answer>; zinv_id: number; xingge: number; pingjia: number }
  SC_HZS_YJCF: {
    state: Said<typeof children.naming_of_all>
    fenghao_up: Partial<ChildRecord>[] // list of partial ChildRecord
  }
  SC_HZS_YJYL: {
    state: Said<typeof children.child_lesson>
    zinv_id: number
    sswj: number // books left
    updata: { guanxi: number; guanxi_add: number; xingge: string; pingjia: number }
    arr_source: { guanxi: number; pingjia: number }[] // of each lesson
  }
  SC_HZ_CEFENG: { state: Said<typeof children.child_title>; id: number; fenghao: string }
  SC_HZ_CM: { state: Said<typeof children.child_naming>; id: number; name: string }
  SC_HZ_LIANYIN: {
    state: Said<typeof children.child_proposal>
    id: number
    pinli: number
    to_name: string
    choose: number
  }
  SC_HZ_RENAME: {
    state: Said<typeof children.child_renaming>
    zinv_id: number
    name: string
    change_name_time: number
    bloodRelation: number
  }
  SC_HZ_YJCM: {
    state: Said<typeof children.naming_of_all>
    all_child: Partial<ChildRecord>[] // list of {id, name, res_time}
  }
  SC_JIBAN_JIESUO: {
    state: Said<typeof summons.bond_unlocking>
    jinfeng_id: number
    up?: { cefeng: string } // her bonds, joined by "|"
    item_change: { id: number; num: number }[] // what is left
  }
  SC_JNXX_LVUP: {
    state: Said<typeof growing.person_skill_growth>
    type: number // 1001 a consort, anything else a child
    fzid: number // her record, or the child
    skill_id: number
    new_level: number
  }
  SC_JNXX_RESET: {
    state: Said<typeof growing.person_skill_reset>
    type: number
    fzid: number
    skill_id: number
    new_level: number
  }
  SC_MEILI_MIBAO: {
    state: Said<typeof growing.charm_growth>
    type: number
    id: number
    itemId: number
    itemNum: number
    addNum: number // treasure progress
    total: number // charm
  }
  SC_MEILI_MIBAO_UP: {
    state: Said<typeof growing.further_charm_growth>
    type: number
    id: number
    total: number
    need: Award[] // list of {id, shuliang}
  }
  SC_NSF_DUIHUAN: { state: Said<typeof palace.study_exchange>; ex_id: number; num: number }
  SC_NSF_JSUO: {
    state: Said<typeof palace.subject_opening>
    id: number
    type: number // tab
    add_property: AttrObject
  }
  SC_NSF_MAIN: {
    unlock: Subject[]
    need_num: Record<string, number> // progress counters by unlock type
    new_id: number // selected subject
  }
  SC_NSF_SAVE: { state: Said<typeof plain_outcome>; id: number; type: number; add_property: AttrObject }
  SC_NSF_XUEXI: {
    state: Said<typeof palace.subject_lesson>
    id: number
    add_property: AttrObject // the changes
    dj: { item_id: number; num: number }
    select_type: number
    type: number
  }
  SC_PINLUN_ZAN: { state: Said<typeof hall.remark_like>; id: number }
  SC_SHENHE: { state: Said<typeof palace.fusion>; need: Counts }
  SC_SHICONG_SIYU: {
    mid: number
    type: string
    voices: Record<string, number> // line to 1 known, 2 new
  }
  SC_SHIJIAN_INFO: { unread: number }
  SC_SHIJIAN_NEW: { list: PalaceEvent[]; total: number }
  SC_SHIJIAN_RED_DEAL: { unread: number }
  SC_SHIJIAN_YJ_DEAL: object
  SC_SHUHUI_DEAL: { state: Said<typeof children.handing_back> }
  SC_SHUHUI_ZINV: { state: Said<typeof children.asking_back>; redeemTime: number; zhuangtai: number; palace_id: number }
  SC_SPECIALTJ_JF: {
    state: Said<typeof growing.special_portrait>
    data: { avatar: number }[] // unlocked portraits
    unlock_cost?: number[] // type, id and count
  }
  SC_TRADE_MAIN: { unlockArr: Record<string, { merchant_id: number; num: number }[]> } // by palace
  SC_TRADE_QBTS: {
    state: Said<typeof palace.trading_with_all>
    totalCostGuoYun: number
    palace_id: number
    allShowArr: { merchant_id: number; totalTradeTimes: number; showAwards: TradeAwards }[]
  }
  SC_TRADE_TS: {
    state: Said<typeof palace.trading>
    totalCostGuoYun: number
    palace_id: number
    merchant_id: number
    totalTradeTimes: number
    awards: TradeAwards
  }
  SC_TUJIAN_DETAIL: {
    type: number
    avatar: number
    like_count: number
    comments_count: number
    user_like: number
    comment: { top: PortraitComment[]; normal: PortraitComment[] }
  }
  SC_TUJIAN_INFO: {
    all_tujian: { avatar: number; state: number }[] // 1 still small, 2 hers
    all_clothes: { cloth_id: number; type: number }[]
    goblin_data: { gid: number }[]
    allNationData?: { nation_id: number; num: number }[] // without it the book of nations stays as it is
    feizi_like: Record<string, number> // by kind
    zinv_like: Record<string, number> // by kind
    all_record: ReadMark[]
  }
  SC_TUJIAN_PINL: { state: Said<typeof hall.remark_writing>; type: number; content: string; com_id: number }
  SC_TUJIAN_READ: { state: Said<typeof error_code>; list: ReadMark[] }
  SC_TUJIAN_ZAN: { state: Said<typeof hall.portrait_like>; type: number; avatar: number }
  SC_XIWEI: {
    state: Said<typeof palace.seat_purchase>
    type: number
    buy_num: number // seats bought
    palace_id?: number // else the one that she has asked for
  }
  SC_XQ_ADD_MC: { state: Said<typeof palace.carriage_purchase> }
  SC_XQ_CD_CLEARALL: { state: Said<typeof palace.speeding_of_all_visits> }
  SC_XQ_CD_COSTALL: {
    need: number // gold
  }
  /** Linked children and consorts removed by the server. */
  SC_XUEMAI_DEL: { msg: { type: Num; target_id: Num; flag?: Num }[] }
  SC_XXIU_CHENGJIU: { state: Said<typeof palace.selection_claim> }
  SC_XXIU_INFO: {
    data: DrawInfo[]
    pick: Guarantees
    pickData: Num[] // cycle start, featured consort, claims waiting
    junzi_buy: number
  }
  SC_XXIU_SY: {
    state: Said<typeof palace.selection_box>
    act_id: number
    num: number
    pool: number
    awards: Award[] // the last is left out
    bizhong: number
    bizhong2: number
  }
  SC_XXIU_SY_AWARD: {
    state: Said<typeof plain_outcome>
    listMsg: { name: string; item_id: number; act_id: number }[]
    bigAwardsLimit: Record<string, number> // by award text
    bigAwardsCount: Record<string, number>
  }
  SC_XXIU_TYPE: {
    state: Said<typeof palace.selection_draw>
    type: number
    num: number
    awards: Award[] // the last is left out
    price?: number // set when cost items were spent
    bizhong: number
    bizhong2: number
    diamond_cold: number
    coin_cold: number
    coin_free: number
    week_cold: number
  }
  SC_YHYUAN_BUY: { state: Said<typeof gardens.garden_purchase>; item_id: number; item_num: number }
  SC_YHYUAN_DATA: { data: GardenBuilding[]; full: number; full_time: number }
  SC_YHYUAN_LQ: { state: Said<typeof gardens.garden_harvest>; building: number; award_time: number }
  SC_YHYUAN_PQ: {
    state: Said<typeof gardens.garden_sending>
    building: number
    zinv_id: string // entries "id_kind" joined by "|"
    up: Partial<GardenBuilding> // changed building fields
  }
  SC_YHYUAN_YZP: {
    zinv_info: Partial<ChildRecord>[] // members
    total: number // of all pages
  }
  SC_YHYUAN_ZHH: {
    state: Said<typeof gardens.garden_recall>
    palace_id: number
    feizi_info?: Partial<ConsortRecord> // a consort; of a child only
    sideAttribute?: string
  }
  SC_YOUXUE: {
    state: Said<typeof growing.journey>
    type: number
    id: number
    blood_potential: number
    hy_rate: number
    bloodRelation: number
    nextNation: string
    nation: string
    fengwu: number
    soulCost: string // as sent
    keepsakeCost: string // as sent
    shineCardCost: string // as sent
    travelBookCost: string // as sent
    travelCost: string // as sent
  }
  SC_YOUXUE_CZ: {
    state: Said<typeof growing.journey_reset>
    type: number
    id: number
    new_strengthen_level: number
    sideAttribute_new: string
    blood_potential_new: number
    hy_rate: number
    nation: string
  }
  SC_YOUXUE_DEST: { state: Said<typeof error_code>; type: number; id: number; nation: string }
  SC_YOUXUE_HC: {
    state: Said<typeof growing.luggage_making>
    costData: Award[] // things, then silver
    awards: { id: number; shuliang: number }[]
  }
  SC_YXD_CHILDREN: { state: Said<typeof plain_outcome>; mn_name: string; children: Partial<ChildRecord>[] }
  SC_YXD_DATA: {
    palace_id: number
    state: Said<typeof palace.palace_look>
    extend_max_num: number
    hz_kongwei: number
    pregnancyAccelerate: number
    is_open: number
    feizi: Partial<ConsortRecord>[]
    all_id: Record<string, Partial<ConsortRecord>> // by consort id
  }
  SC_YXD_FZ_LQ_GIFT: {
    state: Said<typeof palace.visit_end>
    id: Num // visitor
    num: number // visits made with the carriage
  }
  SC_YXD_GBZTAI: { state: Said<typeof plain_outcome>; status: number; palace_id: number }
  SC_YXD_KSCZ: {
    state: Said<typeof summons.racial_skill_use>
    id: number
    finallyNum: number // uses made
    awards: Award[][] // of each use
    equipGem?: { inc_id: number; id: number; num: number }[] // treasures among them, by stack and kind
    skill_num: number // uses today
  }
  SC_YXD_KSCZ_DH: {
    state: Said<typeof summons.racial_skill_exchange>
    num: number
    remain_num: number // summon items left
  }
  SC_YXD_PF_CIZI: {
    state: Said<typeof summons.name_granting>
    content: string
    num: number // grant books left
  }
  SC_YXD_PF_XIAOZI: { state: Said<typeof plain_outcome>; id: number }
  SC_YXD_SHIQIN: {
    state: Said<typeof summons.summoning>
    id: number
    type: number
    ltp: number // summon items left
    sihaizi?: number
    data: SentSummon[]
  }
  SC_YXD_SKILL: { racial_skill_info: Record<string, string> }
  SC_YXD_SPEED: {
    state: Said<typeof summons.rest_speeding>
    mid: number
    num: number // speed-ups left today
    res_time: number // seconds left
  }
  /** Status and item counters of several consorts. */
  SC_YXD_STATE: { feizi: Partial<ConsortRecord>[] }
  SC_YXD_XQ_CJZN: { type: number; data: Visitor[]; total: number; page_id: number }
  SC_YXD_XQ_FRESH_CD: {
    state: Said<typeof palace.visit_speeding>
    id: Num // visitor
    time: number // seconds left
  }
  SC_YXD_XQ_FZDATA: {
    type: number // 0 consorts, 1 children
    data: Trip[]
    mache: Record<string, number> // visits made by carriage
  }
  SC_YXD_XQ_HUIGONG_ALL: {
    id: string // returned visitor ids joined by "|"
    useMsg: Record<string, number> // visits made by carriage
  }
  SC_YXD_XQ_ZINV_GUIXING_ALL: {
    type: number // 0 consorts, 1 children
    data: (Partial<Trip> & { state: Said<typeof palace.setting_out> })[]
  }
  SC_YXD_YIXI: { state: Said<typeof palace.moving>; type: number; palace_id: number; id: number[] }
  SC_ZNSY_RESET: { state: Said<typeof growing.shine_reset>; type: number; id: number; inc_id: number; hy_rate: number }
  SC_ZNSY_STAR: {
    state: Said<typeof growing.shine_growth>
    type: number
    id: number
    inc_id: number
    up_star: number
    hy_rate: number
    use_item_arr: Counts
  }
  SC_ZNSY_STATE: {
    state: Said<typeof growing.shine_choice>
    type: number
    id: number
    inc_id: number
    avatar: number
    hy_rate: number
    equip_id: number
    itemRemain: number
  }
  SC_ZNSY_TSTAR: {
    state: Said<typeof growing.shine_growth>
    type: number
    id: number
    inc_id: number
    up_star: number
    hy_rate: number
    use_item_arr: { equip_id: number; equip_num: number }
  }
  SC_ZNXY_CQSTAR: {
    state: Said<typeof growing.shine_exchange>
    avatar: string // JSON text, list of {avatar, num}
  }
}
