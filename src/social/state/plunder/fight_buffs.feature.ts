import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { FightBuffs } from './FightBuffs'

export const feature: Feature = {
  state: { LueDuoProxy: () => new FightBuffs() },
  command: { [OZ_NETS.SC_GET_FIGHT_BUFF]: (reply) => retrv('LueDuoProxy').SC_GET_FIGHT_BUFF(reply) },
}
