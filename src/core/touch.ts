import { notice } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'

const reasons = new Set<unknown>()

/**
 * Why the player's taps are held back. Whoever blocks them gives a reason and takes back that reason only;
 * taps pass while no reason is left. SET_GAME_TOUCH reports each change to the stage.
 */
export const touch = {
  get free(): boolean {
    return !reasons.size
  },

  block(reason: unknown): void {
    if (reasons.has(reason)) return
    reasons.add(reason)
    if (reasons.size === 1) notice(OZ_NOTICE.SET_GAME_TOUCH, false)
  },

  release(reason: unknown): void {
    if (reasons.delete(reason) && touch.free) notice(OZ_NOTICE.SET_GAME_TOUCH, true)
  },

  /** For tests: nobody holds taps back. */
  clear(): void {
    reasons.clear()
  },
}
