import * as opencc from 'opencc-js'
import { ContentError, feature_names, ROOT, read_json, read_texts, type Text, type Texts, warn } from './source'

/** All texts of the game by key. Each key belongs to one feature's file. */
export function all_texts(root = ROOT, complain = warn): Texts {
  const owner = new Map<string, string>()
  const texts: Texts = {}
  for (const feature of feature_names(root))
    for (const [key, text] of Object.entries(read_texts(feature, root, complain))) {
      const other = owner.get(key)
      if (other) complain(new ContentError(`${root}/lang/${feature}.json`, 1, `"${key}" is also in ${other}.json`))
      owner.set(key, feature)
      texts[key] = text
    }
  return texts
}

/** Features whose texts are shown before the whole language table has arrived. */
const AT_START = ['core', 'login', 'player']

export function start_texts(root = ROOT): Texts {
  const features = feature_names(root).filter((feature) => AT_START.includes(feature))
  return Object.assign({}, ...features.map((feature) => read_texts(feature, root)))
}

let convert: ((text: string) => string) | undefined
let mended: [wrong: RegExp, right: string][] = []
/** Reading the dictionary takes most of a second: only who needs it waits for it. */
function to_traditional(text: string): string {
  if (!convert) {
    convert = opencc.Converter({ from: 'cn', to: 'tw' })
    // What the dictionary gets wrong in this game, and words that one doesn't use in Taiwan.
    const words = read_json(`${ROOT}/traditional.json`) as Record<string, string>
    mended = Object.entries(words).map(([wrong, right]) => [new RegExp(wrong, 'g'), right])
  }
  return mended.reduce((result, [wrong, right]) => result.replace(wrong, right), convert(text))
}

/** Every text in it written in traditional Chinese; keys and numbers stay. */
export function traditional<T extends Text>(text: T): T
export function traditional(text: Text): Text {
  if (typeof text === 'string') return to_traditional(text)
  if (typeof text !== 'object') return text
  if (Array.isArray(text)) return text.map((part: Text) => traditional(part))
  return Object.fromEntries(Object.entries(text).map(([key, part]) => [key, traditional(part)]))
}
