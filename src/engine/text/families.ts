/** The phone's own sans, for everything that is read. */
const BODY = {
  simplified: '"PingFang SC","Noto Sans CJK SC","Noto Sans SC","Source Han Sans SC","Microsoft YaHei",sans-serif',
  traditional: '"PingFang TC","Noto Sans CJK TC","Noto Sans TC","Source Han Sans TC","Microsoft JhengHei",sans-serif',
}

export type Script = keyof typeof BODY

let body = BODY.simplified
let title = { family: '', characters: new Set<string>() }

export function chooseBody(script: Script): void {
  body = BODY[script]
}

/** The bold serif of titles, and all that it can write. */
export function chooseTitle(family: string, characters: Iterable<string>): void {
  title = { family, characters: new Set(characters) }
}

/** The title's font may lack others: nobody sees that a comma is the body's. */
const WRITTEN = /[\p{L}\p{N}]/u

/**
 * The CSS list for "body" and "title"; any other name is one already. A title with a letter or figure that its font
 * lacks stands in the body's font as a whole, as all titles do until theirs has arrived.
 */
export function familiesFor(name: string, text: string): string {
  if (name === 'body') return body
  if (name !== 'title') return name
  for (const character of text) if (!title.characters.has(character) && WRITTEN.test(character)) return body
  return title.family ? `${title.family},${body}` : body
}
