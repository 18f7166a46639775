import { at, cutout, disc, each, lit, mirror, stack, svg } from '../paper'
import type { Colours, Look } from './look'
import { MIDDLE, Model } from './model'
import { regalia } from './regalia'

/**
 * full 600 x 1000 · half 484 x 620 · head, square · puppet 600 x 920 with a large head, for battle and maps.
 * All are the same drawing, so that somebody stays the same person.
 */
export type FigureKind = 'full' | 'half' | 'head' | 'puppet'

export type View = [x: number, y: number, width: number, height: number]

const RIM: Partial<Record<FigureKind, number>> = { head: 5, puppet: 8 }
export const WHOLE: Record<'full' | 'puppet', View> = { full: [0, 0, 600, 1000], puppet: [0, 80, 600, 920] }
export const HALF = 620 / 484

function viewOf(kind: FigureKind, { h, wide, eyes: [x, y, size] }: Model): View {
  const square = (side: number, above: number): View => [
    x + 6 - (side * size) / 2,
    y - above * size,
    side * size,
    side * size,
  ]
  if (kind === 'head') return square(196, 116)
  if (kind !== 'half') return WHOLE[kind]
  // as wide as what she holds, as high as the tallest hair
  const width = h.boss ? 600 : 2 * (162 * Math.max(wide, h.sex === 'child' ? 0 : 1) + 86)
  return [MIDDLE - width / 2, y - (h.boss ? 200 : 172) * size, width, width * HALF]
}

/** Behind a portrait: the person's own ground, rings around the head, the emblem twice. */
export const portraitGround = (
  c: Colours,
  [x, y, w, h]: View,
  [headX, headY]: readonly [number, number, ...number[]],
) =>
  stack(
    `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${c.ground}"/>`,
    each([247, 188, 132], (r, i) =>
      disc(headX, headY - 20, (r * Math.min(w, 420)) / 420, lit(c.ground, 0.07 * (i + 1))),
    ),
    at(x + w * 0.85, y + w * 0.15, c.emblem(lit(c.ground, 0.42), c.ground), 0, w / 560),
    at(x + w * 0.12, y + w * 0.78, c.emblem(lit(c.ground, 0.3), c.ground), 0, w / 420),
  )

const WAVES: [number, number][] = [
  [18, 0],
  [0, 9],
  [36, 9],
  [18, 18],
  [0, 27],
  [36, 27],
]
export const wavePattern = (id: string, c: Colours) => {
  const wave = (x: number, y: number) =>
    each([18, 15, 9.5, 4], (r, i) => disc(x, y, r, i % 2 ? c.accent : c.accentDark))
  return `<pattern id="${id}w" width="36" height="18" patternUnits="userSpaceOnUse">${each(WAVES, wave)}</pattern>`
}

/** What stands behind somebody: her cloak or scarf, and the signs of a boss. */
export function behind(m: Model): string {
  const [, y, size] = m.eyes
  return stack(m.h.boss && at(MIDDLE, y + 50 * size, regalia(m.c), 0, 0.94), m.cloak)
}

function drawing(m: Model, kind: FigureKind): string {
  const { h, c, robe } = m
  const turned = (inner: string) => (h.faces === 'right' ? mirror(MIDDLE, inner) : inner)
  return stack(
    behind(m),
    turned(m.farHair),
    m.inBody(robe.body(c, m.id)),
    turned(m.head(h.mood)),
    kind !== 'head' && turned(mirror(MIDDLE, m.arm('front')) + m.arm('rear')),
    kind === 'head' && mirror(MIDDLE, m.sleeve('folded')) + m.sleeve('folded'),
    m.charm,
    m.collar,
    kind !== 'head' && turned(m.hands),
  )
}

/** Somebody as SVG text: the same id is the same person everywhere and for ever. */
export function figure(id: string, kind: FigureKind = 'full', wish: Partial<Look> = {}): string {
  const m = new Model(id, kind, wish)
  const view = viewOf(kind, m)
  const ground = m.h.ground && portraitGround(m.c, view, m.eyes)
  return svg(view, stack(wavePattern(m.id, m.c), ground, cutout(`${m.id}c`, drawing(m, kind), RIM[kind] ?? 3.5)))
}
