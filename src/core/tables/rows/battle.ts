import type { Attributes, Cell } from './cells'

export interface BattleRows {
  /** Team bonuses of the team challenge. */
  ACTZUDUIADD: {
    act_id: number
    add_sum: Attributes
    max_value: number
    min_value: number
    num: number
    add: string // attribute string, step added inside the next band
  }
  /** Levels of heir skills. */
  CCSKILLADD: { level: number; att: Attributes }
  /** Battle bubbles of hero pairs. */
  CPBUBBLE: {
    cpA: number
    cpB: number
    friend_text: string // variants joined by "|", each opener#line of cpA#line of cpB
    enemy_text: string // as friend_text
  }
  /** Battle-mode bonuses of awakening forms. */
  CSJXADD: {
    hero: number
    type: number
    mode: number
    stage: number
    IM_reduction_damage: string // values by star, joined by "#"
  }
  /** Attributes by hero quality. */
  QUALITYADD: {
    hero_type: number
    quality: number
    HP: number
    AD: number
    AD_Armor: number
    AttactSpeed: number
    [more: string]: Cell
  }
  /** Side attributes of children and consorts by charm. */
  SIDE_ATTR_ADD: {
    id: number
    type: number // 1 initial value, 2 growth per level
    att_id: number
    charm: number
    value: number
  }
  /** Formation secrets. */
  WAR_JUE_SKILL: {
    quality: number
    skill: string // "@" list of attribute strings, one per secret step
  }
}
