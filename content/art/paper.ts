/* What all drawing modules share: colours, seeded choice, cut-paper shapes, emblems. Every drawing is SVG text. */

export const INK = '#2A1526'
export const IVORY = '#F7EAD2'
export const GOLD = '#E3B45C'
export const GOLD_DEEP = '#B07A30'
export const RED = '#C4321F'
export const JADE = '#4FA08B'

/** A random source made from a text: the same id gives the same picture everywhere. */
export interface Chance {
  next(): number
  pick<T>(list: readonly T[]): T
  chance(share: number): boolean
}

/**
 * One state h is shared by next, pick and chance, so the order of calls is part of the result: a
 * draw added in the middle changes what comes after it. A number and its text give the same
 * sequence, since both pass through String.
 */
export function seeded(text: string | number): Chance {
  let h = 2166136261
  for (const letter of String(text)) h = Math.imul(h ^ (letter.codePointAt(0) ?? 0), 16777619)
  const next = () => {
    h = (h + 0x6d2b79f5) | 0
    let t = Math.imul(h ^ (h >>> 15), 1 | h)
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t
    // The unsigned shift brings negative results into 0 to 4294967295, so the quotient can be 0
    // but not 1, which keeps pick inside its list.
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296
  }
  return {
    next,
    // With four entries a draw of 0.6 gives floor(2.4), the third. An entry listed twice is twice
    // as likely, as slash is in HITS; an empty list gives undefined in spite of the cast.
    pick: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)] as T,
    chance: (share: number) => next() < share,
  }
}

/** The colour between two, t from 0 to 1. */
export function mix(a: string, b: string, t: number): string {
  // Needs the full six-digit form with its leading sign: a short or named colour gives NaN for a
  // channel.
  const part = (hex: string, i: number) => parseInt(hex.slice(1 + i * 2, 3 + i * 2), 16)
  // Without padStart a channel below 16 would take one digit and the colour would come out too
  // short.
  return (
    '#' +
    each([0, 1, 2], (i) =>
      Math.round(part(a, i) + (part(b, i) - part(a, i)) * t)
        .toString(16)
        .padStart(2, '0'),
    )
  )
}
/** Shade goes towards plum and light towards ivory, never to black or white. */
export const dark = (colour: string, t = 0.3): string => mix(colour, '#2A0F2A', t)
/**
 * lit(JADE) moves red from 79 a fifth of the way to 247: 112.6 rounds to 113, which is 71 in hex.
 */
export const lit = (colour: string, t = 0.2): string => mix(colour, IVORY, t)

type Cell = string | number
/**
 * The brackets around R keep a union from being split up, so a list of strings gives draw one
 * string argument, while a row that is a tuple is spread into its own arguments.
 */
type Cells<R> = [R] extends [Cell] ? [cell: R] : R extends readonly unknown[] ? R : never

/** Draws one part for each row of a list; the row's place in it comes last. */
export const each = <R extends Cell | readonly Cell[] | []>(
  rows: readonly R[],
  draw: (...row: [...Cells<R>, i: number]) => string,
): string => rows.map((row, i) => draw(...([row, i].flat() as [...Cells<R>, number]))).join('')

/** The i-th of a list that begins anew at its end. */
export const cycle = <T>(list: readonly T[], i: number): T => list[i % list.length] as T

/** An entry by name; a name that a table has wrong gives the first one. */
export const entry = <T>(list: Record<string, T>, name: string): T => list[name] ?? (Object.values(list)[0] as T)

type Part = string | false | null | undefined
export const stack = (...parts: (Part | readonly Part[])[]): string => parts.flat().filter(Boolean).join('')
export const fill = (d: string, colour: string, more = ''): string => `<path d="${d}" fill="${colour}" ${more}/>`
export const line = (d: string, colour = GOLD, width = 4): string =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`
export const disc = (x: number, y: number, r: number, colour: string, more = ''): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${colour}" ${more}/>`
/**
 * SVG applies the list from its right end: inner is scaled, then turned, then moved, so x and y
 * are not affected by turn or size. A size of -1 with height 1 flips left and right, as folded
 * does.
 */
export const at = (x: number, y: number, inner: string, turn = 0, size = 1, height = size): string =>
  `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''}${size === 1 && height === 1 ? '' : ` scale(${size} ${height})`}">${inner}</g>`
export const mirror = (axis: number, inner: string): string =>
  `<g transform="translate(${axis * 2}) scale(-1 1)">${inner}</g>`
export const both = (axis: number, inner: string): string => inner + mirror(axis, inner)
/**
 * The copies turn about 0,0, so inner has to be drawn away from the origin to form a ring; five of
 * them stand at 0, 72, 144, 216 and 288 degrees.
 */
export const around = (n: number, inner: string): string =>
  Array.from({ length: n }, (_, i) => at(0, 0, inner, (i * 360) / n)).join('')

/** The paper-cutter's crescent: folds, strands of hair, shine. */
export function crescent(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  bend: number,
  thick: number,
  colour: string,
): string {
  const length = Math.hypot(x2 - x1, y2 - y1)
  // The normal is doubled because a quadratic curve gets only half way to its control point. From
  // 0,0 to 100,0 with bend 20 the control point is 50,40 and the curve peaks at y 20; a thick of 5
  // brings the return curve to 15. The two ends must differ, or the division by length gives NaN.
  const nx = ((y1 - y2) / length) * 2
  const ny = ((x2 - x1) / length) * 2
  const middle = (b: number) => `${((x1 + x2) / 2 + nx * b).toFixed(1)},${((y1 + y2) / 2 + ny * b).toFixed(1)}`
  return fill(`M${x1},${y1}Q${middle(bend)} ${x2},${y2}Q${middle(bend - thick)} ${x1},${y1}Z`, colour)
}

/** Cuts a drawing out of paper: a rim `width` units wide around everything inside. */
export function cutout(id: string, inner: string, width = 3, colour = IVORY): string {
  // Blurred alpha times 16 minus 1.2 is 0 up to 0.075 and full from 0.1375, which turns the soft
  // halo into a firm edge. That shape is filled with colour and laid under the drawing. The filter
  // area ends 15 percent outside the bounding box, so a wide rim on a small drawing is cut off
  // there.
  return (
    `<filter id="${id}" x="-15%" y="-15%" width="130%" height="130%" color-interpolation-filters="sRGB"><feGaussianBlur in="SourceAlpha" stdDeviation="${width * 0.55}"/>` +
    `<feComponentTransfer><feFuncA type="linear" slope="16" intercept="-1.2"/></feComponentTransfer><feComposite in2="SourceAlpha" operator="over" result="shape"/>` +
    `<feFlood flood-color="${colour}"/><feComposite in2="shape" operator="in"/><feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter><g filter="url(#${id})">${inner}</g>`
  )
}
export const svg = (view: readonly number[], inner: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${view[2]}" height="${view[3]}" viewBox="${view.join(' ')}">${inner}</svg>`
/** Ids inside an SVG must differ from those of its neighbours on a page. */
export const name = (...words: (string | number)[]): string =>
  `p${Math.floor(seeded(words.join('|')).next() * 1e9).toString(36)}`

/**
 * Grows from its base at 0,0 up to -length, so a turn swings it about the base. The control points
 * stand at width, but the outline reaches only about 0.7 of that to each side.
 */
const petal = (length: number, width: number, colour: string, more = '') =>
  fill(
    `M0,0C${width},${-length * 0.35} ${width * 0.9},${-length * 0.8} 0,${-length}C${-width * 0.9},${-length * 0.8} ${-width},${-length * 0.35} 0,0Z`,
    colour,
    more,
  )

/** Emblems: radius 50 around the origin, colour a, details in b. A hero keeps one for life: on robe, portrait and skills. */
export type Emblem = (a: string, b: string) => string
type EmblemName =
  | 'plum'
  | 'peony'
  | 'lotus'
  | 'cloud'
  | 'bamboo'
  | 'moon'
  | 'flame'
  | 'crane'
  | 'diamond'
  | 'butterfly'
  | 'wave'
  | 'sun'
/**
 * The Record type demands a drawing for each EmblemName, so a new emblem needs an entry in both.
 * bamboo and moon ignore b.
 */
export const EMBLEMS: Record<EmblemName, Emblem> = {
  plum: (a, b) =>
    around(5, disc(0, -27, 19, a)) + around(5, line('M0,-8V-24', b, 3) + disc(0, -27, 3.5, b)) + disc(0, 0, 7, b),
  peony: (a, b) =>
    around(8, fill('M0,-14C16,-24 17,-42 0,-50C-17,-42 -16,-24 0,-14Z', a)) + disc(0, 0, 13, a) + disc(0, 0, 6, b),
  // The upright petal comes last so that it lies in front; the stroke in b keeps petals of one
  // colour apart.
  lotus: (a, b) =>
    each([-64, 64, -34, 34, 0], (turn) =>
      at(0, 32, fill('M0,0C-20,-22 -16,-56 0,-76C16,-56 20,-22 0,0Z', a, `stroke="${b}" stroke-width="3"`), turn),
    ),
  cloud: (a, b) =>
    fill(
      'M0,46C-8,28 -44,32 -46,6C-46,-16 -20,-20 -16,-4C-24,-34 -10,-48 0,-48C10,-48 24,-34 16,-4C20,-20 46,-16 46,6C44,32 8,28 0,46Z',
      a,
    ) + line('M-22,4C-30,-6 -38,6 -29,14M22,4C30,-6 38,6 29,14M0,-28V20', b, 4),
  bamboo: (a) =>
    each([-62, -24, 20, 60], (turn, i) =>
      at(0, 34, fill('M0,0C-13,-22 -11,-52 0,-76C11,-52 13,-22 0,0Z', a), turn, i % 2 ? 0.95 : 0.82),
    ) + line('M0,30V50', a, 6),
  moon: (a) => fill('M14,-47A48,48 0 1 0 47,14A39,39 0 0 1 14,-47Z', a) + disc(21, -15, 8, a),
  flame: (a, b) =>
    fill(
      'M2,-50C6,-26 40,-14 34,16C30,40 12,48 0,48C-14,48 -34,38 -34,14C-34,0 -24,-6 -22,-18C-10,-14 -8,-6 -6,0C4,-12 -4,-32 2,-50Z',
      a,
    ) + fill('M0,40C-16,30 -14,14 0,2C14,14 16,30 0,40Z', b),
  crane: (a, b) =>
    both(0, fill('M0,-4C10,-26 32,-34 50,-22C42,-18 46,-8 36,-4C40,2 32,12 22,8C20,16 10,20 4,14L0,46Z', a)) +
    line('M0,0C-10,-20 8,-28 1,-42', a, 7) +
    disc(1, -44, 5, b),
  diamond: (a, b) =>
    fill('M0,-48L48,0L0,48L-48,0Z', a) + fill('M0,-31L31,0L0,31L-31,0Z', b) + fill('M0,-18L18,0L0,18L-18,0Z', a),
  butterfly: (a, b) =>
    both(
      0,
      fill('M2,-2C10,-40 40,-48 49,-30C50,-10 26,2 2,2Z', a) +
        fill('M2,2C24,4 36,16 30,34C18,44 6,26 2,6Z', a) +
        disc(30, -24, 6, b),
    ) + line('M0,-12V24', a, 5),
  wave: (a, b) =>
    each(
      [
        [-25, 14],
        [25, 14],
        [0, -12],
      ],
      (x, y) => disc(x, y, 26, a) + disc(x, y, 18, b) + disc(x, y, 10, a),
    ) + fill('M-52,14H52V24C30,44 -30,44 -52,24Z', a),
  sun: (a, b) => around(12, fill('M-6,-30L0,-50L6,-30Z', a)) + disc(0, 0, 26, a) + disc(0, 0, 12, b),
}

/** The phoenix of the logo, curled into a circle of radius 100. Colour a, cuts in b. */
export function phoenix(a: string, b: string): string {
  const gap = `stroke="${b}" stroke-width="2.5"`
  // Runs from the body onto a circle of radius r and along it clockwise, with angles counted from
  // the right. The control point lies behind the start on the circle's tangent, so the curve
  // enters the arc without a kink.
  const tail = (r: number, from: number, to: number, width: number) => {
    const point = (angle: number, push = 0): [number, number] => [
      r * Math.cos(angle) + push * Math.sin(angle),
      r * Math.sin(angle) - push * Math.cos(angle),
    ]
    const start = (from * Math.PI) / 180
    const end = (to * Math.PI) / 180
    const text = (angle: number, push = 0) =>
      point(angle, push)
        .map((n) => n.toFixed(1))
        .join()
    // The first arc flag must be 1 beyond half a turn, or the arc would follow another circle; the
    // spans used here, 166, 136 and 102 degrees, take 0.
    const d = `M44,14Q${text(start, r * 0.46)} ${text(start)}A${r},${r} 0 ${to - from > 180 ? 1 : 0} 1 ${text(end)}`
    return (
      line(d, a, width) +
      line(d, b, 1.6) +
      at(...point(end), petal(34, 14, a) + at(0, -7, petal(20, 8, b)) + disc(0, -15, 3.4, a), to + 176)
    )
  }
  const wing = (x: number, y: number, width: number, feathers: [turn: number, length: number][]) =>
    feathers
      .map(([turn, length]) => at(x, y, petal(length, width, a, gap) + line(`M0,-14V${14 - length}`, b, 2.5), turn))
      .join('')
  // Painted from back to front: tail, wings, then the body over the roots of the feathers, the
  // crest, and last the eye and the scales.
  return stack(
    tail(95, 34, 200, 10),
    tail(78, 40, 176, 9),
    tail(61, 48, 150, 8),
    wing(14, -14, 12, [
      [-6, 62],
      [16, 74],
      [38, 78],
      [60, 72],
      [82, 60],
    ]),
    wing(2, 0, 10, [
      [-150, 44],
      [-128, 52],
      [-106, 52],
      [-84, 44],
    ]),
    fill(
      'M54,18C40,34 8,34 -6,10C-14,-6 -6,-22 -14,-36C-18,-44 -28,-46 -34,-42L-52,-38L-36,-50C-32,-62 -14,-64 -6,-52C4,-38 2,-26 14,-18C30,-10 44,0 54,18Z',
      a,
      gap,
    ),
    each(
      [
        [-40, 22],
        [-16, 28],
        [10, 24],
      ],
      (turn, length) => at(-14, -58, petal(length, 5, a), turn),
    ),
    disc(-22, -51, 3, b),
    line('M3,-2Q8,5 13,-2M17,4Q22,11 27,4M5,12Q10,19 15,12M21,18Q26,25 31,18', b, 2.2),
  )
}
