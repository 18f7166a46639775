import type { Attributes, Awards, Cell, Ours } from './cells'

export interface FestivalRows {
  /** Story chapters and point awards of the hero story events. */
  ACTAVGAWARD: {
    act_id: number
    unlock_value: number
    id: number
    chapter: number
    title: string
    desc: string
    award: string // award string, fields joined by "#", entries by "|"
  }
  /** Levels of the nian beast. */
  ACTNIANBATTLE: { level: number; act_id: number; hp: number; att: Attributes }
  /** Blood-line buffs of the boss event, in level segments. */
  ACTNIANBUFF: {
    type: number
    act_id: number
    min_value: number
    max_value: number
    add_sum: number
    add_sum1: number
    add: number
    add1: number
    text1: string
  }
  /** Heroes that a buff type may fall on. */
  ACTNIANBUFFHERO: {
    act_id: number
    type: number
    hero: string // a#b#c hero ids, 0 for the general buff
    name: string
  }
  /** Awakening effects of the nian-beast heroes. */
  ACTNIANHEROAWAKE: {
    hero_id: Ours<number>
    text: string
    add: string // three parts joined by "#"
  }
  /** Keepsake bonuses of the boss events. */
  ACTNIANKEEPSAKE: { type: number; act_id: number; num: number; hero_id: number; keepsake_star: number }
  /** Acts with gift-pack tasks. */
  ACTNIANLIBAODROP: { act_id: number }
  /** Tasks of activities. */
  ACTY146_TASK: {
    id: number
    act_id: number
    type: number
    num: number
    talent_num: number
    text: string
    award: Awards
    txt_cor: string // colour of the prize labels, optional
    libao_id: number
  }
  /** Hero-collection awards of the blood-line activities. */
  ACTY154CHENGJIU: {
    id: number
    act_id: number
    hero_id: number // 0: all draws count
    num: number
    desc: string // with a slot for the number and one for the hero
    award: Awards
  }
  /** Sign-in awards of activity 78. */
  ACTY78SIGN: { id: number; act_id: number; day: number; vip: number; step: number; award: Awards }
  /** Point achievements of the blood-line activities. */
  ACTY82CHENGJIU: { id: number; act_id: number; achievement: number; award: Awards }
  /** Rank awards of the boss rankings, in place order. */
  ACTY82RANK: {
    act_id: number
    step: number // phase
    type: number // place of the boss among the bosses, from 1
    bottom: number
    energy_requirement: number // points without which nobody is placed
    award: Awards
  }
  /** Sign-in awards of the blood-line activities. */
  ACTY97SIGN: {
    id: number
    act_id: number
    day: number
    vip: number
    step: number // money that is to be paid
    award: Awards
    type: number // (3 selects another wording)
  }
  /** Clothes of the anniversary suits. */
  ANNI_TWO_CLOTH: {
    cloth_id: number
    exchange_num: number
    id: string // suit id
  }
  /** Token drops of the anniversary exchange by VIP level. */
  ANNI_TWO_DROP: {
    award: string // award string, fields joined by "|"
    vip: Ours<number>
  }
  /** Suits of the anniversary exchange. */
  ANNI_TWO_SUIT: { id: number; star: number; name: string }
  /** Award pools of the blood-line draws. */
  BLOODAWARD: {
    id: number
    act_id: number
    type: number
    awards: string // award entries joined by "#" or "|", fields type, id, num and optional weight
    pool_type: number
    rate: number
  }
  /** Costs and pity settings of the blood-line draws. */
  BLOODAWARDCOST: {
    act_id: number
    pool_type: number
    pool_num: number // draws in which a hero is sure
    num: Ours<number> // tokens that a draw takes
    integral: number // points that it gives
  }
  /** Heroes of the blood-line activities (a cell may hold several values joined by "|"). */
  BLOODHERO: {
    act_id: number
    hero_id: string // a|b|c hero ids
    equip_id: number
    equip_id2: number
    xuetongup: number // blood-line bonus in hundredths of a percent
  }
  /** Rank awards of activities, in place order. */
  BLOODRANK: { act_id: number; step: number; bottom: number; award: Awards }
  /** VIP limits of the blood-line and boss events. */
  BLOODVIP: { act_id: number; vip: number; guardian_buy_num: number; buy_num: number; buy_num2: number }
  /** Suit exchange of the blood-line activities. */
  BLOODZBFC: { id: number; cloth_id: number; cost: Ours<Awards> }
  /** Item drops of the festival event by VIP level. */
  FESTIVALDROP: {
    vip: number
    act_id: number
    drop1: string // entries joined by "#", fields joined by "|" (second the item id, third the amount)
    drop2: string // as drop1
  }
  /** Draw numbers of the festival event by VIP level. */
  FESTIVALVIP: { vip: number; moon_num: number }
  /** Garden themes. */
  FURNITURE_SUIT: {
    id: number
    name: string
    desc: string
    furniture: string // furniture id#count entries joined by "|"
    detail: Ours<string> // a villa furnished with them: layout text
  }
  /** Item drops of the festival draws by VIP level. */
  HHDROP: { vip: number; act_id: number; award: Awards }
  /** Draw numbers of the festival draws (two rows per VIP level). */
  HHPICK: { vip: number; num: number }
  /** Rank awards of the festival draws. */
  HHRANK: { act_id: number; bottom: number; award: Awards }
  /** Blessing prizes of the New-Year card event. */
  HKQYAWARD: {
    id: number
    awards: string // a|b|c prizes
  }
  /** Texts of the hero boss events. */
  JMWJTEXT: {
    id: number
    act_id: number
    name: string
    special: string // feature text with keyword marks
    color: string // keyword colours joined by "#"
    bubble: string // speech-bubble texts joined by "|"
    hero_id: number
  }
  /** Login-streak awards of the blood-line dungeons. */
  NEWBLOODBOSSDAILY: {
    id: number
    act_id: number
    day: number
    type: number // hour of the day from which the award opens
    award: Awards
  }
  /** Day gifts of the series and new-year activities. */
  NEWYEAR2024LIBAO: {
    id: number
    act_id: number
    libao_id: number
    day: number
    libao_num: number // of choice slots of the day
    award_pool1: string // award string of slot 1 (one column per slot: award_pool1, award_pool2, ...)
    [more: string]: Cell
  }
  /** Purchase tasks of the new-year gift days. */
  NEWYEAR2024TASK: {
    id: number
    act_id: number
    libao_id: number
    num: number
    type: number
    buy_need: number // extra condition 0 to 3
    award: Awards
  }
  /** Tiers of the clothes battle pass. */
  POLICYADVANCE: {
    act_id: number
    cloth_suit: number
    type: number // 0 display row, 1 and 2 the tiers
    name: string // five texts joined by "#"
    unlock_name: string // award string shown as a preview
    show: string // two tier cards joined by "#", each style key|levels|frame id
    price: string // full price|sale price
    award: Awards
  }
  /** Reward track of the clothes battle pass. */
  POLICYAWARD: {
    id: number
    act_id: number
    lv: number
    exp: number // cumulative experience at which the level is completed
    normal_award: string // award string, may be empty
    advance_award: string // award string of one or two entries
    effect: string // effect keys joined by "|"
  }
  /** Award preview of the clothes battle pass. */
  POLICYAWARDSHOW: { act_id: number; type: number; show: Awards }
  /** Exchanges of the clothes battle pass. */
  POLICYEXCHANGE: {
    id: number
    exchange: string // award entry, the price
    award: Ours<Awards>
    num: Ours<number> // how often
  }
  /** Weekly experience caps of the clothes battle pass, id = week. */
  POLICYEXP: { id: number; exp: number }
  /** Suits of the clothes battle pass. */
  POLICYSUIT: { act_id: number; cloth_id: number }
  /** Tasks of the clothes battle pass. */
  POLICYTASK: {
    id: number
    exp: number
    num: number
    type: number // 1 weekly (can be finished by a book), 2 weekly (can be replaced), 3 challenge
    name: string
    text: string
    taskType: string // jump key 0 to 14
  }
  /** Refresh prices of the battle-pass tasks. */
  POLICYTASKREFRESH: { id: number; cost: Awards }
  /** VIP rows of the battle-pass tasks. */
  POLICYTASKVIP: { [more: string]: Cell }
  /** Awards of the Christmas draw. */
  XMASAWARD: {
    id: number
    act_id: number
    awards: Awards
  }
  /** Christmas riddles. */
  XMASDENGMI: {
    id: number
    guess: string
    choose1: string
    choose2: string
    choose3: string
    choose4: string
    answer: number // of the right answer
  }
  /** Christmas daily tasks. */
  XMASTASK: { id: number; record_num: number; record_desc: string; awards: Awards }
  /** Anniversary prize pool. */
  ZNQAWARD: {
    id: number
    act_id: number
    rate: number
    num: number
    type: number // 1 prize, 2 and 3 ordinary awards, 4 prize of the pity explanation
    awards: string // award entries joined by "#", fields type|id|count|optional weight
  }
  /** Anniversary appearance exchange. */
  ZNQFCSHOP: {
    id: number
    cost: Awards
    num: number
    type: string // sub-tab, from 1
    awards: Awards
  }
  /** Page layouts of the anniversary year-in-review. */
  ZNQREVIEWCONFIG: {
    id: number
    page: number
    order: number
    ctype: string // txt, image, avatar, group, dragon, class or typeWrite
    cid: string // its name
    parent: string // the group that it stands in
    cparam: string // its place and look: a record as JSON text
    sparam: string // what it shows, and how it comes in: the same
    animate: number // 1: it comes in
    delay: number // after so many ms
  }
  /** Anniversary purchase limits by VIP level. */
  ZNQVIP: { act_id: number; vip: number; buy_num: number; buy_num2: number }
  /** Rows of the anniversary pass. */
  ZNQZNXL: {
    id: number
    day: number
    vip: number
    step: number
    type: number // 1 VIP level, others pay total
    award: Awards
  }
  /** Bag items of the activities. */
  ZXSYEQUIP: { id: number; act_id: number; equip: number; limit: number; type: number }
}
