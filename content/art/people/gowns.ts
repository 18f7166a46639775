// The cuts of the empress's own wardrobe, on the canvas of robes.ts.
import { around, at, both, crescent, cycle, dark, disc, each, fill, GOLD, line, lit, mix, stack } from '../paper'
import { cloudCollar, crossedCollar, neck, type Robe, torso, waves } from './cuts'
import type { Colours } from './look'
import { silkSleeve } from './sleeves'
import { bloom, curl, gem, PEARL, petal, plume, spread, star, strand, tassel, times } from './trinkets'

/**
 * Used as a clip, so what is laid on the skirt may run past its edges. The hem is lowest in the
 * middle, near y 987, and rises to 950 at the corners.
 */
const BELL = 'M250,470C236,640 170,820 84,950C160,1000 450,1000 528,950C440,820 374,640 358,470Z'

/** What is drawn on a wide skirt ends with it. */
const onSkirt = (id: string, colour: string, ...parts: string[]) =>
  `<clipPath id="${id}s"><path d="${BELL}"/></clipPath><g clip-path="url(#${id}s)">${fill('M60,440H560V1000H60Z', colour)}${stack(parts)}</g>`

/** A line across the skirt that sags as its hem does. */
const across = (y: number) => `M60,${y - 14}Q304,${y + 70} 548,${y - 14}`
/**
 * Continues the open path of across, which ends at x 548, down past the canvas and back to x 60.
 * It therefore relies on across starting at the left, and is meant for use inside the clip.
 */
const below = (y: number) => `${across(y)}V1010H60Z`
/**
 * Height to add to something placed on a line of across: 28 in the middle, exactly the sag of that
 * curve, and -6 at t = 1 or -1. Callers scale t where their row is narrower than the line.
 */
const sag = (t: number) => 28 - 34 * t * t

/**
 * With the default top it ends at y 536, the waist of the gowns that use it, so the bend stays
 * hidden under it.
 */
const sash = (c: Colours, top = 486) =>
  fill(`M250,${top}H358L363,${top + 50}H245Z`, c.accent) + line(`M250,${top}H358M245,${top + 50}H363`, c.inlay)

/** Bound above the chest, under a thin jacket. */
const bodice = (c: Colours) =>
  stack(
    torso(c.under),
    fill('M262,362H350L354,440H256Z', c.skin),
    neck(c),
    fill('M244,370L264,352C272,390 268,430 262,452H248ZM366,370L348,350C336,390 342,430 350,452H362Z', c.under),
    fill('M248,436Q278,414 304,434Q330,414 360,436L362,530H246Z', c.main),
    line('M248,436Q278,414 304,434Q330,414 360,436'),
    at(304, 462, c.emblem(c.trim, c.main), 0, 0.4),
  )

/**
 * The neck goes first, since the cloth must cover its lower end. The gold seam runs on to y 490,
 * where the sash of pleats, drawn later, covers its end.
 */
const standingCollar = (c: Colours) =>
  stack(
    neck(c),
    fill('M246,366L282,344H344L364,366L356,470H254Z', c.main),
    fill('M280,340C296,362 330,362 345,338L349,362C328,384 292,384 276,362Z', c.trim),
    line('M276,362C292,384 328,384 349,362M308,378V490', GOLD, 3),
    each([392, 422, 452], (y) => line(`M294,${y}H322`, GOLD, 5) + at(308, y, gem(4, c.accent))),
  )

/**
 * Two ribbon ends, mirrored about the middle of the figure; they widen slightly down to y 850.
 */
const bow = (c: Colours) =>
  both(
    304,
    fill('M306,526C318,640 352,720 330,850L356,838C374,720 336,630 316,526Z', c.accent) +
      line('M330,850L356,838', GOLD, 5),
  )

/**
 * Each tuft is two discs, a greyish one 2 lower and a pale one 2 higher, so a thin shadow remains
 * below. The dip is full in the middle and 0 at the ends: the winter hem lies at y 980 in the
 * middle and 948 at the sides.
 */
const fur = (y: number, half: number, n: number, r: number, dip: number) =>
  spread(n, (t) => at(304 + t * half, y + dip * (1 - t * t), disc(0, 2, r, '#DCD0CC') + disc(0, -2, r, PEARL)))

/**
 * Bodies are painted from the skirt upwards, so bodice or torso hides the skirt's top edge. The
 * clips take fixed names from the figure's id, so a gown may call onSkirt and waves once each; a
 * second call would repeat the name and pick up the first shape.
 */
export const GOWNS: Record<string, Robe> = {
  // what she wears beneath it all
  shift: {
    waist: 536,
    sleeve: silkSleeve('main', 'trim'),
    // Has a narrower skirt of its own without a clip. Its folds start close together and spread
    // threefold towards the hem: -70 runs from about x 281 to 234.
    body: (c) =>
      stack(
        fill('M250,480C240,660 214,830 180,966C250,992 360,992 430,966C396,830 368,660 358,480Z', c.main),
        each([-70, 0, 70], (x) => crescent(304 + x / 3, 560, 304 + x, 976, -4, 6, dark(c.main, 0.14))),
        torso(c.main),
        crossedCollar(c),
      ),
  },
  // an opening flower, ring over ring of petals
  petals: {
    waist: 520,
    widest: 1,
    sleeve: silkSleeve('under', 'trim'),
    front: bow,
    // Later petals are lighter and slightly larger, 78, 82 and 86, and the blossom covers the
    // point where they meet.
    collar: (c) =>
      both(
        304,
        each([150, 122, 98], (turn, i) => at(350, 362, petal(78 + i * 4, 27, lit(c.main, 0.2 * i), GOLD), turn)) +
          at(356, 368, bloom(c.main), 0, 0.36),
      ),
    // Rows run from the hem upwards so that each overlaps the one below like roof tiles. Turning
    // by about 180 degrees lets the petals hang, and t fans them outwards. The rows are outside
    // the clip, so their tips may cross the skirt's edge; the lowest reach about y 988.
    body: (c, id) =>
      stack(
        onSkirt(id, c.trim),
        each(
          [
            [770, 126, 9, 0],
            [680, 92, 8, 0.2],
            [590, 60, 7, 0.42],
            [500, 34, 5, 0.62],
          ],
          (y, half, n, light) =>
            spread(n, (t) =>
              at(
                304 + t * half,
                y,
                petal(218, 52, lit(c.main, light), GOLD) + at(0, -104, petal(90, 17, lit(c.main, light + 0.25))),
                180 - t * (light ? 24 : 30),
              ),
            ),
        ),
        bodice(c),
      ),
  },
  // a peacock's train, spread behind her
  plumes: {
    waist: 536,
    widest: 1,
    sleeve: silkSleeve('main', 'trim'),
    // The longer ring comes first, otherwise it would cover the shorter one; so its tips show
    // beyond it.
    back: (c) =>
      each(
        [
          [300, 12, c.mainDark],
          [236, 11, c.accent],
        ],
        (length, n, colour) => spread(n, (t) => at(304, 690, plume(length, colour, c.ground), t * 128, 0.97, 1.04)),
      ),
    collar: (c) =>
      both(
        304,
        each([168, 146, 124, 102], (turn) => at(346, 360, plume(96, c.accent, c.ground), turn)),
      ),
    // The same overlapping order as in petals, with two colours taking turns. The lowest plumes
    // hang from y 800 and are 190 long, so they end close to the hem.
    body: (c, id) =>
      stack(
        onSkirt(id, c.mainDark),
        each(
          [
            [800, 140, 9, c.main],
            [710, 100, 8, c.accent],
            [610, 62, 5, c.main],
            [520, 30, 4, c.accent],
          ],
          (y, half, n, colour) => spread(n, (t) => at(304 + t * half, y, plume(190, colour, c.ground), 180 - t * 27)),
        ),
        bodice(c),
      ),
  },
  // a high collar, and pleats of many colours beside a brocade panel
  pleats: {
    waist: 536,
    widest: 1,
    sleeve: silkSleeve('main', 'trim'),
    // Strip i spans 6 at the waist and 27.4 at the hem, and the next begins where it ends.
    // Together they reach from x 58.6 to 551.8 below, wider than the skirt, so the clip leaves no
    // bare edge. Counting colours by distance from 8.5 mirrors them: strips 8 and 9 both get the
    // first, 0 and 17 both get number 8 of the cycle.
    body: (c, id) =>
      stack(
        onSkirt(
          id,
          c.under,
          times(18, (i) =>
            fill(
              `M${250 + i * 6},470h6L${86 + i * 27.4},1000h-27.4Z`,
              cycle([c.under, lit(c.accent, 0.3), c.trim, lit(c.main, 0.3)], Math.floor(Math.abs(i - 8.5))),
            ),
          ),
          line(across(908), c.main, 54),
          line(across(881) + across(935)),
          spread(9, (t) => at(304 + t * 186, 908 + sag(t * 0.85), c.emblem(GOLD, c.main), -t * 12, 0.36)),
          fill('M282,500H326L362,1000H246Z', c.main, `stroke="${GOLD}" stroke-width="5"`),
          at(304, 838, c.emblem(GOLD, c.main), 0, 0.7),
          waves(id, 'M254,904H354L361,1000H247Z'),
          line('M254,904H354'),
        ),
        torso(c.main),
        standingCollar(c),
        sash(c),
      ),
  },
  // for the greatest days: a stole down to the knees, and a skirt of streamers with bells
  stole: {
    waist: 536,
    widest: 1,
    sleeve: silkSleeve('main', 'trim'),
    // The test on t leaves out the strand in the middle, where it would hang over the stole.
    collar: (c) =>
      cloudCollar(c) +
      spread(9, (t) => at(304 + t * 112, 496 - Math.abs(t) * 62, Math.abs(t) > 0.2 ? strand(3, c.main) : '')),
    // One half is drawn and mirrored; the halves stay parted down to y 766 and close in a point at
    // 830, which the gem covers. The emblems shift by 2 each as the stole widens.
    front: (c) =>
      both(
        304,
        fill('M310,520H336L346,770L304,830V790L316,766Z', c.accent, `stroke="${GOLD}" stroke-width="4"`) +
          each([580, 650, 720], (y, i) => at(325 + i * 2, y, c.emblem(c.inlay, c.accent), 0, 0.2)),
      ) +
      at(304, 846, tassel(64, c.main)) +
      at(304, 826, gem(13, c.main)),
    // The waves are clipped to the area under the line at 906, and the line then hides the cut.
    // Streamers swap the colours of ground and emblem in turn, so the emblem stands out on both.
    body: (c, id) =>
      stack(
        onSkirt(id, c.main, waves(id, below(906)), line(across(906))),
        spread(9, (t, i) =>
          at(
            304 + t * 46,
            520,
            fill('M-6,0H6L21,372L0,408L-21,372Z', i % 2 ? c.trim : c.mainDark, `stroke="${GOLD}" stroke-width="3"`) +
              at(0, 352, c.emblem(i % 2 ? c.main : GOLD, i % 2 ? c.trim : c.mainDark), 0, 0.3) +
              at(0, 300, star(9, GOLD)) +
              disc(0, 414, 7, GOLD),
            -t * 20,
          ),
        ),
        torso(c.main),
        crossedCollar(c),
      ),
  },
  // the night sky, paling towards the hem, where clouds lie
  sky: {
    waist: 520,
    widest: 1,
    sleeve: silkSleeve('main', 'trim'),
    // The longest strand is last and in the middle, so it lies over the other two.
    front: (c) =>
      each([-14, 14, 0], (x, i) => at(304 + x, 526, strand(16 + i * 5, c.accent))) +
      at(304, 810, c.emblem(GOLD, c.main), 0, 0.56),
    collar: (c) =>
      both(
        304,
        at(384, 392, curl(c.trim), 24, 0.82) + at(412, 416, strand(4, c.accent)) + at(392, 414, strand(2, c.accent)),
      ),
    // Each band fills everything beneath its line, so they must go from top to bottom, each
    // painting over the last; the share of the lower colour rises from 0 to 0.88. The remainders
    // scatter the stars without chance: the first three fall at 100,620, 257,717 and 414,814. The
    // clouds come after the clip and may spill over the hem.
    body: (c, id) =>
      stack(
        onSkirt(
          id,
          c.mainDark,
          times(5, (i) => fill(below(690 + i * 52), mix(c.main, c.under, i * 0.22))),
          times(44, (i) =>
            at(100 + ((i * 157) % 410), 620 + ((i * 97) % 310), star(5 + (i % 3) * 4, i % 2 ? GOLD : PEARL)),
          ),
        ),
        both(304, at(462, 944, curl(c.trim), -8, 1.05) + at(372, 966, curl(lit(c.under, 0.5)), 0, 1)),
        at(298, 972, curl(c.trim), 0, 0.95),
        bodice(c),
      ),
  },
  // a long coat with fur at every edge, and blossoms on its skirts
  winter: {
    waist: 536,
    widest: 1,
    sleeve: silkSleeve('main', 'trim'),
    collar: () => fur(364, 74, 8, 22, 42),
    // The cords end at different heights, 660 on the left and 720 on the right.
    front: (c) =>
      each(
        [-1, 1],
        (side) =>
          line(`M304,526L${304 + side * 13},${690 + side * 30}`, c.accent, 4) +
          disc(304 + side * 13, 690 + side * 30, 15, PEARL),
      ),
    // The panel of under cloth shows between the coat's edges, and the pearls follow the edge:
    // they step 3.2 sideways for 23 down, from 318,520 to about 379,957. The fur at the hem is
    // outside the clip, so its tufts stand out past the skirt.
    body: (c, id) =>
      stack(
        onSkirt(
          id,
          c.main,
          fill('M292,500H316L384,1000H224Z', c.under),
          waves(id, 'M240,890H368L384,1000H224Z'),
          both(
            304,
            line('M388,950C420,900 404,850 424,800M408,894C440,890 456,880 470,896', dark(c.main, 0.55), 5) +
              each(
                [
                  [422, 826, 0.36],
                  [404, 880, 0.28],
                  [462, 890, 0.4],
                  [436, 924, 0.24],
                ],
                (x, y, size) => at(x, y, c.emblem(c.trim, c.accent), x, size),
              ) +
              times(20, (i) => disc(318 + i * 3.2, 520 + i * 23, 13, PEARL)),
          ),
        ),
        fur(948, 214, 19, 17, 32),
        torso(c.main),
        crossedCollar(c),
        sash(c),
      ),
  },
  // flounces that foam like surf
  surf: {
    waist: 520,
    widest: 1,
    sleeve: silkSleeve('under', 'accent'),
    front: bow,
    // The five petals fan from 76 to 180 degrees, and the ring of pearls and the gem cover their
    // common foot.
    collar: (c) =>
      both(
        304,
        at(
          374,
          376,
          spread(5, (t) => at(0, 0, petal(60, 17, c.trim, GOLD), 128 + t * 52)) +
            around(6, disc(0, -9, 5, PEARL)) +
            gem(5, c.main),
        ),
      ),
    // Rows go from the hem upwards, and the smooth panel added afterwards covers the top of the
    // highest one.
    body: (c, id) =>
      stack(
        onSkirt(id, c.main),
        each(
          [
            [932, 196, 9],
            [872, 160, 8],
            [812, 128, 7],
            [752, 98, 6],
            [692, 72, 5],
          ],
          (y, half, n, row) =>
            spread(n, (t) => {
              // The lowest row takes 0.7 of the under colour and the highest only 0.02, so the
              // foam fades into the panel above.
              const colour = mix(c.main, c.under, 0.7 - row * 0.17)
              // Discs from large to small, each leaving a rim of the one before: 21 under 18
              // leaves a gold ring 3 wide.
              const rings = each([34, 30, 21, 18, 9], (r, i) =>
                disc(0, 0, r, cycle([PEARL, colour, GOLD, colour, c.trim], i)),
              )
              return at(304 + t * half, y + sag(t), rings)
            }),
        ),
        fill('M250,470C244,550 230,620 208,684Q304,736 400,684C378,620 364,550 358,470Z', c.main),
        line('M208,684Q304,736 400,684'),
        bodice(c),
      ),
  },
}
