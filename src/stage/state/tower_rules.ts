/** What the tower asks and allows, for client and server alike. */
import type { SkipResult } from '#battle/sim/result'
import type { Battle } from '#battle/sim/state'
import { find_proxy } from '#core/facade/proxies'
import { limits } from '#core/limits'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'

/** Heroes of a squad. */
export const SQUAD = { least: 5, most: 15 }
/** Stones for a level of practice, and the highest level. */
export const PRACTICE = { price: 10, top: limits.star_practice }
/** Runs of a long sweep. */
export const SWEEPS = 10
/** Every so many floors there is one that can be tried in advance. */
export const MILESTONE = 1000
/** Whoever has this hero may practise on the star map. */
export const STAR_TEACHER = 184

export const TOWER_DOTS = {
  day: 'risk_tower_day',
  map: 'risk_tower_map_xxiu',
  practice: 'risk_tower_map_lxing',
  records: 'risk_tower_cjiu',
}

/** How a fighter is left: its health in percent, and its energy. */
export interface Condition {
  hp_prc: number
  mp: number
}

export const FRESH: Condition = { hp_prc: 100, mp: 0 }

/** Reads "health|energy". */
export function condition_in(text: unknown): Condition {
  const [hp_prc = 0, mp = 0] = String(text ?? '')
    .split('|')
    .map((part) => Number(part) || 0)
  return { hp_prc, mp }
}

export const condition_text = ({ hp_prc, mp }: Condition): string => `${hp_prc}|${mp}`

/** The monsters that this battle has not met stay as they were. A floor that has fallen has none. */
export function tower_states(b: Battle, { team_info, monster_info = '{}' }: SkipResult): object {
  if (b.fight_result === 1) return { team_info }
  const stored = Object.entries(find_proxy('PickStarProxy')?.monster_data ?? {})
  const before = Object.fromEntries(stored.map(([place, condition]) => [place, condition_text(condition)]))
  return { team_info, monster_info: JSON.stringify({ ...before, ...JSON.parse(monster_info) }) }
}

const HEALTH = 1
const ENERGY = 2

/** A supply of the tower or of another event. */
export type Supply = Pick<Row<'TOWERSUPPLY'>, 'type' | 'supply' | 'supply_limit'>

/** By item. */
export const tower_supplies = (): ReadonlyMap<number, Supply> =>
  new Map(ApiTool.getAPI('TOWERSUPPLY').map((row) => [row.equip_id, row]))

/** Does the supply restore health or energy at once? Others strengthen the next battle. */
export const restores = ({ type }: Supply): boolean => type === HEALTH || type === ENERGY

/** What so many of a supply restore, up to its limit. */
export function restored(before: Condition, row: Supply, count: number): Condition {
  const [key = '', value] = row.supply.split('|')
  const field = key as keyof Condition
  return { ...before, [field]: Math.min(before[field] + Number(value) * count, Number(row.supply_limit)) }
}

export const can_sweep = (floor: number): boolean => floor > OZ_COMMON.PICKSTAR_SAODANG

/** The row of a talent at a level. */
export const talent_row = (type: Cell, level: number): Row<'TOWERBUFF'> | undefined =>
  ApiTool.getAPINodes('TOWERBUFF', { type })?.find((row) => row.level === level)

/** The last floor that can be tried: each thousandth up to here is behind her. */
export const milestone = (max_tower: number, tried: number): number =>
  Math.max(MILESTONE * Math.floor(max_tower / MILESTONE), tried)
