/** Modules that open as the player advances: keys of OPEN. */
export const MODULE_NAME = {
  zban: 'zban', // dress-up screen buttons
  tmiao: 'tmiao', // temple
  tower: 'tower', // star tower
  zbei: 'zbei', // hero equipment
  sctpo: 'sctpo', // hero star-up
  risk: 'risk', // adventure hub
  jjchang: 'jjchang', // arena
  gzjian: 'gzjian', // master and apprentice
  jzu: 'jzu', // guild
  jfsi: 'jfsi', // contest entry red dot
  csge: 'csge', // collection hall
  yhy1: 'yhyopen', // imperial garden
  cxgong: 'cxgong', // captive palace of consorts
  xqin: 'xqin',
  xychi: 'xychi', // wish pool
  task: 'task', // main tasks
  rcrwu: 'rcrwu', // daily tasks
  horserace: 'horserace', // horse race
  gduo: 'gduo', // companion bond
  nsf: 'nsf', // study room
  jyfben: 'jyfben', // elite stages
  xuxiu: 'xuxiu', // consort selection
  pjjc: 'pjjc', // empress arena
  elf: 'elf', // spirits
  lduo: 'lduo', // plunder
  paihang: 'paihang', // rankings
  hshi: 'hshi',
  jbai: 'jbai',
  sjian: 'sjian', // event log entry
  mail: 'mail',
  shop: 'shop',
  hdbanner: 'hdbanner',
  shoucang: 'shoucang',
  wulin: 'wulin', // wulin contest
  nhhdong: 'nhhdong', // activity hall
  limit: 'limit', // limited activities
  sidestory: 'sidestory', // side stories
  elf_nsf: 'elf_nsf', // study room, spirit tab
  palatialgarden: 'palatialgarden', // palace garden
  hzhdjyuan: 'hzhdjyuan',
  hzhdhshi: 'hzhdhshi',
  zjbjy: 'zjbjy', // market
  travel: 'travel', // study trips
  fruit: 'fruit', // fruits
  zhuansheng: 'zhuansheng', // hero rebirth
  scdh: 'scdh', // hero exchange
  scsji: 'scsji', // hero level-up
  gem: 'gem', // gems
  scjneng: 'scjneng', // hero skills
  scfyin: 'scfyin', // hero seals
  jzzyan: 'jzzyan', // hero lamps
  sublime: 'sublime', // gem sublimation
  yjglian: 'yjglian',
  palace: 'palace',
  sczb: 'sczb',
  embodiment: 'embodiment', // embodiments and fate draw
  ncgopen: 'ncgopen', // wardrobe feature buttons
  scbtn: 'scbtn', // hero lineup screen
  gonghuijjc: 'gonghuijjc', // cross-server arena
  summoned_ten: 'summoned_ten',
  furniture: 'furniture', // villa
  xinghuo: 'xinghuo', // channel event entry
  asura: 'asura', // asura arena
  dayandnight: 'dayandnight', // day-and-night arena
  shenhe: 'shenhe', // item fusion
  space: 'cloth_space', // space wardrobe
  xbs: 'patrol_division', // patrol division
  speed: 'AttactSpeed', // speed training
  wsfang: 'wsfang', // boss-stage challenge
  ptxq: 'counter_insurgen', // counter-insurgency arena
  yixi: 'yixi', // garden seat by district number
  huangyu: 'huangyu', // wild domain
  xyd: 'xyd', // child postings and market deals
  zhanfa: 'zhanfa', // ZF gear
  ssjj: 'ssjj', // duel-season arena
} as const

/** Tests of a module-open row. */
export enum open_type {
  level = 1, // player level
  stage = 2, // last cleared stage
  task = 3, // always closed
  xian = 4, // temple rank
  diff_stage = 5, // last cleared elite stage
  xuetong = 6, // player level; named after the blood lines
}

/** Jump targets of Tools.jump. */
export enum scene_type {
  jjc = 0, // arena
  jjc2 = 1, // empress arena
  jjcenter = 2, // arena chooser
  ljing1 = 3, // stage map
  ljing2 = 4, // stage map, elite
  hzs = 5, // children's quarters
  yxd = 6, // consort hall
  qifu = 7, // prayer
  tower = 8, // star tower
  jfs = 9, // contest hall
  zxd = 10,
  jiazu = 11, // guild
  nsf = 12, // study room
  hero = 13, // hero lineup
  pick = 14, // consort-selection draw
  sq = 15, // home visits
  pickcloth = 16, // clothes draw
  maintask = 17, // main tasks
  daytask = 18, // daily tasks
  heromain = 19, // hero screen
  bzmw = 20, // treasure maps
  taimiao = 21, // temple
  elfmain = 22, // spirits
  zhizuo = 23, // clothes crafting
  yhy = 24, // imperial garden
  xuyuan = 25, // wish pool
  zhuoyao = 26, // spirit catching
  heropy = 27,
  shop = 28, // shop, with a tab
  pickcloth_dz = 29,
  libao = 30, // gift packs
  jijin = 31, // funds
  tili = 32, // stamina
  acty87 = 33, // spirit pool activity
  acty4000 = 34, // seven-day alert
  fanwai = 35, // side stories
  wsf = 36, // boss-stage challenge
  wlm = 37, // wulin contest
  heishi = 38, // market
  lfy = 39, // side story
  xbs = 40, // patrol division
  xyd = 41, // market deals
  jjc_xl = 42, // asura arena
  jjc_ptxq = 43, // counter-insurgency arena
  jz_jijie = 44, // guild assembly
  jz_juexing = 45, // guild awakening
  lpy_lfjt = 46,
  jjc_zylx = 47, // day-and-night arena
}
