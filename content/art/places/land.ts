// What places are made of: light, sky, hills, halls.
import { at, both, type Chance, disc, EMBLEMS, each, fill, GOLD, line, mix, stack } from '../paper'

/** The colours of a time of day. */
export interface Light {
  /**
   * Fills the whole picture, and is the colour from which the halo around the orb starts.
   */
  sky: string
  /**
   * The halo's inner colour, reached to about 85 percent in the smallest ring. It also fills the
   * panes of round windows indoors.
   */
  glow: string
  orb: string
  /**
   * Marks on the orb, set for the night alone. Without it sky draws none.
   */
  spots?: string
  /**
   * From far to near. The first is also the haze towards which far moves things, and the garden's
   * water is mixed from the third.
   */
  hills: [string, string, string]
  hillLine: string
  cloud: string
  cloudLine: string
  roof: string
  tiles: string
  wall: string
  post: string
  window: string
  lattice: string
  /**
   * The lit face of steps and railings; stoneDark is the shaded one beside or below it.
   */
  stone: string
  stoneDark: string
  ground: string
  twig: string
  blossom: string
  leaf: string
  /**
   * Rooms with their own palette replace plaster, plasterLine, wood, ground and drape, and leave
   * the other colours as they are.
   */
  plaster: string
  plasterLine: string
  wood: string
  drape: string
}
/**
 * These names are the keys of LIGHT, so a further time of day would need a full set of colours
 * there.
 */
export type Time = 'night' | 'day'
export type Place = (c: Light, r: Chance, night: boolean, id: string) => string

/**
 * The sets are shared objects: some rooms use them directly and others spread them into copies, so
 * they must not be changed in place. In both, wood repeats the colour of wall as a separate
 * literal, and the two have to be edited together to stay matched.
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
    roof: '#1F585C',
    tiles: '#37807A',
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
    roof: '#24407E',
    tiles: '#5070B0',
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
 * x and y are the upper left corner and y grows downwards, so something of height h that stands on
 * the floor at y 0 starts at y -h.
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
  // Kept in drawing order, so a peak further right overlaps the one before it.
  const peaks: string[] = []
  // Starts left of the picture and ends beyond it, so the ridge has no open edge. With draws from
  // 0 to 1 a width of 180 gives steps of 90 to 135, hence seven to ten peaks. The width must be
  // above zero or the loop would not end. Each peak takes three draws, so a new width also shifts
  // what r gives to later pieces.
  for (let x = -60; x < 780; x += width * (0.5 + r.next() * 0.25)) {
    const h = height * (0.55 + r.next() * 0.6)
    // At least 0.8 of the width to each side, more than the longest step of 0.75, so neighbouring
    // peaks overlap at the foot.
    const w = width * (0.8 + r.next() * 0.4)
    // Seven points as fourteen numbers: a start and two cubic curves that meet at the summit. The
    // control points beside the summit share its height, which rounds the top. The factor k
    // shrinks width and height but not the foot, so the inner contours rest on the same base.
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
      // The first pair is the start; the other twelve numbers are the two curves, which a single C
      // accepts in a row.
      const [x0, y0, ...curves] = peak(k)
      return `M${x0},${y0}C${curves.join(' ')}Z`
    }
    // Largest first, so that the smaller contours stay visible on top. Only the outer shape has a
    // stroke.
    peaks.push(
      fill(path(1), colour, `stroke="${mix(colour, edge, 0.7)}" stroke-width="2"`),
      fill(path(0.72), mix(colour, edge, 0.1)),
      fill(path(0.44), mix(colour, edge, 0.2)),
    )
  }
  // The land starts at y + 30 while the peaks' feet lie at y + 40, so it covers their closing line
  // and the stroke along it. It reaches 30 below the picture, and whatever stands in front must be
  // drawn later.
  return stack(peaks, rect(0, y + 30, 720, 1560 - y, colour))
}
export function cloud(c: Pick<Light, 'cloud' | 'cloudLine'>, x: number, y: number, size: number): string {
  // Two rings at 0.72 and 0.44 of the radius lie on a filled disc, so a later puff hides the rings
  // of an earlier one where they overlap.
  const puff = (px: number, py: number, r: number) =>
    disc(px, py, r, c.cloud) +
    each([0.72, 0.44], (k) => disc(px, py, Math.round(r * k), 'none', `stroke="${c.cloudLine}" stroke-width="2"`))
  // The second bar comes after the puffs to cover the lower parts of their rings and give the
  // cloud a flat base. The thin line has to follow it, or it would vanish.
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
 * The blossoms sit on fixed points along the twigs, and each takes two draws, first for its turn
 * of up to 70 degrees, then for its size from 0.36 to 0.58. That makes twenty draws for one
 * branch.
 */
export const branch = (c: Light, x: number, y: number, size: number, turn: number, r: Chance) =>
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
  // The right half alone, starting at x 0. The eave's tip lies at height - lift and its middle at
  // height + 8, which makes the corners curl up: 112 and 34 give 78 against 120. Tile lines sit at
  // half steps, so none falls on the middle line, and the ridge comes later to cover their upper
  // ends.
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
  // The half touches x 0 along its inner side, so it and its mirror image join without a gap.
  return both(0, side)
}
/**
 * The bottom panel is painted last and hides the lower part of the middle bar, which runs the full
 * height. A door 146 high has its lattice in the upper 90.5 and the panel in the remaining 55.5.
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
  // Six bays span the full width of twice half. For 190 a bay is 63.3 wide and its door 39.3, with
  // 4 left free between door and column on each side.
  const bay = half / 3
  // Seven column positions in bays from the middle. The first six double as the left edges of the
  // doors.
  const columns = [-3, -2, -1, 0, 1, 2, 3]
  // Each roof comes after the wall it rests on and hides its top: the lower one reaches y -180,
  // below the wall's top at -190. The upper storey follows the lower roof and covers its ridge.
  // With one roof the last item is false, and stack has to accept that.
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
 * Posts stand 90 apart, the first and last cut in half by the picture's edge. A panel reaches from
 * x + 16 to x + 74, which leaves 7 to the posts on either side; the one after the last post falls
 * outside the picture. The knobs rise 35 above y and the lower rail ends at y + 72.
 */
export const balustrade = (c: Light, y: number) =>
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
