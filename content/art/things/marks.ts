// Skills, and badges of guilds, ranks and titles. 128 x 128.
import {
  around,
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
  INK,
  IVORY,
  line,
  lit,
  name,
  phoenix,
  RED,
  seeded,
  stack,
  svg,
} from '../paper'
import { PAIRS } from './item'

// What a skill does, drawn in a (light) and b (gold).
export const ACTS: Record<string, Emblem> = {
  slash: (a, b) =>
    crescent(-34, 30, 34, -30, -16, 14, a) +
    crescent(-22, 38, 40, -14, -12, 8, b) +
    crescent(-40, 16, 20, -40, -12, 8, b),
  volley: (a, b) => each([-20, 0, 20], (y) => at(0, y, line('M-30,0H20', a, 6) + fill('M16,-9L36,0L16,9Z', b), -20)),
  guard: (a, b) =>
    fill('M0,-40L34,-28C34,10 20,30 0,42C-20,30 -34,10 -34,-28Z', a) + fill('M0,-26L20,-18C20,6 12,20 0,28Z', b),
  heal: (a, b) => EMBLEMS.lotus(a, b),
  fire: (a, b) => at(0, 0, EMBLEMS.flame(a, b), 0, 0.9),
  wind: (a) => line('M-36,-14H14C30,-14 30,-36 14,-34M-40,4H30C44,4 44,26 28,24M-28,22H4C16,22 16,38 4,38', a, 7),
  thunder: (a, b) =>
    fill('M6,-44L-24,6H-4L-12,44L26,-10H6L20,-44Z', a) + fill('M6,-44L20,-44L6,-10H26L-12,44L-2,-2H-12Z', b),
  charm: (a, b) =>
    both(0, crescent(0, 34, 34, -12, 16, 18, a)) + disc(0, -6, 10, b) + around(6, line('M0,-30V-40', b, 5)),
  curse: (a, b) =>
    disc(0, 0, 36, 'none', `stroke="${a}" stroke-width="6" stroke-dasharray="20 9"`) +
    fill('M-22,0C-10,-18 10,-18 22,0C10,18 -10,18 -22,0Z', a) +
    disc(0, 0, 8, b),
}
const GROUNDS = [
  '#8E2A22',
  '#1F5F5A',
  '#2C4678',
  '#5E3A86',
  '#B0601F',
  '#A8405A',
  '#3B2D55',
  '#4A7564',
  '#7F5D1B',
  '#1B4F5C',
]

/** Round, with a sign for what it does: an entry of `ACTS`, or one chosen by the id. */
export function skill(id: string, act?: string): string {
  const r = seeded(`skill${id}`)
  const ground = r.pick(GROUNDS)
  const draw = act ? entry(ACTS, act) : r.pick(Object.values(ACTS))
  const turn = Math.floor(r.next() * 8) * 45
  return svg(
    [-64, -64, 128, 128],
    stack(
      disc(0, 0, 60, INK),
      disc(0, 0, 56, ground),
      disc(0, 0, 56, 'none', `stroke="${GOLD}" stroke-width="4"`),
      at(0, 0, disc(0, -14, 40, lit(ground, 0.08)) + disc(0, -26, 26, lit(ground, 0.16)), turn),
      at(0, 0, draw(IVORY, GOLD), 0, 0.84),
    ),
  )
}

const SHIELDS: ((c: string) => string)[] = [
  (c) => around(8, disc(0, -34, 18, c)) + disc(0, 0, 38, c),
  (c) => fill('M-34,-50H34A14,14 0 0 0 50,-34V34A14,14 0 0 0 34,50H-34A14,14 0 0 0 -50,34V-34A14,14 0 0 0 -34,-50Z', c),
  (c) => fill('M0,-52L46,-40V4C46,30 22,44 0,54C-22,44 -46,30 -46,4V-40Z', c),
  (c) => fill('M0,-56C10,-40 40,-10 56,0C40,10 10,40 0,56C-10,40 -40,10 -56,0C-40,-10 -10,-40 0,-56Z', c),
]

/** A shape, a pair of colours, and a sign that measures 100 across. The id chooses what is left open. */
export function badge(id: string, sign?: Emblem): string {
  const r = seeded(`badge${id}`)
  const [main, accent] = r.pick(PAIRS)
  const shape = r.pick(SHIELDS)
  const anyEmblem = r.pick(Object.values(EMBLEMS))
  const emblem = sign ?? anyEmblem
  return svg(
    [-64, -64, 128, 128],
    cutout(
      name('badge', id),
      stack(
        shape(dark(main)),
        at(0, -3, shape(main), 0, 0.93),
        at(0, -3, shape(GOLD), 0, 0.78),
        at(0, -3, shape(main), 0, 0.72),
        at(0, -3, emblem(accent, main), 0, 0.6),
      ),
      2.4,
    ),
  )
}

/** Light around what is new: rings of even colour, beads, and the moon, dark enough for white things. 720 x 720. */
export const halo = (): string =>
  svg(
    [-360, -360, 720, 720],
    stack(
      disc(0, 0, 350, '#3B1D38'),
      disc(0, 0, 290, '#4B2443'),
      disc(0, 0, 232, '#6A2E55'),
      around(30, disc(0, -206, 6.5, GOLD)),
      disc(0, 0, 180, '#F8E6BC'),
      disc(0, 0, 167, '#EBC88D', `stroke="${GOLD}" stroke-width="4"`),
    ),
  )

/** The phoenix in a red sun, behind those who have won. */
export const sun = (): string =>
  svg(
    [-360, -360, 720, 720],
    stack(
      disc(0, 0, 342, '#4A1A2E'),
      disc(0, 0, 284, '#69222F'),
      disc(0, 0, 228, '#8F2A2A'),
      disc(0, 0, 172, RED),
      at(0, 0, phoenix('#F8E6BC', RED), 0, 1.3),
    ),
  )

/** For players who have not chosen a ring. */
export const plainRing = (): string =>
  svg(
    [-64, -64, 128, 128],
    stack(
      disc(0, 0, 57, 'none', `stroke="${INK}" stroke-width="13"`),
      disc(0, 0, 54, 'none', `stroke="${GOLD}" stroke-width="3.5"`),
    ),
  )

/** A ring around a player's round head, its middle open. The id chooses what is left open. */
export function ring(id: string, colours?: [string, string], sign?: Emblem): string {
  const r = seeded(`ring${id}`)
  const anyPair = r.pick(PAIRS)
  const anyEmblem = r.pick(Object.values(EMBLEMS))
  const [main, accent] = colours ?? anyPair
  const emblem = sign ?? anyEmblem
  const band = (width: number, colour: string, radius = 53) =>
    disc(0, 0, radius, 'none', `stroke="${colour}" stroke-width="${width}"`)
  const knob = disc(0, 0, 12, GOLD) + disc(0, 0, 10, main) + at(0, 0, emblem(accent, main), 0, 0.15)
  return svg(
    [-64, -64, 128, 128],
    stack(
      band(18, dark(main, 0.5)),
      band(13, main),
      band(3, GOLD, 47),
      around(12, disc(0, -54, 2.6, GOLD)),
      each(sign ? [0, 90, 180, 270] : [0], (turn) => at(0, 0, at(0, -51, knob), turn)),
    ),
  )
}

/** What lies over the picture of a row that leads somewhere: lacquer for words, a gold edge, corners bitten by the paper. */
export const doorway = (height: number): string =>
  svg(
    [0, 0, 664, height],
    stack(
      `<path d="M0 0H312Q272 ${height / 2} 312 ${height}H0Z" fill="#24101F"/>`,
      `<path d="M313 -2Q271 ${height / 2} 313 ${height + 2}" fill="none" stroke="${GOLD}" stroke-width="3"/>`,
      ...[0, 664].flatMap((x) => [0, height].map((y) => disc(x, y, 14, '#F7EAD2'))),
    ),
  )

/** The sign of intimacy. */
export const heart = (): string =>
  svg(
    [0, 0, 128, 128],
    `<path d="M64 114C24 86 10 66 10 46A28 28 0 0 1 64 34A28 28 0 0 1 118 46C118 66 104 86 64 114Z" fill="${RED}" stroke="${GOLD}" stroke-width="4"/>
    <path d="M24 46A15 15 0 0 1 40 31" fill="none" stroke="${IVORY}" stroke-width="4" stroke-linecap="round"/>`,
  )
