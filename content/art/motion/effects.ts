// What the effects of `effects.json` are made of, each part around the joint it hangs on.

import type { Cutout, Cutting } from '#engine/motion/sheet'
import { MOVED } from '../court/growth'
import {
  at,
  cutout,
  dark,
  disc,
  EMBLEMS,
  each,
  fill,
  GOLD,
  GOLD_DEEP,
  IVORY,
  JADE,
  line,
  name,
  RED,
  stack,
  svg,
} from '../paper'
import { TOOLS } from '../pastimes/dig'
import { TACKLE } from '../pastimes/pond'
import { FIGHT } from './fight'
import { type Effect, folded } from './parts'

/**
 * Turns a radius and an angle into "x,y" for a path. Since y runs downwards, -90 degrees is
 * straight up: `point(236, -90)` gives "0.0,-236.0".
 */
const point = (r: number, degrees: number) =>
  [Math.cos, Math.sin].map((part) => (r * part((degrees * Math.PI) / 180)).toFixed(1)).join()
/** A crescent on a circle around the joint: turning slides it along itself. */
const sweep = (r: number, from: number, to: number, bulge: number, colour: string) =>
  fill(`M${point(r, from)}A${r},${r} 0 0 1 ${point(r, to)}A${r * bulge},${r * bulge} 0 0 0 ${point(r, from)}Z`, colour)
/**
 * The second triangle shares the long right edge of the first and has its third corner inside it,
 * which makes the scrap look creased.
 */
const shred = (a: string, b: string) => fill('M-14,-18L12,-8L-2,20Z', a) + fill('M12,-8L-2,20L-4,-4Z', b)

/** Four-pointed, its right half in the shade. */
const diamond = (a: string, b: string) => fill('M0,-18L6,-4L16,0L6,4L0,18L-6,4L-16,0L-6,-4Z', a) + disc(0, 0, 3, b)

/**
 * The puffs of the thundercloud, before it is shrunk and lifted to the top of the bolt.
 */
const PUFFS: [x: number, y: number, r: number][] = [
  [-62, 4, 32],
  [58, 2, 34],
  [-18, -10, 44],
  [26, 0, 38],
]

/**
 * Tones are the colours used when a sheet names none, and a view is x, y, width and height. The
 * names of the parts must be those that the skeleton shows, or the tests fail. Where a key occurs
 * twice the later entry wins, so a new name must not occur in the tables spread here.
 */
const EFFECTS: Record<string, Effect> = {
  ...FIGHT,
  ...MOVED,
  ...TACKLE,
  ...TOOLS,
  slash: {
    tones: [IVORY, RED],
    view: [-270, -270, 540, 300],
    parts: {
      shred,
      // The return arc has a radius `bulge` times larger, so it is flatter, and the gap between
      // the two arcs is the thickness. Here 236 goes out and 354 comes back, about 45 thick in the
      // middle. The trail with 1.22 is about 12 thick, the thread with 1.04 about 1.
      blade: (a, b) => sweep(236, -146, -34, 1.5, a) + sweep(226, -134, -46, 1.34, b),
      trail: (a, b) => sweep(236, -130, -50, 1.22, a) + sweep(230, -120, -60, 1.12, b),
      thread: (a) => sweep(232, -112, -56, 1.04, a),
    },
  },
  flame: {
    tones: ['#E2593C', '#F6B24E'],
    view: [-80, -210, 160, 230],
    parts: {
      // The foot of the flame is at 0,0, on the joint, so turning or stretching leaves it in
      // place.
      tall: (a, b) =>
        fill(
          'M0,0C-46,-4 -62,-44 -46,-82C-38,-100 -40,-112 -30,-128C-20,-118 -18,-108 -18,-98C-2,-124 2,-156 -8,-190C34,-164 60,-112 54,-62C52,-24 34,-2 0,0Z',
          a,
        ) + fill('M2,-8C-22,-12 -28,-40 -14,-62C-4,-78 6,-92 4,-116C28,-92 34,-60 26,-36C22,-18 14,-8 2,-8Z', b),
      bent: (a, b) =>
        fill(
          'M0,0C-48,-2 -64,-38 -52,-72C-42,-100 -16,-118 -14,-160C10,-142 14,-118 8,-96C22,-104 28,-118 26,-134C48,-112 62,-82 54,-50C48,-18 32,-2 0,0Z',
          a,
        ) + fill('M0,-8C-24,-10 -32,-34 -20,-54C-10,-70 -2,-80 -4,-98C18,-82 28,-54 22,-32C18,-16 12,-8 0,-8Z', b),
      // The whole lozenge in the second tone, then its right half again in the first.
      spark: (a, b) => fill('M0,-16L9,0L0,16L-9,0Z', b) + fill('M0,-16L9,0L0,16Z', a),
    },
  },
  petals: {
    tones: ['#F2B3A6', '#E88C84'],
    view: [-40, -40, 80, 80],
    parts: {
      petal: (a, b) =>
        fill('M0,22C-24,8 -22,-18 -5,-24L0,-17L5,-24C22,-18 24,8 0,22Z', a) + fill('M0,22C24,8 22,-18 5,-24L0,-17Z', b),
      // The second colour stays red whatever tones the sheet asks for.
      blossom: (a) => at(0, 0, EMBLEMS.plum(a, RED), 0, 0.66),
    },
  },
  levelup: {
    tones: [GOLD, RED],
    view: [-90, -70, 180, 120],
    parts: {
      // The whole arrow first, then its right half darkened, then the stripe on top of both.
      arrow: (a, b) =>
        fill('M0,-56L74,0V34L0,-20L-74,34V0Z', a) +
        fill('M0,-56L74,0V34L0,-20Z', dark(a, 0.22)) +
        line('M-62,8L0,-40L62,8', b, 4),
      scrap: (_, b) => folded('M0,-16L11,0L0,16Z', b),
    },
  },
  // behind the figure
  levelup_down: {
    tones: [GOLD, RED],
    view: [-50, -270, 100, 290],
    parts: { ray: (a, b) => folded('M0,0L26,-196C28,-222 14,-238 0,-250Z', a) + disc(0, -206, 9, b) },
  },
  seal: {
    tones: [RED, GOLD],
    view: [-130, -130, 260, 260],
    parts: {
      // Half a disc whose straight edge has two round notches of radius 20, at y -72 and 72; a
      // second half turned by 180 degrees completes them to holes. The marks are turned by at most
      // 54 degrees, which leaves 72 degrees free at top and bottom for these holes. Their far
      // corners lie about 92 from the centre, inside the thin ring that starts at 96.
      half: (a, b) =>
        stack(
          fill('M0,-120A120,120 0 0 1 0,120V92A20,20 0 0 0 0,52V-52A20,20 0 0 0 0,-92Z', a),
          fill('M0,-104A104,104 0 0 1 0,104V96A96,96 0 0 0 0,-96Z', b),
          each([-54, -18, 18, 54], (turn) =>
            at(0, 0, fill('M72,-20H80V20H72ZM84,-20H90V-3H84ZM84,3H90V20H84Z', b), turn),
          ),
        ),
      // Its radius of 44 stops short of the notches of the halves, which begin 52 from the centre.
      heart: (a, b) =>
        disc(0, 0, 44, a) +
        disc(0, 0, 38, 'none', `stroke="${b}" stroke-width="3"`) +
        at(0, 0, EMBLEMS.flame(b, a), 0, 0.5),
      // The paper keeps its own yellow; only the writing takes a tone.
      slip: (a) =>
        fill('M-17,-44L-10,-52H10L17,-44V46H-17Z', '#F3D27A') +
        fill('M0,-52H10L17,-44V46H0Z', dark('#F3D27A', 0.12)) +
        disc(0, -36, 5, a) +
        line('M0,-24C-14,-14 14,-6 0,4C-14,14 14,22 0,32', a, 4) +
        line('M-9,40H9', a, 3),
    },
  },
  thunder: {
    tones: [IVORY, GOLD],
    view: [-130, -340, 260, 370],
    parts: {
      shred,
      bolt: (a, b) =>
        fill('M34,-300L-58,-150H-8L-40,-60H0L-14,0L66,-96H24L60,-186H8L74,-300Z', a) +
        fill('M74,-300L8,-186H60L24,-96H66L-14,0L38,-108H2L34,-172H-14L52,-300Z', b),
      // Takes no tones, so it looks the same in all variants. The flat bar fills the gaps between
      // the puffs.
      cloud: () =>
        at(
          0,
          -300,
          each(
            PUFFS,
            (x, y, r) => disc(x, y, r, '#5B3768') + disc(x, y, r * 0.66, 'none', 'stroke="#A67F8E" stroke-width="3"'),
          ) + fill('M-104,6H100V30H-104Z', '#5B3768'),
          0,
          0.9,
        ),
    },
  },
  heal: {
    tones: ['#EFA49C', '#C9586A'],
    view: [-115, -180, 230, 215],
    parts: {
      petal: (a, b) => folded('M0,0C34,-40 32,-112 0,-160Z', a, 0.14) + line('M0,-20V-120', b, 3),
      // Pad and leaf ignore the tones too: only the petals change colour.
      pad: () =>
        fill('M-104,4C-60,38 60,38 104,4C60,-14 -60,-14 -104,4Z', '#2F7F74') + line('M-70,6C-30,22 30,22 70,6', JADE),
      leaf: () => folded('M0,22C22,8 20,-20 0,-34Z', JADE),
    },
  },
  shine: { tones: [GOLD, IVORY], view: [-20, -24, 40, 48], parts: { spark: diamond } },
  burst: {
    tones: [GOLD, RED],
    view: [-30, -70, 60, 90],
    parts: { ray: (a) => folded('M0,0L12,-30L0,-58Z', a), spark: (_, b) => diamond(b, GOLD) },
  },
  // where a finger was
  tap: {
    tones: [GOLD, '#F2B3A6'],
    view: [-40, -40, 80, 80],
    edge: 0,
    parts: {
      // Two strokes on one circle: the wider one shows 0.75 on either side of the narrower. That
      // is the only rim, as `edge` is 0.
      ring: (a) =>
        disc(0, 0, 30, 'none', `stroke="${GOLD_DEEP}" stroke-width="4"`) +
        disc(0, 0, 30, 'none', `stroke="${a}" stroke-width="2.5"`),
      // The red shape is a little larger than the petal on it and stands in for the missing edge.
      petal: (_, b) => fill('M0,9C-9,3 -8,-7 0,-12C8,-7 9,3 0,9Z', RED) + folded('M0,7C7,2 6,-6 0,-10Z', b),
    },
  },
  firework: {
    tones: ['#F0876B', '#F3D27A'],
    view: [-20, -70, 40, 150],
    edge: 2,
    parts: {
      tail: (_, b) => folded('M0,-8L5,0L0,70Z', b),
      ray: (a) => folded('M0,0L8,-38L0,-60Z', a),
      spark: (_, b) => diamond(b, IVORY),
    },
  },
  // behind what has been won
  halo: {
    tones: [GOLD, IVORY],
    view: [-360, -360, 720, 720],
    edge: 0,
    parts: {
      spark: (a) => fill('M0,-14L6,0L0,14L-6,0Z', a),
      // From large to small, because each disc covers the middle of the one before.
      ground: () => each([350, 276, 200], (r, i) => disc(0, 0, r, ['#3B1A39', '#4A2143', '#5A274C'][i] ?? '')),
    },
  },
  guard: {
    tones: ['#2F7F74', GOLD],
    view: [-50, -290, 100, 320],
    parts: {
      blade: (a, b) =>
        folded('M0,0L5,-60L36,-258C24,-268 12,-272 0,-273Z', a, 0.28) +
        line('M-33,-240C-12,-252 12,-252 33,-240M-20,-150C-8,-156 8,-156 20,-150', b, 5) +
        at(0, -198, EMBLEMS.cloud(b, a), 0, 0.34),
      pin: (a, b) => disc(0, 0, 20, b) + disc(0, 0, 8, a),
    },
  },
}

/** The parts of an effect, each with its own ivory edge. */
export function cutEffect(kind: string, tones?: [string, string]): Cutout | null {
  // An unknown kind gives null, which `cut` passes on, as this is the last cutter it asks.
  const effect = EFFECTS[kind]
  if (!effect) return null
  const [a, b] = tones ?? effect.tones
  const { view, edge = 4 } = effect
  // An edge of 0 survives the default of 4 and means that no edge is cut. The name is made from
  // kind, part and both tones, to tell the same part in other colours apart. The joint is 0,0
  // throughout, so each part has to be drawn around that point.
  const pictures = Object.entries(effect.parts).map(([part, draw]): [string, Cutting] => [
    part,
    {
      svg: svg(view, edge ? cutout(name(kind, part, a, b), draw(a, b), edge) : draw(a, b)),
      joint: [0, 0],
      inner: true,
    },
  ])
  return { joints: {}, own: {}, pictures: Object.fromEntries(pictures), rim: 0 }
}
