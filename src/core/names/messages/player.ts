import type { error_code, plain_outcome } from '#core/names/outcomes'
import type * as festival from '#festival/state/outcomes'
import type { ConsortRecord } from '#palace/state/records'
import type * as bag from '#player/state/bag/outcomes'
import type * as data from '#player/state/data/outcomes'
import type { RoleSummary, ServerRecord } from '#player/state/game/Login'
import type { PlayerInfo } from '#player/state/game/Lookup'
import type { GameNotice } from '#player/state/game/Notices'
import type * as game from '#player/state/game/outcomes'
import type { RoleData } from '#player/state/game/Role'
import type { DayTask } from '#player/state/game/Tasks'
import type * as market from '#player/state/market/outcomes'
import type * as player from '#player/state/outcomes'
import type * as pay from '#player/state/pay/outcomes'
import type { PortalRecord } from '#player/state/pay/Settling'
import type * as privileges from '#player/state/privileges/outcomes'
import type * as shop from '#player/state/shop/outcomes'
import type { SentSpirit } from '#spirit/state/record'
import type { Award, CombatRecord, Counts, Inquiry, ItemCount, Num, Open, Said } from './fields'
import type { SentPerson } from './palace'
import type { Dress, Food } from './social'
import type { SentWeapon } from './wardrobe'

/** A player as lists show her. */
export interface PlayerCard {
  user_id: number
  name: string
  sid: number
  level: number
  vip: number
  /** Her rank in the temple. */
  xlv: number
  /** With its frame, unless that stands beside it. */
  avatar: number | number[]
  frame_id?: number
  bubble: number
  title_id: number
  noble_id: number
  grade_id: number
  union_id: number
  gonghui_name: string
  is_biguo: number
  last_login: number
}

/** An answer to a gift for a child: its number, and what she has read of it. The server answers no other gift. */
interface GiftAnswer {
  id: Num
  /** Who offers it. */
  to_id: Num
  zinv_id: Num
  pinli: Num
}

/** A place in a ranking; rank 0 is none. */
export interface Ranked extends PlayerCard {
  rank: number
  point: number
  palyground?: number // set where the level is a time in ms
}

/** What the server remembers for the client, by name. Whatever has no line here may have any form. */
export interface Flags {
  mail?: boolean // she has unread mail; at login `redpoint` says so
  qdao?: boolean // she can sign in
  shouli?: number[] // whose gifts of stamina wait
  [flag: string]: Open
}

/** On what terms a child is on the market. */
export interface ChildTerms {
  hei_id: number
  user_name: string
  end: number
  /** The one player who may buy it. */
  to_id: number
}

/** The answer to an order, on every channel. What its state says differs. */
export interface OrderReply {
  /** The recharge; 0 for the gift pack `libao`. */
  id: number
  libao: Num
  order_id: string
  sign?: string
  time?: number
  paySafecode?: string
  attach?: string
  money?: number
  productName?: string
  /** What the platform must still collect. */
  cost?: number
  balance?: number
  /** Paid this month, where a minor has reached her cap. */
  has_pay?: number
  num?: number
}

/** An award for so many days of signing in; `lq` 1 once it is claimed. */
export interface SignBox {
  day: number
  award: string
  lq: number
}

interface ShopOffers {
  temai: number[] // today's offers: six rows of SHOP whose `kind` is 1
  goumai?: number[] // how often she has bought the one at each place; once is all that she may
  shuaxin: number // refreshes made today: the first is free, the others cost 10 gold, 20 and so on up to 100
  until?: number // when the next day's come
}

/** A message of the skin shop. */
export interface SkinMessage {
  id: number
  type: number
  skin: number
  name: string
  avatar: string // head and frame, as JSON
  to_id: number // who wrote it
  is_friend: boolean
  time: number
}

export interface PlayerRequests {
  /** Claim the add-to-desktop reward. */
  CS_ADD_DESKTOP: { type: Num }
  /** Store payment order. */
  CS_ANDROID_ORDER: {
    id: Num
    type: Num
    productName: string
    productDesc: string
    libao: Num
    qihooParam?: string
    imeiorid?: string
    oaid?: string
    game_token?: string
    qudao?: string
    onlyZjb?: Num
  }
  /** Auto-buy setting of a shop stored. */
  CS_AUTO_BUY: { type?: Num; is_open?: Num; allId?: string }
  /** Buy silver with gold. */
  CS_BUY_DJS: {
    num?: Num // 256 for the quick purchase, else absent
  }
  /** Stamina purchase counters of today. */
  CS_BUY_INFO: Inquiry
  /** Buy items at their table price. */
  CS_BUY_ITEM: {
    item_id: Num
    num: Num
    act_id?: Num // draw items of an activity
  }
  /** Buy stamina. */
  CS_BUY_TILI: { num: Num }
  /** Put on a home scene. */
  CS_CHANGE_BG: { id: Num }
  /** Wear a frame, bubble or title. */
  CS_CHANGE_QIPAO: {
    unify_id: Num // item id
    type: Num // 1 frame, 2 bubble, 3 title, 4 noble frame, 5 grade frame
  }
  /** Put on a space scene. */
  CS_CHANGE_SKBG: { id: Num }
  /** Wear an owned avatar. */
  CS_CHANGE_TOUXIANG: { avatar_id: Num }
  /** Propose or bargain over a child's marriage. */
  CS_CHAT_KANJIA: {
    zinv_id: Num
    pinli: Num // betrothal gift
    to_id?: Num // whose child it is
    id?: Num // event id when bargaining again, which no view offers yet
  }
  /** Claim a gift from a chat message. */
  CS_CHAT_LIBAO: { gift_id: Num }
  /** Confirm the worn avatar when a timed one ends. */
  CS_CHECK_TOUXIANG: object
  /** Create a role on a server. */
  CS_CREATE_ROLE: {
    sid: Num
    name: string
    avatar_id: Num
    channel?: Num // second channel number
    share_id?: Num // page option oz_share_uid
    iosbag?: string // page option of that name
  }
  /** New-consort palace, its reply opens the scene. */
  CS_CXG_DATA: Inquiry
  /** Daily tasks and points. */
  CS_DAYTASK_INFO: Inquiry<{
    time: string // local date and time, YYYY-MM-DD HH:MM:SS
    hour: Num // local hour
  }>
  /** Claim one daily task. */
  CS_DAYTASK_LQ: { id: Num; time: string; hour: Num }
  /** Claim a box of the day's points. */
  CS_HYDU_LQ: { id: Num }
  /** Claim all finished daily tasks. */
  CS_DAYTASK_YJLQ: {
    time: string // local date and time
    act_id_str: string // task ids joined by "|"
    hour: Num // local hour
  }
  /** Delete the role on the chosen server (iOS). */
  CS_DELETE_ACCOUNT: { user_id: Num }
  /** Exchange items for a home scene. */
  CS_DH_BG: { id: Num }
  /** Exchange items for a space scene. */
  CS_DH_SKBG: { id: Num }
  /** Reward for sharing a picture post, once a day. */
  CS_DY_JIBAN: {
    respCode: string // "success"
    type: Num
  }
  /** Spirits offered on the market. */
  CS_ELF_BUY: Inquiry<{
    page_id: Num
    paixu: Num // sort keys joined by "|", or 0
    talent: Num // filter lists joined by "|", or 0
  }>
  /** A listed spirit was bought. */
  CS_ELF_BUY_DEAL: { id: Num }
  /** Spirits the player offers. */
  CS_ELF_MYINFO: Inquiry
  /** A spirit was listed. */
  CS_ELF_SELL: { elf_id: Num; price: Num }
  /** Spirit trade record. */
  CS_ELF_SELLRE: Inquiry
  /** One-key synthesis of equipment. */
  CS_EQUIP_YJHC: {
    item_id_str: string // equipment ids joined by "|"
  }
  /** A later guide is done: its id belongs into `done` of her `guide`. Ids that GUIDEINFO lacks are only for counting. */
  CS_GUIDE_RECORD: {
    yd_id: string | undefined // 10012-10014 by page, 10018 for "hyani"
  }
  /** Record a finished step of the new-player guide. */
  CS_GUIDE_STEP: {
    yd_id: Num
    slt?: Num // the man whom she has chosen, 301 or 302: he becomes her consort
  }
  /** Claim an unlock-board reward. */
  CS_HBANG_AWARD: {
    id: Num // HBANG row
  }
  /** Claim the server-merge reward. */
  CS_HEFU_AWARD: object
  /** Exchange zijin for gold. */
  CS_HSB_DH: { num: Num }
  /** Children offered on the market. */
  CS_HS_BUY_DATA: Inquiry<{ type: Num; page_id?: Num }> // 1: appointed deals, 0: the open market
  /** A child was bought. */
  CS_HS_BUY_ZN: { hei_id: Num }
  /** A child was offered on the market. */
  CS_HS_GUA_ZN: { zinv_id: Num; price: Num; to_id: Num } // -1: to anybody
  /** An appointed deal was refused. */
  CS_HS_REJECT_ZJB: { id: Num }
  /** Children the player offers on the market. */
  CS_HS_SELL_ZN: Inquiry
  /** Withdraw or end an offer of a child. */
  CS_HS_XYEND: {
    zinv_id: Num
    type: Num // 1 appointed deal, 0 open offer
  }
  /** Claim a reward of the returning-player programme. */
  CS_HZGL_LQ: { id: Num }
  /** Returning-player programme. */
  CS_HZGL_MAIN: Inquiry
  /** Exchange items in a team challenge. */
  CS_ITEM_DH: { ex_id: Num; num: Num }
  /** Double a piece of equipment. */
  CS_ITEM_DOUBLE: {
    id: Num // EQUIP_DOUBLE row
  }
  /** Acceptance of a chat marriage proposal. */
  CS_KANJIA_AGREE: GiftAnswer
  /** Rejection of a chat marriage proposal. */
  CS_KANJIA_JUJUE: GiftAnswer
  /** Claim the next growth-fund tier. */
  CS_LQ_JIJIN: {
    key_id: Num // user_jijin + 1
  }
  /** Mermaid gift claim. */
  CS_MERMAID_LQ: { key_id: Num }
  /** Treasures offered on the market. */
  CS_MIBAO_BUY: Inquiry<{
    page_id: Num
    type: Num // grades of maps and kinds of treasures joined by "_", or 0
    sell_goods: Num // ids of bag items joined by "_", or 0
    paixu: Num // sort keys joined by "|", or 0
    tag_type: Num // sub-tab
  }>
  /** Treasure trade record. */
  CS_MIBAO_BUYRC: Inquiry
  /** Listed goods were bought. */
  CS_MIBAO_BUY_DEAL: { id: Num }
  /** Treasures the player offers. */
  CS_MIBAO_SELL: Inquiry
  /** Offer treasures on the market. */
  CS_MIBAO_SELL2: {
    type: Num // goods kind
    sell_id: Num // item id, or address_id of a treasure map
    num: Num
    price: Num
    map_type?: Num // map_high, treasure maps only
    j_inc_id?: Num // the stack, treasures only
  }
  /** Confirm reported payment records (MIGU_H5). */
  CS_MIGU_UPLOG: {
    id: string // record ids joined by "|"
  }
  /** Empress cards information. */
  CS_NHKQ_INFO: Inquiry
  /** Empress card claim. */
  CS_NHKQ_LQ: { key_id: Num }
  /** Game notices of the notice view. */
  CS_NOTICE_INFO: Inquiry
  /** Register the device for push notices. */
  CS_NOTICE_MSG: {
    registration_id: string
    type: Num // 0 notices on, 1 off
  }
  /** Ask for rename information. */
  CS_OLD_NAME: Inquiry
  /** Inheritance item used. */
  CS_PACK_CHUANCHENG_USE: { item_id: Num; num: Num }
  /** Synthesise an item from fragments or parts. */
  CS_PACK_EQUIP_HECHENG: {
    id: Num // item to make
    num?: Num // absent from some crafting views
  }
  /** Gift pack used. */
  CS_PACK_LIBAO_USE: {
    item_id: Num
    num?: Num
    choice?: string // of a choice pack: the packs for each of its rows, joined by "|"
  }
  /** Sell items. */
  CS_PACK_SELL_ITEM: { num: Num; item_id: Num }
  /** Bag contents. */
  CS_PACK_TYPE_ITEM: Inquiry<{
    item_id?: Num // the page wants to know how many of it are left
  }>
  /** Use items by count, such as stamina items. */
  CS_PACK_USE_TILI_ITEM: { num: Num; item_id: Num }
  /** Block or unblock a player. */
  CS_PINGBI: {
    to_id: Num
    genre: Num // 1 block, 2 unblock
  }
  /** Look up a player's profile. */
  CS_PLAYER_INFO: Inquiry<{
    other_id: Num
    all_in?: Num // 1 to search all servers, optional
  }>
  /** Store red-dot states on the server. */
  CS_PUSH_TISHI: {
    msg: string // red-dot keys joined by "|"
    type: string // their values joined by "|"
    expire: string // their expiries joined by "|"
  }
  /** Change the signature. */
  CS_QIANMING: { qianming: string }
  /** Prayer. */
  CS_QIFU: object
  /** Claim the VIP club binding reward. */
  CS_QKVIP_AWARD: object
  /** Bind contact data or birthday of the VIP club. */
  CS_QKVIP_BD: { type: Num; tag: string; qq?: string; phone?: string; birthday?: string }
  /** IOS app payment order. */
  CS_QV_IOS_ORDER: { id: Num; libao: Num; idfa: Num }
  CS_IOS_RECEIPT: { order_id: string; product: string; receipt: string; transaction: string }
  /** Ranking lists; opens the ranking scene. */
  CS_RANK_INFO: Inquiry<{ key_id: Num }>
  /** Generic payment order. Beyond the product each platform asks for some of the rest. */
  CS_RECHARGE: {
    libao: Num
    platform: Num
    id?: Num // 0 for a gift pack
    rid?: Num // the recharge, where the platform knows it by an item
    item_id?: Num // that item
    zone?: Num // 1 its Android, else its iOS
    name?: string
    desc?: string
    productName?: string
    productDesc?: string
    money?: Num
    type?: Num
    qudao?: string
    openid?: Num
    userid?: Num
    game_token?: string
    pf?: string
    app?: Num
  }
  /** Recharge totals and monthly cards after a payment. */
  CS_RECHARGE_INFO: Inquiry
  /** Ask for server list, roles and login state. */
  CS_SERVER_INFO: Inquiry<{
    member_id: Num
    phone?: Num // Main.USER_ID_CARD, channel WANBA_WD only
  }>
  /** Weekly share reward. */
  CS_SHARE_WEEK: object
  /** Answer to a marriage event. */
  CS_SHIJIAN_LY_DEAL: { a_id: Num; agree: Num }
  /** Answer to the identity form. */
  CS_SHIMING: { name: string; id_card: string }
  /** Claim a login-day reward of the real-name programme. */
  CS_SHIMING_LJLQ: {
    act_id: Num // reward day
  }
  /** Claim the real-name reward. */
  CS_SHIMING_LQ: object
  /** Buy from the general shop. */
  CS_SHOP_BUY: {
    id: Num // SHOP row
    num: Num
  }
  /** General shop refreshed. */
  CS_SHOP_FRESH: object
  /** Contents of the general item shop. */
  CS_SHOP_INFO: Inquiry
  /** Heal the wounded avatar with zijin coins. */
  CS_SHPS_HF: object
  /** Sign in today. */
  CS_SIGN: object
  /** Open a sign-in box. */
  CS_SIGN_BOX: {
    day: Num // days that the box needs
  }
  /** Make up a missed day. */
  CS_SIGN_BUQIAN: object
  /** Daily sign-in data. */
  CS_SIGN_INFO: Inquiry
  /** Claim an arena ticket from an owned treasure. */
  CS_TICKET_LQ: {
    noble_type: Num // TICKET_TYPE kind
  }
  /** Raise the stamina cap with held items. */
  CS_TILI_LIMIT: object
  /** Owned avatars, frames, bubbles, titles and scenes. */
  CS_TOUXIANG_INFO: Inquiry
  /** Report the device id text from the shell. */
  CS_UPLOAD_DEVICE: { device: string }
  /** Send a suggestion to the operators. */
  CS_USER_ADV: { content: string }
  /** Chat profiles of the players named. */
  CS_USER_CHAT: Inquiry<{
    other_id: string // player ids joined by "|"
  }>
  /** Enter the game with the existing role. */
  CS_USER_INFO: Inquiry<{
    universal?: Num // 1 when LoginTool.bindTag is 29
    qiyeios?: Num // 1 on WX_UNION under iOS
    iosbag?: string // page option of that name
  }>
  /** Report a level-up (channel XPlatform). */
  CS_USER_LVL: object
  /** Power and look of a chat contact. */
  CS_USER_ZHANLI: Inquiry<{ to_id: Num; all_in: Num }>
  /** VIP gift claim. */
  CS_VIP_LIBAO: { vip: Num }
  /** App-store collection reward (channel PF_WANBA). */
  CS_WANBA_APP_AWAED: object
  /** Platform gift record (channel PF_WANBA). */
  CS_WANBA_GIFT: object
  /** Payment order of a mini-game channel. */
  CS_WBGAME_RECHARGE: {
    id: Num // pay id
    platform: Num // host option or 2
    libao: Num // gift-pack id
  }
  /** Sent as a request: friend push message (PF_WANBA). */
  CS_WB_MSG: { friend_id: Num; msgtype: number; content: string; qua: string }
  /** Claim or close a share event. */
  CS_WB_SJ_SHARE_LQ: {
    id: Num // sj_id of the share event
    lq?: Num // 0 after sharing, 1 when closed
  }
  /** Star-coin balance (web-game channels). */
  CS_WB_XINGBI: Inquiry<{
    pf: string
    flag?: Num // 1 when page option platform is 3, else 0
    session_key: string
  }>
  /** Claim the share reward "share_xnl". */
  CS_WB_YBNL_LQ: object
  /** Space weapon trade record. */
  CS_WQJY_JL: Inquiry
  /** Buy gold or direct packs with zijin coins. */
  CS_WX_BUY_YBAO: {
    id: Num // recharge id
  }
  /** WX channel payment order, or balance check without fields. */
  CS_WX_RECHARGE: {
    money?: Num // none when the shop is first opened
    kaquan?: Num // 0, or as kept from the order
    libao?: Num // gift-pack id
  }
  /** Pay with XGB coins. */
  CS_XGB_CZ: { id: Num; name: string; desc: string; platform: string; openid: Num; libao: Num; type: Num }
  /** Rename the role. */
  CS_XGS_RENAME: {
    name: string
    free: Num // 1 during the guide, else 0
  }
  /** Market deal rewards claimed. */
  CS_XYD_AWARD_LQ: { type: Num; id?: Num } // without an id: all of that kind
  /** Market deal news. */
  CS_XYD_INFO: Inquiry
  /** Clear market deal news. */
  CS_XYD_INFO_DEAL: {
    type: Num // 1 or 2, the tab
    del_all: Num
  }
  /** Market deals. */
  CS_XYD_MAIN: Inquiry
  /** Buy or give a royal skin. */
  CS_XZSHOP_BUY: {
    id: Num // SKINSHOP row
    to_id?: Num // receiver of a gift, optional
  }
  /** Gift and request messages of the royal shop. */
  CS_XZSHOP_INFO: Inquiry<{ type: Num }>
  /** Decline a skin request. */
  CS_XZSHOP_JJ: {
    id: Num // request message
  }
  /** Accept a gifted skin. */
  CS_XZSHOP_JS: {
    id: Num // gift message
  }
  /** Ask a friend to give a royal skin. */
  CS_XZSHOP_SY: {
    to_id: Num
    id: Num // SKINSHOP row
  }
  /** App-store (midas) top-up. */
  CS_YYB_RECHARGE: {
    id: Num // 0 with a gift pack
    accountSource: string
    pf: string
    pfkey: string
    openid: string
    openKey: string
    zoneid: string
    libao: Num // gift-pack id
  }
  /** Mark a recharge gift pack as shown. */
  CS_ZGLB_SHOW: { money: Num }
  /** Claim a recall reward. */
  CS_ZHAOHUI_LQ: { key_id: Num }
  /** Recall programme information. */
  CS_ZHAOHUI_MAIN: Inquiry
  /** Anniversary shop exchange of an appearance. */
  CS_ZNQ_TX_DH: { id: Num; num: Num }
}

/** Something on the market. */
export interface MarketOffer {
  id: number
  time: number
  end: number
  price: number
  user_id: number
  user_name: string
  /** What it is: a kind of award, its id, and how many. */
  type: number
  item_id: number
  num: number
  /** The spirit or weapon itself: which, `type` says. */
  record?: Partial<SentSpirit & SentWeapon>
  u_weapon_id?: number
}

interface OffersReply {
  state?: Said<typeof market.market_look>
  data: MarketOffer[]
  total: number
}

/** What she has sold. */
export interface SaleRecord {
  time: number
  price: number
  num: number
  /** A bag item or a treasure. */
  sell_id: number
  /** The grade of a map, or more for a treasure. */
  high_map: number
  /** The kind of a spirit. */
  mid: number
  name: string
}

/** The price of something sold, until she collects it. `gone` is what has left her, as she numbers it. */
export interface DealAward {
  id: number
  /** 1 a child, 2 goods, 3 a spirit, 4 a weapon. */
  type: number
  time: number
  price: number
  num: number
  name: string
  buyer: string
  gone: number
}

/** A deal over a child that came to nothing. */
export interface FailedDeal {
  id: number
  time: number
  name: string
  price: number
  other: string
}

/** Purchases of today: left, allowed and made. */
export interface Purchases {
  res: number
  total: number
  buy: number
}

export interface PlayerReplies {
  SC_ADD_DESKTOP: { state: Said<typeof game.desktop_gift> }
  SC_ANDROID_ORDER: OrderReply & { state: Said<typeof pay.store_order> }
  SC_AUTO_BUY: {
    state: Said<typeof shop.auto_buying>
    type: number // shop kind
    is_open: number
    allId: string // row ids joined by "|"
  }
  SC_BUY_DJS: {
    state: Said<typeof data.silver_purchase>
    server_res: Purchases // purchase counters
    log: { seliver: number; rate: number }[]
  }
  SC_BUY_INFO: { state: Said<typeof plain_outcome>; tili: Purchases; djs: Purchases }
  SC_BUY_ITEM: {
    state: Said<typeof bag.item_purchase>
    equip: number // item id
    res: number // new owned count
    num: number
  }
  SC_BUY_TILI: { state: Said<typeof data.stamina_purchase> }
  /** The scene that is behind her now. */
  SC_CHANGE_BG: { id: number }
  SC_CHANGE_QIPAO: { state: Said<typeof plain_outcome>; type: number; unify_id: number }
  SC_CHANGE_SKBG: { id: number }
  SC_CHANGE_TOUXIANG: { state: Said<typeof plain_outcome> }
  SC_CHAT_KANJIA: {
    state: Said<typeof market.gift_offer>
    id: number
    pinli_id: number
    pinli: Counts // gifts left
  }
  SC_CHAT_LIBAO: { state: Said<typeof privileges.chat_gift> }
  SC_CHECK_TOUXIANG: { avatar_id: number }
  SC_CREATE_ROLE: Partial<RoleData> & { state: Said<typeof game.role_creation> } // 1 comes with the role
  SC_CXG_DATA: { list: { cxg_id: number; pinli: number; price: number; feizi: ConsortRecord }[] }
  /** Rewards that belong to an answer; currencies among them are in the new totals already. */
  SC_DATA_AWARD: {
    awards: Award[]
    type?: string // "add": the answer shows them itself
  }
  /** New totals of currencies; comes before the answer that changed them. */
  SC_DATA_CURRENCY: {
    totals: Record<string, number> // by itemtype
  }
  /** New count of the item std. */
  SC_DATA_STD: {
    awards: number // count
  }
  /** New count of the item yqd. */
  SC_DATA_YQD: {
    awards: number // count
  }
  SC_DAYTASK_INFO: {
    data: DayTask[]
    hydu: number // points of today
    hydu_lq: number[] // claimed point boxes
  }
  SC_DAYTASK_LQ: { state: Said<typeof game.task_claim> }
  SC_HYDU_LQ: { state: Said<typeof game.task_claim> }
  SC_DAYTASK_YJLQ: {
    state: Said<typeof game.task_claim>
    returnArr: { act_id: number; state: Said<typeof game.task_claim> }[]
  }
  SC_DELETE_ACCOUNT: { state: Said<typeof plain_outcome> }
  SC_DH_BG: { state: Said<typeof game.home_scene>; id: number }
  SC_DH_SKBG: { state: Said<typeof game.space_scene>; id: number }
  SC_DY_JIBAN: { state: Said<typeof player.share_gift> }
  SC_ELF_BUY: OffersReply
  SC_ELF_BUY_DEAL: { state: Said<typeof market.market_purchase>; elf_id: number; buy_uid: number }
  SC_ELF_MYINFO: OffersReply
  SC_ELF_SELL: { state: Said<typeof market.spirit_offer>; elf_id: number }
  SC_ELF_SELLRE: { data: SaleRecord[] }
  SC_EQUIP_YJHC: {
    state: Said<typeof bag.crafting_of_all>
    need_back: { back: Counts }[] // items spent
    requipArr: Record<string, Said<typeof bag.item_crafting>> // by equipment id
  }
  /** Red-dot flags and notices after login. */
  SC_FLAG_STATE: {
    flags: Flags
    redpoint: string[] // red dots to light, such as "mail": `player/state/game/own_dots.ts` lists them
    migu_data: PortalRecord[] // payment log
    skin_shop: number
    huizhang_exp?: { type: number; exp: number }[]
    achievement_exp: number
    elf_extend_num: number
    stranger: number
    chat_key?: string // lets the player into the chat, where its server asks for one
  }
  SC_GUIDE_RECORD: { state: Said<typeof plain_outcome> }
  SC_GUIDE_STEP: { state: Said<typeof plain_outcome> }
  SC_HBANG_AWARD: { state: Said<typeof game.opening_gift> }
  SC_HEFU_AWARD: { state: Said<typeof game.merger_gift> }
  SC_HSB_DH: { state: Said<typeof market.gold_for_zijin>; num: number }
  SC_HS_BUY_DATA: {
    t?: string
    state: Said<typeof plain_outcome>
    type: number // 1 appointed deals, else open market
    data: (SentPerson & ChildTerms)[]
    page_id?: number // the page, under either name
    page?: number
    total: number
  }
  SC_HS_BUY_ZN: {
    state: Said<typeof market.child_purchase>
    heishi: number // zijin left
    feizi: ConsortRecord
  }
  SC_HS_GUA_ZN: {
    state: Said<typeof market.child_offer>
    zinv_id: number
    price: number
    to_name: string
    to_id: number
    hei_id: number
  }
  SC_HS_REJECT_ZJB: {
    state: Said<typeof market.deal_refusal>
    from_id: number
    zinv_id: number
    id: number // offer id
  }
  SC_HS_SELL_ZN: { state: Said<typeof plain_outcome>; data: (SentPerson & ChildTerms)[] }
  SC_HS_XYEND: { state: Said<typeof market.child_withdrawal>; zinv_id: number; type: number; to_id: number }
  SC_HZGL_LQ: {
    state: Said<typeof privileges.return_gift>
    type: number // 1 login, 2 payment, 4 task
    id: number
    active_num: number
  }
  SC_HZGL_MAIN: {
    state: Said<typeof plain_outcome>
    begin_time: number
    get_flag: number
    login_day: number
    pay_num: number
    active_num: number
    userTask: Record<string, number>
    login_get: Num[]
    pay_get: Num[]
    active_get: Num[]
    task_get: Num[]
  }
  SC_ITEM_DH: { state: Said<typeof bag.item_exchange>; need?: ItemCount[]; awards: Award[] }
  SC_ITEM_DOUBLE: { state: Said<typeof bag.item_doubling>; rate: number; id: number }
  SC_KANJIA_AGREE: {
    state: Said<typeof market.gift_accepted>
    feizi: { mid: number; user_id: number } // the child, and whose consort it is now
  }
  SC_KANJIA_JUJUE: { state: Said<typeof market.gift_declined> }
  SC_LQ_JIJIN: { state: Said<typeof privileges.fund_claim>; key_id: number }
  SC_MERMAID_LQ: { state: Said<typeof privileges.mermaid_gift>; key_id: number }
  SC_MIBAO_BUY: OffersReply
  SC_MIBAO_BUYRC: { data: SaleRecord[] }
  SC_MIBAO_BUY_DEAL: { state: Said<typeof market.market_purchase> }
  SC_MIBAO_SELL: OffersReply
  SC_MIBAO_SELL2: {
    state: Said<typeof market.goods_offer>
    type: number
    del_arr: number[]
    sell_id: number
    num: number
    j_inc_id: number
  }
  SC_MIGU_UPLOG: { state: Said<typeof plain_outcome> }
  SC_NHKQ_INFO: { res: number[]; lq: number[]; next: number; deadline: number }
  SC_NHKQ_LQ: { state: Said<typeof privileges.card_claim>; key_id: number; next: number }
  SC_NOTICE_INFO: {
    plat_id: number // 0 or 1 accepted
    data: GameNotice[]
    is_seven: number
  }
  SC_NOTICE_MSG: object
  SC_OLD_NAME: {
    gai_num: number // rename cards held
    chushi_name?: { name: string } | undefined
    old_name: { name: string }[]
    time: number // last rename, server seconds
  }
  SC_PACK_CHUANCHENG_USE: {
    state: Said<typeof bag.heirloom_use>
    item_id: number
    num: number
    heir_arr: number[] // level drawn for each item
  }
  SC_PACK_EQUIP_HECHENG: {
    state: Said<typeof bag.item_crafting>
    id: number
    type: number
    need: Counts // items spent
  }
  SC_PACK_LIBAO_USE: {
    state: Said<typeof bag.pack_opening>
    item_id: number
    res_num: number
    awards: Award[] // list of {type, id, shuliang}
    foods_list?: Food[] // companion gift box only
    userNum?: number // companion gift box only
  }
  SC_PACK_SELL_ITEM: { state: Said<typeof bag.item_sale> }
  SC_PACK_TYPE_ITEM: {
    data: ItemCount[]
    heirloom?: { hl_id: number; level: number }[]
  }
  SC_PACK_USE_TILI_ITEM: { state: Said<typeof bag.stamina_use>; item_id: number; res_num: number }
  SC_PINGBI: { state: Said<typeof game.blocking>; genre: number; to_id: number }
  SC_PLAYER_INFO: { state: Said<typeof game.look_up>; info: PlayerInfo }
  /** Module-guide award reply. */
  SC_PRE_M_G_AWARD: object
  SC_PUSH_TISHI: { state: Said<typeof plain_outcome> }
  SC_QIANMING: { state: Said<typeof game.signature>; qianming: string }
  SC_QIFU: { state: Said<typeof privileges.prayer>; qifu: number; lable: number; awards: Award[] }
  SC_QKVIP_AWARD: { state: Said<typeof privileges.club_gift> }
  SC_QKVIP_BD: {
    state: Said<typeof privileges.club_entry>
    type: number
    qq: string
    phone: string
    get_date: number
    birthday: string
  }
  SC_QV_IOS_ORDER: OrderReply & { state: Said<typeof pay.app_store_order> }
  SC_IOS_RECEIPT: { state: Said<typeof pay.receipt_check> }
  SC_RANK_INFO: {
    key_id: number // ranking kind, 10 cross-server
    mynum: number
    rows: Ranked[]
    own: Ranked
  }
  SC_RECHARGE: OrderReply & { state: Said<typeof pay.plain_order> }
  SC_RECHARGE_INFO: {
    state: Said<typeof plain_outcome>
    user_payall: number
    user_vip: number
    /** Price > its first purchase is still to come. */
    recharge_info?: Record<string, number>
    recharge_yueka: number
    is_three_pay: number
    zhigou_libao?: Record<string, number>
    user_sc?: number[]
    isQkVip: boolean
    user_jijin: number
    qifu_data: { qifu: number; pay_today: number }
    /** The orders credited with this answer; `given` where it brings their awards too. */
    credited: { order_id: string; id: number; libao: number; money: number; given: boolean }[]
    /** Orders that may still be paid: a page that was loaded anew has forgotten them. */
    unpaid: string[]
  }
  SC_SERVER_INFO: {
    key?: string // new login key
    open_id: string
    ver: string
    id_card: number // real-name state
    is_gh: number
    id_card_bef: string
    id_name: string
    adult_change: number
    nickname: string
    server_list: ServerRecord[]
    zhekou_mid: number
    user_info: Record<string, RoleSummary> // roles by server id
    reg_bind: number
    wxChannel: Num[] // channel list of the binding button
    ghapp_bind: number
    if_gh: number
    last: number | Record<string, { sid: number; time: number }> // the server played last, or when each was
    code: string
    off_bind: number[] // pair of flag and value
  }
  SC_SHARE_WEEK: { state: Said<typeof player.share_gift> }
  SC_SHIJIAN_LY_DEAL: {
    state: Said<typeof market.deal_answer>
    from_id: number
    zinv_id: number
    feizi?: { mid: number; user_id: number } // her child, when it is another player's consort now
  }
  SC_SHIMING: { state: Said<typeof game.name_check>; is_child: number; sum_game_time: number; award: number }
  SC_SHIMING_LJLQ: { state: Said<typeof privileges.login_gift> }
  SC_SHIMING_LQ: { state: Said<typeof plain_outcome> }
  SC_SHOP_BUY: { state: Said<typeof shop.shop_purchase>; id: number }
  SC_SHOP_FRESH: ShopOffers & { state: Said<typeof shop.shop_refresh> }
  /** A server that does not tell the offers here tells them with the first refresh. */
  SC_SHOP_INFO: Partial<ShopOffers> & {
    clo_arr: Record<number, 1> // clothes already owned
    autoBuy?: { is_open: number; allId: string }
  }
  SC_SHPS_HF: { state: Said<typeof game.healing> }
  SC_SIGN: { state: Said<typeof player.sign_in> }
  SC_SIGN_BOX: { state: Said<typeof player.sign_in_gift>; box: SignBox[] }
  SC_SIGN_BUQIAN: { state: Said<typeof player.late_sign_in>; count: number }
  SC_SIGN_INFO: {
    state: Said<typeof plain_outcome>
    count: number
    has_sign: number
    kind: number
    begin: number
    end: number
    day: number
    bu_q: number
    box: SignBox[]
  }
  /** What the treasure has granted, as for all of them. */
  SC_TICKET_LQ: { state: Said<typeof error_code>; noble_awards: Award[] }
  SC_TILI_LIMIT: { state: Said<typeof data.stamina_limit> }
  /** Pushed red-dot flags and play time. */
  SC_TISHI_STATE: { flags: Flags; sum_game_time: number }
  SC_TOUXIANG_INFO: {
    ex_avatar: number[] // permanent avatar ids
    limit_avatar: { avatar_id: number; expire_time: number; state: number }[]
    head_frame: number[]
    chat_bubble: number[]
    title_info: { title_id: number; is_can: number; time: number }[]
    scene: number[]
    space_scene: number[]
    noble_frame_info: { noble_id: number; end_time: number }[]
    grade_frame_info: { grade_id: number; end_time: number }[]
  }
  SC_UPLOAD_DEVICE: object
  SC_USER_ADV: { state: Said<typeof plain_outcome> }
  SC_USER_CHAT: {
    data: {
      user_id: number
      sid: number
      name: string
      avatar: number | number[] // alone, or with its frame
      vip: number
      level: number
      bubble: number
      title_id: number
      guanxi: number
      city_name?: string
    }[]
  }
  /**
   * Her experience inside the level; when she rises also the new level, and all her stamina. She is shown how much more that is
   * than the last total: tell what a battle has taken before, and what the level brings only here.
   */
  SC_USER_EXP_UP: { exp: number; level: number; tili: number }
  SC_USER_INFO: RoleData
  SC_USER_LVL: object
  SC_USER_ZHANLI: {
    state: Said<typeof game.contact_card>
    to_id: number
    combatData: CombatRecord
    cloth_pet: Dress
    to_time: number // chat ban end
    gonghui_name: string
    scene: number
    city_name: string
  }
  SC_VIP_LIBAO: { state: Said<typeof privileges.vip_gift_claim>; vip: number }
  SC_WANBA_APP_AWAED: { state: Said<typeof error_code> }
  SC_WANBA_GIFT: {
    libao: Num // WANBALIBAO selector
  }
  SC_WBGAME_RECHARGE: OrderReply & { state: Said<typeof pay.plain_order> }
  SC_WB_MSG: {
    friend_id: number
    msgtype: number // 3 by default
    content: string
    qua: string
  }
  /** A share event happened, or her guild's trial calls her. */
  SC_WB_SJ_SHARE: {
    id: number // of the table of share events
    sj_id: number // the server's id of this one
    shilian_notice: number[] // what the trial calls her to, and how often
  }
  SC_WB_SJ_SHARE_LQ: { state: Said<typeof player.share_event> }
  SC_WB_XINGBI: { xingbi: number }
  SC_WB_YBNL_LQ: { state: Said<typeof player.share_gift> }
  SC_WQJY_JL: { data: SaleRecord[] }
  SC_WX_BUY_YBAO: { state: Said<typeof pay.gold_purchase>; id: number; given?: boolean }
  SC_WX_RECHARGE: OrderReply & { state: Said<typeof pay.plain_order> }
  SC_XGB_CZ: OrderReply & { state: Said<typeof pay.plain_order> }
  SC_XGS_RENAME: {
    state: Said<typeof player.renaming>
    name: string
    name2: string // a name that is allowed, where hers has `bad_signs`
  }
  SC_XYD_AWARD_LQ: {
    state: Said<typeof error_code>
    type: number
    id?: number // absent when all were claimed
  }
  SC_XYD_INFO: { data: Record<string, FailedDeal[]> }
  SC_XYD_INFO_DEAL: { state: Said<typeof error_code> }
  /** What has been sold, and how many appointed deals await her answer. */
  SC_XYD_MAIN: { awards: DealAward[]; appointed: number }
  SC_XZSHOP_BUY: {
    state: Said<typeof shop.skin_purchase>
    id: number
    to_id: number
    royal: number // exchange cards spent
  }
  SC_XZSHOP_INFO: {
    state: Said<typeof shop.skin_letters>
    data: SkinMessage[]
    total: number
    type: number // 1 gifts, 2 requests, 3 notes
    askMsg?: boolean // set when gifts are asked for
  }
  SC_XZSHOP_JJ: { state: Said<typeof plain_outcome> }
  SC_XZSHOP_JS: { state: Said<typeof plain_outcome>; skin: number }
  SC_XZSHOP_SY: { state: Said<typeof shop.skin_request>; to_id: number }
  SC_YYB_RECHARGE: OrderReply & { state: Said<typeof pay.coin_order> }
  SC_ZGLB_SHOW: object
  SC_ZHAOHUI_LQ: { state: Said<typeof privileges.recall_gift> }
  SC_ZHAOHUI_MAIN: {
    state: Said<typeof plain_outcome>
    num?: number // friends recalled
    lq?: number[] // claimed ids
  }
  SC_ZNQ_TX_DH: {
    state: Said<typeof festival.anniversary_exchange>
    type: number
    id: number
    num: number
    exchange_num: number
  }
}
