import { existsSync, readFileSync } from 'node:fs'
import { ApiTool } from '#core/tables/ApiTool'
import '../sim/rules'
import { tables_of } from '../sim/tables'

const pathOf = (name: string): string => `content/tables/${name}.json`

/** The tables that battles, their records and their teams read. */
const TABLES = [
  ...['STAGE', ...tables_of().filter((name) => existsSync(pathOf(name)))],
  ...['TAIMIAOTESTSTAGE', 'TAIMIAOTESTBATTLE', 'GHTLSTAGE', 'GHTLBATTLE', 'ELFBATTLE', 'TOWERSTAGE', 'TOWERBATTLENEW'],
  ...[
    'ACTZUDUISTAGE',
    'JMWJBATTLE',
    'HY_BATTLE',
    'SSZFGUAIDIAN',
    'EQUIP',
    'HEROUPGRADE',
    'HEROEQUIP',
    'QUALITYADD',
    'STARADD',
  ],
]

/** Loads the shipped content into the table access, as the page would. */
export function loadContent(names: readonly string[] = TABLES): void {
  for (const name of names) {
    if (!ApiTool.getAPI2(name)) ApiTool.add_json(readFileSync(pathOf(name), 'utf8'), name)
  }
}

/** A table of a test's own: the header, then the rows. */
export const table = (name: string, ...data: unknown[][]): void =>
  ApiTool.add_json(JSON.stringify({ name, data }), name)
