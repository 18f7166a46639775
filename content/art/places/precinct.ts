// A palace seen from its south gate: court behind court along one axis. Houses stand in them as buttons, left and right.
import {
  at,
  both,
  cycle,
  dark,
  disc,
  EMBLEMS,
  each,
  fill,
  GOLD,
  INK,
  line,
  lit,
  mix,
  seeded,
  stack,
  svg,
} from '../paper'
import { oval } from '../things/shapes'
import { balustrade, cloud, far, hall, hills, LIGHT, type Light, rect, roof, sky, type Time } from './land'
import { garland } from './lanterns'
import { arch, bamboo, brazier, lamp, lotus, pine, rock, times, tree, wet, willow } from './scenery'
import type { Piece } from './setting'

/** Drawn around 0,0: the axis, at the foot of the court's houses. Its ground reaches down until the next court covers it. */
type Court = (c: Light, plant: (x: number, y: number, size: number) => string) => string

/** What tells the palaces apart: the glaze of their roofs and what grows there. */
const PALACES: { roof: string; blossom: string; plants: Piece[] }[] = [
  { roof: '#C98A2E', blossom: '#E88C84', plants: [tree, pine] },
  { roof: '#2B7A70', blossom: '#F2B8B0', plants: [tree] },
  { roof: '#33508A', blossom: '#E3B45C', plants: [bamboo, tree] },
  { roof: '#7A2C5C', blossom: '#D9603C', plants: [tree, willow] },
  { roof: '#4A3A5E', blossom: '#EBD8E0', plants: [pine, tree] },
]
/**
 * How far the ground of a court reaches down. Paving that starts at y 260 or lower gets to the
 * bottom edge at 1560, so no strip stays bare under the nearest court.
 */
const DEEP = 1300

/**
 * The stone is 104 wide and the cloth 68, which leaves 18 of border on each side. The eight clouds
 * run from 44 to 576 below the top; farther down the cloth is plain.
 */
const carpet = (c: Light, top: number): string =>
  rect(-52, top, 104, DEEP, c.stone) +
  rect(-34, top, 68, DEEP, dark(c.post, 0.12)) +
  both(0, line(`M27,${top}v${DEEP}`, GOLD, 2)) +
  times(8, (i) => at(0, top + 44 + i * 76, EMBLEMS.cloud(GOLD, c.post), 0, 0.26))

/**
 * Every second row of slabs is shifted by 40, half a slab, so the joints don't line up. The 18
 * rows cover 576 below the top. The carpet comes last, over the joints.
 */
const paved = (c: Light, top: number): string =>
  rect(-360, top, 720, DEEP, c.ground) +
  line(
    times(
      18,
      (row) =>
        `M-360,${top + row * 32}h720${times(10, (i) => `M${i * 80 - 360 + (row % 2) * 40},${top + row * 32}v32`)}`,
    ),
    dark(c.ground, 0.1),
    2,
  ) +
  rect(-360, top, 720, 12, dark(c.ground, 0.2)) +
  carpet(c, top)

/** A wall under glazed tiles, and the open gate in its middle. */
const gated = (c: Light, foot: number): string =>
  at(
    0,
    foot,
    stack(
      rect(-360, -62, 720, 62, dark(c.wall, 0.16)),
      rect(-360, -10, 720, 10, c.stoneDark),
      rect(-360, -78, 720, 18, c.roof),
      times(45, (i) => disc(i * 16 - 352, -60, 5, c.tiles)),
      line('M-360,-78H360', GOLD, 3),
      rect(-70, -92, 140, 92, c.wall),
      both(0, rect(58, -92, 12, 92, c.post)),
      arch(0, 0, 38, 76, GOLD),
      arch(0, 0, 34, 72, mix(c.window, c.wall, 0.25)),
      both(0, fill('M34,0V-40L18,-48V-8Z', dark(c.wall, 0.4))),
      at(0, -136, roof(c, 54, 100, 42, 14, 8)),
      rect(-20, -98, 40, 16, INK),
    ),
  )

/**
 * Two levels: the upper paving from -72 and a lower ground from 64, with a dark band of 22 as the
 * drop between them. The lower ground covers the first carpet, which is why the carpet is laid
 * again from 64 before the four steps, each 8 wider than the one above.
 */
const terrace: Court = (c, plant) =>
  stack(
    both(0, at(300, -74, hall(far(c, 0.5), 190, 1), 0, 0.3)),
    at(0, -70, hall(far(c, 0.3), 250, 2), 0, 0.3),
    paved(c, -72),
    plant(-338, -40, 0.66),
    plant(338, -40, 0.66),
    both(0, at(56, 34, balustrade(c, 0), 0, 0.43) + at(72, -20, brazier(c, seeded('fire')), 0, 0.34)),
    rect(-360, 64, 720, DEEP, dark(c.ground, 0.08)),
    rect(-360, 64, 720, 22, c.stoneDark),
    carpet(c, 64),
    times(4, (i) => rect(-56 - i * 4, 58 + i * 10, 112 + i * 8, 10, i % 2 ? c.stoneDark : lit(c.stone, 0.15))),
  )

/**
 * The back row of trees comes first, rooted at -96, because the gate wall, from -122 to -60, has
 * to hide their feet. The front pair follows the paving and stands on it.
 */
const yard: Court = (c, plant) =>
  stack(
    each([-330, -118, 118, 330], (x) => plant(x, -96, 0.5)),
    paved(c, -62),
    gated(c, -60),
    both(0, garland(c, 92, -138, 370, -138, 12, 7, 0.2) + at(70, 40, lamp(c, seeded('lamp')), 0, 0.36)),
    plant(-346, 44, 0.62),
    plant(346, 44, 0.62),
  )

/**
 * Stone and water are wider than the canvas, so the pond runs off both sides. The ripples are
 * scattered by remainders and not by chance: number 3 starts at -271,-33. Islands and bridge come
 * after them and cover those in the way. The bridge reaches from -92 to 116, past both shores.
 */
const pond: Court = (c, plant) => {
  const r = seeded('pond')
  const grass = mix(c.ground, c.leaf, 0.7)
  return stack(
    fill(`M-360,-128C-260,-160 -140,-150 0,-124C140,-150 260,-160 360,-128v${DEEP}H-360Z`, grass),
    carpet(c, -128),
    both(0, at(96, -100, rock(c, r), 0, 0.42)),
    plant(-300, -90, 0.5),
    plant(300, -90, 0.5),
    oval(0, 14, 470, 96, c.stone),
    oval(0, 16, 462, 86, wet(c)),
    times(16, (i) =>
      line(`M${((i * 263) % 700) - 360},${((i * 47) % 130) - 44}h${30 + (i % 3) * 18}`, lit(wet(c), 0.25), 3),
    ),
    both(0, oval(198, -14, 128, 36, c.stoneDark) + oval(198, -20, 124, 32, grass)),
    both(0, at(98, 66, lotus(c, r), 0, 0.4) + at(316, 56, lotus(c, r), 0, 0.46) + at(350, -20, willow(c, r), 0, 0.7)),
    // the bridge
    fill('M-48,-92Q-68,10 -54,116H54Q68,10 48,-92Z', lit(c.stone, 0.2)),
    line(
      times(12, (i) => `M-48,${i * 17 - 80}h96`),
      c.stoneDark,
      3,
    ),
    both(
      0,
      line('M48,-104Q70,0 55,104', c.post, 7) +
        each(
          [
            [48, -92],
            [57, -42],
            [61, 10],
            [60, 62],
            [55, 116],
          ],
          (x, y) => rect(x - 4, y - 24, 8, 24, c.post) + disc(x, y - 26, 5, GOLD),
        ),
    ),
  )
}

/** The pond where no houses stand on its islands. */
const groves: Court = (c, plant) =>
  pond(c, plant) + each([-236, 236], (x) => plant(x, -22, 0.62) + at(x * 0.68, -10, rock(c, seeded('rock')), 0, 0.5))

/**
 * Listed from the farthest court to the nearest. With more places than courts the list starts
 * again, so a fifth court of the first palace is a terrace.
 */
const MAIN = [terrace, yard, pond, yard]
const FURTHER = [terrace, yard, groves]

/** 720 x 1560. `feet` is where the houses of each court stand, from the farthest on. */
export function precinct(palace: number, feet: readonly number[], time: Time = 'night'): string {
  // Palaces past the fifth reuse the colours from the start, but their number still gives them
  // their own seed. By day the shade is 0 and the last spread adds nothing; at night roofs darken
  // by 0.25, blossom by half that, and the ground gets its own tones. Sky, clouds and hills keep
  // the plain light.
  const { roof, blossom, plants } = cycle(PALACES, palace)
  const light = LIGHT[time]
  const r = seeded(`precinct${palace}`)
  const shade = time === 'night' ? 0.25 : 0
  const c: Light = {
    ...light,
    blossom: dark(blossom, shade / 2),
    roof: dark(roof, shade),
    tiles: dark(lit(roof, 0.3), shade),
    ...(time === 'night' && { ground: '#5A3C66', stone: '#94769A', stoneDark: '#664870', leaf: '#3F7468' }),
  }
  // Counts plants over the whole picture. Halving the count gives two calls in a row the same
  // kind, so a court should plant an even number or the pairs of all later courts shift. Plants
  // right of the axis are mirrored.
  let planted = 0
  const plant = (x: number, y: number, size: number) =>
    at(x, y, cycle(plants, planted++ >> 1)(c, r), 0, x > 0 ? -size : size, size)
  // This is where the paving of a terrace begins, 72 above its houses. At feet of 400 the horizon
  // is 328, and the orb is held at y 130 instead of 78.
  const horizon = (feet[0] ?? 0) - 72
  return svg(
    [0, 0, 720, 1560],
    stack(
      sky(light, palace ? 590 : 360, Math.max(130, horizon - 250), 58),
      cloud(light, 110, horizon - 230, 0.7),
      hills(horizon - 50, 110, 170, light.hills[0], light.hillLine, r),
      cloud(light, 650, horizon - 130, 0.6),
      feet.map((y, place) => at(360, y, cycle(palace ? FURTHER : MAIN, place)(c, plant))),
    ),
  )
}
