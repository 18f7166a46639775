const NO_START = new Set('。，、；：！？）》」』】〕〉…—～”’％,.;:!?)]}%>°℃')
const NO_END = new Set('（《「『【〔〈“‘([{<￥$#')

const clusters = new Intl.Segmenter('zh')
const COMPOSED = /[\u{10000}-\u{10ffff}]|\u200d|\p{M}/u

/** What a reader counts as one character: an emoji of several code points stays whole. */
export function charactersOf(text: string): string[] {
  return COMPOSED.test(text) ? Array.from(clusters.segment(text), (part) => part.segment) : text.split('')
}

export function isChinese(character: string): boolean {
  const code = character.charCodeAt(0)
  return code >= 0x4e00 && code <= 0x9fff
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
