import type { Captives } from './Captives'
import type { FightBuffs } from './FightBuffs'
import type { Neighbours } from './Neighbours'
import type { Raids } from './Raids'

/** Plunder: raids, those whom she has taken, and what strengthens her lineups for a time. */
export interface LueDuoProxy extends Raids, Neighbours, Captives, FightBuffs {}

declare module '#core/facade/proxies' {
  interface Proxies {
    LueDuoProxy: LueDuoProxy
  }
}
