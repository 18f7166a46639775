import { around, at, both, disc, each, fill, GOLD, GOLD_DEEP, line, RED } from '../paper'
import type { Colours } from './look'

const flag = (c: Colours) =>
  line('M0,0V-350', GOLD_DEEP, 9) +
  fill('M3,-350L44,-332L40,-314L76,-296L68,-278L104,-250L62,-238L62,-220L28,-218L3,-196Z', GOLD) +
  fill('M3,-332L78,-256L3,-218Z', RED) +
  at(26, -266, c.emblem(GOLD, RED), 0, 0.36)

/** Behind every boss, whose neck is the origin: a toothed ring, and the four flags of a stage general. */
export const regalia = (c: Colours): string =>
  both(
    0,
    each([17, 41], (turn) => at(0, 10, flag(c), turn)),
  ) +
  at(0, -70, around(20, fill('M-20,-144L0,-178L20,-144Z', GOLD)) + disc(0, 0, 152, GOLD) + disc(0, 0, 143, '#7A2C5C'))
