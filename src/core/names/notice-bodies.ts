import type { LoadAni } from '#core/preload/view_order'
import type { Replies, Request } from './messages'
import type { Open, Row } from './messages/fields'

/** What each notice carries. */
export interface NoticeBodies {
  ACTY_JINDU: { type: number; value: number | readonly [old: number, now: number] } // acty_jindu
  ADD_LOCALSTORAGE: string // a storage key
  AUTO_BUY: Open // the row of an auto-buy switch
  AVG_END: Open // the dialogue's parameter; type: its OZ_AVG
  AVG_FRESH: Open // a child or nothing; type: AVG_T_JYSJ, AVG_T_GUIDE or AVG_ZY_FRESH
  AVG_HUDONG: { no_black?: boolean } | undefined
  AVG_START: undefined
  BACK_CLOTH: undefined
  BAOJU_SC: boolean // true after a treasure was taken back
  BD_FAC_CB: undefined
  BUY_SKILLPOINT_SUCCESS: undefined
  CBT_HECHENG: undefined
  CHANGE_NSF_KEMU: number // subject
  CHANGE_ZHENFA: { type: 1 | 2 } // 1 spirits, 2 heroes
  CHANGE_ZHENFA_VIEW: { type: 1 | 2 } // 1 spirits, 2 heroes
  CHECK_HERO_INFO: Open // a hero
  CHECK_MAIN_ALERT: undefined
  CHECK_NEWMODULAR: undefined
  CHECK_RECHARGE: number | string // recharge id; type: gift-pack id
  CHECK_REDPOINT: { id: number | string; tend?: Open; add?: Open; type?: Open }
  CHECK_TEAM: number | undefined // lineup
  CHECK_ZHUZHAN: number // row of the supporter
  CHENGJIU_FINISH: { type: number; num: number } | { id: number } // cjiu_type, or a row of CHENGJIU
  CHENGJIU_JINDU: undefined
  CHOOSE_CHECK: number | string // item id, or an itemtype such as silver
  CLEAR_CLOTH: undefined
  CLOSE_MUSIC: string // SOUND_TYPE
  CLOSE_POP: string | undefined // S_NAME of the pop-up, or the top one
  CLOTHES_ON_CHANGED: { r_cid: number } // cloth put on, else 0
  CLOTHES_TAKE_CHANGE:
    | { cid?: number; take_off?: boolean; cloth_id?: readonly number[]; is_space?: boolean; is_dingzhi?: boolean }
    | Open[] // ClothRecords
  CLOTH_QHZZSJ_SUCC: { data: number; type: Open } | undefined
  CLOTH_SHAIXUAN: undefined
  COMP_GUIDE: Row | undefined // fields of the record request
  CS_GET_DATA: Request
  CURRENCY_CHANGED: number // new amount; type: itemtype as text
  CXG_XPIN_SUC: Row // the answer
  DAYTASK_FINISH: { id: number; num: number }
  DEED_GIVEN_UP: undefined
  FIGHT_BUFF_FRESH: Row[] // running buffs
  FIGHT_OVER: undefined // type: "HYDramaScreen" for the story screen
  FINISH_MERMAID: undefined
  FRESH_ASSIGN_LIST: undefined
  FRESH_BHL_STATE: undefined
  FRESH_CHERO: { type: Open; [more: string]: Open } | undefined // by the change
  FRESH_CLOTH_COLOR: { cloth_id: number; colorid: number; type: 'color_sj' | 'color_jh' | 'color_xx' }
  FRESH_FUBEN: 0 | 1 | 2 | undefined
  FRESH_FZ_LIST: 'reset' | undefined
  FRESH_GYUAN_MAXSEAT: undefined
  FRESH_GYUAN_SEAT: { num: number } // seats added
  FRESH_HYDRAMA: undefined
  FRESH_LUEDUO_LIST: undefined
  FRESH_MAIN_LBLIST: undefined
  FRESH_MMWY_CD: undefined // type: "ActyMmwyAlert"
  FRESH_MMWY_DOUNON: undefined // type: "ActyMmwyAlert"
  FRESH_MMWY_HAD_CAT: undefined // type: "ActyMmwyAlert"
  FRESH_MMWY_LQJL: undefined // type: the view
  FRESH_MMWY_RJGB_ANI: undefined // type: "ActyMmwyAlert"
  FRESH_MMWY_TOUSHI: undefined
  FRESH_QUE: 'jjc' | 'notype'
  FRESH_RAMK_LIST: 'fresh_mn' | undefined
  FRESH_RIGHT: 'scry' | 'xzyl' | undefined
  FRESH_SHOP: { zybz: Open } | undefined
  FRESH_TRIAL_DRAG: undefined
  FRESH_TRIAL_MN: undefined
  FRESH_VIEW: Open // what the view understands; type: its S_NAME
  FRESH_VIP: undefined
  FRESH_ZNQ_ZBDH: number // cloth
  FRESH_ZX_CHONGZHI: boolean // true after a purchase
  FRESH_ZX_DUIHUAN: undefined
  FRESH_ZX_MONEY: { itemid: number; num: number }
  FROBID_CLOSE: 1 | undefined
  FUBEN_SAODANG: 1 | 10 | undefined // 10 start, 1 left, nothing: again
  FUBEN_TOUCH_ENABLE: boolean
  FZ_UPDATE: Row | undefined // consort; type: changed fields
  GAME_LOGOUT: Open // nothing, a flag, or { type: "midchanged" }
  GAME_TS_MSG: { uid: number; mtype: Open; str: string }
  GEM_BAOYU_SELECT: Row // jade
  GET_CLOTHES_BY_TYPE: string | undefined // cloth types, or "savetz"
  GET_GUIDE: { sname: string } | undefined
  GOTOFUBEN: undefined
  GROWUP: number // child
  HERO_JINJIE_EF: boolean // true when the effect starts
  HERO_JX_EF: undefined
  HERO_YJJINJIE: undefined
  HIDE_SCREEN: undefined
  HORSE_ENTER: undefined
  HUDONG_CLICK: Open // the tapped button
  HYDRAMA_TOUCH_ENABLE: boolean
  HYDRAMA_TO_HARD: Open
  HZ_UPDATE: Row // child; type: "add" or changed fields
  IMMEDIATE_SET: { id: number } // unit to place now
  INIT_COLOR: { suit_id: number } | undefined // the suit to dye first
  ITEM_NUM_CHANGED: number // item; type: its category as text
  JIESUO_KEMU_SUCC: number // subject
  JJC_CD: undefined
  JJC_CISHU_CHANGED: undefined
  JJC_ZAN: undefined
  LINGYAO_NEW_ONREMOVE: undefined
  LLD_NUM_CHANGED: undefined
  LOAD_COMPLETE: Open // the finished preload order
  MAINTASK_FINISH: { type: string; num?: number; add?: number; cid?: number } // task_newtype
  MAIN_BY_SHOW: { switch_state: boolean }
  MAIN_SHOW: undefined
  MAYFLY_LEVELUP: undefined
  MGTV_RESIZE: undefined
  NAME_CIMING: string // the new name; type: whose it is
  NEW_FRIEND: { to_id: number; isFriend: boolean }
  NEW_XIAOHONGDIAN: undefined // type: the screen to repaint
  NEXT_AWARD: undefined
  NEXT_GUIDE: Row | undefined // fields of the record request
  NSF_DUIHUAN: number // subject
  NSF_GIVEUP_ATTR: Row
  NSF_SAVE_SUCC: Replies['SC_NSF_SAVE']
  NSF_XUEXI_SUCC: number // subject
  ON_MAYFLY_UNLOCK: { type: 'unlock_success'; mid: number }
  OPEN_GUIDE: { id?: number; jqid?: number; cond?: { key: string; val: Open } }
  PLAY_MUSIC: { name?: string; type?: string; force?: boolean; vol?: number; loop?: boolean | number; dft?: boolean } // SOUND_TYPE
  PLAY_QFGEF: { id: Open }
  POP_VIEW: { name: string; param?: Open; loadAni?: LoadAni } // S_NAME
  PRI_CHAT: Row | undefined // a private message, or nothing when all are read
  PRI_TIP: boolean // true when the unread counts are there
  RACING_CLOSE_END_ALERT: undefined
  RACING_COMPLETE: 'succ' | 'fail' | undefined
  RACING_JILI: Row // the answer
  RACING_SELECT: undefined
  RACING_START: undefined
  RECORD_STATE: undefined // type: "ActyScreen"
  REMOVE_GUIDE: undefined
  REPORT_GUIDE_KEY: { key: string }
  SAVE_CLOTH: undefined // type: "ClothesCustomizeScreen"
  SCDJ_OVER: undefined
  SCENE_BACK: undefined
  SCENE_CHANGE: string | { sname: string; param?: Open } | undefined // S_NAME; nothing: back
  SCENE_LEFT: string // S_NAME of the scene that was there; the current one has taken its place
  SCROLL_DISENABLE: undefined // type: "GemScreen"
  SCROLL_ENABLE: undefined // type: "GemScreen"
  SET_CXG_FZ: { data: Row } // captive or child
  SET_FZ_DATA: Row & { id: number } // consort and the fields to set
  SET_GAME_TOUCH: boolean
  SET_GUIDE_SHOW: boolean
  SET_HYDRAMA_FLAG: number
  SET_HZ_DATA: Row & { id: number } // child and the fields to set
  SET_WAIT: boolean // true blocks touches
  SHICONG_YUYIN_OVER: string // voice
  SHITU_TASK: { type: string; num: number }
  SHOW_ALERT: Open // deferred notices
  SHOW_AWARD: { notice: string; sdata?: Open; stype?: Open } | undefined // what follows it
  SHOW_BUY_TILI: number // itemtype.TILI
  SHOW_CHANGE: undefined
  SHOW_GUIDE: Open // a guide step, nothing, or { gkey, skip }
  SHOW_TIP: { ui: unknown; type?: number | string; [more: string]: Open }
  SHOW_TOP_UI: { type?: string; text?: string; [more: string]: Open }
  SHOW_XMGL: number // hero
  SKIP_GUIDE: { gkey?: string; touch?: Open; get_guide?: Open; gid?: number; comp_guide?: Open } | undefined
  SWITCH_TOPTIPUI: undefined
  STATE_CHANGED: undefined
  SX_TIAOJIAN: Row // choice by filter; type: S_NAME of who asked
  SanctionNotice: string // who sanctions
  TIME_CHECK: number // auto_type.zero or five
  TRIAL_START_SCROLL: undefined
  TRIAL_TZZ: undefined
  TYPEWRITER_OVER: string // the text written
  UPDATE_FRIEND: true | undefined
  UPDATE_HZS: string | undefined // the child that has left
  UPDATE_QFG_QUFU: { qufu: number; item_num: number; item_id: number; baoji: Open } | { item_id: null }
  UPDATE_ZN_GLDATAS: undefined
  UPLOADUSERINFO: undefined
  USER_LV_CHANGE: undefined
  WAIT_POP: Open // a preload order
  WEEKLYTASK_FINISH: { act_id: number; add: number } // weekly_type
  WGMS_DZ: number // the liked player
  WGMS_FRESH_VIEW: undefined
  WGMS_INIT_DRAG: undefined
  WX_IOS_PAY: undefined
  XBAO_SHI: { map_high: number; num: number }
  XIAOHONGDIAN: undefined
  XMGL_ANI_OVER: Open // the effect's parameter
  XW_ANI_TOUCH: undefined
  XW_ATTR_ANI_OVER: undefined
  XW_FRESH_JLLEVEL: number
  XW_FRESH_LEVEL: undefined
  XW_FRESH_LOCK: undefined
  XW_FRESH_STAR: undefined
  XW_FRESH_TFSX: undefined // type: "XinWuMainScreen"
  XW_SAVE: { param: Row } | undefined
  XZTASK_JINDU: { type: number; num: number } // xztask_type
  YXD_ADD_MN: Row // consort
  ZINV_SHUHUI: ({ id: string } & Row) | undefined // type: "feizi" for a consort
  ZY_CHANGE_ID: { id: number; elf_id: number }
  ZY_REWARD_ONREMOVE: { param: Open }
  ZY_SHOW_AVG: undefined
  ZY_SHOW_REWARD: undefined
}
