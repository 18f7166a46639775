/**
 * Limits, times, costs, ids and storage keys that program, tables and server agree on. Times are seconds unless named otherwise.
 * What begins with "limit" the game heeds before it asks, so the server has to allow as much.
 */
export const OZ_COMMON = {
  // Screen
  GS_HEIGHT: 1560, // height of the design stage; the scene layer is never higher
  CLABEL_FONT: 'title',
  DFT_FONT: 'body',
  VM_ALL_ALERT: 1, // view mode of full-screen pop-ups
  HERO_MOVE_TIME: 200, // ms of the small hint movements
  OZ_EFOVER: 'OZ_EFOVER', // an effect has played to its end
  PAGE_NUM: 20, // rows per page
  BUY_N_MAX: 9999, // limit: how many things one purchase takes

  // Requests
  NET_DEALT: -9999, // `state` of the answer to a throttled request: handlers change nothing

  // Storage keys of marks and settings
  OZ_ZJ_TUWEN: 'zj_tuwen',
  OZ_BDIDU_YD: 'bdidu_yd',
  OZ_ACTY_RIYUE: 'acty_riyue',
  OZ_MLS_KEY: 'music',
  OZ_MELS_KEY: 'voice',
  OZ_FEF_KEY: 'fight_effects',
  TOP_TIP_UI: 'top_tip_ui',
  OZ_BY_SHOW: 'villa_shown_', // and the user id
  OZ_VERSION: 'version',
  WLM_POP: 'wlm_pop',
  OZ_LS_GZH: 'ls_gzh_', // and the user id
  OZ_WXUNION_JOIN: 'wxunion_join_', // and the user id
  KANJIA_JUJUE: 'kanjia_jujue',
  KANJIA_TONGYI: 'kanjia_tongyi',
  OZ_JJC_TISI: 'jjc_tisi',
  ACTY_7DAYS: 'acty_7days',
  ZN_MUSIC_CLOSE: 'zn_music_close',
  SHOW_WB_GIFT: 'show_wb_gift',

  // Time
  TIMESTAMP_DAY: 86400,
  TIMESTAMP_WEEK: 604800,
  TIME_DAY: 1,
  TIME_NIGHT: 2,
  TIME_SUN: 3, // sun and moon: only during the blood-line event 91
  TIME_MOON: 4,
  TIME_SKILLCD: 300, // until the next skill point
  TIME_LY: 86400, // a marriage proposal or market offer stands this long
  TIME_QN2CN: 14400, // a named child comes of age
  MAX_QIYUAN_TIME: 86400,
  YUANFEN_CYCLE: 7, // days of a fate-draw cycle

  // Ids
  ZSKF_UID: 1, // the customer-service desk among the players
  NIAN: 264, // activity: the New Year's beast
  ZNQ: 1320, // activity: anniversary
  ZNQ_PHYSICAL_ITEM: [90_200] as readonly number[],
  TEST_ACTY: { 1: 601, 2: 602, 3: 603, 4: 604 } as Readonly<Record<number, number>>, // temple trial > double-award activity
  SC_LH_BASE: 1000, // portrait number = base + hero or consort id
  SC_LH_MAX: 10000, // above: figures of children
  SC_MID_BASE: 1000, // below: a hero among the consorts; from here on: generated consorts
  SCENE_DFT: 1, // scene of the empress

  // Stages, tower, story
  MAX_CHAPTER: 12, // limit: chapters of the story
  SIDE_STORY_NUM: 10, // limit: stages of a side story
  SIDE_STORY_NUM_LIMIT: 5, // limit: the same of one that is open for a time
  STAR_MAP_LV: 30, // limit: the star map's top level
  PICKSTAR_SAODANG: 10, // limit: floors of the star map's tower above it can be swept
  WLM_DMG: 10000, // shown damage = the server's figure x this

  // Player
  MAX_TILI: 6000, // limit: no item raises the stamina cap above it
  MAX_VIP_LV: 14,
  SAO_VIP: 3, // limit: the VIP level from which she sweeps stages where she looks for a thing
  MAX_DJS_BUY: 20, // priced purchases a day: silver
  MAX_JND_BUY: 10, // and skill points
  MAIN_VIEW: ['sign', 'task', 'mail', 'rank', 'hyou', 'nhhdong', 'sjian', 'shop', 'xzshop', 'gzjicon', 'hzglai'],
  MAIN_TAB: ['risk', 'xuxiu', 'huangyu'],
  TAB_KFJIJIN: [
    { id: 0, level: 10, pay_zijin: 100 },
    { id: 1, level: 20, pay_zijin: 200 },
    { id: 2, level: 30, pay_zijin: 300 },
    { id: 3, level: 40, pay_zijin: 400 },
    { id: 4, level: 50, pay_zijin: 500 },
    { id: 5, level: 60, pay_zijin: 800 },
  ],
  MAX_KFJIJIN: 6,

  // Heroes
  HP_LEVEL: 7, // limit: top star of heroes and beasts, and stars of a row
  TalentAdd: [1, 1, 1.2, 1.5, 2], // growth by `Talent` - 1
  EXP_ITEM: [901, 902, 903, 904],
  EXP_EX: [100, 500, 2000, 10000], // what each of EXP_ITEM and of ELF_ITEM gives
  CY_OPEN_LV: 60, // limit: hero level from which it can be exceeded
  CY_MAX_LEVEL: 30, // limit: and how far
  CYLV_JD: [5, 10, 15, 20, 25, 30, 99], // first levels of the stages; the last is never reached and ends the list
  MAX_JJ: 5, // limit: top advance of a skill
  MAX_JX: 5, // limit: top awakening of a skill
  CSJX_MAX_STAR: 7, // limit: top star of an awakened form
  CSJX_SM_XW_LV: [0, 5, 10, 15, 20, 25, 30, 40], // limit: holiness cap by keepsake star
  CCSKILL_MAX: 8, // limit: places for an heir's skills
  SPEED_YB: 100, // silver per point of speed experience
  GMQH_BASIC: 10, // resonance share in percent, and what a level adds
  GMQH_ADD: 1,
  GMQH_MAXLV: 20, // limit: top level of resonance
  GMQH_XH: 5, // strengthen items a level
  SPACEWEAPON_ZL: 10, // power per point of a lineup weapon's score

  // Keepsakes
  XW_STAR_MAX: 7, // limit: top star of keepsakes
  XW_TALENT_STAR: 14, // limit: once the hero has an awakening star; else XW_STAR_MAX
  XINWU_CL_LEVEL: [10, 20, 30, 40], // limit: levels that open the refine seats
  XW_EXP_ITEM: [931, 932, 933, 934],

  // Gems
  GEM_NUM: 500, // limit: places in the gem bag
  GEM_EXP_ITEM: [921, 922, 923, 924],
  GEM_EXP_NUM: [50, 250, 1000, 5000],
  GEM_JL_EXP: 10, // refine experience per returned item
  GEM_JL_YB: 1000, // silver per refine experience
  zbao_hc_ybi: 100, // silver for each treasure of the first quality in a merge with one key

  // Spirits
  LY_STAR: 7, // limit: top star of spirits
  MAX_LEVEL: 120, // limit: of players, heroes and spirits
  MAX_LINGYAOS: 100, // places before bought extensions
  ELF_TalentAdd: [1, 1.1, 1.25, 1.45, 1.7, 2], // growth by `Talent` - 1
  ELF_ITEM: [911, 912, 913, 914],
  ELF_BODY_ITEM: [3652, 3653],
  ELF_BODY_EXP: [1000, 5000],
  LYAOLH_EXP_ITEM: [914, 913, 912, 911],
  LYAOLH_EXP_NUM: [10000, 2000, 500, 100],

  // Wardrobe
  SWING: 1, // wing kinds: of the space, of the team
  TEAM_SWING: 2,
  UNREALBEASTHL: 9, // top advance
  UNREALBEASTSTAR: 7, // star shown for a locked beast
  UNREALBEASTTALENT: 14, // limit: top talent star at talent 6
  SPACEWEAPON_NAME_COLOR: { 40: 0x5f8f5a, 60: 0x4a7fb0, 80: 0x8a5fb0, 100: 0xc08a2e, 120: 0xc2463a }, // by weapon level

  // Palace
  MAX_MEILI: 125, // limit: a consort's highest charm
  MAX_MB_CHARM: 100, // limit: end of the secret treasure's first stage
  MAX_SHINE_STAR: 7, // limit: top star of what makes a consort shine
  MAX_SHINE_TALENT_STAR: 14, // limit: and of her talent for it
  NOBLE_STAR: 7, // limit: top star of noble treasures
  SCDG_ITEMS: [7003, 7004, 3412] as readonly number[], // like those of blood lines, given to a consort several at once

  // Arena, guild, friends
  MAX_GW: 400, // limit: a guild's supports in a season of the palaces
  UNION_DONATE_TIMES: 5, // limit: a member's donations a day
  UNIONPP_ALLTRIALNUM: 100, // limit: a guild's fights for the puppet a day
  TONGPAO_QZGP: 200, // zijin for a forced parting
  DRAGON_BALL_ARR: [89_211, 89_212, 89_213, 89_214, 89_215, 89_216, 89_217] as readonly number[],
} as const

/** What the page is doing now: set at start from storage, then by the guide and the settings. */
export const OZ_MARK = {
  IN_GUIDE: 0, // 5: new-player guide, 20: module guide
  OPEN_MGUIDE: true,
  NEW_ROLE: 0, // 1: role just created, 2: account without any role
  GAME_STATE: false, // no sound plays before the game runs
  MUSIC_PLAY: true,
  MUSIC_YUYIN_PLAY: true,
  MUSIC_STATE: 0, // 1: first sound loaded, 2: later ones
  FIGHT_EFF: true,
  BY_SHOW: false, // the villa stands on the home screen
  SAVE_ZB: false, // she wears clothes that are not saved
  TOP_TIP_UI: '1', // '0': off
}

/** Return codes of a server reply; an absent one counts as success. One that is not here, such as 99, ends her login. */
export const RET = {
  suss: 0,
  undone: -1, // nothing was done, and she is told so
  updating: -2, // no server until then: `msg` is shown
  closed: 9, // the same
  silent: -3, // she is asked to try again later
  repeat: 1, // the server has seen this request before
  forbid: 2, // account barred
  zhuanfu: 3, // the role moved to another server
  Antiaddiction1: 11, // 11 to 15: real-name and play-time rules
  Antiaddiction2: 12,
  Antiaddiction3: 13,
  Antiaddiction4: 14,
  Antiaddiction5: 15,
  redheart2: 21, // a message of the server's own
} as const
