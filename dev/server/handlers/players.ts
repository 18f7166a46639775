import { voice } from '../chat_rules'
import { pair_of } from '../companionships'
import type { Handlers, Visit } from '../define'
import { card, combat } from '../faces'
import { fort } from '../forts'
import { wound } from '../looks'
import { everybody, is_resident, player_of } from '../others'
import { profile } from '../profile'
import { find_tie, guanxi } from '../ties'
import type { Player } from '../World'
import { dress } from './wardrobe'

/** What befalls her while others see her in the chat. */
function seen(player: Player, { world, now }: Pick<Visit, 'world' | 'now'>) {
  const { holder, rests } = fort(world, player, now)
  const until = is_resident(player) ? rests : wound(player).until
  return {
    roseheart_time: profile(player).roseheart_time ?? 0,
    opposite_name: pair_of(world, player)?.other.name ?? '',
    stranger: voice(player).stranger,
    attack_by: until > now ? { user_id: holder.id, time: until } : null,
  }
}

export const handlers: Handlers = {
  /** Whom the chat has met. */
  CS_USER_CHAT({ other_id }, visit) {
    const { world, player } = visit
    const ids = other_id.split('|').map(Number)
    const met = everybody(world).filter(({ user_id }) => ids.includes(user_id))
    const tied = (other: Player) => guanxi(find_tie(world, player, other))
    return { data: met.map((other) => ({ ...card(other), ...seen(other, visit), guanxi: tied(other) })) }
  },

  CS_USER_ZHANLI({ to_id }, { world }) {
    const other = player_of(world, to_id)
    if (!other) return { state: 0 }
    const { user_id, gonghui_name } = card(other)
    const seen = { combatData: combat(other), cloth_pet: dress(other), to_time: voice(other).muted }
    return { state: 1, to_id: user_id, ...seen, gonghui_name, scene: 1 }
  },
}
