/*
 * Feeds `imageSize` bare headers that store the same size in each format's own way, and one text
 * with a foreign signature that must throw.
 */
import { expect, test } from 'vitest'
import { imageSize } from './imageSize'

/** The first bytes of pictures of 33 x 20. */
test.each([
  ['PNG', '89504e470d0a1a0a0000000d49484452 00000021 00000014'],
  ['JPEG', 'ffd8 ffe0 0004 0000 ffc4 0003 00 ffc2 0011 08 0014 0021'],
  ['lossy WebP', '52494646 00000000 57454250 56503820 00000000 f00200 9d012a 2100 1400'],
  ['lossless WebP', '52494646 00000000 57454250 5650384c 00000000 2f 20c00410'],
  ['extended WebP', '52494646 00000000 57454250 56503858 0a000000 30000000 200000 130000'],
])('the size of a %s', (_, bytes) => {
  // The spaces only group the bytes for reading; hex decoding would stop at the first one, so they
  // go.
  expect(imageSize(Buffer.from(bytes.replaceAll(' ', ''), 'hex'))).toEqual({ width: 33, height: 20 })
})

test('other files are refused', () => {
  expect(() => imageSize(Buffer.from('GIF89a, and something behind it'))).toThrow('Only PNG, JPEG and WebP')
})
