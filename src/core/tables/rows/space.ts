import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface SpaceRows {
  /** Advances of the space suit skills. */
  CLOTHSPACEADVANCE: {
    skill_type: number
    talent: number
    advance: number
    hero_advance_add: Attributes
    elf_advance_add: Attributes
    effect_text1: string
    cost: Ours<Awards> // of reaching it
  }
  /** Levels of space clothes and wings (segmented level table). */
  CLOTHSPACELEVEL: {
    cloth_id: number
    cloth_type: number
    level: number
    add: string // attribute string per level
    cost: string // award string of one level
    cost_sum: string // award string (first row the unlock cost)
    pve_add: string // attribute string, percentages
    add_sum: string // attribute string, total at the row's level
    pve_add_sum: string // attribute string, total at the row's level
  }
  /** Effect stages of a space suit by total skill level. */
  CLOTHSPACESHOW: { level: number; id: number }
  /** Skills of the wardrobe space (type 2 space wing looks, type 4 co-op wing looks). */
  CLOTHSPACESKILL: {
    skill_id: string
    level: number
    name: string
    type: number
    add: number
    battle_show: number
    skill_name: string
    skill_describe: string
    add_sum: number // total at the row's level
    cost: Ours<string> // award string of one level; wings have their own rows
    cost_sum: Ours<string> // award string, total at the row's level
  }
  /** Unlock of the wardrobe holy feather (row 1). */
  SPACESHENGYU: { id: number; unlock: Awards }
  /** Advances of the wardrobe holy feather. */
  SPACESHENGYUADVANCE: { advance: number; advance_add: number; shenyu_num: number; equip_cost: Awards; text: string }
  /** Exchanges of the holy feathers. */
  SPACESHENGYUEXCHANGE: {
    id: number
    cost: string // award string, fields joined by "|", entries by "#" (also read with the usual separators)
    award: Awards
  }
  /** Levels of the wardrobe holy feather (segmented level table). */
  SPACESHENGYULEVEL: {
    level: number
    hero_add: Attributes
    elf_add: Attributes
    cost: Awards
    hero_add_sum: string // attribute string, total at the row's level
    elf_add_sum: string // attribute string, total at the row's level
    cost_sum: string // award string, total at the row's level
  }
  /** Wardrobe weapons. */
  SPACEWEAPON: {
    id: number
    type: number
    level: number
    talent: number
    time: number
    name: string
    equip_cost: string // award string, forge costs
    equip_return: string // award string, first entry what decomposition returns
    identify_cost: Ours<string> // award string
  }
  /** Levels of the wardrobe weapons. */
  SPACEWEAPONADD: { level: number; space_add: number; add: Attributes }
  /** Additions of the wardrobe weapons. */
  SPACEWEAPONARTISAN: {
    id: number
    type: number
    add_type: number
    percentage: number
    effect: string // attribute key, or "wear"
  }
  /** Enchant tiers of the wardrobe weapons. */
  SPACEWEAPONENCHANT: {
    id: number
    add_b: number // a 30th of the tier's highest value
    add_a: number // the tier's lowest value
    item: Ours<number> // what can lead up to this tier, 0 for none
  }
  /** Wardrobe hallows. */
  SPACEWEAPONHALLOWS: {
    id: number
    quality: number
    talent: number
    name: string
    unlock_cost: Awards
    show_id: string // a#b#c skin ids
  }
  /** Achievements of the wardrobe hallows. */
  SPACEWEAPONHALLOWSACH: {
    type: number // 1 total level, 2 number of skins
    level: number
    effect: Effects
    text: string
  }
  /** Levels of the wardrobe hallows (segmented level table). */
  SPACEWEAPONHALLOWSLV: {
    space_weapon_hallows_id: number
    level: number
    cost: string // award string of one level
    cost_sum: string // award string, total at the row's level
    hero_add: string // attribute string per level
    hero_add_sum: string // attribute string at the segment's start
    elf_add: string // attribute string per level
    elf_add_sum: string // attribute string at the segment's start
    effect?: Effects // in battle, from this level on
    skill_text: string
  }
  /** Skins of the wardrobe hallows. */
  SPACEWEAPONHALLOWSSHOW: { id: number; show_hero_add: Attributes; show_elf_add: Attributes; show_unlock_cost: Awards }
  /** Wardrobe beasts. */
  UNREALBEAST: {
    id: number
    Talent: number
    Talent1: number
    skill_trigger: string // camp|count|target
    unlock_cost: Awards
    star_cost: string // "@" list of award strings
    star_add: string // "@" list of percentages, one per star (100 means +0 %)
    star_group: string // "@" list of descriptions, one per star
    talent_star_cost: number // item id of the talent-star item
    name: string
  }
  /** Advances of the wardrobe beasts. */
  UNREALBEASTADVANCE: {
    level: number
    hl_add: Attributes
    skill1: Attributes
    skill2: string // effect text
    Talent1: number
    skill_text: string
    cost: Awards
  }
  /** Bonds of the wardrobe beasts and unreal heroes. */
  UNREALBEASTHL: {
    type: number // 1, 2 beast bonds, 3 hero bonds
    value: Cell // beast id#need entries (type 3: the total level of all unreal heroes)
    effect: Cell // 1 chance of one more strike, 2 its divine damage, 3 how often; type 3: percent of their bonuses
  }
  /** Levels of the wardrobe beasts (segmented level table). */
  UNREALBEASTLEVEL: {
    unreal_beast_id: number
    level: number
    stage: number
    skill: Effects
    stage_name: string // two names joined by a middle dot
    cost: string // award string of one level
    add: string // attribute string per level
    add_sum: string // attribute string at the segment's start
    skill_group: string
    cost_sum: string // award string, total at the row's level
  }
  /** Talent stars of the wardrobe beasts. */
  UNREALBEASTTALENTSTAR: {
    talent: number
    star: number
    add: string // attribute string, percentages
    battle_add: string // attribute string of one battle bonus
    talent_star_cost: string // count of the talent-star item (for talent 6 from star 7 an award string)
    cost: string // award string of further items
  }
  /** Unreal heroes. */
  UNREALHERO: { hero_id: number; talent: number; unlock_cost: Awards }
  /** Advances of the unreal heroes. */
  UNREALHEROAD: { level: number; unreal_hero: number; add: number; cost: Awards }
  /** Levels of the unreal heroes (segmented level table). */
  UNREALHEROLV: {
    hero_id: number
    level: number
    add: Attributes
    elf_add: Attributes
    cost: string // award string of one level
    cost_sum: string // award string, total at the row's level
    add_sum: string // attribute string at the segment's start
    elf_add_sum: string // attribute string at the segment's start
    skill_group: string
  }
  /** Unlock of the co-op holy feather (row 1). */
  ZDSPACESHENGYU: { id: number; unlock: Awards }
  /** Advances of the custom holy feather. */
  ZDSPACESHENGYUADVANCE: { advance: number; advance_add: number; shenyu_num: number; equip_cost: Awards; text: string }
  /** Levels of the custom holy feather (segmented level table). */
  ZDSPACESHENGYULEVEL: {
    level: number
    hero_add: Attributes
    elf_add: Attributes
    cost: Awards
    hero_add_sum: string // attribute string, total at the row's level
    elf_add_sum: string // attribute string, total at the row's level
    cost_sum: string // award string, total at the row's level
  }
}
