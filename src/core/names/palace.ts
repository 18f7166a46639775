/** Consort status. */
export enum fz_zt {
  lenggong = -5, // cold palace; left out of the default list
  datai = -1, // status word ztlx item 0
  well = 0, // normal; a missing status counts as it
  yun1 = 2, // pregnant with one child
  yun2 = 3, // pregnant with two children
  yun3 = 4, // pregnant with three children
  dead = 5, // dead; left out of the default list
  chepai = 6, // status word ztlx item 7
  nanchan = 7, // no further use on the client
  oyfhan = 9, // illness
  xqbzu = 10, // illness
  zdu = 11, // illness
  zdsshang = 12, // illness
  zyz = 13, // confinement after a birth, until zyz_time
}

/** Consort racial skills (ids from 1005) and child skills. */
export enum fz_skill {
  bjz = 3, // child skill
  sxmd = 6, // child skill
  wjsj = 7, // child skill
  lbzs = 8, // child skill
  mytx = 14, // child skill
  bnsf = 15, // child skill
  dc = 17, // child skill
  fszx = 18, // child skill
  syea = 19, // child skill
  tnyy = 26, // child skill
  hxbd = 27, // child skill
  yswk = 29, // child skill
  jfdc = 30, // child skill
  xyq = 33, // child skill
  dyq = 34, // child skill
  pyxb = 36, // child skill
  ldmy = 37, // child skill
  gjqh1 = 38, // child skill
  gjqh2 = 39, // child skill
  mzqh1 = 40, // child skill
  hjqh1 = 41, // child skill
  hjqh2 = 42, // child skill
  bjqh1 = 43, // child skill
  bjqh2 = 44, // child skill
  smqh1 = 45, // child skill
  smqh2 = 46, // child skill
  zlqh1 = 47, // child skill
  zlqh2 = 48, // child skill
  hxtx = 51, // child skill
  mtgh = 52, // child skill
  zqdl = 53, // child skill
  jcsz = 54, // child skill
  xczl = 1005, // racial skill
  rxql = 1014, // racial skill
  ttzg = 1016, // racial skill
  sbyj = 1017, // racial skill
  ybyt = 1018, // racial skill
  hqzy = 1027, // racial skill
  xblp = 1031, // racial skill
  jq = 1032, // racial skill
  dq = 1033, // racial skill
  ggzz = 1034, // racial skill
  nmhl = 1035, // racial skill
  yxzy = 1036, // racial skill
  ttzg2 = 1038, // racial skill
  zrzm = 1039, // racial skill
  rrww = 1040, // racial skill
  yzww = 1041, // racial skill
  xmgs = 1042, // racial skill
  ylys = 1044, // racial skill
  htdj = 1046, // racial skill
  jjxc = 1048, // racial skill
  fykl = 1049, // racial skill
  fmkz = 1050, // racial skill
  tezm = 1051, // racial skill
  qmbz = 1053, // racial skill
  tlmbll = 1055, // racial skill
  tlmbby = 1056, // racial skill
  sly = 1057, // racial skill
  jqmj = 1059, // racial skill
  fcbx = 1062, // racial skill
  yszg = 1063, // racial skill
  flec = 1064, // racial skill
  cfxr = 1065, // racial skill
  xlqb = 1066, // racial skill
  xjzl = 1068, // racial skill
  cymx = 1070, // racial skill
  zshh = 1072, // racial skill
  slwm = 1073, // racial skill
  flzy = 1074, // racial skill
  ynzy = 1075, // racial skill
  wbzw = 1076, // racial skill
  dnzy = 1077, // racial skill
  yhtt = 1078, // racial skill
  wrry = 1081, // racial skill
  mszn = 1083, // racial skill
  yxbs = 1084, // racial skill
  fszd = 1085, // racial skill
  mlzy = 1086, // racial skill
  wmbt = 1087, // racial skill
  qtcs = 1089, // racial skill
  byg = 1091, // racial skill
  zyzz = 1092, // racial skill
  sgll = 1095, // racial skill
  heqdz = 1097, // racial skill
  xjxc = 1098, // racial skill
  yszw = 1101, // racial skill
  ylzs = 1102, // racial skill
  cygmy = 1104, // racial skill
  cygmc = 1105, // racial skill
  klzx = 1106, // racial skill
  ylei = 1108, // racial skill
  mxrr = 1109, // racial skill
  slzb = 1112, // racial skill
  mrww = 1113, // racial skill
  xsho = 1114, // racial skill
  slxt = 1115, // racial skill
  hasz = 1116, // racial skill
  rc1119 = 1119, // racial skill
  rc1120 = 1120, // racial skill
  rc1121 = 1121, // racial skill
  rc1122 = 1122, // racial skill
  rc1125 = 1125, // racial skill
}

/** Kinds of consort skills; a third kind is the plain text "xuemai". */
export const fz_skill_type = {
  zs: 'zhuanshu', // racial skill
  zinv: 'zinv', // child skill
} as const

/** Ids of the items used on consorts and children. */
export enum scdj {
  wqj = 2010, // wqj_res, end time
  jplj = 7001, // jplj_res, end time (shown only for a consort whose avatar is above 0)
  jtynszhuo = 7003, // daoju1, a count (at most 100)
  jxyu = 7004, // daoju2, a count (at most 100)
  tsd = 3040, // blood-line item, count field "tianshi"
  bgz = 3101, // is_birth and is_num
  cthf = 3111, // blood-line item, count field "cthf"
  bqxnz = 3266, // deadline, end time
  dtsd = 3373, // blood-line item, count field "duotianshi"
  yhw = 3385, // blood-line items
  ycss = 3386, // blood-line items
  qyu = 3387, // blood-line items
  ecyl = 3412, // dew_num
  hhzs = 3413, // blood-line items
  yytt = 3414, // blood-line items
  bmsh = 3428, // blood-line items
  qszg = 3429, // blood-line items
  fish = 3441, // blood-line items
  yaksa = 3442, // blood-line items
  nws = 8602, // blood-line item
  axl = 9129, // blood-line items
  zy = 9174, // blood-line items
  dstzs = 9327, // blood-line items
  nwccd = 9517, // blood-line items
  bksyl = 9589, // blood-line items
  jymp = 9621, // blood-line items
  hjbb = 9831, // blood-line items
  cssq = 9870, // blood-line items
  tjys = 9918, // blood-line items
  fymg = 10394, // a child's fyCandy flag
}

/** Reward kinds of consort bonds. */
export enum jiban_type {
  JINJIE = 1, // promotion: the new rank
  JUQING = 2, // story scene
  GIFT = 3, // gift
  SKIN = 4, // hero skin
  CIZI = 5, // name grant
  XUEMAI = 6, // blood-line bonus
  YUYIN = 7, // voice lines
  EQUIP = 8, // equipment
  XIAOZHUAN = 9, // biography
}

/** Child state (zhuangtai). */
export enum hz_zt {
  dead = -1,
  baby = 0, // newborn
  child = 1, // growing; res_time runs
  adult = 2, // come of age; untitled until fenghao is set
  marry = 3, // married
  nwf = 4, // treated as married by the dialogue scenes
  jfs = 5, // treated as married by the dialogue scenes
  ld = 6, // taken in plunder
  dead_jfs = 7, // dead (after jfs)
  dead_ld = 8, // dead (after ld)
  qfg = 9, // held in the plunder mode's list
  yhy = 10, // placed in the imperial garden
  oyfhan = 11, // ill
  schun = 12, // ill
  zdsshang = 13, // ill
  xiaoer_jieyuan = 14, // bound in a "xiaoer" bond (rows show "xiaoerxy_png")
  xiaoer = 15, // as received
}

/** Consort-selection draw kinds. */
export enum xuanxiu_type {
  mingshi = 1, // gold draw
  guoshi = 2, // draw shown from VIP level 1
  junzi = 3, // silver draw
  shitu = 4, // master-and-apprentice draw
  yuanfen = 9, // fate draw of consorts
  suoyao = 10, // lock-key pools of activity 279
  paiyi = 11, // lock-key pools of activity 512
}

/** Kinds of palace events. */
export enum hg_sj {
  lianyin = 0, // marriage proposals
  jieyuan = 1, // market deals
  zinv = 2, // children
  shijun = 3, // consorts
  lueduo = 4, // plunder
}

/** What may open a study subject besides the counters below: ids of the same table. */
export enum nsf_unlock {
  hero = 4, // a hero owned
  systemfz = 12, // one of the game's own consorts held
  whq = 13, // a hero of a blood line owned
  fuben = 14, // a stage cleared
}

/** Unlock counters of study subjects: ids of their table. */
export enum nsf_user_data {
  user_level = 1, // player level
  hero_nums = 2, // heroes owned
  zise_hero = 3, // purple heroes
  chengse_hero = 11, // orange heroes
  star_4_hero = 5, // heroes at 4 stars
  star_5_hero = 6, // heroes at 5 stars
  star_6_hero = 7, // heroes at 6 stars
  star_7_hero = 8, // heroes at 7 stars
  baimei_zinv = 9, // children with charm 100 or more
  gaomei_zinv = 10, // children with charm 81 to 99
}

/** What the player may do with a pending study roll. */
export enum nsf_caozuo_type {
  nsf_cant_cancel = 1, // the roll must be saved
  nsf_cant_save = 2, // the roll cannot be saved
  nsf_suiyi = 3, // free choice
}

/** Status of a study subject in the strip. */
export enum nsfstatus {
  ykqi = 0, // unlocked
  wjsuo = 1, // locked, may be unlocked
  wkqi = 2, // not yet available
}

/** Names of the study scene's panels. */
export const ui_name = {
  nsf_jsuo: 'nsf_jsuo', // unlock panel
  nsf_xuexi: 'nsf_xuexi', // study panel
  nsf_wjsuo: 'nsf_wjsuo', // constellation
} as const

/** Study types. */
export enum xuexi_type {
  zz_xuexi = 0, // self-study
  pt_shijian = 1, // tutor, paid in silver
  hl_xueshi = 2, // scholar, paid in gold
}
