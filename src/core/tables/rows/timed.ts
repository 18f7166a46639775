import type { Awards, Cell, Ours } from './cells'

export interface TimedRows {
  /** Point-threshold awards of the building event. */
  ACTBUILD: {
    act_id: number
    value_server: number
    value_self: number
    type: number // 1 own award, 2 server award
    id: number
    award: Awards
  }
  /** Pick pools of the building event. */
  ACTBUILDAWARD: {
    id: number
    act_id: number
    pool_type: number
    num: number
    rate: number
    flag: number
    type: number // 2 featured prize, 3 common prize
    pool: string // empty in every row
    awards: Awards
    hero_id: string // one hero id, or two joined by "#"
  }
  /** Rank awards of the building event. */
  ACTBUILDRANK: { id: number; act_id: number; value: number; top: number; bottom: number; award: Awards }
  /** Shop of the building event. */
  ACTBUILDSHOP: {
    id: number
    act_id: number
    value: number
    cost: number
    num: number
    type: number
    open_time: number
    name: string
    award: Awards
  }
  /** Preview layout of the building event (rows: heroes, treasures, skill items, suits, forms, beasts). */
  ACTBUILDSHOW: {
    act_id: number
    activity_id: string // a|b|c activity ids, first row only
    show1: string // kind#id, or several joined by "|" (one column per entry: show1, show2, ...)
    [more: string]: Cell
  }
  /** Tasks of the guild-exclusive welfare, id = 100 x type + n. */
  ACTGUILDTASK: {
    id: number
    num: number
    type: number // 1 login days, 2 paying days, 3 sum paid
    text: string // with slots for progress and target
    award: string // award string, fields joined by "|", entries by "#"
  }
  /** Exchanges of the GSYJ event. */
  ACTGUOSHISHOP: {
    id: number
    num: number
    type: number // of the issue
    text: string // with keyword marks
    cost: Awards
    award: Awards
  }
  /** Hero preview of the GSYJ event (rows: heroes, treasures, skins, keepsakes). */
  ACTGUOSHISHOW: {
    act_type: number
    activity_id: string // a|b|c act ids, first row only
    show1: string // kind#id, or several joined by "|" (one column per hero: show1, show2, ...)
    [more: string]: Cell
  }
  /** Task kinds of the HUYAO ladder. */
  ACTHUYAO: {
    id: number
    kaiqi: string // day 1 to 7
    sm: string // description template
  }
  /** Progress boxes of the HUYAO ladder. */
  ACTHUYAOAWARD: { id: number; jindu: number; awards: Awards }
  /** Tasks of the HUYAO ladder. */
  ACTHUYAOTASK: {
    id: number
    type: number
    canshu: string // target, or two parts joined by "|"
    awards: string // item type:item id*count entries joined by "|"
  }
  /** Forum entries by channel tag and period. */
  ACTOPENFORUM: {
    tag: string
    type: number
    start: string // start time of the period
    end: string // end time of the period
  }
  /** Rounds of the QXBZ card draw. */
  ACTYQXBZAWARD: {
    act_id: number
    round: number
    normal_award: Awards
    super_award: string // award string, grand prizes to choose from
    cost: string // token type#token id#prices by card joined by "|"
  }
  /** Hero preview of the QXBZ event (three rows). */
  ACTYQXBZSHOW: {
    act_id: number
    show: string // row 1 pages joined by "#", row 2 treasure item ids joined by "#", row 3 skins by page joined by "$"
  }
  /** Rewards of the rank race. */
  BOOSTRANKINGAWARD: {
    act_id: number
    step: number
    bottom: number
    type: number // 1 personal, 2 guild
    award: Ours<Awards>
  }
  /** Intimacy awards of the cat-pet event. */
  CATAWARD: {
    id: number
    need_value: number
    award: string // award string, fields joined by "|", entries by "#"
  }
  /** Diary pages of the cat-pet event. */
  CATDAILY: {
    record_id: number
    title: string
    nvhuang_face: string
    color: Cell // keyword colours joined by "|"
    text: string // paragraphs joined by "#", with keyword marks
  }
  /** Diary unlocks of the cat-pet event, id = 100 + page. */
  CATRECORD: { id: number; times: number }
  /** Actions of the cat-pet event. */
  CATSIGN: {
    type: number // 1 tease, 2 feeding
    add_value: number
    cost: number
    cd_cost: number
  }
  /** Cards of the silver card draw. */
  CYGGAWARD: {
    id: number
    award: Ours<Awards> // one thing
    rate: Ours<number>
  }
  /** Settings of the silver card draw (row 2 the price of a paid draw). */
  CYGGBASIC: { id: number; num: number }
  /** Paid draws of the silver card draw by VIP level. */
  CYGGVIP: { vip_level: number; num: number }
  /** Heroes of the FRY battle. */
  FRYHERO: {
    hero_id: number
    resist: number
    miss: string // two values joined by "|", the second the miss value
    award: Ours<Awards> // one of these items
  }
  /** Speech texts of the blood-line activity scenes. */
  HHTEXT: { act_id: number; hero_id: number; text: string }
  /** Supplies of the cross-server brawl. */
  KFLDEQUIP: {
    equip: number
    type: number // 1 health, 2 energy, others attribute boosts
    effect?: number // how much health or energy; otherwise `supply` says what it brings
    supply: string // attribute name|value entries joined by "#"
    supply_limit: string // values joined by "#", one per supply entry
  }
  /** Rank awards of the MHL event. */
  MHL_RANK: { act_id: number; bottom: number; award: Ours<Awards> }
  /** Exchange shop of the MHL event. */
  MHL_SHOP: {
    act_id: number
    type: number
    id: number
    num: number
    cost: number
    value: number
    award: Awards
    name: string
  }
  /** Preview layout of the MHL event, same columns as ACTBUILDSHOW. */
  MHL_SHOW: {
    act_id: number
    activity_id: string // a|b|c activity ids, first row only
    show1: string // kind#id, or several joined by "|" (one column per entry: show1, show2, ...)
    [more: string]: Cell
  }
  /** Rewards of the recall event. */
  RETURNAWARD: {
    id: number
    return_num: number
    type: number // 1 login gift, 2 day reward, 3 recall milestone
    award: Awards
  }
  /** What the draws of the Wushuang event bring. */
  WUSAWARD: { id: number; award: Awards; rate: number }
  /** What its tokens buy. */
  WUSEXCHANGE: {
    id: number
    type: number
    item_id: number
    num: number
    price: number
    cishu: number // how often
  }
  /** Featured heroes of the Wushuang event. */
  WUSSHOW: { hero_id: number }
}
