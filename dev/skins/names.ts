/** Tells the compiler which views and texts there are. */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Text, Texts } from '../content/source'

/** The files that src/core/views/files.ts finds. */
const VIEW_FILE = /^(?!boot\/|core\/|engine\/|battle\/sim\/)\w+\/(?!state\/)\w+\/([A-Z]\w*)\.ts$/

const extension = (module: string, name: string, lines: readonly string[]): string =>
  ['export {}', `declare module '${module}' {`, `  interface ${name} {`, ...lines, '  }', '}', ''].join('\n')

/** What the comment before a class says, in one line. */
function comment_of(name: string, source: string): string[] {
  const before = source.slice(0, source.search(new RegExp(`^export class ${name}\\b`, 'm'))).trimEnd()
  if (!before.endsWith('*/')) return []
  const words = before.slice(before.lastIndexOf('/**')).replace(/\n \*(?!\/)/g, '')
  return [`    ${words.replace(/\s+/g, ' ')}`]
}

/** gen/views.ts: every class that can be had by its name, and what it is. */
export function viewTypes(src: string): string {
  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).map((file) => file.replaceAll('\\', '/'))
  const lines = files.sort().flatMap((file) => {
    const name = VIEW_FILE.exec(file)?.[1]
    const header = new RegExp(`^export class ${name}\\b(<\\w+ = )?`, 'm')
    const source = name ? readFileSync(join(src, file), 'utf8') : ''
    const found = header.exec(source)
    if (!name || !found) return []
    const type = `import('#${file.slice(0, -3)}').${name}`
    return [...comment_of(name, source), `    ${name}: ${found[1] ? `WithDefaults<${type}>` : `typeof ${type}`}`]
  })
  return extension('#core/views/names', 'Views', lines)
}

/** gen/texts.ts: the key of every text, and "key.1" for those in a list or record. */
export function textTypes(texts: Texts): string {
  const keys = Object.entries(texts).flatMap(([key, text]) =>
    typeof text === 'string' ? [key] : Object.keys(text).map((entry) => `${key}.${entry}`),
  )
  const lines = keys.map((key) => `    ${JSON.stringify(key)}: string`)
  return extension('#core/tables/Lang', 'Texts', lines)
}

const COMMENT_LENGTH = 300

/** As an editor shows it: the text, or each entry behind its key. */
function comment(text: Text): string {
  const told = typeof text === 'object' ? Object.entries(text).map((entry) => entry.map(written).join(' ')) : [text]
  return told.join(' | ').replaceAll('*/', '* /').replace(/\s+/g, ' ').slice(0, COMMENT_LENGTH)
}

const written = (text: Text): string => (typeof text === 'object' ? JSON.stringify(text) : String(text))

const ANY_ID = /^(?:[\d_-]+|default)$/

/** Of a record whose entries belong to rows of a table any id may be asked for. Of others the compiler knows each entry. */
function valueType(text: Text): string {
  if (typeof text !== 'object') return typeof text
  if (Array.isArray(text)) return `[${text.map(() => 'any').join(', ')}]`
  const keys = Object.keys(text)
  if (!keys.length || keys.some((key) => ANY_ID.test(key))) return 'Record<string, any>'
  return `{ ${keys.map((key) => `${JSON.stringify(key)}: any`).join('; ')} }`
}

/** gen/language.ts: what each key holds, with the text itself as its comment. */
export function languageType(texts: Texts): string {
  const lines = Object.entries(texts).flatMap(([key, text]) => [
    `    /** ${comment(text)} */`,
    `    ${JSON.stringify(key)}: ${valueType(text)}`,
  ])
  return extension('#core/tables/Lang', 'Language', lines)
}
