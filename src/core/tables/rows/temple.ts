import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface TempleRows {
  /** Officer coefficients. */
  ASSIGN_COEF: {
    type: number // 1 charm, 2 strengthen, 3 skill 1, 4 skill 2, 5 shine, 6 talent
    value: number
    up: number
  }
  /** Officer slots of the districts (first row: ordinary districts). */
  ASSIGN_NUM: {
    stage_id: number
    manpower: string // "#" list of labour counts
    dispatch: string // "#" list of slot counts
    unlock_cost: string // "#" list of conditions
  }
  /** Equipment of guardian beasts. */
  BEAST_EQUIP: { id: number; type: number; name: string; unlock: Awards }
  /** Advances of beast equipment. */
  BEAST_EQUIP_ADVANCE: {
    guardian_equip_id: number
    advance: number
    advance_add: string // attribute id#percent entries joined by "|"
    buff: string // kind#percent ("shield" or an attribute id)
    equip_cost: string // award string of the next advance
  }
  /** Effects of the sum of equipment advances. */
  BEAST_EQUIP_EF: { advance: number; text: string; text1: string; add: Ours<Attributes> }
  /** Exchanges of beast equipment. */
  BEAST_EQUIP_EXCHANGE: {
    id: number
    type: string // tab, from 1
    cost: string // award string, fields joined by "|", entries by "#"
    award: Awards
  }
  /** Levels of beast equipment (segmented level table). */
  BEAST_EQUIP_LVL: {
    guardian_equip_id: number
    level: number
    lv?: number // breakpoint level read by the cost sums (as level)
    cost: string // award string per level
    cost_sum: string // award string, total at the breakpoint
    hero_add: string // attribute string per level
    hero_add_sum: string // attribute string at the breakpoint
    elf_add: string // attribute string per level
    elf_add_sum: string // attribute string at the breakpoint
  }
  /** Alternate weapon forms. */
  DUARDIANYIHUA: {
    id: number
    add_sum: string // attribute string for heroes
    elf_add_sum: string // attribute string for spirits
    unlock_cost: Awards
  }
  /** Guardian beasts. */
  GUARD: {
    id: number
    Talent: number
    debris: number // item id of the fragment
    taimiao_test_id: number
    name: string
    Talent2: number
    level_exp_ratio: number
    guardian_equip_level: number
    skill_name: string
    guardian_award: string // s of worship pools by star
    wuyingdian_defense_num: string // "@" list of values by star
    wuyingdian_attack_num: string // "@" list of values by star
    coin_ratio: string // "@" list of percentages by star
    unlock_cost: Awards
    star_cost: string // "@" list of award strings, one per star
    skill_group: string // "@" list of skill texts by star
  }
  /** Clothes of guardian beasts. */
  GUARDCLOTH: {
    id: number
    type: number
    guardian_id: number
    guardian_need: number
    quality: number
    name: string
    unlock_need: string // conditions; for a fragment unlock kind#item type#item id#count
  }
  /** Levels of beast clothes (segmented level table). */
  GUARDCLOTHLV: {
    quality: number
    lv: number
    exp_sum: number
    exp: number
    add: Ours<Attributes> // of a level
    add_sum: Ours<Attributes>
  }
  /** Experience items of guardian beasts. */
  GUARDEXP: {
    type: number // 1 level items, 2 colour items, 5 clothes items
    guardian_id: number
    guardian_cloth_type: number
    equip: number
    exp: number
  }
  /** Weapon forms of guardian beasts. */
  GUARDIAN_HUANHUA: {
    id: number
    name: Ours<string>
    quality: number
    talent: number
    unlock_cost: Awards
    yihua_id: string // a#b#c alternate-form ids, may be empty
  }
  /** Levels of the weapon forms (segmented level table). */
  GUARDIAN_HUANHUA_LEVEL: {
    level: number
    cost: string // award string per level, empty on the last row
    huanhua_id: number
    cost_sum: string // award string, total to reach the level
    add: string // attribute string per level
    add_sum: string // attribute string at the segment's start
    skill_group?: string
  }
  /** Collection bonuses of the weapon forms. */
  GUARDIAN_HUANHUA_TL: {
    type: number // 0 sum of form levels, 1 number of alternate forms
    level: number
    text: string
    add: Ours<Attributes>
  }
  /** Secret skills of guardian beasts. */
  GUARDIAN_SKILL: {
    id: number
    skill_name: string
    unlock_type: number // 1 a hero, 2 a blood line
    hero_id: number
    blood_id: number
    cost: Ours<Awards> // of a level
    advance_cost: Ours<Awards>
    add: Ours<Attributes> // of a level
  }
  /** Levels of guardian beasts. */
  GUARDLEVEL: {
    level: number
    exp: number
    add: Ours<Attributes> // the next level
    add_sum: Ours<Attributes> // all levels up to this one
    [own: `exp${number}`]: number // replaces exp for that guardian
  }
  /** Star attributes of guardian beasts. */
  GUARDSTAR: { Talent: number; star: number; guardian_att: Attributes }
  /** Talent stars of guardian beasts. */
  GUARDTFSTAR: {
    talent: number
    Talent2: number
    star: number
    cost: string // award string of the next step
    add: Attributes
    battle_add: string // attribute string, first entry the battle bonus
  }
  /** Further effects of guardian beasts. */
  GUARD_EXTRA: {
    id: number
    guardian_id: number
    name: string
    desc: string
    guardian_need: number // beast that has to meet the conditions
    unlock_need: string // conditions, as of clothes
    add: Attributes
  }
  /** Worship award pools. */
  GUARD_AWARD: {
    id: number
    awards: string // choices joined by "|", each an award entry with an optional fourth field, the hero id to own
  }
  /** Colour levels of guardian beasts (segmented level table). */
  GUARD_COLOR: {
    type: number // colour 1 to 3
    lv: number
    exp_sum: number
    exp: number
    att_sum: string // attribute string at the segment's start
    att: string // attribute string per level
  }
  /** Evil levels of the wild-domain army. */
  HUANGYUARMYEVIL: {
    stage: number
    effect: Effects
    name: string
    text: string
    add: string // attribute id#value entries joined by "|"; a third field marks a percentage
    cost: Awards
    figure: Ours<number> // the monster whose picture it has
  }
  /** Grades of wild-domain fights. */
  HYBTPOINT: { gy_ratio: number; text: string }
  /** Dialogue chapters of the wild domain. */
  HY_AVG: {
    id: number
    avg_juqing_type: string
    avgstage_id1: number
    RequireStage: number
    award: Awards
    name: string
    name_stage: string
    icon: string // the place where it begins
  }
  /** Battles of the wild domain. */
  HY_BATTLE: {
    id: number
    huangyu_stage_id: number
    type: number // 1 ordinary, 2 boss
    huangyu_battle_id: number
    manpower_limit: number
    monster_gy: number
    hp: number
    gy_time_limit: number
    from_city: number
    to_city: number
    monster_id1: number
    huangyu_stage_name: string
    zl: Ours<number> // power of who stands there
    award: Ours<Awards>
    level: Ours<number>
    difficulty: Ours<string> // difficulty string of a boss
  }
  /** Wild-domain districts and stages. */
  HY_DISTRICT: {
    id: number
    stage_id1: number
    stage_id2: number
    stage_name2: string
    type: number // 1 for districts that give the special item
    stage_unlock2: number
    manpower_gy: number
    manpower_ds: number
    stage_unlock_type: number // 1 route stage, 2 story stage, 3 main-story stage
    stage_text1: string
  }
  /** Recruit prices of the wild domain. */
  HY_LABOR_COST: { stage_id: number; cost: number; manpower_min: number }
  /** Ship runs of the wild domain. */
  HY_SHIP: {
    id: number
    cost1: Awards
    cost2: string // award entries joined by "|", the second the extra cost
    award?: Ours<Awards> // the cargo
  }
  /** Temple levels. */
  TAIMIAO: { id: number; name: string; limit: number; cost: number; defense_num: number; attack_num: number }
  /** Dialogue lines that explain the temple. */
  TAIMIAOSHUOMING: {
    uname: string
    content: string
    command: string
    avatar: string // figure code: number, number_expression or "{10}"
    scene: string // background id or picture key
  }
  /** Temple trials. */
  TAIMIAOTEST: { id: number; name: string; cd: number }
  /** Wave rows of the temple trials. */
  TAIMIAOTESTBATTLE: {
    stage_id: number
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
  /** Stages of the temple trials. */
  TAIMIAOTESTSTAGE: {
    id: number
    type: number
    difficulty: number
    round: number
    monster_bubble: string
    drop_group: Awards
    taimiao_level: number
    nvhuang_level: number
  }
  /** Worship awards of the temple ranks. */
  TMJL: { level: number; type: number; item_id: number; num: number }
  /** Story of the temple. */
  TMJQ: { [more: string]: Cell }
  /** Officer levels of the wild-domain army (segmented level table). */
  TRAINOFFICERS: {
    level_max: number
    add_hero: Attributes
    add_elf: Attributes
    id: number
    name: string
    texiao_text: string
    cost: string // award string per level
    add_hero_sum: string // attribute string at level_max
    add_elf_sum: string // attribute string at level_max
    effect?: Effects // on the enemy in battle, from this grade on
    figure: Ours<number> // unit that carries its colours in battle
  }
  /** Morale levels of the wild-domain army (segmented level table). */
  TRAIN_MORALE: {
    level: number
    add: number
    effect: Effects
    exp: number
    exp_sum: number
    text: string
    add_sum: number // total at the row's level
  }
  /** Morale items. */
  TRAIN_MORALE_EXP: { equip: number; type: number; exp: number }
  /** Round buffs of the patrol boss trial. */
  XBSBUFF: { stage: number; buff: Attributes }
  /** Rank rewards of the patrol boss trial. */
  XBSRANK: { bottom: number; award: Awards }
  /** Damage tiers of the patrol hunt. */
  XBSSLAWARD: {
    dps_min: number
    dps_max: number
    award: Awards
  }
  /** Rank rewards of the patrol hunt. */
  XBSSLRANK: { bottom: number; award: Awards }
}
