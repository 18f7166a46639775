// Faces. Origin between the eyes, chin at y 58, top of the hair at y -86; everybody looks a little to the left.
import { at, crescent, dark, disc, each, entry, fill, GOLD, GOLD_DEEP, INK, line, mix, RED, stack } from '../paper'
import { BEARD } from './hair'
import type { Colours, Look, Sex } from './look'
import { MAKEUPS } from './makeup'

/** From the far temple around the chin; the nose; how far the near eye and the mouth stand from their usual places. */
export const FACES: Record<string, [jaw: string, nose: string, apart: number, down: number]> = {
  oval: [
    '-42.5,-4C-44,8 -42,20 -35.5,34C-29,46 -19,56.5 -10,58C1,59 13,53 24,42C37,29 44,14 46,-6',
    'M-17,17C-19,20 -18,22 -14,21.5',
    0,
    0,
  ],
  firm: [
    '-43,-4C-45,10 -42,25 -36,38C-30,50 -20,60 -9,61C5,62 20,55 30,42C39,29 44,14 46,-6',
    'M-15,10L-19,21L-13,22',
    0,
    0,
  ],
  round: [
    '-46,-2C-56,14 -53,34 -40,46C-30,55 -18,58 -6,58C12,58 30,52 42,39C52,26 52,8 48,-6',
    'M-18,17C-21,23 -11,24 -9,20',
    3,
    -1,
  ],
  square: [
    '-45,-4C-47,12 -47,30 -43,44C-38,54 -28,62 -18,63H6C20,60 36,54 43,42C47,28 48,12 47,-6',
    'M-20,15C-26,24 -14,27 -5,22',
    2,
    3,
  ],
  long: [
    '-41,-4C-43,10 -38,22 -35,38C-31,56 -22,70 -11,70C2,71 16,62 26,46C34,30 43,14 45,-6',
    'M-13,4L-22,26L-13,28',
    -1,
    7,
  ],
  sharp: [
    '-43,-4C-45,8 -40,20 -32,34C-25,46 -18,58 -12,62C-2,58 12,48 22,37C36,24 45,12 46,-6',
    'M-15,15L-19,21L-15,22',
    1,
    0,
  ],
}
/**
 * Each jaw in FACES must begin with a bare point, because that point ends the curve begun here:
 * for oval the path reads "-46,-36 -47,-16 -42.5,-4" and then runs on round the chin. A jaw string
 * that began with its own M or C would break the outline. It must also end at the near temple,
 * around 46,-6, from where the last line closes the forehead.
 */
const outline = (shape: string) => `M-38,-54C-46,-36 -47,-16 ${entry(FACES, shape)[0]}L48,-54Z`

// Drawn for the near side; the far side is the same shape, mirrored and narrower.
const WHITE = '#FFF9F0'
/**
 * Each eye is layered from back to front: white, then iris, then the inked lid that hides their
 * upper edges. The inner corner lies near x 0 and the outer one near x 30, so a negative width in
 * face flips the eye about its inner corner. MOODS asks for smile, droop, fierce and doe by name,
 * and face tests for phoenix and long, so renaming one of these means changing those places too.
 */
export const EYES: Record<string, string> = {
  phoenix:
    fill('M1,3C6,-4 18,-6 27,-1C22,7 8,10 1,3Z', WHITE) +
    fill('M8,-1.5C8,9 21,9 21,-2.5Z', INK) +
    fill('M-1,5C5,-7 18,-10 32,-7C27,-5 25,-3 24,-2C16,-4.5 7,-3 -1,5Z', INK),
  doe:
    fill('M1,2C6,-8 20,-9 26,0C22,10 7,11 1,2Z', WHITE) +
    `<ellipse cx="14" cy="1.5" rx="6.8" ry="7.6" fill="${INK}"/>` +
    disc(11.5, -1.5, 2, WHITE) +
    fill('M-1,3C4,-11 20,-13 31,-4C27,-4 26,-3 25,-1C18,-9 7,-7 -1,3Z', INK),
  long:
    fill('M0,3C7,-2 19,-3 28,0C22,6 8,8 0,3Z', WHITE) +
    fill('M9,-0.5C9,7 20,7 20,-1Z', INK) +
    fill('M-3,5C5,-4 19,-6 35,-5C29,-2 26,-1 25,0C17,-2.5 7,-1 -3,5Z', INK),
  round: disc(14, 1, 11.5, INK) + disc(14, 1.6, 9.6, WHITE) + disc(13, 0.5, 7, INK) + disc(10.5, -2, 2, WHITE),
  fierce: fill('M0,4L29,-8C29,8 10,12 0,4Z', WHITE) + disc(14, 2, 4.8, INK) + fill('M-3,5L4,-2L34,-13L29,-5Z', INK),
  droop:
    fill('M1,-1C10,-6 22,-2 28,6C18,11 5,8 1,-1Z', WHITE) +
    disc(13, 2, 6, INK) +
    fill('M-1,0C8,-11 24,-6 33,9C22,-1 10,-6 -1,0Z', INK),
  heavy: fill('M1,1H27C23,10 6,10 1,1Z', WHITE) + fill('M7,1C7,10 19,10 19,1Z', INK) + line('M0,0.5H29', INK, 3.6),
  bead: disc(13, 1, 5.4, INK) + disc(11.4, -0.8, 1.6, WHITE),
  shut: fill('M-1,0C8,6 20,6 31,-2C22,11 7,11 -1,0Z', INK),
  smile: fill('M-1,6C5,-6 20,-8 30,1C20,-2 8,-1 -1,6Z', INK),
}
/**
 * Bare path data without a colour, since face picks the fill by age. The shapes lie around the
 * origin because face turns them about that point, and positive x points to the temple.
 */
export const BROWS: Record<string, string> = {
  willow: 'M-18,3C-8,-6 6,-7 19,0C6,-2 -6,-1 -18,3Z',
  moth: 'M-15,2C-15,-6 2,-10 12,-5C14,0 2,0 -15,2Z',
  straight: 'M-17,1C-6,-4 8,-4 20,-3C8,1 -6,2 -17,1Z',
  blade: 'M-18,5C-6,-5 6,-10 21,-7C8,-2 -4,3 -18,5Z',
  thick: 'M-18,5L-17,-5C-6,-10 10,-11 22,-6L20,3C8,0 -6,2 -18,5Z',
  bushy: 'M-19,5L-16,-6L-7,-8L-4,-14L4,-10L12,-16L14,-9L26,-11C18,2 -2,3 -19,5Z',
  hanging: 'M-17,0C-8,-12 16,-12 24,2C28,10 28,20 26,28C20,10 8,-2 -17,0Z',
  dot: 'M-13,-4C-13,-12 3,-13 3,-5C3,2 -13,3 -13,-4Z',
}

/**
 * The colour of mouths without paint: the stroke of a shut one and the rim of an open one.
 */
const LIP = '#A0493A'
/**
 * Fills an open mouth; the teeth are laid over it.
 */
const THROAT = '#7A1F24'
/** Shut: a man's line and painted lips. Open: what all show, and the teeth in it. */
const MOUTHS = {
  calm: {
    line: 'M-21,37C-15,39 -8,38.5 -1,36',
    lips: 'M-22,35C-18,31.5 -15,32 -12.5,33.5C-9,31.5 -5,32 0,35C-5,41 -9,42 -12,42C-15,42 -18,40 -22,35Z',
  },
  smile: { line: 'M-23,34C-15,42 -6,41 3,32', lips: 'M-24,31C-16,36 -7,36 2,31C-3,44 -19,44 -24,31Z' },
  sad: { line: 'M-21,40C-14,34 -7,34 0,40', lips: 'M-22,40C-16,30 -6,30 0,40C-7,39 -15,39 -22,40Z' },
  set: { line: 'M-22,38C-14,36 -6,36 2,39', lips: 'M-22,38C-17,32 -6,32 1,38C-6,42 -16,42 -22,38Z' },
  smirk: { line: 'M-20,38C-10,40 -2,37 5,30', lips: 'M-21,36C-14,33 -6,36 5,29C0,42 -14,45 -21,36Z' },
  pout: { line: 'M-16,37H-7', lips: 'M-18,36C-16,30 -12,32 -11.5,33C-10,31 -6,31 -5,36C-7,43 -16,43 -18,36Z' },
  grin: { open: 'M-26,30C-16,33 -4,33 7,29C4,52 -22,52 -26,30Z', teeth: 'M-24,31.5C-14,34 -4,34 5,31L3,37H-22Z' },
  shout: { open: 'M-23,34C-16,29 -4,29 3,34L1,49C-6,46 -14,46 -21,49Z', teeth: 'M-21,34C-14,31 -5,31 1,34V37H-21Z' },
  gasp: { open: 'M-11,31C-2,31 -2,47 -11,47C-20,47 -20,31 -11,31Z' },
} satisfies Record<string, { line: string; lips: string } | { open: string; teeth?: string }>

/** The mouth; turn and lift of the brows; eyes instead of one's own; how much higher the near brow stands. */
type Expression = [mouth: keyof typeof MOUTHS, turn: number, lift: number, eyes?: string, cocked?: number]

/** What somebody feels just now. */
export const MOODS = {
  smile: ['smile', 7, 2, 'smile'],
  sad: ['sad', 17, 1, 'droop'],
  angry: ['shout', -19, -2, 'fierce'],
  surprised: ['gasp', 4, 8, 'doe'],
} satisfies Record<string, Expression>

/** How somebody looks while she feels nothing in particular. */
export const TEMPERS: Record<string, Expression> = {
  calm: ['calm', 0, 0],
  kind: ['smile', 6, 1],
  merry: ['grin', 4, 4],
  stern: ['set', -12, -2],
  loud: ['shout', -10, 2],
  sly: ['smirk', -7, 0, undefined, 6],
  proud: ['pout', -6, 5],
  shy: ['pout', 14, 2],
  worried: ['sad', 15, 3],
  dreamy: ['calm', 10, 5],
}

/**
 * The colour is derived from the person's own skin shade, so wrinkles stay visible but soft on
 * light and dark skin alike.
 */
const wrinkles = (d: string, c: Colours) => line(d, dark(c.skinDark, 0.16), 1.8)
/**
 * Looked up by age and called for everybody, which is why young has an entry although it draws
 * nothing. Old age shows in two more places: face mixes the brow colour from the hair, and lips
 * leaves the mouth unpainted.
 */
export const AGES: Record<string, (c: Colours) => string> = {
  young: () => '',
  // One fold on each side between nose and mouth, and a short crease under the near eye.
  ripe: (c) => wrinkles('M2,22C8,26 11,32 11,38M-27,23C-30,27 -31,31 -30,35M8,13C14,15 20,15 25,12', c),
  // Beyond longer versions of those folds it adds a crease under the far eye, two lines across the
  // forehead and two at the outer corner of the near eye.
  old: (c) =>
    wrinkles(
      'M1,20C10,26 14,34 12,44M-26,21C-31,27 -33,32 -31,39M6,13C14,18 22,17 28,11M-22,13C-27,16 -32,16 -36,12M-28,-35C-16,-39 0,-39 14,-35M-22,-42C-12,-45 -2,-45 6,-42M33,0L40,-3M33,4L40,7',
      c,
    ),
}

/** What one remembers a face by. */
export const SIGNS: Record<string, (c: Colours) => string> = {
  // The heights look scattered but are fixed, so the same face comes out each time: (i * 5) % 9
  // gives 0, 5, 1, 6, 2, 7, 3, 8, which puts the spots between y 16 and 24. The first five x
  // values lie on the near cheek, the last three on the narrower far one.
  freckles: (c) =>
    each([12, 20, 28, 17, 25, -28, -35, -32], (x, i) => disc(x, 16 + ((i * 5) % 9), 1.7, dark(c.skinDark, 0.25))),
  // Signs are placed from the face's origin and not from the mouth, so on a long face the mouth
  // moves down by 7 while this spot stays at y 33.
  mole: () => disc(14, 33, 2.8, INK),
  scar: () => line('M27,-24L15,28M15,17L23,20M22,-18L30,-15', '#B5564A', 3),
  // Hides the near eye only because face draws signs last; the eye beneath is still drawn. The
  // strap goes first so that the patch covers its middle.
  patch: () => line('M-44,-30L46,12', INK, 3.5) + fill('M0,-9L30,-4C32,18 2,20 0,-9Z', INK),
  // The far lens is an ellipse, 14 wide against 17, to match the narrower far eye. The lenses keep
  // their place whatever apart or a child's lower eyes do, so a large change to either would push
  // the eyes off centre in them.
  glasses: () =>
    `<g fill="none" stroke="${GOLD_DEEP}" stroke-width="3"><circle cx="15" cy="2" r="17"/><ellipse cx="-30" cy="2" rx="14" ry="16"/><path d="M-2,0H-16M32,0L47,-4"/></g>`,
  paint: () => line('M14,17L36,13M16,25L34,22M-26,17L-39,14M-27,25L-37,22', RED, 4),
  soot: () => fill('M14,22C20,12 38,14 36,24C34,34 22,28 18,33C12,33 10,27 14,22Z', INK, 'opacity=".4"'),
  cheeks: () => disc(25, 23, 10, '#E8705E') + disc(-35, 23, 7.5, '#E8705E'),
  // Being drawn last it lies over nose, mouth and beard, which still show faintly through the
  // opacity. The gold line repeats the curve of the upper edge, so the two must be changed
  // together.
  veil: (c) =>
    fill('M-45,12C-20,18 20,16 47,6C44,44 14,70 -12,84C-30,66 -44,44 -45,12Z', c.accent, 'opacity=".82"') +
    line('M-45,12C-20,18 20,16 47,6', GOLD, 3),
}

/**
 * A shut mouth is either a filled shape or a single stroke; an open one is built from rim, throat
 * and teeth. The default red also serves when the makeup names no lip colour, because face then
 * passes undefined.
 */
function lips(kind: keyof typeof MOUTHS, { sex, age }: Look, red = RED): string {
  // The wider type lets the check for line tell the two shapes apart, and lets teeth be read
  // although gasp has none.
  const mouth: { line: string; lips: string } | { open: string; teeth?: string } = MOUTHS[kind]
  // Men, children and old women get the plain line.
  const painted = sex === 'woman' && age !== 'old'
  if ('line' in mouth) return painted ? fill(mouth.lips, red) : line(mouth.line, LIP, 3)
  return stack(
    line(mouth.open, painted ? red : LIP, 2.6),
    fill(mouth.open, THROAT),
    mouth.teeth && fill(mouth.teeth, WHITE),
  )
}

/**
 * Draws from back to front, so the order of the parts matters: skin, shade, blush, wrinkles,
 * paint, eyes, brows, nose, beard, mouth, and the signs over them all. Near parts move right by
 * apart and far parts left by the same amount, which keeps the gap even about the nose.
 */
export function face(h: Look, c: Colours): string {
  const [, nose, apart, down] = entry(FACES, h.face)
  // A calm mood falls back on the temper; another mood replaces it entirely. The defaults also
  // apply to an explicit undefined, which is how sly keeps the person's own eyes and still reaches
  // cocked. For an adult with apart 0, sly puts the near brow at y -23 and the far one at -17.
  const [mouth, turn, lift, eyes = h.eyes, cocked = 0] =
    h.mood === 'calm' ? entry(TEMPERS, h.temper) : entry<Expression>(MOODS, h.mood)
  // Lowers a child's eyes and brows but not nose or mouth, which leaves a higher forehead.
  const low = h.sex === 'child' ? 7 : 0
  // Scales the eyes alone. The far eye takes 0.7 of it in width, negative to flip it, and all of
  // it in height: for a woman -0.749 by 1.07.
  const size = { man: 1, woman: 1.07, child: 1.15 }[h.sex]
  const eye = entry(EYES, eyes)
  // Stays undefined without makeup. The blush then depends on sex and temper, 0.14 for a man who
  // isn't shy and 0.42 otherwise, and the forehead mark and the red at the eye corner become
  // possible; with makeup both are left out.
  const makeup = h.makeup ? entry(MAKEUPS, h.makeup) : undefined
  const brow = fill(entry(BROWS, h.brows), h.age === 'old' ? dark(c.hair, 0.2) : INK)
  return stack(
    fill(outline(h.face), c.skin),
    fill(
      'M-38,-54C-46,-36 -47,-16 -42.5,-4C-34,-28 -20,-44 -12,-46C14,-42 40,-20 39,24C43,14 45,4 46,-6L48,-54Z',
      c.skinDark,
      'opacity=".6"',
    ),
    fill(
      'M14,20C20,12 34,10 40,14C38,24 26,30 14,20ZM-27,20C-32,12 -39,12 -42,14C-41,24 -36,28 -27,20Z',
      '#E07A66',
      `opacity="${makeup?.blush ?? (h.sex === 'man' && h.temper !== 'shy' ? 0.14 : 0.42)}"`,
    ),
    entry(AGES, h.age)(c),
    makeup?.paint,
    at(apart, 1 + low, eye, 0, size),
    at(-19 - apart, 1 + low, eye, 0, -size * 0.7, size),
    h.sex === 'woman' &&
      !makeup &&
      (eyes === 'phoenix' || eyes === 'long') &&
      fill('M25,0C30,-1 35,-5 38,-11C39,-3 33,3 25,3Z', RED, 'opacity=".7"'),
    at(16 + apart, low - 17 - lift - cocked, brow, turn),
    at(-28 - apart, low - 17 - lift, brow, -turn, -0.64, 1),
    line(nose, mix(c.skinDark, RED, 0.25), 2.2),
    at(0, down, stack(h.beard && entry(BEARD, h.beard)(c), lips(mouth, h, makeup?.lips))),
    h.mark && !makeup && at(-11, -31, c.emblem(RED, c.skin), 0, 0.17),
    h.sign && entry(SIGNS, h.sign)(c),
  )
}

/** What women wear who have no jewellery of their own. */
export const earring = (c: Colours): string =>
  disc(47, 22, 4, GOLD) + fill('M47,27c6,7 6,14 0,20c-6,-6 -6,-13 0,-20Z', c.accent)

/** The hair around the face. */
export const SCALP: Record<Sex, (c: Colours) => string> = {
  // One closed path: the outer edge runs over the crown, the inner one back along the hairline,
  // leaving the face open. The shines start close to the parting near x -14.
  woman: (c) =>
    stack(
      fill(
        'M-51,14C-62,-40 -46,-86 4,-86C52,-86 70,-44 62,4C60,24 54,34 44,42C50,14 46,-14 30,-32C16,-46 0,-52 -14,-54C-30,-46 -44,-26 -45,-6C-46,4 -49,10 -51,14Z',
        c.hair,
      ),
      crescent(-10, -56, 46, -48, -12, 2.6, c.hairLit),
      crescent(-8, -55, 52, -24, -15, 2.6, c.hairLit),
      crescent(-16, -56, -50, -26, 9, 2.4, c.hairLit),
    ),
  // The ear comes first so that the hair laid over it trims its edge.
  man: (c) =>
    stack(
      `<ellipse cx="49" cy="6" rx="8" ry="13" fill="${c.skin}"/>`,
      crescent(49, -2, 49, 14, -4, 2, c.skinDark),
      fill(
        'M-47,-4C-60,-50 -42,-86 4,-86C52,-86 68,-48 58,-4C56,2 53,4 48,-4L44,14C42,-10 40,-24 30,-34C16,-48 0,-53 -14,-54C-30,-46 -42,-28 -43,-10Z',
        c.hair,
      ),
      crescent(-8, -56, 50, -30, -15, 2.6, c.hairLit),
      crescent(-16, -56, -48, -28, 9, 2.4, c.hairLit),
    ),
  // The hairline sits near y -17 instead of -54, so this shape already covers the forehead like a
  // fringe.
  child: (c) =>
    stack(
      fill(
        'M-52,10C-62,-40 -46,-86 4,-86C52,-86 70,-44 60,12C56,20 50,16 47,4C46,-8 44,-16 40,-22C34,-16 22,-14 10,-17C0,-13 -14,-13 -22,-17C-32,-13 -40,-14 -44,-18C-46,-8 -48,4 -52,10Z',
        c.hair,
      ),
      crescent(-6, -80, 12, -22, -8, 3, c.hairLit),
      crescent(2, -80, 40, -28, -12, 3, c.hairLit),
      crescent(-14, -78, -36, -24, 8, 3, c.hairLit),
    ),
}

/** What falls over the forehead. */
export const FRINGES: Record<string, (c: Colours) => string> = {
  straight: (c) =>
    fill('M-48,-22C-50,-70 50,-76 48,-20L30,-25L27,-34L22,-25H-8L-12,-36L-15,-25Z', c.hair) +
    crescent(-30, -52, 30, -54, -7, 3, c.hairLit),
  // Sweeps from above the near eye across to the far temple and down beside it to y 26.
  swept: (c) =>
    fill('M34,-60C20,-30 -14,-26 -36,-16C-46,-8 -48,8 -46,26C-66,-10 -56,-76 0,-76Z', c.hair) +
    crescent(18, -58, -48, -16, -6, 3, c.hairLit),
  ragged: (c) => fill('M-50,-14L-46,-62L40,-66L47,-8L32,-30L26,-20L12,-38L-2,-22L-12,-40L-28,-24L-32,-36Z', c.hair),
  curls: (c) =>
    each([-42, -28, -10, 9, 27, 41], (x) => {
      // A parabola that lowers the outer curls along the temples: x 9 gives about -49, x -42 about
      // -25.
      const y = -50 + (x * x) / 70
      return disc(x, y, 12, c.hair) + crescent(x - 6, y + 2, x + 6, y + 1, 4, 2, c.hairLit)
    }),
}
