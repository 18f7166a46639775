const NO_START = new Set('。，、；：！？）》」』】〕〉…—～”’％,.;:!?)]}%>°℃')
const NO_END = new Set('（《「『【〔〈“‘([{<￥$#')

/** Made for the first text that needs it, for that takes long. */
let clusters: Intl.Segmenter | null = null
const COMPOSED = /[\u{10000}-\u{10ffff}]|\u200d|\p{M}/u

/** What a reader counts as one character: an emoji of several code points stays whole. */
export function charactersOf(text: string): string[] {
  if (!COMPOSED.test(text)) return text.split('')
  clusters ??= new Intl.Segmenter('zh')
  return Array.from(clusters.segment(text), (part) => part.segment)
}

export function isChinese(character: string): boolean {
  const code = character.charCodeAt(0)
  return code >= 0x4e00 && code <= 0x9fff
}

/** The Chinese characters that a text uses most. */
export function commonest(text: string, count: number): string {
  const uses = new Uint32Array(0x10000)
  for (let i = 0; i < text.length; i++) {
    const code = text.charCodeAt(i)
    uses[code] = (uses[code] ?? 0) + 1
  }
  const found = Array.from(uses, (times, code) => ({ times, character: String.fromCharCode(code) }))
  return found
    .filter(({ times, character }) => times && isChinese(character))
    .sort((a, b) => b.times - a.times)
    .slice(0, count)
    .map(({ character }) => character)
    .join('')
}

function isWordPart(character: string): boolean {
  const code = character.charCodeAt(0)
  return code > 0x20 && code < 0x2000
}

/** Whether a line may end with `before` and the next one begin with `after`. */
export function mayBreak(before: string, after: string): boolean {
  if (after === ' ' || NO_START.has(after) || NO_END.has(before)) return false
  return before === ' ' || !(isWordPart(before) && isWordPart(after))
}
