/**
 * Reads a picture's size from its header without decoding it. `imageSize` tells the format by its
 * signature and hands the bytes to one reader; PNG and WebP have fixed offsets, while JPEG
 * segments must be walked. An unknown signature throws.
 */
interface Size {
  width: number
  height: number
}

const png = (bytes: Buffer): Size => ({ width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) })

/** The size stands in the first segment that starts a frame. */
function jpeg(bytes: Buffer): Size {
  let at = 2
  while (at < bytes.length) {
    const marker = bytes.readUInt16BE(at)
    const frame = marker >= 0xffc0 && marker <= 0xffcf && ![0xffc4, 0xffc8, 0xffcc].includes(marker)
    if (frame) return { height: bytes.readUInt16BE(at + 5), width: bytes.readUInt16BE(at + 7) }
    // A segment's length counts its own two bytes but not the marker's: `ffe0 0004` moves 6 on.
    at += 2 + bytes.readUInt16BE(at + 2)
  }
  throw new Error('This JPEG has no picture.')
}

/** Three kinds: lossy, lossless, extended. */
function webp(bytes: Buffer): Size {
  const kind = bytes.toString('latin1', 12, 16)
  if (kind === 'VP8 ') return { width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff }
  if (kind === 'VP8X') return { width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 }
  const bits = bytes.readUInt32LE(21)
  // Two fields of 14 bits, each stored less one: 32 and 19 give 33 x 20.
  return { width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1 }
}

/** Width and height of a PNG, JPEG or WebP picture. */
export function imageSize(bytes: Buffer): Size {
  if (bytes.toString('latin1', 1, 4) === 'PNG') return png(bytes)
  if (bytes.toString('latin1', 8, 12) === 'WEBP') return webp(bytes)
  if (bytes.readUInt16BE(0) === 0xffd8) return jpeg(bytes)
  throw new Error('Only PNG, JPEG and WebP pictures can be shown.')
}
