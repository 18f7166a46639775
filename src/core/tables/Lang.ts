/** Every text on the screen by key: a text, or a list or record of texts. Filled by the language table before the first screen. */
// biome-ignore lint/suspicious/noExplicitAny: what a key holds is the language table's matter
export const Lang: Record<string, any> = {}

/** The keys of all texts; of one in a list "key.1". The skins step fills it in: gen/texts.ts. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by generated code
export interface Texts {}
