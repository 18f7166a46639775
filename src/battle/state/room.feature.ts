import { battle_mode } from '#core/battle/battle_mode'
import { chat_socket } from '#core/chat/socket'
import type { Feature } from '#core/facade/feature'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import type { Battle } from '../sim/state'

/** More than is said in a battle. */
const MOST_SAID = 300

/** What is said in a room's battle goes to its scene. */
class RoomMessages {
  /** The latest, when each came, and when it was told at the earliest: others may have chosen before her page shows the battle. */
  cmfight_info: unknown[] = []

  on_cmfight_info(players: unknown): void {
    if (!Array.isArray(players)) return
    const { told_after } = chat_socket
    const heard = players.map((player) => ({ ...Object(player), heard_at: server_clock.s_time, told_after }))
    this.cmfight_info = [...this.cmfight_info, ...heard].slice(-MOST_SAID)
    fronts.fresh_view({ players: heard }, 'FightZDView')
  }
}

declare module '#social/state/ChatProxy' {
  interface ChatProxy extends RoomMessages {}
}

const room = (b: Battle): object => ({ room_id: b.rec.stage_data?.room_id })

export const feature: Feature = {
  state: { ChatProxy: () => new RoomMessages() },
  reports: {
    [battle_mode.zudui]: { t: OZ_NETS.CS_ZDTZ_FIGHT_UP, fields: room },
    [battle_mode.zdcm]: { t: OZ_NETS.CS_ZDTZ_FIGHT_UP, fields: room },
    [battle_mode.cmpvp]: { t: OZ_NETS.CS_CMJJ_FIGHT_AWARD, kept: true, fields: room },
  },
}
