import type { Guardian } from '#core/battle/power/sources/guardians'

/** An owned guardian beast. */
export interface GuardRecord extends Guardian {
  /** Experience gathered in all. */
  exp: number
  color_exp1: number
  color_exp2: number
  color_exp3: number
  /** The colour it wears; 0 for its own. */
  is_use: number
  /** Level and advance of its secret skills, by their id. */
  secret_level: Record<string, number>
  secret_advance: Record<string, number>
}

/** A piece of clothing of a guardian beast. */
export interface GuardClothRecord {
  /** Of the record: what is worn is saved by it. */
  id: number
  cloth_id: number
  beast_id: number
  level: number
  exp: number
  /** 1 while it is worn. */
  dress: number
}

/** A form that the weapon of the guardian beasts can take. All beasts share it. */
export interface WeaponFormRecord {
  huanhua_id: number
  level: number
  /** 1: the weapon has this form. One at a time has. */
  is_assist: number
  /** The unlocked looks of this form, joined by "#", and the one in use; 0 for its own. */
  unlock_yihua: string
  use_yihua: number
}

/** A piece of equipment of a guardian beast: one of each type. */
export interface GuardEquipRecord {
  beast_id: number
  equip_id: number
  type: number
  level: number
  advance: number
}

export function new_guardian(id: number): GuardRecord {
  return {
    id,
    level: 1,
    star: 1,
    talent_star: 0,
    exp: 0,
    is_assist: 0,
    color_exp1: 0,
    color_exp2: 0,
    color_exp3: 0,
    color_lv1: 0,
    color_lv2: 0,
    color_lv3: 0,
    is_use: 0,
    secret_level: {},
    secret_advance: {},
  }
}
