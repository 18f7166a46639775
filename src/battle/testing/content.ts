import { readFileSync } from 'node:fs'
import { ApiTool } from '#core/tables/ApiTool'

/** The tables that battles, their records and their teams read. */
const TABLES = [
  ...['HERO', 'ELF', 'HEROHOUGONG', 'KEEPSAKE', 'SKILLNEW', 'SKILLNEWGROUP', 'SOUL', 'STAGE'],
  ...['TAIMIAOTESTSTAGE', 'TAIMIAOTESTBATTLE', 'GHTLSTAGE', 'GHTLBATTLE', 'ELFBATTLE', 'TOWERSTAGE', 'TOWERBATTLENEW'],
  ...['ACTZUDUISTAGE', 'HY_BATTLE', 'SSZFGUAIDIAN', 'EQUIP', 'HEROUPGRADE', 'HEROEQUIP', 'QUALITYADD', 'STARADD'],
]

/** Loads the shipped content into the table access, as the page would. */
export function loadContent(names: readonly string[] = TABLES): void {
  for (const name of names) {
    if (!ApiTool.getAPI2(name)) ApiTool.add_json(readFileSync(`content/tables/${name}.json`, 'utf8'), name)
  }
}
