import type { Awards, Cell, Ours } from './cells'

export interface ActivityRows {
  /** Rank awards of the seven-day ranking race. */
  '169_AWARD': { id: number; type: number; top: number; bottom: number; award: Awards }
  /** Ranking types of the seven-day ranking race. */
  '169_TYPE': {
    id: number
    step: string // a|b|c race days
    name: string
  }
  /** Ways of the seven-day ranking race. */
  '169_WAY': {
    id: number
    type: number
    fun: string // module key that must be open, may be empty
    way: string
  }
  /** Achievements of the activity boss. */
  ACTBOSSACHIEVEMENT: { id: number; act_id: number; type: number; num: number; award: Awards }
  /** Exchanges of the build-value race and the lantern show. */
  ACTBUILDEX: {
    id: number
    act_id: number
    num: number
    paixu: number
    award: Awards
    cost: Awards
    vip: number
    type: number // 1 gives the exchange item, 2 gives a prize
  }
  /** Steps of the long-term and recommended funds. */
  ACTFUND: {
    id: number
    act_id: number
    type: number
    order: number
    unlock: number
    order_unlock: number
    lingjing: string // set when the progress values are stage ids
    text: string
    normal_award: Awards
    advance_award: Awards
    rebate: string // return multiplier of the tier
    color: string // colour of the tier's caption
  }
  /** Opening-period reward ladders. */
  ACTHUODONG: {
    id: number
    group: number
    type: string // list id
    need: Ours<number> // what is to be reached: a level, or so much paid or spent
    award: Ours<Awards>
  }
  /** Gift packs for watching an advert. */
  ADLIBAO: {
    id: number
    name: string
    daily_limit: number
    award: Awards
    buy_cost: string // the coupons for which it comes without one, an award entry
  }
  /** Revive costs of the boss events. */
  ACTNIANREVIVE: { act_id: number; num: number; cost: Awards }
  /** Reward ladders of the welfare activities. */
  ACTWELFARE: {
    type: number
    step: string // a|b|c steps, each one or two parts joined by ";" (exchange steps: VIP level!cost)
    award: string // award strings joined by "|", one per step
    number: string // a|b|c claim limits, one per step
    hy_exchange: string // a|b|c wild-domain battle ids, optional
    act_id: number
  }
  /** Tabs of the welfare exchange. */
  ACTWELFAREEXCHANGE: { type: number; paixu: number; name: string }
  /** Wish-point boxes of activity draws. */
  ACTY146_BOX: { act_id: number; id: number; integral: number; award: Awards }
  /** Gift packs of activities. */
  ACTY146_LIBAO: {
    id: number
    act_id: number
    type: number
    price: number
    buy_num: number
    name: string
    buy_need_num: number
    award_pool1: string // award entries joined by "|" (one column per pool: award_pool1, award_pool2, ...)
    libao_type: number // 1 free, 2 unlocked by the amount paid
    libao_id: number | string
    libao_val: number
    buy_type: number // 1 when the purchase count restarts every day
    award_pool_num: number
    paixu: number
    normal_award: string // award string, optionally followed by "@" and further parts
    hero_id: number
    award_pool2: string
    [more: string]: Cell
  }
  /** Rank awards of the wish-pool activities. */
  ACTY146_RANK: { act_id: number; bottom: number; award: Awards }
  /** Hero preview of the series screen (three rows per series). */
  ACTYQYXLHERO: {
    act_id: number
    show: string // row 1 pages (hero and skin ids), row 2 gem ids joined by "#", row 3 skin awards by page joined by "$"
  }
  /** Tasks of the YZTY events. */
  ACTYZTASK: {
    id: number
    yingzhao_act_open_id: number
    type: number
    num: number
    text: string
    award: string // award string, fields joined by "#", entries by "|"
  }
  /** Steps of the blood-line funds. */
  BLOODFUND: {
    id: number
    act_id: number
    order: number
    unlock: number
    order_unlock: number
    text: string
    normal_award: Awards
    advance_award: Awards
    rebate: string // return multiplier of the tier
    color: string // colour of the tier's caption
    limit_libao_name: string // name of the tier's gift pack in LIBAO
  }
  /** Shops of the blood-line and wish-pool activities. */
  BLOODSHOP: {
    id: number
    act_id: number
    type: number
    number: number
    step_type: number
    step_id: number
    step_num: string // full price|price
    award: Awards
  }
  /** Permanent cumulative-recharge ladder, one row per award. */
  CHARGELEIJIAWARD: { baoxiang: number; jindu: number; award_type: number; award_id: Ours<number>; num: Ours<number> }
  /** Gift packs of the fund tiers. */
  FUNDPAY: {
    type: number
    order: number
    id: string // name of the LIBAO row
  }
  /** Blessing texts of the red packets. */
  HDREDBAG_DESC: { id: number; desc: string }
  /** Challenge items of the boss events. */
  JMWJEQUIP: {
    act_id: number
    cost: string // award entry of the challenge item
  }
  /** Task rewards of the series activities. */
  LABOURAWARD: {
    id: number
    act_open_id: number
    type: number
    hero_id: number
    limit_libao: number
    value: string // one number, or kind#number
    award: Awards
  }
  /** Wish-token shops of the series activities. */
  LABOURSHOP: {
    act_open_id: number
    id: number
    shop_type: number
    type: number
    item_id: number
    num: number
    cost: number
    buy_limit: number
    buy_limit_type: number
    paixu: number
  }
  /** Awards of the lantern show. */
  LANTERNSHOWAWARD: {
    id: number
    act_id: number
    type: number
    hierarchy: string // tree level 1 to 4
    award: string // award entry, or alternatives joined by "|"
  }
  /** Costs of the lantern show. */
  LANTERNSHOWCOST: {
    act_id: number
    type: number
    limit_num: number
    cost: string // award string of one lighting
    recharge: string // recharge amount per lantern item, 0 when sold
    buy: string // award entry, price of one lantern item, 0 when not sold
  }
  /** Gift packs. */
  LIBAO: {
    id: number
    name: string // or a number coding count and kind for types 14 to 16
    type: number
    limit_time: number
    price: string // one amount, or two joined by "|"
    price_type: number // 1 real money, 2 gold, 3 second premium currency
    dollar: string // one amount, or two joined by "|"
    discount: number // flag
    award: Awards
    awards: Awards
    equip: string // coupon price, an award entry
  }
  /** Spirit-stone exchange. */
  LINGSHIDUIH: {
    id: number
    item1: number
    item2: number
    item3: number
    item4: number
    item_type1: number
    item_type2: number
    item_type3: number
    item_type4: number
    require1: number
    require2: number
    require3: number
    require4: number
    award_type: number
    award_id: number
    num: number
    limit: number
  }
  /** Wheel awards. */
  ROTARYAWARD: {
    id: number
    award_type: number
    award_id: number
    num: number
    rate: Ours<number> // weight
    point?: Ours<number> // what the draw adds to the points
  }
  /** Exchanges of the wheel points. */
  ROTARYEXCHANGE: {
    id: number
    award: Awards
    cost: number // points
    limit: number
  }
  /** Point awards of the discount shop. */
  SHOP11POINT: {
    id: number
    type: number // currency: 1 gold, 2 zijin
    need: number // so much spent
    award: Awards
  }
  /** Steps of the side-story funds. */
  SSFUND: {
    id: number
    act_id: number
    order: number
    unlock: number
    order_unlock: number
    type: number // side-story type
    text: string
    normal_award: Awards
    advance_award: Awards
    rebate: string // return multiplier of the tier
    color: string // colour of the tier's caption
    limit_libao_name: string // id of the tier's gift pack in LIBAO
  }
  /** Goods of the tycoon shop. */
  THSHOP: { id: number; type: number; item_id: number; num: Ours<number>; price: Ours<number> }
  /** Weekly activity tasks. */
  WEEKLYACT: {
    id: number
    type: string // style group 1 to 3
    trace: string
    reward: string // award string, fields joined by "#", entries by "|"
    need?: Ours<number> // how often it is to be done: the server tells it
  }
  /** Costs of the award picks. */
  XMASCOST: { times: number; cost: Awards }
  /** Tasks of the tycoon invitation. */
  YQTH: { id: number; type: number; need: Ours<number>; award: Ours<Awards> }
  /** Tasks of the card activities. */
  YXFL: {
    id: number
    act_open_id: number
    type: number
    num: number
    buy: number // 1 when the card pack is needed
    award: Awards
  }
}
