import type { Rows } from '#core/tables/rows/Rows'
import { read_table } from '../content/source'

/** The rows of a table as the game's content has them now. */
export function rows<N extends keyof Rows>(name: N): Rows[N][] {
  const [header, ...lines] = read_table(name).data
  return lines.map((cells) => Object.fromEntries(header.map((column, index) => [column, cells[index]]))) as Rows[N][]
}
