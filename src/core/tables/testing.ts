import { ApiTool } from './ApiTool'
import type { Rows } from './rows/Rows'

/** Puts these rows in the place of a table. A column that a row leaves out is empty. */
export function set_table<N extends keyof Rows>(name: N, rows: readonly Partial<Rows[N]>[]): void {
  const columns = [...new Set(rows.flatMap((row) => Object.keys(row)))] as (keyof Rows[N])[]
  const data = [columns, ...rows.map((row) => columns.map((column) => row[column] ?? ''))]
  ApiTool.add_json(JSON.stringify({ data }), name)
}
