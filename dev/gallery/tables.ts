/** The content for a server inside the page. In a browser, package.json puts this file in the place of ../content/source. */
import files, { versions } from 'virtual:content'
import { bundles, tables_of } from '#core/names/tables'
import type { Table } from '../content/source'

const known = new Map<string, Table>()

export const table_names = (): string[] => Object.keys(files)

export function read_table(name: string): Table {
  const table = known.get(name) ?? JSON.parse(files[name] ?? '{"name":"","data":[[]]}')
  known.set(name, table)
  return table
}

/** The text of `json/<name>.json`. `change` may give each table in it another text. */
export function table_file(name: string, change = (_table: string, text: string) => text): string {
  if (name === 'JSONVER') return versions
  const bundle = bundles[name as keyof typeof bundles]
  // A page in traditional Chinese has all of them translated.
  const tables = bundle ? tables_of(bundle) : [name.replace('OZLANGTW', 'OZLANG')]
  return tables.map((table) => change(table, files[table] ?? '')).join('||')
}
