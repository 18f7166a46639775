import type { gameFunc } from './channels'

/** What holds on a channel or does not. The features of `gameFunc` are among it. */
export type Trait =
  | keyof typeof gameFunc
  /** Its game server is the channels' own, not that for tests. */
  | 'channel_server'
  /** It tests before it opens: always, or when its page says so. */
  | 'tests_first'
  | 'tests_by_page'
  /** Nobody checks real names here, or the law does not ask for it. */
  | 'names_unchecked'
  /** The platform itself checks them. */
  | 'names_by_platform'
  /** Nobody asks again how the review of a name goes. */
  | 'names_reviewed_elsewhere'
  /** Its accounts are our own, or the store's, which then logs her in and out. */
  | 'own_accounts'
  | 'store_accounts'
  /** There is no account of ours to secure or bind. */
  | 'without_account'
  /** The agreement bears the store's name. */
  | 'store_names_terms'
  /** The host shows the agreement when its name is tapped. */
  | 'terms_by_host'
  /** The host shows the privacy policy itself. */
  | 'policy_by_host'
  /** Who refuses the agreement closes the game. */
  | 'refusal_closes'
  /** Purchases go through the second premium currency. */
  | 'pays_in_zijin'
  /** The offers of iOS are listed on every device. */
  | 'ios_offers'
  /** An order waits until she has topped up the platform's coins. */
  | 'waits_for_coins'
  /** On a server for tests its orders are plain ones. */
  | 'tests_plain_orders'
  /** Who belongs to the union buys as in its own game. */
  | 'sells_for_union'
  /** Who has bound her phone buys in the union's game, once the page says so. */
  | 'sends_to_union'
  /** Guests bind a phone before they register or buy. */
  | 'guests_bind_phone'
  /** The host is told how recharges have ended. */
  | 'hears_recharges'
  /** The host is told of roles, or of new levels. */
  | 'hears_roles'
  | 'hears_levels'
  /** The shell wants to hear of each level, too. */
  | 'shell_hears_levels'
  /** The host gets the bills of the app's own payment dialog also where there is a shell. */
  | 'host_hears_app_bills'
  /** Of another member whom the shell logs in it tells the id alone. */
  | 'shell_names_member'
  /** The game server takes a missing channel number for an error. */
  | 'needs_number'
  /** The host pauses and resumes the game. */
  | 'paused_by_host'

/** What a purchase begins with: `player/state/pay/Ordering.ts` has a line for each. */
export type Order =
  /** The game server notes an order. */
  | 'plain'
  /** The same, with its price, as web portals want it. */
  | 'portal'
  /** The store has a kind of order of its own. */
  | 'store'
  /** She chooses how to pay, in a dialog of the game. */
  | 'dialog'
  /** The store of iOS opens. */
  | 'app_store'
  /** A mini-game names the price alone. */
  | 'mini_game'
  /** A web game's platform is asked for the product, or for the item that stands for it there. */
  | 'web_game'
  | 'web_items'
  /** The store's coins are topped up, and buy the product. */
  | 'coins'
  /** Nothing is sold here, or not yet. */
  | 'closed'
  | 'unopened'

/** Who gets the bill for a plain order, and in which form: see `player/state/pay/bills.ts`. */
export type Bill =
  | 'host'
  | 'shell_and_host'
  /** The channel's app; on any other page the host. */
  | 'app'
  | 'named_app'
  | 'member_goods'
  /** The dialog in which she has chosen how to pay: it places plain orders. */
  | 'dialog'
  /** Nobody: the server takes the money while it accepts the order. */
  | 'settled'

/** The same for an order of the store's own kind, in the store's app. `plain`: that of a plain one. */
export type StoreBill =
  | 'amount'
  | 'role'
  | 'role_to_host'
  | 'goods'
  | 'keyed_goods'
  | 'titled_goods'
  | 'exact_goods'
  | 'signed_goods'
  | 'plain'

/** To put the game on the phone's desktop, the official account, the friends' ranking, gifts for sharing, and the union's group. */
export type ChannelEntry = 'adddesktop' | 'gzh' | 'hyphang' | 'fxyli' | 'fxtwen' | 'wxunionjoin'

interface Basics {
  /** As builds, pages and the server name it. */
  readonly tag: string
  /** Its number on the game server; otherwise -1. */
  readonly number?: number
  /** Whose user agreement it shows: see `core/tools/branding.ts`. */
  readonly agreement: 'vivo' | 'oppo' | 'huawei' | 'zj' | 'second' | 'platform'
  /** What the start screen calls the agreement and the policy: those of the game, unless it says so. */
  readonly terms?: 'plain' | 'channel' | 'second' | 'platform'
  /** Who gets the bill for a plain order. Otherwise the host does. */
  readonly bill?: Bill
  /** As which type its plain orders count. `by_sub_channel`: 1000 and the number of that. */
  readonly order_type?: number | 'by_sub_channel'
  /** What orders call the platform. */
  readonly platform?: string
  /** What it wants to know beyond the order: her device, who she is, or her session with the platform. */
  readonly asks_for?: 'device' | 'member' | 'session'
  /** The column of the recharge table with its own ids of products. */
  readonly product_key?: 'kunyou' | 'xiaomih5'
  /** What the host still collects where the platform's coins do not suffice: the sum that is missing, or all of it. */
  readonly collects?: 'rest' | 'all'
  /** When nobody may pay on iOS: at no time, unless the page lists her, or while the store reviews the game. */
  readonly unpaid_on_ios?: 'always' | 'unlisted' | 'in_review'
  /** From which age on it lets people play; 0: it does not say. Otherwise 12. */
  readonly age?: 0 | 16 | 18
  /** What the home screen offers here beside the usual: see `ui/home/everyday.ts`. */
  readonly home?: readonly ChannelEntry[]
  readonly is?: readonly Trait[]
}

/** A store's own orders need a bill of their own. */
type Selling =
  | { readonly order: 'store'; readonly store_bill: StoreBill }
  | { readonly order: Exclude<Order, 'store'>; readonly store_bill?: undefined }

export type Channel = Basics & Selling

/** All that differs between distribution channels and is no rule of its own. A new channel is one entry. */
export const CHANNELS = {
  BAIDU_WD: {
    tag: 'baidu_wd',
    number: 22,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'amount',
    is: ['xfsort', 'channel_server', 'names_unchecked', 'tests_first'],
  },
  BILIBILI_WD: {
    tag: 'bilibili_wd',
    number: 28,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'amount',
    asks_for: 'device',
    is: ['xfsort', 'nokefu', 'noJoinMail', 'channel_server', 'names_unchecked', 'hears_levels', 'without_account'],
  },
  BINGHU_WD: {
    tag: 'binghu_wd',
    agreement: 'vivo',
    order: 'plain',
    bill: 'named_app',
    is: ['names_unchecked', 'hears_roles'],
  },
  CHANGWEI_WD: {
    tag: 'changwei_wd',
    agreement: 'vivo',
    order: 'plain',
    bill: 'shell_and_host',
    order_type: 'by_sub_channel',
    is: ['hears_roles', 'tests_first', 'without_account'],
  },
  DY_WD: {
    tag: 'dy_wd',
    number: 47,
    agreement: 'vivo',
    terms: 'channel',
    order: 'store',
    store_bill: 'amount',
    age: 16,
    is: ['unionjoin', 'yhxy', 'names_unchecked', 'pays_in_zijin'],
  },
  HONOR_WD: {
    tag: 'honor_wd',
    number: 48,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'plain',
    bill: 'named_app',
    age: 18,
    is: ['nologout', 'yhxy', 'channel_server', 'names_by_platform'],
  },
  HUAWEI_H5: {
    tag: 'huawei_h5',
    agreement: 'huawei',
    order: 'plain',
    age: 0,
    is: ['noJoinMail', 'appshiming', 'yhxy', 'names_by_platform', 'without_account'],
  },
  HUAWEI_WD: {
    tag: 'huawei_wd',
    number: 14,
    agreement: 'platform',
    order: 'store',
    store_bill: 'exact_goods',
    age: 18,
    is: [
      'xfsort',
      'chattop',
      'nologout',
      'nokefu',
      'noJoinMail',
      'appshiming',
      'yhxy',
      'names_by_platform',
      'tests_by_page',
      'without_account',
      'store_names_terms',
      'shell_hears_levels',
    ],
  },
  HULUXIA_WD: {
    tag: 'huluxia_wd',
    number: 66,
    agreement: 'vivo',
    order: 'plain',
    bill: 'member_goods',
    is: ['xfsort', 'appshiming', 'yhxy', 'shell_hears_levels'],
  },
  HelloBike: {
    tag: 'hellobike',
    number: 50,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'plain',
    is: ['pays_in_zijin'],
  },
  IMGO_WD: { tag: 'imgo_wd', agreement: 'vivo', order: 'plain', bill: 'app', is: ['names_unchecked'] },
  JL: { tag: 'jl', agreement: 'vivo', order: 'plain', bill: 'named_app', is: ['names_unchecked'] },
  JIU_PIN: { tag: 'jiu_pin', agreement: 'vivo', order: 'portal', is: ['pays_in_zijin'] },
  KB_H5: {
    tag: 'kb_h5',
    number: 52,
    agreement: 'vivo',
    order: 'dialog',
    bill: 'dialog',
    is: ['own_accounts', 'host_hears_app_bills'],
  },
  KYW_H5: { tag: 'kyw_h5', agreement: 'vivo', order: 'portal' },
  LENOVO_WD: {
    tag: 'lenovo_wd',
    number: 24,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'goods',
    is: ['xfsort', 'appshiming', 'channel_server', 'names_unchecked', 'tests_first'],
  },
  LIZHI_WD: { tag: 'lizhi_wd', agreement: 'vivo', order: 'plain', bill: 'app', is: ['paused_by_host'] },
  META_WD: {
    tag: 'meta_wd',
    number: 27,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'keyed_goods',
    is: ['xfsort', 'nologout', 'names_by_platform'],
  },
  LY_H5_PAY: { tag: 'ly_h5_pay', agreement: 'vivo', order: 'portal' },
  LY_IOSH5: { tag: 'ly_iosh5', agreement: 'vivo', order: 'portal' },
  MGTV_H5: { tag: 'mgtv_h5', agreement: 'vivo', order: 'plain', is: ['paused_by_host'] },
  MIGU_H5: {
    tag: 'migu_h5',
    number: 16,
    agreement: 'vivo',
    order: 'portal',
    is: ['xfsort', 'channel_server', 'hears_recharges'],
  },
  MI_WD: {
    tag: 'mi_wd',
    number: 15,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'role',
    age: 16,
    is: ['xfsort', 'nologout', 'nokefu', 'noJoinMail', 'yhxy', 'tests_by_page', 'without_account', 'store_names_terms'],
  },
  MLWX_H5: { tag: 'mlwx_h5', agreement: 'vivo', order: 'portal' },
  MLW_WD: { tag: 'mlw_wd', agreement: 'vivo', order: 'plain', bill: 'named_app', is: ['hears_levels'] },
  MMY_WD: {
    tag: 'mmy_wd',
    number: 41,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'signed_goods',
    is: ['xfsort', 'yhxy', 'names_unchecked', 'own_accounts', 'shell_names_member'],
  },
  MZ_WD: {
    tag: 'mz_wd',
    number: 25,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'keyed_goods',
    is: ['xfsort', 'tests_first'],
  },
  OPPO_WD: {
    tag: 'oppo_wd',
    number: 13,
    agreement: 'oppo',
    order: 'plain',
    bill: 'named_app',
    is: [
      'xfsort',
      'nologout',
      'yhxy',
      'channel_server',
      'names_by_platform',
      'hears_roles',
      'tests_by_page',
      'without_account',
    ],
  },
  OZHL_H5: {
    tag: 'ozhl_h5',
    agreement: 'vivo',
    order: 'plain',
    bill: 'shell_and_host',
    order_type: 97,
    is: ['names_by_platform', 'paused_by_host', 'hears_roles', 'without_account'],
  },
  PF_123: { tag: 'pf_123', agreement: 'vivo', order: 'plain', is: ['yhxy', 'names_by_platform', 'paused_by_host'] },
  PF_1758: { tag: 'pf_1758', agreement: 'vivo', order: 'plain', is: ['names_by_platform', 'without_account'] },
  PF_2144: { tag: 'pf_2144', agreement: 'vivo', order: 'plain', is: ['names_unchecked'] },
  PF_4399: {
    tag: '4399',
    agreement: 'vivo',
    order: 'plain',
    is: ['yhxy', 'without_account', 'names_reviewed_elsewhere'],
  },
  PF_7724: { tag: 'pf_7724', agreement: 'vivo', order: 'plain', is: ['without_account'] },
  PF_7K: { tag: 'pf_7k', agreement: 'vivo', order: 'plain', is: ['paused_by_host'] },
  PF_BATU_GAME: { tag: 'pf_batu_game', agreement: 'vivo', order: 'plain', is: ['nokefu'] },
  PF_BD_GAME: {
    tag: 'pf_bd_game',
    agreement: 'vivo',
    order: 'plain',
    platform: 'pf_bd_game',
    unpaid_on_ios: 'always',
    home: ['adddesktop'],
    is: ['chattop', 'names_unchecked'],
  },
  PF_BL_GAME: {
    tag: 'pf_bl_game',
    number: 18,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'plain',
    platform: 'pf_bl_game',
    home: ['adddesktop'],
    is: ['xfsort', 'nokefu', 'noJoinMail', 'names_unchecked', 'ios_offers', 'without_account', 'tests_plain_orders'],
  },
  PF_HUAREN: { tag: 'pf_huaren', agreement: 'vivo', order: 'plain', is: ['names_unchecked', 'without_account'] },
  PF_HYKB_GAME: {
    tag: 'pf_hykb_game',
    number: 161,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'role_to_host',
    is: ['pays_in_zijin', 'needs_number'],
  },
  PF_KS_GAME: {
    tag: 'ksgame',
    number: 34,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'plain',
    bill: 'settled',
    platform: 'kuaishou',
    asks_for: 'session',
    unpaid_on_ios: 'always',
    is: [
      'noyjfk',
      'nokefu',
      'noJoinMail',
      'names_by_platform',
      'pays_in_zijin',
      'without_account',
      'needs_number',
      'waits_for_coins',
      'tests_plain_orders',
    ],
  },
  PF_KUNYOU: { tag: 'pf_kunyou', agreement: 'vivo', order: 'plain', product_key: 'kunyou' },
  PF_LIZHI2: { tag: 'pf_lizhi2', number: 88, agreement: 'vivo', order: 'plain' },
  PF_MI_GAME: {
    tag: 'pf_mi_game',
    agreement: 'vivo',
    order: 'plain',
    platform: 'pf_mi_game',
    age: 16,
    is: [
      'nokefu',
      'yhxy',
      'names_by_platform',
      'paused_by_host',
      'without_account',
      'store_names_terms',
      'refusal_closes',
    ],
  },
  PF_MTWD: { tag: 'pf_mtwd', agreement: 'vivo', order: 'plain', bill: 'app' },
  PF_MT_GAME: {
    tag: 'pf_mt_game',
    agreement: 'vivo',
    order: 'plain',
    platform: 'pf_mt_game',
    is: ['names_by_platform', 'store_names_terms'],
  },
  PF_MZ_GAME: { tag: 'pf_mz_game', agreement: 'vivo', order: 'plain' },
  PF_OL: { tag: 'pf_ol', agreement: 'vivo', order: 'plain' },
  PF_OP_GAME: {
    tag: 'pf_op_game',
    agreement: 'vivo',
    order: 'plain',
    platform: 'pf_op_game',
    age: 18,
    home: ['adddesktop'],
    is: ['nokefu', 'yhxy', 'names_unchecked', 'without_account', 'refusal_closes'],
  },
  PF_PPZY: { tag: 'pf_ppzy', agreement: 'vivo', order: 'plain', is: ['names_by_platform'] },
  PF_QQG2_GAME: {
    tag: 'pf_qqg2_game',
    number: 150,
    agreement: 'second',
    terms: 'second',
    order: 'store',
    store_bill: 'plain',
    collects: 'all',
    unpaid_on_ios: 'in_review',
    home: ['adddesktop'],
    is: [
      'xfsort',
      'noquanfu',
      'nokefu',
      'noJoinMail',
      'yhxy',
      'names_by_platform',
      'pays_in_zijin',
      'ios_offers',
      'without_account',
      'refusal_closes',
    ],
  },
  PF_QQ_GAME: {
    tag: 'pf_qq_game',
    agreement: 'vivo',
    terms: 'plain',
    order: 'web_game',
    collects: 'all',
    unpaid_on_ios: 'in_review',
    home: ['adddesktop'],
    is: ['noquanfu', 'nokefu', 'noJoinMail', 'yhxy', 'names_by_platform', 'without_account', 'refusal_closes'],
  },
  PF_SHANYI: {
    tag: 'pf_shanyi',
    agreement: 'vivo',
    terms: 'platform',
    order: 'plain',
    is: ['names_by_platform', 'terms_by_host'],
  },
  PF_SIMO: { tag: 'pf_simo', agreement: 'vivo', order: 'plain', is: ['names_by_platform', 'hears_roles'] },
  PF_VV_GAME: {
    tag: 'pf_vv_game',
    agreement: 'vivo',
    terms: 'platform',
    order: 'plain',
    platform: 'pf_vv_game',
    home: ['adddesktop'],
    is: ['names_by_platform', 'without_account'],
  },
  PF_WANBA: {
    tag: 'pf_wanba',
    agreement: 'vivo',
    order: 'web_items',
    bill: 'settled',
    collects: 'rest',
    home: ['adddesktop'],
    is: ['noquanfu', 'yhxy', 'names_by_platform', 'paused_by_host', 'refusal_closes', 'waits_for_coins'],
  },
  PF_WANBAG2: {
    tag: 'pf_wanbag2',
    number: 150,
    agreement: 'vivo',
    order: 'unopened',
    is: ['noquanfu', 'yhxy', 'without_account', 'refusal_closes'],
  },
  PF_WXG2_GAME: {
    tag: 'pf_wxg2_game',
    number: 148,
    agreement: 'second',
    terms: 'second',
    order: 'mini_game',
    bill: 'settled',
    unpaid_on_ios: 'unlisted',
    home: ['adddesktop'],
    is: [
      'xfsort',
      'chattop',
      'noyjfk',
      'nokefu',
      'yhxy',
      'names_by_platform',
      'pays_in_zijin',
      'ios_offers',
      'without_account',
      'policy_by_host',
      'needs_number',
    ],
  },
  PF_WX_GAME: {
    tag: 'wx',
    agreement: 'vivo',
    terms: 'plain',
    order: 'mini_game',
    bill: 'settled',
    unpaid_on_ios: 'unlisted',
    home: ['adddesktop'],
    is: [
      'xfsort',
      'chattop',
      'noyjfk',
      'nokefu',
      'noJoinMail',
      'yhxy',
      'channel_server',
      'names_by_platform',
      'pays_in_zijin',
      'ios_offers',
      'policy_by_host',
      'needs_number',
      'sends_to_union',
    ],
  },
  PF_XMH5: { tag: 'pf_xmh5', agreement: 'vivo', order: 'plain', product_key: 'xiaomih5' },
  PF_YOUXI123: {
    tag: 'pf_youxi123',
    agreement: 'vivo',
    order: 'plain',
    is: ['yhxy', 'names_by_platform', 'paused_by_host'],
  },
  PF_YYB_AS: {
    tag: 'pf_yyb_as',
    number: 10,
    agreement: 'platform',
    order: 'coins',
    bill: 'settled',
    is: [
      'xfsort',
      'chattop',
      'noJoinMail',
      'channel_server',
      'names_unchecked',
      'without_account',
      'store_accounts',
      'shell_hears_levels',
    ],
  },
  PF_YZX: { tag: 'pf_yzx', agreement: 'vivo', order: 'plain', is: ['noJoinMail', 'without_account'] },
  PF_ZIWAN: { tag: 'pf_ziwan', agreement: 'vivo', order: 'plain', is: ['without_account'] },
  PF_ZJ_GAME: {
    tag: 'pf_zj_game',
    agreement: 'zj',
    order: 'plain',
    bill: 'settled',
    platform: 'douyin',
    is: ['chattop', 'nokefu', 'noJoinMail', 'yhxy', 'names_unchecked', 'ios_offers', 'without_account'],
  },
  PF_ZW: { tag: 'pf_zw', agreement: 'vivo', order: 'plain', is: ['names_reviewed_elsewhere'] },
  PF_ZW2: { tag: 'pf_zw2', agreement: 'vivo', order: 'plain', is: ['names_reviewed_elsewhere'] },
  PF_nebula: { tag: 'pf_nebula', agreement: 'vivo', order: 'plain', is: ['paused_by_host', 'without_account'] },
  PF_qunhei: { tag: 'pf_qunhei', agreement: 'vivo', order: 'plain', is: ['names_by_platform', 'without_account'] },
  PF_tovan: {
    tag: 'pf_tovan',
    number: 57,
    agreement: 'vivo',
    order: 'plain',
    bill: 'app',
    is: ['names_unchecked', 'hears_levels', 'tests_first', 'without_account'],
  },
  PF_xiao7: { tag: 'pf_xiao7', agreement: 'vivo', order: 'plain', is: ['yhxy'] },
  PF_youxigou: { tag: 'pf_youxigou', agreement: 'vivo', order: 'plain', is: ['noJoinMail', 'without_account'] },
  PF_yuewen: { tag: 'pf_yuewen', agreement: 'vivo', order: 'plain', is: ['names_unchecked'] },
  QIHOO_WD: {
    tag: 'qihoo_wd',
    number: 23,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'goods',
    asks_for: 'member',
    is: ['xfsort', 'channel_server', 'hears_roles', 'tests_first'],
  },
  QV_WD: {
    tag: 'qv_wd',
    number: 9,
    agreement: 'vivo',
    order: 'app_store',
    is: ['xfsort', 'unionjoin', 'chattop', 'pays_in_zijin', 'ios_offers', 'own_accounts', 'shell_names_member'],
  },
  QvBaiDu_WD: {
    tag: 'qvbaidu_wd',
    number: 31,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'amount',
    is: ['xfsort', 'names_unchecked', 'hears_roles', 'tests_first'],
  },
  SLYY_WD: { tag: 'slyy_wd', agreement: 'vivo', order: 'plain', bill: 'named_app', is: ['hears_levels'] },
  SY_WD: { tag: 'sy_wd', number: 146, agreement: 'vivo', order: 'dialog', is: ['host_hears_app_bills'] },
  TAP_H5: { tag: 'tap_h5', number: 21, agreement: 'vivo', order: 'dialog', is: ['xfsort', 'own_accounts'] },
  TAP_WD: {
    tag: 'tap_wd',
    number: 21,
    agreement: 'vivo',
    order: 'dialog',
    is: ['xfsort', 'unionjoin', 'own_accounts', 'shell_names_member', 'sells_for_union'],
  },
  TIKTOK_SWD: { tag: 'tiktok_swd', number: 21, agreement: 'vivo', order: 'dialog', is: ['xfsort', 'own_accounts'] },
  UC_WD: {
    tag: 'uc_wd',
    number: 12,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'titled_goods',
    is: [
      'xfsort',
      'chattop',
      'nokefu',
      'noJoinMail',
      'names_by_platform',
      'tests_by_page',
      'without_account',
      'store_accounts',
    ],
  },
  UC_XYX: {
    tag: 'uc_xyx',
    agreement: 'vivo',
    order: 'plain',
    platform: 'uc_xyx',
    is: ['noJoinMail', 'names_by_platform', 'paused_by_host', 'without_account'],
  },
  VIVO_WD: {
    tag: 'vivo_wd',
    number: 11,
    agreement: 'vivo',
    order: 'store',
    store_bill: 'amount',
    is: ['xfsort', 'nologout', 'channel_server', 'names_by_platform', 'tests_by_page', 'without_account'],
  },
  WANBA_WD: { tag: 'wanba_wd', agreement: 'vivo', order: 'closed', is: ['own_accounts'] },
  WIDERSUN_SWD: { tag: 'widersun_swd', number: 21, agreement: 'vivo', order: 'dialog', is: ['xfsort', 'own_accounts'] },
  WX_UNION: {
    tag: 'wx_union',
    number: 30,
    agreement: 'vivo',
    order: 'portal',
    is: ['xfsort', 'noyjfk', 'noJoinMail', 'pays_in_zijin'],
  },
  WX_UNION_N: {
    tag: 'wx_union_n',
    number: 30,
    agreement: 'vivo',
    terms: 'channel',
    order: 'dialog',
    age: 16,
    is: ['xfsort', 'noyjfk', 'noJoinMail', 'yhxy', 'pays_in_zijin', 'host_hears_app_bills', 'guests_bind_phone'],
  },
  WX_ZQ: { tag: 'wx_zq', agreement: 'vivo', order: 'plain', is: ['channel_server'] },
  XPlatform: {
    tag: 'xplatform',
    agreement: 'vivo',
    order: 'plain',
    is: ['appshiming', 'names_unchecked', 'names_by_platform', 'without_account'],
  },
  shandianwan: { tag: 'shandianwan', agreement: 'vivo', order: 'plain', is: ['names_by_platform', 'without_account'] },
} as const satisfies Readonly<Record<string, Channel>>

type ChannelTags = { readonly [Name in keyof typeof CHANNELS]: (typeof CHANNELS)[Name]['tag'] }

/** Distribution channels by their names, server groups, login kinds and languages of a build. */
export const OZ_TAG = {
  ...(Object.fromEntries(Object.entries(CHANNELS).map(([name, { tag }]) => [name, tag])) as ChannelTags),
  GT_LAN_CN: 'zh-cn', // language: simplified Chinese
  GT_LAN_K: 'ko',
  GT_LAN_TW: 'zh-tw', // language: traditional Chinese
  QV_IOS_GUEST: 101, // login kind: guest on the iOS package
  QV_IOS_PHONE: 102, // login kind: phone on the iOS package
  S_DEV: 201, // server group: development
  S_QD_ZF: 206, // server group
  S_TOVAN: 207, // server group
  S_WX_AND: 203, // server group: Android
  S_WX_IOS: 202, // server group: iOS
  S_WX_ZQ_AND: 205, // server group: second Android group
  S_WX_ZQ_IOS: 204, // server group: second iOS group
} as const
