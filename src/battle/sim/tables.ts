import type { LaunchRecord } from '#core/battle/record'
import type { Row } from '#core/names/messages/fields'

/** What every battle reads. */
const ALWAYS = ['HERO', 'ELF', 'HEROHOUGONG', 'KEEPSAKE', 'SKILLNEW', 'SKILLNEWGROUP', 'SOUL']

type Calls = (value: unknown) => boolean
const read: { field: string; tables: readonly string[]; calls: Calls }[] = []

const isFilled: Calls = (value) => Boolean(value) && (typeof value !== 'object' || Object.keys(value ?? {}).length > 0)

/**
 * A source names the tables that it reads, and the field that calls for them: of a combatant, a side, the stage or the record
 * itself. A table that is not loaded answers like an empty one, and the battle would end differently.
 */
export function reads(field: string, tables: readonly string[], calls = isFilled): void {
  read.push({ field, tables, calls })
}

function holders(record: LaunchRecord): Row[] {
  const fights = [record, ...(record.waves_info ?? [])]
  const teams = [
    ...fights.flatMap(({ hero_data }) => Object.values(hero_data)),
    ...Object.values(record.monster_info ?? {}),
  ]
  return [
    ...fights.map((fight) => ({ ...fight })),
    record.stage_data ?? {},
    ...teams.flatMap((team) => Object.values(team)),
    ...fights.flatMap(({ yao_data, zdinfo }) => [
      ...Object.values(yao_data ?? {}).flat(),
      ...Object.values(zdinfo ?? {}),
    ]),
  ]
}

/** The tables that must be loaded before the record runs; without a record, all that any could need. */
export function tables_of(record?: LaunchRecord): string[] {
  const all = record && holders(record)
  const called = read.filter(({ field, calls }) => !all || all.some((holder) => calls(holder[field])))
  return [...new Set([...ALWAYS, ...called.flatMap(({ tables }) => tables)])]
}
