/**
 * Which folder may import which at run time: boot > feature > ui > core > engine.
 * Types (`import type`) may come from anywhere; another feature is reached by name.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join, posix } from 'node:path'

const LAYERS = ['engine', 'core', 'ui', 'FEATURE', 'boot']
const FEATURE = LAYERS.indexOf('FEATURE')
const LONGEST = 400
const IMPORT =
  /^(?:import|export)\s+(?!type\b)(?:[^'"`;]*?\sfrom\s+)?['"]([^'"]+)['"]|\bimport\(\s*['"]([^'"]+)['"]\s*\)/gm

const level = (top: string) => (LAYERS.includes(top) ? LAYERS.indexOf(top) : FEATURE)
const isState = (file: string) => /^\w+\/state\//.test(file)

/**
 * Why `file` may not import `target`, or nothing. Both are paths below src/; a package keeps its own name.
 * Everybody may read content.
 */
export function objection(file: string, target: string, local: boolean): string {
  if (target.startsWith('../content/')) return ''
  const [top = '', other = ''] = [file.split('/')[0], target.split('/')[0]]
  if (local && level(other) > level(top)) return `${top} lies below ${other}: send a notice, or use "import type".`
  if (local && level(top) === FEATURE && level(other) === FEATURE && other !== top)
    return `Another feature's code: open its view by name, read its state through Tools.retrv.`
  if (!local && target === 'pixi.js' && top !== 'engine') return 'Only engine/ draws: use its components.'
  const drawn = /^(engine\/(?!clock)|ui\/|pixi\.js)/.test(target)
  if (level(top) === FEATURE && isState(file) && drawn) return 'State runs without a screen: no drawing, no views.'
  if (/^(core\/battle|battle\/sim)\//.test(file) && drawn) return 'Battle rules run in plain Node: no drawing.'
  return ''
}

/** Every forbidden import and every file that grew too long, as "path:line message". */
export function faults(src = 'src'): string[] {
  const found: string[] = []
  for (const name of readdirSync(src, { recursive: true, encoding: 'utf8' })) {
    const file = name.replaceAll('\\', '/')
    if (!file.endsWith('.ts') || file.endsWith('.test.ts')) continue
    const text = readFileSync(join(src, name), 'utf8')
    const lines = text.split('\n').length
    if (lines > LONGEST && !file.startsWith('core/names/'))
      found.push(`src/${file}:1 has ${lines} lines: split it by topic (at most ${LONGEST})`)
    for (const match of text.matchAll(IMPORT)) {
      const from = match[1] ?? match[2] ?? ''
      const target = from.startsWith('#')
        ? from.slice(1)
        : from.startsWith('.')
          ? posix.join(posix.dirname(file), from)
          : from
      const why = objection(file, target, target !== from)
      if (why) found.push(`src/${file}:${text.slice(0, match.index).split('\n').length} imports ${from}: ${why}`)
    }
  }
  return found
}
