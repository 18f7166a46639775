/** What each key holds: a text, or a list or record of texts. The skins step fills it in: gen/language.ts. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by generated code
export interface Language {}

const texts = {} as Language
let seen = texts

/** For a server, in the page or in a process of its own: it has no other texts than these, which are rules. */
export function with_texts<T>(rules: Partial<Language>, reckon: () => T): T {
  const before = seen
  seen = rules as Language
  try {
    return reckon()
  } finally {
    seen = before
  }
}

/** Every text on the screen by key: a text, or a list or record of texts. Filled by the language table before the first screen. */
export const Lang: Language = import.meta.env?.DEV
  ? new Proxy(texts, { get: (_, key) => Reflect.get(seen, key) })
  : texts

/** What stands behind a key that is chosen at run time: "key", or "key.1" for an entry of a list or record. */
// biome-ignore lint/suspicious/noExplicitAny: a text, a list or a record
export const text_of = (key: string): any =>
  key.split('.').reduce<unknown>((found, name) => (found as Record<string, unknown> | undefined)?.[name], Lang)

/** The keys of all texts; of one in a list "key.1". The skins step fills it in: gen/texts.ts. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by generated code
export interface Texts {}

/** The keys of lists of texts. */
export type TextList = { [Key in keyof Texts]: Key extends `${infer List}.0` ? List : never }[keyof Texts]
