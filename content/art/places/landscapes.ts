// Places on the same rules as in courts.ts.
import { at, both, cycle, dark, each, fill, GOLD, line, lit, mix, RED, stack } from '../paper'
import { cloud, far, hall, hills, type Light, type Place, rect, roof, sky } from './land'
import { garland, lantern } from './lanterns'

/**
 * The foot of the trunk is the origin and y runs upward as negative, so x and y name the spot
 * where the tree stands. Each crown is two ellipses, a dark one 7 lower and a narrower
 * leaf-coloured one over it, which leaves a shaded underside. At size 1 the top reaches about 148
 * above the foot, at 0.5 about 74.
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
 * Every entry returns one SVG string for a canvas 720 wide whose ground runs to y 1560. Inside
 * `stack` the order is the order of painting, so what comes later covers what came before: sky
 * first, nearest things last. `satisfies` checks the entries but keeps their exact keys, which
 * outdoors.ts reads as `LANDSCAPES.grounds` and so on.
 */
export const LANDSCAPES = {
  // the grounds from above: terraces joined by one road. Houses stand on it as buttons
  grounds: (c, r, night) => {
    // The share grows with each nearer terrace: 0.16, 0.29, 0.42, 0.55 for i from 0 to 3. The road
    // below borrows `land(2)`, so a change here tints it too.
    const land = (i: number) => mix(c.hills[1], night ? '#6E4470' : '#E8CFA2', 0.16 + i * 0.13)
    // Taken from the terrace's own colour, so outline and fill shift together from one step to the
    // next.
    const edge = (i: number) => mix(land(i), c.hillLine, 0.4)
    // Each terrace is filled from its crest down to 1569, so they must go from far to near:
    // painted last, the one at 432 would bury the others. The fill also overshoots the sides by 9,
    // which keeps its outline out of view there. The road is one path drawn twice, 66 wide and
    // then 52, leaving a kerb of 7 on either side; change both copies together.
    return stack(
      sky(c, 540, 210, 74),
      cloud(c, 150, 200, 0.9),
      cloud(c, 650, 330, 0.7),
      hills(420, 190, 190, c.hills[0], c.hillLine, r),
      each(
        [
          [432, -26, 34],
          [700, 30, -30],
          [940, -34, 26],
          [1190, 28, -34],
        ],
        (y, a, b, i) =>
          fill(
            `M-9,${y}H0C160,${y + a * 2} 280,${y + b} 400,${y + b * 0.4}C540,${y - b} 640,${y - a} 720,${y + a}H729V1569H-9Z`,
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
      cloud(c, 386, 462, 0.6),
      cloud(c, 60, 700, 0.7),
      cloud(c, 680, 950, 0.8),
      cloud(c, 40, 1230, 0.9),
      cloud(c, 680, 1490, 1),
    )
  },
  // the night of lanterns: shops on both sides
  street: (c, r, night) => {
    // x and y are the top left corner of the wall. The windows step by a third of w - 20 but are
    // only a third of w - 60 wide: for w = 260 they start at 16, 96 and 176, each about 67 wide
    // with a gap of 13. The roof gets a copy of the light with its own colour and matching tiles,
    // so `c` stays as it was for the next shop.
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
    // The paving joints lie at 940, 966, 1044, 1174 and 1356: the square of i widens the gaps
    // towards the viewer, while each joint grows by 44 at both ends. The shops are given for the
    // right side only and `both` mirrors them about x 360. They overlap, so the farthest comes
    // first and the widest, which runs off the canvas, last.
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
    // This replaces the orb of whatever light is passed in, so an `orb` set in lights.ts does not
    // show in this sky.
    const orb = night ? '#D9452C' : '#F2A23C'
    // x is the middle of the foot, w half its width and h the height of the tip, which sits a
    // tenth of w to the left. `crag(110, 900, 170, 430, …)` spans x -60 to 280 with its tip at
    // 93,470. The second fill shades the right flank by repeating the outline from the tip on, so
    // a point moved in one must move in the other.
    const crag = (x: number, y: number, w: number, h: number, colour: string) =>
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
    // Only the sky sees the changed orb and the cleared spots; clouds and crags still take `c`.
    // The rect at 960 hides the feet of the second row of crags, which stand at 1000. The
    // platform's upper face is 14 narrower on each side and 6 higher than the dark one beneath,
    // which leaves a visible rim. The last clouds come after the rock to veil its lower end.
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
    // Night starts from the middle hills and day from the farthest ones, each pulled by 0.2
    // towards a fixed colour.
    const meadow = night ? mix(c.hills[1], '#3F6F6A', 0.2) : mix(c.hills[0], '#F3E3C6', 0.2)
    // Fixed for day and for night, whatever the light; only the bank mixed from it below follows
    // `c.hillLine`.
    const water = night ? '#3E5C86' : '#7FB7B4'
    // It starts at 1640, below the canvas, so no end shows at the bottom. Its last control point
    // shares x 420 with the end point, so the river arrives upright and its flat end lies along
    // the top of the meadow at 330.
    const course =
      'M520,1640C620,1400 120,1330 190,1130C250,980 620,980 560,790C510,640 180,660 200,500C215,400 420,420 420,331'
    // Called twice on the same course, 112 wide for the bank and 98 for the water, which leaves 7
    // of bank on either side.
    const bed = (colour: string, width: number) =>
      `<path d="${course}" fill="none" stroke="${colour}" stroke-width="${width}"/>`
    // Here `i` is the fifth number of a row, not its index: it picks the far or the middle hill
    // colour. `each` hands the index on after the row's own values, so a row cut to four numbers
    // would still run but take its colour from its position. The inner fill, half as wide and 0.66
    // as high, gives the darker core.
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
    // The rows of peaks are sorted by y, from 470 to 1560, so a nearer peak covers the foot of one
    // behind it; put a new row in its place by y. The first peak rises to 280, above the meadow's
    // edge at 330, and so breaks the horizon.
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
    // Mixed from the light's own hills, so the turf follows day and night though this place
    // ignores the `night` argument.
    const turf = mix(c.hills[1], '#4B8C6C', 0.4)
    // The darker lanes are derived from this, so they keep their contrast under any light.
    const sand = mix(c.ground, '#E0B27A', 0.42)
    // Five lanes of 156 fill the 780 of sand from 616 to 1396. Odd lanes, at 772 and 1084, get the
    // darker strip. Dashes are drawn for 1 to 4 only, as the outer edges already have the stone
    // rails. A new lane height must be changed in the strips, the dashes, the sand and the lower
    // rail alike.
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
} satisfies Record<string, Place>
