import { without_proxies } from '#core/facade/proxies'
import { with_tables } from '#core/tables/ApiTool'
import { type Language, with_texts } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { read_table, table_names } from '#dev/tables'
import texts from '../../content/lang/battle.json'

const made = new WeakMap<object, readonly object[]>()

/** A server can rely on its own tables: they have the columns that an owner's may lack. */
type Whole<R> = { [Column in keyof R]: Exclude<R[Column], undefined> }

/** Tables that were read since somebody emptied this: so a test learns what a handler goes by. */
export const read_lately = new Set<string>()

/** The rows of a table as the game's content has them now. */
export function rows<N extends keyof Rows>(name: N): Whole<Rows[N]>[] {
  read_lately.add(name)
  const { data } = read_table(name)
  const [header, ...lines] = data
  const all =
    made.get(data) ??
    lines.map((cells) => Object.freeze(Object.fromEntries(header.map((column, index) => [column, cells[index]]))))
  made.set(data, all)
  return [...all] as Whole<Rows[N]>[]
}

/** Runs rules of the client's that look their tables up themselves. */
export function with_content<T>(reckon: () => T): T {
  let names: readonly string[] | undefined
  const read = (name: string) => {
    names ??= table_names()
    read_lately.add(name)
    return names.includes(name) ? read_table(name).data : []
  }
  return with_tables(read, reckon)
}

/**
 * Rules of battles that stand among the texts: what awakened forms add to talent, what formations do, and where the additions
 * of weapons count.
 */
const RULES: Partial<Language> = {
  cst2tl: texts.cst2tl,
  zhenfaj19: texts.zhenfaj19,
  spaceweapon88: texts.spaceweapon88 as Language['spaceweapon88'],
}

/** Runs them as a server does: they find nothing else of a page, neither its state nor its other texts. */
export const by_rules = <T>(reckon: () => T): T => with_texts(RULES, () => without_proxies(() => with_content(reckon)))
