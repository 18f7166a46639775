/** List kinds of the activity list. */
export enum acty_type {
  tuijian = 1, // recommended
  xianshi = 2, // limited
  changqi = 3, // long-term
  xstz = 6, // limited challenge: activity bosses
}

/** Tabs of the activity list. */
export enum Activity_Type {
  ExchangeActivity = 2, // limited
  HoldActivity = 3, // long-term
}

/** Act ids of the weekend activities. */
export enum weekend_act {
  gxzhi = 8, // bonus of 10 instead of 5
  hyun = 9, // consort bonus
  tqin = 11,
  ljing = 12, // double stage rewards
}

/** Act ids of the greeting-card activities. */
export enum act_tid {
  yxhk = 238,
  dghk = 246,
  nyhk = 260,
  snhk = 262,
  bzhk = 293,
  gyhk = 510,
  jyhk = 517,
  sslz = 528,
  fyjk = 532,
  dyzk = 535,
  ndqx = 544,
}

/** The lanterns of a snowy night. */
export const WINTER = 55
/** A thing calls its hero, for whom the palace is decked out. */
export const CALLING = 58
/** The anniversary as the home screen and her cards know it. Its own pages go by `OZ_COMMON.ZNQ`. */
export const ANNIVERSARY = 70
/** Coins that are drawn for. */
export const COINS = 127
/** The first wheel of New Year: the red dots of all are its own. */
export const NEW_YEAR = 209

/** Editions of one event, in the order in which they take turns: the schedule says which of them runs. */
export const NEW_YEAR_WHEELS: readonly number[] = [NEW_YEAR, 217, 218]
export const SPRING_GIFTS: readonly number[] = [212, 219, 220]
export const GIFT_BOXES: readonly number[] = [225, 226, 227]

/** The siege's editions: the act > who fights beside its hero. */
export const SIEGE_COMPANIONS: Readonly<Record<number, number>> = { 511: 20_001, 518: 20_002 }
export const SIEGES: readonly number[] = Object.keys(SIEGE_COMPANIONS).map(Number)

/** Blood lines whose bosses stand in swamps: monsters in rows, which keep their wounds and can be confused. */
export const SWAMP_ACTS: readonly number[] = [94, 95]

/** State of the fishing screen. */
export enum fish_state {
  ready = 1, // waiting to cast
  put = 2, // the line is out
  ready_get = 3, // the fish bites
  get = 4, // the outcome is shown
  jiesuan = 5, // the room's time is up
}

/** Whose fishing boss. */
export enum tz_relation {
  mine = 0, // own boss
  frined = 1, // a friend's boss
}

/** State of the fishing boss pop-up. */
export enum tz_status {
  zh = 0, // summon
  tz = 1, // challenge
  award = 2, // box
}

/** Data keys of the year-in-review pages. */
export const ZNQReviewKey = {
  homepage: 'homepage', // page data: register_time
  register: 'register', // page data: register_time (seconds), register_day
  hougong: 'hougong', // page data: hero_num, special_hero_num, see_num, the name of the hero top_relation, top_relation
  child: 'child', // page data: child_num, qingjia_num
  elf: 'elf', // page data: user_elf_num
  jjcrank: 'jjcrank', // page data: top_stage, top_stage_qz, jjc_rank, pjjc_rank
  fightrank: 'fightrank', // page data: top_tower, xbsTopNum, wsfTopNum, ulMaxDamage
  starcloth: 'starcloth', // page data: record decoded from the JSON text skAllData: userSkClothes, userUnrealBeast
  cloth: 'cloth', // page data: total_cloth (JSON list of counts), now_clothes (JSON list of {cloth_id})
  gzj: 'gzj', // page data: master_num, graduate_num, stu_num, succ_graduate_stu
  cp: 'cp', // page data: cp_name, cp_time (seconds), cp_dress (JSON list of cloth ids)
  beast: 'beast', // page data: beast_data (JSON list of {beast_id})
  jq: 'jq', // page data: record decoded from userJq: id, num, name
  hj: 'hj', // page data: record decoded from userHj: id, num
  cs: 'cs', // page data: from the record user_awake: num, total_star
  zf: 'zf', // page data: record decoded from user_zf_data: id, num
} as const

/** Button state of a pass row. */
export enum ZNXL_BTN_STATE {
  RECEIVE_FINSIH = 0, // claimed
  CAN_RECEIVE = 1, // claimable
  PURCHASE = 2, // condition not met
  UNLOCK = 3, // its day is still ahead
}

/** Furniture kinds (FURNITURE column type), in the order of their names in `furshop02`. */
export enum unit_type {
  chuang = 1, // beds
  zhuoyi = 2, // tables and seats
  guijia = 3, // cupboards and shelves
  baishe = 4, // ornaments; the last kind that stands on the floor
  qiangshi = 5, // wall decoration
  dishi = 6, // rugs
  qiangzhi = 7, // wallpaper
  diban = 8, // floor covering
}

/** Villa rubbish. */
export enum rubbish_type {
  fall_leaf = 1, // one floor cell
  spider_web = 2, // 2 x 2 wall cells
}

/** States of the race track. */
export enum HorseRaceState {
  UNKNOW = 1, // no race yet
  WAIT = 2, // nothing scrolls
  KEEP = 3, // steady running
  READY_UP_SPEED = 4, // last fifth of the course
  UP_SPEED = 5, // last tenth of the course
  END = 6, // course run
}

/** Horse races. */
export enum horse_mode {
  hjms = 1, // normal race
  wgms = 2, // server race (activity 281)
}

/** Steps of the server race: 2 is the top 32, 3 the top 16, 4 the final, 5 over. */
export enum wgms_horse_mode {
  haixuan = 1, // preliminary
}

/** Feeding of the event cat. */
export enum toushi_status {
  cannot_toushi = 1, // not possible
  free_toushi = 2, // free feeding
  yuanbao_toushi = 3, // paid feeding, in gold
}

/** Teasing of the event cat. */
export enum dounon_status {
  cannot_dounon = 1, // not possible
  dounon_cd = 2, // cooling down
  free_dounon = 3, // free tease
  yuanbao_dounon = 4, // paid tease
}

/** Taking the event cat home. */
export enum maomi_status {
  had_pet = 1, // already home
  cannot_get_pet = 2, // not yet possible
  get_pet = 3, // may be taken now
}

/** One intimacy award of the event cat. */
export enum qmd_lq_status {
  cannot_lq = 1, // threshold not reached
  ylq = 2, // claimed
  can_lq = 3,
}
