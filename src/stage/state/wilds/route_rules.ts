/** The road through the wild domain, battle by battle. View and server share it. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { district_row } from './district_rules'

export type RouteBattle = Row<'HY_BATTLE'>

export const FIRST = 10_001
export const BOSS = 2
const MINUTE = 60

/** What CS_HY_FIGHT asks for. */
export enum attack {
  /** To clear the way with tribute, or to report what a boss has lost. */
  settle,
  once,
  ten,
}

/** The battle that she fights or has just won: what is left of it, 0 when it is won. */
export interface Progress {
  stage: number
  hp: number
}

export const battle_row = (id: number): RouteBattle | undefined => ApiTool.getAPINode('HY_BATTLE', { id })

/** What stands in her way: a boss's life, or the tribute that the others take. */
export const strength_of = ({ type, hp, monster_gy }: RouteBattle): number => (type === BOSS ? hp : monster_gy)

/** The last battle that she has won; the one before the first is none. */
export const last_won = ({ stage, hp }: Progress): number => (hp > 0 ? stage - 1 : stage)

/** The battle that she can fight, and what is left of it; nothing behind the last. */
export function current(progress: Progress): { row: RouteBattle; left: number } | undefined {
  const won = last_won(progress)
  const row = battle_row(won + 1)
  return row && { row, left: progress.hp > 0 ? progress.hp : strength_of(row) }
}

/** How many workers a district may have, and for how many minutes it yields by itself. */
export function limits(progress: Progress): { workers: number; minutes: number } {
  const row = battle_row(Math.max(FIRST, last_won(progress)))
  return { workers: row?.manpower_limit ?? 0, minutes: Math.floor((row?.gy_time_limit ?? 0) / MINUTE) }
}

/** The battle behind which a district may have more workers than these; nothing at the highest number of all. */
export const raises_workers = (workers: number): RouteBattle | undefined =>
  ApiTool.getAPI('HY_BATTLE').find(({ manpower_limit }) => manpower_limit > workers)

/** A much stronger army still pays this part of the tribute, and a weak one so many times as much. */
const LEAST = 0.2
const MOST = 3

/** What it takes to clear the way, by the power of both sides; and what her tribute clears of it. */
export function clear_way(left: number, enemy: number, own: number, tribute: number) {
  const factor = Math.min(MOST, Math.max(LEAST, enemy / Math.max(1, own)))
  const needed = Math.ceil(left * factor)
  const spent = Math.min(needed, Math.floor(tribute))
  return { needed, spent, left: spent >= needed ? 0 : Math.max(1, left - Math.floor(spent / factor)) }
}

/** "3-1": the section and the battle in it. */
export const battle_number = ({ huangyu_stage_id, huangyu_battle_id }: RouteBattle): string =>
  `${huangyu_stage_id}-${huangyu_battle_id}`

/** With the district to which it leads. */
export function battle_name(id: number): string {
  const row = battle_row(id)
  return row ? `${battle_number(row)} ${district_row(row.huangyu_stage_id + 1)?.stage_name2 ?? ''}` : ''
}

/** How far she has come, by what opens districts. */
export interface Reached {
  /** The last battle, story and stage of the main story. */
  battle: number
  story: number
  stage: number
}

export function is_reached({ stage_unlock_type, stage_unlock2 }: Row<'HY_DISTRICT'>, reached: Reached): boolean {
  const value = [reached.battle, reached.story, reached.stage][stage_unlock_type - 1]
  return value === undefined || stage_unlock2 <= value
}
