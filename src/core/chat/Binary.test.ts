/*
 * Checks that a text packed for the chat line comes back unchanged, and that the bit row beneath
 * it reads what was written. The helper `round` packs and unpacks in one go; random input comes
 * from seeded generators, so each run sees the same data. The last two tests cover input that must
 * be refused.
 */
import { expect, test } from 'vitest'
import { generator } from '#core/chance'
import { Binary } from './Binary'
import { compress, decompress, LONGEST } from './lzw'

const round = (text: string) => Binary.lzw_decompress(Binary.lzw_compress(text))

test.each([
  '',
  'a',
  'aaaaaaaaaaaaaaaa',
  '{"name":"云初","hp":[1,2,3]}',
  '\u0000\u007f\u0080\u0101\u0102\uffff😀',
  'half a pair: \ud83d, \ude00\ud83d',
  'a name like &#u0022; or &#U00e9; stays what it is',
])('%j comes back', (text) => {
  expect(round(text)).toBe(text)
})

test('packed text has the form that every client reads', () => {
  // The last piece, "aa", has code 258, too wide for 8 bits, so 97, the mark 128 and 258 in 9 bits
  // make 25 bits. The first two characters hold that length as 0 * 8192 + 25.
  expect(Binary.lzw_compress('aaa')).toBe('\u4e00\u4e19\u5a30\u5004')
})

test('units of any width are read as they were written, also across words', () => {
  const next = generator(3)
  const units = Array.from({ length: 200 }, () => {
    const width = 1 + Math.floor(next() * 31)
    return { width, value: Math.floor(next() * 2 ** width) }
  })
  const bits = new Binary()
  for (const { width, value } of units) {
    bits.setBitLength(width)
    bits.write(value)
  }
  expect(bits.toBinaryString()).toBe(units.map(({ width, value }) => value.toString(2).padStart(width, '0')).join(''))
  const read = units.map(({ width }) => {
    bits.setBitLength(width)
    return bits.read()
  })
  expect(read).toEqual(units.map(({ value }) => value))
  // At the end `read` gives 0 and leaves `p` where it is.
  expect([bits.read(), bits.eof(), bits.p]).toEqual([0, true, bits.l])
})

test('a long record comes back, and is much shorter on the way', () => {
  const next = generator(7)
  const hits = Array.from({ length: 20_000 }, (_, round) => ({
    round,
    hero: Math.floor(next() * 12),
    damage: Math.floor(next() * 1e6),
  }))
  const text = JSON.stringify(hits)
  expect(round(text)).toBe(text)
  expect(Binary.lzw_compress(text).length).toBeLessThan(text.length / 3)
})

test('foreign text that was not packed here unpacks to nothing, quickly', () => {
  const next = generator(1)
  const noise = (length: number) =>
    String.fromCharCode(...Array.from({ length }, () => 0x4e00 + Math.floor(next() * 8192)))
  const packed = Binary.lzw_compress('x'.repeat(300_000))
  expect(Binary.lzw_decompress(packed).length).toBe(300_000)
  // "hello" lies below the packed range, the cut text announces more bits than it has, and the
  // last announces 256 of its 6500, so only the decoder can refuse it.
  for (const text of ['hello', packed.slice(0, -9), `\u4e00\u4f00${noise(500)}`])
    expect(Binary.lzw_decompress(text)).toBe('')
})

test('what is too long to be unpacked is not packed, and refused when another client has packed it', () => {
  expect(() => Binary.lzw_compress('云'.repeat(LONGEST / 8 + 1))).toThrow('too long')
  const bomb = new Binary()
  compress('x'.repeat(LONGEST + 1), bomb)
  // Packing has left the row at a wider unit, but the decoder has to start with 8 bits.
  bomb.setBitLength(8)
  expect(decompress(bomb)).toBeUndefined()
})
