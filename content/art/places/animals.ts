// Animals that sit and face us. 400 x 400, feet at y 186.
import {
  at,
  both,
  dark,
  disc,
  type Emblem,
  each,
  fill,
  GOLD,
  GOLD_DEEP,
  INK,
  IVORY,
  line,
  lit,
  mix,
  RED,
  stack,
} from '../paper'
import { fold, oval } from '../things/shapes'

/**
 * turn is 1 or -1 and flips the spiral. Negating the x offsets is not enough: the sweep flag of
 * each arc must change with it, or the curve bulges the wrong way. The stroke is held at 3 or
 * more, which takes effect for small curls: r 22 would give 2.86.
 */
const curl = (x: number, y: number, r: number, colour: string, turn = 1) =>
  disc(x, y, r, colour) +
  line(
    `M${x - r * 0.5 * turn},${y + r * 0.3}A${r * 0.55},${r * 0.55} 0 1 ${turn > 0 ? 1 : 0} ${x + r * 0.5 * turn},${y + r * 0.1}A${r * 0.3},${r * 0.3} 0 0 ${turn > 0 ? 1 : 0} ${x - r * 0.06 * turn},${y + r * 0.12}`,
    lit(colour, 0.45),
    Math.max(3, r * 0.13),
  )
/** One plume of a tail, root at the origin, tip up. */
export const plume = (length: number, width: number, colour: string, tip: string) =>
  fill(
    `M0,0C${-width},${-length * 0.3} ${-width},${-length * 0.8} 0,${-length}C${width},${-length * 0.8} ${width},${-length * 0.3} 0,0Z`,
    colour,
  ) +
  fill(
    `M0,${-length}C${-width * 0.7},${-length * 0.88} ${-width * 0.86},${-length * 0.7} ${-width * 0.8},${-length * 0.58}L${-width * 0.3},${-length * 0.68}L0,${-length * 0.56}L${width * 0.3},${-length * 0.68}L${width * 0.8},${-length * 0.58}C${width * 0.86},${-length * 0.7} ${width * 0.7},${-length * 0.88} 0,${-length}Z`,
    tip,
  )

/**
 * Colours for one animal, shared by all its drawing functions. Build it with coat_of so that the
 * tones agree.
 */
interface Coat {
  coat: string
  accent: string
  pale: string
  mane: string
  stripe: string
  brow: string
  /**
   * A colour for toes and contours, not the drawing function line that is imported above.
   */
  line: string
}
type Draw = (c: Coat) => string

/** All colours of an animal, from its main one and that of what it wears. */
export function coat_of(main: string, accent: string): Coat {
  // An exact comparison of strings: the same colour in small letters would miss this branch and
  // get the mixed tones.
  const white = main === '#F0E5D3'
  // The tones come from main alone, except mane, which takes in some of accent before it is
  // darkened so that it goes with what the animal wears.
  return {
    coat: main,
    accent,
    pale: white ? '#FFFaF0' : mix(main, IVORY, 0.72),
    mane: white ? '#D9A48C' : dark(mix(main, accent, 0.22), 0.34),
    stripe: dark(main, 0.62),
    brow: dark(main, 0.6),
    line: dark(main, 0.36),
  }
}

/**
 * One eye each, to the right of the nose, in the coordinates of the head; head mirrors it. The
 * highlights lie nearer the middle than the pupils and do so on both sides.
 */
const EYE: Record<'fierce' | 'gentle' | 'sly', Draw> = {
  // The brow is painted last and cuts across the top of the eye, which gives the frown.
  fierce: (c) =>
    fill('M14,-6C24,-22 46,-26 60,-20C56,-2 30,8 14,-6Z', '#FFF3D6') +
    disc(37, -9, 8.5, INK) +
    disc(34, -12, 2.6, IVORY) +
    fill('M6,-14C20,-34 48,-40 70,-34C52,-30 30,-24 12,-8Z', c.brow),
  gentle: () =>
    fill('M18,-4C22,-22 48,-24 54,-6C46,8 26,8 18,-4Z', '#FFF9F0') +
    `<ellipse cx="36" cy="-7" rx="10" ry="11.5" fill="${INK}"/>` +
    disc(32, -12, 3.4, '#FFF9F0') +
    line('M14,-4C20,-24 48,-28 60,-12', INK, 5),
  sly: () =>
    fill('M14,0C24,-14 46,-18 64,-16C54,0 30,10 14,0Z', '#FFF9F0') +
    fill('M32,-12C32,2 44,2 46,-14Z', INK) +
    fill('M10,4C22,-16 46,-22 72,-20C52,-14 30,-10 10,4Z', INK) +
    fill('M60,-12L76,-16L66,-4Z', RED),
}
/**
 * Two marks for one cheek; the tiger's mark function mirrors them.
 */
const STRIPES = 'M60,-34C50,-34 42,-30 36,-24C46,-26 54,-26 62,-24ZM74,-6C64,-8 56,-6 50,0C58,0 66,2 74,6Z'

// What makes an animal: ears and horns, what surrounds the face, muzzle, tail, markings.
interface Form {
  eye: keyof typeof EYE
  /**
   * Painted before the face, which covers the roots. Draw ears and horns well into the head, so
   * that no gap opens.
   */
  ears: Draw
  /**
   * Uses the coordinates of the whole animal, not of the head, and is painted before everything
   * else. A coiled form skips it.
   */
  tail?: Draw
  /**
   * Painted first within the head, so even the ears lie over it.
   */
  behind?: Draw
  /**
   * Painted on the face but under muzzle and eyes.
   */
  mark?: Draw
  /**
   * Painted over the haunches and under the chest and forelegs. A coiled form skips it.
   */
  body?: Draw
  /**
   * Stretches the face alone; ears, markings, muzzle and eyes keep their places. At the ox's 1.12
   * the cheek moves from 88 to about 98.6, so ears must reach beyond that to show.
   */
  wide?: number
  /**
   * Chooses the pointed outline of the face, and the pointed muzzle as well unless maw is set.
   */
  narrow?: boolean
  /**
   * An open mouth with teeth; it decides the muzzle before narrow is looked at.
   */
  maw?: boolean
  whiskers?: boolean
  ring?: boolean
  /**
   * Replaces the seated body by rings. It also drops tail, collar and medal, and sets the head 4
   * higher.
   */
  coil?: boolean
  /** No emblem on the forehead. */
  bare?: boolean
}
export type Beast = (c: Coat, e: Emblem) => string

/**
 * behind, ears and mark are drawn about the middle of the head, tail and body about that of the
 * animal. sitting shifts the head up, so the same numbers mean different places in the two groups.
 */
export const SITTING_FORMS: Record<string, Form> = {
  lion: {
    eye: 'fierce',
    maw: true,
    wide: 1.06,
    // Seven curls from the crown round to the chin, mirrored into a full ring. Later curls overlap
    // earlier ones.
    behind: (c) =>
      both(
        0,
        each(
          [
            [18, -112, 25],
            [58, -104, 26],
            [92, -74, 27],
            [106, -32, 27],
            [100, 10, 26],
            [76, 42, 24],
            [42, 62, 22],
          ],
          (x, y, r) => curl(x, y, r, c.mane),
        ),
      ),
    ears: (c) =>
      both(
        0,
        fill('M44,-70C44,-102 70,-112 84,-100C86,-80 76,-62 60,-54Z', c.coat) +
          fill('M54,-72C56,-90 70,-96 76,-92C76,-80 70,-70 62,-66Z', c.accent),
      ),
    tail: (c) => both(0, curl(122, 96, 32, c.mane) + curl(108, 48, 26, c.mane) + curl(138, 140, 24, c.mane)),
  },
  tiger: {
    eye: 'fierce',
    bare: true,
    wide: 1.1,
    ears: (c) => both(0, disc(66, -74, 25, c.coat) + disc(67, -73, 14, c.accent)),
    // The cheeks are mirrored, but the strokes on the brow cross the middle and are drawn once.
    mark: (c) => both(0, fill(STRIPES, c.stripe)) + line('M-14,-62H14M-17,-50H17M-12,-38H12M0,-62V-38', c.stripe, 6),
    body: (c) =>
      both(
        0,
        fill(
          'M110,96C96,92 84,96 74,106C88,106 100,110 112,118ZM116,136C100,132 88,134 78,144C92,146 104,150 114,158Z',
          c.stripe,
        ),
      ),
    // The end disc has radius 13, half the tail's width of 26, so it caps the tail without a step.
    tail: (c) =>
      line('M84,150C150,150 160,96 138,60', c.coat, 26) +
      line('M150,110L130,104M152,86L132,88M134,134L124,120', c.stripe, 8) +
      disc(138, 60, 13, c.stripe),
  },
  fox: {
    eye: 'sly',
    narrow: true,
    ears: (c) =>
      both(
        0,
        fill('M30,-66L64,-140C84,-116 92,-76 82,-44Z', c.coat) +
          fill('M46,-70L66,-116C76,-98 80,-76 74,-58Z', c.accent),
      ),
    // The turns are listed from the outside in, so the upright tail at 0 is painted last and lies
    // on top. Outer tails are shorter: 236 - 78 × 0.7 = 181.4 against 236 in the middle. The shade
    // alternates by place in the list, not by angle.
    tail: (c) =>
      each([-78, -58, 78, 58, -38, 38, -19, 19, 0], (turn, i) =>
        at(0, 120, plume(236 - Math.abs(turn) * 0.7, 33, i % 2 ? c.coat : dark(c.coat, 0.12), IVORY), turn),
      ),
  },
  cat: {
    eye: 'gentle',
    bare: true,
    wide: 1.06,
    ears: (c) =>
      both(
        0,
        fill('M26,-72L56,-122C78,-104 88,-76 84,-46Z', c.coat) +
          fill('M44,-76L58,-102C70,-90 76,-74 74,-60Z', c.accent),
      ),
    mark: (c) => fill('M-20,-80L-10,-50L0,-72L10,-50L20,-80Z', c.stripe),
    whiskers: true,
    tail: (c) => line('M76,166C150,170 158,110 124,92C108,86 96,98 104,110', c.coat, 24) + disc(104, 110, 12, c.stripe),
  },
  rabbit: {
    eye: 'gentle',
    ears: (c) =>
      both(
        0,
        at(
          34,
          -70,
          fold('M0,0C26,-20 30,-90 0,-116Z', c.coat, 0.14) +
            fill('M0,-12C14,-30 14,-80 0,-98C-14,-80 -14,-30 0,-12Z', c.accent),
          14,
          1,
          0.86,
        ),
      ),
    whiskers: true,
    tail: (c) => disc(92, 150, 28, lit(c.coat, 0.5)),
  },
  stag: {
    eye: 'gentle',
    bare: true,
    narrow: true,
    // The antlers are three strokes in one path, painted first so that the ears lie over their
    // lower parts.
    ears: (c) =>
      both(
        0,
        line(
          'M26,-84C30,-120 66,-120 64,-164M38,-112C58,-112 86,-116 96,-150M30,-94C20,-118 24,-134 32,-152',
          GOLD,
          10,
        ) +
          fill('M48,-50C76,-76 110,-70 116,-56C100,-36 76,-30 58,-34Z', c.coat) +
          fill('M64,-50C80,-62 98,-62 104,-56C94,-46 80,-42 68,-44Z', c.accent),
      ),
    mark: (c) => both(0, disc(30, -62, 4.5, c.pale) + disc(44, -52, 3.6, c.pale)),
    body: (c) =>
      both(
        0,
        each(
          [
            [88, 100, 6],
            [102, 122, 6],
            [82, 128, 5],
            [98, 146, 5],
          ],
          (x, y, r) => disc(x, y, r, c.pale),
        ),
      ),
    tail: (c) => fill('M84,128C108,110 124,124 118,150C104,158 92,152 84,128Z', c.pale),
  },
  ox: {
    eye: 'fierce',
    wide: 1.12,
    ring: true,
    // The darker side of the horn repeats the outer curve of the horn, from 100,-130 to 62,-44,
    // and returns inside it. Both fills must change together, or the shade leaves the horn.
    ears: (c) =>
      both(
        0,
        fill('M40,-74C70,-70 98,-84 100,-130C132,-100 122,-44 62,-44Z', '#F1E3C8') +
          fill('M100,-130C132,-100 122,-44 62,-44C100,-56 112,-90 100,-130Z', '#C9B08A') +
          line('M74,-72L82,-50', GOLD, 7) +
          fill('M66,-34C92,-46 118,-32 120,-18C104,-4 82,-8 68,-16Z', c.coat),
      ),
    tail: (c) =>
      line('M84,140C126,150 140,120 144,90', c.coat, 12) +
      fill('M144,96C128,80 134,56 150,44C164,60 162,84 144,96Z', c.mane),
  },
  dragon: {
    eye: 'fierce',
    maw: true,
    wide: 1.02,
    coil: true,
    // Five plumes run down the side of the head, each shorter and turned further out: the first at
    // 30,-40 is 66 long and turned by -10, the last at 78,32 is 50 long and turned by 106.
    behind: (c) =>
      both(
        0,
        each([-20, 10, 40, 68, 96], (turn, i) =>
          at(30 + i * 12, -40 + i * 18, plume(66 - i * 4, 17, c.mane, c.accent), turn + 10),
        ),
      ),
    ears: (c) =>
      both(
        0,
        line('M26,-84C32,-118 64,-116 70,-158M44,-112C66,-112 86,-118 98,-142', GOLD, 11) +
          fill('M60,-46C84,-66 108,-58 112,-48C98,-34 78,-30 64,-34Z', c.coat),
      ),
    // A whisker that starts at 40,28, where the muzzle painted afterwards hides its root.
    mark: (_c) => both(0, line('M40,28C90,20 100,70 150,44', GOLD, 6)),
  },
}

function body(c: Coat, form: Form): string {
  if (form.coil) {
    // One ring: a dark oval, a lighter one set higher so that a dark rim stays below, and nine
    // scales from -0.78 to 0.78 of its half width. The sine makes the row sag like the front of a
    // ring: with ry 40 the middle scale is 13.6 below y - 4, the outermost only about 2.4.
    const coil = (x: number, y: number, rx: number, ry: number) =>
      oval(x, y, rx, ry, dark(c.coat, 0.34)) +
      oval(x - 3, y - 8, rx - 5, ry - 8, c.coat) +
      Array.from({ length: 9 }, (_, i) =>
        at(
          x - rx * 0.78 + i * rx * 0.195,
          y - 4 - Math.sin(((i + 0.5) / 9) * Math.PI) * -ry * 0.34,
          fill('M-11,-8H11C10,8 4,14 0,16C-4,14 -10,8 -11,-8Z', lit(c.coat, 0.18)),
        ),
      ).join('')
    // Stacked from the ground up, each ring smaller and overlapping the one below. Small shifts to
    // the side, 0, 6 and -4, keep the pile from looking turned on a lathe. The tip of the tail
    // comes first, behind them.
    return stack(
      line('M100,120C168,120 176,60 146,40', c.coat, 24),
      at(146, 44, plume(50, 20, c.mane, c.accent), 10),
      coil(0, 150, 146, 40),
      coil(6, 108, 112, 38),
      coil(-4, 66, 78, 36),
    )
  }
  // Haunches, shade and markings come before the chest, and the forelegs after it, so that nearer
  // parts cover farther ones. The shade is not mirrored: it lies on the right only, which makes
  // the light come from the left.
  return stack(
    both(0, oval(70, 128, 46, 56, c.coat) + oval(76, 178, 36, 14, c.coat)),
    fill('M70,72A46,56 0 0 1 70,184L112,184C124,150 118,92 70,72Z', dark(c.coat, 0.24)),
    form.body?.(c),
    fold('M0,20H44C62,70 58,130 46,182H0Z', c.coat, 0.2),
    fold('M0,34H30C42,64 30,96 22,112L12,102L0,124Z', c.pale, 0.12),
    both(
      0,
      fill('M8,118C14,106 44,106 48,118L44,176H10Z', c.coat) +
        oval(27, 178, 25, 12, c.coat) +
        line('M19,176V184M34,176V184', c.line, 4),
    ),
    line('M0,126V182', c.line, 5),
    line('M52,112C60,136 58,160 52,176M-52,112C-60,136 -58,160 -52,176', c.line, 4),
  )
}
function head(c: Coat, form: Form): string {
  const w = form.wide ?? 1
  // The right half, closed along x = 0; fold makes the whole face of it.
  const half = form.narrow
    ? 'M0,-86C52,-86 84,-58 84,-28C92,-20 100,-10 104,-6C84,4 66,16 48,34C32,50 14,62 0,62Z'
    : 'M0,-86C56,-86 86,-54 88,-16C90,30 56,62 0,62Z'
  // With a maw the order is dark mouth, tongue, teeth, then the pale upper lip, which covers the
  // roots of the teeth, and the nose. Otherwise a pale patch, nose and mouth line are enough.
  const muzzle = form.maw
    ? fill('M-52,20C-40,6 -20,10 0,10C20,10 40,6 52,20C56,52 30,74 0,74C-30,74 -56,52 -52,20Z', INK) +
      fill('M-34,52C-20,38 20,38 34,52C26,66 14,72 0,72C-14,72 -26,66 -34,52Z', '#C4486A') +
      both(0, fill('M20,16H44L34,42Z', IVORY) + fill('M2,14H18L10,26Z', IVORY)) +
      both(0, fill('M0,-8C20,-12 50,-6 58,10C56,24 34,24 22,18C12,24 4,22 0,18Z', c.pale)) +
      fill('M-20,-10C-10,-18 10,-18 20,-10C18,4 8,8 0,8C-8,8 -18,4 -20,-10Z', c.accent)
    : both(
        0,
        fill(
          form.narrow ? 'M0,4C16,2 40,2 62,14C40,40 16,58 0,60Z' : 'M0,2C30,0 50,12 46,34C40,52 16,58 0,56Z',
          c.pale,
        ),
      ) +
      fill('M-13,16C-8,10 8,10 13,16C12,26 4,30 0,30C-4,30 -12,26 -13,16Z', INK) +
      line('M0,30V36M0,36C-6,46 -18,46 -22,38M0,36C6,46 18,46 22,38', INK, 4)
  // The order is what lets each part hide the roots of the one before. The scale wraps the face
  // alone, so the eyes are not stretched.
  return stack(
    form.behind?.(c),
    form.ears?.(c),
    `<g transform="scale(${w} 1)">${fold(half, c.coat, 0.18)}</g>`,
    form.mark?.(c),
    muzzle,
    both(0, EYE[form.eye](c)),
    form.whiskers && both(0, line('M50,26L92,20M50,36L90,40', IVORY, 3)),
    form.ring && `<circle cy="34" r="17" fill="none" stroke="${GOLD}" stroke-width="7"/>`,
  )
}
/**
 * Takes the form first, so that one beast can be drawn in many colours and with many emblems. The
 * collar lies over the body and under the head, whose chin overlaps it. The medal's lighter disc
 * sits 2 higher than the dark one, which leaves a thicker rim below. The forehead emblem is placed
 * from the animal's origin: -84 here is -58 within a head that has been moved up by 26.
 */
export const sitting =
  (form: Form): Beast =>
  (c, e) =>
    stack(
      !form.coil && form.tail?.(c),
      body(c, form),
      !form.coil &&
        stack(
          fill('M-50,28C-30,52 30,52 50,28L56,44C34,70 -34,70 -56,44Z', c.accent),
          line('M-50,28C-30,52 30,52 50,28M-56,44C-34,70 34,70 56,44', GOLD, 4),
        ),
      at(0, form.coil ? -30 : -26, head(c, form)),
      !form.coil && at(0, 74, disc(0, 0, 20, GOLD_DEEP) + disc(0, -2, 19, GOLD) + at(0, -2, e(RED, GOLD), 0, 0.26)),
      !form.bare && at(0, -84, e(c.accent, c.coat), 0, 0.3),
    )

/** A horse at full gallop, saddled: riders stand behind it. */
