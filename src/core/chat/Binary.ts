import { compress, decompress, LONGEST } from './lzw'

const WORD = 32

/** A packed character holds 13 bits: its code is this one and their value. */
const FIRST = 0x4e00
const UNIT = 13
const UNIT_SIZE = 2 ** UNIT

const escaped = (character: string): string => `&#u${Binary.pad(character.charCodeAt(0).toString(16), 4)};`

/** Every character above 127 as "&#u", its code and ";", and so is the "&" of a text that looks like one already. */
const to_ascii = (text: string): string => text.replace(/[\u0080-\uffff]|&(?=#u[\da-f]{4};)/gi, escaped)

const from_ascii = (text: string): string =>
  text.replace(/&#u([\da-f]{4});/gi, (_, code: string) => String.fromCharCode(Number.parseInt(code, 16)))

/** A row of bits, written at its end and read from its start in units of any width; and long texts packed into short ones. */
export class Binary {
  readonly data: number[]
  /** Bits of a unit, from 1 to 31. */
  bl: number
  mask: number

  /** `p`: where reading goes on. `l`: how many bits there are, and where writing goes on. */
  constructor(
    data?: readonly number[],
    public p = 0,
    public l = 0,
    bl = 8,
  ) {
    this.data = [...(data ?? [])]
    this.bl = Math.max(1, bl || 8)
    this.mask = Binary.m(this.bl)
  }

  /** A number with its lowest bits set. */
  static m(bits: number): number {
    return 2 ** bits - 1
  }

  static pad(digits: string, width: number): string {
    return digits.padStart(width, '0')
  }

  /** The 13 bits of a packed character. */
  static D(text: string, index: number): number {
    return text.charCodeAt(index) - FIRST
  }

  /** Sets a word, if one is given. The word; all of them without an index. */
  setdata(index?: number, value?: number): number | number[] | undefined {
    if (index === undefined) return [...this.data]
    if (value !== undefined) this.data[index] = value | 0
    return this.data[index]
  }

  eof(): boolean {
    return this.p >= this.l
  }

  /** The next unit; 0 at the end. */
  read(): number {
    if (this.eof()) return 0
    const index = this.p >>> 5
    const over = (this.p & 31) + this.bl - WORD
    this.p += this.bl
    const word = this.data[index] ?? 0
    if (over <= 0) return (word >>> -over) & this.mask
    return ((word << over) | ((this.data[index + 1] ?? 0) >>> (WORD - over))) & this.mask
  }

  /** Appends the value's lowest bits. */
  write(value: number): void {
    const index = this.l >>> 5
    const over = (this.l & 31) + this.bl - WORD
    const bits = value & this.mask
    this.l += this.bl
    if (over <= 0) this.data[index] = (this.data[index] ?? 0) | (bits << -over)
    else {
      this.data[index] = (this.data[index] ?? 0) | (bits >>> over)
      this.data[index + 1] = bits << (WORD - over)
    }
  }

  /** Back to the start. */
  reset(): void {
    this.p = 0
    this.mask = Binary.m(this.bl)
  }

  resetAll(): void {
    this.data.length = this.l = 0
    this.bl = 8
    this.reset()
  }

  setBitLength(bits: number): void {
    this.bl = Math.max(1, bits)
    this.mask = Binary.m(this.bl)
  }

  clone(): Binary {
    return new Binary(this.data, this.p, this.l, this.bl)
  }

  toHexString(): string {
    return this.data.map((word) => Binary.pad((word >>> 0).toString(16), 8)).join('')
  }

  toBinaryString(): string {
    return this.data
      .map((word) => Binary.pad((word >>> 0).toString(2), WORD))
      .join('')
      .slice(0, this.l)
  }

  /** The text as a short one of Chinese characters, for a socket frame or a request's field. */
  static lzw_compress(text: string): string {
    const ascii = to_ascii(text)
    const bits = new Binary()
    compress(ascii, bits)
    if (ascii.length > LONGEST || bits.l >= UNIT_SIZE ** 2) throw new Error('The text is too long to be packed')
    const units = [Math.floor(bits.l / UNIT_SIZE), bits.l % UNIT_SIZE]
    bits.setBitLength(UNIT)
    while (!bits.eof()) units.push(bits.read())
    return units.map((unit) => String.fromCharCode(FIRST + unit)).join('')
  }

  /** The text again; "" for anything that was not packed so. */
  static lzw_decompress(packed: string): string {
    const bits = new Binary([], 0, 0, UNIT)
    for (let index = 2; index < packed.length; index++) {
      const unit = Binary.D(packed, index)
      if (unit < 0 || unit >= UNIT_SIZE) return ''
      bits.write(unit)
    }
    const length = Binary.D(packed, 0) * UNIT_SIZE + Binary.D(packed, 1)
    if (!(length >= 0 && length <= bits.l)) return ''
    bits.l = length
    bits.setBitLength(8)
    return from_ascii(decompress(bits) ?? '')
  }
}
