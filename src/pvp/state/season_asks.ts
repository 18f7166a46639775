import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { BEASTS } from '#festival/state/beast/rules'
import { SIEGES } from '#festival/state/siege/rules'
import { arena_act } from './arena_acts'
import { BRAWLS } from './brawl_rules'

/** They ask how each season stands: with `enter_by`, the answer opens its place, or its results. */
export const SEASON_ASKS: Readonly<Record<arena_act, Request>> = {
  [arena_act.palaces]: { t: OZ_NETS.CS_KFJJC_MAIN },
  [arena_act.asura]: { t: OZ_NETS.CS_ASURA_MAIN },
  [arena_act.day_and_night]: { t: OZ_NETS.CS_KFJJC3_MAIN },
  [arena_act.raids]: { t: OZ_NETS.CS_KFJJC4_MAIN },
  [arena_act.duels]: { t: OZ_NETS.CS_KFJJC5_MAIN, act_id: arena_act.duels },
  [arena_act.patrols]: { t: OZ_NETS.CS_KFJJC5_MAIN, act_id: arena_act.patrols },
}

/** The same for the events that are fought like seasons. */
const EVENT_ASKS = [
  [BRAWLS, OZ_NETS.CS_KFLD_MAIN],
  [SIEGES, OZ_NETS.CS_JG_MAIN],
  [BEASTS, OZ_NETS.CS_DNS_MAIN],
] as const

export function season_ask(act_id: number): Request {
  const event = EVENT_ASKS.find(([acts]) => acts.includes(act_id))
  return event ? { t: event[1], act_id } : SEASON_ASKS[act_id as arena_act]
}
