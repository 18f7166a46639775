import type { Feature } from '#core/facade/feature'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'

/** What is said in a room's battle goes to its scene. */
class RoomMessages {
  on_cmfight_info(players: unknown): void {
    fronts.fresh_view({ players }, 'FightZDView')
  }
}

declare module '#social/state/ChatProxy' {
  interface ChatProxy extends RoomMessages {}
}

export const feature: Feature = {
  state: { ChatProxy: () => new RoomMessages() },
  command: {
    [OZ_NETS.SC_ZDTZ_FIGHT_SKILL]: (settled) => fronts.fresh_view({ settled }, 'FightZDView'),
  },
}
