import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface AwakeningRows {
  /** Bonds of hero pairs. */
  AWAKEYW: { id: number; unlock_hero: number; unlock_hero2: number; level_max: number; name: string; cost: Awards }
  /** Levels of the hero-pair bonds (segmented level table). */
  AWAKEYWLEVEL: {
    yingwu_id: number
    level: number
    effect: Effects
    cost: Awards
    cost_sum: Awards
    add: Ours<Attributes>
    add_sum: Ours<Attributes>
    padd: Ours<Attributes> // percentages from this level on
    text: string
    hero_awake_star: number
  }
  /** Advances of barriers. */
  BARRIERADVANCEE: {
    barrier_id: number
    stage: number
    show: number
    effect: Effects
    add: Attributes
    cost: Awards
    text: string
  }
  /** Barriers (formation advance lines). */
  BARRIERMAIN: { id: number; name: string; talent: number }
  /** Heir skills, in shine-stage order. */
  CCSKILL: {
    type: number
    name: string
    stage: number
    skill: Effects
    target: string // camp|count|target
    description: string
  }
  /** Skills of the awakening forms, in level order. */
  CSJX_SKILL: {
    hero_id: number // 0 for the form's common skill
    type: number
    talent: number
    skill_id: number // 1 or 2
    level: number
    skill: Effects
    passive: number
    cost: number
    skill_describe: string
    hysz_award_add: number
  }
  /** Star costs of awakening forms, one row per star in order. */
  CSJX_STAR: {
    type: number
    talent: number
    cost: number // of the form's unlock item
    yinbi_cost: number
    star: number
    add: Attributes
    battle_add: Attributes
    skill_level_limit: number
  }
  /** Kinds of awakening forms. */
  CSJX_TYPE: { type: number; talent: number; num: number; skill_name: string; name: string }
  /** Awakening tiers of heroes by star needs. */
  CSTL: {
    hero_id: Ours<number>
    star: number
    hero_id2: number
    star2: number
    buff: string // battle effect string
  }
  /** Holiness levels of awakening forms. */
  HEROAWAKEHOLINESS: {
    type: number
    hero_type: number
    talent: number
    level: number
    skill: Effects
    cost: number
    cost_sum: number
    equip_id: number
    add: Attributes
    add_sum: Attributes
    skill_describe: string
  }
  /** Six-path levels of heroes (segmented level table). */
  HEROLIUDAO: {
    hero_id: number
    level: number
    skill_limit: string // count#chance
    effect: Effects
    add: Attributes
    add_sum: Attributes
    cost: Awards
    cost_sum: Awards
    skill_describe: string
  }
  /** Six-path level caps by awakening star. */
  HEROLIUDAOSTAR: { awake_star: number; level: number }
  /** Lamps of heroes (rapt line). */
  HERORAPT: { id: number; talent: number; equip_level: number; name: string; skil_description: string }
  /** Lamp levels (segmented level table). */
  HERORAPTLEVEL: {
    talent: number
    level: number
    cost: number
    cost_sum: number
    add: string // attribute string per level
    add_sum: string // attribute string at the segment's start
  }
  /** Skills of the rapt line. */
  HERORAPTSKILL: { rapt_id: number; level: number; skill_name: string; effect: Effects; skill_describe: string }
  /** Marks of the lamps. */
  HERORAPTTY: { id: number; level: number; name: string }
  /** Advances of assist teams. */
  HEROSUPPORTADVANCE: {
    support_id: number
    stage: number
    effect: Effects
    unlock_hero_num: number
    add: Attributes
    cost: Awards
    text: string
  }
  /** Embodiments. */
  HUASHENFZ: {
    id: number
    equip_id: number
    skill_id: number
    quality: number
    skill_trigger: string // kind|camp|count
    name: string
    convert: string // award string of the items the consort is converted into
    craft: Awards
    upgrade: Awards
    att: string // attributes the embodiment gives
    bubble: string // up to three speech lines joined by "|"
  }
  /** Ranges of the embodiment rolls. */
  HUASHENFZXL: {
    type: number // 1 good side, 2 evil side
    att: string // attribute key
    att_min: number
    att_max: number
  }
  /** Embodiment master levels. */
  HUASHENTL: {
    type: number // 1 total level, 2 embodiments of a quality
    level: number
    num: number
    quality: number
    value1: number
    att1: string // attribute key
  }
  /** Nine-word types by stage and talent class. */
  JIUZIADD: {
    type: number
    is_open: number
    id: number
    Talent: number
    advance_type: number
    max_level: number
    EffectType1: string // attribute key (EffectType1 to 3)
    EffectType2: string // attribute key
    EffectType3: string // attribute key
    EffectValue1: number
    EffectValue2: number
    EffectValue3: number
    GrowthValue1: number
    GrowthValue2: number
    GrowthValue3: number
  }
  /** Costs of nine-word levels and breakthroughs (type 0). */
  JIUZICOST: {
    talent: number
    type: number
    advance_type: number
    equip_cost: string // a|b|c item ids
    equip_cost_num: string // a|b|c counts, one per item
    level: number
    yinbi_cost: number
    soul_cost: number
  }
  /** Unlock rules and bonuses of the nine-word slots. */
  JIUZIKAIQI: {
    id: number
    jiuzi: number
    hero_id: number
    open_hero: string // a|b|c hero ids, 0 for the row's hero
    open_star: string // a|b|c stars, one per hero
    open_quality: string // a|b|c qualities, one per hero
    open_jiuzi_type: string // a|b|c words, one per hero, 0 for none
    jiuzi_level: string // a|b|c word levels, one per hero
    open_fenyin: number
    leixing: number // 2 percentage bonus, 3 flat bonus
    extra_add_num: number
    extra_add_type: string
    desc: string
  }
  /** Nine-word bonuses after a breakthrough. */
  JIUZIKAIQI2: {
    advance_type: number
    jiuzi: number
    extra_add_num: number
    leixing: number // 2 percentage bonus, 3 flat bonus
    extra_add_type: string
    id: number
    open_hero_num: number
    desc: string
  }
  /** Keepsake master levels. */
  KEEPSAKE_ACHIEVEMENT: {
    type: number // 1 total level, 2 total star
    num: number
    PVP_DMG: number
    PVE_DMG: number
  }
  /** Talent stars of keepsakes. */
  KEEPSAKE_ADVANCE: {
    star: number
    hero_type: number
    cost: string // award string, first entry the material, second the silver
    add: Attributes
    self_add: Attributes
    [more: string]: Cell
  }
  /** Experience items of keepsakes. */
  KEEPSAKE_EXP: { equip: number; exp: number }
  /** Levels of keepsakes. */
  KEEPSAKE_LEVEL: {
    id: number
    total_exp: number // total experience needed for the next level
  }
  /** Level caps of keepsakes by star. */
  KEEPSAKE_LVLIMIT: { star: number; id: number; levellimit: number }
  /** Ranges of the keepsake refine rolls. */
  KEEPSAKE_REFINEMENT: { Talent: number; level: number; [more: string]: Cell }
  /** Refine levels of keepsakes (segmented level table). */
  KEEPSAKE_REFINING: {
    Talent: number
    level: number
    cost: string // award string of one level
  }
  /** Stars of keepsakes, row 1 the crafting cost. */
  KEEPSAKE_STAR: { id: number; debris: number; coin: number }
  /** Levels of the six-path sacred objects (segmented level table). */
  LDSQLEVEL: {
    hero_awake_hallows_id: number
    level: number
    effect: Effects
    cost: Awards
    cost_sum: Awards
    add: Ours<Attributes>
    add_sum: Ours<Attributes>
    padd: Ours<Attributes> // percentages from this level on
    skill_text: string
  }
  /** Images of the six-path sacred objects. */
  LDSQTH: { id: number; effect: Effects; hero_id: number; cost: Awards; add: Attributes; text: string }
  /** Advances of mayflies. */
  MAYFLYADVANCE: { id: number; add: number; cost: Awards }
  /** Decomposition of mayfly items. */
  MAYFLYFJ: { equip_id: number; type: number; soul_num: number }
  /** Mayfly levels (segmented level table). */
  MAYFLYLEVEL: {
    hero_id: number
    level: number
    equip_cost: Awards
    effect: string // chance#count#attack percent
    equip_cost_sum: string // award string, total up to the level (at level 1 the unlock cost)
    hero_add: string // attribute string per level
    elf_add: string // attribute string per level
    hero_add_sum: string // attribute string at the segment's start
    elf_add_sum: string // attribute string at the segment's start
  }
  /** Refinement of formations. */
  REFINING: {
    quality: number
    level: number
    coin: number
    soul: number
    hero_add: Ours<Attributes>
    elf_add: Ours<Attributes>
  }
  /** Formations. */
  WAR_LAYOUT: {
    id: number
    max_level: number
    quality: number
    herotype1: string // attribute index|base|per level entries joined by "#"
    herotype2: string // as herotype1
    herotype3: string // as herotype1
    quality1: number
    name: string
    PVP_PCT_att: string // attribute index|base|per level, 0 for none
    layout_eye_level: number
    text?: Ours<string>
  }
  /** Formation master levels. */
  WAR_LAYOUT_ACHIEVEMENT: {
    type: number // 1 total level, 2 formations of a quality, 3 eye set bonus, 4 total eye level
    level: number
    num: number
    quality: number
    value1: number
    att1: string // attribute key
  }
  /** Formation eyes. */
  WAR_LAYOUT_EYE: {
    att_type: number // 1 heroes, 2 spirits
    id: number
    equip_id: number
    name: string
    [more: string]: Cell
  }
  /** Levels of formation eyes. */
  WAR_LAYOUT_EYELV: {
    level: number
    refining_add: number
    cost: number
    cost_total: number
    layout_eye1: string // attribute string of eye 1, one column per eye ("layout_eye" + eye id, 1 to 6)
    [more: string]: Cell
  }
}
