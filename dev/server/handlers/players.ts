import { voice } from '../chat_rules'
import type { Handlers } from '../define'
import { card, combat } from '../faces'
import { everybody, player_of } from '../others'
import { find_tie, guanxi } from '../ties'
import { dress } from './wardrobe'

export const handlers: Handlers = {
  /** Whom the chat has met. */
  CS_USER_CHAT({ other_id }, { world, player }) {
    const ids = other_id.split('|').map(Number)
    const met = everybody(world).filter(({ user_id }) => ids.includes(user_id))
    return { data: met.map((other) => ({ ...card(other), guanxi: guanxi(find_tie(world, player, other)) })) }
  },

  CS_USER_ZHANLI({ to_id }, { world }) {
    const other = player_of(world, to_id)
    if (!other) return { state: 0 }
    const { user_id, gonghui_name } = card(other)
    const seen = { combatData: combat(other), cloth_pet: dress(other), to_time: voice(other).muted }
    return { state: 1, to_id: user_id, ...seen, gonghui_name, scene: 1 }
  },
}
