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
  /** The host shows the privacy policy itself. */
  | 'policy_by_host'
  /** Who refuses the agreement closes the game. */
  | 'refusal_closes'
  /** Purchases go through the second premium currency. */
  | 'pays_in_zijin'
  /** The offers of iOS are listed on every device. */
  | 'ios_offers'
  /** The server takes the money while it accepts the order. */
  | 'settles_at_once'
  /** Recharge requests name the platform by the channel's tag. */
  | 'named_by_tag'
  /** The host is told of roles, or of new levels. */
  | 'hears_roles'
  | 'hears_levels'
  /** The shell wants to hear of each level, too. */
  | 'shell_hears_levels'
  /** The host gets the bills of the app's own payment dialog as well. */
  | 'host_hears_app_bills'
  /** Of another member whom the shell logs in it tells the id alone. */
  | 'shell_names_member'
  /** The game server takes a missing channel number for an error. */
  | 'needs_number'
  /** The host pauses and resumes the game. */
  | 'paused_by_host'

/** Which bill the store gets for an order: see `player/state/pay/bills.ts`. `common`: that of all other orders. */
export type StoreBill = 'amount' | 'role' | 'goods' | 'keyed_goods' | 'role_to_host' | 'common'

interface Basics {
  /** As builds, pages and the server name it. */
  readonly tag: string
  /** Its number on the game server; otherwise -1. */
  readonly number?: number
  /** The bill of a common order in the channel's app. Otherwise the host gets it. */
  readonly app_bill?: 'store' | 'named'
  /** From which age on it lets people play; 0: it does not say. Otherwise 12. */
  readonly age?: 0 | 16 | 18
  readonly is?: readonly Trait[]
}

/** A store takes orders of its own, so it needs a bill. */
type Selling =
  { readonly order: 'store'; readonly bill: StoreBill } | { readonly order?: 'portal'; readonly bill?: StoreBill }

export type Channel = Basics & Selling

/** All that differs between distribution channels and is no rule of its own. A new channel is one entry. */
export const CHANNELS = {
  BAIDU_WD: {
    tag: 'baidu_wd',
    number: 22,
    order: 'store',
    bill: 'amount',
    is: ['xfsort', 'channel_server', 'names_unchecked', 'tests_first'],
  },
  BILIBILI_WD: {
    tag: 'bilibili_wd',
    number: 28,
    order: 'store',
    bill: 'amount',
    is: ['xfsort', 'nokefu', 'noJoinMail', 'channel_server', 'names_unchecked', 'hears_levels', 'without_account'],
  },
  BINGHU_WD: { tag: 'binghu_wd', app_bill: 'named', is: ['names_unchecked', 'hears_roles'] },
  CHANGWEI_WD: { tag: 'changwei_wd', is: ['hears_roles', 'tests_first', 'without_account'] },
  DY_WD: {
    tag: 'dy_wd',
    number: 47,
    order: 'store',
    bill: 'amount',
    age: 16,
    is: ['unionjoin', 'yhxy', 'names_unchecked', 'pays_in_zijin'],
  },
  HONOR_WD: {
    tag: 'honor_wd',
    number: 48,
    order: 'store',
    bill: 'common',
    app_bill: 'named',
    age: 18,
    is: ['nologout', 'yhxy', 'channel_server', 'names_by_platform'],
  },
  HUAWEI_H5: {
    tag: 'huawei_h5',
    age: 0,
    is: ['noJoinMail', 'appshiming', 'yhxy', 'names_by_platform', 'without_account'],
  },
  HUAWEI_WD: {
    tag: 'huawei_wd',
    number: 14,
    order: 'store',
    bill: 'keyed_goods',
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
  HULUXIA_WD: { tag: 'huluxia_wd', number: 66, is: ['xfsort', 'appshiming', 'yhxy', 'shell_hears_levels'] },
  HelloBike: { tag: 'hellobike', number: 50, order: 'store', bill: 'common', is: ['pays_in_zijin'] },
  IMGO_WD: { tag: 'imgo_wd', app_bill: 'store', is: ['names_unchecked'] },
  JL: { tag: 'jl', app_bill: 'named', is: ['names_unchecked'] },
  JIU_PIN: { tag: 'jiu_pin', order: 'portal', is: ['pays_in_zijin'] },
  KB_H5: { tag: 'kb_h5', number: 52, is: ['apppay', 'own_accounts', 'host_hears_app_bills'] },
  KYW_H5: { tag: 'kyw_h5', order: 'portal' },
  LENOVO_WD: {
    tag: 'lenovo_wd',
    number: 24,
    order: 'store',
    bill: 'goods',
    is: ['xfsort', 'appshiming', 'channel_server', 'names_unchecked', 'tests_first'],
  },
  LIZHI_WD: { tag: 'lizhi_wd', app_bill: 'store', is: ['paused_by_host'] },
  META_WD: {
    tag: 'meta_wd',
    number: 27,
    order: 'store',
    bill: 'keyed_goods',
    is: ['xfsort', 'nologout', 'names_by_platform'],
  },
  LY_H5_PAY: { tag: 'ly_h5_pay', order: 'portal' },
  LY_IOSH5: { tag: 'ly_iosh5', order: 'portal' },
  MGTV_H5: { tag: 'mgtv_h5', is: ['paused_by_host'] },
  MIGU_H5: { tag: 'migu_h5', number: 16, order: 'portal', is: ['xfsort', 'channel_server'] },
  MI_WD: {
    tag: 'mi_wd',
    number: 15,
    order: 'store',
    bill: 'role',
    age: 16,
    is: ['xfsort', 'nologout', 'nokefu', 'noJoinMail', 'yhxy', 'tests_by_page', 'without_account', 'store_names_terms'],
  },
  MLWX_H5: { tag: 'mlwx_h5', order: 'portal' },
  MLW_WD: { tag: 'mlw_wd', app_bill: 'named', is: ['hears_levels'] },
  MMY_WD: {
    tag: 'mmy_wd',
    number: 41,
    order: 'store',
    bill: 'keyed_goods',
    is: ['xfsort', 'yhxy', 'names_unchecked', 'own_accounts', 'shell_names_member'],
  },
  MZ_WD: { tag: 'mz_wd', number: 25, order: 'store', bill: 'keyed_goods', is: ['xfsort', 'tests_first'] },
  OPPO_WD: {
    tag: 'oppo_wd',
    number: 13,
    bill: 'amount',
    app_bill: 'named',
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
  OZHL_H5: { tag: 'ozhl_h5', is: ['names_by_platform', 'paused_by_host', 'hears_roles', 'without_account'] },
  PF_123: { tag: 'pf_123', is: ['yhxy', 'names_by_platform', 'paused_by_host'] },
  PF_1758: { tag: 'pf_1758', is: ['names_by_platform', 'without_account'] },
  PF_2144: { tag: 'pf_2144', is: ['names_unchecked'] },
  PF_4399: { tag: '4399', is: ['yhxy', 'without_account', 'names_reviewed_elsewhere'] },
  PF_7724: { tag: 'pf_7724', is: ['without_account'] },
  PF_7K: { tag: 'pf_7k', is: ['paused_by_host'] },
  PF_BATU_GAME: { tag: 'pf_batu_game', is: ['nokefu'] },
  PF_BD_GAME: { tag: 'pf_bd_game', is: ['chattop', 'names_unchecked', 'named_by_tag'] },
  PF_BL_GAME: {
    tag: 'pf_bl_game',
    number: 18,
    order: 'store',
    bill: 'common',
    is: ['xfsort', 'nokefu', 'noJoinMail', 'names_unchecked', 'named_by_tag', 'ios_offers', 'without_account'],
  },
  PF_HUAREN: { tag: 'pf_huaren', is: ['names_unchecked', 'without_account'] },
  PF_HYKB_GAME: {
    tag: 'pf_hykb_game',
    number: 161,
    order: 'store',
    bill: 'role_to_host',
    is: ['pays_in_zijin', 'needs_number'],
  },
  PF_KS_GAME: {
    tag: 'ksgame',
    number: 34,
    order: 'store',
    bill: 'common',
    is: [
      'noyjfk',
      'nokefu',
      'noJoinMail',
      'names_by_platform',
      'pays_in_zijin',
      'settles_at_once',
      'without_account',
      'needs_number',
    ],
  },
  PF_KUNYOU: { tag: 'pf_kunyou' },
  PF_LIZHI2: { tag: 'pf_lizhi2', number: 88 },
  PF_MI_GAME: {
    tag: 'pf_mi_game',
    age: 16,
    is: [
      'nokefu',
      'yhxy',
      'names_by_platform',
      'paused_by_host',
      'named_by_tag',
      'without_account',
      'store_names_terms',
      'refusal_closes',
    ],
  },
  PF_MTWD: { tag: 'pf_mtwd', app_bill: 'store' },
  PF_MT_GAME: { tag: 'pf_mt_game', is: ['names_by_platform', 'named_by_tag', 'store_names_terms'] },
  PF_MZ_GAME: { tag: 'pf_mz_game' },
  PF_OL: { tag: 'pf_ol' },
  PF_OP_GAME: {
    tag: 'pf_op_game',
    age: 18,
    is: ['nokefu', 'yhxy', 'names_unchecked', 'named_by_tag', 'without_account', 'refusal_closes'],
  },
  PF_PPZY: { tag: 'pf_ppzy', is: ['names_by_platform'] },
  PF_QQG2_GAME: {
    tag: 'pf_qqg2_game',
    number: 150,
    order: 'store',
    bill: 'common',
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
    is: ['noquanfu', 'nokefu', 'noJoinMail', 'yhxy', 'names_by_platform', 'without_account', 'refusal_closes'],
  },
  PF_SHANYI: { tag: 'pf_shanyi', is: ['names_by_platform'] },
  PF_SIMO: { tag: 'pf_simo', is: ['names_by_platform', 'hears_roles'] },
  PF_VV_GAME: { tag: 'pf_vv_game', is: ['names_by_platform', 'named_by_tag', 'without_account'] },
  PF_WANBA: {
    tag: 'pf_wanba',
    is: ['noquanfu', 'yhxy', 'names_by_platform', 'paused_by_host', 'settles_at_once', 'refusal_closes'],
  },
  PF_WANBAG2: { tag: 'pf_wanbag2', number: 150, is: ['noquanfu', 'yhxy', 'without_account', 'refusal_closes'] },
  PF_WXG2_GAME: {
    tag: 'pf_wxg2_game',
    number: 148,
    is: [
      'xfsort',
      'chattop',
      'noyjfk',
      'nokefu',
      'yhxy',
      'names_by_platform',
      'pays_in_zijin',
      'ios_offers',
      'settles_at_once',
      'without_account',
      'policy_by_host',
      'needs_number',
    ],
  },
  PF_WX_GAME: {
    tag: 'wx',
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
      'settles_at_once',
      'policy_by_host',
      'needs_number',
    ],
  },
  PF_XMH5: { tag: 'pf_xmh5' },
  PF_YOUXI123: { tag: 'pf_youxi123', is: ['yhxy', 'names_by_platform', 'paused_by_host'] },
  PF_YYB_AS: {
    tag: 'pf_yyb_as',
    number: 10,
    is: [
      'xfsort',
      'chattop',
      'noJoinMail',
      'channel_server',
      'names_unchecked',
      'settles_at_once',
      'without_account',
      'store_accounts',
      'shell_hears_levels',
    ],
  },
  PF_YZX: { tag: 'pf_yzx', is: ['noJoinMail', 'without_account'] },
  PF_ZIWAN: { tag: 'pf_ziwan', is: ['without_account'] },
  PF_ZJ_GAME: {
    tag: 'pf_zj_game',
    is: [
      'chattop',
      'nokefu',
      'noJoinMail',
      'yhxy',
      'names_unchecked',
      'ios_offers',
      'settles_at_once',
      'without_account',
    ],
  },
  PF_ZW: { tag: 'pf_zw', is: ['names_reviewed_elsewhere'] },
  PF_ZW2: { tag: 'pf_zw2', is: ['names_reviewed_elsewhere'] },
  PF_nebula: { tag: 'pf_nebula', is: ['paused_by_host', 'without_account'] },
  PF_qunhei: { tag: 'pf_qunhei', is: ['names_by_platform', 'without_account'] },
  PF_tovan: {
    tag: 'pf_tovan',
    number: 57,
    app_bill: 'store',
    is: ['names_unchecked', 'hears_levels', 'tests_first', 'without_account'],
  },
  PF_xiao7: { tag: 'pf_xiao7', is: ['yhxy'] },
  PF_youxigou: { tag: 'pf_youxigou', is: ['noJoinMail', 'without_account'] },
  PF_yuewen: { tag: 'pf_yuewen', is: ['names_unchecked'] },
  QIHOO_WD: {
    tag: 'qihoo_wd',
    number: 23,
    order: 'store',
    bill: 'goods',
    is: ['xfsort', 'channel_server', 'hears_roles', 'tests_first'],
  },
  QV_WD: {
    tag: 'qv_wd',
    number: 9,
    is: ['xfsort', 'unionjoin', 'chattop', 'pays_in_zijin', 'ios_offers', 'own_accounts', 'shell_names_member'],
  },
  QvBaiDu_WD: {
    tag: 'qvbaidu_wd',
    number: 31,
    order: 'store',
    bill: 'amount',
    is: ['xfsort', 'names_unchecked', 'hears_roles', 'tests_first'],
  },
  SLYY_WD: { tag: 'slyy_wd', app_bill: 'named', is: ['hears_levels'] },
  SY_WD: { tag: 'sy_wd', number: 146, is: ['apppay', 'host_hears_app_bills'] },
  TAP_H5: { tag: 'tap_h5', number: 21, is: ['xfsort', 'apppay', 'own_accounts'] },
  TAP_WD: { tag: 'tap_wd', number: 21, is: ['xfsort', 'unionjoin', 'apppay', 'own_accounts', 'shell_names_member'] },
  TIKTOK_SWD: { tag: 'tiktok_swd', number: 21, is: ['xfsort', 'apppay', 'own_accounts'] },
  UC_WD: {
    tag: 'uc_wd',
    number: 12,
    order: 'store',
    bill: 'keyed_goods',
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
    is: ['noJoinMail', 'names_by_platform', 'paused_by_host', 'named_by_tag', 'without_account'],
  },
  VIVO_WD: {
    tag: 'vivo_wd',
    number: 11,
    order: 'store',
    bill: 'amount',
    is: ['xfsort', 'nologout', 'channel_server', 'names_by_platform', 'tests_by_page', 'without_account'],
  },
  WANBA_WD: { tag: 'wanba_wd', is: ['own_accounts'] },
  WIDERSUN_SWD: { tag: 'widersun_swd', number: 21, is: ['xfsort', 'apppay', 'own_accounts'] },
  WX_UNION: { tag: 'wx_union', number: 30, order: 'portal', is: ['xfsort', 'noyjfk', 'noJoinMail', 'pays_in_zijin'] },
  WX_UNION_N: {
    tag: 'wx_union_n',
    number: 30,
    age: 16,
    is: ['xfsort', 'apppay', 'noyjfk', 'noJoinMail', 'yhxy', 'pays_in_zijin', 'host_hears_app_bills'],
  },
  WX_ZQ: { tag: 'wx_zq', is: ['channel_server'] },
  XPlatform: { tag: 'xplatform', is: ['appshiming', 'names_unchecked', 'names_by_platform', 'without_account'] },
  shandianwan: { tag: 'shandianwan', is: ['names_by_platform', 'without_account'] },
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
