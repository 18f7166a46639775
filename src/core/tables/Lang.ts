/** What each key holds: a text, or a list or record of texts. The skins step fills it in: gen/language.ts. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by generated code
export interface Language {}

const texts = {} as Language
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

/** What stands behind a key that is chosen at run time: "key", or "key.1" for an entry of a list or record. */
// biome-ignore lint/suspicious/noExplicitAny: a text, a list or a record
export const text_of = (key: string): any =>
  key.split('.').reduce<unknown>((found, name) => (found as Record<string, unknown> | undefined)?.[name], Lang)

/** The keys of all texts; of one in a list "key.1". The skins step fills it in: gen/texts.ts. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by generated code
export interface Texts {}
