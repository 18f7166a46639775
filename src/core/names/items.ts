/** Kinds of awards, costs and items. */
export enum itemtype {
  YINBI = 1, // silver
  YBAO = 2, // gold, the premium currency
  TILI = 3, // stamina
  ITEM = 4, // bag item, the default kind
  NWJY = 5, // the player's experience
  SCJY = 6, // hero experience given as a reward
  HERO = 7, // hero
  SKILL = 8,
  CLOTH = 9, // piece of clothing of the empress
  HICON = 10, // avatar (head icon)
  ZIJIN = 11, // second premium currency (zijin)
  JIAZU = 12, // guild coins
  CKMC = 15, // shown as bag item 3065
  SCREEN = 16,
  VOICE = 17,
  SKIN = 18, // hero skin
  JIFEN = 19,
  XINWU = 20, // keepsake
  PIAOHUA = 21,
  CURRENCY_TIP = 22, // tip kind that explains a currency
  MM = 23, // clothes pet
  TXK = 24, // avatar frame
  QPK = 25, // chat-bubble frame
  GEM = 26, // gem
  YUTU = 27, // received into the bag like ITEM
  JINLAN = 28, // currency counted by jinlan_num of Acty2Proxy
  BAOTU = 29, // treasure map
  ZHENBAO = 30, // hero treasure inlaid in gems
  SHZL_JY = 31,
  LINGYAO = 32, // spirit
  TITLE = 33, // title
  YAOQI = 34, // spirit weapon
  YUANFEN = 36, // consort of the fate draw
  CHILD = 37, // child
  SUIT = 38, // clothing suit
  UNIONTLKEY = 39, // guild trial key
  HUIZHANG = 40, // guild badge
  GUARDIAN = 41, // guardian beast
  LYJY = 42, // spirit experience given as a reward
  UNIT = 43, // furniture piece
  JQ = 44, // JQ gear
  HJ = 45, // HJ gear (joint-attack gear)
  SW = 46, // space weapon of the wardrobe
  CJEXP = 47,
  GY = 48, // wild-domain yield
  GH_FRAME = 49, // guild badge frame
  XGB = 50, // XGB coin
  BLOODCHARGE = 51, // charge of the running blood-line event
  MIBAOTU = 52, // secret treasure map
  ZD_TILI = 53,
  MORENUM = 54, // named counters; the id says which
  NOBLE_FRAME = 55, // noble frame
  GEM_HCBOOK = 56,
  ZF = 57, // ZF gear
  GUARD_SKIN_FRAG = 59,
  GRADE_FRAME = 60, // grade frame
  YCFS = 61, // item shown by the picture tip
  DY_TILI = 62,
  KGNL = 63,
  BAOJU = 10000, // palace treasure
}

/** `Category` of an item. */
export enum item_category {
  zhb = 1, // equipment
  jzh = 2,
  hch = 3, // craftable things; rows carry the equipment fields too
  shchp = 4, // hero fragments (soul stones), stage drops
  xhp = 5, // consumables
  zhbsp = 6, // equipment fragments
  fzhd = 9,
  fzhg = 10,
  hgdj = 11,
  bshk = 12,
  sycard = 13, // portrait shine cards
  xwsp = 15, // keepsake items
  hdjf = 16,
  baoyu = 17, // jades for gems
  lyhp = 18, // spirit fragments
  hsfzhp = 20,
  xzhsp = 31, // items whose where-to-get record is the category's
  guardhp = 39, // guardian-beast fragments
  tongpao_food = 40, // companion bond food
  baoju = 41, // palace treasures
  jqyq = 42, // JQ fragments
  hcsp = 43, // HJ fragments
  space = 44, // space items
  hjtf = 50,
  hsxn = 52,
  csjx = 53, // awakening unlock items
  tstj = 57,
  guard_eq_book = 58, // guardian equipment books
  sspfsp = 59, // guardian fragments shown like skins
  sczh = 61,
  zfsp = 62, // ZF fragments
  zfjz = 63,
  skhd = 65,
  pet = 66, // clothes pets
  lyyj = 67,
  sqsp = 68,
  ldzb = 69, // six-path equipment
  sylb = 70,
  pylb = 71,
  artifact_fragment = 73, // hero artifact fragments
  support_emblem = 74, // assist-team emblems
  artifact_ds = 75,
  artifact_element = 76, // artifact elements
  zqsp = 77,
  zfjj = 78,
  yqsj = 79,
  yqtf = 80,
  mghh = yqtf, // 80 reads back as this one
  gjmh = 81,
  jqmn = 1000, // cost items of JQ stars
  bjxp = 1001,
  hjyl = 1002, // cost items of HJYL
  zftf = 1003, // cost items of ZF talent stars
  ghh = 1004, // cost items of guardian weapon forms
  ldsg = 1005, // six-path series items
  ldsq = 1006,
  tqhg = 1007,
}

/** `DebrisCategory` of fragments. */
export enum item_spian_dcategory {
  baoyuspian = 1, // gem fragments
  teshuspian = 2, // special fragments
  yuqispian = 3, // spirit-weapon fragments
  csjnspin = 4, // heir-skill fragments
}

/** `DebrisCategory` of consumables. */
export enum item_xhao_dcategory {
  zdbxiang = 1, // chests
  sjbaixng = 2, // random chests
  chuancheng = 3, // inheritance items
}

/** Count display of item cells. */
export enum gnumtype {
  single = 0, // single count
  double = 1, // owned amount / needed count
  pure_number = 2, // "x" and the count
}

/** Where-to-get ways, the vocabulary of EQUIPOBTAIN2. */
export enum get_way {
  fb = 1, // stage that drops the thing
  fbs = 2,
  fuse = 3,
  buy = 4, // purchase
  temple = 5,
  yxd = 6, // consort hall
  xyg = 7,
  fzxq = 8, // consort detail
  znxq = 9, // child detail
  yhy = 10, // imperial garden
  cloth = 11, // clothes
  jzmj = 12, // guild secret realm
  zxd = 13,
  ncg = 14, // clothes-suit source kind 2
  nhjq = 15, // clothes-suit source kind 5
  elf = 16, // spirits
  ncgdz = 17, // clothes-suit source kind 1
  zyjdz = 18,
  lfy = 19, // side stories
  xbs_sl = 20, // patrol conquest
  shop_wf_xb = 21,
  suzhao = 22,
  jzsl = 23, // guild trial
  tmybsl = 24,
  xh = 70,
  xhjz = 71,
  xhms = 72,
  xhgs = 73,
  xhyf = 74,
  shop = 80,
  shop_mrrm = 81,
  shop_fhdj = 82,
  shop_txdy = 83,
  jfs_hkui = 84,
  jjc_nws = 85, // cross-server arena
  jjc_xl = 86, // asura arena
  jjc_zy = 87, // day-and-night arena
  jjc_pt = 88, // classic arena
  shop_jz = 89, // guild shop
  show_ty = 90, // display shop "tab_entry"
  jlxg = 91,
  lyxg = 92,
  wyxg = 93,
  llxg = 94,
  xshy = 95,
  shop_gx = 96, // display shop
  kfjjc_lxdl = 97, // cross-server arena login streak
  jjc_enter = 98, // arena
  acty = 100, // activity
  acty_shdh = 101,
  acty_yjlc = 102,
  acty_dbxys = 103, // activity wheel
  acty_main = 104, // activity list
  acty_zhnq = 105,
  acty_shmhl = 106,
  acty_zxsh = 107, // cooking feast
  acty_ljcz = 108,
  acty_mrltl = 109,
  acty_xhph = 110,
  acty_czph = 111,
  acty_zero = 112,
  acty_hyao = 113, // seven-day event
  acty_gsyj = 114, // GSYJ event
  acty_rzqj1 = 115,
  acty_rzqj2 = 116,
  acty_rzqj3 = 117,
  acty_rzqj4 = 118,
  acty_rzqj5 = 119,
  acty_ljcz1 = 120,
  acty_ljcz2 = 121,
  acty_ljcz3 = 122,
  acty_ljcz4 = 123,
  acty_ljcz5 = 124,
  acty_ljxh1 = 125,
  acty_ljxh2 = 126,
  acty_ljxh3 = 127,
  acty_ljxh4 = 128,
  acty_ljxh5 = 129,
  yxxwbx = 130,
  zxxwbx = 131,
  gsxwbx = 132,
  acty_jump = 133, // jump to an activity
  item_use = 134, // box whose contents include the thing
  libao_buy = 135, // buy a gift pack
  item_uses = 136, // items used to obtain the thing
  yb_buy = 137, // buy with gold
  zjb_buy = 138, // buy with zijin
  acty_qyxl = 139, // xyxl series activity
  zzj = 140,
  lysh = 141,
  sbs = 142,
  slj = 143,
  ptqx = 144, // counter-insurgency arena
  jjc_sjx = 145, // duel-season arena
  acty_qxbz = 146, // QXBZ draw
  shop_jz_ss = 147, // guild shop
  jjc_xl_juedou = 148, // asura arena duel
  jz_fl = 149, // guild gifts
  jzmj_sfbl = 150, // secret realm gifts
  lpy_lfjt = 151, // side story
  jzsl_gxsz_grph = 152, // guild season 208 ranking
  jzsl_sszf_sslz = 153, // guild season 229 wheel
  jzjx = 154, // guild awakening
  jzsl_sszf_grph = 155, // guild season 229 ranking
  jzsl_sszf_shph = 156, // guild season 229 damage ranking
  acty_kfsl = 157,
  jz_jzjj = 158, // clan contest
  wsf = 159, // boss-stage challenge
  hyzf = 161,
  shop_jz_xz = 162, // guild season 255 shop
  kfld = 163, // brawl
  swjg = 164, // ally boss event
}

/** Tickets of modes in the ticket where-to-get alerts. */
export enum TICKET_TYPE {
  xbs = 10000, // patrol division
  ptxq = 10001, // counter-insurgency arena
  xiuluo = 10002, // asura arena
  zhouye = 10003, // day-and-night arena
  wsf = 10004, // boss-stage challenge
  sjx = 1005, // duel-season arena (1005, not 10005)
}

/** Crafting cost state. */
export enum craft_lack {
  yib = 0, // silver short
  yaoj = 1, // an ingredient short
  tuzhi = 2, // recipe book short
  ok = 3,
}

/** Where a thing is missing that she crafts or exchanges. */
export enum made_for {
  slot = 1, // a hero's slot: she may wear it at once
  word = 2, // one of a hero's nine words
}

/** Result of a cost check. */
export enum xhcheck {
  can = 0, // nothing short; the only falsy member
  ybi = 1, // silver short
  item = 2, // an item short
}

/** List state of the bag screen. */
export enum pack_state {
  normal = 1, // normal list
  search = 2, // search result
}
