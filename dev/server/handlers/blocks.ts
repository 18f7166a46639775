/*
 * Keeps one list of unwanted senders for each player, and adds, moves or removes one id per
 * request.
 */
import { blocking } from '#player/state/game/outcomes'
import type { Handlers } from '../define'
import { player_of } from '../others'
import { corner } from '../World'

const BLOCK = 1

/** Whom she does not want to hear, the newest first. */
export const blocks = corner('blocks', () => ({ ids: [] as number[] }))

export const handlers: Handlers = {
  CS_PINGBI_LIST: (_, { player }) => ({ data: blocks(player).ids }),

  CS_PINGBI(ask, { world, player }) {
    const own = blocks(player)
    const to_id = Number(ask.to_id)
    const genre = Number(ask.genre)
    const others = own.ids.filter((id) => id !== to_id)
    // An unknown id falls back to the player herself, so one comparison refuses both cases;
    // unblocking skips it, so ids of vanished players can still go.
    if (genre === BLOCK && (player_of(world, to_id) ?? player) === player) return { state: blocking.bad }
    own.ids = genre === BLOCK ? [to_id, ...others] : others
    return { state: blocking.done, to_id, genre }
  },
}
