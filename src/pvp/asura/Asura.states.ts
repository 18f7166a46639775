/*
 * Lists the states in which the asura arena can be opened for a look: untouched, after battles,
 * with its bonus tip, and its duels.
 */
import { in_asura } from '#dev/member/asura'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const NOON = Date.UTC(2026, 2, 4, 4)
/**
 * Shared by the states that need a player who has already fought. The first state leaves the
 * preparation out.
 */
const played = { epoch: NOON, who: 'act177', prepare: in_asura }

export const states: States = {
  first: member('JJCKuaFuPVEScreen', { epoch: NOON, who: 'act177' }),
  waves: member('JJCKuaFuPVEScreen', played),
  bonus: member('JJCKuaFuPVEScreen', { ...played, walk: (game) => game.tap('bonus_b') }),
  duels: member('JJCKuaFuPVPScreen', played),
}
