/** The country in the seven years of rain: no sun, no moon, and one window lit. */
import { at, disc, each, fill, line, seeded, stack, svg } from '../paper'
import { cloud, hills, rect } from './land'

/**
 * cloud needs just these two colours, so no whole light is built here.
 */
const HIGH = { cloud: '#3C4664', cloudLine: '#6B7797' }
const LOW = { cloud: '#4C5878', cloudLine: '#8793B0' }
const WATER = '#2A3350'
const DROP = '#B5C2D9'

/**
 * Stands on the middle of its foot. The roof reaches 8 below the top of the wall, which hides the
 * joint.
 */
const house = (x: number, y: number, size: number, window = '#1B1D33'): string =>
  at(
    x,
    y,
    stack(
      rect(-84, -92, 168, 92, '#525470'),
      rect(34, -92, 50, 92, '#43435F'),
      rect(-40, -70, 56, 46, window),
      line('M-12,-70V-24M-40,-47H16', '#43435F', 4),
      fill('M-128,-104Q-84,-110 -62,-160H62Q84,-110 128,-104Q110,-84 84,-84H-84Q-110,-84 -128,-104Z', '#181A2E'),
      line('M-66,-160H66', '#6B7797', 5),
    ),
    0,
    size,
  )

/**
 * Takes nothing and has a fixed seed, so each call gives the same picture. For spot, step 1 over
 * the water lands at 589,1369. The spread of 780 goes past the right edge because the streaks lean
 * left, and their three lengths share one slope.
 */
export function rain(): string {
  const r = seeded('rain')
  const steps = (count: number) => Array.from({ length: count }, (_, step) => step)
  // Steps of irrational length scatter evenly, and never in rows.
  const spot = (step: number, top: number, height: number) =>
    [Math.round(((step * 0.7549) % 1) * 780), Math.round(top + ((step * 0.5698) % 1) * height)] as const
  // Drawn on a disc of radius 30 that is pressed to 0.3 of its height, so the rings lie flat on
  // the water.
  const ripple = `stroke="${LOW.cloudLine}" stroke-width="1.5"`
  return svg(
    [0, 0, 720, 1560],
    stack(
      rect(0, 0, 720, 1560, '#232842'),
      hills(900, 260, 240, '#333C5B', '#56628A', r),
      hills(1020, 200, 200, '#2B3250', '#4C5878', r),
      rect(0, 1090, 720, 470, WATER),
      house(90, 1100, 0.8),
      house(640, 1104, 0.9),
      house(360, 1190, 1.25, '#F6BE62'),
      each([0, 1, 2], (step) => rect(316 + step * 8, 1204 + step * 16, 60 - step * 16, 5, '#C9975A')),
      each(steps(22), (step) => at(...spot(step, 1130, 420), disc(0, 0, 30, 'none', ripple), 0, 1, 0.3)),
      each(steps(6), (row) => cloud(HIGH, row % 2 ? 560 : 150, 60 + row * 85, 2.2)),
      cloud(LOW, 90, 560, 1.5),
      cloud(LOW, 640, 600, 1.4),
      `<g opacity=".55">${line(
        each(steps(230), (step) => `M${spot(step, 300, 1260)}l-${10 + (step % 3) * 4},${40 + (step % 3) * 16}`),
        DROP,
        2.5,
      )}</g>`,
    ),
  )
}
