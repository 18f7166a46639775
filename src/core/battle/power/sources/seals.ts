import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import { get_soul_info } from '../../lookup'
import { type Adds, add_to, attributes, sum_of } from './rules'

export type Seals = Readonly<Record<string, { level: number; juexing?: number }>>
/** Some records tell only their levels. */
export type SoulSeals = Readonly<Record<string, { level: number } | number>>

/** What a soul seal adds to its attribute. The second value comes with its last level. */
export function soul_add(id: number, level: number): AttrObject {
  const seal = ApiTool.getAPINode('SOUL', { id })
  if (!seal?.attr || !level) return {}
  const [value = 0, last = 0] = get_soul_info(id, level).value_arr
  return { [seal.attr]: value + (level >= seal.max_level ? last : 0) }
}

/** Three kinds of seals have a table of levels and one of awakenings, with a column for each seal. */
export type LevelTable = 'HSHI' | 'SOULICE' | 'SOULHOLY'

export function seal_add(table: LevelTable, id: number, level: number, juexing = 0): AttrObject {
  const column = `att${id}` as const
  const sums = level ? { ...read(ApiTool.getAPINode(table, { id: level }), column) } : {}
  return juexing ? add_to(sums, read(ApiTool.getAPINode(`${table}BREAK`, { id: juexing }), column)) : sums
}

const read = (row: object | undefined, column: string): Adds =>
  attributes((row as Record<string, string> | undefined)?.[column])

export const souls_add = (seals: SoulSeals | undefined): AttrObject =>
  sum_of(Object.entries(seals ?? {}), ([id, seal]) =>
    soul_add(Number(id), typeof seal === 'object' ? seal.level : seal),
  )

export const seals_add = (table: LevelTable, seals: Seals | undefined): AttrObject =>
  sum_of(Object.entries(seals ?? {}), ([id, { level, juexing }]) => seal_add(table, Number(id), level, juexing))
