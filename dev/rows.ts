import type { Plugin } from 'vite'
import { promises, Shapes } from './answers'

/** Table > column > what its type promises: see src/core/tables/columns.ts. */
export const columns_of_types = (root = '.'): Record<string, Record<string, string>> =>
  Shapes.below(root).columns('src/core/tables/rows/Rows.ts', 'Rows')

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

/** What the types of all rows promise. */
export const rows = (): Plugin => promises('rows', (root) => ({ promised: packed_columns(root) }))
