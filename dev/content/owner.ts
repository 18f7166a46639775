/** An owner's tables: she calls only those columns by their names that she knows from elsewhere, and writes cells in her way. */
import { own_columns } from '#core/tables/columns'
import type { packed_columns } from '../rows'

type Promised = ReturnType<typeof packed_columns>

/** Tables of which that is true of every column, and of some of their names, too. */
const WHOLE = `ADLIBAO BLOOD_CHARM DAILYSIGN ELFSUPPORTLEVEL EQUIPGEMSTAMPLEVEL FRIENDGIFT GEMATTSPECIALSHOW
  GHTRIALPUPPETDROP GUARD_EXTRA HERO_RELA_NUM HJTALENTSTAR HJYLLVLOCK HLCYLEVEL JJCRANKAWARD JNXX LEVEL PINTUUNLOCK
  PJJCAWARD ROTARYEXCHANGE SHENHECRAFT SHOP11POINT UPGRADE_ATTR_COST URGENTHL URGENTLV WUSAWARD WUSEXCHANGE XBSRANK
  XBSSLRANK YFDHSHOP ZINVNAME ZNQREVIEWCONFIG`.split(/\s+/)

/** As an export may write a cell: a number as a text, and nothing as 0. */
const exported = (cell: unknown): unknown => (cell === '' ? 0 : String(cell))

/** A table without the columns that only this game calls so. The page knows what its types promise; others say it. */
function as_exported(table: string, data: readonly (readonly unknown[])[], promised?: Promised): unknown[][] {
  const own = new Set<unknown>(own_columns(table, promised).map(({ name }) => name))
  const [header = []] = data
  const cells = data.map((line) => line.filter((_, place) => !own.has(header[place])))
  return cells.map((line, place) => (place ? line.map(exported) : line))
}

/** The same of a table's file, as a page fetches it. */
export function exported_file(table: string, text: string, promised?: Promised): string {
  const file = JSON.parse(text)
  return Array.isArray(file.data) ? JSON.stringify({ ...file, data: as_exported(table, file.data, promised) }) : text
}

/** As `content/README.md` lists them, but for those that the game does without: tables that share their columns in one line. */
export function own_list(promised: Promised): string {
  const groups = new Map([['all', WHOLE]])
  for (const table of Object.keys(promised).sort()) {
    const columns = own_columns(table, promised).flatMap(({ name, optional }) => (optional ? [] : `\`${name}\``))
    if (columns.length) groups.set(columns.join(', '), [...(groups.get(columns.join(', ')) ?? []), table])
  }
  return [...groups].map(([columns, tables]) => `| ${tables.join(', ')} | ${columns} |\n`).join('')
}
