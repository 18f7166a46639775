import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { Shapes } from './answers'

const MODULE = 'virtual:rows'

/** Table > column > what its type promises: see src/core/tables/columns.ts. */
export const columns_of_types = (root = '.'): Record<string, Record<string, string>> =>
  new Shapes((file) => {
    const path = join(root, file)
    return existsSync(path) ? readFileSync(path, 'utf8') : undefined
  }).columns('src/core/tables/rows/Rows.ts', 'Rows')

/** As the page gets them: "id name' cost#". */
export const packed = (tables: ReturnType<typeof columns_of_types>): Record<string, string> =>
  Object.fromEntries(
    Object.entries(tables).map(([table, columns]) => [
      table,
      Object.entries(columns)
        .map((column) => column.join(''))
        .join(' '),
    ]),
  )

export const packed_columns = (root?: string): Record<string, string> => packed(columns_of_types(root))

/** A module that tells the page what the types of all rows promise. */
export function rows(): Plugin {
  let root = '.'
  return {
    name: 'rows',
    configResolved(config) {
      root = config.root
    },
    resolveId: (id) => (id === MODULE ? `\0${id}` : null),
    load(id) {
      return id === `\0${MODULE}` ? `export const promised = ${JSON.stringify(packed_columns(root))}` : null
    },
  }
}
