/*
 * Draws hanging lanterns and strings of them as SVG text. `garland` lays its cord first, then sets
 * lanterns at the middles of n equal parts. Their 4t(1 - t) drop is the cord's own curve, whose
 * control point hangs twice the sag.
 */
import { at, cycle, dark, fill, GOLD, line, lit, RED } from '../paper'
import { type Light, rect } from './land'

/**
 * The origin is the centre of the body, with the cord reaching 56 above it; hence `garland` lowers
 * each by 50 times its size.
 */
export const lantern = (x: number, y: number, size: number, colour = RED) =>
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
export const garland = (
  c: Light,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  sag: number,
  n: number,
  size: number,
) =>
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
