// Walls and floors. A theme is flat art: one wall, 540 wide, its foot on y 0, seen from inside; and the floor, 540 x 540.
import { at, dark, disc, EMBLEMS, type Emblem, each, fill, GOLD, IVORY, line, lit, mix, stack } from '../paper'
import type { Light } from '../places/land'
import { bar } from '../things/shapes'
import { box, on, type Side, shape, spot } from './slant'

/** Where the back corner of the floor lies on the villa's map of 1180 x 810, and where the walls meet it. */
export const CORNER = [591, 241] as const
/**
 * Eighteen cells of 30 units, the scale that `on` works in. The counts below (18 boards, 27 tiles,
 * 81 slabs) and the corners at 18 in `ground` are written out by hand, so another length here
 * would need them all changed too.
 */
const SIDE = 540
/** Six cells for what hangs there; above them beam and eaves. */
const HIGH = 180

/**
 * How one wall shows a colour. `walls` draws the same art twice, darkening it for one side, so a
 * colour painted without its tone would come out equally bright on both.
 */
type Tone = (colour: string) => string
type Wall = (c: Light, tone: Tone) => string
/**
 * It takes no tone, because a floor is drawn once, on the top face. Its y runs downward from 0 to
 * 540, whereas a wall rises from 0 into negative y.
 */
export type Floor = (c: Light) => string

const row = (n: number, draw: (i: number) => string) => Array.from({ length: n }, (_, i) => draw(i)).join('')

/** Posts, beam, dado and the glazed eaves that every screen has above; between them the paper. */
const hall =
  (paper: Wall, wood = (c: Light) => c.wood, dado = (c: Light) => c.drape): Wall =>
  (c, tone) => {
    // Toned once, here. The darker shades below are made from the toned colour, so passing it
    // through `tone` again would darken the shaded wall twice.
    const post = tone(wood(c))
    const board = tone(dado(c))
    // Later layers hide earlier ones: the paper may spread over the whole plaster, since dado,
    // posts and beam then cover its edges. The last post starts at 528 and is 12 wide, so it ends
    // flush with the wall at 540.
    return stack(
      bar(0, -HIGH, SIDE, HIGH, tone(c.plaster)),
      paper(c, tone),
      bar(0, -34, SIDE, 34, board),
      row(18, (i) => bar(i * 30 + 5, -28, 20, 19, dark(board, 0.14))),
      line(`M0,-35H${SIDE}`, tone(GOLD), 2.5),
      bar(0, -6, SIDE, 6, dark(board, 0.3)),
      each([0, 174, 354, 528], (x) => bar(x, -HIGH, 12, HIGH, post) + bar(x + 8, -HIGH, 4, HIGH, dark(post, 0.2))),
      bar(0, -HIGH - 16, SIDE, 20, post),
      line(`M0,${-HIGH + 4}H${SIDE}`, tone(GOLD), 2.5),
      row(18, (i) => at(i * 30 + 15, -HIGH - 6, EMBLEMS.plum(tone(GOLD), post), 0, 0.13)),
      eaves(tone),
    )
  }

/**
 * Taken from no light, so the eaves keep the same colours by day and by night.
 */
const JADE = '#2F7F74'
/**
 * These go on after the beam: the points of the tiles reach down to -190, over the beam's upper
 * edge at -196. The gold bar on top starts at -220, the height that `walls` reckons with for its
 * outline.
 */
const eaves = (tone: Tone) =>
  stack(
    bar(0, -HIGH - 36, SIDE, 22, tone(dark(JADE, 0.5))),
    bar(0, -HIGH - 36, SIDE, 16, tone(JADE)),
    row(27, (i) => fill(`M${i * 20},${-HIGH - 22}h20l-10,12Z`, tone(dark(JADE)))),
    row(
      27,
      (i) => disc(i * 20 + 10, -HIGH - 24, 8, tone(lit(JADE, 0.25))) + disc(i * 20 + 10, -HIGH - 24, 4, tone(JADE)),
    ),
    bar(0, -HIGH - 40, SIDE, 5, tone(GOLD)),
  )

/**
 * Three rows of twelve, 45 apart, the middle row moved 22 to the right. For i = 13 that is column
 * 1 of row 1: x = 45 + 22 + 22 = 89, y = -158 + 46 = -112. The lowest row lies at -66, clear of
 * the dado.
 */
const strewn =
  (emblem: Emblem, size: number, colour: (c: Light) => string): Wall =>
  (c, tone) =>
    row(36, (i) =>
      at(
        (i % 12) * 45 + 22 + (Math.floor(i / 12) % 2) * 22,
        -158 + Math.floor(i / 12) * 46,
        emblem(tone(colour(c)), tone(c.plaster)),
        i * 40,
        size,
      ),
    )

/** Paper of another colour than the plaster. */
const dyed =
  (colour: string, much: number, motif: Wall): Wall =>
  (c, tone) =>
    bar(0, -HIGH, SIDE, HIGH, tone(mix(c.plaster, colour, much))) + motif(c, tone)

/**
 * The keys are used outside: room.ts builds picture names from them and finds a theme's wall by
 * them, with `plain` when it has none. They are also merged with furniture and floors into ROOM,
 * where a key used twice would keep only the later entry.
 */
export const WALLS: Record<string, Wall> = {
  plain: hall(strewn(EMBLEMS.lotus, 0.2, (c) => c.plasterLine)),
  // rain before a window: slanting strokes, and what they strike
  rain: hall(
    dyed('#8FB9CE', 0.55, (c, tone) =>
      stack(
        line(
          row(54, (i) => `M${((i * 83) % 530) + 8},${-172 + ((i * 47) % 128)}l-7,22`),
          tone(mix(c.plaster, IVORY, 0.6)),
          2.5,
        ),
        strewn(EMBLEMS.wave, 0.16, () => '#5E8FAE')(c, tone),
      ),
    ),
    (c) => c.stoneDark,
    () => '#33508A',
  ),
  // a night full of stars, at any hour
  stars: hall(
    dyed('#2E2A57', 0.86, (_, tone) =>
      row(60, (i) => disc(((i * 97) % 528) + 6, -172 + ((i * 53) % 132), i % 5 ? 1.6 : 3, tone(i % 3 ? IVORY : GOLD))),
    ),
    (c) => c.wood,
    () => '#7A4F9F',
  ),
  grove: hall(
    dyed(
      '#9DBF8F',
      0.4,
      strewn(EMBLEMS.bamboo, 0.34, () => '#5E8F62'),
    ),
    (c) => c.wood,
    () => '#2F7F74',
  ),
  // pear blossom: branches from post to post
  pear: hall((c, tone) =>
    row(3, (i) =>
      at(
        i * 180 + 12,
        -176,
        line(
          'M0,30C40,36 60,70 108,62M44,42C60,30 74,28 92,32M70,62C84,80 100,84 120,100',
          tone(mix(c.plasterLine, c.twig, 0.35)),
          3,
        ) +
          each(
            [
              [18, 32, 0.14],
              [46, 40, 0.18],
              [70, 30, 0.13],
              [92, 32, 0.17],
              [74, 62, 0.16],
              [108, 62, 0.19],
              [96, 82, 0.13],
              [120, 100, 0.17],
              [140, 40, 0.1],
              [134, 84, 0.09],
            ],
            (x, y, size) => at(x, y, EMBLEMS.plum(tone(mix(c.plaster, IVORY, 0.75)), tone(c.blossom)), x, size),
          ),
      ),
    ),
  ),
  // a courtyard: whitewash, openwork windows, the same eaves
  court: (c, tone) => {
    const white = tone(mix(c.plaster, IVORY, c.spots ? 0.16 : 0.55))
    // The outline must be centred on 0,0 and reach about 30 each way, or the lattice drawn over it
    // will not fit. The filling is a colour of the hills, so it seems to look outdoors.
    const opening = (x: number, outline: string) =>
      at(
        x,
        -104,
        fill(outline, tone(c.hills[1]), `stroke="${tone(c.roof)}" stroke-width="7"`) +
          line('M-14,-22V22M14,-22V22M-24,-9H24M-24,9H24', tone(c.roof), 2.5),
      )
    // This wall does without `hall`, so it lays its own ground, foot and beam. The beam keeps the
    // same height as there, so that the shared eaves fit on it. Windows stand at 90, 210, 330 and
    // 450, octagons and circles by turns.
    return stack(
      bar(0, -HIGH, SIDE, HIGH, white),
      each([60, 180, 300, 420], (x, i) =>
        opening(
          x + 30,
          i % 2 ? 'M-30,0A30,30 0 0 1 30,0A30,30 0 0 1 -30,0Z' : 'M-28,-16L-16,-28H16L28,-16V16L16,28H-16L-28,16Z',
        ),
      ),
      bar(0, -26, SIDE, 26, tone(c.stoneDark)),
      row(18, (i) => line(`M${i * 30},-26v13M${i * 30 + 15},-13v13`, tone(dark(c.stoneDark, 0.2)), 1.5)),
      line(`M0,-13H${SIDE}M0,-26H${SIDE}`, tone(dark(c.stoneDark, 0.2)), 1.5),
      bar(0, -HIGH - 16, SIDE, 20, tone(c.stoneDark)),
      eaves(tone),
    )
  },
}

/**
 * Each floor has to cover the full square, as `ground` puts nothing else beneath it but the
 * terrace. `boards` is what a theme gets when it names no floor.
 */
export const FLOORS: Record<string, Floor> = {
  boards: (c) => {
    const wood = mix(c.ground, c.wood, 0.24)
    // Each board has two joints, scattered by remainders so that neighbours differ: board 3 has
    // them at 90 + 390 % 270 = 210 and 350 + 210 % 170 = 390.
    return stack(
      bar(0, 0, SIDE, SIDE, wood),
      row(18, (i) => bar(0, i * 30, SIDE, 30, i % 2 ? lit(wood, 0.06) : wood)),
      line(
        row(
          18,
          (i) => `M0,${i * 30}H${SIDE}M${90 + ((i * 130) % 270)},${i * 30}v30M${350 + ((i * 70) % 170)},${i * 30}v30`,
        ),
        dark(wood, 0.16),
        1.5,
      ),
      line(`M14,14H${SIDE - 14}V${SIDE - 14}H14Z`, dark(wood, 0.3), 4),
    )
  },
  bricks: (c) => {
    const stone = mix(c.stoneDark, '#5F8F93', 0.45)
    // Nine slabs to a row, and the odd number matters: i = 9 starts the second row on a lighter
    // slab where i = 0 was plain, which makes a chequerboard. An even number would give stripes.
    // The 64 diamonds sit on the inner crossings only.
    return stack(
      bar(0, 0, SIDE, SIDE, stone),
      row(81, (i) => (i % 2 ? bar((i % 9) * 60, Math.floor(i / 9) * 60, 60, 60, lit(stone, 0.12)) : '')),
      row(64, (i) => at((i % 8) * 60 + 60, Math.floor(i / 8) * 60 + 60, fill('M0,-9L9,0L0,9L-9,0Z', dark(stone, 0.2)))),
      line(`M12,12H${SIDE - 12}V${SIDE - 12}H12Z`, dark(stone, 0.25), 3),
    )
  },
  // boards of blue wood, and a current drawn over them
  river: (c) => {
    const wood = mix(c.stoneDark, '#3F7F9A', 0.6)
    // Nine pieces of 60 units fill the width. In each, `t` mirrors the first bend to the other
    // side, and the next piece begins with the opposite bend.
    const current = (y: number) => `M0,${y}${row(9, (i) => `q15,${i % 2 ? -10 : 10} 30,0t30,0`)}`
    return stack(
      bar(0, 0, SIDE, SIDE, wood),
      row(18, (i) => bar(0, i * 30, SIDE, 30, i % 2 ? lit(wood, 0.07) : wood)),
      line(
        row(8, (i) => current(44 + i * 64)),
        lit(wood, 0.3),
        3,
      ),
      line(`M12,12H${SIDE - 12}V${SIDE - 12}H12Z`, GOLD, 3),
    )
  },
  // flagstones with grass between them
  flags: (c) => {
    const grass = mix(c.leaf, c.ground, 0.45)
    const stone = mix(c.stone, c.ground, 0.45)
    const course = (y: number, i: number) => {
      // Only the six inner joints move, all by the same amount between -30 and 29, so the outer
      // stones take up the difference. In course 1 the shift is 47 - 30 = 17: 84 becomes 101 and
      // 474 becomes 491.
      const ends = [0, 84, 150, 246, 318, 402, 474, SIDE].map((x, n) => (n && n < 7 ? x + ((i * 47) % 60) - 30 : x))
      // Three units are left free around each stone, so the grass below shows as gaps of six.
      return row(7, (n) =>
        bar(
          (ends[n] ?? 0) + 3,
          y + 3,
          (ends[n + 1] ?? 0) - (ends[n] ?? 0) - 6,
          48,
          (i + n) % 3 ? stone : lit(stone, 0.14),
          9,
        ),
      )
    }
    return bar(0, 0, SIDE, SIDE, grass) + row(10, (i) => course(i * 54, i))
  },
}

const same: Tone = (colour) => colour

/** Both walls, around the back corner. The left one looks away from the light. */
export function walls(wall: Wall, c: Light): string {
  // The face that looks to the right front stands on the left of the picture, so its art is moved
  // to run from -540 to 0 and ends at the back corner, where the other wall begins.
  const side = (face: Side, x: number, tone: Tone) => on(face, [0, 0], at(x, 0, wall(c, tone)))
  // Must match the top of `eaves`, or the gold line will float above the roof or cut through it.
  const top = HIGH + 40
  // The dark strip comes after both walls to cover the seam where they meet, and the gold line
  // after that to close its upper end.
  return stack(
    side('right', -SIDE, (colour) => dark(colour, 0.16)),
    side('left', 0, same),
    fill(`M-4,2V${-top - 2}h8V2Z`, dark(c.wood, 0.3)),
    line(`M${-SIDE},${SIDE / 2 - top}L0,${-top}L${SIDE},${SIDE / 2 - top}`, GOLD, 3),
  )
}

/** The floor on its terrace. */
export function ground(floor: Floor, c: Light): string {
  const edge = (h: number, left: string, right: string) =>
    fill(`M${spot([0, 18])}L${spot([18, 18])}v${h}L${spot([0, 18])[0]},${spot([0, 18])[1] + h}Z`, left) +
    fill(`M${spot([18, 18])}L${spot([18, 0])}v${h}L${spot([18, 18])[0]},${spot([18, 18])[1] + h}Z`, right)
  // Both front faces in one outline. As two see-through shapes they could show a seam at the front
  // corner.
  const water = (h: number) =>
    `M${spot([0, 18])}L${spot([18, 18])}L${spot([18, 0])}v${h}L${spot([18, 18])[0]},${spot([18, 18])[1] + h}L${spot([0, 18])[0]},${spot([0, 18])[1] + h}Z`
  // Every band hangs from the floor's rim, so the deepest is painted first and shorter ones cover
  // its upper part: of 34, 20 and 8 there remain strips of 14, 12 and 8. The steps come in
  // between, so that the two upper bands overlap them.
  return stack(
    fill(water(74), '#2A0F2A', 'opacity=".16"'),
    fill(water(52), '#2A0F2A', 'opacity=".16"'),
    edge(34, c.stone, dark(c.stone)),
    // steps to the water
    each([0, 1, 2], (i) => box([7, 18 + i * 0.6, -0.7 - i * 0.28], [3, 0.6, 0.28], c.stoneDark)),
    edge(20, c.stoneDark, dark(c.stoneDark)),
    edge(8, c.wood, dark(c.wood)),
    on('top', [0, 0], floor(c)),
    line(`M${spot([0, 18])}L${spot([18, 18])}L${spot([18, 0])}`, GOLD, 3),
  )
}
/** Rings of even light around a lamp. */
export const glow = (x: number, y: number, radius: number): string =>
  on(
    'top',
    [x, y],
    each(radius ? [1, 0.72, 0.46] : [], (k) => disc(0, 0, radius * 30 * k, '#F6BE62', 'opacity=".13"')),
  )
/** Only what lies on the floor. */
export const inside = (drawing: string): string =>
  `<clipPath id="floor"><path d="${shape([0, 0], [18, 0], [18, 18], [0, 18])}"/></clipPath><g clip-path="url(#floor)">${drawing}</g>`
