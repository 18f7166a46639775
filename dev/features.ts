import { readdirSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { normalizePath, type Plugin } from 'vite'
import { FIRST } from '../src/boot/first'

const MODULE = 'virtual:features/'
const GIVES = new RegExp(`\\b(?:${FIRST.join('|')})(?=\\s*[:(])`)

const LATER = /^ {2}later: true,$/m

/** Feature files, by their path below src/. */
export const FEATURE = /^\w+\/state\/.*\.feature\.ts$/

/** Does that feature file come with the game pack? The answer is that of `comes_first`, before the file can run. */
export function file_comes_first(file: string): boolean {
  const text = readFileSync(file, 'utf8')
  return GIVES.test(text) && !LATER.test(text)
}

const found = (src: string): string[] =>
  readdirSync(src, { recursive: true, encoding: 'utf8' })
    .map(normalizePath)
    .filter((path) => FEATURE.test(path))
    .sort()

/** Modules with all feature files by their path: `first` those of the game pack, `later` the others. */
export function features(): Plugin {
  let src = 'src'
  return {
    name: 'features',
    configResolved({ root }) {
      src = resolve(root, 'src')
    },
    resolveId: (id) => (id.startsWith(MODULE) ? `\0${id}` : null),
    load(id) {
      if (!id.startsWith(`\0${MODULE}`)) return null
      const first = id.endsWith('first')
      const files = found(src).filter((file) => file_comes_first(`${src}/${file}`) === first)
      const imports = files.map((file, place) => `import { feature as f${place} } from '/src/${file}'`)
      const entries = files.map((file, place) => `'../${file}': f${place}`)
      return `${imports.join('\n')}\nexport const found = { ${entries.join(', ')} }`
    },
  }
}
