/** Shop tabs. */
export enum shop_type {
  def = 0, // the channel's default money tab
  zjb = 1, // zijin coins
  yb = 2, // gold recharge
  prop = 3, // item shop
  jzu = 4, // guild shops
  jji = 5, // arena shops
}

/** Royal cards. */
export enum Card_Type {
  WEEK_CARD = 1, // week card
  MONTH_CARD = 2, // month card
  LIFE_CARD = 3, // life card
}

/** Unlock kinds of daily tasks. */
export enum Daily_UnlockType {
  NvHuang_Level = 1, // player level
  Task = 2, // another task claimed today
  Lj = 3, // stage progress
  Default = 4, // always
  Guide = 5, // the running guide
}

/** Kinds of achievement progress. */
export enum cjiu_type {
  f_jjc = 1, // arena fights
  win_lj1 = 2, // stages won
  skill = 3, // skill levels
  hz_grow = 4, // children grown
  sc_wqj = 5,
  jiban = 6, // bonds
  qifu = 7, // prayers
  f_tower = 8, // tower fights
  jfs = 9,
  hz_jyuan = 10, // marriages of children
  fz_jyuan = 11, // consorts from the market
  jz_jxian = 12, // guild donations
  win_jjc = 13, // arena wins
  tili_lj1 = 14, // stamina spent on stages
  nsf_ybi = 15, // lessons paid in silver
  quality8 = 16, // heroes at quality 8
  hz_teach = 17, // upbringing
  sc_sz = 18,
  jiban_gift = 19, // bond gifts
  ybi = 20, // silver spent
  fz_sq = 21, // consort summons
  hz_sq = 22, // home visits of children
  xmaiup = 23,
  tili_lj2 = 24, // stamina spent on elite stages
  nsf_ybao = 25, // lessons paid in gold
  star5 = 26, // heroes at 5 stars
  hz_birth100 = 27, // newborns with charm 100
  pickcloth = 28, // clothes draws
  sc_dz = 29,
  ybao = 30, // gold spent
}

/** Progress kinds of the notice WEEKLYTASK_FINISH. */
export enum weekly_type {
  fz_xq = 1, // consort home visits: 1 per visit gift, the number returned by a return-all
  hz_xq = 2, // child home visits, counted as for 1
  level_up = 3, // hero levels gained
  jz_donate = 4, // guild donations
  sc_wqj = 5, // no reporter
  hz_speed = 6, // child growth speed-ups
  tower = 7, // star-tower fights; a sweep counts its cost, at least 1
  jinfeng = 8, // bonds unlocked
  jjc = 9, // arena fights (a one-key challenge counts its fights)
  skill_up = 10, // hero skill levels gained
  fz_jieyuan = 11, // children married through the market
  hz_jieyuan = 12, // marriages agreed after bargaining
  qifu = 13, // prayers
  jfs = 14, // no reporter
  fz_sq = 15, // consort summons, by number
  fuben1 = 16, // stage fights; a sweep counts its fights
  fuben2 = 17, // elite stage fights, counted as for fuben1
  jjc_win = 18, // arena wins
  jinfeng_kuizeng = 19, // bond gifts
  lingxi = 20, // child strengthening levels gained
  star_up = 21, // hero star-ups
  pick = 22, // consort-selection draws, by number
  sc_jtyn = 23, // consort care using up the first care item
  quality_up = 24, // hero quality steps gained
  hz_jiaoyang = 25, // child upbringing (one-key upbringing counts 3)
  nsf_ybi = 26, // lessons paid in silver (a ten-lesson study counts 10)
  ybi = 27, // silver spent
  ybao = 28, // no reporter
  baimei = 29, // newborn children with charm of 100 or more
  sc_jxy = 30, // consort care using up the second care item
  ncg_pick = 31, // clothes draws, by number
  nsf_ybao = 32, // lessons paid in gold (a ten-lesson study counts 10)
  jz_pp = 33, // guild puppet fights, by number
  jz_trial = 34, // guild trial fights
  daytask = 100, // daily tasks claimed
  fuben2tili = 101, // stamina spent on stages
  zjb = 102, // zijin spent
  taimiao_sl = 103, // temple trials
  SpaceWeapon = 104, // space-weapon actions
  sweet = 105, // memory-card park games
  yyshu = 106, // consorts' racial growth uses
  tongshang = 107, // merchant trades
  lfy = 108, // side-story checks
  xbs = 109, // patrol fights
  wsf = 110, // boss-stage battles
  wlm = 111, // wulin contest
  hydu = 112, // daily activity points
}

/** Main-task progress kinds of the notice MAINTASK_FINISH. */
export const task_newtype = {
  task: 'task', // daily task claimed
  jieyuan: 'jieyuan', // market marriage
  h_quality: 'h_quality', // hero quality
  h_level: 'h_level', // hero levels
  h_skill: 'h_skill', // hero skill levels
  h_fy: 'h_fy', // hero seals
  h_xuemai: 'h_xuemai', // hero blood relation
  h_jiban: 'h_jiban', // consort bonds
  xuyuan: 'xuyuan', // wish pool
  fuben: 'fuben', // stage cleared
  fuben2: 'fuben2', // elite stage cleared
  tower: 'tower', // star tower fight or sweep
  zhaojian: 'zhaojian', // consort summons
  taiguo: 'taiguo', // pregnancy
  taiguo_jiasu: 'taiguo_jiasu', // pregnancy sped up
  hz_jiasu: 'hz_jiasu', // child growth sped up
  zinv_jy: 'zinv_jy', // child upbringing
  xxiu: 'xxiu', // consort-selection draws
  xq: 'xq', // home visit
  yhy: 'yhy', // imperial garden dispatch, building 1
  yhy2: 'yhy2', // imperial garden dispatch, building 2
  yhy3: 'yhy3', // imperial garden dispatch, building 3
  yhy4: 'yhy4', // imperial garden dispatch, building 4
  nichang: 'nichang', // clothes draws
  zhizuo: 'zhizuo', // cloth crafted
  elf_level: 'elf_level', // spirit levels
  zhuoyao: 'zhuoyao', // spirit caught
  taimiao: 'taimiao', // temple rank
  jjc: 'jjc', // arena fight
  jz_juanxian: 'jz_juanxian', // guild donation
  ncjgmai: 'ncjgmai', // clothes purchase
  youxue: 'youxue', // study trip
  jbai: 'jbai', // temple worship
  jgsl: 'jgsl', // guild puppet trial
  wlm: 'wlm', // wulin contest
  bzmw: 'bzmw', // treasure maps
  fanwai: 'fanwai', // side stories
} as const

/** Progress kinds of the notice ACTY_JINDU; the values are the ACTHUYAO row ids. */
export enum acty_jindu {
  level = 1, // player level
  stage1 = 2, // highest normal stage
  stage2 = 3, // highest hard stage
  quality = 4, // hero qualities
  star = 5, // hero stars
  weifen = 6, // consort ranks
  paiming = 10, // best arena rank
  challenge = 11, // arena challenges
  hz = 18, // children born
  mn = 19, // consorts gained
  heart = 20, // cloth levels
  nichang = 21, // clothes drawn
}

/** Rankings, by the numbers that the server knows them by. */
export enum rank_type {
  level = 1,
  children = 2,
  power = 3,
  spirits = 9,
  across = 10, // the power of all servers
}
