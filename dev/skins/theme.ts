import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import type { Pieces } from './pieces'
import { type Element, Fault, parse } from './xml'

/** What the theme gives layouts to name. */
export interface Theme {
  readonly colors: ReadonlyMap<string, number>
  /** Each named style, on the component it is for. */
  readonly styles: ReadonlyMap<string, Element>
  readonly pieces: Pieces
}

const COLOR = /^ {2}(\w+): 0x([\da-f]{6}),/gm

const read = (file: string) => ({ file, text: existsSync(file) ? readFileSync(file, 'utf8') : '' })

function readStyles(file: string): Map<string, Element> {
  const styles = new Map<string, Element>()
  if (!existsSync(file)) return styles
  for (const element of parse(read(file)).children) {
    const name = element.attributes.get('name')
    if (!name) throw new Fault('a style has a name', element)
    if (styles.has(name.value)) throw new Fault(`two styles are called "${name.value}"`, name)
    styles.set(name.value, element)
  }
  return styles
}

export function readTheme(folder: string): Theme {
  const pieces = join(folder, 'pieces')
  const colors = read(join(folder, 'colors.ts')).text.matchAll(COLOR)
  const files = existsSync(pieces) ? readdirSync(pieces).filter((name) => name.endsWith('.xml')) : []
  return {
    colors: new Map([...colors].map(([, name = '', hex = '']) => [name, Number.parseInt(hex, 16)])),
    styles: readStyles(join(folder, 'styles.xml')),
    pieces: new Map(files.map((name) => [basename(name, '.xml'), parse(read(join(pieces, name)))])),
  }
}
