// Wings that stand behind the empress. Canvas 1000 x 800; her shoulders are at 500, 440.
import { at, both, cutout, cycle, dark, GOLD, lit, name, svg } from '../paper'
import { gem, PEARL, petal, plume, star, times } from './trinkets'

const COLOURS = ['#A9C6CC', '#E88C9C', '#4FA08B', '#8668AD', '#D8532F', '#E3B45C']

/** The wings of two have the colours in another order. */
const PAIR = 2

/** Each look is larger and richer than the one before. */
export function wings(look: number, pair = false): string {
  const rank = Math.min(Math.max(look, 1), COLOURS.length)
  const colour = cycle(COLOURS, rank - 1 + (pair ? PAIR : 0))
  const n = 6 + rank
  const row = (length: number, feather: (length: number) => string) =>
    times(n, (i) => {
      const up = i / (n - 1)
      return at(540 + up * 70, 470 - up * 90, feather(length * (0.62 + up * 0.38)), 138 - up * 98)
    })
  const size = 340 + rank * 18
  const wing =
    row(size, (length) => (rank > 2 ? plume(length, dark(colour, 0.12), PEARL) : petal(length, 46, colour, GOLD))) +
    row(size * 0.62, (length) => petal(length, 36, lit(colour, 0.4), GOLD)) +
    row(size * 0.36, (length) => petal(length, 26, PEARL, GOLD)) +
    at(610, 390, gem(14, colour)) +
    times(rank - 1, (i) => at(640 + i * 78, 90 + ((i * 270) % 620), star(18, GOLD)))
  return svg([0, 0, 1000, 800], cutout(name(pair ? 'pairwings' : 'wings', rank), both(500, wing)))
}
