import type { Num } from '#core/names/messages/fields'
import { corner, type Player } from './World'

/**
 * Battles that have been paid for and whose result has yet to come. Each is settled once, against the opponent for whom it
 * was granted: a result without a grant, a second one and another opponent's are refused.
 *
 *     const raids = grants<{ many: number }>('raid')
 *     raids.grant(visit.player, other.user_id, { many })      // the request that starts the battle takes its cost
 *     const raid = raids.settle(visit.player, id)             // its result: nothing, or what was kept
 */
export function grants<Kept extends object>(name: string) {
  const granted = corner(`granted_${name}`, (): { battle?: { opponent: number; kept: Kept } } => ({}))
  return {
    /** One that was never reported is lost. */
    grant(player: Player, opponent: number, kept: Kept): void {
      granted(player).battle = { opponent, kept }
    },
    settle(player: Player, opponent: Num | undefined): Kept | undefined {
      const own = granted(player)
      const { battle } = own
      if (battle?.opponent !== Number(opponent)) return undefined
      delete own.battle
      return battle.kept
    },
  }
}
