/** The phone's own sans, for everything that is read. */
let sans = '"PingFang SC","Noto Sans CJK SC","Noto Sans SC","Source Han Sans SC","Microsoft YaHei",sans-serif'
let serif = ''
let serifCharacters: ReadonlySet<string> = new Set()

/** Traditional Chinese names other fonts than simplified. */
export function setSans(families: string): void {
  sans = families
}

/** From now on "serif" is this family, for texts that hold none but these characters. */
export function setSerif(family: string, characters: Iterable<string>): void {
  serif = family
  serifCharacters = new Set(characters)
}

/**
 * The CSS list for the families "sans" and "serif"; any other name is one already.
 * A text with a single character that the serif lacks stands in sans as a whole, and so does all text until it has arrived.
 */
export function familiesFor(name: string, text: string): string {
  if (name === 'sans') return sans
  if (name !== 'serif') return name
  if (!serif) return sans
  for (const character of text) if (!serifCharacters.has(character) && character.trim()) return sans
  return `${serif},${sans}`
}
