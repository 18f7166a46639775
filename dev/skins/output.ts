import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import type { Compiled, Names, Values } from './compile'

const list = (names: Iterable<string>) => [...new Set(names)].sort()

const imports = (types: Iterable<string>, { classes }: Names, word: string) =>
  list(types).map((name) => `${word} { ${name} } from '#${classes.get(name)?.path}'`)

const data = (value: object) => `JSON.parse(${JSON.stringify(JSON.stringify(value))})`

/** Defines a skin. Its classes are read late, for layouts may need each other's. */
const define = ({ skin, needs }: Compiled) => `defineSkin(${data(skin)}, () => ({ ${list(needs).join(', ')} }))`

/** What must be loaded before any of these skins is built. */
function preamble(all: readonly Compiled[], names: Names): string[] {
  const skins = list(all.flatMap(({ skins }) => [...skins])).map((file) => `import '/${file}'`)
  const classes = imports(
    all.flatMap(({ needs }) => [...needs]),
    names,
    'import',
  )
  return ["import { defineSkin, defineStyles } from '#engine/skin/registry'", ...skins, ...classes]
}

/** The module that `import skin from './X.skin.xml'` runs. */
export const moduleOf = (compiled: Compiled, names: Names): string =>
  [...preamble([compiled], names), `export default ${define(compiled)}`, ''].join('\n')

/** The module of a theme file. */
export const themeModuleOf = (styles: Record<string, Values>, skins: readonly Compiled[], names: Names): string =>
  [...preamble(skins, names), `defineStyles(${data(styles)})`, ...skins.map(define), ''].join('\n')

/** The type that `import skin from './X.skin.xml'` has. */
export const typeOf = ({ skin, parts }: Compiled, names: Names): string =>
  [
    "import type { SkinOf } from '#engine/skin/Skin'",
    ...imports(parts.values(), names, 'import type'),
    `declare const skin: SkinOf<'${skin.name}', {`,
    ...[...parts].map(([id, type]) => `  ${id}: ${type}`),
    '}>',
    'export default skin',
    '',
  ].join('\n')

/** Leaves an equal file alone, so that the type check stays incremental. */
export function writeChanged(file: string, text: string): void {
  if (existsSync(file) && readFileSync(file, 'utf8') === text) return
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, text)
}
