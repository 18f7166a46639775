import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { arena_act } from './arena_acts'

/** They ask how each season stands: with `enter_by`, the answer opens its place, or its results. */
export const SEASON_ASKS: Readonly<Record<arena_act, Request>> = {
  [arena_act.palaces]: { t: OZ_NETS.CS_KFJJC_MAIN },
  [arena_act.asura]: { t: OZ_NETS.CS_ASURA_MAIN },
  [arena_act.day_and_night]: { t: OZ_NETS.CS_KFJJC3_MAIN },
  [arena_act.raids]: { t: OZ_NETS.CS_KFJJC4_MAIN },
  [arena_act.duels]: { t: OZ_NETS.CS_KFJJC5_MAIN, act_id: arena_act.duels },
  [arena_act.patrols]: { t: OZ_NETS.CS_KFJJC5_MAIN, act_id: arena_act.patrols },
}
