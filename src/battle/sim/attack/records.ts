import type { att_type, hit_eff, hit_type, skill_type } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import type { Buff, Skill } from '../state'

/** An attack that waits for its turn. */
export interface Entry {
  hero_id: Id
  atttype: att_type
  speed?: number
  skill_id?: number
  skill_info?: Skill
  target?: Id[]
  snum?: number
  type?: number
  luck_count?: number
  all_count?: number
  next_atk?: { skill_id: number }
  /** Whom a deputy stands in for. */
  owner?: Id
}

export interface DamageRecord {
  hero_id: Id
  /** Negative for damage, positive for healing. */
  damage: number
  hittype: hit_type
}

export interface Attack {
  cls: string
  hero_id: Id
  atk_id: number
  entry: Entry
  skill: Skill
  targets: Id[]
  damageInfos: DamageRecord[]
  hit_times: Record<Id, number>
  baoji: boolean
  /** Added to the factor of its damage. */
  dmgmul: number
  /** Added to the factor of its damage to barriers. */
  jjiemul: number
  kill_num: number
  dmg_all: number
  suck_all: number
  yichudmg: number
  repeatatk: boolean
  /** What single skills keep between their steps. */
  own: Record<string, number>
}

/** One blow on one role; lives inside a step. */
export interface Hit {
  from_id: Id
  to_id: Id
  action_s: string
  skill_type: skill_type
  hittype: hit_type
  /** 1: the side's barrier may take it; 3: it did. */
  ttype: 0 | 1 | 3
  /** 1: passed on by another role. */
  damagetype: 0 | 1
  effects: readonly hit_eff[]
  nodie: boolean
  jjiemul: number
  atk: Attack | null
  buff: Buff | null
  infos: string[]
}
