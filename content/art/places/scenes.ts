// Places, 720 x 1560. Each keeps its middle calm for a figure and what matters below y 260, so that low stages may lose the top.
import { at, both, type Chance, dark, disc, EMBLEMS, each, fill, GOLD, line, mix, RED, stack } from '../paper'

/** The colours of a time of day. */
export interface Light {
  sky: string
  /**
   * `sky` blends towards this in six discs around the orb, the smallest and last being the
   * strongest.
   */
  glow: string
  orb: string
  /**
   * Set at night and left out by day. Apart from marking the moon, its presence is what `wet` and
   * `cottage` take as the sign of night, so adding it to a day light changes those too.
   */
  spots?: string
  /**
   * From far to near; the places also mix their water from the last. Being a list and not a
   * string, it is left alone by `far`, which moves the single colours towards the first of these.
   */
  hills: [string, string, string]
  /**
   * The edge of hills, and also what ripples on water are mixed from.
   */
  hillLine: string
  cloud: string
  cloudLine: string
  roof: string
  /**
   * Colours the lines down a roof and also the band under the eaves of a hall.
   */
  tiles: string
  wall: string
  post: string
  window: string
  lattice: string
  stone: string
  stoneDark: string
  ground: string
  twig: string
  blossom: string
  leaf: string
  plaster: string
  plasterLine: string
  wood: string
  drape: string
}
/**
 * The same words are keys of LIGHT and of a Setting, where `scene` looks up the light by them, so
 * the names must agree.
 */
export type Time = 'night' | 'day'
/**
 * `id` ends up as the id of a clip path in `chamber`. It has to differ between drawings on one
 * page, as a url(#id) would otherwise find the clip of another drawing.
 */
export type Place = (c: Light, r: Chance, night: boolean, id: string) => string

/**
 * Typed by Time, so a new time of day will not compile until it has its colours here. Keep them as
 * strings that `mix` can read, since `far` blends all the single ones.
 */
export const LIGHT: Record<Time, Light> = {
  night: {
    sky: '#2B1738',
    glow: '#6E4470',
    orb: '#F8E6BC',
    spots: '#EBD09A',
    hills: ['#49305F', '#3D2653', '#321D45'],
    hillLine: '#8A6486',
    cloud: '#5A3B66',
    cloudLine: '#A67F8E',
    roof: '#3F2350',
    tiles: '#5B3768',
    wall: '#7A2232',
    post: '#A32C2A',
    window: '#F6BE62',
    lattice: '#7A2232',
    stone: '#6B4A72',
    stoneDark: '#4B2F57',
    ground: '#38204A',
    twig: '#24122F',
    blossom: '#E88C84',
    leaf: '#3A6068',
    plaster: '#4A1F3C',
    plasterLine: '#5E2C4C',
    wood: '#7A2232',
    drape: '#8A2440',
  },
  day: {
    sky: '#F3D3A6',
    glow: '#FBEBCB',
    orb: '#E2593C',
    hills: ['#B5CDB4', '#86B3A0', '#5C9587'],
    hillLine: '#F7E7BE',
    cloud: '#FBF0DA',
    cloudLine: '#E0B87C',
    roof: '#2B7A70',
    tiles: '#4B9C8B',
    wall: '#B23324',
    post: '#CB4430',
    window: '#F8E5C0',
    lattice: '#B9713C',
    stone: '#F3E3C6',
    stoneDark: '#D9BE95',
    ground: '#E5CBA0',
    twig: '#2C5C52',
    blossom: '#E0705F',
    leaf: '#5FA27C',
    plaster: '#F1DDBB',
    plasterLine: '#E2C799',
    wood: '#B23324',
    drape: '#2F7F74',
  },
}
/** Things far away: every colour moves towards the hills. */
export const far = (c: Light, t: number): Light => ({
  ...c,
  ...Object.fromEntries(
    Object.entries(c).flatMap(([part, colour]) =>
      typeof colour === 'string' ? [[part, mix(colour, c.hills[0], t)]] : [],
    ),
  ),
})
/**
 * x and y are the top left corner, unlike the pieces that stand on their foot: a wall 100 high
 * standing on 0 starts at y -100.
 */
export const rect = (x: number, y: number, w: number, h: number, colour: string): string =>
  fill(`M${x},${y}h${w}v${h}h${-w}Z`, colour)

// ---- sky and land
export const sky = (c: Light, x: number, y: number, r: number): string =>
  stack(
    rect(0, 0, 720, 1560, c.sky),
    each([0, 1, 2, 3, 4, 5], (i) => disc(x, y, Math.round(520 * (1 - i / 6)), mix(c.sky, c.glow, (i + 1) * 0.142))),
    disc(x, y, r, c.orb),
    each(
      [
        [-0.3, 0.2, 0.2],
        [0.3, -0.34, 0.13],
        [0.16, 0.5, 0.1],
      ],
      (dx, dy, size) => (c.spots ? disc(x + r * dx, y + r * dy, r * size, c.spots) : ''),
    ),
  )
/** Rounded peaks, each with two inner contours. */
export function hills(y: number, height: number, width: number, colour: string, edge: string, r: Chance): string {
  // Gathered from left to right, so each peak overlaps the one before it.
  const peaks: string[] = []
  // Starts left of the picture and runs past its right edge so that no side is bare. For r.next()
  // from 0 to 1 and a width of 180 the steps are 90 to 135, less than the 144 or more that a peak
  // reaches to each side, so the feet overlap. The width must be above 0, or the loop would not
  // end.
  for (let x = -60; x < 780; x += width * (0.5 + r.next() * 0.25)) {
    // `height` is a measure and not a limit: 190 gives peaks of about 105 to 218. Height, width
    // and then the step are taken from the same `r`, so a changed order or an added draw reshapes
    // these hills and whatever uses `r` after them.
    const h = height * (0.55 + r.next() * 0.6),
      w = width * (0.8 + r.next() * 0.4)
    // Seven points: a start and two curves of three points each, meeting at the top, x and y - h *
    // k. `k` shrinks width and height but not the base, so the inner contours stand on the same
    // line as the outline.
    const peak = (k: number) =>
      [
        x - w * k,
        y + 40,
        x - w * 0.5 * k,
        y + 10,
        x - w * 0.28 * k,
        y - h * k,
        x,
        y - h * k,
        x + w * 0.3 * k,
        y - h * k,
        x + w * 0.5 * k,
        y + 10,
        x + w * k,
        y + 40,
      ].map(Math.round)
    const path = (k: number) => {
      // The first pair goes to M and the other twelve numbers to a single C, which SVG reads as
      // two curves of six.
      const [x0, y0, ...curves] = peak(k)
      return `M${x0},${y0}C${curves.join(' ')}Z`
    }
    // The full outline has to come first, as the contours at 0.72 and 0.44 lie within it and would
    // be covered. They take 0.1 and 0.2 of the edge colour.
    peaks.push(
      fill(path(1), colour, `stroke="${mix(colour, edge, 0.7)}" stroke-width="2"`),
      fill(path(0.72), mix(colour, edge, 0.1)),
      fill(path(0.44), mix(colour, edge, 0.2)),
    )
  }
  // Covers the feet, which end at y + 40, and fills everything below down to 1590 in one colour.
  // Farther ranges must therefore be drawn earlier, and ground or buildings later: `palace` draws
  // its range at 760 before the one at 870.
  return stack(peaks, rect(0, y + 30, 720, 1560 - y, colour))
}
/**
 * Asks for two colours only, so a whole Light is not needed. At size 1 it reaches about 150 to the
 * left, 134 to the right and 30 below y.
 */
export function cloud(c: Pick<Light, 'cloud' | 'cloudLine'>, x: number, y: number, size: number): string {
  // Each disc is filled before its rings are drawn, so a later puff hides the rings of the one
  // behind it. The rings are rounded: a radius of 40 gives 29 and 18.
  const puff = (px: number, py: number, r: number) =>
    disc(px, py, r, c.cloud) +
    each([0.72, 0.44], (k) => disc(px, py, Math.round(r * k), 'none', `stroke="${c.cloudLine}" stroke-width="2"`))
  // The first thick line lies behind the puffs and the second before them, where it cuts their
  // lower ends to a flat base. The thin lines come last to stay visible on it.
  return at(
    x,
    y,
    stack(
      line('M-139,19H99', c.cloud, 22),
      puff(-66, -4, 30),
      puff(66, -2, 32),
      puff(-22, -24, 40),
      puff(28, -14, 34),
      line('M-85,17H123', c.cloud, 22),
      line('M-80,17H60M78,17H112', c.cloudLine, 2),
    ),
    0,
    size,
  )
}
/**
 * Grows to the right from x, y, with its blossoms at fixed points along the twigs. Each of the ten
 * takes two draws from `r`, first the turn and then the size, so a branch uses up 20 and shifts
 * the chance of what is drawn after it.
 */
const branch = (c: Light, x: number, y: number, size: number, turn: number, r: Chance) =>
  at(
    x,
    y,
    stack(
      line(
        'M0,0C60,10 110,60 190,60C250,60 280,100 340,96M80,26C120,10 140,-20 190,-24M190,60C220,90 220,120 260,140',
        c.twig,
        9,
      ),
      each(
        [
          [60, 8],
          [110, 40],
          [150, -10],
          [192, -26],
          [200, 62],
          [250, 74],
          [262, 140],
          [300, 100],
          [340, 96],
          [226, 110],
        ],
        (px, py) =>
          at(
            px,
            py,
            EMBLEMS.plum(c.blossom, '#F8E6BC'),
            Math.round(r.next() * 70),
            0.36 + Math.round(r.next() * 22) / 100,
          ),
      ),
    ),
    turn,
    size,
  )

// ---- buildings
/** Middle of the ridge at 0,0; half widths of ridge and eaves, height, lift of the corners. */
export function roof(c: Light, ridge: number, eave: number, height: number, lift: number, tiles: number): string {
  // The right half alone, with x 0 as the middle. For ridge 66, eave 122, height 62 and lift 18
  // the corner is at 122,44 while the middle of the eaves hangs to 70. `tiles` counts the lines of
  // one half; they sit at half steps, so with 7 the first is at 1/14 and none falls on the middle,
  // where its mirror image would double it.
  const side = stack(
    fill(
      `M0,0H${ridge}C${ridge + (eave - ridge) * 0.22},${height * 0.5} ${eave * 0.8},${height * 0.84} ${eave},${height - lift}C${eave * 0.9},${height + 6} ${eave * 0.7},${height + 8} 0,${height + 8}Z`,
      c.roof,
    ),
    Array.from({ length: tiles }, (_, i) => (i + 0.5) / tiles).map((t) =>
      line(
        `M${Math.round(ridge * t)},6Q${Math.round(ridge * t + (eave - ridge) * t * 0.3)},${height * 0.6} ${Math.round(eave * 0.92 * t)},${height + 2}`,
        c.tiles,
        3,
      ),
    ),
    line(
      `M0,${height + 9}C${eave * 0.7},${height + 9} ${eave * 0.9},${height + 7} ${eave + 4},${height - lift - 3}`,
      GOLD,
      5,
    ),
    fill(
      `M0,-8H${ridge}C${ridge + 4},-14 ${ridge + 2},-26 ${ridge - 8},-26C${ridge + 8},-34 ${ridge + 20},-18 ${ridge + 10},6H0Z`,
      c.roof,
    ),
    line(`M0,-8H${ridge - 2}`, GOLD, 3),
  )
  // Mirrors the half, so the roof is twice `eave` wide and has twice `tiles` lines.
  return both(0, side)
}
/**
 * The lower 38 percent is a solid panel painted after the lattice, and it hides the middle bar,
 * which runs to the floor. For h 146 the panel starts about 90 below y.
 */
export const door = (c: Light, x: number, y: number, w: number, h: number): string =>
  stack(
    rect(x, y, w, h, c.window),
    line(
      `M${x + w / 2},${y}V${y + h}M${x},${y + h * 0.3}H${x + w}M${x},${y + h * 0.62}H${x + w}M${x + w / 4},${y}V${y + h * 0.62}M${x + w * 0.75},${y}V${y + h * 0.62}`,
      c.lattice,
      3,
    ),
    rect(x, y + h * 0.62, w, h * 0.38, mix(c.lattice, c.window, 0.2)),
  )
/** A hall standing on y = 0, `half` its width, with one or two roofs. */
export function hall(c: Light, half: number, roofs: 1 | 2): string {
  // Seven columns bound six bays. A half of 190 makes bays of about 63 with doors 39 wide; at 72
  // or less the doors would have no width left.
  const bay = half / 3,
    columns = [-3, -2, -1, 0, 1, 2, 3]
  // Built from the wall forwards: columns over doors, the tiled band over the heads of the
  // columns, then the roof over the top of the wall. The lower roof reaches down from -300 to
  // -180. The second storey is drawn after it and stands on its ridge, from -366 to -296, and is
  // itself covered by a roof from -466. With one roof that entry is `false`, which adds nothing.
  return stack(
    rect(-half, -190, half * 2, 190, c.wall),
    columns.slice(0, 6).map((i) => door(c, i * bay + 12, -146, bay - 24, 146)),
    columns.map((i) => rect(i * bay - 8, -190, 16, 190, c.post)),
    rect(-half - 8, -190, half * 2 + 16, 26, c.tiles),
    line(`M${-half - 8},-164H${half + 8}`, GOLD, 3),
    Array.from({ length: Math.floor(half / 15) }, (_, i) =>
      fill(`M${-half + 6 + i * 30},-186h18l-5,14h-8Z`, mix(GOLD, c.tiles, 0.25)),
    ),
    at(0, -300, roof(c, half * 0.62, half + 76, 112, 34, 12)),
    roofs === 2 && [
      rect(-half * 0.6, -366, half * 1.2, 70, c.wall),
      each([-3, -2, -1, 0, 1, 2, 3], (i) => rect(half * (i * 0.157 - 0.065), -354, half * 0.13, 44, c.window)),
      line(`M${-half * 0.6},-302H${half * 0.6}`, GOLD, 3),
      at(0, -466, roof(c, half * 0.36, half * 0.6 + 62, 104, 32, 9)),
    ],
  )
}
/**
 * Posts stand 90 apart with the first and last centred on the edges, so half of each is cut off.
 * The panel of the last post falls outside the picture. `y` is the top of the upper rail; posts
 * rise 18 above it and end 72 below.
 */
const balustrade = (c: Light, y: number) =>
  stack(
    rect(0, y, 720, 12, c.stone),
    rect(0, y + 58, 720, 14, c.stone),
    each([0, 90, 180, 270, 360, 450, 540, 630, 720], (x) =>
      stack(
        rect(x - 9, y - 18, 18, 90, c.stone),
        disc(x, y - 24, 11, c.stone),
        rect(x + 2, y - 14, 7, 86, c.stoneDark),
        fill(
          `M${x + 24},${y + 20}h42a8,8 0 0 0 8,8v14a8,8 0 0 0 -8,8h-42a8,8 0 0 0 -8,-8v-14a8,8 0 0 0 8,-8Z`,
          c.stoneDark,
        ),
      ),
    ),
  )

// ---- the places
export const PLACES: Record<string, Place> = {
  // the axis: moon, roofs, stairs, terrace. People stand at y 1267
  palace: (c, r, night) =>
    stack(
      sky(c, 360, 300, 112),
      cloud(c, 214, 372, 0.8),
      cloud(c, 560, 236, 0.7),
      cloud(c, 60, 180, 0.8),
      hills(760, 190, 180, c.hills[0], c.hillLine, r),
      cloud(c, 660, 640, 0.9),
      hills(870, 140, 170, c.hills[1], c.hillLine, r),
      each([70, 650], (x) => at(x, 1040, hall(far(c, 0.45), 190, 1), 0, 0.62)),
      at(360, 1080, hall(far(c, night ? 0.12 : 0.25), 250, 2), 0, 0.84),
      cloud(c, 120, 1064, 0.9),
      cloud(c, 620, 1070, 0.8),
      rect(0, 1080, 720, 480, c.ground),
      rect(0, 1080, 720, 20, c.stone),
      rect(0, 1100, 720, 10, c.stoneDark),
      each(
        [0, 1, 2, 3, 4],
        (i) =>
          rect(190 - i * 24, 1110 + i * 28, 340 + i * 48, 16, c.stone) +
          rect(190 - i * 24, 1126 + i * 28, 340 + i * 48, 12, c.stoneDark),
      ),
      rect(0, 1250, 720, 310, mix(c.ground, c.stone, 0.35)),
      rect(0, 1250, 720, 12, c.stone),
      balustrade(c, 1330),
    ),
  // a lotus pond below a pavilion
  garden: (c, r) =>
    stack(
      sky(c, 500, 330, 96),
      cloud(c, 150, 300, 0.9),
      hills(800, 210, 190, c.hills[0], c.hillLine, r),
      hills(900, 150, 180, c.hills[1], c.hillLine, r),
      at(180, 960, hall(far(c, 0.3), 130, 1), 0, 0.9),
      rect(0, 950, 720, 610, mix(c.hills[2], c.sky, 0.12)),
      Array.from({ length: 12 }, (_, i) =>
        line(
          `M${Math.round(r.next() * 500)},${980 + i * 34}h${Math.round(80 + r.next() * 160)}`,
          mix(c.hills[2], c.hillLine, 0.35),
          3,
        ),
      ),
      each(
        [
          [90, 1120, 0.8],
          [600, 1060, 0.6],
          [640, 1240, 1.05],
          [60, 1330, 1.1],
        ],
        (x, y, size) =>
          at(
            x,
            y,
            stack(
              `<ellipse cy="20" rx="96" ry="26" fill="${dark(c.leaf)}"/><ellipse cx="-10" cy="14" rx="80" ry="18" fill="${c.leaf}"/>`,
              at(0, -30, EMBLEMS.lotus('#EFA49C', '#C9586A'), 0, 0.9),
            ),
            0,
            size,
          ),
      ),
      branch(c, -20, 210, 1, 8, r),
    ),
  // inside: a moon gate that frames whoever stands before it
  chamber: (c, r, _, id) =>
    stack(
      rect(0, 0, 720, 1560, c.plaster),
      Array.from({ length: 10 }, (_, i) => line(`M${i * 80},0V1180M0,${i * 120 + 40}H720`, c.plasterLine, 3)),
      `<clipPath id="${id}"><circle cx="360" cy="600" r="300"/></clipPath><g clip-path="url(#${id})">`,
      sky(c, 470, 460, 74),
      hills(800, 190, 170, c.hills[0], c.hillLine, r),
      cloud(c, 170, 520, 0.8),
      hills(890, 130, 160, c.hills[1], c.hillLine, r),
      branch(c, 40, 330, 0.9, 14, r),
      '</g>',
      disc(360, 600, 306, 'none', `stroke="${c.wood}" stroke-width="26"`),
      each([290, 322], (radius) => disc(360, 600, radius, 'none', `stroke="${GOLD}" stroke-width="4"`)),
      rect(0, 1060, 720, 500, dark(c.wood, 0.55)),
      rect(0, 1048, 720, 16, c.wood),
      line('M0,1066H720'),
      line(
        'M10,1066L-760,1560M150,1066L-312,1560M270,1066L72,1560M360,1066V1560M450,1066L648,1560M570,1066L1032,1560M0,1180H720M0,1340H720',
        dark(c.wood, 0.7),
      ),
      both(
        360,
        stack(
          fill('M620,0H720V1180C690,1180 676,1150 668,1090C690,760 640,420 620,0Z', c.drape),
          fill('M672,0H720V1180C700,1180 690,1160 684,1120C704,760 690,420 672,0Z', dark(c.drape)),
          line('M620,0C640,420 690,760 668,1090', GOLD, 5),
          line('M650,700C676,712 700,712 720,706', GOLD, 9),
        ),
      ),
    ),
  // outside the pass: open ground for two sides
  field: (c, r) =>
    stack(
      sky(c, 360, 250, 84),
      cloud(c, 140, 260, 0.9),
      cloud(c, 600, 330, 0.8),
      hills(560, 210, 190, c.hills[0], c.hillLine, r),
      at(360, 600, hall(far(c, 0.3), 170, 1), 0, 0.7),
      both(
        360,
        rect(490, 560, 230, 80, mix(c.stoneDark, c.hills[1], 0.4)) +
          each([0, 1, 2, 3, 4, 5], (i) => rect(494 + i * 40, 540, 26, 24, mix(c.stoneDark, c.hills[1], 0.4))),
      ),
      hills(690, 90, 150, c.hills[1], c.hillLine, r),
      rect(0, 640, 720, 920, c.ground),
      each(
        [0, 1, 2, 3],
        (i) =>
          `<ellipse cx="360" cy="1020" rx="${560 - i * 130}" ry="${330 - i * 76}" fill="${mix(c.ground, c.stone, 0.12 * (i + 1))}"/>`,
      ),
      both(
        360,
        stack(
          line('M676,470V800', '#6B2F2A', 8),
          fill('M672,480C640,490 620,476 588,490V600C620,586 640,600 672,590Z', RED),
          at(630, 540, EMBLEMS.cloud(GOLD, RED), 0, 0.5),
        ),
      ),
    ),
}
