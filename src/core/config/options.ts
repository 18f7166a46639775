const page = globalThis as unknown as Record<string, unknown>

/**
 * An option of the host page: a global of that name, else what the page's function `oz_get_opt_<name>` answers, else null.
 * Callers test for truth, so 0 and "" count as off.
 */
export function oz_get_opt(name: string): unknown {
  if (Object.hasOwn(page, name)) return page[name]
  const ask = page[`oz_get_opt_${name}`]
  return typeof ask === 'function' ? ask() : null
}

/** An option that is a text, or "". */
export function text_opt(name: string): string {
  const value = oz_get_opt(name)
  return typeof value === 'string' || typeof value === 'number' ? String(value) : ''
}

/** The platform's own line at the top of the screen: one text, or a list of them. */
export const platform_line = (): string => [oz_get_opt('oz_plat') || []].flat().join(' ')

function has_word(list: string, word: string): boolean {
  const words = page[list]
  return Array.isArray(words) && words.includes(word)
}

/** Is the debug word on? "buginfo" prints the log, "loadinfo" shows what is loading. The page's address may name some, too. */
export const debugging = (word: string): boolean => has_word('ozdebug', word)

/** Is the word on that steers battles? Only the page's own settings have such words, never its address. */
export const steering = (word: string): boolean => has_word('log_info', word)
