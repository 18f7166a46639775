import { starting } from './accounts'
import { rows } from './rows'
import { corner } from './World'

/** The best level that she has drawn of each heirloom. */
export const heirlooms = corner('heirlooms', (player): { hl_id: number; level: number }[] => {
  const level = starting(player, { fresh: 0, top: 8 })
  return level ? rows('CHUANCHENG').map(({ id }) => ({ hl_id: id, level })) : []
})
