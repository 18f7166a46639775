// Hands, and what they hold: origin in the fist, up is -y.
import {
  around,
  at,
  crescent,
  dark,
  disc,
  EMBLEMS,
  each,
  fill,
  GOLD,
  GOLD_DEEP,
  INK,
  IVORY,
  JADE,
  line,
  lit,
  RED,
} from '../paper'
import { STEEL } from '../things/shapes'
import { FINE_PROPS } from './finery'
import type { Colours } from './look'

const WOOD = '#8A4B36'
/**
 * Painted over one side of a `STEEL` blade to give it a ridge. The axe works the other way round:
 * its body is this shade and its edge is `STEEL`.
 */
const STEEL_DARK = '#B9B4BE'

/**
 * The shape surrounds the origin, roughly y -18 to 20, so a prop whose grip passes through 0,0
 * sits in the hand. Three creases divide it into four fingers.
 */
export const fist = (c: Colours): string =>
  fill('M-15,-14C-19,-2 -17,14 -9,20L11,20C18,10 18,-6 13,-15C4,-20 -8,-20 -15,-14Z', c.skin) +
  crescent(-14, -5, 12, -6, 2, 2.4, c.skinDark) +
  crescent(-15, 4, 13, 4, 2, 2.4, c.skinDark) +
  crescent(-12, 13, 12, 13, 1.5, 2.2, c.skinDark)
/**
 * Unlike `fist`, this is drawn in fixed coordinates around 304,508, not around the origin, so it
 * cannot be placed in the same way as a prop or a fist.
 */
export const clasped = (c: Colours): string =>
  fill('M280,502C288,490 320,490 328,502C330,516 320,526 304,526C288,526 278,516 280,502Z', c.skin) +
  each(
    [
      [302, 290],
      [312, 302],
      [320, 314],
    ],
    (x, to) => crescent(x, 494, to, 523, -2, 2.4, c.skinDark),
  )

/** These reach the ground, and are only held upright. */
export const POLES = ['spear', 'oar', 'broom', 'banner']

/**
 * Every entry returns markup, even the empty one, so a caller can join the result without a check.
 * `FINE_PROPS` is spread last and would replace an entry of the same name. The four props listed
 * in `POLES` share a foot at y 440, which must stay equal if they are to stand on one ground line.
 */
export const PROPS: Record<string, (c: Colours) => string> = {
  /** What she holds is drawn over her. */
  tackle: () => '',
  fan: (c) =>
    line('M0,24V-40', GOLD_DEEP, 6) +
    `<ellipse cy="-88" rx="46" ry="52" fill="${c.trim}" stroke="${GOLD}" stroke-width="5"/>` +
    at(0, -88, c.emblem(c.accent, c.trim), 0, 0.6),
  lotus: (c) =>
    line('M0,40C4,-10 -4,-40 0,-66', '#3F7F63', 6) +
    at(0, -92, EMBLEMS.lotus(c.gem ? lit(c.gem, 0.5) : '#EFA49C', c.gem ?? '#C9586A'), 0, 0.8),
  // The x of each blossom is passed twice, as its place and as its turn, so the five do not all
  // face the same way: the one at 40,-92 is turned by 40, the one at -6,-84 by -6.
  branch: (c) =>
    line('M2,40C-4,0 10,-40 -6,-84C-10,-104 -2,-120 8,-140M2,-40C16,-60 30,-66 40,-90', '#5B2E2E', 6) +
    each(
      [
        [-6, -84, 0.3],
        [10, -140, 0.24],
        [40, -92, 0.32],
        [6, -30, 0.22],
        [-14, -116, 0.2],
      ],
      (x, y, size) => at(x, y, EMBLEMS.plum(c.gem ?? '#F2B3A6', c.gem ? GOLD : RED), x, size),
    ),
  scroll: (c) =>
    fill('M-13,-86H13V40H-13Z', IVORY) +
    fill('M3,-86H13V40H3Z', dark(IVORY, 0.16)) +
    fill('M-17,-98H17V-82H-17ZM-17,36H17V52H-17Z', GOLD_DEEP) +
    fill('M-13,-30H13V-14H-13Z', c.accent),
  ruyi: (c) =>
    line('M-4,50C8,10 -10,-30 0,-74', c.gem ?? JADE, 11) +
    at(0, -92, EMBLEMS.cloud(c.gem ?? JADE, c.gem ? GOLD : '#2F7F74'), 0, 0.62) +
    disc(0, -92, 6, GOLD),
  sword: (c) =>
    fill('M-7,-22L-5,-190L0,-208L5,-190L7,-22Z', STEEL) +
    fill('M0,-22V-208L5,-190L7,-22Z', STEEL_DARK) +
    fill('M-26,-26C-14,-34 14,-34 26,-26L20,-16H-20Z', GOLD) +
    line('M0,-14V28', c.accent, 10) +
    disc(0, 34, 9, GOLD),
  // The shaft stops at y -230 and the blade at -236. The red tassel spans that gap, so it has to
  // be drawn last and keep its top at -236.
  spear: () =>
    line('M0,-230V440', WOOD, 9) +
    fill('M0,-330C16,-300 14,-260 6,-236H-6C-14,-260 -16,-300 0,-330Z', STEEL) +
    fill('M0,-330C16,-300 14,-260 6,-236H0Z', STEEL_DARK) +
    fill('M-8,-236H8L22,-176L8,-186L0,-170L-8,-186L-22,-176Z', RED),
  // The cord ends at y -126, exactly the top of the lantern: centre -92 less ry 34. Change one and
  // the other must follow, or the lantern floats.
  lantern: (c) =>
    line('M0,30V-130Q4,-160 36,-150', WOOD, 6) +
    line('M36,-150V-126', GOLD, 3) +
    at(
      36,
      -92,
      `<ellipse rx="32" ry="34" fill="${c.gem ?? RED}"/><ellipse rx="12" ry="34" fill="#F08A4E"/>` +
        fill('M-16,-38H16V-29H-16ZM-16,29H16V38H-16Z', GOLD) +
        line('M0,40V62'),
    ),
  // The canopy hides the stick except for its top, from about y -182 to -196, which shows as the
  // knob. The shaded part reuses the hem points 66,-126 and 33,-126 so that the two scalloped
  // edges coincide.
  parasol: (c) =>
    line('M0,40V-196', WOOD, 6) +
    fill(
      'M-66,-126C-48,-200 48,-200 66,-126Q50,-138 33,-126Q16,-138 0,-126Q-16,-138 -33,-126Q-50,-138 -66,-126Z',
      c.accent,
    ) +
    fill('M0,-182C26,-182 56,-166 66,-126Q50,-138 33,-126C30,-150 18,-172 0,-182Z', c.accentDark),
  flute: (c) =>
    line('M0,50V-140', c.gem ?? '#7FA77C', 12) +
    line('M0,-126V-120M0,34V40', GOLD, 12) +
    each([-100, -80, -60, -42], (y) => disc(0, y, 3, INK)) +
    line('M4,-122C24,-116 22,-92 28,-72', RED, 4),
  sabre: (c) =>
    fill('M-10,-24C-12,-90 -14,-150 16,-204L22,-170L34,-164C16,-120 14,-70 12,-24Z', STEEL) +
    crescent(4, -26, 20, -170, -8, 6, STEEL_DARK) +
    line('M0,-14V30', c.accent, 11) +
    line('M-20,-22H22', GOLD, 9),
  axe: () =>
    line('M0,50V-160', WOOD, 10) +
    fill('M-14,-146H8L52,-172C68,-144 68,-112 52,-86L8,-112H-14Z', STEEL_DARK) +
    crescent(52, -172, 52, -86, -7, 9, STEEL),
  hammer: (c) =>
    line('M0,46V-110', WOOD, 10) +
    fill('M-44,-156H44V-100H-44Z', c.accent) +
    fill('M8,-156H44V-100H8Z', c.accentDark) +
    line('M-42,-158V-98M42,-158V-98', GOLD, 9),
  brush: () =>
    line('M0,50V-110', GOLD_DEEP, 13) +
    fill('M-11,-108C-36,-140 -8,-170 6,-206C14,-170 34,-138 11,-108Z', IVORY) +
    fill('M-19,-146C-14,-168 -2,-184 6,-206C10,-184 20,-166 21,-146L8,-154L0,-140L-8,-154Z', INK) +
    line('M-9,-108H9', GOLD, 10),
  // The third bead sits at x 2 on odd rows, close to its neighbours at -26 and -12, and at x 26 on
  // even rows, as if pushed across. Row 0 thus shows two beads and one apart, row 1 three
  // together.
  abacus: () =>
    fill('M-44,-126H44V-14H-44Z', WOOD) +
    fill('M-36,-118H36V-22H-36Z', IVORY) +
    each(
      [-104, -81, -58, -35],
      (y, i) => line(`M-36,${y}H36`, WOOD, 2) + each([-26, -12, i % 2 ? 2 : 26], (x) => disc(x, y, 7.5, RED)),
    ),
  scales: () =>
    line('M0,30V-150M-52,-128L52,-156', WOOD, 9) +
    line('M-46,-130L-66,-62M-46,-130L-24,-62M44,-154V-116', GOLD, 3) +
    fill('M-72,-64H-18C-24,-40 -66,-40 -72,-64ZM34,-118H54L62,-84H26Z', GOLD),
  // The knobs are centred 42 units out, which is also the radius of the glass. The glass is drawn
  // after them and hides their inner halves, leaving a scalloped frame.
  mirror: () =>
    line('M0,30V-40', GOLD_DEEP, 10) +
    at(
      0,
      -92,
      around(8, disc(0, -42, 16, GOLD)) + disc(0, 0, 42, '#A9C6CC') + line('M-22,6L6,-22M-8,18L20,-10', IVORY, 6),
    ),
  // The lower ball ends at y -84 and the upper one at -75, so they overlap by 9. The red cord at y
  // -80 runs through that overlap and marks the waist.
  gourd: () =>
    disc(0, -48, 36, '#DF8646') +
    disc(0, -98, 23, '#DF8646') +
    crescent(18, -74, 8, -16, -12, 9, '#B5622F') +
    line('M0,-120V-132', WOOD, 12) +
    line('M-16,-80H16L30,-56', RED, 6),
  ladle: () => line('M0,44V-110', GOLD_DEEP, 9) + disc(0, -138, 34, GOLD) + disc(3, -138, 24, GOLD_DEEP),
  bow: (c) =>
    line('M-34,-150V150', IVORY, 2.5) +
    line('M-38,-160C-30,-110 22,-90 0,0C22,90 -30,110 -38,160', WOOD, 10) +
    line('M2,-30V30', c.accent, 14),
  oar: () =>
    line('M0,-180V440', GOLD_DEEP, 10) +
    fill('M-8,-150L-26,-190V-310H26V-190L8,-150Z', GOLD) +
    fill('M0,-150V-310H26V-190L8,-150Z', GOLD_DEEP),
  broom: () =>
    line('M0,-160V440', '#7FA77C', 9) +
    fill('M-10,-150L-46,-290L-20,-270L-12,-304L4,-276L22,-302L26,-268L48,-286L10,-150Z', '#D9B26A') +
    line('M-14,-168H14', RED, 10),
  banner: (c) =>
    line('M0,-300V440', WOOD, 8) +
    fill('M4,-290H66V-100L35,-126L4,-100Z', c.trim) +
    at(35, -226, c.emblem(c.accent, c.trim), 0, 0.5) +
    line('M-6,-290H68', GOLD, 8),
  // Sails at 0 and 180 take the accent colour, those at 90 and 270 are red. The gold hub goes on
  // last to cover the point where all four meet.
  pinwheel: (c) =>
    line('M0,40V-60', GOLD_DEEP, 5) +
    at(
      0,
      -62,
      each([0, 90, 180, 270], (turn, i) =>
        at(0, 0, fill('M0,0L0,-44C22,-44 26,-20 0,0Z', i % 2 ? RED : c.accent), turn),
      ) + disc(0, 0, 6, GOLD),
    ),
  ...FINE_PROPS,
}
