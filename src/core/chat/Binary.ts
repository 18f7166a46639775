/** A packed character holds 13 bits: its code is this one and their value. */
const FIRST = 0x4e00
const UNIT = 13
const UNIT_SIZE = 2 ** UNIT
/** The codes of single characters; longer pieces of the text follow. */
const SINGLES = 258
/** Written before a code that needs one bit more. */
const WIDER = 128
const NARROWEST = 8
const WIDEST = 24
/** No text is longer once it is unpacked, whatever another player sent. */
const LONGEST = 4_000_000

/** Numbers of any width in a row of bits, 13 of them in each unit. */
class Bits {
  length = 0
  private position = 0

  constructor(readonly units: number[] = []) {}

  get end(): boolean {
    return this.position >= this.length
  }

  write(value: number, width: number): void {
    for (let bit = width - 1; bit >= 0; bit--, this.length++) {
      const unit = Math.floor(this.length / UNIT)
      const place = UNIT - 1 - (this.length % UNIT)
      this.units[unit] = (this.units[unit] ?? 0) | (((value >>> bit) & 1) << place)
    }
  }

  read(width: number): number {
    let value = 0
    for (const end = this.position + width; this.position < end; this.position++) {
      const unit = this.units[Math.floor(this.position / UNIT)] ?? 0
      value = value * 2 + ((unit >>> (UNIT - 1 - (this.position % UNIT))) & 1)
    }
    return value
  }
}

const escaped = (character: string): string => `&#u${character.charCodeAt(0).toString(16).padStart(4, '0')};`

/** Every character above 127 as "&#u", its code and ";", and so is the "&" of a text that looks like one already. */
const to_ascii = (text: string): string => text.replace(/[\u0080-\uffff]|&(?=#u[\da-f]{4};)/gi, escaped)

const from_ascii = (text: string): string =>
  text.replace(/&#u([\da-f]{4});/gi, (_, code: string) => String.fromCharCode(Number.parseInt(code, 16)))

function compress(text: string): Bits {
  const bits = new Bits()
  const codes = new Map<number, number>()
  let width = NARROWEST
  const put = (code: number): void => {
    for (; code >= 2 ** width; width++) bits.write(WIDER, width)
    bits.write(code, width)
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
  return bits
}

/** Nothing when the bits are no compressed text. */
function decompress(bits: Bits): string | undefined {
  const pieces = Array.from({ length: SINGLES }, (_, code) => String.fromCharCode(code))
  let width = NARROWEST
  let last = ''
  let text = ''
  while (!bits.end) {
    let code = bits.read(width)
    while (code === WIDER && width < WIDEST) code = bits.read(++width)
    // The one code that may be unknown names the piece that is just being made.
    const piece = pieces[code] ?? (code === pieces.length && last ? last + last[0] : undefined)
    if (piece === undefined || text.length + piece.length > LONGEST) return undefined
    if (last) pieces.push(last + piece[0])
    text += piece
    last = piece
  }
  return text
}

/** Long texts as short ones of Chinese characters, for a socket frame or a request's field. */
export const Binary = {
  lzw_compress(text: string): string {
    const { units, length } = compress(to_ascii(text))
    const header = [Math.floor(length / UNIT_SIZE), length % UNIT_SIZE]
    if (length >= UNIT_SIZE ** 2) throw new Error('The text is too long to be packed')
    return [...header, ...units].map((unit) => String.fromCharCode(FIRST + unit)).join('')
  },

  /** The text again; "" for anything that was not packed so. */
  lzw_decompress(packed: string): string {
    const [high = 0, low = 0, ...units] = Array.from(packed, (character) => character.charCodeAt(0) - FIRST)
    const bits = new Bits(units)
    bits.length = high * UNIT_SIZE + low
    const whole = [high, low, ...units].every((unit) => unit >= 0 && unit < UNIT_SIZE)
    if (!whole || bits.length > units.length * UNIT) return ''
    return from_ascii(decompress(bits) ?? '')
  },
}
