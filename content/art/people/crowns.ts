// Headdresses, around the face of faces.ts: `back` stands behind the head, `front` before it.
import {
  at,
  both,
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
  RED,
} from '../paper'
import { FINE_CROWNS } from './finery'
import type { Colours, Sex } from './look'
import { gem, PEARL, petal, spread, strand } from './trinkets'

/**
 * The feathers of one side; `phoenixCrown` pairs them. The inlay must follow the first gold
 * feather, since it lies within it, and the last feather then overlaps the roots of both.
 */
const phoenixFeathers = (inlay: string) =>
  fill('M24,-78C48,-84 74,-100 86,-136C62,-132 34,-114 20,-82Z', GOLD) +
  fill('M34,-86C50,-92 66,-104 74,-122C58,-116 42,-104 34,-86Z', inlay) +
  fill('M48,-74C68,-74 90,-82 104,-106C82,-108 58,-98 44,-80Z', GOLD)
/**
 * Built once, as it depends on no colour of the wearer. The lines come before the beads so that
 * they seem threaded; the last bead of each string sits about 2 above its end.
 */
const beads =
  line('M62,-56V-6M72,-66V-22', GOLD, 2.5) +
  each([-40, -24, -8], (y) => disc(62, y, 4, IVORY)) +
  each([-52, -38, -24], (y) => disc(72, y, 3.6, '#E88C84'))
/**
 * `stone` colours the heart of the middle plume, `inlay` the side feathers. Plume and pairs share
 * the axis x 8; moving one without the other makes the crown lopsided. `phoenix` uses this as it
 * is, `coronation` builds more around it.
 */
const phoenixCrown = (stone: string, inlay: string) =>
  fill(
    'M-50,-62C-40,-94 50,-98 64,-58L58,-46C40,-78 -30,-78 -44,-50ZM8,-76C-14,-104 -4,-130 8,-150C20,-130 30,-104 8,-76Z',
    GOLD,
  ) +
  fill('M8,-86C-2,-104 2,-118 8,-130C14,-118 18,-104 8,-86Z', stone) +
  both(8, phoenixFeathers(inlay) + beads)
/**
 * The drops start 2 above the ends of their threads, at -52 for -50 and -60 for -58, so no gap
 * shows. Without a gem colour the larger drop is red; the smaller is jade in either case.
 */
const hangingPin = (c: Colours) =>
  line('M46,-68L98,-84', GOLD, 5) +
  disc(98, -84, 8, GOLD) +
  line('M98,-78V-50M88,-78V-58', GOLD, 2) +
  fill('M98,-52c6,7 6,13 0,18c-6,-5 -6,-11 0,-18Z', c.gem ?? RED) +
  fill('M88,-60c5,6 5,11 0,15c-5,-4 -5,-9 0,-15Z', JADE)
/**
 * The bare path, without a colour: `ribbon` fills it with the accent and lays it behind the head.
 */
const ribbonTail = 'M52,-50C100,-40 100,20 88,70L104,64L112,78C126,10 116,-60 56,-66Z'

/**
 * Takes the wearer's colours and returns one layer, both or neither, so whoever draws a crown has
 * to allow for a missing `back` or `front`.
 */
type Crown = (c: Colours) => { back?: string; front?: string }

/** For women and men alike. */
const COMMON: Record<string, Crown> = {
  // The plume is behind the head, the rest before it. The cheek guard is painted first so that the
  // bowl covers its upper end, and the red edge last, over the rim of the bowl. The wearer's
  // colours play no part.
  helmet: () => ({
    back: fill('M8,-118C10,-170 60,-186 110,-150C90,-152 86,-140 96,-124C70,-134 40,-130 20,-112Z', RED),
    front:
      fill('M46,-40L66,-24L62,44C52,46 46,40 44,30Z', GOLD_DEEP) +
      fill('M-54,-20C-64,-80 -30,-112 8,-114C48,-112 78,-78 68,-16C44,-50 -22,-56 -54,-20Z', GOLD) +
      fill('M14,-114C48,-112 78,-78 68,-16C58,-30 46,-38 32,-44C36,-70 30,-96 14,-114Z', GOLD_DEEP) +
      line('M-54,-22C-22,-56 44,-50 68,-18', RED, 6) +
      disc(-6, -66, 11, RED) +
      line('M8,-112V-130', GOLD, 7),
  }),
  // The brim runs from -108 to 124, which is 116 to each side of the axis x 8. A second, darker
  // shape over the right half gives the cone its shaded side.
  straw: () => ({
    front:
      fill('M8,-146C40,-118 116,-82 124,-52C84,-30 -62,-30 -108,-52C-100,-82 -24,-118 8,-146Z', '#D9B26A') +
      fill('M8,-146C40,-118 116,-82 124,-52C100,-40 66,-36 30,-35C34,-70 26,-112 8,-146Z', '#B08A48') +
      line(
        'M6,-140C-14,-110 -34,-76 -40,-40M10,-140C26,-106 44,-72 52,-38M-84,-74C-44,-60 56,-60 98,-74',
        '#8A6230',
        2.6,
      ) +
      line('M-44,-40C-48,0 -40,34 -20,58', RED, 3),
  }),
  // Each pair of numbers is the middle of a slanting gold bar: 52,-124 gives a stroke from 46,-132
  // to 56,-112. `both` doubles feather and bars together, so four pairs make eight bars.
  feathers: (c) => ({
    back: both(
      8,
      fill('M22,-88C38,-146 78,-170 128,-130C132,-120 130,-108 124,-100C96,-136 66,-132 42,-78Z', c.accent) +
        each(
          [
            [52, -124],
            [72, -140],
            [94, -140],
            [114, -128],
          ],
          (x, y) => line(`M${x - 6},${y - 8}L${x + 4},${y + 12}`, GOLD, 5),
        ),
    ),
    front:
      fill('M-30,-70C-36,-104 -14,-124 8,-128C32,-124 54,-104 46,-70C24,-84 -8,-84 -30,-70Z', GOLD) +
      fill('M8,-118C18,-108 18,-96 8,-84C-2,-96 -2,-108 8,-118Z', RED),
  }),
  // The tufts follow the cap because they hide its lower edge. Neighbours must overlap or the cap
  // shows between them: the first two are about 24 apart with radii 17 and 18. Each highlight is
  // measured from its tuft's radius and grows with it.
  fur: (c) => ({
    back:
      fill('M60,-40C100,-20 108,40 90,96C74,90 62,70 66,44C68,10 60,-10 48,-24Z', '#D8B48A') +
      fill('M98,54C98,72 96,84 90,96C80,92 70,82 67,66C78,72 88,66 98,54Z', IVORY),
    front:
      fill('M-40,-66C-34,-122 0,-150 12,-152C28,-146 56,-116 58,-62Z', c.accent) +
      fill('M12,-152C28,-146 56,-116 58,-62L28,-70C34,-100 26,-130 12,-152Z', c.accentDark) +
      each(
        [
          [-48, -40, 17],
          [-30, -56, 18],
          [-8, -64, 19],
          [16, -65, 19],
          [38, -56, 19],
          [56, -40, 18],
          [64, -20, 14],
        ],
        (x, y, r) =>
          disc(x, y, r, '#D8B48A') + crescent(x - r * 0.5, y + 2, x + r * 0.4, y - r * 0.5, -3, 2.4, '#F3DFC0'),
      ),
  }),
  band: (c) => ({
    back: fill('M52,-42C90,-40 96,10 84,54L100,52C116,0 104,-50 56,-56Z', c.accent),
    front:
      fill('M-50,-24C-38,-70 36,-80 62,-26L60,-12C36,-58 -26,-56 -47,-12Z', c.accent) +
      fill('M-20,-62L-8,-72L4,-62L-8,-44Z', GOLD),
  }),
  // For plain numbers the second argument is the index, whereas pairs are spread over both. `i %
  // 3` is 0 for the first and last dot, which sit at -58, while the middle two rise to -72 with
  // the curve of the cloth.
  kerchief: (c) => ({
    back: fill('M52,-50L98,-76L92,-44L108,-16L60,-28Z', c.accentDark),
    front:
      fill('M-54,-28C-64,-112 74,-116 65,-22C40,-58 -22,-62 -54,-28Z', c.accent) +
      each([-30, -6, 20, 44], (x, i) => disc(x, i % 3 ? -72 : -58, 5, c.trim)),
  }),
  // The front is a ring with an opening for the face, the back a darker sheet that closes it
  // behind the head. The trim repeats the points of the opening, so the two have to change
  // together.
  hood: (c) => ({
    back: fill('M8,-124C70,-110 96,-20 78,66H-64C-86,-20 -56,-108 8,-124Z', c.mainDark),
    front:
      fill(
        'M8,-126C72,-112 98,-20 80,68L56,56C66,0 46,-52 -4,-62C-40,-50 -58,0 -48,56L-66,68C-88,-20 -58,-110 8,-126Z',
        c.main,
      ) + line('M56,56C66,0 46,-52 -4,-62C-40,-50 -58,0 -48,56', c.trim, 9),
  }),
  // Just a back layer, so the head covers the roots, and filled with the hair colour to match the
  // wearer.
  ears: (c) => ({
    back: both(
      8,
      fill('M24,-70L62,-140C86,-116 92,-80 72,-48Z', c.hair) +
        fill('M42,-76L62,-118C76,-102 78,-82 68,-64Z', '#E88C84'),
    ),
  }),
  antlers: () => ({
    back: both(
      8,
      line('M22,-78C26,-112 56,-112 58,-150M34,-106C52,-104 78,-110 88,-136M27,-92C18,-112 22,-130 30,-142', GOLD, 9),
    ),
  }),
  // An entry like the others, so a bare head needs no special case: it returns an object with
  // neither layer.
  none: () => ({}),
}

/**
 * In a spread the later entry wins. For women a fine crown would replace a common one of the same
 * name, and a common one any written above it; for men the common ones win; for a child `pin`
 * comes after them.
 */
export const CROWN: Record<Sex, Record<string, Crown>> = {
  woman: {
    phoenix: (c) => ({ front: phoenixCrown(c.gem ?? RED, GOLD_DEEP) }),
    /** The phoenix crown, grown up: feathers in two rows, pearls on the band, and strings of pearls to the cheeks. */
    coronation: (c) => ({
      back: both(
        8,
        each(
          [
            [22, 86],
            [76, 98],
          ],
          (turn, length) => at(10, -66, petal(length, 17, c.gem ?? RED, GOLD), turn),
        ) + at(88, -62, strand(8, RED)),
      ),
      front:
        phoenixCrown(c.gem ?? RED, JADE) +
        both(8, fill('M60,-80C74,-82 86,-88 95,-100C80,-99 68,-92 60,-80Z', JADE)) +
        spread(9, (t) => disc(7 + t * 48, -79 + t * t * 20, 4.4, PEARL)) +
        at(7, -78, gem(9, c.gem ?? RED)),
    }),
    // The three leaves turn about the flower's centre and are painted before it, so the peony
    // hides where they meet. The size of 0.64 applies to leaves and flower alike.
    flower: (c) => ({
      front:
        line('M-2,-80C20,-84 40,-76 52,-60') +
        at(
          -34,
          -62,
          each([80, 130, 330], (turn) => at(0, 0, fill('M0,0C12,-16 34,-16 48,0C34,12 12,12 0,0Z', JADE), turn)) +
            EMBLEMS.peony(c.gem ?? '#E88C84', GOLD),
          0,
          0.64,
        ),
    }),
    // The pins are paired about x 6, not 8 as in most of the other paired pieces here, and the
    // gold crest is painted over them.
    pins: (c) => ({
      front: both(6, hangingPin(c)) + fill('M-16,-80C-6,-108 24,-108 32,-80C18,-90 -2,-90 -16,-80Z', GOLD),
    }),
    // The discs follow the upper curve of the comb, highest in the middle at 9,-96. Without a gem
    // colour they are ivory, not red.
    comb: (c) => ({
      front:
        fill('M-42,-62C-30,-108 44,-112 58,-60C36,-88 -18,-86 -42,-62Z', GOLD) +
        each(
          [
            [-24, -84],
            [-8, -93],
            [9, -96],
            [26, -92],
            [41, -81],
          ],
          (x, y) => disc(x, y, 6, c.gem ?? IVORY),
        ),
    }),
    // The tail starts at 52,-50 behind the head and the bow is in front; the gold disc at 54,-50
    // covers the place where they meet.
    ribbon: (c) => ({
      back: fill(ribbonTail, c.accent),
      front:
        fill(
          'M-52,-34C-38,-84 40,-92 64,-38L60,-26C38,-72 -28,-70 -48,-22ZM50,-52C60,-80 92,-84 96,-64C94,-46 70,-42 50,-46Z',
          c.accent,
        ) + disc(54, -50, 8, GOLD),
    }),
    // The drop hangs at x -13, where the two curves of the chain join, and begins 2 above the
    // chain so that it seems fastened to it. It takes the accent, not the gem colour.
    jewel: (c) => ({
      front:
        line('M-44,-30C-34,-44 -24,-50 -13,-50C10,-48 34,-34 44,-6', GOLD, 3) +
        fill('M-13,-52c8,9 8,17 0,24c-8,-7 -8,-15 0,-24Z', c.accent) +
        fill('M-16,-82L-8,-112L8,-94L24,-112L32,-82C18,-88 -2,-88 -16,-82Z', GOLD),
    }),
    ...COMMON,
    ...FINE_CROWNS,
  },
  man: {
    // Stands on the axis x 11: the crown, the disc and the bar from -40 to 62 share that middle.
    // The bar comes last and crosses both.
    coronet: (c) => ({
      front:
        fill('M-18,-82L-24,-112C-4,-130 26,-130 46,-112L40,-82C22,-92 0,-92 -18,-82Z', GOLD) +
        disc(11, -104, 7, c.accent) +
        line('M-40,-98H62', GOLD_DEEP, 5),
    }),
    official: (c) => ({
      back:
        both(
          8,
          fill('M56,-58C84,-72 124,-72 132,-58C124,-44 84,-46 56,-48Z', INK) +
            line('M64,-53C88,-64 112,-64 124,-58', GOLD, 2.5),
        ) + fill('M-26,-80C-30,-132 50,-136 54,-78Z', INK),
      front:
        fill('M-52,-34C-62,-78 -34,-96 6,-96C48,-96 72,-74 64,-30C40,-58 -20,-60 -52,-34Z', '#3B203A') +
        line('M-52,-36C-20,-62 40,-60 64,-32') +
        disc(-8, -70, 8, c.accent),
    }),
    // Three depths of the wearer's main colour, so the hat changes with the robe: the brow band at
    // 0.5, the cap at 0.6, its shaded side at 0.75. The band is painted over the foot of the cap,
    // and the gold line repeats both its edges.
    scholar: (c) => ({
      back: fill('M50,-46C84,-30 80,30 92,70L74,76C62,40 60,0 44,-26Z', c.accent),
      front:
        fill('M-38,-66C-46,-100 -34,-124 -20,-126C0,-130 30,-130 44,-124C60,-118 62,-92 58,-62Z', dark(c.main, 0.6)) +
        fill('M24,-129C40,-128 60,-120 58,-62L34,-70C38,-92 34,-112 24,-129Z', dark(c.main, 0.75)) +
        fill(
          'M-52,-34C-56,-62 -46,-84 -40,-88C-10,-74 20,-72 62,-92C70,-78 70,-54 64,-30C40,-58 -20,-60 -52,-34Z',
          dark(c.main, 0.5),
        ) +
        line('M-52,-36C-20,-62 40,-60 64,-32M-40,-88C-10,-74 20,-72 62,-92', GOLD, 3),
    }),
    // The right-hand strings hang behind the head, the left-hand ones before it. Those in front
    // grow longer by 5 each, ending at -64, -59, -54 and -49. `(i + k) % 2` alternates the beads
    // along a string and between neighbours: red, ivory, red on the first, ivory, red, ivory on
    // the second.
    beads: (c) => ({
      back:
        line('M74,-98V-30M84,-98V-40', GOLD, 2.5) +
        each([-84, -70, -56, -42], (y) => disc(74, y, 4, IVORY) + disc(84, y + 4, 3.6, RED)),
      front:
        fill('M-30,-70V-102H48V-70C24,-82 -8,-82 -30,-70Z', dark(c.main, 0.5)) +
        fill('M-74,-116H92L84,-100H-80Z', INK) +
        line('M-74,-116H92') +
        each(
          [-70, -58, -46, -34],
          (x, i) =>
            line(`M${x},-100V${-64 + i * 5}`, GOLD, 2.5) +
            each([0, 1, 2], (k) => disc(x, -90 + k * 12, 4, (i + k) % 2 ? IVORY : RED)),
        ),
    }),
    ...COMMON,
  },
  child: { ...COMMON, pin: () => ({ front: at(-34, -50, EMBLEMS.plum('#E88C84', GOLD), 0, 0.36) }) },
}
