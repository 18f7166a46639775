/** The faces that a player's codex knows. */
import { OWNED, SEEN } from '#palace/state/hall/codex'
import { is_child, is_small } from '#palace/state/records'
import { retired } from './gardens'
import { hall } from './hall'
import { household } from './household'
import { all_children } from './marriages'
import { rows } from './rows'
import type { Player } from './World'

/** Those who are hers now, wherever they live, are remembered when she looks. */
export function portraits(player: Player): { avatar: number; state: number }[] {
  const known = hall(player).portraits
  const own = rows('SYSFZINFO').map(({ id }) => id)
  // An `id` that is 0 or not a number is skipped. Otherwise the larger state stays, so a later
  // look cannot lower what is already known.
  const note = (id: unknown, state: number): void => {
    const avatar = Number(id)
    if (avatar) known[avatar] = Math.max(known[avatar] ?? 0, state)
  }
  // A consort is noted under her `mid` if SYSFZINFO has a row of that id, and otherwise under the
  // avatar she wears.
  for (const who of [...household(player).consorts, ...all_children(player), ...retired(player)])
    if (is_child(who)) note(who.avatar, is_small(who) ? SEEN : OWNED)
    else note(own.includes(who.mid) ? who.mid : who.avatar, OWNED)
  // Object keys come back as strings, hence the `Number`.
  return Object.entries(known).map(([avatar, state]) => ({ avatar: Number(avatar), state }))
}
