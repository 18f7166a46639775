import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface GearRows {
  /** Conversion of universal fragments. */
  EQUIPEXCHANGE: { equip_id: number; exchange: number }
  /** Gem inlay things (treasures set into gear). */
  EQUIPINLAY: {
    id: number
    name: string
    type: number
    quality: number
    refining_exp: number
    skill: Effects
    skill_trigger: string // trigger text
    desc: Ours<string> // of its skill
    shenwei: number // divine-might bonus outside PVP
    HP: string
    AD: string
    AD_Armor: string
    [more: string]: Ours<Cell>
  }
  /** Fruits. */
  FRUIT: {
    id: number
    quality: number
    level_type: number
    advance_level: string // "@" list of refine levels
    advance_effect: string // "@" list of attribute lists (attribute id#percent entries joined by "|")
    shenwei: string // "@" list of effect strings, "0" for none
    skill_name: string
    talent: number
    debris: number
    unlock_hero: number
    name: string
    cost: string // award string, activation cost
    skill_unlock_level: string // "@" list of levels
    skill_group: string // "@" list of effect names
    shenwei_text: string // "@" list of texts, "0" for none
    trigger: string // "@" list
    aoenum: string // "@" list
    affectcamp: number
    skill: string // "@" list of effect strings
  }
  /** Paid draw of fruits. */
  FRUITAWARD: {
    fruit_id: number
    keepsake_id: number
    keepsake_star: number
    cost: string // award string, cost of one draw
    hero_id: number
    award: string // award string with a draw weight per entry
  }
  /** Refinement of fruits. */
  FRUITJL: {
    level: number
    cost: string // award string, total from level 0
  }
  /** Fruit levels. */
  FRUITLV: {
    level_type: number
    level: number
    hero_att_all: string // attribute string, may hold composite ids above 10000
    elf_att: Attributes
    debris: number
    cost: string // award string, other costs of the step to the next level
  }
  /** Second track of the artifacts. */
  HEROACTIFACTADVANCE: {
    artifact_id: number
    stage: number
    add: Attributes
    effect1: Effects
    effect2: Effects
    cost: Awards
    text1: string
    text2: string
    star: number // 0 keeps the row out of the preview
  }
  /** Elements of artifacts. */
  HEROARTIFACTELEMENT: {
    talent: number
    advance: number
    type: number // 1 PvE, 2 PvP
    effect: Effects
    cost: Ours<Awards> // of this advance
    text: Ours<string>
  }
  /** Artifact levels (segmented level table). */
  HEROARTIFACTLEVEL: {
    effect?: Effects // in battle, from this level on
    skill_trigger?: string // kind|camp|count
    id: number
    level: number
    add: Attributes
    artifact_id: number
    cost: string // award string of each level step
    effect_text: string // empty for none
    add_sum: string // attribute string at the segment's start
  }
  /** Extra percentage bonuses of artifact levels. */
  HEROARTIFACTLEVELADD: {
    artifact_id: number
    level: number
    add: string // attribute string, percentages
  }
  /** Artifacts. */
  HEROARTIFACTMAIN: {
    id: number
    add: Attributes
    talent: number
    name: string
    quality: number
    hero_id: string // hero id, or hero id#awakening star
    unlock_cost: Awards
  }
  /** FL gear levels of heroes. */
  HEROFL: {
    type: string // line 1 or 2
    level: number
    hero_equip_quality: number
    shouwang_add: number
    anying_add: number
    exp: number // total experience of the level
  }
  /** FL gear items. */
  HEROFLEQUIP: { type: number; equip: number; exp: number }
  /** Awakening of HJ gear. */
  HJAWAKE: {
    heji_id: number
    condition_type: number
    skill: Effects
    condition_val: string // a|b|c hero ids
    text: Ours<string>
  }
  /** Costs of HJ lineup places. */
  HJHOLE: {
    hole: number
    cost: string // award entry of one item
  }
  /** Levels of HJ gear (segmented level table). */
  HJLV: {
    heji_id: number
    level: number
    add: Attributes
    lv: number // first level of the segment
    cost_sum: number
    cost: number
    cost_equip_id: number
    add_sum: string // attribute string, total at the row's level
  }
  /** HJ gear catalogue. */
  HJMAIN: {
    id: number
    equip_cost: string // award entry of one item
    quality: number
    talent: number
    name: string
  }
  /** Stars of HJ gear. */
  HJSTAR: {
    heji_id: number
    star: number
    star_add: number
    skill: number
    effect?: Effects // of its joint skill, from this star on
    text: string
    text2: string
    add: string // attribute string for the preview
    equip_cost: string // award string, first entry the piece's fragment
  }
  /** Spirit links of HJ gear (segmented level table). */
  HJYL: {
    cost_equip: number
    yunling_quality: number
    level: number
    add: number
    add_sum: number // total at the row's level
    cost: Ours<number> // of each level above the row's
    cost_sum: Ours<number>
  }
  /** How far a star lets the spirit link grow. */
  HJYLLVLOCK: { star: number; level: number }
  /** Talent stars of HJ gear. */
  HJTALENTSTAR: {
    heji_id: number
    star: number
    cost: Awards // of the next one
    add: string // attribute string, percentages
    battle_add: string // the same, in battle
  }
  /** Experience items of beast souls. */
  HSHIEXP: { soul_beast_type: number; equip_id: number; exp: number }
  /** Seals of heroes. */
  SOUL: {
    id: number
    max_level: number
    note: string
    EffectValue1: number
    EffectValue2: number
    EffectValue3: number
    EffectValue4: number
    GrowthValue1: number
    GrowthValue2: number
    GrowthValue3: number
    GrowthValue4: number
    condition: number
    way: string
    desc: string // with "|" as line breaks and slots
    attr: Ours<string> // the attribute that it raises, if any
  }
  /** Seals above their first level cap. */
  SOULADVANCE: {
    id: number
    EffectValue1: number
    EffectValue2: number
    EffectValue3: number
    EffectValue4: number
    GrowthValue1: number
    GrowthValue2: number
    GrowthValue3: number
    GrowthValue4: number
  }
  /** Awakening costs of seals, id = 100 x group + stage. */
  SOULBREAK: { id: number; stone_num: number; silvecoin: number }
  /** Levels of the holy seals, one row per level. */
  SOULHOLY: {
    id: number
    exp: Ours<number> // total experience of the level
    att1: string // attribute string of seal 1
    att2: string // attribute string of seal 2
    sszf_AttactSpeed?: string // attribute string in percent: what seal 1 adds in the war of the four guardians
    sszf_HP?: string // the same of seal 2
  }
  /** Awakening of the holy line, id = stage. */
  SOULHOLYBREAK: {
    id: number
    cost: Awards
    att1: string // attribute string of seal 1, one column per seal ("att" + seal id)
    att2: string // attribute string of seal 2
    [more: string]: Cell
  }
  /** Experience items of the holy line. */
  SOULHOLYEXP: { soul_holy_type: number; equip_id: number; exp: number }
  /** Levels of the ice-frost seals, one row per level. */
  SOULICE: {
    id: number
    exp: Ours<number> // total experience of the level
    att1: string // attribute string of seal 1
    att2: string // attribute string of seal 2
  }
  /** Awakening of the ice-frost line, id = stage. */
  SOULICEBREAK: {
    id: number
    cost: Awards
    att1: string // attribute string of seal 1, one column per seal ("att" + seal id)
    att2: string // attribute string of seal 2
    [more: string]: Cell
  }
  /** Experience items of the ice-frost line. */
  SOULICEEXP: { soul_ice_frost_type: number; equip_id: number; exp: number }
  /** Levels of soul seals. */
  SOULUPCOST: {
    id: number
    coin_cost: number
    ex1_cost: number // experience total of the level, one column per seal position ("ex" + position + "_cost")
    [more: string]: Cell
  }
  /** Battle power of seals. */
  SOULZLADD: { soul_id: number; jc: number }
  /** HL line of JQ gear. */
  URGENTHL: {
    urgent_id: number
    type: number // 1 by the levels of all pieces, 2 by their talent stars
    num: number
    add: Attributes
    add_describe: string
  }
  /** Levels of JQ gear (segmented level table). */
  URGENTLV: { urgent_id: number; level: number; cost: Awards; cost_sum: Awards; add: Attributes; add_sum: Attributes }
  /** JQ gear catalogue. */
  URGENTMAIN: {
    id: number
    quality: number
    name: string
    talent: number
    unlock_cost: string // award string, first entry the crafting cost
  }
  /** Stars of JQ gear. */
  URGENTSTAR: {
    urgent_id: number
    star: number
    num: number
    target: string
    skill: Effects
    equip_type: number
    equip_id: number
    equip_cost: number
    text: string
  }
  /** Talent stars of JQ gear. */
  URGENTTALENTSTAR: {
    urgent_id: number
    star: number
    cost: Awards
    add: string // attribute string, percentages
    battle_add: string // one attribute entry, percentage
  }
  /** Resonance of JQ gear, type = quality of the main piece, one row per tier. */
  URGENT_RESONATE: { type: number; urgent_quality_need: number; num: number; effect: Effects; des: string }
  /** Prices of the resonance slots of JQ gear. */
  URGENT_RESONATE_UNLOCK: { id: number; cost: Awards }
  /** Levels of ZF gear (segmented level table). */
  ZHANFALV: {
    zhanfa_id: number
    level: number
    add: Attributes
    cost: string // award entry of each level step, may be empty in the last row
    cost_sum: string // award entry, count spent up to the segment's first level
    add_sum: string // attribute string at the segment's start
  }
  /** ZF gear catalogue. */
  ZHANFAMAIN: {
    id: number
    quality: number
    talent: number
    level_max: number
    name: string
    unlock_cost: string // award string, first entry the crafting cost
    hero_add: string // attribute string of the extra bonus, empty for none
    hero_id: string // kind#unit ids (kind 1 heroes, 2 guardian beasts)
  }
  /** Stars of ZF gear. */
  ZHANFASTAR: {
    zhanfa_id: number
    star: number
    round: number
    target: string
    skill: Effects
    cost: Awards
    text: string
  }
  /** Talent stars of ZF gear. */
  ZHANFATFSTAR: {
    star: number
    cost: Awards
    zhanfa_id: number
    effect: number // divine-might bonus outside PVP
    add: string // attribute string (mixed flat and percent)
  }
  /** Resonance of ZF gear, type = quality of the main piece, one row per tier. */
  ZHANFA_RESONATE: { type: number; zhanfa_quality_need: number; num: number; effect: Effects; des: string }
  /** Prices of the resonance slots of ZF gear. */
  ZHANFA_RESONATE_UNLOCK: { id: number; cost: Awards }
}
