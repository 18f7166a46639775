import parts from 'virtual:kit'
import type { Artwork } from '#engine/pictures/painter'
import { FAMILIES, OTHERS } from './families'
import { first } from './first'
import { cut } from './motion/cutouts'
import { wishes } from './wishes'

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

export const artwork: Artwork = { draw, cut, kit: first.kit }
