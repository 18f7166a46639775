import type { Attributes, Awards, Cell, Ours } from './cells'

export interface ArenaRows {
  /** Stages of the five-formation event. */
  ACTYSWJGSTAGE: {
    stage: number
    act_id: number
    point: Cell // a#b#c power values, one per boss part
    name: string
    skill_name1: string
    skill_text1: string
    cost: string // award string, first entry the fight cost
    equip_drop1: string // award string of two entries
    equip_drop2: string // per-level increments joined by "#"
    equip_drop3: Awards
    jiange_point3: number
    jiange_point1: string // pair joined by "#"
    jiange_point2: string // pair joined by "#"
    monster_id: Cell // a#b#c unit ids, one per monster, the first the boss
  }
  /** Kill thresholds and rewards of the asura arena. */
  ASURAAWARD: { num: number }
  /** Settings of the asura arena, read by row position. */
  ASURACONFIG: {
    val: Cell // a number, or a "#" list (row 2 players needed, row 6 monster ids, row 7 bubble texts)
  }
  /** Waves of the asura arena, one per row. */
  ASURASTAGE: {
    monster1: number
    monster2: number
    monster3: number
    monster4: number
    monster5: number
    monster6: number
    level: number
    boss_position: number
    difficulty: string // difficulty string
    hp: number
    [more: string]: Cell
  }
  /** Challenge achievements of the classic arena. */
  JJCCHALLENGE: {
    id: number
    num: number
    desc: string // with one slot for num
    award: Awards
  }
  /** Rewards for the best place in the classic arena. */
  JJCRANKAWARD: {
    id: number // the lowest place first
    rank: number // the lowest place that gets it
    award: Awards
  }
  /** Shop of the classic arena. */
  JJCSHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Shop of the asura arena. */
  KFJJC2SHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Bonuses of the day-and-night arena. */
  KFJJC3ADD: { [more: string]: Cell }
  /** Box awards of the day-and-night arena. */
  KFJJC3AWARD: {
    id: number
    award1: string // award string, fields joined by "|", entries by "#"; one column per box level ("award" + level)
    [more: string]: Cell
  }
  /** Shop of the day-and-night arena. */
  KFJJC3SHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Stages of the day boss. */
  KFJJC3STAGE: {
    num: number
    monster1: number
    monster2: number
    monster3: number
    monster4: number
    monster5: number
    monster6: number
    hp: number
    val: string // attribute growth|hit-point growth per round
    text: string // bubble lines joined by "#"
    difficulty: string // difficulty string
    wave: number // of the wave
  }
  /** Bonuses shown in the cross-server arenas. */
  KFJJC4ADD: { [more: string]: Cell }
  /** Attributes by power in the fourth cross-server arena. */
  KFJJC4GODADD: { act_id: number; max_value: number; min_value: number; num: number; add: string; add_sum: string }
  /** Gods of the fourth cross-server arena. */
  KFJJC4GODAWAKE: {
    id: number
    point_add_value: string // HP factor#AD factor#attack-speed factor
    name: string
    skin_id: number
    unlock_hero_awake_star: number
  }
  /** Talents of the gods. */
  KFJJC4GODBUFF: {
    type: number
    level: number
    num: number
  }
  /** Skills of the fourth cross-server arena. */
  KFJJC4MS: { [more: string]: Cell }
  /** Shop of the fourth cross-server arena. */
  KFJJC4SHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Boss stages of the fourth cross-server arena. */
  KFJJC4STAGE: {
    id: number
    challenge_time: number
    challenge_num: number
    boss_id: number
    monster_id: number
    point_add_rate: number
    name: string
    battle_bubble: string // bubble lines joined by "#"
    monster_skill: string // skill id#level
    monster_add: string // difficulty string of the monsters
    wing_color: string
  }
  /** Tasks of the arena of act 189. */
  KFJJC4TASK: {
    id: number
    num: number
    stage_id: number
    type: number // 1 VIP level, 6 kills of a stage, others
    describe: string // with slots
    award: string // award string, fields joined by "|", entries by "#"
  }
  /** Achievements and rank awards of the arena of act 249. */
  KFJJC5CJ: {
    id: number
    act_open_id: number
    num: number
    type: number // 1 achievement, 2 rank award
    award: Awards
    name: string
  }
  /** Shop of the fifth cross-server arena. */
  KFJJC5SHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Point bonuses of the cross-server arena by awakening star. */
  KFJJCAWARDADD: { hero_awake_star: number; add: number }
  /** Buildings of the cross-server arena. */
  KFJJCBUILD: {
    id: number
    exclusive_ratio: number
    name: string
    award: string // a|b|c yields by seat
    building_quality: number
    monster1: number
  }
  /** Point tiers that give trial chances. */
  KFJJCCOUNT: {
    equip_num1: number
    equip_num2: number // cumulative points that close the tier
  }
  /** Awards and bonuses by awakening star. */
  KFJJCCSJJ: {
    type: number
    star: number
    add: number | string // or attribute string for the types that add attributes
    point: number
    extra_item: Awards
    num: number
  }
  /** Login-streak awards of the cross-server arena. */
  KFJJCDAILY: { id: number; day: number; award: Awards }
  /** Boss of the arena trial (row 1). */
  KFJJCPVE: {
    name: string
    function_desc: string
    effect_text: string
    bubble: string // speech lines joined by "|"
    id: number
  }
  /** Damage awards of the arena trial. */
  KFJJCPVEAWARD: { max_damage: number; award: Awards }
  /** Shop of the cross-server arena (act 148). */
  KFJJCSHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Coins of the empress arena. */
  PJJCAWARD: {
    rank: number // the lowest place that gets them
    num: number // an hour
  }
  /** Challenge achievements of the empress arena. */
  PJJCCHALLENGE: {
    id: number
    num: number
    desc: string // with one slot for num
    award: Awards
  }
  /** Shop of the empress arena. */
  PJJCSHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Limits and allowances, one row per VIP level. */
  VIP: {
    side_story: number
    id: number
    tower_key: number
    tower_key_ceiling: number
    wenshu_challenge_limit: number
    wenshu_challenge_free_limit: number
    patrol_division_free: number
    patrol_division_buy: number
    patrol_division_num: number
    gonghui_jjc_refresh: number
    gonghui_jjc_pope_refresh_limit: number
    asura_challenge_limit: number
    asura_buy_limit: number
    dayandnight_pve: number
    xj_challenge_limit: number
    secret_key: number
    gxsz_battle_pvp_limit: number
    gxsz_battle_pve_limit: number
    gxsz_free_pvp_limit: number
    sszf_battle_pvp_limit: number
    sszf_battle_pve_limit: number
    sszf_free_pvp_limit: number
    empire_pvp_refresh_limit: number
    hysz_free_limit2: number
    intimate_friend_redbag: number
    Furniture_Show_awards: string // award string, caps of the magpie's store
    redbag_get: number
    Recharge: number
    MaxSkillPoints: number
    treasure_sell: number
    elf_sell: number
    summoned_hundred_function: number
    junzi_libao_limit: number
    wulin_key_ceiling: number
    huangyu_boss_limt: number
    counter_insurgency_limit: number
    jjc_challenge: number
    pjjc_challenge: number
    hysz_battle_limit: number
    hysz_free_limit: number
    hysz_free_feed: number
    hysz_battle_limit2: number
    zhengzhan_buy_limit: number
    act_xyqm: number
    act_guardian: number
    xuetongup_integral: number
    fishing_challenge_limit: number
    fishing_help_challenge_limit: number
    act_pintu_tc_limit: number
    act_pintu_bt_limit: number
    act_city_tc_limit: number
    act_city_bt_limit: number
    act_zxsy_eat_limit: number
    act_zxsy_tc_limit: number
    act_zxsy_bt_limit: number
    act_zxsy_cook_limit: number
    treasure_mibao_challenge_limit: number
    treasure_mibao_help_challenge_limit: number
    horse_race_num: number
    horse_race_buy: number
  }
  /** Quiz bonuses of the boss-stage challenge. */
  WENSHUBUFF: { id: number; describe: string; buff: Ours<Attributes> }
  /** Talents of the boss-stage damage contest. */
  WENSHUQSBUFF: { type: number; level: number; name: string; text: string; skill_icon: string; buff: Ours<Attributes> }
  /** Damage tiers of the boss-stage damage contest. */
  WENSHUQSDPS: { dps_min: number; award: Awards }
  /** Shop of the boss-stage challenge. */
  WENSHUSHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Boss stages of the boss-stage challenge. */
  WENSHUSTAGE: {
    id: number
    challenge_num: number
    challenge_time: number
    unlock_stage: number
    name: string
    battle_bubble: string
    monster_skill_describe: string
    boss_id: number
    monster_id: number
    monster_skill: string // skill id#level
    monster_add: string // difficulty string of the monsters
    wing_color: string
  }
  /** Damage tiers of the duel trial's boss. */
  XJXDPS: {
    dps_min: number
    award: Awards
    dps_max: number
    award_show: string // award string shown instead of award
  }
  /** Boss stage of the duel trial (row 1). */
  XJXSTAGE: {
    id: number
    name: string
    text: string // with "\n" escapes
  }
}
