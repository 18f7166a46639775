import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import type { Battle } from '../sim/state'

/** What is said in a room's battle goes to its scene. */
class RoomMessages {
  on_cmfight_info(players: unknown): void {
    fronts.fresh_view({ players }, 'FightZDView')
  }
}

declare module '#social/state/ChatProxy' {
  interface ChatProxy extends RoomMessages {}
}

const room = (b: Battle): object => ({ room_id: b.rec.stage_data?.room_id })

export const feature: Feature = {
  state: { ChatProxy: () => new RoomMessages() },
  command: {
    [OZ_NETS.SC_ZDTZ_FIGHT_SKILL]: (settled) => fronts.fresh_view({ settled }, 'FightZDView'),
  },
  reports: {
    [battle_mode.zudui]: { t: OZ_NETS.CS_ZDTZ_FIGHT_UP, fields: room },
    [battle_mode.zdcm]: { t: OZ_NETS.CS_ZDTZ_FIGHT_UP, fields: room },
    [battle_mode.cmpvp]: { t: OZ_NETS.CS_CMJJ_FIGHT_AWARD, kept: true, fields: room },
  },
}
