// Faces, hair, headdresses. Origin between the eyes, chin at y 58, top of the hair at y -86; everybody looks a little to the left.
import {
  at,
  both,
  crescent,
  dark,
  disc,
  EMBLEMS,
  each,
  entry,
  fill,
  GOLD,
  GOLD_DEEP,
  INK,
  IVORY,
  JADE,
  line,
  mix,
  RED,
  stack,
} from '../paper'
import type { Colours, Look, Sex } from './look'

/**
 * Each outline is closed by a straight cut at y -54, which the hair must cover. The chin differs
 * by sex: about y 58 for a woman, 61 for a man, 54 for a child.
 */
const OUTLINE: Record<Sex, string> = {
  woman:
    'M-38,-54C-46,-36 -47,-16 -42.5,-4C-44,8 -42,20 -35.5,34C-29,46 -19,56.5 -10,58C1,59 13,53 24,42C37,29 44,14 46,-6L48,-54Z',
  man: 'M-38,-54C-46,-36 -47,-16 -43,-4C-45,10 -42,25 -36,38C-30,50 -20,60 -9,61C5,62 20,55 30,42C39,29 44,14 46,-6L48,-54Z',
  child:
    'M-40,-54C-48,-36 -49,-14 -46,0C-50,14 -46,30 -36,40C-26,50 -16,54 -6,54C8,54 24,48 34,36C44,24 48,8 48,-6L48,-54Z',
}
// Drawn for the near side; the far side is the same shape, mirrored and narrower.
const WHITE = '#FFF9F0'
/**
 * Each eye starts near x 0 at the inner corner and grows outward, so `face` can mirror it by a
 * negative width alone. White, pupil and lid are stacked in that order: the lid hides the pupil's
 * flat top. `smile` is a shut lid with neither white nor pupil.
 */
const EYES: Record<string, string> = {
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
  smile: fill('M-1,6C5,-6 20,-8 30,1C20,-2 8,-1 -1,6Z', INK),
}
/**
 * These are bare path data, not markup; `face` fills them with ink.
 */
const BROWS: Record<string, string> = {
  willow: 'M-18,3C-8,-6 6,-7 19,0C6,-2 -6,-1 -18,3Z',
  moth: 'M-15,2C-15,-6 2,-10 12,-5C14,0 2,0 -15,2Z',
  straight: 'M-17,1C-6,-4 8,-4 20,-3C8,1 -6,2 -17,1Z',
  blade: 'M-18,5C-6,-5 6,-10 21,-7C8,-2 -4,3 -18,5Z',
}
/**
 * Men use `line` as a stroke, women and children use `lips` as a fill. `upper` is a darker upper
 * lip that shares the corners -22,35 and 0,35 with `lips`, so edit the two together. Only `calm`
 * has it. There is no angry entry because `face` borrows the calm one.
 */
const MOUTH: Record<'calm' | 'smile' | 'sad', { line: string; lips: string; upper?: string }> = {
  calm: {
    line: 'M-21,37C-15,39 -8,38.5 -1,36',
    lips: 'M-22,35C-18,31.5 -15,32 -12.5,33.5C-9,31.5 -5,32 0,35C-5,41 -9,42 -12,42C-15,42 -18,40 -22,35Z',
    upper: 'M-22,35C-18,31.5 -15,32 -12.5,33.5C-9,31.5 -5,32 0,35C-7,36.8 -15,36.8 -22,35Z',
  },
  smile: { line: 'M-22,34C-15,40 -8,40 1,33', lips: 'M-24,31C-16,36 -7,36 2,31C-3,44 -19,44 -24,31Z' },
  sad: { line: 'M-20,39C-14,35 -8,35 -2,39', lips: 'M-21,38C-15,33 -7,33 -2,38C-7,41 -15,41 -21,38Z' },
}

/** mood: calm, smile, sad, angry. */
export function face({ sex, eyes, brows, mood, mark }: Look, c: Colours): string {
  // A child's eyes and brows drop by 7 (eyes from y 1 to 8, brows from -17 to -10), while nose and
  // mouth stay put, which makes the forehead higher. Eyes are also largest for a child and
  // smallest for a man.
  const man = sex === 'man',
    child = sex === 'child',
    low = child ? 7 : 0,
    size = { man: 0.95, woman: 1.07, child: 1.15 }[sex]
  // A smiling mood overrides the chosen eyes. For `turn`, y points down, so a negative angle
  // raises the outer end of the near brow and lowers the inner one: -14 frowns, 14 looks
  // sorrowful. The far brow is mirrored and therefore takes the opposite sign.
  const eye = entry(EYES, mood === 'smile' ? 'smile' : eyes),
    brow = fill(entry(BROWS, brows), INK),
    turn = { calm: 0, angry: -14, smile: 7, sad: 14 }[mood]
  // Anger keeps the calm mouth and the chosen eyes, so the brows alone tell it from calm.
  const mouth = MOUTH[mood === 'angry' ? 'calm' : mood],
    blush = `opacity="${man ? 0.14 : 0.42}"`
  // Later items cover earlier ones, so skin, shade and blush must precede the features.
  // Conditional items may be false or undefined, which `stack` has to accept. The far eye is
  // narrowed but not shortened: for a woman, 1.07 becomes -0.749 across and stays 1.07 down. The
  // shade follows the woman's right cheek for every sex, so altering that edge in `OUTLINE` means
  // altering it here too. The red touch at the eye belongs to the near side and is dropped when
  // smiling, since the lid then has another shape.
  return stack(
    fill(OUTLINE[sex], c.skin),
    fill(
      'M-38,-54C-46,-36 -47,-16 -42.5,-4C-34,-28 -20,-44 -12,-46C14,-42 40,-20 39,24C43,14 45,4 46,-6L48,-54Z',
      c.skinDark,
      'opacity=".6"',
    ),
    fill(
      'M14,20C20,12 34,10 40,14C38,24 26,30 14,20ZM-27,20C-32,12 -39,12 -42,14C-41,24 -36,28 -27,20Z',
      '#E07A66',
      blush,
    ),
    at(0, 1 + low, eye, 0, size),
    at(-19, 1 + low, eye, 0, -size * 0.7, size),
    sex === 'woman' && mood !== 'smile' && fill('M25,0C30,-1 35,-5 38,-11C39,-3 33,3 25,3Z', RED, 'opacity=".7"'),
    at(16, -17 + low, brow, turn),
    at(-28, -17 + low, brow, -turn, -0.64, 1),
    line('M-17,17C-19,20 -18,22 -14,21.5', mix(c.skinDark, RED, 0.25), 1.8),
    man ? line(mouth.line, '#A0493A', 2.6) : fill(mouth.lips, RED) + (mouth.upper ? fill(mouth.upper, '#9E2019') : ''),
    mark && at(-11, -31, c.emblem(RED, c.skin), 0, 0.17),
  )
}

/** A plain head to show headdresses on. */
export const stand = (sex: Sex): string => fill(OUTLINE[sex], '#E4CFA8')

/** The hair around the face. */
export const SCALP: Record<Sex, (c: Colours) => string> = {
  // The highlights fan out from a parting near x -10, two to the right and one to the left. The
  // earring follows the hair because the lock beside the cheek passes behind it and would
  // otherwise hide it.
  woman: (c) =>
    stack(
      fill(
        'M-51,14C-62,-40 -46,-86 4,-86C52,-86 70,-44 62,4C60,24 54,34 44,42C50,14 46,-14 30,-32C16,-46 0,-52 -14,-54C-30,-46 -44,-26 -45,-6C-46,4 -49,10 -51,14Z',
        c.hair,
      ),
      crescent(-10, -56, 46, -48, -12, 2.6, c.hairLit),
      crescent(-8, -55, 52, -24, -15, 2.6, c.hairLit),
      crescent(-16, -56, -50, -26, 9, 2.4, c.hairLit),
      disc(47, 22, 4, GOLD),
      fill('M47,27c6,7 6,14 0,20c-6,-6 -6,-13 0,-20Z', c.accent),
    ),
  // The ear and its crease come first, so that the hair falls over the top of the ear and the
  // sideburn runs down in front of it.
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
  // The fringe comes down to about y -17, just above a child's brows, which `face` puts at y -10.
  // Its highlights start at the crown, y -80, as there is no parting.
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

/**
 * The flat base at y -76 lies 10 units below the top of the hair, so the head's own hair overlaps
 * it and leaves no gap. `long`, `knot` and `mane` share it.
 */
const bun = (c: Colours) => fill('M-16,-76C-24,-126 44,-130 40,-76Z', c.hair)
/**
 * A ready string, not a function, because it takes no colour from the look. It must follow `bun`
 * in the same layer to lie over it.
 */
const goldBand = fill('M-14,-84C0,-94 24,-94 38,-84L36,-74C20,-84 0,-84 -14,-74Z', GOLD)
/**
 * Both highlights run close to the outer edges, where the hair still shows once a body stands in
 * front of it.
 */
const downTheBack = (c: Colours) =>
  fill('M-46,-20C-66,60 -86,150 -74,236C-40,250 70,256 96,236C104,140 78,50 58,-20Z', c.hair) +
  crescent(66, 60, 74, 230, -10, 4, c.hairLit) +
  crescent(-60, 70, -58, 226, 8, 4, c.hairLit)
const loop = (c: Colours) =>
  `<ellipse cy="-32" rx="23" ry="30" fill="none" stroke="${c.hair}" stroke-width="17"/>` +
  crescent(-26, -44, -14, -62, -3, 3, c.hairLit) +
  line('M-13,-2H13', GOLD, 7)

/** Hairdos: `far` hangs behind the body, `back` stands behind the head, `front` falls over the face. */
interface Hair {
  /**
   * A hairdo fills in just the layers it needs: `braid` has only a front, `long` uses all three.
   */
  far?: string
  back?: string
  front?: string
}

/**
 * The choice of names depends on the sex: a woman has no `braid` here and a child has no `tail`.
 * Asking for one still compiles, since the inner keys are plain strings, and gives undefined.
 */
export const HAIR: Record<Sex, Record<string, (c: Colours) => Hair>> = {
  woman: {
    cloud: (c) => ({
      back:
        fill('M-46,-60C-84,-136 4,-160 12,-104C22,-160 108,-138 68,-56Z', c.hair) +
        crescent(-44, -92, 4, -102, -15, 3, c.hairLit) +
        crescent(24, -102, 66, -88, -15, 3, c.hairLit),
    }),
    // The loops lean apart by 34 either way from feet at x -24 and 42. The cap between them is
    // added last to close the space over the crown.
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
    // One path holds three closed shapes, the two wings and a dome that joins them at the crown,
    // so they are coloured by a single fill.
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
    // The front is two separate locks, one on each side, leaving the face clear between x -50 and
    // 44.
    long: (c) => ({
      far: downTheBack(c),
      back: bun(c) + goldBand,
      front: fill(
        'M44,20C58,60 52,110 62,160C74,120 76,50 60,0ZM-50,0C-58,50 -50,96 -60,140C-72,100 -66,40 -52,-6Z',
        c.hair,
      ),
    }),
  },
  man: {
    knot: (c) => ({ back: bun(c) }),
    // The front lock hangs on the right only; on the left the hair shows from behind the body.
    mane: (c) => ({
      far: downTheBack(c),
      back: bun(c),
      front: fill('M35,-26C40,0 39,22 46,50C50,80 54,100 62,130C74,90 74,30 60,-14Z', c.hair),
    }),
    tail: (c) => ({
      back:
        fill('M8,-92C40,-150 128,-136 134,-52C138,0 112,40 140,104C98,92 84,44 92,-6C94,-44 66,-66 34,-66Z', c.hair) +
        crescent(60, -108, 112, -34, -22, 4, c.hairLit) +
        crescent(104, -50, 112, 74, 8, 4, c.hairLit) +
        line('M22,-104L44,-72', GOLD, 11),
    }),
    // The factors 3.5 and 23 set the slope and spacing of the links: i = 3 lands at 68.5,83. The
    // tuft and tie have fixed places below the last link at 79,152, so changing the number of
    // links means moving them as well.
    braid: (c) => ({
      front:
        each([0, 1, 2, 3, 4, 5, 6], (i) =>
          at(
            58 + i * 3.5,
            14 + i * 23,
            fill('M-17,-12C-6,-20 14,-16 17,0C8,14 -10,16 -17,4Z', c.hair) +
              crescent(-12, -6, 12, 4, -4, 2.6, c.hairLit),
            i % 2 ? 24 : -24,
          ),
        ) +
        fill('M70,172L90,172L96,212L78,202L68,212Z', c.hair) +
        line('M70,170H92', c.accent, 9),
    }),
    // `far` and `back` both start at -50,-40, where the mane behind the body meets the spikes
    // around the head.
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
  },
  child: {
    // The highlight is measured from each bun's centre, x - 16 to x + 16, inside the radius of 27.
    // The two ties are fixed points, so they do not follow if a bun is moved.
    buns: (c) => ({
      back:
        each([-40, 54], (x) => disc(x, -88, 27, c.hair) + crescent(x - 16, -92, x + 16, -92, -14, 3.5, c.hairLit)) +
        line('M-40,-64L-30,-72M54,-64L44,-72', c.accent, 12),
    }),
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
 * Drawn for the right side only. Mirroring about x 8 sends x to 16 - x, so the tip at 104
 * reappears at -88.
 */
const phoenixFeather =
  fill('M24,-78C48,-84 74,-100 86,-136C62,-132 34,-114 20,-82Z', GOLD) +
  fill('M34,-86C50,-92 66,-104 74,-122C58,-116 42,-104 34,-86Z', GOLD_DEEP) +
  fill('M48,-74C68,-74 90,-82 104,-106C82,-108 58,-98 44,-80Z', GOLD)
/**
 * The strands end just past their lowest beads, at y -6 and -22, so that each bead looks threaded.
 */
const beads =
  line('M62,-56V-6M72,-66V-22', GOLD, 2.5) +
  each([-40, -24, -8], (y) => disc(62, y, 4, IVORY)) +
  each([-52, -38, -24], (y) => disc(72, y, 3.6, '#E88C84'))
/**
 * Each pendant starts 2 units above the end of its chain (-52 against -50, -60 against -58), which
 * keeps them joined. The lower-case path commands are relative, so moving a pendant takes only a
 * new starting point.
 */
const hangingPin =
  line('M46,-68L98,-84', GOLD, 5) +
  disc(98, -84, 8, GOLD) +
  line('M98,-78V-50M88,-78V-58', GOLD, 2) +
  fill('M98,-52c6,7 6,13 0,18c-6,-5 -6,-11 0,-18Z', RED) +
  fill('M88,-60c5,6 5,11 0,15c-5,-4 -5,-9 0,-15Z', JADE)
/**
 * Path data without a colour, because the ribbon takes the accent of the look. The inward point at
 * 104,64 notches its end.
 */
const ribbonTail = 'M52,-50C100,-40 100,20 88,70L104,64L112,78C126,10 116,-60 56,-66Z'

/**
 * As with hair, `back` goes behind the head and `front` over it, and either may be absent.
 */
type Crown = (c: Colours) => { back?: string; front?: string }

/**
 * Headdresses are centred on about x 8, the middle of the hair, whereas face details sit further
 * left because the head is turned.
 */
export const CROWN: Record<Sex, Record<string, Crown>> = {
  woman: {
    phoenix: () => ({
      front:
        fill(
          'M-50,-62C-40,-94 50,-98 64,-58L58,-46C40,-78 -30,-78 -44,-50ZM8,-76C-14,-104 -4,-130 8,-150C20,-130 30,-104 8,-76Z',
          GOLD,
        ) +
        fill('M8,-86C-2,-104 2,-118 8,-130C14,-118 18,-104 8,-86Z', RED) +
        both(8, phoenixFeather + beads),
    }),
    // The three leaves go down before the peony, which hides the point where they meet.
    flower: () => ({
      front:
        line('M-2,-80C20,-84 40,-76 52,-60') +
        at(
          -34,
          -62,
          each([80, 130, 330], (turn) => at(0, 0, fill('M0,0C12,-16 34,-16 48,0C34,12 12,12 0,0Z', JADE), turn)) +
            EMBLEMS.peony('#E88C84', GOLD),
          0,
          0.64,
        ),
    }),
    pins: () => ({ front: both(6, hangingPin) + fill('M-16,-80C-6,-108 24,-108 32,-80C18,-90 -2,-90 -16,-80Z', GOLD) }),
    // The gold rim peaks near y -98, so the pearl at 9,-96 with radius 6 stands out above it by
    // about 4. The pearls are placed by hand and must be moved if the curve changes.
    comb: () => ({
      front:
        fill('M-42,-62C-30,-108 44,-112 58,-60C36,-88 -18,-86 -42,-62Z', GOLD) +
        each(
          [
            [-24, -84],
            [-8, -93],
            [9, -96],
            [26, -92],
            [41, -81],
          ],
          (x, y) => disc(x, y, 6, IVORY),
        ),
    }),
    // The disc at 54,-50 hides the place where band, bow and tail meet; the tail begins at 52,-50
    // in the layer behind.
    ribbon: (c) => ({
      back: fill(ribbonTail, c.accent),
      front:
        fill(
          'M-52,-34C-38,-84 40,-92 64,-38L60,-26C38,-72 -28,-70 -48,-22ZM50,-52C60,-80 92,-84 96,-64C94,-46 70,-42 50,-46Z',
          c.accent,
        ) + disc(54, -50, 8, GOLD),
    }),
    // The drop hangs at x -13, on the middle of the turned forehead, while the gold crest above is
    // centred on x 8.
    jewel: (c) => ({
      front:
        line('M-44,-30C-34,-44 -24,-50 -13,-50C10,-48 34,-34 44,-6', GOLD, 3) +
        fill('M-13,-52c8,9 8,17 0,24c-8,-7 -8,-15 0,-24Z', c.accent) +
        fill('M-16,-82L-8,-112L8,-94L24,-112L32,-82C18,-88 -2,-88 -16,-82Z', GOLD),
    }),
  },
  man: {
    coronet: (c) => ({
      front:
        fill('M-18,-82L-24,-112C-4,-130 26,-130 46,-112L40,-82C22,-92 0,-92 -18,-82Z', GOLD) +
        disc(11, -104, 7, c.accent) +
        line('M-40,-98H62', GOLD_DEEP, 5),
    }),
    official: (c) => ({
      back:
        both(
          8,
          fill('M56,-58C90,-72 140,-72 150,-58C140,-44 90,-46 56,-48Z', INK) +
            line('M64,-53C96,-64 126,-64 140,-58', GOLD, 2.5),
        ) + fill('M-26,-80C-30,-132 50,-136 54,-78Z', INK),
      front:
        fill('M-52,-34C-62,-78 -34,-96 6,-96C48,-96 72,-74 64,-30C40,-58 -20,-60 -52,-34Z', '#3B203A') +
        line('M-52,-36C-20,-62 40,-60 64,-32') +
        disc(-8, -70, 8, c.accent),
    }),
    // Three shades of the robe colour separate front, side and brim. The gold line retraces the
    // brim's lower and upper edges, so it has to change along with them.
    scholar: (c) => ({
      back: fill('M50,-46C84,-30 80,30 92,70L74,76C62,40 60,0 44,-26Z', c.accent),
      front:
        fill('M-38,-66C-46,-100 -34,-124 -20,-126C0,-130 30,-130 44,-124C60,-118 62,-92 58,-62Z', dark(c.main, 0.6)) +
        fill('M24,-129C40,-128 60,-120 58,-62L34,-70C38,-92 34,-112 24,-129Z', dark(c.main, 0.75)) +
        fill(
          'M-52,-34C-56,-62 -46,-84 -40,-88C-10,-74 20,-72 62,-92C70,-78 70,-54 64,-30C40,-58 -20,-60 -52,-34Z',
          dark(c.main, 0.5),
        ) +
        line('M-52,-36C-20,-62 40,-60 64,-32M-40,-88C-10,-74 20,-72 62,-92', GOLD, 3),
    }),
    // The cheek guard is drawn before the bowl, which covers its upper end. The deeper gold then
    // shades the right side, and the red rim comes later to hide the lower edges of both.
    helmet: () => ({
      back: fill('M8,-118C10,-170 60,-186 110,-150C90,-152 86,-140 96,-124C70,-134 40,-130 20,-112Z', RED),
      front:
        fill('M46,-40L66,-24L62,44C52,46 46,40 44,30Z', GOLD_DEEP) +
        fill('M-54,-20C-64,-80 -30,-112 8,-114C48,-112 78,-78 68,-16C44,-50 -22,-56 -54,-20Z', GOLD) +
        fill('M14,-114C48,-112 78,-78 68,-16C58,-30 46,-38 32,-44C36,-70 30,-96 14,-114Z', GOLD_DEEP) +
        line('M-54,-22C-22,-56 44,-50 68,-18', RED, 6) +
        disc(-6, -66, 11, RED) +
        line('M8,-112V-130', GOLD, 7),
    }),
    straw: () => ({
      front:
        fill('M8,-146C40,-118 116,-82 124,-52C84,-30 -62,-30 -108,-52C-100,-82 -24,-118 8,-146Z', '#D9B26A') +
        fill('M8,-146C40,-118 116,-82 124,-52C100,-40 66,-36 30,-35C34,-70 26,-112 8,-146Z', '#B08A48') +
        line(
          'M6,-140C-14,-110 -34,-76 -40,-40M10,-140C26,-106 44,-72 52,-38M-84,-74C-44,-60 56,-60 98,-74',
          '#8A6230',
          2.6,
        ) +
        line('M-44,-40C-48,0 -40,34 -20,58', RED, 3),
    }),
    // Each gold bar is built around its listed point: 64,-134 gives a stroke from 58,-142 to
    // 68,-122. The bars are inside the mirrored part, so both plumes carry them.
    feathers: (c) => ({
      back: both(
        8,
        fill('M22,-88C44,-150 96,-176 166,-132C170,-122 168,-110 160,-102C120,-142 78,-136 42,-78Z', c.accent) +
          each(
            [
              [64, -134],
              [88, -146],
              [114, -144],
              [138, -132],
            ],
            (x, y) => line(`M${x - 6},${y - 8}L${x + 4},${y + 12}`, GOLD, 5),
          ),
      ),
      front:
        fill('M-30,-70C-36,-104 -14,-124 8,-128C32,-124 54,-104 46,-70C24,-84 -8,-84 -30,-70Z', GOLD) +
        fill('M8,-118C18,-108 18,-96 8,-84C-2,-96 -2,-108 8,-118Z', RED),
    }),
    // Since the head looks left, four strings hang in front on that side and two behind on the
    // right. The front strings lengthen by 5 each, ending at y -64, -59, -54 and -49, while their
    // beads keep the same three heights. The sum i + k alternates the colours like a chessboard:
    // string 0 starts red, string 1 ivory.
    beads: (c) => ({
      back:
        line('M74,-98V-30M84,-98V-40', GOLD, 2.5) +
        each([-84, -70, -56, -42], (y) => disc(74, y, 4, IVORY) + disc(84, y + 4, 3.6, RED)),
      front:
        fill('M-30,-70V-102H48V-70C24,-82 -8,-82 -30,-70Z', dark(c.main, 0.5)) +
        fill('M-74,-116H92L84,-100H-80Z', INK) +
        line('M-74,-116H92') +
        each(
          [-70, -58, -46, -34],
          (x, i) =>
            line(`M${x},-100V${-64 + i * 5}`, GOLD, 2.5) +
            each([0, 1, 2], (k) => disc(x, -90 + k * 12, 4, (i + k) % 2 ? IVORY : RED)),
        ),
    }),
    // The seven tufts are closer together than their radii added up (the first two are 24 apart,
    // with radii 17 and 18), so they merge into one band and hide the cap's lower edge. Each
    // highlight scales with r: for -30,-56 and 18 it runs from -39,-54 to about -23,-65.
    fur: (c) => ({
      back:
        fill('M60,-40C100,-20 108,40 90,96C74,90 62,70 66,44C68,10 60,-10 48,-24Z', '#D8B48A') +
        fill('M98,54C98,72 96,84 90,96C80,92 70,82 67,66C78,72 88,66 98,54Z', IVORY),
      front:
        fill('M-40,-66C-34,-122 0,-150 12,-152C28,-146 56,-116 58,-62Z', c.accent) +
        fill('M12,-152C28,-146 56,-116 58,-62L28,-70C34,-100 26,-130 12,-152Z', c.accentDark) +
        each(
          [
            [-48, -40, 17],
            [-30, -56, 18],
            [-8, -64, 19],
            [16, -65, 19],
            [38, -56, 19],
            [56, -40, 18],
            [64, -20, 14],
          ],
          (x, y, r) =>
            disc(x, y, r, '#D8B48A') + crescent(x - r * 0.5, y + 2, x + r * 0.4, y - r * 0.5, -3, 2.4, '#F3DFC0'),
        ),
    }),
    band: (c) => ({
      back: fill('M52,-42C90,-40 96,10 84,54L100,52C116,0 104,-50 56,-56Z', c.accent),
      front:
        fill('M-50,-24C-38,-70 36,-80 62,-26L60,-12C36,-58 -26,-56 -47,-12Z', c.accent) +
        fill('M-20,-62L-8,-72L4,-62L-8,-44Z', GOLD),
    }),
  },
  child: { none: () => ({ front: '' }), pin: () => ({ front: at(-34, -50, EMBLEMS.plum('#E88C84', GOLD), 0, 0.36) }) },
}

/** Spirits are people with something of an animal or a plant; only they wear these. */
export const SPIRIT: Record<string, Crown> = {
  // The inner ear is mirrored together with the outer one. Being in the back layer, the bases
  // vanish behind the head.
  ears: (c) => ({
    back: both(
      8,
      fill('M24,-70L62,-152C90,-124 96,-80 76,-48Z', c.hair) + fill('M42,-76L64,-126C80,-106 82,-82 70,-64Z', c.accent),
    ),
  }),
  antlers: () => ({
    back: both(
      8,
      line('M22,-78C26,-112 56,-112 58,-156M34,-106C52,-104 78,-110 88,-140M27,-92C18,-112 22,-130 30,-146', GOLD, 9),
    ),
    front: disc(-12, -56, 7, JADE),
  }),
  horns: (_c) => ({
    front: both(
      8,
      fill(
        'M26,-76C40,-108 84,-112 98,-82C110,-52 84,-28 66,-38C56,-46 62,-60 74,-58C84,-72 64,-90 48,-62Z',
        '#E9D3A8',
      ) + line('M52,-92L58,-76M74,-96L72,-80M92,-84L80,-74M98,-62L84,-62', GOLD_DEEP, 4),
    ),
  }),
  // Each leaf is drawn pointing straight up and then turned about 6,-60. Even ones get the darker
  // green, odd ones jade, so neighbours stay distinct. The lotus comes last, over the leaves.
  leaves: (_c) => ({
    front:
      each([-62, -34, -8, 18, 46], (turn, i) =>
        at(
          6,
          -60,
          fill('M0,-18C18,-34 18,-64 0,-84C-18,-64 -18,-34 0,-18Z', i % 2 ? JADE : '#2F7F74') +
            line('M0,-24V-74', '#A9DCC6', 2.4),
          turn,
        ),
      ) + at(-30, -60, EMBLEMS.lotus('#F2B3A6', '#C9586A'), 0, 0.42),
  }),
}

export const BEARD: Record<string, (c: Colours) => string> = {
  // Only one side is drawn and then mirrored about x -11, the middle of the turned mouth. The chin
  // tuft, x -17 to -5, is centred there already.
  whiskers: (c) =>
    both(-11, fill('M-9,27C4,24 16,30 22,44C26,58 24,72 28,84C14,74 12,54 6,42C0,34 -6,32 -11,31Z', c.hair)) +
    fill('M-17,50C-13,48 -9,48 -5,50L-11,64Z', c.hair),
  // The hair fills the mouth area, so a mouth is painted back on top in the colour `face` uses for
  // a man's. It is one fixed shape and does not change with the mood.
  full: (c) =>
    fill(
      'M-42,22C-34,32 -26,30 -20,26C-14,23 -8,23 0,27C14,32 32,20 45,-2C48,30 40,66 18,76C2,82 -14,82 -24,74C-38,64 -44,44 -42,22Z',
      c.hair,
    ) +
    fill('M-20,36C-14,39 -6,39 0,36C-4,42 -16,42 -20,36Z', '#A0493A') +
    crescent(-26, 46, -14, 72, 4, 2.6, c.hairLit) +
    crescent(14, 44, 4, 72, -4, 2.6, c.hairLit),
  // The two pieces leave y 33 to 43 open, so the mouth drawn by `face` stays visible with its
  // mood.
  goatee: (c) =>
    fill(
      'M-24,30C-18,25 -14,26 -12,28C-9,26 -4,26 4,31C-4,32 -18,33 -24,30ZM-18,46C-12,43 -6,43 0,46C0,62 -6,74 -11,82C-16,74 -20,60 -18,46Z',
      c.hair,
    ),
  // The point reaches y 142, far below the chin, so it lies over the chest. The highlights follow
  // the mouth and stop short of the tip.
  long: (c) =>
    fill(
      'M-36,32C-28,36 -24,34 -20,28C-14,24 -8,24 0,29C12,32 26,28 38,14C36,60 12,110 -8,142C-26,112 -38,70 -36,32Z',
      c.hair,
    ) +
    fill('M-20,36C-14,39 -6,39 0,36C-4,42 -16,42 -20,36Z', '#A0493A') +
    crescent(-22, 46, -10, 126, 6, 3, c.hairLit) +
    crescent(10, 46, -4, 122, -6, 3, c.hairLit),
}
