import type { Row } from '#core/tables/ApiTool'
import { profile } from './profile'
import { rows } from './rows'
import type { Player } from './World'

/** What her VIP level allows. */
export const vip_limit = (player: Player, column: keyof Row<'VIP'>): number =>
  Number(rows('VIP').find(({ id }) => id === profile(player).user_vip)?.[column]) || 0
