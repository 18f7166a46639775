import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface WardrobeRows {
  /** Awards earned by the following pet. */
  CATFOLLOW: { id: number; count_down: number; award_ceiling: number }
  /** Clothes pets. */
  CATMAIN: {
    id: number
    name: string
    talent: number
    level_add: number
    icon: string // skeletal animation name
    craft: Ours<Awards> // what combining it takes
    grace_cost: Awards
    zudui_add: Attributes
    text: Ours<string>
  }
  /** Skills of the clothes pets. */
  CATSKILL: { type: number; talent: number; level: number; skill_group: string }
  /** Clothes. */
  CLOTH: {
    id: number
    name: string
    skill: string // effect string (masks)
    type: number
    level: number
    description: string
    add_type: number // attribute id (further pairs add_type2 to add_type10)
    add_num: number // value of add_type (further pairs add_num2 to add_num10)
    add_type2: number // attribute id, as add_type (up to add_type10)
    add_num2: number // value of add_type2 (up to add_num10)
    s11: number // filter flag, 0 when the cloth lacks the trait
    s12: number // as s11
    s13: number // as s11
    s21: number // as s11
    s22: number // as s11
    s23: number // as s11
    s24: number // as s11
    s25: number // as s11
    s31: number // as s11
    s32: number // as s11
    s41: number // as s11
    s42: number // as s11
    s43: number // as s11
    look: Ours<string> // how the empress looks in it
    [more: string]: Ours<Cell>
  }
  /** Dyes of a cloth, one row per dye. */
  CLOTHCOLOR: { cloth: number; colorid: number }
  /** Dye materials. */
  CLOTHCOLOREXP: { colorid: number; equip: number; exp: number }
  /** Dye levels (segmented level table). */
  CLOTHCOLORLEVEL: {
    talent: number
    level: number
    exp: number
    exp_sum: number // experience that reaches the level
    add: string // attribute string per level
    add_sum: string // attribute string at the segment's start
  }
  /** Levels of custom clothes. */
  CLOTHINS: {
    level: number
    att: Attributes
    cost: number // total paid to reach the level
  }
  /** Pools of the clothes draw. */
  CLOTHPOOL: {
    id: number
    start: number
    close: number
    limit_num: number
    cost_item2: string // cost entry of one draw
    cost_item2_ten: string // cost entry of ten draws
    cost_item2_hundred: string // cost entry of a hundred draws
  }
  /** Pools of the custom clothes draw, same columns as CLOTHPOOL. */
  CLOTHPOOLCUSTOM: {
    id: number
    start: number
    close: number
    limit_num: number
    cost_item2: string // cost entry of one draw
    cost_item2_ten: string // cost entry of ten draws
    cost_item2_hundred: string // cost entry of a hundred draws
  }
  /** Luck settings of the clothes draw. */
  CLOTHPOOLLUCK: { cloth_pool: number; luck_max: number; luck_once: number }
  /** Luck settings of the custom clothes draw. */
  CLOTHPOOLLUCKCUSTOM: { cloth_pool: number; luck_max: number; luck_once: number }
  /** Weights of the clothes draw. */
  CLOTHPOOLROLL: {
    cloth_pool: number
    cloth_id: number
    rate: number
    award: Ours<Awards> // of a row without a cloth
  }
  /** Weights of the custom clothes draw, by row position. */
  CLOTHPOOLROLLCUSTOM: {
    cloth_pool: number
    rate: number // of the clothes at this place of each suit
    award: Ours<Awards> // of a row after those
  }
  /** Exchange goods of the clothes draw. */
  CLOTHPOOLSHOP: {
    id: number
    cloth_pool: number
    type: number
    cloth_id: number
    exchange: number
    cost: Awards
    cost_item: string // cost entry
    award: Awards
  }
  /** Exchange goods of the custom clothes draw, same columns as CLOTHPOOLSHOP. */
  CLOTHPOOLSHOPCUSTOM: {
    id: number
    cloth_pool: number
    type: number
    cloth_id: number
    exchange: number
    cost: Awards
    cost_item: string // cost entry
    award: Awards
  }
  /** Suits shown by a pool of the clothes draw. */
  CLOTHPOOLSUIT: {
    id: number
    cloth_pool: number
    suit_id: number
    suit_star: number
    suit_name: string
    exchange: number // 1 when the exchange sells the suit
  }
  /** Suits shown by a pool of the custom clothes draw, same columns as CLOTHPOOLSUIT. */
  CLOTHPOOLSUITCUSTOM: {
    id: number
    cloth_pool: number
    suit_id: number
    suit_star: number
    suit_name: string
    exchange: number // 1 when the exchange sells the suit
  }
  /** Clothes that can be wished for in the clothes draw. */
  CLOTHPOOLWISH: { id: number; cloth_pool: number; suit_id: number; cloth_id: number }
  /** Clothes that can be wished for in the custom clothes draw. */
  CLOTHPOOLWISHCUSTOM: { id: number; cloth_pool: number; suit_id: number; cloth_id: number }
  /** Drawable parts of clothes. */
  CLOTHRES: {
    cid: number
    x: number
    y: number
    z: number
    id: string // part id, base name of the part's pictures
  }
  /** Crafting of clothes. */
  CLOTHZHIZUO: {
    cloth_id: number
    type: number
    cailiao1: number
    cailiao2: number
    cailiao3: number
    num1: number
    num2: number
    num3: number
    require: Cell // unlock condition
  }
  /** Fire-heart levels of clothes (segmented level table). */
  CLOTH_HX_LEVEL: {
    level: number
    hero_add: Attributes
    battle_add: Attributes
    cost: string // award string per level
    cost_sum: string // award string, total at the row's level
    battle_add_sum: string // attribute string at the segment's start
    hero_add_sum: string // attribute string at the segment's start
  }
  /** Clothing suits. */
  CLOTH_SUIT_CONFIG: {
    id: number
    link_to: number
    suit_name: string
    suit_description: string
    cloth_id: Cell // a|b|c cloth ids
    source: number // way number or text
    suit_id: number
    skill_id: string // a|b|c skill ids, each of two parts joined by "_"
    type: number // 1 to 5 custom suits, 6 space suits
    skill_id2: string // skill#hero id entries joined by "|"
    obtain: string
    quality: number
    talent: number
    start_time: number
    limit_intensify: number
    limit_advance: number
  }
  /** Refinement of custom clothes. */
  CUSTOMADVANCE: {
    type: number
    att: string // attribute string, values in ten-thousandths
    cost: string // award string, total paid up to the step
    name: string
  }
  /** Mask levels (segmented level table). */
  MASKLV: {
    level: number
    add: string // attribute string, percentages
    add_sum: string // attribute string, total at the row's level
    cost: Ours<string>
    cost_sum: Ours<string>
  }
  /** Mask stars. */
  MASKTL: { star: number; stage: number; effect: Effects }
  /** Clothes of previewed suits, one row per cloth. */
  PRECLOTHSHOW: { suit_id: number; cloth_id: number }
  /** Skills. */
  SKILLNEW: {
    id: number
    EffectParam: string // effect parameter text
    action_s: string
    affectcamp: number
    aoenum: number
    target: string
    CD: Ours<number>
    act?: Ours<string>
  }
  /** Skill groups: names and descriptions. */
  SKILLNEWGROUP: {
    skill_id: number
    CasterID: number
    SC_name: string
    Description: string
    Slot: number
    Unlock: number
    LevelupGS: string // base|growth
    UnlockForMonster: number
  }
  /** Festival goods of the clothes exchange. */
  XMASITEM: {
    id: number
    type: number
    cloth_id: number
    exchange: number
    cost: Awards
    award: Awards
  }
}
