import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { expand, type Pieces } from './pieces'
import { type Element, Fault, parse, type Source } from './xml'

/** What the theme gives layouts to name. */
export interface Theme {
  readonly colors: ReadonlyMap<string, number>
  /** The component that each named style is for. */
  readonly styles: ReadonlyMap<string, string>
  /** The skins that stand in the theme's own files. */
  readonly skins: ReadonlySet<string>
  readonly pieces: Pieces
}

const COLOR = /^ {2}(\w+): 0x([\da-f]{6}),/gm

export const read = (file: string): Source => ({ file, text: readFileSync(file, 'utf8') })

/** All files of the theme's own styles and skins, or its pieces. */
export const themeFiles = (folder: string): Source[] =>
  existsSync(folder)
    ? readdirSync(folder)
        .filter((name) => /^\w+\.xml$/.test(name))
        .map((name) => read(join(folder, name)))
    : []

/** The named styles and skins of one theme file. */
export const entries = (source: Source, pieces: Pieces): Element[] =>
  parse(source).children.flatMap((element) => expand(element, pieces))

export function readTheme(folder: string): Theme {
  const colors = existsSync(folder) ? read(join(folder, 'colors.ts')).text.matchAll(COLOR) : []
  const pieces = new Map(
    themeFiles(join(folder, 'pieces')).map((source) => [basename(source.file, '.xml'), parse(source)]),
  )
  const styles = new Map<string, string>()
  const skins = new Set<string>()
  for (const element of themeFiles(folder).flatMap((source) => entries(source, pieces))) {
    const name = element.attributes.get('name')
    if (!name) throw new Fault('what a theme holds has a name', element)
    if (styles.has(name.value) || skins.has(name.value)) throw new Fault(`"${name.value}" is there already`, name)
    if (element.name === 'skin') skins.add(name.value)
    else styles.set(name.value, element.name)
  }
  return {
    colors: new Map([...colors].map(([, name = '', hex = '']) => [name, Number.parseInt(hex, 16)])),
    styles,
    skins,
    pieces,
  }
}
