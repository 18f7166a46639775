import { profile } from './profile'
import { rows } from './rows'
import type { Player } from './World'

/** Has she reached the level that opens this module? */
export const has_level_for = (player: Player, module: string): boolean =>
  profile(player).user_lv >= Number(rows('OPEN').find(({ fun }) => fun === module)?.param)
