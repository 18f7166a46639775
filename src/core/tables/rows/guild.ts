import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface GuildRows {
  /** Award pools of activity draws. */
  ACTY146_AWARD: {
    act_id: number
    pool: number
    awards: Awards
    award_pool1: string // award string of pool 1, read when awards is empty ("award_pool" + pool number)
    rate: number // draw weight in hundredths of a per cent
  }
  /** What a draw costs, and the points that it gives. */
  ACTY146_AWARD_COST: { act_id: number; cost: Awards; integral: number }
  /** What the common shop of events sells: see `activity/README.md`. */
  ACTYQXBZSHOP: {
    act_open_id: number // schedule id of the run
    pintu_type: number
    cost: Awards
    id: number
    buy_limit: number
    hero_id: number // only who has that hero may buy it
    hero_awake_star: number // and has awakened it so far
    hero_awake_type: number // on that line
    limit_libao_id: number // a gift pack, sold for money
    shop_type: number
    buy_limit_type: number // 1: the limit is a day's
    paixu: number
    award: Awards
  }
  /** Release awards of the empire guild battle. */
  EMPIRERELEASE: { num_need: number; awards: Awards }
  /** Awakening star rewards of the empire guild battle. */
  EMPIRESOUL: { stars: number; jijie_num: number; effect: number }
  /** Boss of the empire guild battle. */
  EMPIRESTAGE: {
    hero_id: number
    boss_name: string
    battle_bubble: string // three texts joined by "#"
    effect_text: string // "#" stands for a line break
  }
  /** Explanation texts, one paragraph per row. */
  FUNCTIONDESC: {
    type: string
    text: string // paragraph, "\n" written as a two-character escape, keywords marked for colouring
    color: string // keyword colours joined by "|"
    row: number
    type2: string // optional kind of the paragraph
  }
  /** Guild achievements. */
  GHACHIEVEMENT: {
    id: number
    type: number
    num: number
    text: string // with one slot for num
    award: Awards
  }
  /** Guild levels (level track 1). */
  GHEXP: {
    level: number
    exp: number // cumulative experience at which the level ends
  }
  /** Challenger attributes of the trial sub-battles by level (segmented level table). */
  GHJJCPOPEDPSBATTLE: {
    level: number
    add: Attributes
    text1: string
    text2: string
    text3: string
    add_sum: string // attribute string at the segment's start
  }
  /** Buffs (skills) of the trial sub-battles. */
  GHJJCPOPEDPSBUFF: {
    level: number
    num: number
    type: number // 1 AD, 2 HP, 3 start energy, 4 energy gain, 5 attack speed, 6 damage percent
    name: string
    text: string
  }
  /** Heroes of the guild awakening. */
  GHJXHERO: { id: number; type: number; hero_id: number; skin_type: number }
  /** Awards of the guild awakening. */
  GHJXJL: {
    skin_type: number
    awake_num_need: number
    hero_id: string // a#b#c hero ids
    award: Awards
  }
  /** Member caps of the guild (level track 2). */
  GHRENSHU: {
    level: number
    exp: number // cumulative experience at which the level ends
    num: Ours<number> // members at most
  }
  /** Achievements of the guild's secret realm. */
  GHSECRETACHIEVEMENT: { id: number; type: number; num: number; boss_id: number; award: Awards }
  /** Damage tiers of the secret realm. */
  GHSECRETAWARDDPS: {
    gonghui_secret_id: number
    dps_min: number
    dps_max: number
    award: Awards
    award_show: string // award string shown instead of award
  }
  /** Battles of the guild's secret realm. */
  GHSECRETBATTLE: {
    id: number
    boss_name: string
    boss_size: number
    monster1: number
    monster2: number
    monster3: number
    monster4: number
    monster5: number
    monster6: number
    level: number
    boss_position: number
    difficulty: string // difficulty string
    [more: string]: Cell
  }
  /** Secret-realm buffs of the guild (level track 5). */
  GHSECRETBUFF: {
    level: number
    percent: Ours<number> // more damage
    exp: number // cumulative experience at which the level ends
  }
  /** Key prices of the secret realm. */
  GHSECRETEQUIP: {
    equip_id: number
    cost: string // award entry (currency type#id#price)
  }
  /** Exchanges of the special realm bosses. */
  GHSECRETSHOP: {
    id: number
    gonghui_secret_id: number
    type: number
    hero_awake_ceng: number
    hero_awake_star: number
    hero_id1: number
    hero_awake_type: number
    paixu: number
    cost: Awards
    award: Awards
  }
  /** Stages of the guild's secret realm. */
  GHSECRETSTAGE: {
    id: number
    boss_name: string
    hero_id: number
    difficulty: number
    count_down: number
    HP: number
    cost_equip: Awards
    unlock: string // guild level|guild best damage|stage ids joined by "#" (0 for none)
  }
  /** Guild shop. */
  GHSHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Wave rows of the guild trial. */
  GHTLBATTLE: {
    stage_id: number
    difficulty1: string // key:value entries joined by "|" (first the keepsake stars; SKIN_ID the skin)
    boss_size: number
    monster1: number
    monster2: number
    monster3: number
    monster4: number
    monster5: number
    monster6: number
    level: number
    boss_position: number
    difficulty: string // difficulty string
    [more: string]: Cell
  }
  /** Speech bubbles of the guild trial bosses. */
  GHTLBUBBLE: { stage_id: number; bubble: string }
  /** Trial buffs of the guild (level tracks 4 and 6). */
  GHTLBUFF: {
    level: number
    percent: Ours<number> // more damage
    exp: number // cumulative experience at which the level ends
  }
  /** Extra drops of the guild trial by keepsake star. */
  GHTLDREOPNUM: { keepsake_star: number; num: number }
  /** Guild trial stages. */
  GHTLSTAGE: {
    id: number
    HP: number
    head_id: number // hero id of the boss
    trial_name: string
    difficulty: number
    trial: number // fights that she needs for the award
    award: Ours<Awards> // once it has fallen
    blow_award: Ours<Awards> // for having struck it
  }
  /** Sugar items of the guild trial. */
  GHTLSUPPLY: { equip_id: number; exp: number }
  /** Levels of the sugar pot of the guild trial. */
  GHTLSUPPLYBUFF: { exp: number; level: number }
  /** Drops of the guild trial, id = 100 or 300 + difficulty. */
  GHTRIALDROP: { id: number; item: Awards }
  /** Items of the guild trial's bag view. */
  GHTRIALEQUIP: {
    equip: number // item id
  }
  /** Effects on every hero in battle (level track 7). */
  GHTRIALHEROALL: {
    level: number
    effect?: Effects // on every hero, for good
    exp: number // cumulative experience at which the level ends
  }
  /** Effects on every hero in battle (level track 8), same columns as GHTRIALHEROALL. */
  GHTRIALHEROALL2: {
    level: number
    effect?: Effects // on every hero, for good
    exp: number // cumulative experience at which the level ends
  }
  /** Effects on every hero in battle (level track 9), same columns as GHTRIALHEROALL. */
  GHTRIALHEROALL3: {
    level: number
    effect?: Effects // on the other side in battle; passive ones on every hero, for good
    exp: number // cumulative experience at which the level ends
  }
  /** Effects on every hero in battle (level track 10), same columns as GHTRIALHEROALL. */
  GHTRIALHEROALL4: {
    level: number
    effect?: Effects // on every hero, for good
    exp: number // cumulative experience at which the level ends
  }
  /** Effects on every hero in battle (level track 11), same columns as GHTRIALHEROALL. */
  GHTRIALHEROALL5: {
    level: number
    effect?: Effects // on every hero, for good
    exp: number // cumulative experience at which the level ends
  }
  /** Effects on every hero in battle (level track 12), same columns as GHTRIALHEROALL. */
  GHTRIALHEROALL6: {
    level: number
    effect?: Effects // on the other side in battle; passive ones on every hero, for good
    exp: number // cumulative experience at which the level ends
  }
  /** Effects on every hero in battle (level track 13), same columns as GHTRIALHEROALL. */
  GHTRIALHEROALL7: {
    level: number
    effect?: Effects // on the other side in battle; passive ones on every hero, for good
    exp: number // cumulative experience at which the level ends
  }
  /** Effects on every hero in battle (level track 14), same columns as GHTRIALHEROALL. */
  GHTRIALHEROALL8: {
    level: number
    effect?: Effects // on every hero, for good
    exp: number // cumulative experience at which the level ends
  }
  /** Effects on every hero in battle (level track 15), same columns as GHTRIALHEROALL. */
  GHTRIALHEROALL9: {
    level: number
    effect?: Effects // on every hero, for good
    exp: number // cumulative experience at which the level ends
  }
  /** Puppet bosses of the guild. */
  GHTRIALPUPPET: { id: number; hero_id: number; level: number; name: string; bubble: string }
  /** Achievements of the guild's puppet trial. */
  GHTRIALPUPPETACHIEVE: {
    id: number
    damage: number
    gonghui_trial: number
    trial: number
    type: number // 1 guild score, 2 guild attempts
    award: Awards
  }
  /** Drops of the guild's puppet trial. */
  GHTRIALPUPPETDROP: {
    type: number // 1 a fight by its points, 2 a member's place on a day, 3 the guild's place in the week
    to: number // the last of the points or places, 0 for all further ones
    award: Awards
  }
  /** Login-streak awards of the guild trial. */
  GHTRIAL_DAILY: { id: number; day: number; award: Awards }
  /** Office seats of the guild by level (level track 3). */
  GHZHIWEI: { level: number; name1: number; name2: number; name3: number; name4: number; name5: number; exp: number }
  /** Guild badges and frames. */
  GONGHUIHUIZHANG: {
    id: number
    limit_time: number
    name: string
    type: number // 1 badge, 2 frame
  }
  /** Rewards of high-tier opponents in the guild battle. */
  GXSZAWARDADD: { act_id: number; num: number; exp: number }
  /** Beast levels and boss of the guild battle of act 208 (segmented level table). */
  GXSZGUAIDIAN: {
    id: number
    att: Attributes
    exp: number
    level: number
    damage_add: number
    award_add: number // to what the boss brings: 0.05 is five percent more
    exp_sum: number
    damage_add_sum: number
  }
  /** Shop of the guild battle. */
  GXSZSHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Settings of the second guild battle. */
  HYSZCONFIG: {
    id: number
    var: number // value of the setting
    name?: Ours<string>
  }
  /** Beast levels of the guild battle of act 206 (segmented level table). */
  HYSZGUAIDIAN: {
    exp: number
    level: number
    damage_add: number
    award_add: number // to what the beast brings: 0.05 is five percent more
    add: Attributes
    exp_sum: number
    damage_add_sum: number
    add_sum: string // attribute string, total at the row's level
  }
  /** Beast skill levels of the guild battle of act 206 (segmented level table). */
  HYSZGUAIDIAN2: { exp: number; level: number; exp_sum: number }
  /** Shop of the second guild battle. */
  HYSZSHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Levels of the contest frames. */
  JJYKLEVEL: { [more: string]: Cell }
  /** Tasks of the clan contest. */
  JZJJTASK: {
    id: number
    point: number
    hero_id: number
    hero_type: number
    type: number // 1 player's points, 2 player's seals, 3 guild's points, 4 guild's seals
    award: Awards
  }
  /** Greetings of the red packets. */
  REDDEC: { id: number; type: number; dec: string }
  /** Beast levels and boss of the guild battle of act 229 (segmented level table). */
  SSZFGUAIDIAN: {
    id: number
    att: Attributes
    exp: number
    level: number
    damage_add: number
    award_add: number // what the boss brings is multiplied by it
    exp_sum: number
    damage_add_sum: number
  }
  /** Damage awards of the third guild battle. */
  SSZFPVEAWARD: { act_id: number; dps_min: number; dps_max: number; integral: number; award: Awards }
  /** Shop of the third guild battle. */
  SSZFSHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Exchanges of the team feast and of season shops. */
  ZXSYCHANGE: {
    id: number
    act_id: number
    num: number
    vip: number
    hero_id: number
    buy_hero_id: number
    hero_awake_star: number
    buy_hero_awake_star: number
    cost: Awards
    award: Awards
    type: number
    paixu: number
  }
}
