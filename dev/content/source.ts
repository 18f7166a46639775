import { spawnSync } from 'node:child_process'
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { basename } from 'node:path'
import { columns_of } from '#core/tables/columns'
import { Advice } from '../Advice'
import { packed_columns } from '../rows'

/** What a channel's owner would replace. */
export const ROOT = 'content'

export interface Table {
  /** Title; the file's name is the table's. */
  name: string
  data: [header: string[], ...rows: (string | number)[][]]
}
export type Text = string | number | boolean | readonly Text[] | { readonly [key: string]: Text }
export type Texts = Record<string, Text>

/** A fault in a file of content, with the place to open in an editor. */
export class ContentError extends Advice {
  constructor(file: string, line: number, what: string) {
    super(`${file}:${line} ${what}`)
  }
}

/** JSON keeps only the last of two members with one name. */
function refuse_namesakes(file: string, text: string): void {
  const seen = new Set<string>()
  for (const [place, line] of text.split('\n').entries()) {
    const [, name] = /^ {2}"([^"]+)":/.exec(line) ?? []
    if (!name) continue
    if (seen.has(name)) throw new ContentError(file, place + 1, `has "${name}" twice`)
    seen.add(name)
  }
}

function parse(file: string, text: string): unknown {
  if (!text.trim()) throw new ContentError(file, 1, 'is empty')
  refuse_namesakes(file, text)
  try {
    return JSON.parse(text)
  } catch (error) {
    const place = Number(/position (\d+)/.exec(String(error))?.[1] ?? text.length)
    const line = text.slice(0, place).split('\n').length
    throw new ContentError(file, line, 'is no JSON: a comma or quote is missing or too many')
  }
}

/** Some editors begin a file with a mark that is no part of it. */
export const read_json = (file: string): unknown => parse(file, readFileSync(file, 'utf8').replace(/^\uFEFF/, ''))

/** Hears of a broken file. Only the content check and the build stop for one: it is somebody's work in progress. */
export type Complain = (error: ContentError) => void

const warned = new Set<string>()
export const warn: Complain = ({ message }) => {
  if (!warned.has(message)) console.warn(`Passed over: ${message}`)
  warned.add(message)
}

/** Makes sure of a file's form, or throws. */
type Form<T> = (value: unknown, file: string) => T

function committed<T>(file: string, form: Form<T>): T | undefined {
  try {
    return form(JSON.parse(spawnSync('git', ['show', `HEAD:./${file}`], { encoding: 'utf8' }).stdout), file)
  } catch {
    return undefined
  }
}

const known = new Map<string, { time: number; value: unknown; error?: ContentError }>()

/** The file's value, read again when it has changed. Of a broken file: what was last committed, if anything. */
function read<T>(file: string, form: Form<T>, complain: Complain): T | undefined {
  const time = statSync(file).mtimeMs
  if (known.get(file)?.time !== time)
    try {
      known.set(file, { time, value: form(read_json(file), file) })
    } catch (error) {
      if (!(error instanceof ContentError)) throw error
      known.set(file, { time, value: committed(file, form), error })
    }
  const { value, error } = known.get(file) ?? {}
  if (error) complain(error)
  return value as T | undefined
}

const names = (folder: string): string[] =>
  readdirSync(folder)
    .filter((file) => file.endsWith('.json'))
    .map((file) => basename(file, '.json'))
    .sort()

export const table_names = (root = ROOT): string[] => names(`${root}/tables`)

let promised: Record<string, string> | undefined

/** Each cell as its column's type wants it, for the local server as well as for the page. */
function formed({ name, data: [header, ...rows] }: Table, file: string): Table {
  promised ??= packed_columns()
  const columns = columns_of(basename(file, '.json'), header, promised).filter((column) => header.includes(column.name))
  const lines = rows.map((cells) => columns.map(({ place, read }) => read(cells[place]) as string | number))
  return { name, data: [header, ...lines] }
}

/** No row may reach the game with values under the wrong columns. */
const as_table: Form<Table> = (value, file) => {
  const { name, data } = (value ?? {}) as Partial<Table>
  if (typeof name !== 'string' || !Array.isArray(data) || !Array.isArray(data[0]))
    throw new ContentError(file, 1, 'must be {"name": title, "data": [columns, row, ...]}')
  const [header, ...rows] = data
  if (new Set(header).size !== header.length) throw new ContentError(file, 2, 'names a column twice')
  const broken = rows.findIndex((row) => row?.length !== header.length)
  if (broken >= 0) {
    const found = rows[broken]?.length
    throw new ContentError(file, broken + 3, `row ${broken + 1} has ${found} values for ${header.length} columns`)
  }
  return formed({ name, data }, file)
}
const as_texts: Form<Texts> = (value) => value as Texts

export const read_table = (name: string, root = ROOT, complain = warn): Table =>
  read(`${root}/tables/${name}.json`, as_table, complain) ?? { name: '', data: [[]] }

export const feature_names = (root = ROOT): string[] => names(`${root}/lang`)

export const read_texts = (feature: string, root = ROOT, complain = warn): Texts =>
  read(`${root}/lang/${feature}.json`, as_texts, complain) ?? {}

/** The moving pages that the new-player guide begins with, if it has any. */
export function read_pages(root = ROOT, complain = warn): Texts {
  const file = `${root}/guide.json`
  return (existsSync(file) && read(file, as_texts, complain)) || {}
}
