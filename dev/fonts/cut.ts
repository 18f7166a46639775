import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import subsetFont from 'subset-font'
import { traditional } from '../content/texts'
import { writable } from './cmap'
import { usedCharacters } from './used'

const CACHE = '.cache/fonts'
const PACKAGES = 'node_modules/@fontsource'
/** The whole bold fonts, under the licence in content/fonts/OFL.txt. */
const FONTS = {
  simplified: `${PACKAGES}/noto-serif-sc/files/noto-serif-sc-chinese-simplified-700-normal.woff2`,
  traditional: `${PACKAGES}/noto-serif-tc/files/noto-serif-tc-chinese-traditional-700-normal.woff2`,
}
/** The font itself keeps its copyright, licence and where to read it. */
const LICENCE = [0, 13, 14]

export type Script = keyof typeof FONTS

interface CutFont {
  file: string
  characters: string
}

/** The titles' font with no more characters than the client uses. Made again only when these change. */
export async function cutFont(script: Script): Promise<CutFont> {
  const wanted = usedCharacters(script === 'traditional' ? traditional : undefined)
  const name = `${CACHE}/${script}-${createHash('sha256').update(wanted).digest('hex').slice(0, 8)}`
  const file = `${name}.woff2`
  if (!existsSync(file)) {
    const cut = await subsetFont(readFileSync(FONTS[script]), wanted, {
      targetFormat: 'sfnt',
      preserveNameIds: LICENCE,
    })
    mkdirSync(CACHE, { recursive: true })
    writeFileSync(`${name}.txt`, writable(cut))
    writeFileSync(file, await subsetFont(cut, wanted, { targetFormat: 'woff2', preserveNameIds: LICENCE }))
  }
  return { file, characters: readFileSync(`${name}.txt`, 'utf8') }
}
