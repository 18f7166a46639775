/** The characters that a font file (sfnt) has glyphs for, up to U+FFFF: its table "cmap" in format 4. */
export function writable(font: Buffer): string {
  const table = tableAt(font, 'cmap')
  const count = font.readUInt16BE(table + 2)
  const found = new Set<string>()
  for (let i = 0; i < count; i++) {
    // Records take 8 bytes after a head of 4; the offset in their second half counts from the
    // table's start.
    const start = table + font.readUInt32BE(table + 8 + i * 8)
    if (font.readUInt16BE(start) === 4) for (const character of segments(font, start)) found.add(character)
  }
  return [...found].join('')
}

function tableAt(font: Buffer, tag: string): number {
  const count = font.readUInt16BE(4)
  for (let i = 0; i < count; i++) {
    const record = 12 + i * 16
    if (font.toString('latin1', record, record + 4) === tag) return font.readUInt32BE(record + 8)
  }
  throw new Error(`The font has no table "${tag}"`)
}

function* segments(font: Buffer, start: number): Iterable<string> {
  // This is twice the number of segments, thus the bytes of each array. With 4, the ends stand at
  // 14 and the starts at 20, behind 2 bytes of padding.
  const size = font.readUInt16BE(start + 6)
  for (let i = 0; i < size; i += 2) {
    const last = font.readUInt16BE(start + 14 + i)
    const first = font.readUInt16BE(start + 16 + size + i)
    // The closing segment ends at 0xffff, which is no character.
    for (let code = first; code <= last && code < 0xffff; code++) yield String.fromCharCode(code)
  }
}
