// Hair and beards, around the face of faces.ts.
import { at, both, crescent, disc, each, fill, GOLD, line, lit } from '../paper'
import { FINE_HAIR } from './finery'
import type { Colours, Sex } from './look'

/**
 * The control points sit at y -126 and -130, but the curve only reaches their pull: (-76 - 378 -
 * 390 - 76) / 8 puts the top near y -115. Move the controls about four units to raise the bun by
 * three.
 */
const bun = (c: Colours) => fill('M-16,-76C-24,-126 44,-130 40,-76Z', c.hair)
const goldBand = fill('M-14,-84C0,-94 24,-94 38,-84L36,-74C20,-84 0,-84 -14,-74Z', GOLD)
const downTheBack = (c: Colours) =>
  fill('M-46,-20C-66,60 -86,150 -74,236C-40,250 70,256 96,236C104,140 78,50 58,-20Z', c.hair) +
  crescent(66, 60, 74, 230, -10, 4, c.hairLit) +
  crescent(-60, 70, -58, 226, 8, 4, c.hairLit)
/**
 * The ring is a stroke without a fill, so its middle stays open. With ry 30 and half of the
 * 17-wide stroke it covers y -70.5 to 6.5. The origin lies at its foot, by the gold tie, so
 * `loops` can lean two copies outward from where they meet the head.
 */
const loop = (c: Colours) =>
  `<ellipse cy="-32" rx="23" ry="30" fill="none" stroke="${c.hair}" stroke-width="17"/>` +
  crescent(-26, -44, -14, -62, -3, 3, c.hairLit) +
  line('M-13,-2H13', GOLD, 7)

/** Hairdos: `far` hangs behind the body, `back` stands behind the head, `front` falls over the face. */
interface Hair {
  /**
   * Each layer is optional, and a hairdo that omits one yields undefined there, so readers must
   * allow for that.
   */
  far?: string
  back?: string
  /** Instead of the hair around the face. */
  scalp?: string
  front?: string
}

/** For women and men alike. */
const LOOSE: Record<string, (c: Colours) => Hair> = {
  tail: (c) => ({
    back:
      fill('M8,-92C40,-150 128,-136 134,-52C138,0 112,40 140,104C98,92 84,44 92,-6C94,-44 66,-66 34,-66Z', c.hair) +
      crescent(60, -108, 112, -34, -22, 4, c.hairLit) +
      crescent(104, -50, 112, 74, 8, 4, c.hairLit) +
      line('M22,-104L44,-72', GOLD, 11),
  }),
  // Seven links run down from 58,14 (i = 0) to 79,152 (i = 6), with -24 and 24 alternating to give
  // the plait its zigzag. A link is about 27 units tall and the step is 23, so neighbours overlap
  // and no gap shows. The accent tie comes last because it covers the join with the loose tuft at
  // y 172.
  braid: (c) => ({
    front:
      each([0, 1, 2, 3, 4, 5, 6], (i) =>
        at(
          58 + i * 3.5,
          14 + i * 23,
          fill('M-17,-12C-6,-20 14,-16 17,0C8,14 -10,16 -17,4Z', c.hair) + crescent(-12, -6, 12, 4, -4, 2.6, c.hairLit),
          i % 2 ? 24 : -24,
        ),
      ) +
      fill('M70,172L90,172L96,212L78,202L68,212Z', c.hair) +
      line('M70,170H92', c.accent, 9),
  }),
  wild: (c) => ({
    far:
      fill(
        'M-50,-40C-96,10 -112,100 -98,196L-74,170L-62,216L-34,184L-8,222L18,186L48,220L66,180L96,210C120,110 112,10 62,-40Z',
        c.hair,
      ) +
      crescent(78, 30, 92, 178, -10, 4, c.hairLit) +
      crescent(-74, 40, -80, 160, 8, 4, c.hairLit),
    back: fill(
      'M-50,-40L-74,-72L-46,-74L-56,-112L-20,-94L-8,-130L16,-96L44,-124L46,-88L82,-100L64,-62L88,-44L56,-30Z',
      c.hair,
    ),
  }),
}

/**
 * Lookup goes by sex, then by hairdo name. The inner type is an open Record, so a misspelt name
 * compiles and gives undefined. The shared sets are spread last: a key in `LOOSE` or `FINE_HAIR`
 * that matches one written here would replace it. Children get neither set.
 */
export const HAIR: Record<Sex, Record<string, (c: Colours) => Hair>> = {
  woman: {
    cloud: (c) => ({
      back:
        fill('M-46,-60C-84,-136 4,-160 12,-104C22,-160 108,-138 68,-56Z', c.hair) +
        crescent(-44, -92, 4, -102, -15, 3, c.hairLit) +
        crescent(24, -102, 66, -88, -15, 3, c.hairLit),
    }),
    loops: (c) => ({
      back: at(-24, -68, loop(c), -34) + at(42, -68, loop(c), 34) + fill('M-20,-76C-10,-96 28,-96 38,-76Z', c.hair),
    }),
    tower: (c) => ({
      back:
        fill('M-28,-70C-54,-120 -26,-168 24,-164C70,-158 66,-104 50,-66Z', c.hair) +
        crescent(-26, -104, 40, -140, -22, 3.5, c.hairLit) +
        crescent(-20, -90, 52, -112, -20, 3.5, c.hairLit) +
        fill('M-30,-84C-10,-100 36,-100 54,-80L52,-68C34,-86 -10,-86 -28,-72Z', GOLD),
    }),
    wings: (c) => ({
      back:
        fill(
          'M-30,-70C-70,-112 -122,-92 -118,-34C-100,-56 -70,-50 -48,-24ZM44,-70C84,-112 138,-92 134,-30C114,-56 84,-50 60,-20ZM-24,-76C-20,-116 36,-116 40,-76Z',
          c.hair,
        ) +
        crescent(-104, -62, -46, -52, -14, 3.5, c.hairLit) +
        crescent(60, -50, 120, -60, -14, 3.5, c.hairLit),
    }),
    fallen: (c) => ({
      back:
        fill('M0,-78C10,-128 92,-134 104,-76C110,-40 84,-22 56,-30Z', c.hair) +
        crescent(34, -94, 92, -62, -16, 3.5, c.hairLit) +
        crescent(24, -84, 78, -46, -14, 3.5, c.hairLit),
    }),
    long: (c) => ({
      far: downTheBack(c),
      back: bun(c) + goldBand,
      front: fill(
        'M44,20C58,60 52,110 62,160C74,120 76,50 60,0ZM-50,0C-58,50 -50,96 -60,140C-72,100 -66,40 -52,-6Z',
        c.hair,
      ),
    }),
    bob: (c) => ({
      back:
        fill('M-52,-40C-72,0 -70,40 -56,54H66C82,36 80,-6 62,-44Z', c.hair) +
        crescent(64, -14, 62, 46, -6, 3, c.hairLit),
    }),
    // This key is separate from the helper `bun` above and does not call it. The disc reaches from
    // y -126 to -70.
    bun: (c) => ({ back: disc(14, -98, 28, c.hair) + crescent(-4, -104, 32, -104, -10, 3, c.hairLit) }),
    ...LOOSE,
    ...FINE_HAIR,
  },
  man: {
    knot: (c) => ({ back: bun(c) }),
    mane: (c) => ({
      far: downTheBack(c),
      back: bun(c),
      front: fill('M35,-26C40,0 39,22 46,50C50,80 54,100 62,130C74,90 74,30 60,-14Z', c.hair),
    }),
    // Order matters here: the skin dome and its shine go down first, the hair left at the sides
    // covers the dome's edges, and the skin disc at 50,9 comes last so that the ear lies over the
    // hair.
    bald: (c) => ({
      scalp:
        fill('M-43,-10C-58,-92 62,-100 50,-6C30,-40 -20,-44 -43,-10Z', c.skin) +
        crescent(-28, -52, 4, -68, -5, 4, lit(c.skin, 0.8)) +
        fill('M42,-34C60,-40 64,-12 54,0L43,8ZM-44,-32C-54,-30 -54,-12 -44,-4Z', c.hair) +
        disc(50, 9, 9, c.skin),
    }),
    ...LOOSE,
  },
  child: {
    buns: (c) => ({
      back:
        each([-40, 54], (x) => disc(x, -88, 27, c.hair) + crescent(x - 16, -92, x + 16, -92, -14, 3.5, c.hairLit)) +
        line('M-40,-64L-30,-72M54,-64L44,-72', c.accent, 12),
    }),
    // Both tails are written out by hand as mirror images about x 4 (92 pairs with -84, 50 with
    // -42), so a change to one side must be repeated on the other.
    tails: (c) => ({
      back:
        fill(
          'M50,-60C90,-80 106,-30 92,30C84,10 70,-10 52,-24ZM-42,-60C-82,-80 -98,-30 -84,30C-76,10 -62,-10 -44,-24Z',
          c.hair,
        ) + line('M56,-56L62,-36M-48,-56L-54,-36', c.accent, 9),
    }),
    tuft: (c) => ({
      back: fill('M-10,-80C-24,-122 10,-134 22,-118C44,-128 44,-96 30,-78Z', c.hair) + line('M-6,-86H28', c.accent, 9),
    }),
  },
}

/**
 * Filled with the skin colour on top of the beard, this opens a bare patch from x -25 to 5. It
 * also covers whatever was painted there earlier, so a mouth shows only if it is drawn after the
 * beard.
 */
const AROUND_THE_MOUTH = 'M-25,36C-18,30 -2,30 5,36C2,47 -22,47 -25,36Z'

export const BEARD: Record<string, (c: Colours) => string> = {
  moustache: (c) => both(-11, fill('M-11,26C0,22 8,30 22,22C20,36 0,36 -11,30Z', c.hair)),
  stubble: (c) => fill('M-38,28C-24,24 10,30 41,16C36,46 12,60 -9,60C-24,58 -34,44 -38,28Z', c.hair, 'opacity=".25"'),
  whiskers: (c) =>
    both(-11, fill('M-9,27C4,24 16,30 22,44C26,58 24,72 28,84C14,74 12,54 6,42C0,34 -6,32 -11,31Z', c.hair)) +
    fill('M-17,50C-13,48 -9,48 -5,50L-11,64Z', c.hair),
  full: (c) =>
    fill(
      'M-42,22C-34,32 -26,30 -20,26C-14,23 -8,23 0,27C14,32 32,20 45,-2C48,30 40,66 18,76C2,82 -14,82 -24,74C-38,64 -44,44 -42,22Z',
      c.hair,
    ) +
    fill(AROUND_THE_MOUTH, c.skin) +
    crescent(-26, 46, -14, 72, 4, 2.6, c.hairLit) +
    crescent(14, 44, 4, 72, -4, 2.6, c.hairLit),
  // The moustache ends near y 33 and the chin tuft starts near y 43. That gap leaves the mouth
  // free, so this beard needs no skin patch, unlike `full` and `long`.
  goatee: (c) =>
    fill(
      'M-24,30C-18,25 -14,26 -12,28C-9,26 -4,26 4,31C-4,32 -18,33 -24,30ZM-18,46C-12,43 -6,43 0,46C0,62 -6,74 -11,82C-16,74 -20,60 -18,46Z',
      c.hair,
    ),
  long: (c) =>
    fill(
      'M-36,32C-28,36 -24,34 -20,28C-14,24 -8,24 0,29C12,32 26,28 38,14C36,60 12,110 -8,142C-26,112 -38,70 -36,32Z',
      c.hair,
    ) +
    fill(AROUND_THE_MOUTH, c.skin) +
    crescent(-22, 46, -10, 126, 6, 3, c.hairLit) +
    crescent(10, 46, -4, 122, -6, 3, c.hairLit),
}
