/** Every text on the screen by key: a text, or a list or record of texts. Filled by the language table before the first screen. */
// biome-ignore lint/suspicious/noExplicitAny: what a key holds is the language table's matter
export const Lang: Record<string, any> = {}
