import { DISH_FORMS } from '../feast/dishes'
import {
  at,
  cutout,
  dark,
  disc,
  EMBLEMS,
  type Emblem,
  entry,
  fill,
  GOLD,
  INK,
  IVORY,
  lit,
  name,
  seeded,
  stack,
  svg,
} from '../paper'
import { CHARMS } from './charms'
import { DYES, NATURAL } from './dyes'
import { GOODS } from './goods'
import { HOUSEHOLD } from './household'
import { ITEMS } from './items'
import type { Thing } from './shapes'
import { TOOLS } from './tools'
import { TREASURES } from './treasures'

/** The dyes that an id chooses from. */
export const PAIRS: [string, string][] = Object.values(DYES).slice(0, 10)
export const FORMS: Record<string, Thing> = {
  ...ITEMS,
  ...TREASURES,
  ...CHARMS,
  ...HOUSEHOLD,
  ...TOOLS,
  ...GOODS,
  ...DISH_FORMS,
}

interface ThingLook {
  form?: string
  dye?: string
  /** An emblem or a form, small in the lower left corner. */
  sign?: string
  /** Part of something: it takes several to make the whole. */
  piece?: boolean
  /** A square picture of whom it belongs to: in place of the form, or beside a form that has no sign. */
  head?: string
}

const emblems: Record<string, Emblem | undefined> = EMBLEMS

/** A square picture, cut round. */
function cameo(picture: string, radius: number): string {
  const [, box = '', inner = ''] = /viewBox="([^"]+)">(.*)<\/svg>/s.exec(picture) ?? []
  const [x = 0, y = 0, side = 1] = box.split(' ').map(Number)
  const id = name('cameo', radius)
  const size = (2 * radius) / side
  const placed = at(-radius - x * size, -radius - y * size, inner, 0, size)
  return `<clipPath id="${id}">${disc(0, 0, radius, INK)}</clipPath><g clip-path="url(#${id})">${placed}</g>`
}

const FLAMES =
  'M0,56C-34,56 -54,32 -52,2C-52,-10 -56,-20 -52,-32L-42,-24C-36,-42 -14,-46 -2,-61L8,-48C18,-48 28,-50 34,-56C36,-40 54,-28 53,2C54,32 34,56 0,56Z'
const soul = (main: string) => fill(FLAMES, lit(main, 0.15)) + disc(0, 4, 47, GOLD)

const PUZZLE = 'M-13,-9H-5A6.5,6.5 0 1 1 5,-9H13V-1A6.5,6.5 0 1 1 13,9V17H-13V9A6,6 0 1 0 -13,-1Z'
const PIECE = at(43, -40, fill(PUZZLE, GOLD, `stroke="${INK}" stroke-width="3" stroke-linejoin="round"`), 14)

function second(sign: string, [main, accent]: [string, string]): string {
  const emblem = emblems[sign]
  if (emblem) return disc(0, 0, 21, dark(main, 0.62)) + at(0, 0, emblem(IVORY, dark(main, 0.62)), 0, 0.34)
  const own = NATURAL[sign]
  const [m, a] = own ? DYES[own] : [lit(main, 0.25), accent]
  return disc(0, 0, 21, INK) + at(0, 0, entry(FORMS, sign)(m, a, EMBLEMS.plum), 0, 0.38)
}

/** Something that can be owned, 128 x 128. What its look leaves open, the id chooses. */
export function item(id: string, { form, dye, sign, piece, head }: ThingLook = {}): string {
  const r = seeded(`item${id}`)
  const anyPair = r.pick(PAIRS)
  const anyEmblem = r.pick(Object.values(EMBLEMS))
  const dyed = dye ?? NATURAL[form ?? '']
  const pair = dyed ? entry<[string, string]>(DYES, dyed) : anyPair
  const cut = (inner: string) => cutout(name('item', id, form ?? ''), inner, 2.4)
  const draw = form ? entry(FORMS, form) : r.pick(Object.values(FORMS))
  const small = sign ? second(sign, pair) : head && form && cameo(head, 21)
  return svg(
    [-64, -64, 128, 128],
    stack(
      head && !form
        ? cut(soul(pair[0])) + at(0, 4, cameo(head, 44))
        : cut(draw(...pair, emblems[sign ?? ''] ?? anyEmblem)),
      small && at(-38, 37, disc(0, 0, 24, IVORY) + small),
      piece && PIECE,
    ),
  )
}
