/** Tells the compiler which views and texts there are. */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Text } from '../content/source'

/** The files that src/core/views/files.ts finds. */
const VIEW_FILE = /^(?!boot\/|core\/|engine\/|battle\/sim\/)\w+\/(?!state\/)\w+\/([A-Z]\w*)\.ts$/

const extension = (module: string, name: string, lines: readonly string[]): string =>
  ['export {}', `declare module '${module}' {`, `  interface ${name} {`, ...lines, '  }', '}', ''].join('\n')

/** gen/views.ts: every class that can be had by its name. */
export function viewTypes(src: string): string {
  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).map((file) => file.replaceAll('\\', '/'))
  const lines = files.sort().flatMap((file) => {
    const name = VIEW_FILE.exec(file)?.[1]
    const header = new RegExp(`^export class ${name}\\b(<\\w+ = )?`, 'm')
    const found = name && header.exec(readFileSync(join(src, file), 'utf8'))
    if (!found) return []
    const type = `import('#${file.slice(0, -3)}').${name}`
    return [`    ${name}: ${found[1] ? `WithDefaults<${type}>` : `typeof ${type}`}`]
  })
  return extension('#core/views/names', 'Views', lines)
}

/** gen/texts.ts: the key of every text, and "key.1" for those in a list or record. */
export function textTypes(texts: Text): string {
  const keys = Object.entries(texts).flatMap(([key, text]) =>
    typeof text === 'string' ? [key] : Object.keys(text).map((entry) => `${key}.${entry}`),
  )
  const lines = keys.map((key) => `    ${JSON.stringify(key)}: string`)
  return extension('#core/tables/Lang', 'Texts', lines)
}
