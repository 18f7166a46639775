// More places, 720 x 1560, on the same rules as picture-scenes.mjs: calm in the middle, nothing that matters above y 260.
import {
  at,
  both,
  cycle,
  dark,
  disc,
  EMBLEMS,
  each,
  entry,
  fill,
  GOLD,
  GOLD_DEEP,
  IVORY,
  line,
  lit,
  mix,
  RED,
  stack,
} from '../paper'
import { ITEMS } from '../things/items'
import { cloud, far, hall, hills, type Light, type Place, rect, roof, sky } from './scenes'

/**
 * The origin is the middle of the body, so a caller gives the centre and not the hanging point.
 * The dark ellipse is 38 wide to each side; the coloured one is 35 and shifted 3 left, so both
 * meet at -38 and a strip of shade stays on the right. The string begins at -56, while garland
 * drops each lantern by 50 times its size, so the string overlaps the cord by 6 units and leaves
 * no gap.
 */
const lantern = (x: number, y: number, size: number, colour = RED) =>
  at(
    x,
    y,
    line('M0,-56V-40', GOLD, 3) +
      `<ellipse rx="38" ry="36" fill="${dark(colour)}"/><ellipse cx="-3" rx="35" ry="36" fill="${colour}"/><ellipse cx="-3" rx="13" ry="36" fill="${lit(colour, 0.34)}"/>` +
      rect(-17, -42, 34, 10, GOLD) +
      rect(-17, 32, 34, 10, GOLD) +
      line('M0,42V58', GOLD, 3) +
      fill('M-6,58H6L9,84H-9Z', colour),
    0,
    size,
  )
/** A string of lanterns, hanging between two points. */
const garland = (c: Light, x1: number, y1: number, x2: number, y2: number, sag: number, n: number, size: number) =>
  line(`M${x1},${y1}Q${(x1 + x2) / 2},${(y1 + y2) / 2 + sag * 2} ${x2},${y2}`, c.twig, 4) +
  Array.from({ length: n }, (_, i) => (i + 0.5) / n)
    .map((t, i) =>
      lantern(
        Math.round(x1 + (x2 - x1) * t),
        Math.round(y1 + (y2 - y1) * t + sag * 4 * t * (1 - t) + 50 * size),
        size,
        cycle([RED, '#D98A2C', '#C4486A'], i),
      ),
    )
    .join('')
/**
 * Stands on its origin, the foot of the trunk, so it can be scaled without leaving the ground.
 * Each pad of needles is a dark ellipse with a smaller, lighter one 7 higher. The trunk goes
 * first, and the top pad, whose dark part reaches down to about -106, hides its end at -110.
 */
const pine = (c: Light, x: number, y: number, size: number) =>
  at(
    x,
    y,
    line('M0,0C-6,-40 10,-60 0,-110', c.twig, 12) +
      each(
        [
          [-30, -70, 46],
          [32, -96, 42],
          [0, -132, 38],
        ],
        (px, py, r) =>
          `<ellipse cx="${px}" cy="${py + 7}" rx="${r}" ry="${r * 0.5}" fill="${dark(c.leaf)}"/><ellipse cx="${px - 4}" cy="${py}" rx="${r * 0.9}" ry="${r * 0.42}" fill="${c.leaf}"/>`,
      ),
    0,
    size,
  )

/**
 * Each entry takes the colours of the light, a source of chance for the hills and whether it is
 * night, and returns SVG text. What comes later in a stack is painted over what came before, so
 * the order of the pieces is the order of depth, and moving one changes what hides what. The hall
 * and the peak draw no hills and leave the source of chance untouched.
 */
export const MORE_PLACES: Record<string, Place> = {
  // the grounds from above: terraces joined by one road. Houses stand on it as buttons
  grounds: (c, r, night) => {
    // The tint grows with nearness: the four terraces pass 0.16, 0.29, 0.42 and 0.55 to mix. The
    // edge is taken from its own terrace, so both shift together.
    const land = (i: number) => mix(c.hills[1], night ? '#6E4470' : '#E8CFA2', 0.16 + i * 0.13),
      edge = (i: number) => mix(land(i), c.hillLine, 0.4)
    // Each terrace is filled down to y 1560 and the next one covers its lower part, so the rows
    // must stay sorted from far to near. The road is one path stroked twice, 66 and then 52 wide,
    // which leaves a border of 7 on each side; change both copies together. It starts below the
    // canvas at y 1600 and ends at 380,480, close to the first crest, which passes x 400 at y
    // 483.6. The pines keep to x 44 and less or 690 and more, which leaves the middle free.
    return stack(
      sky(c, 540, 210, 74),
      cloud(c, 150, 200, 0.9),
      cloud(c, 650, 330, 0.7),
      hills(420, 190, 190, c.hills[0], c.hillLine, r),
      each(
        [
          [470, -26, 34],
          [700, 30, -30],
          [940, -34, 26],
          [1190, 28, -34],
        ],
        (y, a, b, i) =>
          fill(
            `M0,${y}C160,${y + a * 2} 280,${y + b} 400,${y + b * 0.4}C540,${y - b} 640,${y - a} 720,${y + a}V1560H0Z`,
            land(i),
            `stroke="${edge(i)}" stroke-width="4"`,
          ) +
          line(
            `M0,${y + 18}C160,${y + a * 2 + 18} 280,${y + b + 18} 400,${y + b * 0.4 + 18}C540,${y - b + 18} 640,${y - a + 18} 720,${y + a + 18}`,
            mix(land(i), edge(i), 0.4),
            3,
          ),
      ),
      line(
        'M300,1600C520,1420 620,1300 420,1190C200,1080 90,960 330,880C560,800 610,700 430,640C300,596 300,540 380,480',
        mix(c.stoneDark, land(2), 0.3),
        66,
      ),
      line(
        'M300,1600C520,1420 620,1300 420,1190C200,1080 90,960 330,880C560,800 610,700 430,640C300,596 300,540 380,480',
        mix(c.stone, land(2), 0.25),
        52,
      ),
      each(
        [
          [44, 640, 0.5],
          [690, 600, 0.5],
          [30, 900, 0.62],
          [694, 880, 0.6],
          [24, 1180, 0.72],
          [700, 1120, 0.7],
          [40, 1470, 0.9],
          [690, 1420, 0.9],
        ],
        (x, y, size) => pine(c, x, y, size),
      ),
      cloud(c, 60, 700, 0.7),
      cloud(c, 680, 950, 0.8),
      cloud(c, 40, 1230, 0.9),
      cloud(c, 680, 1490, 1),
    )
  },
  // the great hall: pillars, banners, a carpet to the dais
  hall: (c, _r, night) => {
    // The hall has its own pair of colours for day and night; from the light it takes just the two
    // stone tones of the steps and the pillar feet.
    const wall = night ? '#4A1B38' : '#8E3B34',
      beam = night ? '#2B6F68' : '#2F7F74'
    // The three steps widen by 44 on each side and sink by 34, so they stay centred on x 360: the
    // last runs from 62 to 658 and ends at y 982, where the slanting floor lines begin. The carpet
    // comes after them and therefore runs down over the steps. Pillars, banner and lantern are
    // given for the right half, and both mirrors them about x 360: the pillar at 470 to 518
    // returns at 202 to 250.
    return stack(
      rect(0, 0, 720, 1560, wall),
      Array.from({ length: 8 }, (_, i) => line(`M${i * 103},0V980`, mix(wall, IVORY, 0.06), 3)),
      rect(150, 300, 420, 580, mix(wall, '#2A0F2A', 0.35)),
      rect(176, 330, 368, 500, night ? '#6D2A3C' : '#C25A3E'),
      line('M176,330H544V830H176Z', GOLD, 6),
      line('M192,346H528V814H192Z', GOLD_DEEP, 3),
      each([150, 118, 84], (radius, i) =>
        disc(360, 560, radius, mix(night ? '#6D2A3C' : '#C25A3E', GOLD, 0.1 * (i + 1))),
      ),
      at(360, 560, EMBLEMS.peony(GOLD, night ? '#8E3346' : '#C25A3E'), 0, 1.5),
      rect(0, 880, 720, 680, dark(wall, 0.4)),
      each(
        [0, 1, 2],
        (i) =>
          rect(150 - i * 44, 880 + i * 34, 420 + i * 88, 16, c.stone) +
          rect(150 - i * 44, 896 + i * 34, 420 + i * 88, 18, c.stoneDark),
      ),
      line('M0,1060H720M0,1240H720M100,982L-260,1560M620,982L980,1560', dark(wall, 0.5), 4),
      fill('M284,880H436L600,1560H120Z', dark(RED, 0.16)),
      fill('M300,880H420L560,1560H160Z', RED),
      line('M284,880L120,1560M436,880L600,1560', GOLD, 5),
      rect(0, 0, 720, 240, beam),
      rect(0, 226, 720, 22, GOLD_DEEP),
      rect(0, 240, 720, 26, dark(beam, 0.4)),
      Array.from({ length: 9 }, (_, i) =>
        at(i * 90, 180, disc(0, 0, 32, lit(beam, 0.16)) + disc(0, 0, 20, beam) + disc(0, 0, 8, GOLD)),
      ),
      Array.from({ length: 12 }, (_, i) => fill(`M${i * 64 - 16},266h40l-10,26h-20Z`, GOLD_DEEP)),
      both(
        360,
        stack(
          each(
            [
              [470, 300, 880, 48],
              [606, 0, 1130, 84],
            ],
            (x, y, foot, w) =>
              rect(x, y, w, foot - y, dark('#A32A26')) +
              rect(x, y, w * 0.6, foot - y, '#B23A2C') +
              rect(x - 10, foot - 8, w + 20, 34, c.stoneDark) +
              rect(x - 10, foot - 8, w + 20, 12, c.stone) +
              line(`M${x},${y + 330}H${x + w}M${x},${y + 350}H${x + w}`, GOLD, 5),
          ),
          fill('M536,300H590V640L563,612L536,640Z', '#2F6F8A'),
          line('M536,300V636L563,610L590,636V300', GOLD, 4),
          at(563, 420, EMBLEMS.cloud(GOLD, '#2F6F8A'), 0, 0.42),
          lantern(652, 420, 0.9),
        ),
      ),
    )
  },
  // the night of lanterns: shops on both sides
  street: (c, r, night) => {
    // Draws one shop from the top left corner of its wall. The windows scale with the width: at w
    // 260 they are 66.7 wide and start 80 apart, the first 16 from the edge, and each lattice bar
    // falls on the middle of its window. The roof gets a copy of the light with its own colour and
    // tiles, so the walls and the other shops keep theirs.
    const front = (x: number, y: number, w: number, h: number, roofColour: string) =>
      stack(
        rect(x, y, w, h, c.wall),
        rect(x, y, w, 26, c.post),
        each(
          [0, 1, 2],
          (k) =>
            rect(x + 16 + (k * (w - 20)) / 3, y + 50, (w - 60) / 3, h * 0.46, c.window) +
            line(`M${x + 16 + (k * (w - 20)) / 3 + (w - 60) / 6},${y + 50}v${h * 0.46}`, c.lattice, 4),
        ),
        rect(x, y + h * 0.72, w, 14, c.post),
        at(
          x + w / 2,
          y - 84,
          roof({ ...c, roof: roofColour, tiles: lit(roofColour, 0.2) }, w * 0.4, w * 0.64, 92, 28, 9),
        ),
      )
    // The shops go from the farthest to the nearest, since each overlaps the one before; the
    // nearest runs to x 1010, well past the edge. The lines across the road lie at 940 + 26i²,
    // that is 940, 966, 1044, 1174 and 1356, and the growing gaps give the depth. The garlands
    // come last to hang in front of the shops, with both ends outside the canvas at x -20 and 740.
    return stack(
      sky(c, 360, 330, 104),
      cloud(c, 130, 300, 0.8),
      cloud(c, 610, 240, 0.7),
      hills(760, 160, 170, c.hills[0], c.hillLine, r),
      at(360, 900, hall(far(c, night ? 0.2 : 0.3), 170, 2), 0, 0.66),
      rect(0, 900, 720, 660, c.ground),
      fill('M270,900H450L760,1560H-40Z', mix(c.ground, c.stone, 0.3)),
      each([0, 1, 2, 3, 4], (i) =>
        line(`M${262 - i * 44},${940 + i * i * 26}H${458 + i * 44}`, mix(c.ground, c.stone, 0.48), 4),
      ),
      both(
        360,
        stack(
          front(486, 720, 190, 200, '#4A3A5E'),
          front(560, 690, 260, 330, '#2B6F68'),
          front(650, 610, 360, 560, '#7A2C5C'),
          lantern(566, 770, 0.7),
          lantern(676, 760, 0.9),
        ),
      ),
      garland(c, -20, 470, 740, 430, 60, 6, 0.86),
      garland(c, -20, 640, 740, 660, 46, 8, 0.52),
    )
  },
  // a rock above the clouds, where bosses wait
  peak: (c, _r, night) => {
    // A crag is given by the middle of its foot, half its width and its height. The summit lies a
    // tenth of w left of the middle: for 110, 900, 170, 430 it is at 93,470. The second fill
    // repeats the outline from the summit down the right side as the shaded face, so a change to
    // those points belongs in both paths.
    const orb = night ? '#D9452C' : '#F2A23C',
      crag = (x: number, y: number, w: number, h: number, colour: string) =>
        fill(
          `M${x - w},${y}L${x - w * 0.6},${y - h * 0.5}L${x - w * 0.36},${y - h * 0.46}L${x - w * 0.1},${y - h}L${x + w * 0.16},${y - h * 0.72}L${x + w * 0.3},${y - h * 0.78}L${x + w * 0.66},${y - h * 0.3}L${x + w},${y}Z`,
          colour,
        ) +
        fill(
          `M${x - w * 0.1},${y - h}L${x + w * 0.16},${y - h * 0.72}L${x + w * 0.3},${y - h * 0.78}L${x + w * 0.66},${y - h * 0.3}L${x + w},${y}H${x + w * 0.2}L${x + w * 0.1},${y - h * 0.4}Z`,
          dark(colour, 0.3),
        ) +
        line(
          `M${x - w * 0.5},${y - h * 0.3}L${x - w * 0.2},${y - h * 0.62}M${x - w * 0.3},${y - h * 0.1}L${x - w * 0.04},${y - h * 0.4}`,
          lit(colour, 0.2),
          4,
        )
    // The sky gets a copy of the light with another orb and no spots, so the clouds and crags
    // still use c as it came. The rect from y 960 hides the feet of the front crags at 1000. The
    // platform is built upwards: the ragged underside, the dark slab, then the lighter top 6
    // higher, which leaves a rim. The last clouds are painted over the lower rock, which ends at y
    // 1400.
    return stack(
      sky({ ...c, orb, spots: undefined }, 360, 420, 230),
      cloud(c, 90, 300, 1),
      cloud(c, 640, 430, 0.9),
      crag(110, 900, 170, 430, c.hills[0]),
      crag(640, 900, 190, 500, c.hills[0]),
      crag(10, 1000, 190, 420, c.hills[1]),
      crag(720, 1000, 190, 380, c.hills[1]),
      rect(0, 960, 720, 600, c.hills[2]),
      each(
        [
          [60, 980, 1.2],
          [300, 1010, 1],
          [560, 970, 1.3],
          [700, 1040, 1],
        ],
        (x, y, size) => cloud(c, x, y, size),
      ),
      fill(
        'M70,1130C70,1060 650,1060 650,1130L610,1210L540,1240L480,1330L360,1400L250,1320L180,1250L110,1200Z',
        dark(c.stoneDark),
      ),
      fill('M70,1130C70,1060 650,1060 650,1130C650,1200 70,1200 70,1130Z', c.stoneDark),
      fill('M84,1124C84,1062 636,1062 636,1124C636,1186 84,1186 84,1124Z', c.stone),
      `<ellipse cx="360" cy="1124" rx="200" ry="42" fill="none" stroke="${c.stoneDark}" stroke-width="5"/>`,
      each(
        [
          [40, 1330, 1.3],
          [330, 1430, 1.4],
          [640, 1360, 1.3],
          [120, 1500, 1.5],
          [560, 1520, 1.6],
        ],
        (x, y, size) => cloud(c, x, y, size),
      ),
    )
  },
  // the road through the mountains: chapters are walked from the foot to the top
  river: (c, r, night) => {
    // The course is kept as one string because the bank and the water both stroke it: widths 112
    // and 98 leave 7 of bank on each side. It enters from below the canvas at y 1640 and ends at y
    // 331, just inside the meadow, which begins at 330. A cloud at 400,336 is later laid over that
    // end.
    const meadow = night ? mix(c.hills[1], '#3F6F6A', 0.2) : mix(c.hills[0], '#F3E3C6', 0.2),
      water = night ? '#3E5C86' : '#7FB7B4',
      course =
        'M520,1640C620,1400 120,1330 190,1130C250,980 620,980 560,790C510,640 180,660 200,500C215,400 420,420 420,331',
      bed = (colour: string, width: number) =>
        `<path d="${course}" fill="none" stroke="${colour}" stroke-width="${width}"/>`
    // x and y are the middle of the foot, w is half the width and h the height: 620, 470, 130, 190
    // spans x 490 to 750 with its top at y 280. The fifth number of a row picks the hill colour, 0
    // for the first and anything else for the second. The inner shape has half the width and two
    // thirds of the height.
    const peakAt = (x: number, y: number, w: number, h: number, i: number) =>
      fill(
        `M${x - w},${y}C${x - w * 0.5},${y - h * 0.1} ${x - w * 0.3},${y - h} ${x},${y - h}C${x + w * 0.3},${y - h} ${x + w * 0.5},${y - h * 0.1} ${x + w},${y}Z`,
        mix(c.hills[i ? 1 : 0], c.hillLine, 0.06),
        `stroke="${mix(c.hills[1], c.hillLine, 0.6)}" stroke-width="3"`,
      ) +
      fill(
        `M${x - w * 0.5},${y}C${x - w * 0.2},${y - h * 0.1} ${x - w * 0.14},${y - h * 0.66} ${x},${y - h * 0.66}C${x + w * 0.14},${y - h * 0.66} ${x + w * 0.2},${y - h * 0.1} ${x + w * 0.5},${y}Z`,
        mix(c.hills[i ? 1 : 0], c.hillLine, 0.18),
      )
    // The mountains are sorted by their foot, from y 470 to 1560, so that a nearer one covers
    // those behind it; put a new one in at its place. They come after the river and may overlap
    // its banks.
    return stack(
      sky(c, 560, 170, 66),
      hills(330, 170, 170, c.hills[0], c.hillLine, r),
      rect(0, 330, 720, 1230, meadow),
      bed(mix(water, c.hillLine, 0.34), 112),
      bed(water, 98),
      line('M500,1600C590,1400 130,1350 176,1130M572,790C520,650 190,660 214,500', lit(water, 0.22), 5),
      each(
        [
          [620, 470, 130, 190, 0],
          [90, 700, 130, 200, 1],
          [660, 730, 110, 130, 1],
          [80, 960, 110, 150, 0],
          [650, 1040, 130, 210, 0],
          [60, 1270, 120, 170, 1],
          [370, 1330, 90, 110, 0],
          [680, 1400, 120, 180, 1],
          [230, 1560, 130, 160, 0],
        ],
        peakAt,
      ),
      each(
        [
          [330, 600, 0.5],
          [430, 930, 0.5],
          [330, 1080, 0.55],
          [500, 1230, 0.6],
          [240, 440, 0.45],
        ],
        (x, y, size) => pine(c, x, y, size),
      ),
      cloud(c, 400, 336, 0.9),
      cloud(c, 40, 520, 0.8),
      cloud(c, 690, 850, 0.9),
      cloud(c, 60, 1120, 0.8),
      cloud(c, 660, 1250, 0.8),
    )
  },
  // the race ground, seen from the stands: five lanes from y 620
  track: (c, r) => {
    // Both colours are mixed from the light, so the place follows day and night without asking
    // which it is.
    const turf = mix(c.hills[1], '#4B8C6C', 0.4),
      sand = mix(c.ground, '#E0B27A', 0.42)
    // Five lanes of 156 fill the 780 of sand from y 616 to 1396. Lanes 1 and 3, counted from 0,
    // are darker, and the dashed lines fall on the borders at 772, 928, 1084 and 1240. All these
    // sums repeat 616 and 156, so a change of lane height must reach each of them. Flag posts
    // stand 98 apart, and a flag of 44 ends well before the next post.
    return stack(
      sky(c, 360, 250, 84),
      cloud(c, 130, 250, 0.8),
      cloud(c, 600, 310, 0.7),
      hills(480, 170, 180, c.hills[0], c.hillLine, r),
      at(360, 540, hall(far(c, 0.16), 210, 1), 0, 0.72),
      both(360, at(632, 540, hall(far(c, 0.34), 130, 1), 0, 0.62)),
      rect(0, 530, 720, 1030, turf),
      rect(0, 604, 720, 12, c.stone),
      rect(0, 616, 720, 780, sand),
      each([0, 1, 2, 3, 4], (i) => (i % 2 ? rect(0, 616 + i * 156, 720, 156, dark(sand, 0.09)) : '')),
      each(
        [1, 2, 3, 4],
        (i) => `<path d="M0,${616 + i * 156}H720" stroke="${c.stone}" stroke-width="4" stroke-dasharray="34 22"/>`,
      ),
      rect(0, 1392, 720, 12, c.stone),
      each(
        [0, 1, 2, 3, 4, 5, 6, 7],
        (i) =>
          rect(i * 98 + 8, 560, 10, 56, c.stone) +
          fill(`M${i * 98 + 18},562h44l-10,12l10,12h-44Z`, cycle([RED, GOLD, '#2F7F74'], i)),
      ),
      each([0, 1, 2, 3, 4, 5, 6, 7], (i) => rect(i * 98 + 8, 1380, 12, 60, c.stone)),
      each(
        [
          [60, 1500, 0.8],
          [670, 1490, 0.9],
        ],
        (x, y, size) => pine(c, x, y, size),
      ),
    )
  },
  // shelves of treasures around a window
  study: (c, r, night) => {
    // There are twelve names for the twelve niches below, so each thing is shown once; with more
    // niches the list would start again.
    const wood = night ? '#6B3236' : '#A8643C',
      deep = night ? '#33182C' : '#6B3A2C',
      shown = [
        'vase',
        'book',
        'teapot',
        'scroll',
        'burner',
        'comb',
        'mirror',
        'gourd',
        'seal',
        'zither',
        'cup',
        'chest',
      ]
    // The thing is set so that 44 units below its centre, at scale 1.1, end 4 above the floor of
    // the niche: in the first one, 250 + 170 - 4 - 48.4 puts the centre at y 367.6. Its colours
    // are mixed with the dark of the niche and the group is faded, so the shelves stay behind the
    // window.
    const shelf = (x: number, y: number, w: number, h: number, i: number) =>
      stack(
        rect(x, y, w, h, deep),
        rect(x, y, w, 10, dark(deep, 0.4)),
        `<g opacity=".8">${at(x + w / 2, y + h - 4 - 44 * 1.1, entry(ITEMS, cycle(shown, i))(mix(cycle([RED, '#2F7F74', '#33508A', '#C78A2B', '#8668AD'], i), deep, 0.3), mix(GOLD, deep, 0.2), EMBLEMS.plum), 0, 1.1)}</g>`,
      )
    // Each row is x, y, width and height. The boards between niches one above the other are 16
    // thick, and both sides end at y 1008, above the edge at 1020. The order matters, as the index
    // picks the thing and its colour.
    const rooms: [number, number, number, number][] = [
      [24, 250, 160, 170],
      [24, 436, 100, 190],
      [140, 436, 130, 130],
      [24, 642, 160, 150],
      [24, 808, 110, 200],
      [150, 808, 120, 140],
      [536, 250, 160, 150],
      [596, 416, 100, 200],
      [450, 436, 130, 140],
      [536, 632, 160, 170],
      [450, 818, 120, 130],
      [586, 818, 110, 190],
    ]
    // The wooden disc must follow the shelves, because it cuts into the niches nearest the middle.
    // From the clip path to the closing tag, all is cut to a circle of radius 138, so the view
    // belongs between those two strings. The diagonal bars reach 98 each way, which is 138.6 from
    // the centre and so meets the frame.
    return stack(
      rect(0, 0, 720, 1560, wood),
      rect(0, 0, 720, 230, dark(wood, 0.24)),
      line('M0,232H720', GOLD, 5),
      each(rooms, shelf),
      disc(360, 470, 150, wood),
      `<clipPath id="window"><circle cx="360" cy="470" r="138"/></clipPath><g clip-path="url(#window)">`,
      rect(200, 300, 320, 340, c.sky),
      each([120, 90], (radius, i) => disc(400, 430, radius, mix(c.sky, c.glow, 0.3 * (i + 1)))),
      disc(400, 430, 52, c.orb),
      at(0, -230, hills(800, 110, 130, c.hills[0], c.hillLine, r)),
      '</g>',
      `<circle cx="360" cy="470" r="138" fill="none" stroke="${GOLD}" stroke-width="6"/>`,
      line('M222,470H498M360,332V608M262,372L458,568M458,372L262,568', wood, 7),
      disc(360, 470, 34, wood),
      at(360, 470, EMBLEMS.plum(GOLD, wood), 0, 0.5),
      rect(0, 1020, 720, 540, dark(deep, 0.2)),
      rect(0, 1020, 720, 14, wood),
      line('M120,1034L-120,1560M300,1034L230,1560M420,1034L490,1560M600,1034L840,1560M0,1200H720', dark(deep, 0.5), 4),
      fill('M60,1170H660L700,1210H20Z', lit(wood, 0.12)),
      rect(20, 1210, 680, 40, wood),
      rect(60, 1250, 44, 260, dark(wood)),
      rect(616, 1250, 44, 260, dark(wood)),
      at(150, 1130, entry(ITEMS, 'brush')('#33508A', GOLD, EMBLEMS.plum), 0, 0.9),
      at(570, 1124, entry(ITEMS, 'candle')(RED, GOLD, EMBLEMS.plum)),
      at(250, 1150, entry(ITEMS, 'book')(RED, GOLD, EMBLEMS.lotus), 82, 0.8),
    )
  },
}
