import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import type { fight_result_type } from '#core/names/battle-scene'
import type { Award, Num, Open } from '#core/names/messages/fields'
import type { Supporter } from '#core/names/messages/stage'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { fronts } from '#core/tools/fronts'

/** A line of a report. `blv` is a multiplier, `resp` the picture of a mark such as a new record. */
export type ResultRow =
  | { title: string; type?: 'title2'; blv?: Num; size?: number }
  | { info: string; val: Num; blv?: Num; resp?: string; grey?: boolean }
  | { awards: readonly Award[]; type?: 'award2'; blv?: Num }
  | { type: 'loss' }

/** What `res` says. */
export enum stamp {
  cleared = 1,
  victory = 2,
  defeat = 3,
  not_cleared = 4,
}

/** What a feature tells of a battle that the server has settled: the parameter of the result view. */
export interface BattleResult {
  mode?: battle_mode
  /** True, 1 or "succ" for a win. */
  sl?: Open
  res?: stamp
  need_arr?: readonly fight_result_type[]
  name?: string
  awards?: readonly Award[]
  /** Sent once, when she leaves the result. */
  notice?: keyof NoticeBodies
  sdata?: unknown
  stype?: unknown
  huifang?: boolean

  // Reports
  /** Rows before and after the awards. */
  showarr?: readonly ResultRow[]
  showarr2?: readonly ResultRow[]
  /** Multiplier of the awards. */
  bblv?: Num
  damage?: Num
  /** `damage` is her best so far. */
  max_damage?: boolean
  all_damage?: Num
  boss_damage?: Num
  bosshp?: Num
  /** The share of its HP that the boss has lost, as a text, and the percent that it has left. */
  losehp?: string
  res_hp?: Num
  /** Enemies defeated, battles fought, and points, experience and talent points gained. */
  benci?: Num
  cishu?: Num
  add_jf?: Num
  add_exp?: Num
  talent_skill?: Num
  beast_skill_exp?: Num
  damage_awards?: readonly Award[]

  // Arenas
  add_rank?: number

  // Stages
  stage?: number
  newStage?: number
  /** A scene of a story, which had no battle; its awards are `awards1`. */
  is_jqing?: boolean
  awards1?: readonly Award[]
  /** Stars of a trial, and what guardians add to its awards. */
  max?: number
  extend_award?: Readonly<Record<number, Award>>
  /** The event that doubles the stage's award. */
  acty_id?: number
  /** Who has lent a hero: "user id|2" for a friend. */
  sup?: string
  sup_data?: Supporter
  testf?: boolean
}

export function won({ sl, res, is_jqing }: BattleResult): boolean {
  if (sl !== undefined) return sl === 'succ' || Number(sl) > 0
  return !!is_jqing || res === undefined || res <= stamp.victory
}

/** She has done with her result: what its feature wants follows, and then what the win has opened. */
export function leave_result(result: BattleResult): void {
  const { notice, sdata, stype, mode, stage, huifang } = result
  if (notice) fronts.notice(notice as 'FRESH_VIEW', sdata, stype)
  retrv('DataProxy').check_module_open(mode === battle_mode.fuben && won(result) ? Number(stage) : 0)
  if (mode === battle_mode.fuben && !won(result) && !huifang) retrv('GuideProxy').after_defeat()
}
