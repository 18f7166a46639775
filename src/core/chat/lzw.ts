import type { Binary } from './Binary'

/** The codes of single characters; longer pieces of the text follow. */
const SINGLES = 258
/** Written before a code that needs one bit more. */
const WIDER = 128
const WIDEST = 24
/** No text is longer once it is unpacked, whatever another player sent. */
export const LONGEST = 4_000_000

/** Writes the text, whose characters are below 128, as codes of its pieces. */
export function compress(text: string, bits: Binary): void {
  const codes = new Map<number, number>()
  const put = (code: number): void => {
    while (code > bits.mask) {
      bits.write(WIDER)
      bits.setBitLength(bits.bl + 1)
    }
    bits.write(code)
  }
  let piece = text.charCodeAt(0)
  for (let index = 1; index < text.length; index++) {
    const next = text.charCodeAt(index)
    const longer = piece * WIDER + next
    const known = codes.get(longer)
    if (known === undefined) {
      put(piece)
      codes.set(longer, SINGLES + codes.size)
    }
    piece = known ?? next
  }
  if (text) put(piece)
}

/** The next code, after the marks that make it wider. */
function read_code(bits: Binary): number {
  let code = bits.read()
  while (code === WIDER && bits.bl < WIDEST && !bits.eof()) {
    bits.setBitLength(bits.bl + 1)
    code = bits.read()
  }
  return code
}

/** The text of the codes; nothing when they are not those of a text. */
export function decompress(bits: Binary): string | undefined {
  const pieces = Array.from({ length: SINGLES }, (_, code) => String.fromCharCode(code))
  let last = ''
  let text = ''
  while (!bits.eof()) {
    const code = read_code(bits)
    // The one code that may be unknown names the piece that is just being made.
    const piece = pieces[code] ?? (code === pieces.length && last ? last + last[0] : undefined)
    if (piece === undefined || code === WIDER || text.length + piece.length > LONGEST) return undefined
    if (last) pieces.push(last + piece[0])
    text += piece
    last = piece
  }
  return text
}
