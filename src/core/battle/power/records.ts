import type { AttrObject } from '../attr/keys'
import type { battle_mode } from '../battle_mode'

type Levels = Readonly<Record<string, number>>

/** What the sum reads of a hero, the player's or an opponent's. */
export interface GrownHero {
  mid: number
  level: number
  quality: number
  star: number
  talent_star?: number
  shine_star?: number
  sw_level?: number
  /** Item ids of the equipment that it wears. */
  equip?: readonly (number | string)[] | string
  practice?: Levels
  practice_refining?: number
}

/** What one side has beside its heroes. It is made for one question: after a change, ask for a new one. */
export interface Side {
  /** Kinds of the heroes in the lineup. */
  hero_arr?: readonly number[]
}

export interface SumOptions {
  /** Without it the player's side, unless `enemy` is set. */
  team_info?: Side
  enemy?: boolean
  /** What counts only between players counts only in such a mode. */
  mode?: battle_mode
  /** Exact values, not rounded for display. */
  iscal?: boolean
  /** Without the share of resonance partners. */
  gm?: boolean
  /** Is told what each source adds. */
  sxlog?: Record<string, AttrObject>
}
