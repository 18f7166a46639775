import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface HeroRows {
  /** Attributes of children and consorts. */
  ATTRIBUTE_SEED: {
    name: string
    id: number
    type: number // 2 = shown without colour
    att: string // attribute key
  }
  /** Blood-line charm bonuses. */
  BLOOD_CHARM: {
    charm: number // first of the band
    add: number // ten-thousandths of the main attribute for each point above it
    add_sum: number
  }
  /** Texts of the blood-line charm bonuses. */
  BLOOD_CHARM_DESC: {
    id: number
    text1: string // description lines joined by "|"
  }
  /** Levels of the clothes pets (segmented level table). */
  CATLEVEL: {
    level: number
    cost: string // award string per level beyond the row
    cost_sum: string // award string, total up to the row's level
    pet_id: number
    add: Ours<string> // attribute string per level
    add_sum: Ours<string> // attribute string at the segment's start
  }
  /** Shine levels of heir skills. */
  CCGLORY: { id: number; equip_id: number; equip_num: number; add: number; equip_type: number }
  /** Advances of heir skills. */
  CCJJ: {
    id: number
    cost: Awards
    num: number
    add: number
    herotype2_skill: Attributes
    herotype1_3_skill: Attributes
    keepsake_star_need: string // keepsake id#star, may be empty
  }
  /** Costs of heir-skill slots. */
  CCSKILLUNLOCKCFG: {
    hole: number
    cost: string // award string, first entry the cost
  }
  /** Achievements. */
  CHENGJIU: {
    id: number
    type: number
    target: string // parts joined by "|" (second part the threshold)
    stars: number
    exp: number
    point: Awards
    name: string
    desc: string
  }
  /** Decomposition of formation fragments. */
  DECOMPOSITION: { equip_id: number }
  /** Heroes (also the units of battle waves). */
  HERO: {
    id: number
    Talent: number
    InitialStars: number
    equip_id: number
    hero_name: string
    HeroType: string // "STRENGTH", "AGILITY" or "INTELLIGENCE"
    UnitType: string // ("Hero" for real heroes)
    fyin: string // a|b|c seal ids
    enmity_priority: number
    Enable: string // "false" for heroes switched off
    soul_beast: string // a|b|c beast-soul ids
    HP: string // base|growth
    AD: string // base|growth
    AD_Armor: string // base|growth
    AttactSpeed: string // base|growth
    Range: number // 1 for melee
    Hatred: number
    AD_CRT: number
    CRT_Rdc: number
    CRT_Eff: number
    Accuracy: number
    Dodge: number
    Trigger: number
    Treatment: number
    text: string
    [more: string]: Cell
  }
  /** Attributes added by practice items. */
  HEROATTRADDEQUIP: {
    equip_id: number
    pvp: string // attribute string added in PVP battles
    [more: string]: Cell
  }
  /** Equipment slots of heroes by quality. */
  HEROEQUIP: {
    hero_type: number
    quality: number
    Equip1ID: number
    Equip2ID: number
    Equip3ID: number
    Equip4ID: number
    Equip5ID: number
    Equip6ID: number
  }
  /** Hero star-up costs. */
  HEROSTARS: { ID: number; Up_Fragments: number; Summon_Price: number; Summon_Fragments: number; coin_price: number }
  /** Levels of the two mount lines. */
  HEROSUNVOLEVEL: { level: number; exp: number; form: number; quality: number }
  /** Skills of the two mount lines. */
  HEROSUNVOSKILL: {
    id: number
    type: number // 1 mount, 2 river
    level: number
    trigger: number
    skill_group: string
    skill: Effects
  }
  /** Assist teams. */
  HEROSUPPORTMAIN: {
    id: number
    unlock1: string // hero id#awakening form that must have a star (0: the hero only needs to be owned)
    hero2: string // a#b#c hero ids
    unlock2: string // one award entry per hero2 entry, joined by "|"
    name: string
    talent: number
    hero1: number
  }
  /** Level needed to advance a hero. */
  HEROUPGRADE: { quality: number; upgrade: number }
  /** Refinement of hero practice. */
  HEROWEAPONJL: {
    type: number // refinement level
    cost: Awards
    att: string // attribute string, in ten-thousandths
  }
  /** Numbers of hero attendants. */
  HERO_RELA_NUM: { level: number; num: number }
  /** Effects of level exceed. */
  HLCYBUFF: { level_advance: number; att: Attributes; att1: Attributes; buff: Effects }
  /** Level exceed: the experience with which each level is reached. */
  HLCYLEVEL: { level: number; exp: number }
  /** Level-exceed caps of heroes. */
  HLCYMAXLV: { Talent: number; max_level_advance: number }
  /** Awakening of beast souls, id = stage. */
  HSHIBREAK: {
    id: number
    cost: Awards
    att1: string // attribute string of seal 1, one column per seal ("att" + seal id)
    att2: string // attribute string of soul 2
    [more: string]: Cell
  }
  /** Keepsakes of heroes. */
  KEEPSAKE: {
    hero: number
    equip: number
    skill: Cell // a|b|c skill ids, one per two stars
    id: number
    detail_dec: string // "#"-separated description parts
    star7_skill: string // effect parameter text of the star-7 skill
    addtype_1: string // attribute id|base|per star (base may be a "#" list by star)
    addtype_2: string // as addtype_1
    addtype_3: string // as addtype_1
    addtype_4: string // as addtype_1
    sszf_exp_add: string // a|b|c experience bonuses at keepsake stars 1, 3 and 5
    name: string
    dec: string
    refinement: string // award string, first entry the cost of one refine roll
  }
  /** Six-path sacred objects. */
  LDSQ: {
    id: number
    type: Cell // 2, or the text "1#3" (hero kinds served)
    level: number
    name: string
    unlock: Awards
  }
  /** Mayfly talent levels. */
  MAYFLYTL: { level: number; buff: Effects; text: string }
  /** Reset and transfer kinds of heroes, spirits and keepsakes. */
  REBIRTH: {
    rebrith_type: number
    type: number
    show_type: number
    show_name: string
    cost1: string // award string, price for talent below 4
    cost2: string // award string, price for talent 4 or more
  }
  /** Skins and pictures of attendants and heroes. */
  SHICONGRES: {
    id: number
    Hero_id: number
    type: number // itemtype, 18 for skins
    res_id: number
    auto_id: number // 1 marks the hero's default look
    gamename: string
    Collection_name: string
  }
  /** Costs and effects of skill advances and awakenings, one row per slot. */
  SKILLADVANCE: {
    advance_cost: string // award string, counts scaled by talent
    hero_type: number
    advance: string // slots 1 and 2 "$"-joined effect strings, slots 3 and 4 an attribute string
    level_cost: Awards
    level_att: string // attribute string of one awakening level
  }
  /** Price of each skill-point purchase. */
  SKILLPOINTPRICE: { id: number; price: number }
  /** Hero skins; rows with a type are awakening forms. */
  SKIN: {
    id: number
    hero_id: number
    type: number
    skin_name: string
    talent: number
    debris: number // item id of the fragment, empty for none
    unlock_item: string // award entry (type#item id#count)
    open: number // 0 when the skin cannot be unsealed on the skins screen
    suit_name: string
    HP: number
    AD: number
    AD_Armor: number
    HP_ALL: number
    [more: string]: Cell
  }
  /** Skin advances. */
  SKINADVANCE: {
    quality: number
    Talent: number
    upgrade: Awards
    debris: number // of fragments
    name: string
    [more: string]: Cell
  }
  /** Skin levels. */
  SKINLEVEL: {
    level: number
    Talent: number
    upgrade: Awards
    debris: number // of fragments
    [more: string]: Cell
  }
  /** Skin refinement. */
  SKINREFINE: {
    quality: number
    Talent: number
    upgrade: Awards
    debris: number // of fragments
    name: string
    [more: string]: Cell
  }
  /** Speed training items. */
  SPEEDEXP: { equip_id: number; exp: number }
  /** Speed training levels (segmented level table). */
  SPEEDLV: {
    level: number
    exp: number
    exp_sum: number
    pvp_add: number
    pve_add: number
    pvp_add_sum: number // total at the row's level
    pve_add_sum: number // total at the row's level
  }
  /** Attributes of hero stars. */
  STARADD: {
    hero_id: number
    hero_talent: number
    hero_type: number
    star: number
    HP: number
    AD: number
    AD_Armor: number
    AttactSpeed: number
    [more: string]: Cell
  }
  /** Star-glow levels of heroes. */
  STARADDRATIO: {
    level: number
    star_add_ratio: number
    exp: number // total glow experience at which the level is left
  }
  /** Star-glow items of heroes. */
  STARADDRATIOEXP: { equip: number; exp: number }
  /** Talent stars of heroes (type 1 own adds, 2 flat battle adds). */
  STARADVANCE: {
    Talent: number
    hero_type: number
    star: number
    type: number
    HP: number
    AD: number
    AD_Armor: number
    AttactSpeed: number
    self_add: Attributes
  }
  /** Costs of hero talent stars. */
  STARADVANCECOST: { Talent: number; star: number; cost: Awards }
  /** Costs of attribute upgrades of attendants and children. */
  UPGRADE_ATTR_COST: { level: number; cost: number }
  /** Formation-art levels by formation quality. */
  WAR_JUE_ADD: {
    type: number
    lv: number
    cost: string // award string per level beyond the row
    cost_sum: string // award string, total up to the row's level
    hero_att: Attributes
    elf_att: Attributes
    hero_att_sum: string // attribute string, total at the row's level
    elf_att_sum: string // attribute string, total at the row's level
  }
  /** Crafting and level costs of formations. */
  WAR_LAYOUT_COST: {
    id: number
    craft_cost: Awards
    upgrade_cost: string // award string of one level
  }
  /** Levels of the wish pool. */
  XUYUANLEVEL: {
    id: number
    energy: number
    exp: number // running total at which the level starts
  }
  /** Bonuses of the child treasures. */
  ZINV_MIBAO_ADD: { [more: string]: Cell }
}
