// Small shapes that fine clothes are made of. Each stands on its origin, and points up.
import { around, at, disc, each, fill, GOLD, IVORY, line, lit } from '../paper'

export const PEARL = '#FFF9F0'

/** So many of something, numbered from 0. */
export const times = (n: number, draw: (i: number) => string): string =>
  Array.from({ length: n }, (_, i) => draw(i)).join('')

/** So many side by side, each told its place from -1 to 1; those in the middle lie on top. */
export const spread = (n: number, draw: (t: number, i: number) => string): string =>
  Array.from({ length: n }, (_, i) => [(2 * i) / (n - 1) - 1, i] as const)
    .sort(([one], [other]) => Math.abs(other) - Math.abs(one))
    .map(([t, i]) => draw(t, i))
    .join('')

export const petal = (length: number, width: number, colour: string, edge?: string): string =>
  fill(
    `M0,0C${width},${-length * 0.25} ${width * 1.1},${-length * 0.72} 0,${-length}C${-width * 1.1},${-length * 0.72} ${-width},${-length * 0.25} 0,0Z`,
    colour,
    edge ? `stroke="${edge}" stroke-width="2.5" stroke-linejoin="round"` : '',
  )

/** A flower of radius 50, in three rings of petals. */
export const bloom = (colour: string): string =>
  each(
    [
      [1, 0, 0],
      [0.74, 0.34, 26],
      [0.46, 0.66, 0],
    ],
    (size, light, turn) =>
      at(0, 0, around(7, disc(0, -31, 19, lit(colour, light)) + petal(40, 17, lit(colour, light))), turn, size),
  ) +
  around(6, disc(0, -8, 3, GOLD)) +
  disc(0, 0, 4, GOLD)

export const star = (r: number, colour: string): string =>
  fill(
    `M0,${-r}Q${r / 7},${-r / 7} ${r},0Q${r / 7},${r / 7} 0,${r}Q${-r / 7},${r / 7} ${-r},0Q${-r / 7},${-r / 7} 0,${-r}Z`,
    colour,
  )

/** A stone in a golden setting. */
export const gem = (r: number, colour: string): string =>
  disc(0, 0, r * 1.3, GOLD) + disc(0, 0, r, colour) + disc(-r / 3, -r / 3, r / 3.4, lit(colour, 0.8))

/** It hangs from its origin. */
export const drop = (length: number, colour: string): string =>
  fill(
    `M0,0C${length * 0.55},${length * 0.6} ${length * 0.3},${length} 0,${length}C${-length * 0.3},${length} ${-length * 0.55},${length * 0.6} 0,0Z`,
    colour,
    `stroke="${GOLD}" stroke-width="1.8"`,
  )

/** Pearls that hang from the origin, and end in a drop. */
export const strand = (pearls: number, colour: string): string =>
  line(`M0,0V${pearls * 9 + 4}`, GOLD, 1.6) +
  times(pearls, (i) => disc(0, 7 + i * 9, 3.2, PEARL)) +
  at(0, pearls * 9 + 2, drop(15, colour))

export const tassel = (length: number, colour: string): string =>
  fill(`M-4,0H4L${length / 6},${length}H${-length / 6}Z`, colour) +
  line(`M-2,8L${-length / 14},${length}M2,8L${length / 14},${length}`, lit(colour, 0.4), 1.2) +
  disc(0, 1, 5.5, GOLD)

/** A peacock's feather. */
export const plume = (length: number, colour: string, eye: string): string =>
  petal(length, length * 0.2, colour, GOLD) +
  line(`M0,0V${-length * 0.6}`, GOLD, 1.6) +
  at(0, -length * 0.54, petal(length * 0.34, length * 0.125, GOLD)) +
  disc(0, -length * 0.69, length * 0.066, eye) +
  disc(0, -length * 0.7, length * 0.026, IVORY)

/** A curled cloud, about 100 wide. */
export const curl = (colour: string, edge = GOLD): string =>
  fill(
    'M-50,14C-62,-4 -44,-22 -28,-14C-28,-40 12,-46 18,-18C38,-28 56,-8 46,8C58,8 66,12 74,18C40,26 -20,26 -50,14Z',
    colour,
    `stroke="${edge}" stroke-width="3" stroke-linejoin="round"`,
  ) + line('M-28,-14C-26,2 -6,4 -4,-8C-4,-16 -14,-16 -14,-10M18,-18C14,-4 26,4 32,-4', edge, 3)
