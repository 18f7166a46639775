/*
 * Checks which ink a foreign colour gets on each ground, with ink as the dark text of paper and
 * ivory as the light text of lacquer.
 */
import { expect, test } from 'vitest'
import { colors } from './colors'
import { inks_beside } from './inks'

// quality5 counts as readable on both grounds, so it stays itself twice.
test.each([
  ['neon green', 0x07ad3a, 'green', 'mint'],
  ['magenta', 0xfa7dea, 'quality4', 'lilac'],
  ['pink', 0xfd5f7d, 'red', 'rose'],
  ['yellow', 0xffd907, 'brown', 'gold'],
  ['warm grey', 0x938a7e, 'softInk', 'softIvory'],
  ['black', 0, 'ink', 'ivory'],
  ['gold', colors.gold, 'brown', 'gold'],
  ['a blue thing', colors.quality3, 'quality3', 'sky'],
  ['a golden thing', colors.quality5, 'quality5', 'quality5'],
] as const)('%s on paper and on lacquer', (_, color, paper, lacquer) => {
  const drawn = [colors.ink, colors.ivory].map((own) => inks_beside(own)?.(color))
  expect(drawn).toEqual([colors[paper], colors[lacquer]])
})
