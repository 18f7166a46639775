import { power } from './faces'
import type { Player } from './World'

/** A side deals about a twentieth of this to a boss whom nobody fells. Both rise with the square of its power. */
const most_dealt = (player: Player, team?: number): number => (power(player, team) / 100) ** 2

/** What her client says that she has dealt to such a boss, as far as her side can have done it. Nothing when it is no damage. */
export function believed_damage(player: Player, team: number | undefined, damage: unknown): number | undefined {
  const dealt = Number(damage)
  return dealt >= 0 ? Math.floor(Math.min(dealt, most_dealt(player, team))) : undefined
}
