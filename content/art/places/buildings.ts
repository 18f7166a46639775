// Houses to tap and to build. 400 x 400, standing on y 150 with their own piece of ground.
import {
  at,
  cutout,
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
  line,
  lit,
  mix,
  name,
  RED,
  seeded,
  stack,
  svg,
} from '../paper'
import { tassel } from '../things/shapes'
import { cloud, hall, LIGHT, type Light, rect, roof, type Time } from './land'

/**
 * Leaving a field out is meaningful: without form the id picks the house, and without time it is
 * drawn by night. With empty set, neither the form nor a picked house is drawn.
 */
interface BuildingWish {
  form?: string
  time?: Time
  /** A building site. */
  empty?: boolean
}

/**
 * Each pair is the roof colour and its paler partner. In building() the first becomes c.roof and
 * the second c.tiles, darkened at night by 0.12 and 0.2.
 */
const ROOFS: [string, string][] = [
  ['#2B7A70', '#5BAA98'],
  ['#33508A', '#6F8CBF'],
  ['#7A2C5C', '#B0688F'],
  ['#B0601F', '#E2A25E'],
  ['#4A3A5E', '#83709B'],
]
/**
 * x, y is the middle of the body, not the point it hangs from. The cord starts 14 above and the
 * tail ends 20 below, both scaled: at y 30 and size 1.1 it covers about 14.6 to 52.
 */
const lantern = (x: number, y: number, size = 1) =>
  at(
    x,
    y,
    line('M0,-14V-8', GOLD, 2.5) +
      `<ellipse rx="11" ry="10" fill="${RED}"/><ellipse rx="4" ry="10" fill="#F5A25B"/>` +
      rect(-5, -12, 10, 3, GOLD) +
      rect(-5, 9, 10, 3, GOLD) +
      line('M0,12V20', GOLD, 2.5),
    0,
    size,
  )
/**
 * x, y is the foot of the pole and the cloth flies to the right. A turn of -1 mirrors the width
 * only, since the last argument keeps the height at 1; houses pass it for their left flag so that
 * both fly outwards.
 */
const flag = (x: number, y: number, colour: string, turn = 1) =>
  at(
    x,
    y,
    line('M0,0V-74', '#6B2F2A', 5) +
      fill('M2,-72C16,-78 26,-66 44,-72L36,-54L44,-38C26,-32 16,-44 2,-38Z', colour) +
      disc(0, -77, 4, GOLD),
    0,
    turn,
    1,
  )
/**
 * Here w is the full width of the top step, while base() takes half a width. Each lower step is 10
 * further down and 9 wider on either side: for w 70 the widths are 70, 88 and 106, and the last
 * edge ends at 149, just above the ground line of 150.
 */
const steps = (c: Light, w: number) =>
  each(
    [0, 1, 2],
    (i) =>
      rect(-w / 2 - i * 9, 118 + i * 10, w + i * 18, 6, c.stone) +
      rect(-w / 2 - i * 9, 124 + i * 10, w + i * 18, 5, c.stoneDark),
  )
/**
 * Its top at y 112 is the floor that walls and halls stand on, so the two must move together. The
 * slab comes second and covers the upper edge of the flared front.
 */
const base = (c: Light, w: number) =>
  fill(`M${-w},118H${w}L${w + 14},150H${-w - 14}Z`, c.stoneDark) + rect(-w, 112, w * 2, 10, c.stone)
/**
 * Every tuft is two ellipses, a dark one 3 lower and a smaller light one over it, so a shaded rim
 * stays below. The origin is the foot of the trunk, so growing the size lifts only the crown.
 */
const pine = (x: number, y: number, size: number, c: Light) =>
  at(
    x,
    y,
    line('M0,0C-4,-20 6,-30 0,-52', '#5B2E2E', 7) +
      each(
        [
          [-12, -34, 20],
          [14, -46, 18],
          [0, -62, 16],
        ],
        (px, py, r) =>
          `<ellipse cx="${px}" cy="${py + 3}" rx="${r}" ry="${r * 0.55}" fill="${dark(c.leaf, 0.2)}"/><ellipse cx="${px - 2}" cy="${py}" rx="${r * 0.9}" ry="${r * 0.45}" fill="${c.leaf}"/>`,
      ),
    0,
    size,
  )
/**
 * Plain discs give the mass of the crown, and six small plum flowers lie on top. Their px serves
 * twice, as place and as turn, so that they don't all face the same way.
 */
const blossoms = (x: number, y: number, size: number, c: Light) =>
  at(
    x,
    y,
    line('M0,0C6,-26 -10,-40 2,-70M-2,-40C14,-52 20,-56 30,-62', '#5B2E2E', 7) +
      each(
        [
          [-18, -66, 22],
          [14, -84, 24],
          [36, -62, 18],
        ],
        (px, py, r) => disc(px, py, r, c.blossom),
      ) +
      each(
        [
          [-20, -70],
          [-6, -60],
          [10, -92],
          [22, -78],
          [36, -64],
          [4, -78],
        ],
        (px, py) => at(px, py, EMBLEMS.plum(lit(c.blossom, 0.5), RED), px, 0.13),
      ),
    0,
    size,
  )
/** One storey: wall with windows between posts. */
const storey = (c: Light, half: number, y: number, h: number, windows: number) =>
  rect(-half, y - h, half * 2, h, c.wall) +
  Array.from({ length: windows }, (_, i) => {
    // Width of one bay, after leaving 4 free at each end. With half 58 and three windows it is
    // (116 - 8) / 3 = 36, of which the window takes the middle 68 per cent, about 24.5.
    const w = (half * 2 - 8) / windows
    // y is the floor of the storey, so the window runs from 8 below the top to 6 above the floor.
    // Its height is h - 14, so h has to stay above 14; the smallest in the pagoda is 34 * 0.56,
    // about 19. The posts are added last and cover any overlap at the ends.
    return (
      rect(-half + 4 + i * w + w * 0.16, y - h + 8, w * 0.68, h - 14, c.window) +
      line(`M${-half + 4 + i * w + w / 2},${y - h + 8}V${y - 6}`, c.lattice, 2.5)
    )
  }).join('') +
  [-half, half - 8].map((x) => rect(x, y - h, 8, h, c.post)).join('')

/**
 * Later shapes cover earlier ones, so the order inside each house is its depth. The keys are the
 * values of form, and building() also picks from this list by seed, so adding or moving an entry
 * can change the house of an id that names no form.
 */
export const BUILDINGS: Record<string, (c: Light, id: string) => string> = {
  // The hall is drawn large and shrunk from its foot, which stays on the plinth at 112: 190 * 0.6
  // makes 114. Steps follow the plinth so that they lie in front of it.
  palace: (c) => stack(base(c, 150), at(0, 112, hall(c, 190, 2), 0, 0.6), steps(c, 70)),
  hall: (c) =>
    stack(
      base(c, 140),
      at(0, 112, hall(c, 170, 1), 0, 0.74),
      steps(c, 60),
      lantern(-96, 30, 1.1),
      lantern(96, 30, 1.1),
    ),
  // nine storeys in the tale, five on paper
  pagoda: (c) =>
    stack(
      base(c, 84),
      storey(c, 58, 112, 46, 3),
      each(
        [
          [66, 62, 108, 40, 52, 46],
          [14, 52, 94, 36, 44, 40],
          [-36, 42, 80, 32, 36, 34],
          [-82, 32, 66, 28, 28, 28],
        ],
        (y, ridge, eave, h, wall, up, i) =>
          stack(i < 3 && storey(c, wall, y - h + 6, up * 0.56, 3), at(0, y - h + 4, roof(c, ridge, eave, h, 14, 6))),
      ),
      line('M0,-112V-160', GOLD, 6),
      each([-122, -134, -146], (y, i) => `<ellipse cy="${y}" rx="${11 - i * 3}" ry="4" fill="${GOLD}"/>`),
    ),
  // the round temple: three roofs, one above the other
  temple: (c) =>
    stack(
      base(c, 124),
      rect(-142, 132, 284, 12, c.stone),
      storey(c, 84, 112, 54, 5),
      each(
        [
          [58, 74, 132, 50],
          [8, 52, 104, 46],
          [-40, 8, 76, 62],
        ],
        (y, ridge, eave, h, i) =>
          stack(
            i < 2 && rect(-ridge + 6, y - h - 6, ridge * 2 - 12, 16, GOLD_DEEP),
            at(0, y - h + 6, roof(c, ridge, eave, h, 12, 8)),
          ),
      ),
      disc(0, -108, 11, GOLD),
      line('M0,-118V-132', GOLD, 5),
    ),
  // The passage is filled with a closed path and then edged with the same path left open, so no
  // gold line runs along the ground. Change both together. The hall is drawn after the battlements
  // and stands in front of the inner ones.
  gate: (c) =>
    stack(
      fill('M-160,150L-148,18H148L160,150Z', c.stoneDark),
      fill('M-148,18H148L150,32H-150Z', c.stone),
      each([-2, -1, 0, 1, 2], (i) => rect(i * 60 - 16, 0, 32, 22, c.stone)),
      fill('M-42,150V92C-42,36 42,36 42,92V150Z', INK),
      line('M-42,150V92C-42,36 42,36 42,92V150', GOLD, 5),
      at(0, 6, hall(c, 150, 1), 0, 0.56),
      flag(-136, 6, RED, -1),
      flag(136, 6, RED),
    ),
  // a stage for duels, its great drum above
  arena: (c) =>
    stack(
      fill('M-150,100H150L166,150H-166Z', '#6B2F2A'),
      rect(-150, 92, 300, 14, '#A8643C'),
      each([-112, -60, -8, 44, 96], (x) => fill(`M${x},106h16l2,44h-20Z`, '#8A4A34')),
      each([-118, 106], (x) => rect(x, -40, 12, 134, c.post)),
      at(0, -96, roof(c, 72, 158, 56, 22, 9)),
      rect(-112, -38, 224, 14, c.tiles),
      disc(0, 34, 45, dark(RED)),
      disc(0, 30, 44, RED),
      disc(0, 30, 34, IVORY),
      at(0, 30, EMBLEMS.cloud(RED, IVORY), 0, 0.46),
      line('M-30,92L-18,66M30,92L18,66', '#5B2E2E', 8),
      flag(-146, 96, GOLD, -1),
      flag(146, 96, GOLD),
    ),
  // Built from the ground up: the upper storey stands at y 10 and is drawn after the lower roof,
  // so it hides that roof's ridge. The lanterns leave out the middle, where the sign hangs.
  teahouse: (c) =>
    stack(
      base(c, 118),
      storey(c, 100, 112, 58, 4),
      rect(-112, 48, 224, 12, c.post),
      at(0, 8, roof(c, 82, 136, 38, 16, 9)),
      storey(c, 76, 10, 44, 3),
      rect(-84, 6, 168, 6, GOLD),
      at(0, -88, roof(c, 56, 116, 52, 20, 8)),
      each([-92, -46, 46, 92], (x) => lantern(x, 68, 1)),
      rect(-28, 62, 56, 20, INK),
      line('M-28,62H28V82H-28Z', GOLD, 2.5),
      at(0, 72, EMBLEMS.lotus(GOLD, INK), 0, 0.14),
      flag(-128, 118, '#2F7F74', -1),
    ),
  // open on all sides, over the water
  pavilion: (c) =>
    stack(
      `<ellipse cy="134" rx="172" ry="26" fill="${mix(c.hills[2], '#4F9CA0', 0.4)}"/>`,
      line('M-150,138H-110M96,142H146M-60,150H-10', lit(c.hills[2], 0.4), 4),
      base(c, 96),
      each([-78, -28, 20, 68], (x) => rect(x, -6, 10, 118, c.post)),
      line('M-78,84H78M-78,98H78', c.post, 6),
      each([-56, 0, 48], (x) => line(`M${x},84V98`, c.post, 5)),
      rect(-84, -10, 168, 12, c.tiles),
      at(0, -82, roof(c, 14, 136, 74, 26, 9)),
      disc(0, -98, 9, GOLD),
      line('M0,-106V-118', GOLD, 5),
      at(-132, 128, EMBLEMS.lotus('#EFA49C', '#C9586A'), 0, 0.44),
      at(138, 134, EMBLEMS.lotus('#EFA49C', '#C9586A'), 0, 0.36),
    ),
  // a white wall, a moon gate, a blossoming tree
  garden: (c, id) =>
    stack(
      pine(112, 112, 1.5, c),
      blossoms(-92, 112, 1.5, c),
      fill('M-160,34H160V150H-160Z', '#F4E9D6'),
      fill('M60,34H160V150H60Z', dark('#F4E9D6', 0.12)),
      disc(0, 88, 62, c.hills[1]),
      at(
        0,
        0,
        `<clipPath id="moon${id}"><circle cy="88" r="58"/></clipPath><g clip-path="url(#moon${id})">${rect(-60, 30, 120, 120, mix(c.glow, IVORY, 0.2)) + fill('M-60,150V108C-40,70 -20,84 0,108C20,80 44,76 60,112V150Z', c.hills[1]) + rect(-60, 130, 120, 30, c.hills[2]) + pine(24, 134, 0.8, c)}</g>`,
      ),
      `<circle cy="88" r="60" fill="none" stroke="${c.post}" stroke-width="9"/>`,
      rect(-60, 142, 120, 12, c.stoneDark),
      fill('M-170,36C-150,18 -120,26 -84,24H84C120,26 150,18 170,36V44H-170Z', c.roof),
      Array.from({ length: 17 }, (_, i) => disc(-160 + i * 20, 44, 7, c.tiles)),
      line('M-170,36C-150,20 -120,27 -84,25H84C120,27 150,20 170,36', GOLD, 4),
    ),
  // Each tent is a full triangle, then a darker one from the same peak over its right side, then
  // the opening. The mast is placed outside the large tent's own frame: its foot at 24, -36 is the
  // peak (24, 140 - 176), so moving the tent means moving the mast too.
  camp: (c) =>
    stack(
      fill('M-166,128H166L172,150H-172Z', mix(c.ground, '#8A6A4A', 0.4)),
      each([-158, -136, 122, 144], (x) => fill(`M${x},138V72l7,-12l7,12V138Z`, '#8A4A34')),
      line('M-160,104H-112M112,104H160', '#5B2E2E', 6),
      at(
        -66,
        134,
        fill('M0,-96L56,0H-56Z', dark(c.post, 0.1)) +
          fill('M0,-96L56,0H16Z', dark(c.post, 0.36)) +
          fill('M0,-60L14,0H-14Z', INK),
        0,
        0.9,
      ),
      at(
        24,
        140,
        fill('M0,-176L104,0H-104Z', '#E9D6B0') +
          fill('M0,-176L104,0H40Z', dark('#E9D6B0', 0.22)) +
          fill('M0,-176L-26,-130H26Z', c.post) +
          fill('M-96,-14H96L104,0H-104Z', c.post) +
          fill('M0,-88L30,0H-30Z', INK) +
          at(0, -110, EMBLEMS.flame(RED, GOLD), 0, 0.3),
      ),
      flag(-120, 134, RED, -1),
      flag(134, 134, RED),
      line('M24,-36V-58', '#6B2F2A', 5),
      disc(24, -62, 5, GOLD),
    ),
  // The awning strips are 20 wide above and 22 below, so the edge spreads from 50 to 55 on each
  // side. For k of -1 the remainder is -1, which still counts as true, so ivory and colour
  // alternate evenly across zero.
  market: (c) =>
    stack(
      fill('M-164,128H164L172,150H-172Z', c.stoneDark),
      rect(-164, 122, 328, 10, c.stone),
      each(
        [
          [-96, RED],
          [0, '#2F7F74'],
          [96, '#C78A2B'],
        ],
        (x, colour, i) =>
          at(
            x,
            i === 1 ? -8 : 6,
            stack(
              rect(-40, 6, 7, 112, '#6B2F2A'),
              rect(33, 6, 7, 112, '#6B2F2A'),
              rect(-42, 74, 84, 42, '#8A4A34'),
              rect(-46, 68, 92, 10, '#A8643C'),
              each(
                [
                  [-24, '#E2593C'],
                  [-6, '#E3B45C'],
                  [12, '#86B49C'],
                  [28, '#E88C84'],
                ],
                (px, pc, k) => disc(px, 62 - (k % 2) * 3, 9, pc),
              ),
              each([-2, -1, 0, 1, 2], (k) =>
                fill(
                  `M${k * 20 - 10},-24H${k * 20 + 10}L${k * 22 + 11},12A11,9 0 0 1 ${k * 22 - 11},12Z`,
                  k % 2 ? IVORY : colour,
                ),
              ),
              rect(-50, -30, 100, 9, dark(colour)),
              lantern(0, 38, 0.9),
            ),
          ),
      ),
      flag(-154, 126, GOLD, -1),
      flag(154, 126, GOLD),
    ),
  // Smoke and chimney come first, so the wall and roof hide the chimney's foot. The first puff is
  // centred on x 74, the middle of the chimney (58 + 16), and the others drift right, rise and
  // grow.
  forge: (c) =>
    stack(
      base(c, 130),
      each([0, 1, 2], (i) => disc(74 + i * 12, -92 - i * 26, 14 + i * 5, mix(c.cloud, IVORY, 0.3))),
      rect(58, -74, 32, 90, c.stoneDark),
      rect(54, -80, 40, 10, c.stone),
      storey(c, 108, 112, 66, 4),
      at(0, -34, roof(c, 84, 152, 70, 24, 10)),
      fill('M-30,112V76C-30,46 30,46 30,76V112Z', INK),
      at(0, 92, EMBLEMS.flame('#F2A23C', '#FBE3A4'), 0, 0.42),
      fill('M-112,96H-62L-70,106H-76L-70,120H-104L-98,106H-104Z', '#64505F'),
      tassel(120, 60),
    ),
}

/**
 * The roof is picked before anything else, even when a form is given. An id therefore keeps its
 * roof colours whatever form or time is asked for.
 */
export function building(id: string, { form, time = 'night', empty }: BuildingWish): string {
  const r = seeded(`building${id}`)
  const [tiles, light] = r.pick(ROOFS)
  const night = time === 'night'
  // This hides the plinth function of the same name for the rest of the body; here base is the
  // palette of the chosen time.
  const base = LIGHT[time]
  // The garden also builds its clip path id from this. Form and time are part of it so that the
  // day and night drawings of one house don't share an id, which could make one use the other's
  // clip.
  const u = name('building', id, form ?? '', time)
  // brighter than the scene behind them: these can be tapped
  const c = {
    ...base,
    roof: night ? dark(tiles, 0.12) : tiles,
    tiles: night ? dark(light, 0.2) : light,
    wall: night ? '#8E2A2E' : '#B23324',
    post: night ? '#B8402C' : '#CB4430',
    stone: night ? '#A58AA0' : '#FBF0DA',
    stoneDark: night ? '#6E5476' : '#D9BE95',
    blossom: '#E88C84',
    leaf: '#4B8C6C',
  }
  // Stays falsy unless the plot is empty, and the return below relies on that to choose between
  // plot and house. The lighter slab lies a little higher than the dark one, which leaves a rim
  // showing as thickness.
  const site =
    empty &&
    stack(
      fill('M-130,104L0,66L130,104L0,148Z', c.stoneDark),
      fill('M-130,98L0,60L130,98L0,140Z', c.stone),
      `<path d="M-104,98L0,68L104,98L0,131Z" fill="none" stroke="${GOLD_DEEP}" stroke-width="4" stroke-dasharray="12 9"/>`,
    )
  // The form is picked from the seed only if there is neither a plot nor a given form. The two
  // clouds lie outside the cutout and come after it, so they cover the corners of the ground
  // without joining its outline; an empty plot has none.
  return svg(
    [-200, -200, 400, 400],
    cutout(u, site || (form ? entry(BUILDINGS, form) : r.pick(Object.values(BUILDINGS)))(c, u), 3.2) +
      (site
        ? ''
        : at(-150, 150, cloud({ cloud: base.cloud, cloudLine: base.cloudLine }, 0, 0, 0.42)) +
          at(140, 154, cloud({ cloud: base.cloud, cloudLine: base.cloudLine }, 0, 0, 0.4))),
  )
}
