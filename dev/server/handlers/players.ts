import type { Handlers } from '../define'
import { profile } from '../profile'

export const handlers: Handlers = {
  /** Whom the chat has met. */
  CS_USER_CHAT({ other_id }, { world }) {
    const ids = other_id.split('|').map(Number)
    const met = world.players.filter(({ user_id }) => ids.includes(user_id))
    return {
      data: met.map((player) => ({
        ...{
          user_id: player.user_id,
          sid: player.sid,
          name: player.name,
          avatar: 1,
          bubble: 0,
          title_id: 0,
          guanxi: 0,
        },
        ...{ vip: profile(player).user_vip, level: profile(player).user_lv },
      })),
    }
  },
}
