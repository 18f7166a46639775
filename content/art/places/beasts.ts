// Guardians, bosses, pets and mounts: picture('beast', id, { form }). 400 x 400, feet at y 186. Most sit and face us; horse and crane go left.
import {
  at,
  both,
  crescent,
  cutout,
  dark,
  disc,
  EMBLEMS,
  type Emblem,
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
import { fold, oval, tassel } from '../things/items'

const COATS: [string, string][] = [
  ['#C4321F', '#E3B45C'],
  ['#2F7F74', '#E0B057'],
  ['#33508A', '#E88C84'],
  ['#F0E5D3', '#C4321F'],
  ['#DF8646', '#7A2C4C'],
  ['#7A4F9F', '#E3B45C'],
  ['#4A3A5E', '#C4321F'],
  ['#86B49C', '#8A3558'],
  ['#C78A2B', '#2B5F70'],
  ['#CF6176', '#2F6F6A'],
]
const curl = (x: number, y: number, r: number, colour: string, turn = 1) =>
  disc(x, y, r, colour) +
  line(
    `M${x - r * 0.5 * turn},${y + r * 0.3}A${r * 0.55},${r * 0.55} 0 1 ${turn > 0 ? 1 : 0} ${x + r * 0.5 * turn},${y + r * 0.1}A${r * 0.3},${r * 0.3} 0 0 ${turn > 0 ? 1 : 0} ${x - r * 0.06 * turn},${y + r * 0.12}`,
    lit(colour, 0.45),
    Math.max(3, r * 0.13),
  )
/** One plume of a tail, root at the origin, tip up. */
const plume = (length: number, width: number, colour: string, tip: string) =>
  fill(
    `M0,0C${-width},${-length * 0.3} ${-width},${-length * 0.8} 0,${-length}C${width},${-length * 0.8} ${width},${-length * 0.3} 0,0Z`,
    colour,
  ) +
  fill(
    `M0,${-length}C${-width * 0.7},${-length * 0.88} ${-width * 0.86},${-length * 0.7} ${-width * 0.8},${-length * 0.58}L${-width * 0.3},${-length * 0.68}L0,${-length * 0.56}L${width * 0.3},${-length * 0.68}L${width * 0.8},${-length * 0.58}C${width * 0.86},${-length * 0.7} ${width * 0.7},${-length * 0.88} 0,${-length}Z`,
    tip,
  )

interface Coat {
  coat: string
  accent: string
  pale: string
  mane: string
  stripe: string
  brow: string
  line: string
}
type Draw = (c: Coat) => string

const EYE: Record<'fierce' | 'gentle' | 'sly', Draw> = {
  fierce: (c) =>
    fill('M14,-6C24,-22 46,-26 60,-20C56,-2 30,8 14,-6Z', '#FFF3D6') +
    disc(37, -9, 8.5, INK) +
    disc(34, -12, 2.6, IVORY) +
    fill('M6,-14C20,-34 48,-40 70,-34C52,-30 30,-24 12,-8Z', c.brow),
  gentle: () =>
    fill('M18,-4C22,-22 48,-24 54,-6C46,8 26,8 18,-4Z', '#FFF9F0') +
    `<ellipse cx="36" cy="-7" rx="10" ry="11.5" fill="${INK}"/>` +
    disc(32, -12, 3.4, '#FFF9F0') +
    line('M14,-4C20,-24 48,-28 60,-12', INK, 5),
  sly: () =>
    fill('M14,0C24,-14 46,-18 64,-16C54,0 30,10 14,0Z', '#FFF9F0') +
    fill('M32,-12C32,2 44,2 46,-14Z', INK) +
    fill('M10,4C22,-16 46,-22 72,-20C52,-14 30,-10 10,4Z', INK) +
    fill('M60,-12L76,-16L66,-4Z', RED),
}
const STRIPES = 'M60,-34C50,-34 42,-30 36,-24C46,-26 54,-26 62,-24ZM74,-6C64,-8 56,-6 50,0C58,0 66,2 74,6Z'

// What makes an animal: ears and horns, what surrounds the face, muzzle, tail, markings.
interface Form {
  eye: keyof typeof EYE
  ears: Draw
  tail?: Draw
  behind?: Draw
  mark?: Draw
  body?: Draw
  wide?: number
  narrow?: boolean
  maw?: boolean
  whiskers?: boolean
  ring?: boolean
  coil?: boolean
  /** No emblem on the forehead. */
  bare?: boolean
}
type Beast = (c: Coat, e: Emblem) => string

const FORMS: Record<string, Form> = {
  lion: {
    eye: 'fierce',
    maw: true,
    wide: 1.06,
    behind: (c) =>
      both(
        0,
        each(
          [
            [18, -112, 25],
            [58, -104, 26],
            [92, -74, 27],
            [106, -32, 27],
            [100, 10, 26],
            [76, 42, 24],
            [42, 62, 22],
          ],
          (x, y, r) => curl(x, y, r, c.mane),
        ),
      ),
    ears: (c) =>
      both(
        0,
        fill('M44,-70C44,-102 70,-112 84,-100C86,-80 76,-62 60,-54Z', c.coat) +
          fill('M54,-72C56,-90 70,-96 76,-92C76,-80 70,-70 62,-66Z', c.accent),
      ),
    tail: (c) => both(0, curl(122, 96, 32, c.mane) + curl(108, 48, 26, c.mane) + curl(138, 140, 24, c.mane)),
  },
  tiger: {
    eye: 'fierce',
    bare: true,
    wide: 1.1,
    ears: (c) => both(0, disc(66, -74, 25, c.coat) + disc(67, -73, 14, c.accent)),
    mark: (c) => both(0, fill(STRIPES, c.stripe)) + line('M-14,-62H14M-17,-50H17M-12,-38H12M0,-62V-38', c.stripe, 6),
    body: (c) =>
      both(
        0,
        fill(
          'M110,96C96,92 84,96 74,106C88,106 100,110 112,118ZM116,136C100,132 88,134 78,144C92,146 104,150 114,158Z',
          c.stripe,
        ),
      ),
    tail: (c) =>
      line('M84,150C150,150 160,96 138,60', c.coat, 26) +
      line('M150,110L130,104M152,86L132,88M134,134L124,120', c.stripe, 8) +
      disc(138, 60, 13, c.stripe),
  },
  fox: {
    eye: 'sly',
    narrow: true,
    ears: (c) =>
      both(
        0,
        fill('M30,-66L64,-140C84,-116 92,-76 82,-44Z', c.coat) +
          fill('M46,-70L66,-116C76,-98 80,-76 74,-58Z', c.accent),
      ),
    tail: (c) =>
      each([-78, -58, 78, 58, -38, 38, -19, 19, 0], (turn, i) =>
        at(0, 120, plume(236 - Math.abs(turn) * 0.7, 33, i % 2 ? c.coat : dark(c.coat, 0.12), IVORY), turn),
      ),
  },
  cat: {
    eye: 'gentle',
    bare: true,
    wide: 1.06,
    ears: (c) =>
      both(
        0,
        fill('M26,-72L56,-122C78,-104 88,-76 84,-46Z', c.coat) +
          fill('M44,-76L58,-102C70,-90 76,-74 74,-60Z', c.accent),
      ),
    mark: (c) => fill('M-20,-80L-10,-50L0,-72L10,-50L20,-80Z', c.stripe),
    whiskers: true,
    tail: (c) => line('M76,166C150,170 158,110 124,92C108,86 96,98 104,110', c.coat, 24) + disc(104, 110, 12, c.stripe),
  },
  rabbit: {
    eye: 'gentle',
    ears: (c) =>
      both(
        0,
        at(
          34,
          -70,
          fold('M0,0C26,-20 30,-90 0,-116Z', c.coat, 0.14) +
            fill('M0,-12C14,-30 14,-80 0,-98C-14,-80 -14,-30 0,-12Z', c.accent),
          14,
          1,
          0.86,
        ),
      ),
    whiskers: true,
    tail: (c) => disc(92, 150, 28, lit(c.coat, 0.5)),
  },
  stag: {
    eye: 'gentle',
    bare: true,
    narrow: true,
    ears: (c) =>
      both(
        0,
        line(
          'M26,-84C30,-120 66,-120 64,-164M38,-112C58,-112 86,-116 96,-150M30,-94C20,-118 24,-134 32,-152',
          GOLD,
          10,
        ) +
          fill('M48,-50C76,-76 110,-70 116,-56C100,-36 76,-30 58,-34Z', c.coat) +
          fill('M64,-50C80,-62 98,-62 104,-56C94,-46 80,-42 68,-44Z', c.accent),
      ),
    mark: (c) => both(0, disc(30, -62, 4.5, c.pale) + disc(44, -52, 3.6, c.pale)),
    body: (c) =>
      both(
        0,
        each(
          [
            [88, 100, 6],
            [102, 122, 6],
            [82, 128, 5],
            [98, 146, 5],
          ],
          (x, y, r) => disc(x, y, r, c.pale),
        ),
      ),
    tail: (c) => fill('M84,128C108,110 124,124 118,150C104,158 92,152 84,128Z', c.pale),
  },
  ox: {
    eye: 'fierce',
    wide: 1.12,
    ring: true,
    ears: (c) =>
      both(
        0,
        fill('M40,-74C70,-70 98,-84 100,-130C132,-100 122,-44 62,-44Z', '#F1E3C8') +
          fill('M100,-130C132,-100 122,-44 62,-44C100,-56 112,-90 100,-130Z', '#C9B08A') +
          line('M74,-72L82,-50', GOLD, 7) +
          fill('M66,-34C92,-46 118,-32 120,-18C104,-4 82,-8 68,-16Z', c.coat),
      ),
    tail: (c) =>
      line('M84,140C126,150 140,120 144,90', c.coat, 12) +
      fill('M144,96C128,80 134,56 150,44C164,60 162,84 144,96Z', c.mane),
  },
  dragon: {
    eye: 'fierce',
    maw: true,
    wide: 1.02,
    coil: true,
    behind: (c) =>
      both(
        0,
        each([-20, 10, 40, 68, 96], (turn, i) =>
          at(30 + i * 12, -40 + i * 18, plume(66 - i * 4, 17, c.mane, c.accent), turn + 10),
        ),
      ),
    ears: (c) =>
      both(
        0,
        line('M26,-84C32,-118 64,-116 70,-158M44,-112C66,-112 86,-118 98,-142', GOLD, 11) +
          fill('M60,-46C84,-66 108,-58 112,-48C98,-34 78,-30 64,-34Z', c.coat),
      ),
    mark: (_c) => both(0, line('M40,28C90,20 100,70 150,44', GOLD, 6)),
  },
}

function body(c: Coat, form: Form): string {
  if (form.coil) {
    const coil = (x: number, y: number, rx: number, ry: number) =>
      oval(x, y, rx, ry, dark(c.coat, 0.34)) +
      oval(x - 3, y - 8, rx - 5, ry - 8, c.coat) +
      Array.from({ length: 9 }, (_, i) =>
        at(
          x - rx * 0.78 + i * rx * 0.195,
          y - 4 - Math.sin(((i + 0.5) / 9) * Math.PI) * -ry * 0.34,
          fill('M-11,-8H11C10,8 4,14 0,16C-4,14 -10,8 -11,-8Z', lit(c.coat, 0.18)),
        ),
      ).join('')
    return stack(
      line('M100,120C168,120 176,60 146,40', c.coat, 24),
      at(146, 44, plume(50, 20, c.mane, c.accent), 10),
      coil(0, 150, 146, 40),
      coil(6, 108, 112, 38),
      coil(-4, 66, 78, 36),
    )
  }
  return stack(
    both(0, oval(70, 128, 46, 56, c.coat) + oval(76, 178, 36, 14, c.coat)),
    fill('M70,72A46,56 0 0 1 70,184L112,184C124,150 118,92 70,72Z', dark(c.coat, 0.24)),
    form.body?.(c),
    fold('M0,20H44C62,70 58,130 46,182H0Z', c.coat, 0.2),
    fold('M0,34H30C42,64 30,96 22,112L12,102L0,124Z', c.pale, 0.12),
    both(
      0,
      fill('M8,118C14,106 44,106 48,118L44,176H10Z', c.coat) +
        oval(27, 178, 25, 12, c.coat) +
        line('M19,176V184M34,176V184', c.line, 4),
    ),
    line('M0,126V182', c.line, 5),
    line('M52,112C60,136 58,160 52,176M-52,112C-60,136 -58,160 -52,176', c.line, 4),
  )
}
function head(c: Coat, form: Form): string {
  const w = form.wide ?? 1,
    half = form.narrow
      ? 'M0,-86C52,-86 84,-58 84,-28C92,-20 100,-10 104,-6C84,4 66,16 48,34C32,50 14,62 0,62Z'
      : 'M0,-86C56,-86 86,-54 88,-16C90,30 56,62 0,62Z'
  const muzzle = form.maw
    ? fill('M-52,20C-40,6 -20,10 0,10C20,10 40,6 52,20C56,52 30,74 0,74C-30,74 -56,52 -52,20Z', INK) +
      fill('M-34,52C-20,38 20,38 34,52C26,66 14,72 0,72C-14,72 -26,66 -34,52Z', '#C4486A') +
      both(0, fill('M20,16H44L34,42Z', IVORY) + fill('M2,14H18L10,26Z', IVORY)) +
      both(0, fill('M0,-8C20,-12 50,-6 58,10C56,24 34,24 22,18C12,24 4,22 0,18Z', c.pale)) +
      fill('M-20,-10C-10,-18 10,-18 20,-10C18,4 8,8 0,8C-8,8 -18,4 -20,-10Z', c.accent)
    : both(
        0,
        fill(
          form.narrow ? 'M0,4C16,2 40,2 62,14C40,40 16,58 0,60Z' : 'M0,2C30,0 50,12 46,34C40,52 16,58 0,56Z',
          c.pale,
        ),
      ) +
      fill('M-13,16C-8,10 8,10 13,16C12,26 4,30 0,30C-4,30 -12,26 -13,16Z', INK) +
      line('M0,30V36M0,36C-6,46 -18,46 -22,38M0,36C6,46 18,46 22,38', INK, 4)
  return stack(
    form.behind?.(c),
    form.ears?.(c),
    `<g transform="scale(${w} 1)">${fold(half, c.coat, 0.18)}</g>`,
    form.mark?.(c),
    muzzle,
    both(0, EYE[form.eye](c)),
    form.whiskers && both(0, line('M50,26L92,20M50,36L90,40', IVORY, 3)),
    form.ring && `<circle cy="34" r="17" fill="none" stroke="${GOLD}" stroke-width="7"/>`,
  )
}
const sitting =
  (form: Form): Beast =>
  (c, e) =>
    stack(
      !form.coil && form.tail?.(c),
      body(c, form),
      !form.coil &&
        stack(
          fill('M-50,28C-30,52 30,52 50,28L56,44C34,70 -34,70 -56,44Z', c.accent),
          line('M-50,28C-30,52 30,52 50,28M-56,44C-34,70 34,70 56,44', GOLD, 4),
        ),
      at(0, form.coil ? -30 : -26, head(c, form)),
      !form.coil && at(0, 74, disc(0, 0, 20, GOLD_DEEP) + disc(0, -2, 19, GOLD) + at(0, -2, e(RED, GOLD), 0, 0.26)),
      !form.bare && at(0, -84, e(c.accent, c.coat), 0, 0.3),
    )

/** A horse at full gallop, saddled: riders stand behind it. */
const horse: Beast = (c, e) => {
  const far = dark(c.coat, 0.34),
    cloth = c.accent === '#E3B45C' || c.accent === '#E0B057' ? RED : c.accent
  return stack(
    each(
      [
        [0, 16],
        [12, 12],
        [26, 8],
      ],
      (y, _width, i) =>
        fill(
          `M116,${-20 + y * 0.4}C136,${-58 + y} 162,${-18 + y} 186,${-44 + y * 1.6}C176,${-6 + y} 150,${2 + y} 118,${-4 + y * 0.6}Z`,
          i === 1 ? lit(c.mane, 0.2) : c.mane,
        ),
    ),
    fill(
      'M-66,14C-88,50 -118,56 -140,74C-150,84 -142,100 -136,112L-120,106C-126,94 -122,88 -112,84C-86,74 -56,68 -36,44Z',
      far,
    ),
    fill('M-137,110L-120,104L-112,122L-134,128Z', INK),
    fill('M96,6C138,10 136,50 144,70L172,96L160,110C132,98 116,82 106,54Z', far),
    fill('M171,95L184,112L168,122L158,110Z', INK),
    fill(
      'M-92,-18C-70,-58 -20,-44 26,-50C84,-58 128,-44 132,2C136,42 104,56 66,46C20,36 -24,62 -62,46C-96,32 -104,4 -92,-18Z',
      c.coat,
    ),
    fill('M132,2C136,42 104,56 66,46C20,36 -24,62 -62,46C-30,44 20,20 66,28C100,34 128,26 132,2Z', dark(c.coat, 0.24)),
    fill(
      'M-92,0C-104,28 -128,22 -154,34C-166,42 -166,56 -164,72L-147,70C-148,58 -142,54 -132,52C-104,50 -70,62 -46,40Z',
      c.coat,
    ),
    fill('M-165,70L-147,68L-142,86L-164,88Z', INK),
    fill(
      'M62,-8C118,-22 142,16 126,48C116,66 112,78 128,92L148,104L140,120C114,112 92,98 90,76C88,58 74,52 58,44Z',
      c.coat,
    ),
    fill('M148,102L162,114L150,128L137,120Z', INK),
    fill(
      'M-104,16C-124,-24 -122,-64 -112,-92L-104,-140L-88,-118L-76,-140L-70,-108C-52,-92 -34,-66 -24,-44C-40,-8 -66,20 -104,16Z',
      c.coat,
    ),
    fill(
      'M-104,-118C-130,-112 -160,-84 -180,-58C-186,-44 -174,-34 -160,-36C-140,-40 -124,-54 -106,-56C-84,-66 -78,-106 -104,-118Z',
      c.coat,
    ),
    fill('M-180,-58C-186,-44 -174,-34 -160,-36C-150,-38 -142,-42 -134,-46C-144,-60 -160,-66 -172,-66Z', c.pale),
    each(
      [
        [-78, -128, -26, -122],
        [-66, -112, -8, -98],
        [-54, -92, 8, -72],
        [-40, -70, 18, -48],
      ],
      (x1, y1, x2, y2, i) =>
        fill(
          `M${x1 - 14},${y1 - 4}C${x1 + 14},${y1 - 30} ${x2 - 14},${y2 - 4} ${x2 + 8},${y2 - 20}C${x2 + 2},${y2 + 10} ${x1 + 26},${y1 + 34} ${x1 + 2},${y1 + 32}Z`,
          i % 2 ? lit(c.mane, 0.2) : c.mane,
        ),
    ),
    fill('M-98,-124C-112,-140 -126,-128 -134,-112C-122,-112 -112,-106 -104,-100Z', c.mane),
    fill('M-132,-84C-126,-92 -114,-92 -110,-86C-114,-78 -126,-76 -132,-84Z', '#FFF9F0') + disc(-121, -85, 5, INK),
    disc(-172, -50, 2.6, INK),
    line('M-178,-40C-170,-42 -164,-42 -158,-44', INK, 2.5),
    line('M-146,-98L-138,-48M-138,-48C-110,-40 -90,-70 -84,-108M-138,-50C-90,-6 -60,-40 -10,-46', GOLD, 5),
    disc(-139, -50, 7, cloth),
    fill('M-36,-56C-10,-40 30,-42 56,-58L64,22C40,38 0,40 -24,28Z', cloth),
    line('M-24,28C0,40 40,38 64,22', GOLD, 5),
    at(18, -10, e(GOLD, cloth), 0, 0.5),
    fill('M-44,-60C-16,-42 34,-44 62,-62L58,-46C30,-30 -12,-30 -38,-44Z', '#5B2E2E'),
    each([-20, 4, 28, 52], (x) => tassel(x, 40 - Math.abs(x - 16) * 0.1, dark(cloth, 0.2))),
  )
}
const crane: Beast = (c, e) =>
  stack(
    line('M14,60V176M40,56C44,96 60,110 52,130L40,176', '#41344F', 8),
    line('M14,178H-6M40,178H20', '#41344F', 8),
    each([60, 78, 96, 112], (turn, i) => at(60, 20, plume(112 - i * 6, 15, INK, i % 2 ? c.accent : '#5A3558'), turn)),
    fill('M-58,-8C-40,-62 60,-60 104,8C80,60 -30,84 -58,-8Z', '#F6EFE2'),
    fill('M104,8C80,60 -30,84 -58,-8C-24,40 60,44 104,8Z', dark('#F6EFE2', 0.16)),
    each([0, 1, 2, 3], (i) =>
      crescent(-14 + i * 22, -20 + i * 4, 28 + i * 20, 28 - i * 3, -10, 6, i % 2 ? c.coat : dark(IVORY, 0.24)),
    ),
    line('M-40,-6C-96,-30 -34,-84 -78,-126', '#F6EFE2', 24),
    line('M-56,-76C-50,-96 -60,-112 -76,-124', '#41344F', 12),
    disc(-80, -130, 20, '#F6EFE2'),
    fill('M-98,-138L-158,-120L-96,-122Z', GOLD),
    fill('M-96,-146C-86,-160 -66,-156 -62,-142C-74,-146 -84,-146 -96,-146Z', RED),
    disc(-86, -132, 3.6, INK),
    at(26, 6, e(c.coat, IVORY), 0, 0.4),
  )
export const BEASTS: Record<string, Beast> = {
  ...Object.fromEntries(Object.entries(FORMS).map(([form, shape]) => [form, sitting(shape)])),
  horse,
  crane,
}

export interface BeastWish {
  form?: string
  /** Main colour and accent. */
  coat?: [string, string]
  /** Colour of a disc behind it. */
  ground?: string
}

export function beast(id: string, { form, coat, ground }: BeastWish): string {
  const r = seeded(`beast${id}`),
    [main, accent] = coat ?? r.pick(COATS),
    e = r.pick(Object.values(EMBLEMS)),
    draw = form ? entry(BEASTS, form) : r.pick(Object.values(BEASTS))
  const pale = main === '#F0E5D3' ? '#FFFaF0' : mix(main, IVORY, 0.72),
    c = {
      coat: main,
      accent,
      pale,
      mane: main === '#F0E5D3' ? '#D9A48C' : dark(mix(main, accent, 0.22), 0.34),
      stripe: dark(main, 0.62),
      brow: dark(main, 0.6),
      line: dark(main, 0.36),
    }
  return svg(
    [-200, -200, 400, 400],
    stack(ground && disc(0, 0, 200, ground), cutout(name('beast', id, form ?? ''), draw(c, e), 4)),
  )
}
