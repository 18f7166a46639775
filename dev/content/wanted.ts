import { readdirSync, readFileSync } from 'node:fs'
import { ROOT, type Text, type Texts } from './source'
import { all_texts } from './texts'

/** Texts that code and skins ask for by key. */
const WANTED = /\bLang(?:\.(\w+)|\['([^'\\]+)'\])/g

/** Texts that are asked for and that no file of content/lang has. */
function missing(texts: Texts, root: string): string[] {
  const faults: string[] = []
  for (const name of readdirSync(root, { recursive: true, encoding: 'utf8' })) {
    if (!/\.(ts|skin\.xml)$/.test(name) || name.endsWith('.test.ts')) continue
    const text = readFileSync(`${root}/${name}`, 'utf8')
    for (const match of text.matchAll(WANTED)) {
      const key = match[1] ?? match[2] ?? ''
      if (Object.hasOwn(texts, key)) continue
      const line = text.slice(0, match.index).split('\n').length
      faults.push(`${root}/${name}:${line} Lang.${key} is in no file of ${ROOT}/lang`)
    }
  }
  return faults
}

const strings = (text: Text): string[] =>
  typeof text === 'string' ? [text] : typeof text === 'object' ? Object.values(text).flatMap(strings) : []

/** Slots are {0}, keywords {0red0}: whatever remains of a brace would be shown. */
export function odd_braces(text: string): boolean {
  let rest = text
  for (let before = ''; before !== rest; ) {
    before = rest
    rest = rest.replace(/\{(\d+)\}|\{(\d+)[^{}]*\2\}/g, '')
  }
  return /[{}]/.test(rest)
}

/** Missing texts, keys that two files have, and slots that cannot be filled. */
export function text_faults(root = 'src'): string[] {
  const broken: string[] = []
  const texts = all_texts(ROOT, ({ message }) => broken.push(message))
  const odd = Object.entries(texts).filter(([, text]) => strings(text).some(odd_braces))
  return [
    ...broken,
    ...missing(texts, root),
    ...odd.map(([key]) => `${ROOT}/lang: the braces of "${key}" do not match`),
  ]
}
