/** Kinds of registration a view hands to the view tool. */
export enum listen_type {
  event = 1, // event listener
  dragon = 2, // skeletal animation
  tween = 3,
  timeout = 4, // one-shot timer
  interval = 5, // repeating timer
  image = 6, // loaded picture
  mediator = 7, // mediator of the view
  spine = 8, // spine animation
  ext_ui = 9, // widget removed with the view
}

/** Ready-made tweens of the view tool. */
export enum tween_type {
  breath = 1, // breathing loop of a figure (breath_tween)
  breath_effect = 2, // breathing scale loop {sx, sy, sx2, sy2, time, isv}
  customize = 3, // named preset tween {type, loop, al, dir, rdir, ss, st}
}

/** Sound channels. */
export const SOUND_TYPE = {
  ef: 'ef', // effects
  yuyin: 'yuyin', // voices
  music: 'music', // background music
} as const

/** Phase names inside a loading animation. */
export const ANI_NAME = {
  START: 'ani_start', // start phase
  WAIT: 'ani_wait', // waiting phase
  END: 'ani_end', // end phase
} as const

/** Loading animations and battle loading views. */
export const LOAD_DG = {
  LOAD: 'load2', // plain orders: an empty picture
  RELOAD: 'nvhuang1', // orders with dynamic resources: small figure
  TIAOXI: 'zjloading', // a loading animation name
  ZHAOJIAN: 'zhaojian', // summoning a consort or child
  LINGJING: 'jq_men', // a loading animation name
  ZHOUYU: 'zyu', // first battle of the new-player guide
  PVE: 'pveloading', // battle loading view, battles against the game
  PVP: 'pvploading', // battle loading view, battles against players
} as const

/** Named types of SHOW_TOP_UI. */
export const top_ui = {
  alert: 'alert', // alert tip AlertTip
  dragon: 'dragon', // skeletal animation on the top layer
} as const

/** Home-screen notice badges. */
export const noticeUItype = {
  uniontrial: 'uniontrialnotice', // guild trial notice
  kfjjc4: 'kfjjc4notice', // counter-insurgency arena notice
} as const

/** Special title badges. */
export enum special_title_type {
  none = 0,
  shps = 1, // wounded avatar "shps"
  bgsg = 2, // is_biguo is 1
}

/** States of the shared bottom bar. */
export enum ozbottom_type {
  palace = 1, // palace hub
  xuxiu = 2, // consort selection
  risk = 3, // adventure hub
  union = 4, // guild hub
  mnan = 5, // lineup screen
}

/** How the palace is shown (game_mode of AppConfig). */
export enum oz_game_mode {
  normal = 0, // the player's own palace
  tiaoxi = 1, // a friend's palace
  lueduo = 2, // a plundered player's palace
}

/** Action kinds of a guide animation step. */
export enum GuideAniActionKind {
  FADE = 1, // fade
  MOVE = 2, // move
  VISIBLE = 3, // show or hide
  PLAY_ANI = 4, // play an animation
  SCALE = 5, // scale
  XN_DG = 6,
  BLINK = 7, // blink
  TOUCH = 8, // wait for a tap
  HY_END = 9,
  ANI_END = 10, // end of the animation
}

/** Kinds of the explanation button and pop-up (row types of FUNCTIONDESC). */
export const sm_type = {
  hero_practice: 'hero_practice',
  hero_wish: 'hero_wish',
  Valkyriebloodrelation: 'Valkyriebloodrelation', // help of: Hero function screen
  act_fishing_battle: 'act_fishing_battle', // fishing boss challenge
  act_fishing_battle_friend: 'act_fishing_battle_friend', // a friend's fishing boss
  act_guoshi: 'act_guoshi', // help of: GSYJ event
  act_jzjj: 'act_jzjj', // help of: Clan contest screen and duel intro
  act_newyear2025_hk: 'act_newyear2025_hk', // help of: New-Year card screen with blessings
  act_newyear_task: 'act_newyear_task', // help of: New-Year wheel screen
  act_shushan_main: 'act_shushan_main', // help of: Patrol assessment screens
  act_swjg: 'act_swjg', // help of: Stage-boss main screen
  act_swjg_rank: 'act_swjg_rank', // help of: Stage-boss allies, assist, awards and ranking
  act_xinghua_libao: 'act_xinghua_libao', // help of: New-Year gift-days screens
  act_xzjj: 'act_xzjj', // help of: Empire guild battle screen
  act_yxhk: 'act_yxhk', // help of: Royal-card event screen
  act_zudui_cmwd_type: 'act_zudui_cmwd_type', // help of: Careers of the career challenge
  act_zudui_mount: 'act_zudui_mount', // help of: Team challenge mounts
  acty_pack: 'acty_pack', // help of: Activity bag screen
  boost_ranking_award: 'boost_ranking_award', // help of: Ranking screen with podium and likes
  cloth_space: 'cloth_space', // help of: Space clothes, colours and space dress-up
  clothcustom: 'clothcustom', // help of: Custom clothes
  counter_insurgency: 'counter_insurgency', // help of: Counter-insurgency arena day tasks, sweep result and god-duel rows
  counter_insurgency_rank: 'counter_insurgency_rank', // help of: Counter-insurgency arena day tasks, sweep result and god-duel rows
  dailyactivity: 'dailyactivity', // help of: Daily tasks
  dayandnight_rank: 'dayandnight_rank', // help of: Day/night and counter-insurgency arena posters, log, rankings, halls and zones
  elf_weapon: 'elf_weapon', // help of: Spirit weapons
  elfassistant: 'elfassistant', // help of: Assist spirits
  elfrebrith: 'elfrebrith', // help of: Rebirth and keepsake transfer
  embodiment: 'embodiment', // help of: Embodiment scene
  equip_double: 'equip_double', // help of: Equipment double
  friend: 'friend', // help of: Friend screen
  fruit: 'fruit', // help of: Fruit screen
  gemrecycled: 'gemrecycled', // gem screen
  gonghui: 'gonghui', // help of: Guild members and applications
  gonghui_jj_rank: 'gonghui_jj_rank', // help of: Red-packet rank alert base
  gonghuijjc: 'gonghuijjc', // help of: Cross-server arena main screen
  guard_equip: 'guard_equip', // help of: Guardian-beast equipment
  guardian: 'guardian', // guardian beasts
  guardian_cloth: 'guardian_cloth', // help of: Guardian-beast clothes
  guardian_color: 'guardian_color', // help of: Guardian-beast colours
  gxsz: 'gxsz', // guild season 208
  heirloom_skill: 'heirloom_skill', // help of: Heir-skill equip screen and slots
  heji: 'heji', // help of: HJ gear cultivation pop-up and gear cells
  hero_artifact: 'hero_artifact', // help of: Artifact screen
  hero_support: 'hero_support', // help of: Assist teams
  huangyu_drama: 'huangyu_drama', // help of: Wild-domain story stages
  huangyu_main: 'huangyu_main', // help of: Officer recruitment and assignment
  hysz: 'hysz', // help of: Guild battle evening stage of activity 206 and the opponent cards
  hysz_ranking: 'hysz_ranking', // help of: Guild battle ranking, battle log and war zone
  hzhitrain: 'hzhitrain', // upbringing of children and consorts
  jjc: 'jjc', // help of: Classic arena main screen
  kaogu: 'kaogu', // help of: Archaeology dig scene
  mayfly: 'mayfly', // help of: Mayfly scene
  nan: 'nan', // help of: Study room scene
  new_year2024: 'new_year2024', // help of: New-Year gift-days screens
  noble_phantasm_tanwang: 'noble_phantasm_tanwang', // help of: Child interaction screen
  palace_merchant: 'palace_merchant', // help of: Palace merchants
  peach_guardian: 'peach_guardian', // help of: Feast stage challenge
  rebrith: 'rebrith', // help of: Rebirth and keepsake transfer
  resonance: 'resonance', // help of: Resonance scene
  secret_paihang: 'secret_paihang', // help of: Secret realm sweep results and special realms
  secret_zengli: 'secret_zengli', // help of: Guild gift screen base
  shqyxl: 'shqyxl', // help of: Series screen
  skin: 'skin', // help of: Hero skins screen
  space_weapon: 'space_weapon', // help of: Space weapon screen
  spacebeast: 'spacebeast', // help of: Unreal beast screen
  sszf: 'sszf', // help of: Guild battle season screen of act 229
  swing: 'swing', // help of: Wings
  teamfish: 'teamfish', // team fishing
  tjtm: 'tjtm', // help of: Tower dig event screen
  tower_trial: 'tower_trial', // help of: Star map, talents and trial
  treasure: 'treasure', // help of: Daily tasks
  urgent: 'urgent', // help of: JQ and ZF gear cultivation popups and HJ level-up confirm
  warlayout: 'warlayout', // help of: Formation scene
  wsf: 'wsf', // help of: Boss-stage challenge screens
  xbs: 'xbs', // help of: Patrol division screens
  yw: 'yw', // help of: Sacred object and YW bond pop-ups
  zhanfa: 'zhanfa', // ZF gear
} as const

/** Openers of the filter pop-up ShaiXuanAlert (which filters it offers). */
export const Sx_Scene = {
  yxd: 'yxd', // consort hall
  hzs: 'hzs', // children's quarters
  yixi: 'yixi', // palace change of consorts
  gyuan_az: 'gyuan_az', // garden seating
  yhy: 'yhy', // imperial garden dispatch
  yhy_yzp: 'yhy_yzp', // imperial garden, dispatched members
  sclx_ss: 'sclx_ss', // hero types
  scxt_ss: 'scxt_ss', // hero cultures (blood lines)
  lylx_ss: 'lylx_ss', // spirit types
  lypz_ss: 'lypz_ss', // spirit qualities
  heishi2: 'heishi2', // market: child picker
  mibao: 'mibao', // market: treasures
  elf: 'elf', // market: spirits
  wq: 'wq', // market: weapons
  cuiqu: 'cuiqu', // market: extraction list
} as const

/** Filter keys: names of the filter bars and keys of the filter record. */
export const Sx_Type = {
  px: 'px', // sort order; every filter key containing it counts as it
  cultural: 'cultural', // blood lines
  strengthen: 'strengthen', // strengthen grade
  daishu: 'daishu', // generation
  meili: 'meili', // charm band
  shudi: 'shudi', // palace
  kcs: 'kcs', // sellable children only
  state_yx: 'state_yx', // free or busy
  state_yxd: 'state_yxd', // consort state
  state_hz: 'state_hz', // child state
  sclx: 'sclx', // hero types
  scxt: 'scxt', // hero cultures
  lylx: 'lylx', // spirit types
  lypz_yh_ss: 'lypz_yh_ss', // spirit quality group yihua
  lypz_xy_ss: 'lypz_xy_ss', // spirit quality group shaoyao
  lypz_pt_ss: 'lypz_pt_ss', // spirit quality group putong
  mibao_item: 'mibao_item', // market goods
  talent: 'talent', // spirit talents
  wq_level: 'wq_level', // weapon tier
  wq_type: 'wq_type', // weapon type
  wq_star: 'wq_star', // weapon star
} as const

/** Layout state of an item-effect row. */
export enum UISTATE {
  MULTI = 1, // several rows
  SINGLE = 2, // one row
}

/** Paging moves of the consort hall. */
export enum oz_fy {
  first = 0, // first page
  pre = 1, // previous page
  next = 2, // next page
  last = 3, // last page
}

/** Modes of the intro panel. */
export const infojjtype = {
  smfzxq: 'smfzxq', // private consort record
  smfzxq2: 'smfzxq2', // the same with the palace
  fzxq: 'fzxq', // consort
  yehd: 'yehd', // newborn child
  ynhd: 'ynhd', // growing child
  cnhd: 'cnhd', // adult child
  lgzn: 'lgzn', // married child
} as const
