import type { Artwork } from '#engine/pictures/painter'
import { FAMILIES, OTHERS } from './families'
import { cut } from './motion/cutouts'
import { wishes } from './wishes'

const files = import.meta.glob<string>('./kit/*.svg', { query: '?raw', import: 'default', eager: true })
const parts = Object.fromEntries(
  Object.entries(files).map(([path, svg]) => [path.replace(/.*\/(.+)\.svg/, '$1_png'), svg]),
)

/** What a key means as SVG text. Wishes may follow a question mark: a1101_png?mood:smile|faces:right */
function draw(key: string): string | null {
  const [name = '', wish] = key.split('?')
  if (parts[name]) return parts[name]
  for (const [keys, , , picture] of [...FAMILIES, ...OTHERS]) {
    const match = keys.exec(name)
    if (match) return picture(match[1] ?? '', wishes(wish))
  }
  return null
}

export const artwork: Artwork = {
  draw,
  cut,
  kit: Object.fromEntries(Object.entries(parts).filter(([, svg]) => !svg.includes('data-tile'))),
}
