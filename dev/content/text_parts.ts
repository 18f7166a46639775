/**
 * The built game fetches its texts with the code that names them. So code writes a key out, or as `name${number}` or
 * `name_${word}`: the text of one that is put together otherwise is missing, and in the built game only.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { isViews } from '../layers'
import { ROOT, type Texts } from './source'
import { all_texts, start_texts } from './texts'

const HOME = 'HOME'
const COMMON = 'COMMON'
const CODE = /(?<!\.test|\.states)\.(?:ts|xml)$/
/** Content may name texts too. */
const DATA = /^(?!lang\/|art\/).*\.json$/
/** A word, with the opening of the slot behind it if it begins a key that is put together: `fzsb${status}`. */
const WORD = /\w+(?:\$\{)?/g

const files_in = (folder: string, kind: RegExp): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((file) => file.replaceAll('\\', '/'))
    .filter((file) => kind.test(file))

function part_of(file: string): string {
  const [feature = '', folder] = file.split('/')
  if (!isViews(file)) return HOME
  return folder === 'common' ? COMMON : feature.toUpperCase()
}

/** All words of each part's files. */
function words_by_part(src: string, root: string): Map<string, Set<string>> {
  const parts = new Map([HOME, COMMON].map((part) => [part, new Set<string>()]))
  function read(part: string, path: string): void {
    const words = parts.get(part) ?? new Set()
    for (const word of readFileSync(path, 'utf8').match(WORD) ?? []) words.add(word)
    parts.set(part, words)
  }
  for (const file of files_in(root, DATA)) read(HOME, `${root}/${file}`)
  for (const file of files_in(src, CODE)) read(part_of(file), `${src}/${file}`)
  return parts
}

/** The words by which code may name a key: itself, or its beginning before a number or up to a "_". */
function spellings(key: string): string[] {
  const cuts = [...key.matchAll(/(?=-?\d+$)|(?<=_)/g)]
  return [key, ...cuts.map(({ index }) => `${key.slice(0, index)}\${`)]
}

/**
 * The texts beyond the start screen's. HOME has those of the frame and of all state, COMMON those of every `common/`,
 * and a part for each feature those of its topics. What nothing names is in no part.
 */
export function text_parts(src = 'src', root = ROOT): Record<string, Texts> {
  const texts = Object.entries(all_texts(root))
  const earlier = new Set(Object.keys(start_texts(root)))
  const parts: Record<string, Texts> = {}
  for (const [part, words] of words_by_part(src, root)) {
    const own = texts.filter(([key]) => !earlier.has(key) && spellings(key).some((word) => words.has(word)))
    parts[part] = Object.fromEntries(own)
    if (part === HOME || part === COMMON) for (const [key] of own) earlier.add(key)
  }
  return parts
}
