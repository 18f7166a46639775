import { expect, test } from 'vitest'
import { generator } from '#core/chance'
import { Binary } from './Binary'

const round = (text: string) => Binary.lzw_decompress(Binary.lzw_compress(text))

test.each([
  '',
  'a',
  'aaaaaaaaaaaaaaaa',
  '{"name":"云初","hp":[1,2,3]}',
  '\u0000\u007f\u0080\u0101\u0102\uffff😀',
  'a name like &#u0022; or &#U00e9; stays what it is',
])('%j comes back', (text) => {
  expect(round(text)).toBe(text)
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
  const bomb = Binary.lzw_compress('x'.repeat(4_000_001))
  expect(Binary.lzw_decompress(packed).length).toBe(300_000)
  for (const text of ['hello', packed.slice(0, -9), bomb, `\u4e00\u4f00${noise(500)}`])
    expect(Binary.lzw_decompress(text)).toBe('')
})
