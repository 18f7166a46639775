import { corner, type Player } from './World'

interface Tactics {
  /** Kind of a hero > kind of her substitute. */
  substituteForBattle: Record<string, number>
  /** Record id > percent. */
  userSpeedData: Record<string, number>
}

/** The substitutes and speeds of her lineups, by lineup. */
export const tactics = corner('tactics', (): Record<string, Tactics> => ({}))

export function tactics_of(player: Player, team: number): Tactics {
  const all = tactics(player)
  all[team] ??= { substituteForBattle: {}, userSpeedData: {} }
  return all[team]
}
