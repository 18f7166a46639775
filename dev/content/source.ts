import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { basename } from 'node:path'
import { Advice } from '../Advice'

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

const read = new Map<string, { time: number; value: unknown }>()

/** The file's value, read again when it has changed. */
export function read_json(file: string): unknown {
  const time = statSync(file).mtimeMs
  const known = read.get(file)
  if (known?.time === time) return known.value
  const text = readFileSync(file, 'utf8')
  let value: unknown
  try {
    value = JSON.parse(text)
  } catch (error) {
    const place = Number(/position (\d+)/.exec(String(error))?.[1] ?? text.length)
    throw new ContentError(
      file,
      text.slice(0, place).split('\n').length,
      'is no JSON: a comma or quote is missing or too many',
    )
  }
  read.set(file, { time, value })
  return value
}

const names = (folder: string): string[] =>
  readdirSync(folder)
    .filter((file) => file.endsWith('.json'))
    .map((file) => basename(file, '.json'))
    .sort()

export const table_names = (root = ROOT): string[] => names(`${root}/tables`)

/** A table as its file has it. Throws when a row would reach the game with values under the wrong columns. */
export function read_table(name: string, root = ROOT): Table {
  const file = `${root}/tables/${name}.json`
  const { name: title, data } = read_json(file) as Partial<Table>
  if (typeof title !== 'string' || !Array.isArray(data) || !Array.isArray(data[0]))
    throw new ContentError(file, 1, 'must be {"name": title, "data": [columns, row, ...]}')
  const [header, ...rows] = data
  if (new Set(header).size !== header.length) throw new ContentError(file, 2, 'names a column twice')
  const broken = rows.findIndex((row) => row.length !== header.length)
  if (broken >= 0) {
    const found = rows[broken]?.length
    throw new ContentError(file, broken + 3, `row ${broken + 1} has ${found} values for ${header.length} columns`)
  }
  return { name: title, data }
}

export const feature_names = (root = ROOT): string[] => names(`${root}/lang`)
export const read_texts = (feature: string, root = ROOT): Texts => read_json(`${root}/lang/${feature}.json`) as Texts
/** The moving pages that the new-player guide begins with, if it has any. */
export function read_pages(root = ROOT): Texts {
  const file = `${root}/guide.json`
  return existsSync(file) ? (read_json(file) as Texts) : {}
}
