import { createHash } from 'node:crypto'
import { bundles, single, tables_of } from '#core/names/tables'
import { SPARE } from './columns'
import { type Complain, ROOT, read_pages, read_table, table_names } from './source'
import { text_parts } from './text_parts'
import { all_texts, start_texts, traditional } from './texts'

/** Made when asked for, not kept as files. */
const MADE: Record<string, (root: string) => unknown> = {
  OZLANG: (root) => ({ name: '语言', data: all_texts(root) }),
  OZLANGTW: (root) => ({ name: '語言', data: traditional(all_texts(root)) }),
  OZLANG_START: (root) => ({ name: '语言', data: start_texts(root) }),
  OZLANGTW_START: (root) => ({ name: '語言', data: traditional(start_texts(root)) }),
  NEWGUIDEANICONFIG: (root) => ({ name: '引导动画', data: read_pages(root) }),
  JSONVER: (root) => version_table(versions(root)),
}

const version_table = (rows: string[][]) => ({ name: '版本', data: [['name', 'ver', 'bundle'], ...rows] })
export const version_of = (text: string): string => createHash('sha1').update(text).digest('hex').slice(0, 8)

/** A table that nobody has filled yet is empty: the views that ask for it still open. */
const table_text = (name: string, filled: ReadonlySet<string>, root: string): string =>
  JSON.stringify(filled.has(name) ? read_table(name, root) : { name: '', data: [[]] })

const is_bundle = (name: string): name is keyof typeof bundles => Object.hasOwn(bundles, name)

/**
 * The text of `json/<name>.json`: a table, the tables of a bundle joined by "||", the language table of either script
 * or the version file. Nothing when there is no such table.
 */
export function table_file(name: string, root = ROOT): string | undefined {
  const make = MADE[name]
  if (make) return JSON.stringify(make(root))
  const filled = new Set(table_names(root))
  if (is_bundle(name))
    return tables_of(bundles[name])
      .map((table) => table_text(table, filled, root))
      .join('||')
  return filled.has(name) || known.has(name) ? table_text(name, filled, root) : undefined
}

const known: ReadonlySet<string> = new Set([single, ...Object.values(bundles)].flatMap(tables_of))

/** One row a file, so that a page fetches again what has changed and nothing else; the tables of a bundle follow in its order. */
function versions(root: string): string[][] {
  const rows: string[][] = []
  const add = (name: string, bundle: string): void => {
    const text = table_file(name.replace('OZLANGTW', 'OZLANG'), root) ?? ''
    rows.push([name, version_of(text), bundle])
  }
  for (const name of file_names(root)) if (name !== 'JSONVER') add(name, '')
  for (const [bundle, names] of Object.entries(bundles)) for (const name of tables_of(names)) add(name, bundle)
  return rows
}

/** A file as it stands in `tw/json/`. The dictionary would garble what is traditional already: 征戰 would become 徵戰. */
export const traditional_file = (name: string, text: string): string =>
  name.startsWith('OZLANGTW') ? text : traditional(text)

/** Tables that the game reads and that have no file. */
export function missing_tables(): string[] {
  const there = new Set([...Object.keys(MADE), ...tables_of(SPARE), ...table_names()])
  return [...known].filter((name) => !there.has(name))
}

/** The files that are served while developing too. */
export function file_names(root = ROOT): string[] {
  const bundled = new Set(Object.values(bundles).flatMap(tables_of))
  const alone = [...tables_of(single), ...table_names(root)].filter((name) => !bundled.has(name))
  return [...new Set([...Object.keys(MADE), ...alone, ...Object.keys(bundles)])]
}

/** The files of the production build by name. Only it has the language table in parts as well. */
export function built_files(): Record<string, string> {
  const parts = Object.entries(text_parts()).flatMap(([part, data]): [string, string][] => [
    [`OZLANG_${part}`, JSON.stringify({ name: '语言', data })],
    [`OZLANGTW_${part}`, JSON.stringify({ name: '語言', data: traditional(data) })],
  ])
  const rows = [...versions(ROOT), ...parts.map(([name, text]) => [name, version_of(text), ''])]
  const tables = file_names().map((name) => [name, table_file(name) ?? ''])
  return { ...Object.fromEntries([...tables, ...parts]), JSONVER: JSON.stringify(version_table(rows)) }
}

/** Throws when one of the files is broken, and says where. */
export function refuse_broken(root = ROOT): void {
  const refuse: Complain = (error) => {
    throw error
  }
  for (const name of table_names(root)) read_table(name, root, refuse)
  all_texts(root, refuse)
  read_pages(root, refuse)
}
