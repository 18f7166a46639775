// biome-ignore lint/suspicious/noExplicitAny: what a key holds is the language table's matter
type Language = Record<string, any>

const texts: Language = {}
let hidden = false

/** For a server inside the page: it has no texts, like one in a process of its own. */
export function without_texts<T>(reckon: () => T): T {
  const before = hidden
  hidden = true
  try {
    return reckon()
  } finally {
    hidden = before
  }
}

/** Every text on the screen by key: a text, or a list or record of texts. Filled by the language table before the first screen. */
export const Lang: Language = import.meta.env?.DEV
  ? new Proxy(texts, { get: (all, key) => (hidden ? undefined : Reflect.get(all, key)) })
  : texts

/** The keys of all texts; of one in a list "key.1". The skins step fills it in: gen/texts.ts. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by generated code
export interface Texts {}
