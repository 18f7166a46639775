import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import subsetFont from 'subset-font'
import { traditional } from '../content/texts'
import { writable } from './cmap'
import { usedCharacters } from './used'

const CACHE = '.cache/fonts'
const PACKAGES = 'node_modules/@fontsource'
/** The bold fonts: nearly whole, and in slices that have what the others lack. */
const FONTS = {
  simplified: { folder: `${PACKAGES}/noto-serif-sc`, name: 'noto-serif-sc', whole: 'chinese-simplified' },
  traditional: { folder: `${PACKAGES}/noto-serif-tc`, name: 'noto-serif-tc', whole: 'chinese-traditional' },
}
/** Of both. */
export const FONT_LICENCE = `${PACKAGES}/noto-serif-sc/LICENSE`
/** The font itself keeps its copyright, licence and where to read it. */
const LICENCE = [0, 13, 14]
/** Of these none may be missing; nobody sees that a comma is another font's. */
const WRITTEN = /[\p{L}\p{N}]/u

export type Script = keyof typeof FONTS

interface CutFont {
  file: string
  /** All that it can write. */
  characters: string
}

/** Made again only when other characters are wanted. */
async function cut(script: Script, slice: string, wanted: string): Promise<CutFont> {
  const { folder, name } = FONTS[script]
  const mark = createHash('sha256')
    .update(slice + wanted)
    .digest('hex')
    .slice(0, 8)
  const path = `${CACHE}/${script}-${mark}`
  const file = `${path}.woff2`
  if (!existsSync(file)) {
    const whole = readFileSync(`${folder}/files/${name}-${slice}-700-normal.woff2`)
    const font = await subsetFont(whole, wanted, { targetFormat: 'sfnt', preserveNameIds: LICENCE })
    mkdirSync(CACHE, { recursive: true })
    writeFileSync(`${path}.txt`, writable(font))
    writeFileSync(file, await subsetFont(font, wanted, { targetFormat: 'woff2', preserveNameIds: LICENCE }))
  }
  return { file, characters: readFileSync(`${path}.txt`, 'utf8') }
}

/** Is the character in a range as CSS has it, such as "U+4e00-4e0f,U+9bff"? */
function covers(range: string, character: string): boolean {
  const code = character.codePointAt(0) ?? 0
  return range.split(',').some((part) => {
    const [first = 0, last = first] = part
      .replace('U+', '')
      .split('-')
      .map((end) => Number.parseInt(end, 16))
    return first <= code && code <= last
  })
}

/** The titles' font with no more characters than the client uses, and small ones with what it lacks. */
export async function cutFonts(script: Script): Promise<CutFont[]> {
  const { folder, whole } = FONTS[script]
  const wanted = usedCharacters(script === 'traditional' ? traditional : undefined)
  const font = await cut(script, whole, wanted)
  const lacking = [...wanted].filter((character) => WRITTEN.test(character) && !font.characters.includes(character))
  const ranges: Record<string, string> = JSON.parse(readFileSync(`${folder}/unicode.json`, 'utf8'))
  const slices = Object.entries(ranges).map(([slice, range]) => ({
    slice: slice.replace(/[[\]]/g, ''),
    characters: lacking.filter((character) => covers(range, character)).join(''),
  }))
  const others = slices.filter(({ characters }) => characters)
  const small = await Promise.all(others.map(({ slice, characters }) => cut(script, slice, characters)))
  return [font, ...small.filter(({ characters }) => characters)]
}
