import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import type { Classes } from './classes'
import type { Compiled } from './compile'

const list = (names: Iterable<string>) => [...names].sort()

function imports(names: Iterable<string>, classes: Classes, word: string): string {
  return list(new Set(names))
    .map((name) => `${word} { ${name} } from '#${classes.get(name)?.path}'\n`)
    .join('')
}

const usesStyles = (skin: object) => JSON.stringify(skin).includes('"style":')

/** The module that `import skin from './X.skin.xml'` runs. Classes are read late, for layouts may need each other's. */
export function moduleOf({ skin, needs }: Compiled, classes: Classes): string {
  return `import { defineSkin } from '#engine/skin/registry'
${usesStyles(skin) ? "import '#ui/theme/theme'\n" : ''}${imports(needs, classes, 'import')}export default defineSkin(JSON.parse(${JSON.stringify(JSON.stringify(skin))}), () => ({ ${list(needs).join(', ')} }))
`
}

/** The type that `import skin from './X.skin.xml'` has. */
export function typeOf({ skin, parts }: Compiled, classes: Classes): string {
  const members = [...parts].map(([id, type]) => `  ${id}: ${type}\n`).join('')
  return `import type { SkinOf } from '#engine/skin/Skin'
${imports(parts.values(), classes, 'import type')}declare const skin: SkinOf<'${skin.name}', {
${members}}>
export default skin
`
}

/** Leaves an equal file alone, so that the type check stays incremental. */
export function writeChanged(file: string, text: string): void {
  if (existsSync(file) && readFileSync(file, 'utf8') === text) return
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, text)
}
