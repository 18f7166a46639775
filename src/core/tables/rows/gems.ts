import type { Attributes, Awards, Cell, Ours } from './cells'

export interface GemRows {
  /** Gems. */
  EQUIPGEM: {
    id: number
    type: number
    quality: number
    act_id: number
    type_place: number
    equip_gem: string // the gem's name
    effect_type: number
    special_star: Cell // a|b|c skill levels by star
    special_att: string // skill text (quality below 6)
    special_desc: string
  }
  /** Gem master levels. */
  EQUIPGEMACHV: {
    type: number // 1 stars, 2 gems of a quality, 3 inlaid treasures
    num: number
    quality: number
    gem_inlay: number
    value1: number
    att1: string // attribute key
    hero_type: number
    stars: number
  }
  /** Refinement of treasures set into gems. */
  EQUIPGEMINLAYREFINING: {
    level: number
    att: Attributes
    refining_exp: number // experience total of the level
  }
  /** Gem levels. */
  EQUIPGEMLEVEL: {
    level: number
    exp: Ours<number> // experience total of the level
    // main attributes of plain gems, by slot
    att1: Ours<Attributes>
    att2: Ours<Attributes>
    att3: Ours<Attributes>
    att4: Ours<Attributes>
    att5: Ours<Attributes>
    dust_quality1: number // dust returned for a gem of quality 1 (one column per quality: "dust_quality" + quality)
    [more: string]: Ours<Cell>
  }
  /** Stamps of gems. */
  EQUIPGEMSTAMP: {
    type_place: Ours<number>
    effect_text: string // "#" list of effect texts
    level: Cell // "#" list of levels, one per text
    effect: string // "@" list of effect strings, one per level
    effect_equip_gem: Cell // "@" list: after how many firings of the gem
  }
  /** Stamp levels of gems. */
  EQUIPGEMSTAMPLEVEL: { level: number; att: Attributes; cost: Awards }
  /** Gem stars by quality. */
  EQUIPGEMSTAR: {
    quality: number
    basis_star: number
    star_expend: string // a|b|c counts, one per star
    max_star: number
    star_item: Ours<number> // stands in for one gem of fodder; 0 for none
  }
  /** Talent stars of gems. */
  GEMADVANCE: { star: number; type: number; cost: Awards; att_add: Attributes }
  /** Rare attributes of gems. */
  GEMATTSPECIAL: { cost: Awards }
  /** Display of the rare gem attributes. */
  GEMATTSPECIALSHOW: { att_id: number; max: number }
  /** Attribute copies of top gems. */
  GEMCSCOPY: {
    equip_gem_id: number
    level_star_sum: string // star#level#wing level#stamp level#refine level
    item1_cost: Awards
  }
  /** Levels of the top gems (segmented level table). */
  GEMCSLV: {
    exp: Ours<number>
    exp_sum: Ours<number>
    quality: number
    level: number
    add: Attributes
    add_sum: string // attribute string, total at the row's level
  }
  /** Refinement of the top gems (segmented level table). */
  GEMCSRF: {
    quality: number
    level: number
    add: Attributes
    exp_sum: string // award entry, the count is the cumulative experience
    exp: string // award entry, the count is the experience per level
    add_sum: string // attribute string at the segment's start
  }
  /** Skills of the top gems by star. */
  GEMCSSKILL: {
    equip_gem_id: number
    star: number
    skill: string // entries joined by ";", each an effect string, "," and an action key
    text: Ours<string>
  }
  /** Stars of the top gems (quality 6 and above). */
  GEMCSSTAR: { star: number; effect_type: number; quality: number; ad_add: number; add: number; level: number }
  /** Cost of a gem hole. */
  GEMHOLE: { quality: number; cost: number }
  /** Gem refining items. */
  GEMREFEQUIP: { equip_id: number; refinement_exp: number }
  /** Refinement of gems. */
  GEMREFINE: { type_place: number; level: number; att: Attributes }
  /** Refine levels of gems. */
  GEMREFLEVEL: {
    level: number
    exp: number // cumulative experience of the level
  }
  /** Gem sublimation targets, key the jade item. */
  GEMSUBLIME: {
    sublime_equip: number
    gem_type: number
    gem_quality: number
    type_place: string // a|b|c slot types, 5 wing gems
    act_id: number
    sublime_type: number
    gem_num: number
    coin: number
    gem_zu: string // entries joined by "|", first "#" field the gem id
    wings: string // a|b|c gem ids of the source wing gems
  }
  /** Gem and treasure mixing recipes. */
  GEM_MIX_CONFIG: {
    type: number // 26 gem recipe, 30 treasure recipe
    equip_gem_inlay_id: number
    craft: string // award string of the ingredients; first entry the recipe book, one silver entry, the others materials
    id: number
    compose_type: number
    if_copy: number
  }
  /** Advances of gem titles, id = rank. */
  GEM_TITLE_ADVANCE: {
    jinjie: number
    level_limit: number
    id: number
    equip: Awards
    add: string // attribute id#percent entries joined by "|"
  }
  /** Experience items of gem titles. */
  GEM_TITLE_EXP: { equip: number; exp: number }
  /** Levels of the gem titles, one row per 100 levels. */
  GEM_TITLE_LV: {
    id: number
    level: number
    exp: number
    exp_sum: number
    add: string // attribute id#percent entries joined by "|", per level
    add_sum: string // attribute id#percent entries joined by "|", at the segment's start
    text: string
  }
  /** Wing levels of the top gems (segmented level table). */
  WINGCSLEVEL: {
    cost: Ours<Awards>
    cost_sum: Ours<Awards>
    quality: number
    level: number
    add: Attributes
    add_sum: string // attribute string, total at the row's level
  }
  /** Wing levels of gems. */
  WINGLEVEL: {
    level: number
    att: Attributes
    cost: Awards
    [more: string]: Cell // "quality1_att": attributes for gems of quality 1, and so on
  }
  /** Wings of heroes for the wing preview. */
  WINGPMAIN: { hero_id: number; equip_gem_id: number }
  /** Wing attributes by star. */
  WINGPSTAR: { equip_gem: number; star: number; add: Attributes }
  /** Wing skills of gems. */
  WINGSKILL: {
    equip_gem: number
    skill_group: string // effect texts
    trigger_level: Cell // unlock levels of the effects
    skill: string // "@" list of effect strings, one per level
    skill_trigger: string // what they wait for, "lucky|count"
  }
}
