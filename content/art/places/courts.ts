// Places, 720 x 1560. Each keeps its middle calm for a figure and what matters below y 260, so that low stages may lose the top.
import { at, both, dark, EMBLEMS, each, fill, GOLD, line, mix, RED, seeded, stack, svg } from '../paper'
import { balustrade, branch, cloud, far, hall, hills, LIGHT, type Light, type Place, rect, sky } from './land'

/** Where people stand, at y 1267. */
const terrace = (c: Light, edge: number): string =>
  rect(0, edge, 720, 1560 - edge, mix(c.ground, c.stone, 0.35)) + rect(0, edge, 720, 12, c.stone) + balustrade(c, 1330)

/** The axis: moon, roofs, stairs, terrace. */
const palace =
  (moon: number): Place =>
  (c, r, night) =>
    stack(
      sky(c, 360, 300, moon),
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
      terrace(c, 1250),
    )

/** Behind the game's title, which brings its own moon. */
export const cover = (): string => svg([0, 0, 720, 1560], palace(0)(LIGHT.night, seeded('cover'), true, ''))

/**
 * What comes first in a stack lies behind what follows, so each picture runs from sky to
 * foreground, and reordering changes what hides what. In garden the water ends at y 1000 but the
 * terrace starts at 985, which covers the seam. Ridges, ripples and blossoms there share r, so one
 * more draw early on moves the later ones. In field the wall and flag are spelled out for the
 * right side, and both supplies the left. Its ellipses shrink from rx 560 to 170 while their share
 * of stone grows from 0.12 to 0.48, so the smallest must come last.
 */
export const COURTS = {
  palace: palace(112),
  // a lotus pond between a pavilion and the terrace from which one sees it
  garden: (c, r) =>
    stack(
      sky(c, 500, 330, 96),
      cloud(c, 150, 300, 0.9),
      hills(710, 210, 190, c.hills[0], c.hillLine, r),
      hills(810, 150, 180, c.hills[1], c.hillLine, r),
      at(180, 850, hall(far(c, 0.3), 130, 1), 0, 0.9),
      rect(0, 840, 720, 160, mix(c.hills[2], c.sky, 0.12)),
      Array.from({ length: 5 }, (_, i) =>
        line(
          `M${Math.round(r.next() * 500)},${864 + i * 26}h${Math.round(80 + r.next() * 160)}`,
          mix(c.hills[2], c.hillLine, 0.35),
          3,
        ),
      ),
      each(
        [
          [330, 890, 0.4],
          [610, 915, 0.55],
          [90, 945, 0.65],
          [480, 965, 0.6],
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
      terrace(c, 985),
      each([1040, 1120, 1220], (y) => line(`M0,${y}H720`, mix(c.ground, c.stoneDark, 0.3), 3)),
      branch(c, -20, 210, 1, 8, r),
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
} satisfies Record<string, Place>
