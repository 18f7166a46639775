/**
 * Which folder may import which at run time: boot > feature > ui > core > engine. Of another feature, views may import
 * `common/` and everybody the rules in `state/`; all else is reached by name. Types (`import type`) may come from anywhere.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join, posix } from 'node:path'
import { Classes } from './skins/classes'

const LAYERS = ['engine', 'core', 'ui', 'FEATURE', 'boot']
const FEATURE = LAYERS.indexOf('FEATURE')
const IMPORT =
  /^(?:import|export)\s+(?!type\b)(?:[^'"`;]*?\sfrom\s+)?['"]([^'"]+)['"]|\bimport\(\s*['"]([^'"]+)['"]\s*\)/gm
/** What a layout imports by naming it: a class, or another layout. */
const NAMED = /<([A-Z]\w*)|[sS]kin\w*="(\w+)"/g

const topOf = (path: string) => path.split('/')[0] ?? ''
const level = (path: string) => (LAYERS.includes(topOf(path)) ? LAYERS.indexOf(topOf(path)) : FEATURE)
const isState = (path: string) => /^\w+\/state\//.test(path)
const isCommon = (path: string) => /^\w+\/common\//.test(path)
const isRule = (path: string) => isState(path) && /\/[a-z]\w*(\.ts)?$/.test(path)
const isBattleRule = (path: string) => /^(core\/battle|battle\/sim)\//.test(path)
const isDrawn = (path: string) => /^(engine\/(?!clock|attempt)|ui\/)/.test(path) || isViews(path)
const isTopic = (path: string) => isViews(path) && !isCommon(path)

/** Is that path below src/ in a feature's `common/`, or in one of its topics? */
export const isViews = (path: string): boolean => level(path) === FEATURE && !isState(path) && !isBattleRule(path)

/** Why `file` may not import `target`, or nothing. Both are paths below src/. Everybody may read content. */
export function objection(file: string, target: string): string {
  const posed = file.endsWith('.states.ts')
  if (target.startsWith('../content/') || (posed && target.startsWith('../dev/'))) return ''
  if (target.startsWith('../')) return 'The game takes only content/ from outside src/.'
  if (level(target) > level(file))
    return `${topOf(file)} lies below ${topOf(target)}: send a notice, or use "import type".`
  if (isBattleRule(file) && isDrawn(target)) return 'Battle rules run in plain Node: no drawing.'
  if (level(file) !== FEATURE) return ''
  if (isState(file) && isDrawn(target)) return 'State runs without a screen: no drawing, no views.'
  if (isRule(file) && isState(target) && !isRule(target))
    return 'Every feature may import these rules: they reach state through retrv.'
  if (isCommon(file) && isTopic(target) && !posed) return 'common/ would take that topic along wherever it is used.'
  if (level(target) === FEATURE && topOf(target) !== topOf(file) && !isCommon(target) && !isRule(target))
    return `Another feature's own code: open its view by name, read its state through retrv.`
  return ''
}

/** A run-time import, as it is written and as a path below src/; a package has no such path. */
interface Import {
  file: string
  line: number
  written: string
  target?: string
}

const lineOf = (text: string, offset: number) => text.slice(0, offset).split('\n').length
const told = ({ file, line, written }: Import) => `src/${file}:${line} imports ${written}`

/** The code and the layouts below src/, without tests. */
const sources = (src: string): string[] =>
  readdirSync(src, { recursive: true, encoding: 'utf8' })
    .map((name) => name.replaceAll('\\', '/'))
    .filter((file) => /(?<!\.test)\.ts$|\.skin\.xml$/.test(file))
    .sort()

const importsOf = (file: string, text: string): Import[] =>
  [...text.matchAll(IMPORT)].map(({ 1: fixed, 2: late, index }) => {
    const written = fixed ?? late ?? ''
    const beside = written.startsWith('.') ? posix.join(posix.dirname(file), written) : undefined
    const named = written.replace(/^#dev\//, '#../dev/').slice(1)
    return { file, line: lineOf(text, index), written, target: written.startsWith('#') ? named : beside }
  })

/** What the `common/` of one feature imports of another's, in code or by its layouts. */
function borrowed(src: string): Import[] {
  const classes = new Classes(src)
  const files = sources(src).filter((file) => isCommon(file) && !file.endsWith('.states.ts'))
  const namedIn = (file: string, text: string): Import[] =>
    [...text.matchAll(NAMED)].map(({ 1: tag, 2: skin, index }) => ({
      file,
      line: lineOf(text, index),
      written: tag ?? skin ?? '',
      target: tag ? classes.get(tag)?.path : files.find((other) => other.endsWith(`/${skin}.skin.xml`)),
    }))
  return files
    .flatMap((file) => (file.endsWith('.ts') ? importsOf : namedIn)(file, readFileSync(join(src, file), 'utf8')))
    .filter(({ file, target = '' }) => isCommon(target) && topOf(target) !== topOf(file))
}

/** The features that have a `common/`, each after those that it imports; and the circles that forbid such an order. */
export function commons(src: string): { order: string[]; circles: Import[][] } {
  const imports = borrowed(src)
  const order = new Set<string>()
  const circles: Import[][] = []
  function visit(feature: string, way: Import[]): void {
    const begin = way.findIndex(({ file }) => topOf(file) === feature)
    if (begin >= 0) circles.push(way.slice(begin))
    if (begin >= 0 || order.has(feature)) return
    const own = imports.filter(({ file }) => topOf(file) === feature)
    for (const [other, step] of new Map(own.map((one) => [topOf(one.target ?? ''), one]))) visit(other, [...way, step])
    order.add(feature)
  }
  for (const file of sources(src)) if (isCommon(file)) visit(topOf(file), [])
  return { order: [...order], circles }
}

function misplaced(file: string): string {
  const folders = file.split('/').slice(0, -1)
  if (folders.some((name) => /\W/.test(name)))
    return "lies in a folder whose name has more than letters, digits and '_'"
  if (level(file) === FEATURE && folders.length === 1) return "lies in a feature's root: state/, common/ or a topic?"
  if (file.endsWith('.feature.ts') && !isState(file)) return 'is only found below state/'
  return ''
}

function faultsOf(file: string, text: string): string[] {
  const found = [misplaced(file)].filter(Boolean).map((why) => `src/${file}:1 ${why}`)
  if (!file.endsWith('.ts')) return found
  for (const one of importsOf(file, text)) {
    const draws = one.written === 'pixi.js' && topOf(file) !== 'engine'
    const why = draws ? 'Only engine/ draws: use its components.' : one.target && objection(file, one.target)
    if (why) found.push(`${told(one)}: ${why}`)
  }
  return found
}

/** Every forbidden import and every file that is misplaced, as "path:line message". */
export const faults = (src = 'src'): string[] => [
  ...sources(src).flatMap((file) => faultsOf(file, readFileSync(join(src, file), 'utf8'))),
  ...commons(src).circles.map(
    (circle) => `${circle.map(told).join(', ')}: These common/ folders form a circle: make one of the views by name.`,
  ),
]
