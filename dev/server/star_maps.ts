import { starting } from './accounts'
import { corner } from './World'

/** The level of her star map, and that of its practice. */
export const star_map = corner('star_map', (player) => ({
  level: starting(player, { fresh: 0, top: 18 }),
  practice: starting(player, { fresh: 0, top: 1000 }),
}))
