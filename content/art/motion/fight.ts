// What flies between fighters and lies on them, for the skeletons of `fight.json`. A person beside it is 250 high.
import { around, at, disc, EMBLEMS, each, fill, GOLD, GOLD_DEEP, INK, IVORY, JADE, line, mix, RED, svg } from '../paper'
import { type Effect, folded } from './parts'

/**
 * Draws one part from the two tones of its effect.
 */
type Draw = Effect['parts'][string]

/**
 * Two half arcs, from the left end to the right and back. The arguments are half the width and
 * half the height: `oval(70, 17)` is 140 by 34, centred on 0,0.
 */
const oval = (x: number, y: number) => `M${-x},0A${x},${y} 0 1 0 ${x},0A${x},${y} 0 1 0 ${-x},0Z`
const lozenge = (colour: string) => folded('M0,-9L7,0L0,9Z', colour)
/**
 * An attribute for the last argument of `fill` and `disc`, so that what lies behind shows through.
 */
const sheer = (opacity: number) => `opacity="${opacity}"`

/** One piece. Missiles fly to the right. */
const token = (tones: Effect['tones'], view: Effect['view'], body: Draw, edge = 2): Effect => ({
  tones,
  view,
  edge,
  parts: { body },
})
/** Several of one small thing. */
const motes = (tones: Effect['tones'], mote: Draw): Effect => ({
  tones,
  view: [-40, -40, 80, 80],
  edge: 2,
  parts: { mote },
})

/**
 * Points upwards; `weaker` turns the same drawing by 180.
 */
const chevron: Draw = (a) => folded('M0,-20L19,0H8V18H0Z', a)
/**
 * From the lowest feather to the highest. A turn of 90 would lie flat to the right, so 112 hangs a
 * little below the joint and 34 stands steeply. The order matters: the larger upper feathers are
 * drawn later and cover the smaller ones.
 */
const FEATHERS: [turn: number, size: number][] = [
  [112, 0.6],
  [92, 0.72],
  [72, 0.86],
  [52, 1],
  [34, 1.08],
]

/**
 * Entries made by `token` have one part, `body`, and those made by `motes` one part, `mote`; a
 * skeleton that moves them has to ask for these names. Tokens get an edge of 2 unless their last
 * argument says otherwise. Those with sheer fills pass 0, so that no edge is cut around them.
 * `EFFECTS` takes in this whole table, and `cutEffect` draws from it.
 */
export const FIGHT: Record<string, Effect> = {
  // on the ground
  spot: token(
    [GOLD, GOLD_DEEP],
    [-76, -24, 152, 48],
    (a, b) => at(0, 3, fill(oval(70, 17), b)) + fill(oval(70, 17), a),
    0,
  ),
  circlet: token([JADE, JADE], [-70, -22, 140, 44], (a) => line(oval(62, 14), a, 3), 0),
  ring: token(
    [GOLD, RED],
    [-84, -32, 168, 64],
    (a, b) =>
      line(oval(68, 16), a, 5) +
      each(
        [
          [-68, 0],
          [-38, 13],
          [38, 13],
          [68, 0],
          [-38, -13],
          [38, -13],
        ],
        (x, y) => at(x, y, lozenge(b)),
      ),
    0,
  ),

  // missiles
  crescent: token(
    [IVORY, RED],
    [-50, -60, 90, 120],
    (a, b) =>
      fill('M-26,-52C44,-34 44,34 -26,52C10,24 10,-24 -26,-52Z', a) +
      fill('M-8,-36C32,-20 32,20 -8,36C16,16 16,-16 -8,-36Z', b),
  ),
  arrow: token(
    [GOLD, RED],
    [-76, -20, 136, 40],
    (a, b) =>
      line('M-60,0H30', GOLD_DEEP, 5) +
      at(30, 0, folded('M0,-26L11,4L0,-2Z', a), 90) +
      at(-54, 0, folded('M0,-16L11,-4V16L0,6Z', b), 90),
  ),
  orb: token(
    [GOLD, IVORY],
    [-90, -28, 120, 56],
    (a, b) =>
      fill('M0,-19C-24,-19 -40,-8 -82,-9C-62,0 -56,2 -68,10C-40,10 -24,19 0,19A19,19 0 0 0 0,-19Z', a) +
      disc(1, 0, 10, b),
  ),

  // around a body
  ward: token(
    ['#8CCFB4', GOLD],
    [-96, -156, 192, 312],
    (a, b) =>
      fill(oval(80, 138), a, sheer(0.14)) +
      line(oval(80, 138), a, 3) +
      each(
        [
          [-80, 0],
          [80, 0],
          [0, -138],
        ],
        (x, y) => at(x, y, lozenge(b), 0, 1.3),
      ),
    0,
  ),
  wall: token(
    ['#8CCFB4', GOLD],
    [-44, -260, 88, 280],
    (a, b) =>
      fill('M-26,-14V-216L0,-246L26,-202V10Z', a, sheer(0.3)) +
      line('M-26,-14V-216L0,-246L26,-202V10Z', a, 4) +
      each([-170, -110, -50], (y) => at(0, y, lozenge(b), 0, 1.6)),
    0,
  ),
  ice: token(
    ['#A9D6E8', IVORY],
    [-90, -200, 180, 220],
    (a, b) =>
      fill('M-66,6L-74,-104L-40,-168L-8,-142L30,-184L72,-112L64,6Z', a, sheer(0.5)) +
      line('M-66,6L-74,-104L-40,-168L-8,-142L30,-184L72,-112L64,6M-50,-104L-36,-136M34,-150L50,-116', b, 3) +
      each(
        [
          [-52, -18, 0.9],
          [54, 16, 1],
          [-18, -4, 0.66],
          [20, 6, 0.5],
        ],
        (x, turn, size) => at(x, 10, folded('M0,-78L19,-48L14,0H0Z', a, 0.18), turn, size),
      ),
    0,
  ),
  glory: token(
    [GOLD, IVORY],
    [-96, -96, 192, 192],
    (a, b) =>
      disc(0, 0, 62, a, sheer(0.55)) +
      disc(0, 0, 62, 'none', `stroke="${b}" stroke-width="3"`) +
      around(16, folded('M0,-88L8,-66H0Z', a)),
    0,
  ),
  egg: token(
    [GOLD, RED],
    [-90, -220, 180, 230],
    (a, b) =>
      folded('M0,-204C50,-204 78,-120 78,-74C78,-26 44,0 0,0Z', a, 0.14) + at(0, -92, EMBLEMS.flame(b, IVORY), 0, 0.9),
    3,
  ),
  sword: token(
    [IVORY, GOLD],
    [-20, -56, 40, 116],
    (a, b) => folded('M0,52L7,38V-26H0Z', a) + line('M-13,-28H13M0,-28V-48', b, 6),
  ),
  gag: token(
    [IVORY, RED],
    [-34, -28, 68, 60],
    (a, b) => fill('M-26,-19H26V15H2L-10,26V15H-26Z', a) + line('M-9,-11L9,7M9,-11L-9,7', b, 5),
  ),
  stars: {
    tones: [GOLD, IVORY],
    view: [-22, -22, 44, 44],
    edge: 2,
    parts: { star: (a) => around(5, folded('M0,-16L6,-5L0,0Z', a)) },
  },
  wings: {
    tones: [IVORY, GOLD],
    view: [-10, -140, 140, 200],
    edge: 2,
    parts: {
      // Only a wing to the right: the view goes from -10 to 130 across, with the joint near its
      // left side. All feathers share that joint, so the wing spreads from one point.
      wing: (a, b) =>
        each(FEATHERS, (turn, size) =>
          at(0, 0, folded('M0,0C20,-40 20,-92 0,-122Z', a, 0.14) + disc(0, -92, 4, b), turn, size),
        ),
    },
  },
  puff: {
    tones: ['#E6D6EA', '#A67F8E'],
    view: [-50, -46, 100, 92],
    edge: 2,
    parts: {
      // Three overlapping discs of one colour merge into a single outline, and the curl is drawn
      // over them.
      cloud: (a, b) =>
        disc(-18, 8, 24, a) +
        disc(20, 8, 22, a) +
        disc(0, -8, 29, a) +
        line('M-16,6C-18,-18 14,-20 14,-2C14,10 -2,10 -2,0', b, 3),
    },
  },

  stronger: motes([GOLD, RED], chevron),
  weaker: motes(['#8668AD', INK], (a, b) => at(0, 0, chevron(a, b), 180)),
  drops: motes([RED, IVORY], (a) => folded('M0,-15C4,-6 10,0 10,5C10,11 5,14 0,14Z', a)),
  bubbles: motes(['#7FA843', '#DDE8A8'], (a, b) => disc(0, 0, 11, a) + disc(-3, -4, 3, b)),
  hearts: motes(['#E88C84', IVORY], (a) => folded('M0,-6C6,-20 24,-8 12,5L0,15Z', a, 0.14)),
  crosses: motes(['#6FBF9F', IVORY], (a) => folded('M0,-14H5V-5H14V5H5V14H0Z', a, 0.14)),
  sparks: motes(['#F3D27A', IVORY], (a) => fill('M6,-20L-11,3H-1L-6,20L11,-4H1Z', a)),
  sleep: motes(['#7FA6DC', IVORY], (a) => line('M-11,-12H11L-11,12H11', a, 6)),
  gust: motes(
    ['#8CCFB4', IVORY],
    (a, b) => fill('M-34,10C-16,-20 22,-20 34,8C16,-6 -12,-6 -34,10Z', a) + line('M-14,14C-4,8 8,8 16,12', b, 2),
  ),
  blossoms: motes(['#F2B3A6', RED], (a, b) => at(0, 0, EMBLEMS.plum(a, b), 0, 0.36)),
}

/**
 * Fills its view exactly, 124 by 28. It is a finished picture, not a part in the table above, and
 * takes no tones.
 */
export const shadow = (): string => svg([-62, -14, 124, 28], fill(oval(62, 14), '#160A17', sheer(0.45)))

/** The carpet on which a side stands. It comes from her edge of the stage. */
export function carpet(side: string): string {
  // Whatever is not `own` counts as the other side. `dir` mirrors the shape: the carpet points
  // right for 1 and left for -1.
  const [cloth, hem, dir] = side === 'own' ? ['#124A4A', '#8FCDB0', 1] : ['#661822', '#F0A08C', -1]
  // The outline, moved inwards by `inset`. For the own side, 3 gives x 162, y 317 and corner 118:
  // along the top to 118, in a curve to 162,-273, down to 162,273 and back the same way. The
  // control point of each curve lies on the inner side, so the corners are scooped out, not
  // rounded. The back lies at 170, outside the view that ends at 165, so the carpet seems to come
  // from beyond the edge.
  const edge = (inset: number) => {
    const x = dir * (165 - inset)
    const y = 320 - inset
    const corner = x - dir * 44
    const back = -dir * 170
    return `M${back},${-y}H${corner}Q${corner},${44 - y} ${x},${44 - y}V${y - 44}Q${corner},${y - 44} ${corner},${y}H${back}`
  }
  // Hides the imported `line` within this function: it takes an inset in place of a path.
  const line = (inset: number, colour: string, width: number) =>
    `<path d="${edge(inset)}" fill="none" stroke="${colour}" stroke-width="${width}"/>`
  // A tone between cloth and hem, so that the pattern stands out only faintly.
  const woven = mix(cloth, hem, 0.22)
  const rings = each([132, 112], (radius) => disc(0, 0, radius, 'none', `stroke="${woven}" stroke-width="4"`))
  // Moved 18 towards the back, away from the scooped corners.
  const medallion = at(-dir * 18, 0, rings + at(0, 0, EMBLEMS.peony(woven, cloth), 0, 1.8), 0, 1, 0.8)
  // The cloth has to come first, then the medallion; the two border lines follow on top, the gold
  // one on the very edge of the cloth and the thin one 11 further in.
  const cloths = fill(edge(3), cloth, sheer(0.9)) + medallion
  return svg([-165, -320, 330, 640], cloths + line(3, '#E3B45C', 4) + line(14, hem, 1.5))
}

/** The fill of a bar, like those of the kit. */
export function bar(tone: string): string {
  // Any tone but `blue` gives the ivory bar. The light colour fills the whole shape with its
  // pointed ends, then the shade covers the lower half, from y 7 down.
  const [light, shade] = tone === 'blue' ? ['#7FA6DC', '#5580BE'] : ['#FDF5E4', '#EBD8B8']
  return svg([0, 0, 48, 14], fill('M7,0H41L48,7L41,14H7L0,7Z', light) + fill('M0,7H48L41,14H7Z', shade))
}
