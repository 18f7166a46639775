import type { battle_mode } from './battle_mode'
import type { role_type } from './enums'

/** Role id: positive on the player's side, negative on the other. */
export type Id = number
export type Camp = 1 | 2

/** What a record says about its figure and portrait. */
export interface Appearance {
  use_skin?: number
  battle_skin?: number
  skin?: number
  boss_size?: number
  special_eff_id?: number
  shine_star?: number
  wing?: number
  wings_jie?: number
  zd_wing?: number
  level?: number
  quality?: number
  star?: number
  talent_star?: number
  /** The member of a team room who commands it. */
  nhid?: number
  /** Replaces the place of its slot. */
  pos_info?: { x: number; d: number }
  keepsake?: { keepsake_id: number; star: number; level: number } | null
  skin_data?: Record<string, unknown>
  skinfo?: Record<string, unknown>
  /** A guardian's clothes. */
  cloth_dress?: string
  aura?: number | string
  /** The ring at its feet: 1 to 3 by hero type, 4 to 6 the same when awakened. */
  auradi?: number
  xltype?: number
}
export const APPEARANCE = [
  ...(['use_skin', 'battle_skin', 'skin', 'boss_size', 'special_eff_id', 'shine_star', 'wing', 'wings_jie'] as const),
  ...(['zd_wing', 'level', 'quality', 'star', 'talent_star', 'nhid', 'pos_info', 'keepsake', 'skin_data'] as const),
  ...(['skinfo', 'cloth_dress', 'aura', 'auradi', 'xltype'] as const),
] satisfies (keyof Appearance)[]

/** One combatant as a start hands it over. Attribute keys stand beside the named fields. */
export interface RoleRecord {
  mid: number
  hero_id?: Id
  roletype?: role_type
  HP?: number
  hp_prc?: number
  mp?: number
  mpmax?: number
  level?: number
  quality?: number
  star?: number
  talent?: number
  skill_list?: SkillRecord[]
  pos_id?: number
  mpget_info?: { atk?: number; round?: number; die?: number }
  keepsake?: { keepsake_id: number; star: number; level: number } | null
  /** Levels of its seals by id. */
  battle_soul?: Record<string, number>
  imcontrol?: number
  sxlimit?: number
  [field: string]: unknown
}

export interface SkillRecord {
  skill_id: number
  skill_level: number
  [field: string]: unknown
}

/** Position key to record; the order of the keys is the order of the ids. */
export type TeamMap = Record<string, RoleRecord>

/** Team-wide data of one side. Each equipment system reads its own fields. */
export interface SideInfo {
  player_info?: { name?: string; [field: string]: unknown }
  zl?: number
  [field: string]: unknown
}

/** A further fight of a player battle. */
export interface WaveRecord {
  hero_data: Record<Camp, TeamMap>
  yao_data?: Partial<Record<Camp, RoleRecord[]>>
  zdinfo?: Record<Camp, SideInfo>
}

/** The row of the stage as far as battle rules ask for it; an empty name when there is none. */
export interface StageInfo {
  id?: number
  name: string
  act_id?: number
  effect?: string
  difficulty?: string
  difficulty_monster?: string
  [column: string]: unknown
}

export interface StageData {
  stage_id?: number
  battle_id?: number
  act_id?: number
  stage_info?: StageInfo
  [field: string]: unknown
}

/** All that a battle starts from. Plain data: it is sent, stored and replayed as JSON, and never changed by the battle. */
export interface LaunchRecord {
  mode: battle_mode
  /** Server seconds; also the seed. */
  startTime?: number
  version?: number
  hero_data: Record<Camp, TeamMap>
  yao_data?: Partial<Record<Camp, RoleRecord[]>>
  /** Wave number to monsters. */
  monster_info?: Record<string, TeamMap>
  waves_info?: WaveRecord[] | null
  stage_data?: StageData
  zdinfo?: Partial<Record<Camp, SideInfo>>
  /** Choices made on the way, when the record is a replay. */
  inputs?: Input[]
  huifang?: number
  [field: string]: unknown
}

export type InputKind = 'skills' | 'boon' | 'renew' | 'tpuse' | 'giveup' | 'debug'

/** A choice of a player; `step` says before which step of the battle it was made. */
export interface Input {
  step: number
  kind: InputKind
  [field: string]: unknown
}
