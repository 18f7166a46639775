/*
 * Answers two questions about other players: how the ones named by a chat look, and how strong one
 * of them is. Both look people up in the shared world and build plain answers from the faces, ties
 * and wardrobe helpers, changing nothing themselves.
 */
import { contact_card } from '#player/state/game/outcomes'
import { voice } from '../chat_rules'
import type { Handlers, Visit } from '../define'
import { card, combat, portrait } from '../faces'
import { everybody, player_of } from '../others'
import { find_tie, guanxi } from '../ties'
import type { Player } from '../World'
import { outfit } from './wardrobe'

/** How the chat shows her. The rest of her looks travels with what she says. */
function seen({ world, player }: Visit, other: Player) {
  const { user_id, sid, name, avatar, vip, level, bubble, title_id } = portrait(other)
  const tie = guanxi(find_tie(world, player, other))
  return { user_id, sid, name, avatar, vip, level, bubble, title_id, guanxi: tie }
}

export const handlers: Handlers = {
  /** Whom the chat has met. */
  CS_USER_CHAT({ other_id }, visit) {
    // "12|40" becomes [12, 40]. Ids that nobody has simply drop out, and the answer follows the
    // order of the world's players, not that of the request.
    const ids = other_id.split('|').map(Number)
    const met = everybody(visit.world).filter(({ user_id }) => ids.includes(user_id))
    return { data: met.map((other) => seen(visit, other)) }
  },

  CS_USER_ZHANLI({ to_id }, { world }) {
    const other = player_of(world, to_id)
    if (!other) return { state: contact_card.bad }
    const { user_id, gonghui_name } = card(other)
    const seen = { combatData: combat(other), cloth_pet: outfit(other), to_time: voice(other).muted }
    return { state: contact_card.done, to_id: user_id, ...seen, gonghui_name, scene: 1 }
  },
}
