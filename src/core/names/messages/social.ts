import type { FightBuff } from '#core/battle/derived'
import type { error_code, plain_outcome } from '#core/names/outcomes'
import type { ChildRecord, ConsortRecord } from '#palace/state/records'
import type * as social from '#social/state/outcomes'
import type * as plunder from '#social/state/plunder/outcomes'
import type { school_role } from '#social/state/schools'
import type { Award, CombatRecord, Inquiry, Num, Open, Said } from './fields'

/** A mail in the list. */
export interface MailEntry {
  id?: number
  /** Its title. */
  content: string
  time?: Num
  /** 0 or absent: unread; 1: read; 2: finished, as when its gift is taken, and no longer listed. */
  state?: number
  /** 1: a letter, official if `kind` is 1; 2: a notice; 3 and 4: with a gift. */
  type: number
  kind?: number
  /** It is about binding the account. */
  bind?: number
  /** Made by the client, with its text. */
  acty_mail?: number
  mail_content?: string
}

/** A mail as it is read. */
interface SentLetter {
  type: number
  mesg: { title: string; text: string }
  sender?: string
  time?: number
  /** Its attachments, and whether she has taken them. */
  award?: string
  claimed?: boolean
}

/** A mail that is open. One that the client has made has no id. */
export interface Letter extends SentLetter {
  id?: Num
}

/** What her portrait shows, where a list says it. */
interface Portrait {
  /** Alone, or with its frame. */
  avatar?: Num | readonly Num[]
  frame_id?: Num
  bubble?: number
  noble_id?: Num
  grade_id?: Num
  is_biguo?: number
}

/** When somebody has guests. */
export interface FeastTime {
  k_type: number // 1 during her feast
  type_time: number // until then
}

/** A player in a list of friends, in-laws, enemies, applicants or strangers. */
export interface FriendEntry extends Portrait {
  user_id: Num
  /** The remark, once one is set. */
  name: string
  level?: number
  vip?: number
  sid?: number
  title_id?: number
  /** Below 0 for an enemy. */
  qinmi: number
  guanxi?: number
  /** Today: she has been visited; her gift of stamina has been received. */
  bf?: number
  shouli?: number
  /** She has been asked for her friendship. */
  apply?: number
  /** Her feast, in the lists of such an event. */
  act_zxsy?: FeastTime
  /** The list that holds the entry. The server tells an application's own kind here, which is kept as `sq_type`. */
  type?: number
  sq_type?: number
  /** When the application was made. */
  time?: number
  /** Until when she can be assisted. */
  deadline?: number
  /** Another player has punished her: nobody deals with her. */
  is_sanction?: number
}

/** A hand game with a friend. The hands are known once it has been answered. */
export interface DuelEntry extends FriendEntry {
  id?: number
  self_sci?: number
  to_sci?: number
}

/** What lists of masters, apprentices and companions say of any player. */
interface Card extends Portrait {
  name: string
  sid?: number
  level?: number
  vip?: number
  title_id?: number
  /** When she was last seen. */
  last_login?: number
}

export interface PlayerCard extends Card {
  user_id: Num
}

/** Prices on somebody's head, each until it lapses. */
export interface Bounty {
  user_id: Num
  reward_list: { time: number; num: number }[]
  total: number
  free_total: number
}

/** Who has the first right to a palace, and until when. */
export interface Hold {
  name: string
  time: number
}

/** Who plunders or is plundered. */
interface PlunderParty extends Omit<Portrait, 'frame_id' | 'bubble'> {
  name: string
  level?: number
  vip?: number
}

/** Somebody to plunder. Times are server seconds. */
export interface PlunderTarget extends PlunderParty {
  user_id: Num
  /** What is left of her defence, and her rank in the temple. */
  fangyu: number
  xian_level: number
  /** When her protection and her rest end. */
  baohu: number
  xiuyang: number
  guoku: number
  guishu?: Hold | null
  reward_info?: Bounty | null
  /** Her place among the bounties, and their sum. */
  rank?: number
  total?: number
  qinmi: number
  /** What she is to the player. */
  relation_flag?: school_role
  /** Her children, and her consorts. */
  haizi_num: number
  edf_num: number
  /** Who has put a sanction on her. */
  zc_user_id?: number
}

/** A raid on a palace, with the raider as its player. */
export interface PlunderLog extends PlunderParty {
  from_id: number
  sid?: number
  time: number
  /** 0: it went well. */
  jieguo: number
  /** 0 a child was taken, 1 or 3 a consort; else nobody. */
  type: number
  /** Who was taken. */
  str: string
  self_fangyu: number
  qinmi: number
}

/** A raid on her own palace, among the lists: the raider can be plundered in turn. */
export interface PlunderRecord extends PlunderLog, Omit<PlunderTarget, 'user_id'> {
  id: number
}

/** Somebody was captured: 2 or 4 a child, else a consort. */
export interface CaptiveEvent {
  type: number
  mid: number
  b_lueduo_name: string
  avatar: Num
  name: string
}

/** Somebody on a board: a master who looks for apprentices, or the other way round. */
export interface BoardEntry extends PlayerCard {
  /** She has been asked. */
  apply?: number
}

export interface Apprentice extends Card {
  stu_id: number
  /** 1: her homework is proposed again. */
  is_remember?: number
}

export interface MasterEntry {
  master_id: number
  master_name: string
}

export interface Schoolmate extends PlayerCard {
  rank_id: number
}

/** What somebody else wears, with the dye of each where it is told. */
export type Dress = readonly (Num | { cloth_id: Num; use_colorid?: Num })[]

/** An application to become master or apprentice, or to end a bond. */
export interface SchoolPlea extends PlayerCard {
  apply_id: number
  flag: number
  time: number
}

export interface SchoolBond extends PlayerCard {
  /** The other player. */
  id: number
  /** Seconds that her request to end the bond still waits; 0 without one. */
  remain_time: number
  /** When the bond was formed. */
  since?: number
  dress: Dress
  /** Homework of today: handed in, and assigned. */
  done?: number
  assigned?: number
  /** The master has taught today. */
  taught: number
}

/** Numbers come as text. */
export interface CompanionBond {
  has_marry: Num
  marry_user_id: Num
  marry_time: Num
  qinmi: string
  /** Until when her own request to part waits. */
  leave_time: Num
  /** Her companion has asked to part. */
  has_leave: Num
  has_send_remark: Num
  has_remark: Num
  remark: string
  cold_time: Num
  food_last_expire_time: Num
  /** Food boxes opened today. */
  lihe_num: Num
  other: PlayerCard & { dress: Dress; last_login_time: Num }
}

export interface Food {
  id: number
  food_id: number
  expire_time: number
  quality: number
}

export interface FoodStore {
  food_list: Food[]
  /** Silver for what has spoiled. */
  coin_list?: number[]
  food_last_expire_time: number
  full_level?: number
}

export interface FedFood {
  id?: number
  food_id: number
  full_level: number
  awards?: Award
}

/** What a partner has eaten. */
export interface Appetite {
  full_level: number
  feed_food_num: number
}

export interface PairScore {
  num: number
  list: PlayerCard[]
}

/** A shared task of the week. */
export interface SentTask {
  id: Num
  task_id: Num
  is_get?: Num
  finish_num?: Num
  my_finish_num?: Num
  other_finish_num?: Num
}

export interface SocialRequests {
  /** Outcome of a gift code. */
  CS_CDKEY: { cdkey: string }
  /** Report the player's own repeated chat posts. */
  CS_CHAT_BANSELF: object
  /** Another player was muted. */
  CS_CHAT_JINYAN: { to_id: Num; bankey?: string }
  /** 1: only friends may write to her in private. */
  CS_CHAT_STRANGER: { stranger: Num }
  /** One-key receive when the stamina would overflow. */
  CS_CHECK_YJSL: { type: Num }
  /** Delete the read mails. */
  CS_CLEAR_READ: object
  /** Delete a mail. */
  CS_DELETE_MAIL: { id: Num }
  /** Receive the stamina that one friend has brought. */
  CS_FREIEND_SHOULI: { to_id: Num }
  /** One-key visit of friends. */
  CS_FREIEND_YJBAIF: {
    type: Num // 1 friends tab, else 2
  }
  /** One-key receive of stamina gifts. */
  CS_FREIEND_YJSL: { type: Num }
  /** An application was accepted or refused. */
  CS_FRIEND_ACCEPT: {
    to_id: Num
    accept: Num // 1 or 0
  }
  /** Set a friend's remark name. */
  CS_FRIEND_BEIZHU: { to_id: Num; beizhu: string }
  /** Buy a gift item. */
  CS_FRIEND_BUY: {
    id: Num // gift item
    num: Num
  }
  /** Gift items bought this week. */
  CS_FRIEND_BUY_LOG: Inquiry
  /** Pages of friend lists. */
  CS_FRIEND_DATA: Inquiry<{
    type?: Num // list 1 in-laws, 2 friends, 4 enemies; without it the first pages of all three
    page?: Num
    is_all?: Num // 0 or 1
    act_id?: Num
  }>
  /** A gift was sent to a friend. */
  CS_FRIEND_GIFT: { to_id: Num; item_id: Num; num: Num }
  /** Delete a friend. */
  CS_FRIEND_REMOVE: { to_id: Num }
  /** Search players. */
  CS_FRIEND_SEARCH: Inquiry<{ type: Num; name?: string; id?: Num }>
  /** Log of gifts received. */
  CS_FRIEND_SL_LOG: Inquiry
  /** Apply for friendship. */
  CS_FRIEND_SQING: {
    to_id: Num // one id
  }
  /** Applications page. */
  CS_FRIEND_SQ_DATA: Inquiry<{
    type: Num // 5
    page: Num
  }>
  /** Recommended friends. */
  CS_FRIEND_TUIJIAN: Inquiry
  /** A friend was visited. */
  CS_FRIEND_VISIT: { to_id: Num }
  /** Running fight buffs. */
  CS_GET_FIGHT_BUFF: Inquiry<{
    type: Num // 2 after a racial skill reset
  }>
  /** Claim the attachments of all mails. */
  CS_LINGQU_ALL: object
  /** Close the palace. */
  CS_LUEDUO_BGSG: object
  /** May the target be attacked. */
  CS_LUEDUO_CHECK: Inquiry<{ id: Num }>
  /** Check of an attack on a consort. */
  CS_LUEDUO_CHECKHG: Inquiry
  /** A captured consort was dealt with. */
  CS_LUEDUO_CHZHFL: {
    mid: Num
    type: Num // 1 sent home, 2 for a ransom, 3 kept, 4 sent away
  }
  /** Attack a target. */
  CS_LUEDUO_FIGHT: {
    id: Num
    fuchou?: Num // raid record, revenge only
    type?: Num // target id for a quick plunder, else 0
  }
  /** Buy plunder points. */
  CS_LUEDUO_GMLDD: { num: Num }
  /** Plunder points: count, next point, purchases. */
  CS_LUEDUO_LDDZT: Inquiry
  /** The player's own plunder state. */
  CS_LUEDUO_MINE: Inquiry<{
    type?: Num // 1 on entering the mode
  }>
  /** Target lists. */
  CS_LUEDUO_OTHER: Inquiry<{
    type?: Num // list 1 to 4; without it all
    page?: Num
  }>
  /** Report a plunder fight. */
  CS_LUEDUO_RESULT: {
    many: Num // 1 quick plunder
    sl: string // "succ" or "fail"
    id: Num // target
    zl: Num // own battle power
  }
  /** Sanction a resting target. */
  CS_LUEDUO_SANCTION: { to_user: Num; from_user: Num }
  /** Details of a target. */
  CS_LUEDUO_TRXQ: Inquiry<{ id: Num }>
  /** Use a protection order. */
  CS_LUEDUO_USEBHL: object
  /** Plunder log of a resting target. */
  CS_LUEDUO_XIANGQ: Inquiry<{ id: Num }>
  /** Mailbox. */
  CS_MAIL_INFO: Inquiry
  /** Claim the attachments of a mail. */
  CS_MAIL_REWARD: { id: Num }
  /** Another player's children. */
  CS_OTHER_ZINV: Inquiry<{
    id: Num
    type: Num // 1 in plunder mode, else 0
    page?: Num
  }>
  /** Block list, asked on entering the private chat tab. */
  CS_PINGBI_LIST: Inquiry<{
    type?: Num // 2 from the private chat
  }>
  /** Send a captive home. */
  CS_QFG_BACK_HUIGUO: { id: Num }
  /** Captives. */
  CS_QFG_DATA: Inquiry
  /** Take a captive into the palace. */
  CS_QFG_MOVE_HG: { id: Num }
  /** Use an item on a captive. */
  CS_QFG_USE_ITEM: {
    id: Num
    item_id: Num // "2014" to "2017"
  }
  /** Read a mail. */
  CS_READ_MAIL: { id: Num; kind: Num }
  /** A bounty was posted. */
  CS_SET_POST_REWARD: { id: Num; num: Num }
  /** A master-seeking notice was published. */
  CS_SHITU_BAISHIFABU: object
  /** An application to a notice was sent. */
  CS_SHITU_BSSTEND: {
    type: Num // the board that names her: 2 masters, 3 apprentices
    id: Num
  }
  /** Notice boards of masters and apprentices. */
  CS_SHITU_BSSTINFO: Inquiry<{
    type: Num // 2 masters, 3 apprentices
    page?: Num
  }>
  /** Homework was assigned. */
  CS_SHITU_BUHZHIZUOYE: {
    id: Num // apprentice
    tasks: string // ids joined by "|"
    is_remember: Num
  }
  /** The master hands something over. */
  CS_SHITU_CHUANSOU: { id: Num }
  /** Graduation of an apprentice. */
  CS_SHITU_CHUSHI: {
    id: Num // the other player
    grade?: Num // the master's choice: 1 plain, 2 with a feast
  }
  /** Master-and-apprentice state. */
  CS_SHITU_DATA: Inquiry
  /** Board search. */
  CS_SHITU_FIND: Inquiry<{
    type: Num // board
    content?: string // the number of whom she seeks
  }>
  /** Homework was handed in. */
  CS_SHITU_JIAOZUOYE: { id: Num }
  /** A bond ends by agreement. */
  CS_SHITU_JIECHU: { id: Num }
  /** Forced end of a bond. */
  CS_SHITU_QIANGZHIJIECHU: { id: Num }
  /** Sparring with master or apprentice. */
  CS_SHITU_QIECUO: { id: Num }
  /** A sparring started. */
  CS_SHITU_QIECUOEND: {
    to_id: Num
    type: Num // role
  }
  /** Application lists. */
  CS_SHITU_SHENGQIN: Inquiry
  /** Answer applications. */
  CS_SHITU_SHENGQINEND: {
    type: Num // 0 refuse, 1 accept, 5 accept all of the first tab, 4 all of the second
    apply_id?: Num // one application, with its list
    list?: Num // 5 to 8
  }
  /** Details of one bond. */
  CS_SHITU_SHITUMAIN: Inquiry<{
    type: Num // role 1 or 2
    id: Num // other player
  }>
  /** An apprentice-seeking notice was published. */
  CS_SHITU_SHOUTUFABU: object
  /** Homework. */
  CS_SHITU_ZUOYE: Inquiry<{
    type: Num // role
    to_id: Num // the other player
  }>
  /** End the bond. */
  CS_TONGPAO_GEPAO: {
    type: Num // gepao_type
  }
  /** Companion bond. */
  CS_TONGPAO_INFO: Inquiry
  /** Today's note to the partner. */
  CS_TONGPAO_JIYU_INFO: Inquiry
  /** Companion ranking. */
  CS_TONGPAO_PH: Inquiry
  /** Send the note of the day. */
  CS_TONGPAO_SEND_JIYU: { content: string }
  /** Read the partner's note. */
  CS_TONGPAO_SHOW_JIYU: Inquiry
  /** Feed everything. */
  CS_TONGPAO_TWEI: object
  /** Food store of the bond. */
  CS_TONGPAO_TWEI_INFO: Inquiry
  /** Details of the bond. */
  CS_TONGPAO_XQING: Inquiry
  /** The agreed separation period ran out. */
  CS_TONGPAO_XYGP_DAOQI: object
  /** Her companion's wish to part is answered. */
  CS_TPGP_SQ: {
    type: Num // 1 accept, 0 refuse
  }
  /** Expired food is taken out of the store. */
  CS_TONGPAO_FOOD_DAOQI: object
  /** Items donated to a co-operative task. */
  CS_TPXZ_JX: {
    id: Num // task
    item_id: Num
    num: Num
  }
  /** Claim co-operative tasks. */
  CS_TPXZ_LQ: {
    type: Num // 1 one task, 2 whole tab
    id?: Num
    task_type: Num // 1 deeds, 2 donations
  }
  /** Co-operative tasks of the companions. */
  CS_TPXZ_MAIN: Inquiry
  /** Friend list of the palace-visiting mode. */
  CS_TX_FRIEND_DATA: Inquiry<{ page: Num }>
  /** Recommended friends of the palace-visiting list. */
  CS_TX_FRIEND_TUIJIAN: Inquiry
  /** Friend pick-list of an activity. */
  CS_ZHONGQIU_HAOY: Inquiry<{ type: Num; page: Num; act_id: Num }>
}

export interface SocialReplies {
  SC_CDKEY: {
    state: Said<typeof social.code_use>
    renyu: number // gift pack flag
  }
  SC_CHAT_BANSELF: { state: Said<typeof plain_outcome> }
  SC_CHAT_STRANGER: { state: Said<typeof plain_outcome> }
  SC_CHAT_JINYAN: {
    state: Said<typeof social.muting>
    to_id: number
    ban_time: number // server seconds
    can_time: number // server seconds
    bankey: string
  }
  SC_CHECK_YJSL: {
    state: Said<typeof plain_outcome>
    tili: number // what is waiting
  }
  SC_CLEAR_READ: { state: Said<typeof plain_outcome> }
  /** Gold changed, also sent locally. */
  SC_DATA_JYB: {
    total: number // new gold
    cost: number // amount spent
    type: string // reason text
  }
  SC_DELETE_MAIL: { state: Said<typeof plain_outcome>; id: number }
  /** One stamina gift received. */
  SC_FREIEND_SHOULI: {
    state: Said<typeof social.stamina_claim>
    shouli: number[] // whose gifts are still waiting
  }
  SC_FREIEND_YJBAIF: {
    state: Said<typeof social.visit_of_all>
    num: number
    last: number[] // ids left unvisited
  }
  SC_FREIEND_YJSL: {
    state: Said<typeof social.stamina_claim_of_all>
    shouli: number // received today
  }
  SC_FRIEND_ACCEPT: {
    state: Said<typeof social.friend_answer>
    friend: FriendEntry // once they are friends
  }
  SC_FRIEND_BEIZHU: { state: Said<typeof social.friend_naming> }
  SC_FRIEND_BUY: { state: Said<typeof social.gift_purchase>; id: number; num: number }
  SC_FRIEND_BUY_LOG: { log: { item_id: number; num: number }[] }
  SC_FRIEND_DATA: {
    list1?: FriendEntry[]
    list2?: FriendEntry[]
    list4?: FriendEntry[]
    page1: number
    page2: number
    page4: number
    tot1: number
    tot2: number
    tot4: number
    shouli2: number // gifts received today
    baifang2: number // 1 while a friend is unvisited
  }
  SC_FRIEND_GIFT: {
    state: Said<typeof social.gift_sending>
    qmzj: number // intimacy gained
    num: number
    liwu: number // item
    to_id: number
    to_name: string
    chat_time?: number // rose-heart gift only
  }
  SC_FRIEND_REMOVE: { state: Said<typeof social.friend_removal> }
  SC_FRIEND_SEARCH: { state: Said<typeof social.friend_search>; list3: FriendEntry[] }
  SC_FRIEND_SL_LOG: object
  SC_FRIEND_SQING: {
    state: Said<typeof social.friend_request>
    to_id: string // one id or several joined by "|"
  }
  SC_FRIEND_SQ_DATA: { page: number; total: number; log: FriendEntry[] }
  SC_FRIEND_TUIJIAN: { list: FriendEntry[] }
  SC_FRIEND_VISIT: { state: Said<typeof social.friend_visit>; qmzj: number }
  SC_GET_FIGHT_BUFF: {
    skill_buff: { fight?: FightBuff[]; racial_fight?: FightBuff[] } // with the seconds that are left
  }
  SC_LINGQU_ALL: {
    state: Said<typeof social.claim_of_all_letters>
    gh_item_expire?: number // 1 when some guild items expired
  }
  SC_LUEDUO_BGSG: { state: Said<typeof plunder.seclusion> }
  SC_LUEDUO_CHECK: {
    state: Said<typeof plunder.raid_check>
    id: number
    name: string
    time: number // end of another player's hold
  }
  SC_LUEDUO_CHECKHG: object
  SC_LUEDUO_CHZHFL: { state: Said<typeof plunder.captive_fate>; type: number }
  SC_LUEDUO_FIGHT: {
    state: Said<typeof plunder.raid_start>
    type: number // target id of a quick plunder
  }
  SC_LUEDUO_GMLDD: { state: Said<typeof plunder.points_purchase> }
  SC_LUEDUO_LDDZT: {
    lueduo: number
    time: number // when the next point comes
    buy: number // purchases of today
  }
  SC_LUEDUO_MINE: {
    state: Said<typeof plain_outcome>
    type?: number // set when entering the mode
    fangyu: number
    lueduo: number
    xiuyang: number
    baohu: number
    jinji: number
    reward_info?: Bounty | null
    zhicai?: { user_id?: number; name: string }
    guoku: number
    data?: CaptiveEvent[]
    z_num: number
    f_num: number
    user_battle: Open // hero ids: a list, or a record by them
  }
  SC_LUEDUO_OTHER: {
    type?: number
    fangyu: number
    lueduo: number
    list1?: PlunderTarget[]
    list2?: PlunderTarget[]
    list3?: PlunderRecord[]
    list4?: PlunderTarget[]
    page1?: number
    page2?: number
    page3?: number
    page4?: number
    tot1?: number
    tot2?: number
    tot3?: number
    tot4?: number
  }
  SC_LUEDUO_RESULT: {
    state: Said<typeof plain_outcome>
    name: string
    lost: number // of her defence
    fangyu: number // what is left of it
    cost: number
    lueduo: number
    qinmi: number // change of the intimacy
    xiuyang: number // end of the rest into which she was put
    awards?: Award[]
    data?: CaptiveEvent[]
  }
  SC_LUEDUO_SANCTION: { state: Said<typeof plunder.sanctioning>; to_user: number; from_user: number }
  SC_LUEDUO_TRXQ: {
    state: Said<typeof plunder.target_look>
    data: PlunderTarget & { fangyu_max?: number; kuyin_kou: number } // without her whole defence it is that of her rank
    combatData: CombatRecord
    mylueduo: number
    is_biguo: number
    reward_info?: { reward1?: number; reward2?: number } // what a win brings: gold, or purple gold
    hg_zt: { zhuangtai: number } // 2 or 3: somebody can be captured
    clothes: Dress
  }
  SC_LUEDUO_USEBHL: { state: Said<typeof plunder.protection>; baohu: number }
  SC_LUEDUO_XIANGQ: { state: Said<typeof plain_outcome>; data: Record<string, PlunderLog> } // by the record's id
  SC_MAIL_INFO: { mail: MailEntry[] }
  SC_MAIL_REWARD: { state: Said<typeof social.letter_gift_claim>; id: number }
  /** The partner ended the bond. */
  SC_NO_TONGPAO: { cold_time: number }
  SC_OTHER_ZINV: { tot: number; page: number; zinv: Partial<ChildRecord>[] }
  SC_PINGBI_LIST: {
    data: number[] // ids of blocked players
  }
  SC_QFG_BACK_HUIGUO: { state: Said<typeof plunder.captive_release> }
  SC_QFG_DATA: {
    data: (Partial<ConsortRecord> & { qufu: number })[] // with how far each has submitted
  }
  SC_QFG_MOVE_HG: { state: Said<typeof plunder.captive_admission>; feizi: ConsortRecord }
  SC_QFG_USE_ITEM: {
    state: Said<typeof plunder.captive_gift>
    item_id: number
    item_num: number
    qufu: number
    baoji: number // critical flag
  }
  SC_READ_MAIL: SentLetter & { state: Said<typeof social.letter_opening>; mail_id: number }
  SC_SET_POST_REWARD: { state: Said<typeof plunder.bounty_setting>; user_id: number; reward_info: Bounty }
  SC_SHITU_BAISHIFABU: { state: Said<typeof social.apprentice_notice> }
  SC_SHITU_BSSTEND: { state: Said<typeof social.school_request>; id: number }
  SC_SHITU_BSSTINFO: { state: Said<typeof social.school_board>; data: BoardEntry[] }
  SC_SHITU_BUHZHIZUOYE: { state: Said<typeof social.homework_giving> }
  SC_SHITU_CHUANSOU: { state: Said<typeof social.teaching> }
  SC_SHITU_CHUSHI: {
    state: Said<typeof social.graduating>
    to_id: number // her master, when she has asked for it
    grade: number
  }
  SC_SHITU_DATA: { state: school_role; data: Apprentice[] | MasterEntry; data_bro: Schoolmate[] }
  SC_SHITU_FIND: { state: Said<typeof social.school_board>; data: BoardEntry[] }
  SC_SHITU_JIAOZUOYE: { state: Said<typeof social.homework_return> }
  SC_SHITU_JIECHU: { state: Said<typeof social.school_parting>; id: number }
  SC_SHITU_QIANGZHIJIECHU: { state: Said<typeof social.forced_parting> }
  SC_SHITU_QIECUO: {
    state: Said<typeof social.sparring>
    combatData: CombatRecord // lineup first, then the battle
  }
  SC_SHITU_QIECUOEND: { state: Said<typeof plain_outcome> }
  SC_SHITU_SHENGQIN: {
    state: Said<typeof social.school_requests_look>
    result_apply: SchoolPlea[]
    result_relieve: SchoolPlea[]
  }
  SC_SHITU_SHENGQINEND: { state: Said<typeof social.school_answer>; grade: number }
  SC_SHITU_SHITUMAIN: { state: Said<typeof social.school_bond_look>; data: SchoolBond }
  SC_SHITU_SHOUTUFABU: { state: Said<typeof social.master_notice> }
  SC_SHITU_ZUOYE: {
    state: Said<typeof social.homework_look>
    assign_tasks: number[]
    submit_tasks: number[]
    complete_tasks: Record<string, number> // progress by id
  }
  /** Food expired. */
  SC_TONGPAO_FOOD_DAOQI: { state: Said<typeof social.companion_look>; info: FoodStore }
  SC_TONGPAO_GEPAO: {
    state: Said<typeof social.companion_parting>
    info: { type: number; leave_expire_time?: number; cold_time?: number }
  }
  SC_TONGPAO_INFO: { state: Said<typeof social.companion_look>; info: Partial<CompanionBond> }
  SC_TONGPAO_JIYU_INFO: { state: Said<typeof social.companion_look>; content: string }
  SC_TONGPAO_PH: {
    state: Said<typeof social.companion_look>
    info: { own_info: { rank: number; num: number; list: PlayerCard[] }; rank_info: PairScore[] }
  }
  SC_TONGPAO_SEND_JIYU: { state: Said<typeof social.note_sending> }
  SC_TONGPAO_SHOW_JIYU: { state: Said<typeof social.note_reading>; remark: string }
  SC_TONGPAO_TWEI: { state: Said<typeof social.companion_feeding>; food_last_expire_time: number; info: FedFood[] }
  SC_TONGPAO_TWEI_INFO: { state: Said<typeof social.companion_look>; info: FoodStore }
  SC_TONGPAO_XQING: {
    state: Said<typeof social.companion_look>
    info: { me: Appetite; other: PlayerCard & Appetite }
  }
  SC_TONGPAO_XYGP_DAOQI: { state: Said<typeof social.companion_look>; info: { leave_time: number; cold_time?: number } }
  /** Answer to the partner's separation request. */
  SC_TPGP_SQ: {
    state: Said<typeof error_code>
    info: { type: number; cold_time?: number } // type 1: accepted
  }
  SC_TPXZ_JX: {
    state: Said<typeof social.companion_donation>
    info: { num?: number; equip_id?: number; left_num?: number }
  }
  SC_TPXZ_LQ: {
    state: Said<typeof social.companion_task_claim>
    info: { id?: number; type: number; task_type: number; qinmi: number; awards: Award[][] }
  }
  SC_TPXZ_MAIN: {
    state: Said<typeof social.companion_look>
    info: Record<string, SentTask[]> // 1 deeds, 2 donations
    has_pay: number
    first_login: number
  }
  SC_TX_FRIEND_DATA: object
  SC_TX_FRIEND_TUIJIAN: object
  SC_ZHONGQIU_HAOY: {
    type: number // the list, whose number the other fields carry: she picks from her friends
    list2: FriendEntry[]
    page2: number
    tot2: number
  }
}
